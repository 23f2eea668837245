#pragma once

#include "Classes/GUI/SceneLayers/Abstract/BaseSceneLayer.h"

class HUDController;

/// The base of all screens with bars of buttons and displays.
class HUDHandlerSceneLayer : public BaseSceneLayer {
public:
    HUDHandlerSceneLayer();
    ~HUDHandlerSceneLayer() override;

    /// Never null; the bars fill it.
    HUDController* getHUDController() const;
    virtual HUDController* lazyHUDController() const;

    /// Closes the game once the lobby is ready.
    virtual void goBackToLobby();
    virtual void didGetBackToLobby() {}
    /// Players who have to play some rounds first can't leave before.
    void setBackButtonEnabled(bool enabled);

    /// The coin of the balance.
    engine::Rect lazyCollectedCoinsDestinationRect() const override;

private:
    LazyWrapper<StrongPointer<HUDController>> hudController;
};
