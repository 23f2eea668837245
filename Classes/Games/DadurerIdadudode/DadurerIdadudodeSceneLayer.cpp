/*
 * Runs a slot game whose reels form stairs, with symbols several cells tall and respins that
 * freeze sticky icons. Each result rebuilds bigIconMask, which tells for every cell whether it is
 * ordinary, covered or has a big picture; icons, animations and passing cells then read it through
 * maskAt. The round's steps are named actions from getRoundActions, which pass state on through
 * allStickyIconsLocked and infoLayerWasVisible, so their order matters. A counter for each reel
 * tells which passing cells lie next to the result.
 */
#include "Classes/Games/DadurerIdadudode/DadurerIdadudodeSceneLayer.h"

#include <algorithm>
#include <limits>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Rounds/RoundCompletionAction.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = DadurerIdadudodeSceneLayer;

// What the cells of a big symbol have in the mask besides the one with its picture, which has the place of its name.
static constexpr int ordinary = 0, coveredFromAbove = -1, coveredFromBelow = -2;

// Lets a new blinking replace the one before without stopping a node's other actions.
static constexpr int blinkTag = 10001;
// A cell can have one sprite in each group under the same number, so background, icon and frame
// are found apart.
enum StickyGroup { Backgrounds = 0, FrozenIcons = 1, Frames = 2 };

/// Of a list of points; none for {0, 0}.
static Point pointAt(const engine::Array* points, int place) {
    // A missing list, a negative place or a missing text gives {0, 0}, so offsets that aren't set
    // move nothing.
    const auto* text = points && place >= 0 ? points->at<String>(static_cast<std::size_t>(place)) : nullptr;
    return text ? StringUtils::stringToPoint(text) : Point();
}

bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    fixNumOfCards();
    // The count is kept from going below zero, since a negative one would turn into a huge size.
    maskRandomIconForReel.assign(static_cast<std::size_t>(std::max(getReelsCount(), 0)), 0);
    return true;
}

void Scene::configureLayers() {
    Base::configureLayers();
    // Follows the base's work because it does nothing as long as the leprechaun's node isn't
    // there.
    laprechaunAnimaitonStart(LeprechaunAnimation::NormalDisappear);
}

// ---- The stairs

bool Scene::isIconOnPosiitonVisible(int reel, int row) const {
    constexpr int ofFirstReel = 3;
    // The highest row number is the top one, and each reel shows one row more than the reel
    // before. With 7 rows, reel 0 shows rows 4 to 6 and reel 2 rows 2 to 6.
    return row >= getVisibleRowsCount() - ofFirstReel - reel;
}

// Bonus and scatter count just in an unbroken run of reels from the first one. Cells on reels 0, 1
// and 3 give those of 0 and 1; with none on reel 0 the range ends at -1 and nothing is left.
Pairs* Scene::getCoordinates(int kind, bool toDeleteOnly) const {
    Pairs* cells = Base::getCoordinates(kind, toDeleteOnly);
    if (kind != LotteryKind::Bonus && kind != LotteryKind::Scatter)
        return cells;
    int reels = 0;
    while (cells->selectAllWhereFirstIs(reels)->hasElements())
        ++reels;
    return cells->selectAllWhereFirstIsBetween(0, reels - 1);
}

Pairs* Scene::getCoordinates(const String* name) const {
    auto* seen = Pairs::create(getReelsCount(), getVisibleRowsCount());
    // Results also have cells outside the stairs, and these must not count as seen.
    for (const auto& [reel, row] : *Base::getCoordinates(name))
        if (isIconOnPosiitonVisible(reel, row))
            seen->add(reel, row);
    return seen;
}

// The machine isn't used, which is why slotMachineGetReelRect may pass null.
Point Scene::slotMachineGetReelPositionOffset(Machine*, int reel) {
    return pointAt(getReelPositionOffsetCorrection(), reel);
}

engine::Rect Scene::slotMachineGetReelRect(::SlotMachineLayer* machine, int reel) {
    if (isSlotMachineGeneralPurpose() || engine::cast<GeneralPurposeSlotMachineLayer>(machine))
        return {};  // it asks for the offset itself
    engine::Rect rect = getReelRect(reel);
    // This kind of machine gets the offset as part of the rectangle; adding it for the other kind
    // would shift its reels twice.
    rect.origin += slotMachineGetReelPositionOffset(nullptr, reel);
    return rect;
}

// ---- Big symbols

int Scene::maskAt(int reel, int row) const {
    // The mask is stored reel by reel: with 7 rows, reel 1 and row 2 are cell 9. The row is
    // checked as well, because row 7 of reel 1 would be cell 14, the first one of reel 2. Callers
    // do ask for the row above the top.
    const auto cell = static_cast<std::size_t>(std::max(reel * getVisibleRowsCount() + row, 0));
    return cell < bigIconMask.size() && row < getVisibleRowsCount() ? bigIconMask[cell] : ordinary;
}

/// One that the lower edge cuts off has its picture in its uppermost cell, every other one in its lowest.
void Scene::updateLastLotteriesReceivedSprites() {
    Base::updateLastLotteriesReceivedSprites();
    // Tells isInterimCellEmpty that there is a mask to go by.
    ++receivedResultsCount;
    // Cleared for each result, or big symbols of the last one would stay in the mask.
    bigIconMask.assign(static_cast<std::size_t>(getReelsCount() * getVisibleRowsCount()), ordinary);
    const auto mark = [this](int reel, int row, int kind) {
        bigIconMask[static_cast<std::size_t>(reel * getVisibleRowsCount() + row)] = kind;
    };
    for (const auto& run : findBigSymbols(getIconBigNames())) {
        const int reel = run.first.x, top = run.first.y + run.length - 1;
        // Short means at most two cells and not touching the top row. With 7 rows, a run in rows 0
        // and 1 is short and has its picture in row 1. One in rows 5 and 6 runs out at the top
        // instead, so its picture is in row 5.
        const bool isShort = top + 1 != getVisibleRowsCount() && run.length <= 2;
        for (int place = 0; place < run.length; ++place)
            mark(reel, run.first.y + place, isShort ? coveredFromAbove : coveredFromBelow);
        const int place = isShort ? run.length - 1 : 0;
        // Overwrites the covered mark of one cell, so it has to follow the loop. The id counts
        // from 1, which keeps it apart from ordinary and from the negative marks.
        mark(reel, run.first.y + place, run.id);
        Sprite* picture = getStaticIcon(getIconBigNames()->at<String>(static_cast<std::size_t>(run.id - 1)));
        const int offsets = static_cast<int>(getIconBigStaticAnchorPoint()->count());
        // A single point serves every big symbol. With more of them, the first is for short
        // symbols and the second for the others.
        picture->setAnchorPoint(picture->getAnchorPoint() +
                                pointAt(getIconBigStaticAnchorPoint(), isShort || offsets == 1 ? 0 : 1));
        replaceSymbols(run, picture, place);
    }
}

// Scales by height, to the given part of the first reel's window. With either height at zero the
// scale stays as it was, rather than dividing by zero or shrinking to nothing.
void Scene::makeThreeRowsTall(Node* picture, float part) const {
    const float height = picture->getContentSize().height;
    if (height > 0 && getHeightOfFirstReel() > 0)
        picture->setScale(part * getHeightOfFirstReel() / height);
}

Node* Scene::moveAnchorOfBigAnimation(Node* animation, int reel, int row) const {
    if (!animation)
        return nullptr;
    makeThreeRowsTall(animation, 1.05f);
    // True when the picture is in the lowest cell of its symbol: either the cell above is covered
    // from below, or there is no cell above.
    const bool growsUpwards = maskAt(reel, row + 1) == coveredFromBelow || row + 1 == getVisibleRowsCount();
    const int offsets = static_cast<int>(getIconBigAnimatedAnchorPoint()->count());
    // Here the first point is for symbols that reach upwards and the second for short ones, the
    // reverse of the static list.
    animation->setAnchorPoint(animation->getAnchorPoint() +
                              pointAt(getIconBigAnimatedAnchorPoint(), growsUpwards || offsets == 1 ? 0 : 1));
    return animation;
}

Node* Scene::createBonusAnimation(int reel, int row) {
    // A big symbol is animated once, from the cell with its picture; covered and ordinary cells
    // get nothing.
    return maskAt(reel, row) > ordinary ? moveAnchorOfBigAnimation(Base::createBonusAnimation(), reel, row) : nullptr;
}

Node* Scene::createScatterAnimation(int reel, int row) {
    return maskAt(reel, row) > ordinary ? moveAnchorOfBigAnimation(Base::createScatterAnimation(), reel, row) : nullptr;
}

// ---- Symbols

Sprite* Scene::getStaticIcon(const String* name) {
    Sprite* icon = Base::getIcon(name, false, 1);
    const engine::Size size = getStaticIconSize();
    // Without a size set, the icon stays as the base made it.
    if (size.width <= 0)
        return icon;
    // Puts the anchor half a cell from the picture's left edge, however wide the picture is. A
    // cell of 100 and a picture of 125 give 0.4, which is 50 from the left.
    icon->setAnchorPoint(getIconSize().width / size.width / 2, 0.5f);
    if (getIconBigNames()->containsObject(name))
        makeThreeRowsTall(icon, 0.95f);
    else
        icon->setSizeScaled(size);
    return icon;
}

/// Those with number 10 are large; the first one lies in front.
int Scene::getIconZOrder(int icon) const {
    // Shared by all scenes and not reset between rounds: each large icon gets one less than the
    // one before, and so lies behind it.
    static int next = std::numeric_limits<int>::max();
    return icon == 10 ? next-- : Base::getIconZOrder(icon);
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    // The cell with the picture draws the whole symbol, so a covered one must not add a second
    // icon.
    if (maskAt(reel, row) < ordinary)
        return nullptr;
    // In a series the first reel blinks as one tall picture instead of as separate symbols.
    Sprite* icon = reel == 0 && isSeries() ? bigSantaSprite(row) : Base::getFrameAnimationIcon(reel, row);
    if (icon)
        icon->setPosition(icon->getPosition() + offsetForStickyIcon(reel, row));
    return icon;
}

/// The first cells that pass after a stop, or once the reel is told to stop, are seen beside the result.
bool Scene::isInterimCellEmpty(int reel) {
    const auto place = static_cast<std::size_t>(reel);
    // Before the first result there is no mask, and random symbols may pass everywhere.
    if (place >= maskRandomIconForReel.size() || receivedResultsCount < 1)
        return false;
    // Counts the cells since the last reset. A final cell sets it to 0 and a reel about to stop
    // sets it to 1, so values 0 and 1 are the cells looked at here, and later ones are filled as
    // usual.
    const int passed = maskRandomIconForReel[place]++;
    const int rowAbove = getReelsCount();  // where there are more rows than reels
    if (passed > 1 || rowAbove >= getVisibleRowsCount())
        return false;
    const int mask = maskAt(reel, rowAbove), below = maskAt(reel, rowAbove - 1);
    if (mask == ordinary)
        return false;
    // The picture is higher up. If the cell below is covered by it too, just the first passing
    // cell stays empty, otherwise both do.
    if (mask == coveredFromAbove)
        return below != coveredFromAbove || passed == 0;
    // If the cell below is covered as well, a symbol may pass. If it has the picture, number 1
    // keeps both passing cells empty and higher numbers just the first.
    if (mask == coveredFromBelow)
        return below != coveredFromBelow && (below < 2 || passed == 0);
    return below != coveredFromAbove;
}

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, Node* cell, int reel) {
    // An empty cell still gets a sprite, one without a picture, so that no random symbol shows
    // through the big one.
    if (isInterimCellEmpty(reel))
        addIcon(cell, Sprite::create());
    else
        Base::slotMachinePrepareInterimContainerNode(machine, cell, reel);
}

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    Base::slotMachinePrepareFinalContainerNode(machine, cell, reel, row);
    // The result is being laid in, so the next cells to pass count from the start again. A
    // negative reel turns into a huge number here and fails the check.
    if (static_cast<std::size_t>(reel) < maskRandomIconForReel.size())
        maskRandomIconForReel[static_cast<std::size_t>(reel)] = 0;
}

// ---- The first reel's pictures

Sprite* Scene::makeFirstReelSpriteAnimation(const String* data, int row) {
    // The picture is as tall as the window but hangs in the cell of one row, so its anchor makes
    // up for that row's distance from row 5. If row 6 lies 100 higher and the window is 300 tall,
    // the anchor rises by a third and the picture hangs 100 lower, in the same place as from row
    // 5.
    constexpr int middleOfWindow = 5;
    const engine::Size size{getReelRect(0).size.width, getHeightOfFirstReel()};
    Sprite* sprite = makeAnimationWithString(data, size, size, 1);
    // Without a height the anchor can't be worked out, as it is divided by the height below.
    if (size.height <= 0)
        return sprite;
    const float below = getIconPosition(0, row).y - getIconPosition(0, middleOfWindow).y;
    sprite->setAnchorPoint(getBigSantaAnchorOffset() +
                           Point{0.5f, 0.5f - sprite->getAnchorPoint().y + below / size.height});
    return sprite;
}

Sprite* Scene::bigSantaSprite(int row) {
    constexpr std::uint8_t faint = 50, full = 255;
    Sprite* santa = makeFirstReelSpriteAnimation(getBigSantaAnimationData(), row);
    const int blinks = std::max(getLineDrawerFrameBlinkCount(), 1);
    // A blink is two fades, so a stay of 1 second with 2 blinks gives 0.25 for each. At least one
    // blink is assumed above, to keep the division valid.
    const float half = getLineDrawerBlinkStayDuration() / static_cast<float>(blinks) / 2;
    santa->stopActionByTag(blinkTag);
    // The last blink ends faint, so a fade of no length brings the picture back to full opacity.
    santa->runAction(Sequence::create({engine::Repeat::create(Sequence::create({engine::FadeTo::create(half, full),
                                                                                engine::FadeTo::create(half, faint)}),
                                                              static_cast<unsigned>(blinks)),
                                       engine::FadeIn::create(0)}));
    return santa;
}

// Returns whether a glow was started, so that the callers play the sound, and wait, just when
// there is something to see. Hiding gives false.
bool Scene::commandReelOneGlowAnimation(bool show) {
    // With 5 reels and 7 rows this is number 25, that is reel 0 and row 1, which getStickyIcons
    // leaves out as not visible.
    const int cell = getReelsCount() * 5;  // below the first reel's window, so it is free
    const int rows = getVisibleRowsCount(), lowest = rows - 3;
    if (!show) {
        if (Sprite* glow = getStickyIcon(cell, Backgrounds))
            glow->setVisible(false);
        return false;
    }
    const String santa(std::string(getGamePrefix()) + "Icon11");
    bool isDue = false;
    for (int row = lowest; row < rows; ++row) {
        const auto* symbol = getLotteryFromTheLastLotteriesReceived(0, row);
        // A part of any big symbol in the three visible rows is enough, as is the named icon by
        // itself.
        isDue = isDue || maskAt(0, row) != ordinary || (symbol && santa.isEqual(symbol->getName()));
    }
    if (!isDue)
        return false;
    // This row is the one that the number above stands for, so the anchor puts the glow over the
    // window from there.
    Sprite* glow = makeFirstReelSpriteAnimation(getBigFreezingFrameAnimationData(), rows - 6);
    glow->stopAllActions();
    setStickyIcon(cell, Backgrounds, glow);
    return true;
}

// ---- Respins

std::vector<Scene::StickyCell> Scene::getStickyIcons() const {
    std::vector<StickyCell> cells;
    const auto* state = getCurrentMatrixState();
    const auto icons = state && state->getIcons() ? state->getIcons()->all<GameLottery>() : std::vector<GameLottery*>();
    for (int number = 0; number < static_cast<int>(icons.size()); ++number) {
        // The state lists its icons from the top row down, each row from the left. With 5 reels
        // and 7 rows, number 12 is reel 2 and row 4.
        const int reel = number % getReelsCount(), row = getVisibleRowsCount() - 1 - number / getReelsCount();
        if (isLotterySticky(icons[static_cast<std::size_t>(number)]) && isIconOnPosiitonVisible(reel, row))
            cells.push_back({number, reel, row});
    }
    return cells;
}

// New are the sticky cells without a frozen icon yet. Once "StickyAnimations" has set the icons,
// the same cells aren't new any more, so whatever needs them must come before.
std::vector<Scene::StickyCell> Scene::getNewStickyIcons() {
    auto cells = getStickyIcons();
    std::erase_if(cells, [this](const StickyCell& cell) { return getStickyIcon(cell.number, FrozenIcons); });
    return cells;
}

Sprite* Scene::freezingFrame_Background(int reel, int) {
    // The first reel has no small background, as freezingFrame gives it one as tall as the window.
    if (reel == 0)
        return nullptr;
    Sprite* frame = makeAnimationWithString(getSmallFreezingFrameAnimationData_Background(), getIconSize(),
                                            getAnimatedIconSize(), 1);
    frame->setAnchorPoint(0.5f, 0.5f);
    return frame;
}

Sprite* Scene::freezingFrame(int reel, int row) {
    // The row moves just the anchor, so the tall frame covers the same place from whichever row it
    // hangs.
    if (reel == 0)
        return makeFirstReelSpriteAnimation(getBigFreezingFrameAnimationData(), row);
    Sprite* frame =
        makeAnimationWithString(getSmallFreezingFrameAnimationData(), getIconSize(), getAnimatedIconSize(), 1);
    frame->setAnchorPoint(0.5f, 0.5f);
    return frame;
}

/// It moves for a while, and then stands still.
Sprite* Scene::freezingIcon(int reel, int row) {
    constexpr float fade = 0.01f;
    Sprite* icon = getFrameAnimationIcon(reel, row);
    if (!icon)
        return nullptr;
    // The children run actions of their own and may be caught at partial opacity, so each part is
    // faded in, not just the icon. The fade comes before the stop, which would otherwise leave a
    // blinking icon faint.
    auto parts = icon->getChildren()->all<Node>();
    parts.push_back(icon);
    for (Node* part : parts)
        part->runAction(
            Sequence::create({DelayTime::create(getSmallFreezingIconAnimationDuration()), engine::FadeIn::create(fade),
                              engine::CallClosure::create([icon] { icon->stopAllActions(); })}));
    return icon;
}

void Scene::freezeStickyIcons() {
    playSound(getSoundStickyIconLocked());
    // The backgrounds of all cells are asked for before the first frame, so no background is made
    // later than a neighbour's frame.
    for (const auto& cell : getStickyIcons())
        getStickyIcon(cell.number, Backgrounds, StickyIconFactory(&Scene::freezingFrame_Background), false);
    for (const auto& cell : getStickyIcons())
        getStickyIcon(cell.number, Frames, StickyIconFactory(&Scene::freezingFrame), false);
}

/// In place of the symbols of the first reel.
void Scene::showBigSanta(float fadeDuration) {
    // Goes down from the top row and ends at the first one that the stairs hide.
    for (int row = getVisibleRowsCount() - 1; row >= 0 && isIconOnPosiitonVisible(0, row); --row) {
        Node* cell = getContainerNode(0, row);
        if (!cell)
            continue;
        // Every row gets the same tall picture, and the anchor for its row makes them coincide.
        Sprite* santa = makeFirstReelSpriteAnimation(getBigSantaAnimationData(), row);
        santa->stopActionByTag(blinkTag);
        cell->removeAllChildren();
        addIcon(cell, santa);
        // A duration of zero leaves the picture at full opacity from the start.
        if (fadeDuration > 0) {
            santa->setOpacity(0);
            santa->runAction(engine::FadeIn::create(fadeDuration));
        }
    }
}

// Hides the info layer to make room for the counter, so "SaveInfoLayerVisibility" has to run
// before the first update for "HideRespinCounter" to restore the right state.
void Scene::updateRespinCounter() {
    setInfoLayerVisible(false);
    if (getRespinCounterNode())
        getRespinCounterNode()->setVisible(true);
    const auto* key = getRespinCountFormatLocalizationKey();
    const auto* text = key ? locator()->getLocalizer()->getString(key) : nullptr;
    // Without a key or a translation the English text is used: 3 states left give "3 Respins
    // left".
    if (auto* label = getRespinCounterLabel())
        label->setString(engine::formatText(text ? text->getText() : "%d Respins left", getMatrixStatesLeft()));
}

// Gives the round's steps by name. Each action does its work and returns the seconds to wait
// before the round goes on, zero for no wait.
Scene::RoundActions Scene::getRoundActions() {
    using Animation = LeprechaunAnimation;
    /// Only in a series.
    const auto ofSeries = [this](const char* name, std::function<void()> act) -> RoundAction {
        // The series is asked for while the table is being built, and the answer stays in the
        // action. Actions that call isSeries() in their own body ask when they run.
        return isSeries() ? timed(name, std::move(act)) : [] { return 0.0f; };
    };
    const auto ofNewIcons = [&](const char* name, std::function<void()> act) {
        // The flag is read while building too, so a table built before the lock check has the
        // earlier answer in these actions.
        return allStickyIconsLocked ? RoundAction([] { return 0.0f; }) : ofSeries(name, std::move(act));
    };
    const auto atOnce = [](std::function<void()> act) -> RoundAction {
        return [act = std::move(act)] {
            act();
            return 0.0f;
        };
    };
    const auto leprechaun = [this](Animation animation) {
        return [this, animation] { laprechaunAnimaitonStart(animation); };
    };
    return {
        {"PreMatrixLeprechaunRespinAppear",
         timed("PreMatrixLeprechaunRespinAppear", leprechaun(Animation::RespinAppear))},
        {"CheckWhetherAllStickyIconsAreLocked", atOnce([this] { allStickyIconsLocked = getNewStickyIcons().empty(); })},
        {"RoundPreCompletionLeprechaunHide",
         ofSeries("RoundPreCompletionLeprechaunHide", leprechaun(Animation::NormalIdle))},
        {"MatrixCompletionLeprechaunRespinClap", ofNewIcons("MatrixCompletionLeprechaunRespinClap",
                                                            [this] {
                                                                laprechaunAnimaitonStart(Animation::RespinClap);
                                                                playSound(getSoundStickyDustSent());
                                                            })},
        {"FirstReelGlow",
         [this] {
             const String name("FirstReelGlow");
             // With nothing to glow the round doesn't wait for the step's duration.
             if (!commandReelOneGlowAnimation(true))
                 return 0.0f;
             playSound(getSoundReelEmph());
             return roundActionDuration(&name);
         }},
        {"RoundPreCompletionLeprechaunRespinHide",
         ofSeries("RoundPreCompletionLeprechaunRespinHide", leprechaun(Animation::RespinDisappear))},
        {"StickyAnimations", ofNewIcons("StickyAnimations",
                                        [this] {
                                            // The list is made before the loop begins, so setting
                                            // icons meanwhile doesn't change which cells are
                                            // visited.
                                            for (const auto& cell : getNewStickyIcons())
                                                setStickyIcon(cell.number, FrozenIcons,
                                                              freezingIcon(cell.reel, cell.row));
                                        })},
        {"FreezeStickyIcons", ofNewIcons("FreezeStickyIcons", [this] { freezeStickyIcons(); })},
        {"AssembleBigSanta", timed("AssembleBigSanta", [this] { showBigSanta(getBigSantaFadeDuration()); })},
        {"PrepareBigSantaToFlyAway", timed("PrepareBigSantaToFlyAway",
                                           [this] {
                                               // The symbols are exchanged for the picture without
                                               // a fade, so there is no visible change before it
                                               // flies away.
                                               if (isSeries())
                                                   showBigSanta(0);
                                           })},
        {"AnimateRespinStart", timed("AnimateRespinStart",
                                     [this] {
                                         playSound(getSoundRespinStarts());
                                         CCBUtils::runTimeline(getRespinStartCCB(), getRespinsStartTimelineName(),
                                                               false);
                                     })},
        {"StartRespinMusic", atOnce([this] {
             // Music with states changes by an event; otherwise the respin track replaces what the
             // channel plays.
             if (backgroundMusicUsesStates())
                 bgMusic_SendEvent(String::create("MC_RespinStarted"));
             else
                 getBackgroundMusicChannel()->play(getMusicForRespin());
         })},
        {"StopRespinMusic", atOnce([this] {
             if (isSeries() && backgroundMusicUsesStates())
                 bgMusic_SendEvent(String::create("MC_RespinFinished"));
             else if (isSeries())
                 getBackgroundMusicChannel()->stop();
         })},
        {"SaveInfoLayerVisibility", atOnce([this] {
             // On the last free round false is kept, so the info layer stays hidden after the
             // respins.
             infoLayerWasVisible = isInfoLayerVisible() && !getGameplayEngine()->isLastFreeRoundOfAnyKind();
         })},
        {"HideRespinCounter", atOnce([this] {
             if (getRespinCounterNode())
                 getRespinCounterNode()->setVisible(false);
             setInfoLayerVisible(infoLayerWasVisible);
         })},
        {"VoiceRespinsLeft", atOnce([this] {
             constexpr float soon = 0.01f;
             // The name has the number of respins left in it, so each count can have a sound of
             // its own. The setting must take exactly one integer.
             const String sound(engine::formatText(getSoundRespinsLeft()->getText(), getMatrixStatesLeft()));
             playSound(&sound, soon);
         })},
        {"UpdateRespinCounter", atOnce([this] { updateRespinCounter(); })},
        {"StickyIconsClear", timed("StickyIconsClear", [this] { getStickyIconsLayer()->removeAllChildren(); })}};
}

String* Scene::getSoundAnimateAllWinningLines() const {
    // Index 0 is the spin itself, and any later state is a respin.
    return getCurrentMatrixStateIndex() != 0 ? getSoundRespinWin() : Base::getSoundAnimateAllWinningLines();
}

bool Scene::enableStoppingBackgroundMusic() const {
    // Once the last respin has been reached the music may stop, even if the base would keep it.
    return Base::enableStoppingBackgroundMusic() || (getCurrentMatrixStateIndex() != 0 && getMatrixStatesLeft() == 0);
}

// ---- The leprechaun

void Scene::laprechaunAnimaitonStart(LeprechaunAnimation animation) {
    using Animation = LeprechaunAnimation;
    // Looked up by the value of the animation, so the order has to follow the enum. The names are
    // passed on as spelled here.
    static constexpr const char* timelines[] = {"Default Timeline", "Normal_Appear", "Normal_Idle", "Normal_Gaze",
                                                "Normal_Disappear", "Respin_Appear", "Respin_Clap", "Respin_Diappear"};
    constexpr float untilStars = 1.8f;
    Node* leprechaun = getUnitLeprechaun();
    if (!leprechaun || !CCBUtils::getAnimationManagerFromNode(leprechaun))
        return;
    // Appearing is played as idling, with the idle sound.
    if (animation == Animation::NormalAppear)
        animation = Animation::NormalIdle;
    if (animation == Animation::RespinClap) {
        // Has to be asked before the icons are frozen, or no cell is new. Then there is neither a
        // clap nor a star.
        const auto cells = getNewStickyIcons();
        if (cells.empty())
            return;
        for (const auto& cell : cells)
            laprechaunAnimaitonStarToIconMove(cell.reel, cell.row, untilStars);
    }
    CCBUtils::runTimeline(leprechaun, timelines[static_cast<int>(animation)]);
    if (animation == Animation::NormalIdle)
        playSound(getSoundElfIdle());
    else if (animation == Animation::NormalDisappear || animation == Animation::RespinAppear ||
             animation == Animation::RespinDisappear)
        playSound(getSoundElfPoof());
}

Sprite* Scene::createLeprechaunStarAnimated() {
    // Repeats without end, as the star is removed by its own flight.
    return makeAnimationWithString(getUnitLeprechaunStarAnimation(), {}, getIconSize() * 0.5f,
                                   ResourceProvider::repeatForever);
}

void Scene::laprechaunAnimaitonStarToIconMove(int reel, int row, float delay) {
    constexpr float flight = 1, stay = 0.5f;
    Node* bar = getControlBar();
    if (!isIconOnPosiitonVisible(reel, row) || !bar)
        return;
    const Node* leprechaun = getUnitLeprechaun();
    // The leprechaun, the reels and the bar have coordinates of their own. Both ends of the flight
    // go through world space into that of the bar, which the star is a child of.
    const Point start = leprechaun ? leprechaun->getParent()->convertToWorldSpace(leprechaun->getPosition()) : Point();
    const Point target = getSlotMachineLayer()->convertToWorldSpace(getIconPosition(reel, row));
    Sprite* star = createLeprechaunStarAnimated();
    star->setPosition(bar->convertToNodeSpace(start));
    star->setVisible(false);
    // Hidden until the delay is over. With the clap's 1.8 seconds, 1 of flight and 0.5 of rest, a
    // star removes itself after 3.3 seconds.
    star->runAction(Sequence::create({DelayTime::create(delay), engine::SetVisible::create(true),
                                      engine::MoveTo::create(flight, bar->convertToNodeSpace(target)),
                                      DelayTime::create(stay), engine::RemoveSelf::create()}));
    bar->addChild(star);
}

void Scene::updateLogoHintsPanel() {
    Base::updateLogoHintsPanel();
    if (engine::lrand48() % 100 <= getLeprechaunIdleProbabilityInt())
        laprechaunAnimaitonStart(engine::lrand48() % 2 == 0 ? LeprechaunAnimation::NormalIdle
                                                            : LeprechaunAnimation::NormalGaze);
}

// ---- Reels that go crazy

bool Scene::shouldIgnoreGoingCrazyActivatingPayRule(const String* payRule, int reel) const {
    // There is no such reel to go crazy.
    if (reel >= getReelsCount())
        return true;
    for (const int kind : {LotteryKind::Bonus, LotteryKind::Scatter}) {
        const String rule(getLotteryName(kind));
        if (!rule.isEqual(payRule))
            continue;
        const auto* cells = getCoordinates(kind);
        // Each reel before this one needs a visible symbol of the kind. With symbols on reels 0
        // and 2, the rule is ignored for reel 2, as reel 1 has none. For reel 0 there is nothing
        // to check.
        for (int before = 0; before < reel; ++before)
            if (std::ranges::none_of(*cells, [&](const auto& cell) {
                    return cell.first == before && isIconOnPosiitonVisible(cell.first, cell.second);
                }))
                return true;
    }
    return false;
}

/// Each of them is in several cells.
int Scene::getCountOfSymbolsPresentBeforeReelStop(const String* name, int reel) const {
    const auto* cells = getCoordinates(name);
    int count = 0;
    for (int before = 0; before < reel; ++before)
        count += cells->selectAllWhereFirstIs(before)->hasElements();
    return count;
}

void Scene::startGoingCrazyAnimation(int reel) {
    constexpr std::uint8_t dim = 200, full = 255;
    // The base comes first, because the blinking is put on the last child of each layer, which
    // should be the one for this reel.
    Base::startGoingCrazyAnimation(reel);
    const int blinks = std::max(getLineDrawerFrameBlinkCount(), 1);
    const float half = getLineDrawerBlinkStayDuration() / static_cast<float>(blinks) / 2;
    const auto blink = [&](Node* node) {
        node->stopActionByTag(blinkTag);
        auto* blinking = engine::Repeat::create(
            Sequence::create({engine::FadeTo::create(half, dim), engine::FadeTo::create(half, full)}),
            static_cast<unsigned>(blinks));
        // Without the tag the next call couldn't stop this blinking, and two would pull at the
        // same opacity.
        blinking->setTag(blinkTag);
        node->runAction(blinking);
    };
    // In front each part blinks by itself, while the background blinks as one node.
    if (auto* front = engine::cast<Node>(getGoingCrazyForegroundLayer()->getChildren()->lastObject()))
        for (Node* part : front->getChildren()->all<Node>())
            blink(part);
    if (auto* back = engine::cast<Node>(getGoingCrazyBackgroundLayer()->getChildren()->lastObject()))
        blink(back);
}

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    // In crazy mode, a later reel that won't go crazy itself takes the gap of the more distant
    // base class, passing over the nearer one. The first reel keeps the usual gap.
    return reel != 0 && isGoingCrazyModeEnabled() && !willReelGoCrazy(reel)
               ? SlotMachineBasedGameSceneLayer::getReelStoppingGapInNonStoppingMode(machine, reel)
               : Base::getReelStoppingGapInNonStoppingMode(machine, reel);
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    // The mode lasts just as long as the next reel goes crazy too, and on a machine that isn't
    // general purpose it ends with each bounce.
    if (isGoingCrazyModeEnabled() && (!isSlotMachineGeneralPurpose() || !willReelGoCrazy(reel + 1)))
        setGoingCrazyModeEnabled(false);
}

void Scene::slotMachineReelWillStop(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStop(machine, reel);
    if (static_cast<std::size_t>(reel) < maskRandomIconForReel.size())
        maskRandomIconForReel[static_cast<std::size_t>(reel)] = 1;
    // The glow belongs to the first spin and isn't started again by respins.
    if (reel == 0 && getCurrentMatrixStateIndex() == 0 && commandReelOneGlowAnimation(true))
        playSound(getSoundReelEmph());
}

void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelStopped(machine, reel);
    // In a series the glow stays, as the first reel keeps its picture.
    if (reel == 0 && !isSeries())
        commandReelOneGlowAnimation(false);
}

// ---- The win

/// Six count as five, unless there is a popup for them.
int Scene::howMuchInARow() const {
    const int most = Base::howMuchInARow();
    // Six of low icons isn't treated as six: the search below then starts at 6, finds no high ones
    // there and goes on to 5.
    const bool isSix = most == 6 && hasHighIconsInARowOf(most);
    if (isSix && has6InARowPopup())
        return most;
    // With neither a popup for six nor leave to reduce it, nothing is announced, not even five.
    if (isSix && !shouldReduce6InARow())
        return 0;
    // Looks for the longest run of high icons that has a popup. With a most of 4 and no popup for
    // four, the loop isn't entered and the result is 0.
    for (int count = isSix ? 5 : most; count >= (has4InARowPopup() ? 4 : 5); --count)
        if (hasHighIconsInARowOf(count))
            return count;
    return 0;
}

Sprite* Scene::getLine(const WinningLine* line) {
    // The inset grows with the cells: a height of 100 gives 4.
    return drawLine(line, {.inset = getIconSize().height / 25});
}

int Scene::getScatterRoundsInScatterPopupRoundsCount() {
    const auto* state = getCurrentMatrixState();
    // Without a state there are no rounds to announce.
    return state ? state->getScatterFreeGames() : 0;
}

void Scene::showFreeRoundsSummary() {
    constexpr float untilTheWinIsSeen = 0.5f;
    // After a win the summary waits half a second, so that it doesn't cover the win at once.
    scheduleOnce(&Scene::summarizeFreeRounds, getGameplayEngine()->hasWon() ? untilTheWinIsSeen : 0);
}
