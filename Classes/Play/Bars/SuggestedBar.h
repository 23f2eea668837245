#pragma once

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/Play/Bars/SuggestedBetAnimationLayer.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class GameController;
class GameplayEngine;

class SuggestedBarDelegate {
public:
    virtual ~SuggestedBarDelegate() = default;
    /// The experience that a bet brings may have changed.
    virtual void onSuggestedXpFinished() = 0;
};

/// Slides up for a moment whenever the player changes the bet, and measures it against the highest one. The suggested
/// and the highest bet have a coin each for the experience that they bring. When the bet reaches one, it flies away.
class SuggestedBar : public BaseLayer, public SuggestedBetAnimationDelegate, public GUIConfigurable {
public:
    SIMPLE_CREATE(SuggestedBar)
    SuggestedBar();
    ~SuggestedBar() override;

    void setGameController(GameController* controller);
    void setDelegate(SuggestedBarDelegate* newDelegate) { delegate = newDelegate; }

    // After the bet has changed.

    void raiseBet();
    void lowerBet();
    void maxBet();

    enum class State { Hidden, Moving, Shown };
    State getState() const { return state; }
    void show();
    void hide(float = 0);

    using BaseLayer::update;
    /// Takes bets and limits over as they are, without a show.
    void update();
    void onXpArrived(SuggestedBetAnimationLayer*) override;

    AppConfiguration* lazyConfiguration() const override;
    engine::Node* getContentLayer() const { return contentLayer; }
    LAZY_NODE_IN(ContentLayer, engine::Node, ShadeNode)
    LAZY_NODE_IN(ContentLayer, engine::Node, MainNode)
    LAZY_NODE_IN(MainNode, engine::Node, InnerLayer)
    LAZY_NODE_IN(InnerLayer, engine::Node, ClipNode)
    LAZY_NODE_IN(ClipNode, engine::Node, ClipLayer)
    LAZY_NODE_IN(InnerLayer, engine::Node, AvarageLayer)
    LAZY_NODE_IN(AvarageLayer, engine::Node, CoinsOne)
    LAZY_NODE_IN(InnerLayer, engine::Node, HighLayer)
    LAZY_NODE_IN(HighLayer, engine::Node, CoinsTwo)
    LAZY_NODE_IN(AvarageLayer, engine::Label, AvarageBetLabel)
    LAZY_NODE_IN(HighLayer, engine::Label, MaxBetLabel)

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void deleteGUI() override { removeAllChildren(); }

private:
    const GameplayEngine* findEngine() const;
    /// They change with the player's level.
    void readLimits();
    void placeMarks();
    void hideReachedCoins();
    /// The part of the meter that a bet fills.
    float getFilling(double bet) const;
    void updateBet();
    void takeNewBet();
    void slide(float height, std::uint8_t shade, engine::CallSelector arrived);
    void layerShown();
    void layerHided();
    void updateXPBonus();
    void offerXp(engine::Node* coin, double percentage);

    WeakPointer<GameController> gameController;
    WeakInterface<SuggestedBarDelegate> delegate;
    WeakPointer<engine::Node> contentLayer;
    int initialBarPosY = 0;
    double currentBet = 0;
    double previousBet = 0;
    double suggestedBet = 0;
    double maxBetAmount = 0;
    bool jumpToFull = false;
    State state = State::Hidden;
};
