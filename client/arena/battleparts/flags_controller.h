#pragma once
#include <vector>
#include "client/arena/battleparts/flag.h"

namespace Kestrova::Client {

// The flags of this match.
class FlagsController : public BaseBehaviour {
public:
    CLASS(FlagsController, BaseBehaviour)

    std::vector<Link<Flag>> flags;

    void AddFlags(Flag* flag) { flags.emplace_back(flag); }
    void RemoveFlag(Flag* flag) { std::erase(flags, Link(flag)); }
    SceneObject* GetFlagByType(BattleInfo::FlagType flagType) const {
        for (auto& flag : flags)
            if (flag && flag->flagType == flagType) return flag->object;
        return nullptr;
    }
};

// Stands above the flags of an arena.
class FlagsVisualizer : public BaseBehaviour {
public:
    CLASS(FlagsVisualizer, BaseBehaviour)

    Flag* GetFlagByType(BattleInfo::FlagType flagType) const {
        for (auto* flag : object->GetAllBelow<Flag>(true))
            if (flag->flagType == flagType) return flag;
        return nullptr;
    }
    // High above the middle, where gains of mobilisation points fly to.
    Vector3 GetMobilPointPosition() const {
        auto* center = GetFlagByType(BattleInfo::FlagType::Center);
        return center ? center->object->WorldPosition() + Vector3{0, 120, 0} : Vector3();
    }
};

}
