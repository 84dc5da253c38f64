#pragma once
#include "common/base_behaviour.h"
#include "common/data/squad.h"
#include "engine/ui/group_fader.h"
#include "framework/injection/reference.h"

namespace Engine {
class Button;
class Image;
class ScrollView;
class Text;
}

namespace Kestrova::Client {

class CardVisualizer;
class MetricFild;
class MetricFildWithIcon;
struct PlayerUserData;

// A player's profile: his arena and rank, what he has won, his deck, how strong his level makes his base, and his
// achievements. The window and the page of the player's screen both show it.
class PlayerProfileContent : public BaseBehaviour {
public:
    CLASS(PlayerProfileContent, BaseBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (class ArenasInfoList*) _arenasInfoList,
        (class ExpForLevelList*) _expForLevelList,
        (class ImprovementSquadListController*) _improvementSquadListController,
        (class CardDataListController*) _cardDataListController,
        (Reference<class PopupWindow>) _popupWindow,
        (Reference<class PlayerProfileWindow>) _playerProfileWindow)
    FIELDS(
        (Link<ScrollView>) pnlContentScrollRect,
        (Link<Text>) arenaName1,  // its number
        (Link<Text>) arenaName2,
        (Link<Image>) arenaIcon,
        (Link<Text>) playerName,
        (Link<Text>) playerId,
        (Link<Text>) playerRankName,
        (Link<Image>) playerRankIcon,
        (Link<Text>) battlePointsText,
        (List<Link<MetricFild>>) statsParams,  // victories, the favourite card, his place in the top, cards, record
        (List<Link<MetricFild>>) challengeParams,
        (List<Link<MetricFild>>) tournamentParams,
        (Link<CardVisualizer>) cardVisualizerSample,
        (Link<SceneObject>) cardParent,
        (Link<SceneObject>) cardGeneralParent,
        (Link<Text>) averageCostText,
        (Link<Text>) expLevel,
        (List<Link<MetricFildWithIcon>>) baseParams,
        (List<Link<MetricFildWithIcon>>) universalParams,
        (Link<Button>) achievementBtnPrfb,
        (Link<SceneObject>) achievementButtonsPnl,
        (Link<SceneObject>) rectBestAchievedPnl,
        (Vector2, 290, 220) smallArena,  // a picture of at most this size ...
        (float, 120) arenaGrowth,        // ... grows by so much,
        (float, -86) smallArenaY,        // and stands here,
        (float, -115) largeArenaY,       // and any other here
        (float, 30) levelTextSize,
        (Color, 0.8f, 0.8f, 0.8f, 0.5f) lockedBtnColor)

    void InitView(Ref<PlayerUserData> playerUserData);
    void UpdateView(Ref<PlayerUserData> playerUserData);  // where it was scrolled to
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }

    void OnWake() override;

private:
    void InitCards();
    CardVisualizer* NewCard(SceneObject* parent);
    void InitStats();
    void InitAchievements();
    void OnAchievementButtonClick(int index);
    bool IsAchievementInBestPanel(int index) const;

    void ShowArena(const PlayerUserData& player);
    void ShowPlayer(const PlayerUserData& player);
    void ShowStats(const PlayerUserData& player);
    void ShowDeck(const PlayerUserData& player);
    void ShowCard(CardVisualizer& view, CardInfo::CardType type, int level);
    void ShowLevel(const PlayerUserData& player);
    void ShowSquad(SquadInfo::SquadType type, int level, const List<Link<MetricFildWithIcon>>& rows);
    void ShowAchievements(const PlayerUserData& player);
    void SetShown(bool isShown);

    std::vector<CardVisualizer*> _deckCardList;
    CardVisualizer* _deckCardGeneral = nullptr;
    std::vector<Button*> _achievementButtons;
};

}
