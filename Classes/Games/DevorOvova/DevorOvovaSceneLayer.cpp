/*
 * Runs the sun wheel, the win animations and the closing popup of a slot game on top of the base
 * scene layer. When the scene is entered and its layers configured, the wheel's timelines start
 * and the face is shown; a counting win may hide the face until stopWinFieldUpdateAnimation brings
 * it back. Winning cells go through isSpecialWin, which decides between the two-layer films
 * configured here and the base's own icon. The set animatedCells links these calls within a round,
 * so it has to be emptied when a new round starts. Free rounds that won nothing end in a popup of
 * their own.
 */
#include "Classes/Games/DevorOvova/DevorOvovaSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Games/DevorOvova/DevorOvovaNoSummaryPopupLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Dictionary;
using engine::Node;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = DevorOvovaSceneLayer;

// They are static because their addresses are handed to the lookups by name below, and so stay
// valid for the whole run.
static const String bonus("Bonus"), scatter("Scatter");

// ---- The wheel

static void run(Node* node, const String* timeline) {
    // A wheel part that was not found is skipped, so a layout may lack the sun, the frame or the
    // title.
    if (node)
        CCBUtils::runTimeline(node, timeline, false);
}

static void setShown(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

void Scene::setupDevorOvovaAnimation() {
    run(getDevorOvovaSun(), getFaceCCBTimeline());
    run(getDevorOvovaFrame(), getFaceCCBTimeline());
    run(getTitleAnimatedCCB(), getTitleCCBTimeline());
    setShown(getDevorOvovaFace(), true);
}

// The base goes first, so that the order of the line layer set here is the one that stays.
void Scene::configureLayers() {
    Base::configureLayers();
    getLineLayer()->setZOrder(11);
    setupDevorOvovaAnimation();
}

// Entering again may find a count-up still running, so the wheel is restarted and the side
// animations are stopped and hidden before the base carries on.
void Scene::onEnterTransitionDidFinish() {
    setMistVisible(false);
    setupDevorOvovaAnimation();
    stopWinFieldUpdateAnimation();
    Base::onEnterTransitionDidFinish();
}

// Cleared before the base starts the round, so that an icon the base may ask for already counts as
// new.
void Scene::didStartNewRound() {
    animatedCells.clear();
    Base::didStartNewRound();
}

// ---- While the win counts up

std::vector<Node*> Scene::getWinUpdateCCBs() const {
    const auto isConfigured = [this](const char* key) {
        return getConfiguration()->getTagPath(nullptr, "Game", "SlotMachine", key) != nullptr;
    };
    // Left and right come as a pair: if either path is not configured the list stays empty, and
    // the tablet nodes below are left out too.
    std::vector<Node*> nodes;
    if (isConfigured("LeftWinAnimationUpdateCCBTagPath") && isConfigured("RightWinAnimationUpdateCCBTagPath"))
        nodes = {getLeftWinUpdateCCB(), getRightWinUpdateCCB()};
    if (!nodes.empty() && isTablet() && isConfigured("TopWinAnimationUpdateCCBTagPath"))
        nodes.push_back(getTopWinUpdateCCB());
    if (!nodes.empty() && isTablet() && isConfigured("TitleWinAnimationUpdateCCBTagPath"))
        nodes.push_back(getTitleWinUpdateCCB());
    // Nulls go last, because the checks above ask whether the pair is configured, not whether its
    // nodes were found. With the left node missing on a phone, the right one is still returned.
    // Callers can therefore use each node unchecked.
    std::erase(nodes, nullptr);
    return nodes;
}

void Scene::startWinFieldUpdateAnimation() {
    for (Node* node : getWinUpdateCCBs()) {
        node->setVisible(true);
        run(node, getWinUpdateCCBTimeline());
    }
    // The face makes way when a line pays by the Bonus rule, or when there are three scatters and
    // at least one winning line. With no lines any_of is false, so three scatters alone leave the
    // face visible.
    const auto lines = getWinningLines() ? getWinningLines()->all<WinningLine>() : std::vector<WinningLine*>();
    const bool hasThreeScatters = getCoordinates(&scatter)->count() == 3;
    if (std::any_of(lines.begin(), lines.end(),
                    [&](const WinningLine* line) { return hasThreeScatters || bonus.isEqual(line->getPayRule()); }))
        setShown(getDevorOvovaFace(), false);
}

void Scene::stopWinFieldUpdateAnimation() {
    for (Node* node : getWinUpdateCCBs()) {
        node->stopAllActions();
        node->setVisible(false);
    }
    setShown(getDevorOvovaFace(), true);
}

// ---- Symbols that win

Pairs* Scene::getCoordinates(int kind) const {
    if (kind == LotteryKind::Scatter)
        return getCoordinates(&scatter);
    if (kind != LotteryKind::Bonus)
        return Base::getCoordinates(kind);
    // The name overload looks for the symbol itself, while this overload by kind falls back to
    // scatters. Code that must tell the two apart has to ask by name, as getBonusShareCouponName
    // does.
    auto* cells = getCoordinates(&bonus);
    return cells->empty() ? getCoordinates(&scatter) : cells;
}

// For three pay rules this narrows the highlight to the cells that really hold the paying symbol:
// a Cherry line keeps those of its selected cells where L1 lies. A null line, a line without a pay
// rule, another rule or an empty intersection falls through to the base.
Pairs* Scene::getCoordinatesOfIconsToHighlight(const WinningLine* line) const {
    static const std::pair<std::string_view, const char*> symbols[] = {
        {"Cherry", "L1"}, {"Bonus", "Bonus"}, {"AnywhereBonus", "Scatter"}};
    const Pairs* all = line && line->getPayRule() ? getCoordinates(line) : nullptr;
    for (const auto& [payRule, symbol] : symbols)
        if (const String name(symbol); all && line->getPayRule()->getText() == payRule)
            if (auto* cells = all->selectPairsBetween(0, 2)->intersectionWith(getCoordinates(&name)); !cells->empty())
                return cells;
    return Base::getCoordinatesOfIconsToHighlight(line);
}

/// Three equal sevens, or several bonus symbols, shine by themselves.
Sprite* Scene::getIconForegroundAnimationSprite(const Pairs* cells) {
    // Null tells the caller that there is no extra foreground sprite. H1, H1, H1 gives sevens = 3
    // and so null; H1, H2, H1 gives 2 and goes to the base, as does a line of three L1.
    int bonuses = 0, sevens = 0;
    const String* first = nullptr;
    for (const auto& [reel, row] : *cells) {
        const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
        const auto* name = symbol ? symbol->getName() : nullptr;
        if (!name)
            continue;
        // The first named symbol is the measure for the rest, so sevens reaches 3 only if the
        // cells are equal to it. Cells without a name are skipped but still count in
        // cells->count().
        first = first ? first : name;
        bonuses += bonus.isEqual(name);
        sevens +=
            first->isEqual(name) && (name->getText() == "H1" || name->getText() == "H2" || name->getText() == "H3");
    }
    const bool areSevens = cells->count() == 3 && sevens == 3;
    return areSevens || bonuses >= 2 ? nullptr : Base::getIconForegroundAnimationSprite(cells);
}

// A cell is special if it is one of exactly three scatters, or lies on a winning line whose pay
// rule is in the list. These are names of pay rules, not of symbols, so they must match the
// configured rules letter for letter.
bool Scene::isSpecialWin(int reel, int row) const {
    static constexpr std::string_view payRules[] = {"7 Red", "7 Blue", "7 Yellow", "Bonus"};
    const auto* scatters = getCoordinates(&scatter);
    if (scatters->count() == 3 && scatters->contains(reel, row))
        return true;
    const auto lines = getWinningLines() ? getWinningLines()->all<WinningLine>() : std::vector<WinningLine*>();
    return std::any_of(lines.begin(), lines.end(), [&](const WinningLine* line) {
        const auto* cells = getCoordinates(line);
        return cells && cells->contains(reel, row) && line->getPayRule() &&
               std::ranges::count(payRules, line->getPayRule()->getText()) > 0;
    });
}

// The offset cuts frames off the start: with Frames 24, Index 1 and offset 10, the film has 14
// frames and begins at frame 11. An offset beyond the length gives 0 frames, not a negative count.
// Without a film or its name the result is null, which callers check.
Sprite* Scene::createFrameAnimationSpriteWithOffset(const Dictionary* film, int offset, bool loop) const {
    const auto* name = film ? film->get<String>("Name") : nullptr;
    if (!name)
        return nullptr;
    const auto number = [film](const char* key, int missing) {
        return StringUtils::getInt(film->objectForKey(key), missing);
    };
    auto* sprite = getResourceProvider()->createFilm({.framePathFormat = name,
                                                      .framesCount = std::max(0, number("Frames", 0) - offset),
                                                      .framesPerSecond = static_cast<float>(number("Rate", 30)),
                                                      .firstFrame = number("Index", 1) + offset,
                                                      .repeats = loop});
    const engine::Size size = StringUtils::stringToSize(film->get<String>("Size"));
    // A Size without a positive width and height gives way to the common size of animated icons.
    sprite->setSizeScaled(size.width > 0 && size.height > 0 ? size : getAnimatedIconSize());
    return sprite;
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    constexpr int entrance = 10;  // frames, which the symbol shows once in a round
    constexpr float seconds = 0.3f;
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    const auto* films = symbol && symbol->getName() && getIconAnimatedFrameNames() && isSpecialWin(reel, row)
                            ? getIconAnimatedFrameNames()->get<Dictionary>(symbol->getName()->getText())
                            : nullptr;
    if (!films)
        return Base::getFrameAnimationIcon(reel, row);
    // The insert stands on the left of the || so that the cell is recorded in any case. A cell
    // shown again while a single line wins is not new and skips its entrance; with several lines
    // it plays the entrance each time.
    const bool isNew = animatedCells.insert({reel, row}).second || !isSingleWinningLine();
    auto* both = Sprite::create();
    if (auto* background = createFrameAnimationSpriteWithOffset(films->get<Dictionary>("Background"), 0, true)) {
        // Read after the sprite was sized, since sizing may have changed the scale; ScaleTo needs
        // this absolute value to end at the right size.
        const engine::PerAxis scale{background->getScaleX(), background->getScaleY()};
        if (bonus.isEqual(symbol->getName())) {
            background->runAction(engine::ScaleBy::create(seconds, 1.5f));
        } else if (isNew) {
            // It opens from half its height: a scale of 0.8 starts at 0.4 and is back at 0.8 after
            // 0.3 seconds, while the background fades in.
            background->setScaleY(scale.y / 2);
            background->setOpacity(0);
            background->runAction(
                engine::Spawn::create({engine::ScaleTo::create(seconds, scale), engine::FadeIn::create(seconds)}));
        }
        both->addChild(background);
    }
    // A repeated showing starts 10 frames in, past the entrance, and the film runs once while the
    // background loops.
    if (auto* foreground =
            createFrameAnimationSpriteWithOffset(films->get<Dictionary>("Foreground"), isNew ? 0 : entrance, false))
        both->addChild(foreground);
    return both;
}

// ---- Lines

bool Scene::needToAnimateAllWinningLinesSimultaneously(int iteration) {
    return iteration == 0 && getWinningLines() && getWinningLines()->count() >= 2;
}

/// As long as the line stays.
engine::Action* Scene::lightUp() const {
    constexpr float dark = 0.01f, light = 0.2f, both = 0.22f;
    return engine::Sequence::create(
        {engine::TintTo::create(dark, {200, 200, 200}), engine::TintTo::create(light, {255, 255, 255}),
         engine::DelayTime::create(std::max(0.0f, getLineDrawerBlinkStayDuration() - both))});
}

// There is no fade out here, so a single line does not flicker between repeats.
engine::Action* Scene::lineDrawerGetSinglelineBlink() {
    return engine::Sequence::create({engine::FadeIn::create(0), lightUp()});
}

engine::Action* Scene::lineDrawerGetBlink() {
    constexpr float fade = 0.01f;
    return engine::Sequence::create({engine::FadeIn::create(fade), lightUp(), engine::FadeOut::create(fade)});
}

// ---- Coupons for friends

String* Scene::getBonusShareCouponName() const {
    // One bonus symbol beside three scatters still counts as a win of scatters; two bonus symbols
    // give the base's coupon.
    const bool isOfScatters = getCoordinates(&bonus)->count() < 2 && getCoordinates(&scatter)->count() == 3;
    return isOfScatters ? getFreeSpinsBonusShareCouponName() : Base::getBonusShareCouponName();
}

bool Scene::hasMegawinTicker() const {
    const auto* round = getGameplay()->getCurrentRound();
    return !(round && round->getBonusCompleted()) && Base::hasMegawinTicker();
}

// ---- Free rounds that have won nothing

bool Scene::presentFreeSpinsCongratulationsPopup() {
    // The base's summary is kept for a sum other than zero; either way the result comes from
    // whichever popup was chosen.
    return getGameplay()->getFreeRoundsWinSum() != 0 ? Base::presentFreeSpinsCongratulationsPopup()
                                                     : showNoSummaryPopup();
}

bool Scene::presentScatterCongratulationsPopup() {
    return getGameplay()->getFreeRoundsWinSum() != 0 ? Base::presentScatterCongratulationsPopup()
                                                     : showNoSummaryPopup();
}

bool Scene::showNoSummaryPopup() {
    const FreeRoundsSummary summary{.gameZoneName = getGameplay()->getGameZone()->getName(),
                                    .game = getConfiguration(),
                                    .rounds = getGameplay()->getFreeRounds()->count(),
                                    .multiplier = 1,
                                    .tabletScale = getFreeSpinsPopupScale(),
                                    .reductionThreshold = getReductionTresholdForFreeRoundsSummaryWin(),
                                    .winLength = getMaxLengthResumeWinValue()};
    auto* popup = DevorOvovaNoSummaryPopupLayer::create(summary, this);
    if (popup)
        locator()->getGUIManager()->presentPopupLayer(popup, 0, false);
    // The pointer turns into the answer: false means that no popup could be created and none was
    // presented.
    return popup;
}
