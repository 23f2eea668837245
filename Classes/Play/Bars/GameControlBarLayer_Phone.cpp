#include "Classes/Play/Bars/GameControlBarLayer_Phone.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/NodeControllers/HiddenGiftBtnWrapper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Sprite.h"

using engine::Label;
using engine::Layer;
using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::SpriteMenuItem;

namespace {

constexpr float barHeight = 107;
constexpr float slidingSeconds = 0.2f;
constexpr HiddenGiftType playGift = 1u << 23;
constexpr const char* font = "BPreplay-Bold";
enum Order { Background = 1, Content };

Sprite* picture(const std::string& name) {
    return locator()->getResourceProvider()->createSprite("gameControlBar_phone/" + name);
}

/// With the pictures of its states in one folder.
SpriteMenuItem* createButton(const std::string& folder) {
    return SpriteMenuItem::create(picture(folder + "/normal.png"), picture(folder + "/pressed.png"),
                                  picture(folder + "/disabled.png"));
}

Label* createTitle(const char* text, float size, Point place) {
    auto* title = Label::create(text, font, size);
    title->setAnchorPoint(0.5f, 0.5f);
    title->setPosition(place);
    return title;
}

Layer* createLayer(const Size& size) {
    auto* layer = Layer::create();
    layer->setContentSize(size);
    return layer;
}

engine::Menu* addMenu(Layer* layer, std::initializer_list<engine::MenuItem*> items) {
    auto* menu = engine::Menu::create(items);
    layer->addChild(menu);
    return menu;
}

}  // namespace

engine::Array* GameControlBarLayer_Phone::getAtlasDescriptorTags() const {
    return engine::Array::create({engine::String::create("game_control_bar_phone")});
}

// ---- The GUI

void GameControlBarLayer_Phone::createGUI() {
    constexpr int priority = -900;
    constexpr int tabletPanelTag = 36;
    setTouchMode(engine::TouchMode::OneByOne);  // else the scene would take the swipes
    setSwallowsTouches(false);
    GameControlBarLayer_Tablet::setTouchPriority(priority);
    setTouchEnabled(true);
    if (auto* panel = getChildByTag(tabletPanelTag))
        panel->setVisible(false);

    auto* block = Layer::create();
    addChild(block);
    mainBlock = block;
    setMainBlockSize();
    createPanel(fastPlay, createFastPlayContent(), Side::Left, &GameControlBarLayer_Phone::openCloseFastPlayPanel);
    createPanel(autoPlay, createAutoPlayContent(), Side::Right, &GameControlBarLayer_Phone::openCloseAutoPlayPanel);
    GameControlBarLayer_Tablet::createGUI();
    for (auto* button : {&decreaseLinesButton, &increaseLinesButton, &decreaseBetButton, &increaseBetButton})
        if (*button)
            (*button)->setTouchAreaRelatively(0, -0.5f, 1, 2);
    setShouldListenToSwipeGesture(true);
}

void GameControlBarLayer_Phone::updateGUI() {
    setMainBlockSize();
    const auto* source = getDataSource();
    if (!source || !mainBlock)
        return;
    const Size size = mainBlock->getContentSize();
    if (source->useControlBarPositioningCorrection())
        mainBlock->setPosition(-size.width / 2, -size.height / 2);
    else
        mainBlock->setPosition(-getPositionX() / getScale(), 0);
}

void GameControlBarLayer_Phone::setDataSource(GameControlBarLayerDataSource* source) {
    GameControlBarLayer_Tablet::setDataSource(source);
    setMainBlockSize();
}

/// It covers the scene. The bar may have been laid out in another size than the game.
Size GameControlBarLayer_Phone::getMainBlockSize() const {
    const Size scene = getDataSource() ? getDataSource()->getSize() : Size();
    return {scene.width / getScaleX(), scene.height / getScaleY()};
}

void GameControlBarLayer_Phone::setMainBlockSize() {
    if (getDataSource() && mainBlock)
        mainBlock->setContentSize(getMainBlockSize());
}

Layer* GameControlBarLayer_Phone::createFastPlayContent() {
    auto* title = Label::create("FAST PLAY", "Haettenschweiler", 32);
    title->setAnchorPoint(0, 0.5f);
    title->setPosition(0, 79.18f);
    auto* content = createLayer({title->getContentSize().width, barHeight});
    content->addChild(title);

    const Point middle{title->getContentSize().width / 2, 27.82f};
    auto* box = SpriteMenuItem::create(picture("fastplay/checkbox.png"), picture("fastplay/checkbox.png"), nullptr,
                                       this, &GameControlBarLayer::checkFastPlay);
    box->setTouchAreaRelatively(-0.5f, -0.5f, 2, 2);
    box->setAnchorPoint(0.5f, 0.5f);
    box->setPosition(middle);
    if (box->getContentSize().height > 0)
        box->setScale(41 / box->getContentSize().height);
    addMenu(content, {box});

    auto* mark = picture("fastplay/checkmark.png");
    mark->setAnchorPoint(0.45f, 0.4f);
    mark->setPosition(middle);
    if (mark->getContentSize().height > 0)
        mark->setScale(50 / mark->getContentSize().height);
    mark->setVisible(false);
    content->addChild(mark, Content);
    fastPlayCheckmark = mark;
    return content;
}

SpriteMenuItem* GameControlBarLayer_Phone::smallBlueButton(Handler handler, const char* icon) {
    auto* button = createButton("buttons/smallBlue");
    button->setTarget(this, handler);
    button->setAnchorPoint(0.5f, 0.5f);
    auto* sign = picture(icon);
    sign->setPosition(button->getContentSize().width / 2, button->getContentSize().height / 2);
    button->addChild(sign, Content);
    button->setSizeScaled(48, 37);
    return button;
}

Layer* GameControlBarLayer_Phone::createAutoPlayContent() {
    constexpr Size boxSize{105, 91}, buttonSize{99, 91};
    constexpr float gap = 9, bottom = (barHeight - boxSize.height) / 2;
    auto* content = createLayer({boxSize.width + buttonSize.width + gap, barHeight});
    auto* box = picture("box.png");
    box->setAnchorPoint(0, 0);
    box->setPosition(0, bottom);
    box->setSizeScaled(boxSize);
    content->addChild(box);
    auto* title = createTitle("ROUNDS:", 17, {boxSize.width / 2, bottom + boxSize.height - 15});
    title->setFillColor({159, 159, 159});
    content->addChild(title, Content);
    auto* rounds = createTitle("", 22, {boxSize.width / 2, 56});
    content->addChild(rounds, Content);
    autoPlayRoundsLabel = rounds;

    auto* fewer = smallBlueButton(&GameControlBarLayer::decreaseAutoPlayRoundsCount, "minus.png");
    auto* more = smallBlueButton(&GameControlBarLayer::increaseAutoPlayRoundsCount, "plus.png");
    fewer->setPosition(boxSize.width / 2 - 25, bottom + 22);
    more->setPosition(boxSize.width / 2 + 25, bottom + 22);
    auto* toggle = createButton("buttons/green");
    HiddenGiftBtnWrapper::create(toggle, playGift, this,
                                 engine::ObjectSelector(&GameControlBarLayer::pressAutoPlayStopButton));
    toggle->setAnchorPoint(0, 0);
    toggle->setPosition(boxSize.width + gap, bottom);
    const Size size = toggle->getContentSize();
    auto* play = createTitle("AUTO\nPLAY", 30, {0.5f * size.width, 0.45f * size.height});
    auto* stop = createTitle("STOP", 30, {0.5f * size.width, 0.45f * size.height});
    stop->setVisible(false);
    toggle->addChild(play, Content);
    toggle->addChild(stop, Content);
    toggle->setSizeScaled(buttonSize);
    addMenu(content, {fewer, more, toggle});

    fewerRounds = fewer;
    moreRounds = more;
    autoPlayToggle = toggle;
    autoPlayTitle = play;
    stopTitle = stop;
    return content;
}

// ---- The panels

void GameControlBarLayer_Phone::createPanel(Panel& panel, Layer* content, Side side, engine::ObjectSelector toggle) {
    constexpr float margin = 15;
    const bool isLeft = side == Side::Left;
    const float width = content->getContentSize().width + 2 * margin;
    const std::string folder = isLeft ? "fastplay/" : "autoplay/";
    auto* layer = createLayer({width, barHeight});
    layer->setPosition(isLeft ? -width : getMainBlockSize().width, 0);
    auto* background = picture("bg.png");
    background->setAnchorPoint(0, 0);
    background->setSizeScaled(width, barHeight);
    layer->addChild(background, Background);
    content->setPosition(margin, 0);
    layer->addChild(content, Content);

    // On the panel's inner edge
    auto* edge = createLayer({0, barHeight});
    edge->setPosition(isLeft ? width : 0, 0);
    layer->addChild(edge, Content);
    auto* shadow = picture(folder + "shadow.png");
    shadow->setAnchorPoint(isLeft ? 0 : 1, 0);
    shadow->setPosition(isLeft ? 22 : -22, 0);
    shadow->setVisible(false);
    edge->addChild(shadow);
    auto* handle = isLeft ? createButton(folder + "openClose")
                          : SpriteMenuItem::create(picture(folder + "openClose/normal.png"),
                                                   picture(folder + "openClose/pressed.png"));
    handle->setTarget(this, toggle);
    handle->setAnchorPoint(isLeft ? 0.2f : 0.8f, 0);
    handle->setTouchAreaRelatively(isLeft ? 0 : -0.2f, 0, 1.2f, 1);
    addMenu(edge, {handle});
    const auto addArrows = [&](const char* name) {
        auto* arrows = picture(name);
        arrows->setPosition(handle->getContentSize().width / 2, handle->getContentSize().height / 2);
        handle->addChild(arrows, Content);
        return arrows;
    };
    panel = {layer, handle, shadow, addArrows("arrows/left.png"), addArrows("arrows/right.png")};
    turnArrows(panel, !isLeft);
    mainBlock->addChild(layer);
}

void GameControlBarLayer_Phone::turnArrows(Panel& panel, bool pointLeft) const {
    panel.arrowsLeft->setVisible(pointLeft);
    panel.arrowsRight->setVisible(!pointLeft);
}

void GameControlBarLayer_Phone::slide(Panel& panel, bool open, float way) {
    panel.isOpen = open;
    panel.shadow->setVisible(open);
    if (open) {
        panel.shadow->setOpacity(0);
        panel.shadow->runAction(engine::FadeIn::create(slidingSeconds));
    }
    const bool pointLeft = way > 0;  // back to where the panel came from
    panel.layer->runAction(engine::Sequence::create(
        {engine::MoveBy::create(slidingSeconds, {way, 0}),
         engine::CallClosure::create([this, &panel, pointLeft] { turnArrows(panel, pointLeft); })}));
}

void GameControlBarLayer_Phone::showFastPlayPanel(bool show) {
    if (!fastPlay.layer || show == fastPlay.isOpen || (show && !fastPlay.handle->isEnabled()))
        return;
    const float width = fastPlay.layer->getContentSize().width;
    slide(fastPlay, show, show ? width : -width);
    if (show)
        setMainControlsEnabled(false);
    if (!controlEnabled || autoPlay.isOpen)
        return;
    if (show)
        setButtonEnabled(playButton, true);
    else
        setMainControlsEnabled(true);
}

void GameControlBarLayer_Phone::showAutoPlayPanel(bool show) {
    if (!autoPlay.layer || show == autoPlay.isOpen)
        return;
    const float width = autoPlay.layer->getContentSize().width;
    slide(autoPlay, show, show ? -width : width);
    if (show)
        setMainControlsEnabled(false);
    else if (controlEnabled && fastPlay.isOpen)
        setButtonEnabled(playButton, true);
    else if (controlEnabled)
        setMainControlsEnabled(true);
    if (auto* hearer = getDelegate())
        hearer->setAutoplayPanelVisibility(show);
}

float GameControlBarLayer_Phone::getSwipeGestureMinimumDeltaX() const {
    const auto* device = locator()->getDeviceTypeRulePolicy();
    return (device->isAndroid() ? 0.004f : 0.02f) * static_cast<float>(device->getDpi());
}

void GameControlBarLayer_Phone::layerWasSwiped(Direction direction, engine::Touch* touch) {
    constexpr float zone = 100, zoneHeight = 110;
    const auto* source = getDataSource();
    if (!source || !source->areSwipeGesturesAllowed() || !getParent() || source->getLayoutSize().height <= 0)
        return;
    const Point place = getParent()->convertTouchToNodeSpace(touch);
    const Size window = engine::Director::sharedDirector()->getWinSize();
    const float scale = window.height / source->getLayoutSize().height;
    if (place.y > zoneHeight * scale || (direction != Direction::Left && direction != Direction::Right))
        return;
    const auto reach = [&](const Panel& panel) {
        return scale * (zone + (panel.isOpen ? panel.layer->getContentSize().width : 0));
    };
    if (place.x < reach(fastPlay) || fastPlay.layer->isTouchInside(touch))
        showFastPlayPanel(direction == Direction::Right);
    else if (place.x > window.width - reach(autoPlay) || autoPlay.layer->isTouchInside(touch))
        showAutoPlayPanel(direction == Direction::Left);
}

// ---- The controls

void GameControlBarLayer_Phone::setMainControlsEnabled(bool enabled) {
    for (auto* button : {&playButton, &payTableButton, &decreaseBetButton, &increaseBetButton, &decreaseLinesButton,
                         &increaseLinesButton, &maxLinesButton, &maxBetButton})
        setButtonEnabled(*button, enabled);
}

void GameControlBarLayer_Phone::setAutoPlayPanelControlsEnabled(bool enabled) {
    setButtonEnabled(fewerRounds, enabled);
    setButtonEnabled(moreRounds, enabled);
    setButtonEnabled(autoPlayToggle, enabled || isAutoplayEnabled());
}

void GameControlBarLayer_Phone::setControlsEnabled(bool enabled) {
    controlEnabled = enabled;
    if (!fastPlay.isOpen && !autoPlay.isOpen)
        setMainControlsEnabled(enabled);
    setAutoPlayPanelControlsEnabled(enabled);
}

void GameControlBarLayer_Phone::activateUI() {
    GameControlBarLayer_Tablet::activateUI();
    setControlsEnabled(true);
    setButtonEnabled(fastPlay.handle, true);
    if (autoPlay.isOpen)
        setButtonEnabled(playButton, false);
}

void GameControlBarLayer_Phone::deactivateUI() {
    GameControlBarLayer_Tablet::deactivateUI();
    showFastPlayPanel(false);
    setButtonEnabled(fastPlay.handle, false);
    setControlsEnabled(false);
}

void GameControlBarLayer_Phone::updateFastPlayMode(bool on) {
    if (fastPlayCheckmark)
        fastPlayCheckmark->setVisible(on);
}

void GameControlBarLayer_Phone::setAutoplayEnabled(bool enabled) {
    GameControlBarLayer_Tablet::setAutoplayEnabled(enabled);
    if (autoPlayTitle)
        autoPlayTitle->setVisible(!enabled);
    if (stopTitle)
        stopTitle->setVisible(enabled);
}

void GameControlBarLayer_Phone::setAutoPlayStopButtonEnabled(bool enabled) {
    setButtonEnabled(autoPlayToggle, enabled);
}
