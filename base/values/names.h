#pragma once

// Code of the game names the things of the engine and the framework, and the shared records, without a prefix.
namespace Engine {}
namespace Vantrel { using namespace Engine; }
namespace Engine { using namespace Vantrel; }
namespace Kestrova::Common::Data {}
namespace Kestrova {
using namespace Engine;
using namespace Vantrel;
using namespace Common::Data;
}
namespace Server { using namespace Vantrel; }
