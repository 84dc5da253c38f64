#include "common/data/clan_war.h"
#include "base/log/log.h"

namespace Kestrova::Common::Data {

Ref<HexCapture> ClanWarParams::GetHexCaptureByHexType(HexType type) const {
    if (auto capture = hexCapture.Find(NameOf(type))) return *capture;
    Log::Debug("[HexReward]<GetHexCaptureByHexType> нет награды за такой тип ячейки {0}", type);
    return nullptr;
}

Ref<HexReward> HexCapture::GetHexRewardByHexRewardType(HexRewardType type) const {
    if (auto reward = hexReward.Find(NameOf(type))) return *reward;
    Log::Debug("[HexCapture][GetHexRewardByHexRewardType] нет атакого типа награды за захват ячейки {0}", type);
    return nullptr;
}

}
