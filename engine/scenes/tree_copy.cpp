/*
 * Copies a tree in two passes. CopyObject makes the objects and components from the top down and
 * notes which copy belongs to which original; Copy then hands these pairs to the fields, so that
 * references can be carried over.
 */
#include "engine/scenes/tree_copy.h"

namespace Engine {

// First all objects and components, then their fields: a reference may point anywhere in the tree.
class TreeCopier {
public:
    std::unique_ptr<SceneObject> Copy(const SceneObject& original, const std::vector<const ClassTable*>& derived) {
        auto copy = CopyObject(original, derived);
        for (auto& [from, to] : components)
            for (auto& field : from->Table().fields) field.copy(*from, *to, copies);
        return copy;
    }

private:
    std::unique_ptr<SceneObject> CopyObject(const SceneObject& from,
                                            const std::vector<const ClassTable*>& derived = {}) {
        auto to = std::make_unique<SceneObject>(from.name);
        copies.copyOf[&from] = to.get();
        to->tag = from.tag;
        to->layer = from.layer;
        if (!from.IsActiveSelf()) to->SetActive(false);
        if (from.rectangle) {
            to->rectangle = std::make_unique<Rectangle>(*to);
            to->rectangle->Take(*from.rectangle);
        }
        to->TakePlacement(from);
        for (auto* component : from.Components()) {
            auto* table = &component->Table();
            // Holds for the top object alone, since the recursion below passes no classes. The
            // choice narrows: a later class replaces an earlier one if it derives from that.
            for (auto* other : derived)
                if (other->Is(*table)) table = other;
            if (!table->create) throw OperationException(std::string(table->name) + " can't be copied");
            auto* copy = to->Attach(std::unique_ptr<Component>(static_cast<Component*>(table->create())));
            copy->SetEnabled(component->IsEnabled());
            copies.copyOf[component] = copy;
            components.push_back({component, copy});
        }
        // The child is complete with its own children before it is handed to its parent.
        for (auto* child : from.Children()) CopyObject(*child).release()->SetParent(to.get());
        return to;
    }

    Copies copies;
    std::vector<std::pair<const Component*, Component*>> components;
};

std::unique_ptr<SceneObject> CopyTree(const SceneObject& original, const std::vector<const ClassTable*>& derived) {
    return TreeCopier().Copy(original, derived);
}

}
