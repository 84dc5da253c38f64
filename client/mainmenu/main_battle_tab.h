#pragma once
#include "client/ui/open_close_screen.h"
#include "client/ui/visuals_controller.h"
#include "common/base_behaviour.h"
#include "engine/motion/animator.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

// The arena in which the player fights now
class ArenaScrollSnap : public BaseBehaviour {
public:
    CLASS(ArenaScrollSnap, BaseBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (class Profile*) _profile,
        (class ArenasInfoList*) _arenasInfoList,
        (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS((Link<SceneObject>) currentArenaElement, (Link<Image>) picture, (Link<Text>) name)

    void SetArena(String arenaKey);

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    String NameOf(const String& arenaKey) const;
};

// The first page of the battle screen: the arena, the chests, and the button into the battle.
class MainBattleTab : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(MainBattleTab, BaseBehaviour)
    FIELDS((List<Link<Animator>>) tabAnimators)

    void PreOpen() override;
    void PostClose() override;

    void OnWake() override;

private:
    BehavioursStateController _animationStateController;
};

}
