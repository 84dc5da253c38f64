#include "base/values/wire.h"
#include <algorithm>

namespace Vantrel {

char* WireWriter::Grow(char* front, size_t count) {
    size_t done = Size(), used = SizeFrom(front);
    size_t size = std::max<size_t>(1024, 2 * (used + count));
    std::unique_ptr<char[]> larger(new char[size]);
    if (used) std::memcpy(larger.get() + size - used, front, used);
    buffer = std::move(larger);
    end = buffer.get() + size;
    this->front = end - done;  // what is being written may fail half-way: then all before it stays
    return end - used;
}

uint64_t WireReader::LongVarint() {
    uint64_t value = 0;
    for (int shift = 0; shift < 70; shift += 7) {
        uint64_t byte = uint8_t(*Raw(1));
        value |= (byte & 0x7f) << shift;
        if (byte < 0x80) return value;
    }
    Throw("a number is too long");
}

void WireReader::Skip(uint32_t tag) {
    switch (WireType(tag & 7)) {
        case WireType::Varint: Varint(); break;
        case WireType::Fixed64: Raw(8); break;
        case WireType::Length: Bytes(); break;
        case WireType::Fixed32: Raw(4); break;
        default: Throw("a field is of an unknown kind");
    }
}

void WireReader::Throw(const char* fault) { throw WireException(fault); }

}
