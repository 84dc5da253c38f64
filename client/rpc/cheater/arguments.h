#pragma once
#include "common/data/card.h"
#include "common/data/chest.h"
#include "common/data/deck.h"
#include "framework/rpc/callback.h"

// What the developer panel may ask the server to change.
namespace Kestrova::Client {

// The result of a battle. The panel leaves userId empty: it means the player.
MESSAGE(CheaterWinArgs, (String) userId);
MESSAGE(CheaterLoseArgs, (String) userId);
MESSAGE(CheaterSkipAllCooldownArgs, (String) userId);

// What the player has. `operation` is the word bound to the pressed button, such as "add".
MESSAGE(CheaterResAmmoArgs, (int) res, (String) operation);
MESSAGE(CheaterResDogtagsArgs, (int) res, (String) operation);
MESSAGE(CheaterResBattlepointsArgs, (int) res, (String) operation);
MESSAGE(CheaterResExperienceArgs, (int64_t) res, (String) operation);
MESSAGE(CheaterChangeStatisticAchieveWinaxisArgs, (int) res, (String) operation);
MESSAGE(CheaterChangeStatisticAchieveWinallianceArgs, (int) res, (String) operation);
MESSAGE(CheaterChangeStatisticAchieve50winsinseriesArgs, (int) res, (String) operation);
MESSAGE(CheaterAddCardCraftingShardsArgs, (int) shardCount);

// Cards and chests.
MESSAGE(CheaterAddCardsByPieceArgs, (CardInfo::CardType) cardType, (int) countCard);
MESSAGE(CheaterAddPowerCardToProfileArgs, (CardInfo::CardRarity) powerCardRarity, (int) powerCardCount);
MESSAGE(CheaterUpdateCardsOnDeckArgs, (String) userId, (List<CardInfo::CardType>) cards);
MESSAGE(CheaterAddChestArgs, (ChestType) chestType);

// When something is due again.
MESSAGE(CheaterEditTimerShopArgs, (int64_t) minutes);
MESSAGE(CheaterEditTimerFreeChestArgs, (int64_t) minutes);
MESSAGE(CheaterEditTimerGloryChestArgs, (int64_t) minutes);
MESSAGE(CheaterEditTimerChestArgs, (int64_t) minutes, (int) numSlot);
MESSAGE(CheaterEditTimerBtnSwapArgs, (int64_t) minutes);
MESSAGE(CheaterEditTimerUpdateShopRentCardsArgs, (int64_t) minutes);
MESSAGE(CheaterEditTimerAddRentedCardArgs, (int64_t) minutes);
MESSAGE(CheaterEditTimerTasksArgs, (int64_t) minutes);
MESSAGE(CheaterEditTimerBonusArgs, (int64_t) minutes);
MESSAGE(CheaterEditTimerRequestCardArgs, (int64_t) minutes);
MESSAGE(CheaterSetArenasChallengeTimeArgs, (int) timeSeconds);
MESSAGE(CheaterSetPiggyCoolDownTimeArgs, (int) timeSeconds);
MESSAGE(CheaterSetCardSlotMachineCoolDownArgs, (int) timeSeconds);
MESSAGE(CheaterSetCardSlotMachineBattleArgs, (int) battleCount);
MESSAGE(CheaterSetBattlePassTimeArgs, (int) timeSeconds);

// Clan war and clan buildings.
MESSAGE(CheaterAddInfluencePointsArgs, (int) influencePoints);
MESSAGE(CheaterSetTimerClanBattlesArgs, (int) time);
MESSAGE(CheaterAddClanBattlesArgs, (int) countBattles);
MESSAGE(CheaterClanBuildCommonArgs, (int) value);
MESSAGE(CheaterClanBuildIndexTimerArgs, (int) index, (int64_t) seconds);

// Raids and treasure hunts. `sign` is 1 for one battle more, -1 for one less.
MESSAGE(CheaterAddRaidBattleArgs, (int) sign);
MESSAGE(CheaterSetResetRaidBattleTimeArgs, (int) time);
MESSAGE(CheaterAddTreasureBattleArgs, (int) sign);
MESSAGE(CheaterSetResetTreasureBattleTimeArgs, (int) time);
MESSAGE(CheaterAddAmmoTreasureArgs, (int) ammo);

// Daily tasks and quests.
MESSAGE(CheaterDailyTaskChangeValueArgs, (String) id);
MESSAGE(CheaterDailyQuestChangeValueArgs, (String) id, (int) value);

// The account.
MESSAGE(CheaterSkipAllTutorialArgs, (String) playerName);
MESSAGE(CheaterReplaceAccessTokenArgs, (String) userId, (String) newToken, (Ref<Callback>) confirm);

// A player's cards and decks, as the server's own tools ask for them. No method carries these.
MESSAGE(CheaterCardsGetArgs, (Ref<Callback>) getAnswerOnCardsGet);
MESSAGE(CheaterCardsGetForAdminArgs, (List<String>) cardsList);
MESSAGE(CheaterCardsSetArgs, (Ref<Callback>) getAnswerOnCardsSet, (List<CardInfo::CardType>) cardsList);
MESSAGE(CheaterCardsSetForAdminArgs, (String) result);
MESSAGE(CheaterDecksGetArgs, (Ref<Callback>) getAnswerOnDecksGet);
MESSAGE(CheaterDecksGetForAdminArgs, (Map<String, Ref<DecksDataShell>>) decksData);
MESSAGE(CheaterDecksSetArgs, (Ref<Callback>) getAnswerOnDecksSet, (Map<String, Ref<DecksDataShell>>) decksData);
MESSAGE(CheaterDecksSetForAdminArgs, (String) result);

}
