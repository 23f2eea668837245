/*
 * Lets a book pass among the symbols of a reel, opens it when it has landed, and shows in a bar
 * the symbol that the server has collected. While the reels turn, findPassingSymbol() deals the
 * pictures. Afterwards readBookOfLove() sets up the whole show at once as delayed actions: a
 * symbol rises into the bar, or a heart breaks and the bar is emptied. collectedSymbol records
 * what the bar shows and is compared with the server's newest symbol. willStartNewRound() has to
 * run before the next round, to clear the layers and let the book pass again.
 */
#include "Classes/Games/VozavurevEziz/BookOfLove.h"

#include "Classes/Games/VozavurevEziz/VozavurevEzizSceneLayer.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"

using engine::DelayTime;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::RemoveSelf;
using engine::ScaleTo;
using engine::Sequence;
using engine::Size;
using engine::Spawn;
using engine::Sprite;
using engine::String;

// Seconds that a film takes: 30 frames at 15 a second give 2. A rate below 1 counts as 1, which
// avoids a division by zero and makes each frame last a second.
static float lengthOf(int frames, int framesPerSecond) {
    return static_cast<float>(frames) / static_cast<float>(std::max(framesPerSecond, 1));
}

static Size scaled(Size size, float x, float y) {
    return {size.width * x, size.height * y};
}

// The game is held by reference and has to outlive this part. The delayed closures below reach it
// through this object, so they depend on both.
BookOfLove::BookOfLove(ConfigurableSlotMachineBasedSceneLayer* scene, VozavurevEzizSceneLayer& game)
    : ConfiguredPart(scene), game(game) {}

// ---- The book among the symbols

String* BookOfLove::findPassingSymbol(int reel) const {
    const auto* names = getExcludedBookOfLoveIconsNames();
    // The order of the tests matters: the count goes up only for the book's own reel, and only
    // while the reels turn. With a frequency of 5, the book comes as every fifth symbol asked for
    // there. The count isn't reset by a new round, so it carries over.
    if (reel == getBookOfLoveIconReel() && !reelsStop && ++passingSymbols == getBookOfLoveIconFrequency()) {
        passingSymbols = 0;
        return getBookOfLoveIconName();
    }
    // The test for an empty list also keeps the modulo from dividing by zero. Without names the
    // answer is null.
    return names && !names->isEmpty() ? names->at<String>(engine::arc4random() % names->count()) : nullptr;
}

void BookOfLove::stopRoundAnimation() {
    // Keeps the book from turning up as a passing symbol while the reels come to rest;
    // willStartNewRound() lifts this again.
    reelsStop = true;
}

// ---- The symbols that the server has

String* BookOfLove::getNewestSymbol(SymbolsOf rounds) const {
    const auto* data = game.getPlayerZoneData();
    if (!data)
        return nullptr;
    const auto* symbols =
        rounds == SymbolsOf::MainGame ? data->getMainGameChangingSymbols() : data->getChangingSymbols();
    // The last entry counts as the newest, so this relies on the server's lists being in the order
    // of collecting.
    return symbols ? engine::cast<String>(symbols->lastObject()) : nullptr;
}

String* BookOfLove::getNextIconForIcon(const String* symbol) const {
    const auto* data = game.getGameplay()->getGameplayData();
    // An entry without extra data is passed over and the search goes on, so a symbol may have
    // several entries. If none fits, the null makes showInBar() leave the next place empty.
    if (data && data->getPayTable() && symbol)
        for (const auto* item : data->getPayTable()->all<PayTableItem>())
            if (symbol->isEqual(item->getItem()) && item->getExtraData())
                return item->getExtraData()->get<String>("NextSymbol");
    return nullptr;
}

// ---- The bar

void BookOfLove::runBarTimeline(const String* timeline) {
    // Does nothing if the bar or the name is missing, which makes each timeline of the bar
    // optional.
    if (getBookOfLoveBarCCBFile() && timeline)
        CCBUtils::runTimeline(getBookOfLoveBarCCBFile(), timeline, false);
}

void BookOfLove::createGUI() {
    constexpr int aboveTheFrame = 22;
    collectedSymbol = nullptr;  // the bar is a new one
    // Strong, because removeFromParent() may drop the last reference to the layer. It has to live
    // until addChild() takes it over.
    const StrongPointer<Node> features = game.getFeaturesAnimationsLayer();
    features->removeFromParent();
    getForegroundLayer()->addChild(features, aboveTheFrame);
    // As collectedSymbol has just been cleared, a symbol known to the server counts as a change
    // here and is put into the new bar.
    updateBookOfLoveBarIfNeeded();
}

void BookOfLove::updateBookOfLoveBarIfNeeded() {
    auto* newest = getNewestSymbol(SymbolsOf::ThisRound);
    // Leaves the bar alone if it already shows the server's symbol, or if both have none.
    if (newest ? newest->isEqual(collectedSymbol) : !collectedSymbol)
        return;
    if (!newest)
        return deactivateBookOfLoveBar();
    runBarTimeline(getBookOfLoveBarSilentActivationTimeline());
    showInBar(newest);
}

void BookOfLove::deactivateBookOfLoveBar() {
    runBarTimeline(getBookOfLoveBarDeactivationTimeline());
    // Otherwise the next comparison would find the old symbol unchanged and leave the emptied bar
    // as it is.
    collectedSymbol = nullptr;
    if (getChangingIconNode())
        getChangingIconNode()->removeAllChildren();
}

/// It slides onto the one that it becomes.
void BookOfLove::showInBar(String* symbol) {
    // The tags let the next call find the two icons that this one leaves behind. Icons that remove
    // themselves carry no tag, so they can't be mistaken for those.
    constexpr int currentTag = 1, nextTag = 2;
    constexpr float size = 0.5f;
    // Set before the bar is looked for, so the record is right even if the layout has no bar.
    collectedSymbol = String::create(symbol->getText());
    Node* bar = getChangingIconNode();
    if (!bar)
        return;
    const Point place = getBookOfLoveIconMoveToPosition(), nextPlace = place + getBookOfLoveIconChangingDistance();
    const float sliding = getBookOfLoveBarChangingIconMovingAnimationDuration();
    // With a delay of 0.5 and a slide of 1 second this is 1.5. At that moment the old next icon
    // goes and the hearts burst.
    const float arrival = getBookOfLoveBarChangingIconMovingAnimationDelay() + sliding;
    const auto add = [&](Sprite* icon, Point position, int tag) {
        icon->setSizeScaled(game.getIconSize() * size);
        icon->setPosition(position);
        bar->addChild(icon, 0, tag);
        return icon;
    };
    bar->removeChildByTag(currentTag);
    add(game.getIcon(symbol), place, currentTag);
    // A second copy on top of the one that stays: it waits, slides to the next place and removes
    // itself.
    add(game.getIcon(symbol), place, Node::noTag)
        ->runAction(Sequence::create({DelayTime::create(getBookOfLoveBarChangingIconMovingAnimationDelay()),
                                      MoveTo::create(sliding, nextPlace), RemoveSelf::create()}));
    if (Node* last = bar->getChildByTag(nextTag)) {
        // The old icon stays in view until the sliding one arrives, but gives up its tag now.
        // Otherwise two icons would share the tag once the new one is added.
        last->setTag(Node::noTag);
        last->runDelayedAction(RemoveSelf::create(), arrival);
    }
    if (auto* next = getNextIconForIcon(symbol)) {
        auto* icon = add(game.getIcon(next), nextPlace, nextTag);
        icon->setOpacity(0);
        icon->runDelayedAction(engine::FadeIn::create(getBookOfLoveBarNextIconFadingInAnimationDuration()),
                               arrival + getBookOfLoveBarNextIconShowingAnimationDelay());
    }
    bar->runDelayedAction(engine::CallClosure::create([this, bar, nextPlace] {
                              constexpr float slowness = 2;
                              if (auto* hearts = game.createExplodingHearts(slowness)) {
                                  hearts->setPosition(nextPlace);
                                  // The hearts come with a scale of their own, so it is multiplied
                                  // by the size used for the icons here, not replaced by it.
                                  hearts->setScale(hearts->getScaleX() * size, hearts->getScaleY() * size);
                                  bar->addChild(hearts);
                              }
                          }),
                          arrival);
    game.playSound(getSymbolFliesToLeftUpperCornerAnimationSoundName());
}

void BookOfLove::showScatterWelcome() {
    runBarTimeline(getBookOfLoveBarScatterActivationTimeline());
    // The delay gives the scatter timeline time to play before the update starts its own. This
    // also makes up for the update that readBookOfLove() leaves out when there are scatters.
    callLater(getBookOfLoveBarScatterUpdateDelay(), [this] { updateBookOfLoveBarIfNeeded(); });
}

void BookOfLove::willStartNewRound() {
    reelsStop = false;
    game.getChangingIconsLayer()->removeAllChildren();
    game.getFeaturesAnimationsLayer()->removeAllChildren();
    // openBook() hides the icons in the book's cells and shows them again at its very end. A new
    // round may come before that, so they are brought back here too.
    game.showAllIcons();
    // Only a raised bet empties the bar: after an answer for 10, a bet of 20 does so, while 10 or
    // 5 keeps the symbol.
    if (isBookOfLoveBarActive() &&
        game.getGameplayEngine()->getBetFromLastCallback() < game.getGameplayEngine()->getCurrentBet())
        deactivateBookOfLoveBar();
}

// ---- The book opens

Point BookOfLove::getMiddle() const {
    return {game.getSlotMachineSize().width / 2, game.getSlotMachineSize().height / 2};
}

float BookOfLove::readBookOfLove() {
    const auto* cells = game.getCoordinates(getBookOfLoveIconName());
    const bool hasScatters = game.getGameplayEngine()->hasGotScatter();
    if (cells->empty()) {
        if (!hasScatters)  // their welcome does it
            updateBookOfLoveBarIfNeeded();
        return 0;
    }
    const float showing = game.getLineDrawerBlinkStayDuration();
    // Times counted from now. With 1 second of blinking, 20 book frames and 30 heart frames at 10
    // a second, and a removing delay of 0.5, the book is open at 3 and starts to close at 6.5. The
    // heart's length is used even when a symbol rises instead, so that flight has to fit in as
    // well.
    const float open = showing + lengthOf(getBookOfLoveAnimationCount(), getBookOfLoveAnimationFPS());
    const float untilClosing = open + lengthOf(getBrokenHeartAnimationCount(), getBrokenHeartAnimationFPS()) +
                               getBrokenHeartAnimationRemovingDelay();
    showBookSymbols(cells, showing);
    // Just the book in the first cell opens, however many have landed.
    openBook(cells->at(0).first, cells->at(0).second, showing, untilClosing);
    game.playSound(getBookAppearsAndOpensAnimationSoundName());
    if (auto* symbol = getNewestSymbol(hasScatters ? SymbolsOf::MainGame : SymbolsOf::ThisRound)) {
        if (!isBookOfLoveBarActive())
            runBarTimeline(getBookOfLoveBarActivationTimeline());
        showRisingSymbol(symbol, open);
    } else {
        showBrokenHeart(open);
    }
    // This length is a setting of its own and isn't worked out from the times above. Whoever
    // changes frames or delays has to adjust it too.
    return getBookOfLoveFeatureAnimationDuration();
}

/// The cells keep an empty book as long as it is away.
void BookOfLove::showBookSymbols(const Pairs* cells, float seconds) {
    game.getLineDrawer()->setMistVisible(true);
    for (const auto& [reel, row] : *cells) {
        if (auto* film = game.createSymbolAnimation(getBookOfLoveIconName(), true, seconds, 1)) {
            film->setPosition(game.getIconPosition(reel, row));
            film->runDelayedAction(RemoveSelf::create(), seconds);
            game.getChangingIconsLayer()->addChild(film);
        }
        auto* empty = game.getResourceProvider()->createSprite(getBookOfLoveEmptyIconPathFormat());
        empty->setSizeScaled(game.getIconSize());
        empty->setPosition(game.getIconPosition(reel, row));
        // Hidden until the film on the same cell removes itself; both wait the same number of
        // seconds, so one takes over from the other.
        empty->setVisible(false);
        empty->runDelayedAction(engine::SetVisible::create(true), seconds);
        game.getChangingIconsLayer()->addChild(empty);
    }
}

void BookOfLove::openBook(int reel, int row, float delay, float untilClosing) {
    const String* format = getBookOfLoveAnimationFramePathFormat();
    if (!format)
        return;
    const int first = getBookOfLoveAnimationIndex(), count = getBookOfLoveAnimationCount();
    const int framesPerSecond = getBookOfLoveAnimationFPS();
    const float opening = lengthOf(count, framesPerSecond), moving = getBookOfLoveClosingAnimationMovingDuration();
    const Point place = game.getIconPosition(reel, row) + getBookOfLoveAnimationPositionOffset();
    const float x = getBookOfLoveAnimationInitScaleFactorX(), y = getBookOfLoveAnimationInitScaleFactorY();
    auto* book = game.getResourceProvider()->createSprite(engine::formatText(format->getText(), first));
    book->setSizeScaled(getBookOfLoveAnimationSize());
    // setSizeScaled() has just worked out the scale for the full size, so it is read back before
    // setScale() overwrites it. A full scale of 0.8 with a factor of 0.5 gives a small one of 0.4.
    const engine::PerAxis large{book->getScaleX(), book->getScaleY()}, small{large.x * x, large.y * y};
    book->setScale(small.x, small.y);
    book->setPosition(place);
    book->setVisible(false);
    // The book reaches the middle at full size halfway through its opening: after 1 second if the
    // film takes 2. It then stays open for the rest of the time, 3.5 seconds for a closing at 6.5,
    // a delay of 1 and that film; the lower limit of 0 covers settings that leave no time. For
    // closing, the film starts at the last frame with a negative count: from frame 20 if the first
    // is 1 and there are 20.
    book->runAction(Sequence::create(
        {DelayTime::create(delay), engine::CallClosure::create([this] {
             game.getLineDrawer()->setMistVisible(false);
             // The empty books in the other layer appear after the same delay and take the place
             // of these icons.
             game.setContainerNodesVisible(game.getCoordinates(getBookOfLoveIconName()), false);
         }),
         engine::SetVisible::create(true),
         Spawn::create(
             {game.getResourceProvider()->createFilmRound({.framePathFormat = format,
                                                           .framesCount = count,
                                                           .framesPerSecond = static_cast<float>(framesPerSecond),
                                                           .firstFrame = first}),
              ScaleTo::create(opening / 2, large), MoveTo::create(opening / 2, getMiddle())}),
         DelayTime::create(std::max(0.0f, untilClosing - delay - opening)),
         engine::CallClosure::create([this] { game.playSound(getBookClosesAndGoesBackAnimationSoundName()); }),
         game.getResourceProvider()->createFilmRound(
             {.framePathFormat = format,
              .framesCount = -count,
              .framesPerSecond = static_cast<float>(framesPerSecond * getBookOfLoveClosingAnimationFPSFactor()),
              .firstFrame = first + count - 1}),
         DelayTime::create(getBookOfLoveClosingAnimationMovingDelay()),
         Spawn::create({ScaleTo::create(moving, small), MoveTo::create(moving, place)}),
         engine::CallClosure::create([this] {
             // The book is back in its cell by now, so the empty books can go and the real icons
             // return.
             game.getChangingIconsLayer()->removeAllChildren();
             game.showAllIcons();
         }),
         RemoveSelf::create()}));
    game.getFeaturesAnimationsLayer()->addChild(book);
}

/// It beats once, and flies to the bar.
void BookOfLove::showRisingSymbol(String* symbol, float delay) {
    const float growing = getBookOfLoveIconAnimationScaleByDuration(),
                shrinking = getBookOfLoveIconAnimationScaleToDuration(),
                flying = getBookOfLoveIconMovingAnimationDuration(), factor = getBookOfLoveIconAnimationScaleByFactor();
    const String* format = getBookOfLoveIconAnimationFramePathFormat();
    // The closure runs seconds later, when the data that the symbol came from may have been
    // replaced, so it holds a copy of the text.
    const StrongPointer<String> name = String::create(symbol->getText());
    // Scheduled before the picture's format is tested, so the bar gets its symbol even when no
    // icon flies. The delay is the sum of the steps below, which makes the change in the bar meet
    // the icon's arrival.
    game.runDelayedAction(engine::CallClosure::create([this, name] { showInBar(name); }),
                          delay + growing + shrinking + flying);
    if (!format)
        return;
    auto* icon = game.getResourceProvider()->createSprite(engine::formatText(format->getText(), symbol->getCString()));
    icon->setSizeScaled(scaled(game.getIconSize(), getBookOfLoveIconAnimationInitScaleFactorX(),
                               getBookOfLoveIconAnimationInitScaleFactorY()));
    // The later scales are taken from this one: with 0.8 and a factor of 1.5 the icon grows to
    // 1.2, returns to 0.8 and arrives at 0.4.
    const engine::PerAxis size{icon->getScaleX(), icon->getScaleY()};
    const Node* bar = getChangingIconNode();
    Node* layer = game.getFeaturesAnimationsLayer();
    // The bar and this layer have their own coordinates, so the target goes through those of the
    // world. Without a bar the icon ends in the middle.
    const Point target =
        bar ? layer->convertToNodeSpace(bar->convertToWorldSpace(getBookOfLoveIconMoveToPosition())) : getMiddle();
    icon->setPosition(getMiddle() + getBookOfLoveIconAnimationPositionOffset());
    icon->setVisible(false);
    icon->runAction(Sequence::create({DelayTime::create(delay), engine::SetVisible::create(true),
                                      ScaleTo::create(growing, engine::PerAxis{size.x * factor, size.y * factor}),
                                      ScaleTo::create(shrinking, size),
                                      Spawn::create({MoveTo::create(flying, target),
                                                     ScaleTo::create(flying, engine::PerAxis{size.x / 2, size.y / 2})}),
                                      RemoveSelf::create()}));
    layer->addChild(icon, 1);
}

void BookOfLove::showBrokenHeart(float delay) {
    const String* format = getBrokenHeartAnimationFramePathFormat();
    // The bar is emptied at once, not after the delay, and before the format is tested, so a
    // missing film doesn't keep the old symbol there.
    if (isBookOfLoveBarActive())
        deactivateBookOfLoveBar();
    if (!format)
        return;
    const int first = getBrokenHeartAnimationIndex(), count = getBrokenHeartAnimationCount();
    auto* heart = game.getResourceProvider()->createSprite(engine::formatText(format->getText(), first));
    heart->setSizeScaled(getBrokenHeartAnimationSize());
    heart->setPosition(getMiddle() + getBrokenHeartAnimationPositionOffset());
    heart->setVisible(false);
    // The film and the pause after it use the same settings that readBookOfLove() adds up for the
    // closing, so the heart goes just as the book begins to close. A further step here would have
    // to be added there too.
    heart->runAction(Sequence::create(
        {DelayTime::create(delay), engine::SetVisible::create(true),
         engine::CallClosure::create([this] { game.playSound(getBookOfLoveEndsAnimationSoundName()); }),
         game.getResourceProvider()->createFilmRound(
             {.framePathFormat = format,
              .framesCount = count,
              .framesPerSecond = static_cast<float>(getBrokenHeartAnimationFPS()),
              .firstFrame = first}),
         DelayTime::create(getBrokenHeartAnimationRemovingDelay()), RemoveSelf::create()}));
    game.getFeaturesAnimationsLayer()->addChild(heart, 1);
}
