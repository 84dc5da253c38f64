#pragma once
#include "client/ui/open_close_screen.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// A page of a menu screen that comes with the player's level. It opens once, and only on the current screen: a finger
// that drags its screen in may let it go again, and nobody would close what the page has begun. One that is unlocked
// before the player's eyes opens anew.
class MenuPage : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(MenuPage, BaseBehaviour)
    NEEDS(
        (class MenuUnlocks*) _menuUnlocks,
        (class ProfileController*) _profileController,
        (Reference<class HorizontalScrollSnap>) _pager)

    void PreOpen() override;
    void PostOpen() override;
    void PostClose() override;

    void OnWake() override;

protected:
    explicit MenuPage(const char* unlock) : _unlock(unlock) {}  // the level's reward that brings it

    virtual void Open() = 0;
    virtual void Close() {}
    bool IsOpen() const { return _isOpen; }
    bool IsLocked() const;  // then the lock screen covers it by itself

private:
    void OpenAnew();

    const char* _unlock;
    bool _isOpen = false;
};

}
