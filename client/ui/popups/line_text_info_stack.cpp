#include "client/ui/popups/line_text_info_stack.h"
#include "common/strings.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

// Switched off and on again, its animation begins anew.
void LineTextInfo::ShowTextInfo(String text, Color color) {
    _text = text;
    object->SetActive(false);
    textInfo->text = text;
    textInfo->color = color;
    object->SetOrder(object->Parent()->ChildCount());
    object->SetActive(true);
}

void LineTextInfo::HideTextInfo() {
    _text = "";
    object->SetActive(false);
    OnEndAnim.Take()(this);
}

void LineTextInfoStack::GenerateLineTextInfo() {
    for (int i = 0; i < textInfoCount; ++i) {
        auto* line = ObjectPool::Take(*textInfo->object, object);
        line->SetActive(false);
        _textInfoList.push_back(line->Get<LineTextInfo>());
    }
}

// The message is never there twice: its line starts again.
LineTextInfo* LineTextInfoStack::LineFor(const String& text) const {
    for (auto& wanted : {text, String("")})
        for (auto* line : _textInfoList)
            if (line->text() == wanted) return line;
    return nullptr;
}

void LineTextInfoStack::Tell(const String& textId) { ShowTextInfo(Strings::Get(textId)); }

void LineTextInfoStack::ShowTextInfo(String text, Color color, SceneObject* rect) {
    auto* line = LineFor(text);
    if (!line) return;
    line->ShowTextInfo(text, color);
    line->object->rectangle->Take(*textInfo->object->rectangle);  // the last message may have stood elsewhere
    if (rect) line->object->SetWorldPosition(rect->WorldPosition() + offsetPos);
}

}
