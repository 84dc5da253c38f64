#include "client/ui/popups/popup_common_window.h"
#include "client/common/audio/audio_manager.h"
#include "client/ui/lock_panel.h"
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

void PopupCommonWindow::Init() {
    WindowBehaviour::Init();
    straightRest = tagStraight->rectangle->anchoredPosition;
    angleRest = tagAngle->rectangle->anchoredPosition;
    back->onClick.AddIfMissed(this, &PopupCommonWindow::Hide);
}

void PopupCommonWindow::Show(SceneObject* rect, Position position, Ref<TagSettings> tagSettings) {
    if (_currentTarget && rect == _currentTarget) return Hide();
    Start(Open(rect, position, tagSettings ? tagSettings : New<TagSettings>()));
}

void PopupCommonWindow::Hide() {
    _currentTarget = nullptr;
    WindowBehaviour::Hide();
}

// It has its size only once it was laid out.
Routine PopupCommonWindow::Open(Link<SceneObject> rect, Position position, Ref<TagSettings> tagSettings) {
    auto touches = _lockPanel ? _lockPanel->Hold() : nullptr;
    SetRootActive(true);
    co_await EndOfFrame();
    if (rect) PlaceAt(*rect, position, *tagSettings);
    co_await EndOfFrame();
    if (!rect) co_return SetRootActive(isShowing);
    _currentTarget = rect;
    ShowWnd();
    if (_audioManager) _audioManager->PlaySound("common_light_popup");
}

void PopupCommonWindow::PlaceAt(const SceneObject& rect, Position position, const TagSettings& tagSettings) {
    auto target = BoxOf(rect);
    auto place = GetFinalPositionByScreen(target.middle + GetOffsetByPositionType(position, target.size));
    popupRect->rectangle->anchoredPosition = place;
    SetTagPosition(target.middle - place + tagSettings.offset, position);
    SetTagIcon(tagSettings);
}

// Where the target is for this window: it may lie on another canvas.
PopupCommonWindow::Box PopupCommonWindow::BoxOf(const SceneObject& rect) const {
    auto here = [&](Vector2 corner) {
        auto onScreen = rect.World().At({corner.x, corner.y, 0});
        return PointOn(*popupRect->Parent(), {onScreen.x, onScreen.y});
    };
    auto low = here(rect.rectangle->Low()), high = here(rect.rectangle->High());
    return {(low + high) * 0.5f, high - low};
}

Vector2 PopupCommonWindow::GetOffsetByPositionType(Position position, Vector2 rectSize) const {
    auto away = (SizeOf(*gridRect) + rectSize) * 0.5f + Vector2{margin, margin};
    switch (position) {
        case Position::Up: return {0, away.y};
        case Position::Down: return {0, -away.y};
        case Position::Right: return {away.x, 0};
        default: return {-away.x, 0};
    }
}

Vector2 PopupCommonWindow::GetFinalPositionByScreen(Vector2 place) const {
    auto inside = [&](float at, float size, float tag, float screen) {
        float most = screen / 2 - size / 2;
        if (at > most) return most - tag - margin;
        if (at < -most) return tag + margin - most;
        return at;
    };
    auto size = SizeOf(*gridRect), tag = SizeOf(*tagRect), screen = SizeOf(*object);
    return {inside(place.x, size.x, tag.x, screen.x), inside(place.y, size.y, tag.y, screen.y)};
}

// On the edge that faces the target, and never beyond its ends.
void PopupCommonWindow::SetTagPosition(Vector2 target, Position position) {
    auto body = SizeOf(*gridRect), tag = SizeOf(*tagRect), edge = (body + tag) * 0.5f - Vector2{tagInset, tagInset};
    auto along = (body - tag) * 0.5f - Vector2{corner, corner};
    target = {std::clamp(target.x, -along.x, along.x), std::clamp(target.y, -along.y, along.y)};
    auto put = [&](Vector2 place, float angle) {
        auto angles = tagRect->LocalAngles();
        tagRect->rectangle->anchoredPosition = place;
        tagRect->SetLocalAngles({angles.x, angles.y, angle});
    };
    switch (position) {
        case Position::Up: return put({target.x, -edge.y}, 0);
        case Position::Down: return put({target.x, edge.y}, 180);
        case Position::Right: return put({-edge.x, target.y}, -90);
        default: return put({edge.x, target.y}, 90);
    }
}

void PopupCommonWindow::SetTagIcon(const TagSettings& tagSettings) {
    bool isAngle = tagSettings.type == TagType::Angle;
    tagStraight->SetActive(!isAngle);
    tagAngle->SetActive(isAngle);
    auto& shown = isAngle ? *tagAngle : *tagStraight;
    shown.rectangle->anchoredPosition = (isAngle ? angleRest : straightRest) + tagSettings.offset;
    shown.SetLocalAngles(tagSettings.angle);
}

}
