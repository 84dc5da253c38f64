#include "client/cheater/cheater_command.h"
#include "base/json/json.h"
#include "base/log/log.h"
#include "base/text/number.h"
#include "client/cheater/cheater.h"
#include "client/rpc/client_rpc_controller.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/input_field.h"
#include "framework/rpc/protocol_registry.h"

namespace Kestrova::Client {

static String TextOf(const SceneObject& source, Kind kind) {
    if (auto* field = source.Get<InputField>()) return field->Value();
    auto* list = source.Get<DropDown>();
    return kind == Kind::Int ? String(std::to_string(list->Value())) : list->Chosen();
}

// None if it is no whole number, or too large a one for a field of this kind.
static std::optional<int64_t> NumberOf(const String& text, Kind kind) {
    if (kind == Kind::Int) return ToNumber<int>(text.Text());
    return ToNumber<int64_t>(text.Text());
}

void CheaterCommand::Send() {
    if (method.IsNullOrEmpty()) return;  // its button does something else
    String receiver = component.IsNull() ? "cheater" : component;
    auto argument = ProtocolRegistry().get(receiver.Text()).methods.get(method.Text()).argument().MakeNew();
    auto& fields = argument->Table().fields;
    if (!log.IsNull() && from.IsEmpty()) Log::Debug(log);
    else if (!log.IsNull()) Log::Debug(Format(log, TextOf(*from[0], Kind::Text), TextOf(*from[0], Kind::Int)));
    for (size_t i = 0; i < fields.size(); ++i) {
        auto& field = fields[i];
        bool isNumber = field.kind == Kind::Int || field.kind == Kind::Long;
        String text = "";
        if (i < size_t(from.Count())) text = TextOf(*from[i], field.kind);
        else if (i == size_t(from.Count()) && !word.IsNull()) text = word;
        if (text.IsNullOrEmpty() && isNumber) text = ifEmpty;
        if (isNumber && !ifWrong.IsNull() && !NumberOf(text, field.kind)) {
            Log::Debug(ifWrong);
            text = "0";
        }
        if (text.IsNull()) return;
        if (auto number = NumberOf(text, field.kind); isNumber && (!number || *number < least)) return;
        ReadJson(isNumber ? text.Text() : ToJson(text), *field.type,
                 reinterpret_cast<char*>(argument.Get()) + field.offset, JsonItems::All);
    }
    _clientRpcController->Send(receiver, method, argument);
    if (then == Then::Close) _cheater->ClosePanel();
    if (then == Then::Restart) _cheater->Restart();
}

}
