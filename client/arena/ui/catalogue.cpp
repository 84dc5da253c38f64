#include "framework/injection/catalogue.h"
#include "client/arena/cardsystem/card_input_reader.h"
#include "client/arena/cardsystem/lane_drop_zone.h"
#include "client/arena/cardsystem/point_drop_zone.h"
#include "client/arena/ui/arena_timer.h"
#include "client/arena/ui/battle_notices.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_commander_target.h"
#include "client/arena/ui/card_commander_visualizer.h"
#include "client/arena/ui/card_info_popup.h"
#include "client/arena/ui/card_target_view.h"
#include "client/arena/ui/chest_reward_panel.h"
#include "client/arena/ui/death_time_panels.h"
#include "client/arena/ui/dimmed_by_card.h"
#include "client/arena/ui/emoji_arena_element.h"
#include "client/arena/ui/event_clocks.h"
#include "client/arena/ui/metric_content_small.h"
#include "client/arena/ui/mobil_points_fly.h"
#include "client/arena/ui/new_card_view.h"
#include "client/arena/ui/panel_emoji_spec.h"
#include "client/arena/ui/panel_fog_of_war.h"
#include "client/arena/ui/small_card_view.h"
#include "client/arena/ui/target_view.h"
#include "client/arena/ui/treasure_arena_panel.h"
#include "client/arena/ui/ui_handler.h"
#include "client/arena/ui/victory_panel.h"
#include "common/content/data_reader.h"

namespace Kestrova::Client {

CATALOGUE(Hand) {
    Singleton<UIHandler>();

    SceneObject<BottomPanelView>();
    SceneObject<CardTargetView>();
    SceneObject<CardInfoPopup>();
    Component<Arena::CardVisualizer>("HandCard");  // the collection's has the plain name
    Component<CardCommanderVisualizer>();
    Component<CardCommanderTarget>();
    Component<NewCardView>();
    Component<SmallCardView>();
    Component<TargetView>();
    Component<MetricContentSmall>();

    Component<CardInputReader>();
    Component<LaneDropZone>();
    Component<PointDropZone>();
}

CATALOGUE(BattleScreen) {
    SceneObject<ArenaTimer>();
    SceneObject<VictoryPanel>();
    Component<BattlePlayerView>();
    Component<BattleSideView>();
    SceneObject<PanelFogOfWar>();
    SceneObject<TutorialPanelFogOfWar>();
    SceneObject<MobilPointsFly>();
    Component<MobilPoints>();
    Component<Notification>();

    SceneObject<PanelEmoji>();
    SceneObject<PanelEmojiSpec>();
    Component<ArenaEmojiVisualizer>();
    Component<DimmedByCard>();
    Component<EmojiArenaElement>();
    Component<EmojiSpecialElement>();

    SceneObject<TreasureArenaPanel>();
    SceneObject<TreasureArenaTimer>();
    SceneObject<EventDeathTimePnl>();
    SceneObject<EventDeathTimeTimer>();
    Component<EventRewardLineElement>();

    SceneObject<ChestRewardPanel>();
    Component<ChestRewardMedal>();
    SceneObject<DeathTimeRewardWnd>();
    Component<EventRewardWndElement>();
    Component<BattleWarningWindow>();
    Component<VictoryWarningPanel>();
    Component<FlagsToMedalsWindow>();
    Component<StartPanel>();
}

}
