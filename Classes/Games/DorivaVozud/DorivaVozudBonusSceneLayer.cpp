/*
 * Runs a picks bonus in pages: a welcome, three hats that decide the lives, boxes to open, and a
 * summary. Each click handler hides or shows pages and hands over to the base class, which calls
 * back when play starts, when a box is opened and when the summary appears. The layout supplies
 * more than the pages: its labels hold text formats, and its sprites serve as models whose frame
 * and scale are copied for the effects on the boxes.
 */
#include "Classes/Games/DorivaVozud/DorivaVozudBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::FadeTo;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::Spawn;
using engine::Sprite;
using Base = PicksBonusSceneLayer;
using Scene = DorivaVozudBonusSceneLayer;

namespace tags {
constexpr int menu = 1, startButton = 1, backButton = 1;
// The hats' buttons have the tags 1 to 3 in their menu, and the labels for their lives have the
// same tags on the page.
constexpr int hatsMenu = 4, hats = 3;
// Boxes are tagged 1 to 22 inside the menu, while the looks are direct children of the page, so
// box 6 and the flash do not clash.
constexpr int boxes = 22, flash = 6, winValue = 7, grinch = 8, extraLives = 9;
constexpr int openedBoxes = 5;
}  // namespace tags

/// The layout has the text's format.
static void fill(Label* label, double value) {
    if (label)
        label->setString(engine::formatText(label->getString(), value));
}

// ---- The pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 12));
    setAnimationLayer(addPage(2, 7));
    setGameplayOverlayLayer(addPage(3, 6));
    setCongratulationsLayer(addPage(4, 13));
    // These two wait for their turn: startGameClicked() shows the first, onGameplayStarted() the
    // second.
    hidePage(getAnimationLayer());
    hidePage(getGameplayOverlayLayer());
}

static Node* findButton(const Node* page, int menu, int button) {
    return page ? NodeUtils::getChildByTagPath(page, menu, button) : nullptr;
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    bindButton(findButton(getWelcomeLayer(), tags::menu, tags::startButton), this, &Scene::startGameClicked);
    bindButton(findButton(getCongratulationsLayer(), tags::menu, tags::backButton), this, &Scene::backClicked);
    for (int hat = 1; hat <= tags::hats; ++hat)
        bindButton(findButton(getAnimationLayer(), tags::hatsMenu, hat), this, &Scene::hatClicked);
    // The cast holds because getItems() collects nothing but sprite menu items.
    for (Node* box : getItems())
        static_cast<engine::SpriteMenuItem*>(box)->setChecksTransparency(true);
}

void Scene::onPrepareUIComplete() {
    getBackgroundMusicChannel()->play("dorivavozud_bonus_background.mp3");
}

void Scene::onCongratulationScreenShown() {
    // Opened boxes are all boxes less the closed ones: 22 with 15 closed gives 7.
    fill(findLabel(getCongratulationsLayer(), tags::openedBoxes),
         static_cast<double>(getItems().size() - getClosedItems().size()));
    getBackgroundMusicChannel()->stop();
    playSoundEffect("dorivavozud_bonus_summary.wav");
}

void Scene::backClicked(engine::Object* button) {
    // Disabled first, so that a second tap cannot leave the bonus twice.
    static_cast<engine::MenuItem*>(button)->setTouchEnabled(false);
    playSoundEffect("dorivavozud_bonus_back_to_game_click.wav");
    backToGameClicked();
}

engine::String* Scene::constructWinCalculateDescriptionValue() {
    return describeMultipliers({"DorivaVozud_Bonus_CalcDesc_ScatterBonusMult", "DorivaVozud_Bonus_CalcDesc_ScatterMult",
                                "DorivaVozud_Bonus_CalcDesc_BonusMult", "DorivaVozud_Bonus_CalcDesc_Regular"});
}

// ---- The hats

void Scene::startGameClicked(engine::Object* button) {
    static_cast<engine::MenuItem*>(button)->setTouchEnabled(false);
    hidePage(getWelcomeLayer());
    showPage(getAnimationLayer());
    CCBUtils::runTimeline(getAnimationLayer(), "Default Timeline");
}

void Scene::hatClicked(engine::Object* hat) {
    constexpr float untilBoxes = 4;
    playSoundEffect("dorivavozud_bonus_hat_chosen.wav");
    // If no lives could be chosen, the hats stay enabled and the page stays as it is.
    if (!chooseLives())
        return;
    engine::log("Selected Live lottery: %s",
                getSelectedLottery()->getName() ? getSelectedLottery()->getName()->getCString() : "");
    // Tags count from 1 and the dealt options from 0, so hat 2 asks for its lives at index 1.
    const int picked = static_cast<const Node*>(hat)->getTag();
    int number = 1;
    for (const auto* option : dealLives(picked - 1, tags::hats)) {
        if (auto* button = engine::cast<engine::MenuItem>(findButton(getAnimationLayer(), tags::hatsMenu, number)))
            button->setTouchEnabled(false);
        // An empty option leaves its label unfilled, but the number still advances, so that later
        // options stay with their own hats.
        if (option)
            fill(findLabel(getAnimationLayer(), number), option->getRewardValue());
        ++number;
    }
    // The picked tag is part of the timeline's name: hat 2 plays "2 hat goes up".
    CCBUtils::runTimeline(getAnimationLayer(), engine::formatText("%d hat goes up", picked).c_str());
    CCBUtils::runTimeline(getBackgroundLayer(), "Default Timeline");
    // The boxes come after 4 seconds, which leaves time to see the hats.
    handleLivesSelectionComplete(untilBoxes);
}

// ---- The boxes

void Scene::onGameplayStarted() {
    constexpr float untilTheyFall = 0.5f;
    hidePage(getAnimationLayer());
    showPage(getGameplayOverlayLayer());
    CCBUtils::runTimeline(getGameplayOverlayLayer(), "Default Timeline");
    playSoundEffect("dorivavozud_bonus_box_fall.wav", untilTheyFall);
    Base::onGameplayStarted();
}

// In the order of tags. A tag the layout lacks is left out, so a box's place in the list need not
// be its tag less one.
std::vector<Node*> Scene::getItems() const {
    std::vector<Node*> boxes;
    for (int tag = 1; tag <= tags::boxes; ++tag)
        if (auto* box = engine::cast<engine::SpriteMenuItem>(findButton(getGameplayOverlayLayer(), tags::menu, tag)))
            boxes.push_back(box);
    return boxes;
}

// Maps a tag to the number in the box's image names: 1 to 4 give 1, 5 to 9 give 4, 10 to 12 give
// 3, 13 to 17 give 0, the rest 2. Box 11 thus uses "dorivavozud_bonus_box_3_top.png". Tags and
// images have to change together.
int Scene::getBoxTypeIndex(const Node* box) {
    const int tag = box->getTag();
    return tag <= 4 ? 1 : tag <= 9 ? 4 : tag <= 12 ? 3 : tag <= 17 ? 0 : 2;
}

// Returns the seconds to wait: 0.5 while picks are left, otherwise 2. A recovered box is just
// opened, with no effect and no wait, and its option is not looked at. Boxes that were not picked
// show their content without a sound.
float Scene::openItem(Node* box, const GameLottery* option, Opening opening) {
    constexpr float untilNext = 0.5f, untilOthers = 2;
    openBox(box);
    if (opening == Opening::Recovered)
        return 0;
    const bool isPicked = opening == Opening::Picked;
    if (option->isMultiplier())
        showWin(box, option->getRewardValue());
    else if (option->isExtraStrikes())
        showExtraLives(box, isPicked);
    else
        showGrinch(box);
    if (isPicked)
        playSoundEffect(option->isMultiplier()     ? "dorivavozud_bonus_multiplier_chosen.wav"
                        : option->isExtraStrikes() ? "dorivavozud_bonus_extra_strikes_chosen.wav"
                                                   : "dorivavozud_bonus_grinch_chosen.wav");
    return hasPicksLeft() ? untilNext : untilOthers;
}

/// The lid flies off.
void Scene::openBox(Node* box) const {
    constexpr float flight = 1, height = 1.5f;
    // The closed look is made transparent, and two parts take its place as children of the box.
    if (auto* wrapped = engine::cast<Sprite>(static_cast<engine::SpriteMenuItem*>(box)->getNormalImage()))
        wrapped->setOpacity(0);
    const auto add = [&](const char* part) {
        auto* sprite = locator()->getResourceProvider()->createSprite(
            engine::formatText("dorivavozud_bonus_box_%d_%s.png", getBoxTypeIndex(box), part).c_str());
        sprite->setAnchorPoint(0, 0);
        box->addChild(sprite);
        return sprite;
    };
    // The bottom is added first, so that the lid is drawn over it. It stays, while the lid rises
    // by 1.5 of its height in a second, fades and removes itself.
    add("bottom");
    Sprite* lid = add("top");
    lid->runAction(
        Sequence::create({Spawn::create({engine::MoveBy::create(flight, {0, height * lid->getContentSize().height}),
                                         FadeTo::create(flight, 0)}),
                          engine::RemoveSelf::create()}));
}

// The sprite becomes a child of the box and takes on its scale, so the model's scale is divided by
// it: a model at 0.5 on a box at 2 gets 0.25 and is seen at 0.5. Without a model an empty sprite
// is returned, so callers need no null check.
Sprite* Scene::addToBox(Node* box, int look) const {
    const auto* model = engine::cast<Sprite>(getGameplayOverlayLayer()->getChildByTag(look));
    auto* sprite = model ? Sprite::createWithFrame(model->getDisplayFrame()) : Sprite::create();
    if (model)
        sprite->setScale(model->getScaleX() / box->getScaleX(), model->getScaleY() / box->getScaleY());
    sprite->setPosition(box->getContentSize().width / 2, box->getContentSize().height / 2);
    box->addChild(sprite);
    return sprite;
}

void Scene::showFlash(Node* box) const {
    constexpr float half = 0.5f;
    Sprite* flash = addToBox(box, tags::flash);
    flash->setOpacity(0);
    flash->runAction(
        Sequence::create({FadeTo::create(half, 255), FadeTo::create(half, 0), engine::RemoveSelf::create()}));
}

// The two parts of rise() last equally long, 1.5 seconds, so the node is removed just as it stops
// moving.
static constexpr float coming = 0.5f, staying = 0.5f, leaving = 0.5f;

/// What was in the box rises from it.
static void rise(Node* node, float height) {
    // Expects a node with opacity 0, or there is nothing to fade in.
    node->runAction(Spawn::create({engine::MoveBy::create(coming + staying + leaving, {0, height}),
                                   Sequence::create({FadeTo::create(coming, 255), DelayTime::create(staying),
                                                     FadeTo::create(leaving, 0), engine::RemoveSelf::create()})}));
}

// The fraction is cut off: 2.75 shows as 2. If the layout has no label to copy the font from, only
// the flash is seen.
void Scene::showWin(Node* box, double value) const {
    showFlash(box);
    const auto* look = findLabel(getGameplayOverlayLayer(), tags::winValue);
    if (!look)
        return;
    auto* label = Label::createWithFontDefinition(engine::formatText("%lld", static_cast<long long>(value)).c_str(),
                                                  look->getFontDefinition());
    label->setAnchorPoint(0.5f, 0.5f);
    label->setOpacity(0);
    // Holds the world position only until the next line turns it into the page's own coordinates.
    // The label belongs to the page, so the box's scale does not affect it.
    label->setPosition(box->getParent()->convertToWorldSpace(box->getPosition()));
    label->setPosition(getGameplayOverlayLayer()->convertToNodeSpace(label->getPosition()));
    getGameplayOverlayLayer()->addChild(label, 1);
    rise(label, 1.5f * label->getContentSize().height);
}

// One heart rises from the box in any case. For a picked box a second one waits a second and flies
// to the lives display in half a second.
void Scene::showExtraLives(Node* box, bool isPicked) {
    constexpr float untilFlight = 1, flight = 0.5f, growth = 1.25f;
    showFlash(box);
    Sprite* heart = addToBox(box, tags::extraLives);
    heart->setOpacity(0);
    rise(heart, heart->getSizeScaled().height);
    const auto* model = getGameplayOverlayLayer()->getChildByTag(tags::extraLives);
    if (!isPicked || !model)
        return;
    auto* flying = Sprite::createWithFrame(heart->getDisplayFrame());
    // Unlike the heart in the box, this one is a child of the page, as the model is, so the scale
    // is taken over undivided.
    flying->setScale(model->getScaleX(), model->getScaleY());
    flying->setVisible(false);
    flying->setPosition(
        getGameplayOverlayLayer()->convertToNodeSpace(box->getParent()->convertToWorldSpace(box->getPosition())));
    getGameplayOverlayLayer()->addChild(flying, 1);
    // The number of lives is refreshed when the heart lands and not before. The heart then swells
    // to 1.25 and returns to its size, as 1.25 times 0.8 is 1, and is gone 2.25 seconds after the
    // call.
    flying->runDelayedAction(
        Sequence::create({engine::SetVisible::create(true), engine::MoveTo::create(flight, model->getPosition()),
                          engine::CallClosure::create([this] { updateLivesValue(); }),
                          engine::ScaleBy::create(flight / 2, growth), engine::ScaleBy::create(flight, 1 / growth),
                          engine::RemoveSelf::create()}),
        untilFlight);
}

void Scene::showGrinch(Node* box) const {
    constexpr int frames = 18;
    // 18 frames, numbered 0 to 17, at 18 a second take one second. The fade takes another, and
    // then the sprite removes itself.
    addToBox(box, tags::grinch)
        ->runAction(Sequence::create(
            {locator()->getResourceProvider()->createFilmRound({.framePathFormat = "dorivavozud_bonus_grinch_%d.png",
                                                                .framesCount = frames,
                                                                .framesPerSecond = frames,
                                                                .firstFrame = 0}),
             FadeTo::create(1, 0), engine::RemoveSelf::create()}));
}
