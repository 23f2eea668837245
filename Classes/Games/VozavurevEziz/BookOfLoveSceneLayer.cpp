/*
 * Runs the feature in which a book symbol on the reels opens and hands a collected symbol to the
 * bar above them. readBookOfLove looks for books in the round: with none it only brings the bar up
 * to date, otherwise it plans the whole show as delayed actions whose times all count from that
 * one call. A collected symbol rises and ends in showInBar; with no symbol left, a heart breaks
 * and the bar is cleared. collectedSymbol links the paths: it is set while the bar shows something
 * and null when the bar is off. willStartNewRound clears what a round has left behind.
 */
#include "Classes/Games/VozavurevEziz/BookOfLoveSceneLayer.h"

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
using Base = CashbackSceneLayer;
using Scene = BookOfLoveSceneLayer;

// Seconds that a run of frames takes, so 30 frames at 15 per second give 2. The cast keeps the
// fraction, and a rate below 1 counts as 1, which avoids a division by zero.
static float lengthOf(int frames, int framesPerSecond) {
    return static_cast<float>(frames) / static_cast<float>(std::max(framesPerSecond, 1));
}

static Size scaled(Size size, float x, float y) {
    return {size.width * x, size.height * y};
}

// ---- The book among the symbols

String* Scene::getRandomIconName(int reel) const {
    const auto* names = getExcludedBookOfLoveIconsNames();
    // The counter moves only for the book's reel and only until the reels are told to stop. With a
    // frequency of 5, four calls fall through to the other names and the fifth gives the book and
    // starts again from 0. The count is raised before it is compared, so a frequency of 0, the
    // value when the setting is missing, never matches and no book passes.
    if (reel == getBookOfLoveIconReel() && !reelsStop && ++passingSymbols == getBookOfLoveIconFrequency()) {
        passingSymbols = 0;
        return getBookOfLoveIconName();
    }
    // The list holds for every reel, not just the book's; without one, or with an empty one, the
    // base class picks.
    return names && !names->isEmpty() ? names->at<String>(engine::arc4random() % names->count())
                                      : Base::getRandomIconName(reel);
}

void Scene::stopRoundAnimation() {
    Base::stopRoundAnimation();
    // Stays set until willStartNewRound, so no passing book is added once the reels are stopping.
    reelsStop = true;
}

// ---- The symbols that the server has

String* Scene::getNewestSymbol(SymbolsOf rounds) const {
    const auto* data = getPlayerZoneData();
    if (!data)
        return nullptr;
    // The two lists are kept apart by the player's data, and in either the last entry counts as
    // the newest. Without data or a list the answer is null, which callers read as nothing
    // collected.
    const auto* symbols =
        rounds == SymbolsOf::MainGame ? data->getMainGameChangingSymbols() : data->getChangingSymbols();
    return symbols ? engine::cast<String>(symbols->lastObject()) : nullptr;
}

String* Scene::getNextIconForIcon(const String* symbol) const {
    const auto* data = getGameplay()->getGameplayData();
    // Takes the first pay table item that has this name and extra data; an item of the same name
    // without extra data is passed over. The answer is null if none fits, and showInBar then shows
    // no following symbol.
    if (data && data->getPayTable() && symbol)
        for (const auto* item : data->getPayTable()->all<PayTableItem>())
            if (symbol->isEqual(item->getItem()) && item->getExtraData())
                return item->getExtraData()->get<String>("NextSymbol");
    return nullptr;
}

// ---- The bar

void Scene::runBarTimeline(const String* timeline) {
    // A missing bar or timeline is skipped here, so callers need not check for either.
    if (getBookOfLoveBarCCBFile() && timeline)
        CCBUtils::runTimeline(getBookOfLoveBarCCBFile(), timeline, false);
}

void Scene::createGUI() {
    constexpr int aboveTheFrame = 22;
    // Must come before updateBookOfLoveBarIfNeeded below: with the old symbol still set, that
    // would find nothing changed and leave the new bar empty.
    collectedSymbol = nullptr;  // the bar is a new one
    Base::createGUI();
    // The strong pointer keeps the layer alive between its removal and its new parent, as the old
    // parent may hold the last reference.
    const StrongPointer<Node> features = getFeaturesAnimationsLayer();
    features->removeFromParent();
    getForegroundLayer()->addChild(features, aboveTheFrame);
    updateBookOfLoveBarIfNeeded();
}

void Scene::updateBookOfLoveBarIfNeeded(float) {
    auto* newest = getNewestSymbol(SymbolsOf::ThisRound);
    // Nothing to do if the bar already shows the newest symbol, or if there is none and the bar is
    // off. This makes repeated calls harmless: they don't restart the timeline or the slide.
    if (newest ? newest->isEqual(collectedSymbol) : !collectedSymbol)
        return;
    if (!newest)
        return deactivateBookOfLoveBar();
    runBarTimeline(getBookOfLoveBarSilentActivationTimeline());
    showInBar(newest);
}

void Scene::deactivateBookOfLoveBar() {
    runBarTimeline(getBookOfLoveBarDeactivationTimeline());
    // Null is what isBookOfLoveBarActive reads as off, so it has to change together with the
    // picture.
    collectedSymbol = nullptr;
    if (getChangingIconNode())
        getChangingIconNode()->removeAllChildren();
}

/// It slides onto the one that it becomes.
void Scene::showInBar(String* symbol) {
    constexpr int currentTag = 1, nextTag = 2;
    constexpr float size = 0.5f;
    // Set even if the bar has no node for icons, so the active state follows the collected symbol
    // and not what can be drawn.
    collectedSymbol = String::create(symbol->getText());
    Node* bar = getChangingIconNode();
    if (!bar)
        return;
    const Point place = getBookOfLoveIconMoveToPosition(), nextPlace = place + getBookOfLoveIconChangingDistance();
    const float sliding = getBookOfLoveBarChangingIconMovingAnimationDuration();
    // Moment when the sliding copy reaches the next place. With a delay of 1 s, a slide of 0.5 s
    // and a showing delay of 0.2 s, the copy arrives and the hearts burst at 1.5 s, and the next
    // symbol starts to fade in at 1.7 s.
    const float arrival = getBookOfLoveBarChangingIconMovingAnimationDelay() + sliding;
    const auto add = [&](Sprite* icon, Point position, int tag) {
        icon->setSizeScaled(getIconSize() * size);
        icon->setPosition(position);
        bar->addChild(icon, 0, tag);
        return icon;
    };
    bar->removeChildByTag(currentTag);
    // Two equal icons start on the same spot: the tagged one stays as the current symbol, and the
    // untagged one slides away and removes itself.
    add(getIcon(symbol), place, currentTag);
    add(getIcon(symbol), place, Node::noTag)
        ->runAction(Sequence::create({DelayTime::create(getBookOfLoveBarChangingIconMovingAnimationDelay()),
                                      MoveTo::create(sliding, nextPlace), RemoveSelf::create()}));
    // The former next symbol stays until the copy arrives and covers it. It loses its tag first,
    // so that a later call finds only the new next symbol under that tag.
    if (Node* last = bar->getChildByTag(nextTag)) {
        last->setTag(Node::noTag);
        last->runDelayedAction(RemoveSelf::create(), arrival);
    }
    if (auto* next = getNextIconForIcon(symbol)) {
        auto* icon = add(getIcon(next), nextPlace, nextTag);
        icon->setOpacity(0);
        icon->runDelayedAction(engine::FadeIn::create(getBookOfLoveBarNextIconFadingInAnimationDuration()),
                               arrival + getBookOfLoveBarNextIconShowingAnimationDelay());
    }
    bar->runDelayedAction(engine::CallClosure::create([this, bar, nextPlace] {
                              constexpr float slowness = 2;
                              if (auto* hearts = createExplodingHearts(slowness)) {
                                  hearts->setPosition(nextPlace);
                                  // Halved like the icons in the bar, on top of the scale that the
                                  // hearts came with.
                                  hearts->setScale(hearts->getScaleX() * size, hearts->getScaleY() * size);
                                  bar->addChild(hearts);
                              }
                          }),
                          arrival);
    playSound(getSymbolFliesToLeftUpperCornerAnimationSoundName());
}

void Scene::showScatterWelcome() {
    Base::showScatterWelcome();
    runBarTimeline(getBookOfLoveBarScatterActivationTimeline());
    // The wait leaves time for the scatter timeline before the bar may change. This is also the
    // update that readBookOfLove leaves out when there are scatters but no book.
    scheduleOnce(&Scene::updateBookOfLoveBarIfNeeded, getBookOfLoveBarScatterUpdateDelay());
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    reelsStop = false;
    // Drops books, films and hearts that are still playing, along with their actions. showAllIcons
    // must follow, since a book cut short can no longer bring back the icons it hid.
    getChangingIconsLayer()->removeAllChildren();
    getFeaturesAnimationsLayer()->removeAllChildren();
    showAllIcons();
    // Raising the bet above that of the last answer turns the bar off; the same or a lower bet
    // keeps it. After a round at 10, a bet of 20 clears it and one of 5 does not.
    if (isBookOfLoveBarActive() && getGameplayEngine()->getBetFromLastCallback() < getGameplayEngine()->getCurrentBet())
        deactivateBookOfLoveBar();
}

// ---- The book opens

Point Scene::getMiddle() const {
    return {getSlotMachineSize().width / 2, getSlotMachineSize().height / 2};
}

float Scene::readBookOfLove() {
    const auto* cells = getCoordinates(getBookOfLoveIconName());
    const bool hasScatters = getGameplayEngine()->hasGotScatter();
    if (cells->empty()) {
        if (!hasScatters)  // their welcome does it
            updateBookOfLoveBarIfNeeded();
        return 0;
    }
    // All times count from now. With 1 s of blinking, 20 book frames at 10 per second, 15 heart
    // frames at 10 and a removing delay of 0.5 s, the book is open at 3 s and starts to close at 5
    // s. The heart's time is included even when a symbol rises instead.
    const float showing = getLineDrawerBlinkStayDuration();
    const float open = showing + lengthOf(getBookOfLoveAnimationCount(), getBookOfLoveAnimationFPS());
    const float untilClosing = open + lengthOf(getBrokenHeartAnimationCount(), getBrokenHeartAnimationFPS()) +
                               getBrokenHeartAnimationRemovingDelay();
    showBookSymbols(cells, showing);
    // Only the first book found opens, though every cell with one gets the film and the empty
    // book.
    openBook(cells->at(0).first, cells->at(0).second, showing, untilClosing);
    playSound(getBookAppearsAndOpensAnimationSoundName());
    if (auto* symbol = getNewestSymbol(hasScatters ? SymbolsOf::MainGame : SymbolsOf::ThisRound)) {
        // Asked before the symbol lands: showInBar runs later and would make the bar active. A bar
        // that is already on keeps its state and just gets the new symbol.
        if (!isBookOfLoveBarActive())
            runBarTimeline(getBookOfLoveBarActivationTimeline());
        showRisingSymbol(symbol, open);
    } else {
        showBrokenHeart(open);
    }
    // The configured duration, not the sum of the steps above, so changed frame counts or delays
    // don't alter it.
    return getBookOfLoveFeatureAnimationDuration();
}

/// The cells keep an empty book as long as it is away.
void Scene::showBookSymbols(const Pairs* cells, float seconds) {
    getLineDrawer()->setMistVisible(true);
    for (const auto& [reel, row] : *cells) {
        if (auto* film = createSymbolAnimation(getBookOfLoveIconName(), true, seconds, 1)) {
            film->setPosition(getIconPosition(reel, row));
            film->runDelayedAction(RemoveSelf::create(), seconds);
            getChangingIconsLayer()->addChild(film);
        }
        auto* empty = getResourceProvider()->createSprite(getBookOfLoveEmptyIconPathFormat());
        empty->setSizeScaled(getIconSize());
        empty->setPosition(getIconPosition(reel, row));
        // Appears just as the film ends, which is also when openBook shows the flying book and
        // hides the real icons, so the cell is not left bare.
        empty->setVisible(false);
        empty->runDelayedAction(engine::SetVisible::create(true), seconds);
        getChangingIconsLayer()->addChild(empty);
    }
}

void Scene::openBook(int reel, int row, float delay, float untilClosing) {
    const String* format = getBookOfLoveAnimationFramePathFormat();
    if (!format)
        return;
    const int first = getBookOfLoveAnimationIndex(), count = getBookOfLoveAnimationCount();
    const int framesPerSecond = getBookOfLoveAnimationFPS();
    const float opening = lengthOf(count, framesPerSecond), moving = getBookOfLoveClosingAnimationMovingDuration();
    const Point place = getIconPosition(reel, row) + getBookOfLoveAnimationPositionOffset();
    const float x = getBookOfLoveAnimationInitScaleFactorX(), y = getBookOfLoveAnimationInitScaleFactorY();
    auto* book = getResourceProvider()->createSprite(engine::formatText(format->getText(), first));
    book->setSizeScaled(getBookOfLoveAnimationSize());
    // Large is the scale that gives the configured size, small is that times the starting factors:
    // 0.8 with a factor of 0.5 starts at 0.4. The book grows from small to large and shrinks back
    // to small on its return.
    const engine::PerAxis large{book->getScaleX(), book->getScaleY()}, small{large.x * x, large.y * y};
    book->setScale(small.x, small.y);
    book->setPosition(place);
    book->setVisible(false);
    // Growth and the move to the middle take half the opening time, while the frames run for all
    // of it. The pause then fills what is left until closing: 5 - 1 - 2 = 2 s with the times in
    // readBookOfLove, and never less than 0. Closing starts at the last frame with the count
    // negated, and a rate factor of 2 halves its time.
    book->runAction(Sequence::create(
        {DelayTime::create(delay), engine::CallClosure::create([this] {
             getLineDrawer()->setMistVisible(false);
             setContainerNodesVisible(getCoordinates(getBookOfLoveIconName()), false);
         }),
         engine::SetVisible::create(true),
         Spawn::create({getResourceProvider()->createFrameAnimation(format, first, count, framesPerSecond),
                        ScaleTo::create(opening / 2, large), MoveTo::create(opening / 2, getMiddle())}),
         DelayTime::create(std::max(0.0f, untilClosing - delay - opening)),
         engine::CallClosure::create([this] { playSound(getBookClosesAndGoesBackAnimationSoundName()); }),
         getResourceProvider()->createFrameAnimation(format, first + count - 1, -count,
                                                     framesPerSecond * getBookOfLoveClosingAnimationFPSFactor()),
         DelayTime::create(getBookOfLoveClosingAnimationMovingDelay()),
         Spawn::create({ScaleTo::create(moving, small), MoveTo::create(moving, place)}),
         engine::CallClosure::create([this] {
             // Empty books go and real icons return in one step, once the book is back on its
             // cell.
             getChangingIconsLayer()->removeAllChildren();
             showAllIcons();
         }),
         RemoveSelf::create()}));
    getFeaturesAnimationsLayer()->addChild(book);
}

/// It beats once, and flies to the bar.
void Scene::showRisingSymbol(String* symbol, float delay) {
    const float growing = getBookOfLoveIconAnimationScaleByDuration(),
                shrinking = getBookOfLoveIconAnimationScaleToDuration(),
                flying = getBookOfLoveIconMovingAnimationDuration(), factor = getBookOfLoveIconAnimationScaleByFactor();
    const String* format = getBookOfLoveIconAnimationFramePathFormat();
    // The closure runs long after this call, so it holds its own copy of the name instead of a
    // pointer into the player's data.
    const StrongPointer<String> name = String::create(symbol->getText());
    // Timed for the end of the flight: with the book open at 3 s and steps of 0.3, 0.2 and 0.5 s,
    // the bar changes at 4 s. It runs on the scene and is set up before the format is checked, so
    // the bar gets its symbol even when there is no picture to fly.
    runDelayedAction(engine::CallClosure::create([this, name] { showInBar(name); }),
                     delay + growing + shrinking + flying);
    if (!format)
        return;
    auto* icon = getResourceProvider()->createSprite(engine::formatText(format->getText(), symbol->getCString()));
    icon->setSizeScaled(scaled(getIconSize(), getBookOfLoveIconAnimationInitScaleFactorX(),
                               getBookOfLoveIconAnimationInitScaleFactorY()));
    const engine::PerAxis size{icon->getScaleX(), icon->getScaleY()};
    const Node* bar = getChangingIconNode();
    Node* layer = getFeaturesAnimationsLayer();
    // The bar and this layer have different parents, so the place is converted through world
    // coordinates. Without a bar the icon stays around the middle.
    const Point target =
        bar ? layer->convertToNodeSpace(bar->convertToWorldSpace(getBookOfLoveIconMoveToPosition())) : getMiddle();
    icon->setPosition(getMiddle() + getBookOfLoveIconAnimationPositionOffset());
    icon->setVisible(false);
    // The flight ends at half size, which matches the icons in the bar when the starting factors
    // are 1, their default.
    icon->runAction(Sequence::create({DelayTime::create(delay), engine::SetVisible::create(true),
                                      ScaleTo::create(growing, engine::PerAxis{size.x * factor, size.y * factor}),
                                      ScaleTo::create(shrinking, size),
                                      Spawn::create({MoveTo::create(flying, target),
                                                     ScaleTo::create(flying, engine::PerAxis{size.x / 2, size.y / 2})}),
                                      RemoveSelf::create()}));
    layer->addChild(icon, 1);
}

void Scene::showBrokenHeart(float delay) {
    const String* format = getBrokenHeartAnimationFramePathFormat();
    // The bar goes off at once, not after the delay, and also when no heart is configured.
    if (isBookOfLoveBarActive())
        deactivateBookOfLoveBar();
    if (!format)
        return;
    const int first = getBrokenHeartAnimationIndex(), count = getBrokenHeartAnimationCount();
    auto* heart = getResourceProvider()->createSprite(engine::formatText(format->getText(), first));
    heart->setSizeScaled(getBrokenHeartAnimationSize());
    heart->setPosition(getMiddle() + getBrokenHeartAnimationPositionOffset());
    heart->setVisible(false);
    // Frames and removing delay add up to the time that readBookOfLove leaves between open and
    // closing, so the heart is gone when the book starts to close.
    heart->runAction(Sequence::create(
        {DelayTime::create(delay), engine::SetVisible::create(true),
         engine::CallClosure::create([this] { playSound(getBookOfLoveEndsAnimationSoundName()); }),
         getResourceProvider()->createFrameAnimation(format, first, count, getBrokenHeartAnimationFPS()),
         DelayTime::create(getBrokenHeartAnimationRemovingDelay()), RemoveSelf::create()}));
    // Order 1 puts it above the book, which is added to the same layer with the default order.
    getFeaturesAnimationsLayer()->addChild(heart, 1);
}
