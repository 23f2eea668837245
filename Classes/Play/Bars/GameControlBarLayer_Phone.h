#pragma once

#include "Classes/Play/Bars/GameControlBarLayer_Tablet.h"

/// The control bar of small screens. Two panels lie beside the screen and slide over the bar, by their handles or by
/// swipes: one for fast play from the left, one for autoplay from the right.
class GameControlBarLayer_Phone : public GameControlBarLayer_Tablet {
public:
    SIMPLE_CREATE(GameControlBarLayer_Phone)

    bool isFastPlayPanelVisible() const { return fastPlay.isOpen; }
    bool isAutoPlayPanelVisible() const { return autoPlay.isOpen; }
    /// The fast-play panel can't be opened while its handle is disabled.
    void showFastPlayPanel(bool show);
    void showAutoPlayPanel(bool show);

    void setDataSource(GameControlBarLayerDataSource* source) override;
    void activateUI() override;
    void deactivateUI() override;
    void updateFastPlayMode(bool on) override;
    void setAutoplayEnabled(bool enabled) override;
    void setAutoPlayStopButtonEnabled(bool enabled) override;
    void hideAutoplayPanel() override { showAutoPlayPanel(false); }

    /// The bar keeps its own.
    void setTouchPriority(int) override {}
    float getSwipeGestureMinimumDeltaX() const override;
    void layerWasSwiped(Direction direction, engine::Touch* touch) override;
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void updateGUI() override;

private:
    enum class Side { Left, Right };
    struct Panel {
        WeakPointer<engine::Layer> layer;
        WeakPointer<engine::SpriteMenuItem> handle;
        WeakPointer<engine::Sprite> shadow;
        WeakPointer<engine::Sprite> arrowsLeft;
        WeakPointer<engine::Sprite> arrowsRight;
        bool isOpen = false;
    };

    engine::Size getMainBlockSize() const;
    void setMainBlockSize();
    engine::Layer* createFastPlayContent();
    engine::Layer* createAutoPlayContent();
    engine::SpriteMenuItem* smallBlueButton(Handler handler, const char* icon);
    /// With a handle on the side that shows while the panel is hidden.
    void createPanel(Panel& panel, engine::Layer* content, Side side, engine::ObjectSelector toggle);
    void slide(Panel& panel, bool open, float way);
    void turnArrows(Panel& panel, bool pointLeft) const;
    void openCloseFastPlayPanel(engine::Object*) { showFastPlayPanel(!fastPlay.isOpen); }
    void openCloseAutoPlayPanel(engine::Object*) { showAutoPlayPanel(!autoPlay.isOpen); }

    void setControlsEnabled(bool enabled);
    void setMainControlsEnabled(bool enabled);
    void setAutoPlayPanelControlsEnabled(bool enabled);

    WeakPointer<engine::Layer> mainBlock;
    Panel fastPlay;
    Panel autoPlay;
    WeakPointer<engine::Sprite> fastPlayCheckmark;
    WeakPointer<engine::MenuItem> fewerRounds;
    WeakPointer<engine::MenuItem> moreRounds;
    WeakPointer<engine::MenuItem> autoPlayToggle;
    WeakPointer<engine::Label> autoPlayTitle;
    WeakPointer<engine::Label> stopTitle;
    bool controlEnabled = true;
};
