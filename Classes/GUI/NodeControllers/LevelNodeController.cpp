/*
 * Drives the bar with the player's level and experience. A player update goes through
 * activePlayerUpdated() to the level labels, then to setXp(), which places or moves the shutter,
 * the tip and the figure within barRect, and last to updateXpMode(). That one starts a timer whose
 * tick sets the figure and the texts about extra experience taking turns. barRect has to be
 * measured before progress can be shown, and displayedPercentage remembers where the next move
 * starts. Once stopAllAnimations() has cleared `alive`, player updates leave the bar alone.
 */
#include "Classes/GUI/NodeControllers/LevelNodeController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Nodes/ParticleSystem.h"

using namespace engine;

static constexpr const char* updateFrames = "top_bar_anim/bar_xp_update/%02d.png";
static constexpr int updateFramesCount = 52;
static constexpr int sparklesTag = 100100;
static constexpr float moveDuration = 0.4f;

// The texts about the experience take turns: each opens, stays and closes.
static constexpr float flipDuration = 0.3f;
static constexpr float stayDuration = 3;
// 0.3 + 3 + 0.3 = 3.6 seconds for each text.
static constexpr float turnDuration = flipDuration + stayDuration + flipDuration;

bool LevelNodeController::init(Node* root, AppConfiguration* section, Callback* callback, String* sound) {
    static constexpr HiddenGiftType giftType = 32;
    static constexpr int menuTouchPriority = -120;
    if (!ActiveElementController::init(root, section, callback, sound, giftType))
        return false;
    // Has to come before synchronizeLevelProgress(), because setXp() does nothing while barRect
    // has no width.
    initXpBarRect();
    restartParticles();
    synchronizeLevelProgress();
    if (auto* menu = cast<Menu>(getActiveBtn()->getParent()))
        menu->setTouchPriority(menuTouchPriority);
    // The listeners come last, so an init() that failed above has registered nothing.
    locator()->getActivePlayerService()->addListener(this);
    locator()->getExtraXpService()->addListener(this);
    return true;
}

LevelNodeController::~LevelNodeController() {
    log("~LevelNodeController begin");
    stopAllAnimations();  // the services forget it by themselves
    log("~LevelNodeController end");
}

// An end for good: no function here sets `alive` back to true. Without the root,
// stopXpModeAnimation() no longer touches the nodes either.
void LevelNodeController::stopAllAnimations() {
    setRootNode(nullptr);
    alive = false;
    xpModeTimer.stop();
}

// Takes the listeners off at once, for a controller that stops working before it is destroyed.
void LevelNodeController::cleanUpController() {
    locator()->getActivePlayerService()->removeListener(this);
    locator()->getExtraXpService()->removeListener(this);
    stopAllAnimations();
}

// ---- The bar's place

void LevelNodeController::initXpBarRect() {
    const auto* marker = getXpBarOriginMarker();
    const auto* clipping = getXPBarClippingNode();
    if (!marker || !clipping)
        return;
    // The marker's position is in its parent's coordinates, so it goes through world coordinates
    // into those of the clipping node.
    barRect.origin = clipping->convertToNodeSpace(marker->getParent()->convertToWorldSpace(marker->getPosition()));
    const Size size = clipping->getSizeScaled();
    // What is left to the right of the marker: a clipping node 200 wide with the marker at 20
    // gives a bar of 180.
    barRect.size = {size.width - barRect.origin.x, size.height};
}

void LevelNodeController::updateBarRect() {
    initXpBarRect();
    synchronizeLevelProgress();
}

Rect LevelNodeController::getXPBarDestinationRect() const {
    return lazyAssignmentFunc(xpBarDestinationRect, this, &LevelNodeController::lazyXPBarDestinationRect);
}

Rect LevelNodeController::lazyXPBarDestinationRect() const {
    const auto* clipping = getXPBarClippingNode();
    return clipping ? NodeUtils::getWorldRect(clipping) : Rect();
}

// ---- The player

void LevelNodeController::synchronizeLevelProgress() {
    // With no previous player the level counts as changed, so the labels and the bar are both
    // written anew, without animation.
    activePlayerUpdated(nullptr, locator()->getActivePlayerService()->getActivePlayer(), true);
}

void LevelNodeController::activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool immediate) {
    if (!current)
        return;
    if (!alive)
        return log("LevelNodeController was deallocated stopXpModeAnimation");
    // A previous player without a rank counts as another level, which writes the label again.
    const bool sameLevel = previous && previous->getRank() && previous->getRank()->isEqual(current->getRank());
    // With level and experience unchanged the bar stays untouched, but the extra experience may
    // still have been switched on or off.
    if (sameLevel && previous->getXP() == current->getXP())
        return updateXpMode();
    if (!sameLevel)
        setLevel(current);
    setXp(getXpProgressInPerc(current), !immediate);
    updateXpMode();
}

void LevelNodeController::setLevel(const ZuvPlayer* player) {
    const String* text = player->getRank() ? DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(
                                                 player->getRankNumber(), String::create("Rank"))
                                           : String::create("0");
    for (auto* label : {getLevelLabel(), getLevelShadowLabel()})
        if (label)
            label->setString(TextView(text).data());
}

// Not just a reading: from 100 percent on, it also restarts the overflow particles.
float LevelNodeController::getXpProgressInPerc(const ZuvPlayer* player) {
    const auto percentage = static_cast<float>(locator()->getGamesModel()->getGamesBundle()->getLevelProgress(player));
    if (percentage >= 100)
        if (auto* particles = getXPOverflowParticles())
            particles->resetSystem();
    return percentage;
}

// Cuts the fraction, so 99.9 is written as 99 and a level doesn't look complete too early.
// IncreaseNumberBy also gets it as the formatter for the numbers in between.
String* LevelNodeController::percentegeToStr(double percentage) {
    return String::create(locator()->getLocalizer()->format("topBarLevelProgressFormat", static_cast<int>(percentage)));
}

// ---- The progress

void LevelNodeController::setXp(float percentage, bool animated) {
    auto* shutter = getXpProgressShutter();
    // Leaves displayedPercentage as it was, so the first update that can be shown still counts as
    // new.
    if (!getXPProgressLabel() || !shutter || barRect.size.width <= 0)
        return;
    shutter->setColor({86, 31, 121});
    // With the origin at 20 and a width of 180, 50 percent lies at 20 + 90 = 110.
    const float x = barRect.origin.x + barRect.size.width * percentage * 0.01f;
    const bool isNew = percentage != displayedPercentage;
    // A new figure moves when animation is wanted, and an update without animation jumps. An
    // animated update with the same figure only places the bar when the label isn't counting;
    // otherwise it would cut short the move that the first update began.
    if (animated && isNew)
        moveXpTo(percentage, x);
    else if (!animated || getXPProgressLabel()->numberOfRunningActions() == 0)  // updates of the player come twice
        showXpAt(percentage, x);
    // Stored last, because moveXpTo() needs the old figure as its start.
    displayedPercentage = percentage;
}

static void placeAt(Node* node, float x) {
    if (!node)
        return;
    // A MoveTo that is still running would overwrite the new position in the next frame.
    node->stopAllActions();
    node->setPositionX(x);
}

void LevelNodeController::showXpAt(float percentage, float x) {
    getXPProgressLabel()->stopAllActions();  // it may still count
    getXPProgressLabel()->setString(percentegeToStr(percentage)->getCString());
    placeAt(getXpProgressShutter(), x);
    placeAt(getXPProgressTipNode(), x);
}

void LevelNodeController::moveXpTo(float percentage, float x) {
    auto* shutter = getXpProgressShutter();
    auto* tip = getXPProgressTipNode();
    // Going from 90 to 10 percent starts again at 0 and at the bar's left end; otherwise the bar
    // would run backwards.
    if (displayedPercentage > percentage) {  // a new level
        displayedPercentage = 0;
        placeAt(shutter, barRect.origin.x);
        placeAt(tip, barRect.origin.x);
    }
    if (TargetAppUtils::shouldLevelProgressShutterAnimated) {
        shutter->stopAllActions();
        shutter->runAction(MoveTo::create(moveDuration, {x, shutter->getPositionY()}));
    } else {
        placeAt(shutter, x);
    }
    if (tip) {
        tip->stopAllActions();
        tip->runAction(MoveTo::create(moveDuration, {x, tip->getPositionY()}));
    }
    auto* label = getXPProgressLabel();
    label->stopAllActions();
    // Takes a difference and a start: from 40 to 55 it counts 15 up from 40, and after a new level
    // 10 up from 0.
    label->runAction(IncreaseNumberBy::create(percentage - displayedPercentage, moveDuration, displayedPercentage, this,
                                              &LevelNodeController::percentegeToStr));
    showSparkles(x);
}

void LevelNodeController::showSparkles(float x) {
    auto* holder = getXpUpdateAnimNode();
    if (!holder)
        return;
    auto* pictures = locator()->getResourceProvider();
    auto* sparkles = pictures->createSprite(engine::formatText(updateFrames, 1));
    // Without the film's first picture there is nothing to play, and the unattached sprite is
    // dropped.
    if (!sparkles->getDisplayFrame())
        return;
    const auto* track = getXpProgressShutter()->getParent();
    const float middle = track->getContentSize().height / 2;
    // The x is in the coordinates of the shutter's parent, but the sparkles lie in the holder, so
    // points go through world coordinates, at half the track's height.
    const auto onHolder = [&](float onTrack) {
        return holder->convertToNodeSpace(track->convertToWorldSpace({onTrack, middle}));
    };
    const Point tip = onHolder(x), end = onHolder(barRect.origin.x + barRect.size.width);

    // Gains may follow quickly; the tag finds the film of the last one, so that two don't overlap.
    holder->removeChildByTag(sparklesTag);
    holder->addChild(sparkles, 0, sparklesTag);
    sparkles->setSizeScaled(holder->getContentSize());
    sparkles->setAnchorPoint(0.375f, 0.5f);
    // Above 100 percent the tip would lie beyond the bar, so the sparkles stop at its right end.
    sparkles->setPosition(tip.x < end.x ? tip : end);
    sparkles->runAction(
        Sequence::create({pictures->createFilmRound({updateFrames, updateFramesCount, 50}), RemoveSelf::create()}));
}

// ---- More experience than usual

LevelNodeController::XpMode LevelNodeController::currentXpMode() {
    const auto* service = locator()->getExtraXpService();
    return {.maxBet = service->isMaxBetExtraXpOn(),
            .doubleXp = service->isDoubleXpOn(),
            .suggestedBet = service->isSuggestedBetExtraXpOn()};
}

// Forgetting the shown mode makes one that is on look new to updateXpMode(), which then starts the
// timer again.
void LevelNodeController::reloadXpMode() {
    shownXpMode = {};
    updateXpMode();
}

void LevelNodeController::updateXpMode() {
    const XpMode mode = currentXpMode();
    if (auto* back = getXpProgressBack())
        back->setColor(TargetAppUtils::xpBarColor_MaxBetOn);
    // Player updates pass here often, so the timer starts only when the mode differs from the
    // shown one; an unchanged mode leaves the running turns alone.
    if (!mode.isOn())
        stopXpModeAnimation();
    else if (mode != shownXpMode)
        xpModeTimer.start(1, Scheduler::forever, 0.5);
    shownXpMode = mode;
}

std::vector<std::string> LevelNodeController::describeXpMode() {
    const auto* service = locator()->getExtraXpService();
    const auto* localizer = locator()->getLocalizer();
    const XpMode mode = currentXpMode();
    std::vector<std::string> texts;
    if (mode.maxBet) {
        // The multiplier includes the usual experience: 1.25 becomes 25 percent. Rounding keeps a
        // product like 24.999 from being cut to 24.
        const int percentage = service->isSuggestedBetXpFeatureAvailable()
                                   ? service->getMaxBetExtraXpPercentage()
                                   : static_cast<int>(std::lround((service->getMaxBetExtraXpMultiplier() - 1) * 100));
        // Below 1 percent only the figure is left out; the text about the maximum bet still
        // follows. The suggested bet is looked at only when the maximum bet is off.
        if (percentage >= 1)
            texts.push_back(localizer->format("topBarXp_Extra", percentage));
        texts.push_back(localizer->format("topBarXp_MaxBet"));
    } else if (const int percentage = service->getSuggetedBetExtraXpPercentage();
               mode.suggestedBet && percentage >= 1) {
        texts.push_back(localizer->format("topBarXp_Extra", percentage));
    }
    if (mode.doubleXp)
        texts.push_back(localizer->format("topBarXp_Double"));
    return texts;
}

// One tick of the timer that gets past the checks is enough: the entries repeat by themselves from
// then on.
void LevelNodeController::runXpModeAnimation(float) {
    auto* progress = getXPProgressLabelNode();
    auto* description = getXPDescrLabelNode();
    if (!currentXpMode().isOn() || !alive || !getRootNode() || !progress || !description)
        return;  // the timer tries again
    // Stops the timer too, and brings both nodes back to full scale, from which the turns below
    // are reckoned.
    stopXpModeAnimation();
    progress->setVisible(true);
    progress->runAction(ScaleBy::create(flipDuration, {progress->getScaleX() * 0.8f, 0}));

    const auto texts = describeXpMode();
    // One more than the texts, since the progress figure takes the last turn.
    const int count = static_cast<int>(texts.size()) + 1;
    for (int index = 0; index + 1 < count; ++index)
        runXpModeEntry(description, texts[index], index, count);
    runXpModeEntry(progress, {}, count - 1, count);
}

// Gives a node its turn in a round whose length is the same for all entries, which keeps them in
// step. With two texts count is 3, and the entry with index 1 waits 0.3 + 3.6, shows for 3.6 and
// waits another 3.6, together 11.1 seconds; index 0 and 2 also come to 0.3 + 3 * 3.6 = 11.1.
void LevelNodeController::runXpModeEntry(Node* node, const std::string& text, int index, int count) {
    Action* change = DelayTime::create(0);
    if (!text.empty()) {
        changeXpFlippingValue(text);
        // The texts share one label, so each entry writes its own just before it opens. The weak
        // pointer is for an action that outlives the controller.
        change = CallClosure::create([weak = WeakPointer<LevelNodeController>(this), text] {
            if (weak)
                weak->changeXpFlippingValue(text);
        });
    }
    // A text starts closed. The progress figure is left out, because runXpModeAnimation() has just
    // begun to close it.
    if (node != getXPProgressLabelNode())
        node->setScaleY(0);
    const float width = node->getScaleX();
    node->runAction(Repeat::create(Sequence::create({
        DelayTime::create(flipDuration + static_cast<float>(index) * turnDuration),
        change,
        SetVisible::create(true),
        ScaleTo::create(flipDuration, {width, 1}),
        DelayTime::create(stayDuration),
        ScaleBy::create(flipDuration, {width * 0.8f, 0}),
        DelayTime::create(static_cast<float>(count - 1 - index) * turnDuration),
    })));
}

void LevelNodeController::changeXpFlippingValue(const std::string& text) {
    static constexpr float margins = 15;
    auto* label = getXPDescrLabel();
    if (!label)
        return;
    label->setString(text);
    const float width = label->getSizeScaled().width;
    // Squeezes a long text but doesn't stretch a short one: in a bar of 180, a text of 330 gets
    // (180 - 15) / 330 = 0.5 and one of 100 stays at 1. An empty text has no width to divide by.
    if (label->getParent() && width > 0)
        label->getParent()->setScaleX(std::min((barRect.size.width - margins) / width, 1.0f));
}

void LevelNodeController::stopXpModeAnimation() {
    // The turns may be broken off while a node is flat or hidden, so scale and visibility are set
    // again, not only the actions stopped.
    const auto restore = [](Node* node, bool visible) {
        if (!node)
            return;
        node->stopAllActions();
        node->setScale(1);
        node->setVisible(visible);
    };
    // The nodes are reached only while there is a root; the timer is stopped in both cases.
    if (getRootNode()) {
        restore(getXPDescrLabelNode(), false);
        restore(getXPProgressLabel() ? getXPProgressLabel()->getParent() : nullptr, true);
    } else {
        log("LevelNodeController stopXpModeAnimation");
    }
    xpModeTimer.stop();
}

// ---- Effects

void LevelNodeController::runGlowinAnimation() {
    CCBUtils::runTimeline(getGlowingAnimationCCB(), getGlowingAnimationTimelineName(), false);
}

void LevelNodeController::restartParticles() {
    if (getRootNode())
        stopXpModeAnimation();
    // Takes away the parent, and the old particles with it, before new ones are added.
    if (progressParticles)
        progressParticles->getParent()->removeFromParent();
    progressParticles = addParticles(getXpParticlesNode(), getXPProgressParticlesName());
}

ParticleSystem* LevelNodeController::getXPOverflowParticles() {
    // Loads the particles on first need. Once they are kept, `place` and `name` stay null and the
    // kept ones are returned; if loading fails, the result is null and the next call tries again.
    auto* place = overflowParticles ? nullptr : getXPOverflowAnimationNode();
    const auto* name = place ? getXPOverflowParticlesName() : nullptr;
    if (auto* particles = name ? ParticleSystem::createWithFile(name->getText()) : nullptr) {
        place->removeAllChildren();
        place->addChild(particles);
        particles->setAnchorPoint(0.5f, 0.5f);
        overflowParticles = particles;
    }
    return overflowParticles;
}
