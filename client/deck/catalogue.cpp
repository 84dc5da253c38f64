#include "framework/injection/catalogue.h"
#include "client/deck/card_info_window.h"
#include "client/deck/card_text_info.h"
#include "client/deck/cards/card_can_choose.h"
#include "client/deck/cards/card_factory.h"
#include "client/deck/cards/card_looks.h"
#include "client/deck/cards/deck_editor.h"
#include "client/deck/deck_pool.h"
#include "client/deck/emoji/deck_emoji_controller.h"
#include "client/deck/emoji/deck_emoji_visualizer.h"
#include "client/deck/emoji/emoji_drag.h"
#include "client/deck/general_passive_effect.h"
#include "client/deck/metrics/metric_type.h"
#include "client/deck/metrics/metric_window.h"
#include "client/deck/panel_comander.h"
#include "client/deck/screen/average_cost.h"
#include "client/deck/screen/deck_btn.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/deck/screen/nation_group.h"
#include "client/deck/screen/power_cards_deck_panel.h"
#include "client/deck/screen/sorting_pnl.h"
#include "client/deck/special/clan_battle_deck_window.h"
#include "client/deck/special/raid_deck_window.h"
#include "client/deck/special/treasure_deck_window.h"
#include "client/deck/upgrade_window.h"
#include "common/content/data_reader.h"

namespace Kestrova::Client {

CATALOGUE(Deck) {
    Singleton<CardLooks>();
    SceneObject<DeckController>();
    SceneObject<CardInfoWindow>();
    Component<CardTextInfo>();
    Component<CardTextInfoAnimator>();
    SceneObject<UpgradeWindow>();

    // Cards, wherever they are shown
    Component<CardVisualizer>();
    Component<Card>();
    Component<DeckCardReference>();
    Component<DeckEditor>();
    Component<DeckPool>();
    Component<GeneralPassiveEffect>();
    Component<ICardFactory>();
    Component<CardStateInDeck>();
    Component<CardStateInStore>();
    Component<CardStateInExchanger>();
    Component<CardBtnInfo>();
    Component<CardBtnUse>();
    Component<CardBtnUpgrade>();
    Component<CardBtnReference>();
    Component<CardContainerSize>();
    Component<CardContainerSizeReference>();
    Component<CardDrag>();
    Component<CardCheckDrag>();
    Component<CardDropCheckDrag>();

    // The decks screen
    Component<DeckControllerReference>();
    Component<AverageCost>();
    Component<DeckBtn>();
    Component<NationBtn>();
    Component<NationGroup>();
    Component<PanelComander>();
    Component<PowerCardsDeckPanel>();
    Component<SortingPnl>();

    SceneObject<DeckEmojiController>();
    Component<DeckEmojiVisualizer>();
    Component<EmojiDrag>();
    Component<EmojiCheckDrag>();

    // Decks for one mode
    SceneObject<RaidDeckWindow>();
    SceneObject<TreasureDeckWindow>();
    SceneObject<ClanBattleDeckWindow>();

    // Statistics
    SceneObject<MetricWindow>();
    Component<MetricContent>();
    Component<Metric>();
    Component<AMetricType>();
    Component<MetricUpgrade>();
    Component<GeneralPassiveEffectMetric>();
}

}
