#include "common/content/card_id_container.h"
#include "framework/values/record_table.h"

namespace Kestrova::Client {

RECORD_TABLES(CardIdContainer)

String CardIdContainer::GetMiniId(CardInfo::CardType cardType) const {
    auto entry = cardContainerData.Find([name = NameOf(cardType)](auto& data) { return data->cardType == name; });
    return entry ? entry->miniId : "unknown";
}

}
