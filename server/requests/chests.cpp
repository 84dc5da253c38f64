/*
 * Answers the client's requests about chests: unlocking them, opening them and exchanging cards
 * they offered. The state lies in the player's slots, where timeToOpen tells the phase: negative
 * while nobody has begun to unlock the chest, then the moment at which it opens. The menu slots go
 * through Unlock and later OpenSlot, while the free and the glory chest stay in their slots and
 * only get a new time. All openings end in Open, which sends the loot. A request that breaks a
 * rule throws a Refusal.
 */
#include <cmath>
#include "client/rpc/profile/chests.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

// These two follow the menu's slots 0 to 3, so slotNumber < FreeSlot picks out the chests that
// have to be unlocked.
constexpr int FreeSlot = 4, GlorySlot = 5;

// The caller brings the slot into its new state first, because left is what the client gets to see
// beside the loot.
static void Open(Player& player, Ref<ChestSlot> left, ChestType type, int arena) {
    auto [loot, charge] = player.Open(type, arena);
    player.Tell(New<GetChestLootArgs>(left, type, loot, charge, player.piggyBankProfile->endCoolDown));
}

// Opens the chest in one of the four slots of the menu, which is empty from then on.
static void OpenSlot(Player& player, int number) {
    // Holds on to the old chest, whose type and arena are still needed after a new slot has taken
    // its place.
    auto chest = player.slots[number];
    auto empty = player.slots[number] = New<ChestSlot>();
    empty->slotNumber = number;
    empty->chestType = ChestType::None;
    Open(player, empty, chest->chestType, chest->arena);
}

static void OpenUnlocked(Player& player, int number) {
    auto& slot = player.Slot(number);
    // The sign has a test of its own: a negative time isn't a moment gone by, but a chest that
    // nobody has begun to unlock.
    if (slot.timeToOpen < 0 || !HasCome(slot.timeToOpen)) throw Refusal(Format("slot {0} is still locked", number));
    OpenSlot(player, number);
}

// Each card of a chest can be exchanged once, for the one that was offered.
template <class Wish> static void Exchange(Player& player, const Wish& wish, CardInfo::CardType SlotsCardData::*offer) {
    // The member pointer says which of a card's two offers the wish is held against. Key, offer
    // and count must all match, so the client can't ask for more cards than the chest gave.
    auto& offered = player.offeredCards;
    int place = offered.FindIndex([&](auto& card) {
        return card->key == wish.oldCardType && (*card).*offer == wish.newCardType && card->count == wish.countCards;
    });
    if (place < 0) throw Refusal("no chest offers him " + NameOf(wish.newCardType));
    // The whole entry goes, and with it the card's other offer.
    offered.RemoveAt(place);
    player.TakeBackCards(wish.oldCardType, wish.countCards);
    player.AddCards(wish.newCardType, wish.countCards);
}

// One at a time. The menu has four slots for them.
static const ChestSlot* Unlocking(const Player& player) {
    // The free and the glory slot are left out, since their times run on without keeping a menu
    // chest from being unlocked.
    for (auto& slot : player.slots)
        if (slot->slotNumber < FreeSlot && !HasCome(slot->timeToOpen)) return &*slot;
    return nullptr;
}

static void Unlock(Player& player, ChestSlot& slot) {
    // totalTime is in seconds and the clock in milliseconds, hence the factor.
    slot.timeToOpen = Now() + slot.totalTime * Second;
    player.Tell(New<ChargeChestClientArgs>(&slot));
}

// Takes the first waiting chest in the order of the slots. It does nothing while another is being
// unlocked, so it can be called at any moment.
void Player::UnlockNextChest() {
    if (!HasFromPass("chest_speedup") || Unlocking(*this)) return;
    for (auto& slot : slots)
        if (slot->slotNumber < FreeSlot && slot->chestType != ChestType::None && slot->timeToOpen < 0)
            return Unlock(*this, *slot);
}

REQUESTS(Chests) {
    On("profile.chargeChest", [](Player& player, ChargeChestArgs& wish) {
        auto& slot = player.Slot(wish.slotNum);
        if (auto* other = Unlocking(player))
            throw Refusal(Format("the chest in slot {0} is being unlocked", other->slotNumber));
        Unlock(player, slot);
    });
    On("profile.speedUpOpeningChest", [](Player& player, SpeedUpOpeningChestArgs& wish) {
        auto& slot = player.Slot(wish.slotNum);
        if (slot.timeToOpen < 0) throw Refusal(Format("nobody unlocks slot {0}", wish.slotNum));
        // Never earlier than now: with 600 seconds left and a speed-up of 900, the chest opens at
        // once.
        slot.timeToOpen = std::max(slot.timeToOpen - slot.timeSpeedUp * Second, Now());
        auto& menu = *player.menuParamsList->menuParamsData;
        // Counts first, then compares. With a limit of 3 the third speed-up sets the cooldown, and
        // a fourth would set it anew.
        if (++player.slotSpeedUpCount >= menu.slotTimeSpeedUpCount)
            player.slotSpeedUpCooldown = Now() + menu.slotTimeSpeedUpCooldown * Second;
        player.Tell(New<UpdateChestSlotArgs>(&slot));
    });
    On("profile.resetSlotSpeedUpCount", [](Player& player) { player.slotSpeedUpCount = 0; });

    // The tutorial's last chest unlocks by itself.
    On("profile.checkAutoChargeChest", [](Player& player) {
        for (auto& slot : player.slots)
            if (slot->chestType == ChestType::Tutorial && slot->timeToOpen < 0) slot->timeToOpen = Now();
        // Has to follow the loop: the tutorial's chest has its time by now and isn't mistaken for
        // one that waits.
        player.UnlockNextChest();
    });

    On("profile.openChest", [](Player& player, OpenChestArgs& wish) { OpenUnlocked(player, wish.slotNum); });
    On("profile.openTutorialChest", [](Player& player) {
        // The place in the list serves as the slot's number, which OpenSlot keeps equal.
        int place = player.slots.FindIndex([](auto& slot) { return slot->chestType == ChestType::Tutorial; });
        if (place < 0) throw Refusal("he has no chest of the tutorial");
        OpenUnlocked(player, place);
    });
    // Which costs less the sooner the chest would open by itself.
    On("profile.openChestForce", [](Player& player, OpenChestForceArgs& wish) {
        auto& slot = player.Slot(wish.slotNum);
        // The share of the time that is left, or 1 if nobody has begun. With 1800 of 3600 seconds
        // left and an openCost of 50 he pays 25. Rounding up makes the last second still cost 1,
        // and the clamp makes a chest that is ready cost nothing.
        double left = slot.timeToOpen < 0 ? 1 : (slot.timeToOpen - Now()) / 1000. / slot.totalTime;
        player.PayDogTags(int(std::ceil(std::clamp(left, 0., 1.) * slot.openCost)));
        player.TellBalances();
        OpenSlot(player, wish.slotNum);
    });

    // There is a free chest each half of the time, and two are kept at most.
    On("profile.openFreeChest", [](Player& player) {
        auto& slot = player.Slot(FreeSlot);
        // Half of totalTime in milliseconds: seconds times 1000, divided by 2.
        int64_t half = slot.totalTime * 500;
        if (!HasCome(slot.timeToOpen - half)) throw Refusal("the next free chest isn't there yet");
        // timeToOpen is when two chests are there; one is there half a period earlier. Say a
        // period is 8 hours and timeToOpen is 12:00. Opening at 9:00 moves it to 16:00, so the
        // next chest comes at 12:00. Opening at 20:00 counts from 20:00 and gives 24:00, so the
        // second is there at once, but no third.
        slot.timeToOpen = std::max(slot.timeToOpen, Now()) + half;
        Open(player, &slot, slot.chestType, player.Arena());
    });
    On("profile.openGloryChest", [](Player& player) {
        auto& slot = player.Slot(GlorySlot);
        if (player.medals < slot.medalsToOpen)
            throw Refusal(Format("it takes {0} medals, and he has {1}", slot.medalsToOpen, player.medals));
        // All medals go, also those beyond medalsToOpen.
        player.medals = 0;
        slot.timeToOpen = Now() + slot.totalTime * Second;
        player.TellBalances();
        Open(player, &slot, slot.chestType, player.Arena());
    });

    // Nobody has opened the full piggy bank in time.
    On("profile.resetPiggyBankCharging", [](Player& player) { player.piggyBankProfile->charging = 0; });

    On("profile.changeCardInChest", [](Player& player, ChangeCardInChestArgs& wish) {
        Exchange(player, wish, &SlotsCardData::changeableCard);
    });
    On("profile.chooseCardInChest", [](Player& player, ChooseCardInChestArgs& wish) {
        Exchange(player, wish, &SlotsCardData::alternativeForChoice);
    });

    On("profile.showSlotNecessaryDrop", [](Player& player, ShowSlotNecessaryDropArgs& wish) {
        auto& slot = player.Slot(wish.slotNum);
        player.Tell(New<ShowSlotNecessaryDropClientArgs>(
            wish.slotNum, player.InfoOf(slot.chestType, slot.arena), player.dogTags));
    });
    On("profile.showCommonArenaChestInfo", [](Player& player, ShowCommonArenaChestInfoArgs& wish) {
        player.Tell(New<ShowCommonChestInfoClientArgs>(
            wish.chestType, player.InfoOf(wish.chestType, player.Arena())));
    });
    On("profile.getChestInfoDrop", [](Player& player, GetChestInfoArgs& wish) {
        player.Tell(New<ShowNecessaryChestInfoDropClientArgs>(
            player.InfoOf(wish.chestType, wish.arena), player.dogTags));
    });
}

}
