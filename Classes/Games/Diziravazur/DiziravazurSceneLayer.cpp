/*
 * Builds a wild card's animation from three films and shows or hides the scenery that belongs to
 * free rounds. The scenery is set afresh whenever a round starts, from what the gameplay engine
 * says about that round, and is hidden once the summary popup closes. On tablets a panel in the
 * foreground layer repeats the text of the info label, and it goes before the summary comes. A
 * layer, panel or label that is absent is skipped, so a layout without them still works.
 */
#include "Classes/Games/Diziravazur/DiziravazurSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Size;
using engine::String;
using Scene = DiziravazurSceneLayer;

// ---- The wild card

Node* Scene::createWildCardAnimation(int reel, int row) {
    const Size size = getReelRect(reel).size;
    // The reel is taken to have three rows of equal height.
    const auto cellHeight = size.height / 3;
    struct {
        Film film;
        Size size;
        engine::Point anchor;
        float bottom;
    } const parts[] = {
        {{.framePathFormat = "diziravazur/wildCard/Icon/%02d.png",
          .framesCount = 48,
          .firstFrame = 0,
          .repeats = false},
         {size.width * 2.35f, cellHeight * 2.35f},
         {0.5f, 0},
         static_cast<float>(row) * cellHeight - 20},
        {{.framePathFormat = "diziravazur/wildCard/Pour/%03d.png",
          .framesCount = 101,
          .firstFrame = 0,
          .repeats = false},
         size,
         {0.5f, 0},
         0},
        {{.framePathFormat = "diziravazur/wildCard/Beer/%03d.png",
          .framesCount = 180,
          .firstFrame = 0,
          .repeats = false},
         {size.width, size.height * (isTablet() ? 1.05f : 1.1f)},
         {0.5f, 0},
         0},
    };
    // The origin of this node stands for the middle of the reel. A film that can't be created is
    // left out, so the node may have fewer than three children but is not null.
    auto* animation = Node::create();
    for (const auto& part : parts)
        if (auto* sprite = createFilm(part.film, part.size)) {
            sprite->setAnchorPoint(part.anchor);
            // Each bottom is measured from the lower edge of the reel, so half the reel's height
            // is taken off. With a reel 300 high and row 1, the icon's bottom is 100 - 20 = 80,
            // which gives y = 80 - 150 = -70.
            sprite->setPosition(0, part.bottom - size.height / 2);
            animation->addChild(sprite);
        }
    return animation;
}

void Scene::doUncommonOperationsAfterSlotMachineStopped() {
    locator()->getAudioEngine()->stopAllSoundEffects();
}

// ---- What free rounds bring with them

Node* Scene::getFreeRoundsPanel() const {
    // Answers null without a foreground layer or without the tagged child, so callers have to
    // check.
    constexpr int panelTag = 555;
    return getForegroundLayer() ? getForegroundLayer()->getChildByTag(panelTag) : nullptr;
}

void Scene::setFestivalVisible(bool visible) {
    // These are children of the game layer. The label in showFreeRoundsInfo has the tag 101 too,
    // but is looked up in the panel, so the two don't clash.
    for (const int tag : {100, 101})
        if (getLayerGame())
            setChildByTagVisible(getLayerGame(), tag, visible);
    if (Node* panel = getFreeRoundsPanel())
        panel->setVisible(visible);
}

void Scene::didStartNewRound() {
    StickyReelsSceneLayer::didStartNewRound();
    // Runs for ordinary rounds as well, which hides the scenery again if it was still showing.
    setFestivalVisible(getGameplayEngine()->isFreeRoundOfAnyKind());
    const String starts("reel_start_spin.wav");
    playSound(&starts);
}

void Scene::showFreeRoundsInfo() {
    StickyReelsSceneLayer::showFreeRoundsInfo();
    constexpr int labelTag = 101;
    auto* label = isTablet() && getFreeRoundsPanel()
                      ? engine::cast<engine::Label>(getFreeRoundsPanel()->getChildByTag(labelTag))
                      : nullptr;
    // Copied after the call of the base class, so that what this writes into the info label
    // reaches the panel too.
    if (label && getInfoLabel())
        label->setString(getInfoLabel()->getString());
}

void Scene::showFreeRoundsSummary() {
    // Just the panel goes here; the scenery in the game layer stays until the popup is closed.
    if (isTablet() && getFreeRoundsPanel())
        getFreeRoundsPanel()->setVisible(false);
    StickyReelsSceneLayer::showFreeRoundsSummary();
}

void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    setFestivalVisible(false);
    StickyReelsSceneLayer::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, shareChecked);
}

void Scene::shareMultipleInARowWinCoupon(const String*, double value) {
    // Replaces the name that the caller passes, which is ignored.
    const String coupon("DiziravazurMegaWinPublish");
    StickyReelsSceneLayer::shareMultipleInARowWinCoupon(&coupon, value);
}
