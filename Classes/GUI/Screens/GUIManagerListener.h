#pragma once

/// Hears when popups come and when the last one has gone.
class GUIManagerListener {
public:
    virtual ~GUIManagerListener() = default;
    virtual void popupPushedToScreen() {}
    virtual void allPopupsCleared() {}
};
