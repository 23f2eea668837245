/*
 * Shows the active card and keeps its buttons locked while pending punches are stamped onto it.
 * The base class drives the checks: prepareCheck refreshes the texts and locks the buttons, and
 * onPunchesSet unlocks them when no punch is left or a request has failed. After that the popup
 * may go on by itself, to the instructions during a welcome or to closing while the game plays
 * alone.
 */
#include "Classes/Features/PunchProgram/PunchStatusCardPopupLayer.h"

#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/PunchProgram/PunchCardIconController.h"
#include "Classes/Model/Rounds/GameplayEngine.h"

PunchStatusCardPopupLayer* PunchStatusCardPopupLayer::create(PunchProgramPopupDelegate* delegate) {
    auto* popup = new PunchStatusCardPopupLayer;
    return engine::created(popup, popup->init("PunchSpecialCardPopup", PunchProgramPopupType::StatusCard, delegate));
}

PunchStatusCardPopupLayer::PunchStatusCardPopupLayer() = default;
PunchStatusCardPopupLayer::~PunchStatusCardPopupLayer() = default;

void PunchStatusCardPopupLayer::createGUI() {
    PunchingPopupLayer::createGUI();
    connect(getHowToButton(), &PunchStatusCardPopupLayer::howToCollectClicked);
    connect(getStartButton(), &PunchStatusCardPopupLayer::startClicked);
    showCard();
    playMusic("Silence.mp3");  // so that the stamps are heard
    play("Card_Stamp_Appears.wav");
}

void PunchStatusCardPopupLayer::showCard() {
    PunchCollection* collection = nullptr;
    PunchCard* card = nullptr;
    const auto* program = getController()->getPunchProgram();
    PunchProgramUtils::findActiveCard(program, collection, card);
    // Without an active card the layout stays as loaded, and items stays null; the base then
    // counts a punch as set without an animation.
    if (!card)
        return;
    const auto* active = program->getActivePunchCard();
    auto* pictures = getSpriteProvider();
    icon = PunchCardIconController::create(
        getIconCCBFile(), pictures ? pictures->getCollectionCardSprite(collection, card, false) : nullptr,
        active->isSpecial(), true);
    items = PunchCardItemsController::create(getCardCCBFile(), active);
    if (items) {
        // The base waits for this callback after each stamp; without it the next check would never
        // be scheduled.
        items->setPunchAnimationDelegate(this);
        items->setPunchNode(getPunchNode());
    }
    show(getCardStatusNode(), !active->isSpecial());
    show(getSpecialCardNode(), active->isSpecial());
    // Locked from the beginning, for the first check comes only half a second after entering.
    setUsable(false);
    setText(getMidTitle2(), engine::formatText("\"%dth PUNCH\" PRIZE!", active->getMiddlePunch()));
}

void PunchStatusCardPopupLayer::setUsable(bool usable) {
    // The close button is hidden as well as disabled; the other two stay visible.
    show(getCloseButton(), usable);
    for (auto* button : {getCloseButton(), getHowToButton(), getStartButton()})
        if (button)
            button->setEnabled(usable);
}

void PunchStatusCardPopupLayer::onEnter() {
    PunchingPopupLayer::onEnter();
    runDefaultTimeline(getStartCCBFile());
    updateTexts();
}

// Counts to the middle prize first, then to the final one. With prizes at 5 and 10, a card with 3
// punches has 2 left to the middle; with 5 punches it has 5 left to the final.
void PunchStatusCardPopupLayer::updateTexts() {
    const auto* program = getController()->getPunchProgram();
    const auto* card = program ? program->getActivePunchCard() : nullptr;
    if (!card)
        return;
    const bool isBeforeMiddle = card->getPunchesCompleted() < card->getMiddlePunch();
    const int left = (isBeforeMiddle ? card->getMiddlePunch() : card->getFinalPunch()) - card->getPunchesCompleted();
    setText(isBeforeMiddle ? getMidTitle1() : getFinTitle1(),
            engine::formatText("%d MORE PUNCH%s LEFT FOR YOUR", left, left < 2 ? "" : "ES"));
    show(getMidLayer(), isBeforeMiddle);
    show(getFinLayer(), !isBeforeMiddle);
    setText(getSpecialBenefitsLabel(), engine::formatText("%d%%", card->getSpecialCardExtraPercent()));
}

// Returning false leaves the punch state of the base as it is, so that a later onEnter can
// schedule the check again.
bool PunchStatusCardPopupLayer::prepareCheck() {
    if (!checkConnection())
        return false;
    updateTexts();
    // Locks again in case new punches have come since the buttons were released.
    if (getController()->hasPendingPunches())
        setUsable(false);
    return true;
}

/// Nobody is there to close the popup.
static bool isGamePlayingItself() {
    // There may be no game or no engine; then nothing plays by itself and the popup waits for the
    // player.
    const auto* game = locator()->getControllers()->getGameZoneLauncher()->getGameController();
    const auto* engine = game ? game->getGameplayEngine() : nullptr;
    return engine && (engine->isAutoplayEnabled() || engine->isFreeRoundOfAnyKind());
}

void PunchStatusCardPopupLayer::onPunchesSet() {
    setUsable(true);
    // During a welcome the instructions open by themselves, after a short look at the finished
    // card.
    scheduleOnce(&PunchStatusCardPopupLayer::howToCollectCheck, 0.5);
    if (isGamePlayingItself())
        scheduleOnce(&PunchStatusCardPopupLayer::closeAutomatically, 3);
}

void PunchStatusCardPopupLayer::howToCollectCheck(float) {
    if (getDelegate() && getDelegate()->isWelcome())
        howToCollectClicked(nullptr);
}

// The timer of closeAutomatically comes through here too, so the music stops either way.
void PunchStatusCardPopupLayer::closeClicked(engine::Object* sender) {
    stopMusic();
    PunchingPopupLayer::closeClicked(sender);
}

void PunchStatusCardPopupLayer::howToCollectClicked(engine::Object*) {
    play("Press.wav");
    handleNonPausingEvent(PunchProgramPopupEvent::HowToCollectClicked);
}

void PunchStatusCardPopupLayer::startClicked(engine::Object*) {
    stopMusic();
    play("Punches_CTA.wav");
    handleNonPausingEvent(PunchProgramPopupEvent::PurchaseNowClicked);
}
