/*
 * Runs the reels' scene of a slot game with its free-round extras, line frames, gold effects and
 * large-win popup. Symbols fly to places of a bar; the fifth turns the bar over and sends a label
 * with two more rounds to the counter, and three or more scatters send a similar label. These
 * animations are chained by times: a step takes a delay in seconds and answers when it is done, so
 * a changed duration moves what follows. The extra rounds are added to the text of the counter's
 * label, which therefore has to be corrected when an interrupted round is shown again.
 */
#include "Classes/Games/RurirozozIzidi/RurirozozIzidiSceneLayer.h"

#include <algorithm>

#include "Classes/Games/RurirozozIzidi/RurirozozIzidiMegaWinPopupLayer.h"
#include "Classes/Games/Shared/SymbolFlight.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Play/SlotMachine/GettingIndexStrategy.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/TurnCamera.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::FadeIn;
using engine::FadeOut;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::ScaleBy;
using engine::Sequence;
using engine::SetVisible;
using engine::Sprite;
using engine::String;
using Scene = RurirozozIzidiSceneLayer;

static constexpr int places = 5, roundsOfBar = 2;
static constexpr const char *infinity = "VozovarevIcon2", *scatter = "VozovarevScatter";
static const ByDevice<engine::Size> filmSize{{183, 255}, {169.8f, 255}};

/// By their tags: parts of the display of free rounds, and of the foreground.
namespace part {
constexpr int bar = 40, scatterRounds = 41, barRounds = 42, goal = 43;
constexpr int barText = 10, litPlaces = 30;  // in the bar
constexpr int gold = 2527, money = 2526;
}  // namespace part

Scene::RurirozozIzidiSceneLayer()
    : bar(addPart<SymbolBar>(*this, SymbolBar::Bar{.symbol = infinity, .places = places, .beginsAnew = true})) {}

// ---- The bar

int Scene::readBarCount(bool withThisRound) const {
    return withThisRound ? getGameplayEngine()->getScatterAggregateCountForCurrentRound()
                         : getGameplayEngine()->getScatterAggregateCount();
}

// The lit signs have the tags 31 to 35. A count of 3 shows 31 to 33 and hides 34 and 35, so the
// call also clears what an earlier count had lit.
void Scene::showBar(int count) {
    Node* bar = getChild(getInfoLayer(), part::bar);
    if (!bar)
        return;
    bar->setVisible(true);
    for (int place = 1; place <= places; ++place)
        setChildByTagVisible(bar, part::litPlaces + place, place <= count);
}

void Scene::hideBar() {
    setChildByTagVisible(getInfoLayer(), part::bar, false);
}

// Answers the length of the flight without the delay: 0.25 + 0.375 + 0.25 = 0.875 seconds. Without
// a film it answers 0, and the place is lit at once when the delay is over.
float Scene::flySymbol(const Node* target, int reel, int row, float delay) {
    constexpr float rest = 0.25f, flight = 0.375f, bend = 10;
    const Point from = bar.placeOfCell(getInfoLayer(), reel, row), to = SymbolFlight::placeIn(getInfoLayer(), target);
    Sprite* symbol = createFilm({.framePathFormat = "rurirozozizidi/iconInfinityMultiplier/%04d.png",
                                 .framesCount = 15,
                                 .framesPerSecond = 25,
                                 .repeats = false,
                                 .size = filmSize},
                                getIconSize());
    if (!symbol)
        return 0;
    symbol->setPosition(from);
    symbol->setVisible(false);
    getInfoLayer()->addChild(symbol);
    symbol->runAction(
        Sequence::create({DelayTime::create(delay), SetVisible::create(true), DelayTime::create(rest),
                          engine::BezierTo::create(flight, {from + Point{0, bend}, to + Point{bend, 0}, to}),
                          DelayTime::create(rest), engine::RemoveSelf::create()}));
    // Runs beside the sequence above and takes 0.85 seconds after the delay, so it ends just
    // before the symbol is removed at 0.875. The factors multiply: 1.5 * 0.5 * 0.75 * 0.5 leaves
    // about 0.28 of the size.
    symbol->runAction(
        Sequence::create({DelayTime::create(delay), ScaleBy::create(0.25f, 1.5f), ScaleBy::create(0.25f, 0.5f),
                          DelayTime::create(0.15f), ScaleBy::create(0.1f, 0.75f), ScaleBy::create(0.1f, 0.5f)}));
    playSound(getAudioFileName("sound for scatter icon fly"), delay);
    return rest + flight + rest;
}

// Answers a point in time, not a length. The fifth place answers when the extra rounds have been
// added, even if its lit sign doesn't exist.
float Scene::fillPlace(int place, int reel, int row, float delay) {
    Node* lit = getChild(getChild(getInfoLayer(), part::bar), part::litPlaces + place);
    if (!lit)
        return place == places ? turnBar(delay) : delay;
    const float flight = flySymbol(lit, reel, row, delay), arrival = delay + flight;
    lit->runDelayedAction(SetVisible::create(true), arrival);
    playSound(getAudioFileName("sound for scatter icon added"), arrival);
    if (place == places)
        return turnBar(arrival);
    const String name(infinity);
    // The last symbol of the round answers its full arrival. The others answer half of their
    // flight, 0.4375 seconds after their start, so that flights can overlap when this serves as
    // the next delay.
    return getCoordinates(&name)->last() == Pairs::Pair{reel, row} ? arrival : delay + flight / 2;
}

/// Its places are dark again when the player sees them the next time.
float Scene::turnBar(float delay) {
    constexpr float turn = 1, untilEmpty = 0.75f;
    Node* bar = getChild(getInfoLayer(), part::bar);
    if (bar)
        bar->runDelayedAction(engine::TurnCamera::create(turn, engine::TurnCamera::Axis::Horizontal, 0, 360, 10),
                              delay);
    // The places go dark after 0.75 of the one-second turn, not at its start, or the player would
    // see the full bar lose its lights.
    for (int place = 1; place <= places; ++place)
        if (Node* lit = getChild(bar, part::litPlaces + place))
            lit->runDelayedAction(SetVisible::create(false), delay + untilEmpty);
    // The label leaves at the same moment from the bar's text and needs 2 * 1 seconds, so a turn
    // answers delay + 2.75.
    return flyExtraRounds(part::barRounds, roundsOfBar, 1, delay + untilEmpty, getChild(bar, part::barText));
}

// ---- More free rounds

void Scene::addToFreeRounds(int rounds) {
    // The label's text is the store of the number: "8" and 2 give "10". Negative rounds lower it
    // quietly, while added ones make it swell by 1.61 and shrink back to its former scale.
    auto* label = getFreeSpinsLabel();
    if (!label || rounds == 0)
        return;
    label->setString(std::to_string(std::atoi(label->getString()) + rounds));
    if (rounds > 0)
        label->runAction(Sequence::create({ScaleBy::create(0.25f, 1.61f), ScaleBy::create(0.25f, 1 / 1.61f)}));
}

/// A label flies over the reels to the number, first from where they were won.
float Scene::flyExtraRounds(int tag, int rounds, float secondsOfHalfWay, float delay, const Node* from) {
    // The fade takes what appearing and staying leave, so half the way must last longer than 0.75
    // seconds. Halves of 1 and 1.3 seconds leave 0.5 and 1.1 for it.
    constexpr float appearing = 1, stay = 0.5f, loudest = 0.85f;
    auto* label = engine::cast<engine::Label>(getChild(getInfoLayer(), tag));
    const Node* goal = getChild(getInfoLayer(), part::goal);
    const float seconds = 2 * secondsOfHalfWay;
    // Without a label or a goal the rounds still count, but at once and without waiting for the
    // delay.
    if (!label || !goal) {
        addToFreeRounds(rounds);
        return delay;
    }
    // Where the label stands now becomes its home, so it must be at rest when a flight is started.
    const Point home = label->getPosition();
    label->setString(engine::formatText("+%d ROUNDS", rounds));
    label->setOpacity(0);
    label->setVisible(true);
    // The label returns home only after its flight and is hidden there, ready for the next one.
    // The number grows last, when the label has reached it.
    label->runAction(Sequence::create(
        {DelayTime::create(delay), MoveTo::create(0, from ? SymbolFlight::placeIn(getInfoLayer(), from) : home),
         MoveTo::create(secondsOfHalfWay, home), MoveTo::create(secondsOfHalfWay, goal->getPosition()),
         MoveTo::create(0, home), SetVisible::create(false),
         engine::CallClosure::create([this, rounds] { addToFreeRounds(rounds); })}));
    label->runAction(Sequence::create({DelayTime::create(delay), FadeIn::create(appearing), DelayTime::create(stay),
                                       FadeOut::create(seconds - appearing - stay)}));
    playSound(getAudioFileName("sound for scatter extra rounds"), delay + loudest * seconds);
    return delay + seconds;
}

// Five or more scatters give 12 rounds, four give 7, three give 4, fewer give none. Both the
// flying label and the correction after an interruption use this, so the two agree.
static int roundsOfScatters(int count) {
    return count >= 5 ? 12 : count == 4 ? 7 : count == 3 ? 4 : 0;
}

int Scene::countSavedExtraRounds() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const auto symbols = spin && spin->getIcons() ? spin->getIcons()->all<GameLottery>() : std::vector<GameLottery*>();
    const auto countOf = [&](const char* name) {
        return static_cast<int>(std::ranges::count_if(
            symbols, [symbol = String(name)](const GameLottery* one) { return symbol.isEqual(one->getName()); }));
    };
    // Signs that still lie in the bar came after its last turn; the rest of this round's signs
    // filled it up. With 3 new signs and 1 left in the bar, 2 completed it: (2 + 4) / 5 = 1 turn,
    // which is 2 rounds. With 3 new signs and 4 in the bar the difference is negative, and it
    // didn't turn.
    const int beforeFirstTurn = countOf(infinity) - readBarCount(true);
    const int turns = beforeFirstTurn > 0 ? (beforeFirstTurn + places - 1) / places : 0;
    return turns * roundsOfBar + roundsOfScatters(countOf(scatter));
}

// The animations of a resumed round add its extra rounds again, so they are taken off first, or
// the label would count them twice. If 4 were saved and the label says 12, it shows 8 until they
// have flown. The base runs before, so that the correction works on its text.
void Scene::showFreeRoundsInfo() {
    Base::showFreeRoundsInfo();
    if (isFirstRound() && getGameplayEngine()->hasIncompleteState() && getGameplayEngine()->isScatterRound())
        addToFreeRounds(-countSavedExtraRounds());
}

void Scene::showScatterAnimation() {
    constexpr float untilFlight = 1.09f, halfWay = 1.3f;
    const int scatters = getCoordinates(LotteryKind::Scatter)->count();
    // Too few scatters skip the animation, yet its end must be reported, or the round would keep
    // waiting for it.
    if (scatters < 3)
        return didFinishScatterAnimation();
    if (getGameplayEngine()->isScatterRound())
        flyExtraRounds(part::scatterRounds, roundsOfScatters(scatters), halfWay, untilFlight);
    Base::showScatterAnimation();
}

float Scene::getScatterAnimationDuration() const {
    // Leaves time for the label, which starts at 1.09 seconds and flies for 2.6, so it arrives at
    // 3.69.
    constexpr float withExtraRounds = 4;
    return getGameplayEngine()->isScatterRound() ? withExtraRounds : Base::getScatterAnimationDuration();
}

/// One of several files, where the configuration numbers them.
String* Scene::getSoundScatterAnimation() const {
    // The base's file name serves as a format that takes the chosen index. Without a name or a
    // strategy there is no sound.
    const auto* format = Base::getSoundScatterAnimation();
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "Audio");
    const auto order = GettingIndexStrategyFactory::create(
        settings->getCString("random", "getting audio files index stategy"),
        static_cast<unsigned short>(settings->getInt(0, "start index for audio files")),
        static_cast<unsigned short>(settings->getInt(1, "amount of background music files for normal rounds")));
    return format && order ? String::create(engine::formatText(format->getText(), order->getIndex())) : nullptr;
}

// ---- Winning lines

Sprite* Scene::getFrame(const WinningLine* line) {
    // The order decides the number of the picture: "Vozovarev" is 1, "Imhotep" is 5, and another
    // symbol or no line gives 6, as the search then stops at the end. The method draws nothing
    // itself; it notes the number for getIconForegroundAnimationSprite, which must be asked
    // afterwards.
    static constexpr const char* payRules[] = {"Vozovarev", "Pharaoh", "Anubis", "Isis", "Imhotep"};
    const String* payRule = line ? line->getPayRule() : nullptr;
    const auto* found =
        std::ranges::find_if(payRules, [&](const char* name) { return payRule && payRule->getText() == name; });
    frameIndex = static_cast<int>(found - payRules) + 1;
    return nullptr;
}

Sprite* Scene::getIconForegroundAnimationSprite(const Pairs*) {
    if (frameIndex == 0)
        return nullptr;
    return createFilm({.framePathFormat = "rurirozozizidi/chain/frame_%04d.png",
                       .firstFrame = frameIndex,
                       .size = {{183, 176}, {169.8f, 176}}},
                      getIconSize());
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    return line && isHighIcon(line->getPayRule()) ? getAudioFileName("sound for high icon win") : nullptr;
}

void Scene::didStartNewRound() {
    // Forgets the last round's line, so that no frame appears before getFrame has been asked about
    // a new one.
    frameIndex = 0;
    Base::didStartNewRound();
}

int Scene::getIconZOrder(int tag) const {
    constexpr int scatterTag = 11, aboveAll = 101;
    return tag == scatterTag ? aboveAll : Base::getIconZOrder(tag);
}

// ---- What stands around the reels

void Scene::createGUI() {
    constexpr float untilItIsSeen = 0.5f;
    Base::createGUI();
    playSound(getAudioFileName("sound for start game"), untilItIsSeen);
}

void Scene::animateWinUpdate() {
    constexpr float untilMoney = 0.5f, untilSpill = 0.6f;
    Base::animateWinUpdate();
    Node* gold = getChild(getForegroundLayer(), part::gold);
    Node* money = getChild(getForegroundLayer(), part::money);
    // The gold's visibility tells whether an effect is running. Its 51 pictures at 25 per second
    // last 2.04 seconds, while the money ends after 0.5 + 0.84, so testing the gold covers both. A
    // win in between still gets the base's animation.
    if (!gold || !money || gold->isVisible())
        return;  // it still flows
    const auto flow = [this](Node* node, const char* frames, int count, float delay) {
        node->setVisible(true);
        node->runAction(Sequence::create(
            {DelayTime::create(delay),
             createFilmAction(
                 {.framePathFormat = frames, .framesCount = count, .framesPerSecond = 25, .repeats = false}),
             SetVisible::create(false)}));
    };
    flow(gold, "rurirozozizidi/goldFluid/%04d.png", 51, 0);
    flow(money, "rurirozozizidi/money/%04d.png", 21, untilMoney);
    playSound(getAudioFileName("sound for coins spill"), untilSpill);
}

// ---- Large wins

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize) {
    auto* popup =
        RurirozozIzidiMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(), this);
    // The shift is read once, at creation; a popup that is already open doesn't move when the bar
    // opens or closes. Until the first report of a closed bar the factor is 1, as if it were open.
    if (popup && PlayerBars::areTournamentsEnabled())
        popup->setPopupLayerOffsets({tournamentShift * bars->getGameSceneHorizontalShift(), 0});
    return popup;
}

void Scene::onGameTournamentBarOpen(bool keepsPlace) {
    // A bar that keeps its place leaves the factor as it was, here and on closing.
    if (!keepsPlace)
        tournamentShift = 1;
}

void Scene::onGameTournamentBarClose(bool keepsPlace) {
    if (!keepsPlace)
        tournamentShift = 0;
}
