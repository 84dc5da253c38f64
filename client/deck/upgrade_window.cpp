#include "client/deck/upgrade_window.h"
#include "client/common/audio/audio_manager.h"
#include "client/deck/cards/card_looks.h"
#include "client/deck/screen/deck_controller.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

constexpr float FillTime = 0.5f, Pause = 0.35f;

static String Count(int left, int all) { return std::to_string(left) + "/" + std::to_string(all); }

void UpgradeWindow::Show(CardInfo::CardType cardType, const CardVisualizer& card, int level, int cardCountCurrent,
                         int cardCountMax, std::vector<Metric*> metric) {
    WindowBehaviour::Show();
    cardVisualizer->SetVisualizer(card);
    cardVisualizer->SetNameVisible(false);
    cardVisualizer->SetChooseBackVisible(false);
    cardVisualizer->SetUpgradeVisible(false);
    cardVisualizer->SetBackBlackActive(false);
    cardVisualizer->SetLevel(level);
    nameCard->text = card.cardName->text;
    for (auto& row : metricUpgrade) row->Hide();
    rows->columns = std::min(int(metric.size()), 2);  // from the first row on, which would move aside for the second
    btnTapContinue->SetActive(false);
    upgradeEffect->SetActive(false);
    animIcom->SetEnabled(false);
    _isCanClick = false;
    Stop(_playing);  // the card before may still have numbers to come
    _playing = Start(Play(cardType, cardCountCurrent, cardCountMax, std::move(metric)));
}

// Power cards, where they made up for missing copies, are used up first.
Routine UpgradeWindow::Play(CardInfo::CardType cardType, int current, int needed, std::vector<Metric*> metrics) {
    float own = current < needed ? float(current) / needed : 1;
    bar->SetActive(true);
    trFill->object->SetActive(own == 1);
    trFillBlue->object->SetActive(own < 1);
    trFillYellow->object->SetActive(own < 1);
    arrowYellow->SetActive(own < 1);
    trFill->fill = trFillYellow->fill = 1;
    trFillBlue->fill = own;
    textFill->text = Count(needed, needed);
    co_await Seconds(Pause);
    for (float left = 1; left > 0; co_await NextFrame()) {
        left = std::max(0.f, left - Clock::FrameTime() / FillTime);
        trFill->fill = left;
        trFillYellow->fill = own < 1 ? std::max(0.f, (left - own) / (1 - own)) : 0;
        trFillBlue->fill = std::min(own, left);
        textFill->text = Count(std::max(0, int((own + left - 1) * needed)), needed);  // only copies are counted
    }

    SetIsCanClick();
    bar->SetActive(false);
    _cardLooks->ShowProgress(*cardVisualizer, cardType);
    upgradeEffect->SetActive(true);
    animIcom->SetEnabled(true);
    _audioManager->PlaySound("menu_upgrade_card");
    for (int i = 0; i < std::min(int(metrics.size()), metricUpgrade.Count()); ++i) {
        co_await Seconds(Pause);
        metricUpgrade[i]->Show(*metrics[i], true);
    }
}

void UpgradeWindow::SetIsCanClick() {
    _isCanClick = true;
    btnTapContinue->SetActive(true);
}

void UpgradeWindow::Hide() {
    if (!_isCanClick) return;
    WindowBehaviour::Hide();
    _deckController->HideUpgradeWindow();
}

void UpgradeWindow::CallOff() {
    Stop(_playing);
    WindowBehaviour::Hide();
}

}
