#pragma once
#include "client/deck/screen/nation_btn.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// The tabs of the decks screen: one for each nation, and one for emoji.
class NationGroup : public BaseBehaviour {
public:
    CLASS(NationGroup, BaseBehaviour)
    NEEDS((Reference<class DeckController>) _deckController)
    FIELDS((List<Link<NationBtn>>) panelGroup, (Link<NationBtn>) panelEmoji)
    CALLS(ShowEmoji)

    Event<> OnShowEmoji, OnHideEmoji;

    void ChoosePanelVisual(CardInfo::Nation nation);
    void ShowEmoji();
    void HideEmoji();

    bool isEmoji = false;

    void OnWake() override;
};

}
