#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"

#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"

using engine::Array;
using engine::Node;
using engine::Sprite;
using engine::String;
using Scene = AbstractSlotMachineBasedGameSceneLayer;

// ---- Names

Array* Scene::getIconNames() const {
    return lazyAssignmentFunc(iconNames, this, &Scene::lazyIconNames);
}

int Scene::getIconTag(const String* name) const {
    const auto* names = getIconNames();
    const std::size_t index = names && name ? names->indexOfObject(name) : Array::notFound;
    return index == Array::notFound ? -1 : static_cast<int>(index);
}

String* Scene::getIconNameByTag(int tag) const {
    return getIconNames() && tag >= 0 ? getIconNames()->at<String>(static_cast<std::size_t>(tag)) : nullptr;
}

String* Scene::getRandomIconName(int) const {
    const auto* names = getIconNames();
    return names && !names->isEmpty() ? names->at<String>(static_cast<std::size_t>(engine::lrand48()) % names->count())
                                      : nullptr;
}

// ---- Pictures

String* Scene::getIconNamePrefix() const {
    return blurredIconRequested && getBlurredIconNamesPrefix() ? getBlurredIconNamesPrefix() : getSharpIconNamePrefix();
}

Sprite* Scene::getIcon(const String* name, bool sized, float scale) {
    return getIcon(name, getIconNamePrefix(), sized, scale);
}

Sprite* Scene::getIcon(const String* name, const String* prefix, bool sized, float scale) {
    if (!name)
        return Sprite::create();
    auto* icon = getResourceProvider()->createSprite((prefix ? prefix->getText() : "") + name->getText() + ".png");
    if (!icon || !icon->getDisplayFrame())
        return Sprite::create();
    if (sized)
        icon->setSizeScaled(getIconSize() * scale);
    icon->setTag(getIconTag(name));
    return icon;
}

// ---- In the machine's cells

void Scene::addIcon(Node* cell, Sprite* icon) {
    if (!icon)
        return;
    icon->removeFromParent();
    cell->addChild(icon, 1);
    icon->setPosition(cell->getContentSize().width / 2, cell->getContentSize().height / 2);
    containerZOrderChange(cell, getIconZOrder(icon->getTag()));
    cell->setTag(icon->getTag());
}

void Scene::containerZOrderChange(Node* cell, int order) {
    cell->setZOrder(order);
}

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, Node* cell, int, int) {
    addIcon(cell, getIcon(getRandomIconName(0)));
}

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, Node* cell, int reel) {
    const float delay = getIconBlurFadeDelay(reel), duration = getIconBlurFadeDuration(reel);
    const String* name = getRandomIconName(reel);
    if (delay == 0 && duration <= 0)
        return addIcon(cell, getPassingIcon(name, reel));
    if (!name)
        return;
    Sprite* blurred = getPassingIcon(name, reel);
    if (!isEnableFadeInOutStates())
        return addIcon(cell, blurred);
    Sprite* sharp = getIcon(name);
    addIcon(cell, sharp);
    addIcon(cell, blurred);
    blur.fade(reel, sharp, blurred,
              {.delay = delay,
               .progressDuration = getProgressDuration(reel),
               .duration = duration,
               .blurredDuration = getIconBluredFadeDuration(),
               .startOpacity = getStartIconBluredOpacity(),
               .endOpacity = getEndsIconBluredOpacity()});
}

// ---- They blur while their reel runs

bool Scene::isPassingIconBlurred(int reel) const {
    return getBlurredIconNamesPrefix() && !blur.isResultRequested(reel);
}

Sprite* Scene::getPassingIcon(const String* name, int reel) {
    blurredIconRequested = isPassingIconBlurred(reel);
    Sprite* icon = getIcon(name);
    blurredIconRequested = false;
    return icon;
}

void Scene::willStartNewRound() {
    for (int reel = 0; reel < getReelsCount(); ++reel)
        slotMachineReelStartAccelerating(getSlotMachineLayer(), reel);
    engine::log("Interim>> BluringStateStart");
    QuellarGameSceneLayer::willStartNewRound();
}

void Scene::slotMachineReelStartAccelerating(::SlotMachineLayer*, int reel) {
    blur.setResultRequested(reel, false);
    blur.enter(reel, BluringStateStart);
}

void Scene::slotMachineReelStartFastStop(::SlotMachineLayer*, int reel) {
    blur.enter(reel, BluringStateFastStop);
}

void Scene::showBlurProgress(int reel) {
    if (getIconBluringState(reel) != BluringStateStart)
        return;
    blur.enter(reel, BluringStateProgress);
    engine::log("Interim>> BluringStateProgress");
}
