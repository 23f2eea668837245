#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include <algorithm>

#include "Classes/Features/Jackpots/JackpotLayer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"

using engine::Array;
using engine::Dictionary;
using engine::Layer;
using engine::Node;
using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::String;
using Base = SlotMachineBasedGameSceneLayer;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

// ---- The GUI

void Scene::createGUI() {
    Base::createGUI();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    if (getWinFieldUpdateCCB())
        getWinFieldUpdateCCB()->setVisible(false);
    setInfoLayerVisible(false);
}

void Scene::updateGUI() {
    Base::updateGUI();
    if (getLogoHintsData().dependOnSecondsInsteadOfRounds)
        repeatLogoHints();
}

void Scene::onEnterTransitionDidFinish() {
    const auto* round = getGameplay()->getCurrentRound();
    const bool comesFromBonus = round && round->getBonusCompleted();
    Base::onEnterTransitionDidFinish();
    if (comesFromBonus && getLogoHintsData().dependOnSecondsInsteadOfRounds)
        repeatLogoHints();
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    unschedule(&Scene::updateWinNow);
    stopWinFieldUpdateAnimation();
    if (!getLogoHintsData().dependOnSecondsInsteadOfRounds)
        updateLogoHintsPanel();
}

void Scene::setInfoLayerVisible(bool visible) {
    Base::setInfoLayerVisible(visible);
    if (getLogoHintsContainerNode())
        getLogoHintsContainerNode()->setVisible(!visible);
    if (std::exchange(infoLayerVisible, visible) == visible || !getInfoLayer())
        return;
    const auto* timeline = visible ? getInfoLayerTimelineName_Show() : getInfoLayerTimelineName_Hide();
    if (timeline && CCBUtils::runTimeline(getInfoLayer(), timeline, false) > 0)
        getInfoLayer()->setVisible(true);
}

// ---- The machine

Point Scene::getFramePositionWithoutReelCorrection(int reel, int row) const {
    const Size cell = getCellSize(), icon = getIconSize();
    return {static_cast<float>(reel) * cell.width + (cell.width - icon.width) / 2,
            static_cast<float>(row) * cell.height + (cell.height - icon.height) / 2};
}

Point Scene::getFramePosition(int reel, int row) {
    return getFramePositionWithoutReelCorrection(reel, row) + slotMachineGetReelPositionOffset(nullptr, reel);
}

Array* Scene::getCustomSlotMachinePositionedLayers() const {
    auto* layers = Base::getCustomSlotMachinePositionedLayers();
    if (!layers)
        layers = Array::create();
    layers->addObject(getIconLayer());
    return layers;
}

Array* Scene::getLayersToMoveDuringTournamentBarShifting() const {
    auto* layers = Base::getLayersToMoveDuringTournamentBarShifting();
    const std::pair<Node*, bool> choices[] = {
        {getForegroundLayer(), foregroundShouldSlide()},
        {getControlBar(), controlBarShouldSlide() && !controlBarUseUnifiedDesign()},
        {getJackpotLayer(), jackpotLayerShouldSlide()}};
    for (const auto& [layer, slides] : choices) {
        if (!slides)
            layers->removeObject(layer);
        else if (layer && !layers->containsObject(layer))
            layers->addObject(layer);
    }
    return layers;
}

Layer* Scene::createMachineLayer(int order) {
    auto* layer = Layer::create();
    layer->setPosition(getSlotMachinePosition());
    layer->setContentSize(getSlotMachineSize());
    getGameLayer()->addChild(layer, order);
    return layer;
}

Node* Scene::createReelLayout(const char* layout, int reel) const {
    auto* node = Layer::create();
    const String type("ccb");
    const engine::Rect rect = getReelRect(reel);
    if (auto* provider = InterfaceProviderFactory::create(String::create(layout), &type)) {
        node->setContentSize(provider->getLayoutSize());
        provider->layoutAsSinglePage(node, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
        node->setSizeScaled(rect.size);
    }
    node->setPosition(rect.origin);
    return node;
}

void Scene::replaceSymbolsOfReel(int reel, Sprite* picture) {
    const int topRow = getVisibleRowsCount() - 1;
    for (int row = 0; row < topRow; ++row)
        setIconInTheLastLotteriesReceived(Sprite::create(), reel, row);
    setIconInTheLastLotteriesReceived(picture, reel, topRow);
}

// ---- Symbols by their pay rules

String* Scene::findSpecialIconName(const char* payRule) const {
    const String rule(payRule);
    auto* name = getIconNameByPayRule(&rule);
    return name ? name : String::createWithFormat("%s%s", getGamePrefix(), payRule);
}

String* Scene::getBonusIconName() const {
    return lazyAssignmentFunc(bonusIconName, this, &Scene::lazyBonusIconName);
}

String* Scene::getScatterIconName() const {
    return lazyAssignmentFunc(scatterIconName, this, &Scene::lazyScatterIconName);
}

// ---- Reels that go crazy

int Scene::getCountOfSymbolsRequiredToGoCrazy(const String* payRule) const {
    int required = getReelsCount();
    const auto* data = getGameplay()->getGameplayData();
    if (data && data->getPayTable())
        for (const auto* item : data->getPayTable()->all<PayTableItem>())
            if (payRule->isEqual(item->getName()) && item->getCount() <= required)
                required = item->getCount() - 1;
    return required;
}

int Scene::getCountOfSymbolsPresentBeforeReelStop(const String* name, int reel) const {
    return getCoordinates(name)->selectAllWhereFirstIsBetween(0, reel - 1)->count();
}

bool Scene::willReelGoCrazy(int reel) const {
    if (reel <= 0 || reel >= getReelsCount())
        return false;
    if (!isSlotMachineGeneralPurpose()) {
        const auto place = static_cast<std::size_t>(reel);
        return place < getReelsStoppingData().size() && getReelsStoppingData()[place].goesCrazy;
    }
    for (const auto* rule : getGoingCrazyActivatingPayRules()->all<String>()) {
        if (shouldIgnoreGoingCrazyActivatingPayRule(rule, reel))
            continue;
        const auto* name = getIconNameByPayRule(rule);
        if (!name)
            engine::log("No Pay Table entries found for pay rule: '%s'", rule->getCString());
        else if (getCountOfSymbolsPresentBeforeReelStop(name, reel) >= getCountOfSymbolsRequiredToGoCrazy(rule))
            return true;
    }
    return false;
}

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    return isGoingCrazyModeEnabled() ? getGoingCrazyReelStoppingGap()
                                     : Base::getReelStoppingGapInNonStoppingMode(machine, reel);
}

void Scene::startGoingCrazyAnimation(int reel) {
    if (!goingCrazyAllowedOnMultipleReels())
        stopGoingCrazyAnimation();
    const int last = goingCrazyStartsOnMultipleReels() ? getReelsCount() - 1 : reel;
    for (; reel <= last && reel < getReelsCount(); ++reel) {
        Base::startGoingCrazyAnimation(reel);
        if (crazyReels[reel].empty())
            addCrazyEffect(reel);
        for (const auto& node : crazyReels[reel])
            node->setVisible(true);
    }
}

Sprite* Scene::makeReelAnimation(const String* descriptor, int reel) {
    const engine::Rect rect = getReelRect(reel);
    auto* animation = makeAnimationWithString(descriptor, rect.size, rect.size, ResourceProvider::repeatForever);
    animation->setPosition(rect.origin);
    return animation;
}

Node* Scene::createGoingCrazyForeground(int reel) {
    auto* foreground = makeReelAnimation(getGoingCrazyForegroundData(), reel);
    if (!goingCrazyShouldHaveMirror())
        return foreground;
    auto* mirrored = makeReelAnimation(getGoingCrazyForegroundData(), reel);
    mirrored->setAnchorPoint(1 - mirrored->getAnchorPoint().x, mirrored->getAnchorPoint().y);
    mirrored->setScaleX(-mirrored->getScaleX());
    auto* both = Node::create();
    both->setContentSize(getSlotMachineSize());
    both->addChild(foreground);
    both->addChild(mirrored);
    return both;
}

void Scene::addCrazyEffect(int reel) {
    auto& nodes = crazyReels[reel];
    Node* foreground = createGoingCrazyForeground(reel);
    getGoingCrazyForegroundLayer()->addChild(foreground);
    nodes.emplace_back(foreground);
    if (!goingCrazyShouldHaveBackground())
        return;
    const engine::Rect rect = getReelRect(reel);
    auto* background = makeReelAnimation(getGoingCrazyBackgroundData(), reel);
    background->setAnchorPoint(0.5f, 0.5f);
    background->setPosition(rect.midX(), rect.midY());
    getGoingCrazyBackgroundLayer()->addChild(background);
    nodes.emplace_back(background);
}

void Scene::removeCrazyEffect(int reel) {
    for (const auto& node : crazyReels[reel])
        node->removeFromParent();
    crazyReels[reel].clear();
}

void Scene::stopGoingCrazyAnimation() {
    Base::stopGoingCrazyAnimation();
    for (int reel = 0; reel < getReelsCount(); ++reel)
        removeCrazyEffect(reel);
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    removeCrazyEffect(reel);
}

void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    const bool wasCrazy = isGoingCrazyModeEnabled();
    Base::slotMachineReelStopped(machine, reel);
    if (wasCrazy && isSlotMachineGeneralPurpose() && isGoingCrazyModeEnabled() && willReelGoCrazy(reel + 1) &&
        !isStopping())
        playSound(getSoundGoingCrazy(), "SOUND_GROUP_DEFAULT");
}

// ---- Symbols that stay

int Scene::getStickyIconsTagGroupOffset() const {
    int digits = 0;
    for (int cells = getReelsCount() * getVisibleRowsCount(); cells > 0; cells /= 2)
        ++digits;
    return digits + 1;
}

static int stickyTag(const Scene* scene, int cell, int group) {
    return cell | (group << scene->getStickyIconsTagGroupOffset());
}

Sprite* Scene::getStickyIcon(int cell, int group) {
    return engine::cast<Sprite>(getStickyIconsLayer()->getChildByTag(stickyTag(this, cell, group)));
}

Sprite* Scene::getStickyIcon(int cell, int group, StickyIconFactory factory, bool replace) {
    if (Sprite* icon = getStickyIcon(cell, group)) {
        if (!replace)
            return icon;
        icon->removeFromParent();
    }
    Sprite* icon = (this->*factory)(cell % getReelsCount(), getVisibleRowsCount() - cell / getReelsCount() - 1);
    setStickyIconWithoutCheck(cell, group, icon);
    return icon;
}

void Scene::setStickyIcon(int cell, int group, Sprite* icon) {
    if (Sprite* old = getStickyIcon(cell, group))
        old->removeFromParent();
    setStickyIconWithoutCheck(cell, group, icon);
}

void Scene::setStickyIconWithoutCheck(int cell, int group, Sprite* icon) {
    if (!icon)
        return;
    icon->setPosition(
        Base::getIconPosition(cell % getReelsCount(), getVisibleRowsCount() - cell / getReelsCount() - 1));
    getStickyIconsLayer()->addChild(icon, group, stickyTag(this, cell, group));
}

Array* Scene::getStickyIconNames() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const auto* respin = spin && spin->getData() ? spin->getData()->getRespinParams() : nullptr;
    return respin ? respin->getStickyIconNames() : nullptr;
}

bool Scene::isLotterySticky(const GameLottery* symbol) const {
    return symbol && symbol->getName() && getStickyIconNames() &&
           getStickyIconNames()->containsObject(symbol->getName());
}

Point Scene::offsetForStickyIcon(int reel, int row) const {
    const auto* state = getCurrentMatrixState();
    const auto* symbol =
        state && state->getIcons()
            ? state->getIcons()->at<GameLottery>(static_cast<std::size_t>(reel + row * getReelsCount()))
            : nullptr;
    if (!symbol || !getStickyIconsOffsets())
        return {};
    for (const auto* key : {symbol->getName(), getPayRuleByIconName(symbol->getName())})
        if (const auto* offset = key ? getStickyIconsOffsets()->get<String>(key->getText()) : nullptr)
            return StringUtils::stringToPoint(offset);
    return {};
}

// ---- The logo and its hints

Node* Scene::lazyLogoHintsContainerNode() const {
    const auto* path =
        getConfiguration()->getTagPath(nullptr, "Game", "SlotMachine", "LogoHintContainer", "LogoHintsPanelTagPath");
    if (!path)
        return nullptr;
    if (getConfiguration()->getBool(false, "Game", "SlotMachine", "LogoHintContainer", "LiesOnControlBar"))
        return NodeUtils::getChildByTagPath(getControlBar(), path);
    Node* found = NodeUtils::getChildByTagPath(getLayerGame(), path);
    return found ? found : NodeUtils::getChildByTagPath(getForegroundLayer(), path);
}

Node* Scene::getLogoHintsContainerNode() const {
    return lazyAssignmentFunc(logoHintsContainerNode, this, &Scene::lazyLogoHintsContainerNode);
}

LogoHintsData Scene::lazyLogoHintsData() const {
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "SlotMachine", "LogoHintContainer");
    const auto* container = getLogoHintsContainerNode();
    if (container && settings->getBool(false, "UseCascadeOpacity"))
        for (auto* child : container->getChildren()->all<Node>())
            NodeUtils::enableCascadeOpacityInTree(child, true);
    return {.logoContainerTag = settings->getInt(0, "LogoContainerTag"),
            .hintsCount = container ? static_cast<int>(container->getChildrenCount()) - 1 : 0,
            .roundsHintStays = settings->getInt(0, "RoundsHintStays"),
            .roundsBetweenHints = settings->getInt(0, "RoundsBetweenHints"),
            .roundsBetweenCycles = settings->getInt(0, "RoundsBetweenCycles"),
            .crossfadeDuration = settings->getFloat(0, "CrossfadeDuration"),
            .dependOnSecondsInsteadOfRounds = settings->getBool(false, "DependOnSecondsInsteadOfRounds"),
            .secondsBetweenHints = settings->getFloat(5, "SecondsBetweenHints")};
}

const LogoHintsData& Scene::getLogoHintsData() const {
    return lazyAssignmentFunc(logoHintsData, this, &Scene::lazyLogoHintsData);
}

Node* Scene::getLogo() const {
    const auto* container = getLogoHintsContainerNode();
    return container ? container->getChildByTag(getLogoHintsData().logoContainerTag) : nullptr;
}

std::vector<Node*> Scene::getHints() const {
    const auto* container = getLogoHintsContainerNode();
    auto hints = container ? container->getChildren()->all<Node>() : std::vector<Node*>();
    std::erase(hints, getLogo());
    return hints;
}

void Scene::repeatLogoHints() {
    unschedule(&Scene::takeLogoHintsTurn);
    schedule(&Scene::takeLogoHintsTurn, getLogoHintsData().secondsBetweenHints);
}

void Scene::crossfade(Node* node, bool comes) const {
    if (!node)
        return;
    const float duration = getLogoHintsData().crossfadeDuration;
    node->runAction(
        comes ? engine::Sequence::create({engine::SetVisible::create(true), engine::FadeIn::create(duration)})
              : engine::Sequence::create({engine::FadeOut::create(duration), engine::SetVisible::create(false)}));
}

void Scene::updateLogoHintsPanel() {
    const auto hints = getHints();
    if (getGameplay()->isCurrentRoundFreeOrScatter() || hints.empty())
        return;
    if (hintRoundsLeft > 0) {
        --hintRoundsLeft;
        return;
    }
    const auto& data = getLogoHintsData();
    hintShown = !hintShown;
    crossfade(getLogo(), !hintShown);
    crossfade(hints[currentHint], hintShown);
    if (hintShown) {
        hintRoundsLeft = data.roundsHintStays - 1;
        return;
    }
    currentHint = (currentHint + 1) % hints.size();
    hintRoundsLeft = (currentHint == 0 ? data.roundsBetweenCycles : data.roundsBetweenHints) - 1;
}
