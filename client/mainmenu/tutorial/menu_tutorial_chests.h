#pragma once
#include "client/mainmenu/chests/chest_slot_element.h"
#include "client/mainmenu/tutorial/menu_tutorial_block.h"

// The chests that the first two victories bring. Both lie in the first slot.
namespace Kestrova::Client {

class MenuTutorialChestBlock : public MenuTutorialBlock {
protected:
    using MenuTutorialBlock::MenuTutorialBlock;
    bool LogsInit() const override { return false; }
    // The chest's slot, while it is in this state
    std::function<SceneObject*()> SlotWhen(ChestSlotElement::SlotStates state);
};

// Press the chest, then begin to unlock it.
class MenuTutorialChest : public MenuTutorialChestBlock {
protected:
    struct Lesson {
        int afterBattle;
        String key;
        TutorialTriggersList chest, unlock;
        String textId;
        TriggerEvents isChosen;
        TriggerBoolParameters start, end, accelerate;
        const char* names[2];  // for analytics
    };
    explicit MenuTutorialChest(Lesson lesson);
    void Run(TutorialTriggersList step) override;

private:
    void ShowChest();
    void ShowUnlock();
    const Lesson lesson;
};

class MenuTutorialFirstChest : public MenuTutorialChest {
public:
    MenuTutorialFirstChest();
};

class MenuTutorialSecondChest : public MenuTutorialChest {
public:
    MenuTutorialSecondChest();
};

// Open it.
class MenuTutorialChestOpen : public MenuTutorialChestBlock {
protected:
    struct Lesson {
        int afterBattle;
        String key;
        TutorialTriggersList open;
        TriggerEvents isOpened;
        TriggerBoolParameters start, click, end;
        const char* name;
    };
    explicit MenuTutorialChestOpen(Lesson lesson);
    void Run(TutorialTriggersList step) override;

private:
    const Lesson lesson;
};

class MenuTutorialFirstChestOpen : public MenuTutorialChestOpen {
public:
    MenuTutorialFirstChestOpen();
};

class MenuTutorialSecondChestOpen : public MenuTutorialChestOpen {
public:
    MenuTutorialSecondChestOpen();
};

}
