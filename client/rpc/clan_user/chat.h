#pragma once
#include "client/rpc/clan_user/chat_messages.h"
#include "common/data/clan.h"

namespace Kestrova::Client {

MESSAGE(WriteMessageToClanArgs,
    (String) messageText,
    (Ref<PlayerNameMode>) playerNameMode);

MESSAGE(RequestCardToClanArgs, (CardInfo::CardType) cardType);

// The id of a message contains the name of its ClanInfo::ChatMessagePrefixType.
MESSAGE(SendNewPlayerMessageArgs,
    (String) messageId,
    (Ref<ClanChatPlayerMessageData>) playerMessage);

MESSAGE(SendNewAchievementMessageArgs,
    (String) messageId,
    (Ref<ClanChatAchievementMessageData>) achievementMessage);

MESSAGE(SendNewCardRequestingMessageArgs,
    (String) messageId,
    (Ref<ClanChatCardRequestingMessageData>) cardRequestingMessage,
    (int64_t) timeRequestCardForClan);  // the asking player may ask again

// Somebody gave cards. The request and the clan are as they stand afterwards.
MESSAGE(UpdateCardRequestingMessageArgs,
    (String) messageId,
    (String) fromUserId,
    (String) fromUserName,
    (String) toUserId,
    (int) countDonate,
    (Ref<ClanChatCardRequestingMessageData>) cardRequestingMessage,
    (Ref<ClanData>) clanData);

MESSAGE(SendRemoveClanMessageArgs, (String) messageId);

MESSAGE(ResetCurrentDonateCardToClanArgs, (int64_t) timeResetCurrentDonationsCard);

}
