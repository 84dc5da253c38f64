#include "client/tutorial/tutorial_indicators.h"

namespace Kestrova::Client {

void TutorialIndicators::Show(const std::vector<Vector2>& points) {
    for (size_t i = 0; i < size_t(object->ChildCount()); ++i) {
        object->Child(int(i))->SetActive(i < points.size());
        if (i < points.size()) object->Child(int(i))->SetLocalPosition({points[i].x, points[i].y});
    }
}

}
