#pragma once
#include "client/arena/battleparts/combatant_shot.h"
#include "client/common/audio/audio_manager.h"
#include "common/content/combatant_asset_container.h"
#include "common/data/squad.h"
#include "engine/scenes/template.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class CombatantVisualizer;

// Hands out all that the battle makes copies of.
class PrefabsController : public BaseBehaviour {
public:
    CLASS(PrefabsController, BaseBehaviour)
    NEEDS(
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<AudioManager>) _audioManager,
        (Reference<class ParticlesController>) _particlesController,
        (class CardToSquadController*) _cardToSquadController,
        (class ImprovementTacticalListController*) _improvementTacticalListController)
    FIELDS(
        (Link<SceneObject>) canvas,             // of the battle's interface
        (Ref<Material>) destroyMaterialBlue,    // of what has been destroyed
        (Ref<Material>) destroyMaterialRed,
        (Ref<ShotContainer>) shots)

    const Template& LoadArena(const String& field) const;
    void PrepareDecks(List<CardInfo::CardType> deck, List<CardInfo::CardType> deckEnemy);  // before the match begins
    // Loads what these cards bring to the field, and what is always there.
    void InitUsedSquads(List<CardInfo::CardType> cardTypes);
    const CombatantAssetContainer& GetCombatantContainerData(SquadInfo::SquadType squadType);
    const Picture* GetSquadIcon(SquadInfo::SquadType squadType) const;
    CombatantVisualizer* GetCombatantVisualizer(SceneObject* parent) const;
    const SceneObject* GetTargetObjectByType(CardInfo::CardType cardType) const;

    // None where the catalogue names none.
    const SceneObject* GetSquadPrefab() const;
    const SceneObject* GetNotificationPrefab() const;
    const SceneObject* GetExplosivePrefab() const;
    const SceneObject* GetAidKitPrefab() const;
    const SceneObject* GetFlamePrefab() const;
    const SceneObject* GetMinePrefab() const;
    const SceneObject* GetHeadShotRocketPrefab() const;
    const SceneObject* GetTargetSquadMarkPrefab() const;
    const SceneObject* GetTreasureSquadDeath() const;
    const SceneObject* GetWhiteFla() const;
    const SceneObject* GetAirSupport() const;

    // A plane passes over the point: "fly", or "destroy" when it is shot down.
    void ShowAirSupport(Vector3 pos, const String& animName, WarringGroup side);
    void FlyPlane(SceneObject& plane, const String& animName, WarringGroup side);  // the same with a plane of one's own
    static float PlaneHeading(WarringGroup side);

    void OnWake() override;

private:
    std::map<SquadInfo::SquadType, CombatantAssetContainer> _squadsAssets;
};

}
