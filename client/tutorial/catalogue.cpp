#include "client/tutorial/menu_tutorial_direct_control_properties.h"
#include "client/tutorial/menu_tutorial_path_line_positions.h"
#include "client/tutorial/tutorial_arrow.h"
#include "client/tutorial/tutorial_big_panel.h"
#include "client/tutorial/tutorial_block.h"
#include "client/tutorial/tutorial_flashlight.h"
#include "client/tutorial/tutorial_general_card.h"
#include "client/tutorial/tutorial_hand.h"
#include "client/tutorial/tutorial_hand_trail.h"
#include "client/tutorial/tutorial_indicators.h"
#include "client/tutorial/tutorial_object_container.h"
#include "client/tutorial/tutorial_object_on_click.h"
#include "client/tutorial/tutorial_popup.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Tutorial) {
    SceneObject<TutorialPanel>();
    SceneObject<TutorialObjectOnClick>();
    SceneObject<TutorialGeneralCard>();
    Component<TutorialPopup>();
    Component<TutorialInteractionZone>();
    Component<TutorialArrow>();
    Component<TutorialHand>();
    Component<TutorialHandTrail>();
    Component<TutorialTrail>();
    Component<TutorialFlashlight>();
    Component<TutorialIndicators>();
    Component<TutorialBigPanel>();
    Component<TutorialBlock>();
    Component<TutorialObjectContainer>();
    Component<TutorialObject>();
    Component<MenuTutorialDirectControlProperties>();
    Component<MenuTutorialPathLinePositions>();
}

}
