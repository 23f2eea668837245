/*
 * Builds a tree of nodes with its timelines from the indented text of a layout. parse() turns the
 * text into a flat row of lines, and a LayoutBuilder for each file reads the timelines first, then
 * makes the nodes from the root down with their properties, tracks and children. Nested layouts go
 * through the same steps and share one Reading, which holds the owner, the open files and the
 * count of nodes. A fault in one line is logged by attempt() and the rest goes on; one thrown
 * outside attempt() gives up the file.
 */
#include "Engine/Layouts/LayoutReader.h"

#include <algorithm>
#include <cctype>
#include <span>
#include <string>
#include <vector>

#include "Engine/Base/Log.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Layouts/NodeLoader.h"
#include "Engine/Layouts/Timeline.h"
#include "Engine/Nodes/Node.h"

namespace engine {

namespace {

// The nodes are made by recursion, so this also bounds the depth of the calls for one file.
constexpr std::size_t deepestLine = 64;
constexpr std::size_t deepestLayout = 16;  // in other layouts
// Counted over a layout and all that is nested in it.
constexpr unsigned mostNodes = 20000;

/// A line of a file, in a row with all others; those indented below it follow it.
struct Line {
    // Its name and value are views into the file's text, which has to outlive the lines.
    LayoutProperty property;
    unsigned number;
    std::size_t below = 0;  // how many follow

    // The name is never empty, as parse() drops blank lines. The cast is needed because isupper()
    // is undefined for negative characters.
    bool isNode() const { return std::isupper(static_cast<unsigned char>(property.getName().front())); }
    /// The next line beside this one; the end of what is below the line above when there is none.
    const Line* next() const { return this + below + 1; }
};

/// What a layout and those that are nested in it have in common.
struct Reading {
    // The target of the calls of buttons and timelines. Without one, each "call" is logged as a
    // fault.
    Object* owner;
    std::vector<std::string_view> files{};  // the open ones, the outermost first
    unsigned nodes = 0;
};

// Reads the text in one pass. `parents` holds the lines that are still open, and a line learns how
// many are below it when it is closed. For Node, an indented tag, an indented Sprite with a tag of
// its own, and "end", the Sprite gets 1 and the Node 3.
std::vector<Line> parse(std::string_view text) {
    struct Parent {
        std::size_t index, indentation;
    };
    std::vector<Line> lines;
    std::vector<Parent> parents;
    // Closes the lines that are indented as far as the coming one or farther; what stays open is
    // what the coming line is below.
    const auto close = [&](std::size_t indentation) {
        for (; !parents.empty() && parents.back().indentation >= indentation; parents.pop_back())
            lines[parents.back().index].below = lines.size() - parents.back().index - 1;
    };
    // Blank lines and comments count too, so that the numbers in the log match the file.
    for (unsigned number = 1; !text.empty(); ++number) {
        std::string_view line = text.substr(0, text.find('\n'));
        // The last line may lack its line break, hence the min().
        text.remove_prefix(std::min(line.size() + 1, text.size()));
        // Also drops the '\r' of Windows line ends. In a line of blanks nothing is found, and npos
        // + 1 is 0, which leaves it empty.
        line = line.substr(0, line.find_last_not_of(" \r") + 1);
        const std::size_t indentation = line.find_first_not_of(' ');
        // The order matters: in an empty line `indentation` is npos and no valid index.
        if (line.empty() || line[indentation] == '#')
            continue;
        line.remove_prefix(indentation);
        close(indentation);
        // close(0) has just closed every line, so all counts are final. Text after this line is
        // ignored.
        if (line == "end" && indentation == 0)
            return lines;
        if (parents.size() > deepestLine)
            throw LayoutError{"is too deep in line " + std::to_string(number)};
        parents.push_back({lines.size(), indentation});
        const std::string_view name = takeWord(line);
        // takeWord() has cut the name off, so `line` is now the value alone.
        lines.push_back({{name, line}, number});
    }
    throw LayoutError{"is cut off: it has no 'end'"};
}

/// Calls `use` with each line directly below `line`.
template <class Use>
void forEachBelow(const Line& line, Use use) {
    // next() jumps over what is below each child, so grandchildren aren't visited. The next() of
    // the last child is that of the line itself, which ends the loop.
    for (const Line* child = &line + 1; child != line.next(); child = child->next())
        use(*child);
}

/// The same with those of one name.
template <class Use>
void forEachBelow(const Line& line, std::string_view name, Use use) {
    forEachBelow(line, [&](const Line& child) {
        if (child.property.is(name))
            use(child);
    });
}

float readTime(std::string_view seconds) {
    // number() looks only at the value, so the property needs no name.
    const float time = LayoutProperty({}, seconds).number();
    if (time < 0)
        throw LayoutError{"needs a time, not '" + std::string(seconds) + "'"};
    return time;
}

/// The name of a curve, and its parameter if it shall have another than usual. Empty is linear.
void setEasing(Keyframe& keyframe, std::string_view words) {
    if (words.empty())
        return;
    const std::string_view name = takeWord(words);
    const auto* known = easing::find(name);
    if (!known)
        throw LayoutError{"has an unknown easing: " + std::string(name)};
    keyframe.curve = known->curve;
    // `words` has lost the name by now; what is left, if anything, has to be a single number.
    keyframe.parameter = words.empty() ? known->parameter : LayoutProperty({}, words).number();
}

void report(std::string_view fileName, const std::string& fault) {
    log("&&&>>> Layout '%s' %s", std::string(fileName).c_str(), fault.c_str());
}

}  // namespace

/// Makes the nodes and the timelines of one file.
class LayoutBuilder {
public:
    // The loader stays with its node because it is needed again for the properties and for
    // finishProperties(). For a nested layout it is that of the nested root, so the outer file can
    // set the root's own properties.
    struct Made {
        Node* node = nullptr;
        const NodeLoader* loader = nullptr;
    };

    // Both give an empty Made when the file can't be built; the fault is in the log by then if it
    // came from the layout's text.
    static Made readFile(Reading& reading, std::string_view fileName);
    static Made readText(Reading& reading, std::string_view fileName, std::string_view text);

private:
    // A builder serves one file, so each file has a manager and timeline names of its own.
    LayoutBuilder(Reading& reading, std::string_view fileName) : reading(reading), fileName(fileName) {}

    Made build(const std::vector<Line>& lines);
    Made makeNode(const Line& line);
    Made makeByClass(const Line& line);
    Made makeNested(const Line& line);
    void setProperty(const Made& made, const Line& line);
    ObjectSelector resolve(std::string_view name) const;

    void readTimeline(const Line& line);
    void readTimelineDetail(Timeline& timeline, const Line& line);
    int timelineNamed(std::string_view name) const;
    void readTracks(Node& node, const Line& line);
    void readTrack(Node& node, int timeline, const Line& line, TimelineNode& animated);
    void readKeyframe(Track& track, const Line& line);

    /// What `read` finds wrong with the line goes to the log.
    template <class Read>
    void attempt(const Line& line, Read read);

    Reading& reading;
    std::string_view fileName;
    // Set by build(); only this line may have timelines below it.
    const Line* root = nullptr;
    // Takes over the reference that `new` comes with, instead of adding a second one.
    Retained<AnimationManager> manager = Retained<AnimationManager>::adopt(new AnimationManager);
};

template <class Read>
void LayoutBuilder::attempt(const Line& line, Read read) {
    // Catches nothing but LayoutError. Where attempts are nested the innermost one reports, so a
    // bad keyframe costs neither its track nor its node.
    try {
        read();
    } catch (const LayoutError& error) {
        report(fileName, "line " + std::to_string(line.number) + ", '" + std::string(line.property.getName()) + "' " +
                             error.message);
    }
}

LayoutBuilder::Made LayoutBuilder::readFile(Reading& reading, std::string_view fileName) {
    const auto text = FileUtils::sharedFileUtils()->readFile(std::string(fileName));
    // `text` lives until readText() returns, as the views in the lines require.
    return text ? readText(reading, fileName, *text) : Made();
}

LayoutBuilder::Made LayoutBuilder::readText(Reading& reading, std::string_view fileName, std::string_view text) {
    Made made;
    // Stays in the list while the file is being built, so that makeNested() can see it. A
    // LayoutError is caught below before the name is taken off again.
    reading.files.push_back(fileName);
    try {
        made = LayoutBuilder(reading, fileName).build(parse(text));
    } catch (const LayoutError& error) {
        report(fileName, error.message);
    }
    reading.files.pop_back();
    return made;
}

LayoutBuilder::Made LayoutBuilder::build(const std::vector<Line>& lines) {
    // The root has to have all other lines below it, which rules out a second node beside it.
    if (lines.empty() || !lines.front().isNode() || lines.front().below + 1 != lines.size())
        throw LayoutError{"doesn't hold exactly one node with all others below it"};
    root = &lines.front();
    // Comes before the nodes, because their tracks look up timelines by name and check keyframes
    // against the durations.
    forEachBelow(*root, "timeline", [&](const Line& line) { readTimeline(line); });
    // Each "timeline" line has added exactly one timeline, in this order, so counting the lines
    // again gives the ids. "next" needs this second pass because it may name a later timeline.
    int id = 0;
    forEachBelow(*root, "timeline", [&](const Line& line) {
        forEachBelow(line, "next", [&](const Line& next) {
            attempt(next, [&] { manager->timelines[id].next = timelineNamed(next.property.getValue()); });
        });
        ++id;
    });
    const Made made = makeNode(*root);
    // The root keeps the manager, while the manager refers to the root only weakly, so the two
    // don't keep each other alive.
    made.node->setUserObject(manager);
    // Has to come before the automatic start, which does nothing without a root.
    manager->setRootNode(made.node);
    manager->runAutoPlay();
    return made;
}

// ---- Nodes

LayoutBuilder::Made LayoutBuilder::makeNode(const Line& line) {
    static const NodeLoader plainNodes;
    // Thrown outside attempt(), so it ends the file. The count isn't set back, so the outer
    // layouts end as well at their next node.
    if (++reading.nodes > mostNodes)
        throw LayoutError{"has too many nodes"};
    const bool isNested = line.property.is("Layout");
    Made made;
    attempt(line, [&] { made = isNested ? makeNested(line) : makeByClass(line); });
    // A plain node takes the place of one that couldn't be made, so that its children still get
    // built and have a parent.
    if (!made.node)
        made = {plainNodes.createNode(), &plainNodes};

    // The value of a node's line is its tag: "Sprite 5" gets tag 5.
    if (!line.property.getValue().empty())
        attempt(line, [&] { made.node->setTag(line.property.integer()); });
    forEachBelow(line, [&](const Line& child) {
        // Read elsewhere: "file" by makeNested() and the root's timelines by build(). A "timeline"
        // below another node is treated as a property.
        const bool isRead = (isNested && child.property.is("file")) || (&line == root && child.property.is("timeline"));
        if (!isRead && !child.isNode() && !child.property.is("in"))
            attempt(child, [&] { setProperty(made, child); });
    });
    // Comes before the tracks, which take the node's present values as the state to go back to.
    made.loader->finishProperties(made.node);
    readTracks(*made.node, line);
    forEachBelow(line, [&](const Line& child) {
        if (child.isNode())
            made.node->addChild(makeNode(child).node);
    });
    return made;
}

LayoutBuilder::Made LayoutBuilder::makeByClass(const Line& line) {
    Made made{nullptr, NodeLoaderLibrary::shared().find(line.property.getName())};
    if (made.loader)
        made.node = made.loader->createNode();
    if (!made.node)
        throw LayoutError{"is no kind of node"};
    return made;
}

LayoutBuilder::Made LayoutBuilder::makeNested(const Line& line) {
    std::string_view nested;
    // With several "file" lines the last one counts.
    forEachBelow(line, "file", [&](const Line& child) { nested = child.property.getValue(); });
    // Compares with all open files, so a circle over several layouts is found too, not only a file
    // that names itself.
    if (std::find(reading.files.begin(), reading.files.end(), nested) != reading.files.end())
        throw LayoutError{"is part of itself"};
    if (reading.files.size() > deepestLayout) {
        // The next node passes the limit in makeNode(), here and in the layouts around this one.
        reading.nodes = mostNodes;  // gives up the whole
        throw LayoutError{"is too deep in other layouts"};
    }
    return readFile(reading, nested);
}

void LayoutBuilder::setProperty(const Made& made, const Line& line) {
    // Nothing would read those lines, so a wrong indentation would otherwise go unnoticed.
    if (line.below > 0)
        throw LayoutError{"has lines below it"};
    // "call" is handled here because the loaders don't know the owner. For a node that can't have
    // a target it goes to the loader like any other word.
    auto* button = dynamic_cast<Targetable*>(made.node);
    if (button && line.property.is("call"))
        button->setTarget(reading.owner, resolve(line.property.getValue()));
    else if (!made.loader->setProperty(made.node, line.property))
        throw LayoutError{"is no property of this node"};
}

// ---- Timelines

void LayoutBuilder::readTimeline(const Line& line) {
    // The reference holds because no other timeline is added before this one is complete.
    Timeline& timeline = manager->timelines.emplace_back();
    timeline.name = line.property.getValue();
    forEachBelow(line, [&](const Line& detail) { attempt(detail, [&] { readTimelineDetail(timeline, detail); }); });
    // CompletionAction goes through the events with a single index and needs them in order of
    // time. The sort is stable, so events at the same time keep the order of the file.
    std::stable_sort(timeline.events.begin(), timeline.events.end(),
                     [](const auto& one, const auto& two) { return one.time < two.time; });
}

void LayoutBuilder::readTimelineDetail(Timeline& timeline, const Line& line) {
    const LayoutProperty& detail = line.property;
    if (detail.is("duration")) {
        timeline.duration = readTime(line.property.getValue());
    } else if (detail.is("autoplay")) {
        // The timeline being read is the last one in the list. If several ask for it, the last one
        // plays.
        manager->autoPlay = static_cast<int>(manager->timelines.size()) - 1;
    } else if (detail.is("call")) {
        std::string_view rest = line.property.getValue();
        // "0.5 name" is the time and then the function.
        const float time = readTime(takeWord(rest));
        timeline.events.push_back({time, reading.owner, resolve(rest)});
    } else if (detail.is("sound")) {
        std::string_view rest = line.property.getValue();
        TimelineEvent event{readTime(takeWord(rest))};
        event.sound = takeWord(rest);
        if (event.sound.empty())
            throw LayoutError{"names no file"};
        // The volume comes first, then the speed; what is left out keeps its default. The file
        // name is a single word and can't hold spaces.
        for (float* setting : {&event.settings.volume, &event.settings.speed})
            if (!rest.empty())
                *setting = LayoutProperty({}, takeWord(rest)).number();
        timeline.events.push_back(std::move(event));
    } else if (!detail.is("next")) {  // which build() reads, as it may name a later one
        throw LayoutError{"is nothing that a timeline has"};
    }
}

int LayoutBuilder::timelineNamed(std::string_view name) const {
    const int id = manager->getTimelineId(name);
    if (id == AnimationManager::noTimeline)
        throw LayoutError{"names no timeline of this layout: " + std::string(name)};
    return id;
}

void LayoutBuilder::readTracks(Node& node, const Line& line) {
    TimelineNode animated{&node};
    forEachBelow(line, "in", [&](const Line& timeline) {
        attempt(timeline, [&] {
            const int id = timelineNamed(timeline.property.getValue());
            forEachBelow(timeline,
                         [&](const Line& track) { attempt(track, [&] { readTrack(node, id, track, animated); }); });
        });
    });
    // Nodes without tracks are left out, so a run doesn't have to pass over them.
    if (!animated.tracks.empty())
        manager->nodes.push_back(std::move(animated));
}

void LayoutBuilder::readTrack(Node& node, int timeline, const Line& line, TimelineNode& animated) {
    const auto* property = AnimatedProperty::find(line.property.getName());
    // Empty when the node lacks the property, which a later run relies on when it reads the value
    // without asking.
    const auto base = property ? property->get(node) : std::nullopt;
    if (!base)
        throw LayoutError{"is nothing that a timeline can change on this node"};
    Track track{timeline, property, {}};
    forEachBelow(line, [&](const Line& keyframe) { attempt(keyframe, [&] { readKeyframe(track, keyframe); }); });
    // Left without a valid keyframe, the track is dropped before it leaves a base behind.
    if (track.keyframes.empty())
        return;
    const auto isSame = [&](const auto& known) { return known.property == property; };
    // One base for each property, even if several timelines animate it. It is the value that the
    // layout gave the node, kept as a keyframe at 0.
    if (std::none_of(animated.bases.begin(), animated.bases.end(), isSame))
        animated.bases.push_back({property, {0, *base}});
    animated.tracks.push_back(std::move(track));
}

void LayoutBuilder::readKeyframe(Track& track, const Line& line) {
    Keyframe keyframe{readTime(line.property.getName()), {}};
    // Keeps the times strictly rising; two keyframes at the same time are refused as well.
    if (!track.keyframes.empty() && keyframe.time <= track.keyframes.back().time)
        throw LayoutError{"comes before the keyframe above it"};
    if (keyframe.time > manager->getTimelineDuration(track.timeline))
        throw LayoutError{"comes after the end of the timeline"};

    std::string_view value = line.property.getValue();
    // The value ends where the first small letter begins the easing. "10 20 name 2" has it at 6,
    // which gives the easing "name 2" and, without the space, the value "10 20". A property that
    // jumps has no easing, so its value may hold letters.
    if (!track.property->jumps) {
        const std::size_t word = std::min(value.find_first_of("abcdefghijklmnopqrstuvwxyz"), value.size());
        setEasing(keyframe, value.substr(word));
        value = value.substr(0, value.substr(0, word).find_last_not_of(' ') + 1);
    }
    // May throw, as may the easing, so the keyframe is added last; the next one is then compared
    // with the last valid one.
    keyframe.value = track.property->read({line.property.getName(), value});
    track.keyframes.push_back(std::move(keyframe));
}

ObjectSelector LayoutBuilder::resolve(std::string_view name) const {
    // The cast gives null both for an owner that can't resolve names and for no owner at all, so
    // both end in the same error.
    auto* resolver = dynamic_cast<SelectorResolver*>(reading.owner);
    const ObjectSelector selector = resolver ? resolver->resolveSelector(name) : nullptr;
    if (!selector)
        throw LayoutError{"names a function that the layout's owner doesn't have: " + std::string(name)};
    return selector;
}

// ---- Entry

Node* LayoutReader::read(std::string_view fileName, Object* owner) {
    // Each call starts with a fresh count and no open files. The result is null when the outermost
    // file can't be built.
    Reading reading{owner};
    return LayoutBuilder::readFile(reading, fileName).node;
}

Node* LayoutReader::readText(std::string_view text, std::string_view fileName, Object* owner) {
    // The name serves the log, and it also keeps a nested layout from opening a file of that name.
    Reading reading{owner};
    return LayoutBuilder::readText(reading, fileName, text).node;
}

}  // namespace engine
