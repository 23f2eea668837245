/*
 * Moves the wine to one of several evenly spaced heights and shows the marks up to there. build
 * must run first: it divides the meter's height into levels and keeps weak pointers to the sprites
 * it places, which setLevel then reads. Without a meter there are no levels, and setLevel moves
 * nothing.
 */
#include "Classes/Games/VuzeDeva/WineCup.h"

#include <algorithm>

#include "Engine/Actions/ValueActions.h"

using engine::Sprite;

std::vector<Sprite*> WineCup::getMarks() const {
    return nodes.meter ? nodes.meter->getChildren()->all<Sprite>() : std::vector<Sprite*>();
}

void WineCup::hideMarks() {
    for (auto* mark : getMarks())
        mark->setVisible(false);
}

void WineCup::build(int rounds) {
    constexpr int fewest = 5;
    hideMarks();
    levels.clear();
    marks.clear();
    if (!nodes.meter)
        return;
    const engine::Size size = nodes.meter->getContentSize();
    const int count = std::max(rounds, fewest);
    const auto all = getMarks();
    // With 3 rounds the count is 5, so a meter 100 high gives levels at 0, 20, 40, 60, 80 and 100.
    // The topmost gets no mark.
    for (int level = 0; level <= count; ++level) {
        levels.push_back(size.height * static_cast<float>(level) / static_cast<float>(count));
        if (level == count || level >= static_cast<int>(all.size()))
            continue;
        auto* mark = all[static_cast<std::size_t>(level)];
        mark->setPosition(size.width / 2, levels.back());
        mark->setVisible(true);
        marks.emplace_back(mark);
    }
}

float WineCup::getSurfaceScale(float height) {
    static constexpr float wider[] = {0.14f, 0.3f, 0.4f, 0.3f, 0.2f, 0};  // from the foot to the rim
    // Kept from the first call, since later the surface may have a scale that an earlier ScaleTo
    // gave it.
    if (!surfaceScale)
        surfaceScale = nodes.surface->getScale();
    // Half the height gives part 3 and adds 0.3; the full height gives 6, which is cut to the last
    // index, 5.
    const auto part = static_cast<std::size_t>(height / nodes.meter->getContentSize().height * std::size(wider));
    return *surfaceScale + wider[std::min(part, std::size(wider) - 1)];
}

void WineCup::setLevel(int level) {
    constexpr float seconds = 0.4f;
    for (int mark = 0; mark < static_cast<int>(marks.size()); ++mark)
        if (auto* sprite = marks[static_cast<std::size_t>(mark)].getObject())
            sprite->setVisible(mark <= level);
    if (level < 0 || level >= getLevelsCount())
        return;
    const float height = levels[static_cast<std::size_t>(level)];
    const auto flow = [&](engine::Node* node, float above) {
        if (!node)
            return;
        node->stopAllActions();
        node->runAction(engine::MoveTo::create(seconds, {node->getPosition().x, height + above}));
    };
    constexpr float wineOverMask = 4;
    flow(nodes.arrow, 0);
    flow(nodes.mask, wineOverMask);
    flow(nodes.bubbles, 0);
    flow(nodes.surface, 0);
    // Must come after flow, which stops the actions that the surface is running.
    if (nodes.surface)
        nodes.surface->runAction(engine::ScaleTo::create(seconds, getSurfaceScale(height)));
}
