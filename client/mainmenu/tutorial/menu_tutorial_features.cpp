#include "client/mainmenu/tutorial/menu_tutorial_features.h"
#include "base/log/log.h"
#include "client/common/global_controller.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/deck/screen/nation_group.h"
#include "client/mainmenu/battle_controller.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/mainmenu/days/daily_controller.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/offers/offer_sale_controller.h"
#include "client/offers/offer_starter_controller.h"
#include "client/ui/window_line_controller.h"
#include "common/strings.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

using enum TutorialTriggersList;
using enum TriggerBoolParameters;

MenuTutorialFreeChest::MenuTutorialFreeChest()
    : MenuTutorialBlock("tutorial_free_chest", {tutorial_free_chest_0, tutorial_free_chest_1}, is_free_chest_start,
                        is_free_chest_end) {}

void MenuTutorialFreeChest::Run(TutorialTriggersList step) {
    if (step == tutorial_free_chest_0) ShowShop();
    else ShowChest();
}

void MenuTutorialFreeChest::ShowShop() {
    WhenSeen([this] { return ButtonOfOther(PanelScreenType::Shop); }, [this](Spot spot) {
        auto screen = PointAt(spot);
        AddText(*screen, TextOf(tutorial_free_chest_0), spot);
        screen->closeOnInteraction = true;
        screen->onClose = [this] {
            Set(is_free_chest_shop);
            SendStep(tutorial_free_chest_0, "Tutorial_32_Shop");
        };
        screen->Show();
    });
}

void MenuTutorialFreeChest::ShowChest() {
    WhenSeen([this] { return menuChestController->dailyChestObj(); }, [this](Spot spot) {
        auto screen = Explain(tutorial_free_chest_1, spot);
        screen->onClose = [this] {
            SendStep(tutorial_free_chest_1, "Tutorial_32.1_FreeChest");
            Set(is_free_chest_end);
            triggerSystem->ForceTriggerReady(NameOf(tutorial_daily_0));
            Set(is_daily_start);
        };
        screen->Show();
    });
}

void MenuTutorialFeature::Run(TutorialTriggersList step) {
    if (LogsStep()) LogStep(step);
    auto show = [=, this](Spot spot) {
        auto finish = [=, this] {
            Set(end);
            SendStep(step, NameForAnalytics());
        };
        auto screen = MakeScreen(spot);
        screen->onClose = [=, this] {
            if (!IsOverWhenShown()) finish();
            OnClosed();
        };
        screen->Show();
        if (IsOverWhenShown()) finish();
    };
    WhenSeen([this] { return Find(); }, show, false);
}

MenuTutorialGloryChest::MenuTutorialGloryChest()
    : MenuTutorialFeature("tutorial_glory_chest", tutorial_glory_chest_0, is_glory_chest_start, is_glory_chest_end) {}
SceneObject* MenuTutorialGloryChest::Find() { return menuChestController->gloryChestObj(); }

MenuTutorialDirectControl::MenuTutorialDirectControl()
    : MenuTutorialFeature("tutorial_direct_control_2", tutorial_direct_control_2, is_direct_control_start,
                          is_direct_control_end) {}
SceneObject* MenuTutorialDirectControl::Find() { return battleController->playBtn; }

Ref<TutorialBuilder> MenuTutorialDirectControl::MakeScreen(const Spot&) {
    auto screen = Popup(tutorial_direct_control_2, {0, -400});
    screen->typeImageInPanel = "directControlPanel";
    screen->textBigPanel = Strings::Get("str_tutorial_quick_tip");
    screen->isDarkBackEnable = screen->closeOnClick = true;
    return screen;
}

MenuTutorialEmoji::MenuTutorialEmoji()
    : MenuTutorialFeature("tutorial_emoji", tutorial_emoji_0, is_emoji_start, is_emoji_end) {}
SceneObject* MenuTutorialEmoji::Find() {
    return deckController->deckControllerReference->nationGroup->panelEmoji->object;
}

MenuTutorialDaily::MenuTutorialDaily()
    : MenuTutorialFeature("tutorial_daily", tutorial_daily_0, is_daily_start, is_daily_end) {}

// The end of the free chest's lesson brings it up.
void MenuTutorialDaily::Run(TutorialTriggersList step) {
    if (triggerSystem->GetBoolValue(is_free_chest_end) != false) MenuTutorialFeature::Run(step);
}

SceneObject* MenuTutorialDaily::Find() {
    return IsOn(PanelScreenType::Battle) ? dailyController->btnDaily.Get() : nullptr;
}

void MenuTutorialDaily::OnClosed() {
    offerSaleController->CheckOffersOnStart();
    offerStarterController->CheckActivateOffer();
}

SceneObject* MenuTutorialTab::Find() {
    bool isOpen = IsOn(PanelScreenType::Battle) && panelBattleTabs->currentBtnIndex == tab;
    return isOpen ? panelBattleTabs->GetButtonObj(tab) : nullptr;
}

MenuTutorialTreasure::MenuTutorialTreasure()
    : MenuTutorialTab("tutorial_treasure", tutorial_treasure_0, is_treasure_start, is_treasure_end, 3) {}
MenuTutorialRaid::MenuTutorialRaid()
    : MenuTutorialTab("tutorial_raid", tutorial_raid_0, is_raid_start, is_raid_end, 2) {}
MenuTutorialClanWar::MenuTutorialClanWar()
    : MenuTutorialTab("tutorial_clan_war", tutorial_clan_war_0, is_clan_war_start, is_clan_war_end, 4) {}

void MenuTutorialRaid::Run(TutorialTriggersList step) {
    if (windowLineController->IsActiveShowWindow()) Log::Debug("Tutorial Raid 1");  // it has to wait
    MenuTutorialTab::Run(step);
}

void MenuTutorialRaid::Rollback() {
    Log::Debug("Tutorial Raid 2");
    MenuTutorialTab::Rollback();
}

}
