#pragma once

/// An element with a second face, which the lobby's bar shows after the first one.
class ChamgableStateActiveElement {
public:
    virtual ~ChamgableStateActiveElement() = default;
    virtual void defaultState() = 0;
    virtual void changeState() = 0;
};
