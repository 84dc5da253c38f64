#pragma once
#include "client/ui/window_behaviour.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

// A language that the game speaks
class LanguageElement : public BaseBehaviour {
public:
    CLASS(LanguageElement, BaseBehaviour)
    FIELDS((String) language, (Link<Text>) langText)

    void Set(String text, std::function<void()> onClick);
    String GetLanguage() const { return language; }
    void SetSelected();
};

// Lists the languages. Another one than the present begins the game again.
class LanguageWindow : public WindowBehaviour {
public:
    CLASS(LanguageWindow, WindowBehaviour)
    NEEDS((class StringsInitializer*) _stringsInitializer, (class GlobalController*) _globalController)
    FIELDS((Link<SceneObject>) elementParrent)

    void Init() override;

private:
    void Choose(String language);
};

}
