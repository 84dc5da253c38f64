#pragma once
#include "common/base_behaviour.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// Beside a deck: who leads it, and what he does for it.
class PanelComander : public BaseBehaviour {
public:
    CLASS(PanelComander, BaseBehaviour)
    FIELDS(
        (Link<Text>) title,
        (Link<Text>) titleGeneral,
        (Link<Text>) nameGeneral,
        (Link<Text>) descriptionGeneral,
        (Link<Image>) back)

    void SetNameGeneral(const String& text) { nameGeneral->text = text; }
    void SetDescriptionGeneral(const String& text) { descriptionGeneral->text = text; }
    void SetTitleGeneral(const String& text) { titleGeneral->text = text; }
    void SetEmptyGeneral(bool isHaveGeneral) { titleGeneral->object->SetActive(isHaveGeneral); }
    void SetAccentColor(Color color) { title->color = color; }
};

}
