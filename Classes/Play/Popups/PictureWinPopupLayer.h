#pragma once

#include "Classes/GUI/Popups/BaseMegaWinPopupLayer.h"
#include "Classes/Play/PictureTable.h"

class SpriteMaskLabel;
class ThrowingBoardsLayer;
struct ThrownItems;

/// A popup for large wins without a layout: the background from the lowest picture up, what is thrown, the pictures
/// that it comes out from behind of, the amount, and the foreground. Places and sizes are parts of the popup.
struct PictureWinPopup {
    struct Amount {
        const char* font;
        engine::Point place;
        float height;    // of the letters
        float duration;  // until it has counted up
        engine::Color3 fill = {255, 255, 255};
        engine::Color3 stroke = {0, 0, 0};
        float strokeSize = 0;  // part of the letters' height, as is the shadow's offset
        float shadow = 0;
        const char* gradient = nullptr;  // a picture that fills the letters
        const char* atFirst = "0";
        engine::Action* (*motion)(const PictureStage& stage) = nullptr;
    };
    struct CloseButton {
        const char* picture = nullptr;  // without one there is no button
        const char* pressed = nullptr;
        engine::Point place;
        float height = 0;
    };

    float lifeDuration;
    std::span<const TablePicture> background = {};
    std::span<const TablePicture> pictures;
    Amount amount;
    std::span<const TablePicture> foreground = {};
    CloseButton closeButton = {};
    const ThrownItems* thrown = nullptr;
    float thrownAfter = 0;                 // so many seconds, once the popup is there
    engine::Size size = {1.2f, 0.9f};      // parts of the screen's height; without one the popup covers the screen
    const char* sound = nullptr;           // as the popup comes
    const char* soundWhenShown = nullptr;  // when it is there
    const char* countingSound = nullptr;   // again and again while the amount counts up
    std::uint8_t shade = 0;                // over the screen behind it
    bool motionsWait = false;              // until the popup is there
};

/// Shows the popup that a game's table describes.
class PictureWinPopupLayer : public BaseMegaWinPopupLayer {
public:
    static PictureWinPopupLayer* create(const PictureWinPopup& table, double win, QuellarGameConfiguration* game,
                                        GameEventPopupLayerDelegate* delegate);
    /// The table isn't copied.
    explicit PictureWinPopupLayer(const PictureWinPopup& table) : table(table) {}
    using BaseMegaWinPopupLayer::init;
    bool init(double newWin, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate);

    virtual void countingFinished(float);
    void closeButtonClicked(engine::Object*, unsigned) { popupDismissed(); }

    const char* getSoundNameForPresentation() const override { return table.soundWhenShown; }
    void createGUI() override;
    void initGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void popupPresentationFinished() override;
    void popupDismissed() override;
    void popupClosed() override;

private:
    void createCloseButton();
    void arrangeAmount();
    void stopSounds();

    const PictureWinPopup& table;
    TablePictures pictures;
    WeakPointer<SpriteMaskLabel> amountLabel;
    WeakPointer<engine::ControlButton> closeButton;
    WeakPointer<ThrowingBoardsLayer> boards;
    SoundID arrivalSound;
    SoundID countingSound;
    double win = 0;
    bool isThere = false;
};
