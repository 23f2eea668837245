/*
 * Builds a column of up to five cards for a collection and paints it from the collection's state.
 * loadGUI puts in the empty places through createItems; setCollection then fills them with
 * pictures and marks, and leaves to showState what differs between the kinds of bar. In the
 * overview no card can be pressed and grey marks a collection that is settled or not available,
 * while in the choice the active card can be pressed and grey marks a finished card.
 */
#include "Classes/Features/PunchProgram/PunchCollectionBars.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramSpriteProvider.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/Utils/Nodes/SpriteUtils.h"

using engine::Size;

// ---- Both kinds

PunchProgramController* AbstractPunchCollectionBar::getController() {
    return locator()->getControllers()->getPunchProgramController();
}

void AbstractPunchCollectionBar::createItems(float gap) {
    auto* column = getContentItemNode();
    if (!column)
        return;
    const Size room = column->getContentSize();
    float top = room.height;
    for (auto& place : items) {
        auto* item = PunchCollectionClaimItem::create();
        if (!item)
            return;
        item->setAnchorPoint(0.5f, 0);
        item->setIgnoreAnchorPointForPosition(false);
        // The anchor is at the bottom centre, so the item's height comes off first. In a column
        // 500 high, items of 90 with a gap of 5 stand at 410, 315, 220, 125 and 30.
        item->setPosition(room.width / 2, top - item->getContentSize().height);
        column->addChild(item);
        top -= item->getContentSize().height + gap;
        place = item;
    }
}

void AbstractPunchCollectionBar::setCollection(const PunchCollection* collection) {
    auto* pictures = getController()->getPunchProgramSpriteProvider();
    if (!collection || !collection->getPunchCards() || !pictures)
        return;
    SpriteUtils::showInParent(getTitleNode(), pictures->getCollectionTitleSprite(collection));
    const auto cards = collection->getPunchCards()->all<PunchCard>();
    // Cards past the fifth are left out, so their order decides which are seen. Places without a
    // card aren't touched here.
    for (std::size_t i = 0; i < std::min(cards.size(), items.size()); ++i) {
        auto* item = items[i].getObject();
        if (!item)
            continue;
        // The picture comes first because it brings a new button, and the colour and the enabled
        // state set in showState belong to that button.
        item->setImage(pictures->getCollectionCardSprite(collection, cards[i], false));
        item->setSpecial(cards[i]->isSpecial());
        item->setCompleted(cards[i]->isCardFinished());
        showState(item, collection, cards[i]);
    }
}

void AbstractPunchCollectionBar::setBarSelectionState(bool selected) {
    show(getSelectedBackgroundNode(), selected);
    show(getBackgroundNode(), !selected);
}

// ---- The overview

AppConfiguration* PunchCollectionClaimBar::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("PunchProgram", "Popups",
                                                                     "PunchCollectionClaimBar");
}

void PunchCollectionClaimBar::loadGUI() {
    createItems(5);
    if (PunchProgramUtils::isCollectionsYearDisabled())
        show(getYearNode(), false);
}

void PunchCollectionClaimBar::setCollection(const PunchCollection* collection) {
    AbstractPunchCollectionBar::setCollection(collection);
    auto* pictures = getController()->getPunchProgramSpriteProvider();
    const auto* year =
        collection && collection->getPunchCards() && pictures ? pictures->getCollectionYearSprite(collection) : nullptr;
    if (!year || !getYearSprite() || !getYearNode())
        return;
    getYearSprite()->setDisplayFrame(year->getDisplayFrame());
    // The picture is fitted to the height of the year's node: a node 40 high and a picture 80 high
    // give a scale of 0.5. The width follows in proportion.
    getYearSprite()->setScale(getYearNode()->getContentSize().height / year->getContentSize().height);
}

void PunchCollectionClaimBar::showState(PunchCollectionClaimItem* item, const PunchCollection* collection,
                                        const PunchCard* card) {
    const bool isActive = PunchProgramUtils::isActiveCard(getController()->getPunchProgram(), collection, card);
    item->setEnabled(false);
    item->setArrowSpriteVisible(isActive);
    // The active card keeps its colours whatever the state of its collection.
    item->setGrayed(!isActive && (collection->isSettled() || !collection->isAvailable()));
}

void PunchCollectionClaimBar::setBarClaimState(bool claimed) {
    show(getCompleatedNode(), claimed);
}

void PunchCollectionClaimBar::setBarExpired(bool expired) {
    show(getExpiredNode(), expired);
}

void PunchCollectionClaimBar::setBarTitleShade(bool shaded) {
    if (getTitleNode())
        getTitleNode()->setColor(shaded ? engine::Color3{127, 127, 127} : engine::Color3{255, 255, 255});
}

// ---- The choice

AppConfiguration* PunchCollectionWinExtraBar::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("PunchProgram", "Popups",
                                                                     "PunchCollectionWinExtraBar");
}

engine::Sprite* PunchCollectionWinExtraBar::lazyTitleNode() const {
    // The path of tags is fixed here and not read from the configuration, so a layout for this bar
    // has to keep its title under 1, 15 and 30.
    return engine::cast<engine::Sprite>(NodeUtils::getChildByTagPath(getRootNode(), 1, 15, 30));
}

void PunchCollectionWinExtraBar::loadGUI() {
    createItems(0);
    for (const auto& item : getItems())
        show(item, false);
}

void PunchCollectionWinExtraBar::setCollection(const PunchCollection* collection) {
    // Hiding comes before the base call, which shows the places that have a card through
    // showState. If the base returns early, as for null, they all stay hidden.
    for (const auto& item : getItems())
        show(item, false);
    AbstractPunchCollectionBar::setCollection(collection);
}

void PunchCollectionWinExtraBar::showState(PunchCollectionClaimItem* item, const PunchCollection* collection,
                                           const PunchCard* card) {
    item->setVisible(true);
    item->setEnabled(PunchProgramUtils::isActiveCard(getController()->getPunchProgram(), collection, card));
    item->setGrayed(card->isCardFinished());
}
