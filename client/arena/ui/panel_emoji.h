#pragma once
#include "common/base_behaviour.h"
#include "common/content/emoji_container.h"
#include "common/data/battle.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

class EmojiArenaElement;

// A button that says something with a picture.
class ArenaEmojiVisualizer : public BaseBehaviour {
public:
    CLASS(ArenaEmojiVisualizer, BaseBehaviour)
    FIELDS((Link<Image>) emojiIcon)

    void SetIcon(const Picture* sprite) { emojiIcon->picture = sprite; }
    // One for each emoji, below the parent
    static void MakeButtons(const Template& button, SceneObject* parent, const EmojiContainer& emoji,
                            const List<String>& ids, std::function<void(String id)> onClick);
};

// The emoji that the player can send, in a row that slides up; and those of both sides, beside their bases. Nothing is
// shown before the server has passed it on.
class PanelEmoji : public BaseBehaviour {
public:
    CLASS(PanelEmoji, BaseBehaviour)
    NEEDS(
        (class ClientRpcController*) _rpcController,
        (class BattleUser*) _battleUser,
        (class ProfileController*) _profileController)
    FIELDS(
        (Link<SceneObject>) content,  // the row
        (float, 160) openedHeight,    // by which it slides up
        (Link<Image>) btnImage,
        (const Picture*) openedSprite,  // on the button that opens it
        (const Picture*) closedSprite,
        (const Template*) emojiPnlElement,
        (Ref<EmojiContainer>) emojiContainer,
        (const Template*) bubbleArenaPrefab)
    CALLS(ChangeState)

    Event<bool> OnChangeState;  // whether it is open now

    void ChangeState();
    void SendEmoji(String emojiId);
    void ShowEmoji(String emojiId, WarringGroup group);
    void SetSpectatorParameters() { btnImage->object->SetActive(false); }

    void OnWake() override;
    void OnEnabled() override;

private:
    Routine Play(Link<EmojiArenaElement> emoji, Link<EmojiArenaElement> bubble);

    bool _isOpened = false;
    float closedHeight = 0;
};

}
