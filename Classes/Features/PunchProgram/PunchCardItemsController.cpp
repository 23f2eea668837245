/*
 * Fills a punch card's layout with numbered places, shows which of them are punched, and animates
 * a stamp that punches the next one. On init, two rows are filled into a single list, so that a
 * place's index plus one is its number, and punchesCompleted decides which look it gets.
 * setPunchNode has to come before setNextPunch, because the animation uses the position and scale
 * stored there. The count goes up in the middle of that animation, and the delegate is told at its
 * end.
 */
#include "Classes/Features/PunchProgram/PunchCardItemsController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/GUI/NodeControllers/TimerUpdateProxy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Layouts/LayoutReader.h"

using engine::CallFunction;
using engine::DelayTime;
using engine::Ease;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::Size;
namespace easing = engine::easing;

PunchCardItemsController* PunchCardItemsController::create(Node* rootNode, int punchesCompleted, int middlePunch,
                                                           int finalPunch, bool gold) {
    auto* items = new PunchCardItemsController;
    return engine::created(items, items->init(rootNode, punchesCompleted, middlePunch, finalPunch, gold));
}

PunchCardItemsController* PunchCardItemsController::create(Node* rootNode, const ActivePunchCard* card) {
    return card ? create(rootNode, card->getPunchesCompleted(), card->getMiddlePunch(), card->getFinalPunch(),
                         card->isSpecial())
                : nullptr;
}

bool PunchCardItemsController::init(Node* newRootNode, int newPunchesCompleted, int newMiddlePunch, int newFinalPunch,
                                    bool newGold) {
    if (!newRootNode)
        return false;
    rootNode = newRootNode;
    punchesCompleted = newPunchesCompleted;
    middlePunch = newMiddlePunch;
    finalPunch = newFinalPunch;
    gold = newGold;
    // The middle row has to be filled first, since createPunches appends to one list whose order
    // gives the numbers. With middlePunch 4 and finalPunch 10 the rows get 4 and 6 places,
    // numbered 1 to 4 and 5 to 10.
    createPunches(getMidLayer(), middlePunch);
    createPunches(getFinLayer(), finalPunch - middlePunch);
    updatedItems();
    showTimeLeft();
    return true;
}

AppConfiguration* PunchCardItemsController::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("PunchProgram", "Popups", "PunchCardItems");
}

static void show(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

// A null container gives null, so that lookups can be nested, as updateItem does for the box
// inside a look.
Node* PunchCardItemsController::find(const Node* container, const char* pathTag) const {
    const auto* tagPath = getConfiguration()->getTagPath(nullptr, "TagPaths", pathTag);
    return container ? NodeUtils::getChildByTagPath(container, tagPath) : nullptr;
}

// ---- The places

void PunchCardItemsController::createPunches(Node* row, int count) {
    const auto* layout = getConfiguration()->findString("Strings", gold ? "StampGoldCCB" : "StampRegularCCB");
    if (!row || !layout)
        return;
    const Size room = row->getContentSize();
    for (int i = 0; i < count; ++i) {
        auto* item = engine::LayoutReader::read(layout->getText(), this);
        if (!item)
            return;
        item->setAnchorPoint(0.5f, 0.5f);
        item->setIgnoreAnchorPointForPosition(false);
        // A place stands in the middle of its equal share of the row: three places in a width of
        // 600 stand at 100, 300 and 500. A count of zero never gets to the division.
        item->setPosition((static_cast<float>(i) + 0.5f) * room.width / static_cast<float>(count), room.height / 2);
        row->addChild(item);
        punches.emplace_back(item);
    }
}

void PunchCardItemsController::updatedItems() {
    show(getCardRegularNode(), !gold);
    show(getExpiresInRegularNode(), !gold);
    show(getCardGoldNode(), gold);
    show(getExpiresInGoldNode(), gold);
    for (int i = 0; i < static_cast<int>(punches.size()); ++i)
        if (auto* item = punches[i].getObject())
            updateItem(item, i + 1);
}

void PunchCardItemsController::updateItem(Node* item, int number) {
    const bool isPunched = number <= punchesCompleted;
    const bool isPrize = number == middlePunch || number == finalPunch;
    // Both looks are set, so that a place can change from one to the other. With 3 punches and a
    // middle prize at 4, place 4 shows the unpunched look with its box; after the next punch it
    // shows the punched look with the box in that one.
    for (const bool punchedLook : {false, true}) {
        auto* look = find(item, punchedLook ? "EnabledPathTag" : "DisabledPathTag");
        show(look, punchedLook == isPunched);
        show(find(look, "BoxPathTag"), isPrize && punchedLook == isPunched);
    }
    if (auto* label = engine::cast<engine::Label>(find(item, "ValueLabelTTFPathTag")))
        label->setString(std::to_string(number));
}

void PunchCardItemsController::showTimeLeft() {
    if (getTimerLabel()) {
        auto* timer = LabelTimerWrapper::create(getTimerLabel(), "%s", {.days = true, .hours = true});
        auto* controller = locator()->getControllers()->getPunchProgramController();
        timer->setUpdateSource(TimerUpdateProxy::WithExpirable::create(timer, controller), true);
    }
    const bool isCompleted = punchesCompleted == finalPunch;
    show(getDateNode(), !isCompleted);
    show(getCompletedNode(), isCompleted);
}

void PunchCardItemsController::setGrayColor(bool gray) {
    show(getGreyoutSprite(), gray);
}

// ---- The stamp

void PunchCardItemsController::setPunchNode(Node* node) {
    stamp = node;
    if (!node)
        return;
    // The position is relative to the stamp's parent, and the way back uses it unchanged, so the
    // stamp should be at rest here. One scale, taken from the x axis, serves for both axes.
    stampHome = node->getPosition();
    stampScale = node->getScaleX();
}

bool PunchCardItemsController::setNextPunch() {
    constexpr float curve = 2;
    // The count of punches is also the index of the next place: after 3 punches it is punches[3],
    // which has the number 4. The size is checked as well, since createPunches may have stopped
    // early.
    const auto next = static_cast<std::size_t>(punchesCompleted);
    auto* place = punchesCompleted < finalPunch && next < punches.size() ? punches[next].getObject() : nullptr;
    if (!stamp || !stamp->getParent() || !place)
        return false;
    locator()->getAudioEngine()->playSoundEffectGroup("Punches_Hover.wav");
    stamp->getParent()->reorderChild(stamp, 100);
    // Place and stamp may have different parents, so the position goes through world space. The
    // place's parent converts it, because a position is relative to the parent.
    const Point onScreen = place->getParent()->convertToWorldSpace(place->getPosition());
    const Point target = stamp->getParent()->convertToNodeSpace(onScreen);
    engine::log("NextPunch>> punches %d", punchesCompleted);
    engine::log("NextPunch>> targetPunchComp->getPosition() %0.2f:%0.2f", place->getPosition().x,
                place->getPosition().y);
    engine::log("NextPunch>> targetPoint_InWorldSpace %0.2f:%0.2f", onScreen.x, onScreen.y);

    const auto call = [this](engine::CallSelector step) { return CallFunction::create(this, step); };
    // The move and the scaling run side by side for half a second. A stamp at scale 0.5 grows to
    // 1, shrinks to 0.6 and is set back to 0.5 on arrival.
    auto* wayThere = engine::Spawn::create({
        Ease::create(MoveTo::create(0.5f, target), easing::inOut, curve),
        Sequence::create({Ease::create(ScaleTo::create(0.25f, stampScale * 2), easing::inOut, curve),
                          Ease::create(ScaleTo::create(0.25f, stampScale * 1.2f), easing::in, curve),
                          ScaleTo::create(0, stampScale)}),
    });
    // The steps run in turn and take 1.575 seconds in all. setPunch comes after the press, at
    // 0.825 seconds, so the place changes its look while the stamp is still on it. The delegate is
    // called when the stamp is home and has its initial look.
    stamp->runAction(Sequence::create({
        DelayTime::create(0.2f),
        call(&PunchCardItemsController::showMoving),
        wayThere,
        call(&PunchCardItemsController::showPunch),
        ScaleTo::create(0.125f, stampScale * 0.8f),
        call(&PunchCardItemsController::setPunch),
        DelayTime::create(0.25f),
        call(&PunchCardItemsController::showMoving),
        ScaleTo::create(0, stampScale),
        Ease::create(MoveTo::create(0.5f, stampHome), easing::inOut, curve),
        call(&PunchCardItemsController::showInitial),
        call(&PunchCardItemsController::onPunchCollectingAnimationFinished),
    }));
    return true;
}

void PunchCardItemsController::showStamp(const char* pathTag) {
    for (const char* look : {"StampInitialSpritePathTag", "StampMovingSpritePathTag", "StampPunchSpritePathTag"})
        show(find(stamp, look), std::string_view(look) == pathTag);
}

void PunchCardItemsController::setPunch() {
    // The count has to go up first, because updatedItems paints from it.
    ++punchesCompleted;
    updatedItems();
}

void PunchCardItemsController::onPunchCollectingAnimationFinished() {
    if (delegate)
        delegate->onPunchCollectingAnimationFinished();
}
