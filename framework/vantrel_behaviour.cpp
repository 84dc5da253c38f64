#include "framework/vantrel_behaviour.h"
#include "framework/core.h"

namespace Vantrel {

void VantrelBehaviour::BuildUp() { Core::BuildUp(*this); }

}
