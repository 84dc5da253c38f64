#pragma once
#include "base/values/map.h"
#include "client/clan/chat/clan_chat_message.h"
#include "client/rpc/clan_user/chat_messages.h"
#include "client/ui/open_close_screen.h"
#include "engine/values/color.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class OnScreenKeyboard;
class ScrollView;
class Text;
}
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class ButtonColor;
class ClanTimerRequestCard;
struct ClanChatData;

// The chat of the player's clan. ProfileController keeps what was said and who is a member, and hears the server first:
// so whatever happens, the window only brings its lines in step with that.
//
// One source file per subject: clan_chat_window.cpp, lines.cpp, members.cpp, writing.cpp, cards.cpp.
class ClanChatWindow : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(ClanChatWindow, BaseBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (class ClanUser*) _clanUser,
        (Time*) _time,
        (class ClanParamsList*) _clanParamsList,
        (class AnalyticsController*) _analyticsController,
        (class CardDataListController*) _cardDataListController,
        (class CardDonations*) _donations,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class ClanPool>) _clanPool,
        (Reference<class ClanInfoWindow>) _clanInfoWindow,
        (Reference<class ChangeClanLeaderWindow>) _changeClanLeaderWindow,
        (Reference<class ClanChooseRequestCard>) _clanChooseRequestCard,
        (Reference<class PlayerProfileWindow>) _playerProfileWindow,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class PointsFly>) _pointsFly)
    FIELDS(
        (Link<Text>) nameText,
        (Link<Image>) badgeIcon,
        (Link<Text>) scoreText,
        (Link<Text>) onlineText,
        (Link<ScrollView>) scrollView,
        (Link<ButtonColor>) btnRequestCards,
        (Link<ClanTimerRequestCard>) timeRequestCardForClan)
    CALLS(OnClanInfoClick, OnWriteClick, OnRequestCardsClick, ShowAges)

    void ScrollToBottom();
    void OnWriteClickEnd(String keyboardText);
    void OnRequestCardsClickTest();  // whether or not he may ask already
    void ChooseCard(CardInfo::CardType cardType);
    void DonateCard(String messageId);
    void SetClanTimerRequestCard(int64_t clanTimerRequestCard);  // when he may ask again

    void ComeNear() override;
    void PreOpen() override;

    void OnWake() override;
    void OnEnabled() override;
    void OnBegin() override { PreOpen(); }
    void OnHidden() override;
    void OnFrame() override;

private:
    void ShowHeader();
    void ShowOnline();
    void OnClanInfoClick();

    void ShowLines();
    void ShowNewLines();
    void TrimHistory();
    void ShowAge(ClanChatMessage& line);
    void ShowAges();
    void ShowLine(const String& id);
    template <class View>
    View* AddLine(const String& id, const SceneObject* sample, const ClanChatMessageData& message);
    void AddText(const String& id, const Ref<ClanChatPlayerMessageData>& message);
    void AddAchievement(const String& id, const Ref<ClanChatAchievementMessageData>& message);
    void AddInfo(const String& id, const Ref<ClanChatInfoMessageData>& message, const SceneObject* sample);
    void AddRequest(const String& id, const Ref<ClanChatCardRequestingMessageData>& message);
    bool IsOwn(const ClanChatMessageData& message) const;
    Color NameColor(const ClanChatMessageData& message) const;

    void SetOnline(const String& userId, bool isOnline);
    void AddMember(Ref<struct JoinToClanSuccessfullyToOtherUsersArgs> args);
    void LoseMember(Ref<struct LeaveClanSuccessfullyArgs> args);
    void RemoveMember(Ref<struct RemoveUserFromClanSuccessfullyArgs> args);
    void ChangeLeader(Ref<struct ChangeClanLeaderArgs> args);
    void RefuseLeader();
    bool IsClanPageOpen();
    void UpdateClanPage();

    void OnWriteClick();

    void OnRequestCardsClick();
    void AddOwnRequest(Ref<struct SendNewCardRequestingMessageArgs> args);
    void ShowDonation(Ref<struct UpdateCardRequestingMessageArgs> args);
    void FlyReward(const String& messageId, CardInfo::CardType cardType);

    String _clanId;  // whose lines are shown
    Ref<ClanChatData> _currentClanChat;
    Map<String, Link<ClanChatMessage>> _lines;  // by the messages' ids
    Ref<OnScreenKeyboard> _keyboard;
    List<String> _unsent;  // what he has written, until it has arrived
    List<String> _lost;    // what hadn't when a line broke: he may send it again
};

}
