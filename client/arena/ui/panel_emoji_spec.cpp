#include "client/arena/ui/panel_emoji_spec.h"
#include "base/log/log.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/emoji.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/client_rpc_controller.h"
#include "common/data/emoji.h"
#include "engine/scenes/scenes.h"
#include "engine/values/random.h"

namespace Kestrova::Client {

constexpr float PauseAfterEmoji = 1;

void PanelEmojiSpec::OnEnabled() {
    Hear(_battleUser->OnShowEmojiSpec, [this](auto args) { ShowEmojiSpec(args->emojiId); });
    Hear(_battleUser->OnGetRestoreMatchData, &PanelEmojiSpec::OnGetRestoreMatchData);
}

void PanelEmojiSpec::OnGetRestoreMatchData(Ref<GetRestoreMatchDataArgs> args) {
    if (!args->isSpectator || content->ChildCount() > 0) return;
    ArenaEmojiVisualizer::MakeButtons(*emojiPnlElement, content, *emojiContainer,
                                      _profileController->profileData->emojiProfile->emojiInHand,
                                      [this](String id) { SendEmojiSpec(id); });
}

void PanelEmojiSpec::SendEmojiSpec(String emojiId) {
    canvasGroupPnlEmoji->isInteractable = false;
    _rpcController->Send("battleUser", "sendEmojiSpec", New<SendEmojiSpecArgs>(emojiId));
    DoAfterDelay(PauseAfterEmoji, [this] { canvasGroupPnlEmoji->isInteractable = true; });
}

void PanelEmojiSpec::ShowEmojiSpec(String emojiId) {
    auto* picture = emojiContainer->GetEmojiSprite(emojiId);
    if (!picture) return;
    auto* emoji = Scenes::Copy(emojiSpecPrefab->Top(), emojiArenaParent);
    emoji->name = "emoji_" + emojiId;
    auto* element = emoji->Get<EmojiSpecialElement>();
    if (!element) return Log::Error("[ShowEmojiSpec] emojiSpecialElement == null");
    element->ChangeImage(picture);
    emoji->SetLocalPosition({Random::Range(-spread, spread), startHeight, 0});
}

}
