#pragma once
#include "client/tutorial/tutorial_block.h"
#include "common/data/battle.h"

namespace Kestrova::Client {

namespace Arena { class CardVisualizer; }

// What the lessons of the first battles have in common. One that waits before it speaks takes the player's touches
// first, so that nothing gets in between, and usually stops the battle, until its screen is gone:
//
//     AfterDelay(0.3f, [=, this, pause = Stop()] {
//         auto screen = Popup(step, {0, 300});
//         screen->pause = pause;
//
// If there turns out to be nothing to speak of, the battle goes on by itself.
class ArenaTutorialBlock : public TutorialBlock {
public:
    CLASS(ArenaTutorialBlock, TutorialBlock)
    NEEDS(
        (Reference<class LockPanel>) lockPanel,
        (Reference<class SquadsController>) squadsController,
        (Reference<class TutorialAIController>) tutorialAIController,
        (Reference<class TutorialArenaLoader>) tutorialArenaLoader,
        (Reference<class TutorialObjectOnClick>) tutorialObjectOnClick,
        (Reference<class TutorialPanelFogOfWar>) tutorialPanelFogOfWar)

    using TutorialBlock::TutorialBlock;

protected:
    using CardType = CardInfo::CardType;

    void DropAll();  // no card is held or chosen any longer, and no squad waits for an order
    std::shared_ptr<void> Stop();  // the same, and the battle stands still for as long as somebody holds this
    // Until then there are no touches. Only while the battle lasts: after its end nobody needs a lesson.
    void AfterDelay(float seconds, std::function<void()> action);

    // The player has to drag this card onto a lane. The others that he could play disappear until he has.
    void ShowCardToDrag(CardType card, TutorialTriggersList step, float popupHeight, Vector2 handsWay,
                        std::shared_ptr<void> pause = nullptr);
    // The officer speaks, and the next tap anywhere answers.
    Ref<TutorialBuilder> Speak(const String& text, std::function<void()> answer);
    void PromptIdlePlayer(TutorialTriggersList step);
};

}
