#include "framework/rpc/proto_rpc_protocol.h"
#include "base/values/codec.h"
#include "engine/outside/console.h"
#include "framework/rpc/protocol_registry.h"

namespace Vantrel {

constexpr uint32_t CallTag = WireTag(1, WireType::Length);
constexpr uint32_t ComponentTag = WireTag(1, WireType::Varint);
constexpr uint32_t MethodTag = WireTag(2, WireType::Varint);
constexpr uint32_t ArgumentTag = WireTag(3, WireType::Length);

// In a message, with its calls and listed texts. A large clan that has played for a year sends 20,000.
constexpr int MostRecords = 200'000;

static void WriteArgument(WireWriter& out, const MethodInfo& method, const Record& argument) {
    auto& table = method.argument();
    if (!argument.Table().Is(table))
        throw ArgumentException(std::string(method.name) + " takes " + table.name + ", not " + argument.Table().name);
    if (auto text = dynamic_cast<const StringArgument*>(&argument)) Codec<String>::Write(out, text->text);
    else WriteRecord(out, table, &argument);
}

static Ref<Record> ReadArgument(WireReader& in, const MethodInfo& method) {
    if (method.argument != &TableOf<StringArgument>) return ReadRecord(in, method.argument());
    if (in.AtEnd()) WireReader::Throw("a text is missing");  // an absent one would replace the player's access token
    return New<StringArgument>(Codec<String>::Read(in));
}

static void WriteCall(WireWriter& out, const Ref<Invocation>& call) {
    size_t end = out.Size();
    if (!call) return out.Length(end);
    auto& component = ProtocolRegistry().get(call->componentId);
    auto& method = component.methods.get(call->methodName);
    if (call->arguments) {
        WriteArgument(out, method, *call->arguments);
        out.Varint(ArgumentTag);
    }
    out.Varint(method.number);
    out.Varint(MethodTag);
    out.Varint(component.number);
    out.Varint(ComponentTag);
    out.Length(end);
}

// None if the call names no component or method.
static Ref<Invocation> ReadCall(WireReader in) {
    in.CountRecord();
    if (in.AtEnd()) return nullptr;
    const ComponentInfo* component = nullptr;
    const MethodInfo* method = nullptr;
    Ref<Record> argument;

    uint32_t tag = in.Tag();
    if (tag == ComponentTag) component = &ProtocolRegistry().get(int(in.Varint()));
    else in.Skip(tag);

    tag = in.Tag();
    if (tag == MethodTag && component) method = &component->methods.get(int(in.Varint()));
    else in.Skip(tag);

    tag = in.Tag();
    if (tag == ArgumentTag && !method) WireReader::Throw("an argument stands without its method");
    if (tag == ArgumentTag) argument = ReadArgument(in, *method);
    if (!method) return nullptr;
    return New<Invocation>(component->name, method->name, argument);
}

String ProtoRpcProtocol::ToMessage(const List<Ref<Invocation>>& calls) {
    try {
        WireWriter out;
        for (int i = calls.IsNull() ? 0 : calls.Count(); i-- > 0;) {
            WriteCall(out, calls[i]);
            out.Varint(CallTag);
        }
        out.Length(0);
        return out.Bytes();
    } catch (const std::exception& failure) {
        std::string message = failure.what();
        Engine::Console::Error("[ToMessageByte] message: " + message + "; StackTrace: " + StackTraceOf(failure));
        return nullptr;
    }
}

List<Ref<Invocation>> ProtoRpcProtocol::FromMessage(std::string_view message, const Components&) {
    List<Ref<Invocation>> calls;
    int recordsLeft = MostRecords;
    WireReader in(message, &recordsLeft);
    if (in.AtEnd()) return calls;
    auto list = in.Part();
    while (uint32_t tag = list.Tag()) {
        if (tag != CallTag) list.Skip(tag);
        else if (auto call = ReadCall(list.Part())) calls.Add(call);
    }
    return calls;
}

}
