#pragma once

#include "Classes/Features/OpeningGames/GameRulePolicyProxy.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/Lobby/GameSelector/GameIconDelegate.h"
#include "Classes/Lobby/GameSelector/GameIconsCollection.h"
#include "Classes/Utils/Objects/Optional.h"
#include "Engine/Controls/MenuItem.h"

class MostPopularGamesResult;

/// A node of the tab that is looked for on its first use, by the tag path under the tab's name in the configuration.
#define LAZY_TAB_NODE(Type, Name)                                                                        \
    Type* get##Name() const {                                                                            \
        return lazyAssignmentFunc(found##Name, this, &std::remove_cvref_t<decltype(*this)>::lazy##Name); \
    }                                                                                                    \
    virtual Type* lazy##Name() const {                                                                   \
        return findNode<Type>(#Name);                                                                    \
    }                                                                                                    \
                                                                                                         \
private:                                                                                                 \
    LazyWrapper<WeakPointer<Type>> found##Name;                                                          \
                                                                                                         \
public:

/// The tabs of the popup with the player's favourite games. Each fills a node of the popup's layout with a list of
/// games or a single one, as soon as it is made.
namespace FavouriteGamesTab {

class Abstract;

class Delegate {
public:
    virtual ~Delegate() = default;
    virtual void favouriteGamesTabSelectedGame(Abstract* tab, GameZone* zone, GameZoneStatus status) = 0;
    virtual void favouriteGamesTabAvailabilityChanged(Abstract* tab) = 0;
};

class Abstract : public engine::Object {
public:
    /// Fails without a node or a configuration. The delegate isn't held.
    virtual bool init(engine::Node* newContentNode, AppConfiguration* newConfiguration, Delegate* newDelegate);
    /// Each tab hears of every switch.
    virtual void tabSelected(bool /*selected*/) {}
    /// Whether the tab has anything to show.
    virtual bool isAvailable() const { return available; }
    void setAvailable(bool value);

    engine::Node* getContentNode() const { return contentNode; }
    AppConfiguration* getConfiguration() const { return configuration; }
    Delegate* getDelegate() const { return delegate.getInterface(); }

protected:
    /// The name is that of the tab's tag paths.
    explicit Abstract(const char* name) : name(name) {}
    virtual void populateContentNode() = 0;
    void report(GameZone* zone, GameZoneStatus status);
    template <class Node>
    Node* findNode(const char* key) const {
        return NodeUtils::getLayoutNode<Node>(key, configuration->getTagPath(nullptr, "TagPaths", name, key),
                                              getContentNode(), "ContentNode");
    }

private:
    const char* name;
    WeakPointer<engine::Node> contentNode;
    StrongPointer<AppConfiguration> configuration;
    WeakInterface<Delegate> delegate;
    bool available = true;
};

// ---- Tabs with a list

/// A row of icons, which lies beside the screen while another tab is shown.
class List : public Abstract,
             public GameIconsCollectionDataSource,
             public GameIconsEditableCollectionDataSource,
             public GameIconsSpaceableCollectionDataSource,
             public GameIconsCollectionDelegate,
             public ScrollableGameIconsCollectionDelegate {
public:
    void tabSelected(bool selected) override;
    float getCollectionIconDistanceFactor(GameIconsCollection*) override { return 1.5f; }
    void gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus status, int index) override;

protected:
    List(const char* name, const char* clickEvent, float height)
        : Abstract(name), clickEvent(clickEvent), height(height) {}
    void populateContentNode() override;
    GameIconsCollection* getCollection() const { return collection.getInterface(); }
    static void logSelection(const char* function, const GameZone* zone, int index);

private:
    const char* clickEvent;
    float height;  // where the middle of the row lies, in parts of the tab
    WeakInterface<GameIconsCollection> collection;
};

/// The games for the player's level.
class Featured : public List {
public:
    CREATE_WITH_INIT_ARGUMENTS(Featured)
    Featured() : List("FeaturedTab", "tab_featured_click", 0.4f) {}

    engine::Array* gameZonesForCollection(GameIconsCollection*) override;
    bool isGameBadgesIgnoredInCollection(GameIconsCollection*) override { return true; }

protected:
    void populateContentNode() override;
};

/// What everybody plays. The server names the games once the tab is shown first; until then the list is empty.
class MostPopular : public List {
public:
    CREATE_WITH_INIT_ARGUMENTS(MostPopular)
    MostPopular() : List("MostPopularTab", "tab_popular_click", 0.5f) {}
    ~MostPopular() override;

    void tabSelected(bool selected) override;
    engine::Array* gameZonesForCollection(GameIconsCollection*) override;

    /// -1 for all.
    int getMaxPopularGames() const {
        return lazyAssignmentFunc(maxPopularGames, this, &MostPopular::lazyMaxPopularGames);
    }
    virtual int lazyMaxPopularGames() const;

private:
    void onGetMostPopularGames(MostPopularGamesResult* result);
    void addZones(const MostPopularGamesResult* result) const;

    StrongPointer<engine::Array> zones = engine::Array::create();
    LazyWrapper<int> maxPopularGames;
    bool isWaiting = false;
    BusySpinner spinner;
};

/// The player's own choice. He fills the empty slots, and empties others after a long touch.
class Favourites : public List {
public:
    CREATE_WITH_INIT_ARGUMENTS(Favourites)
    Favourites() : List("FavouritesTab", "tab_favorite_click", 0.5f) {}

    LAZY_TAB_NODE(engine::Node, InstructionsNode)

    engine::Array* gameZonesForCollection(GameIconsCollection*) override;
    /// To which all favourites are open.
    GameRulePolicyProtocol* gameRulePolicyForCollection(GameIconsCollection*) override { return statusProxy; }
    GameZone* getGameZoneInRemoveMode(GameIconsCollection*) override { return zoneInRemoveMode; }
    bool canFillSpacesInCollection(GameIconsCollection*) override { return true; }

    void gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus status, int index) override;
    void gameSelectorLayerLayerLongTouch(GameZone* zone) override;
    void gameSelectorLayerCanceledGameZone(GameZone*) override { setZoneInRemoveMode(nullptr); }
    void gameSelectorLayerRemovedGameZone(GameZone* zone, int index) override;
    bool isGameZoneInRemoveMode(const GameZone* zone) const;

protected:
    void populateContentNode() override;

private:
    void fillPendingSlot(GameZone* zone);
    void setZoneInRemoveMode(GameZone* zone);
    void updateInstructions() const;

    StrongPointer<GameZone> zoneInRemoveMode;
    Optional<int> pendingSlot;  // for which the player is choosing a game
    StrongPointer<GameRulePolicyProxy> statusProxy;
};

// ---- Tabs with one game

class SingleGame : public Abstract, public GameIconDelegate {
public:
    LAZY_TAB_NODE(engine::Node, GameIconNode)

    void tabSelected(bool selected) override;
    void gameIconSelected(GameZone* zone, GameZoneStatus status, engine::Object*) override { report(zone, status); }

protected:
    SingleGame(const char* name, const char* clickEvent) : Abstract(name), clickEvent(clickEvent) {}
    enum class Lock { Shown, Ignored };
    void showIcon(GameZone* zone, Lock lock);

private:
    const char* clickEvent;
};

/// The newest game, and what there is to say about it.
class NewGames : public SingleGame {
public:
    CREATE_WITH_INIT_ARGUMENTS(NewGames)
    NewGames() : SingleGame("NewGamesTab", "tab_new_click") {}

    LAZY_TAB_NODE(engine::MenuItem, PlayNowButton)
    LAZY_TAB_NODE(engine::Node, TextLabelsNode)

protected:
    void populateContentNode() override;

private:
    void onPlayGameClicked(engine::Object*) { report(newGame, status); }
    void writeTexts(const engine::Array* texts) const;

    StrongPointer<GameZone> newGame;
    GameZoneStatus status = GameZoneStatus::ComingSoon;
};

/// The next game to come.
class ComingSoon : public SingleGame {
public:
    CREATE_WITH_INIT_ARGUMENTS(ComingSoon)
    ComingSoon() : SingleGame("ComingSoonTab", "tab_comingsoon_click") {}

protected:
    void populateContentNode() override;
};

}  // namespace FavouriteGamesTab
