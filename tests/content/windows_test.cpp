#include "client/common/localisation/strings_initializer.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/notification_wnd.h"
#include "engine/scenes/find.h"
#include "engine/scenes/resources.h"
#include "engine/ui/canvas.h"
#include "engine/ui/text.h"
#include "tests/support/languages.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

// Every window as a player sees it who has logged in.
class Windows : public LoggedIn {
protected:
    Windows() {
        game.Get<StringsInitializer>();
        game.Content("scenes/test", "Canvas tag=MainCanvas: Canvas\nReferences use=catalogues/all\n"
                                    "OverScene use=windows/over_scene\n");
        Enter();
    }
    void Enter() {
        Scenes::Load("test");
        game.Frames(2);
    }
    // All that can be read just now lies within its room.
    void ExpectTextsToFit(const SceneObject& window, const String& what) {
        for (auto* text : window.GetAllBelow<Text>()) {
            auto room = SizeOf(*text->object), size = text->Layout().size;
            EXPECT_TRUE(size.x <= room.x + 1 && size.y <= room.y + 1)
                << what << ": " << text->object->Path() << " has no room for '" << text->text << "'";
        }
    }
};

TEST_F(Windows, HaveRoomForTheirTexts) {
    for (auto& locale : Languages()) {
        Strings::Instance().SetLocale(locale);
        Enter();  // a scene has each window once
        for (auto& file : Resources::All("windows")) {
            auto* window = Scenes::Copy(Template::Get(file.Text()).Top(), FindByName("Canvas"));
            if (auto* behaviour = window->Get<WindowBehaviour>()) behaviour->Show();
            game.Frames(2);
            ExpectTextsToFit(*window, file);
            Enter();  // where nobody remembers the window
        }
    }
}

// A pressed button shrinks and comes back to its full size, which is 1.
TEST_F(Windows, HaveNoButtonsOfAnotherScale) {
    for (auto* folder : {"windows", "widgets"})
        for (auto& file : Resources::All(folder))
            for (auto* button : Template::Get(file.Text()).Top().GetAllBelow<ButtonClickHandler>(true))
                EXPECT_EQ(button->object->LocalScale().x, 1) << file << ": " << button->object->name;
}

TEST_F(Windows, HaveRoomForEveryMessage) {
    std::istringstream table{Resources::Text("strings.tsv").Text()};
    const std::string begin = "str_notification_", end = "_name";
    auto& message = *FindFirst<NotificationWnd>();
    for (std::string key; std::getline(table, key);) {
        key.resize(key.find('\t'));
        if (!key.starts_with(begin) || !key.ends_with(end)) continue;
        auto id = key.substr(begin.size(), key.size() - begin.size() - end.size());
        for (auto& locale : Languages()) {
            Strings::Instance().SetLocale(locale);
            for (bool isQuestion : {false, true}) {
                message.Show(id, isQuestion, false);
                game.Frames(1);
                ExpectTextsToFit(*message.object, id);
            }
        }
    }
}

}
