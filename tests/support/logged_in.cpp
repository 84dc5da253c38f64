#include "tests/support/logged_in.h"
#include <set>
#include "base/json/json.h"
#include "client/common/global_controller.h"
#include "client/common/profile/battle_pass_profile_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/common/profile/raid_profile_controller.h"
#include "client/common/profile/treasure_profile_controller.h"
#include "client/init/login_tables.h"
#include "client/rpc/battle_pass_user/battle_pass_user.h"
#include "client/rpc/clan_user/buildings.h"
#include "client/rpc/clan_user/chat.h"
#include "client/rpc/clan_user/chat_messages.h"
#include "client/rpc/clan_user/clan_battle.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/clan_war.h"
#include "client/rpc/clan_user/invitation.h"
#include "client/rpc/clan_user/member_state.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/clan_user/user_clan_war_data.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/arena_challenge.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/card_slot_machine.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/clan_requests.h"
#include "client/rpc/profile/crafting.h"
#include "client/rpc/profile/daily.h"
#include "client/rpc/profile/decks.h"
#include "client/rpc/profile/emoji.h"
#include "client/rpc/profile/events.h"
#include "client/rpc/profile/friendly_battle.h"
#include "client/rpc/profile/friends.h"
#include "client/rpc/profile/login_snapshot.h"
#include "client/rpc/profile/mail.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/piggy_bank.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/rented_card.h"
#include "client/rpc/profile/rewards.h"
#include "client/rpc/profile/shop.h"
#include "client/rpc/profile/top_lists.h"
#include "client/rpc/profile/upgrades.h"
#include "client/rpc/raid_user/raid_user.h"
#include "client/rpc/time_component.h"
#include "client/rpc/treasure_user/treasure_user.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "engine/outside/recorder.h"
#include "engine/scenes/find.h"
#include "framework/config/config.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/login_arguments.h"
#include "framework/rpc/proto_rpc_protocol.h"
#include "server/player.h"

namespace Kestrova::Client {

LoggedIn::LoggedIn() {
    game.Start<Profile, ClanUser, RaidUser, TreasureUser, BattlePassUser, TimeComponent, ProfileController,
               RaidProfileController, TreasureProfileController, BattlePassProfileController>();
    game.Get<Config>()->MainWsRpcClient->url = server.Url();
    using enum TriggerBoolParameters;
    for (auto lesson : {is_completed_step_0, is_completed_step_1, is_completed_step_2, is_name_player_end,
                        is_glory_chest_end, is_direct_control_end, is_emoji_end, is_treasure_end, is_raid_end,
                        is_clan_war_end})
        game.Get<TriggerSystem>()->SetBoolParameter(lesson, true);
    profile = game.Get<ProfileController>();

    auto& connection = *game.Get<ClientRpcController>();
    connection.OnRpcConnected.Add([&](bool) { connection.LoginPvpOnServer("at_1"); });
    connection.OnRpcError.Add([this](Ref<ErrorArguments> error) { heard += error->errorName.Text() + " "; });
    auto& calls = *game.Get<Profile>();
    calls.OnSetTechnicalWork.Add([this](Ref<SetTechnicalWorkArguments>) { isAllHeard = true; });
    calls.OnGetProfileServer.Add([this](Ref<GetProfileServerArgs> args) { login = args; });
    connection.ConnectToServer();
    Until([&] { return connection.isLogin; });
    LogInAgain();
    game.Get<LoginTables>()->Fill(*login);
    game.Get<LoginTables>()->FillOnce(*login);
    profile->profileData = New<ProfileData>(*profile->playerData, *game.Get<GlobalController>(),
                                            *game.Get<TriggerSystem>(), *login);
    game.Get<GlobalController>()->SetShowBonusReward(true);  // he has seen that of today
    HearEvents();
    Recorder::TakeNotes();
}

LoggedIn::~LoggedIn() = default;

void LoggedIn::LogInAgain() {
    static const String snapshot = ProtoRpcProtocol().ToMessage(  // the same for all tests: making it takes a while
        {New<Invocation>("profile", "GetProfileServer", Server::Player::Load("regular"))});
    login = nullptr;
    server.SendAll(snapshot);
    Until([this] { return bool(login); });
}

void LoggedIn::Until(const std::function<bool()>& isSo) {
    ASSERT_TRUE(game.Await(isSo, 0));
}

std::string LoggedIn::Call(const std::string& calls) {
    heard.clear();
    isAllHeard = false;
    server.Call("[" + calls + (calls.empty() ? "" : ", ") + R"(["profile", "SetTechnicalWork"]])");
    Until([this] { return isAllHeard; });
    return heard;
}

void LoggedIn::EnterClan() {
    Call(R"(["clanUser", "SendProfileClan", {
        "clanData": {"clanId": "c1", "name": "Wolves"},
        "clanMember": [{"userId": "player-1", "clanMemberType": "Leader"}, {"userId": "player-2",
        "clanMemberType": "Member"}],
        "messagesId": ["jcl1", "rqc1"],
        "infoMessages": {"jcl1": {"userId": "player-2"}},
        "cardRequestingMessages": {"rqc1": {"userId": "player-2", "cardType": "DeployRookie", "maxRequestingCount": 4}},
        "userInClanDynamicData": {"clanWarUserDynamicData": {"influencePoints": 20, "countBattles": 2},
        "clanBuildUserDynamicData": {"rewardBuildDailyTime": [0, 0, 0, 0, 0, 0, 0, 0]}},
        "clanBuildData": {"step": 1, "currentBuildIndex": 4, "buildLevels": [1, 1, 1, 1, 3, 3, 3, 3]}
    }])");
}

std::string LoggedIn::State() {
    auto& data = *profile->profileData;
    return ToJson(List{data.ammo, data.dogTags, data.battlePoints, data.medals}) + ToJson(data.experience) +
           ToJson(data.cards) + ToJson(data.slots) + ToJson(data.powerCards) + ToJson(data.piggyBankProfile) +
           ToJson(data.playerEventProfile) + ToJson(data.userInClanDynamicData) +
           (data.clanBuildProfile ? ToJson(*data.clanBuildProfile) : "") + ToJson(profile->playerData);
}

LoggedIn::Lines LoggedIn::Reported() {
    const std::set<std::string> common = {"app_version", "pvp_score", "level", "session_id"};
    Lines events;
    for (std::string_view note : Recorder::TakeNotes()) {
        const std::string_view begin = "game analytics: event ";
        if (!note.starts_with(begin)) continue;
        size_t parameters = note.find('{');
        std::string event(note.substr(begin.size(), parameters - begin.size() - 1));
        for (auto& [name, value] : FromJson<Map<String, String>>(note.substr(parameters)))
            if (!common.contains(name)) event += " " + value.Text();
        events.push_back(event);
    }
    return events;
}

int LoggedIn::CountShown(std::string_view partOfName) {
    int count = 0;
    ForActiveObjects([&](auto& object) {
        count += object.name.Contains(partOfName);
        return false;
    });
    return count;
}

void LoggedIn::HearEvents() {
    auto hear = [this]<class... Args>(Event<Args...>& event, const char* name) {
        event.Add([this, name](Args...) { heard += name + std::string(" "); });
    };
#define HEAR(_, name) hear(profile->On##name, #name);
    FOR_EACH(HEAR, ,
        PreUpdateProfile, UpdateProfile, AddDogTags, LevelUp, CardsHaveInNew, CardsNationHaveInNew, CardsNoHaveInNew,
        ChangeAmmo, ChangePiggyBankCharging, ChangeBoostMedal, ChangeCardCount, OpenChestSeason, NoChestSeason,
        GetRewardForUpdate, UpdateShopRentCards, SendRentedCard, RemoveRentedCard, UpdateCardDeckRent,
        UpdateBuyShopRentCards, RentedCardOfferToBuy, SendProfileClan, UpdateCardRequestingMessage,
        LeaveClanSuccessfully, SendRemoveClanMessage, ResetCurrentDonateCardToClan, InviteFriendToClanRequest,
        DeclineJoinToClan, AcceptJoinToClanOpenClanInfo, RemoveUserFromClanSuccessfully, BuyGermanDeckSuccessfully,
        BuyOfferCommonSuccessfully, BuyOfferSaleSuccessfully, BuyOfferStarterSuccessfully, ClanCreateSuccessfully,
        JoinToClanSuccessfully, JoinToClanUnSuccessfully, GetClanInformationUnSuccessfully, ChangeClanLeader,
        UpdateClanData, ShowRequestFriendlyBattle, HideRequestFriendlyBattle, NewFriendRequest,
        ShowRewardForInvitingFriend, RemoveFriendRequest, RemoveAllFriendRequest, ChangeCardSlotMachineGame,
        ChangePowerCard, ChangePlayerName, UpdateEmojiPack, RemoveNewEmojiData, UpdateDailyTasks, UpdateDailyQuests,
        UpdateDailyBonus, UpdateDailyTasksElement, UpdateDailyQuestsElement, EndClanBattle, ResetClanBattleTimer,
        UpdateClanBattleData, SetClanWarState, SetClanWarFieldState, UpdateInfluencePoints, UpdateClanBattlesCount,
        UpdateClanBattlesTime, AddInfluenceToHexSuccess, ReceiveHexRewardSuccess, EndClanWarDay,
        ReceiveClanWarEndReward, ReceiveClanWarEndRewardToBattle, ReceiveHexData, SetClanWarDataToBattleSuccess,
        SetClanWarDataToBattleUnsuccess, SetClanBuildDataSuccess, SetClanBuildDataUnsuccess,
        ResetClanBuildDonateTimer, ResetClanBuildForceTimeTimer, ResetClanBuildForceTimeAdsTimer,
        ClanBuildDonateSuccess, ClanBuildDonateUnsuccess, ClanBuildOtherUserDonate, ClanBuildForceTimeSuccess,
        ClanBuildForceTimeUnsuccess, ClanBuildOtherUserForceTime, ClanBuildBuildingCompleteSuccess,
        GetClanBuildRewardSuccess, SendClanWarStartupCheck, SetNewEvent, GetRewardTask, UpdateClanBuildMark,
        UpdateClanMarkSocial, UpdateClanBuildMarkInSocial, BuyOfferPromoSuccessfully, SetRestoreMainMenuData,
        UpdateCardCraftingShards, UpdateClanChatMark, UpdateEmojiData, ExchangePowercardsSuccess, SetOfferSaleShow,
        GetBattlePassRewardPowerCards, SetOfferStarterShow)
}

}
