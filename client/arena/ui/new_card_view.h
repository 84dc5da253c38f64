#pragma once
#include "common/base_behaviour.h"
#include "common/data/card_data.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// The card that comes into the hand next, and the seconds until then.
class NewCardView : public BaseBehaviour {
public:
    CLASS(NewCardView, BaseBehaviour)
    NEEDS((Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS((Link<Text>) timeLeftText, (Link<Image>) cardBack)

    void Init(Ref<CardData> cardInfo, int ticks);
    CardInfo::CardType GetCardType() const { return _cardInfo->key; }

    void OnWake() override { BuildUp(); }

private:
    Routine CountDown(float time);

    Ref<CardData> _cardInfo;
};

}
