#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// A line of LineTextInfoStack. It is free while its text is empty.
class LineTextInfo : public BaseBehaviour {
public:
    CLASS(LineTextInfo, BaseBehaviour)
    FIELDS((Link<Text>) textInfo)

    Event<LineTextInfo*> OnEndAnim;  // heard once

    const String& text() const { return _text; }
    void ShowTextInfo(String text, Color color);
    void HideTextInfo();  // its animation does this at its end

private:
    String _text = "";
};

}
