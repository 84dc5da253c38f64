#include "framework/rpc/json_rpc_protocol.h"
#include "base/json/json.h"
#include "base/json/json_converter.h"
#include "base/values/or_empty.h"
#include "framework/rpc/client_rpc.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/string_argument.h"

namespace Vantrel {

namespace {

// A call is ["time", "getServerTime", argument], also where an argument holds another call.
class InvocationConverter : public JsonConverter {
public:
    explicit InvocationConverter(const RpcProtocol::Components& components = {}) : components(components) {}

    const RecordTable& Type() const override { return TableOf<Invocation>(); }

    Json Write(const Record& record, const UsualWriter& write) const override {
        auto& call = static_cast<const Invocation&>(record);
        auto text = As<StringArgument>(call.arguments);
        Json argument = text ? Json(text->text.Text()) : call.arguments ? write(*call.arguments) : Json();
        return Json::array({call.componentId.Text(), call.methodName.Text(), argument});
    }

    Ref<Record> Read(const Json& json, const UsualReader& read) const override {
        if (!json.is_array()) throw FormatException(std::string("a call has to be an array, not ") + json.type_name());
        auto call = New<Invocation>(json.at(0).get<std::string>(), json.at(1).get<std::string>());
        auto component = components(call->componentId);
        if (!component) throw KeyException("There is no such component: " + call->componentId);
        // The argument is read as what the handler takes. One that nobody takes may look like anything.
        auto* handler = component->FindHandler(call->methodName);
        if (!handler || handler->argument == &TableOf<EmptyArgs> || json.size() < 3 || json[2].is_null()) return call;
        if (handler->argument != &TableOf<StringArgument>) call->arguments = read(json[2], handler->argument());
        else call->arguments = New<StringArgument>(json[2].get<std::string>());
        return call;
    }

private:
    const RpcProtocol::Components components;
};

}

List<Ref<Invocation>> JsonRpcProtocol::FromMessage(std::string_view message, const Components& components) {
    InvocationConverter converter(components);
    return OrEmpty(FromJson<List<Ref<Invocation>>>(message, JsonItems::All, {&converter}));
}

String JsonRpcProtocol::ToMessage(const List<Ref<Invocation>>& calls) {
    InvocationConverter converter;
    return ToJson(calls, JsonForm::Compact, {&converter});
}

}
