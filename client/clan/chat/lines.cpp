// What was said in the clan
#include "base/log/log.h"
#include "client/clan/chat/clan_chat_achievements_message.h"
#include "client/clan/chat/clan_chat_card_requesting_message.h"
#include "client/clan/chat/clan_chat_info_message.h"
#include "client/clan/chat/clan_chat_window.h"
#include "client/clan/chat/clan_pool.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "common/content/references_containers.h"
#include "engine/motion/tween.h"
#include "engine/scenes/object_pool.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_view.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

constexpr float ScrollTime = 0.15f;

void ClanChatWindow::ShowNewLines() {
    TrimHistory();
    ShowLines();
}

// One more than the rules say
void ClanChatWindow::TrimHistory() {
    auto chat = _profileController->profileData->clanChat;
    if (!chat) return;
    while (chat->messagesId.Count() > _clanParamsList->clanParamsData->maxMessages + 1) chat->messagesId.RemoveAt(0);
}

// Those that are gone leave, and new ones come at the end. Requests follow what was given.
void ClanChatWindow::ShowLines() {
    auto& player = *_profileController->profileData;
    auto chat = _currentClanChat = player.clanChat;
    String clanId = player.InClan() ? player.clan->clanData->clanId : "";
    bool isSame = clanId == std::exchange(_clanId, clanId);
    SceneObject* last = nullptr;  // of those that stay
    for (auto& [id, line] : _lines.Copy()) {
        if (isSame && chat && chat->messagesId.Contains(id)) {
            last = line->object;
            continue;
        }
        ObjectPool::GiveBack(line->object);
        _lines.Remove(id);
    }
    if (!chat) return;
    int before = _lines.Count();
    for (auto& id : chat->messagesId)
        if (!_lines.Contains(id) || _lines[id]->Get<ClanChatCardRequestingMessage>()) ShowLine(id);
    if (_lines.Count() == before) return;
    auto* view = scrollView.Get();
    float place = last ? last->LocalPosition().y : 0;
    Layout::Rebuild(*view->content);
    if (last) view->content->rectangle->anchoredPosition.y += place - last->LocalPosition().y;  // it moves on from there
    Tween::Between(view, [=] { return view->Position().y; }, [=](float y) { view->SetPosition({0, y}); }, 0.f,
                   ScrollTime);
}

// The id tells the kind.
void ClanChatWindow::ShowLine(const String& id) {
    auto& chat = *_currentClanChat;
    if (id.Contains("msg")) AddText(id, chat.playerMessages.Get(id));
    else if (id.Contains("ach")) AddAchievement(id, chat.achievementsMessages.Get(id));
    else if (id.Contains("jcl")) AddInfo(id, chat.infoMessages.Get(id), _clanPool->joinedMessage);
    else if (id.Contains("lcl")) AddInfo(id, chat.infoMessages.Get(id), _clanPool->leftMessage);
    else if (id.Contains("rqc")) AddRequest(id, chat.cardRequestingMessages.Get(id));
    else if (id.Contains("rcl")) AddInfo(id, chat.infoMessages.Get(id), _clanPool->removedMessage);
}

template <class View>
View* ClanChatWindow::AddLine(const String& id, const SceneObject* sample, const ClanChatMessageData& message) {
    auto* view = ObjectPool::Take(*sample, scrollView->content)->template Get<View>();
    _lines.Add(id, view);
    view->messageTime = message.messageTime;
    ShowAge(*view);
    view->Show();
    return view;
}

static bool IsThere(const auto& message, const char* operation, const String& id) {
    if (!message) Log::Warning(Format("[ClanChatWindow][{0}] messageId: {1}", operation, id));
    return bool(message);
}

void ClanChatWindow::AddText(const String& id, const Ref<ClanChatPlayerMessageData>& message) {
    if (!IsThere(message, "RestorePlayerMessage", id)) return;
    auto* line = AddLine<ClanChatPlayerMessage>(
        id, IsOwn(*message) ? _clanPool->selfMessage : _clanPool->anotherMessage, *message);
    line->SetMessage(*message, NameColor(*message));
    line->SetText(message->messageText);
}

void ClanChatWindow::AddAchievement(const String& id, const Ref<ClanChatAchievementMessageData>& message) {
    if (!IsThere(message, "RestoreAchievementsMessage", id)) return;
    auto* line = AddLine<ClanChatAchievementsMessage>(
        id, IsOwn(*message) ? _clanPool->selfAchievementsMessage : _clanPool->anotherAchievementsMessage,
        *message);
    line->SetMessage(*message, NameColor(*message));
    line->SetAchievement(
        _referencesContainers->achievementContainer->GetAchievementContainerData(message->achievementType));
}

void ClanChatWindow::AddInfo(const String& id, const Ref<ClanChatInfoMessageData>& message, const SceneObject* sample) {
    if (!IsThere(message, "RestoreInfoMessage", id)) return;
    AddLine<ClanChatInfoMessage>(id, sample, *message)->SetPlayer(message->playerName, NameColor(*message));
}

void ClanChatWindow::AddRequest(const String& id, const Ref<ClanChatCardRequestingMessageData>& message) {
    if (!IsThere(message, "RestoreCardRequestingMessage", id)) return;
    if (!_cardDataListController->GetCardByType(message->cardType)) return;
    auto* line = static_cast<ClanChatCardRequestingMessage*>(_lines.Get(id).Get());
    if (!line) line = AddLine<ClanChatCardRequestingMessage>(id, _clanPool->cardRequestingMessage, *message);
    line->Init(id, *message, NameColor(*message));
    line->DonateClick.AddIfMissed(this, &ClanChatWindow::DonateCard);
}

bool ClanChatWindow::IsOwn(const ClanChatMessageData& message) const {
    return message.userId == _profileController->profileData->serverUserId;
}

Color ClanChatWindow::NameColor(const ClanChatMessageData& message) const {
    return _playerProfileWindow->NameColor(message.playerNameMode);
}

void ClanChatWindow::ShowAge(ClanChatMessage& line) {
    auto age = _time->ServerNow() - DateTime::FromUnixMilliseconds(line.messageTime);
    line.ShowAge({std::abs(age.ticks)});
}

void ClanChatWindow::ShowAges() {
    for (auto& [id, line] : _lines) ShowAge(*line);
}

}
