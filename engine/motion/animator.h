#pragma once
#include "engine/motion/motions.h"
#include "engine/objects/scene_object.h"

namespace Engine {

struct StateInfo {
    int nameHash;
    float normalizedTime;  // 1.5 is the middle of the second turn
    float length;          // seconds
    float frameRate;
};

// Hears what happens to one state of an animator. The state's file names the class and sets its fields.
class StateBehaviour : public Object {
public:
    CLASS(StateBehaviour, Object)
    virtual void OnStateEnter(class Animator&, const StateInfo&) {}
    virtual void OnStateUpdate(Animator&, const StateInfo&) {}
    virtual void OnStateExit(Animator&, const StateInfo&) {}
};

// Plays the motions of its object and of what lies below it. Switched off it stands still and later goes on;
// an object that was hidden begins anew. While it is hidden, nothing that is asked of it counts.
class Animator : public Component {
public:
    CLASS(Animator, Component)
    FIELDS(
        (Ref<Motions>) motions,
        (float, 1) speed,
        (bool) waits)  // until somebody plays a state
    CALLS(Play, SetTrigger)

    bool rests = false;  // for a moment, while somebody else moves its object

    void Play(String state);              // from its beginning
    void Stop() { isPlaying = false; }
    void Sample(String state, float seconds);  // shows that moment and stands still

    void SetFlag(std::string_view name, bool value) { Set(name, value, false); }
    void SetNumber(std::string_view name, float value) { Set(name, value, false); }
    void SetTrigger(String name) { Set(name, 1, true); }  // stays set until a way between states uses it
    void ResetTrigger(std::string_view name) { Set(name, 0, false); }
    float Number(std::string_view name) const;
    bool Flag(std::string_view name) const { return Number(name) != 0; }

    String StateName() const;
    bool IsInitialized() const { return isInitialized; }  // was active once
    static int Hash(std::string_view stateName);

    static void RunAll();  // by the frame

    void OnShown() override;
    void OnHidden() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Parameter {
        String name;
        float value;
        bool isTrigger;
    };

    void Set(std::string_view name, float value, bool isTrigger);
    void Run(float seconds);
    void Enter(int next);
    void Leave();
    int NextState();  // -1: stay
    bool IsOpen(const Motions::Transition& way) const;
    void UseTrigger(const Motions::Transition& way);
    void CallEvents(float from, float until);
    void CallEvent(const MotionClip::Event& event);
    void Show(float seconds);
    StateInfo Info() const;
    void Tell(void (StateBehaviour::*what)(Animator&, const StateInfo&));

    int state = -1;
    float time = 0;
    bool isPlaying = false, isNew = false, isInitialized = false;
    std::vector<Parameter> parameters;
    std::vector<std::vector<std::unique_ptr<StateBehaviour>>> behaviours;  // of each state, made when it first begins
    std::vector<Link<SceneObject>> targets;  // of the current clip's tracks
};

}
