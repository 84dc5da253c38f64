#pragma once

namespace Kestrova::Client {

class Card;

// What a tap on a card does.
struct ICardState {
    virtual ~ICardState() = default;
    virtual void OnClick(Card& card) = 0;
};

// Of cards that the player doesn't have: a word on when he can, or the card's window.
struct CardStateAvailableSoon : ICardState { void OnClick(Card& card) override; };
struct CardStateUnlocksAt : ICardState { void OnClick(Card& card) override; };
struct CardStateNotFound : ICardState { void OnClick(Card& card) override; };

}
