/*
 * Runs a bonus in two stages: the player picks one of three shops and then opens boxes in it. The
 * shop number, category, chooses the page, the pictures and what is sent when a pick is settled,
 * so enterShop() must run before a box is opened. Each opened box appends its reward label to
 * prizes, and showEqualItems() then checks whether the newest pick equals earlier ones and makes
 * their labels blink or roll. A returning player skips the choice of shop, as the first step
 * already has a selected option.
 */
#include "Classes/Games/VareVidov/VareVidovSelectionBonusSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::Label;
using engine::MoveBy;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::Spawn;
using engine::String;
using Base = EqualItemsBonusSceneLayer;
using Scene = VareVidovSelectionBonusSceneLayer;

// Tags of nodes in the pages. The shop buttons have 500 to 502 and the arrows 503 to 505; box 101
// + n belongs to the open box 201 + n, so both ranges must keep the same order.
static constexpr int firstCategoryButton = 500, firstArrow = 503, closedBoxes = 101, openBoxes = 201;
// The shops lie between these two: welcomePage + category gives page 3, 4 or 5.
static constexpr int welcomePage = 2, summaryPage = 6;
static constexpr engine::Color3 plainColor{153, 223, 56};

// ---- Pages

/// Who comes back is in his shop already.
void Scene::inflatePagesToLayers() {
    setCongratulationsLayer(addPage(summaryPage, 13));
    // The id of the option selected in the first step is the shop number. Either the shop page or
    // the welcome page is made here, and initClickListeners() goes by which of them exists.
    const auto* chosen = getStep(0) ? getStep(0)->getSelected() : nullptr;
    if (chosen)
        enterShop(static_cast<int>(chosen->getId()));
    else
        setWelcomeLayer(addPage(welcomePage, 8));
}

// A number outside 1 to 3 becomes 1, which keeps category - 1 within the three picture names and
// the page within 3 to 5.
void Scene::enterShop(int newCategory) {
    constexpr int watches = 1, bags = 3;
    category = newCategory >= watches && newCategory <= bags ? newCategory : watches;
    setGameplayLayer(addPage(welcomePage + category, 5));
    NodeUtils::enableCascadeOpacityInTree(getGameplayLayer(), true);
}

// On a fresh start there is no shop page yet, so categoryClicked() calls the base method later.
// After a return the boxes are bound here, and without a welcome page the loop over the shop
// buttons does not run.
void Scene::initClickListeners() {
    if (getGameplayLayer())
        Base::initClickListeners();
    const auto* menu = getWelcomeLayer() ? getWelcomeLayer()->getChildByTag(1) : nullptr;
    for (int button = firstCategoryButton; menu && button < firstArrow; ++button)
        bindButton(menu->getChildByTag(button), this, &Scene::categoryClicked);
}

void Scene::showWelcomePage() {
    static const Film film{
        .framePathFormat = "arrow_%05d.png", .framesCount = 90, .framesPerSecond = 50, .firstFrame = 0};
    Base::showWelcomePage();
    // The tagged nodes only mark where an arrow goes and how large it is. They are hidden, and a
    // film of 90 / 50 = 1.8 seconds each way takes over their position and scale.
    for (int arrow = firstArrow; arrow < firstArrow + 3; ++arrow)
        if (Node* place = getWelcomeLayer()->getChildByTag(arrow)) {
            place->setVisible(false);
            AnimationHelper::show(film, {.layer = getWelcomeLayer(),
                                         .position = place->getPosition(),
                                         .zOrder = 10,
                                         .scale = place->getScaleX(),
                                         .runsBack = true});
        }
}

void Scene::categoryClicked(engine::Object* button) {
    // A shop is open already, so a second tap must not put another page over it.
    if (category != 0)
        return;
    playSoundEffect("varevidovBonusChooseSecondOrMoreOfSameItem.wav");
    // Tag 501 gives 501 - 500 + 1 = 2, the shoes. The page has to exist before its labels get
    // their texts and its boxes their listeners, and the game starts last.
    enterShop(static_cast<Node*>(button)->getTag() - firstCategoryButton + 1);
    assignLocalizedStringsToChildLabels();
    Base::initClickListeners();
    startButtonClicked(nullptr);
}

void Scene::onCongratulationScreenShown() {
    Base::onCongratulationScreenShown();
    hidePage(getCongratulationsWinCalculationLabel());
    getBackgroundMusicChannel()->play(String::create("varevidovBonusSummaryWindow.mp3"));
}

String* Scene::constructWinCalcDescrValue() {
    return describeMultipliers({.both = "VareVidov_Bonus_CalcDesc_ScatterBonusMult",
                                .scatter = "VareVidov_Bonus_CalcDescScatter",
                                .bonus = "VareVidov_Bonus_CalcDesc_BonusMult",
                                .none = "VareVidov_Bonus_CalcDesc"});
}

// ---- Boxes

/// The server learns the shop in place of the step.
void Scene::sendSettleBonus() {
    if (getSelectedLottery())
        settleBonus(getOptionIndex(getBonusStep(), getSelectedLottery()), category);
}

float Scene::openItem(engine::MenuItem* box, const GameLottery* option, bool isRecovered) {
    constexpr float fade = 0.5f;
    // Boxes restored after a return open silently.
    if (!isRecovered)
        playSoundEffect(getPicks().count(option) > 1 ? "varevidovBonusChooseSecondOrMoreOfSameItem.wav"
                                                     : "varevidovBonusChooseFirstItem.wav");
    box->setTouchEnabled(false);
    box->runAction(engine::FadeOut::create(fade));
    if (Node* open = getGameplayLayer()->getChildByTag(openBoxes + box->getTag() - closedBoxes))
        open->runAction(engine::FadeIn::create(fade));
    showSelectedItemValueAnimation(box, option);
    // Appended for restored boxes too, so that an index in prizes is the number of the pick;
    // showEqualItems() depends on that.
    prizes.emplace_back(createPrize(box->getPosition(), option->getRewardValue()));
    return 0;
}

/// Its number is the last letter of its name.
void Scene::showSelectedItemValueAnimation(const Node* place, const GameLottery* option) {
    constexpr const char* kinds[] = {"watch", "shoes", "bag"};
    constexpr int order = 9;
    constexpr float untilBoxIsOpen = 1, below = 20, way = 36, firstScale = 0.3f;
    const std::string name = option->getName() ? option->getName()->getText() : "";
    const std::string before = "VidoZeraBonusItem";
    // "VidoZeraBonusItem3" gives 3, and a name with another beginning gives -1. In shop 2 the
    // picture is then varevidov_bonus_icon_shoes_3.png.
    const int number = name.starts_with(before) ? String(name.substr(before.size())).intValue() : -1;
    auto* thing = locator()->getResourceProvider()->createSprite(
        engine::formatText("varevidov_bonus_icon_%s_%d.png", kinds[category - 1], number));
    thing->setPosition(place->getPosition() - Point{0, below});
    thing->setOpacity(0);
    thing->setScale(firstScale);
    // The box needs half a second to change into the open one, so the thing waits a second. It
    // starts 20 below the middle of the box and rises 36, to 16 above it.
    thing->runDelayedAction(
        Spawn::create({engine::FadeIn::create(0.2f), ScaleTo::create(0.5f, 1), MoveBy::create(0.3f, {0, way})}),
        untilBoxIsOpen);
    getGameplayLayer()->addChild(thing, order);
}

/// In a window, through which it rolls when it has won.
Label* Scene::createPrize(Point place, double value) const {
    constexpr int order = 10, size = 34, stroke = 3;
    constexpr float untilThingIsSeen = 1, fade = 0.5f, below = 42;
    constexpr engine::Size window{120, 44};
    auto* holder = BaseLayer::create();
    holder->setContentSize(window);
    holder->setClipsToBounds(true);
    // Centres the window 42 below the box: for a box at (300, 200) it reaches from (240, 136) to
    // (360, 180).
    holder->setPosition(place - Point{window.width / 2, below + window.height / 2});
    getGameplayLayer()->addChild(holder, order);
    auto* label = Label::create(StringUtils::formatRewardValue(value)->getCString(), "Impact.ttf", size);
    label->setFillColor(plainColor);
    label->enableStroke({0, 0, 0}, stroke);
    label->setPosition(window.width / 2, window.height / 2);
    label->setOpacity(0);
    label->runDelayedAction(engine::FadeIn::create(fade), untilThingIsSeen);
    holder->addChild(label);
    return label;
}

// ---- Equal things

static void blink(Label* label) {
    constexpr engine::Color3 light{122, 215, 234};
    // A new prize starts to fade in after 1 second and is fully seen after 1.5, so the blinking
    // waits that long. Five rounds of 0.6 seconds take 3 seconds and end in the plain colour.
    constexpr float half = 0.3f, untilSeen = 1.5f;
    constexpr unsigned times = 5;
    const auto colour = [label](engine::Color3 color) {
        return engine::CallClosure::create([label, color] { label->setFillColor(color); });
    };
    label->runDelayedAction(engine::Repeat::create(Sequence::create({colour(light), DelayTime::create(half),
                                                                     colour(plainColor), DelayTime::create(half)}),
                                                   times),
                            untilSeen);
}

// The groups hold equal picks as indices into prizes, and only the group with the newest pick
// counts. Nothing is shown if that pick stands alone. The result is 6 seconds when there is a
// winner, to leave time for the rolling, and otherwise 0.
float Scene::showEqualItems() {
    constexpr float half = 0.5f, untilSeen = 1, untilSummary = 6;
    const auto& equal = getPicks().getGroups();
    const std::size_t last = prizes.size() - 1;
    const auto group =
        std::ranges::find_if(equal, [last](const auto& one) { return std::ranges::count(one.second, last) > 0; });
    if (group == equal.end() || group->second.size() < 2)
        return 0;
    if (getPicks().getWinner()) {
        for (const std::size_t pick : group->second)
            showWinningCombinationAnimation(pick);
        return untilSummary;
    }
    // Without a winner, the earliest label of the group shrinks and grows back, and it blinks
    // together with the newest.
    if (Label* first = prizes[group->second.front()]) {
        first->runDelayedAction(Sequence::create({ScaleTo::create(half, half), ScaleTo::create(half, 1)}), untilSeen);
        blink(first);
    }
    if (prizes[last])
        blink(prizes[last]);
    return 0;
}

void Scene::showWinningCombinationAnimation(std::size_t pick) {
    constexpr int turns = 5, order = 10;
    constexpr float seconds = 0.3f, pause = 3, way = 60, scale = 1.3f;
    Label* prize = prizes[pick];
    if (!prize)
        return;
    // The label sinks 60, out of its window of 44, and waits there. It is then put 120 higher,
    // also out of sight, and rolls down through the window five times; a last jump of 120 and a
    // way of 60 bring it back to the middle. In all this takes 0.3 + 3 + 1.5 + 0.3 = 5.1 seconds,
    // less than the 6 that showEqualItems() returns.
    prize->runAction(Sequence::create(
        {MoveBy::create(seconds, {0, -way}), DelayTime::create(pause),
         engine::Repeat::create(
             Sequence::create({MoveBy::create(0, {0, 2 * way}), MoveBy::create(seconds, {0, -2 * way})}), turns),
         MoveBy::create(0, {0, 2 * way}), MoveBy::create(seconds, {0, -way})}));
    auto* stars = locator()->getResourceProvider()->createSprite("varevidov_bonus_stars.png");
    stars->setPosition(getOpenItems()[pick]->getPosition());
    stars->setScale(scale);
    stars->setOpacity(0);
    stars->runAction(Sequence::create({DelayTime::create(0.5f), engine::FadeIn::create(0.5f), DelayTime::create(0.5f),
                                       engine::FadeOut::create(0.5f)}));
    getGameplayLayer()->addChild(stars, order);
}
