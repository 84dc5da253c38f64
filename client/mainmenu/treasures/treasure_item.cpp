#include "client/mainmenu/treasures/treasure_item.h"
#include "base/text/lower_case.h"
#include "common/strings.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

void TreasureItem::Init(String treasureId, int treasureIndex, const Picture* back) {
    TreasureId = treasureId;
    auto text = [&](const char* kind) { return Strings::Get(Format("str_treasure_{0}_{1}", kind, LowerCase(treasureId))); };
    nameText->text = Format("{0}. {1}", treasureIndex + 1, text("name"));
    descriptionText->text = text("description");
    if (back) background->picture = back;  // one that this version doesn't know looks like the first
}

void TreasureItem::SetActiveTreasure(const TreasureProgressData& progress, int maxAmmo) {
    progressText->text = Format("{0}/{1}", progress.currentAmmo, maxAmmo);
    progressFill->fill = maxAmmo > 0 ? std::min(float(progress.currentAmmo) / maxAmmo, 1.f) : 0;
    progressPanel->SetActive(!progress.isReward);
    getRewardPanel->SetActive(progress.isReward);
    rewardPanel->Show({.chestType = ChestType::Treasure});
    Pulse(progress.isReward);
}

// It asks to be taken.
void TreasureItem::Pulse(bool isPulsing) {
    if (_pulse) _pulse->Stop();
    _pulse = nullptr;
    object->SetLocalScale({1, 1, 1});
    if (isPulsing)
        _pulse = ScaleTo(object, 0.9f, rewardAnimationSpeed,
                         {.ease = Ease::InOutSine, .loops = Tween::Endless, .goesBack = true});
}

}
