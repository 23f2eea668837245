/*
 * Gives the slot machine a second look for its high icons in free spins and chooses its sounds and
 * messages. Still icons and frame animations both pass the symbol's name through a configured
 * format before they are created. Winning symbols are joined by a round action that draws into a
 * layer of its own, which is emptied when the next round starts. Sounds depend on how long the
 * lines are, on their pay rules and on the pass of the line animation.
 */
#include "Classes/Games/DevAdiro/DevAdiroSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = DevAdiroSceneLayer;

// ---- The game

void Scene::createGUI() {
    Base::createGUI();
    playSound("devadiro_GameStartPhrase.wav");
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    // The joined symbols of the last round would otherwise stay above the reels while they spin
    // again.
    getJoinedIconsLayer()->removeAllChildren();
}

// ---- The best symbols

static const String* fill(const String* format, const String* name) {
    // Without a format the name stays as it is; with "%s_wild" the name "hat" becomes "hat_wild".
    return format ? String::create(engine::formatText(format->getText(), name->getCString())) : name;
}

Sprite* Scene::getIcon(const String* name, bool sized, float scale) {
    const bool isOther = name && isHighIconsWildMode() && isHighIcon(getPayRuleByIconName(name));
    Sprite* icon = Base::getIcon(isOther ? fill(getWildIconsStaticFormat(), name) : name, sized, scale);
    // The picture has another name, but the tag is still that of the plain symbol, so code that
    // goes by tags finds it as before.
    if (isOther)
        icon->setTag(getIconTag(name));
    return icon;
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    if (symbol && isHighIconsWildMode() && isHighIcon(getPayRuleByIconName(symbol->getName())))
        if (auto* animation = createSymbolAnimation(fill(getIconAnimationAssociationWildFormat(), symbol->getName()),
                                                    false, getLineDrawerBlinkStayDuration(), 1))
            return animation;
    return Base::getFrameAnimationIcon(reel, row);
}

Scene::RoundActions Scene::getRoundActions() {
    return {{"JoinedSymbols", [this] { return joinedSymbols.show(getJoinedIconsLayer()); }}};
}

// ---- Symbols that have landed

Sprite* Scene::createHighlight() {
    if (!getIconHighlightAnimation())
        return nullptr;
    auto* highlight = getResourceProvider()->createSpriteWithOptions(getIconHighlightAnimation(), getIconSize(),
                                                                     getAnimatedIconSize(), 1, -1);
    // The centred anchor lets createBonusAppearedAnimation place the highlight by the middle of
    // the symbol.
    highlight->setAnchorPoint(0.5f, 0.5f);
    return highlight;
}

Node* Scene::createBonusAppearedAnimation() {
    auto* symbol = createSymbolAnimation(getBonusIconName(), true, getLineDrawerBlinkStayDuration(), 1);
    auto* highlight = createHighlight();
    // If only one of the two exists it is used alone; if neither does, the result is null.
    if (!symbol || !highlight)
        return symbol ? symbol : highlight;
    highlight->setPosition(symbol->getContentSize().width / 2, symbol->getContentSize().height / 2);
    // As a child the highlight is scaled along with the symbol, so that scale is divided out
    // first: 1.2 inside a symbol at 0.8 becomes 1.5, which shows as 1.2 again.
    highlight->setScale(highlight->getScaleX() / symbol->getScaleX(), highlight->getScaleY() / symbol->getScaleY());
    symbol->addChild(highlight);
    return symbol;
}

// ---- The win

String* Scene::getSoundAnimateAllWinningLines() const {
    const auto* lines = getWinningLines();
    const auto all = lines ? lines->all<WinningLine>() : std::vector<WinningLine*>();
    // The search goes from the last line back, and the first line met with four or five icons
    // decides. Counts of 3, 5, 3 give the sound for five; with only threes the base chooses.
    for (auto line = all.rbegin(); line != all.rend(); ++line)
        if (const int count = (*line)->getSequenceCounter(); count == 4 || count == 5)
            return count == 4 ? getSoundFor4Icons() : getSoundFor5Icons();
    return Base::getSoundAnimateAllWinningLines();
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    auto* own = line->getPayRule() ? getPaylineAudio()->get<String>(line->getPayRule()->getText()) : nullptr;
    // A line of high icons without a sound of its own yields null, not the low sound;
    // willAnimateWinningLineWithFrames adds the sound for high icons itself.
    return own || isHighIcon(line->getPayRule()) ? own : getSoundLowIcons();
}

/// Each line is heard once. When all show together first, they have their own sound before.
void Scene::willAnimateWinningLineWithFrames(int index, int iteration, Pairs*) {
    const bool showsAllFirst = needToAnimateAllWinningLinesSimultaneously(0);
    const auto* line = getWinningLine(index);
    if (iteration == 0 && !showsAllFirst)
        return playSound(getSoundWin());
    // If all lines show together first, the single lines are heard in iteration 0. If not,
    // iteration 0 has the win sound and the lines follow in iteration 1. Later iterations are
    // silent.
    if (!line || iteration != (showsAllFirst ? 0 : 1))
        return;
    if (getPlayWildWithItherSounds() && line->getWithWild())
        playSound(getSoundWildCardAnimation());
    playSound(getSoundOfLine(line));
    if (isHighIcon(line->getPayRule()))
        playSound(getSoundHighIcons());
}

// ---- Free spins

void Scene::handleScatterInScatter() {
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "Popup", "ScatterInScatter");
    const auto* text = settings->getString(nullptr, "ScatterInScatter_MotivationLabel");
    // The message needs both a text and the switch in the configuration; lacking either, the base
    // handles the new free spins.
    if (!text || !settings->getBool(false, "showMotivationLabel"))
        return Base::handleScatterInScatter();
    showRetriggerMessage({.label = getMessageScatterInScatter(),
                          .node = getMessageScatterInScatterCCB(),
                          .timeline = "Scatter in scatter message",
                          .text = text->getText(),
                          .seconds = settings->getFloat(0, "ScatterInScatter_MotivationLabel_AnimationDuration"),
                          .sound = settings->getString(nullptr, "SoundEffectName")});
}

Scene::Nodes Scene::getNodesHiddenByInfoLayer() const {
    constexpr int logoContainer = 2901, logo = 1;
    const Node* container = isTablet() ? getChild(getForegroundLayer(), logoContainer) : nullptr;
    // Off tablets, or without the container, the list holds a single null entry and is not empty.
    return {container ? container->getChildByTag(logo) : nullptr};
}

void Scene::setInfoLayerVisible(bool visible) {
    Base::setInfoLayerVisible(visible);
    const auto* key =
        getConfiguration()->getString(nullptr, "Game", "LocalizationKeys", "MainGame", "FreeSpinsLocalizationKey");
    // The tag path is checked before the label is asked for, so a layout that configures none is
    // left alone.
    if (!visible || !getConfiguration()->getTagPath(nullptr, "Game", "InfoLayer", "TagPaths", "ScatterModeNameLabel") ||
        !getScatterModeNameLabel())
        return;
    const auto* text = locator()->getLocalizer()->getString(key);
    getScatterModeNameLabel()->setString(text ? text->getCString() : "Scatter");
}
