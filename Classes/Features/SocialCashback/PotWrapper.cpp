/*
 * Dresses a pot's node in the colour of a seat and plays its animations. init stores the node, the
 * pot and the colour, and initializeGUI paints the pictures and the glow from them. runAnimation
 * answers how long the movement takes, so that a caller can time what follows. Opening also starts
 * a burst of its own next to the pot's timeline.
 */
#include "Classes/Features/SocialCashback/PotWrapper.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Nodes/Sprite.h"

using engine::Sprite;
using engine::String;

namespace SCMGVurivezuriVavur {

bool PotWrapper::init(engine::Node* potNode, SocialCashbackMiniGamePot* newPot, PlayerType type,
                      QuellarGameConfiguration* configuration) {
    if (!potNode || !newPot)
        return false;
    potCCB = potNode;
    pot = newPot;
    colorType = type;
    setConfiguration(configuration);
    // Comes last because it reads colorType and looks for its nodes under potCCB.
    initializeGUI();
    return true;
}

void PotWrapper::initializeGUI() {
    constexpr int halves = 2;
    if (auto* pictures = getPotTypesNode()) {
        // Clears the node first, so painting again does not stack pictures.
        pictures->removeAllChildren();
        for (int half = 1; half <= halves; ++half) {
            auto* sprite = locator()->getResourceProvider()->createSprite(
                engine::format("SCMG_vurivezuriVavur/main/common/pot/%s/%02d.png", colorNameOf(colorType), half));
            // Both halves get the whole size of the node and start at its corner, so they lie over
            // each other.
            sprite->setSizeScaled(pictures->getContentSize());
            sprite->setIgnoreAnchorPointForPosition(true);
            pictures->addChild(sprite);
        }
    }
    if (getGlowSprite())
        getGlowSprite()->setColor(colorOf(colorType));
    setHighlighted(false);
}

void PotWrapper::setHighlighted(bool highlighted) {
    if (getGlowSprite())
        getGlowSprite()->setVisible(highlighted);
}

bool PotWrapper::isTouchInside(const engine::Touch* touch) const {
    const auto* parent = potCCB->getParent();
    // The bounding box is in the parent's coordinates, so the touch is converted to them too. A
    // pot without a parent is not hit.
    return parent && potCCB->getBoundingBox().containsPoint(parent->convertTouchToNodeSpace(touch));
}

float PotWrapper::runTimeline(const char* name) {
    potCCB->setVisible(true);
    return CCBUtils::runTimeline(potCCB, String::create(name), false);
}

float PotWrapper::runAnimation(GamePotAnimationType type) {
    constexpr float shakingTime = 5;
    switch (type) {
        case GamePotAnimationType::Default:
            return runTimeline("Default Timeline");
        case GamePotAnimationType::Appearing:
            return runTimeline("Appearing Timeline");
        case GamePotAnimationType::Shake:
            // The shake's strength follows the pot's height: 200 high gives 2.
            potCCB->runAction(
                engine::Repeat::create(Shake::create(shakingTime, 0.01f * potCCB->getContentSize().height, 1)));
            return shakingTime;
        case GamePotAnimationType::Open:
            explode();
            return runTimeline("Opening Timeline");
    }
    return 0;
}

void PotWrapper::explode() {
    constexpr int frames = 9;
    constexpr int framesPerSecond = 30;
    constexpr float delay = 0.1f;
    const auto* model = getExplosionModel();
    if (!model || !model->getParent())
        return;
    auto* provider = locator()->getResourceProvider();
    // The second format is passed as text, so "%02d.png" survives this call and takes the frame
    // number later, 1 giving "01.png".
    const std::string format =
        engine::format("SCMG_vurivezuriVavur/animations/pot_explosion/%s/%s", colorNameOf(colorType), "%02d.png");
    auto* explosion = provider->createSprite(engine::formatText(format, 1));
    // The model only lends its size and place; sharing its parent makes the copied position valid.
    explosion->setSizeScaled(model->getSizeScaled());
    explosion->setPosition(model->getPosition());
    model->getParent()->addChild(explosion);
    explosion->runAction(engine::Sequence::create({engine::DelayTime::create(delay),
                                                   provider->createFilmRound({format, frames, framesPerSecond}),
                                                   engine::RemoveSelf::create()}));
}

}  // namespace SCMGVurivezuriVavur
