#include "client/arena/simulation/played_cards.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/player_points_controller.h"
#include "client/arena/simulation/tutorial_commander_cards.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_card.h"
#include "client/rpc/battle_user/cards.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

constexpr int TicksASecond = 10;

PlayedCards::PlayedCards(BattleSimulation& battle)
    : battle(battle),
      commanderTimer(battle.Tick, [this] { this->battle.Tell("SendCommanderRefill", New<EmptyArgs>()); }) {
    battle.Tick.Add(this, &PlayedCards::OnTick);
}

void PlayedCards::Activate(Ref<CardActivationInfo> card) {
    auto* points = battle.playerPoints;
    auto data = battle.setup.cards.Get(card->cardType);
    if (!points || !data) return;
    if (data->isCommander) {
        if (commanderTimer.isPlaying || !PlayCommander(*card, WarringGroup::Player)) return;
        return commanderTimer.Start(battle.rules->CommanderRests(card->cardType));
    }
    auto& player = *battle.state.GetPlayer(WarringGroup::Player);
    int price = std::max(0, data->price);
    if (player.mobilizationPoints < price) return;
    if (player.mobilizationPoints == points->mobilPointsCap) points->ResetTimer();
    player.mobilizationPoints -= price;
    points->OnUpdateMobilePoints();
    player.hand.Remove(card->cardType);
    if (data->deployTime != 0) {
        auto waiting = New<CardDeployInfo>(card, data->deployTime * TicksASecond);
        player.deploy.Add(waiting);
        // A record of its own, since this one has counted down a tick before it travels.
        if (!data->isTactical) battle.Tell("AddCardToDeploy", New<AddCardToDeployArgs>(New<CardDeployInfo>(*waiting)));
    } else Play(*card);
    points->OnPlayCard(card->cardType);
}

void PlayedCards::OnTick() {
    auto& deploy = battle.state.GetPlayer(WarringGroup::Player)->deploy;
    for (int i = deploy.Count() - 1; i >= 0; --i) {
        auto card = deploy[i];
        if (--card->tickCount > 0) continue;
        deploy.RemoveAt(i);
        Play(*card->data);
    }
}

void PlayedCards::Disable() { battle.Tick.Remove(this, &PlayedCards::OnTick); }

void PlayedCards::Play(const CardActivationInfo& card) {
    if (battle.setup.cards[card.cardType]->isTactical) PlayTactical(card, WarringGroup::Player);
    else PlaySquad(card, WarringGroup::Player);
}

void PlayedCards::PlaySquad(const CardActivationInfo& card, WarringGroup side, std::optional<int> level) {
    int cardLevel = level ? *level : battle.rules->LevelOf(card.cardType, side);
    auto* squad = battle.squads.AddSquad(card, side, {.cardLevel = cardLevel});
    if (!squad) return;
    if (side == WarringGroup::Player) {
        battle.Tell("PlaySpawnCard", New<PlaySpawnCardArgs>(squad->spawnData, side));
        OnPlaySquad(*squad, card);
        battle.squads.UpdateFowRadius(squad->squadId, squad->radiusVisibility);
    }
    if (!squad->DefendBase()) squad->MoveTo(battle.rules->GoalOnLane(card.lane, side));
    squad->OnCreateEnd();
}

void PlayedCards::PlayTactical(const CardActivationInfo& card, WarringGroup side) {
    auto data = battle.setup.tacticalCards.Get(card.cardType);
    int level = battle.rules->LevelOf(card.cardType, side);
    if (data) TutorialTacticalCard::Play({battle, card.cardType, side, data, level}, card);
}

bool PlayedCards::PlayCommander(const CardActivationInfo& card, WarringGroup side) {
    auto* onPoint = dynamic_cast<const CardActivationInfoWithPos*>(&card);
    auto place = onPoint ? onPoint->pos : Vector2();
    battle.Tell("PlayCommanderCard", New<PlayCommanderCardArgs>(card.cardType, place, side));
    int level = battle.state.GetPlayer(side)->playerDecks.GetCardLevel(card.cardType);
    return CallCommander({battle, card.cardType, side, battle.setup.commanders.Get(card.cardType), level});
}

}
