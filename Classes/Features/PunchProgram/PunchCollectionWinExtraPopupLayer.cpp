/*
 * Builds an endless carousel from a finite list of collections and lets the player choose the one
 * in the middle. Pages are numbered without regard to the list's length, and a page's collection
 * is its number wrapped round the list. Seven bars are reused for the pages near the view. Each
 * scroll comes to scrollViewDidScroll, which first keeps the offset within bounds and otherwise
 * refreshes the bars. The arrow buttons scroll by one page, and the select button hands the middle
 * collection's id to the controller and closes the popup.
 */
#include "Classes/Features/PunchProgram/PunchCollectionWinExtraPopupLayer.h"

#include <cmath>
#include <cstdlib>

#include "Classes/Features/PunchProgram/PunchCollectionBars.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"

using engine::Point;
using engine::ScrollView;
using engine::Size;
using PunchProgramTracking::Tracking_Action;
using PunchProgramTracking::Tracking_Event;
using PunchProgramTracking::Tracking_Event_Name;

static constexpr int pagesInView = 5;
static constexpr int middle = pagesInView / 2;

/// The place of a page in a row that begins again after `count`.
static std::size_t wrapped(int page, std::size_t count) {
    // The second remainder brings negative pages into range: for page -1 and 7 entries, -1 % 7 is
    // -1, plus 7 gives 6, the last entry. `count` must not be 0.
    const int length = static_cast<int>(count);
    return static_cast<std::size_t>((page % length + length) % length);
}

PunchCollectionWinExtraPopupLayer* PunchCollectionWinExtraPopupLayer::create(PunchProgramPopupDelegate* delegate) {
    auto* popup = new PunchCollectionWinExtraPopupLayer;
    return engine::created(popup,
                           popup->init("PunchCardComboWinExtra", PunchProgramPopupType::CollectionWinExtra, delegate));
}

void PunchCollectionWinExtraPopupLayer::createGUI() {
    FramedPunchPopupLayer::createGUI();
    connect(getLeftButton(), &PunchCollectionWinExtraPopupLayer::leftClicked);
    connect(getRightButton(), &PunchCollectionWinExtraPopupLayer::rightClicked);
    connect(getSelectButton(), &PunchCollectionWinExtraPopupLayer::selectClicked);
    createCarousel();
    playMusic("CC_Music.mp3");
    track(Tracking_Event_Name::SelectCollection, Tracking_Action::Show, Tracking_Event::ComboPrize);
}

void PunchCollectionWinExtraPopupLayer::onEnter() {
    FramedPunchPopupLayer::onEnter();
    runDefaultTimeline(getSelectCCBFile());
}

// ---- The carousel

void PunchCollectionWinExtraPopupLayer::createCarousel() {
    constexpr float endlessWidth = 100'000;
    const auto collections = getCollections();
    auto* place = getContentLayer();
    // Without collections no scroll view is made. The arrow handlers and getMiddleCollection test
    // for that, so the buttons then do nothing.
    if (!place || collections.empty())
        return show(getSelectLayer(), false);
    // The scale is turned into real size, so that page widths and offsets below are in the same
    // units as the view.
    const Size room = place->getSizeScaled();
    place->setContentSize(room);
    place->setScale(1);
    // The fraction is dropped, so that every page begins at a whole number: a room 1003 wide gives
    // pages of 200.
    pageWidth = static_cast<int>(room.width / pagesInView);

    auto* view = ScrollView::create(room);
    view->setDirection(engine::ScrollDirection::Horizontal);
    view->setPageSize({static_cast<float>(pageWidth), room.height});
    view->setPagingEnabled(true);
    // The view holds the bars as children; the array has only weak pointers to them, which is why
    // updateBars tests each one.
    for (auto& bar : bars) {
        bar.node = PunchCollectionWinExtraBar::create();
        if (bar.node)
            view->addChild(bar.node);
    }
    view->setContentSize(Size{endlessWidth, room.height});
    view->setDelegate(this);
    place->addChild(view);
    // Has to be set before the first scroll, because getFirstPage reads the offset through it.
    scrollView = view;
    // Starts well inside the content, so there are pages on both sides. With a room of 1003 the
    // offset is -5015, the nearest page is 25, and scrollItem(0, 0) aligns it to -5000.
    view->setContentOffset({-pagesInView * room.width, 0});
    scrollItem(0, 0);
    // Looks for a collection that is still open to place in the middle. The count limits this to
    // one full round, so it also ends when every collection is completed.
    for (std::size_t i = 0; i < collections.size() && getMiddleCollection()->isCompleted(); ++i)
        scrollItem(1, 0);
}

std::vector<PunchCollection*> PunchCollectionWinExtraPopupLayer::getCollections() const {
    const auto* program = getPunchProgram();
    if (!program || !program->getPunchCollections())
        return {};
    auto collections = program->getPunchCollections()->all<PunchCollection>();
    // The list is built anew at each call, and pages are matched to collections by their position
    // in it.
    std::erase_if(collections, [](const auto* collection) { return !collection->isAvailable(); });
    return collections;
}

int PunchCollectionWinExtraPopupLayer::getFirstPage() const {
    // The offset is negative once the content has moved left, so its absolute value is the
    // distance scrolled. Adding half a page rounds to the nearest one: with pages of 200, an
    // offset of -290 gives page 1 and -310 gives page 2. pageWidth must not be 0.
    const int way = std::abs(static_cast<int>(scrollView->getContentOffset().x));
    return (way + pageWidth / 2) / pageWidth;
}

PunchCollection* PunchCollectionWinExtraPopupLayer::getMiddleCollection() const {
    const auto collections = getCollections();
    return scrollView && !collections.empty() ? collections[wrapped(getFirstPage() + middle, collections.size())]
                                              : nullptr;
}

void PunchCollectionWinExtraPopupLayer::scrollItem(int steps, float seconds) {
    // A higher offset shows earlier pages. With pages of 200 and page 25 first, one step gives 200
    // * (1 - 25) = -4800, which makes page 24 the first.
    const auto target = Point{static_cast<float>(pageWidth * (steps - getFirstPage())), 0};
    if (seconds == 0)
        scrollView->setContentOffset(target);
    else
        scrollView->setContentOffsetInDuration(target, seconds);
}

void PunchCollectionWinExtraPopupLayer::scrollViewDidScroll(ScrollView* view) {
    // Before the content ends it is moved on by whole rounds of the collections, which nobody sees.
    constexpr int pagesOfRounds = pagesInView * pagesInView;
    const int count = static_cast<int>(getCollections().size());
    if (count == 0)
        return;
    // The shift is a whole multiple of the list's length, so each place shows the same collection
    // afterwards. For 3 collections it is 3 * 8 = 24 pages, or 4800 with pages of 200; for 30
    // collections 25 / 30 is 0, and max makes it one round of 30 pages.
    const auto rounds = static_cast<float>(pageWidth * count * std::max(1, pagesOfRounds / count));
    const float offset = view->getContentOffset().x;
    // With rounds of 4800, an offset of 1 becomes -4799, and one of -9601 becomes -4801. Both land
    // far from the ends.
    if (offset >= 1)
        return view->shiftContent({-rounds, 0});
    if (offset < -2 * rounds)
        return view->shiftContent({rounds, 0});
    updateBars();
}

void PunchCollectionWinExtraPopupLayer::updateBars() {
    const auto collections = getCollections();
    const int first = getFirstPage();
    // Seven pages in a row have seven different remainders, so no two share a bar. When the first
    // page goes from 25 to 24, pages 24 to 30 become 23 to 29, and only the bar of page 30 is
    // moved, to page 23. A different number of bars or pages would break this.
    for (int page = first - 1; page <= first + pagesInView; ++page) {
        auto& [bar, shown] = bars[wrapped(page, bars.size())];
        if (!bar)
            continue;
        auto* collection = collections[wrapped(page, collections.size())];
        // Scrolling calls this often, so a bar is filled again only when its collection has
        // changed.
        if (shown != collection)
            bar->setCollection(collection);
        shown = collection;
        const int fromMiddle = std::abs(page - first - middle);
        // The middle bar gets the order 2 and the outermost ones -1, so bars that overlap are
        // covered by the one nearer to the middle.
        bar->getParent()->reorderChild(bar, middle - fromMiddle);
        bar->setBarSelectionState(fromMiddle == 0);
        const auto width = static_cast<float>(pageWidth);
        // A bar wider than its page sticks out equally on both sides: page 25 of width 200 with a
        // bar of 240 gives 5000 - 20 = 4980.
        bar->setPosition(width * static_cast<float>(page) - (bar->getContentSize().width - width) / 2, 0);
    }
    show(getSelectLayer(), !getMiddleCollection()->isCompleted());
}

// ---- Buttons

void PunchCollectionWinExtraPopupLayer::closeClicked(engine::Object* sender) {
    stopMusic();
    FramedPunchPopupLayer::closeClicked(sender);
}

// Steps count from the page nearest at that moment, so a second press during the half second of
// scrolling need not add a full page.
void PunchCollectionWinExtraPopupLayer::leftClicked(engine::Object*) {
    play("Press.wav");
    if (scrollView)
        scrollItem(1, 0.5f);
}

void PunchCollectionWinExtraPopupLayer::rightClicked(engine::Object*) {
    play("Press.wav");
    if (scrollView)
        scrollItem(-1, 0.5f);
}

void PunchCollectionWinExtraPopupLayer::selectClicked(engine::Object* sender) {
    const auto* choice = getMiddleCollection();
    if (!choice)
        return;
    // The choice has to reach the controller before the popup closes.
    getController()->setSelectedCollectionId(choice->getPunchCollectionId());
    track(Tracking_Event_Name::SelectCollection, Tracking_Action::Click);
    closeClicked(sender);
}
