#pragma once

#include "Classes/Features/Jackpots/JackpotDelegates.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class JackpotWinner;

/// Announces that somebody has won a jackpot. In the lobby a button leads to its game.
class JackpotWinnerLayer : public BaseLayer {
public:
    SIMPLE_CREATE(JackpotWinnerLayer)
    JackpotWinnerLayer();
    ~JackpotWinnerLayer() override;
    bool init() override;

    void setDelegate(JackpotWinnerLayerDelegate* newDelegate) { delegate = newDelegate; }
    void update(JackpotWinner* newWinner);
    using BaseLayer::update;
    /// Nothing while it is there.
    void showAndHide(float seconds);
    void show();
    void hide(float = 0);
    bool isOnScreen() const { return onScreen; }

private:
    engine::Node* getContentNode() const;
    engine::MenuItem* getPlayButton() const;
    void onClickPlayButton(engine::Object*);

    WeakInterface<JackpotWinnerLayerDelegate> delegate;
    WeakPointer<CCBLayer> layout;
    StrongPointer<JackpotWinner> winner;
    bool onScreen = false;
};
