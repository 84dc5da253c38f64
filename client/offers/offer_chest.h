#pragma once
#include "common/base_behaviour.h"
#include "common/data/chest.h"
#include "common/data/common_chest_info.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct ShowNecessaryChestInfoDropClientArgs;

// A chest that comes with an offer. On sale, a tap on it tells what such a chest can hold.
class OfferChest : public BaseBehaviour {
public:
    CLASS(OfferChest, BaseBehaviour)
    NEEDS(
        (class ServerRequests*) _server,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class ChestRewardPopupWindow>) _chestRewardPopupWindow)
    FIELDS((Link<Image>) picture, (Link<Text>) countText)
    CALLS(OnChestClick)

    void Init(ChestType chestType, int count);  // None hides it
    void OnChestClick();
    static String Title(ChestType chestType);  // of one that this version knows
    std::function<void(const CommonChestInfo&)> tellInfo;  // in place of the window for any chest

    void OnWake() override { BuildUp(); }

private:
    void ShowNecessaryChestInfoDropClient(Ref<ShowNecessaryChestInfoDropClientArgs> args);

    ChestType _type = ChestType::None;
};

}
