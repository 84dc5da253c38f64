#include "client/arena/ui/chest_reward_panel.h"
#include "base/text/format.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/clan_battle.h"
#include "client/rpc/profile/battle_result.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "common/content/references_containers.h"
#include "engine/motion/moves.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

static void ShowReward(SceneObject* reward, const String& text, bool isShown = true) {
    reward->SetActive(isShown);
    reward->GetBelow<Text>(true)->text = text;
}
static void ShowCount(SceneObject* reward, int count, bool isShown) {
    ShowReward(reward, Format("+{0}", count), isShown);
}

void ChestRewardPanel::OnEnabled() {
    Hear(_profileController->OnEndClanBattle, &ChestRewardPanel::OnEndClanBattle);
}

void ChestRewardPanel::Show(const GameResultArgs& result, const String& enemyName, int dogTagsCount,
                            const String& noneRewardChestText) {
    if (_victoryPanel) {
        player->Take(*_victoryPanel->player);
        enemy->Take(*_victoryPanel->enemy);
    }
    SetCommonParameters(result, enemyName);
    bool hasWon = result.gameResults == GameResults::Win;
    bool isForHonour = hasWon && result.battleType == BattleType::FriendlyBattle;
    pnlReward->SetActive(hasWon && !isForHonour);
    struct Look { const char *text, *sound, *animation; };
    static const std::map<GameResults, Look> looks = {{GameResults::Win, {"str_result_win", "battle_win", "Win"}},
                                                      {GameResults::Lose, {"str_result_fail", "battle_lose", "Lose"}},
                                                      {GameResults::Draw, {"str_result_draw", nullptr, "Draw"}}};
    auto look = looks.find(result.gameResults);
    if (look != looks.end()) {
        resultText->SetNewText(look->second.text);
        btnClickOkImage->picture = hasWon ? btnYellowSprite : btnBlueSprite;
        bool isClaim = hasWon && !isForHonour;
        btnClickOkText->SetNewText(isClaim ? "str_button_\u0441laim" : "str_button_ok");  // with a Cyrillic letter
        if (look->second.sound) {
            _audioManager->StopAllMusic();
            _audioManager->PlaySound(look->second.sound);
        }
    }
    Show();
    ShowWndAnim();
    if (look != looks.end()) initialScreen->Play(look->second.animation);
    ShowBtnOk();
    // Last, since he needs the way out, whatever of this can't be shown.
    if (hasWon) SetWinParameters(result, dogTagsCount, noneRewardChestText);
}

// The first tap that counts is one on the whole button.
void ChestRewardPanel::ShowBtnOk() {
    Fade(btnClickOk.Get(), 1, 0.5f, {.onComplete = [this] { btnClickOk->isInteractable = true; }});
}

void ChestRewardPanel::SetCommonParameters(const GameResultArgs& result, const String& enemyName) {
    battlepointsText->text = (result.battlePoints >= 0 ? "+" : "") + std::to_string(result.battlePoints);
    player->playerName->text = _profileController->profileData->name;
    enemy->playerName->text = enemyName;
    if (_victoryPanel) {
        player->playerName->color = _victoryPanel->NameColor(_victoryPanel->player->nameMode);
        enemy->playerName->color = _victoryPanel->NameColor(_victoryPanel->enemy->nameMode);
    }
    if (_globalController->isTutorialDirectControl || _globalController->isMainTutorialActive) return;
    auto& data = *_profileController->playerData;
    _profileController->SetRateUsData(data.rateUsMatchCounter - 1, data.rateUsShiftCount,
                                      result.gameResults == GameResults::Win);
}

void ChestRewardPanel::SetWinParameters(const GameResultArgs& result, int dogTagsCount,
                                        const String& noneRewardChestText) {
    auto battleType = result.battleType;
    auto chestType = result.chestType;
    bool isClan = battleType == BattleType::ClanBattle, isRaid = battleType == BattleType::RaidBattle;
    bool isTreasure = battleType == BattleType::TreasureBattle;
    bool hasOwnReward = isClan || isRaid || isTreasure;
    for (int i = 0; i < medals.Count(); ++i)  // the first battles bring all of them
        medals[i]->SetActive(_globalController->isMainTutorialActive || i < result.playerMedals);
    ShowCount(ammo, result.ammo, result.ammo > 0 || isTreasure);
    ShowCount(dogTags, dogTagsCount, dogTagsCount > 0);

    chest->SetActive(!hasOwnReward && (chestType != ChestType::None || result.isShowNoneChest));
    chestLocked->SetActive(chestType == ChestType::None);
    chestIco->object->SetActive(chestType != ChestType::None);
    if (chestType == ChestType::None) chestText->SetNewText("str_chest_noslots");
    else {
        auto& icons = *_referencesContainers->iconResourcesCommon;
        chestIco->picture = icons.GetChestSprite(NameOf(chestType));
        chestText->SetNewText(icons.GetChestNameId(NameOf(chestType)));
    }
    ShowReward(noneReward, noneRewardChestText,
               !hasOwnReward && !chest->IsActiveSelf() && !noneRewardChestText.IsNullOrEmpty());

    _isClanReward = isClan;
    ShowClanReward();
    for (auto& cards : cardsReward) cards->SetActive(false);
    if (isRaid) ShowRaidCards();
    bool isFaster = !_profileController->IsExistFreeSlot() && _globalController->GetChestChargeTime().addTime > 0;
    chestAccel->SetActive(isFaster);
}

void ChestRewardPanel::ShowRaidCards() {
    auto profile = _profileController->profileData->raidProfile;
    auto raid = profile ? _raidParamsList->raidParams->raids.Get(profile->raidId) : nullptr;
    int stage = profile ? profile->collectedStageRaidReward : 0;
    if (!raid || stage < 0 || stage >= raid->raidStagesReward.Count()) return;
    auto& cards = raid->raidStagesReward[stage]->cardTypeReward;
    for (int rarity = 0; rarity < cardsReward.Count(); ++rarity)
        if (auto name = NameOf(CardInfo::CardRarity(rarity)); cards.Contains(name))
            ShowReward(cardsReward[rarity], std::to_string(cards[name]));
}

// The server tells of it before the result or after it.
void ChestRewardPanel::OnEndClanBattle(Ref<EndClanBattleArgs> args) {
    _influencePoints = args->influencePoints;
    _cardShards = args->cardShards;
    ShowClanReward();
}

void ChestRewardPanel::ShowClanReward() {
    ShowCount(influencePoints, _influencePoints, _isClanReward);
    ShowCount(cardShards, _cardShards, _isClanReward && _profileController->IsCardCraftingAvailable());
}

void ChestRewardPanel::ShowWinnerPanel(GameResults result, std::function<void()> onComplete) {
    bool hasWon = result == GameResults::Win, hasLost = result == GameResults::Lose;
    if (hasWon || hasLost) initialScreen->Play(hasWon ? "Win" : "Lose");
    DoAfterDelay(hasWon ? 2 : hasLost ? 1 : 0, [=] {
        if (onComplete) onComplete();
    });
}

void ChestRewardPanel::OnChestClick() {
    btnClickOk->isInteractable = false;
    if (_globalController->isMainTutorialActive) {
        using Step = TutorialTriggersList;
        int step = _tutorialArenaLoader->currentStepBattle;
        if (!Scenes::ActiveName().Contains("tutorial_direct_control"))
            _analyticsController->SendTutorial(step == -1  ? Step::tutorial_screen_reward_ok_0
                                               : step == 0 ? Step::tutorial_screen_reward_ok_1
                                               : step == 1 ? Step::tutorial_screen_reward_ok_2
                                                           : Step::None);
        if (_profileController->playerData->completedStepBattleTutorial == step) {
            return _globalController->LoadScene("arena_tutorial");
        }
    }
    if (_globalController->isTutorialDirectControl)
        _globalController->isTutorialDirectControl = _globalController->isMainTutorialActive = false;
    _globalController->LoadScene("main_menu");
}

void ChestRewardMedal::OnWake() {
    _animator = object->GetBelow<Animator>();
    _animator->SetEnabled(false);
}

void ChestRewardMedal::OnEnabled() {
    DoAfterDelay(animDelayFactor * 0.15f, [this] { _animator->SetEnabled(true); });
}

}
