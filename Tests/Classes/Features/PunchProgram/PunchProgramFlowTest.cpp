/*
 * Checks how the punch programme's flow decides what comes next. The flow's static functions take
 * a state, an event or a programme and give back a state, a transition, a name or a popup type, so
 * no popup has to be shown here. `getDesiredState` also looks at the shared controller, which is
 * why one test changes that controller between two calls. The later tests put a programme into the
 * controller by way of a player update, then ask the helper functions for counts, or the
 * controller itself for its timer and for a newly unlocked collection.
 */
#include "Classes/Features/PunchProgram/PunchProgramFlow.h"

#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/Model/Product.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/AutoreleasePool.h"

namespace {

using State = PunchProgramFlow::State;
using Transition = PunchProgramFlow::Transition;

// The destructor's body runs before the pool member is destroyed, so the container is reset while
// autoreleased objects still exist. The reset also keeps a selected collection or a reminder
// message from reaching the next test.
struct PunchProgramFlowTest : testing::Test {
    engine::AutoreleasePool pool;

    ~PunchProgramFlowTest() override { IocContainer::reset(); }

    static PunchProgramController* controller() { return locator()->getControllers()->getPunchProgramController(); }

    // Only parses: the controller isn't told of this programme, so a test can pass it to the flow
    // without a player update.
    static PunchProgram* read(const std::string& json) {
        auto* program = PunchProgram::create();
        program->readFromJson(CCJSONConverter::sharedConverter()->dictionaryFrom(json.c_str()));
        return program;
    }

    /// Makes it the player's.
    static PunchProgram* play(const std::string& json) {
        // The programme goes in as part of a player, through the listener call, with null for the
        // old player each time. Two calls in a row give the controller a change from one programme
        // to the next.
        auto* player = ZuvPlayer::create();
        player->setPunchProgram(read(json));
        dynamic_cast<ActivePlayerUpdateListener*>(controller())->activePlayerUpdated(nullptr, player, false);
        return controller()->getPunchProgram();
    }
};

}  // namespace

TEST_F(PunchProgramFlowTest, showsWhatIsDueFirst) {
    const std::string open = R"("PunchCollections": [{"Id": 1, "IsAvailable": true, "PunchCards": [{"Id": 4}]}])";
    // A finished collection that is still available. Alone it leads to the mega prize, with an
    // eligible combo to the combo prize, and with a settled combo to picking the next collection.
    const std::string won = R"("PunchCollections": [{"Id": 1, "IsCompleted": true, "IsAvailable": true,
                                                     "PunchCards": [{"Id": 4}]}])";
    // Many rows meet several conditions at once, and the expected state shows which one wins: an
    // error code beats a completed middle punch, the middle punch beats the final one, and the
    // final one beats the combo prize. `punches` is the second argument of `getDesiredState`; with
    // the same extension notice it turns the expected state from the extension to the card that
    // waits for its punch.
    const struct {
        std::string json;
        bool punches;
        State state;
    } cases[] = {
        {R"("ErrorCode": 3, "ActivePunchCard": {"IsMiddleCompleted": true})", false, State::ErrorCode},
        {R"("ActivePunchCard": {"IsMiddleCompleted": true, "IsFinalCompleted": true})", true,
         State::MiddlePunch_WaitingToClaim},
        {R"("ActivePunchCard": {"IsFinalCompleted": true}, "IsComboPrizeEligible": true)", false,
         State::FinalPunch_WaitingToClaim},
        {R"("IsComboPrizeEligible": true, )" + won, false, State::XCardCombo_WaitingToClaim},
        {won, false, State::MegaPrize_WaitingToClaim},
        {R"("IsComboPrizeSettled": true, )" + won, false, State::Collections_WaitingToPickNext},
        {R"("ActivePunchCard": {"Expiration": {"ShowExtensionAcknowledgment": true}})", false,
         State::Expiration_ExpirationExtension},
        {R"("ActivePunchCard": {"Expiration": {"ShowExtensionAcknowledgment": true}})", true,
         State::CardStatus_WaitingToSetPunch},
        {R"("ActivePunchCard": {"Expiration": {"ShowFinalAcknowledgment": true}})", true,
         State::Expiration_FinalExtesion_WaitingToSetPunch},
        {R"("IsDrawEligible": true, )" + open, false, State::Raffle_WaitingForSpin},
        {R"("IsDrawEligible": true, "IsComboPrizeSettled": true, )" + open, false,
         State::Collections_WaitingToPickNext},
        {open, true, State::None},
        {R"("ActivePunchCard": {"Id": 4})", false, State::None},
    };
    // The rows hold only the members of the JSON object, so that `open` and `won` can be appended
    // to them; the braces are added here.
    for (const auto& [json, punches, state] : cases)
        EXPECT_EQ(PunchProgramFlow::getDesiredState(read("{" + json + "}"), punches), state) << json;
    EXPECT_EQ(PunchProgramFlow::getDesiredState(nullptr, true), State::None);

    // The same data asked for a pick in the table above. With a collection selected in the
    // controller the raffle comes up instead, so the result doesn't depend on the arguments alone.
    const auto* drawing = read(R"({"IsDrawEligible": true, "IsComboPrizeSettled": true, )" + open + "}");
    controller()->setSelectedCollectionId(12);
    EXPECT_EQ(PunchProgramFlow::getDesiredState(drawing, false), State::Raffle_WaitingForSpin);
    // An active card with nothing due gave `None` in the last row. The reminder message held by
    // the controller is what changes the answer.
    controller()->setStandardPeriodExpirationReminderMessage(EventMessage::create());
    EXPECT_EQ(PunchProgramFlow::getDesiredState(read(R"({"ActivePunchCard": {"Id": 4}})"), false),
              State::ExpirationReminder);
}

TEST_F(PunchProgramFlowTest, answersEventsByItsState) {
    using Event = PunchProgramPopupEvent;
    using Internal = PunchProgramFlow::InternalEvent;
    // The parameter is `auto` so that one lambda reaches both overloads, the one for popup events
    // and the one for internal events.
    const auto next = [](State state, auto event) { return PunchProgramFlow::getTransition(state, event); };
    EXPECT_EQ(next(State::HowToCollect_StaticDisplay, Event::CloseClicked), Transition::DismissHowToCollect);
    EXPECT_EQ(next(State::CardStatus_StaticDisplay, Event::CloseClicked), Transition::ShowDesiredPopup);
    EXPECT_EQ(next(State::Expiration_PurchaseLimitation, Event::CloseClicked), Transition::DismissAll);
    EXPECT_EQ(next(State::MegaPrize_WaitingToClaim, Event::CollectMegaPrizeClicked), Transition::CallAPI_SettleMega);
    // While the answer is outstanding the same click has no transition, so a second tap doesn't
    // settle the prize twice.
    EXPECT_EQ(next(State::MegaPrize_WaitingForResponse, Event::CollectMegaPrizeClicked), Transition::Unavailable);
    EXPECT_EQ(next(State::Raffle_WaitingForResponse, Internal::PrizeSettleFailed), Transition::Unavailable);
    EXPECT_EQ(next(State::FinalPunch_WaitingForResponse, Internal::PrizeSettleFailed), Transition::FailServerRequest);
    EXPECT_EQ(next(State::None, Internal::LatestDataReceived), Transition::Unavailable);
    EXPECT_EQ(next(State::Lobby_WaitingForResponse, Internal::LatestDataReceived),
              Transition::ShowDesiredPopupWithFallback);
}

TEST_F(PunchProgramFlowTest, namesAndPopupsStandAtTheirValues) {
    using Flow = PunchProgramFlow;
    EXPECT_EQ(Flow::getStateName(State::Expiration_ExpirationExtension), "State_Expiration_ExpirationExtension");
    // A value without a name is written as its number in brackets. These numbers also pin the
    // enumerators: inserting one before `ExpirationReminder` would move it from 33 and fail here.
    EXPECT_EQ(Flow::getStateName(State::ExpirationReminder), "State[33]");
    EXPECT_EQ(Flow::getTransitionName(Transition::OnApprove_Raffle), "Transition_OnApprove_Raffle");
    EXPECT_EQ(Flow::getTransitionName(Transition::OnApprove_InstantRaffle), "Transition[28]");
    EXPECT_EQ(Flow::getInternalEventName(Flow::InternalEvent::PrizeSettleFailed), "InternalEvent_PrizeSettleFailed");
    EXPECT_EQ(Flow::getInternalEventName(Flow::InternalEvent::InstantRaffleResultReceived), "InternalEvent[8]");
    EXPECT_EQ(Flow::getPopupEventName(PunchProgramPopupEvent::NextCollectionPicked),
              "PunchProgramPopupEvent_NextCollectionPicked");
    EXPECT_EQ(Flow::getPopupEventName(static_cast<PunchProgramPopupEvent>(21)), "PunchProgramPopupEvent[21]");
    EXPECT_EQ(Flow::getPopupType(State::Collections_WaitingToPickNext), PunchProgramPopupType::CollectionWinExtra);
    EXPECT_EQ(Flow::getPopupType(State::ErrorCode), PunchProgramPopupType::ErrorCode);
    EXPECT_EQ(Flow::getPopupType(static_cast<State>(35)), PunchProgramPopupType::None);
}

TEST_F(PunchProgramFlowTest, purchasesEarnPunchesByTheirPrice) {
    play(R"({"PunchPolicy": {"MinPackValue": 1.99, "MultiMinPackValue1": 4.99, "MultiMinPackPunches1": 2,
                             "MultiMinPackValue2": 9.99, "MultiMinPackPunches2": 5,
                             "MultiMinPackValue3": 19.99, "MultiMinPackPunches3": 12}})");
    auto* product = Product::create();
    // A price earns the punches of the highest step it reaches: 25 passes 19.99 and earns 12, 9.99
    // meets its step exactly and earns 5, 3 passes only the minimum of 1.99 and earns 1, and 0.99
    // earns none.
    for (const auto& [price, punches] : {std::pair{25., 12}, {9.99, 5}, {3., 1}, {0.99, 0}}) {
        product->setPremiumPrice(price);
        EXPECT_EQ(PunchProgramUtils::getPunchAmount(product), punches) << price;
    }
    EXPECT_EQ(PunchProgramUtils::getPunchAmount(nullptr), 0);
}

TEST_F(PunchProgramFlowTest, countsTheCardsThatCanBeDrawn) {
    const auto* program = play(R"({"ActivePunchCard": {"Id": 4, "PunchCollectionId": 2, "PunchesCompleted": 3,
                                                       "MiddlePunch": 5, "FinalPunch": 10}, "TotalCardsCompleted": 9,
        "PunchCollections": [{"Id": 1, "PunchCards": [{"Id": 4}, {"Id": 5}]},
                             {"Id": 2, "IsAvailable": true, "PunchCards": [{"Id": 3, "IsCardFinished": true}, {"Id": 4}]},
                             {"Id": 3, "IsAvailable": true, "PunchCards": [{"Id": 6}, {"Id": 7}]}]})");
    using Utils = PunchProgramUtils;
    // Counts unfinished cards in available collections: card 4 of collection 2 and cards 6 and 7
    // of collection 3. A selected collection narrows this to its own cards, so 2 leaves one card,
    // and 1, which isn't available, leaves none.
    EXPECT_EQ(Utils::getRafflePunchCardCount(), 3);
    controller()->setSelectedCollectionId(2);
    EXPECT_EQ(Utils::getRafflePunchCardCount(), 1);
    controller()->setSelectedCollectionId(1);
    EXPECT_EQ(Utils::getRafflePunchCardCount(), 0);

    EXPECT_EQ(Utils::getActiveCollection(program)->getPunchCollectionId(), 2);
    // Card 4 is in collections 1 and 2, so its id alone isn't enough; `PunchCollectionId` decides
    // for the second. The indices count from zero.
    EXPECT_EQ(Utils::getActiveCard(program), Utils::getCardByIndex(program, 1, 1));
    EXPECT_EQ(Utils::getCardByIndex(program, 1, 2), nullptr);
    // Three punches are done, so 5 - 3 = 2 remain to the middle prize and 10 - 3 = 7 to the end of
    // the card.
    EXPECT_EQ(Utils::getPunchesToPrizeLeft(program), 2);
    EXPECT_EQ(Utils::getPunchesToCompleteLeft(program), 7);
    EXPECT_TRUE(Utils::isPunchesToLastComboCard(program));
    EXPECT_TRUE(Utils::isPunchesToLastMegaPrizeCard(program));
}

TEST_F(PunchProgramFlowTest, aDrawMayOpenACollection) {
    // Plays the draw as two updates: first a programme that may draw and has no card, then one
    // with an active card. The collection counts as newly unlocked unless another of its cards is
    // already finished.
    const auto drawnWith = [](const std::string& card) {
        play(R"({"IsDrawEligible": true})");
        play(R"({"ActivePunchCard": {"Id": 4, "PunchCollectionId": 2},
                 "PunchCollections": [{"Id": 2, "PunchCards": [{"Id": 4}, )" +
             card + "]}]}");
        return controller()->isNewCollectionUnlocked();
    };
    EXPECT_TRUE(drawnWith(R"({"Id": 5})"));
    EXPECT_FALSE(drawnWith(R"({"Id": 5, "IsCardFinished": true})"));
}

TEST_F(PunchProgramFlowTest, theCardsTimeRunsFromTheFirstProgrammeOn) {
    play(R"({"ActivePunchCard": {"Expiration": {"IsInFinal": true, "FinalSecondsLeft": 90}}})");
    // One second of tolerance, because the timer may run on between the update and this question.
    EXPECT_NEAR(controller()->getTimer()->getSecondsLeft(true), 90, 1);
}
