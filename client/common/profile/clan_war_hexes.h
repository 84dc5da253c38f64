#pragma once
#include "common/data/clan_war.h"

namespace Kestrova::Client {

// The clan war's map: its hexes, and which of them hold a reward. What comes without a position changes nothing.
struct ClanWarHexData : Shared {
    Map<HexPosition, Ref<HexData>> hexMap;
    Map<HexRewardType, List<Ref<HexPosition>>> hexPositionRewardMap;

    Ref<HexData> GetHexDataByHexPosition(Ref<HexPosition> hexPosition) const;  // none outside the map
    Ref<HexData> GetHexDataByHexPosition(int x, int y) const;
    void SetHexData(Ref<HexPosition> hexPosition, Ref<HexData> hexData);

    bool IsRewardHex(Ref<HexPosition> hexPosition) const;
    bool IsRewardHexByType(Ref<HexPosition> hexPosition, HexRewardType type) const;
    HexRewardType GetRewardTypeByPosition(Ref<HexPosition> hexPosition) const;

    // The server names the types of reward. One that this client doesn't know is logged and left out.
    void SetHexPositionRewardMap(Map<String, Ref<HexPositionRewardListData>> rewards);
    void AddHexPositionRewardMap(Map<String, Ref<HexPositionRewardListData>> rewards);
    void AddHexPositionRewardList(String type, List<Ref<HexPosition>> positions);
    void AddHexPositionRewardByString(String type, Ref<HexPosition> hexPosition);
    void AddHexPositionReward(HexRewardType type, Ref<HexPosition> hexPosition);  // into a list that is there
    void RemoveHexPositionRewardByHexRewardType(HexRewardType type, Ref<HexPosition> hexPosition);
    void ResetHexRewardList() { hexPositionRewardMap.Clear(); }

    // The influence on the map, where a hex without invaders counts with its price. Player bases don't count.
    int GetTotalCapture() const;
    // The influence of each clan, in the order in which the clans are met. Player bases count.
    Map<String, int> GetCaptureByClan() const;
};

}
