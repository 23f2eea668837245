/*
 * Reuses the welcome popup for further rounds won during free rounds by replacing three hooks:
 * whom to tell of the opening, whom to tell of the closing and where the number comes from. The
 * inherited code still drives the order: createGUI asks for the count, onEnter calls tellOpen and
 * popupClosed calls tellClosed. The base's own delegate and data source stay unset here, so each
 * hook has to answer from this class's members.
 */
#pragma once

#include "Classes/Play/Popups/ScatterRoundsWelcomePopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

/// Announces more free rounds during free rounds.
class ScatterRoundsInScatterPopupLayer : public ScatterRoundsWelcomePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ScatterRoundsInScatterPopupLayer)
    virtual bool init(QuellarGameConfiguration* game, ScatterRoundsInScatterPopupLayerDelegate* newDelegate,
                      ScatterRoundsInScatterPopupLayerDataSource* newDataSource) {
        static constexpr const char* section = "ScatterInScatter";
        inScatterDelegate = newDelegate;
        inScatterDataSource = newDataSource;
        // The switch is read from this popup's own section but the factor from ScatterWelcome, so
        // both popups share one tablet scale. With the switch off, or a null game, the scale is 1.
        const bool isScaled = game && game->getBool(false, "Game", "Popup", section, "UseScaleForTablet");
        return GameLayoutPopupLayer::init(
            game, section, isScaled ? game->getFloat(1, "Game", "Popup", "ScatterWelcome", "ScaleForTablet") : 1);
    }

protected:
    void tellOpen() override {
        if (auto* opener = inScatterDelegate.getInterface())
            opener->scatterRoundsInScatterPopupDidOpen();
    }
    void tellClosed() override {
        inScatterDelegate.answer(&ScatterRoundsInScatterPopupLayerDelegate::scatterRoundsInScatterPopupDidClose);
    }
    std::optional<int> getRoundsCount() const override {
        return inScatterDataSource ? std::optional(inScatterDataSource->getScatterRoundsInScatterPopupRoundsCount())
                                   : std::nullopt;
    }

private:
    WaitingListener<ScatterRoundsInScatterPopupLayerDelegate> inScatterDelegate;
    WeakInterface<ScatterRoundsInScatterPopupLayerDataSource> inScatterDataSource;
};
