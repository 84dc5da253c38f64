#pragma once
#include "client/deck/screen/deck_controller.h"
#include "common/content/emoji_container.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// Above the collection of cards, or of emoji: how much of it the player has, and how it is sorted.
class SortingPnl : public BaseBehaviour {
public:
    CLASS(SortingPnl, BaseBehaviour)
    NEEDS((Reference<DeckController>) _deckController, (ProfileController*) _profileController)
    FIELDS(
        (Link<Text>) sortingText,          // the count
        (Link<Text>) txtBtnSorting,
        (Ref<EmojiContainer>) emojiContainer)  // above emoji only

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void ShowCount(int current, int all);
    void ShowEmojiCount();
};

}
