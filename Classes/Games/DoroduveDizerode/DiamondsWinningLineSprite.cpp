/*
 * Builds one row of the card: the count and the icon from the left, the amount at the right edge.
 * Distances and font size are parts of the row's height, so the row grows with the card.
 * Everything is laid out once in init; afterwards the card just moves and fades the row as a
 * whole.
 */
#include "Classes/Games/DoroduveDizerode/DiamondsWinningLineSprite.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Text/Label.h"

DiamondsWinningLineSprite* DiamondsWinningLineSprite::create(const std::string& frameName, int sequenceCount,
                                                             double winValue, const engine::Size& rowSize) {
    auto* row = new DiamondsWinningLineSprite;
    return engine::created(row, row->init(frameName, sequenceCount, winValue, rowSize));
}

bool DiamondsWinningLineSprite::init(const std::string& frameName, int sequenceCount, double winValue,
                                     const engine::Size& rowSize) {
    // In a row of 400 by 60 the count starts at 45, the amount ends at 355 and the font size is
    // 33.
    constexpr float margin = 0.75f, gap = 0.05f, fontPart = 0.55f;  // of the row's height
    constexpr unsigned short mostCharacters = 8;
    if (!Sprite::init())
        return false;
    setContentSize(rowSize);
    // The card fades the row itself; without this the labels and the icon would stay visible.
    setCascadeOpacityEnabled(true);
    const auto [width, height] = rowSize;
    // The side is the horizontal anchor: with 0, x is the part's left edge, with 1 its right edge.
    const auto add = [&](engine::Node* part, float x, float side) {
        part->setAnchorPoint(side, 0.5f);
        part->setPosition(x, height / 2);
        addChild(part);
    };
    const auto write = [&](const std::string& words, engine::Color3 color) {
        auto* label = engine::Label::create(words.c_str(), "BPreplay-Bold", fontPart * height);
        label->setFillColor(color);
        return label;
    };

    auto* countLabel = write(std::to_string(sequenceCount) + "x", {3, 92, 110});
    add(countLabel, margin * height, 0);
    auto* iconSprite = locator()->getResourceProvider()->createSprite(frameName);
    // Fits the icon to the row's height: one 120 high is halved in a row of 60. The lower bound of
    // 1 avoids a division by zero for an empty picture.
    iconSprite->setScale(height / std::max(1.0f, iconSprite->getContentSize().height));
    // Reads where the count ends, so the count must have been placed before.
    add(iconSprite, countLabel->getPositionX() + countLabel->getContentSize().width + gap * height, 0);
    const auto* value =
        StringUtils::formatAmount(winValue, {.maxLength = mostCharacters, .decimals = 1, .decimalMark = ","});
    add(write(value->getText(), {255, 245, 140}), width - margin * height, 1);
    return true;
}
