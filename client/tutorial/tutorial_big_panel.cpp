#include "client/tutorial/tutorial_big_panel.h"

namespace Kestrova::Client {

void TutorialBigPanel::Show(const String& type, const String& words) {
    object->SetActive(type != "");
    text->text = words;
    HidePictures();
    if (auto* picture = pictures->Child(type.Text())) picture->SetActive(true);
}

void TutorialBigPanel::HidePictures() {
    for (auto* picture : pictures->Children()) picture->SetActive(false);
}

}
