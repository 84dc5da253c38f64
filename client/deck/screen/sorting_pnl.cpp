#include "client/deck/screen/sorting_pnl.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "common/data/emoji.h"
#include "common/strings.h"

namespace Kestrova::Client {

constexpr const char* Orders[] = {
    "str_deck_sort_button_by_rarity", "str_deck_sort_button_by_arena", "str_deck_sort_button_by_points"};

void SortingPnl::OnEnabled() {
    if (emojiContainer) {
        ShowEmojiCount();
        return Hear(_profileController->OnUpdateEmojiPack, &SortingPnl::ShowEmojiCount);
    }
    Hear(_deckController->OnUpdateCollectionCount, &SortingPnl::ShowCount);
    Hear(_deckController->OnUpdateFilter, [this](SortingType order) {
        txtBtnSorting->text = Strings::Get(Orders[int(order)]);
    });
}

void SortingPnl::ShowEmojiCount() {
    ShowCount(_profileController->profileData->emojiProfile->emoji.Count(), emojiContainer->emojiContainerData.Count());
}

void SortingPnl::ShowCount(int current, int all) {
    sortingText->text = std::to_string(current) + "/" + std::to_string(all);
}

}
