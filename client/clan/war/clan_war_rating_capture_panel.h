#pragma once
#include "base/values/list.h"
#include "common/base_behaviour.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

// A bar with the influence that each clan has put into the map, the most first, with crowns for the leaders.
class ClanWarRatingCapturePanel : public BaseBehaviour {
public:
    CLASS(ClanWarRatingCapturePanel, BaseBehaviour)
    NEEDS((class ClanWarState*) _war)
    FIELDS(
        (List<Link<Image>>) imgClan,           // a part for each clan, and one for what nobody has taken
        (List<Link<SceneObject>>) crowns,
        (Link<SceneObject>) myClanSelector,
        (Link<SceneObject>) pnlCaptureWidth,   // as wide as all parts together
        (Link<SceneObject>) txtClanWarRatingNoCapture)

    void InitSize();
    void SetStartData();  // nothing is taken yet
    void SetData();

    void OnWake() override { BuildUp(); }

private:
    void PlaceCrown(int place, float x, float width);
    void Select(const SceneObject* part);

    float _pnlCaptureWidth = 0, _sizeXCrown = 0;
};

}
