#include "client/mainmenu/mail/mail_player_btn.h"
#include "client/mainmenu/mail/mail_post_controller.h"
#include "client/mainmenu/mail/mail_post_message.h"
#include "client/ui/button_click_handler.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Mail) {
    SceneObject<MailPostController>();
    Component<MailPostSlot>();
    Component<MailPostMessage>();
    Component<RewardData>();
    Component<MailPlayerBtn>();
}

}
