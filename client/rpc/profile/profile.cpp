#include "client/rpc/profile/profile.h"
#include "base/log/note.h"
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
#include "client/rpc/profile/rented_card.h"
#include "client/rpc/profile/rewards.h"
#include "client/rpc/profile/shop.h"
#include "client/rpc/profile/top_lists.h"
#include "client/rpc/profile/upgrades.h"
#include "framework/rpc/login_arguments.h"

namespace Kestrova::Client {

HANDLERS_OF(Profile)

Profile::Profile() {
    OnSetServerVersion.Add([](Ref<SetServerVersionArguments> args) {
        Log::Debug("[SetServerVersion] serverVersion {0} needUpdate {1}", args->serverVersion, args->needUpdate);
    });
    OnSetTechnicalWork.Add([](Ref<SetTechnicalWorkArguments> args) {
        Log::Debug("[SetTechnicalWork] Message {0}", args->message);
    });
    OnGetProfileServer.Add([](Ref<GetProfileServerArgs> args) {
        Log::Debug("[GetProfileServer] args: level={0}; points={1}; changename = {2}",
                   args->experience, args->points, args->changeNameCounter);
    });
    Note(OnUpdateProfileDataUnsuccess, "[UpdateProfileDataUnsuccess]");
    Note(OnSetRestoreMainMenuData, "[OnSetRestoreMainMenuData]");
    Note(OnNotificationShow, "[OnNotificationShow]");
    Note(OnSetNewEvent, "SetNewEvent");
    Note(OnSetEventRatesPrice, "SetEventRatesPrice");
    Note(OnUpdateDtBestTimes, "OnUpdateDtBestTimes");
    Note(OnGameResultEventDeathTime, "GameResultEventDeathTime");
    Note(OnGameResultEventAlps, "GameResultEventAlps");
    Note(OnGameResultEventRates, "GameResultEventRates");
    Note(OnUpdateCards, "[UpdateCards]");
    Note(OnUpdateChestSlot, "UpdateChestSlot");
    Note(OnShowNecessarilyDropShop, "ShowNecessarilyDropShopClient");
    Note(OnShowCommonChestInfo, "ShowCommonChestInfoClient");
    Note(OnShowNecessaryChestInfoDropClient, "ShowNecessaryChestInfoDropClient");
    Note(OnSendOffersInfoList, "SendOffersInfoList");
    Note(OnBuyOfferPromoSuccessfully, "BuyOfferPromoSuccessfully");
    Note(OnNotifyFriendInBattle, "[NotifyFriendInBattle]");
    Note(OnNotifyFriendFinishBattle, "[NotifyFriendFinishBattle]");
}

void Profile::SetUserId(Ref<SetUserIdArguments> login) { OnLoggedPvp(login->userId); }
void Profile::NotificationShow(Ref<NotificationShowArgs> args) {
    OnNotificationShow(args->text_id, args->isTwoButton, false);
}

void Profile::FinishBattle(Ref<FinishBattleArgs>) { OnFinishBattle(); }
void Profile::GameResult(Ref<GameResultArgs> result) {
    OnFinishBattle();
    OnGameResult(result);
}

void Profile::ShowGameEventWinReword(Ref<ShowGameEventWinRewordArgs> reward) {
    OnGetChestLootEvent(New<GetChestLootArgs>(nullptr, ChestType::EventBP, reward->lootFromChestData, 0, 0));
    OnShowGameEventWinReword(reward);
}

void Profile::GetRewardChest(Ref<GetRewardChestArgs> chest) {
    OnGetRewardChest(chest->chestType, chest->lootFromChest, chest->mailSourceType);
    OnGetRewardChestPiggyCharging(chest->piggyBankPercentCharge, chest->chestType, chest->piggyBankCoolDown);
}

void Profile::ChargeChestClient(Ref<ChargeChestClientArgs> args) { OnChargeChest(args->slot); }
void Profile::ShowSlotNecessaryDropClient(Ref<ShowSlotNecessaryDropClientArgs> args) { OnShowSlotNecessaryDrop(args); }
void Profile::ShowNecessarilyDropShopClient(Ref<ShowNecessarilyDropShopClientArgs> args) {
    OnShowNecessarilyDropShop(args);
}
void Profile::ShowCommonChestInfoClient(Ref<ShowCommonChestInfoClientArgs> args) { OnShowCommonChestInfo(args); }

void Profile::CheckForSubs(const EventHandlers& event) {
    for (auto& owner : event.Owners()) Log::Debug(owner);
}

}
