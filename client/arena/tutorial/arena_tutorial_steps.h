#pragma once
#include "client/arena/tutorial/arena_tutorial_block.h"

// The lessons of the first three battles. Each begins anew when its battle does, until that is won.
namespace Kestrova::Client {

// The first: who the enemy is, and how to play cards.
class ArenaTutorialStart : public ArenaTutorialBlock {
public:
    ArenaTutorialStart();

protected:
    bool LogsInit() const override { return false; }
    void Run(TutorialTriggersList step) override;

private:
    void Greet();
    void AnswerGreeting(Ref<TutorialBuilder> screen);
    void ShowEnemysBase(Ref<TutorialBuilder> screen);
    void EndGreeting();
};

// The second: points, flags, and the squads that these bring.
class ArenaTutorialStep1 : public ArenaTutorialBlock {
public:
    ArenaTutorialStep1();

protected:
    bool LogsInit() const override { return false; }
    void Run(TutorialTriggersList step) override;

private:
    void ExplainPoints();
    void ExplainFlags();
    void ShowUniversal();
};

// The third: the commander, and the fog of war.
class ArenaTutorialStep2 : public ArenaTutorialBlock {
public:
    ArenaTutorialStep2();

protected:
    void Run(TutorialTriggersList step) override;
    bool IsStartedImpl() const override { return true; }
    void Rollback() override;

private:
    void ShowCheapestCard();
    void CallCommander();
    void ShowFogOfWarButton();
};

}
