#pragma once
#include <string>
#include <vector>
#include "base/values/names.h"
#include "engine/objects/scene_object.h"
#include "engine/time/routine.h"

namespace Kestrova::Client {

// What a player would do, one thing after the other:
//     wait 4; clear; tap PlayBtn; wait-for Place1; wait 2; drag Place1 -5,12; picture battle.png; quit
// A name is that of an object that is shown; of several with the same name the end of its path finds one. It counts as
// shown once nothing around it fades any more. A touch waits until the object is there and nothing
// covers it. A drag also ends at a point of the field: drag Place1 -5,12
struct Step {
    std::string action;
    std::vector<std::string> words;
};
std::vector<Step> ReadSteps(const std::string& text);  // throws on what nobody could do
double ReadSeconds(const std::string& text);
Vector2 ReadSize(const std::string& text);  // of a screen: "1080,1920"

// What a button would: "NotificationWnd.Show(leave_clan,yes)"
void CallByText(const std::string& call);

// Where its middle is seen, whether it lies on a canvas or stands on the field
Vector2 OnScreen(const SceneObject& object);

Routine Play(std::vector<Step> steps, std::function<void(std::string path)> savePicture);

}
