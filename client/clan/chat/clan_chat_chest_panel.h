#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

// The clan's chest: how many levels it has got by won medals, and what it holds now
class ClanChatChestPanel : public BaseBehaviour {
public:
    CLASS(ClanChatChestPanel, BaseBehaviour)
    NEEDS((class ClanParamsList*) _clanParamsList, (class ChestRangeDataController*) _chestRangeDataController)
    FIELDS((Link<Text>) countMedals, (Link<Text>) countCards, (Link<Text>) countAmmo)
    CALLS(ClickClanChest)

    Event<> OnClickClanChestBtn;

    void Show(int levelChest);
    void Hide() { object->SetActive(false); }

private:
    void ClickClanChest() { OnClickClanChestBtn(); }
};

}
