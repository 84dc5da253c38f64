#include "client/clan/war/hex_item.h"
#include "client/clan/war/clan_war_state.h"
#include "client/common/profile/clan_war_hexes.h"
#include "common/content/references_containers.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

constexpr float _minSaleFillHex = 0.6f;  // size of the owner's colour while somebody attacks
constexpr float _alphaFillHex = 0.6f;
constexpr const char* Taking = "hex_reward_get";

static void Show(Image& image, const Picture* picture) {
    image.Show(picture);
    image.SetNativeSize();
}

void HexItem::Init(Ref<HexData> hexData) {
    BuildUp();
    _hexData = hexData;
    _hasReward = _isTaking = false;
    container->Sample(Taking, 0);
    imgIcon->object->SetActive(true);
    pnlRewardEffect->SetActive(false);
    pnlRewardIcons->object->SetActive(false);
    StartAnimations();
    SetInteractable(true);
    btnHex->onClick.AddIfMissed(this, &HexItem::ClickHex);
}

void HexItem::ClickHex() {
    if (_isTaking) return;
    if (!_hasReward) return OnHexClick(_hexData->hexPosition);
    _isTaking = true;
    container->Play(Taking);
    DoAfterDelay(container->motions->ClipLength(Taking) / 2, [this] {
        _isTaking = false;
        OnHexClick(_hexData->hexPosition);
        SetRewardHex(false);
        container->Sample(Taking, 0);
    });
}

void HexItem::UpdateHexData(Ref<HexData> hexData) {
    _hexData = hexData;
    SetDataIcon();
    SetDataFill();
    SetRewardHex(_war->Map()->IsRewardHex(hexData->hexPosition));
}

void HexItem::SetDataFrame() { Show(*imgFrame, _war->FrameOf(*_hexData)); }
void HexItem::SetDataIcon() { Show(*imgIcon, _war->IconOf(*_hexData)); }

void HexItem::Fill(Image& image, const String& clanId, int points, float opacity) {
    image.SetEnabled(true);
    image.color = _war->ColorOf(clanId);
    image.color.a = opacity;
    image.fill = _hexData->captureCost > 0 ? std::min(float(points) / float(_hexData->captureCost), 1.f) : 0;
}

// The strongest of a hex's invaders; of equals the last.
struct Invader {
    String clanId;
    int points = 0;

    void Meet(const String& other, int otherPoints) {
        if (otherPoints >= points) clanId = other, points = otherPoints;
    }
};

void HexItem::SetDataFill() {
    String own = _war->OwnClan(), owner = _hexData->clanIdOwner;
    Invader attacker, strongest;  // the player's clan goes before all other attackers
    bool isOwnHere = false;
    if (!_hexData->invadersClanIds.IsNull())
        for (auto& [clanId, points] : _hexData->invadersClanIds) {
            strongest.Meet(clanId, points);
            if (clanId == owner || isOwnHere) continue;
            isOwnHere = clanId == own && points >= 1;
            if (isOwnHere) attacker = {clanId, points};
            else attacker.Meet(clanId, points);
        }
    imgIcon->color = {1, 1, 1, 1};
    imgFill->SetEnabled(false);
    imgFillSecond->SetEnabled(false);
    imgFillSecond->object->SetLocalScale({1, 1, 1});
    imgChoose->object->SetActive(false);
    pnlEffectOwner->SetActive(false);
    if (!owner.IsNullOrEmpty()) {
        if (attacker.points >= 1) Fill(*imgFill, attacker.clanId, attacker.points, _alphaFillHex);
        return ShowOwner(!attacker.clanId.IsNull());
    }
    if (strongest.points >= 1) Fill(*imgFill, strongest.clanId, strongest.points, 1);
    if (!isOwnHere) return;
    Fill(*imgFillSecond, own, attacker.points, 1);
    Show(*imgChoose, _war->OwnMark());
    imgChoose->object->SetActive(true);
}

void HexItem::ShowOwner(bool isAttacked) {
    bool isOpaque = isAttacked || _hexData->hexType == HexType::PlayerBase;
    Fill(*imgFillSecond, _hexData->clanIdOwner, 0, isOpaque ? 1 : _alphaFillHex);
    imgFillSecond->fill = 1;
    float size = isAttacked ? _minSaleFillHex : 1;
    imgFillSecond->object->SetLocalScale({size, size, 1});
    if (_hexData->clanIdOwner != _war->OwnClan()) return;
    pnlEffectOwner->SetActive(true);
    bool isSettled = _war->IsCity(_hexData->hexType) || _hexData->hexType == HexType::Capital;
    if (isAttacked && isSettled) imgIcon->color = _war->ColorOf(_hexData->clanIdOwner);
}

void HexItem::SetRewardHex(bool isReward) {
    isReward &= _war->IsGoingOn();
    if (isReward == _hasReward) return;
    _hasReward = isReward;
    bool isResource = _war->IsResource(_hexData->hexType);
    if (isReward) ShowRewardIcons();
    bool waitsForCapture =
        _war->Map() && _war->Map()->GetRewardTypeByPosition(_hexData->hexPosition) == HexRewardType::ForCapture;
    imgIcon->object->SetActive(!isResource || (!isReward && waitsForCapture));
    pnlRewardEffect->SetActive(isReward);
    pnlRewardIcons->object->SetActive(isReward);
}

void HexItem::StartAnimations() { pnlRewardIcons->SetEnabled(true); }
void HexItem::StopAnimations() { pnlRewardIcons->SetEnabled(false); }

void HexItem::ShowRewardIcons() {
    for (auto* old : std::exchange(_rewardIcons, {})) ObjectPool::GiveBack(old);
    for (auto* picture : GetRewardIcons()) {
        auto* icon = ObjectPool::Take(*imgRewardIcon->object, pnlRewardIcons->object);
        icon->Get<Image>()->picture = picture;
        _rewardIcons.push_back(icon);
    }
}

std::vector<const Picture*> HexItem::GetRewardIcons() const {
    auto reward = _war->RewardOf(_hexData->hexType, _war->Map()->GetRewardTypeByPosition(_hexData->hexPosition));
    if (!reward) return {};
    std::vector<const Picture*> icons;
    auto add = [&](const String& type) {
        if (auto* icon = _referencesContainers->clanWarContainer->GetRewardSprite(type)) icons.push_back(icon);
    };
    if (reward->ammo > 0) add("ammo");
    if (reward->dogTag > 0) add("dogtag");
    if (reward->chestType != ChestType::None)
        icons.push_back(_referencesContainers->iconResourcesCommon->GetChestSprite(NameOf(reward->chestType)));
    for (auto& [rarity, count] : reward->rewardCardsRarity) add(rarity);
    for (auto& [rarity, count] : reward->powerCards) add("powerCards_" + rarity);
    return icons;
}

}
