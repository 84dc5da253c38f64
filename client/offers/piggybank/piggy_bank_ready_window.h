#pragma once
#include "client/ui/window_behaviour.h"
#include "engine/motion/animator.h"

namespace Kestrova::Client {

struct LootFromChestData;

// Celebrates the piggy bank: it is full, or it opens.
class PiggyBankReadyWindow : public WindowBehaviour {
public:
    CLASS(PiggyBankReadyWindow, WindowBehaviour)
    NEEDS(
        (Reference<class BuyPiggyBankWindow>) _buyPiggyBankWindow,
        (Reference<class HorizontalScrollSnap>) _horizontalScrollSnap,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class PanelBattleTabs>) _panelBattleTabs)
    FIELDS((Link<Animator>) animator)  // its states "bank_ready" and "bank_open" have a button each
    CALLS(OnConfirmClick, OnHideAndOpenChest)

    void Show() override;
    void ShowOpen(Ref<LootFromChestData> loot);
    void Close() override;
    void OnConfirmClick();
    void OnHideAndOpenChest();

private:
    Ref<LootFromChestData> _lootChest;  // until he has seen it
};

}
