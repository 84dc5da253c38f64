#include "client/common/profile/clan_war_hexes.h"
#include "base/log/log.h"
#include "common/clamped.h"

namespace Kestrova::Client {

static int Find(const List<Ref<HexPosition>>& positions, const Ref<HexPosition>& wanted) {
    return wanted ? positions.FindIndex([&](auto& position) { return *position == *wanted; }) : -1;
}

Ref<HexData> ClanWarHexData::GetHexDataByHexPosition(Ref<HexPosition> hexPosition) const {
    return hexMap.Get(*hexPosition);
}
Ref<HexData> ClanWarHexData::GetHexDataByHexPosition(int x, int y) const { return hexMap.Get(HexPosition(x, y)); }
void ClanWarHexData::SetHexData(Ref<HexPosition> hexPosition, Ref<HexData> hexData) {
    if (!hexPosition || !hexData) return;
    hexData->hexPosition = hexPosition;
    hexMap.Set(*hexPosition, hexData);
}

bool ClanWarHexData::IsRewardHex(Ref<HexPosition> hexPosition) const {
    for (auto& [type, positions] : hexPositionRewardMap)
        if (Find(positions, hexPosition) >= 0) return true;
    return false;
}

bool ClanWarHexData::IsRewardHexByType(Ref<HexPosition> hexPosition, HexRewardType type) const {
    auto positions = hexPositionRewardMap.Get(type);
    return Find(positions, hexPosition) >= 0;
}

HexRewardType ClanWarHexData::GetRewardTypeByPosition(Ref<HexPosition> hexPosition) const {
    for (auto& [type, positions] : hexPositionRewardMap)
        if (Find(positions, hexPosition) >= 0) return type;
    return HexRewardType::None;
}

void ClanWarHexData::SetHexPositionRewardMap(Map<String, Ref<HexPositionRewardListData>> rewards) {
    ResetHexRewardList();
    AddHexPositionRewardMap(rewards);
}

void ClanWarHexData::AddHexPositionRewardMap(Map<String, Ref<HexPositionRewardListData>> rewards) {
    for (auto& [type, positions] : rewards) AddHexPositionRewardList(type, positions->hexPositionRewardList);
}

void ClanWarHexData::AddHexPositionRewardList(String type, List<Ref<HexPosition>> positions) {
    HexRewardType known;
    if (!TryParse(type, known)) {
        Log::Error("[ClanWarHexData][AddHexPositionRewardList] нет такого типа награды за захват " + type);
        return;
    }
    if (!hexPositionRewardMap.Contains(known)) hexPositionRewardMap.Add(known, {});  // their order tells, too
    for (auto& position : positions) AddHexPositionReward(known, position);
}

void ClanWarHexData::AddHexPositionRewardByString(String type, Ref<HexPosition> hexPosition) {
    HexRewardType known;
    if (TryParse(type, known)) return AddHexPositionRewardList(type, {hexPosition});
    Log::Error("[ClanWarHexData][AddHexPositionRewardByString] нет такого типа награды за захват " + type);
}

void ClanWarHexData::AddHexPositionReward(HexRewardType type, Ref<HexPosition> hexPosition) {
    auto positions = hexPositionRewardMap[type];
    if (hexPosition && Find(positions, hexPosition) < 0) positions.Add(hexPosition);
}

void ClanWarHexData::RemoveHexPositionRewardByHexRewardType(HexRewardType type, Ref<HexPosition> hexPosition) {
    auto positions = hexPositionRewardMap.Get(type);
    int index = Find(positions, hexPosition);
    if (index >= 0) positions.RemoveAt(index);
}

int ClanWarHexData::GetTotalCapture() const {
    int64_t total = 0;
    for (auto& [position, hex] : hexMap) {
        if (hex->hexType == HexType::PlayerBase) continue;
        if (hex->invadersClanIds.IsNull() || hex->invadersClanIds.IsEmpty()) total += hex->captureCost;
        else
            for (auto& [clanId, influence] : hex->invadersClanIds) total += influence;
    }
    return Clamped(total);
}

Map<String, int> ClanWarHexData::GetCaptureByClan() const {
    Map<String, int> capture;
    for (auto& [position, hex] : hexMap) {
        if (hex->invadersClanIds.IsNull()) continue;
        for (auto& [clanId, influence] : hex->invadersClanIds)
            capture.Set(clanId, Clamped(int64_t(capture.Get(clanId)) + influence));
    }
    return capture;
}

}
