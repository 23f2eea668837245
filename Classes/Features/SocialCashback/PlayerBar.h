/*
 * Declares a seat of the table, the kinds of animation it can play and the delegate that hears
 * when its pot has been filled. The seat keeps its player alive but holds the layout, the icon and
 * the delegate weakly, so their owners must keep them. Its state is set through the methods, which
 * bring the nodes in line with it; the nodes themselves are looked up by tag paths from the
 * configuration. init() has to succeed before anything else is used.
 */
#pragma once

#include "Classes/Features/SocialCashback/MiniGameConfiguration.h"
#include "Classes/Features/SocialCashback/PlayerType.h"
#include "Classes/Model/Social/SocialCashbackMiniGame.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

namespace SCMGVurivezuriVavur {

class PlayerBar;

// Told 1.2 seconds after the pot began to fill, once for a moveBalanceToPot() that runs through.
// It gets the bar, so that one delegate can serve several seats.
class PlayerBarDelegate {
public:
    virtual ~PlayerBarDelegate() = default;
    /// The pot holds what the player started with.
    virtual void onPotWasInitialFilled(PlayerBar* bar) = 0;
};

// None sets the number at once in white. Won counts in white, Taken in green and Lost in red, and
// the last two turn white again at the end.
enum class PlayerBalanceAnimationType { None, Won, Taken, Lost };
/// What the leprechaun does.
enum class AvatarAnimationType { Default, Idle, SmallWin, BigWin, Angry };
// The bar remembers the last one, because the timeline for the next depends on it; see
// animatePot().
enum class PlayerPotAnimationType { Default, Fill, Empty, Win, Loose };
enum class CrownAnimationType { Default, Highlighted };

/// A seat at the table: picture, name and balance of its player, a leprechaun in the seat's colour, his pot, a crown
/// and the cards that he has collected.
class PlayerBar : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(PlayerBar)
    /// `turnedLeft` mirrors the seat, for the right side of the table.
    virtual bool init(engine::Node* playerBarNode, SocialCashbackMiniGamePlayer* player, PlayerType type,
                      bool turnedLeft, QuellarGameConfiguration* configuration, PlayerBarDelegate* delegate);

    SocialCashbackMiniGamePlayer* getPlayer() const { return player; }
    // Reads through the player, so it needs a successful init(), as getPlayerName() does.
    long long getPlayerId() const { return player->getId(); }
    /// May be null.
    engine::String* getPlayerName() const { return player->getName(); }

    int getOrder() const { return order; }
    // The order is just shown and kept; it doesn't move the seat.
    void setOrder(int newOrder);
    PlayerType getPlayerType() const { return playerType; }
    void setPlayerType(PlayerType type);
    engine::Color3 getPlayerColor() const { return colorOf(playerType); }
    void setBarColor(engine::Color3 color);
    bool isTurnedLeft() const { return turnedLeft; }
    void setTurnedLeft(bool turned);
    engine::Sprite* getPlayerIcon() const { return icon; }
    void setPlayerIcon(engine::Sprite* sprite);
    /// What he throws into a pot to pick it.
    engine::Sprite* getPlayerItemSprite() const { return playerItemSprite; }
    // A sprite set here is replaced by the next setPlayerType(), which puts the new one into the
    // same parent, so it must have one by then. After null the layout's placeholder is looked for
    // instead.
    void setPlayerItemSprite(engine::Sprite* sprite) { playerItemSprite = sprite; }

    bool isCrowned() const { return crowned; }
    // With `force` the crown is brought in line even if the value is the same.
    void setCrowned(bool crown, bool force);
    bool isActive() const { return active; }
    void setActive(bool newActive);
    /// Of his turn.
    void updateTimer(double secondsLeft, double totalSeconds);
    int getExtraTurnsLeft() const { return extraTurnsLeft; }
    // A count below 1 hides the counter.
    void setExtraTurnsLeft(int count, bool animated);

    /// What the label shows or counts to.
    long long getBalance() const { return balance; }
    void setBalance(long long value, PlayerBalanceAnimationType animation, float delay);
    // Also stops a count that is running and makes the label visible.
    void clearBalance() { setBalance(0, PlayerBalanceAnimationType::None, 0); }
    /// The delegate hears when the pot is full.
    void moveBalanceToPot(float delay);
    // Serves as the callback that formats the numbers while the label counts, so that they look
    // like the final text.
    engine::String* convertToBalanceString(double value);

    /// Answers its seconds.
    float animateAvatar(AvatarAnimationType type, float delay);
    void animatePot(PlayerPotAnimationType type, float delay);
    void animateCrown(CrownAnimationType type);
    void setGlowAnimationVisible(bool visible);
    // With `appear` false the bar goes to its default timeline instead of the appearing one. The
    // leprechaun returns to his default pose either way.
    void show(bool appear, float delay);
    void hide();

    // A null card or one of an unknown type is ignored. For a flight to the card's place,
    // getCollectCardDstPoint() must be asked first, since this call moves it on.
    void collectCard(const SocialCashbackMiniGameWildCard* card);
    /// Where the next card goes, on the screen or beside the others.
    engine::Point getCollectCardDstPoint(bool inWorld) const;

    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)
    engine::Node* getPlayerBarCCB() const { return playerBarCCB; }

#define PLAYER_BAR_NODE(Container, Type, Name) \
    MINI_GAME_NODE_IN(Container, engine::Type, Name, "Game", "TagPaths", "PlayerBarCCB")
    // The first argument is the node in which the search starts: OrderCCB is found within
    // InfoNode, that within ForegroundNode, and that within the whole bar. The name is also the
    // last key of the tag path, so renaming one, even LeprechautGlowSprite, means changing the
    // configuration too.
    PLAYER_BAR_NODE(PlayerBarCCB, Node, AncestorNode)
    PLAYER_BAR_NODE(PlayerBarCCB, Node, ForegroundNode)
    PLAYER_BAR_NODE(AncestorNode, Node, LeprechaunNode)
    PLAYER_BAR_NODE(AncestorNode, Node, BackgroundNode)
    PLAYER_BAR_NODE(AncestorNode, Node, FrameNode)
    PLAYER_BAR_NODE(AncestorNode, Node, CollectedCardsNode)
    PLAYER_BAR_NODE(LeprechaunNode, Sprite, LeprechautGlowSprite)
    PLAYER_BAR_NODE(BackgroundNode, Sprite, BarGlowSprite)
    PLAYER_BAR_NODE(FrameNode, Sprite, TimerBarSprite)
    PLAYER_BAR_NODE(ForegroundNode, Node, PlayerItemNode)
    PLAYER_BAR_NODE(ForegroundNode, Node, CrownCCB)
    PLAYER_BAR_NODE(ForegroundNode, Node, IconNode)
    PLAYER_BAR_NODE(ForegroundNode, Label, PlayerNameLabel)
    PLAYER_BAR_NODE(ForegroundNode, Node, PotCCB)
    PLAYER_BAR_NODE(ForegroundNode, Node, InfoNode)
    PLAYER_BAR_NODE(ForegroundNode, Sprite, StarSprite)
    PLAYER_BAR_NODE(PotCCB, Node, PotSpriteContainer)
    PLAYER_BAR_NODE(InfoNode, Node, OrderCCB)
    PLAYER_BAR_NODE(InfoNode, Label, BalanceLabel)
    PLAYER_BAR_NODE(InfoNode, Node, PicksCounterNode)
#undef PLAYER_BAR_NODE
    MINI_GAME_SETTING(float, BalanceLabelScale, getFloat, 0, "Game", "AnimationParameters")

    engine::ProgressTimer* getTimerBar() const;
    virtual engine::ProgressTimer* lazyTimerBar() const;

private:
    void loadLeprechaun();
    void loadPlayerItem();
    void loadPot();
    engine::Action* createBalanceAction(long long value, PlayerBalanceAnimationType animation);
    void onBalanceWasMovedToPot();
    void onPotWasFilled(float);

    int order = 0;
    // Whether the nodes are mirrored now, not a wish: false matches the layout as loaded, so
    // init() turns the seat at most once.
    bool turnedLeft = false;
    bool crowned = false;
    bool active = false;
    // The target of a running count, which the label may not have reached yet.
    long long balance = 0;
    float balanceScale = 1;  // of the label while nothing moves it
    int extraTurnsLeft = 0;
    PlayerType playerType = PlayerType::Red;
    // Held strongly, since getPlayerId() and getPlayerName() read through it for as long as the
    // bar lives.
    StrongPointer<SocialCashbackMiniGamePlayer> player;
    WeakPointer<engine::Node> playerBarCCB;
    WeakInterface<PlayerBarDelegate> delegate;
    StrongPointer<engine::Node> leprechaun;
    WeakPointer<engine::Sprite> icon;
    WeakPointer<engine::Sprite> playerItemSprite;
    // The last one asked for, even if its delay hasn't passed; asking for it again does nothing.
    PlayerPotAnimationType potAnimation = PlayerPotAnimationType::Default;
    bool glowShown = false;
    LazyWrapper<WeakPointer<engine::ProgressTimer>> timerBar;
};

}  // namespace SCMGVurivezuriVavur
