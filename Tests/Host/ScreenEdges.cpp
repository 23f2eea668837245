#include "Tests/Host/ScreenEdges.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "Classes/HUD/TopInfoBarLayer.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Director/Director.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Rect;

/// Of its text alone, without the rest of its box.
static Rect boundsOf(const engine::Label* label) {
    const engine::Size box = label->getContentSize(), text = label->getTextSize();
    const auto alignment = label->getHorizontalAlignment();
    const float room = box.width - text.width;
    const float left = alignment == engine::HorizontalAlignment::Left    ? 0
                       : alignment == engine::HorizontalAlignment::Right ? room
                                                                         : room / 2;
    return {{left, 0}, {text.width, box.height}};
}

static void search(Node* node, std::set<std::string>& found) {
    constexpr float farAway = 150;
    const auto* painted = dynamic_cast<const engine::ColorProtocol*>(node);
    if (!node->isVisible() || dynamic_cast<TopInfoBarLayer*>(node) || (painted && painted->getDisplayedOpacity() == 0))
        return;
    const auto* label = dynamic_cast<const engine::Label*>(node);
    const auto* button = dynamic_cast<const engine::MenuItem*>(node);
    if ((label && label->getTextSize().width > 0) || (button && button->isEnabled())) {
        const Rect place =
            node->getNodeToWorldTransform().apply(label ? boundsOf(label) : Rect({0, 0}, node->getContentSize()));
        const float width = engine::Director::sharedDirector()->getWinSize().width;
        const float tolerance = place.size.width * (label ? 0.05f : 0.25f);  // buttons may have empty corners
        const float beyond = std::max(-place.minX(), place.maxX() - width);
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
    std::ranges::set_intersection(last, found, std::inserter(cutOff, cutOff.end()));
    last = found;
}
