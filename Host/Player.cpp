/*
 * Plays the program as a person does: it works out what is seen and what a finger would reach,
 * then sends touches and keys and plays frames. look walks the node trees and answers the seen
 * nodes with their places, back to front; searching, reading, watching and listing buttons rest on
 * it. getTouched asks the touch listeners who would take a touch, without sending one, and reach,
 * isCovered and findDeadButtons build on that. Actions go to the dispatchers in an autorelease
 * pool of their own, and frames played through playFrame let the program answer them.
 */
#include "Host/Player.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <random>
#include <set>

#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"
#include "Classes/HUD/BaseBarInfoLayer.h"
#include "Classes/HUD/BaseLevelLayer.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Controls/ControlButton.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Controls/TableView.h"
#include "Engine/Controls/TouchedItem.h"
#include "Engine/Director/Director.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Input/TouchDispatcher.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/LabelProtocol.h"

using engine::AffineTransform;
using engine::Director;
using engine::Node;
using engine::Point;
using engine::Rect;
using engine::Touch;

namespace host {

namespace {

// Began, moved and ended have to carry the same number to belong to one touch.
constexpr int finger = 0;
constexpr int faintestOpacity = 8;  // of 255: nobody sees less

bool isEmpty(const Rect& rect) {
    return rect.size.width <= 0 || rect.size.height <= 0;
}

// An opacity of 7 is transparent, 8 is not. A BaseLayer never counts as transparent, whatever its
// opacity, and neither does a node without a colour.
bool isTransparent(const Node* node) {
    const auto* painted = dynamic_cast<const engine::ColorProtocol*>(node);
    return painted && !dynamic_cast<const BaseLayer*>(node) && painted->getDisplayedOpacity() < faintestOpacity;
}

/// Whether it hides what reaches beyond its own rectangle.
bool cutsOff(const Node* node) {
    if (const auto* view = dynamic_cast<const engine::ScrollView*>(node))
        return view->isClippingToBounds();
    const auto* layer = dynamic_cast<const BaseLayer*>(node);
    return layer && layer->getClipsToBounds();
}

/// Adds what is seen of the tree within the window.
void lookAt(Node* node, const AffineTransform& parentToScreen, Rect window, std::vector<Player::Sight>& sights) {
    const AffineTransform toScreen = node->getNodeToParentTransform().then(parentToScreen);
    // Ends the whole branch: children of a hidden or flattened node can't be seen either.
    if (!node->isVisible() || toScreen.flattens())
        return;
    const Rect place = toScreen.apply(Rect({0, 0}, node->getContentSize()));
    const Rect seen = place.intersection(window);
    // A transparent node is only left out of the list; its children are still looked at. Nodes are
    // added before their children, and isCovered relies on later ones being nearer to the front.
    if (place.intersects(window) && !isTransparent(node))
        sights.push_back({node, seen});
    // Only a node that clips narrows the window. Under any other, a child that reaches beyond its
    // parent's rectangle is still seen.
    if (cutsOff(node))
        window = seen;
    if (!isEmpty(window))
        for (auto* child : node->getChildren()->all<Node>())
            lookAt(child, toScreen, window, sights);
}

bool isButton(const Node* node) {
    return dynamic_cast<const engine::MenuItem*>(node) || dynamic_cast<const engine::ControlButton*>(node) ||
           dynamic_cast<const engine::TableViewCell*>(node);
}

/// Notices of the bars take the first touch wherever it is, and are gone with it. Nothing for other layers.
std::optional<bool> isNoticeThatTakesTouches(const engine::Layer* layer) {
    if (const auto* notice = dynamic_cast<const BaseBarInfoLayer*>(layer))
        return notice->isOnScreen() && !notice->doesIgnoreTouches();
    if (const auto* notice = dynamic_cast<const BaseLevelLayer*>(layer))
        return notice->getOnScreen() && !notice->doesIgnoreTouches();
    return std::nullopt;
}

/// Wherever they are: popups, scenes and plain layers.
bool takesAllTouches(const engine::Layer* layer) {
    // The plain layers are compared by exact type: a class derived from them isn't meant and has
    // to be judged by its place instead.
    return dynamic_cast<const BasePopupLayer*>(layer) || dynamic_cast<const BaseSceneLayer*>(layer) ||
           typeid(*layer) == typeid(engine::WithColor<engine::Layer>) || typeid(*layer) == typeid(engine::ColorLayer);
}

Node* findRow(const engine::TableView* table, const Touch* touch) {
    // With another kind of delegate no row is looked for, and the table as a whole takes the
    // touch.
    if (dynamic_cast<engine::TableViewDelegate*>(table->getDelegate()))
        for (auto* row : table->getCells())
            if (row->isTouchInside(touch))
                return row;
    return nullptr;
}

/// What the listener would do with a touch that begins there: the node that takes it, or null.
Node* findTaker(engine::TouchDelegate* listener, const Touch* touch) {
    // The order of the questions matters: a menu answers with its item, then come the layers that
    // take touches anywhere, then the notices, and only what is left is judged by where the touch
    // lies.
    if (const auto* menu = dynamic_cast<engine::Menu*>(listener))
        return touchedItem(menu, touch);
    auto* layer = dynamic_cast<engine::Layer*>(listener);
    // A listener that isn't a layer leaves here too, with null.
    if (!layer || takesAllTouches(layer))
        return layer;
    if (const auto takesIt = isNoticeThatTakesTouches(layer))
        return *takesIt ? layer : nullptr;
    if (!layer->isTouchInside(touch) || !engine::ScrollView::showsAt(layer, touch))
        return nullptr;
    if (const auto* button = dynamic_cast<engine::ControlButton*>(layer); button && !button->isEnabled())
        return nullptr;
    const auto* table = dynamic_cast<engine::TableView*>(layer);
    Node* row = table ? findRow(table, touch) : nullptr;
    return row ? row : layer;
}

// A node counts as within itself. A null node is within nothing.
bool isWithin(const Node* node, const Node* ancestor) {
    while (node && node != ancestor)
        node = node->getParent();
    return node;
}

/// What the player can tell apart of a thing from one moment to the next.
struct Look {
    Rect place;
    int opacity = 255;
    engine::Color3 color;
    std::string text;
    // Compared by address only: another frame means another look.
    const void* picture = nullptr;

    bool operator==(const Look&) const = default;
};

using Looks = std::map<engine::Retained<Node>, Look, std::less<Node*>>;

// The map retains its nodes. So a node that leaves the stage stays alive, and a new one can't turn
// up at its address and pass for it.
Looks remember(const std::vector<Player::Sight>& sights) {
    Looks looks;
    for (const auto& [node, place] : sights) {
        Look& look = looks[node];
        look.place = place;
        if (const auto* painted = dynamic_cast<const engine::ColorProtocol*>(node)) {
            look.opacity = painted->getDisplayedOpacity();
            look.color = painted->getDisplayedColor();
        }
        if (const auto* label = dynamic_cast<const engine::LabelProtocol*>(node))
            look.text = label->getString();
        if (const auto* sprite = dynamic_cast<const engine::Sprite*>(node))
            look.picture = sprite->getDisplayFrame();
    }
    return looks;
}

}  // namespace

// An empty function is replaced by one that steps the director in a pool of its own, so playFrame
// can be called without a check.
Player::Player(PlayFrame playFrame)
    : playFrame(playFrame ? std::move(playFrame) : [](float seconds) {
          const engine::AutoreleasePool frame;
          Director::sharedDirector()->stepFrame(seconds);
      }) {}

// ---- What he sees

std::vector<Player::Sight> Player::look() const {
    const auto* director = Director::sharedDirector();
    std::vector<Sight> sights;
    // The notification node comes last because it lies over the scene. Either may be null.
    for (Node* root : {director->getRootNode(), director->getNotificationNode()})
        if (root)
            lookAt(root, {}, Rect({0, 0}, director->getWinSize()), sights);
    return sights;
}

bool Player::sees(const Node* node) const {
    return find([=](const Node* seen) { return seen == node; });
}

std::vector<std::string> Player::read() const {
    std::vector<std::string> texts;
    for (const auto& sight : look())
        if (const auto* label = dynamic_cast<const engine::LabelProtocol*>(sight.node); label && *label->getString())
            texts.emplace_back(label->getString());
    return texts;
}

// Looks through the whole screen for the exact letters first, and only then without regard to
// case: for "play", a label "Let's play" is found even if "PLAY" comes earlier. An empty text
// finds nothing, since the search then gives an empty range.
Node* Player::findText(std::string_view part) const {
    const auto findWith = [&](const auto& isSame) {
        return find([&](const Node* node) {
            const auto* label = dynamic_cast<const engine::LabelProtocol*>(node);
            return label && !std::ranges::search(std::string_view(label->getString()), part, isSame).empty();
        });
    };
    auto* node = findWith(std::equal_to<>());
    // The letters are taken as unsigned because tolower isn't defined for negative values, which
    // bytes of UTF-8 text can have.
    return node ? node : findWith([](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); });
}

// Answers first what has changed or gone, then what is new. Only the two moments are compared, so
// a thing that has moved and come back is not in the list. The nodes are retained, so those that
// have left the stage can still be used.
std::vector<engine::Retained<Node>> Player::watch(float seconds) const {
    const Looks before = remember(look());
    wait(seconds);
    const Looks after = remember(look());
    std::vector<engine::Retained<Node>> changed;
    for (const auto& [node, look] : before)
        if (const auto now = after.find(node); now == after.end() || now->second != look)
            changed.push_back(node);
    for (const auto& [node, look] : after)
        if (!before.contains(node))
            changed.push_back(node);
    return changed;
}

// ---- What reacts to his finger

Node* Player::getTouched(Point place) const {
    const auto* dispatcher = Director::sharedDirector()->getTouchDispatcher();
    if (!dispatcher->isDispatchEnabled())
        return nullptr;
    const auto touch = engine::Retained<Touch>::adopt(new Touch(finger, place));
    Node* first = nullptr;
    for (const auto& [listener, swallows] : dispatcher->getListeners()) {
        Node* taker = findTaker(listener, touch);
        // The first taker is the answer unless a button follows it: behind a layer that takes the
        // touch but doesn't swallow it, a menu item still gets pressed. A listener that swallows
        // ends the search.
        if (taker && (!first || (isButton(taker) && !isButton(first))))
            first = taker;
        if (taker && swallows)
            break;
    }
    return first;
}

// A node that isn't seen counts as covered. Otherwise only the middle of its visible part is
// tried.
bool Player::isCovered(const Node* node) const {
    const auto sights = look();
    const auto find = [&](const Node* wanted) {
        return std::find_if(sights.begin(), sights.end(), [=](const Sight& sight) { return sight.node == wanted; });
    };
    const auto seen = find(node);
    if (seen == sights.end())
        return true;
    const Node* touched = getTouched({seen->place.midX(), seen->place.midY()});
    // Parents and children don't cover each other. A taker that isn't among the sights, such as a
    // transparent one, is found at the end of the list and so counts as in front.
    return touched && !isWithin(touched, node) && !isWithin(node, touched) && find(touched) > seen;
}

std::optional<Point> Player::reach(const Node* node) const {
    if (!node)
        return std::nullopt;
    const auto* item = dynamic_cast<const engine::MenuItem*>(node);
    const Rect area = item ? item->getTouchArea() : Rect({0, 0}, node->getContentSize());
    const Rect screen({0, 0}, Director::sharedDirector()->getWinSize());
    if (!node->isRunning() || isTransparent(node) || isEmpty(area))
        return std::nullopt;
    // Tries nine points, the centre first: in an area 100 wide, x is 50, 20 and then 80. So a node
    // that is partly covered or partly off the screen can still be reached.
    for (const float y : {0.5f, 0.2f, 0.8f})
        for (const float x : {0.5f, 0.2f, 0.8f}) {
            const Point place =
                node->convertToWorldSpace({area.minX() + x * area.size.width, area.minY() + y * area.size.height});
            const Node* touched = screen.containsPoint(place) ? getTouched(place) : nullptr;
            // A picture is pressed with the button on it, or the layer that it lies on.
            const bool isHis =
                touched == node || (touched && !isButton(node) && (isWithin(touched, node) || isWithin(node, touched)));
            if (isHis)
                return place;
        }
    return std::nullopt;
}

// Speaks only of control buttons and menu items; any other node, a table row too, gives false. An
// item needs a touch area and an enabled menu as its direct parent.
static bool isEnabled(const Node* button) {
    if (const auto* control = dynamic_cast<const engine::ControlButton*>(button))
        return control->isEnabled();
    const auto* item = dynamic_cast<const engine::MenuItem*>(button);
    const auto* menu = item ? dynamic_cast<const engine::Menu*>(item->getParent()) : nullptr;
    return item && item->isEnabled() && item->isTouchEnabled() && !isEmpty(item->getTouchArea()) && menu &&
           menu->isEnabled();
}

// A dead button looks as if it could be pressed, but a touch at its middle goes to something that
// is neither a button nor part of it. Buttons that are merely covered are left out, as are those
// outside the popup when there is one.
std::vector<Node*> Player::findDeadButtons() const {
    constexpr float smallest = 24;
    const auto* popups = Director::sharedDirector()->getPopupsQueue();
    const Node* popup = popups->isEmpty() ? nullptr : popups->at<Node>(0);
    std::vector<Node*> dead;
    std::set<const Node*> behind;
    const auto sights = look();
    for (const auto& [node, place] : sights)
        behind.insert(node);
    const auto seen = behind;
    // Goes from front to back. Since each node is taken out of `behind` when its turn comes, the
    // set holds just those drawn before the present one.
    for (auto sight = sights.rbegin(); sight != sights.rend(); ++sight) {
        const auto& [node, place] = *sight;
        behind.erase(node);
        if (!isEnabled(node) || std::min(place.size.width, place.size.height) < smallest ||
            (popup && !isWithin(node, popup)))
            continue;
        const Node* touched = getTouched({place.midX(), place.midY()});
        // The taker is seen and no longer in `behind`, so it lies in front and the button is only
        // covered. A taker that lies behind, or isn't seen at all, makes the button dead.
        const bool isSeenBefore = touched && !behind.contains(touched) && seen.contains(touched);
        if (touched && !isButton(touched) && !isWithin(touched, node) && !isSeenBefore)
            dead.push_back(node);
    }
    return dead;
}

// In the order of look, each with the point where a finger reaches it. Buttons out of reach are
// left out.
std::vector<Player::Button> Player::getButtons() const {
    std::vector<Button> buttons;
    for (const auto& sight : look())
        if (isButton(sight.node))
            if (const auto place = reach(sight.node))
                buttons.push_back({sight.node, *place});
    return buttons;
}

// ---- What he does

bool Player::tap(const Node* node) const {
    const auto place = reach(node);
    if (place)
        tap(*place);
    return place.has_value();
}

bool Player::tap(std::string_view text) const {
    const Node* label = findText(text);
    if (!label)
        return false;
    const engine::Size& size = label->getContentSize();
    const Point place = label->convertToWorldSpace({size.width / 2, size.height / 2});
    // Only the middle of the label is tried, and whatever button takes the touch there is pressed,
    // even if the label isn't part of it. False means that nothing was touched, so callers can try
    // again later.
    const Node* touched = getTouched(place);
    if (!touched || !isButton(touched))
        return false;
    tap(place);
    return true;
}

bool Player::doubleTap(const Node* node) const {
    // Found once for both taps: the first may move or cover the node, and the second has to land
    // on the same spot.
    const auto place = reach(node);
    if (!place)
        return false;
    tap(*place);
    tap(*place);
    return true;
}

/// What a finger or a key brings into being lives as long as in a frame of the program.
template <class Act>
static void inAFrame(const Act& act) {
    const engine::AutoreleasePool frame;
    act(*Director::sharedDirector()->getTouchDispatcher());
}

// With 0 seconds no frame lies between the two touches. The last frame lets the program react to
// the finger's leaving.
void Player::hold(Point place, float seconds) const {
    inAFrame([&](auto& touches) { touches.touchBegan(finger, place); });
    wait(seconds);
    inAFrame([&](auto& touches) { touches.touchEnded(finger, place); });
    playFrame(frameSeconds);
}

void Player::swipe(Point from, Point to, float seconds) const {
    // At least one step, so a move is sent even for a very short time. With frames of a sixtieth,
    // half a second would make 30 steps, the last of them at the end point.
    const int steps = std::max(1, static_cast<int>(std::lround(seconds / frameSeconds)));
    inAFrame([&](auto& touches) { touches.touchBegan(finger, from); });
    for (int step = 1; step <= steps; ++step) {
        playFrame(frameSeconds);
        const Point place = from + (to - from) * (static_cast<float>(step) / static_cast<float>(steps));
        inAFrame([&](auto& touches) { touches.touchMoved(finger, place); });
    }
    inAFrame([&](auto& touches) { touches.touchEnded(finger, to); });
    playFrame(frameSeconds);
}

void Player::dragSomething(unsigned attempt) const {
    constexpr float largest = 0.05f, upperBar = 0.85f;  // parts of the screen
    const auto [width, height] = Director::sharedDirector()->getWinSize();
    std::vector<Point> places;
    // Takes small things below the upper bar: on a screen of 1000 by 600, those whose top is under
    // 510 and whose area is less than 30000.
    for (const auto& [node, place] : look())
        if (!isEmpty(place) && place.maxY() < upperBar * height &&
            place.size.width * place.size.height < largest * width * height)
            places.push_back({place.midX(), place.midY()});
    if (places.empty())
        return;
    // The attempt is the seed, so the same attempt on the same screen does the same again. One is
    // added because this generator treats a seed of 0 like 1, and attempts 0 and 1 would choose
    // alike.
    std::minstd_rand random(attempt + 1);
    const auto choose = [&] { return places[random() % places.size()]; };
    const Point from = choose();
    // Odd attempts stay where they begin, for things that want a tap. Even ones go to a second
    // place, which may happen to be the first again.
    const bool isTap = attempt % 2 == 1;
    swipe(from, isTap ? from : choose());
}

void Player::pressBack() const {
    inAFrame([](auto&) { Director::sharedDirector()->getKeypadDispatcher()->backClicked(); });
    playFrame(frameSeconds);
}

void Player::wait(float seconds) const {
    // Rounds to whole frames, so less than half a frame plays none.
    for (int frame = static_cast<int>(std::lround(seconds / frameSeconds)); frame > 0; --frame)
        playFrame(frameSeconds);
}

}  // namespace host
