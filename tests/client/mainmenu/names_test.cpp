#include "client/common/global_controller.h"
#include "client/common/localisation/strings_initializer.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/settings/change_name_window.h"
#include "client/mainmenu/settings/language_window.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/popups/line_text_info.h"
#include "common/strings.h"
#include "engine/scenes/find.h"
#include "engine/ui/input_field.h"
#include "engine/ui/text.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

// The windows in which the player says what he is called and what he speaks.
class NamesTest : public LoggedIn {
protected:
    void SetUp() override {
        Scenes::Load("main_menu");
        game.Frames(10);
        window = FindFirst<ChangeNameWindow>();
    }
    void Open(int changes, bool isChangeName) {
        profile->profileData->changeNameCounter = changes;
        chosen = "nothing";
        window->Show([this](String name) { chosen = name; }, isChangeName);
        game.Pass(0.4f);
    }
    void Confirm(String name) {
        window->nameField->SetValue(name);
        game.Tap(*window->confirmBtn->object);
        game.Pass(0.4f);
    }
    bool CanConfirm(String name) {
        window->nameField->SetValue(name);
        return window->confirmBtn->IsInteractable();
    }
    static bool IsSeen(const char* path) { return FindByPath("Windows/ChangeNameWindow/Root/Panel/" + std::string(path)); }

    ChangeNameWindow* window = nullptr;
    String chosen;
};

TEST_F(NamesTest, AFirstNameHasToBeChosen) {
    Open(0, false);
    EXPECT_TRUE(window->nameField->Value().StartsWith("Player#"));
    EXPECT_FALSE(IsSeen("Close"));
    window->Hide();  // as the back key does
    game.Tap({40, 1000});
    EXPECT_TRUE(window->isShowing);
    Confirm(profile->profileData->name + "x");
    EXPECT_FALSE(window->isShowing);
    EXPECT_EQ(chosen, profile->profileData->name + "x");
}

TEST_F(NamesTest, ANewNameHasToBeAnother) {
    auto old = profile->profileData->name;
    Open(1, true);
    EXPECT_EQ(window->nameField->Value(), old);
    for (auto& [name, isAllowed] : {std::pair{String("Ab"), true}, {"A", false}, {"", false}, {"Щ", false}, {old, false}})
        EXPECT_EQ(CanConfirm(name), isAllowed) << name;
    EXPECT_FALSE(IsSeen("Body/ChangeCost"));
    Confirm("shit");
    EXPECT_TRUE(window->isShowing);
    EXPECT_EQ(FindFirst<LineTextInfo>()->text(), Strings::Get("str_change_name_bad_words"));
    Confirm("Sparrow 2");
    EXPECT_EQ(chosen, "Sparrow 2");

    Open(2, true);
    EXPECT_TRUE(IsSeen("Body/ChangeCost") && IsSeen("Close"));
    window->Hide();
    EXPECT_EQ(chosen, "nothing");
}

TEST_F(NamesTest, AnotherLanguageBeginsTheGameAnew) {
    game.Content("scenes/init", "Start");
    auto& languages = *FindFirst<LanguageWindow>();
    languages.Show();
    game.Pass(0.4f);
    game.Tap(*FindByName("English"));
    game.Pass(0.4f);
    EXPECT_EQ(Scenes::ActiveName(), "main_menu");
    game.Tap(*FindByName("Russian"));
    game.Pass(0.4f);
    EXPECT_EQ(Scenes::ActiveName(), "init");
    EXPECT_EQ(game.Get<GlobalController>()->sceneLoadName, "init");
    EXPECT_EQ(game.Get<StringsInitializer>()->CurrentLanguage(), "ru");
}

}
