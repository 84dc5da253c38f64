#include "client/arena/ui/panel_emoji.h"
#include "base/log/log.h"
#include "client/arena/battleparts/combatant_types.h"
#include "client/arena/battleparts/combatant_visualizer.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/ui/emoji_arena_element.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/emoji.h"
#include "client/rpc/client_rpc_controller.h"
#include "common/data/emoji.h"
#include "engine/motion/moves.h"
#include "engine/scenes/find.h"
#include "engine/ui/button.h"

namespace Kestrova::Client {

constexpr float SlideTime = 0.5f;
constexpr float TimeToPlace = 0.1f, TimeOnShow = 3.75f, TimeToHide = 0.6f;

void ArenaEmojiVisualizer::MakeButtons(const Template& button, SceneObject* parent, const EmojiContainer& emoji,
                                       const List<String>& ids, std::function<void(String id)> onClick) {
    for (auto& id : ids) {
        auto* picture = emoji.GetEmojiSprite(id);
        if (!picture) continue;  // it is of a later version
        auto* one = Scenes::Copy(button.Top(), parent);
        one->Get<ArenaEmojiVisualizer>()->SetIcon(picture);
        one->Get<Button>()->onClick.Add([=] { onClick(id); });
    }
}

void PanelEmoji::OnWake() {
    BuildUp();
    closedHeight = content->rectangle->anchoredPosition.y;
    auto& player = _profileController->profileData;
    if (player) ArenaEmojiVisualizer::MakeButtons(*emojiPnlElement, content, *emojiContainer,
                                                  player->emojiProfile->emojiInHand,
                                                  [this](String id) { SendEmoji(id); });
}

void PanelEmoji::OnEnabled() {
    Hear(_battleUser->OnShowEmoji, [this](auto args) { ShowEmoji(args->emojiId, args->warringGroup); });
}

void PanelEmoji::ChangeState() {
    _isOpened = !_isOpened;
    float height = closedHeight + (_isOpened ? openedHeight : 0);
    Tween::StopAll(content);
    content->SetActive(true);  // hidden before, since the hand that it lies behind comes later
    MoveAnchored(content, {content->rectangle->anchoredPosition.x, height}, SlideTime, {.ease = Ease::OutSine});
    btnImage->picture = _isOpened ? closedSprite : openedSprite;
    OnChangeState(_isOpened);
}

void PanelEmoji::SendEmoji(String emojiId) {
    if (!_isOpened) return;  // a second tap, while the row slides away
    Log::Debug("[SendEmoji] emojiId: {0}", emojiId);
    ChangeState();
    _rpcController->Send("battleUser", "sendEmoji", New<SendEmojiArgs>(emojiId));
}

// Also a fallen one, for what somebody says to his defeat.
static Base* BaseOf(WarringGroup side) {
    for (auto* base : FindAll<Base>())
        if (base->thisSquad && base->thisSquad->warringGroup == side) return base;
    return nullptr;
}

void PanelEmoji::ShowEmoji(String emojiId, WarringGroup group) {
    auto* base = BaseOf(group);
    auto* prefab = emojiContainer->GetArenaPrefab(emojiId);
    if (!base || !prefab) return;
    auto* bubble = Scenes::Copy(bubbleArenaPrefab->Top());  // first, since the later one lies above
    auto* emoji = Scenes::Copy(prefab->Top());
    emoji->name = "emoji_" + emojiId;
    emoji->GetBelow<Image>(true)->picture = emojiContainer->GetEmojiSprite(emojiId);
    base->visualizer->ShowEmoji(emoji, bubble);
    auto* picture = emoji->GetBelow<EmojiArenaElement>(true);
    auto* speech = bubble->GetBelow<EmojiArenaElement>(true);
    picture->InitTransform(group, false);
    speech->InitTransform(group, true);
    Start(Play(picture, speech));
}

// Hidden until it is known on which side of the base there is room.
Routine PanelEmoji::Play(Link<EmojiArenaElement> emoji, Link<EmojiArenaElement> bubble) {
    co_await Seconds(TimeToPlace);
    if (!emoji || !bubble) co_return;  // the base is gone, with all that is on it
    if (!bubble->CheckIsInScreenBounds()) {
        bubble->MirrorElement(true);
        emoji->MirrorElement(false);
    }
    emoji->PlayAnimation("start");
    bubble->PlayAnimation("show");
    co_await Seconds(TimeOnShow);
    if (bubble) bubble->PlayAnimation("hide");
    if (emoji) emoji->PlayAnimation("hide");
    co_await Seconds(TimeToHide);
    if (bubble) Destroy(bubble->object->Parent());
    if (emoji) Destroy(emoji->object->Parent());
}

}
