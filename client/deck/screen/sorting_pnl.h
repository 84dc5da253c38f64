#pragma once
#include "client/deck/deck_controller.h"
#include "common/content/emoji_container.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// Above the collection: how much of it the player has, and how it is sorted.
class SortingPnl : public BaseBehaviour {
public:
    CLASS(SortingPnl, BaseBehaviour)
    NEEDS((Reference<DeckController>) _deckController, (ProfileController*) _profileController)
    FIELDS(
        (Link<SceneObject>) btnSorting,
        (Link<Text>) sortingText,     // the count
        (Link<Text>) txtBtnSorting,
        (Link<Text>) txtTittle,
        (Ref<EmojiContainer>) emojiContainer)

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void SetEmoji(bool isEmoji);
    void ShowCount();

    bool _isEmodji = false;
    int _currentCountCards = 0, _allCountCards = 0;
};

}
