/*
 * Runs a slot machine whose reels each have one spot in a staggered pattern, with two features of
 * its own: winning rings, told in a popup, and medals gathered over several rounds. The round
 * calls both through the list from getRoundActions, where each action returns how long to wait.
 * The medals member holds what the board shows, while the gameplay engine holds the true count;
 * collecting moves the first towards the second, and a full board is celebrated and emptied. Rings
 * are kept out of the ordinary winning lines and summed separately.
 */
#include "Classes/Games/RuvOdodezed/RuvOdodezedSceneLayer.h"

#include <algorithm>
#include <map>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Games/Shared/SymbolFlight.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Nodes/ParticleSystem.h"
#include "Engine/Nodes/Sprite.h"

using engine::Node;
using engine::Point;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = RuvOdodezedSceneLayer;

// The pay rule that marks the lines of the rings. getWinningLines leaves these out and getRingsWin
// counts only these.
static const String iconPattern("IconPattern");
static constexpr int ringsPopupTag = 88;

bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    // Only after the base has been set up successfully.
    fixNumOfCards();
    return true;
}

// ---- The reels

/// In half reel widths from the left, and in rows from the middle one up.
static constexpr struct {
    // The index is the reel. Even columns hold one reel in the middle, odd ones a pair above and
    // below it.
    int column, row;
} places[] = {{0, 0}, {1, 1},  {1, -1}, {2, 0}, {3, 1},  {3, -1}, {4, 0},
              {5, 1}, {5, -1}, {6, 0},  {7, 1}, {7, -1}, {8, 0}};

// The centre of a reel. With reels 100 wide, reel 3 in column 2 lies at x = 3 * 100 / 2 = 150, so
// neighbouring columns overlap by half a width. A reel outside the table gets column -1 and row
// -2, hence x = 0 and a height two rows below the middle.
Point Scene::iconPos(int reel) const {
    const bool isThere = reel >= 0 && reel < static_cast<int>(std::size(places));
    const auto [column, row] = isThere ? places[reel] : std::remove_cvref_t<decltype(places[0])>{-1, -2};
    const engine::Size size = getReelSize();
    return {static_cast<float>(column + 1) * size.width / 2,
            getSlotMachineSize().height / 2 + static_cast<float>(row) * (size.height + getReelSeparatorSize().height)};
}

engine::Rect Scene::getReelRect(int reel) const {
    const engine::Size size = getReelSize();
    return {iconPos(reel) - Point{size.width / 2, size.height / 2}, size};
}

// The lower left corner of the icon, centred on its reel. The row is ignored, as the place depends
// on the reel alone.
Point Scene::getFramePositionWithoutReelCorrection(int reel, int) const {
    return iconPos(reel) - Point{getIconSize().width / 2, getIconSize().height / 2};
}

void Scene::startGoingCrazyAnimation(int reel) {
    Base::startGoingCrazyAnimation(reel);
    // Reels to the right that follow this one join in. They go through the base method, so their
    // own followers are not started in turn.
    if (isGoingCrazyFollow())
        for (int other = reel + 1; other < getReelsCount(); ++other)
            if (slotMachineGetReelToFollowForReel(nullptr, other) == reel)
                Base::startGoingCrazyAnimation(other);
}

// ---- Lines

/// The plate has a window for each symbol, so lines run over it.
void Scene::placeLinesOverPlate() {
    enum Order { Plate = 8, Lines };
    // The strong pointer keeps the plate alive between its removal from one parent and its
    // addition to the next.
    const StrongPointer<Node> plate = getForegroundLayer()->getChildren()->at<Node>(0);
    if (!plate)
        return;
    plate->removeFromParent();
    getGameLayer()->addChild(plate, Plate);
    // One above the plate, which both the enum and the shared parent rely on.
    getLineLayer()->setZOrder(Lines);
}

// Lines of the rings are missing here; whoever needs them must ask the base. The result is a new
// array, empty rather than null when there are no lines, and findMedalLines relies on that.
engine::Array* Scene::getWinningLines() const {
    auto* lines = engine::Array::create();
    if (const auto* all = Base::getWinningLines())
        for (auto* line : all->all<WinningLine>())
            if (!iconPattern.isEqual(line->getPayRule()))
                lines->addObject(line);
    return lines;
}

Sprite* Scene::getLine(const WinningLine* line) {
    std::vector<Point> points;
    // Without coordinates, or with the stripe switched off, the list of points stays empty and the
    // sprite is made without them.
    if (const auto* cells = getCoordinates(line); cells && isLineStripeVisualEnabled())
        for (const auto& [reel, row] : *cells)
            points.push_back(iconPos(reel));
    return createLineSprite(line, {getSlotMachinePosition(), getSlotMachineSize()}, points);
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    static const std::map<std::string, const char*, std::less<>> sounds{{"Football", "high_SOCCER"},
                                                                        {"Gymnastics", "high_GYMNASTICS_RHYTHMIC"},
                                                                        {"WeightLifting", "high_WEIGHTLIFTING"},
                                                                        {"Athletics", "med_ATHLETICS"},
                                                                        {"Tennis", "med_TENNIS"},
                                                                        {"Cycling", "med_CYCLING"},
                                                                        {"Sailing", "med_SAILING"},
                                                                        {"Gold Medal", "low_GOLD_MEDAL"},
                                                                        {"Silver Medal", "low_SILVER_MEDAL"},
                                                                        {"Bronze Medal", "low_BRONZE_MEDAL"}};
    const auto sound = line->getPayRule() ? sounds.find(line->getPayRule()->getText()) : sounds.end();
    // Tennis, for example, gives dezidiravuveduruv_sfx_med_TENNIS.wav. A line without a pay rule,
    // or with one not in the table, has no sound.
    return sound == sounds.end() ? nullptr : String::createWithFormat("dezidiravuveduruv_sfx_%s.wav", sound->second);
}

// ---- Medals

static constexpr const char* metals[] = {"Gold Medal", "Silver Medal", "Bronze Medal"};

/// The places are counted row by row.
static int getFirstPlace(int metal) {
    // Metal m has m + 1 places, so gold starts at 0, silver at 1 and bronze at 3, which makes six
    // places in all.
    return metal * (metal + 1) / 2;
}

// Full means at least 1 gold, 2 silver and 3 bronze; a surplus of one metal does not make up for
// another.
bool Scene::isFull(const Medals& medals) {
    for (int metal = 0; metal < metalsCount; ++metal)
        if (medals[static_cast<std::size_t>(metal)] <= metal)
            return false;
    return true;
}

// The count kept by the gameplay engine, which may be ahead of what the board shows until
// collectMedals has run.
Scene::Medals Scene::getaCrossRoundValues() const {
    Medals counted{};
    for (std::size_t metal = 0; metal < counted.size(); ++metal)
        counted[metal] = static_cast<int>(getCrossRoundCount(getGameplayEngine(), metals[metal]));
    return counted;
}

String* Scene::getFeatureIconName(int metal) const {
    static constexpr const char* keys[] = {"FeatureIconNameMedalGold", "FeatureIconNameMedalSilver",
                                           "FeatureIconNameMedalBronze"};
    // If the configuration names no icon, the prefix of the game is followed by Icon8 for gold,
    // Icon9 for silver and Icon10 for bronze.
    return getConfiguration()->getString(String::createWithFormat("%sIcon%d", getGamePrefix(), 8 + metal), "Game",
                                         "CrossRoundAccumulator", keys[metal]);
}

// Null without a board and also beyond its last place; the loop in celebrateMedals stops on the
// latter.
Node* Scene::getPlace(int place) const {
    const auto* board = getCrossRoundAccumulatorMedalsContainer();
    return board ? board->getChildren()->at<Node>(static_cast<std::size_t>(place)) : nullptr;
}

// The key is the middle of a configuration key: "Appear" reads
// CrossRoundAccumulatorMedalAppearTimelineName. The name is held strongly so that it outlasts the
// delay, the node weakly so that it may vanish meanwhile.
void Scene::runMedalTimeline(int place, const char* key, float delay) {
    const StrongPointer<String> timeline =
        getConfiguration()->getString(nullptr, "Game", "CrossRoundAccumulator", "Animation",
                                      ("CrossRoundAccumulatorMedal" + std::string(key) + "TimelineName").c_str());
    runDelayedAction(engine::CallClosure::create([node = WeakPointer(getPlace(place)), timeline] {
                         if (node)
                             CCBUtils::runTimeline(node, timeline, false);
                     }),
                     delay);
}

// Makes the board show exactly these counts, filling each row from its first place: two bronze
// medals light places 3 and 4 and hide 5. Counts above the size of a row change nothing more.
void Scene::updateMedals(const Medals& count) {
    medals = count;
    for (int metal = 0; metal < metalsCount; ++metal)
        for (int place = 0; place <= metal; ++place)
            runMedalTimeline(getFirstPlace(metal) + place,
                             place < count[static_cast<std::size_t>(metal)] ? "Appear" : "Hide");
}

/// Each place has a picture for each metal.
void Scene::createGUI() {
    Base::createGUI();
    placeLinesOverPlate();
    for (int metal = 0; metal < metalsCount; ++metal)
        for (int place = 0; place <= metal; ++place)
            if (const Node* node = getPlace(getFirstPlace(metal) + place))
                if (const auto* pictures = node->getChildren()->at<Node>(0))
                    setChildByTagVisible(pictures, metal, true);
    const Medals counted = getaCrossRoundValues();
    // A full board left from an earlier round is shown empty, just as the start of the next round
    // would leave it.
    updateMedals(isFull(counted) ? Medals{} : counted);
}

void Scene::didStartNewRound() {
    // Clears a board that is still full, for instance because it brought no reward and
    // celebrateMedals therefore skipped it.
    if (isFull(medals))
        updateMedals({});
    Base::didStartNewRound();
}

std::vector<std::vector<Pairs::Pair>> Scene::findMedalLines(int metal) const {
    const String payRule(metals[metal]);
    std::vector<std::vector<Pairs::Pair>> found;
    for (const auto* line : getWinningLines()->all<WinningLine>()) {
        // Fewer than three in sequence earn no medal.
        if (!payRule.isEqual(line->getPayRule()) || getSequenceCounter(line) < 3)
            continue;
        const auto* cells = getCoordinatesOfIconsToHighlight(line);
        auto& own = found.emplace_back();
        for (const auto& cell :
             cells ? std::vector<Pairs::Pair>(cells->begin(), cells->end()) : std::vector<Pairs::Pair>())
            if (const auto* symbol = getLotteryFromTheLastLotteriesReceived(cell.first, cell.second);
                symbol && getFeatureIconName(metal)->isEqual(symbol->getName()))
                own.push_back(cell);
    }
    return found;
}

/// Each line of medals fills a place, one line after the other.
float Scene::collectMedals() {
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "CrossRoundAccumulator");
    const float unit = settings->getFloat(0.25f, "timeAnimationRainbowToMultiplier");
    const float gap = settings->getFloat(0.35f, "timeAnimationRainbowOnMultiplierPlaceholderFinished");
    const engine::Size size = settings->getSize({187, 187}, "CrossRoundAccumulatorIconFlyStartSize");
    const Medals counted = getaCrossRoundValues();
    float delay = 0, last = 0;
    for (int metal = 0; metal < metalsCount; ++metal) {
        // A reference into the member, so the board's count grows here while the medals are still
        // in the air.
        int& shown = medals[static_cast<std::size_t>(metal)];
        for (const auto& line : findMedalLines(metal)) {
            // The count of the gameplay engine is the limit; further lines fill nothing.
            if (shown >= counted[static_cast<std::size_t>(metal)])
                break;
            // The place is taken before the count grows: with one bronze medal shown, the next
            // goes to 3 + 1 = 4 and the count becomes 2.
            const int place = getFirstPlace(metal) + shown++;
            playSound(getSoundMedalCollecting(), delay);
            for (const auto& [reel, row] : line) {
                Sprite* medal = getIcon(getFeatureIconName(metal));
                medal->setSizeScaled(size);
                // The cell is converted by way of world coordinates, since the icons and the
                // flying sprites lie in different layers. The returned time decides when the place
                // lights up.
                last = SymbolFlight::start(medal, getForegroundLayer(),
                                           getForegroundLayer()->convertToNodeSpace(
                                               getSlotMachineLayer()->convertToWorldSpace(getIconPosition(reel, row))),
                                           getPlace(place), 3 * unit, delay, 0.5f);
            }
            runMedalTimeline(place, "Appear", last);
            // Lines start this far apart without waiting for the flight before: by default at 0,
            // 0.35 and 0.7 seconds.
            delay += gap;
        }
    }
    // With no flight the round need not wait at all.
    return last > 0 ? last + gap : 0;
}

double Scene::getMedalsReward() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin ? std::max(0.0, spin->getCrossReward()) : 0;
}

/// The full board flies to the middle of the screen and back; the places are empty then.
float Scene::celebrateMedals() {
    constexpr float rate = 2;
    Node* board = getCrossRoundAccumulatorCCB();
    // The board must be full, bring a reward and exist; otherwise the action takes no time.
    if (!isFull(getaCrossRoundValues()) || getMedalsReward() <= 0 || !board)
        return 0;
    // Lights the whole board first, whatever it showed before.
    updateMedals(getaCrossRoundValues());
    const auto* settings =
        getConfiguration()->getSubConfiguration("Game", "CrossRoundAccumulator", "SpriteToCenterAnimation");
    const float flight = settings->getFloat(0.7f, "FlightDuration"), fade = settings->getFloat(0.7f, "FadeOutDuration"),
                back = settings->getFloat(0.5f, "FlightDurationBack");
    const float arrival = settings->getFloat(1, "ArrivalScaleFactor"),
                final = settings->getFloat(3, "FinalScaleFactor");
    // Place and scale are noted before the flight so that the last part can restore them exactly.
    const Point place = board->getPosition();
    const engine::PerAxis scale{board->getScaleX(), board->getScaleY()};
    const Point middle = SymbolFlight::placeIn(board->getParent(), nullptr);
    NodeUtils::enableCascadeOpacityInTree(board, true);
    CCBUtils::runTimeline(board,
                          getConfiguration()->getString(nullptr, "Game", "CrossRoundAccumulator", "Animation",
                                                        "CrossRoundAccumulatorTimelineName"),
                          false);  // before the flight, which it would end
    // The second scaling is divided by the first because the two multiply: with the defaults the
    // board arrives at 1 and fades at 3 times its size. The three parts take 0.7 + 0.7 + 0.5 = 1.9
    // seconds, which is the time returned below.
    board->runAction(engine::Sequence::create(
        {engine::Spawn::create(
             {engine::Ease::create(engine::MoveTo::create(flight, middle), engine::easing::inOut, rate),
              engine::ScaleBy::create(flight, arrival)}),
         engine::Spawn::create({engine::FadeOut::create(fade), engine::ScaleBy::create(fade, final / arrival)}),
         engine::Spawn::create({engine::FadeIn::create(back), engine::MoveTo::create(back, place),
                                engine::ScaleTo::create(back, scale)})}));
    for (int place = 0; getPlace(place); ++place)
        runMedalTimeline(place, "ShineLong");
    // Both timers fall into the fading: with the defaults the places empty at 0.875 seconds and
    // the coins stop at 1.225, before the board returns.
    scheduleOnce(&Scene::emptyMedals, flight + 0.25f * fade);
    scheduleOnce(&Scene::stopCoins, flight + 0.75f * fade);
    playSound(getMusicMultiplierWin());
    return flight + fade + back;
}

void Scene::emptyMedals(float) {
    updateMedals({});
    // The particles are made on the first celebration and only restarted on later ones. Without a
    // container for them there are no coins.
    if (!coins && getCrossRoundAccumulatorParticles()) {
        coins = engine::ParticleSystem::createWithFile("dezidiravuveduruv_ParticleSystemMedalsPanelCoins.plist");
        getCrossRoundAccumulatorParticles()->addChild(coins);
    }
    if (coins)
        coins->resetSystem();
}

void Scene::stopCoins(float) {
    if (coins)
        coins->stopSystem();
}

/// The win field counts them, too.
void Scene::animateWinUpdate() {
    // Set only for the call of the base, so that number animations created during it include the
    // medals and others do not.
    medalsWin = getMedalsReward();
    Base::animateWinUpdate();
    medalsWin = 0;
}

engine::IntervalAction* Scene::createIncreaseNumberAnimation(double start, double increase, float duration) {
    return Base::createIncreaseNumberAnimation(start, increase + medalsWin, duration);
}

void Scene::handleCashBack() {
    // The amount has to be set before it is paid, and the step is reported as done after both.
    payout.begin(engine::truncated(getMedalsReward()));
    payout.pay();
    didHandleCashBack();
}

// ---- Rings

double Scene::getRingsWin() const {
    double win = 0;
    // The base is asked on purpose, as the override in this class drops the very lines wanted
    // here.
    const auto* lines = Base::getWinningLines();
    for (const auto* line : lines ? lines->all<WinningLine>() : std::vector<WinningLine*>())
        if (iconPattern.isEqual(line->getPayRule()))
            win += line->getWinValue();
    return win;
}

// True only if a popup is up, which makes the round wait for its dismissal. Without a win or a
// popup the round goes straight on.
bool Scene::showOlympicRings() {
    const double win = getRingsWin();
    if (win <= 0)
        return false;
    auto* popup = CCBMegaWinPopupLayer::create(win, getConfiguration(), CCBMegaWinEvolutionStage::Big, this);
    if (!popup)
        return false;
    // gameEventPopupDidDismiss knows the popup by this tag, so it is set before the popup is
    // presented.
    popup->setTag(ringsPopupTag);
    locator()->getGUIManager()->presentPopupLayer(popup, 0, false);
    playSound(getSoundOlympicsRing());
    return true;
}

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    // No second popup when the rings made up the whole win: 500 of 500 gives none, 500 of 800
    // leaves it to the base. Zero of zero gives none either.
    const bool isTold = getRingsWin() >= getGameplayEngine()->getTotalWinValue();
    return isTold ? nullptr : Base::createWinPopup(size);
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    // Must equal the name in getRoundActions, or the waiting action would not be finished.
    const String action("OlympicRings");
    if (popup->getTag() == ringsPopupTag)
        finishRoundAction(&action);
    else
        Base::gameEventPopupDidDismiss(popup);
}

// ---- The round

Scene::RoundActions Scene::getRoundActions() {
    // The rings last until their popup is dismissed, the other two for the seconds they return.
    // Collecting is listed before celebrating, which empties the places that collecting fills.
    return {{"OlympicRings", [this] { return showOlympicRings() ? untilFinished : 0; }},
            {"MedalsAccumulate", [this] { return collectMedals(); }},
            {"MedalsOverflow", [this] { return celebrateMedals(); }}};
}

void Scene::showBackground(BackgroundType type) {
    constexpr float fading = 1;
    Base::showBackground(type);
    // The node is asked for only if the configuration has a path to it, as a machine may do
    // without an evening.
    const bool hasEvening = getConfiguration()->getTagPath(nullptr, "Game", "BackgroundContainerNodeScatter");
    Node* evening = hasEvening ? getBackgroundContainerNodeScatter() : nullptr;
    if (!evening)
        return;
    evening->setVisible(type == BackgroundType::ScatterRound);
    // Starts from transparent, so that the evening fades in over a second each time.
    if (auto* colored = dynamic_cast<engine::ColorProtocol*>(evening))
        colored->setOpacity(0);
    evening->runAction(engine::FadeIn::create(fading));
}
