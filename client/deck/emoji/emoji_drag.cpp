#include "client/deck/emoji/emoji_drag.h"
#include "client/deck/emoji/deck_emoji_visualizer.h"
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

void EmojiDrag::Show(const Picture* emojiSprite) {
    imgDragEmoji->picture = emojiSprite;
    object->SetActive(true);
    object->rectangle->anchoredPosition = startPos;
}

void EmojiDrag::Hide() { object->SetActive(false); }

void EmojiDrag::OnDrag(PointerEvent* event) {
    auto place = PointOn(*canvasObject, event->position);
    object->SetLocalPosition({place.x, place.y, 0});
}

void EmojiDrag::OnEndDrag(PointerEvent*) {
    OnEndDragEmoji();
    object->rectangle->anchoredPosition = startPos;
}

void EmojiDrag::Tell(const Event<DeckEmojiVisualizer&>& event, const SceneObject& other) {
    if (auto* place = other.Get<EmojiCheckDrag>(); place && place->Emoji) event(*place->Emoji);
}

}
