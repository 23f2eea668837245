#include "Classes/Utils/Objects/FiniteStateMachine.h"

#include "Engine/Base/Assertion.h"

namespace FiniteStateMachine {

/// Reports numbers that make no sense and returns the initial state that holds instead.
static int checkedInitialState(int statesNumber, int initialState) {
    if (statesNumber < 1)
        REPORT_ASSERTION("statesNumber must be positive");
    if (initialState < 0 || initialState >= statesNumber)
        REPORT_ASSERTION("initialState must be in range [0, statesNumber)");
    return std::clamp(initialState, 0, std::max(statesNumber - 1, 0));
}

StatesMap* StatesMap::create(int statesNumber, int eventsNumber, int initialState) {
    auto* map = new StatesMap;
    return engine::created(map, map->init(statesNumber, eventsNumber, initialState));
}

StatesMap* StatesMap::createCycle(int statesNumber) {
    auto* map = new StatesMap;
    return engine::created(map, map->initCycle(statesNumber));
}

bool StatesMap::init(int newStatesNumber, int newEventsNumber, int newInitialState) {
    initialState = checkedInitialState(newStatesNumber, newInitialState);
    if (newEventsNumber < 1)
        REPORT_ASSERTION("statesNumber must be positive");
    statesNumber = std::max(newStatesNumber, 0);
    eventsNumber = std::max(newEventsNumber, 0);
    return true;
}

bool StatesMap::initCycle(int number) {
    init(number, number, 0);
    for (int i = 0; i < number; ++i)
        addTransitionDestination(i, i, (i + 1) % number, TransitionAddingMode::Append);
    return true;
}

void StatesMap::addTransitionDestination(int state, int event, int destination, TransitionAddingMode mode) {
    addTransition(state, event, {destination}, mode);
}

void StatesMap::addTransition(int state, int event, const std::vector<int>& destinations, TransitionAddingMode mode) {
    auto& known = transitions[state][event];
    if (mode == TransitionAddingMode::Replace)
        known.clear();
    auto place = mode == TransitionAddingMode::Prepend ? known.begin() : known.end();
    known.insert(place, destinations.begin(), destinations.end());
}

std::vector<int> StatesMap::getTransitionDestinations(int state, int event) const {
    auto events = transitions.find(state);
    if (events == transitions.end())
        return {};
    auto found = events->second.find(event);
    return found == events->second.end() ? std::vector<int>() : found->second;
}

Core* Core::create(int statesNumber, int initialState) {
    auto* core = new Core;
    return engine::created(core, core->init(statesNumber, initialState));
}

bool Core::init(int statesNumber, int initialState) {
    state = checkedInitialState(statesNumber, initialState);
    return true;
}

void Core::setState(int newState) {
    StrongPointer<Core> alive = this;  // a listener may drop the machine
    int oldState = std::exchange(state, newState);
    listeners.notify(&Listener::onFiniteStateMachineCoreStateChanged, this, oldState, newState);
}

Machine* Machine::create(StatesMap* statesMap, Delegate* delegate) {
    auto* machine = new Machine;
    return engine::created(machine, machine->init(statesMap, delegate));
}

bool Machine::init(StatesMap* newStatesMap, Delegate* newDelegate) {
    delegate = newDelegate;
    if (!newStatesMap) {
        REPORT_ASSERTION("statesMap may not be NULL");
        return true;
    }
    statesMap = newStatesMap;
    core = Core::create(statesMap->getStatesNumber(), statesMap->getInitialState());
    core->addListener(this);
    return true;
}

int Machine::getCurrentState() const {
    return core ? core->getState() : 0;
}

void Machine::receiveEvent(int event) {
    if (!core)
        return;
    StrongPointer<Machine> alive = this;  // the delegate may drop it
    for (int destination : statesMap->getTransitionDestinations(core->getState(), event)) {
        Delegate* judge = delegate.getInterface();
        if (!judge || judge->machineShouldEnterState(this, destination))
            core->setState(destination);
    }
}

void Machine::onFiniteStateMachineCoreStateChanged(Core*, int oldState, int newState) {
    auto* informed = delegate.getInterface();
    if (!informed || (oldState == newState && !informed->machineShouldReportRepeatedState(this)))
        return;
    informed->machineDidChangeState(this, oldState, newState);
}

}  // namespace FiniteStateMachine
