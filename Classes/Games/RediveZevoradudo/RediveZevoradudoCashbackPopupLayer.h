/*
 * Declares the popup in which one pick reveals the multiplier of the collected coins. Its settings
 * and nodes are read from the "Game", "Popup", "Cashback" part of the configuration that init
 * receives. createGUI prepares the layout, onButterflyPicked starts the reveal once, and
 * closePopup reports the dismissal to the delegate's side through the base class. Both the coins
 * and the multiplier are fixed in init and do not change with the pick.
 */
#pragma once

#include "Classes/GUI/Popups/BaseGameEventPopupLayer.h"
#include "Classes/Model/Rounds/Gameplay.h"
#include "Classes/Utils/Configuration/GameSetting.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Text/Label.h"

/// The player picks one of some butterflies, which multiplies the coins that were collected over the rounds. The server
/// has decided by how much.
class RediveZevoradudoCashbackPopupLayer : public BaseGameEventPopupLayer {
public:
    // The init below would hide the base class's overloads of the same name, and it calls one of
    // them itself; the using declaration keeps them visible.
    CREATE_WITH_INIT_ARGUMENTS(RediveZevoradudoCashbackPopupLayer)
    using BaseGameEventPopupLayer::init;
    /// The coins are those after the multiplication.
    virtual bool init(::Gameplay* game, QuellarGameConfiguration* configuration, long long coins, int multiplier,
                      GameEventPopupLayerDelegate* delegate);

    // Must be set before any setting or node getter is used, as they all read from it.
    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)
    engine::Layer* getContentLayer() const { return contentLayer; }

// Puts the popup's common path before each key, so a key may itself have several parts, as the tag
// paths do.
#define POPUP_SETTING(Type, getter, read, missing, ...) \
    GAME_SETTING(Type, getter, read, missing, "Game", "Popup", "Cashback", __VA_ARGS__)
    // Has no usable default: init fails when it is missing or empty. The multiplier format further
    // down has to take one whole number, so "x%d" would show 3 as "x3".
    POPUP_SETTING(engine::String*, getInterfaceFileName, getString, nullptr, "InterfaceFileName")
    POPUP_SETTING(float, getMultiplierFadeInDuration, getFloat, 0.3f, "MultiplierFadeInDuration")
    POPUP_SETTING(float, getUnselectedWinsDisplayDelay, getFloat, 0.3f, "UnselectedWinsDisplayDelay")
    POPUP_SETTING(float, getCashMultiplicationDuration, getFloat, 1, "CashMultiplicationDuration")
    POPUP_SETTING(float, getDelayBeforeClosing, getFloat, 1, "DelayBeforeClosing")
    POPUP_SETTING(float, getButterflySparklesDelay, getFloat, 1, "ButterflySparklesDelay")
    POPUP_SETTING(engine::String*, getButterflySparklesConfig, getString, nullptr, "ButterflySparklesConfig")
    POPUP_SETTING(engine::String*, getWinButterflyTimeline, getString, nullptr, "WinButterflyTimeline")
    POPUP_SETTING(engine::String*, getButterflyMultiplierFormat, getString, engine::String::create("%d"),
                  "ButterflyMultiplierFormat")
    POPUP_SETTING(engine::String*, getMultiplierPickedSoundName, getString, nullptr, "MultiplierPickedSoundName")
    POPUP_SETTING(engine::Array*, getSparklesHolderTagPath, getTagPath, nullptr, "TagPaths", "SparklesHolderTagPath")
    POPUP_SETTING(engine::Array*, getButterflyCCBTagPath, getTagPath, nullptr, "TagPaths", "ButterflyCCBTagPath")
#undef POPUP_SETTING
    // Each may be null.
    GAME_NODE(engine::Menu, ButterfliesMenu, ContentLayer, "ButterfliesMenu")
    GAME_NODE(engine::Node, WinningButterfliesNode, ContentLayer, "WinningButterfliesNode")
    GAME_NODE(engine::Label, LeftMultiplierLabel, ContentLayer, "LeftMultiplierLabel")
    GAME_NODE(engine::Label, RightMultiplierLabel, ContentLayer, "RightMultiplierLabel")
    GAME_NODE(engine::Label, CenterMultiplierLabel, ContentLayer, "CenterMultiplierLabel")
    GAME_NODE(engine::Label, LostWinSampleLabel, ContentLayer, "LostWinSampleLabel")
    GAME_NODE(engine::Label, CollectedCashLabel, ContentLayer, "CollectedCashLabel")

    engine::Array* getAtlasDescriptorTags() const override;
    // Also arranges for the popup to close by itself when the layout has no butterflies to pick.
    void createGUI() override;

private:
    template <class T>
    T* findNode(const engine::Node* container, const char* containerName, const char* key) const {
        // The same key names the node and its tag path in the configuration; a path that is not
        // configured is passed on as null.
        return NodeUtils::getLayoutNode<T>(
            key, getConfiguration()->getTagPath(nullptr, "Game", "Popup", "Cashback", "TagPaths", key), container,
            containerName);
    }
    std::vector<engine::Label*> getMultiplierLabels() const;
    // Sorted and without duplicates, which showMultipliers relies on to give each value one label.
    std::set<int> getAvailableMultipliers() const;
    void onButterflyPicked(engine::Object* butterfly);
    /// Answers when the coins begin to count up.
    float showMultipliers(int picked);
    // Starts the movement and answers how many seconds pass until the number reaches the coins,
    // not counting the final fade.
    float showWinningMultiplier(engine::Label* label, float restingHeight) const;
    // The argument is an index among the menu's children, not a tag.
    void showWinningButterfly(int picked);
    // Not static, because the counting action calls it on this popup for the values in between.
    engine::String* formatCashbackValue(double value);
    // Takes an unused float because the scheduler passes the elapsed time.
    void closePopup(float) { popupDismissed(); }

    // Held strongly because the multipliers are read from it only after the pick, some time after
    // init.
    StrongPointer<::Gameplay> gameplay;
    // The layer belongs to this popup as its child, so a weak pointer is enough.
    WeakPointer<engine::Layer> contentLayer;
    // The amount after the multiplication; the one before it is worked out by division wherever it
    // is needed.
    double cashback = 0;
    int multiplier = 1;
    // Set by the first pick and never cleared, so a popup serves for one pick only.
    bool isPicked = false;
};
