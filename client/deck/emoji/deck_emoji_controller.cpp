#include "client/deck/emoji/deck_emoji_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/emoji/deck_emoji_visualizer.h"
#include "client/deck/emoji/emoji_drag.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/deck/screen/nation_group.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/emoji.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/triggers/trigger_system.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

void DeckEmojiController::OnEnabled() {
    Hear(_deckController->deckControllerReference->nationGroup->OnHideEmoji, &DeckEmojiController::DragEmojiEnd);
    Hear(_deckController->OnPreClose, &DeckEmojiController::DragEmojiEnd);
    Hear(_deckController->OnPreOpen, [this] {
        DragEmojiEnd();
        emojiPage->ScrollToPosImmediately(0);
    });
    Hear(_profileController->OnUpdateEmojiData, &DeckEmojiController::UpdateEmojiDeck);
    Hear(_profileController->OnUpdateEmojiPack, [this](auto, auto) {
        UpdateEmojiDeck();
        _triggerSystem->SetBoolParameter(TriggerBoolParameters::is_emoji_start, true);
    });
    Hear(emojiDrag->OnEnterSlotEmoji, [this](auto& emoji) { Mark(&emoji); });
    Hear(emojiDrag->OnExitSlotEmoji, [this](auto&) { Mark(nullptr); });
    Hear(emojiDrag->OnEndDragEmoji, &DeckEmojiController::ChangeEmoji);
    UpdateEmojiDeck();
}

List<String>& DeckEmojiController::Hand() const { return _profileController->profileData->emojiProfile->emojiInHand; }

DeckEmojiVisualizer& DeckEmojiController::CreateEmojiVisualizer() {
    auto& emoji = *ObjectPool::Take(deckEmojiVisualizerPrf->Top(), emojiPage->pool)->Get<DeckEmojiVisualizer>();
    emoji.OnClickEmoji.Add(this, &DeckEmojiController::OnClickEmoji);
    emoji.OnUseClick.Add(this, &DeckEmojiController::DragEmojiPreStart);
    _deckController->AddAnimators({emoji.deckEmojiAnimator});
    return emoji;
}

void DeckEmojiController::UpdateEmojiDeck() {
    if (!_profileController->profileData) return;
    DragEmojiEnd();
    auto& catalogue = emojiContainer->emojiContainerData;
    while (int(_allEmoji.size()) < catalogue.Count()) _allEmoji.push_back(&CreateEmojiVisualizer());
    while (int(_emojiInHand.size()) < Hand().Count()) _emojiInHand.push_back(&CreateEmojiVisualizer());

    CardContainerSizeReference::Cards hand, owned, others;
    for (int i = 0; i < catalogue.Count(); ++i) {
        auto id = catalogue[i]->emojiId;
        _allEmoji[i]->Show(id, emojiContainer->GetEmojiSprite(id));
        bool isOwned = _profileController->profileData->emojiProfile->emoji.Contains(id);
        (isOwned ? owned : others).push_back(_allEmoji[i]->object);
    }
    for (int i = 0; i < Hand().Count(); ++i) {
        hand.push_back(_emojiInHand[i]->object);
        if (i < emojiCheckDrag.Count()) emojiCheckDrag[i]->Emoji = _emojiInHand[i];
    }
    emojiPage->AddCardsInHandSize(hand);
    emojiPage->AddCardsInStoreSize(owned);
    emojiPage->AddCardsNotFoundSize(others);
    emojiPage->ResizeContent();
    SetEmojiDeck();
}

// Owned emoji that are in the hand already are darker, those that can only be bought are grey.
void DeckEmojiController::SetEmojiDeck() {
    auto& profile = *_profileController->profileData->emojiProfile;
    auto& unseen = _profileController->playerData->newEmojiIdList;
    for (int i = 0; i < Hand().Count(); ++i) _emojiInHand[i]->Show(Hand()[i], emojiContainer->GetEmojiSprite(Hand()[i]));
    for (auto* emoji : _allEmoji) {
        bool isOwned = profile.emoji.Contains(emoji->emojiId);
        emoji->SetMaterial(isOwned ? nullptr : notActiveMaterial);
        emoji->SetColor(Hand().Contains(emoji->emojiId) ? colorEmojiInUse : Color(1, 1, 1, 1));
        emoji->SetIsNew(isOwned && !unseen.IsNull() && unseen.Contains(emoji->emojiId));
    }
}

void DeckEmojiController::OnClickEmoji(DeckEmojiVisualizer& emoji) {
    bool isChosen = _emojiInUse == &emoji;
    if (_isDragMode) {
        Mark(&emoji);
        return ChangeEmoji();
    }
    if (!_profileController->profileData->emojiProfile->emoji.Contains(emoji.emojiId))
        return _lineTextInfoStack->Tell("str_deck_emoji_can_buy");
    UnChooseEmoji();
    if (Hand().Contains(emoji.emojiId)) _lineTextInfoStack->Tell("str_deck_emoji_in_use");
    else if (!isChosen) ChooseEmoji(emoji);
}

void DeckEmojiController::ChooseEmoji(DeckEmojiVisualizer& emoji) {
    _emojiInUse = &emoji;
    emoji.ChooseEmoji(emojiUpContainer);
    emojiPage->ScrollToCard(emoji.object->LocalPosition().y);  // the upper container begins where the page does
    auto& unseen = _profileController->playerData->newEmojiIdList;
    if (unseen.IsNull() || !unseen.Contains(emoji.emojiId)) return;
    emoji.SetIsNew(false);
    _profileController->RemoveNewEmojiData(emoji.emojiId);
}

void DeckEmojiController::UnChooseEmoji() {
    if (auto emoji = std::exchange(_emojiInUse, nullptr)) emoji->UnChooseEmoji();
}

void DeckEmojiController::DragEmojiPreStart(String emojiId) {
    _isDragMode = true;
    _emojiInUse->UnChooseEmoji();  // its picture goes back, but it stays the one to place
    emojiPage->SetUseMode(true);
    for (auto* emoji : _emojiInHand) emoji->ReadyToChange(emojiUpContainer);
    emojiDrag->Show(emojiContainer->GetEmojiSprite(emojiId));
}

void DeckEmojiController::DragEmojiEnd() {
    Mark(nullptr);
    if (std::exchange(_isDragMode, false)) {
        for (auto emoji = _emojiInHand.rbegin(); emoji != _emojiInHand.rend(); ++emoji) (*emoji)->EndChange();
        emojiDrag->Hide();
        emojiPage->SetUseMode(false);
    }
    UnChooseEmoji();
}

void DeckEmojiController::Mark(DeckEmojiVisualizer* emoji) {
    if (_emojiDraggedOn) _emojiDraggedOn->ScaleDown();
    _emojiDraggedOn = emoji;
    if (emoji) emoji->ScaleUp();
}

void DeckEmojiController::ChangeEmoji() {
    if (!_emojiDraggedOn || !_emojiInUse) return;
    auto old = _emojiDraggedOn->emojiId, chosen = _emojiInUse->emojiId;
    Hand()[Hand().IndexOf(old)] = chosen;
    _clientRpcController->Send("profile", "changeEmojiInHand", New<ChangeEmojiInHandArgs>(old, chosen));
    SetEmojiDeck();
    DragEmojiEnd();
}

}
