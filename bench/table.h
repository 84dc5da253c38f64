#pragma once
#include <cstdio>

// A line of the table that bench/run prints: what was measured, and the most that it may be.
inline void PrintRow(const char* what, double value, const char* unit, double most) {
    std::printf("%-42s %8.2f %-4s at most %g%s\n", what, value, unit, most, value > most ? "  MISSED" : "");
}
