#include "client/shop/shop_controller.h"
#include "client/common/global_controller.h"
#include "client/ui/horizontal_scroll_snap.h"

namespace Kestrova::Client {

void ShopController::OpenScreen() { _pager->MoveToScreen(int(PanelScreenType::Shop)); }

}
