#pragma once
#include "engine/scenes/template.h"

namespace Engine {

class TemplateReader;

// Reads a file while the game goes on: each call reads a little more.
class TemplateLoad {
public:
    explicit TemplateLoad(const std::string& path);
    ~TemplateLoad();

    void Continue();
    float Progress() const;  // 0 to 1
    bool IsDone() const { return !reader; }
    std::unique_ptr<Template> Result() { return std::move(result); }

private:
    std::unique_ptr<TemplateReader> reader;
    std::unique_ptr<Template> result;
};

}
