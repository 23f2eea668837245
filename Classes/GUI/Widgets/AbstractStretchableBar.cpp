/*
 * Lays bars on each other within shared measures, and fits a bar to an area by its scale and the
 * length of its middle.
 */
#include "Classes/GUI/Widgets/AbstractStretchableBar.h"

#include <algorithm>

#include "Engine/Nodes/Node.h"

using engine::Node;

void AbstractStretchableBar::setMeasures(float newPrefixLength, float newSuffixLength, float newWidth) {
    prefixLength = newPrefixLength;
    suffixLength = newSuffixLength;
    width = newWidth;
}

void AbstractStretchableBar::stack(std::initializer_list<AbstractStretchableBar*> bars) {
    for (const auto* bar : bars)
        if (bar)
            setMeasures(std::max(prefixLength, bar->getPrefixLength()), std::max(suffixLength, bar->getSuffixLength()),
                        std::max(width, bar->getWidth()));
    // A second pass, since the offsets need the final maxima: prefixes of 20 and 30 put the first
    // bar at x 10.
    for (auto* bar : bars)
        if (auto* node = dynamic_cast<Node*>(bar)) {
            node->setAnchorPoint(0, 0);
            node->setPosition(prefixLength - bar->getPrefixLength(), (width - bar->getWidth()) / 2);
            dynamic_cast<Node*>(this)->addChild(node);
        }
}

bool AbstractStretchableBar::cover(const engine::Size& size) {
    if (size.width == 0 || size.height == 0 || width == 0)
        return false;
    // Width 100 with caps of 20 over 300 by 50 gives scale 0.5 and length 300 / 0.5 - 40 = 560.
    const float scale = size.height / width;
    dynamic_cast<Node*>(this)->setScale(scale);
    setLength(size.width / scale - prefixLength - suffixLength);
    return true;
}
