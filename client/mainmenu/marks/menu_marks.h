#pragma once
#include "client/mainmenu/marks/mark.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

struct SendMailCountNewMessagesArgs;

// New emoji, on their tab of the decks screen
class MarkEmoji : public Mark {
public:
    CLASS(MarkEmoji, Mark)

protected:
    void Listen() override;
    int Count() override;
};

// An event that the player has not looked at yet
class MarkEvent : public Mark {
public:
    CLASS(MarkEvent, Mark)
    NEEDS(
        (class Profile*) _profile,
        (class MenuUnlocks*) _menuUnlocks,
        (Reference<class EventController>) _eventController)

protected:
    void Listen() override;
    int Count() override;
};

// Unread mail: on the tab of the mail, and on the button of the player's screen. The server counts it, so the badge
// changes a little after CheckMarks.
class MarkMailPost : public Mark {
public:
    CLASS(MarkMailPost, Mark)
    NEEDS((Profile*) _profile, (class ServerRequests*) _server)

    void CheckMarks() override;

private:
    void SendMailCountNewMessages(Ref<SendMailCountNewMessagesArgs> args);
};
class MarkProfile : public MarkMailPost {
public:
    CLASS(MarkProfile, MarkMailPost)
};

// On the main page of the battle screen: the card slot machine has something to do
class MarkMainBattle : public Mark {
public:
    CLASS(MarkMainBattle, Mark)
    NEEDS((class CardSlotMachineParamsController*) _cardSlotMachineParamsController)

protected:
    int Count() override;
};

// On the machine itself: enough battles are won. Its text is always "!".
class MarkSlotMachine : public Mark {
public:
    CLASS(MarkSlotMachine, Mark)
    NEEDS((CardSlotMachineParamsController*) _cardSlotMachineParamsController)

    void CheckMarks() override;
};

// A rented card to take, and the daily chest
class MarkShop : public Mark {
public:
    CLASS(MarkShop, Mark)
    NEEDS((Time*) _time, (Profile*) _profile)

protected:
    void Listen() override;
    int Count() override;

private:
    bool HasRentedCard() const;
    bool HasDailyChest() const;
};

}
