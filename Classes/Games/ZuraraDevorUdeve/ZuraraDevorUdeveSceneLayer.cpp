#include "Classes/Games/ZuraraDevorUdeve/ZuraraDevorUdeveSceneLayer.h"

#include "Classes/Games/Shared/ScatterChoice.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::String;
using Scene = ZuraraDevorUdeveSceneLayer;

static constexpr Size phone{797, 454}, tablet{830, 458};
static constexpr int reels = 5, rows = 3;

/// In cells.
static ByDevice<Size> sizeOf(float width, float height) {
    return {{phone.width / reels * width, phone.height / rows * height},
            {tablet.width / reels * width, tablet.height / rows * height}};
}

static Film filmOf(const char* frames, int count, float width, float height) {
    return {.framePathFormat = frames,
            .framesCount = count,
            .framesPerSecond = 20,
            .size = sizeOf(width / 332, height / 306)};
}

static const Film landed{.framePathFormat = "zuraradevorudeve/animation/iconGlow/05_%04d.png",
                         .framesCount = 12,
                         .framesPerSecond = 30,
                         .firstFrame = 0,
                         .repeats = false};
static const ClassicSlotMachine beach{
    .prefix = "ZuraraDevorUdeve",
    .symbols = {{"Icon1"},
                {"Icon2"},
                {"Icon3"},
                {"Icon4"},
                {"Icon5"},
                {"Icon6"},
                {"Bonus"},
                {"Scatter"},
                {"WildCard", filmOf("zuraradevorudeve/animation/WildCard/%02d.png", 40, 406, 394)},
                {"Icon7", filmOf("zuraradevorudeve/animation/icon7/%02d.png", 29, 496, 1008)},
                {"Icon8", filmOf("zuraradevorudeve/animation/icon8/%02d.png", 29, 496, 1008)},
                {"Icon9", filmOf("zuraradevorudeve/animation/icon9/%02d.png", 26, 496, 1008)},
                {"Icon10", filmOf("zuraradevorudeve/animation/icon10/%02d.png", 26, 496, 1008)}},
    .highPayRules = {"BlondeDude", "BlondeGirl", "HawaiiDude", "HawaiiGirl"},
    .position = {{169, 110}, {268, 149}},
    .size = {phone, tablet},
    .margins = ClassicSlotMachine::Margins{28, 44},
    .bonus = {.win = filmOf("zuraradevorudeve/animation/Bonus/%02d.png", 40, 345, 325), .seconds = 2, .landed = landed},
    .scatter = {.win = filmOf("zuraradevorudeve/animation/Scatter/%02d.png", 40, 385, 306),
                .seconds = 2,
                .landed = landed},
    .anticipation = {.stoppingGap = 1.8f,
                     .foreground = {.framePathFormat = "zuraradevorudeve/animation/goingCrazy/%02d.png",
                                    .framesCount = 54,
                                    .framesPerSecond = 30},
                     .foregroundScale = {210 / 83.0f, 640 / 153.0f / rows}},
    .lines = {.pictureFormat = "zuraradevorudeve/line/%02d.png",
              .seconds = 1.2f,
              .secondsTogether = 0.8f,
              .fade = 0.1f,
              .hidesSymbolsBelow = true},
    .foreground = {.film = filmOf("zuraradevorudeve/animation/frame/%02d.png", 10, 392, 366)},
    .winPopups = {.mega = 15, .fade = 0},
    .tablet = {
        .winField = 150,
        .winFilm = {
            .framePathFormat = "zuraradevorudeve/animation/win/%02d.png", .framesCount = 16, .framesPerSecond = 30}}};

Scene::ZuraraDevorUdeveSceneLayer() : Base(beach), passing(reels) {}
Scene::~ZuraraDevorUdeveSceneLayer() = default;

// ---- The dancers

String* Scene::getPartName(const String* symbol, int part) const {
    return symbol ? String::createWithFormat("%s_%d", symbol->getCString(), part) : nullptr;
}

Sprite* Scene::getIcon(int reel, int row) {
    const auto* dancer = dancers.at(reel, row);
    if (!dancer)
        return Base::getIcon(reel, row);
    return getIcon(getPartName(getPictureName(getLotteryFromTheLastLotteriesReceived(reel, row)),
                               TallSymbols::getPart(*dancer, row)));
}

void Scene::updateLastLotteriesReceivedSprites() {
    dancers = TallSymbols(findBigSymbols(getIconBigNames()));
    Base::updateLastLotteriesReceivedSprites();
}

void Scene::configureLayers() {
    Base::configureLayers();
    getIconLayer()->setClipsToBounds(true);  // a dancer whom an edge cuts off
}

/// The whole dancer, whichever of his cells wins.
Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    Sprite* film = Base::getFrameAnimationIcon(reel, row);
    const auto* dancer = dancers.at(reel, row);
    if (!film || !dancer)
        return film;
    for (int place = 0; place < dancer->length; ++place)
        hideSymbolUnderAnimation(reel, dancer->at(place).y);
    const auto fromMiddle = static_cast<float>(TallSymbols::getPart(*dancer, row) - TallSymbols::rows / 2);
    film->setAnchorPoint(0.5f, 0.5f + fromMiddle * getCellSize().height / film->getSizeScaled().height);
    return film;
}

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, Node* cell, int reel) {
    constexpr unsigned chance = 3;
    auto& [dancer, part] = passing[static_cast<std::size_t>(reel)];
    if (part >= 0)
        part = part + 1 < TallSymbols::rows ? part + 1 : -1;
    if (part < 0 && getLastLotteriesReceived()->count() > 0 && engine::arc4random() % chance == 0) {
        dancer = engine::arc4random() % std::max(getIconBigNames()->count(), 1u);
        part = 0;
    }
    Base::slotMachinePrepareInterimContainerNode(machine, cell, reel);
}

String* Scene::getRandomIconName(int reel) const {
    const auto [dancer, part] = passing[static_cast<std::size_t>(reel)];
    return part < 0 ? Base::getRandomIconName(reel) : getPartName(getIconBigNames()->at<String>(dancer), part);
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    return getSoundIconAnimation(line, {{"BlondeDude", 7}, {"BlondeGirl", 8}, {"HawaiiDude", 9}, {"HawaiiGirl", 10}});
}

String* Scene::getSoundOfOtherLines(const WinningLine* line) const {
    return line->getWithWild() && !getSoundOfLine(line) ? getSoundWildCardAnimation() : nullptr;
}

// ---- Who is wild

std::vector<IconMask::Run> Scene::findWilds() const {
    std::vector<IconMask::Run> wilds;
    for (const auto& dancer : dancers)
        if (dancer.first.x < howMuchInARow() && isLotteryScatterWildCard(dancer.first.x, dancer.first.y))
            wilds.push_back(dancer);
    return wilds;
}

/// The signs come large in the middle and fly to their dancers.
void Scene::showWildCardAnimation() {
    constexpr float appearing = 0.4f, staying = 0.3f, flying = 0.4f, growth = 3.4f, shrinking = 0.3f;
    const Size size = getIconSize();
    for (const auto& wild : findWilds()) {
        const Point first = getIconPosition(wild.first.x, wild.first.y);
        const Point last = getIconPosition(wild.first.x, wild.first.y + wild.length - 1);
        auto* sign = getResourceProvider()->createSprite("zuraradevorudeve/wild.png");
        sign->setSizeScaled(size.width * 0.5f * 561 / 332, size.height * 0.5f * 338 / 306);
        sign->setPosition(getSlotMachineSize().width / 2, getSlotMachineSize().height / 2);
        sign->setOpacity(0);
        sign->runAction(engine::Sequence::create(
            {engine::Spawn::create({engine::ScaleBy::create(appearing, growth), engine::FadeIn::create(appearing)}),
             engine::DelayTime::create(staying),
             engine::Spawn::create({engine::ScaleBy::create(flying, shrinking),
                                    engine::MoveTo::create(flying, (first + last) * 0.5f)})}));
        getWildCardAnimationLayer()->addChild(sign, 0, wild.first.x * rows + wild.first.y);
    }
    playSound(getAudioFileName("sound for flying wild"), "SOUND_GROUP_DEFAULT");
    scheduleOnce(&Scene::endWildCardAnimation, appearing + staying + flying);
}

void Scene::willStartNewRound() {
    constexpr int aboveSymbol = 2;
    for (const StrongPointer<Node> sign : getWildCardAnimationLayer()->getChildren()->all<Node>()) {
        const int reel = sign->getTag() / rows, row = sign->getTag() % rows;
        Node* cell = getContainerNode(reel, row);
        sign->removeFromParent();
        if (!cell)
            continue;
        sign->setPosition(sign->getPosition() - getIconPosition(reel, row) +
                          Point{cell->getContentSize().width / 2, cell->getContentSize().height / 2});
        cell->addChild(sign, aboveSymbol);
    }
    Base::willStartNewRound();
}

// ---- The choice

void Scene::showScatterWelcome() {
    scatterChoice =
        engine::autoreleased(new ScatterChoice(this, "ZuraraDevorUdeveIcon%d", getScatterWelcomeSoundWaitDelay()));
    scatterChoice->show();
}

// ---- The reels

static constexpr float untilFirstReel = 0.25f;

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    return reel == 0 ? untilFirstReel : Base::getReelStoppingGapInNonStoppingMode(machine, reel);
}

float Scene::slotMachineGetReelStoppingGap(Machine* machine, int reel) {
    return isStopping() ? (reel == 0 ? untilFirstReel : 0) : getReelStoppingGapInNonStoppingMode(machine, reel);
}

float Scene::slotMachineGetReelDeceleration(Machine* machine, int reel) {
    return 2 * Base::slotMachineGetReelDeceleration(machine, reel);
}
