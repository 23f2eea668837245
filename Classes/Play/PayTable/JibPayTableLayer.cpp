/*
 * Builds a pay table from a JSON model. createGUI reads the model, lays out page 0 as the fixed
 * part, opens the table for the other pages and adds the menu. The layout counts in its own units
 * from the centre of the screen, so both the fixed part and the turned pages are scaled by the
 * layer's height over the model's height. When a page is filled, some tagged sprites are moved
 * into a running strip, and a placeholder may give way to the game's logo.
 */
#include "Classes/Play/PayTable/JibPayTableLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::Layer;
using engine::MenuItem;
using engine::Node;
using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::SpriteMenuItem;

static bool isPhone() {
    return locator()->getDeviceTypeRulePolicy()->isPhone();
}

bool JibPayTableLayer::init(GameZone* zone, QuellarGameConfiguration* configuration, GameplayData* data) {
    gameZone = zone;
    return AbstractPayTableLayer::init(configuration, data);
}

// ---- The GUI

void JibPayTableLayer::createGUI() {
    constexpr int tablePriority = -5;
    std::string file = getConfiguration()->getCString("", "PayTable", "InterfaceFileName");
    // The ending is added only where the name lacks it: "table" becomes "table.json", and
    // "table.json" stays.
    if (file.find(".json") == std::string::npos)
        file += ".json";
    // The height is a divisor below, so a model without a positive one leaves the layer without a
    // table and a menu.
    if (!readJibModelFromFile(file, model) || model.height <= 0)
        return;
    const Size size = getContentSize();
    // For a layer of 1600 by 960 and a model height of 480 the scale is 2. The fixed part then
    // sits at (400, 240) in layout units, which is (800, 480) on the layer, its centre.
    const float scale = size.height / static_cast<float>(model.height);
    auto* background = Layer::create();
    background->setContentSize(size);
    background->setAnchorPoint(0, 0);
    background->setScale(scale);
    addChild(background);
    auto* fixed = Layer::create();
    fixed->setPosition(size.width / scale / 2, static_cast<float>(model.height) / 2);
    background->addChild(fixed, 1);
    jibLayoutPage(model, 0, getValues(), 1, fixed);
    // The model must be read by now, because the table asks for the number of pages and fills them
    // from it.
    createTable(tablePriority, 0);
    placeMenu(background, scale);
    // Comes after placeMenu, which creates the buttons that this switches.
    updatePaging();
}

int JibPayTableLayer::getTurnedPagesNumber() const {
    // The first page stands still, so four pages give three to turn. The cast to int comes before
    // the subtraction, so an empty model gives -1 and then 0 instead of a huge unsigned number.
    return std::max(0, static_cast<int>(model.pages.size()) - 1);
}

void JibPayTableLayer::fillPage(int index, Layer* page) {
    // Skips the fixed page: turned page 0 is page 1 of the model.
    const auto number = static_cast<std::size_t>(index) + 1;
    const float scale = page->getContentSize().height / static_cast<float>(model.height);
    jibLayoutPage(model, number, getValues(), scale, page);
    page->setAnchorPoint(0, 0);
    // With the anchor at 0, this puts the page's origin in the middle of the cell, where the
    // layout's coordinates begin.
    page->setPosition(page->getContentSize().width / 2, page->getContentSize().height / 2);
    page->setScale(scale);
    // Both steps look for sprites by tag, so they need the page laid out first.
    moveStrip(page);
    showLogo(page, gameZone);
}

/// The pages of that game change while it is played.
bool JibPayTableLayer::refillsPages() const {
    return gameZone && gameZone->getName() && gameZone->getName()->getText() == "dadado";
}

namespace {

/// A window past which its sprites run, one after the other, again and again. They begin anew whenever it comes to the
/// stage.
class Strip : public BaseLayer {
public:
    static Strip* create(float length) {
        auto* strip = new Strip;
        strip->length = length;
        return engine::created(strip, strip->init());
    }
    // Each sprite first runs left until its x is minus the window's height, then jumps right by
    // the strip's length and runs that length again and again. All move at length / 15 per second,
    // so their gaps stay the same. With a length of 1200, a height of 100 and a sprite at x 300,
    // the first run is 400 long and takes 5 seconds; the sprite then jumps from -100 to 1100 and
    // needs 15 seconds to return.
    void onEnter() override {
        constexpr float seconds = 15;
        BaseLayer::onEnter();
        for (auto* sprite : getChildren()->all<Node>()) {
            // Reckoned from where the sprite is now, so the strip can also start again from the
            // middle of a run.
            const float out = getContentSize().height + sprite->getPositionX();
            sprite->stopAllActions();
            sprite->runAction(engine::Sequence::create(
                {engine::MoveBy::create(out * seconds / length, {-out, 0}),
                 engine::Repeat::create(engine::Sequence::create(
                     {engine::MoveBy::create(0, {length, 0}), engine::MoveBy::create(seconds, {-length, 0})}))}));
        }
    }

private:
    float length = 0;
};

}  // namespace

/// The sprites tagged 101 to 112.
void JibPayTableLayer::moveStrip(Layer* page) {
    constexpr int first = 101, last = 112, frameTag = 100, lowerCorner = 97, upperCorner = 98;
    const auto *begin = page->getChildByTag(first), *end = page->getChildByTag(last);
    const auto *lower = page->getChildByTag(lowerCorner), *upper = page->getChildByTag(upperCorner);
    if (!begin || !end || !lower || !upper)
        return;
    const Point corner = lower->getPosition(), way = upper->getPosition() - corner;
    // From the left edge of the first sprite to the right edge of the last one, taking positions
    // as centres. Sprites 100 wide at x 50 and x 1150 give 1200 - 0 = 1200.
    const float length = end->getPositionX() + end->getContentSize().width / 2 -
                         (begin->getPositionX() - begin->getContentSize().width / 2);
    // The strip divides by this length.
    if (length <= 0)
        return;
    auto* frame = Strip::create(length);
    frame->setClipsToBounds(true);
    frame->setContentSize(way.x, way.y);
    frame->setPosition(corner);
    for (int tag = first; tag <= last; ++tag) {
        // The strong pointer keeps the sprite alive between leaving the page and joining the
        // frame.
        const StrongPointer<Node> sprite = page->getChildByTag(tag);
        if (!sprite)
            continue;
        sprite->removeFromParent();
        // Positions now count from the frame's corner, so the sprite stays where it was on the
        // page.
        sprite->setPosition(sprite->getPosition() - corner);
        frame->addChild(sprite);
    }
    page->addChild(frame, 0, frameTag);
}

/// The game's own picture in the place of the sprite tagged 20.
void JibPayTableLayer::showLogo(Layer* page, const GameZone* zone) {
    constexpr int placeTag = 20;
    auto* place = engine::cast<Sprite>(page->getChildByTag(placeTag));
    auto* logo = place && zone && zone->getName() ? spriteFromNameOrPath(zone->getName()->getText() + ".png") : nullptr;
    // Without a place, a name or a picture, the placeholder stays visible.
    if (!logo)
        return;
    logo->setPosition(place->getPosition());
    logo->setSizeScaled(place->getSizeScaled());
    page->addChild(logo);
    place->setVisible(false);
}

// ---- The menu

void JibPayTableLayer::placeMenu(Layer* background, float scale) {
    using Table = AbstractPayTableLayer;
    // One button is the way back. Three are listed as next, back, previous, and join the menu in
    // the opposite order. With another number there is no menu, and the paging buttons stay null.
    const auto& buttons = model.buttons;
    auto* menu = engine::Menu::create();
    if (buttons.size() == 1) {
        menu->addChild(createMenuItem(&Table::actionBack, buttons[0]));
    } else if (buttons.size() == 3) {
        previousButton = createMenuItem(&Table::actionPagePrev, buttons[2]);
        nextButton = createMenuItem(&Table::actionPageNext, buttons[0]);
        menu->addChild(previousButton);
        menu->addChild(createMenuItem(&Table::actionBack, buttons[1]));
        menu->addChild(nextButton);
    } else {
        return;
    }
    menu->alignItemsHorizontallyWithPadding(static_cast<float>(model.buttonsPadding));
    constexpr float roomOnPhones = 110;
    // menuY is added to half of this height: with menuY 20 and a model height of 480 the menu sits
    // at 260, but at 75 on phones. menuX counts from the middle of the screen.
    const float height = isPhone() ? roomOnPhones : static_cast<float>(model.height);
    menu->setPosition(static_cast<float>(model.menuX) + getContentSize().width / scale / 2,
                      static_cast<float>(model.menuY) + height / 2);
    background->addChild(menu, 5);
}

// Scales the item so that its picture gets the width the layout asks for, and divides whatever is
// placed inside by the same scale to undo it. A picture 200 wide for a button of 100 gives 0.5;
// the label is then scaled by 2, and a text offset of 10 becomes 20, which shows as 10 again.
MenuItem* JibPayTableLayer::createMenuItem(engine::ObjectSelector selector, const JibButton& button) {
    const auto picture = [](const std::string& name) -> Node* {
        return name.empty() ? nullptr : spriteFromNameOrPath(name);
    };
    auto* normal = picture(button.imageNormal);
    // An empty node stands in for a missing normal picture; its width of 0 then leads to a scale
    // of 1 below.
    auto* item = SpriteMenuItem::create(normal ? normal : Node::create(), picture(button.imagePressed),
                                        picture(button.imageDisabled), this, selector);
    const float width = item->getContentSize().width;
    const float scale = button.w >= 2 && width > 0 ? static_cast<float>(button.w) / width : 1;

    const auto& font = button.font;
    const auto* text = locator()->getLocalizer()->getCString(button.text.c_str());
    // A text that the localizer doesn't know is shown as it stands in the layout.
    auto* label = engine::Label::create(text ? text : button.text.c_str(), font.name, static_cast<float>(font.size));
    label->setAnchorPoint(0.5f, 0.5f);
    const auto color = [](int rgb) {
        // The casts keep the lowest eight bits of each shift: 0xFF8000 gives 255, 128 and 0.
        return engine::Color3{static_cast<std::uint8_t>(rgb >> 16), static_cast<std::uint8_t>(rgb >> 8),
                              static_cast<std::uint8_t>(rgb)};
    };
    label->setFillColor(color(font.color));
    if (font.borderWidth >= 1)
        label->enableStroke(color(font.borderColor), static_cast<float>(font.borderWidth) * 0.5f);
    if (font.shadowOffsetX > 0 || font.shadowOffsetY != 0)
        label->enableShadow(
            {static_cast<float>(font.shadowOffsetX) / scale, static_cast<float>(font.shadowOffsetY) / scale},
            static_cast<float>(font.shadowOpacity) / 100, static_cast<float>(font.shadowBlur) / 100);
    label->setPosition(width / 2 + static_cast<float>(button.textOffsetX) / scale,
                       item->getContentSize().height / 2 + static_cast<float>(button.textOffsetY) / scale);
    label->setScale(1 / scale);
    item->addChild(label, 1);
    item->setScale(scale);
    const auto& area = button.touchArea;
    // An area without a size leaves the item's own touch area in force.
    if (area.width > 0 && area.height > 0)
        item->setTouchArea({static_cast<float>(area.x) / scale, static_cast<float>(area.y) / scale,
                            static_cast<float>(area.width) / scale, static_cast<float>(area.height) / scale});
    return item;
}

void JibPayTableLayer::updatePagingButtons(bool hasPrevious, bool hasNext) {
    // Null when the menu has only the way back, or when there is no menu.
    if (previousButton)
        previousButton->setEnabled(hasPrevious);
    if (nextButton)
        nextButton->setEnabled(hasNext);
}
