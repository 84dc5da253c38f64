#pragma once

namespace Engine {

// The mesh library tells places apart by 16 flags: ordinary ground has the first, kinds 7 to 17 have the next ones.
constexpr unsigned short FlagOfKind(int kind) {
    if (kind == 63) return 1;
    return kind >= 7 && kind <= 17 ? (unsigned short)(2 << (kind - 7)) : 0;
}

}
