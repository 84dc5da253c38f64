#include "framework/rpc/invocation.h"
#include "base/values/record_table.h"
#include "framework/rpc/string_argument.h"

namespace Vantrel {

static bool CarriesToken(const String& method) {
    return method == "RestartGame" || method == "ContinueGame" || method == "CheaterReplaceAccessTokenCallback";
}

std::string Invocation::ToString() const {
    std::string argument;
    if (auto text = As<StringArgument>(arguments)) argument = CarriesToken(methodName) ? "***" : text->text.Text();
    else if (arguments) argument = arguments->Table().name;
    return componentId + "." + methodName + "(" + argument + ")";
}

}
