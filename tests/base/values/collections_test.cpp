#include <map>
#include <random>
#include <gtest/gtest.h>
#include "base/values/map.h"

using namespace Vantrel;

TEST(Collections, UsingWhatIsNotThereThrows) {
    List<int> list{1, 2}, absent = nullptr;
    EXPECT_THROW(list[2], RangeException);
    EXPECT_THROW(list[-1], RangeException);
    EXPECT_THROW(List<int>().Last(), RangeException);
    EXPECT_THROW(absent.Count(), NullException);
    EXPECT_THROW(for (int item : list) list.Add(item), OperationException);
    Map<String, int> map{{"a", 1}};
    EXPECT_THROW(map["b"], KeyException);
    EXPECT_THROW(map.Add("a", 2), KeyException);
}

TEST(Collections, WhatIsThereStays) {
    List<int> list{1};
    Map<String, int> map{{"a", 1}};
    EXPECT_TRUE(list.AddIfMissed(2) && map.AddIfMissed("b", 2));
    EXPECT_FALSE(list.AddIfMissed(1) || map.AddIfMissed("a", 3));
    EXPECT_EQ(list.Count(), 2);
    EXPECT_EQ(map["a"], 1);
}

TEST(Collections, HandlesShareWhatTheyHold) {
    List<int> list{1}, same = list, copy = list.Copy();
    list.Add(2);
    EXPECT_EQ(same.Count(), 2);
    EXPECT_EQ(copy.Count(), 1);
}

// Small maps are walked, larger ones indexed; both have to find every key, in the order in which they came.
TEST(Collections, AMapKeepsItsKeysAndTheirOrder) {
    std::mt19937 random(3);
    Map<int, int> map;
    std::vector<std::pair<int, int>> expected;
    for (int step = 0; step < 3000; ++step) {
        int key = int(random() % 40) * 64;
        auto known = std::find_if(expected.begin(), expected.end(), [&](auto& entry) { return entry.first == key; });
        ASSERT_EQ(map.Contains(key), known != expected.end());
        if (random() % 2) {
            map.Set(key, step);
            if (known == expected.end()) expected.push_back({key, step});
            else known->second = step;
        } else {
            map.Remove(key);
            if (known != expected.end()) expected.erase(known);
        }
        std::vector<std::pair<int, int>> found;
        for (auto& [key, value] : map) found.push_back({key, value});
        ASSERT_EQ(found, expected);
    }
}
