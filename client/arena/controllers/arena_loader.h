#pragma once
#include <optional>
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "framework/injection/reference.h"

namespace Vantrel { class TimeClientRpc; }

namespace Kestrova::Client {

class AArenaFeatures;

// Builds the battlefield. Whoever sends the player into a battle says here which one.
class ArenaLoader : public BaseBehaviour {
public:
    CLASS(ArenaLoader, BaseBehaviour)
    static constexpr int order = -300;  // squads and cards need the field
    NEEDS(
        (TimeClientRpc*) _time,
        (class GlobalController*) _globalController,
        (class DisplayResolutionController*) _displayResolutionController,
        (class TriggerSystem*) _triggerSystem,
        (Reference<class PrefabsController>) _prefabsController,
        (Reference<class RestoreController>) _restoreController,
        (Reference<class PlayerController>) _playerController,
        (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS((Link<SceneObject>) terrainCam, (Link<SceneObject>) arenaParent)

    inline static String arenaName;  // as the server calls it: "arena_7"
    inline static BattleInfo::ArenaSide arenaSide = BattleInfo::ArenaSide::Front;
    inline static bool isWithBot = false;

    static bool IsFront() { return arenaSide == BattleInfo::ArenaSide::Front; }
    static bool IsEvent() { return arenaName.Contains("event"); }
    static bool IsTrialDeck() { return arenaName.Contains("try_german_deck"); }
    String loadArena() const;  // the field on which that arena is played: "arena_2"
    String EnvironmentSound() const;  // of that field; absent if it has none
    void InitArena();
    static std::optional<Vector3> GroundAt(Vector2 finger);  // whoever stands there; none beside the field

    // Where the line of an order begins and ends, along z.
    static float GetTargetFlagOffsetStart() { return IsFront() ? 20 : -20; }
    static float GetTargetFlagOffsetEnd() { return IsFront() ? 30 : -30; }

    bool isLoadNavmesh = false;  // until the battle has its result
    Link<AArenaFeatures> aArenaFeatures;  // none on most

    void OnWake() override { BuildUp(); }
    void OnBegin() override;

private:
    void PlaceCameras();
    void BeginLaterTutorials();
};

}
