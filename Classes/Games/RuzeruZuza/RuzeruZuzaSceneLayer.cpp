#include "Classes/Games/RuzeruZuza/RuzeruZuzaSceneLayer.h"

#include <algorithm>
#include <set>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::Ease;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::String;
using Base = ClassicSlotMachineSceneLayer;
using Scene = RuzeruZuzaSceneLayer;

static constexpr CollectedScatters::Texts texts{
    .title = "ruzeruzuza_confirmation_AreYouSure",
    .message = "ruzeruzuza_confirmation_Details",
    .accept = "ruzeruzuza_confirmation_Yes",
    .cancel = "ruzeruzuza_confirmation_No",
};

/// The foreground's parts, by their tags.
namespace part {
constexpr int message = 333, intro = 366, logo = 450, mist = 490, pearls = 500, shell = 550;
}

Scene::RuzeruZuzaSceneLayer() : scatters(addPart<CollectedScatters>(*this, pearlsCount, texts)) {}

Node* Scene::getPart(int tag) const {
    return getForegroundLayer() ? getForegroundLayer()->getChildByTag(tag) : nullptr;
}

// ---- Pearls

std::vector<Node*> Scene::getPearls() const {
    return getPart(part::pearls) ? getPart(part::pearls)->getChildren()->all<Node>() : std::vector<Node*>();
}

void Scene::showCollectedScatters(int count) {
    const auto pearls = getPearls();
    for (std::size_t place = 0; place < pearls.size(); ++place)
        pearls[place]->setVisible(static_cast<int>(place) < count);
}

float Scene::collectScatters(const std::vector<Node*>& animations) {
    constexpr float untilMessage = 0.6f, messageSeconds = 1;  // the first is a part of the animation
    const auto pearls = getPearls();
    auto place = static_cast<std::size_t>(std::max(scatters.getBeforeRound(), 0));
    for (const Node* scatter : animations)
        if (!pearls.empty())
            animatePearlAccumulationForIcon(scatter, pearls[std::min(place++, pearls.size() - 1)]);
    const float seconds = getScatterAnimationDuration();
    return seconds + (showScatterMotivationLabelIfNeedTo(untilMessage * seconds) ? messageSeconds : 0);
}

static Point placeIn(const Node* space, const Node* node) {
    return space->convertToNodeSpace(node->getParent()->convertToWorldSpace(node->getPosition()));
}

void Scene::animatePearlAccumulationForIcon(const Node* scatter, Node* pearl) const {
    constexpr float part = 0.26f, below = 0.25f;  // of the symbol
    auto* flying = getResourceProvider()->createSprite("ruzeruzuza/common/pearl.png");
    const float scale = pearl->getScaleX() * pearl->getParent()->getScaleX();
    flying->setPosition(placeIn(getForegroundLayer(), scatter) - Point{0, below * getIconSize().height});
    flying->setSizeScaled(getIconSize() * part);
    flying->setVisible(false);
    getForegroundLayer()->addChild(flying);
    flying->runAction(
        Sequence::create({DelayTime::create(0.3f), engine::SetVisible::create(true),
                          engine::ScaleBy::create(0.3f, 1.6f), DelayTime::create(0.1f),
                          engine::Spawn::create({MoveTo::create(0.5f, placeIn(getForegroundLayer(), pearl)),
                                                 ScaleTo::create(0.5f, 1.2f * scale)}),
                          ScaleTo::create(0.2f, scale),
                          engine::CallClosure::create([pearl = StrongPointer(pearl)] { pearl->setVisible(true); }),
                          engine::RemoveSelf::create()}));
}

bool Scene::showScatterMotivationLabelIfNeedTo(float delay) {
    const int missing = scatters.getMissing();
    const char* ending = missing == 1 || missing == 2 ? "AmountForWin"
                         : missing == 3               ? "KeepCollecting"
                         : missing == 7               ? "AmountToWin"
                                                      : nullptr;
    if (!ending)
        return false;
    const std::string key = getZoneName() + std::string("_game_scatter_motivation_") + ending;
    const std::string text = locator()->getLocalizer()->format(key.c_str(), missing);
    if (!text.empty())
        showScatterMotivationLabel(text, delay);
    return !text.empty();
}

engine::Label* Scene::getMessageLabel() const {
    constexpr int board = 20, label = 1;
    return engine::cast<engine::Label>(NodeUtils::getChildByTagPath(getPart(part::message), board, label, -1));
}

void Scene::showScatterMotivationLabel(const std::string& text, float delay) {
    constexpr int background = 2;
    constexpr float margin = 1.15f;
    auto* label = getMessageLabel();
    if (!label)
        return;
    label->setString(text);
    if (auto* plate = engine::cast<engine::Sprite>(label->getParent()->getChildByTag(background)))
        plate->setSizeScaled({margin * label->getSizeScaled().width, plate->getSizeScaled().height});
    label->runDelayedAction(engine::CallClosure::create([message = StrongPointer(getPart(part::message))] {
                                CCBUtils::runTimeline(message, "Show scatter motivation");
                            }),
                            delay);
}

void Scene::handleScatterInScatter() {
    showRetriggerMessage({.label = getMessageLabel(),
                          .node = getPart(part::message),
                          .timeline = "Show scatter motivation",
                          .text = locator()->getLocalizer()->getCString("ruzeruzuza_game_scatter_retriggerFormat"),
                          .seconds = 1});
}

// ---- The shell

void Scene::showScatterAnimation() {
    constexpr int shellTag = 55;
    constexpr float rate = 2, flight = 2.5f, dusk = 1;
    constexpr std::uint8_t darkness = 180;
    playSound(getAudioFileName("sound for scatter round win animation"));
    Node* shell = getPart(part::shell);
    const auto pearls = getPearls();
    if (!shell || pearls.empty())
        return didFinishScatterAnimation();
    const auto smoothly = [](engine::IntervalAction* action) {
        return Ease::create(action, engine::easing::inOut, rate);
    };
    const Point start = placeIn(getForegroundLayer(), pearls.back());
    const Point middle{getLayoutSize().width / 2, getLayoutSize().height / 2};
    shell->stopAllActions();
    shell->setPosition(start);
    shell->setScale(0.5f);
    shell->setVisible(true);
    if (Node* opening = shell->getChildByTag(shellTag))
        CCBUtils::runTimeline(opening, "Default Timeline");
    if (auto* mist = engine::cast<engine::ColorLayer>(getPart(part::mist))) {
        mist->setOpacity(0);
        mist->setVisible(true);
        mist->runDelayedAction(engine::FadeTo::create(dusk, darkness), flight);
    }
    shell->runAction(Sequence::create(
        {engine::Spawn::create({smoothly(ScaleTo::create(flight, 1)),
                                Sequence::create({smoothly(MoveTo::create(0.5f, start + Point{50, 50})),
                                                  smoothly(MoveTo::create(1.5f, middle - Point{50, 50})),
                                                  smoothly(MoveTo::create(0.5f, middle))})}),
         Ease::create(ScaleTo::create(dusk, 1.5f), engine::easing::out, rate),
         engine::CallClosure::create([this] { didFinishScatterAnimation(); })}));
}

void Scene::hideShell() {
    for (const int tag : {part::mist, part::shell})
        if (Node* node = getPart(tag)) {
            node->stopAllActions();
            node->setVisible(false);
        }
}

void Scene::scatterRoundsWelcomePopupDidClose() {
    hideShell();
    Base::scatterRoundsWelcomePopupDidClose();
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    hideShell();
}

// ---- Reels and lines

String* Scene::getSoundAnimateAllWinningLines() const {
    std::set<int> numbers;
    const auto* lines = getWinningLines();
    for (const auto* line : lines ? lines->all<WinningLine>() : std::vector<WinningLine*>())
        if (!numbers.insert(std::abs(line->getLineIndex())).second)
            return getAudioFileName("sound for 2 ways win");
    return Base::getSoundAnimateAllWinningLines();
}

void Scene::startGoingCrazyAnimation(int reel) {
    Base::startGoingCrazyAnimation(reel);
    const auto* layout =
        getConfiguration()->getString(nullptr, "Game", "Animations", "going crazy", "InterfaceFileName");
    if (!suspense && layout) {
        suspense = createReelLayout(layout->getCString(), reel);
        getGoingCrazyAnimationLayer()->addChild(suspense);
    }
    if (!suspense)
        return;
    suspense->setPosition(getReelRect(reel).origin);
    suspense->setVisible(true);
    CCBUtils::runRecursive(suspense, String::create("default"));
}

void Scene::stopGoingCrazyAnimation() {
    Base::stopGoingCrazyAnimation();
    if (suspense)
        suspense->setVisible(false);
}

// ---- The way to the bonus game, and back

static constexpr float untilWaterRises = 1;
static const String rises("Start transition");

void Scene::createGUI() {
    constexpr int page = 4;
    Base::createGUI();
    if (!getInterfaceProvider() || !getInterfaceProvider()->doesPageExist(page))
        return;
    curtainLayer = engine::Layer::create();
    curtainLayer->setContentSize(getContentSize());
    layOutScenePage(page, curtainLayer);
    addChild(curtainLayer, getInfoLayer()->getZOrder() + 1);
}

static Node* findCurtain(const Node* layer) {
    constexpr int tag = 400;
    return layer ? layer->getChildByTag(tag) : nullptr;
}

void Scene::showBonusAnimation() {
    Base::showBonusAnimation();
    if (!findCurtain(curtainLayer))
        return;
    const String sound("ruzeruzuza_sfx_bonus_Transition.wav");
    playSound(&sound, untilWaterRises);
    isCurtainClosed = true;
    runDelayedAction(
        engine::CallClosure::create([this] { CCBUtils::runTimeline(findCurtain(curtainLayer), &rises, false); }),
        untilWaterRises);
}

float Scene::getBonusAnimationDuration() const {
    const Node* curtain = findCurtain(curtainLayer);
    return curtain ? untilWaterRises + CCBUtils::getTimelineDuration(curtain, &rises)
                   : Base::getBonusAnimationDuration();
}

void Scene::didFinishBonusAnimation() {
    setShowsLoadingSpinner(true);
    Base::didFinishBonusAnimation();
}

void Scene::openCurtain() {
    setShowsLoadingSpinner(false);
    if (std::exchange(isCurtainClosed, false))
        CCBUtils::runTimeline(findCurtain(curtainLayer), "End transition");
}

void Scene::onEnterTransitionDidFinish() {
    if (!std::exchange(hasSeenIntro, true) && getPart(part::intro))
        CCBUtils::runTimeline(getPart(part::intro), "Show Intro");
    hideShell();
    if (Node* logo = getPart(part::logo); logo && logo->isVisible())
        CCBUtils::runTimeline(logo, "Default Timeline");
    const auto* round = getGameplay()->getCurrentRound();
    if (!round || !round->getBonusCompleted())
        return enterGame();
    setShowsLoadingSpinner(false);
    isCurtainClosed = false;
    TimelineRun::start(findCurtain(curtainLayer), "End transition", this, &Scene::enterGame);
}

/// Where the bonus game hasn't come.
void Scene::roundFinished() {
    openCurtain();
    Base::roundFinished();
}
