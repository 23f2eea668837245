#pragma once

#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/GUI/Popups/ConnectionIssuePopupLayerDelegate.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"
#include "Engine/Text/Label.h"

class OpenZoneResult;

/// The base of all loading screens. While it shows a percentage, the server opens the game and the game's sheets are
/// loaded; then the game's session goes on. The percentage isn't measured: it climbs in steps.
class GamePreloadSceneLayer : public BaseSceneLayer, public ConnectionIssuePopupLayerDelegate {
public:
    /// Null when the screen can't be made ready.
    template <class Screen>
    static GamePreloadSceneLayer* create(::GameController* controller, bool forGame) {
        auto* screen = new Screen;
        return engine::created(screen, screen->initWithGameController(controller, forGame));
    }
    using BaseSceneLayer::init;
    /// For a game, or for its bonus game.
    virtual bool initWithGameController(GameController* controller, bool forGame);

    QuellarGameConfiguration* getConfiguration() const;
    PLAIN_OBJECT(BaseLayer, ClipLayer)            // holds what the screen shows
    PLAIN_OBJECT(engine::Label, PercentageLabel)  // may be null
    PLAIN_OBJECT(::GameController, GameController)

    engine::String* getPreloaderMusic() const;
    /// Gets the percentage.
    engine::String* getPercentageLabelFormatString() const;
    engine::String* lazyPercentageLabelFormatString() const;
    virtual bool shouldClipToBounds() const { return true; }
    float getScaleFactor() const;
    engine::Size calculateClipLayerSize() const;
    engine::Point calculateClipLayerPosition() const;

    // Of the popup about the connection
    void onCancel() override;
    void onRetry() override;

    engine::Array* getAtlasDescriptorTags() const override;
    int getBackgroundMusicChannelPriority() const override { return 4; }
    void createGUI() override;
    void initGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onEnterTransitionDidFinish() override;

    /// Seconds in which the sheets are loaded. A game whose screen has more to show may take longer.
    float getLoadingDuration() const;
    // Places to scatter things over.
    static engine::Point getRandomCirclePoint(float radius);
    static engine::Point getRandomRectPoint(const engine::Size& size);

protected:
    void periodElapsed(float seconds);

private:
    enum class State { GameWaits, OpeningZone, LoadingGame, GameReady, BonusWaits, LoadingBonus, BonusReady };

    /// Performs the state, or the next one.
    void didHandleState(bool advance);
    void didFailState();
    /// A new login takes the screen away, and nothing may come of what was under way.
    bool isAbandoned() const;
    void startPercentage();
    void onOpenZoneComplete(OpenZoneResult* result);
    void onAtlasesPreloaded(bool success, engine::Object* userData);
    engine::Array* getGameTags() const;
    engine::Array* getBonusTags() const;
    void writePercentage();

    State state = State::GameWaits;
    int percentage = 0;
    LazyWrapper<StrongPointer<engine::String>> percentageLabelFormatString;
};
