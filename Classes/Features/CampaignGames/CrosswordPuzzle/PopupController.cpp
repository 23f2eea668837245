/*
 * Plays a crossword turn, from the first picture to the prize summary. updateGUI builds the wheel
 * and the board once, restores the letters of earlier turns and picks the first page. After that
 * each letter goes round a loop: a click spins the wheel, the end of the spin hands the letter to
 * the board, and the board's answer leads to onSingleLetterFlowFinished, which frees the button
 * for the next letter or ends the turn. A finished word halts this loop for as long as wordToken
 * is held.
 */
#include "Classes/Features/CampaignGames/CrosswordPuzzle/PopupController.h"

#include "Classes/Features/CampaignGames/Campaign/Sounds.h"
#include "Classes/GUI/NodeControllers/LabelBalanceCounterWrapper.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/TextFormat.h"

using engine::Array;
using engine::Node;
using engine::String;

namespace DynamicTemplateControllers::CrosswordPuzzle {

using Base = Campaign::PopupController<Model::TurnData, Model::ClientConfig>;
using Page = PopupController::PageType;
namespace Tracking = VizidTracking::Campaign::Popup;

static void setVisible(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

static void setEnabled(engine::MenuItem* item, bool enabled) {
    if (item)
        item->setEnabled(enabled);
}

static void write(Node* label, const std::string& text) {
    if (auto* decorated = DecoratorUtils::getFinalDecorator(label))
        decorated->setString(text.c_str());
}

// Falls back to a plain %s, so the value still shows when the configuration has no format for it.
const char* PopupController::getFormat(const char* key) const {
    return getConfiguration()->getCString("%s", "Formats", key);
}

// Reads from TimingParams only, so WordLetterScaleUpRatio, a ratio that createBoard fetches
// through it, has to stand there too.
float PopupController::getTiming(const char* key, float missing) const {
    return getConfiguration()->getFloat(missing, "TimingParams", key);
}

void PopupController::playSound(const char* key) const {
    Campaign::Sounds::play(getConfiguration(), key);
}

float PopupController::runTooltip(const char* key) {
    // Without a timeline or a tooltip node the length is 0, and boardCoundNotRevealLetter, which
    // uses it as a delay, does not wait for a tooltip that never runs.
    const auto* timeline = getConfiguration()->getString(nullptr, "Timelines", key);
    return timeline && getTooltipCCBNode() ? CCBUtils::runTimeline(getTooltipCCBNode(), timeline, false) : 0;
}

// Points into the stored turn and copies nothing. A turn that is there but is not to be played
// gives null too.
const Model::TurnData* PopupController::getTurn() const {
    return shouldPlayTurn() && getTurnToPlay().hasValue() ? &getTurnToPlay().value() : nullptr;
}

// ---- The popup

void PopupController::uninitialize() {
    board = nullptr;  // it must not go on when the word's token goes
    wheel = nullptr;
    wordToken = nullptr;
    Base::uninitialize();
}

std::vector<engine::Object*> PopupController::getTimedObjects() {
    auto objects = Base::getTimedObjects();
    // updateGUI makes the wheel before the board, so one check stands for both.
    if (board)
        objects.insert(objects.end(), {board, wheel});
    return objects;
}

bool PopupController::init(EventMessage* message) {
    if (!Base::init(message))
        return false;
    // presentWordSummary takes the words off this sum, and presentFinalSummary shows what is left.
    // Without a coupon list it stays 0.
    for (unsigned index = 0; getCoupons() && index < getCoupons()->count(); ++index)
        jackpotTotal += getCouponValue(index);
    return true;
}

void PopupController::createGUI() {
    Tracking::trackShown(getEventMessage());
}

void PopupController::updateGUI() {
    // A second run would make a new board and reveal the earlier turns again.
    if (board)
        return;
    bindButtonHandlers();
    NodeUtils::enableCascadeOpacityInTree(getTooltipCCBNode(), true);
    // Set at once, with no time to count, before the board can report words that add to it.
    if (auto* counter = getCounter(getBoardTotalWinLabel(), "TotalWin"))
        counter->setValue(0, 0);
    createWheel();
    createBoard();
    // With a turn to play, only the turns before it are restored: index 2 restores turns 0 and 1
    // and leaves turn 2 to the wheel. Otherwise the current goal index is the number of turns to
    // restore.
    const bool isPlayed = shouldPlayTurn() && getTurnIndex().hasValue();
    const int played = isPlayed ? getTurnIndex().value() : getCampaignDataCache()->getCurrentGoalIndex();
    const char lastLetter = restoreTurns(played);
    const std::string letters = textOf(getConfiguration()->getString(nullptr, "WheelLettersOrder"));
    // The wheel rests on the letter drawn last, or on the first of its order when no letter was
    // drawn yet.
    if (lastLetter != 0 || !letters.empty())
        wheel->jumpToLetter(lastLetter != 0 ? lastLetter : letters.front());
    board->printTableState(true);
    board->printTableState(false);
    board->buildGUI();
    // The welcome page is for a player whose first turn is about to start. With turns behind him
    // or none to play he sees the board directly.
    switchToPageMode(played != 0 || !shouldPlayTurn() ? Page::GridBoardPage : Page::WelcomePage);
    // No spin will come to end the flow, so it ends here: the wheel button goes off, the info
    // button on, and the tooltip of SpinMoreTimeline runs.
    if (!shouldPlayTurn())
        onSingleLetterFlowFinished();
    Campaign::Sounds::playMusic(getConfiguration(), "BackgroundMusic", getBackgroundMusicChannel());
    setVisible(getPlusOneCCBNode(), false);
}

char PopupController::restoreTurns(int count) {
    const auto& turns = getCampaignFlowConfig().first;
    char lastLetter = 0;
    // The count can exceed the configured turns, so the smaller number holds: a count of 3 with 2
    // turns restores both.
    for (int turn = 0; turn < std::min(count, static_cast<int>(turns.size())); ++turn)
        for (const char letter : turns[turn].data.Letters) {
            board->revealLetterAnimated(letter, false);
            lastLetter = letter;
        }
    return lastLetter;
}

// ---- What it consists of

WheelController::RotorSettings PopupController::readRotor(const char* prefix,
                                                          std::initializer_list<Node*> nodes) const {
    // The prefix selects the keys of one rotor: OuterWheel and AccelerationTime make
    // OuterWheelAccelerationTime.
    const auto read = [&](const char* key, float missing) {
        return getTiming((std::string(prefix) + key).c_str(), missing);
    };
    // Velocity is in degrees per second. The fallbacks turn half a round while speeding up, three
    // rounds at full speed and half a round while slowing down.
    WheelController::RotorSettings rotor{.maxAngularVelocity = read("MaxAngularVelocity", 360),
                                         .accelerationTime = read("AccelerationTime", 1),
                                         .decelerationTime = read("DecelerationTime", 1),
                                         .maxVelocityTime = read("MaxVelocityTime", 3),
                                         .rotationDelayTime = read("RotationDelayTime", 1)};
    for (Node* node : nodes)
        if (node)
            rotor.nodes.emplace_back(node);
    return rotor;
}

void PopupController::createWheel() {
    const auto* settings = getConfiguration();
    // The letters and their outline form one rotor, which stops at the drawn letter. The repeat
    // node is a rotor of its own and stops at a sector with or without an extra spin. Both orders
    // list the sectors of a rotor, so they must match its picture.
    WheelController::Configuration configuration{
        .outerRotor = readRotor("OuterWheel", {getWheelLettersRotorNode(), getWheelOutlineRotorNode()}),
        .innerRotor = readRotor("InnerWheel", {getWheelRepeatRotorNode()}),
        .lamps = {.blinkStartOffsetTime = getTiming("StopLampsBlinkStartOffsetTime", 0),
                  .blinkIntervalTime = getTiming("StopLampsBlinkIntervalTime", 1),
                  .blinkTimesCount = settings->getInt(1, "TimingParams", "StopLampsBlinkTimesCount")},
        .lettersOrder = textOf(settings->getString(nullptr, "WheelLettersOrder")),
        .firstLetterAngle = settings->getFloat(0, "FirstLetterAngle"),
        .preserveDurations = settings->getBool(false, "TimingParams", "PreserveWheelDurations"),
    };
    if (getWheelStopLampsSprite())
        configuration.lamps.nodes.emplace_back(getWheelStopLampsSprite());
    // One entry for each sector of the inner rotor; a number other than 0 marks an extra spin.
    if (const auto* bonuses = settings->getTagPath(nullptr, "WheelBonusesOrder"))
        for (const auto* bonus : *bonuses)
            configuration.bonusesOrder.push_back(StringUtils::getInt(bonus, 0) != 0);
    wheel = WheelController::create(configuration, static_cast<WheelListener*>(this));
}

// Both styles share the reveal timeline; only the cell's file and the path to its label differ.
BoardController::BoardCellStyle PopupController::readCellStyle(const char* fileKey, const char* labelKey) const {
    const auto* settings = getConfiguration();
    return {settings->getString(nullptr, "CrosswordGrid", fileKey),
            settings->getString(nullptr, "Timelines", "CellRevealTimeline"),
            settings->getTagPath(nullptr, "TagPaths", labelKey)};
}

void PopupController::createBoard() {
    const auto* settings = getConfiguration();
    const engine::Size grid = settings->getSize({30, 15}, "CrosswordGrid", "GridSize");
    board = BoardController::create(
        BoardController::Configuration{
            .boardNode = getLettersGridNode(),
            .gridWidth = static_cast<int>(grid.width),
            .gridHeight = static_cast<int>(grid.height),
            .defaultCellStyle = readCellStyle("DefaultCellFileName", "DefaultCellLetterLabel"),
            .multCellStyle = readCellStyle("MultCellFileNameFormat", "MultCellLetterLabel"),
            .cellOutlineFileName = settings->getString(nullptr, "CrosswordGrid", "CellOutlineFileName"),
            .letterRevealingInterval = getTiming("LetterRevealingInterval", 3),
            .wordFrameSettings = {.framesPackNode = getWordFramesPackNode(),
                                  .frameDeltaSize = settings->getSize({16, 16}, "CrosswordGrid", "FrameDeltaSize"),
                                  .blinkInterval = getTiming("WordFrameBlinkInterval", 1),
                                  .letterIncreaseDuration = getTiming("WordLetterIncreaseDuration", 1),
                                  .letterSwitchInterval = getTiming("WordLetterSwitchInterval", 1),
                                  .letterScaleUpRatio = getTiming("WordLetterScaleUpRatio", 1)},
        },
        static_cast<BoardListener*>(this));
    // The words have to be on the board before restoreTurns reveals letters in them.
    for (const auto& word : getCampaignFlowConfig().second.words)
        board->setupWord(word);
}

// ---- Pages

Node* PopupController::getPage(Page page) const {
    // None gives null, which setVisible takes as nothing to do.
    switch (page) {
        case Page::WelcomePage:
            return getWelcomePage();
        case Page::SpinMorePage:
            return getSpinMorePage();
        case Page::WheelSpinPage:
            return getWheelSpinPage();
        case Page::GridBoardPage:
            return getGridBoardPage();
        case Page::GameRulesPage:
            return getGameRulesPage();
        case Page::SummaryPage:
            return getSummaryPage();
        case Page::TimesUpPage:
            return getTimesUpPage();
        case Page::WordFinishedPage:
            return getWordFinishedPage();
        default:
            return nullptr;
    }
}

void PopupController::switchToPageMode(Page page) {
    if (page == currentPage)
        return;
    BasePopupLayer::settle(getRootNode());
    setTheOnlyPageVisible(page);
    // These two pages lie above the board, which the call before has just hidden. Showing it again
    // leaves currentPage at the upper page.
    if (page == Page::WheelSpinPage || page == Page::WordFinishedPage)
        setPageVisible(Page::GridBoardPage, true);
}

void PopupController::setTheOnlyPageVisible(Page page) {
    for (int other = 0; other <= static_cast<int>(Page::WordFinishedPage); ++other)
        setPageVisible(static_cast<Page>(other), other == static_cast<int>(page));
    // Hiding the old page has reset this to None in the loop.
    currentPage = page;
}

void PopupController::setPageVisible(Page page, bool visible) {
    setVisible(getPage(page), visible);
    // Only hiding touches currentPage. A page that is laid over another with this method leaves
    // the lower one current, so hiding it again needs no switch back.
    if (!visible && page == currentPage)
        currentPage = Page::None;
}

// ---- The buttons

void PopupController::bindButtonHandlers() {
    injectClickHandler(getBoardTurnWheelButton(), DELEGATE(this, onTurnWheelClicked));
    injectClickHandler(getBoardInfoButton(), DELEGATE(this, onGameRulesShowClicked));
    // The start button and both ways out of the rules lead to the board.
    for (auto* item : {getWelcomeStartButton(), getGameRulesCloseButton(), getGamesRulesBackButton()})
        injectClickHandler(item, DELEGATE(this, onEnterBoardClicked));
    injectClickHandler(getWordFinishedCollectButton(), DELEGATE(this, onWordSummaryCollectClicked));
    injectClickHandler(getSummaryCloseButton(), DELEGATE(this, onGameSummaryCollectClicked));
    for (auto* item : {getWelcomeCloseButton(), getBoardCloseButton()})
        injectClickHandler(item, DELEGATE(this, onClosePopupClicked));
}

void PopupController::onEnterBoardClicked(engine::Object*, engine::CallAction*) {
    playSound("ButtonClick");
    switchToPageMode(Page::GridBoardPage);
}

void PopupController::onGameRulesShowClicked(engine::Object*, engine::CallAction*) {
    playSound("ButtonClick");
    switchToPageMode(Page::GameRulesPage);
}

void PopupController::onClosePopupClicked(engine::Object*, engine::CallAction* continuation) {
    playSound("ButtonClick");
    Tracking::trackClosed(getEventMessage());
    if (continuation)
        continuation->execute();
}

// ---- A letter

void PopupController::onTurnWheelClicked(engine::Object*, engine::CallAction*) {
    playSound("ButtonClick");
    // Stays off until onSingleLetterFlowFinished finds another letter, so a second click cannot
    // start a spin during this one.
    setEnabled(getBoardTurnWheelButton(), false);
    setVisible(getPlusOneCCBNode(), false);
    if (!getTurn())
        return REPORT_ASSERTION("turnToPlay is unavailable!");
    Tracking::trackPlayed(getEventMessage());
    if (!hasLettersLeft())
        return;
    switchToPageMode(Page::WheelSpinPage);
    if (const auto* timeline = getConfiguration()->getString(nullptr, "Timelines", "WheelRevealTimeline"))
        CCBUtils::runTimeline(getWheelSpinPage(), timeline, false);
    // The close button comes back when the spin is over, the info button only when the board is
    // done with the letter.
    setEnabled(getBoardCloseButton(), false);
    setEnabled(getBoardInfoButton(), false);
    const auto& letters = getTurn()->Letters;
    // The second argument tells whether another letter follows, and the inner rotor stops
    // accordingly. With the letters ABC, index 0 gives 1 < 3, an extra spin, and index 2 gives 3 <
    // 3, none.
    wheel->animateRevealingLetter(letters[letterIndex], letterIndex + 1 < letters.size());
}

void PopupController::wheelRotationStarted(WheelController*) {
    playSound("WheelSpin");
}

void PopupController::wheelRevealedLetter(WheelController*) {
    playSound("WheelStop");
}

void PopupController::wheelRevealedExtraWin(WheelController*) {
    playSound("ExtraSpin");
    // Stays up until the next click on the wheel button, as onSingleLetterFlowFinished keeps it
    // while letters are left.
    setVisible(getPlusOneCCBNode(), true);
}

void PopupController::wheelRotationFinished(WheelController*) {
    if (!getTurn())
        return REPORT_ASSERTION("turnToPlay is unavailable!");
    // The index moves on before the board gets the letter, so an answer from the board already
    // finds the right number of letters left.
    if (hasLettersLeft())
        board->revealLetterAnimated(getTurn()->Letters[letterIndex++], true);
    switchToPageMode(Page::GridBoardPage);
    setEnabled(getBoardCloseButton(), true);
}

void PopupController::boardStartedRevealingCell(BoardController*, char, const std::string&) {
    playSound("LetterReveal");
}

void PopupController::boardFinishedRevealingLetter(BoardController*, char) {
    onSingleLetterFlowFinished();
}

void PopupController::boardCoundNotRevealLetter(BoardController*, char letter, bool present) {
    playSound("LetterMiss");
    // The letter replaces the first %c by hand: No %c here becomes No Q here. A text without %c
    // stays as it is.
    std::string text = getConfiguration()->getCString("%c", "Formats", "AbsentLetter");
    if (const auto place = text.find("%c"); place != text.npos)
        text.replace(place, 2, 1, letter);
    write(getTooltipAbsentLetterLabel(), text);
    // The next letter waits for the length of the tooltip. A wait that is still pending goes
    // first, so the flow ends once.
    letterFlowFinished.unschedule();
    letterFlowFinished.scheduleOnce(runTooltip(present ? "NoMoreLettersTimelime" : "NoLettersTimelime"));
}

void PopupController::onSingleLetterFlowFinished(float) {
    // Runs from the timer but is also called directly, by updateGUI and when a letter is done.
    letterFlowFinished.markUnscheduled();
    setEnabled(getBoardInfoButton(), true);
    setEnabled(getBoardTurnWheelButton(), hasLettersLeft());
    setVisible(getPlusOneCCBNode(), hasLettersLeft());
    if (hasLettersLeft())
        return;
    // A completed board leads to the prizes. Everything else, also a popup without a turn, gets
    // the tooltip.
    if (getTurn() && getTurn()->BoardCompleted)
        presentFinalSummary();
    else
        runTooltip("SpinMoreTimeline");
}

// ---- A word

void PopupController::boardStartedRevealingWord(BoardController*, const Model::WordData&) {
    playSound("WordReveal");
}

void PopupController::boardFinishedRevealingWord(BoardController*, const Model::WordData& word, engine::Object* token) {
    // A second token would replace the first, whose release lets the board go on behind the open
    // page.
    if (wordToken)
        return REPORT_ASSERTION("Flow paused for word handling while already being paused for the same reason!");
    // With a token the board waits for the player. Without one the word only adds to the total
    // win: no summary opens, jackpotTotal stays, and the counter jumps to its value.
    if (token)
        presentWordSummary(word, token);
    totalWin += static_cast<double>(word.getTotalRewardValue(true));
    if (auto* counter = getCounter(getBoardTotalWinLabel(), "TotalWin"))
        counter->setValue(totalWin, token ? getTiming("TotalWinIncreaseDuration", 0) : 0);
}

void PopupController::presentWordSummary(const Model::WordData& word, engine::Object* token) {
    playSound("WordSummary");
    const long long total = word.getTotalRewardValue(true);
    // A word that was summed up does not count again in the final summary: coupons worth 1000 and
    // a word of 300 leave 700.
    jackpotTotal -= total;
    wordToken = token;
    // Not switchToPageMode, since the board has to stay visible and current below this page.
    setPageVisible(Page::WordFinishedPage, true);
    setEnabled(getBoardCloseButton(), false);
    // A total of 300 with a multiplier of 3 shows a win of 100. With -1, the value for a missing
    // multiplier, the win is 300 and the multiplier shown is 1. The checks also keep 0 out of the
    // division.
    const double multiplier = word.multiplier.MultValue, all = static_cast<double>(total);
    // A word without a multiplier has paid its own value.
    write(getWordFinishedWinValueLabel(),
          engine::formatText(getFormat("WordReward"),
                             StringUtils::formatAmount(multiplier > 0 ? all / multiplier : all)));
    write(getWordFinishedTotalValueLabel(),
          engine::formatText(getFormat("WordTotalPrize"), StringUtils::formatAmount(all)));
    write(getWordFinishedMultValueLabel(),
          engine::formatText(getConfiguration()->getCString("%3.1f", "Formats", "WordMultiplier"),
                             multiplier > 0 ? multiplier : 1));
}

void PopupController::onWordSummaryCollectClicked(engine::Object* sender, engine::CallAction* continuation) {
    // The member is empty before the token is released, so the next word that the board finishes
    // finds no summary open.
    const StrongPointer<engine::Object> token = std::exchange(wordToken, nullptr);  // the board goes on at the end
    playSound("CollectClick");
    Tracking::trackCollected(getEventMessage());
    setEnabled(getBoardCloseButton(), true);
    setPageVisible(Page::WordFinishedPage, false);
    if (!continuation)
        return;
    // The puzzle goes on after a word, so the button must not dismiss the popup while its
    // continuation runs.
    setButtonDismissAllowed(sender, false);
    continuation->execute();
    setButtonDismissAllowed(sender, true);
}

// ---- The end

void PopupController::presentFinalSummary() {
    switchToPageMode(Page::SummaryPage);
    long long jackpot = jackpotTotal;
    // With this setting the first coupon alone gives the jackpot. Without the setting, or without
    // that coupon, it is the rest of the coupon sum.
    if (getConfiguration()->getBool(false, "HasDesignatedJackpotCoupon"))
        if (const auto* coupon = getCoupon(0))
            jackpot = coupon->getTotalRewardValue(false);
    if (auto* counter = getCounter(getSummaryTotalValueLabel(), "JackpotTotalPrize"))
        counter->setValue(static_cast<double>(jackpot), getTiming("TotalWinIncreaseDuration", 0));
    playSound("SummaryPopup");
}

LabelBalanceCounterWrapper* PopupController::getCounter(engine::Label* label, const char* formatKey) const {
    auto* decorated = DecoratorUtils::getFinalDecorator(label);
    if (!decorated)
        return nullptr;
    // A counter that already sits on the label is used again, so repeated calls do not wrap it
    // twice. The format key matters only when a counter is made.
    auto* counter = engine::cast<LabelBalanceCounterWrapper>(
        DecoratorUtils::getDecorator(dynamic_cast<engine::Object*>(decorated)));
    return counter ? counter
                   : LabelBalanceCounterWrapper::create(decorated, getFormat(formatKey),
                                                        RequiredDisplayPolicyType::WinnerPaid);
}

void PopupController::onGameSummaryCollectClicked(engine::Object*, engine::CallAction* continuation) {
    playSound("CollectClick");
    // The configuration decides whether this last click is tracked as a collect or as a close.
    if (getConfiguration()->getBool(false, "Tracking", "TrackGameSummaryCollect"))
        Tracking::trackCollected(getEventMessage());
    else
        Tracking::trackClosed(getEventMessage());
    if (continuation)
        continuation->execute();
}

}  // namespace DynamicTemplateControllers::CrosswordPuzzle
