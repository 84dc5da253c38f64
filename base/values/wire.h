#pragma once
#include <bit>
#include <cstdint>
#include <cstring>
#include <memory>
#include <string_view>
#include <utility>
#include "base/values/exceptions.h"

namespace Vantrel {

// How a field's value lies on the wire: the low three bits of its tag.
enum class WireType : uint32_t { Varint = 0, Fixed64 = 1, Length = 2, Fixed32 = 5 };

constexpr uint32_t WireTag(int number, WireType type) { return uint32_t(number) << 3 | uint32_t(type); }

// Bytes in the wire format, written back to front: what shall stand last is written first. So every length
// is known when its turn comes, and nothing is measured beforehand:
//
//     size_t end = out.Size();
//     out.Varint(150);
//     out.Tag(1, WireType::Varint);
//     out.Length(end);  // 03 08 96 01
class WireWriter {
public:
    size_t Size() const { return size_t(end - front); }
    std::string_view Bytes() const { return {front, Size()}; }
    void Clear() { front = end; }

    void Varint(uint64_t value) { front = PutVarint(Room(front, 10), value); }
    void Tag(int number, WireType type) { Varint(WireTag(number, type)); }
    // The length of all that was written since Size() was `end`.
    void Length(size_t end) { Varint(Size() - end); }
    void Raw(const void* bytes, size_t count) { front = PutRaw(Room(front, count), bytes, count); }

    // The codec's way: it keeps the front in its own hands, which spares it much reading and storing.
    // Room() gives a front with so many free bytes before it; the Put functions take it for granted.
    char* Front() const { return front; }
    void SetFront(char* newFront) { front = newFront; }
    size_t SizeFrom(const char* front) const { return size_t(end - front); }
    char* Room(char* front, size_t count) {
        return size_t(front - buffer.get()) >= count ? front : Grow(front, count);
    }
    static char* PutVarint(char* front, uint64_t value) {
        if (value < 0x80) {
            *--front = char(value);
            return front;
        }
        if (value < 0x4000) {
            *--front = char(value >> 7);
            *--front = char(value | 0x80);
            return front;
        }
        front -= (std::bit_width(value) + 6) / 7;
        char* next = front;
        for (; value >= 0x80; value >>= 7) *next++ = char(value | 0x80);
        *next = char(value);
        return front;
    }
    static char* PutRaw(char* front, const void* bytes, size_t count) {
        front -= count;
        // Most texts are short, and a call would take longer than the copy: two words that may overlap do.
        if (count > 16) std::memcpy(front, bytes, count);
        else if (count >= 8) CopyEnds<uint64_t>(front, bytes, count);
        else if (count >= 4) CopyEnds<uint32_t>(front, bytes, count);
        else for (size_t i = 0; i < count; ++i) front[i] = static_cast<const char*>(bytes)[i];
        return front;
    }

private:
    template <class Word> static void CopyEnds(char* to, const void* from, size_t count) {
        Word first, last;
        std::memcpy(&first, from, sizeof first);
        std::memcpy(&last, static_cast<const char*>(from) + count - sizeof last, sizeof last);
        std::memcpy(to, &first, sizeof first);
        std::memcpy(to + count - sizeof last, &last, sizeof last);
    }
    char* Grow(char* front, size_t count);

    std::unique_ptr<char[]> buffer;
    char* front = nullptr;
    char* end = nullptr;
};

// Walks over bytes in the wire format. Whatever doesn't fit throws a WireException.
class WireReader {
public:
    // Whoever doesn't trust the bytes says how many records they may hold: two bytes make one of up to a kilobyte.
    explicit WireReader(std::string_view bytes, int* recordsLeft = nullptr)
        : position(bytes.data()), end(position + bytes.size()), recordsLeft(recordsLeft) {}

    bool AtEnd() const { return position == end; }
    std::string_view Rest() const { return {position, size_t(end - position)}; }

    uint64_t Varint() {
        if (position != end && !(*position & 0x80)) return uint64_t(*position++);
        return LongVarint();
    }
    // The next field's tag, or 0 at the end.
    uint32_t Tag() {
        if (AtEnd()) return 0;
        uint64_t tag = Varint();
        if (tag < 8 || tag > UINT32_MAX) Throw("a field has no number");
        return uint32_t(tag);
    }
    const char* Raw(size_t count) {
        if (size_t(end - position) < count) Throw("the bytes end too early");
        return std::exchange(position, position + count);
    }
    // The bytes behind a length.
    std::string_view Bytes() {
        uint64_t count = Varint();
        return {Raw(count), size_t(count)};
    }
    // The same as a reader of its own; this one goes on behind them.
    WireReader Part() {
        WireReader part(Bytes(), recordsLeft);
        part.depth = depth + 1;
        if (part.depth > 100) Throw("records are nested too deeply");
        return part;
    }
    void CountRecord() {
        if (recordsLeft && --*recordsLeft < 0) Throw("there are too many records");
    }
    // Passes over the value behind the tag.
    void Skip(uint32_t tag);

    [[noreturn]] static void Throw(const char* fault);

private:
    uint64_t LongVarint();

    const char* position;
    const char* end;
    int* recordsLeft;  // shared with the parts
    int depth = 0;
};

}
