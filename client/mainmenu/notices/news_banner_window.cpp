#include "client/mainmenu/notices/news_banner_window.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/shop/shop_controller.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void NewsBannerWindow::Show(String idNews) {
    auto item = _referencesContainers->iconResourcesMenu->GetNewsBannerInfo(idNews);
    if (!item) return;
    _currentId = idNews;
    titleText->text = Strings::Get(item->nameId + "_title");
    descriptionText->text = Strings::Get(item->nameId + "_description");
    iconImg->picture = item->iconBig;
    iconImg->SetNativeSize();
    iconImg->object->SetLocalPosition({item->pos.x, item->pos.y});
    ShowLine();
}

void NewsBannerWindow::Hide() {
    if (isShowing) _profileController->SetNewsBannerIsShown(_currentId, true);
    WindowBehaviour::Hide();
}

void NewsBannerWindow::OnConfirmClick() {
    Hide();
    bool isEvent = List<String>{"Alps", "Rates", "DeathTime"}.Contains(_currentId);
    if (isEvent && _panelBattleTabs) _panelBattleTabs->SelectTab(1);
    _screenContainer->MoveToScreen(int(isEvent ? PanelScreenType::Battle : PanelScreenType::Shop));
    if (_currentId == "Emoji") _shopController->ScrollToEmoji();
    if (_currentId == "PowerCards") _shopController->ScrollToSpecial();
}

}
