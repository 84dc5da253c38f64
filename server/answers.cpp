#include "server/answers.h"
#include <chrono>
#include <fstream>
#include <nlohmann/json.hpp>
#include "base/json/json.h"
#include "base/values/memory.h"
#include "framework/rpc/proto_rpc_protocol.h"
#include "framework/rpc/protocol_registry.h"

namespace Server {

using Json = nlohmann::ordered_json;

static Json ReadFile(const std::string& path) {
    std::ifstream file(path);
    if (!file) throw FormatException("no file " + path);
    try {
        return Json::parse(file, nullptr, true, true);
    } catch (const Json::parse_error& failure) {
        throw FormatException(path + ": " + failure.what());
    }
}

static int64_t Now() {
    auto now = std::chrono::system_clock::now().time_since_epoch();
    return std::chrono::duration_cast<std::chrono::milliseconds>(now).count();
}

// "@now+2h": the time in milliseconds.
static int64_t TimeOf(const std::string& text) {
    static const std::map<char, int64_t> units = {{'d', 86'400'000}, {'h', 3'600'000}, {'m', 60'000}, {'s', 1000}};
    int64_t offset = 0;
    if (text.size() > 4) {
        auto unit = units.find(text.back());
        if (unit == units.end()) throw FormatException("no unit of time in " + text);
        offset = std::stoll(text.substr(4)) * unit->second;
    }
    return Now() + offset;
}

static void Fill(Json& json, const Json& request, const std::string& folder) {
    if (json.is_structured())
        for (auto& part : json) Fill(part, request, folder);
    if (!json.is_string()) return;
    auto text = json.get<std::string>();
    if (text.starts_with("$")) json = request.at(text.substr(1));
    else if (text == "@seconds") json = Now() / 1000;
    else if (text.starts_with("@now")) json = TimeOf(text);
    else if (text.starts_with("@")) Fill(json = ReadFile(folder + "/" + text.substr(1)), request, folder);
}

// An absent text can't be sent, and nobody should have to write each empty one.
static void GiveTexts(const ValueType& type, char* value) {
    if (type.kind == Kind::Text) {
        auto& text = *reinterpret_cast<String*>(value);
        if (text.IsNull()) text = "";
    } else if (type.kind == Kind::Record) {
        auto record = const_cast<Record*>(RecordAt(value));
        if (!record) return;
        for (auto& field : record->Table().fields)
            if (field.tag) GiveTexts(*field.type, MemoryOf(*record) + field.offset);
    } else if (type.kind == Kind::List || type.kind == Kind::Map) {
        auto items = type.items(value);
        for (size_t i = 0; i < items.count; ++i)
            GiveTexts(*type.item, items.first + i * type.stride + type.valueOffset);
    }
}

// The client passes over what it doesn't know, but in an answer that is a slip of the pen.
static void CheckNames(const Json& json, const ValueType& type) {
    if (type.kind == Kind::Record && json.is_object()) {
        for (auto& [name, value] : json.items()) {
            auto& fields = type.table().fields;
            auto field = std::ranges::find(fields, name, &RecordField::name);
            if (field == fields.end()) throw FormatException(type.table().name + " has no " + name);
            CheckNames(value, *field->type);
        }
    } else if (type.item && json.is_structured()) {
        for (auto& item : json) CheckNames(item, *type.item);
    }
}

static Ref<Record> ReadArgument(const Json& json, const MethodInfo& method) {
    if (json.is_string()) return New<StringArgument>(json.get<std::string>());
    ValueType type = {.kind = Kind::Record, .size = sizeof(Ref<Record>), .table = method.argument};
    CheckNames(json, type);
    Ref<Record> argument;
    ReadJson(json.dump(), type, &argument, JsonItems::All);
    GiveTexts(type, reinterpret_cast<char*>(&argument));
    return argument;
}

Answers::Answers(std::string folder) : folder(std::move(folder)) {
    Json all = ReadFile(this->folder + "/answers.json");
    for (auto& [request, calls] : all.items()) answers[request] = calls.dump();
}

void Answers::Set(const std::string& request, const std::string& calls) {
    std::lock_guard guard(lock);
    answers[request] = calls;
}

String Answers::To(const Invocation& request) {
    std::string calls;
    {
        std::lock_guard guard(lock);
        auto answer = answers.find(request.componentId + "." + request.methodName);
        if (answer == answers.end()) return nullptr;
        calls = answer->second;
    }
    return MessageOf(calls, request.arguments);
}

String Answers::MessageOf(const std::string& calls, Ref<Record> request) const {
    Json json = Json::parse(calls);
    Fill(json, request ? Json::parse(ToJson(*request)) : Json(), folder);
    List<Ref<Invocation>> list;
    for (auto& call : json) {
        auto component = call.at(0).get<std::string>(), name = call.at(1).get<std::string>();
        auto& method = ProtocolRegistry().get(component).methods.get(name);
        list.Add(New<Invocation>(component, name, ReadArgument(call.size() > 2 ? call[2] : Json::object(), method)));
    }
    return ProtoRpcProtocol().ToMessage(list);
}

}
