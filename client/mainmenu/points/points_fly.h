#pragma once
#include "base/values/event.h"
#include "client/ui/points_pool.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Lets a swarm of icons fly from a reward to its counter in the top bar, which counts along. A gain of more icons than
// there are ends with a jump to the true value.
class PointsFly : public BaseBehaviour {
public:
    CLASS(PointsFly, BaseBehaviour)
    NEEDS(
        (Reference<class AudioManager>) _audioManager,
        (class ExpForLevelList*) _expForLevelList,
        (Reference<class LockPanel>) _lockPanel,
        (class ProfileController*) _profileController,
        (Reference<class MenuPanelTop>) _menuPanelTop)
    FIELDS(
        (const Template*) _pointsFlyPrf,  // the icon of experience
        (const Template*) _medalFlyPrf,
        (const Template*) _ammoFlyPrf,
        (const Template*) _dogTagFlyPrf,
        (Link<SceneObject>) _poolPoints,   // hidden, with the icons that rest
        (Link<SceneObject>) showFlyPoint,  // in which they fly
        (Link<SceneObject>) positionFly,   // experience lands below and right of it
        (Link<SceneObject>) _ammoFly,
        (Link<SceneObject>) _dogTagFly)

    using Action = Points::Action;

    Event<> OnCompletePointsFlight;  // of experience
    bool IsExperienceFlying() const { return !_points.IsResting(); }

    // From a place on showFlyPoint; the counts are those before and after the reward, countPerOne is what an icon adds.
    void FlyToUpMenuExperience(Vector2 startPos, int64_t oldCount, int64_t newCount);
    void FlyToUpMenuAmmo(Vector2 startPos, int oldCount, int newCount, int countPerOne);
    void FlyToUpMenuDogTag(Vector2 startPos, int oldCount, int newCount, int countPerOne);
    // Medals, four at most
    void Fly(int countToFly, Vector2 startPos, Vector2 endPos, Action funcEndOnePart, Action funcEndAll,
             std::optional<float> time = {});

    Vector2 StartAt(const SceneObject& reward) const;  // the place to begin from, for a flight out of it

    void Init();  // when it wakes, or earlier if somebody needs it
    void OnWake() override { Init(); }
    void OnEnabled() override;

private:
    void EndFly();
    void Launch(PointsPool& pool, int64_t step, int64_t count, Vector2 startPos, Vector2 endPos, bool soundsEach,
                int64_t oldCount, std::function<void(int64_t)> showCount, Action onEnd);
    void EndExperience();

    PointsPool _points, _medals, _ammos, _dogTags;
    bool _isInit = false;
    bool isLevelUp = false;
    std::shared_ptr<void> touches;  // after a new level, until the experience has arrived
};

}
