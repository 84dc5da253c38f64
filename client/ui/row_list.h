#pragma once
#include "base/values/list.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

// The rows of a list on a screen, copies of one that its file has as a hidden sample. They are kept: a new one is made
// only when the list is longer than ever before. The third copy of "Player" is called "Player3".
template <class Row> class RowList {
public:
    template <class Item, class Prepare, class Fill>
    void Show(const Row& sample, const List<Ref<Item>>& items, Prepare prepareNew, Fill fill) {
        for (int i = 0; i < items.Count(); ++i) {
            if (i == int(rows.size())) {
                rows.push_back(ObjectPool::Take(*sample.object, sample.object->Parent())->template Get<Row>());
                rows[i]->object->name = sample.object->name + std::to_string(i + 1);
                prepareNew(*rows[i]);
            }
            rows[i]->object->SetActive(true);
            fill(*rows[i], *items[i]);
        }
        for (size_t i = items.Count(); i < rows.size(); ++i) rows[i]->object->SetActive(false);
    }
    Row* At(int place) const { return place < int(rows.size()) ? rows[place] : nullptr; }
    template <class Test> Row* Find(Test test) const {
        auto found = std::find_if(rows.begin(), rows.end(), [&](auto* row) { return test(*row); });
        return found == rows.end() ? nullptr : *found;
    }

private:
    std::vector<Row*> rows;
};

}
