#pragma once
#include "client/mainmenu/marks/mark.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

// What the player can do now for the clan's buildings. It tells MarkSocial, too.
class MarkClanBuilds : public Mark {
public:
    CLASS(MarkClanBuilds, Mark)
    NEEDS(
        (Time*) _time,
        (class ClientRpcController*) _clientRpcController,
        (class ClanBuildParamsList*) _clanBuildParamsList)

    void CheckMarks() override;

protected:
    void Listen() override;
    int Count() override;

private:
    int CountActions() const;
    int CountRewards() const;
};

// Those who want to be friends, in the friends window
class MarkFriendRequest : public Mark {
public:
    CLASS(MarkFriendRequest, Mark)

protected:
    void Listen() override;
    int Count() override;
};

// The same on the tab of the friends, and a friend who waits for a battle
class MarkFriendsList : public Mark {
public:
    CLASS(MarkFriendsList, Mark)

protected:
    void Listen() override;
    int Count() override;
};

// Unread lines of the clan's chat. Those that arrive while it is open are read at once.
class MarkSearchChat : public Mark {
public:
    CLASS(MarkSearchChat, Mark)
    NEEDS((Reference<class PanelClanTabs>) _panelClanTabs)

protected:
    void Listen() override;
    int Count() override { return _unread; }

private:
    void SetUnread(int count);

    int _unread = 0;
};

// A friend invites the player into his clan
class MarkSearchClan : public Mark {
public:
    CLASS(MarkSearchClan, Mark)

protected:
    void Listen() override;
    int Count() override;
};

// All of that together, on the button of the clans; and once, that they have opened
class MarkSocial : public Mark {
public:
    CLASS(MarkSocial, Mark)
    NEEDS(
        (class MenuUnlocks*) _menuUnlocks,
        (Reference<PanelClanTabs>) _panelClanTabs,
        (Reference<class HorizontalScrollSnap>) _horizontalScrollSnap)

    void OnBegin() override;

protected:
    void Listen() override;
    int Count() override;

private:
    void SeeScreen(int screen);
    bool HasNewScreen() const;

    int _clanBuildMarkValue = 0;
    int _clanChatMarkValue = 0;
};

}
