#include "client/common/profile/profile_data.h"
#include <charconv>
#include "base/values/or_empty.h"
#include "client/common/global_controller.h"
#include "client/common/profile/clan_war_group.h"
#include "client/common/profile/clan_war_hexes.h"
#include "client/common/profile/player_data.h"
#include "client/rpc/clan_user/member_state.h"
#include "client/rpc/profile/login_snapshot.h"
#include "common/data/battle_pass.h"
#include "common/data/card_profile.h"
#include "common/data/chest.h"
#include "common/data/deck.h"
#include "common/keyed_by_member.h"
#include "common/strings.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

namespace {

// One that the player has never chosen may be left out of what the server tells.
constexpr CardInfo::Nation Nations[] = {CardInfo::Nation::USA, CardInfo::Nation::Germany};

Ref<ChestSlot> EmptySlot(int number = 0) {
    auto slot = New<ChestSlot>();
    slot->chestType = ChestType::None;
    slot->slotNumber = number;
    return slot;
}

// Each stands at the place of its number. One that is free may be left out of what the server tells.
List<Ref<ChestSlot>> ReadSlots(const List<Ref<ChestSlot>>& told) {
    List<Ref<ChestSlot>> slots = {};
    for (int i = 0; i < 6; ++i) slots.Add(EmptySlot(i));
    slots[4]->chestType = ChestType::Free;
    slots[5]->chestType = ChestType::Glory;
    for (auto& slot : told)
        if (slot->slotNumber >= 0 && slot->slotNumber < slots.Count()) slots[slot->slotNumber] = New<ChestSlot>(*slot);
    return slots;
}

}

Map<CardType, Ref<CardProfile>> ReadCards(Map<String, Ref<CardProfile>> cards, const LogText& fault) {
    auto result = KeyedByMember<CardType>(cards, fault);
    for (auto& [cardType, card] : result) card = New<CardProfile>(*card);
    return result;
}

Map<CardInfo::Nation, Ref<DecksData>> ReadDecks(Map<String, Ref<DecksDataShell>> decks, const LogText& fault) {
    Map<CardInfo::Nation, Ref<DecksData>> result;
    for (auto& [nation, shell] : KeyedByMember<CardInfo::Nation>(decks, fault)) {
        auto data = New<DecksData>();
        data->cards = {};
        for (auto& deck : shell->decksList) {
            data->cards.Add(deck->cards.Copy());
            data->cards.Last().RemoveAll([](auto card) { return card == CardType::None; });  // of a later version
        }
        result.Add(nation, data);
    }
    for (auto nation : Nations) {
        if (result.AddIfMissed(nation, New<DecksData>())) result[nation]->cards = {};
        while (result[nation]->cards.Count() < 3) result[nation]->cards.Add({});
    }
    return result;
}

ProfileData::ProfileData() = default;
ProfileData::~ProfileData() = default;

ProfileData::ProfileData(const PlayerData& playerData, GlobalController& globalController, TriggerSystem& triggerSystem,
                         const GetProfileServerArgs& args)
    : serverUserId(args.serverUserId), name(args.playerName), experience(args.experience),
      battlePoints(args.battlePoints), ammo(args.ammo), dogTags(args.dogTags), medals(args.medals),
      cards(ReadCards(args.cards)),
      powerCards(KeyedByMember<CardInfo::CardRarity>(args.powerCards, UnknownCard)), decks(ReadDecks(args.decks)),
      rentedCard(args.rentedCard), userStatistic(OrEmpty(args.userStatistic)), slots(ReadSlots(args.slots)),
      rank(args.rank), arenaKey(args.arenaKey), arenaKeyMax(args.arenaKeyMax), shopCards(OrEmpty(args.shopCards)),
      inviteFriendToClanRequestData(args.inviteFriendToClanRequestData),
      tryGermanDeckProfile(OrEmpty(args.tryGermanDeckProfile)), offerCommonProfile(OrEmpty(args.offerCommonProfile)),
      arenasChallengeProfile(OrEmpty(args.arenasChallengeProfile)), piggyBankProfile(OrEmpty(args.piggyBankProfile)),
      cardSlotMachineProfile(OrEmpty(args.cardSlotMachineProfile)), tutorialProfile(OrEmpty(args.tutorialProfile)),
      boostMedalsEndTime(args.boostMedalsEndTime), friendsId(args.friendsId),
      rewardForUpdateProfile(args.rewardForUpdateProfile), friendlyBattleProfile(OrEmpty(args.friendlyBattleProfile)),
      inviteFriendsProfile(OrEmpty(args.inviteFriendsProfile)), shopRentCards(OrEmpty(args.shopRentCards)),
      playerRewardCount(OrEmpty(args.playerRewardCount)), changeNameCounter(args.changeNameCounter),
      dailyTasksProfile(OrEmpty(args.dailyTasksProfile)), dailyQuestsProfile(OrEmpty(args.dailyQuestsProfile)),
      dailyBonusProfile(OrEmpty(args.dailyBonusProfile)),
      battlePointsRewardProfile(OrEmpty(args.battlePointsRewardProfile)), playerEventProfile(args.playerEventProfile),
      nationCurrentDeck(KeyedByMember<CardInfo::Nation>(args.nationCurrentDeck, UnknownDeck)),
      currentNation(args.currentNation), gameEvent(args.gameEvent),
      offerSaleProfile(OrEmpty(args.offerSaleProfile)), offerStarterProfile(OrEmpty(args.offerStarterProfile)),
      eventRewardList(args.eventRewardList), emojiPacks(OrEmpty(args.emojiPacks)),
      emojiProfile(OrEmpty(args.emojiProfile)), cardCraftingProfile(OrEmpty(args.cardCraftingProfile)),
      slotSpeedUpCount(args.slotSpeedUpCount), slotSpeedUpCooldown(args.slotSpeedUpCooldown),
      playerNameMode(OrEmpty(args.playerNameMode)),
      battlePassProfile(New<BattlePassProfile>(0, Map<int, Ref<BattlePassRewardGetDone>>())) {
    if (auto isNamed = triggerSystem.GetBoolValue(TriggerBoolParameters::is_name_player_end)) {
        if (!*isNamed) name = Strings::Get("str_player_name");
        globalController.isMainTutorialActive = !*isNamed;
    }
    if (arenaKey.IsNullOrEmpty()) arenaKey = "arena_1";
    if (arenaKeyMax.IsNullOrEmpty()) arenaKeyMax = arenaKey;
    if (!decks.Contains(currentNation)) currentNation = CardInfo::Nation::USA;
    for (auto nation : Nations)
        nationCurrentDeck.Set(nation, std::clamp(nationCurrentDeck.Get(nation), 0, decks[nation]->cards.Count() - 1));
    SetPlayerOffers(args.playerOffers, playerData);

    // The tutorial plays with cards of its own; the real ones wait with GlobalController until it ends.
    // Both share the deck objects.
    if (globalController.isMainTutorialActive) {
        globalController.cardsAfterTutorial = {};
        for (auto& [cardType, card] : cards)
            globalController.cardsAfterTutorial.Add(cardType, New<CardProfile>(*card));
        globalController.decksAfterTutorial = decks.Copy();
        globalController.slotsAfterTutorial = ReadSlots(args.slots);
        globalController.experienceAfterTutorial = args.experience;
        StageTutorial(playerData, triggerSystem, args);
    } else {
        globalController.cardsAfterTutorial = nullptr;
        globalController.decksAfterTutorial = nullptr;
    }
}

// The server doesn't say when the player last took a weekly offer.
void ProfileData::SetPlayerOffers(Ref<PlayerOffers> offers, const PlayerData& playerData) {
    playerOffers = OrEmpty(offers);
    for (auto& offer : playerOffers->weeklyOffers)
        offer->lastBuy = playerData.weeklyOffersLastBuy.Get(offer->offerId, 0);
}

// Shows the profile as the scripted tutorial tells its story so far.
void ProfileData::StageTutorial(const PlayerData& playerData, TriggerSystem& triggerSystem,
                                const GetProfileServerArgs& args) {
    using Bool = TriggerBoolParameters;
    auto isSet = [&](Bool parameter) { return triggerSystem.GetBoolValue(parameter).value_or(false); };
    auto tutorialChest = [&] {
        auto slot = EmptySlot();
        slot->chestType = ChestType::Tutorial;
        slot->arena = slot->openCost = 1;
        slot->totalTime = 3;
        slot->timeToOpen = slot->autoTimeToOpen = -1;
        return slot;
    };
    auto chestAfter = [&](Bool end, Bool openStart) {
        auto slot = tutorialChest();
        if (isSet(end)) {
            slot->timeToOpen = 0;
            triggerSystem.SetBoolParameter(openStart, true);
        }
        return slot;
    };
    auto oneEach = [&] {
        for (auto card : {CardType::TacticalArtilleryAttack, CardType::DeployTwoShermans}) cards[card]->cardCount = 1;
    };
    auto rookie = [&](int count, int level) {
        cards[CardType::DeployRookie]->cardCount = count;
        cards[CardType::DeployRookie]->cardLevel = level;
    };

    const int step = playerData.completedStepBattleTutorial;
    const bool firstOpened = isSet(Bool::is_first_chest_open_click);
    const bool secondOpened = isSet(Bool::is_second_chest_open_click);
    ammo = AmmoInTutorial(args.ammo, triggerSystem, step);
    bool isCommanderHidden = !secondOpened;
    if (step == -1 || !firstOpened) {
        slots[0] = step == -1 ? EmptySlot() : chestAfter(Bool::is_first_chest_end, Bool::is_first_chest_open_start);
        rookie(1, 0);
        oneEach();
    } else if (step == 0) {
        slots[0] = EmptySlot();
        int level = args.cards["DeployRookie"]->cardLevel;
        if (level < 2) rookie(level ? 0 : 2, level);  // beyond that he has trained them by himself
        oneEach();
    } else if (!secondOpened) {
        slots[0] = chestAfter(Bool::is_second_chest_end, Bool::is_second_chest_open_start);
        oneEach();
    } else {
        isCommanderHidden = false;
        if (step == 2) slots[0] = tutorialChest();
        if (step == 1) slots[0] = EmptySlot();
    }
    if (isCommanderHidden) RemoveTutorialCommander();
}

int AmmoInTutorial(int ammo, const TriggerSystem& triggerSystem, int completedStep) {
    auto isSet = [&](TriggerBoolParameters flag) { return triggerSystem.GetBoolValue(flag).value_or(false); };
    int unseen = completedStep == -1                                          ? 39
                 : !isSet(TriggerBoolParameters::is_first_chest_open_click)  ? 34
                 : completedStep == 0                                        ? 22
                 : !isSet(TriggerBoolParameters::is_second_chest_open_click) ? 17
                 : completedStep == 1                                        ? 5
                                                                             : 0;
    // He may have spent them long ago, if the device has lost its memory.
    return int(std::max<int64_t>(int64_t(ammo) - unseen, 0));
}

void ProfileData::RemoveTutorialCommander() {
    cards.Remove(CardType::CommanderInfantryOperations);
    auto usa = decks[CardInfo::Nation::USA];
    for (int i = 0; i < 3; ++i) usa->cards[i].Remove(CardType::CommanderInfantryOperations);
}

int ProfileData::GetArenaMaxNumber() const {
    const std::string& key = arenaKeyMax;
    int number = 0;
    if (key.size() <= 6 || std::from_chars(key.data() + 6, key.data() + key.size(), number).ec != std::errc())
        throw FormatException("no arena number in \"" + key + "\"");
    return number;
}

int ProfileData::GetUserStatistic(UserStatisticType type) const {
    return userStatistic->GetUserStatisticByUserStatisticType(NameOf(type));
}

List<CardInfo::CardType> ProfileData::GetCurrentDeck() const {
    return decks[currentNation]->cards[nationCurrentDeck[currentNation]];
}

int ProfileData::GetCardCount(CardType cardType) const {
    auto card = cards.Get(cardType);
    return card ? card->cardCount : 0;
}

int ProfileData::GetCardLevel(CardType cardType) const {
    auto card = cards.Get(cardType);
    return card ? card->cardLevel : 0;
}

bool ProfileData::IsLeaderCaln() const {
    if (!InClan()) return false;
    auto member = clan->membersData.Find([&](auto& other) { return other->userId == serverUserId; });
    return member && member->clanMemberType == ClanInfo::MemberType::Leader;
}

int ProfileData::GetPowerCards(CardInfo::CardRarity cardRarity) const {
    return powerCards.IsNull() ? 0 : powerCards.Get(cardRarity);
}

Ref<ClanWarUserDynamicData> ProfileData::OwnWar() const {
    return userInClanDynamicData ? userInClanDynamicData->clanWarUserDynamicData : nullptr;
}

int ProfileData::GetInfluencePoints() const {
    auto war = OwnWar();
    return InClan() && war ? war->influencePoints : 0;
}

}
