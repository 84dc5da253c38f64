#pragma once
#include "client/mainmenu/tutorial/menu_tutorial_block.h"

namespace Kestrova::Client {

// After the first chest: what it brought makes a card stronger.
class MenuTutorialFirstOpenDecks : public MenuTutorialBlock {
public:
    MenuTutorialFirstOpenDecks();

protected:
    void Run(TutorialTriggersList step) override;

private:
    void ShowDecks();
    void ShowCard();
};

// After the second one: it held a commander.
class MenuTutorialDecksGeneral : public MenuTutorialBlock {
public:
    MenuTutorialDecksGeneral();

protected:
    void Run(TutorialTriggersList step) override;

private:
    void ShowDecks();
    void ShowCommander();
};

// Whenever somebody wants to play with an incomplete deck
class MenuTutorialDeckNotFull : public MenuTutorialBlock {
public:
    MenuTutorialDeckNotFull();

protected:
    void Run(TutorialTriggersList step) override;
    void Rollback() override;
};

}
