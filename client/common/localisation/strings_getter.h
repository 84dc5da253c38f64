#pragma once
#include "common/base_behaviour.h"
#include "common/strings.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// Shows a text of the player's language in the label on its object:
//
//     Title: Text style=title + StringsGetter textId=str_shop_title
class StringsGetter : public BaseBehaviour {
public:
    CLASS(StringsGetter, BaseBehaviour)
    FIELDS(
        (String) textId,
        (bool, true) updateOnStart,  // otherwise it waits for a text
        (bool) needUpper,            // all in capitals
        (Link<Text>) TextComponent)

    template <class... Args> void SetNewText(String newTextId, const Args&... args) {
        textId = newTextId;
        SetNewTextWithoutId(Strings::Get(textId, args...));
    }
    void SetNewTextWithoutId(String text);
    void SetNewColor(Color color);

    void OnWake() override { FindComponent(); }
    void OnBegin() override;

private:
    void FindComponent();
};

}
