/*
 * Connects the welcome popup for respins to its own delegate and data source, in place of those
 * that the base class would use.
 */
#include "Classes/Play/Popups/RespinRoundsPopups.h"

bool RespinRoundsWelcomePopupLayer::init(QuellarGameConfiguration* game,
                                         RespinRoundsWelcomePopupLayerDelegate* newDelegate,
                                         RespinRoundsWelcomePopupLayerDataSource* newDataSource) {
    static constexpr const char* section = "RespinWelcome";
    respinDelegate = newDelegate;
    respinDataSource = newDataSource;
    // Checks the game first, because the scale for tablets is read from it; without a game init
    // fails. The scale is 1 unless configured.
    return game &&
           GameLayoutPopupLayer::init(game, section, game->getFloat(1, "Game", "Popup", section, "ScaleForTablet"));
}

void RespinRoundsWelcomePopupLayer::tellOpen() {
    if (auto* opener = respinDelegate.getInterface())
        opener->respinRoundsWelcomePopupDidOpen();
}

void RespinRoundsWelcomePopupLayer::tellClosed() {
    respinDelegate.answer(&RespinRoundsWelcomePopupLayerDelegate::respinRoundsWelcomePopupDidClose);
}

std::optional<int> RespinRoundsWelcomePopupLayer::getRoundsCount() const {
    // No value means that nobody can tell the number, which differs from a count of 0.
    return respinDataSource ? std::optional(respinDataSource->getRespinRoundsWelcomePopupRoundsCount()) : std::nullopt;
}
