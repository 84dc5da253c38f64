#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

class ClanSectionRoot;

// A window that lies over the section of the clan screen which opened it, and closes with it.
class ClanSectionAttachment : public WindowBehaviour {
public:
    CLASS(ClanSectionAttachment, WindowBehaviour)

    using WindowBehaviour::Show;
    void Show(ClanSectionRoot* section);  // none: it stays at its own place, in front
    void Hide() override;

    void Init() override;

protected:
    Link<ClanSectionRoot> _section;  // over which it lies

private:
    void MoveTo(SceneObject* parent);

    Link<SceneObject> _defaultParent;
};

}
