#pragma once
#include "base/values/event.h"
#include "client/deck/cards/attach_info.h"
#include "engine/motion/animator.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

// One emoji on its tab of the decks screen. widgets/deck_emoji is its look.
class DeckEmojiVisualizer : public BaseBehaviour {
public:
    CLASS(DeckEmojiVisualizer, BaseBehaviour)
    FIELDS(
        (Link<Image>) imgBubble,
        (Link<Image>) imgEmoji,
        (Link<SceneObject>) emojiChooseBack,  // around the chosen emoji and its button
        (Link<SceneObject>) btnUse,
        (Link<Animator>) deckEmojiAnimator,
        (Link<SceneObject>) isNewPnl)
    CALLS(ClickEmoji, UseClick)

    Event<DeckEmojiVisualizer&> OnClickEmoji, OnChooseEmoji;
    Event<> OnUnChooseEmoji;
    Event<String> OnUseClick;

    void Show(const String& id, const Picture* picture);
    void ClickEmoji() { OnClickEmoji(*this); }
    void UseClick() { OnUseClick(emojiId); }

    void ChooseEmoji(SceneObject* upContainer);
    void UnChooseEmoji();

    // In placing mode: it wobbles above the page, and is larger while it would be replaced.
    void ReadyToChange(SceneObject* upContainer);
    void EndChange();
    void ScaleUp() { object->SetLocalScale({1.1f, 1.1f, 1}); }
    void ScaleDown() { object->SetLocalScale({1, 1, 1}); }

    void SetMaterial(Ref<Material> material) { imgEmoji->material = material; }
    void SetColor(Color color) { imgEmoji->color = imgBubble->color = color; }
    void SetIsNew(bool isNew) { isNewPnl->SetActive(isNew); }

    String emojiId;

private:
    void SetChooseEmoji(bool isChosen);

    AttachInfo _attachInfo;
};

}
