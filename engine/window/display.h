#pragma once
#include "engine/draw/stage.h"
#include "engine/sound/speaker.h"
#include "engine/window/window.h"

namespace Engine {

class Camera;

// The game in a window: what the player does goes into each frame, and what the scene holds is seen and heard at
// its end.
class Display {
public:
    Display(const char* title, int width, int height);

    void RunFrame();
    void Run();   // frames until the game quits
    void Draw();  // the scene as it stands; each of these frames does so
    void SavePicture(const std::string& path) const { window.SavePicture(path); }

private:
    void Take(const WindowEvent& event);
    void DrawWorld(const Camera& camera);
    void DrawCanvases();

    Window window;
    Speaker speaker;
    Stage stage;
    std::vector<Camera*> cameras;
    View view{stage.atlas, stage.models};
    Painter canvases{stage.atlas, stage.models};
    bool isRunning = false, isAway = false;
};

}
