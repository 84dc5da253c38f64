#include "client/deck/screen/sorting_pnl.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/deck/screen/nation_group.h"
#include "common/strings.h"

namespace Kestrova::Client {

constexpr const char* Orders[] = {
    "str_deck_sort_button_by_rarity", "str_deck_sort_button_by_arena", "str_deck_sort_button_by_points"};

void SortingPnl::OnEnabled() {
    auto& tabs = *_deckController->deckControllerReference->nationGroup;
    Hear(tabs.OnShowEmoji, [this] { SetEmoji(true); });
    Hear(tabs.OnHideEmoji, [this] { SetEmoji(false); });
    Hear(_profileController->OnUpdateEmojiPack, [this](auto, auto) { ShowCount(); });
    Hear(_deckController->OnUpdateCollectionCount, [this](int current, int all) {
        _currentCountCards = current;
        _allCountCards = all;
        ShowCount();
    });
    Hear(_deckController->OnUpdateFilter, [this](SortingType order) {
        txtBtnSorting->text = Strings::Get(Orders[int(order)]);
    });
}

void SortingPnl::SetEmoji(bool isEmoji) {
    _isEmodji = isEmoji;
    btnSorting->SetActive(!isEmoji);
    txtTittle->text = Strings::Get(isEmoji ? "str_deck_emoji_sorting_tittle" : "str_deck_your_collection");
    ShowCount();
}

void SortingPnl::ShowCount() {
    int current = _currentCountCards, all = _allCountCards;
    if (_isEmodji) {
        current = _profileController->profileData->emojiProfile->emoji.Count();
        all = emojiContainer->emojiContainerData.Count();
    }
    sortingText->text = std::to_string(current) + "/" + std::to_string(all);
}

}
