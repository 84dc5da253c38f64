#include "framework/injection/catalogue.h"
#include "client/arena/cardsystem/card_input_reader.h"
#include "client/arena/cardsystem/lane_drop_zone.h"
#include "client/arena/cardsystem/point_drop_zone.h"
#include "client/arena/controllers/card_controller.h"
#include "client/arena/controllers/effects_controller.h"
#include "client/arena/effects/pred_general_effect_anim.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_commander_visualizer.h"
#include "client/arena/ui/card_info_popup.h"
#include "client/arena/ui/card_target_view.h"
#include "client/arena/ui/metric_content_small.h"
#include "client/arena/ui/new_card_view.h"
#include "client/arena/ui/small_card_view.h"
#include "client/arena/ui/target_view.h"
#include "client/arena/ui/ui_handler.h"
#include "common/content/data_reader.h"

namespace Kestrova::Client {

CATALOGUE(Hand) {
    Singleton<UIHandler>();

    SceneObject<BottomPanelView>();
    SceneObject<CardTargetView>();
    SceneObject<CardInfoPopup>();
    Component<Arena::CardVisualizer>("HandCard");  // the collection's has the plain name
    Component<CardCommanderVisualizer>();
    Component<NewCardView>();
    Component<SmallCardView>();
    Component<TargetView>();
    Component<MetricContentSmall>();

    Component<CardInputReader>();
    Component<LaneDropZone>();
    Component<PointDropZone>();

    SceneObject<CardController>();
    SceneObject<EffectsController, IEffectVisualizer>();
    SceneObject<PredGeneralEffectAnim>();
}

}
