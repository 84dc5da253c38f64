#include "client/arena/ui/small_card_view.h"
#include "client/arena/controllers/player_controller.h"
#include "common/content/references_containers.h"
#include "engine/motion/tween.h"

namespace Kestrova::Client {

void SmallCardView::Init(Ref<CardDeployInfo> info) {
    BuildUp();
    object->SetActive(info->tickCount > 0);
    if (info->tickCount <= 0) return;
    mainImage->picture = _referencesContainers->cardContainer->GetCardIcon(info->data->cardType);
    timerText->text = std::to_string(info->tickCount / 10);
    Tween::StopAll(fillImage);
    fillImage->fill = 0;
    Tween::To(fillImage.Get(), fillImage->fill, 1.f, PlayerController::tickLength * info->tickCount,
              {.onComplete = [this] { object->SetActive(false); }});
}

}
