#include "common/content/clan_war_container.h"

namespace Kestrova::Client {

static const Picture* At(const List<const Picture*>& pictures, int index) {
    return index >= 0 && index < pictures.Count() ? pictures[index] : nullptr;
}

const Picture* ClanWarContainer::GetIconByType(HexType hexType) const {
    return hexType == HexType::None ? nullptr : At(hexIconSprites, int(hexType));
}

const Picture* ClanWarContainer::GetFrameByType(HexType hexType) const {
    if (hexType == HexType::Capital) return At(hexFrameSprite, 0);
    if (hexType >= HexType::City_1 && hexType <= HexType::City_6) return At(hexFrameSprite, 1);
    return hexType == HexType::PlayerBase ? At(hexFrameSprite, 2) : nullptr;
}

const Picture* ClanWarContainer::GetHexPlayerChoose(int index) const { return At(hexPlayerChoose, index); }

Color ClanWarContainer::GetHexplayerColor(int index) const {
    return At(hexPlayerChoose, index) ? hexplayerColor[index] : Color{255, 255, 255, 255};
}

}
