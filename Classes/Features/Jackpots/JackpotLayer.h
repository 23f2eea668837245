#pragma once

#include <vector>

#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Model/Rounds/GameEvent.h"

class GameController;
class JackpotView;
class QuellarGameConfiguration;

/// The jackpots of the open game: what each pays, counted up from one answer of the server to the next, and lit while
/// the bet takes part in it. A press on one tells which bets do.
class JackpotLayer : public BaseLayer, public JackpotObserver {
public:
    SIMPLE_CREATE(JackpotLayer)
    JackpotLayer();
    ~JackpotLayer() override;

    /// Before the panel enters the stage.
    void setGameController(GameController* controller) { gameController = controller; }
    GameController* getGameController() const { return gameController; }
    const std::vector<StrongPointer<JackpotView>>& getJackpotViews() const { return jackpotViews; }

    /// Lights the jackpots that the bet takes part in.
    void showSuitableTooltip() { updateDimmed(); }
    void showTooltip(JackpotView* view);

    void onJackpotUpdated(Jackpot*, Jackpot*) override { updateGUI(); }

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onEnter() override;
    void onExit() override;

private:
    QuellarGameConfiguration* getConfiguration() const;
    engine::Node* getJackpotViewNode(int index) const;
    void createMissingViews();
    void dress(const JackpotView& view, const engine::Dictionary* look) const;
    void onClickJackpotButton(engine::Object* sender);
    void handleGameEvent(const GameEvent* event);
    void updateDimmed();
    bool isSuitableForBet(const Jackpot* jackpot) const;
    void hideTooltip();
    engine::String* payoutLabelFormat(double value);

    WeakPointer<GameController> gameController;
    StrongPointer<CCBLayer> layout;
    std::vector<StrongPointer<JackpotView>> jackpotViews;
    std::vector<StrongPointer<JackpotView>> activeTooltips;  // the oldest first
};
