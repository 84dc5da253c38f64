#pragma once
#include <string>

namespace Kestrova::Client {

// What other servers do otherwise than the stand-in: they have more or fewer of everything, call it by other words,
// tell it in another order and leave out a table.
struct Habits {
    std::string told;     // "more raids, another order, PiggyBank left out"
    std::string leftOut;  // errors about its absence are right
};
Habits TakeUpHabits(int seed);  // from now on the stand-in has some, which follow from the seed
void DropHabits();

}
