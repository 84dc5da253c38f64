#pragma once
#include "common/data/chest.h"
#include "common/data/limits.h"

namespace Kestrova::Common::Data {

ENUM(HexType,
    Capital, City_1, City_2, City_3, City_4, City_5, City_6, ResourceAmmo, ResourceDogTag, ResourceChest, PlayerBase)
ENUM(HexRewardType, ForCapture, ForControl, ForRecapture)
ENUM(HexCaptureType, FirstCapture, Recapture)

// A cell of the map. Cells are looked up by their position, so two positions are equal when their numbers are.
struct HexPosition : Record {
    RECORD(HexPosition, (SInt) x, (SInt) y)

    bool operator==(const HexPosition& other) const { return x == other.x && y == other.y; }
};
MESSAGE(HexPositionRewardListData, (List<Ref<HexPosition>>) hexPositionRewardList);
MESSAGE(HexData,
    (Ref<HexPosition>) hexPosition,
    (HexType) hexType,
    (String) clanIdOwner,                // empty without an owner
    (Map<String, int>) invadersClanIds,  // influence points by clan
    (int) captureCost);                  // influence points

MESSAGE(HexReward,
    (int) clanWarPoints,
    (int) ammo,
    (int) dogTag,
    (ChestType) chestType,
    (Map<String, int>) rewardCardsRarity,
    (Map<String, int>) rewardCardsRaritySlots,
    (Map<String, int>) powerCards);
struct HexCapture : Record {
    RECORD(HexCapture,
        (int) captureCost,
        (Map<String, Ref<HexReward>>) hexReward)  // by the name of the HexRewardType

    Ref<HexReward> GetHexRewardByHexRewardType(HexRewardType type) const;  // or none, with a line in the log
};

// The rules of the clan war.
struct ClanWarParams : Record {
    RECORD(ClanWarParams,
        (Ref<Client::LimitsMinMax>) influencePointsForWin,
        (Map<String, int>) influencePointFromChest,
        (int) minInfluenceForRewardUser,
        (int) minInfluenceForRewardClan,
        (int) clanWarPointsForEachInfluence,
        (int) countCardsForClanWar,
        (int) maxClanBattleCount,
        (int) minCardsForWar,
        (int64_t) timeRequestClanBattles,
        (int64_t) durationClanWar,
        (int64_t) durationNewClanWar,
        (List<Vector2>) hexNeighborDirect,
        (Map<String, String>) hexReserved,
        (Map<String, int>) hexTypeResourceCountOnField,
        (Map<String, Ref<HexCapture>>) hexCapture)  // by the name of the HexType

    Ref<HexCapture> GetHexCaptureByHexType(HexType type) const;  // or none, with a line in the log
};

}

template <> struct std::hash<Kestrova::Common::Data::HexPosition> {
    size_t operator()(const Kestrova::Common::Data::HexPosition& at) const {
        return size_t(at.x) * 256 + size_t(at.y);
    }
};
