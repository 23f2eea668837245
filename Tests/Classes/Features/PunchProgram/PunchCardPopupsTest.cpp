/*
 * Puts the punch card popups on a stage, moves time on by hand, and compares the events they send
 * to the flow. A popup asks for something with an event such as SetPunchIntended; the test then
 * changes the card or the controller as a server reply would and calls resumeFlow(). heard() gives
 * the events since its last call, so its place in a test matters. The last tests use a real popups
 * controller instead and look at the director's queue.
 */
#include <gmock/gmock.h>

#include "Classes/Features/PunchProgram/PunchAddedPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchHowToCollectPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchProgramPopupsController.h"
#include "Classes/Features/PunchProgram/PunchRafflePopupLayer.h"
#include "Classes/Features/PunchProgram/PunchStatusCardPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchTickerPopupLayer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Engine/Base/Clock.h"
#include "Tests/Classes/Features/PunchProgram/PunchStage.h"

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using enum PunchProgramPopupEvent;

namespace {

class PunchCardPopups : public PunchStage {};

}  // namespace

TEST_F(PunchCardPopups, findAllTheirNodesInTheSampleContent) {
    std::vector<std::string> faults;
    // The sink refers to the local list of faults, so the previous sink has to be put back before
    // the test returns.
    const auto sink = engine::setLogSink([&](std::string_view line) {
        if (line.starts_with("&&&>>>"))
            faults.emplace_back(line);
    });
    // The popups are built before the first one is presented, so a fault logged while building any
    // of them is reported under the first.
    const std::vector<StrongPointer<BasePunchProgramPopupLayer>> popups{
        PunchStatusCardPopupLayer::create(flow), PunchHowToCollectPopupLayer::create(flow),
        PunchRafflePopupLayer::create(flow), PunchAddedPopupLayer::create(nullptr, flow)};
    for (const auto& popup : popups) {
        ASSERT_TRUE(popup);
        present(popup.getObject());
        EXPECT_THAT(faults, IsEmpty()) << "in " << static_cast<int>(popup->getPunchProgramPopupType());
        faults.clear();
    }
    engine::setLogSink(sink);
}

TEST_F(PunchCardPopups, newPunchesComeOntoTheCardFirst) {
    controller->pendingPunches = 2;
    auto* popup = present(PunchStatusCardPopupLayer::create(flow));
    EXPECT_STREQ(popup->getMidTitle1()->getString(), "2 MORE PUNCHES LEFT FOR YOUR");
    step(0.1f, 6);
    EXPECT_THAT(heard(), ElementsAre(Appeared, SetPunchIntended));
    // A failed request must not trap the player: after about three seconds the start button works
    // again. Resuming disables it and asks for the same punch once more, since two are still
    // pending.
    popup->requestFailed(controller->program);
    step(0.1f, 31);
    EXPECT_TRUE(popup->getStartButton()->isEnabled()) << "the player may go";
    popup->resumeFlow(controller->program);  // the card is asked for again
    EXPECT_FALSE(popup->getStartButton()->isEnabled());
    EXPECT_THAT(heard(), ElementsAre(SetPunchIntended));
    // The numbers change before resumeFlow(), because the popup compares them with what it shows
    // when it goes on. With two pending, the first call leaves one and makes the popup ask again;
    // the second leaves none, so no further SetPunchIntended follows.
    const auto answer = [&] {
        --controller->pendingPunches;
        card()->setPunchesCompleted(card()->getPunchesCompleted() + 1);
        popup->resumeFlow(controller->program);
        step(0.1f, 35);  // the stamp flies, and the card rests for a moment
        return heard();
    };
    EXPECT_THAT(answer(), ElementsAre(CardResultsDisplayed, SetPunchIntended));
    EXPECT_STREQ(popup->getMidTitle1()->getString(), "1 MORE PUNCH LEFT FOR YOUR");
    EXPECT_FALSE(popup->getStartButton()->isEnabled());
    EXPECT_THAT(answer(), ElementsAre(CardResultsDisplayed));
    EXPECT_TRUE(popup->getFinLayer()->isVisible());
    EXPECT_TRUE(popup->getStartButton()->isEnabled());
    popup->closeClicked(nullptr);
    EXPECT_THAT(heard(), ElementsAre(CloseClicked));
}

TEST_F(PunchCardPopups, theCardCountsDownItsTime) {
    // The clock is frozen before the timer is set, so that no real time slips in between the two.
    engine::Clock::freeze(1'500'000'000);
    // 90061 is 86400 + 3600 + 60 + 1, one each of days, hours, minutes and seconds.
    controller->getTimer()->setSecondsLeft(90061);
    auto* popup = present(PunchStatusCardPopupLayer::create(flow));
    // The label is recognised by the colon in its text, so the time must already be written when
    // the popup is presented.
    const auto* label = NodeUtils::findRecursively(popup->getCardCCBFile(), [](const auto* node) {
        const auto* text = dynamic_cast<const engine::Label*>(node);
        return text && std::string(text->getString()).find(':') != std::string::npos;
    });
    const auto left = [&] { return dynamic_cast<const engine::Label*>(label)->getString(); };
    EXPECT_STREQ(left(), "01:01:01:01");
    // 24 steps of 0.125 make exactly 3 seconds, without rounding in binary, which takes 01:01 down
    // to 00:58. The clock gives the time, and step() lets the popup redraw it.
    for (int frame = 0; frame < 24; ++frame) {
        engine::Clock::advance(0.125);
        step();
    }
    EXPECT_STREQ(left(), "01:01:00:58");
    // The clock is shared by the whole program and would otherwise stay frozen for later tests.
    engine::Clock::thaw();
}

TEST_F(PunchCardPopups, theWheelStopsAtTheDrawnCard) {
    auto* popup = present(PunchRafflePopupLayer::create(flow));
    EXPECT_TRUE(popup->getRegularNode()->isVisible());
    // Forgets the cards pictured while the popup appeared, so that the positions below count from
    // the start of the spin.
    controller->pictured.clear();
    popup->startClicked(nullptr);
    EXPECT_THAT(heard(), ElementsAre(Appeared, StartRaffleClicked));
    step(0.05f, 20);
    // The reply comes after a second of spinning, so the drawn card has to be worked into a wheel
    // that is already running.
    auto* drawn = collection(2)->getPunchCards()->at<PunchCard>(1);  // the server has answered
    card()->setPunchCollectionId(collection(2)->getPunchCollectionId());
    card()->setCardId(drawn->getCardId());
    popup->resumeFlow(controller->program);
    step(0.05f, 85);
    EXPECT_TRUE(popup->getWinCCBFile()->isVisible());
    const auto& pictured = controller->pictured;
    // Cells 0 to 64 ran by, and 65 is the card shown alone. The wheel stops with the drawn card at
    // 62, and its two followers must differ from it, or the stopping place would be unclear.
    ASSERT_EQ(pictured.size(), 66u);  // the cells that ran by, and the card by itself
    EXPECT_EQ(pictured[62], drawn);
    EXPECT_NE(pictured[63], drawn);
    EXPECT_NE(pictured[64], drawn);
    EXPECT_EQ(pictured[65], drawn);
    step(0.1f, 26);
    EXPECT_THAT(heard(), ElementsAre(CloseClicked));
}

TEST_F(PunchCardPopups, theTickerCountsTheWayToThePrize) {
    auto* message = EventMessage::create();
    message->setData(EventMessageData::create());
    auto* ticker = PunchTickerPopupLayer::create(nullptr);
    scene->addChild(ticker);
    // One ticker is used for each reminder in turn, so an update must also hide what the previous
    // type had shown.
    const auto remind = [&](int type) {
        message->getData()->setProgressReminderType(type);
        ticker->updateUI(message);
    };
    remind(2);
    EXPECT_TRUE(ticker->getTextFromPrizeLayer()->isVisible());
    EXPECT_STREQ(ticker->getTextPrizeLabel()->getString(), "2");
    EXPECT_STREQ(ticker->getTextPrizeLeftLabel()->getString(), "PUNCHES AWAY");
    // With nine punches done the wording turns to the singular, "PUNCH LEFT".
    card()->setPunchesCompleted(9);
    remind(6);
    EXPECT_FALSE(ticker->getTextFromPrizeLayer()->isVisible());
    EXPECT_TRUE(ticker->getTextLastPunch5PunchesLayer()->isVisible());
    EXPECT_TRUE(ticker->getWowNode()->isVisible());
    EXPECT_STREQ(ticker->getText5PunchesLeftLabel()->getString(), "PUNCH LEFT");
    remind(9);
    EXPECT_FALSE(ticker->getTextLastPunch5PunchesLayer()->isVisible());
}

TEST_F(PunchCardPopups, aPrizeStaysOnTheStageWhileTheServerIsAsked) {
    const StrongPointer<PunchProgramPopupsController> popups = PunchProgramPopupsController::create(nullptr);
    collection(0)->setCompleted(true);
    popups->performTransition(PunchProgramFlow::Transition::ShowDesiredPopup);
    const auto queue = [this] { return director->getPopupsNumber(); };
    ASSERT_EQ(queue(), 1u);
    auto* prize = engine::cast<BasePunchProgramPopupLayer>(director->getPopupsQueue()->firstObject());
    EXPECT_EQ(prize->getPunchProgramPopupType(), PunchProgramPopupType::MegaPrize);

    // Once collecting has been clicked, the prize waits for the server, and dismissing the popups
    // must leave it in the queue.
    popups->handlePunchProgramPopupEvent(prize, CollectMegaPrizeClicked, nullptr);
    popups->dismissAllPopups();
    EXPECT_EQ(queue(), 1u);
    // The connection popup must not remain beside the prize or push it out: after the failure the
    // prize stands alone. As nothing is being asked any more, the next dismissal does remove it.
    locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    popups->handleInternalEvent(PunchProgramFlow::InternalEvent::PrizeSettleFailed);
    EXPECT_EQ(director->getPopupsQueue()->firstObject(), prize) << "to be tried again";
    EXPECT_EQ(queue(), 1u);
    popups->dismissAllPopups();
    // The popup leaves the queue by the next step, so the count is read after it.
    step();
    EXPECT_EQ(queue(), 0u);
    EXPECT_FALSE(popups->hasDisplayedPopups());
}

TEST_F(PunchCardPopups, thatHaveLeftAreNotWaitedFor) {
    const StrongPointer<PunchProgramPopupsController> popups = PunchProgramPopupsController::create(nullptr);
    popups->performTransition(PunchProgramFlow::Transition::DisplayCollections);
    // Held on purpose: the popup object outlives its removal from the director, and the controller
    // must still report that nothing is displayed.
    const StrongPointer<engine::Object> held = director->getPopupsQueue()->firstObject();
    ASSERT_TRUE(held);
    EXPECT_TRUE(popups->hasDisplayedPopups());
    director->popAllPopups(0);
    EXPECT_FALSE(popups->hasDisplayedPopups());
}
