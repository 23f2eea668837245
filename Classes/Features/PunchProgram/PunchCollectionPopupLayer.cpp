/*
 * Lays out a popup of punch card collections: a panel and a column for the active card, the other
 * collections in a list that scrolls sideways, and a scroll bar for it. getCollections decides the
 * order, and the steps of createGUI build on each other, since the list takes its size from
 * makeRoom and the scroll bar needs the finished list. List and bar move each other, but
 * scrollViewDidScroll stands back while the bar is dragged. Clicks in the panel arrive as delegate
 * calls and leave as popup events.
 */
#include "Classes/Features/PunchProgram/PunchCollectionPopupLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchCollectionBars.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/GUI/Widgets/StretchableSpriteBar.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using engine::ScrollView;
using engine::Size;
using PunchProgramTracking::Tracking_Action;
using PunchProgramTracking::Tracking_Event_Name;

PunchCollectionPopupLayer* PunchCollectionPopupLayer::create(PunchProgramPopupDelegate* delegate) {
    auto* popup = new PunchCollectionPopupLayer;
    return engine::created(popup, popup->init("PunchCollectionPopup", PunchProgramPopupType::Collection, delegate));
}

// ---- Order

std::vector<PunchCollection*> PunchCollectionPopupLayer::getCollections() const {
    const auto* program = getPunchProgram();
    if (!program->getPunchCollections())
        return {};
    // The weights keep the criteria apart, as a higher one outweighs the lower ones together. An
    // active collection that is available and not settled gets 111, a completed one that is
    // neither settled nor available 101, an ordinary open one 11, a settled one that is still
    // available 10, and an expired one 1. Equal weights keep the programme's order, since the sort
    // is stable.
    const auto urgency = [program](const PunchCollection* collection) {
        const bool comesFirst = PunchProgramUtils::isActiveCollection(program, collection) ||
                                (collection->isCompleted() && !collection->isSettled());
        return (comesFirst ? 100 : 0) + (collection->isAvailable() ? 10 : 0) + (collection->isSettled() ? 0 : 1);
    };
    const auto interest = [program](const PunchCard* card) {
        // An active card gets 2 and a finished one 1, so active cards lead, finished ones follow
        // and the rest come last.
        return !card ? 0 : (PunchProgramUtils::isActiveCard(program, card) ? 2 : 0) + (card->isCardFinished() ? 1 : 0);
    };
    auto collections = program->getPunchCollections()->all<PunchCollection>();
    std::ranges::stable_sort(collections, std::greater(), urgency);
    // The collections are sorted in a vector of their own, but the cards are sorted in place,
    // which changes their order in the programme itself. The bars show just the first five cards,
    // so this has to be done before they are filled.
    for (const auto* collection : collections)
        if (collection->getPunchCards())
            collection->getPunchCards()->sort([&](engine::Object* one, engine::Object* other) {
                return interest(engine::cast<PunchCard>(one)) > interest(engine::cast<PunchCard>(other));
            });
    return collections;
}

// ---- What the popup shows

void PunchCollectionPopupLayer::createGUI() {
    FramedPunchPopupLayer::createGUI();
    const auto* program = getPunchProgram();
    const auto collections = getCollections();
    makeRoom(!PunchProgramUtils::isAllCompletedOrExpired(program));
    showTitles();
    const bool hasActiveCard = PunchProgramUtils::getActiveCard(program);
    if (hasActiveCard)
        createActiveCard(collections.front());
    // With an active card, the first collection already has its column beside the panel, so the
    // list begins with the second.
    createList({collections.begin() + (hasActiveCard ? 1 : 0), collections.end()});
    createScrollBar();
    showNewCollection();
    track(Tracking_Event_Name::Collections, Tracking_Action::Show);
}

/// The scale goes into the size, so that what is put in keeps its own.
static void takeScaledSize(Node* node) {
    if (!node)
        return;
    // The size has to be read before the scale is reset: a width of 400 at a scale of 0.5 becomes
    // 200 at 1.
    node->setContentSize(node->getSizeScaled());
    node->setScale(1);
}

void PunchCollectionPopupLayer::makeRoom(bool hasInfo) {
    takeScaledSize(getContentLayer());
    takeScaledSize(getScrolBarLayer());
    show(getInfoLayer(), hasInfo);
    auto* list = getScrollContentLayer();
    if (!list || !getContentLayer())
        return;
    // Without the panel the list starts at the left edge. In a layer 1000 wide with a panel of 260
    // it starts at 260 and is 740 wide.
    const float left = hasInfo && getInfoLayer() ? getInfoLayer()->getContentSize().width : 0;
    list->setPosition(left, list->getPosition().y);
    list->setContentSize(getContentLayer()->getContentSize().width - left, list->getContentSize().height);
}

void PunchCollectionPopupLayer::showTitles() {
    const auto* program = getPunchProgram();
    const int cards = PunchProgramUtils::punchXCardsCompletionBenefits();
    setText(getComboCompleteLabel(), engine::formatText("COMPLETE %d PUNCH CARDS", cards));
    setText(getComboWinLabel(), engine::formatText("WIN \"%d CARD COMBO\" PRIZE", cards));
    const bool isAllDone = PunchProgramUtils::isAllCompletedOrExpired(program);
    // Neither title is shown while something is still open and the next prize is the one for a
    // collection.
    show(getTitle1Node(), !isAllDone && PunchProgramUtils::getNextPrize(program) != PunchPrizeType::Collection);
    show(getTitle2Node(), isAllDone);
}

void PunchCollectionPopupLayer::createActiveCard(const PunchCollection* collection) {
    info = PunchCollectionClaimInfo::create();
    if (info && getInfoNode()) {
        info->setDelegate(this);
        info->setBarState(PunchProgramUtils::getNextPrize(getPunchProgram()) != PunchPrizeType::Collection);
        getInfoNode()->addChild(info);
    }
    auto* bar = PunchCollectionClaimBar::create();
    if (!bar || !getActiveCardNode())
        return;
    bar->setCollection(collection);
    bar->setBarSelectionState(true);
    bar->setBarClaimState(false);
    bar->setBarExpired(false);
    bar->setBarTitleShade(false);
    getActiveCardNode()->addChild(bar);
}

void PunchCollectionPopupLayer::createList(const std::vector<PunchCollection*>& collections) {
    auto* place = getScrollContentLayer();
    if (!place)
        return;
    scrollView = ScrollView::create(place->getSizeScaled());
    scrollView->setDirection(engine::ScrollDirection::Horizontal);
    float width = 0;
    for (const auto* collection : collections) {
        auto* bar = PunchCollectionClaimBar::create();
        if (!bar)
            break;
        // A settled collection doesn't count as expired, even when it isn't available any more, so
        // a bar never gets both marks.
        const bool isExpired = !collection->isSettled() && !collection->isAvailable();
        bar->setCollection(collection);
        bar->setBarSelectionState(false);
        bar->setBarClaimState(collection->isSettled());
        bar->setBarExpired(isExpired);
        bar->setBarTitleShade(collection->isSettled() || isExpired);
        // A column starts where the widths so far end. They are cut to whole numbers: columns
        // 210.6 wide start at 0, 210 and 420.
        bar->setPosition(width, 0);
        width += std::trunc(bar->getContentSize().width);
        scrollView->addChild(bar);
    }
    scrollView->setContentSize(Size{width, place->getSizeScaled().height});
    scrollView->setDelegate(this);
    place->addChild(scrollView);
}

// ---- The picture of a new collection

void PunchCollectionPopupLayer::showNewCollection() {
    const auto* path = PunchProgramUtils::getPunchNewCollectionIcon();
    if (!path || !getCardLayer())
        return;
    newCollection = locator()->getResourceProvider()->createPunchNewCollectionSprite(
        StringUtils::getLastPathComponent(path), PunchProgramUtils::punchUrlPath(path), {},
        ResourceProvider::Caching::On, ResourceProvider::Spinner::Hidden,
        DELEGATE(this, onNewCollectionSpriteDownloadFinished));
    if (!newCollection)
        return;
    getCardLayer()->addChild(newCollection);
    // The callback may have run during the creation above, when newCollection was still null and
    // it returned at once, so the picture is placed here as well.
    updateNewCollection();
}

void PunchCollectionPopupLayer::onNewCollectionSpriteDownloadFinished(engine::CallAction* showPicture) {
    if (!newCollection)
        return;  // it is being made
    if (showPicture)
        showPicture->execute();
    updateNewCollection();
}

void PunchCollectionPopupLayer::updateNewCollection() {
    const Size room = getCardLayer()->getContentSize();
    newCollection->setPosition(room.width / 2, room.height / 2);
    newCollection->setSizeScaled(getCardLayer()->getSizeScaled());
    show(getCardSprite(), !newCollection->getDisplayFrame());  // as long as there is nothing to see
}

// ---- Scrolling

void PunchCollectionPopupLayer::createScrollBar() {
    static constexpr float partOfLayer = 0.79f;
    static constexpr int beforeThePopup = -1260;
    const auto bar = [](const char* name) {
        const auto part = [name](const char* side) {
            return std::string("collection_claim_bar/Bar/") + name + "_" + side + ".png";
        };
        return StretchableSpriteBar::create(part("Left"), part("Middle"), part("Right"));
    };
    auto *layer = getScrolBarLayer(), *place = getScrollBarContentLayer();
    scrollBar = layer && place && scrollView ? ScrollBar::create(bar("Bar"), bar("Handle"), this) : nullptr;
    if (!scrollBar)
        return;
    const Size room = layer->getContentSize();
    place->setIgnoreAnchorPointForPosition(false);
    place->setAnchorPoint(0.5f, 0.5f);
    place->setPosition(room.width / 2, room.height / 2);
    place->setContentSize(room.width * partOfLayer, place->getContentSize().height);
    scrollBar->setIgnoreAnchorPointForPosition(false);
    scrollBar->setAnchorPoint(0.5f, 0.5f);
    scrollBar->setPosition(place->getContentSize().width / 2, place->getContentSize().height / 2);
    scrollBar->setSizeScaled(place->getSizeScaled());
    place->addChild(scrollBar, 0);
    scrollBar->setVisible(getHiddenWidth() > 0);
    // With something hidden the content is wider than the view, so the divisor can't be zero and
    // the result is below 1. A view of 600 over a content of 900 gives a handle of two thirds.
    if (getHiddenWidth() > 0)
        scrollBar->setHandleSize(scrollView->getViewSize().width / scrollView->getContentSize().width);
    scrollBar->setTouchPriority(beforeThePopup);
}

float PunchCollectionPopupLayer::getHiddenWidth() const {
    // Content narrower than the view would give a negative width, so it counts as nothing hidden.
    return std::max(0.0f, scrollView->getContentSize().width - scrollView->getViewSize().width);
}

void PunchCollectionPopupLayer::scrollViewDidScroll(ScrollView* view) {
    if (!scrollBar || scrollBar->isDragged())  // it leads the list then
        return;
    const float hidden = getHiddenWidth();
    // The offset goes below zero as the list moves left: with 300 hidden, an offset of -150 puts
    // the handle at 0.5. The clamp keeps the handle on the bar when the list is pulled past its
    // ends.
    scrollBar->setHandlePosition(hidden > 0 ? std::clamp(-view->getContentOffset().x / hidden, 0.0f, 1.0f) : 0);
}

void PunchCollectionPopupLayer::scrollBarDragged(ScrollBar* bar) {
    // This is the reverse of scrollViewDidScroll: a handle at 0.5 with 300 hidden gives an offset
    // of -150.
    if (scrollView)
        scrollView->setContentOffset({-bar->getHandlePosition() * getHiddenWidth(), 0});
}

// ---- Buttons

void PunchCollectionPopupLayer::onEnter() {
    FramedPunchPopupLayer::onEnter();
    if (getCloseButton())
        getCloseButton()->setEnabled(true);
    if (info)
        info->setButtonsEnabled(true);
    playMusic("CC_Music.mp3");
}

void PunchCollectionPopupLayer::infoCollectionBar() {
    // The music stops before the event goes out; onEnter starts it again.
    stopMusic();
    track(Tracking_Event_Name::Info, Tracking_Action::Click);
    handleNonPausingEvent(PunchProgramPopupEvent::HowToCollectClicked);
}

void PunchCollectionPopupLayer::checkCollectionBar() {
    stopMusic();
    track(Tracking_Event_Name::Collections, Tracking_Action::Click);
    handleNonPausingEvent(PunchProgramPopupEvent::ActiveCardClicked);
}
