// What the device remembers about the player. A setter stores the whole state at once.
#include "base/log/log.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "common/lists/arenas_info_list.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

namespace {

// Appends what is not there yet and tells whether it did.
template <class T> bool AddOnce(List<T>& list, T item) {
    if (list.IsNull()) list = {};
    return list.AddIfMissed(std::move(item));
}

}

template <class Field, class Value> void ProfileController::Remember(Field& field, Value value) {
    field = std::move(value);
    SaveProfile();
}

void ProfileController::SetChat(bool enabled) { Remember(playerData->isChat, enabled); }
void ProfileController::SetTaptic(bool enabled) { Remember(playerData->isTapticEnabled, enabled); }
void ProfileController::Vibrate(void (*how)()) const { if (playerData->isTapticEnabled) how(); }
void ProfileController::SetFirstRun(bool enabled) { Remember(playerData->isFirstRun, enabled); }
void ProfileController::SetStepBattleTutorial(int value) { Remember(playerData->completedStepBattleTutorial, value); }
int ProfileController::GetStepBattleTutorial() { return playerData->completedStepBattleTutorial; }
void ProfileController::SetRateUsDone(bool isDone) { Remember(playerData->rateUsDone, isDone); }
void ProfileController::SetPrivacyPolicyDone(bool isDone) { Remember(playerData->privacyPolicyDone, isDone); }
void ProfileController::SetNameSeeEvents(List<String> names) { Remember(playerData->nameSeeEvents, names); }
void ProfileController::SetOldRank(int rank) { Remember(playerData->oldRank, rank); }
int ProfileController::GetOldRank() { return playerData->oldRank; }
void ProfileController::SetLevelForAnalytic(int level) { Remember(playerData->levelForAnalytic, level); }
int ProfileController::GetLevelForAnalytic() { return playerData->levelForAnalytic; }
void ProfileController::SetDragSquadAnalytic(int count) { Remember(playerData->analitycsData->dragSquadCount, count); }
int ProfileController::GetDragSquadAnalytic() { return playerData->analitycsData->dragSquadCount; }
void ProfileController::SetUseSquadAnalytic(int count) { Remember(playerData->analitycsData->useSquadCount, count); }
int ProfileController::GetUseSquadAnalytic() { return playerData->analitycsData->useSquadCount; }
void ProfileController::SetClanWarGroupId(String id) { Remember(playerData->clanWarGroupId, id); }
String ProfileController::GetClanWarGroupId() { return playerData->clanWarGroupId; }
void ProfileController::SetClanWarIsGoOn(bool enabled) { Remember(playerData->clanWarIsGoOn, enabled); }
bool ProfileController::GetClanWarIsGoOn() { return playerData->clanWarIsGoOn; }
void ProfileController::UpdateNotificationData(List<String> data) { Remember(playerData->notificationDone, data); }
void ProfileController::SetSearchMatchTime(float time) { Remember(playerData->searchMatchTime, time); }
float ProfileController::GetSearchMatchTime() { return playerData->searchMatchTime; }
int ProfileController::GetSessionNumber() { return playerData->sessionNumber; }
void ProfileController::AddBattleCountWithoutUpgrade() {
    Remember(playerData->battleCountWithoutUpgrade, playerData->battleCountWithoutUpgrade + 1);
}
void ProfileController::ResetBattleCountWithoutUpgrade() { Remember(playerData->battleCountWithoutUpgrade, 0); }
int ProfileController::GetBattleCountWithoutUpgrade() { return playerData->battleCountWithoutUpgrade; }
void ProfileController::SetLastOpenedChest(ChestType type) { Remember(playerData->lastOpenedChest, NameOf(type)); }
String ProfileController::GetLastOpenedChest() { return playerData->lastOpenedChest; }
void ProfileController::SetCompletedBattlesCount(int count) { Remember(playerData->completedBattlesCount, count); }
int ProfileController::GetCompletedBattlesCount() { return playerData->completedBattlesCount; }
void ProfileController::SetBattleNumber(int number) { Remember(playerData->battleNumber, number); }
int ProfileController::GetBattleNumber() { return playerData->battleNumber; }
void ProfileController::SetLastAnalyticTime(int64_t time) { Remember(playerData->lastAnalyticTime, time); }
int64_t ProfileController::GetLastAnalyticTime() { return playerData->lastAnalyticTime; }
void ProfileController::SetLastShopEmojiPack(String id) { Remember(playerData->lastShopEmojiPack, id); }
String ProfileController::GetLastShopEmojiPack() { return playerData->lastShopEmojiPack; }
void ProfileController::SetTreasureBattleTryCount(int count) { playerData->treasureBattleTryCount = count; }
int ProfileController::GetTreasureBattleTryCount() { return playerData->treasureBattleTryCount; }
void ProfileController::SetIsChangeFirstAmmoSlot(bool changed) { Remember(playerData->isChangeFirstAmmoSlot, changed); }
bool ProfileController::GetIsChangeFirstAmmoSlot() { return playerData->isChangeFirstAmmoSlot; }
void ProfileController::SetBattlePassWasScroll(bool value) { Remember(playerData->isBattlePassWasScroll, value); }
void ProfileController::SetLocalBattlePoints(int points) { Remember(playerData->battlePointsAchievements, points); }
void ProfileController::SetTypeLastBattle(int type) { Remember(playerData->typeLastBattle, BattleType(type)); }
void ProfileController::SetTimeShowOfferUpsaleThreeInOneChest(int64_t time) {
    Remember(playerData->timeShowOfferUpsaleThreeInOneChest, time);
}
void ProfileController::SetCardOfferUpsaleThreeInOneCards(CardInfo::CardType cardType) {
    Remember(playerData->cardOfferUpsaleThreeInOneCards, cardType);
}
void ProfileController::DecreaseCountSessionsForOfferUpsaleChest() {
    Remember(playerData->countSessionsForOfferUpsaleChest, playerData->countSessionsForOfferUpsaleChest - 1);
}
void ProfileController::DecreaseCountSessionsForOfferUpsaleAmmo() {
    Remember(playerData->countSessionsForOfferUpsaleAmmo, playerData->countSessionsForOfferUpsaleAmmo - 1);
}
void ProfileController::SetFirstRunDate(int64_t date) { Remember(playerData->firstRunDate, date); }
int64_t ProfileController::GetFirstRunDate() { return playerData->firstRunDate; }
void ProfileController::SetTotalTimeStorage(double time) { Remember(playerData->totalTimeStorage, time); }
double ProfileController::GetTotalTimeStorage() { return playerData->totalTimeStorage; }
void ProfileController::SetLastReportedMinutes(int minutes) { Remember(playerData->lastReportedMinutes, minutes); }
int ProfileController::GetLastReportedMinutes() { return playerData->lastReportedMinutes; }
void ProfileController::SetMaxBattlePointsCap(int points) { Remember(playerData->maxBattlePointsCap, points); }
int ProfileController::GetMaxBattlePointsCap() { return playerData->maxBattlePointsCap; }
void ProfileController::SetIsFirstShowBuyCrateWindow(bool value) {
    Remember(playerData->isFirstShowBuyCrateWindow, value);
}
bool ProfileController::GetIsFirstShowBuyCrateWindow() { return playerData->isFirstShowBuyCrateWindow; }
void ProfileController::SetIsNotificationsEnabled(bool value) { Remember(playerData->isNotificationsEnabled, value); }
bool ProfileController::GetIsNotificationsEnabled() { return playerData->isNotificationsEnabled; }

void ProfileController::SetIsNewPlayerVer190(bool value) { Remember(playerData->isNewPlayerVer190, value); }
bool ProfileController::GetPayer() { return playerData->isPayer; }
void ProfileController::SetBufferRankPayer(int rank) { Remember(playerData->bufferRankPayer, rank); }
void ProfileController::SetLastCorrectionRankDate(int64_t date) { Remember(playerData->lastCorrectionRankDate, date); }

void ProfileController::SetMarkRed(bool isActive, int indexButton) {
    if (std::exchange(playerData->markRed[indexButton], isActive) != isActive) SaveProfile();
}

void ProfileController::SetEffectButtons(bool isActive, int indexButton) {
    playerData->effectButtons[indexButton] = isActive;
    SaveProfile();
}

void ProfileController::SetChestSlotsFirstOpen(int slot, bool value) {
    playerData->analitycsData->chestSlotsFirstOpen[slot] = value;
    SaveProfile();
}

bool ProfileController::GetChestSlotsFirstOpen(int slot) {
    return playerData->analitycsData->chestSlotsFirstOpen[slot];
}

void ProfileController::SetRateUsData(int matchCount, int shiftCount, bool isWin) {
    playerData->rateUsMatchCounter = std::max(matchCount, 0);
    playerData->rateUsShiftCount = shiftCount;
    playerData->lastMatchIsWin = isWin;
    SaveProfile();
}

void ProfileController::AddSocialType(SocialType socialType) {
    if (AddOnce(playerData->activeSocialList, socialType)) SaveProfile();
}

void ProfileController::RemoveSocialType(SocialType socialType) {
    auto& active = playerData->activeSocialList;
    if (!active.IsNull() && active.Remove(socialType)) SaveProfile();
}

int ProfileController::GetArenaNumber() { return _arenasInfoList->GetArenaIndex(profileData->arenaKey); }

int ProfileController::GetStreak() { return playerData->strick; }

void ProfileController::SetStreak(int value) {
    playerData->strick = value;
    if (value == -3) AddOfferToShow("offer_giveup");
    SaveProfile();
}

void ProfileController::SetMaxArena(int arenaKey) {
    playerData->maxArenaIndex = arenaKey;
    if (arenaKey >= 5) AddOfferToShow("offer_arena_legend");
    else if (arenaKey >= 2) AddOfferToShow("offer_arena_" + std::to_string(arenaKey));
}

// Offers wait in a queue until the shop shows them; one that was shown may wait again a day later.
bool ProfileController::AddOfferToShow(String offerId) {
    if (!playerData->offersToShow.IsNull() && playerData->offersToShow.Contains(offerId)) return false;
    if (!IsCanShowPlacement(offerId)) return false;
    AddOnce(playerData->offersToShow, offerId);
    Log::Debug("AddOfferToShow({0})", offerId);
    SaveProfile();
    return true;
}

bool ProfileController::IsCanShowPlacement(String promoId) {
    auto& shown = playerData->lastShownPlacementsDic;
    if (shown.IsNull()) shown = {};
    const int64_t* last = shown.Find(promoId);
    return !last || _time->ServerNow() - DateTime{*last} >= TimeSpan::FromSeconds(24 * 60 * 60);
}

void ProfileController::AddLastShownPlacements(String promoId, int64_t time) {
    if (playerData->lastShownPlacementsDic.IsNull()) playerData->lastShownPlacementsDic = {};
    playerData->lastShownPlacementsDic.Set(promoId, time);
    SaveProfile();
}

void ProfileController::RemoveShownOffer(int index) {
    if (index >= playerData->offersToShow.Count()) return;
    playerData->offersToShow.RemoveAt(index);
    SaveProfile();
}

void ProfileController::AddIdBattlePointsRewardNeedShow(String id) {
    if (AddOnce(playerData->idBattlePointsRewardNeedShow, id)) SaveProfile();
}

void ProfileController::RemoveIdBattlePointsRewardNeedShow(String id) {
    if (playerData->idBattlePointsRewardNeedShow.Remove(id)) SaveProfile();
}

List<String> ProfileController::GetIdBattlePointsRewardNeedShow() { return playerData->idBattlePointsRewardNeedShow; }

// A player who gained little over three sessions is offered a push.
void ProfileController::SetSessionNumber(int number) {
    playerData->sessionNumber = number;
    auto& points = playerData->battlePointsForSession;
    if (points.IsNull()) points = {};
    points.Add(profileData->battlePoints);
    if (points.Count() > 3) {
        if (int64_t(points[3]) - points[0] <= 90 && IsCanShowPlacement("offer_rush")) {
            AddOfferToShow("offer_rush");
            AddLastShownPlacements("offer_rush", _time->ServerNow().ticks);
        }
        points.RemoveAt(0);
    }
    SaveProfile();
}

MailState ProfileController::GetMailState(int id) {
    return playerData->mailStateList.Get(id, MailState::dontOpened);
}

void ProfileController::ChangeMailState(int id, MailState state) {
    playerData->mailStateList.Set(id, state);
    SaveProfile();
}

void ProfileController::AddNewEmojiData(String idSmile) {
    AddOnce(playerData->newEmojiIdList, idSmile);
    SaveProfile();
}

void ProfileController::RemoveNewEmojiData(String idSmile) {
    auto& unseen = playerData->newEmojiIdList;
    if (unseen.IsNull() || unseen.IsEmpty()) return;
    unseen.Remove(idSmile);
    OnRemoveNewEmojiData();
    SaveProfile();
}

Map<String, Ref<NewsBannerData>> ProfileController::GetNewsBannerList() {
    if (playerData->newsBannerList.IsNull()) Remember(playerData->newsBannerList, Map<String, Ref<NewsBannerData>>());
    return playerData->newsBannerList;
}

void ProfileController::RemoveNewsBanner(String id) { if (GetNewsBannerList().Remove(id)) SaveProfile(); }

void ProfileController::SetNewsBannerTimeEnd(String id, int64_t time) {
    playerData->newsBannerList.Set(id, New<NewsBannerData>(time, false));
    SaveProfile();
}

void ProfileController::SetNewsBannerIsShown(String id, bool isShown) {
    auto banner = playerData->newsBannerList.Get(id);
    playerData->newsBannerList.Set(id, New<NewsBannerData>(banner ? banner->timeEnd : 0, isShown));
    SaveProfile();
}

void ProfileController::AddOfferToShowedQueue(String offerName) {
    if (AddOnce(playerData->offerShowedQueue, offerName)) SaveProfile();
}

void ProfileController::AddBattlePassSeason(String seasonHashId) {
    if (playerData->battlePassSeasonsStartShowed.AddIfMissed(seasonHashId, false)) SaveProfile();
}

void ProfileController::SetBattlePassSeasonStartShowed(String seasonHashId) {
    playerData->battlePassSeasonsStartShowed.Set(seasonHashId, true);
    Remember(playerData->battlePassStarted, _time->ServerNow().UnixSeconds());
}

bool ProfileController::IsBattlePassSeasonShowed(String seasonHashId) {
    return playerData->battlePassSeasonsStartShowed.Get(seasonHashId);
}

void ProfileController::SaveAdsCount(String placement) {
    playerData->adsCount.Set(placement, GetAdsCount(placement) + 1);
    SaveProfile();
}

int ProfileController::GetAdsCount(String placement) {
    return playerData->adsCount.Get(placement);
}

}
