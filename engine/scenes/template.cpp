/*
 * Turns the indented text of a content file into a tree of objects. A line is split into words and
 * these into parts, the object first and then its components; TemplateReader hangs the object
 * below the nearest line above that is indented less. References wait in a list until Finish, when
 * all objects exist. A "use" brings in another file through Template, so reading can nest.
 * TemplateLoad drives the same reader a few lines at a time.
 */
#include "engine/scenes/template.h"
#include <map>
#include <set>
#include <sstream>
#include "engine/objects/catalogue.h"
#include "engine/scenes/resources.h"
#include "engine/scenes/template_load.h"
#include "engine/scenes/tree_copy.h"

namespace Engine {

namespace {

// A line: what describes the object, then its components, each with its fields.
struct Line {
    // In blanks. It is just compared with that of other lines, so any deeper indent makes a child.
    int indent = 0;
    std::string place;
    struct Part {
        std::string name;  // of the object, or the component's class
        // In the order written, which counts: a property may build on what an earlier one set.
        std::vector<std::pair<std::string, std::string>> values;
    };
    std::vector<Part> parts;

    // Needs a part to add to; ReadLine makes one of the first word. The same name may stand in two
    // different parts.
    void AddValue(const std::string& name, const std::string& text) {
        for (auto& [known, other] : parts.back().values)
            if (known == name) Fail("'" + name + "' stands there twice");
        parts.back().values.push_back({name, text});
    }
    [[noreturn]] void Fail(const std::string& fault) const { throw FormatException(place + ": " + fault); }
};

// Splits at blanks; quotes keep them, and \n in quotes is a line break.
std::vector<std::string> Words(std::string_view text, const Line& line) {
    // Quotes may begin inside a word: text="a b" is one word, text=a b without the quotes. A #
    // begins a comment only at the start of a word, so color=#ff stays whole.
    std::vector<std::string> words;
    for (size_t i = 0; i < text.size();) {
        if (text[i] == ' ') {
            ++i;
            continue;
        }
        if (text[i] == '#') break;
        std::string word;
        for (bool isQuoted = false; i < text.size() && (isQuoted || text[i] != ' '); ++i) {
            if (text[i] == '"') isQuoted = !isQuoted;
            else if (isQuoted && text[i] == '\\' && text.substr(i, 2) == "\\n") word += '\n', ++i;
            else word += text[i];
            // Asked after the quote has been toggled, so a closing quote as the last character
            // passes.
            if (isQuoted && i + 1 == text.size()) line.Fail("a quote is not closed");
        }
        words.push_back(word);
    }
    return words;
}

Line ReadLine(std::string_view text, std::string place) {
    Line line;
    // Set before anything can fail, since Fail puts it in front of the message.
    line.place = std::move(place);
    while (line.indent < int(text.size()) && text[line.indent] == ' ') ++line.indent;
    if (text.find('\t') != std::string_view::npos) line.Fail("tabs don't indent; use four blanks");
    bool beginsPart = true;
    // "Title at=3,4: Text text=Hi + Button" gives three parts: Title with at, Text with text, and
    // Button without values.
    for (auto& word : Words(text, line)) {
        if (word == "+") {
            // "+ Text size=20" becomes a first part named "+", which ReadNext looks for, and then
            // Text with its size.
            if (line.parts.empty()) line.parts.push_back({"+", {}});  // goes on with the object above
            beginsPart = true;
            continue;
        }
        // A colon ends the object's part only until a component has begun; in "Title: Text
        // text=Name:" the last one belongs to the value.
        bool endsObject = line.parts.size() < 2 && word.size() > 1 && word.ends_with(':');
        if (endsObject) word.pop_back();
        auto equals = word.find('=');
        if (beginsPart) line.parts.push_back({word, {}});
        else line.AddValue(word.substr(0, equals), equals == std::string::npos ? "yes" : word.substr(equals + 1));
        beginsPart = endsObject;
    }
    return line;
}

}

// Call ReadNext until it returns false, then Finish once: that moves the tree out, and nothing can
// be read into this reader afterwards.
class TemplateReader {
public:
    TemplateReader(std::string_view text, std::string place) : in(std::string(text)), place(std::move(place)) {}

    // False after the last line.
    bool ReadNext() {
        std::string row;
        if (!std::getline(in, row)) return false;
        auto line = ReadLine(row, place + ":" + std::to_string(++number));
        // Blank lines and comments are counted but leave the chain of enclosing objects as it is.
        if (line.parts.empty()) return true;
        while (above.back().first >= line.indent) above.pop_back();
        if (line.parts[0].name == "+") {
            // A "+" at the same indent as an object has just taken that object off the chain, so
            // it means the parent. When just the root is left, there is no object to go on with.
            if (above.size() < 2) line.Fail("'+' goes on with an object, indented below its line");
            ReadComponents(line, *above.back().second);
            return true;
        }
        auto* object = ReadObject(line, *above.back().second);
        ReadComponents(line, *object);
        above.push_back({line.indent, object});
        return true;
    }

    float Progress() { return float(in.tellg()) / float(in.view().size()); }

    std::unique_ptr<Template> Finish() {
        // The references written in the file are set first, so that LinkByName sees which are
        // still open. What it reads can put new ones in the list, hence the second round.
        SetReferences();
        LinkByName(result->all);
        SetReferences();
        return std::move(result);
    }

private:
    void SetReferences() {
        // The list is emptied before the first one runs, so one that adds another doesn't disturb
        // this loop.
        for (auto& reference : std::exchange(later, {})) reference();
    }

    // A name that an included template has already means the object there, however deep it lies.
    SceneObject* ReadObject(const Line& line, SceneObject& parent) {
        auto& part = line.parts[0];
        // A direct child from an included template wins over deeper ones. An object that this file
        // made itself doesn't count: two lines "Slot" below one parent make two objects.
        auto* object = parent.Child(part.name);
        if (!object || !included.contains(object)) {
            auto named = Named(part.name, parent, [&](auto* child) { return included.contains(child); });
            // With a Title in each of two branches the name alone can't decide, so the message
            // shows both paths.
            if (named.size() > 1)
                line.Fail("'" + part.name + "' could be " + named[0]->Path() + " or " + named[1]->Path());
            object = named.empty() ? nullptr : named[0];
        }
        if (!object) {
            CheckNewName(line, part.name, parent);
            std::unique_ptr<SceneObject> made;
            // Looked for ahead of the other properties, since it decides how the object is made;
            // ReadProperty skips it later.
            for (auto& [name, value] : part.values)
                if (name == "use") made = Include(line, value);
            if (made) widgets.insert(made.get());
            else made = std::make_unique<SceneObject>();
            made->name = part.name;
            object = made.release();
            object->SetParent(&parent);
            // A default that the properties below may change. An included top that brought its own
            // rectangle keeps it.
            if (parent.rectangle && !object->rectangle) GiveRectangle(*object).Stretch(0, 0, 0, 0);
        }
        // In "at=10,20 anchor=top" the anchor sets the position to zero; read in the written
        // order, it would undo the at.
        for (bool isAnchor : {true, false})  // which comes first, since it places the object anew
            for (auto& [name, value] : part.values)
                if ((name == "anchor") == isAnchor) ReadProperty(line, *object, name, value);
        return object;
    }

    // "Titel" in a copy of a widget with a "Title" would be one object more, and the title stay as it was.
    void CheckNewName(const Line& line, const std::string& name, const SceneObject& parent) const {
        // Names are free outside of included templates. The recursion stays among included
        // objects, so it passes this line at each level.
        if (!widgets.contains(&parent) && !included.contains(&parent)) return;
        for (auto* child : parent.ChildList()) {
            if (!included.contains(child)) continue;
            if (IsMisspelt(name, child->name.Text()))
                line.Fail("is '" + name + "' meant to be " + child->Path() + "?");
            CheckNewName(line, name, *child);
        }
    }
    // A letter is missing, too much or another, or two changed places. Slot1 is no misspelt Slot2.
    static bool IsMisspelt(std::string name, std::string right) {
        // What both names share at the start and at the end is cut away. "Titel" and "Title" leave
        // "el" and "le", two letters that changed places; "Titl" and "Title" leave nothing and
        // "e", a missing letter.
        auto [from, rightFrom] = std::mismatch(name.begin(), name.end(), right.begin(), right.end());
        std::string rest(from, name.end()), rightRest(rightFrom, right.end());
        while (!rest.empty() && !rightRest.empty() && rest.back() == rightRest.back()) {
            rest.pop_back();
            rightRest.pop_back();
        }
        if (rest.size() == 2) return std::string(rest.rbegin(), rest.rend()) == rightRest;
        bool hasNumber = (rest + rightRest).find_first_of("0123456789") != std::string::npos;
        // Names of up to three letters are too short to tell: Top and Tip may well both be meant.
        return name.size() > 3 && rest.size() < 2 && rightRest.size() < 2 && !hasNumber;
    }

    template <class Test>
    static std::vector<SceneObject*> Named(std::string_view name, const SceneObject& above, Test isSought) {
        std::vector<SceneObject*> found;
        for (auto* child : above.ChildList()) {
            // Leaves out the whole branch, not just this child. In ReadObject that keeps the
            // search from passing through objects that this file's lines made.
            if (!isSought(child)) continue;
            if (child->name.Text() == name) found.push_back(child);
            for (auto* below : Named(name, *child, isSought)) found.push_back(below);
        }
        return found;
    }

    // A reference that no line sets means the one object below that is called like it: Title for "title".
    void LinkByName(SceneObject& object) {
        for (auto& component : object.ComponentList())
            for (auto& field : component->Table().fields) {
                if (!field.isOpen || !field.isOpen(*component)) continue;
                std::string name(field.name);
                // The field's name must not be empty.
                name[0] = char(std::toupper(name[0]));
                // What lies in a widget below is the widget's own.
                auto named = Named(name, object, [&](auto* child) {
                    return child->Parent() == &object || !widgets.contains(child->Parent());
                });
                // With none or several of that name the reference stays open, and nothing is
                // reported.
                if (named.size() != 1) continue;
                // The place is the file without a line number, since no line wrote this reference.
                ValueReader reader{name, place, named[0], &later};
                field.read(*component, reader);
            }
        for (auto* child : object.ChildList()) LinkByName(*child);
    }

    std::unique_ptr<SceneObject> Include(const Line& line, const std::string& path) {
        if (!Template::Exists(path)) line.Fail("there is no content/" + path);
        // If the line names a class derived from one in the included file, the copy gets the
        // derived component in its place, and ReadComponents then finds it there instead of
        // attaching a second. Unknown names are passed over here and fail in ReadComponents.
        std::vector<const ClassTable*> classes;
        for (size_t i = 1; i < line.parts.size(); ++i)
            if (auto* table = FindClass(line.parts[i].name)) classes.push_back(table);
        auto top = Top(path, classes);
        // The top itself isn't marked: it takes its name from this line and is no part to be found
        // inside the widget.
        MarkIncluded(*top);
        return top;
    }
    // Few scenes show the same window, so it lives itself, as a scene does. All else is kept for the next copy.
    static std::unique_ptr<SceneObject> Top(const std::string& path, const std::vector<const ClassTable*>& classes) {
        if (!path.starts_with("windows/")) return CopyTree(Template::Get(path).Top(), classes);
        auto window = Template::ReadFile(path);
        // A component can't change its class once it is made, so a window with derived classes is
        // copied after all. The copy is complete before the window's template ends.
        return classes.empty() ? window->TakeTop() : CopyTree(window->Top(), classes);
    }
    void MarkIncluded(SceneObject& tree) {
        for (auto* child : tree.Children()) {
            included.insert(child);
            MarkIncluded(*child);
        }
    }

    static Rectangle& GiveRectangle(SceneObject& object) {
        if (!object.rectangle) object.rectangle = std::make_unique<Rectangle>(object);
        return *object.rectangle;
    }

    ValueReader Reader(const Line& line, const std::string& text, SceneObject* owner) {
        return {text, line.place, owner, &later};
    }
    template <class T> T Value(const Line& line, const std::string& text) {
        auto reader = Reader(line, text, nullptr);
        T value{};
        ReadValue(reader, value);
        return value;
    }

    void ReadProperty(const Line& line, SceneObject& object, const std::string& name, const std::string& text) {
        if (name == "use") return;
        if (name == "hidden") return object.SetActive(!Value<bool>(line, text));
        if (name == "tag") return void(object.tag = text);
        if (name == "layer") return void(object.layer = Value<int>(line, text));
        if (name == "angles") return object.SetLocalAngles(Value<Vector3>(line, text));
        if (name == "scale") {
            // scale=2 means 2,2,2, while scale=1,2,1 gives each axis its own.
            if (text.find(',') != std::string::npos) return object.SetLocalScale(Value<Vector3>(line, text));
            float all = Value<float>(line, text);
            return object.SetLocalScale({all, all, all});
        }
        if (name == "at") {
            // Two numbers with a rectangle, three without. What counts is whether there is one at
            // this point, and a size earlier on the line gives the object one.
            if (object.rectangle) return void(object.rectangle->anchoredPosition = Value<Vector2>(line, text));
            return object.SetLocalPosition(Value<Vector3>(line, text));
        }
        if (name == "size") {
            auto& rectangle = GiveRectangle(object);
            // size=200,50 on an object that fills its parent draws both anchors to the middle
            // first. With other anchors, such as those of a named side, they stay where they are.
            bool isFilling = rectangle.anchorMin == Vector2{0, 0} && rectangle.anchorMax == Vector2{1, 1};
            if (isFilling) rectangle.anchorMin = rectangle.anchorMax = {0.5f, 0.5f};
            return void(rectangle.sizeDelta = Value<Vector2>(line, text));
        }
        if (name == "pivot") return void(GiveRectangle(object).pivot = Value<Vector2>(line, text));
        if (name == "fill") {  // left, bottom, right and top margin
            auto margins = Reader(line, text, nullptr).Split(',');
            // fill=10 becomes 10,10,10,10.
            if (margins.size() == 1) margins.resize(4, margins[0]);
            if (margins.size() != 4) margins[0].Fail("one margin, or left,bottom,right,top");
            auto& rectangle = GiveRectangle(object);
            auto low = rectangle.anchorMin, high = rectangle.anchorMax;
            rectangle.Stretch(margins[0].Number(), margins[1].Number(), margins[2].Number(), margins[3].Number());
            // Stretch sets the anchors anew. If they spanned a part of the parent before, they are
            // put back: with anchor=0,0,0.5,1 and fill=10 the margins apply within the left half.
            // The position is passed along because Anchor would otherwise set it to zero.
            if (low != high) Anchor(rectangle, low, high, rectangle.anchoredPosition);
            return;
        }
        if (name == "anchor") return ReadAnchor(line, GiveRectangle(object), text);
        line.Fail("an object has no '" + name +
                  "'; it has at, angles, scale, size, anchor, pivot, fill, tag, layer, hidden, use");
    }

    static void Anchor(Rectangle& rectangle, Vector2 low, Vector2 high, Vector2 position = {}) {
        rectangle.anchorMin = low;
        rectangle.anchorMax = high;
        rectangle.anchoredPosition = position;
    }

    // A corner or side by name puts the pivot there as well; "top" with a size keeps to the upper side.
    void ReadAnchor(const Line& line, Rectangle& rectangle, const std::string& text) {
        static const std::map<std::string, Vector2, std::less<>> names = {
            {"center", {0.5f, 0.5f}}, {"left", {0, 0.5f}}, {"right", {1, 0.5f}}, {"top", {0.5f, 1}},
            {"bottom", {0.5f, 0}}, {"top_left", {0, 1}}, {"top_right", {1, 1}}, {"bottom_left", {0, 0}},
            {"bottom_right", {1, 0}}};
        if (auto named = names.find(text); named != names.end()) {
            // The size is kept if the anchors lie on one point. Otherwise sizeDelta isn't the
            // object's own size, and it begins with 100 by 100; a size on the same line is read
            // later and replaces that.
            auto size = rectangle.anchorMin == rectangle.anchorMax ? rectangle.sizeDelta : Vector2{100, 100};
            Anchor(rectangle, named->second, named->second);
            rectangle.pivot = named->second;
            rectangle.sizeDelta = size;
            return;
        }
        auto numbers = Reader(line, text, nullptr).Split(',');
        if (numbers.size() != 4)
            numbers[0].Fail("a side or corner such as top_left, or left,bottom,right,top as parts");
        Anchor(rectangle, {numbers[0].Number(), numbers[1].Number()}, {numbers[2].Number(), numbers[3].Number()});
        // Without a difference in size the rectangle covers just the part between its anchors:
        // 0,0,0.5,1 is the left half.
        rectangle.sizeDelta = {};
    }

    void ReadComponents(const Line& line, SceneObject& object) {
        for (size_t i = 1; i < line.parts.size(); ++i) {
            auto& part = line.parts[i];
            auto* table = FindClass(part.name);
            if (!table) line.Fail("no catalogue.cpp lists a component '" + part.name + "'");
            // A component that the object already has is changed, not added again. So a line can
            // set single fields of an included template and leave the others.
            auto* component = Own(object, *table);
            if (!component) {
                if (!table->create) line.Fail("'" + part.name + "' is only a base of others");
                auto made = std::unique_ptr<Object>(table->create());
                // made owns the object until it is known to be a component, so a failure here
                // still frees it. It must let go before Attach gets its own pointer, or there
                // would be two owners.
                component = dynamic_cast<Component*>(made.get());
                if (!component) line.Fail("'" + part.name + "' is no component");
                made.release();
                object.Attach(std::unique_ptr<Component>(component));
            }
            for (auto& [name, text] : part.values) {
                if (name == "off") component->SetEnabled(false);
                else ReadField(*component, name, Reader(line, text, &object));
            }
        }
    }

    static Component* Own(SceneObject& object, const ClassTable& table) {
        // Compares the tables' addresses, so just the very same class counts; a component of a
        // derived class isn't taken for its base.
        for (auto* component : object.Components())
            if (&component->Table() == &table) return component;
        return nullptr;
    }

    // Must stand before above, whose first entry points into it: members are made in the order of
    // their declaration.
    std::unique_ptr<Template> result = std::make_unique<Template>();
    std::istringstream in;
    std::string place;
    int number = 0;  // of the line
    // The objects that enclose the next line, with their indents. The root has -1 and so is never
    // taken off, as no line has less than 0. With lines at 0, 4 and 4, the third takes the second
    // off and lands below the first.
    std::vector<std::pair<int, SceneObject*>> above{{-1, &result->all}};
    std::vector<std::function<void()>> later;
    std::set<const SceneObject*> included;  // by "use", without the tops
    std::set<const SceneObject*> widgets;   // these
};

std::unique_ptr<Template> Template::Read(std::string_view text, std::string place) {
    TemplateReader reader(text, std::move(place));
    while (reader.ReadNext()) {}
    return reader.Finish();
}

static std::string FileText(std::string_view path) {
    auto text = Resources::Text(path);
    if (text.IsNull()) throw FormatException("there is no content/" + std::string(path));
    return text.Text();
}

std::unique_ptr<Template> Template::ReadFile(std::string_view path) {
    // Holds the files that are being read at this moment. If a uses b and b uses a, the second
    // request for a finds it here and throws instead of reading without end.
    static auto& opened = *new std::set<std::string, std::less<>>;
    if (opened.contains(path)) throw FormatException("content/" + std::string(path) + " uses itself");
    struct Opening {
        decltype(opened.begin()) entry;
        // Runs when reading throws as well; otherwise the file would count as open from then on.
        ~Opening() { opened.erase(entry); }
    } opening{opened.emplace(path).first};
    return Read(FileText(path), "content/" + std::string(path));
}

TemplateLoad::TemplateLoad(const std::string& path)
    : reader(std::make_unique<TemplateReader>(FileText(path), "content/" + path)) {}
// Stands here because the header just declares TemplateReader, and unique_ptr needs the whole
// class to delete it.
TemplateLoad::~TemplateLoad() = default;

void TemplateLoad::Continue() {
    constexpr int InAFrame = 6;  // lines, each of which may use another file
    for (int i = 0; i < InAFrame && reader; ++i) {
        if (reader->ReadNext()) continue;
        // May throw, as may ReadNext; the reader then stays and IsDone remains false. Letting go
        // of the reader is what ends this loop and makes IsDone true.
        result = reader->Finish();
        reader = nullptr;
    }
}

float TemplateLoad::Progress() const { return reader ? reader->Progress() : 1; }

bool Template::Exists(std::string_view path) { return Resources::Exists(path); }

// A test may put another text in a file's place: that is read again, and what was made of the old one stays.
const Template& Template::Get(std::string_view path) {
    struct Known {
        String text;  // absent when it came from the file
        std::unique_ptr<Template> made;
    };
    // One path may have several entries, one for each text it was made of. None is ever removed,
    // so the references handed out stay valid.
    static auto& known = *new std::multimap<std::string, Known, std::less<>>;
    auto replaced = Resources::replaced.find(path);
    String own = replaced == Resources::replaced.end() ? String() : replaced->second;
    for (auto [one, end] = known.equal_range(path); one != end; ++one)
        if (one->second.text == own) return *one->second.made;
    // The file is read before the entry is added, so one that throws leaves nothing behind and is
    // read again at the next request.
    return *known.emplace(path, Known{own, ReadFile(path)})->second.made;
}

const SceneObject& Template::Top() const {
    if (all.ChildCount() != 1) throw FormatException("a template to be copied has one top object");
    return *all.Child(0);
}

std::unique_ptr<SceneObject> Template::TakeTop() {
    // Top throws unless there is exactly one object, and does so before anything is taken. The
    // list is emptied next, so that the object doesn't have two owners.
    std::unique_ptr<SceneObject> top(const_cast<SceneObject*>(&Top()));
    all.children.clear();
    top->parent = nullptr;
    return top;
}

}
