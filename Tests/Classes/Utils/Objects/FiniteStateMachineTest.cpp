/*
 * Drives a state machine with events and checks which states it enters, using maps that hold a
 * list of destinations for a pair of state and event. Judge acts as the delegate: its fields
 * decide the answers the machine gets, and it records the states it is told of, so a test sets a
 * field, sends an event and compares the record. The other tests pass no delegate and look at the
 * current state or at the map itself.
 */
#include "Classes/Utils/Objects/FiniteStateMachine.h"

#include <gmock/gmock.h>

#include "Engine/Base/AutoreleasePool.h"

using namespace FiniteStateMachine;
using testing::ElementsAre;

namespace {

struct Judge : engine::Object, Delegate {
    bool machineShouldEnterState(Machine*, int state) override { return state != refused; }
    bool machineShouldReportRepeatedState(Machine*) override { return reportsRepeated; }
    void machineDidChangeState(Machine*, int, int newState) override { entered.push_back(newState); }

    // States are numbered from 0, so -1 refuses none of them.
    int refused = -1;
    bool reportsRepeated = false;
    std::vector<int> entered;
};

struct FiniteStateMachineTest : testing::Test {
    engine::AutoreleasePool pool;
    Judge judge;
};

}  // namespace

TEST_F(FiniteStateMachineTest, aCycleGoesRound) {
    auto* machine = Machine::create(StatesMap::createCycle(3), nullptr);
    // A state is left only by the event that has its own number: event 1 does nothing in state 0,
    // a second event 0 does nothing in state 1, and event 2 leads from state 2 back to 0.
    struct {
        int event, state;
    } steps[] = {{1, 0}, {0, 1}, {0, 1}, {1, 2}, {2, 0}};
    for (auto [event, state] : steps) {
        machine->receiveEvent(event);
        EXPECT_EQ(machine->getCurrentState(), state);
    }
}

TEST_F(FiniteStateMachineTest, destinationsAreAddedByMode) {
    auto* map = StatesMap::create(7, 1, 0);
    // The list grows from 1, 2 to just 4, then to 5, 6, 4 and at last to 5, 6, 4, 0. Prepending
    // keeps the order within the added group.
    map->addTransition(0, 0, {1, 2}, TransitionAddingMode::Append);
    map->addTransitionDestination(0, 0, 4, TransitionAddingMode::Replace);
    map->addTransition(0, 0, {5, 6}, TransitionAddingMode::Prepend);
    map->addTransitionDestination(0, 0, 0, TransitionAddingMode::Append);
    EXPECT_THAT(map->getTransitionDestinations(0, 0), ElementsAre(5, 6, 4, 0));
    // The map has a single event, number 0, so asking for event 1 gives an empty list.
    EXPECT_THAT(map->getTransitionDestinations(0, 1), ElementsAre());
}

TEST_F(FiniteStateMachineTest, entersEveryAcceptedDestination) {
    auto* map = StatesMap::create(4, 2, 0);
    map->addTransition(0, 0, {1, 2, 3}, TransitionAddingMode::Append);
    map->addTransitionDestination(3, 1, 3, TransitionAddingMode::Append);
    auto* machine = Machine::create(map, &judge);
    judge.refused = 2;
    // One event walks the whole list; the refused 2 is skipped without ending the walk. The
    // machine rests in 3, which is why event 1 is then looked up there.
    machine->receiveEvent(0);
    EXPECT_THAT(judge.entered, ElementsAre(1, 3));
    machine->receiveEvent(1);
    EXPECT_THAT(judge.entered, ElementsAre(1, 3)) << "a repeated state is only reported on request";
    judge.reportsRepeated = true;
    machine->receiveEvent(1);
    EXPECT_THAT(judge.entered, ElementsAre(1, 3, 3));
}

TEST_F(FiniteStateMachineTest, badNumbersAreClamped) {
    // With three states the last is 2, so a start at 5 becomes 2.
    EXPECT_EQ(StatesMap::create(3, 1, 5)->getInitialState(), 2);
    EXPECT_EQ(Core::create(0, -1)->getState(), 0);
    // Even without a map the machine takes events and stays in state 0.
    auto* machine = Machine::create(nullptr, nullptr);
    machine->receiveEvent(0);
    EXPECT_EQ(machine->getCurrentState(), 0);
}
