#pragma once
#include <gtest/gtest.h>
#include "client/common/global_controller.h"
#include "client/common/localisation/strings_initializer.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "engine/input/fingers.h"
#include "engine/scenes/find.h"
#include "engine/time/clock.h"
#include "engine/ui/text.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {

// A scene from a text, with what lies over every scene, and fingers that tap on it.
class UiTest : public testing::Test {
protected:
    struct Started : FreshCore {
        Started() { Start<GlobalController, ClientRpcController, Profile, StringsInitializer>(); }
    } game;

    void Enter(const std::string& objects) {
        game.Content("scenes/test", "Canvas: Canvas\n" + objects + "OverScene use=windows/over_scene\n");
        Scenes::Load("test");
        game.Frames(2);
        game.TakeLog();
    }
    template <class T> static T* Get(std::string_view name) { return FindByName(name)->Get<T>(); }

    void Pass(float seconds) { game.Pass(seconds); }
    void Tap(std::string_view name) { game.Tap(*FindByName(name)); }
    // What the player sees of it, "" when it is hidden
    static String TextOf(std::string_view name) {
        auto* object = FindByName(name);
        return object ? object->GetBelow<Text>()->text : "";
    }
};

}
