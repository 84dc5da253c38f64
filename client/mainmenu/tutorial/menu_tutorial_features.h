#pragma once
#include "client/mainmenu/tutorial/menu_tutorial_block.h"

// What the player learns when he has a name: one thing at a time, each when he first meets it
namespace Kestrova::Client {

// Leads to the shop, where a chest is free.
class MenuTutorialFreeChest : public MenuTutorialBlock {
public:
    MenuTutorialFreeChest();

protected:
    bool LogsInit() const override { return false; }
    void Run(TutorialTriggersList step) override;

private:
    void ShowShop();
    void ShowChest();
};

// A light on the new thing and a few words. The next tap ends it.
class MenuTutorialFeature : public MenuTutorialBlock {
protected:
    MenuTutorialFeature(String key, TutorialTriggersList step, TriggerBoolParameters start, TriggerBoolParameters end)
        : MenuTutorialBlock(key, {step}, start, end), end(end) {}
    void Run(TutorialTriggersList step) override;

    virtual SceneObject* Find() = 0;  // or nothing, as long as the player can't see it
    virtual Ref<TutorialBuilder> MakeScreen(const Spot& spot) { return Explain(steps.front(), spot); }
    virtual bool IsOverWhenShown() const { return false; }  // rather than when closed
    virtual bool LogsStep() const { return true; }
    virtual void OnClosed() {}
    virtual const char* NameForAnalytics() const { return ""; }

private:
    const TriggerBoolParameters end;
};

class MenuTutorialGloryChest : public MenuTutorialFeature {
public:
    MenuTutorialGloryChest();

protected:
    SceneObject* Find() override;
    Ref<TutorialBuilder> MakeScreen(const Spot& spot) override { return Explain(steps.front(), spot, false, 0.75f); }
    const char* NameForAnalytics() const override { return "Tutorial_36_Dialog"; }
};

// How to lead a squad by hand, with a picture
class MenuTutorialDirectControl : public MenuTutorialFeature {
public:
    MenuTutorialDirectControl();

protected:
    bool LogsInit() const override { return false; }
    bool LogsStep() const override { return false; }
    SceneObject* Find() override;
    Ref<TutorialBuilder> MakeScreen(const Spot& spot) override;
    const char* NameForAnalytics() const override { return "Tutorial_39_Dialog"; }
};

class MenuTutorialEmoji : public MenuTutorialFeature {
public:
    MenuTutorialEmoji();

protected:
    bool LogsInit() const override { return false; }
    bool LogsStep() const override { return false; }
    SceneObject* Find() override;
    bool IsOverWhenShown() const override { return true; }
};

// The first offers wait until he knows of the daily rewards.
class MenuTutorialDaily : public MenuTutorialFeature {
public:
    MenuTutorialDaily();

protected:
    bool LogsStep() const override { return false; }
    void Run(TutorialTriggersList step) override;
    SceneObject* Find() override;
    Ref<TutorialBuilder> MakeScreen(const Spot& spot) override { return Explain(steps.front(), spot, true); }
    void OnClosed() override;
};

// A page of the battle screen, when the player first opens it
class MenuTutorialTab : public MenuTutorialFeature {
protected:
    MenuTutorialTab(String key, TutorialTriggersList step, TriggerBoolParameters start, TriggerBoolParameters end,
                    int tab)
        : MenuTutorialFeature(key, step, start, end), tab(tab) {}
    SceneObject* Find() override;
    bool IsOverWhenShown() const override { return true; }

private:
    const int tab;
};

class MenuTutorialTreasure : public MenuTutorialTab {
public:
    MenuTutorialTreasure();
};

class MenuTutorialRaid : public MenuTutorialTab {
public:
    MenuTutorialRaid();

protected:
    void Run(TutorialTriggersList step) override;
    void Rollback() override;
};

class MenuTutorialClanWar : public MenuTutorialTab {
public:
    MenuTutorialClanWar();
};

}
