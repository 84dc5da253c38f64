#pragma once
#include "client/ui/popups/line_text_info.h"

namespace Kestrova::Client {

// Short messages that rise over the menu and vanish by themselves. While all lines are busy, another is dropped.
class LineTextInfoStack : public BaseBehaviour {
public:
    CLASS(LineTextInfoStack, BaseBehaviour)
    FIELDS((Link<LineTextInfo>) textInfo, (int, 10) textInfoCount, (Vector3) offsetPos)

    void Tell(const String& textId);
    void ShowTextInfo(String text) { ShowTextInfo(text, {1, 1, 1, 1}, nullptr); }
    void ShowTextInfo(String text, Color color, SceneObject* rect);  // at an object, or else at the usual place

    void OnWake() override { GenerateLineTextInfo(); }

private:
    void GenerateLineTextInfo();
    LineTextInfo* LineFor(const String& text) const;

    std::vector<LineTextInfo*> _textInfoList;
};

}
