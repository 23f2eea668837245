#pragma once

#include <map>
#include <optional>
#include <vector>

#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Classes/Utils/Objects/SmallTypes.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"

class GameplayEngine;

/// What the player can add to his rounds for a price.
namespace UserActivatedFeature {

class Abstract;

class CostDelegate {
public:
    virtual ~CostDelegate() = default;
    virtual void userFeatureCostChanged() = 0;
    /// Whether the player may pay that for the feature.
    virtual bool validateCost(Abstract* feature, double cost) = 0;
};

class SettingsDelegate {
public:
    virtual ~SettingsDelegate() = default;
    /// The server has changed the feature.
    virtual void userFeatureSettingsUpdated() = 0;
};

class Abstract : public engine::Object {
public:
    /// While one lives, changes of the price aren't reported; the last one that goes reports them together.
    class CostReportingLock {
    public:
        /// Gets whether reports are allowed.
        using Callback = AbstractVoidDelegate1<bool>;

        explicit CostReportingLock(Callback* allowReporting);
        CostReportingLock(const CostReportingLock& other) : callback(other.callback) { setLocked(other.locked); }
        CostReportingLock& operator=(const CostReportingLock& other);
        ~CostReportingLock() { unlock(); }

        bool isLocked() const { return locked; }
        void setLocked(bool lock);
        void lock() { setLocked(true); }
        void unlock() { setLocked(false); }

    private:
        StrongPointer<Callback> callback;
        bool locked = false;
    };

    virtual bool init(GameplayEngine* newEngine, CostDelegate* delegate);

    virtual bool isActivated() const = 0;
    virtual double calculateCost(double bet, long long lines) const = 0;
    /// For the server.
    virtual engine::String* getSettingsString() const = 0;
    virtual void fillVizidDataDic(engine::Dictionary* fields) const = 0;

    /// For the bet and lines as they are.
    double getCurrentCost() const;
    bool validateCost();
    /// As a result has them; null for none.
    void readSettings(const engine::Dictionary* settings);

    CostReportingLock lockCostReporting();
    void allowCostReporting(bool allow);

    SettingsDelegate* getSettingsDelegate() const { return settingsDelegate.getInterface(); }
    void setSettingsDelegate(SettingsDelegate* delegate) { settingsDelegate = delegate; }

protected:
    /// Whether anything has changed.
    virtual bool parseSettings(const engine::Dictionary* settings) = 0;

private:
    WeakPointer<GameplayEngine> engine;
    WeakInterface<CostDelegate> costDelegate;
    WeakInterface<SettingsDelegate> settingsDelegate;
    int reportingLocks = 0;
    std::optional<double> costBeforeLock;
};

/// Reels that the player turns wild. The price depends on which ones they are.
class ToggledReels : public Abstract {
public:
    /// The name is also the key of its settings.
    static ToggledReels* create(engine::String* name, GameplayEngine* engine, CostDelegate* delegate);
    virtual bool init(engine::String* newName, GameplayEngine* engine, CostDelegate* delegate);

    /// The prices are the items of that type; their names list reels.
    void setPayTable(engine::Array* items, engine::String* type);
    engine::Array* getPayTable() const { return payTable; }
    engine::String* getItemType() const { return itemType; }

    bool isReelActive(int reel) const { return activeReels[static_cast<unsigned>(reel)]; }
    std::vector<int> getActiveReels() const { return activeReels.toVector(); }
    /// False when that would be too expensive.
    bool setReelActive(int reel, bool active);
    bool toggleReelActive(int reel) { return setReelActive(reel, !isReelActive(reel)); }
    /// Of the bet per line; 0 for reels without a price.
    double getCurrentCostMultiplier() const;

    bool isActivated() const override { return activeReels.toInt() != 0; }
    double calculateCost(double bet, long long lines) const override;
    engine::String* getSettingsString() const override;
    void fillVizidDataDic(engine::Dictionary* fields) const override;

protected:
    bool parseSettings(const engine::Dictionary* settings) override;

private:
    using Abstract::init;
    /// Each digit is a reel.
    static BitMask stringToBitMask(const engine::String* text);
    static std::string bitMaskToString(const BitMask& reels);

    StrongPointer<engine::String> name;
    StrongPointer<engine::Array> payTable;
    StrongPointer<engine::String> itemType;
    std::map<int, double> costMultipliers;  // by set of reels
    BitMask activeReels;
};

}  // namespace UserActivatedFeature
