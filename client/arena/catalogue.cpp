#include "framework/injection/catalogue.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/battleparts/squad_visualizer.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/game_timer.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/controllers/restore_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/tutorial/arena_tutorial_controller.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_visualizer.h"
#include "client/arena/ui/victory_panel.h"

namespace Kestrova::Client {

CATALOGUE(Arena) {
    SceneObject<GameTimer>();
    SceneObject<ArenaLoader>();
    SceneObject<PlayerController>();
    SceneObject<RestoreController>();
    SceneObject<SquadsController>();
    SceneObject<BottomPanelView>();
    SceneObject<VictoryPanel>();
    SceneObject<ArenaTutorialController>();
    Component<Squad>();
    Component<SquadVisualizer>();
    Component<Arena::CardVisualizer>("HandCard");  // the collection's has the plain name
}

}
