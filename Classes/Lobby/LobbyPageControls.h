#pragma once

#include "Classes/GUI/Widgets/PageControlLayer.h"
#include "Classes/GUI/Widgets/ScrollBar.h"
#include "Classes/Lobby/GameSelector/GameIconsCollection.h"
#include "Classes/Lobby/LobbyScrollBarSwitcher.h"

/// With which the player turns the lobby's pages: a dot for each, and on phones a scroll bar that floats over the games
/// while he scrolls far.
class LobbyPageControls : public engine::Node, public PageControlLayerDelegate, public ScrollBarDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(LobbyPageControls)
    using engine::Node::init;
    /// Fills the size; the lower bar's height is its part below the games.
    bool init(GameIconsCollection* newGames, const engine::Size& size, float lowerBarHeight);

    /// The dots take room between the games and the lower bar; else they float with the scroll bar.
    bool areDotsShown() const { return dotsShown; }
    /// The games begin at that height.
    void layOut(bool showDots, const engine::Size& dots, float dotsY, float gamesY);
    void setPagesNumber(unsigned number) { pageControlLayer->setPagesNumber(number); }
    void setCurrentPage(unsigned page) { pageControlLayer->setCurrentPage(page); }
    /// The games have been scrolled, from 0 to 1.
    void scrolled(float offset);
    /// Until the player scrolls far again.
    void hideScrollBar();

    void pageControlLayerSwitchedPage(PageControlLayer* layer, unsigned page) override;
    void scrollBarDragStarted(ScrollBar* bar) override;
    void scrollBarDragged(ScrollBar* bar) override;
    void scrollBarDragEnded(ScrollBar* bar) override;

private:
    GameIconsPageableCollection* getPages() const;
    unsigned countPages() const;
    void createScrollBar(float lowerBarHeight);
    ScrollBar* createBar(float handleSize);
    engine::Menu* createShadow(float height);

    WeakInterface<GameIconsCollection> games;
    WeakPointer<PageControlLayer> pageControlLayer;
    WeakPointer<ScrollBar> lobbyScrollBar;
    WeakPointer<engine::Menu> scrollBarShadow;  // also keeps touches beside the bar from the games
    StrongPointer<LobbyScrollBarSwitcher> scrollBarSwitcher;
    bool dotsShown = false;
};
