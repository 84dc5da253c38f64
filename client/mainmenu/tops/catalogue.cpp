#include "client/mainmenu/tops/top_players_controller.h"
#include "client/ui/button_click_handler.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Tops) {
    Component<TopPlayersController>();
    Component<TopPlayersSlot>();
}

}
