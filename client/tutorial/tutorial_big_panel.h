#pragma once
#include "common/base_behaviour.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// Explains something with a large picture: the object below Pictures that is called like its type.
class TutorialBigPanel : public BaseBehaviour {
public:
    CLASS(TutorialBigPanel, BaseBehaviour)
    FIELDS((Link<Text>) text, (Link<SceneObject>) pictures)

    void Show(const String& type, const String& words);
    void HidePictures();
};

}
