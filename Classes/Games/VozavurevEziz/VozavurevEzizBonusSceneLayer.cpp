/*
 * Runs the bonus from the welcome page through the picks to the counted-up summary. During play a
 * timer sends balloons up the columns that still have a closed card. A touched balloon looks for
 * the card at its holder's place and passes it to itemClicked; if the card is open after that, the
 * balloon flies there and bursts. openItem times the card's face and the flying reward to that
 * burst, so both sides must go on reading the same duration settings. The win and pick counters
 * change when the reward lands, in rewardArrived, and not at the touch.
 */
#include "Classes/Games/VozavurevEziz/VozavurevEzizBonusSceneLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Scheduler/Scheduler.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::String;
using Base = PicksBonusSceneLayer;
using Scene = VozavurevEzizBonusSceneLayer;

namespace tags {
constexpr int value = 5, face = 23;
}  // namespace tags

// ---- Pages

void Scene::initClickListeners() {
    Base::initClickListeners();
    bindButton(getStartButton(), this, &Scene::startButtonClicked);
    bindButton(getBackButton(), this, &Scene::backButtonClicked);
    const auto* multipliers = getAvailableMultipliersForCards();
    for (Node* card : getItems())
        if (auto* label = findLabel(card, getGameCardMultiplierLabelTag())) {
            // The text on the back is drawn at random and has no part in the reward, which
            // showCard takes from the option. With the built-in 1, 2, 5 a drawn 7 gives 7 % 3 = 1,
            // so the label says x2. A configured list that is empty falls back to these too, as
            // the modulo would otherwise divide by zero.
            const auto number = static_cast<std::size_t>(engine::lrand48());
            const auto* multiplier = multipliers && !multipliers->isEmpty()
                                         ? multipliers->at<String>(number % multipliers->count())
                                         : String::create(std::to_string(std::array{1, 2, 5}[number % 3]));
            label->setString(engine::formatText("x%s", multiplier->getCString()));
        }
}

void Scene::onPrepareUIComplete() {
    assignLocalizedStringsToChildLabels();
    getBackgroundMusicChannel()->play(getBonusBackgroundMusic());
}

void Scene::onWelcomeScreenShown() {
    playSoundEffect(getSoundEffect_Welcome());
    moveBoard(getWelcomeLayer(), getAppearePopupTimelineName()->getCString());
}

void Scene::startButtonClicked(engine::Object*) {
    // While chooseLives refuses, the button stays usable and the page stays open.
    if (!chooseLives())
        return;
    // Off before the closing timeline runs, so that a second touch can't start it again. The end
    // of the timeline leads on through didFinishWelcomePopupAnimation.
    getStartButton()->setTouchEnabled(false);
    playSoundEffect(getSoundEffect_WelcomeStart());
    TimelineRun::start(getWelcomeLayer()->getChildByTag(1), getDisappearePopupTimelineName(), this,
                       &Scene::didFinishWelcomePopupAnimation);
}

void Scene::onGameplayStarted() {
    constexpr float betweenBalloons = 0.6f;
    updateLivesValue();
    Base::onGameplayStarted();
    if (getGameCardsContainer())
        CCBUtils::runTimeline(getGameCardsContainer(), getDefaultTimelineName(), false);
    // Goes on until onCongratulationScreenShown unschedules it. At the default rise of 4 s and one
    // balloon each 0.6 s, six or seven are on their way at once.
    schedule(&Scene::startHartBalloonsAnimation, betweenBalloons, engine::Scheduler::forever, 0);
}

/// The last card is still to be seen.
void Scene::onCongratulationScreenShown() {
    // The page stays hidden and no new balloon starts, while those already rising go on. The wait
    // before showSummary is 2 s unless configured.
    hidePage(getCongratulationsLayer());
    unschedule(&Scene::startHartBalloonsAnimation);
    scheduleOnce(&Scene::showSummary, getDelayBeforeCongratulationsPage());
}

void Scene::showSummary(float) {
    constexpr float counting = 3;
    hidePage(getGameLayer());
    showPage(getCongratulationsLayer());
    playSoundEffect(getSoundEffect_Summary());
    playSoundEffect(getSoundEffect_SummaryCounter());
    getBackgroundMusicChannel()->stop();
    moveBoard(getCongratulationsLayer(), getAppearePopupTimelineName()->getCString());
    countSummaryUp(counting);
}

void Scene::backButtonClicked(engine::Object*) {
    // One touch is enough: exitGame runs when the closing timeline ends, and must not be queued
    // twice.
    getBackButton()->setTouchEnabled(false);
    playSoundEffect(getSoundEffect_SummaryClose());
    TimelineRun::start(getCongratulationsLayer()->getChildByTag(1), getDisappearePopupTimelineName(), this,
                       &BaseGameBonusSceneLayer::exitGame);
}

// ---- Cards

std::vector<Node*> Scene::getItems() const {
    // Without a container there are no cards, and the loops over them simply do nothing.
    return getGameCardsContainer() ? getGameCardsContainer()->getChildren()->all<Node>() : std::vector<Node*>();
}

/// The balloon needs a moment to get there, and bursts.
float Scene::openItem(Node* card, const GameLottery* option, Opening opening) {
    if (opening == Opening::Missed)
        return 0;
    // A recovered card shows its face at once. No balloon comes and no label flies, so
    // rewardArrived isn't called from here.
    if (opening == Opening::Recovered) {
        showCard(card, option);
        return 0;
    }
    // The card turns in the middle of the burst. By default that is 0.3 s of flight and half of 27
    // / 60 = 0.45 s, so 0.525 s after the touch.
    const float untilOpen = getBallonSlowingAnimationDuration() + getExplodeBalloonAnimationDuration() / 2;
    // The action belongs to the card and goes with it, but the option is held as a bare pointer
    // and has to live until the delay is over.
    card->runDelayedAction(engine::CallClosure::create([=, this] {
                               showCard(card, option);
                               flyReward(card, option);
                           }),
                           untilOpen);
    // Seconds until the reward has reached its counter: by default 0.525 + 0.4 + 0.6 = 1.525.
    return untilOpen + getDelayBeforeRewardLabelMove() + getRewardLabelMoveAnimationDuration();
}

void Scene::showCard(Node* card, const GameLottery* option) {
    showPage(card->getChildByTag(tags::face));
    hidePage(card->getChildByTag(getGameCardMultiplierLabelTag()));
    auto* label = findLabel(card, tags::value);
    if (!label)
        return;
    // Extra picks carry a plus sign: a value of 3 reads "+3" for them and "3" for a win. The text
    // is set before the font is fitted, because the fit depends on it.
    label->setString(engine::formatText(option->isExtraSelection() ? "+%lld" : "%lld",
                                        static_cast<long long>(option->getRewardValue())));
    label->setVisible(true);
    // At the default 80 percent, a card 150 wide leaves 120 for the text.
    NodeUtils::adjustFontSizeToFitWidth(
        label, card->getContentSize().width * static_cast<float>(getRewardLabel_PercentOfGameCardSize()) / 100);
}

/// More picks say what they are on their way.
void Scene::flyReward(Node* card, const GameLottery* option) {
    constexpr float size = 0.5f;
    auto* label = findLabel(card, tags::value);
    const Node* counter = option->isExtraSelection() ? getPickCountLabel() : getTotalWinLabel();
    // With nothing to fly or nowhere to go, the counters are updated at once. Otherwise they would
    // stay behind, since increaseAndUpdateWinValue does nothing in this scene.
    if (!label || !counter)
        return rewardArrived();
    // A copy flies, and the label on the card stays where it is to be read.
    auto* copy = NodeUtils::cloneLabelIntoAncestor(label, getGameLayer());
    const std::string words = locator()->getLocalizer()->format("vozavureveziz_Bonus_Format_ExtraSelection",
                                                                static_cast<long long>(option->getRewardValue()));
    // Without a translation the copy keeps the "+3" that it took from the card.
    if (option->isExtraSelection() && !words.empty())
        copy->setString(words);
    // The counter's position is relative to its own parent. It goes through world coordinates to
    // those of the game layer, where the copy lives.
    const Point target =
        getGameLayer()->convertToNodeSpace(counter->getParent()->convertToWorldSpace(counter->getPosition()));
    const float moving = getRewardLabelMoveAnimationDuration();
    // Moving and shrinking to half run side by side. The counters change on arrival, and the copy
    // removes itself last.
    copy->runAction(Sequence::create(
        {engine::DelayTime::create(getDelayBeforeRewardLabelMove()),
         engine::Spawn::create({engine::MoveTo::create(moving, target), engine::ScaleBy::create(moving, size)}),
         engine::CallClosure::create([this] { rewardArrived(); }), engine::RemoveSelf::create()}));
}

void Scene::rewardArrived() {
    // Both are refreshed whatever has landed, so the kind of reward needn't be passed along.
    updateWinValue();
    updateLivesValue();
}

// ---- Balloons

float Scene::getExplodeBalloonAnimationDuration() const {
    // A configured rate of 0 or less counts as 1, which keeps the division valid.
    return static_cast<float>(getExplodeBalloonAnimationFramesCount()) /
           static_cast<float>(std::max(getExplodeBalloonAnimationFPS(), 1));
}

bool Scene::isColumnExcluded(int column) const {
    const int columns = static_cast<int>(getGameFieldDimension().width),
              rows = static_cast<int>(getGameFieldDimension().height);
    // Cards are numbered from 1, row by row: with 5 columns, row 2 and column 3 make 2 * 5 + 3 + 1
    // = 14. A number without a card counts as nothing left there.
    for (int row = 0; row < rows; ++row)
        if (const Node* card = getGameCardsContainer()->getChildByTag(row * columns + column + 1);
            card && !isOpen(card))
            return false;
    return true;
}

/// In another column than the last one, where there is one that has a card left.
void Scene::startHartBalloonsAnimation(float) {
    constexpr float below = -200, above = 1000, side = 200, touched = 3;
    // Static, so it outlives the scene: the next bonus also avoids the column used last.
    static int lastColumn = -1;
    const auto* columns = getColumnXCoorditanes();
    std::vector<int> possible;
    for (int column = 0; columns && getGameCardsContainer() && column < static_cast<int>(columns->count()); ++column)
        if (!isColumnExcluded(column))
            possible.push_back(column);
    // The last column is dropped just when another one remains; a single open column is used again
    // and again. From 0, 2, 4 with 2 used last, 0 and 4 are left, and a drawn 7 takes index 7 % 2
    // = 1, column 4.
    if (possible.size() > 1)
        std::erase(possible, lastColumn);
    if (possible.empty())
        return;
    lastColumn = possible[static_cast<std::size_t>(engine::lrand48()) % possible.size()];
    const float x =
        static_cast<float>(StringUtils::getInt(columns->objectAtIndex(static_cast<std::size_t>(lastColumn)), 0));

    // Each call makes a new sprite, as the item needs one for each of its two states.
    const auto picture = [&] { return locator()->getResourceProvider()->createSprite(getHartBalloonFrameNamePath()); };
    auto* balloon = engine::SpriteMenuItem::create(picture(), picture());
    bindButton(balloon, this, &Scene::ballonButtonClicked);
    balloon->setAnchorPoint(0.5f, 0.5f);
    balloon->setSizeScaled(getBalloonButtonSize());
    balloon->setPosition(getBalloonButtonPositionInContainer());
    // The touch area is the middle two thirds of the picture in both directions, with a margin of
    // (1 - 2/3) / 2 = 1/6 on each side.
    const float margin = (1 - 2 / touched) / 2;
    balloon->setTouchAreaRelatively(margin, margin, 2 / touched, 2 / touched);
    auto* menu = engine::Menu::create({balloon});
    menu->setPosition(0, 0);
    // The holder is what moves, with the menu and the balloon inside it. ballonButtonClicked
    // climbs these two levels to find it, so the nesting must stay as it is.
    auto* holder = Node::create();
    holder->setContentSize({side, side});
    holder->setAnchorPoint(0.5f, 0.5f);
    holder->setPosition(x, below);
    holder->addChild(menu);
    // An untouched balloon rises 1200 units from -200 to 1000 and then removes itself.
    holder->runAction(Sequence::create(
        {engine::MoveTo::create(getBallonMoveAnimationDuration(), {x, above}), engine::RemoveSelf::create()}));
    getGameLayer()->addChild(holder, 1);
}

Node* Scene::getGameCardInCoords(Point place) const {
    const int columns = static_cast<int>(getGameFieldDimension().width);
    for (Node* card : getItems()) {
        const Point middle = card->getPosition();
        const engine::Size size = card->getSizeScaled();
        // The place comes from the game layer and the card's position from the container, and they
        // are compared as they are. The two must therefore share their coordinates, and a card's
        // position must be its middle.
        if (std::abs(place.x - middle.x) > size.width / 2 || std::abs(place.y - middle.y) > size.height / 2)
            continue;
        const bool isInUpperHalf = place.y >= middle.y;
        engine::log("Index %d - is found, %s half", card->getTag() - (isInUpperHalf ? columns : 0),
                    isInUpperHalf ? "UPPER" : "BOTTOM");
        // Above the middle of a card the balloon is taken to be heading for the next row, whose
        // numbers are lower by one row: with 5 columns, the upper half of card 12 gives card 7.
        return isInUpperHalf ? getGameCardsContainer()->getChildByTag(card->getTag() - columns) : card;
    }
    return nullptr;
}

void Scene::ballonButtonClicked(engine::Object* object) {
    constexpr float rate = 2;
    auto* balloon = static_cast<engine::MenuItem*>(object);
    // Held strongly for the length of this method, whatever itemClicked sets off.
    const StrongPointer<Node> holder = balloon->getParent()->getParent();
    Node* card = getGameCardInCoords(holder->getPosition());
    if (!card || isOpen(card))
        return;
    // The base decides whether the pick counts, and isOpen tells the outcome. If it doesn't count,
    // the balloon rises on and can be touched again.
    itemClicked(card);
    if (!isOpen(card))
        return;  // it didn't count
    balloon->setTouchEnabled(false);
    // This also drops the removal waiting at the end of the rise, which would otherwise follow the
    // old path.
    holder->stopAllActions();
    // The callback keeps a bare pointer to the holder, which holds because the action runs on that
    // same holder.
    holder->runAction(Sequence::create(
        {engine::Ease::create(engine::MoveTo::create(getBallonSlowingAnimationDuration(), card->getPosition()),
                              engine::easing::out, rate),
         engine::CallClosure::create([this, burst = holder.getObject()] { burstBalloon(burst); })}));
}

void Scene::burstBalloon(Node* holder) {
    // Hidden and not removed, as the touched item is among them. The film takes the same place and
    // size within the holder.
    for (Node* child : holder->getChildren()->all<Node>())
        child->setVisible(false);
    auto* burst = locator()->getResourceProvider()->createFilm(
        {.framePathFormat = getHartBalloonAnimationFormat(),
         .framesCount = getExplodeBalloonAnimationFramesCount(),
         .framesPerSecond = static_cast<float>(getExplodeBalloonAnimationFPS()),
         .firstFrame = 0,
         .repeats = false});
    burst->setPosition(getBalloonButtonPositionInContainer());
    burst->setSizeScaled(getBalloonButtonSize());
    holder->addChild(burst);
    // The holder goes when the film has played once, and takes menu, balloon and film with it.
    holder->runDelayedAction(engine::RemoveSelf::create(), getExplodeBalloonAnimationDuration());
    playSoundEffect(getSoundEffect_SelectBalloon());
}
