#include "client/events/start_event_window.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/events/event_card_visualiser.h"
#include "client/mainmenu/menu_battles.h"
#include "common/strings.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

void StartEventWindow::Show(const Map<String, Ref<CardProfile>>& botsDeck, int currentStage) {
    stage = currentStage;
    eventStageName->text = Strings::Get(Format("str_event_alps_name_{0}", stage));
    eventStageInfo->text = Strings::Get(Format("str_event_alps_info_{0}", stage));

    auto commander = CardType::None;
    for (auto& [name, card] : botsDeck)
        if (CardType type; TryParse(name, type) && _cardDataListController->HasCommander({type})) commander = type;
    int place = 0;
    auto show = [&](CardType type, int level, CardType general) {
        cards[place]->object->SetActive(true);
        cards[place++]->Init(type, level, general);
    };
    WindowBehaviour::Show();
    if (commander != CardType::None) show(commander, botsDeck[NameOf(commander)]->cardLevel, CardType::None);
    else cards[place++]->object->SetActive(false);
    for (auto& [name, card] : botsDeck)
        if (CardType type; place < cards.Count() && TryParse(name, type) && type != commander &&
                           _cardDataListController->GetCardByType(type))  // the server may have it no more
            show(type, card->cardLevel, commander);
    for (; place < cards.Count(); ++place) cards[place]->object->SetActive(false);
}

void StartEventWindow::PlayEvent() {
    Hide();
    _menuBattles->PlayEvent(stage);
}

}
