#pragma once
#include "client/arena/ui/panel_emoji.h"
#include "engine/ui/group_fader.h"

namespace Kestrova::Client {

struct GetRestoreMatchDataArgs;

// An emoji of a spectator, which rises over the arena and vanishes.
class EmojiSpecialElement : public BaseBehaviour {
public:
    CLASS(EmojiSpecialElement, BaseBehaviour)
    FIELDS((Link<Image>) emojiImage)
    CALLS(End)

    void ChangeImage(const Picture* sprite) { emojiImage->picture = sprite; }

private:
    void End() { Destroy(object); }  // its animation calls this
};

// What spectators say to a battle, and their buttons for it, which players don't have.
class PanelEmojiSpec : public BaseBehaviour {
public:
    CLASS(PanelEmojiSpec, BaseBehaviour)
    NEEDS(
        (ClientRpcController*) _rpcController,
        (BattleUser*) _battleUser,
        (ProfileController*) _profileController)
    FIELDS(
        (Link<SceneObject>) content,
        (const Template*) emojiPnlElement,
        (Ref<EmojiContainer>) emojiContainer,
        (const Template*) emojiSpecPrefab,
        (Link<SceneObject>) emojiArenaParent,
        (float, 12) spread,  // how far from the middle they rise
        (float, -15) startHeight,
        (Link<GroupFader>) canvasGroupPnlEmoji)

    void SendEmojiSpec(String emojiId);
    void ShowEmojiSpec(String emojiId);

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void OnGetRestoreMatchData(Ref<GetRestoreMatchDataArgs> args);
};

}
