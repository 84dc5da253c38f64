#include "server/answers.h"
#include "base/json/json.h"
#include "framework/rpc/protocol_registry.h"
#include "server/data.h"
#include "server/player.h"

namespace Server {

static std::map<std::string, std::string> ReadAll(const std::string& file) {
    std::map<std::string, std::string> all;
    Json data = ReadData(file);
    for (auto& [request, calls] : data.items()) all[request] = calls.dump();
    return all;
}

static List<Ref<Invocation>> Find(const std::map<std::string, std::string>& all, const Invocation& request) {
    auto answer = all.find(CallName(request));
    return answer == all.end() ? nullptr : Answers::Calls(answer->second, request.arguments);
}

Answers::Answers() : answers(ReadAll("answers.json")), refusals(ReadAll("refusals.json")) {}

List<Ref<Invocation>> Answers::To(const Invocation& request) const { return Find(answers, request); }
List<Ref<Invocation>> Answers::ToRefused(const Invocation& request) const { return Find(refusals, request); }

List<Ref<Invocation>> Answers::Calls(const std::string& calls, Ref<Record> request) {
    Json json = Json::parse(calls);
    FillIn(json, request ? Json::parse(ToJson(*request)) : Json());
    if (json.is_string()) throw Refusal(json.get<std::string>());
    List<Ref<Invocation>> list;
    for (auto& call : json) {
        auto component = call.at(0).get<std::string>(), name = call.at(1).get<std::string>();
        auto table = ProtocolRegistry().get(component).methods.get(name).argument;
        Json argument = call.size() > 2 ? call[2] : Json::object();
        if (argument.is_string()) {
            list.Add(New<Invocation>(component, name, New<StringArgument>(argument.get<std::string>())));
        } else {
            CheckNames(argument, table);
            list.Add(New<Invocation>(component, name, ReadRecord(argument, table)));
        }
    }
    return list;
}

}
