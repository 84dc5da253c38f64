// The clan's chat, its card requests, and which messages the player has read.
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/chat.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/membership.h"
#include "common/clamped.h"
#include "common/data/card_rarity.h"
#include "common/required.h"

namespace Kestrova::Client {

void ProfileController::HearOfClanChat() {
    using Me = ProfileController;
    _clanUser->OnSendNewPlayerMessage.Add(this, &Me::SendNewPlayerMessage);
    _clanUser->OnSendNewAchievementMessage.Add(this, &Me::SendNewAchievementMessage);
    _clanUser->OnSendNewCardRequestingMessage.Add(this, &Me::SendNewCardRequestingMessage);
    _clanUser->OnUpdateCardRequestingMessage.Add(this, &Me::UpdateCardRequestingMessage);
    _clanUser->OnSendRemoveClanMessage.Add(this, &Me::SendRemoveClanMessage);
    _clanUser->OnSendNewCardRequestingMessage.Add(this, &Me::OnSendNewCardRequestingMessage);
    _clanUser->OnResetCurrentDonateCardToClan.Add(this, &Me::ResetCurrentDonateCardToClan);
}

namespace {

// A message that comes twice is kept once.
template <class Message>
bool AddMessage(ClanChatData& chat, Map<String, Message>& messages, String id, Message message) {
    Require(message);
    bool isNewId = !chat.messagesId.Contains(id), isNewMessage = !messages.Contains(id);
    if (isNewId) chat.messagesId.Add(id);
    if (isNewMessage) messages.Add(id, message);
    return isNewId || isNewMessage;
}

}

void ProfileController::AddInfoMessage(Ref<ClanChatInfoMessageArgs> message) {
    if (!message) return;
    AddMessage(*profileData->clanChat, profileData->clanChat->infoMessages, message->messageId, message->infoMessage);
}

void ProfileController::RemoveCardRequestsOf(String userId) {
    auto& chat = *profileData->clanChat;
    for (auto& [id, request] : chat.cardRequestingMessages.Copy()) {
        if (request->userId != userId) continue;
        chat.cardRequestingMessages.Remove(id);
        chat.messagesId.Remove(id);
    }
}

void ProfileController::SendNewPlayerMessage(Ref<SendNewPlayerMessageArgs> args) {
    if (!profileData->clanChat) return;
    AddMessage(*profileData->clanChat, profileData->clanChat->playerMessages, args->messageId, args->playerMessage);
    UpdateClanChatMark();
}

void ProfileController::SendNewAchievementMessage(Ref<SendNewAchievementMessageArgs> args) {
    if (!profileData->clanChat) return;
    AddMessage(*profileData->clanChat, profileData->clanChat->achievementsMessages, args->messageId,
               args->achievementMessage);
    UpdateClanChatMark();
}

void ProfileController::SendNewCardRequestingMessage(Ref<SendNewCardRequestingMessageArgs> args) {
    if (!profileData->clanChat) return;
    bool isNew = AddMessage(*profileData->clanChat, profileData->clanChat->cardRequestingMessages, args->messageId,
                            args->cardRequestingMessage);
    UpdateClanChatMark();
    if (isNew) ReportCardRequest(args->cardRequestingMessage->cardType);
}

void ProfileController::ReportCardRequest(CardInfo::CardType cardType) {
    auto card = _cardDataListController->GetCardByType(cardType);
    if (!card) return;  // only a later version knows it
    int level = profileData->GetCardLevel(cardType);
    int needed = _cardRarityController->NextLevel(card->cardRarity, level)->countCardForNextLevel;
    _analyticsController->SendNeed("card", CardCurrency(cardType), "clan_request", profileData->GetCardCount(cardType),
                                   needed, GetCurrentDeck().Contains(cardType), "");
    _analyticsController->SendClanAction(profileData->clan->clanData->name, "request");
}

void ProfileController::OnSendNewCardRequestingMessage(Ref<SendNewCardRequestingMessageArgs> args) {
    if (args->cardRequestingMessage->userId == profileData->serverUserId && profileData->userInClanDynamicData)
        profileData->userInClanDynamicData->timeRequestCardForClan = args->timeRequestCardForClan;
}

void ProfileController::UpdateCardRequestingMessage(Ref<UpdateCardRequestingMessageArgs> args) {
    auto& request = *args->cardRequestingMessage;
    if (args->fromUserId == profileData->serverUserId) DonateCards(request.cardType, args->countDonate);
    else if (args->toUserId == profileData->serverUserId)
        ReceiveCards(request.cardType, args->countDonate, args->fromUserName);

    if (profileData->InClan()) {  // who has just left still gets his cards
        auto& chat = *profileData->clanChat;
        if (request.currentRequestingCount >= request.maxRequestingCount) {
            chat.messagesId.Remove(args->messageId);
            chat.cardRequestingMessages.Remove(args->messageId);
        }
        if (args->clanData) profileData->clan->clanData = args->clanData;
        if (auto* kept = chat.cardRequestingMessages.Find(args->messageId)) *kept = args->cardRequestingMessage;
    }
    OnUpdateCardRequestingMessage(args);
}

void ProfileController::DonateCards(CardInfo::CardType cardType, int count) {
    auto rarity = _cardDataListController->GetCardByType(cardType)->cardRarity;
    auto reward = _clanParamsList->clanParamsData->GetClanDonateCardByRarityDataByRarity(NameOf(rarity));
    int rewardAmmo = reward->ammo;

    ReduceCardFromProfile(cardType, count);
    if (auto mine = profileData->userInClanDynamicData)
        mine->currentCountDonationsCards = Clamped(int64_t(mine->currentCountDonationsCards) + count);
    int64_t experience = profileData->experience + reward->experience;
    CheckLevelUp(experience);
    profileData->experience = experience;
    AddAmmo(rewardAmmo, "CardRequest");

    auto* owned = profileData->cards.Find(cardType);
    _analyticsController->SendExpendCurrency(CardCurrency(cardType), "clan_request", count,
                                             owned ? (*owned)->cardCount : count, count, NameOf(cardType));
    _analyticsController->SendReceiptCurrency("soft", "clan_request", rewardAmmo, profileData->ammo);
}

void ProfileController::ReceiveCards(CardInfo::CardType cardType, int count, String donor) {
    AddCardToProfile(cardType, count);
    auto& mine = profileData->userInClanDynamicData;
    if (!mine) mine = New<UserInClanDynamicData>();
    if (!mine->cardsReceivedData) mine->cardsReceivedData = New<CardsReceivedData>();
    mine->cardsReceivedData->cardType = cardType;
    mine->cardsReceivedData->countReceived = count;
    mine->cardsReceivedData->AddUsersAndCountDonate(donor, count);
    SendCardReceiptCurrency(cardType, count, "clan_request");
}

void ProfileController::ResetCurrentDonateCardToClan(Ref<ResetCurrentDonateCardToClanArgs> args) {
    auto mine = profileData->userInClanDynamicData;
    if (!mine) return;
    mine->currentCountDonationsCards = 0;
    mine->timeResetCurrentDonationsCard = args->timeResetCurrentDonationsCard;
    OnResetCurrentDonateCardToClan();
}

void ProfileController::SendRemoveClanMessage(Ref<SendRemoveClanMessageArgs> args) {
    if (!profileData->clanChat) return;
    profileData->clanChat->messagesId.Remove(args->messageId);
    if (!RemoveMessageFromDictionary(args->messageId)) return;
    OnSendRemoveClanMessage(args->messageId);
    UpdateClanChatMark();
}

// A message's id holds a word for its kind.
bool ProfileController::RemoveMessageFromDictionary(String messageId) {
    auto& chat = *profileData->clanChat;
    if (messageId.Contains("msg")) return chat.playerMessages.Remove(messageId);
    if (messageId.Contains("ach")) return chat.achievementsMessages.Remove(messageId);
    if (messageId.Contains("rqc")) return chat.cardRequestingMessages.Remove(messageId);
    for (auto info : {"lcl", "jcl", "rcl"})
        if (messageId.Contains(info)) return chat.infoMessages.Remove(messageId);
    return false;
}

void ProfileController::UpdateClanChatMark() {
    if (!profileData->clanChat) return;
    int unread = 0;
    auto read = GetChatReadMessageList();
    for (auto& id : profileData->clanChat->messagesId) unread += !read.Contains(id);
    OnUpdateClanChatMark(unread);
}

List<String> ProfileController::GetChatReadMessageList() {
    if (playerData->chatReadMessageList.IsNull()) playerData->chatReadMessageList = {};
    return playerData->chatReadMessageList;
}

void ProfileController::SelectReadingChatReadMessageList() {
    if (!profileData->clanChat) return;
    playerData->chatReadMessageList = profileData->clanChat->messagesId.Copy();
    SaveProfile();
}

void ProfileController::ClearChatReadMessageList() {
    if (!playerData->chatReadMessageList.IsNull()) playerData->chatReadMessageList.Clear();
    SaveProfile();
}

}
