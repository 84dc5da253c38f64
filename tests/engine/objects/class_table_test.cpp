#include <gtest/gtest.h>
#include "base/values/exceptions.h"
#include "engine/objects/catalogue.h"
#include "engine/objects/component.h"

using namespace Engine;

namespace Deck {
struct Twin : Component { CLASS(Twin, Component) };
struct Renamed : Component { CLASS(Renamed, Component) };
}
namespace Arena {
struct Twin : Component { CLASS(Twin, Component) };
struct Renamed : Component { CLASS(Renamed, Component) };
}

CLASS_CATALOGUE(ClassTableTest) {
    Component<Deck::Twin>();
    Component<Arena::Twin>();
    Component<Deck::Renamed>();
    Component<Arena::Renamed>("ArenaRenamed");
}

TEST(ClassTableTest, TwoClassesOfOneName) {
    EXPECT_EQ(FindClass("Renamed"), &TableOfClass<Deck::Renamed>());
    EXPECT_EQ(FindClass("ArenaRenamed"), &TableOfClass<Arena::Renamed>());
    for (int time = 0; time < 2; ++time) {
        try {
            FindClass("Twin");
            ADD_FAILURE();
        } catch (const Vantrel::Exception& fault) {
            EXPECT_STREQ(fault.what(), "Deck::Twin and Arena::Twin are called the same: "
                                       "give one another name in its catalogue");
        }
    }
}
