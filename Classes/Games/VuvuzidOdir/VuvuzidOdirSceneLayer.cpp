/*
 * Puts a plank behind the symbol of each cell and turns barrels and the cells they reach into wild
 * planks. That happens in a timed chain: showWildCardAnimation plays the barrel film,
 * didFinishBarrelExplosion adds the explosions and changes the symbols, and didFinishExplosion
 * clears up and hands control back to the base. The flag wildCardActivationModeEnabled links the
 * chain to the drawing: while it is set, getIconBG and getIcon give the wild picture for the
 * affected cells, and a new round clears it. The remaining code supplies the compass stages, the
 * pictures of winning lines and their cells, and the timing of the reels.
 */
#include "Classes/Games/VuvuzidOdir/VuvuzidOdirSceneLayer.h"

#include "Classes/Games/VuvuzidOdir/VuvuzidOdirScreens.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::String;
using Scene = VuvuzidOdirSceneLayer;

static constexpr Size cellSize{147, 150};
static constexpr float leftPiece = 23, rightPiece = 21;  // beyond the outer reels
static constexpr const char* wildCard = "VuvuzidOdirWildCard";

/// Plays once; 25 frames a second.
static Film filmOf(const char* frames, int count, Size size = {}) {
    return {.framePathFormat = frames, .framesCount = count, .framesPerSecond = 25, .repeats = false, .size = {size}};
}

// Both films also serve as clocks: the barrel lasts 24 / 25 = 0.96 seconds and the explosion 23 /
// 25 = 0.92. The steps of the chain are scheduled from these values, so a changed frame count
// moves the next step with it.
static const Film barrel = filmOf("vuvuzidodir/animation/WildCard/%02d.png", 24);
static const Film explosion = filmOf("vuvuzidodir/animation/Explosion/%03d.png", 23);

bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    fixNumOfCards();
    return true;
}

void Scene::configureLayers() {
    Base::configureLayers();
    // The edge pieces hang outside the outer reels, so the clip bounds have to reckon with their
    // widths.
    getSlotMachineLayer()->setBoundsClipInsets({.left = leftPiece, .right = rightPiece});
    if (Node* mist = getMistLayer()) {
        // The mist begins 23 to the left of the machine and is 23 + 21 = 44 wider, so that it
        // covers the edge pieces as well.
        mist->setPosition(getSlotMachinePosition() - Point{leftPiece, 0});
        mist->setContentSize(getSlotMachineSize().width + leftPiece + rightPiece, getSlotMachineSize().height);
    }
}

// ---- Planks behind the symbols

Point Scene::getSubstratePosition(int reel, int row) {
    // Reel 2, row 1 gives (294, 150). Frames and magic dust use the same position, so a change
    // here moves them too.
    return {cellSize.width * static_cast<float>(reel), cellSize.height * static_cast<float>(row)};
}

// The flag is tested first, so before the explosion a cell gets its ordinary plank even if a
// barrel reaches it. Ordinary planks have a picture for each place: reel 2, row 1 loads "2,
// 1.png".
Sprite* Scene::getIconBG(int reel, int row) {
    const String activated("WildCardActivated");
    Sprite* plank =
        wildCardActivationModeEnabled && getWildCardActivatedCoordinates()->contains(reel, row)
            ? getIcon(&activated, false, 1)
            : getResourceProvider()->createSprite(engine::formatText("vuvuzidodir/substrate/%d, %d.png", reel, row));
    plank->setSizeScaled(cellSize);
    return plank;
}

// Looks at the current pair of the cells and no further.
Sprite* Scene::getSubstrate(const Pairs* cells) {
    const auto [reel, row] = cells->current();
    return getIconBG(reel, row);
}

// Adds the plank to the middle of the cell, and on the first and last reel an edge piece beside
// it. Edge pictures depend on the row alone. On a machine with a single reel both conditions would
// hold and the cell would get both pieces.
void Scene::addIconBG(Node* cell, int reel, int row) {
    // Edge pieces reach half a unit into the cell so that no gap shows at the seam. With its
    // anchor on the right, the left piece spans -22.5 to 0.5.
    constexpr float overlap = 0.5f;
    const Size size = cell->getContentSize();
    const auto add = [cell](Sprite* plank, Point place) {
        plank->setPosition(place);
        cell->addChild(plank, 0);
    };
    const auto addPiece = [&](const char* name, float width, float anchor, float x) {
        auto* piece = getResourceProvider()->createSprite(engine::formatText(name, row));
        piece->setSizeScaled({width, cellSize.height});
        piece->setAnchorPoint(anchor, 0.5f);
        add(piece, {x, size.height / 2});
    };
    add(getIconBG(reel, row), {size.width / 2, size.height / 2});
    if (reel == 0)
        addPiece("vuvuzidodir/substrate/left, %d.png", leftPiece, 1, overlap);
    if (reel + 1 == getReelsCount())
        addPiece("vuvuzidodir/substrate/right, %d.png", rightPiece, 0, size.width - overlap);
}

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    Base::slotMachinePrepareInitialContainerNode(machine, cell, reel, row);
    addIconBG(cell, reel, row);
}

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, Node* cell, int reel) {
    Base::slotMachinePrepareInterimContainerNode(machine, cell, reel);
    // A cell that merely passes by has no row of its own, so a random one is drawn. The remainder
    // keeps it below the number of visible rows, for which there are plank pictures.
    addIconBG(cell, reel, static_cast<int>(engine::lrand48() % getVisibleRowsCount()));
}

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    Base::slotMachinePrepareFinalContainerNode(machine, cell, reel, row);
    addIconBG(cell, reel, row);
}

// ---- Barrels explode

/// The barrels, and the cells that they reach.
Pairs* Scene::getWildCardActivatedCoordinates() const {
    return getCoordinates(LotteryKind::WildCard)->unionWith(getCoordinates(LotteryKind::Deleted));
}

// Until the flag is set, and for cells out of reach, the base's symbol is used. Afterwards the
// wild plank stands for the symbol, since it already is the whole picture.
Sprite* Scene::getIcon(int reel, int row) {
    return wildCardActivationModeEnabled && getWildCardActivatedCoordinates()->contains(reel, row)
               ? getIconBG(reel, row)  // lines show it without its plank, too
               : Base::getIcon(reel, row);
}

/// A large explosion and small ones around it; none is seen yet.
void Scene::addExplosions(int reel, int row) {
    // Places and scales are fractions of this width. The second part is 400 * 0.6 = 240 wide and
    // lies 120 to the left of the icon's position and 140 above it.
    constexpr float width = 400;
    static constexpr struct {
        Point place;
        float scale;
    } parts[] = {{{0, 0}, 1},
                 {{-0.3f, 0.35f}, 0.6f},
                 {{0.08f, 0.25f}, 0.3f},
                 {{0.3f, 0.25f}, 0.5f},
                 {{0.55f, 0.05f}, 0.3f},
                 {{-0.35f, -0.22f}, 0.6f},
                 {{-0.08f, -0.2f}, 0.3f},
                 {{-0.3f, -0.2f}, 0.4f},
                 {{-0.65f, -0.15f}, 0.3f},
                 {{-0.35f, -0.035f}, 0.3f}};
    constexpr std::uint8_t faint = 127;
    for (const auto& [place, scale] : parts) {
        // The shared film is copied because each part needs its own width.
        Film film = explosion;
        film.width = width * scale;
        Sprite* sprite = createFilm(film, {});
        // The parts all use the same frames, so a failure ends the loop instead of trying the
        // rest.
        if (!sprite)
            return;
        // Exactly one part has the scale 1, and it is stored without rounding, so comparing for
        // equality works. The small ones are half transparent and lie above it.
        const bool isMain = scale == 1;
        sprite->setOpacity(isMain ? 255 : faint);
        sprite->setPosition(getIconPosition(reel, row) + place * width);
        getWildCardAnimationLayer()->addChild(sprite, isMain ? 0 : 1);
    }
}

// First step of the chain. The barrels play on the icons that are already on the reels, so no new
// sprites are needed; a cell without such an icon is passed over.
void Scene::showWildCardAnimation() {
    constexpr float untilSound = 0.3f;
    for (const auto& [reel, row] : *getCoordinates(LotteryKind::WildCard))
        if (Sprite* icon = getIconFromTheLastLotteriesReceivedSprites(reel, row))
            icon->runAction(createFilmAction(barrel));
    playSound("vuvuzidodir_wildExplosion.wav", untilSound);
    scheduleOnce(&Scene::didFinishBarrelExplosion, static_cast<float>(barrel.framesCount) / barrel.framesPerSecond);
}

void Scene::didFinishBarrelExplosion(float) {
    constexpr float untilPlanksAreWild = 0.1f;
    for (const auto& [reel, row] : *getCoordinates(LotteryKind::WildCard))
        addExplosions(reel, row);
    const auto* cells = getWildCardActivatedCoordinates();
    // From here on getIconBG and getIcon answer with the wild plank for these cells. The flag is
    // set before the change of symbols is asked for, so that the new pictures agree with it.
    wildCardActivationModeEnabled = true;
    // The change comes 0.1 seconds into an explosion of 0.92, so the explosion hides the swap and
    // the new planks are in place before the layer is emptied.
    changeSymbolsLater(cells, String::create(wildCard), untilPlanksAreWild);
    scheduleOnce(&Scene::didFinishExplosion, static_cast<float>(explosion.framesCount) / explosion.framesPerSecond);
}

// Last step of the chain. The explosions are removed before the base is told that the animation is
// over.
void Scene::didFinishExplosion(float) {
    getWildCardAnimationLayer()->removeAllChildren();
    didFinishWildCardAnimation();
}

void Scene::didStartNewRound() {
    // Cleared before the base begins the round, so that what it draws gets ordinary planks again.
    wildCardActivationModeEnabled = false;
    Base::didStartNewRound();
}

// ---- The compass

void Scene::handleScatter() {
    // The pointer is weak, so the pick is created at the first compass and again whenever the
    // former one has gone.
    if (!scatterPick)
        scatterPick = ScatterPick::create(
            this, {.arrow = "vuvuzidodir/scatterArrow.png",
                   .arrowSize = {53, 70},
                   .arrowLift = 0.15f,
                   .arrowLiftAtTop = isTablet() ? 0.15f : 0,
                   .number = {.fontName = "Goddess of Fortune.ttf",
                              .fontSize = 70,
                              .fillColor = {231, 201, 74},
                              .stroke = {.enabled = true, .outer = true, .color = {60, 24, 8}, .size = 9}},
                   .picked = "vuvuzidodir_selectCompass.wav"});
    scatterPick->begin(
        [this](int stage) {
            // The layer is shown for the stages of picking. At Done its visibility is left alone
            // and just its parts are switched.
            if (stage != ScatterPick::Done)
                setInfoLayerVisible(true);
            setScatterStage(stage);
        },
        [this] { didHandleScatter(); });
}

// Done shows the parts 1, 2, 5 and 6 and hides the others. Rounds shows 8 and 9, Multiplier shows
// 8 and 10, and another stage shows 8 alone.
void Scene::setScatterStage(int stage) const {
    for (const int tag : {1, 2, 5, 6})
        setChildByTagVisible(getInfoLayer(), tag, stage == ScatterPick::Done);
    setChildByTagVisible(getInfoLayer(), 8, stage != ScatterPick::Done);
    setChildByTagVisible(getInfoLayer(), 9, stage == ScatterPick::Rounds);
    setChildByTagVisible(getInfoLayer(), 10, stage == ScatterPick::Multiplier);
}

// ---- The lines of a win

/// Upper left corners and sizes, beside a machine at (145, 139).
static constexpr struct {
    Point position;
    Size size;
} lines[] = {{{122, 372}, {748, 14}},  {{122, 581}, {743, 14}},  {{122, 160}, {748, 14}},  {{122, 551}, {748, 347}},
             {{122, 519}, {748, 344}}, {{170, 515}, {738, 163}}, {{122, 400}, {748, 197}}, {{171, 515}, {737, 339}},
             {{171, 581}, {733, 376}}, {{171, 516}, {737, 313}}, {{122, 516}, {749, 313}}, {{171, 550}, {737, 197}},
             {{171, 367}, {738, 221}}, {{171, 518}, {737, 166}}, {{171, 368}, {737, 165}}, {{171, 517}, {737, 220}},
             {{117, 367}, {747, 171}}, {{122, 520}, {748, 312}}, {{122, 512}, {751, 307}}, {{171, 515}, {737, 310}},
             {{171, 515}, {737, 310}}, {{171, 512}, {737, 308}}, {{122, 516}, {737, 308}}, {{122, 515}, {748, 311}},
             {{122, 516}, {737, 311}}, {{171, 516}, {737, 312}}, {{171, 516}, {737, 312}}, {{122, 516}, {748, 311}},
             {{122, 516}, {748, 311}}, {{171, 515}, {737, 310}}};

// Line numbers start at 1 and the table has 30 entries, so 1 to 30 map to the indices 0 to 29. A
// number outside that range gives null instead of reading past the table.
Sprite* Scene::getLine(const WinningLine* line) {
    constexpr Point machine{145, 139};
    const int number = line->getLineIndex();
    if (number < 1 || number > static_cast<int>(std::size(lines)))
        return nullptr;
    const auto& [position, size] = lines[number - 1];
    auto* sprite = getResourceProvider()->createSprite(engine::formatText("vuvuzidodir/line/%02d.png", number));
    // The table holds upper left corners, so the anchor must be there too.
    sprite->setAnchorPoint(0, 1);
    sprite->setPosition(position + getSlotMachinePosition() - machine);
    sprite->setSizeScaled(size);
    return sprite;
}

// The line's number picks the picture, so frames can differ from line to line; without a line the
// first picture is used.
Sprite* Scene::getFrame(const WinningLine* line) {
    return createFilm({.framePathFormat = "vuvuzidodir/frame/%02d.png", .firstFrame = line ? line->getLineIndex() : 1},
                      cellSize);
}

// The sprite has to be the one that runs the returned action, because the closure starts the
// second film on it.
engine::Action* Scene::createFilms(const Film& begin, const Film& then, Sprite* sprite) const {
    // The second film isn't run until the first has ended, so the closure holds a strong pointer
    // to keep it alive until then.
    const StrongPointer<engine::Action> loop = createFilmAction(then);
    return engine::Sequence::create({getResourceProvider()->createFilmRound(begin),
                                     engine::CallClosure::create([loop, sprite] { sprite->runAction(loop); })});
}

Sprite* Scene::getIconBackgroundAnimationSprite(const Pairs*) {
    static const Film begin = filmOf("vuvuzidodir/animation/MagicDust/begin/%02d.png", 19);
    static const Film then{"vuvuzidodir/animation/MagicDust/continue/%02d.png", 15, 25};
    // Takes just the path of the opening film, so that the sprite has a picture at once; the
    // movement comes from the action below.
    Sprite* dust = createFilm({.framePathFormat = begin.framePathFormat}, cellSize);
    if (dust)
        dust->runAction(createFilms(begin, then, dust));
    return dust;
}

// ---- Reels

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    // The first reel has a gap of its own; the others keep the base's.
    return reel == 0 ? 1 : Base::getReelStoppingGapInNonStoppingMode(machine, reel);
}

void Scene::startGoingCrazyAnimation(int reel) {
    // A frame lasts 0.09 seconds, so the 11 frames take about one second before the look's own
    // film takes over.
    static const Film begin{"vuvuzidodir/animation/GoingCrazy/begin/%02d.png", 11, 1 / 0.09f};
    const String event("AnticipationStarted");
    bgMusic_SendEvent(&event);
    Base::startGoingCrazyAnimation(reel);
    // The base has just added the light under the reel's tag, so this must come after its call.
    // Its film is stopped first, or two films would set the frames of one sprite.
    if (auto* light = engine::cast<Sprite>(getChild(getGoingCrazyAnimationLayer(), reel))) {
        light->stopAllActions();
        light->runAction(createFilms(begin, getLook().anticipation.foreground, light));
    }
}

void Scene::stopGoingCrazyAnimation() {
    const String event("AnticipationEnded");
    bgMusic_SendEvent(&event);
    Base::stopGoingCrazyAnimation();
}

// Just the mega win has a picture popup of its own; other sizes fall back to the base.
BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    return size == WinSize::Mega
               ? PictureWinPopupLayer::create(vuvuzidOdirMegaWinPopup, getGameplayEngine()->getTotalWinValue(),
                                              getConfiguration(), this)
               : Base::createWinPopup(size);
}
