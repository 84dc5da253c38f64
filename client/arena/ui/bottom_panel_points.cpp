#include "client/arena/controllers/player_controller.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_visualizer.h"
#include "client/rpc/battle_user/cards.h"
#include "engine/motion/moves.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

constexpr int FullBar = 10;
constexpr float PointWidth = 41, BarHeight = 24;

void BottomPanelView::SetMobilPointsInitial(int start, int cap) {
    _mobilPointsCap = cap;
    SetMobilPoints(start, PlayerController::FirstRefill, 0, 0);
}

// The server leaves out a period that hasn't changed.
void BottomPanelView::SetMobilPoints(int points, int timeToRefill, int currentTick, float) {
    if (timeToRefill == 0) timeToRefill = _timeToRefill;
    _timeToRefill = timeToRefill;
    _pointSince = Clock::Time() - currentTick * PlayerController::tickLength;
    mobilePoints = points;
    mobPointsNumber->text = std::to_string(points);
    for (int i = 0; i < std::min(_mobilPointsCap, mobilisationPoints.Count()); ++i)
        mobilisationPoints[i]->SetEnabled(i < points);
    ShowRefill(timeToRefill, currentTick);
    _isFullMana = points >= FullBar;
    AnimReadyToPlay(_isFullMana);
}

// The bar grows until the next point is there.
void BottomPanelView::ShowRefill(int timeToRefill, int currentTick) {
    Tween::StopAll(mobilisationPointsProgres);
    if (mobilePoints >= FullBar) return;
    float refilled = timeToRefill > 0 ? float(currentTick) / timeToRefill : 0;
    mobilisationPointsProgres->rectangle->SetSize({PointWidth * (mobilePoints + refilled), BarHeight});
    if (timeToRefill <= 0) return;
    Resize(mobilisationPointsProgres, {PointWidth * (mobilePoints + 1), BarHeight},
           (float(timeToRefill) - currentTick) * PlayerController::tickLength);
}

// What has changed while nobody told the card
void BottomPanelView::ShowPointsOn(Arena::CardVisualizer& card) {
    double ticks = (Clock::Time() - _pointSince) / PlayerController::tickLength;
    card.UpdateMobilPoints(mobilePoints, _timeToRefill, int(std::min<double>(ticks, _timeToRefill)));
    if (_isFullMana || !card.isCommander) card.AnimReadyToPlay(_isFullMana);
}

void BottomPanelView::SetWaveTime(float ticks) { _waveTime = ticks * PlayerController::tickLength; }

void BottomPanelView::SetWaveNumber(int number) {
    waveCounterText->text = std::to_string(number);
    Tween::StopAll(waveCounterImage);
    waveCounterImage->fill = 1;
    Tween::To(waveCounterImage.Get(), waveCounterImage->fill, 0.f, _waveTime);
}

static bool IsTactical(CardType card) { return NameOf(card).starts_with("Tactical"); }
static bool IsSquad(CardType card) { return NameOf(card).starts_with("Deploy"); }

float BottomPanelView::GetCardPriceModifier(CardType card) const {
    return IsTactical(card) ? _tacticalCardPriceModifier : IsSquad(card) ? _squadCardPriceModifier : 0;
}

void BottomPanelView::AddCardPriceModifier(Ref<AddCardPriceModifierArgs> args) {
    _tacticalCardPriceModifier += args->tacticalCardPriceModifier;
    _squadCardPriceModifier += args->squadCardPriceModifier;
    ShowPrices();
}

void BottomPanelView::ResetCardPriceModifier(CardType card) {
    if (IsTactical(card)) _tacticalCardPriceModifier = 0;
    else if (IsSquad(card)) _squadCardPriceModifier = 0;
    ShowPrices();
}

void BottomPanelView::ShowPrices() {
    for (auto* card : Cards()) {
        card->ShowPrice();
        ShowPointsOn(*card);
    }
}

}
