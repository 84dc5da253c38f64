#include "client/common/display_resolution_controller.h"
#include "client/mainmenu/days/daily_tabs_color.h"
#include "client/ui/button_color.h"
#include "client/ui/event_system_controller.h"
#include "client/ui/native_popup_controller.h"
#include "client/ui/warning_popup.h"
#include "engine/outside/native_popups.h"
#include "engine/space/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/slider.h"
#include "engine/ui/toggle.h"
#include "engine/window/screen.h"
#include "tests/support/ui_test.h"

namespace Kestrova::Client {

using CommonWidgets = UiTest;

TEST_F(CommonWidgets, AWarningIsReadOrAnswered) {
    Enter("    Warning use=widgets/warning_popup\n");
    auto& warning = *FindByName("Canvas")->Find("Warning")->Get<WarningPopup>();
    std::string heard;
    auto hear = [&](bool value) { heard += value ? "yes " : "no "; };
    auto press = [&](const char* button) {
        Tap(button);
        Pass(0.3f);
        return FindByName("Warning") ? "still there" : std::exchange(heard, "");
    };
    warning.Display("str_no_internet_desc", false, hear, "Got it");
    EXPECT_EQ(TextOf("OkButton"), "Got it");
    EXPECT_EQ(FindByName("Yes"), nullptr);
    EXPECT_EQ(press("OkButton"), "yes ");
    warning.Display("str_no_internet_desc", true, hear, "");
    EXPECT_EQ(FindByName("OkButton"), nullptr);
    EXPECT_EQ(press("No"), "no ");

    std::string left;
    auto warnAgain = [&, own = std::string("what the first caller still needs")](bool) {
        warning.Display("str_no_internet_desc", true, hear, "");
        left = own;
    };
    warning.Display("str_no_internet_desc", false, warnAgain, "");
    EXPECT_EQ(press("OkButton"), "still there");
    EXPECT_EQ(left, "what the first caller still needs");
    EXPECT_EQ(press("Yes"), "yes ");
}

TEST_F(CommonWidgets, TheSceneFeelsNoTouchWhileTheConsoleIsOpen) {
    Enter("");
    auto& touches = *FindFirst<EventSystemController>();
    Console::isVisible = true;
    game.Frames(1);
    EXPECT_FALSE(Pointers::areOn);
    touches.SetActive(false);
    Console::isVisible = false;
    game.Frames(1);
    EXPECT_FALSE(Pointers::areOn) << "the game doesn't want any";
    touches.SetActive(true);
    EXPECT_TRUE(Pointers::areOn);
}

// Android never answers, so the test does.
TEST_F(CommonWidgets, EachAnswerToAPopUpOfThePhoneHasItsAction) {
    using enum MessageState;
    NativePopupController popups;
    std::string done;
    auto action = [&](const char* name) { return [&done, name] { done += name; }; };
    std::function<void()> ask[] = {
        [&] { popups.ShowRatePopUp("Rate", "Like it?", "Yes", "Later", "No", action("rate "), action("later "), {}); },
        [&] { popups.ShowDialogPopUp("Tolvane", "Leave?", "Yes", "No", action("yes "), action("no ")); },
        [&] { popups.ShowMessagePopUp("Tolvane", "Hello", "OK", action("ok ")); }};
    const char* expected[] = {"rate later ", "yes no ", "ok ok ok ok ok ok ok "};
    for (int kind : {0, 1, 2}) {
        for (auto answer : {OK, YES, NO, RATED, REMIND, DECLINED, CLOSED}) {
            ask[kind]();
            NativePopups::answer(answer);
        }
        EXPECT_EQ(std::exchange(done, ""), expected[kind]);
    }
}

TEST_F(CommonWidgets, AButtonCanLoseItsColour) {
    Enter("    Go use=widgets/button_green: Button + ButtonColor\n");
    auto& color = *Get<ButtonColor>("Go");
    color.SetButtonToGray();
    EXPECT_EQ(Get<Image>("Go")->material, FindMaterial("grey"));
    EXPECT_TRUE(FindByName("Label")->Get<Text>()->material);
    color.SetButtonToColor();
    EXPECT_FALSE(Get<Image>("Go")->material);
}

TEST_F(CommonWidgets, WhatAWindowIsMadeOfFeelsTheFinger) {
    Enter("    Volume use=widgets/slider\n"
          "    Sound at=0,300 use=widgets/toggle\n"
          "    Name at=0,-300 use=widgets/input\n");
    for (float x : {215.f, 240.f}) {  // the second meets what of the knob lies beyond the end
        auto right = Get<Slider>("Volume")->object->World().At({x, 0, 0});
        game.Tap({right.x, right.y});
    }
    EXPECT_EQ(Get<Slider>("Volume")->Value(), 1);
    Tap("Sound");
    EXPECT_TRUE(Get<Toggle>("Sound")->isOn);
    Tap("Name");
    EXPECT_TRUE(Get<InputField>("Name")->IsFocused());
}

TEST_F(CommonWidgets, OnATallPhoneNothingIsCutOffAtTheSides) {
    struct { float height, seen, width; } cases[] = {{1440, 5, 1440}, {2340, 184, 1080}, {1920, 5, 1080}};
    for (auto& test : cases) {
        Screen::size = {1080, test.height};
        Enter("    Eye: Camera + ArenaCameraIphoneX cameras=Eye\n");
        EXPECT_EQ(Get<Camera>("Eye")->size, test.seen) << test.height;
        EXPECT_EQ(Get<Canvas>("OverScene")->Size().x, test.width) << test.height;
    }
    Screen::size = {1080, 2160};  // the phone is folded
    game.Frames(1);
    EXPECT_EQ(Get<Canvas>("OverScene")->Size(), (Vector2{1080, 2160}));
}

TEST_F(CommonWidgets, TheFrameRateIsWrittenInItsColour) {
    Enter("    Rate: Text + FpsCheck labelText=\"now \"\n");
    game.Frames(20, 1 / 15.f);
    EXPECT_EQ(TextOf("Rate"), "now 15.00 fps");
    EXPECT_NEAR(Get<Text>("Rate")->color.g, 0.92f, 0.01f);
}

}
