/*
 * Notes what the interface shows at one moment, and tells what has changed between two moments.
 * LookAtScreen sends a Looker through the canvases on the screen, which gathers text, picture and
 * usability under each object's path. Changes takes four such looks, two before and two after, and
 * tells of the places that held still within each pair but differ between the pairs. Changes that
 * are expected, such as countdowns, a window that opens or closes, or the chosen card, are left
 * out.
 */
#include "tests/client/restless/sight.h"
#include <algorithm>
#include <cstdio>
#include <optional>
#include <set>
#include "engine/draw/picture.h"
#include "engine/ui/canvas.h"
#include "engine/ui/control.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "engine/window/screen.h"

namespace Kestrova::Client {

// The part may stand anywhere in the path. Slashes on both sides keep it to a whole name, so
// "/ClansList/" doesn't reach "/OldClansList/"; without the last slash it also covers longer names
// that begin with it. The reason is for the reader alone.
struct Exemption {
    std::string_view part, reason;
};
// All whose path holds it
static const std::vector<Exemption> onPurpose = {
    {"/RunningOffers/", "what an offer's packs hold takes turns"},
    {"/PowercardsExchangeWindow/", "the cards that were to be exchanged lie back down"},
    {"/CardSlotMachineWindow/", "the card that he turned over lies in the first one's place"},
    {"/BattlePointsRewardWnd/", "the road is seen from where he stands again"},
    {"/ClansList/", "a list begins at its top again, and only what is near can be seen"},
    {"/FriendsList/", "the same"},
    {"/ChatWindow/", "the same"},
    {"/ClanWar/", "the war's screens ask how others fight only when they open"},
    {"/ClanBattles/", "the same"},
    {"/Letters/", "a letter grows older"},
    {"/LastOnlineDateText", "who isn't there is away for longer"},
    {"/ShopBadge/", "a badge counts anew after events, and a chest that is ready by now is none"},
    {"/BuildBadge/", "the same"},
    {"/ClansBadge/", "the same"},
    {"/PlayerBadge/", "the same, and letters end"},
    {"/MailBadge/", "the same"},
    {"/LineTextInfoStack/", "it tells what has just happened, and for some seconds only"},
    {"/GeneralPassiveEffectIcon", "a new commander's help reaches one card after the other"},
};

namespace {

struct Looker : CanvasVisitor {
    Sight seen;

    void Show(Graphic& graphic, const Surroundings& where) override {
        // The tint from above and the graphic's own colour multiply, so either of them can make it
        // fully transparent and thus unseen.
        if (!where.isDrawn || where.tint.a * graphic.color.a <= 0 || !IsBeside(*graphic.object, where)) return;
        auto& object = *graphic.object;
        // The entry is made even if nothing gets written into it. A plain graphic is then there
        // with an empty text, which Changes can tell from "nothing". Several graphics of one
        // object add to the same entry.
        std::string what = object.Path(), &all = seen[what];
        // IsNextCost relies on the opening quote to find the number right after it.
        if (auto* text = dynamic_cast<Text*>(&graphic)) all += "\"" + text->text + "\" ";
        if (auto* image = dynamic_cast<Image*>(&graphic); image && image->picture) all += image->picture->name + " ";
        if (auto* control = object.Get<Control>(); control && !control->CanBeUsed()) all += "(can't be pressed) ";
    }
    // Clips are ignored, so what a list cuts off still counts as seen.
    void BeginClip(SceneObject&, const Surroundings&) override {}
    void EndClip() override {}

    // The menu's other screens lie to the left and to the right; a list goes on below.
    static bool IsBeside(const SceneObject& object, const Surroundings& where) {
        // Only the middle counts, and only from left to right: on a screen 1000 wide, 999 is in
        // and 1000 is out. The height isn't looked at, so rows further down stay in.
        auto& rectangle = *object.rectangle;
        float middle = where.place.At({(rectangle.Low().x + rectangle.High().x) / 2, 0, 0}).x;
        return middle > 0 && middle < Screen::size.x;
    }
};

}

Sight LookAtScreen() {
    Looker looker;
    Canvas::VisitAll(Canvas::Kind::OnScreen, looker);
    // A member isn't moved by itself on return, so without the move the whole map would be copied.
    return std::move(looker.seen);
}

// "23h:59m" as 23 and 59, in any language
static std::optional<std::pair<int, int>> TimeIn(const std::string& text) {
    // Tries each digit as a beginning until a number, a unit, a colon and a second number follow
    // one another. In "Level 3, 23h:59m" the 3 fails, as no colon comes after it, and 23 fits.
    // "12:30" has no unit and isn't taken for a countdown.
    std::pair<int, int> time;
    for (size_t at = 0; (at = text.find_first_of("0123456789", at)) != text.npos; ++at)
        if (std::sscanf(&text[at], "%d%*[^0-9:]:%d", &time.first, &time.second) == 2) return time;
    return {};
}

// Countdowns go on meanwhile: "01d:00h" and then "23h:59m".
static bool IsNextTime(const std::string& before, const std::string& after) {
    auto was = TimeIn(before), is = TimeIn(after);
    if (!was || !is) return false;
    // From "23h:59m" to "23h:58m" passes 1. When the first number changes, the second has wrapped
    // around: "02h:00m" to "01h:59m" gives 0 - 59 = -59, and "02d:00h" to "01d:23h" gives -23. The
    // existing example, a day that turns into hours and minutes, gives -59 too.
    int passed = was->second - is->second;
    return was->first == is->first ? passed == 1 : passed == -59 || passed == -23;
}

// What it costs to open a chest at once falls with the time, too: "7" and then "6".
static bool IsNextCost(const std::string& place, const std::string& before, const std::string& after) {
    if (!place.ends_with("/OpenCost") && !place.ends_with("/PriceOpenForceText")) return false;
    int was = 0, is = 0;
    // Just one less will do: a cost that rises, or falls by two at once, is told as a change.
    return std::sscanf(before.c_str(), "\"%d", &was) == 1 && std::sscanf(after.c_str(), "\"%d", &is) == 1 && is == was - 1;
}

// The card that he has chosen, which lies back down afterwards: "/Card_deck_DeployRookie/"
static std::string ChosenIn(const Sight& sight) {
    const std::string lifted = "UpContainer/";
    for (auto& [place, what] : sight)
        if (auto at = place.find(lifted); at != place.npos) {
            // Starts at the slash that ends the container's name, so that the card's name keeps a
            // slash on both sides and can't match a part of a longer one.
            auto name = place.substr(at + lifted.size() - 1);
            return name.substr(0, name.find('/', 1) + 1);
        }
    // Not an empty text, since each path would hold that and Changes would pass over everything.
    return "/none/";
}

std::string Changes(const Sight& before, const Sight& stillBefore, const Sight& after, const Sight& stillAfter) {
    std::set<std::string> places;
    // A place that shows up only in one of the second looks didn't hold still, so the first looks
    // are enough to gather from.
    for (auto* sight : {&before, &after})
        for (auto& [place, what] : *sight) places.insert(place);
    std::string told, chosen = ChosenIn(before), window = "/none/";
    for (auto& place : places) {
        auto holds = [&](std::string_view part) { return place.find(part) != place.npos; };
        auto in = [&](const Sight& sight) {
            auto found = sight.find(place);
            // What is missing reads as "nothing", so that appearing and vanishing are changes like
            // others.
            return found == sight.end() ? std::string("nothing") : found->second;
        };
        // A window may close with what it was opened for, and the next one comes.
        constexpr std::string_view panel = "/Root/Panel";
        // The set is sorted, so a panel comes before what lies in it, and window is known by the
        // time its contents are reached.
        if (place.ends_with(panel) && before.contains(place) != after.contains(place))
            window = place.substr(0, place.size() - panel.size());
        if (place.starts_with(window) || holds(chosen)) continue;
        if (std::ranges::any_of(onPurpose, [&](auto& one) { return holds(one.part); })) continue;
        // Left out if it was moving before, if it is moving now, or if it is as it was.
        if (in(before) != in(stillBefore) || in(after) != in(stillAfter) || in(before) == in(after)) continue;
        // Another nation's tab, or no card or emoji any more that was to be replaced: all else on the page follows.
        if (place.ends_with("/Chosen") || place.ends_with("/EmojiHint") || holds("/CardDrag/")) return "";
        if (IsNextTime(in(before), in(after)) || IsNextCost(place, in(before), in(after))) continue;
        told += place + ": " + in(before) + ", now " + in(after) + "\n";
    }
    return told;
}

}
