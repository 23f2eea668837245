/*
 * Adds a consolation message, a win animation, line sounds and a layer order of its own to a
 * configurable slot machine. The message is offered to the base class as a round action, while the
 * rest overrides hooks and mostly extends what the base has done. Nodes, sounds and times come
 * from the game's settings through the getters in the header.
 */
#include "Classes/Games/DurorerEzudore/DurorerEzudoreSceneLayer.h"

#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Nodes/Sprite.h"

using engine::Node;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = DurorerEzudoreSceneLayer;

// ---- The message

Scene::RoundActions Scene::getRoundActions() {
    // The action returns its length in seconds. Zero means nothing was shown, which is the case in
    // a round without scatter or with a win.
    return {{"MessageExtraSpin", [this] {
                 if (!getGameplayEngine()->isScatterRound() || getGameplayEngine()->hasWon())
                     return 0.0f;
                 showMessageExtraSpin();
                 return getMessageExtraSpinDuration();
             }}};
}

void Scene::showMessageExtraSpin() {
    getLineDrawer()->setMistVisible(true);
    CCBUtils::runTimeline(getMessageExtraSpinCCB(), "show");
    playSound(getSound_MessageExtraSpin());
    // The closing sound is only delayed here, so its delay has to fit the length of the timeline.
    playSound(getSound_MessageExtraSpinHide(), getMessageExtraSpinHideDelay());
}

// ---- The win

void Scene::animateWinUpdate() {
    Base::animateWinUpdate();
    CCBUtils::runTimeline(getWinAnimationCCB(), "win");
}

Node* Scene::createScatterAnimation() {
    auto* sprite = getResourceProvider()->createSprite("durorerezudore/DurorerEzudoreScatter.png");
    sprite->setSizeScaled(getIconSize());
    return sprite;
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    static constexpr std::string_view lowIcons[] = {"BeachChair", "Chocolate", "FancyYacht", "RedRose", "Bull"};
    // Names must match exactly. A line without a pay rule counts as high.
    const bool isLow = line->getPayRule() && std::ranges::count(lowIcons, line->getPayRule()->getText()) > 0;
    return getAudioFileName(isLow ? "sound for low icon win" : "sound for high icon win");
}

// ---- The screen

void Scene::addLayers() {
    constexpr int overlay = 21, aboveTheOverlay = 22;
    Base::addLayers();
    // The strong pointer keeps the node alive between leaving its old parent and joining the new
    // one; removal could otherwise free it.
    if (const StrongPointer<Node> node = getForegroundLayer()->getChildByTag(getSlotMachineOverlayerTag())) {
        node->removeFromParent();
        getGameLayer()->addChild(node, overlay);
    }
    // Puts the frames at 22, just above the overlay at 21.
    getGameLayer()->reorderChild(getFrameLayer(), aboveTheOverlay);
}

/// On phones the machine stays where it is, without its symbols.
void Scene::setPayTableVisible(bool visible) {
    // The base goes first, since the code below asks isPayTableVisible for the resulting state and
    // then sets visibility anew.
    Base::setPayTableVisible(visible);
    if (isTablet())
        return;
    // The game layer is the parent of the frame layer, so it has to be visible for anything in it
    // to show; the frames and icons are then hidden one by one.
    getGameLayer()->setVisible(true);
    getFrameLayer()->setVisible(!isPayTableVisible());
    getIconLayer()->setVisible(!isPayTableVisible());
}
