#include "client/rpc/profile/card_slot_machine.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

using CardType = CardInfo::CardType;

static const CardSlotMachineData& MachineRules(const Player& player) {
    return *player.cardSlotMachineParams->cardSlotMachineData;
}

static List<Ref<LevelSlotMachineData>> Levels(const Player& player) {
    return MachineRules(player).GetLevelSlotMachineData(player.Arena());
}

// The higher his level, the more likely is a rare card.
static CardType Draw(Player& player) {
    int luck = player.Between(1, 100);
    auto& level = *Levels(player)[player.cardSlotMachineProfile->cardSlotMachineLevel];
    for (auto& [rarity, percent] : level.cardDropPercentByRarity) {
        auto cards = player.CardsOf(rarity);
        if ((luck -= percent) <= 0 && !cards.IsEmpty()) return cards[player.Between(0, cards.Count() - 1)]->key;
    }
    return CardType::DeployRookie;  // none of that rarity is unlocked yet
}

// Battles fill the machine; the first two cards need none. What it has drawn stays until he takes it.
static void Charge(Player& player, int price) {
    auto& machine = *player.cardSlotMachineProfile;
    if (machine.cardType == CardType::None) {
        if (machine.stepsCardSlotMachine == 2 && machine.currentCountBattles < MachineRules(player).countBattles)
            throw Refusal("the machine isn't full yet");
        player.PayDogTags(price);
        if (price) player.TellBalances();
        machine.cardType = Draw(player);
    }
    player.Tell(New<ReceiveCardInCardSlotMachineArgs>(machine.cardType));
}

static const CardRaritySlotMachineData& MachineOffer(const Player& player) {
    auto type = player.cardSlotMachineProfile->cardType;
    if (type == CardType::None) throw Refusal("the machine has drawn no card");
    return *MachineRules(player).cardRaritySlotMachineData[NameOf(player.DataOf(type).cardRarity)];
}

// Each card that he takes before the streak ends leads to the next level. Gives the streak's end.
static int64_t Take(Player& player, int count) {
    auto& machine = *player.cardSlotMachineProfile;
    player.AddCards(machine.cardType, count);
    machine.cardType = CardType::None;
    machine.isChoiceCard = false;
    machine.AddStepsCardSlotMachine(1);
    machine.currentCountBattles = 0;
    bool isRunning = machine.cardSlotMachineLevel == 0 || Now() < machine.cardSlotMachineEndTime;
    if (machine.stepsCardSlotMachine == 2 && isRunning) {
        machine.cardSlotMachineLevel = std::min(machine.cardSlotMachineLevel + 1, Levels(player).Count() - 1);
        if (machine.cardSlotMachineLevel == 1)
            machine.cardSlotMachineEndTime = Now() + MachineRules(player).cardSlotMachineCoolDown * Second;
    }
    return machine.cardSlotMachineEndTime;
}

REQUESTS(SlotMachine) {
    On("profile.chargeCardSlotMachine", [](Player& player) { Charge(player, 0); });  // he has seen an advertisement
    On("profile.chargeCardSlotMachineOnBuy", [](Player& player) {
        Charge(player, player.shopListData->cardSlotMachineChargePrice);
    });
    On("profile.choiceCardSlotMachine", [](Player& player) {
        auto& machine = *player.cardSlotMachineProfile;
        machine.isChoiceCard = machine.cardType != CardType::None;
    });
    On("profile.getCardCountCardSlotMachine", [](Player& player) {
        int count = MachineOffer(player).countCards;
        player.Tell(New<ChooseCardInCardSlotMachineArgs>(count, Take(player, count)));
    });
    On("profile.getExtraCardCountByAmmoCardSlotMachine", [](Player& player) {
        auto& offer = MachineOffer(player);
        player.PayAmmo(offer.priceForCountExtraCards);
        auto end = Take(player, offer.countExtraCards);
        player.Tell(New<BuyCardByAmmoCardSlotMachineArgs>(offer.countExtraCards, player.ammo, end));
    });
    On("profile.resetCooldownCardSlotMachine", [](Player& player) {
        auto& machine = *player.cardSlotMachineProfile;
        machine.cardSlotMachineLevel = machine.currentCountBattles = 0;
        machine.cardSlotMachineEndTime = 0;
    });
}

}
