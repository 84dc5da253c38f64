#pragma once
#include "client/ui/edge_panel.h"
#include "common/data/battle.h"
#include "common/data/clan.h"
#include "common/data/player_name_mode.h"
#include "engine/motion/animator.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Who somebody is: in the score at the top, and again in the result.
class BattlePlayerView : public BaseBehaviour {
public:
    CLASS(BattlePlayerView, BaseBehaviour)
    FIELDS(
        (Link<Image>) icon,  // of the commander
        (Link<Text>) playerName,
        (Link<Text>) clan)

    void Take(const BattlePlayerView& other);  // all but the name
};

// One of them in the score.
class BattleSideView : public BattlePlayerView {
public:
    CLASS(BattleSideView, BattlePlayerView)
    FIELDS(
        (Link<SceneObject>) bar,  // of a match that is won by points
        (Link<Image>) fill,       // grows as the other one's points go down
        (Link<Image>) clanIcon,
        (Link<Text>) battlePoints)

    Ref<PlayerNameMode> nameMode;
};

// The score at the top of the battle. Victory points count down: whoever has none left has lost. It also chooses the
// music by how close the end is.
class VictoryPanel : public BaseBehaviour {
public:
    CLASS(VictoryPanel, BaseBehaviour)
    NEEDS(
        (class BattleUser*) _battleUser,
        (class GlobalController*) _globalController,
        (class ProfileController*) _profileController,
        (Reference<class ArenaTimer>) _arenaTimer,
        (Reference<class AudioManager>) _audioManager,
        (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<EdgePanel>) rectTransformPanel,
        (Link<GroupFader>) group,
        (Link<BattleSideView>) player,
        (Link<BattleSideView>) enemy,
        (Link<SceneObject>) timerImage,
        (Link<Animator>) pointsBoostAnimator,
        (Link<Text>) pointsBoostText,
        (Color) colorNameDefault,
        (Color) colorNameGold)
    CALLS(ShowPanel)

    Event<WarringGroup> VictoryEnding;            // this side has nearly won
    Event<WarringGroup> VictoryBecameAlmostZero;  // and now it is a matter of seconds

    void ShowPanel() { rectTransformPanel->SlideIn(0.3f, 0.5f); }
    void HidePanel() { group->opacity = 0; }
    void SetInitialVictoryPoints(float points);
    void UpdateValues(float playerPoints, float enemyPoints);
    void SetPlayer(String name, Ref<PlayerNameMode> mode, String clan, int battlePoints, ClanInfo::BadgeType badge);
    void SetEnemy(String name, Ref<PlayerNameMode> mode, String clan, int battlePoints, ClanInfo::BadgeType badge);
    void SetPlayerCardCommander(CardInfo::CardType card) { ShowCommander(*player, card); }
    void SetEnemyCardCommander(CardInfo::CardType card) { ShowCommander(*enemy, card); }
    void OnUpdateMobilPoints(int points, int timeToRefill, int tickCurrent, float modifier);

    WarringGroup GetLosing() const;
    Color NameColor(const Ref<PlayerNameMode>& mode) const;
    float GetInitialVictoryPoints() const { return _initialVictoryPoints; }
    float GetPlayerVictoryPoints() const { return Won(_lastEnemyVictoryPoints); }
    float GetEnemyVictoryPoints() const { return Won(_lastPlayerVictoryPoints); }

    void OnWake() override;
    void OnEnabled() override;

private:
    void ShowSide(BattleSideView& side, const String& name, Ref<PlayerNameMode> mode, const String& clan,
                  int battlePoints, ClanInfo::BadgeType badge);
    void ShowCommander(BattleSideView& side, CardInfo::CardType card);
    void CheckVictoryApproaching(float playerPoints, float enemyPoints);
    const char* Music(float playerPoints, float enemyPoints) const;
    void CheckLossApproaching(WarringGroup side, float points);
    float Won(float othersPoints) const { return _initialVictoryPoints - std::max(othersPoints, 0.f); }

    float _initialVictoryPoints = 0, _lastPlayerVictoryPoints = 0, _lastEnemyVictoryPoints = 0;
    float _pointsModifier = 1;
};

}
