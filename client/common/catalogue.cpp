#include "client/common/analytics/analytics_controller.h"
#include "client/common/analytics/analytics_timer_service.h"
#include "client/common/analytics/gdpr.h"
#include "client/common/audio/audio_volume_handler.h"
#include "client/common/audio/button_click_audio.h"
#include "client/common/cards/raids_deck_checker.h"
#include "client/common/display_resolution_controller.h"
#include "client/common/global_controller.h"
#include "client/common/global_scene_object.h"
#include "client/common/localisation/strings_getter.h"
#include "client/common/localisation/strings_initializer.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/battle_pass_profile_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/common/profile/raid_profile_controller.h"
#include "client/common/profile/treasure_profile_controller.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(ClientCommon) {
    Singleton<StringsInitializer>();  // others read texts as soon as the core starts
    Singleton<GlobalController>();
    Singleton<DisplayResolutionController>();
    Singleton<ProfileController>();  // hears the server before any window does
    Singleton<BattlePassProfileController>();
    Singleton<RaidProfileController>();
    Singleton<TreasureProfileController>();
    Singleton<AnalyticsController>();
    Singleton<NotificationController>();

    SceneObject<GlobalSceneObject>();
    SceneObject<AudioManager>();
    Component<AudioVolumeHandler>();
    Component<ButtonClickAudio>();
    Component<AnalyticsTimerService>();
    Component<GDPR>();
    Component<StringsGetter>();

    // Which cards a raid's deck may hold
    Singleton<DefaultRaidDeckChecker>();
    Singleton<AllowedUnitTypesRaidDeckChecker>();
    Singleton<AllowedMinPriceCardsRaidDeckChecker>();
    Singleton<TacticalCardsRaidDeckChecker>();
    Singleton<AllowedCardTypesRaidDeckChecker>();
    Singleton<RaidsDeckChecker>();
}

}
