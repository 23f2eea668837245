/*
 * Runs a bonus round in which safes are chosen first and opened afterwards. Clicks only fill or
 * empty the list of chosen safes; when no choice is left, openSafes draws the order and plans the
 * whole show as delayed closures on this scene. A won option is settled while the light seeks, and
 * the visible total follows when the safe opens. Prizes are won in the order in which the step
 * holds its options, whereas the list beside the safes is sorted by value, so the two orders must
 * be kept apart.
 */
#include "Classes/Games/VivUdudi/VivUdudiBonusSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::Label;
using engine::MenuItem;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::Repeat;
using engine::RotateTo;
using engine::ScaleBy;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;
using Base = SimpleBaseStrikeBonusSceneLayer;
using Scene = VivUdudiBonusSceneLayer;

static ResourceProvider* pictures() {
    return locator()->getResourceProvider();
}

// The count must be above zero because it is the divisor. The result lies between 0 and count - 1,
// so it can serve directly as an index.
static std::size_t drawBelow(std::size_t count) {
    return engine::arc4random() % count;
}

// A node's position counts in its parent's space, so it goes through world space first. Safes,
// light and prize labels may have different parents, and their raw positions can't be compared.
static Point placeIn(const Node* space, const Node* node) {
    return space->convertToNodeSpace(node->getParent()->convertToWorldSpace(node->getPosition()));
}

// The closure runs on this scene after the delay, long after the caller has returned. Callers
// therefore capture their openings by value.
void Scene::runLater(float delay, std::function<void()> action) {
    runDelayedAction(engine::CallClosure::create(std::move(action)), delay);
}

// ---- Pages

void Scene::initClickListeners() {
    // All safes share one handler, which recognises the clicked one by the object it receives.
    Base::initClickListeners();
    bindButton(getStartButton(), this, &Scene::startGameClicked);
    for (auto* safe : getSafeButtons())
        bindButton(safe, this, &Scene::safeClicked);
}

// The safes stay locked until onGameplayStarted allows a choice. The countdown and the light stay
// hidden until the show makes them visible.
void Scene::onPrepareUIComplete() {
    getBackgroundMusicChannel()->play("vivududi_bonus_safe_seeking_background.mp3");
    allowSafeButtonsInteraction(false);
    // The cast gives both entries one type, which a braced list in a loop needs.
    for (Node* node : {static_cast<Node*>(getCountdown()), getSeekingLight()})
        hidePage(node);
    writePrizes();
    // The total starts at 0 to agree with shownWin, from which the first count begins.
    const engine::String nothing("0");
    setText(getTotal(), &nothing);
}

void Scene::startGameClicked(engine::Object*) {
    playSoundEffect("vivududi_bonus_button_click.wav");
    if (chooseLives())
        handleLivesSelectionComplete();
}

void Scene::onCongratulationScreenShown() {
    getBackgroundMusicChannel()->stop();
    playSoundEffect("vivududi_bonus_summary.wav");
}

// ---- Prizes

std::vector<GameLottery*> Scene::getOptions() const {
    // A missing step or a missing list gives no options, so callers can work with the size alone.
    const auto* step = getStep(1);
    return step && step->getOptions() ? step->getOptions()->all<GameLottery>() : std::vector<GameLottery*>();
}

static std::vector<GameLottery*> sorted(std::vector<GameLottery*> options) {
    // The sort is stable, so options of equal value keep their order and get the same place on
    // each call. With the rewards 50, 10, 50 the first 50 is at place 1 and the other at place 2.
    std::ranges::stable_sort(options, {}, &GameLottery::getRewardValue);
    return options;
}

/// The smallest one first.
void Scene::writePrizes() const {
    const auto options = sorted(getOptions());
    const auto labels = getPrizeList() ? getPrizeList()->getChildren()->all<Node>() : std::vector<Node*>();
    // Stops at the shorter of both lists, so surplus labels keep their text and surplus options
    // aren't written.
    for (std::size_t place = 0; place < std::min(options.size(), labels.size()); ++place)
        setText(labels[place],
                const_cast<Scene*>(this)->formatWin(calculateMultipliedWinValue(options[place]->getRewardValue())));
}

Label* Scene::getPrizeLabel(const GameLottery* option) const {
    // The place is found by the identity of the option, not by its value, in the same order that
    // writePrizes uses. If one of the two sorted differently, the wrong line of the list would be
    // marked.
    const auto options = sorted(getOptions());
    const auto place = std::ranges::find(options, option) - options.begin();
    return getPrizeList() ? getPrizeList()->getChildren()->at<Label>(static_cast<std::size_t>(place)) : nullptr;
}

// ---- The choice

std::vector<MenuItem*> Scene::getSafeButtons() const {
    return getSafes() ? getSafes()->getChildren()->all<MenuItem>() : std::vector<MenuItem*>();
}

int Scene::getTotalLives() const {
    const auto count = getLivesChoice() ? static_cast<int>(getLivesChoice()->getRewardValue()) : 0;
    // No more picks than there are safes or options: a choice of 8 with 6 safes and 9 options
    // gives 6. chooseOrder relies on this, since it subtracts the number of chosen safes from the
    // number of options without a sign.
    return std::min(count, static_cast<int>(std::min(getSafeButtons().size(), getOptions().size())));
}

bool Scene::isChosen(const Node* safe) const {
    return std::ranges::count(chosen, safe) > 0;
}

void Scene::allowSafeButtonsInteraction(bool allowed) {
    // The flag and the touch state change together, and safeClicked asks for the flag as well.
    mayChoose = allowed;
    for (auto* safe : getSafeButtons())
        safe->setTouchEnabled(allowed);
}

void Scene::onGameplayStarted() {
    updateTip();
    // Without an option selected earlier the player chooses as usual. Otherwise the choice is
    // skipped and the show runs at once.
    if (!searchSelectedLottery(getStep(1)->getOptions()))
        return allowSafeButtonsInteraction(true);
    // Which safes were chosen earlier isn't read here, so the first ones stand in for them. Each
    // addition lowers getChoises: with three lives the first three safes turn golden and the rest
    // stay gray.
    for (auto* safe : getSafeButtons())  // an earlier visit has left the show
        if (getChoises() > 0) {
            chosen.push_back(safe);
            showSafe(safe);
        }
    openSafes();
}

void Scene::safeClicked(engine::Object* object) {
    auto* safe = engine::cast<MenuItem>(object);
    if (!safe || !mayChoose || refusesPicks())
        return;
    playSoundEffect("vivududi_bonus_click_safe.wav");
    // A second click takes the choice back: erase returns 0 only if the safe wasn't in the list,
    // and only then it is added.
    if (std::erase(chosen, safe) == 0)
        chosen.push_back(safe);
    showSafe(safe);
    updateTip();
    // The last choice starts the show at once and can't be taken back, because openSafes locks the
    // safes first.
    if (getChoises() == 0)
        openSafes();
}

void Scene::showSafe(MenuItem* safe) const {
    // The picture follows the list of chosen safes, so that list must be changed before this call.
    if (auto* picture = engine::cast<engine::SpriteMenuItem>(safe))
        picture->setNormalImage(pictures()->createSprite(isChosen(safe) ? "vivududi_bonus_golden_safe.png"
                                                                        : "vivududi_bonus_gray_safe.png"));
}

void Scene::updateTip() const {
    auto* texts = locator()->getLocalizer();
    const engine::String text(getChoises() > 0 ? texts->format("vivududi_bonus_choose_n_safes", getChoises())
                                               : texts->format("vivududi_bonus_good_luck"));
    setText(getTip(), &text);
}

// ---- The show

/// What the player has chosen brings the first options, in the order in which it opens. The last safe is one of these.
std::vector<Scene::Opening> Scene::chooseOrder(std::vector<Opening>& others) const {
    // Needs at least one chosen safe, as one of them is drawn to be the last. With 9 safes, 9
    // options, 3 chosen and 2 decoys, the chosen ones get options 0 to 2, the decoys 8 and 7, and
    // the remaining four safes 3 to 6 through others. So no option appears twice.
    std::vector<Opening> order;
    std::vector<MenuItem*> left;
    for (auto* safe : getSafeButtons())
        if (isChosen(safe))
            order.push_back({safe, nullptr, true});
        else
            left.push_back(safe);
    const auto options = getOptions();
    // Two to four safes that weren't chosen, but no more than there are safes and options left
    // over.
    const std::size_t decoys = std::min({2 + drawBelow(3), left.size(), options.size() - order.size()});
    // A random chosen safe is held back until the others are shuffled, so that the show ends with
    // a win.
    std::swap(order[drawBelow(order.size())], order.back());
    const Opening last = order.back();
    order.pop_back();
    // Decoys take their options from the end, away from those at the front that the chosen safes
    // win.
    for (std::size_t decoy = 0; decoy < decoys; ++decoy)
        order.push_back({left[decoy], options[options.size() - 1 - decoy], false});
    for (std::size_t place = order.size(); place > 1; --place)
        std::swap(order[place - 1], order[drawBelow(place)]);
    order.push_back(last);
    std::size_t next = 0;
    // Options are given out only after the shuffle, so that the first chosen safe to open gets
    // option 0, the next option 1, and so on.
    for (auto& opening : order)
        if (opening.isWon)
            opening.option = options[next++];
    // These stop before the last options, which the decoys already have.
    for (std::size_t place = decoys; place < left.size() && next < options.size() - decoys; ++place)
        others.push_back({left[place], options[next++], false});
    return order;
}

void Scene::openSafes() {
    // With five openings they start at 0, 3.7, 7.4, 11.1 and 14.8 seconds. The other safes show
    // their content at 20 and the summary comes at 22, so the player has two seconds to look at
    // them.
    constexpr float each = 3.7f, untilOthers = 1.5f, untilSummary = 5.7f;
    allowSafeButtonsInteraction(false);
    countDown();
    // The second round begins with frame 30, the last of the 31 that the first round shows, so
    // that the turn has no jump.
    if (auto* girl = getGirl())
        girl->runAction(Repeat::create(
            Sequence::create({pictures()->createFilmRound({.framePathFormat = "vivududi_bonus_girl_%d.png",
                                                           .framesCount = 31,
                                                           .framesPerSecond = 16,
                                                           .firstFrame = 0}),
                              pictures()->createFilmRound({.framePathFormat = "vivududi_bonus_girl_%d.png",
                                                           .framesCount = -31,
                                                           .framesPerSecond = 16,
                                                           .firstFrame = 30}),
                              DelayTime::create(0.3f)})));
    std::vector<Opening> others;
    const auto order = chooseOrder(others);
    float start = 0;
    for (const auto& opening : order) {
        // The opening is copied into the closure because the order is gone when it runs.
        runLater(start, [this, opening] { openSafe(opening); });
        start += each;
    }
    runLater(start + untilOthers, [this, others] {
        for (const auto& other : others)
            showContent(other);
    });
    runLater(start - each + untilOthers + untilSummary, [this] { showCongratulationsPage(); });
}

void Scene::countDown() {
    // Three numbers of half a second each take 1.5 seconds, exactly the time until the light
    // begins to seek the first safe.
    constexpr int from = 3;
    constexpr float half = 0.5f, growth = 2;
    auto* label = getCountdown();
    if (!label)
        return;
    label->setVisible(true);
    auto* steps = engine::Array::create();
    // Each number leaves the label twice as large and transparent, so the next one resets scale
    // and opacity in no time before it grows and fades.
    for (int number = from; number > 0; --number)
        steps->addObject(Sequence::create(
            {engine::CallClosure::create([label, number] { label->setString(std::to_string(number)); }),
             ScaleTo::create(0, 1), engine::FadeTo::create(0, 255),
             engine::Spawn::create({ScaleBy::create(half, growth), engine::FadeOut::create(half)})}));
    label->runAction(Sequence::create({Sequence::create(steps), SetVisible::create(false)}));
}

/// A light runs over some of the safes before it finds the right one.
void Scene::seek(const Node* safe) {
    // Three moves of 0.4 seconds take 1.2. Begun at 1.5, they end at 2.7, when openSafe opens the
    // door; these times must be changed together.
    constexpr float seconds = 0.4f;
    Node* light = getSeekingLight();
    const auto safes = getSafeButtons();
    if (!light)
        return;
    constexpr int overSafes = 5;
    const engine::Size size = getContentSize();
    // Three times the size, and shifted by one size to the left and down, so that it reaches
    // beyond the scene on each side. It goes when the light has arrived.
    auto* shade = engine::ColorLayer::create({0, 0, 0, 130}, size * 3);
    shade->setPosition(-size.width, -size.height);
    shade->runDelayedAction(engine::RemoveSelf::create(), 3 * seconds);
    light->getParent()->addChild(shade, overSafes);
    light->setZOrder(overSafes + 1);
    const auto goTo = [&](const Node* target) { return MoveTo::create(seconds, placeIn(light->getParent(), target)); };
    light->setVisible(true);
    // The two stops on the way are drawn freely, so they may be the same safe or even the right
    // one.
    light->runAction(Sequence::create({goTo(safes[drawBelow(safes.size())]), goTo(safes[drawBelow(safes.size())]),
                                       goTo(safe), SetVisible::create(false)}));
}

void Scene::openSafe(const Opening& opening) {
    // The times count from the start of this opening. A prize lifted at 3.2 flies for 1.25 seconds
    // and lands at 4.45, when its line in the list is marked. By then the next opening has begun,
    // 3.7 seconds after this one.
    constexpr float untilSeeking = 1.5f, untilOpen = 2.7f, untilPrize = 3.2f, untilCheer = 3.7f, untilMarked = 4.45f;
    runLater(untilSeeking, [this, opening] {
        seek(opening.safe);
        // The win is settled while the light still runs, before the player sees it. Decoys aren't
        // settled.
        if (opening.isWon)
            finishRound(opening.option);
    });
    runLater(untilOpen, [this, opening] {
        playSoundEffect(opening.isWon ? "vivududi_bonus_golden_safe_open.wav" : "vivududi_bonus_gray_safe_open.wav");
        showContent(opening);
    });
    runLater(untilPrize, [this, opening] {
        if (opening.isWon)
            burstCoins(opening.safe);
        flyPrize(opening);
    });
    runLater(untilMarked, [this, opening] { markPrize(opening); });
    if (!opening.isWon)
        return;
    const auto options = getOptions();
    // Won options come from the front of the list in the order of opening, so the first won safe
    // has number 0, the second number 1.
    const auto number = static_cast<int>(std::ranges::find(options, opening.option) - options.begin());
    playSoundEffect(engine::formatText("vivududi_bonus_motivation_%d.wav", number).c_str(), untilCheer);
}

/// Golden ones flash; in the others their prize stays.
void Scene::showContent(const Opening& opening) {
    constexpr float counting = 1, appearing = 0.4f;
    auto* door = pictures()->createSprite("vivududi_bonus_gray_safe_opening_0.png");
    // With its anchor in the lower left corner the door begins at the safe's own origin. The value
    // lies one level above it.
    door->setAnchorPoint(0, 0);
    door->runAction(
        pictures()->createFilmRound({.framePathFormat = opening.isWon ? "vivududi_bonus_golden_safe_opening_%d.png"
                                                                      : "vivududi_bonus_gray_safe_opening_%d.png",
                                     .framesCount = 4,
                                     .framesPerSecond = 16,
                                     .firstFrame = 0}));
    opening.safe->addChild(door, 1);
    const double win = calculateMultipliedWinValue(opening.option->getRewardValue());
    const engine::Size size = opening.safe->getContentSize();
    auto* value = Label::create(formatWin(win)->getCString(), "LeagueSpartan-ExtraBold", 17);
    value->setColor(opening.isWon ? engine::Color3{255, 231, 71} : engine::Color3{204, 204, 204});
    value->setPosition(size.width / 2, size.height / 2);
    value->setScale(0);
    value->runAction(ScaleTo::create(appearing, 1));
    opening.safe->addChild(value, 2);
    if (!opening.isWon)
        return;
    // Only won safes reach the total. shownWin is kept apart from the win value, which finishRound
    // has already raised, and it grows after the count has been started with the old sum.
    countUp(getTotal(), shownWin, win, counting, static_cast<BaseGameBonusSceneLayer*>(this),
            &BaseGameBonusSceneLayer::formatWin);
    shownWin += win;
    if (Node* total = getTotal()) {
        constexpr float quick = 0.25f;
        // The four factors multiply to 1, so the total has its old size again afterwards, however
        // often it happens.
        total->runAction(Sequence::create({ScaleBy::create(quick, 2), ScaleBy::create(quick, 0.5f),
                                           ScaleBy::create(quick, 1.5f), ScaleBy::create(quick, 1 / 1.5f)}));
    }
}

// Coins belong to the scene and not to the safe, so their places are converted first. Each is
// hidden until its own delay is over; otherwise all would be seen lying on the safe.
void Scene::burstCoins(const Node* safe) {
    constexpr int count = 15;
    const float height = getContentSize().height;
    const Point start = placeIn(this, safe);
    for (int index = 0; index < count; ++index) {
        constexpr int above = 20;
        auto* coin = pictures()->createFilm({.framePathFormat = "vivududi_bonus_coin_%d.png",
                                             .framesCount = 10,
                                             .framesPerSecond = 15,
                                             .firstFrame = 0});
        // The sideways shift is centred on the safe: a draw of 0 gives half a height to the right,
        // a draw of 1 half a height to the left.
        const float x = start.x + height * (0.5f - MathUtils::getRandomFloatNumber(1, 100));
        const float top = start.y + height * MathUtils::getRandomFloatNumber(0.2f, 100);
        coin->setSizeScaled(0.07f * height, 0.07f * height);
        coin->setPosition(start);
        coin->setVisible(false);
        addChild(coin, above);
        coin->runAction(
            Sequence::create({DelayTime::create(MathUtils::getRandomFloatNumber(0.5f, count)), SetVisible::create(true),
                              engine::BezierTo::create(1 + MathUtils::getRandomFloatNumber(0.5f, 100),
                                                       {{x, top}, {x, start.y}, {x, start.y - height}}),
                              engine::RemoveSelf::create()}));
    }
}

/// To its place in the list.
void Scene::flyPrize(const Opening& opening) {
    // A copy of the list's label flies, while the original stays in its place. Growing by 2 and
    // shrinking by 0.5 brings it to the size of the original just when it arrives.
    constexpr float growing = 0.5f, stay = 0.25f;
    const auto* target = getPrizeLabel(opening.option);
    if (!target)
        return;
    auto* label = Label::create(target->getString(), target->getFontName(), target->getFontSize());
    label->setColor(opening.isWon ? engine::Color3{255, 231, 71} : engine::Color3{204, 204, 204});
    label->setPosition(placeIn(getGameLayer(), opening.safe));
    getGameLayer()->addChild(label, 10);
    label->runAction(
        Sequence::create({ScaleBy::create(growing, 2), DelayTime::create(stay),
                          engine::Spawn::create({ScaleBy::create(growing, 0.5f),
                                                 MoveTo::create(growing, placeIn(getGameLayer(), target))}),
                          engine::RemoveSelf::create()}));
}

// Also done for decoys, in a duller colour, so the list shows which prizes are gone. The four
// factors multiply to 1 and leave the size as it was.
void Scene::markPrize(const Opening& opening) const {
    constexpr float quick = 0.125f;
    auto* label = getPrizeLabel(opening.option);
    if (!label)
        return;
    label->setColor(opening.isWon ? engine::Color3{255, 216, 74} : engine::Color3{130, 120, 150});
    label->runAction(Sequence::create({ScaleBy::create(quick, 1.5f), ScaleBy::create(quick, 1 / 1.5f),
                                       ScaleBy::create(quick, 1.25f), ScaleBy::create(quick, 0.8f)}));
}

/// One of an earlier visit is only shown.
void Scene::finishRound(GameLottery* option) {
    // The selected mark keeps an option from being settled, added to the win or charged with a
    // life twice. showContent still counts it into the visible total.
    if (option->getIsSelected())
        return;
    setSelectedLottery(option);
    logSelectedLottery(option);
    sendSettleBonus();
    option->setIsSelected(true);
    setWinValue(getWinValue() + getWinOf(option));
    setLives(getLives() - 1);
}
