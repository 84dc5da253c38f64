// What a frame of a large, quiet scene costs without drawing: 2,000 objects with 5,000 components, of which 200 act
// in each frame; then twice as much. Nothing may be allocated.
#include "bench/frames.h"
#include "engine/objects/catalogue.h"
#include "engine/scenes/scenes.h"
#include "engine/time/clock.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "engine/ui/text.h"

using namespace Engine;

namespace {

class Still : public Component {
public:
    CLASS(Still, Component)
};

class Spinner : public Component {
public:
    CLASS(Spinner, Component)
    void OnFrame() override { object->SetLocalAngles({0, float(Clock::Time() * 90), 0}); }
};

CLASS_CATALOGUE(Bench) {
    Component<Still>();
    Component<Spinner>();
}

void Fill(int objects) {
    auto* canvas = Scenes::Make("Canvas");
    canvas->Add<Canvas>();
    for (int group = 0; group < objects / 20; ++group) {
        auto* parent = Scenes::Make("Group", canvas);
        parent->Add<Column>();
        for (int i = 0; i < 19; ++i) {
            auto* object = Scenes::Make("Row", parent);
            object->Add<Still>();
            object->Add<Image>();
            if (i % 2) object->Add<Text>()->text = "A row of a list";
            if (i < 2) object->Add<Spinner>();
        }
    }
}

void Measure(int objects) {
    Frame::Reset();
    Clock::UseManual(0.016f);
    Fill(objects);
    for (int i = 0; i < 20; ++i) Frame::Run();
    MeasureFrames(objects, "objects", 2000, [] {});
}

}

int main() {
    Measure(2000);
    Measure(4000);
    Frame::Reset();
}
