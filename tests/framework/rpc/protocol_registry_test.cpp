#include "framework/rpc/protocol_registry.h"
#include <gtest/gtest.h>

using namespace Vantrel;

TEST(ProtocolRegistry, FindsComponentsAndMethodsByNameAndNumber) {
    auto& components = ProtocolRegistry();
    EXPECT_EQ(components.infoByName.size(), 21u);
    EXPECT_EQ(components.get(13).methods.get(9).name, "MatchFound");
    EXPECT_EQ(components.get("pvpAuth").methods.get("replaceAccessToken").number, 1);
    EXPECT_EQ(components.get("playerAuth").number, 3);
    EXPECT_EQ(components.get("adminStorage").methods.get("replaceAccessToken").number, 5);
    EXPECT_THROW(components.get(0), KeyException);
    EXPECT_THROW(components.get(22), KeyException);
    EXPECT_THROW(components.get("save"), KeyException);
    EXPECT_THROW(components.get(4).methods.get("findMatch"), KeyException);
}

TEST(ProtocolRegistry, RefusesWhatIsThereAlready) {
    IndexedInfoList<MethodInfo> methods;
    methods.add(Method<EmptyArgs>(1, "a"));
    EXPECT_THROW(methods.add(Method<EmptyArgs>(2, "a")), KeyException);
    EXPECT_THROW(methods.add(Method<EmptyArgs>(1, "b")), KeyException);
}
