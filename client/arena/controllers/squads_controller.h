#pragma once
#include <set>
#include "client/arena/battleparts/squad.h"
#include "client/common/audio/audio_manager.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// All squads on the battlefield. The server names them by their numbers; a number that nobody has is ignored, and a
// squad that stands there already isn't made again, so that a restored match can be told twice.
//
// What else the server's calls do to them is in squad_events.h, and what comes by air in air_drops.h.
class SquadsController : public BaseBehaviour {
public:
    CLASS(SquadsController, BaseBehaviour)
    NEEDS(
        (class BattleUser*) _battleUser,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (Reference<class ArenaLoader>) _arenaLoader,
        (Reference<class PrefabsController>) _prefabsController,
        (Reference<class GameTimer>) _gameTimer,
        (Reference<AudioManager>) _audioManager,
        (Reference<class DependencyController>) _dependencyController,
        (Reference<class TreasureArenaPanel>) _treasureArenaPanel,
        (Reference<class BattleReports>) _battleReports)
    FIELDS((Link<SceneObject>) battleTransform)  // above all that the battle puts on the field

    Event<Squad&> OnSquadDestroy;

    std::vector<Link<Squad>> squads;  // in the order in which they came
    std::vector<Link<Squad>> destroyedBase;

    void CreateSquadHandler(Ref<SquadSpawnData> squadData, WarringGroup side);  // as a new one, with all its show
    Squad* CreateSquad(Ref<SquadSpawnData> squadData, WarringGroup side);       // or moves the one that has its number
    void DestroySquad(int squadId);
    void OnSquadDestroyed(int squadId);
    void OnCombatantDestroy(int squadId);

    Squad* GetSquadById(int squadId) const;
    Squad* GetSquadByTypeAndWarringGroup(SquadInfo::SquadType squadType, WarringGroup side) const;
    Squad* GetZeppelin(WarringGroup side) const;  // of the others
    bool IsPositionVisibleBySquads(Vector3 position) const;  // of either side
    bool IsPositionSeenByPlayer(Vector3 position) const;
    std::vector<Combatant*> GetDistanceToCombatantsInRadius(Vector3 center, float radius) const;  // the enemy's

    void OnNotifySquadIsSeen(int squadId);
    void OnNotifySquadIsLost(int squadId);
    void ReCheckNotifySquadIsSeen();
    void OnUpdateFowRadius(int squadId, float radius);
    void MoveToPoint(int squadId, Vector2 point);
    void MoveStop(int squadId, Vector2 position);
    void CombatantShot(int attackingSquadId, int targetSquadId);

    void EndOrders();  // that the player's finger is about to give
    void GameResultEvent(GameResults result);  // everything but the fallen base stands still

    void OnWake() override { BuildUp(); }
    void OnBegin() override;
    void OnEnabled() override;

private:
    Squad* AddSquad(SceneObject& made, Ref<SquadSpawnData> squadData, WarringGroup side);
    int GetPriorityObstaclesSquads(SquadInfo::SquadType type) const;
    void StartRotationSquad(Squad& squad);
    void OnReplaceSquadWithNew(int oldSquadId, Ref<SquadSpawnData> data);
    void FlyAmmo(Squad& squad);

    std::set<int> _squadsSeen;  // before they were there
};

}
