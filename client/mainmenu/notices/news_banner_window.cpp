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
    _currentId = "";
    WindowBehaviour::Hide();
}

void NewsBannerWindow::OnConfirmClick() {
    auto id = _currentId;
    Hide();
    bool isEvent = List<String>{"Alps", "Rates", "DeathTime"}.Contains(id);
    if (isEvent && _panelBattleTabs) _panelBattleTabs->SelectTab(1);
    _screenContainer->MoveToScreen(int(isEvent ? PanelScreenType::Battle : PanelScreenType::Shop));
    if (id == "Emoji") _shopController->ScrollToEmoji();
    if (id == "PowerCards") _shopController->ScrollToSpecial();
}

}
