#include "client/clan/war/clan_war_rating_capture_panel.h"
#include "client/clan/war/clan_war_state.h"
#include "client/common/profile/clan_war_group.h"
#include "client/common/profile/clan_war_hexes.h"
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

constexpr float _sizeXCrownCorrection = 2, SelectorMargin = 2;
constexpr float LeastSelected = 25;

static void Place(SceneObject& part, float x, float width) {
    part.rectangle->anchoredPosition.x = x;
    part.rectangle->SetSize({width, SizeOf(part).y});
}

void ClanWarRatingCapturePanel::InitSize() {
    _pnlCaptureWidth = SizeOf(*pnlCaptureWidth).x;
    _sizeXCrown = SizeOf(*crowns[0]).x + _sizeXCrownCorrection;
}

void ClanWarRatingCapturePanel::SetStartData() {
    for (auto& crown : crowns) crown->SetActive(false);
    for (auto& part : imgClan) Place(*part->object, 0, 0);
    myClanSelector->SetActive(false);
    txtClanWarRatingNoCapture->SetActive(true);
}

void ClanWarRatingCapturePanel::SetData() {
    if (!_war->InClan() || !_war->Map()) return;
    int total = _war->Map()->GetTotalCapture();
    if (total < 1) return SetStartData();
    auto captures = _war->Map()->GetCaptureByClan();
    txtClanWarRatingNoCapture->SetActive(captures.IsEmpty());
    if (auto group = _war->Group(); group && !group->clansWarPoints.IsNull())
        for (auto& [clanId, points] : group->clansWarPoints) captures.AddIfMissed(clanId, 0);
    std::vector<std::pair<String, int>> clans;
    for (auto& [clanId, influence] : captures) clans.emplace_back(clanId, influence);
    std::ranges::stable_sort(clans, std::greater(), &std::pair<String, int>::second);

    float x = 0;
    int rest = total;
    const SceneObject* mine = nullptr;
    for (int i = 0; i < imgClan.Count(); ++i) {
        auto& part = *imgClan[i];
        bool isClan = i < int(clans.size());
        int influence = isClan ? clans[i].second : std::max(rest, 0);
        float width = _pnlCaptureWidth * float(influence) / float(total);
        Place(*part.object, x, width);
        if (!isClan) break;  // the last part is what nobody has taken
        part.color = _war->ColorOf(clans[i].first);
        if (i < crowns.Count()) PlaceCrown(i, x, width);
        if (clans[i].first == _war->OwnClan()) mine = part.object;
        rest -= influence;
        x += width;
    }
    Select(mine);
}

void ClanWarRatingCapturePanel::PlaceCrown(int place, float x, float width) {
    auto& crown = *crowns[place];
    crown.SetActive(width >= _sizeXCrown);
    crown.rectangle->anchoredPosition.x = x + width / 2 - (_sizeXCrown - _sizeXCrownCorrection) / 2;
}

void ClanWarRatingCapturePanel::Select(const SceneObject* part) {
    bool isWide = part && SizeOf(*part).x >= LeastSelected;
    myClanSelector->SetActive(isWide);
    if (isWide)
        Place(*myClanSelector, part->rectangle->anchoredPosition.x - SelectorMargin, SizeOf(*part).x + SelectorMargin);
}

}
