#pragma once
#include <map>
#include "client/mainmenu/marks/mark.h"
#include "common/data/card.h"

namespace Kestrova::Client {

// What waits among the cards. New ones come first, in red; else those that can be upgraded, in green; and if the ammo is
// short for all of these, they are red as well.
struct WaitingCards {
    int fresh = 0;
    int upgradable = 0;  // copies enough, whatever it costs
    int affordable = 0;

    void ShowOn(Mark& mark) const;
};

// On the tab of a nation's deck. MarkDeck counts for it.
class MarkNation : public Mark {
public:
    CLASS(MarkNation, Mark)
    FIELDS((CardInfo::Nation) nation)

    void CheckMarks() override { waiting.ShowOn(*this); }
    WaitingCards waiting;
};

// On the button of the decks
class MarkDeck : public Mark {
public:
    CLASS(MarkDeck, Mark)
    static constexpr int order = 1;  // the nations' badges are awake before
    NEEDS(
        (class CardRarityController*) _cardRarityController,
        (class CardDataListController*) _cardDataListController)
    FIELDS((List<Link<MarkNation>>) nationDeckMarks)

    void CheckMarks() override;

protected:
    void Listen() override;

private:
    std::map<CardInfo::Nation, WaitingCards> CountCards() const;
};

}
