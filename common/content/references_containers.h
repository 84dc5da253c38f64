#pragma once
#include "common/base_behaviour.h"
#include "common/content/achievement_container.h"
#include "common/content/arena_prefabs_container.h"
#include "common/content/battle_points_reward_container.h"
#include "common/content/card_container.h"
#include "common/content/card_id_container.h"
#include "common/content/card_rarity_container.h"
#include "common/content/clan_war_container.h"
#include "common/content/event_info_container.h"
#include "common/content/event_line_reward_container.h"
#include "common/content/general_effect_container.h"
#include "common/content/icon_resources_common.h"
#include "common/content/icon_resources_menu.h"
#include "common/content/metric_container.h"
#include "common/content/nation_container.h"
#include "common/content/offers_container.h"
#include "common/content/raid_container.h"
#include "common/content/squad_container.h"
#include "common/content/treasure_container.h"

namespace Kestrova::Client {

// Hands out the catalogues of what the server never sends: how things look and what they are called.
// Each scene holds them by "use=catalogues/all".
class ReferencesContainers : public BaseBehaviour {
public:
    CLASS(ReferencesContainers, BaseBehaviour)
    FIELDS(
        (Ref<IconResourcesCommon>) iconResourcesCommon,
        (Ref<NationContainer>) nationContainer,
        (Ref<SquadContainer>) squadContainer,
        (Ref<MetricContainer>) metricContainer,
        (Ref<EventLineRewardContainer>) eventLineRewardContainer,
        (Ref<GeneralEffectContainer>) generalEffectContainer,
        (Ref<CardContainer>) cardContainer,
        (Ref<CardIdContainer>) cardIdContainer,
        (Ref<IconResourcesMenu>) iconResourcesMenu,
        (Ref<BattlePointsRewardContainer>) battlePointsRewardContainer,
        (Ref<CardRarityContainer>) cardRarityContainer,
        (Ref<EventInfoContainer>) eventInfoContainer,
        (Ref<OffersContainer>) offersContainer,
        (Ref<ClanWarContainer>) clanWarContainer,
        (Ref<RaidContainer>) raidContainer,
        (Ref<TreasureContainer>) treasureContainer,
        (Ref<AchievementContainer>) achievementContainer,
        (Ref<ArenaPrefabsContainer>) arenaPrefabsContainer)
};

}
