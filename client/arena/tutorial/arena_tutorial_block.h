#pragma once
#include "client/tutorial/tutorial_block.h"
#include "common/data/battle.h"

namespace Kestrova::Client {

namespace Arena { class CardVisualizer; }

// What the lessons of the first battles have in common. One that waits before it speaks takes the player's touches
// first, so that nothing gets in between, and usually stops the battle. Whatever it takes it has to give back, also when
// there turns out to be nothing to speak of: GoOn does that.
class ArenaTutorialBlock : public TutorialBlock {
public:
    CLASS(ArenaTutorialBlock, TutorialBlock)
    NEEDS(
        (Reference<class ArenaTutorialController>) arenaTutorialController,
        (Reference<class SquadsController>) squadsController,
        (Reference<class TutorialAIController>) tutorialAIController,
        (Reference<class TutorialArenaLoader>) tutorialArenaLoader,
        (Reference<class TutorialObjectOnClick>) tutorialObjectOnClick,
        (Reference<class TutorialPanelFogOfWar>) tutorialPanelFogOfWar)

    using TutorialBlock::TutorialBlock;

protected:
    using CardType = CardInfo::CardType;

    void SetInput(bool isOn);
    void Stop(bool pausesBattle = true);  // no touches, and no battle
    void DropAll();  // no card is held or chosen any longer, and no squad waits for an order
    void GoOn();
    // Only while the battle lasts: after its end nobody needs a lesson.
    void AfterDelay(float seconds, std::function<void()> action);

    // The player has to drag this card onto a lane. All others disappear until he has. Without it, the battle goes on.
    void ShowCardToDrag(CardType card, TutorialTriggersList step, float popupHeight, Vector2 handsWay);
    // The officer speaks, and the next tap anywhere answers.
    Ref<TutorialBuilder> Speak(const String& text, std::function<void()> answer);
    void PromptIdlePlayer(TutorialTriggersList step);
};

}
