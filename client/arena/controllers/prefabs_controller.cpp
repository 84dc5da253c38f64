#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/battleparts/combatant_texture.h"
#include "client/arena/battleparts/combatant_visualizer.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "common/content/references_containers.h"
#include "engine/motion/animator.h"
#include "engine/scenes/object_pool.h"
#include "engine/space/camera.h"

namespace Kestrova::Client {

using SquadType = SquadInfo::SquadType;

constexpr float PlaneSeconds = 4;
constexpr int CopiesOfCombatants = 5;  // made before anybody needs them

const Template& PrefabsController::LoadArena(const String& field) const {
    return Template::Get("arenas/prefab_" + field.Text());
}

void PrefabsController::PrepareDecks(List<CardInfo::CardType> deck, List<CardInfo::CardType> deckEnemy) {
    List<CardInfo::CardType> cards;
    for (auto& side : {deck, deckEnemy})
        for (auto card : side) cards.AddIfMissed(card);
    InitUsedSquads(cards);
    _particlesController->CreatePfxPool(cards);
}

void PrefabsController::InitUsedSquads(List<CardInfo::CardType> cardTypes) {
    _squadsAssets.clear();
    GetCombatantContainerData(SquadType::Base);
    GetCombatantContainerData(SquadType::Universal);
    for (auto cardType : cardTypes) {
        auto squadType = _cardToSquadController->GetSquadTypeByCardTypeString(NameOf(cardType));
        auto tactical = _improvementTacticalListController->improvementTacticalList.Get(cardType);
        if (squadType == SquadType::None && tactical)
            squadType = _cardToSquadController->GetSquadTypeByCardTypeString(NameOf(tactical->GetSquadCardType()));
        if (squadType != SquadType::None) GetCombatantContainerData(squadType);
    }
}

const CombatantAssetContainer& PrefabsController::GetCombatantContainerData(SquadType squadType) {
    auto known = _squadsAssets.find(squadType);
    if (known != _squadsAssets.end()) return known->second;
    auto& arena = *_referencesContainers->arenaPrefabsContainer;
    auto path = "combatants/" + NameOf(squadType);
    auto* look = Template::Exists(path) ? &Template::Get(path) : arena.testSoldier;
    ObjectPool::Make(&look->Top(), CopiesOfCombatants);
    auto& made = _squadsAssets[squadType];
    made.name = NameOf(squadType);
    made.combatantTemplate = look;
    made.mySideMaterial = arena.mySideMaterial;
    made.enemySideMaterial = arena.enemySideMaterial;
    return made;
}

const Picture* PrefabsController::GetSquadIcon(SquadType squadType) const {
    auto data = _referencesContainers->squadContainer->GetSquadContainerData(squadType);
    return data ? data->squadIcon : nullptr;
}

CombatantVisualizer* PrefabsController::GetCombatantVisualizer(SceneObject* parent) const {
    return Scenes::Copy(_referencesContainers->arenaPrefabsContainer->combatantVisualizer->Top(), parent)
        ->Get<CombatantVisualizer>();
}

const SceneObject* PrefabsController::GetTargetObjectByType(CardInfo::CardType cardType) const {
    auto entry = FindBy(&TargetImagesObjects::cardType, cardType,
                        _referencesContainers->arenaPrefabsContainer->targetCardsObjects);
    return entry ? &entry->prefab->Top() : nullptr;
}

#define PREFAB(name, field)                                                    \
    const SceneObject* PrefabsController::name() const {                       \
        auto* made = _referencesContainers->arenaPrefabsContainer->field;      \
        return made ? &made->Top() : nullptr;                                  \
    }
PREFAB(GetSquadPrefab, testSquad)
PREFAB(GetNotificationPrefab, notificationPrefab)
PREFAB(GetExplosivePrefab, explosivePrefab)
PREFAB(GetAidKitPrefab, aidKitPrefab)
PREFAB(GetFlamePrefab, flamePrefab)
PREFAB(GetMinePrefab, minePrefab)
PREFAB(GetHeadShotRocketPrefab, headShotRocketPrefab)
PREFAB(GetTargetSquadMarkPrefab, targetSquadMarkPrefab)
PREFAB(GetTreasureSquadDeath, treasureSquadDeath)
PREFAB(GetWhiteFla, whiteFla)
PREFAB(GetAirSupport, airSupport)

void PrefabsController::OnWake() {
    BuildUp();
    for (auto [prefab, count] : {std::pair(GetExplosivePrefab(), 5), {GetAidKitPrefab(), 10}, {GetFlamePrefab(), 10},
                                 {GetMinePrefab(), 10}, {GetHeadShotRocketPrefab(), 5}, {GetTargetSquadMarkPrefab(), 5},
                                 {GetTreasureSquadDeath(), 10}, {GetWhiteFla(), 1}, {GetAirSupport(), 5}})
        ObjectPool::Make(prefab, count);
}

void PrefabsController::ShowAirSupport(Vector3 pos, const String& animName, WarringGroup side) {
    auto* prefab = GetAirSupport();
    if (!prefab) return;
    auto* plane = ObjectPool::Take(*prefab, pos);
    _audioManager->PlayRandomSound("battle_fall_universal");
    FlyPlane(*plane, animName, side);
    DoAfterDelay(PlaneSeconds, [plane = Link(plane)] { ObjectPool::GiveBack(plane); });
}

// The player's plane comes from his own side, whichever that is.
float PrefabsController::PlaneHeading(WarringGroup side) {
    if (side != WarringGroup::Player && side != WarringGroup::Enemy) return 0;
    bool isFront = !Camera::Main() || std::abs(Camera::Main()->object->LocalAngles().y) < 1;
    return (side == WarringGroup::Player) == isFront ? 180 : 0;
}

void PrefabsController::FlyPlane(SceneObject& plane, const String& animName, WarringGroup side) {
    auto* texture = plane.GetBelow<CombatantTexture>(true);
    texture->Init();
    if (auto material = _particlesController->GetPlaneMaterial(side)) texture->SetMaterial({material});
    plane.SetLocalAngles({0, PlaneHeading(side), 0});
    plane.GetBelow<Animator>()->Play(animName);
    if (animName != "destroy") return;
    auto* smoke = _particlesController->SpawnFx(PfxType::WoundPlane, plane.Find("Plane"));
    DoAfterDelay(PlaneSeconds, [smoke = Link(smoke)] { ObjectPool::GiveBack(smoke); });
}

}
