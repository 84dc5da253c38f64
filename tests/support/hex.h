#pragma once
#include <cstdint>
#include <string>
#include <string_view>

// Bytes as a reader sees them: "0A 02 6F 6B".
inline std::string Hex(std::string_view bytes) {
    std::string text;
    for (uint8_t byte : bytes) {
        if (!text.empty()) text += ' ';
        text += "0123456789ABCDEF"[byte >> 4];
        text += "0123456789ABCDEF"[byte & 15];
    }
    return text;
}

inline std::string FromHex(std::string_view text) {
    std::string bytes;
    for (size_t i = 0; i < text.size(); i += 3) bytes += char(std::stoi(std::string(text.substr(i, 2)), nullptr, 16));
    return bytes;
}
