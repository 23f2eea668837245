#pragma once

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Model/Social/GameUserShort.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Controls/TableView.h"
#include "Engine/Text/Label.h"

class LeaderboardTableViewCellDelegate {
public:
    virtual ~LeaderboardTableViewCellDelegate() = default;
    virtual void selectFreeCoins(long long userId) = 0;
    virtual void selectFreeSpins(long long userId) = 0;
};

/// A player on a leaderboard: his place, name, level and points, and a button to send him a gift.
class LeaderboardTableViewCell : public engine::TableViewCell, public GUIConfigurable {
public:
    SIMPLE_CREATE(LeaderboardTableViewCell)
    bool init() override;

    PLAIN_OBJECT(CCBLayer, CCBLayer)
    void setDelegate(LeaderboardTableViewCellDelegate* newDelegate) { delegate = newDelegate; }

    /// Places count from 1; below 0 the player has none.
    void setPlayerInfo(int index, long long newUserId, const std::string& name, const std::string& rank,
                       const std::string& points);
    void setPlayerIndex(int index);
    void setPoints(const std::string& points);
    void setGameUserShort(const GameUserShort* user);
    void setPlayerBackground(const char* frameName);
    /// Those for gifts.
    void showButtons(bool visible);
    /// On a list without buttons the points are at its edge.
    void leaveRoomForButtons(bool room);
    bool shouldShowLabelsOnFirstPlaceMedals() const;
    virtual bool lazyShouldShowLabelsOnFirstPlaceMedals() const;

    void freeCoinsAction(engine::Object* sender);
    void freeSpinsAction(engine::Object* sender);

private:
    template <class Found = engine::Node, class... Tags>
    Found* find(Tags... tags) const;
    void write(int tag, const std::string& text) const;

    WeakInterface<LeaderboardTableViewCellDelegate> delegate;
    long long userId = 0;
    LazyWrapper<bool> labelsOnMedals;
    std::optional<float> placeOfPoints;  // in the layout
};
