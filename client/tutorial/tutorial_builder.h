#pragma once
#include <functional>
#include <optional>
#include <vector>
#include "base/values/enumeration.h"
#include "base/values/list.h"
#include "engine/objects/scene_object.h"

namespace Kestrova::Client {

class TutorialPanel;

// Which touches reach the game. Both at once: Click | Drag.
PLAIN_ENUM(InteractionZoneMode, None, Click, Drag)
constexpr InteractionZoneMode operator|(InteractionZoneMode a, InteractionZoneMode b) {
    return InteractionZoneMode(int(a) | int(b));
}

// One screen of the tutorial:
//
//     auto screen = tutorialPanel->CreateBuilder();
//     screen->mode = Mode::SimplePopupAnimation;
//     screen->textPopupAnimation = Strings::Get("str_tutorial_first_chest");
//     screen->popupPositionAnimation = {0, place.y + 300};
//     screen->handAnimation = {.points = {place}};
//     screen->interactionZone = {.mode = InteractionZoneMode::Click, .position = place, .lockedTarget = chest};
//     screen->closeOnInteraction = true;
//     screen->Show();
//
// Places are counted from the middle of the overlay, where a phone's screen is 640 wide and 1138 high; those of a thing
// with a parent, from the parent.
class TutorialBuilder : public Shared {
public:
    TutorialBuilder(TutorialPanel* panel, bool isMirrored);

    // Brings it up as soon as the screens before it are gone. Until then it may still be changed.
    void Show();
    void Clear();  // it is as new

    Link<TutorialPanel> tutorialPanel;

    MEMBER_PLAIN_ENUM(Mode, Empty, SimplePopup, SimplePopupAnimation, MultyPopup, SimpleDialog, Arrowed, ArrowOnly)
    Mode mode = Mode::SimplePopup;

    // What it says. The tags are a popup's tips: 0 to 2 point down, 3 to 5 up, each from left to right.
    String textPopup;  // also the arrow's
    Vector2 popupPosition;
    List<int> popupTags;
    String textPopup2;
    Vector2 popupPosition2;
    int popupTag2 = -1;
    float popupWidth2 = 280;
    String textPopupAnimation;
    Vector2 popupPositionAnimation;
    List<int> popupTagsAnimation;
    bool isMirrored;  // it is shown by the second animated popup
    String textDialog;
    Vector2 dialogPosition;
    String typeImageInPanel = "";  // of the big panel: "mobpanel", "directControlPanel", "privacyPolicyShow"
    String textBigPanel = "";

    // What it points at
    Link<SceneObject> target;  // if not the zone's: when an unfolded phone has it elsewhere, the screen goes along
    bool isDarkBackEnable = false;
    bool tapToContinue = false;
    std::vector<Vector2> indicators;
    MEMBER_PLAIN_ENUM(FlashLightType, Default, Circle)
    struct FlashLight {
        Vector2 position;
        Vector2 size;     // as a scale
        float angle = 0;  // the screen itself shows neither this nor the type; TutorialFlashlight::ChangeRect does
        FlashLightType type = FlashLightType::Default;
        float alpha = 0;
    };
    std::optional<FlashLight> flashLight;
    MEMBER_PLAIN_ENUM(ArrowType, None, Simple, Arrow45)
    struct Arrow {
        ArrowType type = ArrowType::None;
        Vector2 position;
        float rotation = 0;  // 0 points to the right
        Link<SceneObject> parent;
    } arrow;
    struct HandAnimation {
        std::vector<Vector2> points;  // from one to the next, again and again; a single one is tapped
        float length = 0;             // seconds
        Link<SceneObject> parent;
        bool isFlipX = false;
    } handAnimation;

    // What the player can do. Without an interaction zone nothing gets through to the game.
    struct InteractionZone {
        InteractionZoneMode mode = InteractionZoneMode::None;
        Vector2 position;
        Vector2 size = {100, 100};
        Link<SceneObject> lockedTarget;  // gets the touches, whatever of the game lies under the finger
        Link<SceneObject> parent;
    } interactionZone;
    std::function<void(SceneObject*)> onClick;  // a touch went through to this object
    bool closeOnInteraction = false;
    bool closeOnClick = false;             // beside the zone
    std::function<void()> onClose;
    bool unlockRaycastsImmediate = false;  // the game feels touches as soon as the screen begins to fade out
    bool showAfterWrongClick = false;      // brings up the zone alone, at once
    std::shared_ptr<void> pause;           // of the battle, until the screen is gone

    // Such a place, for an element of the overlay.
    static Vector3 InWorld(Vector2 place, const SceneObject& element, const SceneObject* parent) {
        return (parent ? parent : element.Parent())->World().At({place.x, place.y, 0});
    }
};

}
