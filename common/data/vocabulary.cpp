#include "base/values/make_tables.h"
#include "common/data/clan.h"
#include "common/data/combatant_info.h"
#include "common/data/event.h"
#include "common/data/offer.h"
#include "common/data/piggy_bank.h"
#include "common/data/squad.h"
#include "common/data/tutorial.h"

namespace Kestrova::Common::Data {

// Records that only hold enumerations. No message carries one.
RECORD_TABLES(
    CardInfo, SquadInfo, CombatantInfo, BattleInfo, ClanInfo, EventInfo, OfferCommonInfo, OfferSaleInfo,
    OfferStarterInfo, TryGermanDeckInfo, PiggyBankInfo, TutorialInfo)

}
