#pragma once
#include <string_view>
#include <vector>
#include "base/values/record_table.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/string_argument.h"

namespace Vantrel {

// A method that client or server may call: its number on the wire and the record that it carries.
// A component's methods stand in methods.cpp beside its records:
//
//     MethodTable BattleUserMethods() {
//         return {
//             Method<ActivateCardAtLaneArgs>(1, "activateCardAtLane"),
//             Method<EmptyArgs>(10, "battleExit"),
//         };
//     }
//
// Method<String> carries a text with no record around it.
struct MethodInfo {
    int number;
    std::string_view name;
    const RecordTable& (*argument)();
};
using MethodTable = std::vector<MethodInfo>;

template <class R> consteval MethodInfo Method(int number, std::string_view name) {
    return {number, name, &TableOf<R>};
}
template <> consteval MethodInfo Method<String>(int number, std::string_view name) {
    return Method<StringArgument>(number, name);
}

}
