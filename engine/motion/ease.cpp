#include "engine/motion/ease.h"
#include <cmath>

namespace Engine {

float Eased(Ease ease, float t) {
    constexpr float pi = 3.14159265f, overshoot = 1.70158f;
    switch (ease) {
        case Ease::Linear: return t;
        case Ease::InSine: return 1 - std::cos(t * pi / 2);
        case Ease::OutSine: return std::sin(t * pi / 2);
        case Ease::InOutSine: return (1 - std::cos(t * pi)) / 2;
        case Ease::InOutCubic: return t < 0.5f ? 4 * t * t * t : 1 - std::pow(2 - 2 * t, 3.f) / 2;
        case Ease::InBack: return t * t * ((overshoot + 1) * t - overshoot);
        case Ease::OutBack: return 1 - Eased(Ease::InBack, 1 - t);
    }
    return t;
}

}
