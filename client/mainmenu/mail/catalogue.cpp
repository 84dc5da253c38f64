#include "client/common/analytics/analytics_controller.h"
#include "client/common/localisation/strings_initializer.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/mail/mail_player_btn.h"
#include "client/mainmenu/mail/mail_post_controller.h"
#include "client/mainmenu/mail/mail_post_message.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/notification_wnd.h"
#include "common/content/references_containers.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(Mail) {
    SceneObject<MailPostController>();
    Component<MailPostSlot>();
    Component<MailPostMessage>();
    Component<RewardData>();
    Component<MailPlayerBtn>();
}

}
