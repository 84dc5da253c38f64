#include "framework/rpc/json_rpc_protocol.h"
#include "base/json/json.h"
#include "base/json/parse_json.h"
#include "framework/rpc/client_rpc.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/string_argument.h"

namespace Vantrel {

using Json = nlohmann::ordered_json;

// An argument is read as what the handler takes. Without a handler there is none.
static Ref<Record> ReadArgument(const Json& json, const Handler* handler) {
    if (!handler || json.is_null()) return nullptr;
    if (handler->argument == &TableOf<StringArgument>) return New<StringArgument>(json.get<std::string>());
    ValueType type = {.kind = Kind::Record, .size = sizeof(Ref<Record>), .table = handler->argument};
    Ref<Record> argument;
    ReadJson(json.dump(), type, &argument, JsonItems::All);
    return argument;
}

static Ref<Invocation> ReadCall(const Json& json, const RpcProtocol::Components& components) {
    if (!json.is_array()) throw FormatException(std::string("a call has to be an array, not ") + json.type_name());
    auto call = New<Invocation>(json.at(0).get<std::string>(), json.at(1).get<std::string>());
    auto component = components(call->componentId);
    if (!component) throw KeyException("There is no such component: " + call->componentId);
    if (json.size() < 3) return call;
    call->arguments = ReadArgument(json[2], component->FindHandler(call->methodName));
    auto error = As<ErrorArguments>(call->arguments);
    if (error && json[2].value("invocation", Json()).is_array())
        error->invocation = ReadCall(json[2]["invocation"], components);
    return call;
}

List<Ref<Invocation>> JsonRpcProtocol::FromMessage(std::string_view message, const Components& components) {
    List<Ref<Invocation>> calls;
    for (auto& call : ParseJson(message)) calls.Add(ReadCall(call, components));
    return calls;
}

String JsonRpcProtocol::ToMessage(const List<Ref<Invocation>>& calls) {
    Json message = Json::array();
    for (auto& call : calls) {
        auto text = As<StringArgument>(call->arguments);
        Json argument = text ? Json(text->text.Text())
                      : call->arguments ? ParseJson(ToJson(*call->arguments)) : Json(nullptr);
        message.push_back({call->componentId.Text(), call->methodName.Text(), std::move(argument)});
    }
    return message.dump();
}

}
