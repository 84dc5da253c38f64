#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "engine/input/pointer.h"
#include "engine/ui/image.h"
#include "engine/ui/overlap_zone.h"

namespace Kestrova::Client {

class DeckEmojiVisualizer;

// A place of the emoji hand, which notices the dragged emoji.
class EmojiCheckDrag : public BaseBehaviour {
public:
    CLASS(EmojiCheckDrag, BaseBehaviour)

    Link<DeckEmojiVisualizer> Emoji;  // that lies there
};

// The emoji that is to go into the hand: the player drags it onto the one that it is to replace. Its overlap zone must
// be smaller than the gap between two places, since leaving one forgets the other.
class EmojiDrag : public BaseBehaviour, public IBeginDrag, public IDrag, public IEndDrag, public IOverlap {
public:
    CLASS(EmojiDrag, BaseBehaviour)
    FIELDS(
        (Link<Image>) imgDragEmoji,
        (Link<SceneObject>) canvasObject,  // in which it moves
        (Vector2) startPos)                // where it waits

    Event<> OnEndDragEmoji;
    Event<DeckEmojiVisualizer&> OnEnterSlotEmoji, OnExitSlotEmoji;

    void Show(const Picture* emojiSprite);
    void Hide();

    void OnBeginDrag(PointerEvent*) override {}
    void OnDrag(PointerEvent* event) override;
    void OnEndDrag(PointerEvent*) override;
    void OnOverlapBegin(SceneObject* other) override { Tell(OnEnterSlotEmoji, *other); }
    void OnOverlapEnd(SceneObject* other) override { Tell(OnExitSlotEmoji, *other); }

private:
    static void Tell(const Event<DeckEmojiVisualizer&>& event, const SceneObject& other);
};

}
