/*
 * Runs the draw: a press or a timer starts the wheel and sends an event, and the wheel turns in
 * rounds of five seconds until an answer has come early enough to be shown. The cells take their
 * pictures in turn from the unfinished cards that init has listed. Once resumeFlow has marked the
 * draw as answered, the cell that will stop in the middle takes the active card, and
 * spinFinshedAction shows the win; otherwise it starts another round. requestFailed breaks off the
 * round and gives the buttons back. populatedCells and stopsAtDrawnCard link the cell callbacks
 * with the end of the round.
 */
#include "Classes/Features/PunchProgram/PunchRafflePopupLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchCardIconController.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using PunchProgramTracking::Tracking_Action;
using PunchProgramTracking::Tracking_Event;
using PunchProgramTracking::Tracking_Event_Name;
using Raffle = PunchRafflePopupLayer;
using Wheel = InfiniteScrollView::Layer;

// In the same unit as the wheel's ScrollBy. A round moves by 65 * 1.1 = 71.5, a whole number of
// cells, so it ends with a cell in place and not between two.
static constexpr float cellLength = 1.1f;
static constexpr int cellsOfSpin = 65;
// Counted from 0 at the start of a round. With one new cell for each cell scrolled, a round brings
// in the numbers 0 to 64, so two more follow 62 and it is the middle one of the last five. Change
// this together with cellsOfSpin.
static constexpr int winningCell = 62;  // of those that come into sight; it stops in the middle

// Looked up at each use, so that after an answer the cells and the win read the programme that is
// then current.
static PunchProgram* currentProgram() {
    return locator()->getControllers()->getPunchProgramController()->getPunchProgram();
}

// Defined here because the header only declares PunchCardIconController, which winIcon points to;
// here the type is complete.
Raffle::PunchRafflePopupLayer() = default;
Raffle::~PunchRafflePopupLayer() = default;

Raffle* Raffle::create(PunchProgramPopupDelegate* delegate) {
    auto* popup = new Raffle;
    return engine::created(popup, popup->init(delegate));
}

bool Raffle::init(PunchProgramPopupDelegate* delegate) {
    // Set before the base init, so that getOccasion and showGoal find the right value however
    // early they run. Without a delegate it isn't a welcome.
    welcome = delegate && delegate->isWelcome();
    if (!init("PunchRafflePopup", PunchProgramPopupType::Raffle, delegate))
        return false;
    // getNextPicture and spinFinshedAction use the provider without a check, so the popup must not
    // come up without one.
    if (!getSpriteProvider()) {
        REPORT_ASSERTION("Failed to get PunchProgramSpriteProvider");
        return false;
    }
    findCandidates();
    return true;
}

// Stores places instead of pointers, so that a candidate can be looked up again in a newer
// programme. The list may stay empty; then the cells keep the picture they were created with.
void Raffle::findCandidates() {
    const auto* collections = currentProgram()->getPunchCollections();
    const int picked = getController()->getSelectedCollectionId();
    for (int place = 0; collections && place < static_cast<int>(collections->count()); ++place) {
        const auto* collection = collections->at<PunchCollection>(place);
        const auto* cards = collection->getPunchCards();
        // A selected id of -1 means that no collection was picked, and the cards of all available
        // ones take part. Any other id leaves just the collection with that id.
        if (!cards || !collection->isAvailable() || (picked != -1 && picked != collection->getPunchCollectionId()))
            continue;
        for (int card = 0; card < static_cast<int>(cards->count()); ++card)
            if (!cards->at<PunchCard>(card)->isCardFinished())
                candidates.push_back({place, card});
    }
}

// ---- The screen

void Raffle::createGUI() {
    FramedPunchPopupLayer::createGUI();
    connect(getStartButton(), &Raffle::startClicked);
    if (getStartCCBFile())
        startScale = getStartCCBFile()->getScale();
    for (auto* layer : {getPrize1Layer(), getPrize2Layer()})
        if (layer)
            NodeUtils::convertToBaseLayer(layer, {});
    runDefaultTimeline(getPrize1CCBFile());
    runDefaultTimeline(getPrize2CCBFile());
    createWheel();
    // With a delay of 0 or less the raffle waits for the player's press.
    if (const float delay = PunchProgramUtils::punchAutostartDelay(); delay > 0)
        scheduleOnce(&Raffle::startByItself, delay);
    showGoal();
    show(getWinCCBFile(), false);
    show(getWinCardCCBFile(), false);
    track(Tracking_Event_Name::Raffle, Tracking_Action::Show, getOccasion());
    playMusic("Raffle_Intro.mp3");
}

void Raffle::createWheel() {
    auto* place = getRaffleContentNode();
    if (!place)
        return;
    // The popup is the wheel's data source, so the wheel asks it for cells through the
    // getInfiniteScrollView methods below. If the content node is missing, wheel stays null and
    // getMovingCards falls back to the popup.
    wheel = Wheel::create(this, nullptr);
    wheel->setContentSize(place->getContentSize());
    wheel->setAnchorPoint(0, 0);
    wheel->setIgnoreAnchorPointForPosition(false);
    place->addChild(wheel);
}

// A welcome goes before an expired card, and a card without an expiration counts as completed.
// Tracking and showGoal both rely on this order.
Tracking_Event Raffle::getOccasion() const {
    const auto* card = getPunchProgram()->getActivePunchCard();
    const auto* expiration = card ? card->getExpiration() : nullptr;
    return welcome                                    ? Tracking_Event::Welcome
           : expiration && expiration->getIsExpired() ? Tracking_Event::Expired
                                                      : Tracking_Event::Completed;
}

/// What the player wins for several cards.
void Raffle::showGoal() {
    // One of four texts is shown: welcome, welcome with a rank, regular or expired. They exclude
    // each other because getOccasion can't give Expired during a welcome.
    const bool isRankNew = welcome && getController()->isWelcomeRank();
    const bool isExpired = getOccasion() == Tracking_Event::Expired;
    show(getWelcomeNode(), welcome && !isRankNew);
    show(getWelcomeOverlayNode(), welcome && !isRankNew);
    show(getWelcomeRankNode(), isRankNew);
    show(getRegularNode(), !welcome && !isExpired);
    show(getExpiredNode(), isExpired);
    // Puts the same number into each text, hidden ones included: with 3 cards the first becomes
    // "COMPLETE 3 CARDS &".
    const auto write = [cards = PunchProgramUtils::punchXCardsCompletionBenefits()](engine::Label* label,
                                                                                    const char* format) {
        setText(label, engine::formatText(format, cards));
    };
    write(getWelcomeCompleteLabel(), "COMPLETE %d CARDS &");
    write(getWelcomeWinLabel(), "WIN THE \"%d CARD COMBO\" PRIZE!");
    write(getWelcomeRankCompleteLabel(), "COMPLETE %d CARDS &");
    write(getWelcomeRankWinLabel(), "WIN THE \"%d CARD COMBO\" PRIZE!");
    write(getRegularCompleteLabel(), "FOR EVERY %d CARDS YOU COMPLETE");
    write(getRegularWinLabel(), "YOU WIN THE \"%d CARD COMBO\" PRIZE");
    write(getExpiredCompleteLabel(), "FOR EVERY %d  CARDS YOU COMPLETE");
    write(getExpiredWinLabel(), "YOU WIN THE \"%d CARD COMBO\" PRIZE");
}

void Raffle::onEnter() {
    FramedPunchPopupLayer::onEnter();
    if (!isBackOnStage())
        CCBUtils::runRecursive(getContentNode(), String::create("Default Timeline"));
}

void Raffle::willBeRemovedFropPopupQueue() {
    FramedPunchPopupLayer::willBeRemovedFropPopupQueue();
    locator()->getAudioEngine()->stopSoundEffect(spinSound);  // it would go on for ever
}

// ---- The draw

void Raffle::startClicked(engine::Object*) {
    // The press and the timer both end up here, so a second call during a draw must do nothing.
    if (started)
        return;
    stopMusic();
    play("Raffle_CTA.wav");
    // Checked before any state changes, so that without a connection the button stays in use and
    // the player can press again.
    if (!checkConnection())
        return;
    track(Tracking_Event_Name::Raffle, Tracking_Action::Click, getOccasion());
    // The player was faster than the timer, or the timer has just fired; either way it must not
    // start a draw again.
    unschedule(&Raffle::startByItself);
    show(getStartButton(), false);
    show(getWinCCBFile(), false);
    show(getWinCardCCBFile(), false);
    if (getStickCCBFile())
        getStickCCBFile()->stopAllActions();
    if (auto* button = getStartCCBFile()) {
        button->runAction(engine::ScaleTo::create(0.2f, 0));
        CCBUtils::runTimeline(button, String::create("Hide"), false);
    }
    // The popup can't be closed during the draw; requestFailed enables both buttons again.
    for (auto* button : {getCloseButton(), getStartButton()})
        if (button)
            button->setEnabled(false);
    // Both flags must be set before the next two calls: spinWheel copies drawn, and an answer to
    // the event counts only if started is true.
    started = true;
    drawn = false;
    spinWheel();
    handleNonPausingEvent(PunchProgramPopupEvent::StartRaffleClicked);
}

void Raffle::resumeFlow(PunchProgram* newProgram) {
    FramedPunchPopupLayer::resumeFlow(newProgram);
    // An answer that comes before the start isn't a draw, so it leaves drawn false. During a draw
    // it ends the pause in isFlowPaused and lets the wheel stop.
    drawn = started;
}

/// The player may try again.
void Raffle::requestFailed(PunchProgram* newProgram) {
    FramedPunchPopupLayer::requestFailed(newProgram);
    started = false;
    locator()->getAudioEngine()->stopSoundEffect(spinSound);
    // This also drops the waiting sequence, so spinFinshedAction doesn't start a new round. The
    // call that would have ended the blur is gone with it, hence the next line.
    getMovingCards()->stopAllActions();
    setBlurOff();
    show(getStartButton(), true);
    if (auto* button = getStartCCBFile()) {
        // The shrinking may still be running and would overwrite the scale set below. The
        // autostart isn't scheduled again, so the next try needs a press.
        button->stopAllActions();
        button->setScale(startScale);
        runDefaultTimeline(button);
    }
    for (auto* button : {getCloseButton(), getStartButton()})
        if (button)
            button->setEnabled(true);
}

/// Without a wheel the time passes all the same.
Node* Raffle::getMovingCards() {
    Node* cards = wheel ? wheel->getContentLayerAtIndex(0) : nullptr;
    return cards ? cards : this;
}

void Raffle::spinWheel() {
    constexpr float duration = 5, untilFast = 0.5f;
    // Counting starts anew with each round, because winningCell is a number within one round.
    // Cells filled before the start don't count.
    populatedCells = 0;
    // If the answer is already there, this round can stop. getNextPicture sets the flag again at
    // the winning cell; without a wheel no cell does so, and this value decides.
    stopsAtDrawnCard = drawn;
    auto* sounds = locator()->getAudioEngine();
    // A repeated round would otherwise overwrite the handle of a sound that is still looping, and
    // nothing could stop it any more.
    sounds->stopSoundEffect(spinSound);
    spinSound = sounds->playSoundEffectGroup("PC_Spin.wav", 1, 1, true);
    Node* cards = getMovingCards();
    if (cards != this) {
        wheel->setTouchEnabled(false);
        cards->runAction(
            engine::Ease::create(InfiniteScrollView::Content::ScrollBy::create(-cellLength * cellsOfSpin, duration),
                                 engine::easing::inOut, 1.3f));
    }
    // Runs beside the scrolling and takes as long: 0.5 + 4 + 0.5 = 5 seconds. The pictures are
    // blurred in the middle 4 seconds, while the easing makes the wheel fast.
    cards->runAction(engine::Sequence::create({
        engine::DelayTime::create(untilFast),
        engine::CallFunction::create(this, &Raffle::setBlurOn),
        engine::DelayTime::create(duration - 2 * untilFast),
        engine::CallFunction::create(this, &Raffle::setBlurOff),
        engine::DelayTime::create(untilFast),
        engine::CallFunction::create(this, &Raffle::spinFinshedAction),
    }));
}

void Raffle::spinFinshedAction() {
    // An answer that came after cell 62 was filled sets drawn but not stopsAtDrawnCard. The middle
    // cell then shows some candidate, so another round is needed to bring in the drawn card.
    if (!drawn || !stopsAtDrawnCard)
        return spinWheel();  // the server has answered late
    auto* sounds = locator()->getAudioEngine();
    sounds->stopSoundEffect(spinSound);
    sounds->playSoundEffectGroup("PC_Lands.wav");
    sounds->playSoundEffectGroup("PC_Chosen_Music.wav", 1, 1, false, 0.2f);
    PunchCollection* collection = nullptr;
    PunchCard* card = nullptr;
    // After the answer the active card is the drawn one, the same that getNextPicture put into the
    // winning cell.
    PunchProgramUtils::findActiveCard(currentProgram(), collection, card);
    if (card && getWinCardCCBFile())
        winIcon = PunchCardIconController::create(getWinCardCCBFile(),
                                                  getSpriteProvider()->getCollectionCardSprite(collection, card, false),
                                                  card->isSpecial(), false);
    show(getWinCCBFile(), true);
    show(getWinCardCCBFile(), true);
    runDefaultTimeline(getWinCCBFile());
    scheduleOnce(&Raffle::dismissAction, 2.5);
}

// ---- The wheel's cells

float Raffle::getInfiniteScrollViewCellLength(Wheel*, int, int) {
    return cellLength;
}

InfiniteScrollView::ResizeTransformer::Interface* Raffle::getInfiniteScrollViewResizeTransformer(Wheel*, int) {
    return InfiniteScrollView::ResizeTransformer::ScaleAspect::create();
}

InfiniteScrollView::TrajectoryDriver::Interface* Raffle::getInfiniteScrollViewTrajectoryDriver(Wheel*, int) {
    return InfiniteScrollView::TrajectoryDriver::Linear::create({0, 1});
}

// The picture is a placeholder that populateInfiniteScrollViewCell replaces, along with its scale.
// The sprite must stay the last child, for that is where it is looked up.
Node* Raffle::createInfiniteScrollViewCell(Wheel* view, const std::string&) {
    auto* sprite = Sprite::createWithFrameName("punch_raffle_popup/win.png");
    sprite->setScale(0.85f);
    auto* cell = Node::create();
    cell->setContentSize(view->getContentSize().width, sprite->getContentSize().height);
    cell->addChild(sprite);
    return cell;
}

/// So that it isn't seen beside itself at the end.
void Raffle::removeDrawnCard() {
    const auto* drawn = PunchProgramUtils::getActiveCard(currentProgram());
    const auto place = std::ranges::find_if(candidates, [&](const Candidate& candidate) {
        return drawn &&
               drawn == PunchProgramUtils::getCardByIndex(currentProgram(), candidate.collection, candidate.card);
    });
    // The last candidate stays, so that the other cells still have something to show. If the
    // active card isn't among the candidates, nothing is removed.
    if (candidates.size() > 1 && place != candidates.end())
        candidates.erase(place);
}

Sprite* Raffle::getNextPicture() {
    const int number = populatedCells++;
    // The last moment at which an answer can still count for this round.
    if (number == winningCell)
        stopsAtDrawnCard = drawn;  // it comes into sight now
    // Done one cell early, so that the neighbours on both sides of the winning cell are chosen
    // from the shortened list.
    if (number == winningCell - 1)
        removeDrawnCard();
    PunchCollection* collection = nullptr;
    PunchCard* card = nullptr;
    if (number == winningCell)
        PunchProgramUtils::findActiveCard(currentProgram(), collection, card);
    if (!card && !candidates.empty()) {
        // Goes round the list: with 5 candidates, number 7 takes place 7 % 5 = 2. The winning cell
        // comes here too if there is no active card.
        const auto [collectionPlace, cardPlace] = candidates[number % candidates.size()];
        collection = PunchProgramUtils::getCollectionByIndex(currentProgram(), collectionPlace);
        card = collection ? PunchProgramUtils::getCardByIndex(collection, cardPlace) : nullptr;
    }
    return card ? getSpriteProvider()->getCollectionCardSprite(collection, card, blurred) : nullptr;
}

void Raffle::populateInfiniteScrollViewCell(Wheel*, int, int, Node* node) {
    // Asked for before the node is checked, so that the count goes on even for a cell that can't
    // be filled. The row and cell numbers play no part; the order of the calls decides.
    const auto* picture = getNextPicture();
    auto* sprite =
        node && node->getChildrenCount() > 0 ? engine::cast<Sprite>(node->getChildren()->lastObject()) : nullptr;
    // A cell that gets no new picture keeps its old one. The width check also prevents a division
    // by zero below.
    if (!picture || !sprite || picture->getContentSize().width <= 0)
        return;
    sprite->setDisplayFrame(picture->getDisplayFrame());
    // Fits the picture to the width of the content node, rounded down: 300.6 and a picture 200
    // wide give 300 / 200 = 1.5.
    sprite->setScale(std::floor(getRaffleContentNode()->getContentSize().width) / picture->getContentSize().width);
}
