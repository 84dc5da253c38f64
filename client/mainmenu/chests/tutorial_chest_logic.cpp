#include "client/mainmenu/chests/tutorial_chest_logic.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "common/data/card_profile.h"
#include "common/utils.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

constexpr int Ammo = 12;
constexpr int SecondsToOpen = 3;

int TutorialChestLogic::Step() const { return _profileController->playerData->completedStepBattleTutorial; }

void TutorialChestLogic::Answer(const char* method, Ref<Record> args) {
    Utils::RpcSendOnClient(*_profile, *New<Invocation>("profile", method, args));
}

void TutorialChestLogic::ShowSlotNecessaryDrop() {
    auto info = New<CommonChestInfo>();
    info->ammo = Ammo;
    info->totalCard = Step() == 1 ? 2 : 1;
    Answer("ShowSlotNecessaryDropClient", New<ShowSlotNecessaryDropClientArgs>(0, info, 0));
}

static Ref<ChestSlot> Charged(DateTime now, int64_t autoTimeToOpen) {
    auto slot = New<ChestSlot>();
    slot->openCost = slot->arena = 1;
    slot->timeToOpen = (now + TimeSpan::FromSeconds(SecondsToOpen) - DateTime::FromUnixSeconds(0)).ticks /
                       (TimeSpan::PerSecond / 1000);
    slot->autoTimeToOpen = autoTimeToOpen;
    slot->totalTime = SecondsToOpen;
    return slot;
}

void TutorialChestLogic::ChargeChest() {
    Answer("ChargeChestClient", New<ChargeChestClientArgs>(Charged(_time->ServerNow(), -1)));
}
void TutorialChestLogic::ChargeLastChest() {
    Answer("ChargeChestClient", New<ChargeChestClientArgs>(Charged(_time->ServerNow(), 0)));
}

void TutorialChestLogic::OpenChest() {
    using enum CardInfo::CardType;
    List<Ref<SlotsCardData>> cards;
    auto add = [&](CardInfo::CardType card) { cards.Add(New<SlotsCardData>(card, 1, None, None)); };
    if (Step() == 0) add(DeployRookie);
    if (Step() == 1) {
        auto count = [&](auto card) { return _globalController->cardsAfterTutorial[card]->cardCount; };
        add(count(DeployTwoShermans) > count(TacticalArtilleryAttack) ? DeployTwoShermans : TacticalArtilleryAttack);
        add(CommanderInfantryOperations);
    }
    auto loot = New<LootFromChestData>();
    loot->ammo = Ammo;
    if (!cards.IsEmpty()) loot->SetCardByNation(NameOf(CardInfo::Nation::None), cards);

    auto empty = New<ChestSlot>();
    empty->chestType = ChestType::None;
    Answer("GetChestLoot", New<GetChestLootArgs>(empty, ChestType::Tutorial, loot, 0, 0));
}

}
