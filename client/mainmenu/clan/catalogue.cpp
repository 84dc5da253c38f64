#include "framework/injection/catalogue.h"
#include "client/mainmenu/clan/raids_deck_checker.h"

namespace Kestrova::Client {

CATALOGUE(Clan) {
    Singleton<DefaultRaidDeckChecker>();
    Singleton<AllowedUnitTypesRaidDeckChecker>();
    Singleton<AllowedMinPriceCardsRaidDeckChecker>();
    Singleton<TacticalCardsRaidDeckChecker>();
    Singleton<AllowedCardTypesRaidDeckChecker>();
    Singleton<RaidsDeckChecker>();
}

}
