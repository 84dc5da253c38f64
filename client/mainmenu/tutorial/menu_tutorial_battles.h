#pragma once
#include "client/mainmenu/tutorial/menu_tutorial_block.h"

// What leads from one of the first battles to the next, and after the last of them to the player's name
namespace Kestrova::Client {

// Reminds a player who does nothing: first of the battle screen, if he is elsewhere, then of the Play button.
class MenuTutorialNotActive : public MenuTutorialBlock {
protected:
    struct Lesson {
        String key;
        TutorialTriggersList battleScreen, play;
        TriggerBoolParameters isPlayShown, start, end;
        const char* name;
    };
    explicit MenuTutorialNotActive(Lesson lesson);
    void Run(TutorialTriggersList step) override;
    void Rollback() override;

private:
    void ShowBattleScreen();
    void ShowPlay();
    void GoOn();
    void CountAnew();
    const Lesson lesson;
};

class MenuTutorialSecondBattleNotActive : public MenuTutorialNotActive {
public:
    MenuTutorialSecondBattleNotActive();
};

class MenuTutorialSecondBattleNotActive2 : public MenuTutorialNotActive {
public:
    MenuTutorialSecondBattleNotActive2();
};

class MenuTutorialListArenas : public MenuTutorialBlock {
public:
    MenuTutorialListArenas();

protected:
    void Run(TutorialTriggersList step) override;
};

class MenuTutorialNamePlayers : public MenuTutorialBlock {
public:
    MenuTutorialNamePlayers();

protected:
    void Run(TutorialTriggersList step) override;
};

}
