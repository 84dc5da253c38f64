#pragma once
#include "client/deck/screen/deck_controller.h"
#include "engine/input/fingers.h"
#include "engine/scenes/find.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;
using Nation = CardInfo::Nation;

// The decks screen, as the player finds it when he opens it.
struct DecksTest : LoggedIn {
    DeckController* decks = nullptr;

    void SetUp() override {
        Scenes::Load("main_menu");
        game.Frames(30);  // until the menu can be touched
        decks = FindFirst<DeckController>();
        Tap("DecksButton");
    }
    static SceneObject* CardOf(CardType type) { return FindByName("Card_deck_" + NameOf(type)); }
    void Tap(std::string_view name) {
        auto* object = FindByName(name);
        if (!object) throw ArgumentException(std::string(name) + " isn't shown");
        game.Tap(*object);
        game.Frames(60);
    }
    void Tap(CardType type) {
        game.Tap(*CardOf(type));
        game.Frames(20);
    }
    void Use(CardType type) {
        Tap(type);
        Tap("UseBtn");
    }
    void Drag(const SceneObject& from, const SceneObject& to) {
        auto a = from.WorldPosition(), way = to.WorldPosition() - a;
        auto feed = [&](WindowEvent::Kind kind, float part) {
            Fingers::Take({.kind = kind, .place = {a.x + way.x * part, a.y + way.y * part}});
            game.Frames(1);
        };
        feed(WindowEvent::FingerDown, 0);
        for (float part = 0.1f; part < 1; part += 0.1f) feed(WindowEvent::FingerMoved, part);
        feed(WindowEvent::FingerMoved, 1);
        feed(WindowEvent::FingerUp, 1);
        game.Frames(30);
    }
    List<CardType>& Deck(Nation nation, int number = 0) { return profile->profileData->decks[nation]->cards[number]; }
    static std::string NamesOf(const List<CardType>& deck) {
        std::string names;
        for (auto type : deck) names += NameOf(type) + " ";
        return names;
    }
};

}
