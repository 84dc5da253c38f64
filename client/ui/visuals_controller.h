#pragma once
#include "engine/effects/particle_system.h"
#include "engine/motion/animator.h"

namespace Kestrova::Client {

// Lets what moves on a screen run only while that screen is open. It remembers which of them the screen wants to run,
// stops all when it closes, and starts those again when it opens. Whatever is added while it is closed stops at once.
template <class T> class CommonVisualsController {
public:
    virtual ~CommonVisualsController() = default;

    void SetVisualsActive(bool isActive) {
        if (_visuals.empty()) return;
        for (auto& [item, isWanted] : _visuals)
            if (item) SetActive(*item, isActive && isWanted);
        _isScreenActive = isActive;
    }
    void SetItemState(T* item, bool isEnabled) {
        Wanted(item) = isEnabled;
        SetActive(*item, isEnabled && _isScreenActive);
    }
    void AddItems(const std::vector<T*>& items) {
        for (auto* item : items) {
            Wanted(item) = IsActive(*item);
            if (!_isScreenActive) SetActive(*item, false);
        }
    }
    void RemoveItem(T* item) {
        std::erase_if(_visuals, [=](auto& visual) { return visual.first.Get() == item; });
    }
    void RemoveItems(const std::vector<T*>& items) {
        for (auto* item : items) RemoveItem(item);
    }

protected:
    virtual void SetActive(T& item, bool isActive) = 0;
    virtual bool IsActive(const T& item) const = 0;

private:
    bool& Wanted(T* item) {
        std::erase_if(_visuals, [](auto& visual) { return !visual.first; });
        for (auto& [known, isWanted] : _visuals)
            if (known.Get() == item) return isWanted;
        return _visuals.emplace_back(item, false).second;
    }

    std::vector<std::pair<Link<T>, bool>> _visuals;
    bool _isScreenActive = false;
};

class BehavioursStateController : public CommonVisualsController<Animator> {
    void SetActive(Animator& item, bool isActive) override { item.SetEnabled(isActive); }
    bool IsActive(const Animator& item) const override { return item.IsEnabled(); }
};

class ParticlesStateController : public CommonVisualsController<ParticleSystem> {
    void SetActive(ParticleSystem& item, bool isActive) override { item.object->SetActive(isActive); }
    bool IsActive(const ParticleSystem& item) const override { return item.object->IsActiveSelf(); }
};

}
