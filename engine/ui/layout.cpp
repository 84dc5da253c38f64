#include "engine/ui/layout.h"
#include <algorithm>
#include "engine/objects/life.h"
#include "engine/ui/canvas.h"
#include "engine/ui/text.h"

namespace Engine {

namespace {

struct Active {
    Layout* layout;
    int depth;
};
std::vector<Active> active;  // the outermost first
bool hasChanged;

int DepthOf(const SceneObject& object) { return object.Parent() ? 1 + DepthOf(*object.Parent()) : 0; }

// A width set from outside may change a height inside, so one round can cause another.
void Run(const std::vector<Active>& layouts) {
    for (int round = 0; round < 4; ++round) {
        hasChanged = false;
        for (size_t i = layouts.size(); i-- > 0;) {
            auto& layout = *layouts[i].layout;
            Life::Guard("FitSize", layout, [&] { layout.FitSize(); });
        }
        for (auto& one : layouts) Life::Guard("Arrange", *one.layout, [&] { one.layout->Arrange(); });
        if (!hasChanged) return;
    }
}

bool IsNear(Vector2 a, Vector2 b) { return std::abs(a.x - b.x) < 0.01f && std::abs(a.y - b.y) < 0.01f; }

Vector2 MinimumOf(const SceneObject& item) {
    auto* wish = item.Get<LayoutItem>();
    return wish ? wish->minimum : Vector2();
}

Vector2 ItemSize(const SceneObject& item) {
    auto size = SizeOf(item), least = MinimumOf(item);
    return {std::max(size.x, least.x), std::max(size.y, least.y)};
}

}

void Layout::OnEnabled() { active.push_back({this, 0}); }
void Layout::OnDisabled() {
    std::erase_if(active, [&](auto& one) { return one.layout == this; });
}

void Layout::RunAll() {
    bool isSorted = true;
    for (size_t i = 0; i < active.size(); ++i) {
        active[i].depth = DepthOf(*active[i].layout->object);
        isSorted &= i == 0 || active[i - 1].depth <= active[i].depth;
    }
    if (!isSorted) std::stable_sort(active.begin(), active.end(), [](auto& a, auto& b) { return a.depth < b.depth; });
    Run(active);
    for (auto& one : active) Life::Guard("Settle", *one.layout, [&] { one.layout->Settle(); });
}

void Layout::Rebuild(SceneObject& tree) {
    std::vector<Active> inTree;
    for (auto* layout : tree.GetAllBelow<Layout>())
        if (layout->IsEnabled()) inTree.push_back({layout, DepthOf(*layout->object)});
    std::stable_sort(inTree.begin(), inTree.end(), [](auto& a, auto& b) { return a.depth < b.depth; });
    Run(inTree);
}

void Layout::Resize(SceneObject& object, Vector2 size) {
    if (IsNear(SizeOf(object), size)) return;
    object.rectangle->SetSize(size);
    hasChanged = true;
}

void Layout::Place(SceneObject& child, Vector2 low) {
    auto place = child.LocalPosition();
    auto next = child.Parent()->rectangle->Low() + low - child.rectangle->Low();
    if (IsNear({place.x, place.y}, next)) return;
    child.SetLocalPosition({next.x, next.y, place.z});
    hasChanged = true;
}

std::vector<SceneObject*>& Arrangement::Items() const {
    static std::vector<SceneObject*> items;  // kept, since this runs in every frame
    items.clear();
    for (auto* child : object->ChildList()) {
        auto* wish = child->Get<LayoutItem>();
        if (child->IsActiveSelf() && child->rectangle && !(wish && wish->isIgnored)) items.push_back(child);
    }
    return items;
}

Vector2 Row::PreferredSize() const {
    Vector2 size = {left + right, 0};
    auto& items = Items();
    for (auto* item : items) {
        auto one = ItemSize(*item);
        size = {size.x + one.x, std::max(size.y, one.y)};
    }
    return {size.x + spacing * std::max(int(items.size()) - 1, 0), size.y + top + bottom};
}

void Row::ShareWidth() {
    auto& items = Items();
    float spare = SizeOf(*object).x - left - right - spacing * (int(items.size()) - 1);
    for (auto* item : items) spare -= MinimumOf(*item).x;
    for (auto* item : items) Resize(*item, {MinimumOf(*item).x + spare / items.size(), SizeOf(*item).y});
}

void Row::Arrange() {
    if (shares) ShareWidth();
    auto room = SizeOf(*object);
    float x = left + (room.x - PreferredSize().x) * align.x;
    float high = room.y - top - bottom;
    for (auto* item : Items()) {
        auto size = ItemSize(*item);
        if (stretches) size.y = high;
        Resize(*item, size);
        Place(*item, {x, bottom + (high - size.y) * align.y});
        x += size.x + spacing;
    }
}

Vector2 Column::PreferredSize() const {
    Vector2 size = {0, top + bottom};
    auto& items = Items();
    for (auto* item : items) {
        auto one = ItemSize(*item);
        size = {std::max(size.x, one.x), size.y + one.y};
    }
    return {size.x + left + right, size.y + spacing * std::max(int(items.size()) - 1, 0)};
}

void Column::Arrange() {
    auto room = SizeOf(*object);
    float y = room.y - top - (room.y - PreferredSize().y) * (1 - align.y);
    float wide = room.x - left - right;
    for (auto* item : Items()) {
        auto size = ItemSize(*item);
        if (stretches) size.x = wide;
        Resize(*item, size);
        y -= size.y;
        Place(*item, {left + (wide - size.x) * align.x, y});
        y -= spacing;
    }
}

int Grid::ColumnCount(int items) const {
    if (columns > 0) return columns;
    float room = SizeOf(*object).x - left - right;
    return std::clamp(int((room + spacing.x + 0.01f) / std::max(cell.x + spacing.x, 1.f)), 1, std::max(items, 1));
}

Vector2 Grid::PreferredSize() const {
    int items = int(Items().size()), across = ColumnCount(items), down = (items + across - 1) / across;
    return {left + right + across * cell.x + (across - 1) * spacing.x,
            top + bottom + down * cell.y + std::max(down - 1, 0) * spacing.y};
}

void Grid::Arrange() {
    auto spare = SizeOf(*object) - PreferredSize();
    Vector2 begin = {left + spare.x * align.x, SizeOf(*object).y - top - spare.y * (1 - align.y)};
    auto& items = Items();
    int across = ColumnCount(int(items.size()));
    for (size_t i = 0; i < items.size(); ++i) {
        int x = int(i) % across, y = int(i) / across;
        Resize(*items[i], cell);
        Place(*items[i], {begin.x + x * (cell.x + spacing.x), begin.y - cell.y - y * (cell.y + spacing.y)});
    }
}

void FitContent::FitSize() {
    auto size = SizeOf(*object);
    if (auto* inside = object->Get<Arrangement>()) {
        auto wanted = inside->PreferredSize();
        size = {width ? wanted.x : size.x, height ? wanted.y : size.y};
    } else if (auto* text = object->Get<Text>()) {
        if (width) Resize(*object, {size.x = text->PreferredWidth(), size.y});
        if (height) size.y = text->PreferredHeight();
    }
    auto least = MinimumOf(*object);
    Resize(*object, {std::max(size.x, least.x), std::max(size.y, least.y)});
}

}
