#pragma once
#include "common/base_behaviour.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Beside a deck: who leads it, and what he does for it.
class PanelComander : public BaseBehaviour {
public:
    CLASS(PanelComander, BaseBehaviour)
    NEEDS((Reference<ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Text>) title,
        (Link<Text>) titleGeneral,
        (Link<Text>) nameGeneral,
        (Link<Text>) descriptionGeneral,
        (Link<Image>) back)

    void ShowGeneral(CardInfo::CardType commander, const String& ifNone) {
        bool isThere = commander != CardInfo::CardType::None;
        auto texts = _referencesContainers->cardContainer->GetCardContainerData(commander);
        SetNameGeneral(isThere ? Strings::Get(texts->cardName) : "");
        SetDescriptionGeneral(isThere ? Strings::Get(texts->cardDescription) : ifNone);
    }
    void SetNameGeneral(const String& text) { nameGeneral->text = text; }
    void SetDescriptionGeneral(const String& text) { descriptionGeneral->text = text; }
    void SetTitleGeneral(const String& text) { titleGeneral->text = text; }
    void SetEmptyGeneral(bool isHaveGeneral) { titleGeneral->object->SetActive(isHaveGeneral); }
    void SetAccentColor(Color color) { title->color = color; }

    void OnWake() override { BuildUp(); }
};

}
