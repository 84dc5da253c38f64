#include "client/deck/emoji/deck_emoji_visualizer.h"

namespace Kestrova::Client {

void DeckEmojiVisualizer::Show(const String& id, const Picture* picture) {
    emojiId = id;
    imgEmoji->picture = picture;
    object->name = "DeckEmoji_" + id;
}

void DeckEmojiVisualizer::SetChooseEmoji(bool isChosen) {
    emojiChooseBack->SetActive(isChosen);
    btnUse->SetActive(isChosen);
}

void DeckEmojiVisualizer::ChooseEmoji(SceneObject* upContainer) {
    SetChooseEmoji(true);
    _attachInfo.Lift(object, upContainer);
    OnChooseEmoji(*this);
}

void DeckEmojiVisualizer::UnChooseEmoji() {
    SetChooseEmoji(false);
    _attachInfo.PutBack(object);
    OnUnChooseEmoji();
}

void DeckEmojiVisualizer::ReadyToChange(SceneObject* upContainer) {
    deckEmojiAnimator->SetFlag("isUse", true);
    _attachInfo.Lift(object, upContainer);
}

void DeckEmojiVisualizer::EndChange() {
    deckEmojiAnimator->SetFlag("isUse", false);
    object->SetLocalAngles({});
    _attachInfo.PutBack(object);
}

}
