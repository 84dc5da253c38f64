#include "client/clan/clan_section_attachment.h"
#include "client/clan/clan_section.h"

namespace Kestrova::Client {

void ClanSectionAttachment::Init() {
    WindowBehaviour::Init();
    _defaultParent = object->Parent();
}

void ClanSectionAttachment::Show(ClanSectionRoot* section) {
    WindowBehaviour::Show();
    _section = section;
    if (section) RemoveFromShownList();
    MoveTo(section ? section->object->Parent() : _defaultParent.Get());
}

void ClanSectionAttachment::Hide() {
    WindowBehaviour::Hide();
    MoveTo(_defaultParent);
}

void ClanSectionAttachment::MoveTo(SceneObject* parent) {
    object->SetParent(parent);
    object->SetOrder(parent->ChildCount());
}

}
