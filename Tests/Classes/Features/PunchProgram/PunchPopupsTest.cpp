/*
 * Covers the popups for collections, prizes, notices and errors on the same stage as the card
 * popups. Each test shapes the collections, the card or the number of pending punches first, then
 * presents a popup, since its opening state depends on them. Clicks are made by calling the
 * handlers directly, and the outcome is read from the events heard, the controller's selected
 * collection and the visibility of nodes. Steps between a click and a check let animations run
 * out.
 */
#include <gmock/gmock.h>

#include "Classes/Features/PunchProgram/PunchCardCongratulationPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchCollectionBars.h"
#include "Classes/Features/PunchProgram/PunchCollectionPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchCollectionWinExtraPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchComboWinPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchErrorCodePopupLayer.h"
#include "Classes/Features/PunchProgram/PunchMegaPrizePopupLayer.h"
#include "Classes/Features/PunchProgram/PunchMessagePopupLayers.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Tests/Classes/Features/PunchProgram/PunchStage.h"

using engine::Node;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using enum PunchProgramPopupEvent;

namespace {

class PunchPopups : public PunchStage {
protected:
    // A node can be visible itself and still be hidden by an ancestor, so the whole chain of
    // parents is checked. A null node counts as seen.
    static bool isSeen(const Node* node) {
        for (; node; node = node->getParent())
            if (!node->isVisible())
                return false;
        return true;
    }
    // Collects nested matches as well, because the callback returns true even after a hit and the
    // walk goes on.
    template <class T>
    static std::vector<T*> findAll(Node* root) {
        std::vector<T*> found;
        NodeUtils::foreachRecursively(root, [&](Node* node) {
            if (auto* one = dynamic_cast<T*>(node))
                found.push_back(one);
            return true;
        });
        return found;
    }
};

}  // namespace

TEST_F(PunchPopups, findAllTheirNodesInTheSampleContent) {
    std::vector<std::string> faults;
    const auto sink = engine::setLogSink([&](std::string_view line) {
        if (line.starts_with("&&&>>>"))
            faults.emplace_back(line);
    });
    collection(0)->setCompleted(true);  // the mega prize is due
    const std::vector<StrongPointer<BasePunchProgramPopupLayer>> popups{
        PunchCollectionPopupLayer::create(flow),
        PunchCollectionWinExtraPopupLayer::create(flow),
        PunchComboWinPopupLayer::create(flow),
        PunchCardCongratulationPopupLayer::create(true, flow),
        PunchCardCongratulationPopupLayer::create(false, flow),
        PunchMegaPrizePopupLayer::create(flow),
        PunchMessageActivatedPopupLayer::create(flow),
        PunchMessageNoticePopupLayer::create(flow),
        PunchMessageLastChancePopupLayer::create(flow),
        PunchMessageExtendedPopupLayer::create(flow),
        PunchErrorCodePopupLayer::create(flow),
    };
    auto* sheets = BaseLayer::create();  // keeps them loaded from one popup to the next
    scene->addChild(sheets);
    sheets->retainAtlases(popups.front()->getAtlasDescriptorTags());
    for (const auto& popup : popups) {
        ASSERT_TRUE(popup);
        present(popup.getObject());
        EXPECT_THAT(faults, IsEmpty()) << "in " << static_cast<int>(popup->getPunchProgramPopupType());
        faults.clear();
        // heard() is emptied in every round, so this Appeared comes from the popup just presented
        // and not from an earlier one.
        EXPECT_THAT(heard(), Contains(Appeared));
    }
    engine::setLogSink(sink);
}

// ---- The choice of a collection

TEST_F(PunchPopups, theChoiceIsTheCollectionInTheMiddle) {
    // Collection 1 is made winnable again, while 2 is completed and offers nothing. From 2 the
    // carousel therefore moves to 1 at the start; going right leads back to 2, where the select
    // button is hidden, and then to 3, which can be chosen.
    collection(3)->setAvailable(true);  // all five now
    collection(1)->setSettled(false);
    collection(1)->setCompleted(false);
    collection(2)->setCompleted(true);  // the carousel rests here at first, and goes on to the one before
    auto* popup = present(PunchCollectionWinExtraPopupLayer::create(flow));
    popup->selectClicked(nullptr);
    EXPECT_EQ(controller->getSelectedCollectionId(), collection(1)->getPunchCollectionId());
    EXPECT_THAT(heard(), ElementsAre(Appeared, CloseClicked));

    popup->rightClicked(nullptr);
    // The steps give the carousel 0.6 seconds to slide to its new place before the middle is
    // judged.
    step(0.1f, 6);
    EXPECT_FALSE(isSeen(popup->getSelectButton()));  // there is nothing left to win
    popup->rightClicked(nullptr);
    step(0.1f, 6);
    EXPECT_TRUE(isSeen(popup->getSelectButton()));
    popup->selectClicked(nullptr);
    EXPECT_EQ(controller->getSelectedCollectionId(), collection(3)->getPunchCollectionId());
}

TEST_F(PunchPopups, theCarouselHasNoEnd) {
    const std::vector<int> ids{1, 2, 3, 5};  // those that are available
    collection(1)->setCompleted(false);
    auto* popup = present(PunchCollectionWinExtraPopupLayer::create(flow));
    // Gives the chosen collection's position among the four, 0 to 3. An id outside the list would
    // give 4, which can't equal a remainder of 4, so the check below would fail.
    const auto choice = [&] {
        popup->selectClicked(nullptr);
        return std::ranges::find(ids, controller->getSelectedCollectionId()) - ids.begin();
    };
    for (const int way : {1, -1}) {
        const auto start = choice();
        for (int clicks = 1; clicks <= 60; ++clicks) {
            way > 0 ? popup->rightClicked(nullptr) : popup->leftClicked(nullptr);
            step(0.1f, 6);
            // Adding 60 * 4 changes nothing modulo 4 but keeps the sum from going negative on the
            // way left: from position 0, one click left gives 239 % 4 = 3. Sixty clicks go round
            // the four collections fifteen times in each direction.
            ASSERT_EQ(choice(), (start + 60 * 4 + way * clicks) % 4) << clicks;
        }
    }
}

TEST_F(PunchPopups, withoutCollectionsThereIsNothingToChoose) {
    // With no list at all, the clicks must pass without effect and the selected id stays -1.
    controller->program->setPunchCollections(nullptr);
    auto* popup = present(PunchCollectionWinExtraPopupLayer::create(flow));
    popup->rightClicked(nullptr);
    popup->selectClicked(nullptr);
    EXPECT_EQ(controller->getSelectedCollectionId(), -1);
    EXPECT_FALSE(isSeen(popup->getSelectButton()));
}

// ---- The collections

TEST_F(PunchPopups, theActiveCollectionStandsBesideItsCard) {
    auto* cards = collection(0)->getPunchCards();
    // The card is fetched before the popup exists, because creating the popup moves the active
    // card from place 2 to the front of this same array.
    auto* active = cards->at<PunchCard>(2);
    auto* popup = present(PunchCollectionPopupLayer::create(flow));
    EXPECT_EQ(cards->firstObject(), active);
    // The active collection's bar is placed beside the card, so the scrolling list holds the other
    // four.
    EXPECT_EQ(findAll<PunchCollectionClaimBar>(popup->getActiveCardNode()).size(), 1u);
    const auto bars = findAll<PunchCollectionClaimBar>(popup->getScrollContentLayer());
    ASSERT_EQ(bars.size(), 4u);
    // The two that can be collected, the collected one, and the one whose time is over.
    std::vector<std::pair<bool, bool>> marks;
    for (auto* bar : bars)
        marks.emplace_back(bar->getCompleatedNode()->isVisible(), bar->getExpiredNode()->isVisible());
    // Sorting makes the check independent of the order on the screen. False comes before true, so
    // the two bars without a mark lead, then the expired one, then the completed one.
    std::ranges::sort(marks);
    EXPECT_THAT(marks, ElementsAre(std::pair(false, false), std::pair(false, false), std::pair(false, true),
                                   std::pair(true, false)));

    popup->checkCollectionBar();
    popup->infoCollectionBar();
    EXPECT_THAT(heard(), ElementsAre(Appeared, ActiveCardClicked, HowToCollectClicked));
}

// ---- Prizes

TEST_F(PunchPopups, aPrizeIsCollectedOnce) {
    auto* popup = present(PunchCardCongratulationPopupLayer::create(true, flow));
    EXPECT_STREQ(popup->getCompletedMidPrizeText()->getString(), "YOUR \"5TH PUNCH\" PRIZE");
    // The first click pauses the flow, and the second must be ignored while it is paused, or the
    // prize would be asked for twice.
    popup->startClicked(nullptr);
    popup->startClicked(nullptr);
    EXPECT_TRUE(popup->isFlowPaused());
    EXPECT_THAT(heard(), ElementsAre(Appeared, CollectMiddlePunchClicked));
    popup->resumeFlow(controller->program);
    EXPECT_FALSE(popup->isFlowPaused());
    // After resuming, the popup stays for about two seconds and then closes by itself: nothing is
    // heard at 1.9 seconds, and CloseClicked has come by 2.2.
    step(0.1f, 19);
    EXPECT_THAT(heard(), IsEmpty());
    step(0.1f, 3);
    EXPECT_THAT(heard(), ElementsAre(CloseClicked));
}

TEST_F(PunchPopups, theBoxesOpenBeforeThePlayerHasTheirPrizes) {
    auto* players = locator()->getActivePlayerService();
    const auto playerWith = [](double credits) {
        auto* player = ZuvPlayer::create();
        player->setUserId(1);
        player->setCredits(credits);
        return player;
    };
    players->updateActivePlayer(playerWith(100), false);
    collection(0)->setCompleted(true);
    auto* popup = present(PunchMegaPrizePopupLayer::create(flow));
    EXPECT_FALSE(popup->getCloseButton()->isVisible());
    popup->collectPrizeClicked(nullptr);
    // The new balance arrives before the popup goes on, as it would with the server's reply. It is
    // held back, so the active player still shows 100 credits while the boxes open and gets the
    // 900 with the closing of the popup.
    players->updateActivePlayer(playerWith(900), false);
    popup->resumeFlow(controller->program);
    EXPECT_EQ(players->getActivePlayer()->getCredits(), 100);
    // The boxes take between 20 and 23 seconds to open, and the close button stays hidden until
    // then.
    step(0.1f, 200);
    EXPECT_FALSE(popup->getCloseButton()->isVisible());
    step(0.1f, 30);
    EXPECT_TRUE(popup->getCloseButton()->isVisible());
    popup->closeClicked(nullptr);
    EXPECT_EQ(players->getActivePlayer()->getCredits(), 900);
    EXPECT_THAT(heard(), ElementsAre(Appeared, CollectMegaPrizeClicked, CloseClicked));
}

TEST_F(PunchPopups, onePrizeStandsInTheMiddle) {
    collection(0)->setCompleted(true);
    // Rewards 1 and 3 are taken away before the popup is created, so their nodes have to be hidden
    // and the middle one remains.
    collection(0)->setCollectionReward1(nullptr);
    collection(0)->setCollectionReward3(nullptr);
    auto* popup = present(PunchMegaPrizePopupLayer::create(flow));
    EXPECT_FALSE(popup->getMegaPrize1Node()->isVisible());
    EXPECT_TRUE(popup->getMegaPrize2Node()->isVisible());
    EXPECT_FALSE(popup->getMegaPrize3Node()->isVisible());
}

// ---- Notices

TEST_F(PunchPopups, thePunchesComeOntoTheCardOneByOne) {
    controller->pendingPunches = 2;
    auto* popup = present(PunchMessageActivatedPopupLayer::create(flow));
    step(0.1f, 6);
    EXPECT_THAT(heard(), ElementsAre(Appeared, SetPunchIntended));
    // Each call stands for one accepted punch and gives the popup 3.5 seconds to stamp it. The
    // first leaves one punch pending, so the popup reports the result and asks for the next.
    const auto answer = [&] {
        --controller->pendingPunches;
        card()->setPunchesCompleted(card()->getPunchesCompleted() + 1);
        popup->resumeFlow(controller->program);
        step(0.1f, 35);  // the stamp flies, and the card rests for a moment
        return heard();
    };
    EXPECT_THAT(answer(), ElementsAre(FinalCardResultsDisplayed, SetPunchIntended));
    // Has to be set before the second answer resumes the popup. With the middle prize due, the
    // close button stays hidden even though no punch is pending.
    card()->setIsMiddleCompleted(true);
    EXPECT_THAT(answer(), ElementsAre(FinalCardResultsDisplayed));  // the flow shows the prize now
    EXPECT_FALSE(popup->getCloseButton()->isVisible());
}

TEST_F(PunchPopups, aPopupInFrontDoesNotKeepThePunchFromTheCard) {
    controller->pendingPunches = 1;
    auto* popup = present(PunchMessageActivatedPopupLayer::create(flow));
    step(0.1f, 6);
    controller->pendingPunches = 0;
    card()->setPunchesCompleted(card()->getPunchesCompleted() + 1);
    popup->resumeFlow(controller->program);
    // Half a second is shorter than the stamp's flight, so the next popup covers the card in the
    // middle of the animation.
    step(0.1f, 5);  // the stamp is on its way
    // It is dismissed at once, and the popup beneath must finish its stamp and report the result a
    // single time. No second SetPunchIntended may follow, as pendingPunches is 0 by now.
    present(PunchErrorCodePopupLayer::create(nullptr))->dismissSelf();
    step(0.1f, 35);  // it flies on
    EXPECT_TRUE(popup->getCloseButton()->isVisible());
    EXPECT_THAT(heard(), ElementsAre(Appeared, SetPunchIntended, Appeared, FinalCardResultsDisplayed));
}

TEST_F(PunchPopups, theReminderGoesByItself) {
    // Without a parent to stand in, no reminder is created.
    EXPECT_FALSE(CommonPopupReminderController::create(nullptr));
    const StrongPointer<CommonPopupReminderController> reminder = CommonPopupReminderController::create(scene);
    auto* ticker = PunchTickerPopupLayer::create(reminder);
    scene->addChild(ticker);
    // The ticker and the reminder need each other: the ticker gets the reminder when it is
    // created, and the reminder is told of the ticker here, before show().
    reminder->setPunchTickerPopupLayer(ticker);
    reminder->show();
    // After four seconds the ticker is still there; after eight the reminder has let go of it.
    step(1, 4);
    EXPECT_TRUE(reminder->getPunchTickerPopupLayer());
    step(1, 4);
    EXPECT_FALSE(reminder->getPunchTickerPopupLayer());
}

TEST_F(PunchPopups, anExtensionIsAcknowledgedByEitherButton) {
    auto* popup = present(PunchMessageExtendedPopupLayer::create(flow));
    // Closing must count as accepting the extension, so its event is sent first and CloseClicked
    // follows.
    popup->getCloseButton()->activate();
    EXPECT_THAT(heard(), ElementsAre(Appeared, ExpirationFreeExtendClicked, CloseClicked));
}
