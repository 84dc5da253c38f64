#pragma once
#include "common/base_behaviour.h"
#include "common/data/event_arena_data.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct GameEventProfile;

// An event of the arenas: its name, what it costs to enter, and what there is to win.
class EventInfoAndClickCommon : public BaseBehaviour {
public:
    CLASS(EventInfoAndClickCommon, BaseBehaviour)
    FIELDS(
        (Link<Text>) nameEvent,
        (Link<Text>) freeEntry,
        (List<Link<Text>>) conditionEntry,  // ammo, dog tags
        (Link<Text>) noReward,              // in place of the rewards, when they are won
        (List<Link<Text>>) rewards)         // ammo, dog tags, cards

    void SetData(Ref<EventArenaData> eventArenaData, bool isWin);
};

// The same with what it takes to get the event, for a list of them.
class EventInfoAndClick : public BaseBehaviour {
public:
    CLASS(EventInfoAndClick, BaseBehaviour)
    FIELDS((Link<Text>) conditionReceiveEvent, (Link<EventInfoAndClickCommon>) eventInfoAndClickCommon)
    CALLS(StartEvent)

    Event<Ref<EventArenaData>> clickEventArenaData;

    void SetData(Ref<EventArenaData> eventArenaData, bool isWin);
    void StartEvent() { clickEventArenaData(_eventArenaData); }

private:
    Ref<EventArenaData> _eventArenaData;
};

// The event that the player has chosen: he can attack, or take what he has won.
class PlayEvent : public BaseBehaviour {
public:
    CLASS(PlayEvent, BaseBehaviour)
    NEEDS(
        (Reference<class EventController>) _eventController,
        (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<EventInfoAndClickCommon>) eventInfoAndClickCommon,
        (Link<Text>) winCount,
        (Link<SceneObject>) buttonInfoWinEvent,  // what cards there are to win
        (Link<SceneObject>) buttonAttack,
        (Link<Image>) buttonEventBP)             // takes the chest
    CALLS(ShowCardsRewordForWinEvent, ShowGameEventWinReword, Hide)

    Event<Ref<EventArenaData>> showCardsRewordForWinEvent;

    void Show(Ref<EventArenaData> eventArenaData, const GameEventProfile& gameEventProfile);
    void SetGetRewardState(bool isReward);
    void ShowCardsRewordForWinEvent() { showCardsRewordForWinEvent(_eventArenaData); }
    void ShowGameEventWinReword();
    void Hide() { object->SetActive(false); }

private:
    Ref<EventArenaData> _eventArenaData;
};

}
