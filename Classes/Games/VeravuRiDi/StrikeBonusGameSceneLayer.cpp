/*
 * Plays the round of balls: a touch opens a ball, but what appears is the next unselected option
 * of step 1, in the order of its list. The vector picks is the shared state, from which the
 * counters, the remaining lives and the end of the game are computed. init fills it with options
 * selected earlier, createPage shows them, and handleBallSelection adds new ones. Once lives,
 * balls or options run out, checkGameCompletion schedules the change to the summary.
 */
#include "Classes/Games/VeravuRiDi/StrikeBonusGameSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Games/VeravuRiDi/StrikeBonusCongratulationsSceneLayer.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::String;
using Scene = StrikeBonusGameSceneLayer;

static constexpr const char* closed = "strike_bonus_game_ball_icon.png";
static constexpr const char* opened = "strike_bonus_game_ball_selected.png";
// On the content layer the light lies behind the icon it surrounds, and the value in front of
// both.
static constexpr int panelOrder = 6, lightOrder = 7, iconOrder = 8, valueOrder = 9;

bool Scene::init(GameController* controller) {
    if (!GameBonusSceneLayer::init(controller))
        return false;
    // The options don't tell which ball was touched for them, so earlier picks get the balls 0, 1,
    // 2 and so on. A pick made on ball 7 comes back on ball 0.
    if (const auto* step = getStep(1))
        for (auto* option : searchSelectedLotteries(step->getOptions())->all<GameLottery>())
            picks.push_back({static_cast<int>(picks.size()), option});
    return true;
}

// ---- What there is to see

void Scene::createPage() {
    static constexpr struct {
        float x, y, scale;
    } places[] = {
        {97, 459, 0.7f},  {295, 455, 0.6f}, {699, 437, 0.6f}, {244, 365, 0.7f}, {364, 356, 0.8f},
        {551, 360, 0.8f}, {660, 350, 0.6f}, {265, 260, 0.7f}, {687, 264, 0.7f}, {862, 313, 0.7f},
        {330, 186, 1},    {548, 208, 0.8f}, {747, 201, 1},    {844, 224, 0.7f}, {163, 114, 0.9f},
        {267, 88, 1},     {442, 133, 1},    {568, 93, 1},     {367, 68, 1},     {678, 73, 1},
    };
    const String music("ozBonusGameBothScenes.mp3");
    addTitle("strike_bonus_game_top_bar.png", "Bonus_ChooseBallTitle1");
    std::vector<Button> buttons;
    // The opened picture also serves as the disabled one, because showBall disables a ball that
    // has been played.
    for (const auto& [x, y, scale] : places)
        buttons.push_back({closed, opened, x, y, scale, opened});
    balls = addButtons(buttons, this, &Scene::handleBallSelection);
    createTotalWinPanel();
    createLivesLeftPanel();
    createCandleAnimations();
    // This needs the balls from addButtons above; while that list is empty, showBall returns
    // without drawing.
    for (const auto& pick : picks)
        showBall(pick, Appearance::IsThere);
    updateCounters();
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    getBackgroundMusicChannel()->play(&music);
    // A visit may begin with nothing left to play, and then this leads on to the summary. It must
    // follow the creation of the balls: with none, 0 picks of 0 balls would count as finished.
    checkGameCompletion();
}

/// In a lower corner of the screen.
static engine::Sprite* addPanel(engine::Layer* layer, const char* name, float scale, bool atRight) {
    auto* panel = locator()->getResourceProvider()->createSprite(name);
    // The overlay layer isn't scaled like the content layer, so the panel gets that scale itself
    // to match the background.
    panel->setScale(scale);
    // The anchor is the same corner as the position, so the panel grows into the screen at any
    // scale.
    panel->setAnchorPoint(atRight ? 1 : 0, 0);
    panel->setPosition(atRight ? layer->getContentSize().width : 0, 0);
    layer->addChild(panel, panelOrder);
    return panel;
}

void Scene::createTotalWinPanel() {
    auto* panel = addPanel(getOverlayLayer(), "strike_bonus_game_panel_right.png", getContentScaleFactor(), true);
    addText(panel, {.key = "Bonus_ChooseBallTotalWinTitle", .x = 104, .y = 63, .size = 28});
    winLabel = addText(panel, {.key = nullptr, .x = 104, .y = 29, .size = 28});
}

void Scene::createLivesLeftPanel() {
    auto* panel = addPanel(getOverlayLayer(), "strike_bonus_game_panel_left.png", getContentScaleFactor(), false);
    addText(panel, {.key = "Bonus_LivesLeft", .x = 96, .y = 63, .size = 28});
    auto* heart = locator()->getResourceProvider()->createSprite("strike_bonus_game_heart_icon.png");
    heart->setPosition(123, 30);
    panel->addChild(heart, panelOrder);
    livesLabel = addText(panel, {.key = nullptr, .x = 72, .y = 29, .size = 30});
}

void Scene::createCandleAnimations() {
    constexpr int order = 4;
    constexpr struct {
        const char* name;
        float x, y, delay;
    } smoke[] = {
        {"smoke_000%02d.png", 852, 481, 0},        {"smoke_000%02d.png", 834, 481, 2},
        {"smoke_green_000%02d.png", 235, 503, 0},  {"smoke_000%02d.png", 246, 503, 0.5f},
        {"smoke_red_000%02d.png", 257, 503, 0.1f}, {"smoke_blue_000%02d.png", 270, 503, 0.3f},
        {"smoke_red_000%02d.png", 282, 503, 1.3f},
    };
    addPicture("strike_bonus_game_cups_2.png", 844, 417, order);
    addPicture("strike_bonus_game_cups_5.png", 250, 442, order);
    // Different delays keep neighbouring flames from smoking in step.
    for (const auto& [name, x, y, delay] : smoke)
        AnimationHelper::show(
            {.framePathFormat = name, .framesCount = 56, .firstFrame = 0},
            {.layer = getContentLayer(), .position = scaledPos(x, y), .zOrder = order, .delay = delay});
}

void Scene::updateCounters() {
    // Summed anew from the picks, so calling it again can't count anything twice. Picks worth 5
    // and 10 with a strike between them give 15. The sum is also stored as the win value, which
    // goOnWith hands to the summary.
    double win = 0;
    for (const auto& pick : picks)
        win += pick.option->isStrike() ? 0 : pick.option->getRewardValue();
    setWinValue(win);
    setText(winLabel, StringUtils::formatAmount(win));
    // getLives can fall below zero when there are more strikes than lives; the label stops at
    // "0x".
    setText(livesLabel, String::createWithFormat("%lldx", std::max(0LL, getLives())));
}

// ---- Balls

long long Scene::getLives() const {
    // The reward of the option chosen in step 0 is the number of lives. With 3 chosen and one
    // strike among the picks, 2 are left; with no choice the count starts at 0.
    const auto* chosen = getStep(0) ? getStep(0)->getSelected() : nullptr;
    const auto strikes = std::ranges::count_if(picks, [](const Pick& pick) { return pick.option->isStrike(); });
    return (chosen ? static_cast<long long>(chosen->getRewardValue()) : 0) - strikes;
}

// The touched ball decides just the place. The option is looked up first, and a touch is ignored
// when none is left, the game is over or picks are refused.
void Scene::handleBallSelection(engine::Object* ball) {
    auto* option = getStep(1) ? searchNextUnselectedLottery(getStep(1)->getOptions()) : nullptr;
    if (isOver || !option || refusesPicks())
        return;
    playSoundEffect(option->isStrike() ? "ozBonusChooseWitch.wav" : "ozBonusChooseDorothy.wav");
    // Marked before checkGameCompletion runs, which would otherwise find this same option as the
    // next one.
    option->setIsSelected(true);
    // The pick has to be in the list before the counters are updated, as they are computed from
    // it.
    picks.push_back({static_cast<engine::Node*>(ball)->getTag(), option});
    showBall(picks.back(), Appearance::Grows);
    updateCounters();
    settleBonus(option->getId(), 1);
    checkGameCompletion();
}

void Scene::showBall(const Pick& pick, Appearance appearance) const {
    constexpr float seconds = 0.5f, small = 0.1f, larger = 1.3f, valueRises = 1;
    // With more picks than balls the surplus isn't drawn, though it still counts for win and
    // lives.
    if (pick.ball >= static_cast<int>(balls.size()))
        return;
    auto* ball = balls[static_cast<std::size_t>(pick.ball)];
    ball->setEnabled(false);
    // Relative to the ball, so that small balls get small pictures: 0.7 becomes 0.91.
    const float scale = ball->getScale() * larger;
    const auto grow = [&](const char* name, int order) {
        auto* picture = addPicture(name, 0, 0, order);
        // The ball's position is already in the layer's coordinates; giving it to addPicture would
        // convert it a second time.
        picture->setPosition(ball->getPosition());
        picture->setScale(appearance == Appearance::Grows ? small : scale);
        if (appearance == Appearance::Grows)
            picture->runAction(engine::ScaleTo::create(seconds, scale));
        return picture;
    };
    grow(pick.option->isStrike() ? "strike_bonus_game_strike_icon.png" : "strike_bonus_game_mutiplier_icon.png",
         iconOrder);
    // The light grows for half a second along with the icon, then fades for as long and removes
    // itself. An earlier pick has no light.
    if (appearance == Appearance::Grows)
        grow("strike_bonus_game_ball_magic_light.png", lightOrder)
            ->runDelayedAction(
                engine::Sequence::create({engine::FadeOut::create(seconds), engine::RemoveSelf::create()}), seconds);
    if (pick.option->isStrike())
        return;
    constexpr engine::Point way{0, 50};
    constexpr float outline = 4;
    auto* value = addText({.key = nullptr, .x = 0, .y = 0, .size = 47});
    value->setZOrder(valueOrder);
    value->enableStroke({36, 12, 60}, outline);
    value->setString(StringUtils::formatAmount(pick.option->getRewardValue())->getText());
    value->setPosition(ball->getPosition());
    // Both ways end 50 above the ball: a new value rises there in a second, an earlier one is put
    // there at once.
    if (appearance == Appearance::Grows)
        value->runAction(engine::MoveBy::create(valueRises, way));
    else
        value->setPosition(ball->getPosition() + way);
}

// ---- The end

void Scene::checkGameCompletion() {
    constexpr float light = 0.5f, untilSummary = 1.92f;
    const bool hasNext = getStep(1) && searchNextUnselectedLottery(getStep(1)->getOptions());
    // One of three reasons is enough: no lives, no closed ball, or no option left. From here on
    // handleBallSelection ignores touches.
    isOver = getLives() < 1 || picks.size() >= balls.size() || !hasNext;
    // The wait of 2.42 seconds lets the last ball finish its animations, the longest of which
    // takes one second.
    if (isOver)
        scheduleOnce(&Scene::showGameResultScreen, light + untilSummary);
}

void Scene::showGameResultScreen(float) {
    // The flag is set with the first call, so the summary is opened once even if the end was
    // scheduled repeatedly.
    if (!std::exchange(goesOn, true))
        goOnWith(engine::autoreleased(new StrikeBonusCongratulationsSceneLayer));
}
