#include "client/mainmenu/menu_timers.h"
#include "client/mainmenu/raids/raid_item.h"
#include "client/mainmenu/raids/raid_tab.h"
#include "client/mainmenu/raids/raids_deck_checker.h"
#include "client/mainmenu/treasures/treasure_item.h"
#include "client/ui/button_color.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Raids) {
    SceneObject<RaidTab>();
    Component<RaidItem>();

    // Which cards a raid's deck may hold
    Singleton<DefaultRaidDeckChecker>();
    Singleton<AllowedUnitTypesRaidDeckChecker>();
    Singleton<AllowedMinPriceCardsRaidDeckChecker>();
    Singleton<TacticalCardsRaidDeckChecker>();
    Singleton<AllowedCardTypesRaidDeckChecker>();
    Singleton<RaidsDeckChecker>();
}

}
