#include "framework/injection/catalogue.h"
#include "client/cheater/cheater.h"
#include "client/cheater/cheater_account.h"
#include "client/cheater/cheater_battle.h"
#include "client/cheater/cheater_cards.h"
#include "client/cheater/cheater_chests.h"
#include "client/cheater/cheater_clan_builds.h"
#include "client/cheater/cheater_command.h"
#include "client/cheater/cheater_device.h"
#include "client/cheater/cheater_events.h"
#include "client/cheater/cheater_inspection.h"
#include "client/cheater/cheater_pages.h"
#include "client/cheater/cheater_timers.h"
#include "client/cheater/clan_chat_window_test.h"
#include "client/ui/menu_timers.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/input_field.h"
#include "engine/ui/toggle.h"

namespace Kestrova::Client {

CATALOGUE(Cheater) {
    Component<CheaterSwitch>();
    SceneObject<Cheater>();
    Component<CheaterCommand>();
    Component<CheaterPart>();
    Component<CheaterScroll>();
    Component<CheaterWindow>();

    Component<CheaterTimers>();
    Component<CheaterBattle>();
    Component<CheaterDevice>();
    Component<CheaterTraffic>();

    Component<CheaterChoiceCards>();
    Component<CheaterAddCardsByPiece>();
    Component<CheaterBtnCard>();
    Component<CheaterPowerCards>();
    Component<CheaterCardCrafting>();
    Component<CheaterChests>();
    Component<CheaterBtnChest>();
    Component<CheaterClanBuilds>();
    Component<CheaterClanWar>();
    Component<CheaterRaid>();
    Component<CheaterTreasure>();
    Component<CheaterArenasChallengeTime>();
    Component<ClanChatWindowTest>();
    Component<CheaterAddFriend>();
    Component<CheaterShowPromo>();
    Component<CheaterStatisticEditor>();
    Component<CheaterSkipTutorial>();
    Component<CheaterReplaceToken>();
    Component<CheaterChangeServer>();
    Component<CheaterHierarchy>();
    Component<CheaterBtnHierarchyObject>();
    Component<CheaterInspector>();
    Component<CheaterSetPushNotification>();
}

}
