#include "framework/rpc/handlers.h"
#include <gtest/gtest.h>
#include "framework/rpc/login_arguments.h"

using namespace Vantrel;

namespace {

class Component : public ClientRpc {
public:
    HANDLERS(Component)
    RAISES(SetTechnicalWork, SetTechnicalWorkArguments)
    RAISES(NoSeasonChest)
    RAISES(RestartGame, String)
    RAISES_WITH(SetServerVersion, SetServerVersionArguments, (String) serverVersion, (bool) needUpdate)
    HANDLES(SetUserId, SetUserIdArguments)

    std::string heard;
};
HANDLERS_OF(Component)

void Component::SetUserId(Ref<SetUserIdArguments> args) { heard = args->userId; }

}

TEST(Handlers, GiveEachCallToItsEventOrMethod) {
    Component component;
    auto& heard = component.heard;
    component.OnSetTechnicalWork.Add([&](Ref<SetTechnicalWorkArguments> args) { heard = args->message; });
    component.OnNoSeasonChest.Add([&] { heard = "nothing"; });
    component.OnRestartGame.Add([&](String text) { heard = text; });
    component.OnSetServerVersion.Add([&](String version, bool needUpdate) { heard = needUpdate ? version : "no"; });

    Ref<Record> text = New<StringArgument>("text");
    struct {
        const char* method;
        Ref<Record> argument;
        const char* heard;  // none: the call fails
    } cases[] = {
        {"SetTechnicalWork", New<SetTechnicalWorkArguments>("soon"), "soon"},
        {"NoSeasonChest", New<EmptyArgs>(), "nothing"},
        {"RestartGame", text, "text"},
        {"SetServerVersion", New<SetServerVersionArguments>("1.2", true), "1.2"},
        {"SetUserId", New<SetUserIdArguments>("7"), "7"},
        {"setUserId", New<SetUserIdArguments>("7"), nullptr},
        {"SetUserId", text, nullptr},
        {"SetUserId", nullptr, nullptr},
        {"NoSeasonChest", nullptr, "nothing"},
        {"OnRestartGame", text, nullptr},
    };
    for (auto& [method, argument, expected] : cases) {
        heard = "";
        Invocation call("profile", method, argument);
        if (expected) component.Invoke(call);
        else EXPECT_THROW(component.Invoke(call), Exception) << method;
        EXPECT_EQ(heard, expected ? expected : "") << method;
    }
}
