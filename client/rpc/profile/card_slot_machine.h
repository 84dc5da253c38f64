#pragma once
#include "common/data/card.h"

namespace Kestrova::Client {

// Battles fill the machine; charged, it offers a card and grants copies of it, more of them for ammo.
MESSAGE(ChangeCardSlotMachineGameArgs, (int) newCardSlotMachineGame);
MESSAGE(ReceiveCardInCardSlotMachineArgs, (CardInfo::CardType) cardType);
MESSAGE(ChooseCardInCardSlotMachineArgs, (int) cardCount, (int64_t) coolDown);
MESSAGE(BuyCardByAmmoCardSlotMachineArgs, (int) cardCount, (int) resultAmmo, (int64_t) coolDown);
MESSAGE(BuyCardByDogTagsCardSlotMachineArgs,
    (int) cardCount,
    (int) resultDogTags,
    (int) resultAmmo,
    (int64_t) coolDown);

}
