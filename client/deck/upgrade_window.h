#pragma once
#include "client/deck/cards/card_visualizer.h"
#include "client/deck/metrics/metric_upgrade.h"
#include "client/ui/window_behaviour.h"
#include "engine/motion/animator.h"
#include "engine/ui/layout.h"

namespace Kestrova::Client {

// A card has risen: what it took is used up, the card shows what is left for the next level, and then its better numbers
// come one after the other.
class UpgradeWindow : public WindowBehaviour {
public:
    CLASS(UpgradeWindow, WindowBehaviour)
    NEEDS((class CardLooks*) _cardLooks, (Reference<class DeckController>) _deckController)
    FIELDS(
        (Link<SceneObject>) bar,
        (Link<Image>) trFill,        // copies, if there were enough of them
        (Link<Image>) trFillBlue,    // else the copies
        (Link<Image>) trFillYellow,  // and the power cards
        (Link<SceneObject>) arrowYellow,
        (Link<Text>) textFill,
        (Link<Text>) nameCard,
        (Link<CardVisualizer>) cardVisualizer,
        (Link<Grid>) rows,
        (List<Link<MetricUpgrade>>) metricUpgrade,
        (Link<Animator>) animIcom,
        (Link<SceneObject>) upgradeEffect,
        (Link<SceneObject>) btnTapContinue)

    using WindowBehaviour::Show;
    // The card as the deck shows it, its new level, counted from 0, the copies that the player had and those that the
    // level took, and what gets better.
    void Show(CardInfo::CardType cardType, const CardVisualizer& card, int level, int cardCountCurrent, int cardCountMax,
              std::vector<Metric*> metric);
    void Hide() override;  // not before the copies are used up
    void CallOff();        // the card hasn't risen after all

private:
    Routine Play(CardInfo::CardType cardType, int current, int needed, std::vector<Metric*> metrics);
    void SetIsCanClick();

    RoutineHandle _playing = 0;
    bool _isCanClick = true;
};

}
