#pragma once
#include <map>
#include "base/values/list.h"
#include "engine/scenes/template.h"

struct archive;

namespace Engine {

// Content that came later, in an archive: a zip, or a tar that may be packed by gzip.
class Bundle : public Shared {
public:
    // At once. None when the file is missing or no archive; BundleLoad does the same bit by bit.
    static Ref<Bundle> Load(const std::string& file);

    const List<String>& Paths() const { return paths; }   // in the archive's order
    String Text(std::string_view path) const;             // the bytes of any file; absent when there is none
    const Template* FindTemplate(std::string_view path);  // of a scene file; none when there is none

private:
    friend class BundleLoad;
    List<String> paths;
    std::map<std::string, std::string, std::less<>> contents;
    std::map<std::string, std::unique_ptr<Template>, std::less<>> templates;
};

// Reads a bundle while the game goes on: each call reads a little more.
class BundleLoad {
public:
    static constexpr int64_t Most = 256 << 20;  // bytes, packed or not

    explicit BundleLoad(const std::string& file);

    bool Continue();           // false once it is done
    float Progress() const;    // 0 to 1
    Ref<Bundle> Result() const { return isWhole ? bundle : nullptr; }

private:
    bool ReadFile();

    int64_t unpacked = 0;
    std::unique_ptr<archive, int (*)(archive*)> in;
    Ref<Bundle> bundle = New<Bundle>();
    double size = 0;
    bool isOpen = false, isWhole = false;
};

}
