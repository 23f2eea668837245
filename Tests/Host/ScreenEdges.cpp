/*
 * Finds what the edges of the screen or the bars over a game cut off. look searches the tree of a
 * page for texts and buttons that stick out at the sides; lookAround goes through the sights of
 * the player and measures how much of each thing around the reels is hidden. Both pass their
 * descriptions to keepWhatStays, which adds to cutOff only what two looks in a row have found.
 * They share `last`, so a look is compared with the one before it, whichever of the two made it.
 */
#include "Tests/Host/ScreenEdges.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <map>

#include "Classes/Features/SocialCashback/SocialCashbackBar.h"
#include "Classes/Features/Tournaments/GameTournamentBar.h"
#include "Classes/HUD/TopInfoBarLayer.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/ClippingNode.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Render/Texture.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Point;
using engine::Rect;

/// Of its text alone, without the rest of its box.
static Rect boundsOf(const engine::Label* label) {
    const engine::Size box = label->getContentSize(), text = label->getTextSize();
    const auto alignment = label->getHorizontalAlignment();
    // A text of 120 points in a box of 200 leaves 80: it begins at 0 if aligned left, at 80 if
    // right and at 40 if centred.
    const float room = box.width - text.width;
    const float left = alignment == engine::HorizontalAlignment::Left    ? 0
                       : alignment == engine::HorizontalAlignment::Right ? room
                                                                         : room / 2;
    return {{left, 0}, {text.width, box.height}};
}

static void search(Node* node, std::set<std::string>& found) {
    constexpr float farAway = 150;
    const auto* painted = dynamic_cast<const engine::ColorProtocol*>(node);
    // Returns before the children are visited, so whatever lies below a hidden or fully
    // transparent node, or in the upper bar, is left out too.
    if (!node->isVisible() || dynamic_cast<TopInfoBarLayer*>(node) || (painted && painted->getDisplayedOpacity() == 0))
        return;
    const auto* label = dynamic_cast<const engine::Label*>(node);
    const auto* button = dynamic_cast<const engine::MenuItem*>(node);
    if ((label && label->getTextSize().width > 0) || (button && button->isEnabled())) {
        const Rect place =
            node->getNodeToWorldTransform().apply(label ? boundsOf(label) : Rect({0, 0}, node->getContentSize()));
        const float width = engine::Director::sharedDirector()->getWinSize().width;
        const float tolerance = place.size.width * (label ? 0.05f : 0.25f);  // buttons may have empty corners
        // Negative as long as the place lies between both edges.
        const float beyond = std::max(-place.minX(), place.maxX() - width);
        // What has its middle more than 150 points outside is taken to be parked there. On a
        // screen of 1000, a button of 200 with its middle at 1040 sticks out by 140, more than the
        // 50 allowed, and is reported; with its middle at 1200 it is not.
        const float middle = std::abs(place.midX() - width / 2);
        if (beyond > tolerance && middle < width / 2 + farAway)
            found.insert(engine::formatText(label ? "the text \"%s\"" : "a button%s", label ? label->getString() : "") +
                         engine::formatText(" goes %.0f points beyond the edge", beyond));
    }
    for (auto* child : node->getChildren()->all<Node>())
        search(child, found);
}

void ScreenEdges::look(Node* page) {
    std::set<std::string> found;
    search(page, found);
    keepWhatStays(std::move(found));
}

// The descriptions contain rounded distances, so a thing that moves between two looks reads
// differently and drops out. The intersection needs sorted input, which sets provide.
void ScreenEdges::keepWhatStays(std::set<std::string> found) {
    std::ranges::set_intersection(last, found, std::inserter(cutOff, cutOff.end()));
    last = std::move(found);
}

// ---- Around the reels

namespace {

// A node counts as within itself. Without an ancestor the climb ends above the root and the answer
// is no, which lookAround relies on for games that have no reels.
bool isWithin(const Node* node, const Node* ancestor) {
    while (node && node != ancestor)
        node = node->getParent();
    return node;
}

// Whether the node or one of its ancestors is of one of these kinds.
template <class... Kinds>
bool isPartOf(const Node* node) {
    while (node && !(dynamic_cast<const Kinds*>(node) || ...))
        node = node->getParent();
    return node;
}

bool isBar(const Node* node) {
    return isPartOf<TopInfoBarLayer, GameControlBarLayer, GameTournamentBar, SocialCashbackBar>(node);
}

/// The bars over a game, in small cells.
class Bars {
public:
    // Later sights overwrite earlier ones, so each cell keeps the bar drawn last. A cell counts as
    // covered if the sprite is opaque at its middle; clear corners of a bar hide nothing.
    explicit Bars(const std::vector<host::Player::Sight>& sights) {
        for (std::size_t turn = 0; turn < sights.size(); ++turn)
            if (const auto& [node, place] = sights[turn]; dynamic_cast<engine::Sprite*>(node) && isBar(node))
                for (int x = cellOf(place.minX()); static_cast<float>(x) * side < place.maxX(); ++x)
                    for (int y = cellOf(place.minY()); static_cast<float>(y) * side < place.maxY(); ++y)
                        if (node->isOpaqueAt(node->convertToNodeSpace(middleOf(x, y))))
                            frontmost[{x, y}] = {turn, isPartOf<GameControlBarLayer>(node)};
    }
    /// Whether one lies there before what is drawn at that turn. What stands on the ground may stand behind the control
    /// bar.
    bool hide(Point place, std::size_t turn, bool standsOnGround) const {
        const auto bar = frontmost.find({cellOf(place.x), cellOf(place.y)});
        return bar != frontmost.end() && bar->second.turn > turn && !(standsOnGround && bar->second.isControlBar);
    }

private:
    static constexpr float side = 8;
    struct Part {
        std::size_t turn;
        bool isControlBar;
    };
    // Rounds down on both sides of zero: -3 falls into cell -1, where a bare cast would put it
    // into cell 0.
    static int cellOf(float place) { return static_cast<int>(std::floor(place / side)); }
    static Point middleOf(int x, int y) {
        return {(static_cast<float>(x) + 0.5f) * side, (static_cast<float>(y) + 0.5f) * side};
    }

    std::map<std::pair<int, int>, Part> frontmost;
};

/// A picture, a text, or all the reels.
struct Thing {
    const Node* node;
    // The fields are initialised in this order and each needs those above it, so they must not be
    // rearranged.
    const engine::Label* label = dynamic_cast<const engine::Label*>(node);
    Rect own = label ? boundsOf(label) : Rect({0, 0}, node->getContentSize());
    Rect place = node->getNodeToWorldTransform().apply(own);

    /// How much of it the bars and the edges hide, of 1.
    float getHiddenPart(const Bars& bars, std::size_t turn, bool standsOnGround) const {
        constexpr int samples = 16;  // in a row
        const Rect screen({0, 0}, engine::Director::sharedDirector()->getWinSize());
        float seen = 0, hidden = 0;
        // Takes the middles of 16 by 16 fields in the node's own space, so that turned and scaled
        // nodes are measured rightly. Clear spots of a picture count neither as seen nor as
        // hidden; a text counts throughout.
        for (int i = 0; i < samples * samples; ++i) {
            const Point inside{own.minX() + own.size.width * (static_cast<float>(i % samples) + 0.5f) / samples,
                               own.minY() + own.size.height * (static_cast<float>(i / samples) + 0.5f) / samples};
            const Point there = node->convertToWorldSpace(inside);
            if (label || node->isOpaqueAt(inside))
                ++(screen.containsPoint(there) && !bars.hide(there, turn, standsOnGround) ? seen : hidden);
        }
        // With 200 opaque spots of which 50 are hidden this gives 0.25. The lower bound of 1
        // avoids a division by zero when no spot is opaque.
        return hidden / std::max(1.0f, hidden + seen);
    }
    std::string describe() const {
        const auto* sprite = dynamic_cast<const engine::Sprite*>(node);
        const auto* texture = sprite ? sprite->getTexture() : nullptr;
        return (label     ? engine::formatText("the text \"%s\"", label->getString())
                : texture ? "a picture of " + texture->getSourceFile()
                          : "the reels") +
               engine::formatText(", %.0f by %.0f points at %.0f, %.0f", place.size.width, place.size.height,
                                  place.midX(), place.midY());
    }
};

/// Light, and what only shows through a window.
bool isEffect(const Node* node) {
    const auto* sprite = dynamic_cast<const engine::Sprite*>(node);
    return isPartOf<engine::ClippingNode>(node) ||
           (sprite && (sprite->getBlendFunction().destination == engine::BlendFunction::One ||
                       sprite->getDisplayFrame() == engine::SpriteFrameCache::shared().getFrame("glow.png")));
}

}  // namespace

void ScreenEdges::lookAround(const QuellarGameSceneLayer* game) {
    constexpr float tolerable = 0.25f, waits = 0.9f, rim = 10;
    const engine::Size screen = engine::Director::sharedDirector()->getWinSize();
    const auto* machine = dynamic_cast<const AbstractSlotMachineBasedGameSceneLayer*>(game);
    const Node* reels = machine ? machine->getSlotMachineLayer() : nullptr;
    const auto sights = host::Player().look();
    const Bars bars(sights);
    std::set<std::string> found;
    for (std::size_t turn = 0; turn < sights.size(); ++turn) {
        const Thing thing{sights[turn].node};
        const bool isPicture = thing.label || dynamic_cast<const engine::Sprite*>(thing.node);
        const bool isAround = isWithin(thing.node, game) && !isWithin(thing.node, reels) && !isBar(thing.node);
        const auto [width, height] = thing.place.size;
        // A backdrop is meant to run over the edges and under the bars, so it is passed over.
        const bool isScenery = width > screen.width && height > 0.9f * screen.height;
        if (thing.node != reels && (!isPicture || !isAround || isScenery || isEffect(thing.node)))
            continue;
        const bool isFrame = thing.node == reels || (width > 0.6f * screen.width && height > 0.5f * screen.height);
        // What is hidden by more than nine tenths is taken to be waiting out of sight, not cut
        // off. The control bar counts here for everything.
        if (thing.getHiddenPart(bars, turn, false) > waits)
            continue;
        // Small pictures may stand behind the control bar, so it is left out for them; texts,
        // large frames and the reels get no such allowance.
        const float hidden = thing.getHiddenPart(bars, turn, !thing.label && !isFrame);
        const float beyond = std::max(-thing.place.minX(), thing.place.maxX() - screen.width);
        // A picture may be hidden by a quarter, the reels not at all. Frames may also reach at
        // most 10 points beyond a side, even where that hides only a small part of them.
        if (hidden > tolerable || (thing.node == reels && hidden > 0) || (isFrame && beyond > rim))
            found.insert(thing.describe() + engine::formatText(": %.0f percent are hidden", 100 * hidden));
    }
    keepWhatStays(std::move(found));
}
