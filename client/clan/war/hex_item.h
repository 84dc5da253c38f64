#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "common/data/clan_war.h"
#include "engine/motion/animator.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// A hex on the map of the clan war: what is there, whose it is, who is about to take it, and what waits for the player.
class HexItem : public BaseBehaviour {
public:
    CLASS(HexItem, BaseBehaviour)
    NEEDS((class ClanWarState*) _war, (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Image>) imgFill,        // rises with the influence of who attacks, or comes first while it is nobody's
        (Link<Image>) imgFillSecond,  // the owner, or what the player's clan has of nobody's hex
        (Link<Image>) imgIcon,
        (Link<Image>) imgFrame,
        (Link<Image>) imgChoose,      // the player's clan is at work here
        (Link<Button>) btnHex,
        (Link<SceneObject>) pnlEffectOwner,
        (Link<Animator>) container,   // plays how a reward is taken
        (Link<Image>) imgRewardIcon,  // each thing to win gets a copy
        (Link<Animator>) pnlRewardIcons,
        (Link<SceneObject>) pnlRewardEffect)

    Event<Ref<HexPosition>> OnHexClick;  // after its reward has leapt up

    void Init(Ref<HexData> hexData);
    void UpdateHexData(Ref<HexData> hexData);
    void SetDataFrame();
    void SetRewardHex(bool isReward);
    void StartAnimations();  // of its reward
    void StopAnimations();
    void SetInteractable(bool isInteractable) { btnHex->interactable = btnHex->tints = isInteractable; }  // never grey
    Ref<HexData> GetHexData() const { return _hexData; }

private:
    void ClickHex();
    void SetDataIcon();
    void SetDataFill();
    void ShowOwner(bool isAttacked);
    void Fill(Image& image, const String& clanId, int points, float opacity);
    void ShowRewardIcons();
    std::vector<const Picture*> GetRewardIcons() const;

    Ref<HexData> _hexData;
    bool _hasReward = false, _isTaking = false;
    std::vector<SceneObject*> _rewardIcons;
};

}
