#pragma once
#include "client/ui/open_close_screen.h"
#include "client/ui/visuals_controller.h"
#include "common/base_behaviour.h"
#include "common/data/chest.h"
#include "framework/injection/reference.h"

namespace Engine { class ScrollView; }
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class LockScreenWindow;
class PanelShopCards;
class PanelShopDefault;
struct GetChestLootShopArgs;
struct ShopLotDefault;
struct ShowNecessarilyDropShopClientArgs;
struct UpdateProfileDataSuccessArgs;

// The shop, a screen of the main menu: a page of blocks, one below the other. Chests and ammo, which cost dog tags, are
// its own; each other block has a class for itself.
class ShopController : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(ShopController, BaseBehaviour)
    MEMBER_PLAIN_ENUM(CurrencyType, ammo, dogtag, video)
    MEMBER_PLAIN_ENUM(ShopBlockName, Handler, Cards, Special, Emoji, Loots, Ammo)  // from top to bottom
    NEEDS(
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (class ShopList*) _shopList,
        (Time*) _time,
        (class AnalyticsController*) _analyticsController,
        (Reference<class HorizontalScrollSnap>) _pager,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class PanelShopSpecial>) _panelShopSpecial,
        (Reference<class BuyCrateWindow>) _buyCrateWindow,
        (Reference<class BuyAmmosWindow>) _buyAmmosWindow,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class NotificationWnd>) _notificationWnd)
    FIELDS(
        (Link<ScrollView>) scrollView,
        (Link<PanelShopCards>) panelShopCards,
        (Link<PanelShopDefault>) panelShopLoots,
        (Link<PanelShopDefault>) panelShopAmmo,
        (Link<class PanelShopEmoji>) panelShopEmoji,
        (Link<LockScreenWindow>) lockScreenWindow)

    void UpdateAllShopData();
    void UpdateTimers();  // to the server's time
    void CheckForLock();

    void TryBuyLoot(int number);  // shows what the chest holds first
    void TryBuyAmmo(int number, const ShopLotDefault& lot);
    // Or else the player is told, and led to where they are sold.
    bool HasAmmo(int price, bool withCenterEffect = false);
    bool HasDogTags(int price);

    void ScrollToPos(ShopBlockName block);
    // Each brings the player from wherever he is in the menu to what he lacks.
    void ScrollToAmmo() { OpenAt(ShopBlockName::Ammo); }
    virtual void ScrollToTokens() { OpenAt(ShopBlockName::Handler); }
    void ScrollToEmoji() { OpenAt(ShopBlockName::Emoji); }
    void ScrollToSpecial() { OpenAt(ShopBlockName::Special); }

    // What moves on this page, which it does only while the shop is open
    void SetAnimatorState(Animator* animator, bool isEnabled) { _animators.SetItemState(animator, isEnabled); }
    void AddAnimators(const std::vector<Animator*>& animators) { _animators.AddItems(animators); }
    void AddParticles(const std::vector<ParticleSystem*>& particles) { _particles.AddItems(particles); }

    void PreOpen() override;
    void PostOpen() override;
    void PreClose() override;
    void PostClose() override;

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
    void OnBegin() override;

private:
    void Init();
    Routine FollowDays();
    void OpenAt(ShopBlockName block);
    List<Ref<ChestPriceElement>> ChestsOnSale();  // in the player's arena
    std::vector<ShopLotDefault> ChestLots();
    std::vector<ShopLotDefault> AmmoLots();
    void OnShowLootLot(Ref<ShowNecessarilyDropShopClientArgs> args);
    void OnGetChestLootShop(Ref<GetChestLootShopArgs> args);
    void OnGetAmmo(Ref<UpdateProfileDataSuccessArgs> args);

    int _chestPrice = 0;  // of the chest that he buys
    int _getAmmoDogTads = 0, _getAmmoAmmo = 0;  // what he pays for ammo, and what he gets
    BehavioursStateController _animators;
    ParticlesStateController _particles;
};

}
