#include "client/tutorial/tutorial_popup.h"

namespace Kestrova::Client {

void TutorialPopup::Set(Vector2 position, const String& words, const List<int>& shownTags) {
    object->SetLocalPosition({position.x, position.y});
    text->text = words;
    tapToContinue->SetActive(false);
    for (int i = 0; i < tags->ChildCount(); ++i) tags->Child(i)->SetActive(shownTags.Contains(i));
}

}
