#include "client/mainmenu/marks/daily_marks.h"
#include "client/mainmenu/marks/mark_deck.h"
#include "client/mainmenu/marks/menu_marks.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Marks) {
    Component<MarkShop>();
    Component<MarkDeck>();
    Component<MarkNation>();
    Component<MarkEmoji>();
    Component<MarkMainBattle>();
    Component<MarkSlotMachine>();
    Component<MarkEvent>();
    Component<MarkDaily>();
    Component<MarkDailyBonus>();
    Component<MarkDailyQuests>();
    Component<MarkDailyTasks>();
    Component<MarkProfile>();
    Component<MarkMailPost>();
}

}
