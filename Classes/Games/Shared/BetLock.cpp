/*
 * Decides whether the bet may go up while the game's isLocked() answers true, and shows a bubble
 * when it may not. The lock keeps no state of its own besides the bubble: each call asks
 * isLocked() and the engine anew. The Notice is held by reference, so it has to live as long as
 * the lock.
 */
#include "Classes/Games/Shared/BetLock.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Utils/Configuration/Localizer.h"

template <class T>
static const T& choose(const ByDevice<T>& value) {
    return QuellarGameSceneLayer::isTablet() ? value.tablet : value.phone;
}

bool BetLock::canIncreaseBet() const {
    const auto* engine = scene->getGameplayEngine();
    // With a last result at a bet of 50, a player who has gone down to 20 may go up again despite
    // the lock; at 50 he is stopped.
    return engine->getCurrentBet() < engine->getBetFromLastCallback() || !isLocked();
}

bool BetLock::askToIncreaseBet() {
    const bool can = canIncreaseBet();
    if (!can)
        showNotice();
    return can;
}

void BetLock::restore() {
    if (isLocked())
        scene->getGameplayEngine()->setBetAndLinesFromLastCallback();
    keepLines();
}

void BetLock::keepLines() {
    if (scene->getControlBar() && isLocked())
        scene->getControlBar()->disableMaxLinesButton();
}

MaxBetInfoLayer* BetLock::getNotice() {
    constexpr int order = 1000;
    // The scene holds the bubble as its child and this pointer is weak, so a bubble that has gone
    // with its parent is simply made again.
    if (notice)
        return notice;
    auto* bubble = MaxBetInfoLayer::create();
    // A default Point counts as no anchor, so that very value can't be asked for as one.
    bubble->setIgnoreAnchorPointForPosition(choose(look.anchor) == engine::Point());
    bubble->setAnchorPoint(choose(look.anchor));
    bubble->setCaptionAP(look.captionAnchor.x, look.captionAnchor.y);
    if (look.background) {
        bubble->setBackground(engine::String::create(look.background));
        bubble->setBackgroundSize(choose(look.backgroundSize).width, choose(look.backgroundSize).height);
    }
    scene->addChild(bubble, order);
    notice = bubble;
    return bubble;
}

void BetLock::showNotice() {
    const std::string key = std::string(scene->getZoneName()) + "_stickyWildBetRestriction";
    auto* bubble = getNotice();
    if (look.captionSize > 0)
        bubble->getCaption()->setFontSize(look.captionSize);
    bubble->setCaption(locator()->getLocalizer()->getString(key.c_str()));
    // Worked out at each showing, in the scene's own space because the bubble is its child.
    // Without a control bar the bubble stays where it was.
    if (scene->getControlBar())
        bubble->setPosition(scene->convertToNodeSpace(scene->getControlBar()->getMaxTotalBetPresentationPoint()));
    bubble->show();
}
