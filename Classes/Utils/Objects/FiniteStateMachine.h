#pragma once

#include <map>
#include <vector>

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Base/Object.h"

/// State machines over numbered states and numbered events.
namespace FiniteStateMachine {

/// How new destinations join those that a transition has already.
enum class TransitionAddingMode { Append, Prepend, Replace };

/// The transitions: each leads from a state, by an event, to a list of destinations.
class StatesMap : public engine::Object {
public:
    static StatesMap* create(int statesNumber, int eventsNumber, int initialState);
    /// A ring in which event i leads from state i to the next one.
    static StatesMap* createCycle(int statesNumber);

    void addTransitionDestination(int state, int event, int destination, TransitionAddingMode mode);
    void addTransition(int state, int event, const std::vector<int>& destinations, TransitionAddingMode mode);
    std::vector<int> getTransitionDestinations(int state, int event) const;

    int getStatesNumber() const { return statesNumber; }
    int getEventsNumber() const { return eventsNumber; }
    int getInitialState() const { return initialState; }

protected:
    bool init(int statesNumber, int eventsNumber, int initialState);
    bool initCycle(int statesNumber);

private:
    int statesNumber = 1;
    int eventsNumber = 0;
    int initialState = 0;
    std::map<int, std::map<int, std::vector<int>>> transitions;
};

/// The current state, with listeners.
class Core : public engine::Object {
public:
    class Listener {
    public:
        virtual ~Listener() = default;
        /// Also called when the state was set to what it was.
        virtual void onFiniteStateMachineCoreStateChanged(Core* core, int oldState, int newState) = 0;
    };

    static Core* create(int statesNumber, int initialState);

    int getState() const { return state; }
    void setState(int newState);

    void addListener(Listener* listener) { listeners.add(listener); }
    void removeListener(Listener* listener) { listeners.remove(listener); }

protected:
    bool init(int statesNumber, int initialState);

private:
    int state = 0;
    InterfacedWeakPool<Listener> listeners;
};

class Machine;

/// Decides about a machine's transitions and hears of them.
class Delegate {
public:
    virtual ~Delegate() = default;
    virtual bool machineShouldEnterState(Machine* machine, int state) = 0;
    /// Whether machineDidChangeState() is called when a transition leads back to the same state.
    virtual bool machineShouldReportRepeatedState(Machine* machine) = 0;
    virtual void machineDidChangeState(Machine* machine, int oldState, int newState) = 0;
};

/// Moves from state to state as events arrive.
class Machine : public engine::Object, public Core::Listener {
public:
    /// The delegate is held weakly and may be null.
    static Machine* create(StatesMap* statesMap, Delegate* delegate);

    int getCurrentState() const;
    /// Enters every destination of the transition that the delegate accepts, one after the other.
    void receiveEvent(int event);

    void onFiniteStateMachineCoreStateChanged(Core* core, int oldState, int newState) override;

protected:
    bool init(StatesMap* statesMap, Delegate* delegate);

private:
    StrongPointer<Core> core;
    StrongPointer<StatesMap> statesMap;
    WeakInterface<Delegate> delegate;
};

}  // namespace FiniteStateMachine
