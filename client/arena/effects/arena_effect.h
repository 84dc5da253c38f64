#pragma once
#include <optional>
#include "common/base_behaviour.h"
#include "common/content/data_container.h"
#include "common/content/pfx_type.h"
#include "common/data/battle.h"
#include "common/data/card.h"

namespace Kestrova::Client {

class DependencyController;

// How a card looks on the arena. What is Empty or 0 is left out.
ENTRY(CardEffectData,
    (CardInfo::CardType) card,
    (PfxType, PfxType::Empty) mark,   // at once, where the card will act
    (float) markSeconds,              // 0: as long as the effect
    (bool) plane,                     // flies over
    (PfxType, PfxType::Empty) trail,  // behind a shell that brings all the rest
    (int) segments,                   // of the shell's way
    (PfxType, PfxType::Empty) start,
    (float) startDelay,
    (PfxType, PfxType::Empty) field,  // stays while the card acts
    (float) fieldDelay,               // after the start
    (float) height,                   // above the ground
    (float) seconds,                  // of the effect, if not those that the card acts
    (bool) forAll,                    // squads of who played it: seen in the arena's middle, and by him alone
    (const Template*) object,         // a TacticalCard that the card leaves on the arena
    (bool) atOnce);                   // without a delay. If the card has an object, that one shows the effect, too
struct CardEffectContainer : DataContainer {
    DATA(CardEffectContainer, (List<Ref<CardEffectData>>) effects)
    Ref<CardEffectData> Item(CardInfo::CardType card) const { return FindBy(&CardEffectData::card, card, effects); }
};

// A played card, as it is seen on the arena. The server has decided what it does; this shows it and clears it away. It
// ends with the scene, and so does whatever it still waits for.
//
// Most cards are a line of content/catalogues/card_effects. Those that need more override what differs.
class ArenaEffect : public BaseBehaviour {
public:
    CLASS(ArenaEffect, BaseBehaviour)

    struct Play {
        CardInfo::CardType card;
        int level;  // counted from 0
        Vector3 position;
        WarringGroup side;
    };
    static ArenaEffect* Make(const DependencyController& arena, Play play);

    // All that the card does: its mark at once, its effect after its delay and as long as it acts, and its sound.
    void Show();
    void Hide();            // for good: what comes later isn't shown any more
    void HideAfterDelay();  // when the card has acted

    float ActionTime() const;
    // Lets cameras tell the player's effects from all others.
    static void SetEffectLayer(SceneObject& effect, WarringGroup side);
    static Vector3 GetStartShotPosition(WarringGroup side);  // beyond the edge from which that side's shells come

    std::function<void()> onShowEffect;  // each time that something has landed

protected:
    virtual void ShowPreEffect();
    virtual void ShowEffect();

    // None without such an effect, and after the end.
    SceneObject* SpawnEffect(PfxType type, Vector3 position);
    SceneObject* SpawnPreEffect(PfxType type, Vector3 position) { return Spawn(type, position, _spawnPreEffects); }
    void HidePreEffect() { GiveBack(_spawnPreEffects); }

    struct Flight {
        bool lookToPoints = false;
        int segments = 14;
    };
    // A shell flies in and lands; then onComplete follows.
    void StartShot(PfxType bullet, PfxType trail, Vector3 target, Flight flight, std::function<void()> onComplete);
    void Explode(Vector3 place, float size) const;
    float Delay() const;

    const DependencyController* _arena = nullptr;
    Ref<CardEffectData> _data;
    Play _play = {};
    std::optional<float> _radius;  // none: as large as it was drawn

private:
    using Spawned = std::vector<Link<SceneObject>>;
    void PlaySound();
    SceneObject* Spawn(PfxType type, Vector3 position, Spawned& list);
    static void GiveBack(Spawned& list);
    void Land();

    Spawned _spawnEffects, _spawnPreEffects;
    bool isHiding = false;
};

}
