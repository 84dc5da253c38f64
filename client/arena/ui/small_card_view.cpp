#include "client/arena/ui/small_card_view.h"
#include <cmath>
#include "client/arena/controllers/player_controller.h"
#include "common/content/references_containers.h"
#include "engine/motion/tween.h"

namespace Kestrova::Client {

void SmallCardView::Init(Ref<CardDeployInfo> info) {
    BuildUp();
    object->SetActive(info->tickCount > 0);
    if (info->tickCount <= 0) return;
    mainImage->picture = _referencesContainers->cardContainer->GetCardIcon(info->data->cardType);
    Tween::StopAll(fillImage);
    fillImage->fill = 0;
    auto showSeconds = [this, seconds = info->tickCount / 10] {
        timerText->text = std::to_string(int(std::ceil(seconds * (1 - fillImage->fill))));
    };
    showSeconds();
    Tween::To(fillImage.Get(), fillImage->fill, 1.f, PlayerController::tickLength * info->tickCount,
              {.onComplete = [this] { object->SetActive(false); }, .onUpdate = showSeconds});
}

}
