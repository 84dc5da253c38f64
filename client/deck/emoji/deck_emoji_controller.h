#pragma once
#include "client/deck/cards/card_container_size_reference.h"
#include "common/content/emoji_container.h"
#include "engine/effects/material.h"
#include "engine/scenes/template.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class DeckEmojiVisualizer;
class EmojiCheckDrag;
class EmojiDrag;

// The emoji tab of the decks screen: the few emoji that the player has at hand in battles, those that he could put
// there instead, and those that he can buy.
class DeckEmojiController : public BaseBehaviour {
public:
    CLASS(DeckEmojiController, BaseBehaviour)
    NEEDS(
        (Reference<class DeckController>) _deckController,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack,
        (class ProfileController*) _profileController,
        (class ClientRpcController*) _clientRpcController,
        (class TriggerSystem*) _triggerSystem)
    FIELDS(
        (const Template*) deckEmojiVisualizerPrf,
        (Ref<EmojiContainer>) emojiContainer,
        (Link<CardContainerSizeReference>) emojiPage,
        (Link<SceneObject>) emojiUpContainer,  // above the page, for the chosen one
        (Link<EmojiDrag>) emojiDrag,
        (List<Link<EmojiCheckDrag>>) emojiCheckDrag,
        (Ref<Material>) notActiveMaterial,     // of those that can only be bought
        (Color, 0.6f, 0.6f, 0.6f, 1) colorEmojiInUse)
    CALLS(DragEmojiEnd)

    void UpdateEmojiDeck();  // lays all out anew
    void UnChooseEmoji();
    void DragEmojiPreStart(String emojiId);  // placing mode: the player says which emoji this one replaces
    void DragEmojiEnd();

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    List<String>& Hand() const;
    DeckEmojiVisualizer& CreateEmojiVisualizer();
    void SetEmojiDeck();
    void OnClickEmoji(DeckEmojiVisualizer& emoji);
    void ChooseEmoji(DeckEmojiVisualizer& emoji);
    void Mark(DeckEmojiVisualizer* emoji);
    void ChangeEmoji();

    std::vector<DeckEmojiVisualizer*> _emojiInHand, _allEmoji;  // by place, and in the catalogue's order
    Link<DeckEmojiVisualizer> _emojiInUse;       // the chosen one
    Link<DeckEmojiVisualizer> _emojiDraggedOn;   // which it would replace
    bool _isDragMode = false;
};

}
