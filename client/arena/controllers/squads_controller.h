#pragma once
#include "client/arena/battleparts/squad.h"
#include "client/common/audio/audio_manager.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class ArenaLoader;
class BattleReports;
class BattleUser;
class CameraEffect;
class DependencyController;
class FlagsController;
class GameTimer;
class ImprovementGeneralListController;
class ImprovementTacticalListController;
class PrefabsController;
class Profile;
class ProfileController;
class ReferencesContainers;
class TreasureArenaPanel;
struct FlagCapturedArgs;
struct NoPlayTacticalDestroyPlaneArgs;
struct SendTacticalHeadShotPosArgs;
struct SendTacticalHeadShotSquadArgs;

// All squads on the battlefield. The server names them by their numbers; a number that nobody has is ignored, and a
// squad that stands there already isn't made again, so that a restored match can be told twice.
//
// squads_controller.cpp makes and ends them, squad_events.cpp does what the server's calls do to them, and
// air_drops.cpp has what comes by air.
class SquadsController : public BaseBehaviour {
public:
    CLASS(SquadsController, BaseBehaviour)
    NEEDS(
        (BattleUser*) _battleUser,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (ImprovementGeneralListController*) _generalListController,
        (ImprovementTacticalListController*) _tacticallListController,
        (Reference<ArenaLoader>) _arenaLoader,
        (Reference<PrefabsController>) _prefabsController,
        (Reference<GameTimer>) _gameTimer,
        (Reference<AudioManager>) _audioManager,
        (Reference<FlagsController>) _flagsController,
        (Reference<CameraEffect>) _cameraEffect,
        (Reference<DependencyController>) _dependencyController,
        (Reference<TreasureArenaPanel>) _treasureArenaPanel,
        (Reference<BattleReports>) _battleReports)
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
    void DestroyAirSupportByZeppelin(Vector3 point, WarringGroup side);  // the plane's side

    void EndOrders();  // that the player's finger is about to give
    void GameResultEvent(GameResults result);  // everything but the fallen base stands still

    void OnWake() override { BuildUp(); }
    void OnBegin() override;
    void OnEnabled() override;

private:
    void HearSquadEvents();
    void HearAirEvents();

    Squad* AddSquad(SceneObject& made, Ref<SquadSpawnData> squadData, WarringGroup side);
    void StartRotationSquad(Squad& squad);
    void OnReplaceSquadWithNew(int oldSquadId, Ref<SquadSpawnData> data);
    void FlyAmmo(Squad& squad);

    template <class Call> void ForEach(const List<int>& squadIds, Call call) const {
        for (int id : squadIds)
            if (auto* squad = GetSquadById(id)) call(*squad);
    }
    template <class Call> void ForCombatants(const List<int>& squadIds, Call call) const {
        ForEach(squadIds, [&](Squad& squad) {
            for (auto& one : std::vector(squad.combatants))
                if (one) call(*one);
        });
    }
    bool IsUnseen(const Squad& squad) const { return squad.warringGroup == WarringGroup::Enemy && !squad.isVisible; }
    float GetCardActionTime(CardInfo::CardType cardType) const;  // at the player's own level
    void OnUseAbility(CardInfo::CardType cardType, List<int> squadIds);
    void OnUseTactical(CardInfo::CardType cardType, List<int> squadIds);
    void ShowHeal(const List<int>& squadIds);

    void OnFlagCaptured(Ref<FlagCapturedArgs> args, bool isRestore);
    void OnNoPlayTacticalDestroyPlane(Ref<NoPlayTacticalDestroyPlaneArgs> args);
    void OnSendTacticalHeadShotSquad(Ref<SendTacticalHeadShotSquadArgs> args);
    void OnSendTacticalHeadShotPos(Ref<SendTacticalHeadShotPosArgs> args);

    std::vector<int> _squadsSeen;  // before they were there
};

}
