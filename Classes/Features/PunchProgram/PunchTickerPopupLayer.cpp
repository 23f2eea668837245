/*
 * Fills a small banner with the active card's icon, the number of punches left and the wording for
 * one type of reminder. updateUI does all three from a message, whose type decides both what is
 * counted and which text is visible. Presses are passed on to the delegate, which has to do the
 * closing or opening itself.
 */
#include "Classes/Features/PunchProgram/PunchTickerPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchCardIconController.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/Resources/AtlasRetainProxy.h"

using engine::Label;
using engine::Node;
using engine::String;
using Ticker = PunchTickerPopupLayer;

static PunchProgramController* punches() {
    return locator()->getControllers()->getPunchProgramController();
}

// Defined here, where AtlasRetainProxy is a complete type; the header only declares it.
Ticker::PunchTickerPopupLayer() = default;
Ticker::~PunchTickerPopupLayer() = default;

Ticker* Ticker::create(PunchTickerPopupDelegate* delegate) {
    auto* ticker = new Ticker;
    return engine::created(ticker, ticker->init(delegate));
}

bool Ticker::init(PunchTickerPopupDelegate* newDelegate) {
    delegate = newDelegate;
    return init(engine::Array::create(
        {String::create("PunchProgram"), String::create("Popups"), String::create("PunchTickerPopup")}));
}

void Ticker::createGUI() {
    TickerLayer::createGUI();
    setContentSize(50, 50);
    putBeforeScene(getActionMenu());
    // The target is set by hand, as the button is optional in the layout.
    if (getActionButton())
        getActionButton()->setTarget(this, &Ticker::actionClicked);
}

// Static, so that the number can be asked for without a ticker. A message that is null or has no
// data gives 0.
int Ticker::getLeftTickerCount(const EventMessage* message) {
    const auto* data = message ? message->getData() : nullptr;
    if (!data)
        return 0;
    const auto* program = punches()->getPunchProgram();
    const int type = data->getProgressReminderType();
    // Types 1 and 2 count to the next prize; all others, the great ones included, count to the
    // completed card.
    return type == 1 || type == 2 ? PunchProgramUtils::getPunchesToPrizeLeft(program)
                                  : PunchProgramUtils::getPunchesToCompleteLeft(program);
}

// Without a message the type is 0, which matches no wording, so all the text parts are hidden.
void Ticker::updateUI(const EventMessage* message) {
    showCard();
    writeCounts(getLeftTickerCount(message));
    showWording(message && message->getData() ? message->getData()->getProgressReminderType() : 0);
}

void Ticker::showCard() {
    PunchCollection* collection = nullptr;
    PunchCard* card = nullptr;
    PunchProgramUtils::findActiveCard(punches()->getPunchProgram(), collection, card);
    auto* pictures = punches()->getPunchProgramSpriteProvider();
    // An icon from an earlier update stays when there is no card or no sprite provider.
    if (!card || !pictures)
        return;
    // Keeps the picture's atlas alive while the ticker shows it; the next update replaces it.
    atlases = pictures->getAtlasRetainProxy();
    PunchCardIconController::create(getIconCCBFile(), pictures->getCollectionCardSprite(collection, card, false),
                                    card->isSpecial(), false);
}

// Fills the labels of all wordings, visible or not, so showWording only has to switch between
// them.
void Ticker::writeCounts(int count) {
    const auto write = [](std::initializer_list<Label*> labels, const std::string& text) {
        for (auto* label : labels)
            if (label)
                label->setString(text.c_str());
    };
    // 3 gives "PUNCHES AWAY"; 1 gives "PUNCH AWAY".
    const std::string punch = count > 1 ? "PUNCHES" : "PUNCH";
    write({getTextPrizeLabel(), getTextCompletedCardLabel(), getText5PunchesLabel(), getTextMegaPrizeLabel()},
          std::to_string(count));
    write({getTextPrizeLeftLabel(), getTextCompletedCardLeftLabel()}, punch + " AWAY");
    write({getText5PunchesLeftLabel(), getTextMegaPrizeLeftLabel()}, punch + " LEFT");
    write({getText5PunchesComboLabel()}, engine::formatText("TO COMPLETE A\n\"%d CARD COMBO\" STACK!",
                                                            PunchProgramUtils::punchXCardsCompletionBenefits()));
}

/// Two types of reminders share each wording; the last four are the great ones.
void Ticker::showWording(int type) {
    // Type 6, for example, shows the five-punches layer together with the wow node, and hides the
    // rest. The expiry layer is hidden for every type.
    const struct {
        Node* node;
        bool isVisible;
    } parts[] = {
        {getTextFromPrizeLayer(), type == 1 || type == 2},
        {getTextCompletedCardLayer(), type == 3 || type == 4},
        {getTextExpiresInLayer(), false},
        {getTextLastPunch5PunchesLayer(), type == 5 || type == 6},
        {getTextPunchesLeftMegaPrizeLayer(), type == 7 || type == 8},
        {getWowNode(), type >= 5 && type <= 8},
    };
    for (const auto& [node, isVisible] : parts)
        if (node)
            node->setVisible(isVisible);
}

void Ticker::closeClicked(engine::Object*) {
    playPress();
    // The delegate is held weakly and may be gone; then the press is only heard. The ticker
    // doesn't hide itself.
    if (auto* listener = delegate.getInterface())
        listener->closeAction(this);
}

void Ticker::actionClicked(engine::Object*) {
    playPress();
    if (auto* listener = delegate.getInterface())
        listener->viewAction(this);
}
