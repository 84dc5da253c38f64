#include "client/mainmenu/profile/player_profile_content.h"
#include "base/log/log.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/deck/cards/card_visualizer.h"
#include "client/mainmenu/profile/metric_fild.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/ui/popups/popup_window.h"
#include "common/content/references_containers.h"
#include "common/lists/arenas_info_list.h"
#include "common/lists/exp_for_level_list.h"
#include "common/strings.h"
#include "engine/scenes/object_pool.h"
#include "engine/ui/button.h"
#include "engine/ui/scroll_view.h"

namespace Kestrova::Client {

constexpr int CardCount = 8;

void PlayerProfileContent::OnWake() {
    BuildUp();
    InitCards();
    InitStats();
    InitAchievements();
}

void PlayerProfileContent::SetShown(bool isShown) {
    Get<GroupFader>()->opacity = isShown;
    pnlContentScrollRect->SetEnabled(isShown);
}

void PlayerProfileContent::InitCards() {
    for (int i = 0; i < CardCount; ++i) _deckCardList.push_back(NewCard(cardParent));
    _deckCardGeneral = NewCard(cardGeneralParent);
    _deckCardGeneral->SetGeneral(true);
}

// With no more than its picture and its level
CardVisualizer* PlayerProfileContent::NewCard(SceneObject* parent) {
    auto& card = *ObjectPool::Take(*cardVisualizerSample->object, parent)->Get<CardVisualizer>();
    card.animator->SetEnabled(false);
    card.SetStartVisible(false);
    card.SetGeneralPassiveEffectVisible(false, false);
    card.SetLevelBackVisible(false);
    card.SetLevelAvailableVisible(false);
    card.SetType("");
    card.SetNameVisible(false);
    card.SetBackBlackActive(false);
    card.SetUpgradeVisible(false);
    card.SetRareTypeActive(false);
    card.SetLevelVisible(true);
    card.SetLevelTextFontSize(levelTextSize);
    return &card;
}

void PlayerProfileContent::InitStats() {
    auto name = [](auto& rows, const char* key) {
        for (int i = 0; i < rows.Count(); ++i) rows[i]->title->text = Strings::Get(Format("{0}{1}", key, i + 1));
    };
    name(statsParams, "str_player_profile_stat_");
    name(challengeParams, "str_player_profile_challenge_stat_");
    name(tournamentParams, "str_player_profile_tournament_stat_");
}

void PlayerProfileContent::InitAchievements() {
    for (auto& achievement : _referencesContainers->achievementContainer->data) {
        auto* button = ObjectPool::Take(*achievementBtnPrfb->object, achievementButtonsPnl)->Get<Button>();
        button->Get<Image>()->picture = achievement->icon;
        button->onClick.Add([this, i = int(_achievementButtons.size())] { OnAchievementButtonClick(i); });
        _achievementButtons.push_back(button);
    }
    rectBestAchievedPnl->SetActive(false);
}

void PlayerProfileContent::OnAchievementButtonClick(int index) {
    auto* target = IsAchievementInBestPanel(index) ? rectBestAchievedPnl.Get() : _achievementButtons[index]->object;
    auto& achievement = *_referencesContainers->achievementContainer->data[index];
    _popupWindow->Show(Strings::Get(achievement.descriptionId), target, PopupCommonWindow::Position::Down, nullptr);
}

bool PlayerProfileContent::IsAchievementInBestPanel(int index) const {
    return _achievementButtons[index]->object->Parent() == rectBestAchievedPnl;
}

void PlayerProfileContent::InitView(Ref<PlayerUserData> playerUserData) {
    pnlContentScrollRect->StopInertia();
    pnlContentScrollRect->SetPosition({0, 1});
    UpdateView(playerUserData);
}

void PlayerProfileContent::UpdateView(Ref<PlayerUserData> playerUserData) {
    ShowArena(*playerUserData);
    ShowPlayer(*playerUserData);
    ShowStats(*playerUserData);
    ShowDeck(*playerUserData);
    ShowLevel(*playerUserData);
    ShowAchievements(*playerUserData);
}

void PlayerProfileContent::ShowArena(const PlayerUserData& player) {
    int place = _arenasInfoList->GetArenaIndex(player.arenaKey);
    arenaName1->text = Strings::Get("str_chest_arena", place > 0 ? place : ArenasInfoList::NumberOf(player.arenaKey));
    arenaName2->text = ArenasInfoList::NameOf(player.arenaKey);
    arenaIcon->Show(_referencesContainers->iconResourcesMenu->GetPreviewArenaSprite(player.arenaKey));
    arenaIcon->SetNativeSize();
    auto& room = *arenaIcon->object->rectangle;
    auto size = room.Size();
    bool isSmall = size.x <= smallArena.x && size.y <= smallArena.y;
    if (isSmall) room.SetSize(size + Vector2{arenaGrowth, arenaGrowth});
    room.anchoredPosition.y = isSmall ? smallArenaY : largeArenaY;
}

void PlayerProfileContent::ShowPlayer(const PlayerUserData& player) {
    // Nobody has more than the first rank in the eyes of a player who has not finished his first battles.
    int rank = _profileController->playerData->completedStepBattleTutorial <= 1 ? 1 : player.rank;
    playerRankName->text = Format("{0} {1}", Strings::Get("str_common_player_rank"), rank);
    playerRankIcon->Show(_referencesContainers->iconResourcesCommon->GetRangSprite(player.arenaKey));
    playerName->text = player.playerName;
    playerName->color = _playerProfileWindow->NameColor(player.playerNameMode);
    playerId->text = player.userId;
    battlePointsText->text = std::to_string(player.battlePoints);
}

void PlayerProfileContent::ShowStats(const PlayerUserData& player) {
    auto favorite = _cardDataListController->GetFavoriteCardInfo(player.favoriteCard);
    auto card = _referencesContainers->cardContainer->GetCardContainerData(favorite);
    statsParams[0]->decription->text = std::to_string(player.countVictory);
    bool isKnown = card && favorite != CardInfo::CardType::None;
    statsParams[1]->decription->text = isKnown ? Strings::Get(card->cardName) : "???";
    int allCards = _cardDataListController->GetMaxCardCount();  // the server may know cards of a later version
    statsParams[3]->decription->text = Format("{0}/{1}", std::min(player.cardsFound, allCards), allCards);
    statsParams[4]->decription->text = std::to_string(player.maxBattlePoints);
}

void PlayerProfileContent::ShowDeck(const PlayerUserData& player) {
    for (auto* view : _deckCardList) view->object->SetActive(false);
    cardGeneralParent->SetActive(false);
    List<CardInfo::CardType> deck;
    size_t next = 0;
    for (auto& [type, level] : player.cardInHand) {
        deck.Add(type);
        if (_cardDataListController->HasCommander({type})) {
            cardGeneralParent->SetActive(true);
            ShowCard(*_deckCardGeneral, type, level);
        } else if (next < _deckCardList.size()) {
            ShowCard(*_deckCardList[next++], type, level);
        }
    }
    averageCostText->text = Format("{0:0.#}", _cardDataListController->GetCostAverageCostCurrentDeck(deck));
}

void PlayerProfileContent::ShowCard(CardVisualizer& view, CardInfo::CardType type, int level) {
    auto look = _referencesContainers->cardContainer->GetCardContainerData(type);
    if (look && !look->cardBack)
        Log::Error(Format("Card BackSprite in CardContainer is Null. Type Card = {0}", type));
    view.object->SetActive(true);
    view.SetImage(look ? look->cardBack : nullptr);
    view.cardImg->SetEnabled(look && look->cardBack);
    view.SetLevel(Format("{0} {1}", Strings::Get("str_player_profile_deck_level"), int64_t(level) + 1));
    auto card = _cardDataListController->GetCardByType(type);
    if (!card) return;
    auto colors = _referencesContainers->cardRarityContainer->Item(card->cardRarity);
    view.SetBackColor(colors->colorCardBack);
    view.SetLevelColor(colors->colorText);
}

void PlayerProfileContent::ShowLevel(const PlayerUserData& player) {
    int level = _expForLevelList->GetLevelByExp(player.experience);
    expLevel->text = std::to_string(level + 1);
    ShowSquad(SquadInfo::SquadType::Base, level, baseParams);
    ShowSquad(SquadInfo::SquadType::Universal, level, universalParams);
}

void PlayerProfileContent::ShowSquad(
    SquadInfo::SquadType type, int level, const List<Link<MetricFildWithIcon>>& rows) {
    struct Stat {
        int metric;  // its place in the catalogue
        float (ImprovementSquadData::*value)(int level) const;
    };
    constexpr Stat stats[] = {{0, &ImprovementSquadData::GetHp},
                              {3, &ImprovementSquadData::GetDamageAttack},
                              {7, &ImprovementSquadData::GetArmor},
                              {17, &ImprovementSquadData::GetRadiusAttack}};
    auto& squad = *_improvementSquadListController->improvementSquadList[type];
    for (int i = 0; i < rows.Count(); ++i) {
        auto [number, value] = stats[i];
        auto& metric = *_referencesContainers->metricContainer->m_MetricReferenceData[number];
        rows[i]->icon->picture = metric.icons.First();
        rows[i]->title->text = Strings::Get(metric.title);
        rows[i]->decription->text = Format("{0}", (squad.*value)(level));
    }
}

// Those that he has come first, and the first of all has a place of its own.
void PlayerProfileContent::ShowAchievements(const PlayerUserData& player) {
    auto& achievements = *_referencesContainers->achievementContainer;
    bool hasAny = false;
    for (int i = 0; i < int(_achievementButtons.size()); ++i) {
        auto& object = *_achievementButtons[i]->object;
        if (IsAchievementInBestPanel(i)) {
            object.SetParent(achievementButtonsPnl);
            object.rectangle->Take(*achievementBtnPrfb->object->rectangle);
        }
        auto* counter = player.userStatisticAchievements.Find(achievements.GetNameByIndex(i));
        bool isReached = counter && *counter >= achievements.data[i]->valueToAchieve;
        object.Get<Image>()->color = isReached ? Color{1, 1, 1, 1} : lockedBtnColor;
        if (isReached) object.SetOrder(0);
        hasAny |= isReached;
    }
    rectBestAchievedPnl->SetActive(hasAny);
    if (!hasAny) return;
    auto& best = *_achievementButtons[0]->object;
    best.SetParent(rectBestAchievedPnl);
    best.rectangle->anchorMin = {0, 0};
    best.rectangle->anchorMax = {1, 1};
    best.rectangle->sizeDelta = best.rectangle->anchoredPosition = {0, 0};
}

}
