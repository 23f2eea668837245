/*
 * Adapts the configurable slot machine to a game of sevens, bars and cherries. The base runs the
 * round and asks the overrides here which lines to draw, which cells to light and which sounds to
 * play, mostly by comparing names of symbols and pay rules. Two symbols can lead to the wheel
 * bonus, and hasFreeWheelSpins decides which of them counts for the cells, the sound and the
 * coupon alike.
 */
#include "Classes/Games/ZodizU3Duvev/ZodizU3DuvevSceneLayer.h"

#include "Classes/GUI/InterfaceProviders/StringsCountValueModel.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = ZodizU3DuvevSceneLayer;

static const String wheel("777ZevevWheel");
static const String freeSpins("777ZevevFreeSpins");
static const String cherry("Cherry");

// ---- The lines

void Scene::createLineDrawer() {
    setLineDrawer(LineDrawerNoLinesShown::create());
    getLineDrawer()->setDataSource(this);
    getLineDrawer()->setLayerContainer(this);
    getLineDrawer()->setDelegate(this);
}

// Leaves out the lines paid by the bonus rule. The result is a new array, so the base's own list
// stays whole. It is null when the base has none, but empty when there were only bonus lines.
engine::Array* Scene::getWinningLines() const {
    const String bonus("Bonus");
    const auto* lines = Base::getWinningLines();
    if (!lines)
        return nullptr;
    auto* drawn = engine::Array::create();
    for (auto* line : lines->all<WinningLine>())
        if (!bonus.isEqual(line->getPayRule()))
            drawn->addObject(line);
    return drawn;
}

bool Scene::needToAnimateAllWinningLinesSimultaneously(int iteration) {
    // Counts after the bonus lines are gone: one cherry line and one bonus line make 1, and the
    // lines aren't shown together.
    return iteration == 0 && getWinningLines() && getWinningLines()->count() > 1;
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
    // Needs a list that isn't null, which needToAnimateAllWinningLinesSimultaneously has checked
    // before it answers true.
    for (const auto* line : getWinningLines()->all<WinningLine>())
        getLineDrawer()->showLine(line->getLineIndex());
}

engine::Action* Scene::lineDrawerGetAllLinesBlink(int) {
    constexpr float fade = 0.01f, seen = 0.5f;
    return engine::Sequence::create(
        {engine::FadeIn::create(fade), engine::DelayTime::create(seen), engine::FadeOut::create(fade)});
}

String* Scene::getSoundAnimateAllWinningLines() const {
    return String::create("zodizu3duvev_sfx_MainGame_winningEffect.wav");
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    constexpr int mostCherries = 3, firstCherry = 7;
    const int count = getSequenceCounter(line);
    // One to three cherries have the sounds 8 to 10, as 7 + 1 is 8 and 7 + 3 is 10. Other counts
    // stay silent.
    if (cherry.isEqual(line->getPayRule()))
        return count > 0 && count <= mostCherries ? getSoundIconAnimation(firstCherry + count) : nullptr;
    return getSoundIconAnimation(line,
                                 {{"1Bar", 1}, {"2Bar", 2}, {"3Bar", 3}, {"Black7", 4}, {"Blue7", 5}, {"White7", 6}});
}

// ---- Behind the symbols that win

engine::Sprite* Scene::getIconBackgroundAnimationSprite(const Pairs* cells) {
    // As an unsigned number this wraps to 4294967294 repeats, which in practice doesn't end.
    constexpr unsigned forever = -2;
    // Takes the cell at which the caller's walk through the pairs stands, so that position has to
    // be set before the call.
    const auto [reel, row] = cells->current();
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    const bool isBonus = symbol && (wheel.isEqual(symbol->getName()) || freeSpins.isEqual(symbol->getName()));
    auto* animation =
        makeAnimationWithString(isBonus ? getLineBonusBackgroundDrawerFrameName() : getLineBackgroundDrawerFrameName(),
                                getIconSize(), getAnimatedIconSize(), forever);
    // The light fills the whole cell, which can be larger than the symbol in front of it.
    if (animation)
        animation->setSizeScaled(getCellSize());
    return animation;
}

engine::Size Scene::getCellSize() const {
    const engine::Size machine = getSlotMachineSize();
    // A machine of 600 by 300 with 3 reels and 3 rows has cells of 200 by 100.
    return {machine.width / static_cast<float>(getReelsCount()), machine.height / static_cast<float>(getRowsCount())};
}

/// Its lower left corner.
engine::Point Scene::getIconBackgroundAnimationPosition(int reel, int row) {
    // Half a cell is taken off the symbol's position: (300, 150) with a cell of 200 by 100 gives
    // (200, 100).
    return getIconPosition(reel, row) - engine::Point{getCellSize().width / 2, getCellSize().height / 2};
}

Pairs* Scene::getCoordinatesOfIconsToHighlight(const WinningLine* line) const {
    // Cherries take their cells from the line itself. Without such cells, and for other pay rules,
    // the base decides.
    auto* cells = line && cherry.isEqual(line->getPayRule()) ? getCoordinates(line) : nullptr;
    return cells ? cells->selectPairsBetween(0, 2) : Base::getCoordinatesOfIconsToHighlight(line);
}

// ---- The wheel

bool Scene::hasFreeWheelSpins() const {
    constexpr int needed = 3;
    return getCoordinates(&freeSpins)->count() >= needed;
}

Pairs* Scene::getCoordinates(int kind) const {
    // From three free spin symbols on, they stand for the bonus and the wheel symbols aren't
    // reported, even if there are some.
    return kind == LotteryKind::Bonus ? getCoordinates(hasFreeWheelSpins() ? &freeSpins : &wheel)
                                      : Base::getCoordinates(kind);
}

void Scene::showBonusAnimation() {
    constexpr int wheelSound = 7;
    if (hasFreeWheelSpins())
        playSound("zodizu3duvev_sfx_MainGame_WinScatterSnd.wav");
    // Not an alternative to the sound above: three free spin symbols and two wheel symbols play
    // both.
    if (getCoordinates(&wheel)->count() > 1)
        playSound(getSoundIconAnimation(wheelSound));
    Base::showBonusAnimation();
}

void Scene::shareBonusCoupon(const String* name, double value) {
    Base::shareBonusCoupon(hasFreeWheelSpins() ? getFreeSpinsBonusShareCouponName() : name, value);
}

// ---- Lights around the machine

std::vector<Node*> Scene::getWinUpdateNodes() const {
    std::vector nodes{getLeftWinAnimationUpdateCCB(), getRightWinAnimationUpdateCCB()};
    if (isTablet())
        nodes.push_back(getTopWinAnimationUpdateCCB());
    // The nodes come from a layout and may be missing. Taking nulls out here lets the callers use
    // the rest without a check.
    std::erase(nodes, nullptr);
    return nodes;
}

void Scene::startWinFieldUpdateAnimation() {
    for (auto* node : getWinUpdateNodes())
        CCBUtils::runTimeline(node, getWinUpdateCCBTimeline(), false);
}

void Scene::stopWinFieldUpdateAnimation() {
    for (auto* node : getWinUpdateNodes())
        node->stopAllActions();
}

// ---- The round

float Scene::getReelStoppingGapInNonStoppingMode(Machine*, int reel) const {
    if (reel == 0)
        return 0;
    // With a gap of 0.5 seconds the second reel stops after 0.4 and the later ones after 0.6,
    // which draws out the end.
    return getSlotMachineReelStoppingGap() + (reel == 1 ? -0.1f : 0.1f);
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    playSound("zodizu3duvev_sfx_MainGame_SpinStartSnd.wav");
}

// ---- The screen

void Scene::createGUI() {
    Base::createGUI();
    if (isTablet())
        showPaysOnLogo();
}

void Scene::showPaysOnLogo() const {
    static constexpr struct {
        const char* name;
        int count;
    } pays[][3] = {{{"1Bar", 3}, {"2Bar", 3}, {"3Bar", 3}},
                   {{"Black7", 3}, {"Blue7", 3}, {"White7", 3}},
                   {{"Cherry", 1}, {"Cherry", 2}, {"Cherry", 3}}};
    auto* table = FactoryPaytableGameDataModel::createInstance();
    table->loadData(getGameplay()->getGameplayData());
    for (int group = 0; getLogo() && group < 3; ++group)
        for (int place = 0; place < 3; ++place) {
            int value = 0;
            // Groups and places count from 0, tags from 1: the pay for two cherries is group 2,
            // place 1, and goes to tag 2 within tag 3.
            const auto* symbols = getLogo()->getChildByTag(group + 1);
            auto* label = symbols ? engine::cast<engine::Label>(symbols->getChildByTag(place + 1)) : nullptr;
            // A pay that the table doesn't have leaves the label with the text of its layout.
            if (label && table->getIntForNameAndNumber(pays[group][place].name, pays[group][place].count, value))
                label->setString(std::to_string(value));
        }
}

void Scene::addLayers() {
    constexpr int glassTag = 123, aboveTheSymbols = 11;
    Base::addLayers();
    // The strong pointer keeps the node alive between its two parents, as removeFromParent may
    // drop the last other reference. Tablets leave it where it is.
    const StrongPointer<Node> glass = isTablet() ? nullptr : getForegroundLayer()->getChildByTag(glassTag);
    if (!glass)
        return;
    glass->removeFromParent();
    getGameLayer()->addChild(glass, aboveTheSymbols);
}
