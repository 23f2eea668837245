#pragma once

#include "Classes/Features/SocialCashback/MiniGameConfiguration.h"
#include "Classes/Features/SocialCashback/PlayerType.h"
#include "Classes/Utils/Objects/Properties.h"

namespace SCMGVurivezuriVavur {

/// How much of the bar hangs into the screen: nothing, all of it, or the lower half with the message.
enum class TopBarVisibilityType { Hidden, Full, Message };
enum class OrderCellAnimationType { Default, Highlighted, HighlightedForEver };

/// Above the table: a title, what happens now, and a number for each seat.
class GameTopBar : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(GameTopBar)
    virtual bool init(engine::Node* topBarNode, QuellarGameConfiguration* configuration);

    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)
    engine::Node* getTopBarCCB() const { return topBarCCB; }
    void setTopBarCCB(engine::Node* node) { topBarCCB = node; }
    MINI_GAME_NODE_IN(TopBarCCB, engine::Label, TitleLabel, "Game", "TagPaths", "TopBar")
    MINI_GAME_NODE_IN(TopBarCCB, engine::Label, MessageLabel, "Game", "TagPaths", "TopBar")
    MINI_GAME_NODE_IN(TopBarCCB, engine::Node, PlayerNumbersNode, "Game", "TagPaths", "TopBar")
    MINI_GAME_NODE_IN(TopBarCCB, engine::Sprite, FrameSprite, "Game", "TagPaths", "TopBar")

    void setVisible(TopBarVisibilityType type, bool animated);
    void setTitle(const char* text);
    /// A long text gets a smaller font.
    void setMessage(const char* text);
    /// Without the numbers the message has the whole bar.
    void setPlayerNumbersVisible(bool visible);

    /// The bar takes the colour of that seat, whose number blinks.
    void activatePlayer(PlayerType type);
    void stopAllAnimations();
    void setFrameColor(engine::Color3 color);

    // Seats that there aren't have no number.

    void animatePlayerNumber(int index, OrderCellAnimationType type);
    void colorifyPlayerNumber(int index);
    void discolorPlayerNumber(int index);
    void setPlayerNumberColor(int index, engine::Color3 color);
    engine::Node* getPlayerNumberNode(int index) const;
    engine::Array* getPlayerNumbersCCBsArr() const { return playerNumbers; }

private:
    WeakPointer<engine::Node> topBarCCB;
    StrongPointer<engine::Array> playerNumbers;
    int messageFontSize = 0;  // that of the layout
};

}  // namespace SCMGVurivezuriVavur
