#include "client/deck/screen/deck_controller_reference.h"
#include "client/deck/screen/sorting_pnl.h"

namespace Kestrova::Client {

void DeckControllerReference::SetUseMode(bool isOn) {
    CardContainerSizeReference::SetUseMode(isOn);
    panelSorting->object->SetActive(!isOn);  // the hint takes its place
}

}
