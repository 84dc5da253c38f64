#include "client/arena/ui/card_info_popup.h"
#include "client/arena/ui/card_visualizer.h"
#include "client/arena/ui/metric_content_small.h"
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

constexpr float AboveCard = 89, AboveCommander = 114;

void CardInfoPopup::Show(const Arena::CardVisualizer& card) {
    if (std::exchange(_isShown, true)) return;
    metricContent->Show(card.cardInfo);
    auto place = card.object->WorldPosition();
    auto at = PointOn(*object, {place.x, place.y});
    float width = SizeOf(*showContainer).x * popupActive->LocalScale().x;
    float room = std::max(0.f, (SizeOf(*object).x - width) / 2);
    popupActive->SetLocalPosition({std::clamp(at.x, -room, room),
                                   at.y + (card.isCommander ? AboveCommander : AboveCard), 0});
    popupActive->SetActive(true);
    auto tag = trTag->WorldPosition();
    trTag->SetWorldPosition({place.x, tag.y, tag.z});
}

void CardInfoPopup::Hide() {
    if (!std::exchange(_isShown, false)) return;
    metricContent->Hide();
    popupActive->SetActive(false);
}

}
