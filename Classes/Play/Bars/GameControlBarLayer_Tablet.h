/*
 * Ties the roles of a control bar to nodes through fixed tags. The getters turn a tag into a node
 * or label, and since they are virtual, a subclass can answer with nodes it knows by name and fall
 * back on these tags. The buttons and presentation points are kept as members, so later calls read
 * those instead of searching the layout. A lookup finds only what already hangs in the bar, so
 * Unified lays itself out before it calls createGUI here.
 */
#pragma once

#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"

/// The control bar whose buttons and labels lie in the game's own layout. The scene puts them into the bar; the bar
/// finds them by their tags.
class GameControlBarLayer_Tablet : public GameControlBarLayer {
public:
    SIMPLE_CREATE(GameControlBarLayer_Tablet)

    /// The panel to choose a number of rounds; the scene adds it before the bar enters the stage.
    void setAutoplayLayer(engine::Node* panel, bool addAsChild);

    virtual bool isIgnoreAutoplayLayerVisibilityWhileEnablingAutoplayPanelButtons() const {
        return ignoresAutoplayLayerVisibility;
    }
    virtual void setIgnoreAutoplayLayerVisibilityWhileEnablingAutoplayPanelButtons(bool ignore) {
        ignoresAutoplayLayerVisibility = ignore;
    }

    // ---- Where the bar's nodes are; null for none

    virtual engine::Node* getSwitchPayTableVisibilityNode() const { return getMenuNode(1); }
    // The tags are a contract with the layout: a number changed here without the same change there
    // leaves the getter without its node.
    virtual engine::Node* getDecreaseLinesNode() const { return getMenuNode(2); }
    virtual engine::Node* getIncreaseLinesNode() const { return getMenuNode(3); }
    virtual engine::Node* getDecreaseBetNode() const { return getMenuNode(4); }
    virtual engine::Node* getIncreaseBetNode() const { return getMenuNode(5); }
    virtual engine::Node* getPressMaxLinesButtonNode() const { return getMenuNode(6); }
    virtual engine::Node* getPressMaxBetButtonNode() const { return getMenuNode(30); }
    // Unified prefers its spin button, but that is still null while this class builds its part for
    // the first time, so this tag answers then.
    virtual engine::Node* getPlayNode() const { return getMenuNode(7); }
    virtual engine::Node* getStopNode() const { return getMenuNode(21); }
    virtual engine::Node* getAutoplayPanelOpenCloseNode() const { return getMenuNode(70); }
    virtual engine::Node* getAutoPlayStopNode() const { return getMenuNode(73); }
    virtual engine::Node* getAutoPlayNode() const { return getMenuNode(77); }
    virtual engine::Node* getAutoStopNode() const { return getMenuNode(78); }
    virtual engine::Label* getValueTotalBet() const { return getLabel(11); }
    virtual engine::Label* getValueWin() const { return getLabel(12); }
    // This bar offers no short or described win. Unified returns the labels of its win field from
    // these two instead.
    virtual engine::Label* getValueWinShort() const { return nullptr; }
    virtual engine::Label* getValueWinDescription() const { return nullptr; }

    void activateUI() override;
    void deactivateUI() override;
    void activateUIRestrictedly() override;
    void enablePayTableButton() override;
    void disableMaxLinesButton() override;
    void fixLines() override;
    void setAutoplayEnabled(bool enabled) override;
    void setAutoPlayStopButtonEnabled(bool enabled) override;
    void hideAutoplayPanel() override;
    void updateBet(const engine::String* text) override;

    // Returns the stored world position without asking the button, so a later move of the bar
    // doesn't show here.
    engine::Point getTopLeftPlayButtonPointInWorldSpace() const override { return playButtonTop; }
    engine::Point getWinLabelPosition() override;
    engine::Point getPlayButtonPosition() const override;
    engine::Point getMaxBetPresentationPoint() const override { return maxBetPoint; }
    engine::Point getMaxTotalBetPresentationPoint() const override { return maxTotalBetPoint; }
    // Offsets add up: from (100, 40), two calls with (0, 5) give (100, 50).
    void adjustMaxBetPresentationPoint(engine::Point offset) override { maxBetPoint += offset; }
    void adjustMaxTotalBetPresentationPoint(engine::Point offset) override { maxTotalBetPoint += offset; }
    engine::Point getLinesPresentationPoint() const override { return linesPoint; }
    // This is the child that getLabel(11) casts for getValueTotalBet, so title and value are one
    // node here. In Unified the value may be a named label while the title stays with tag 11.
    engine::Node* getTotalBetTitle() const override { return getChildByTag(11); }
    engine::Label* getWinAmountLabel() const override { return winLabel; }
    engine::MenuItem* getPlayButton() const override { return playButton; }
    engine::MenuItem* getStopButton() const override { return stopButton; }
    // The title is a node of its own beside the button with tag 7, so hiding the button alone may
    // leave its text on screen.
    engine::Node* getPlayButtonTitle() const override { return getChildByTag(20); }
    engine::Node* getStopButtonTitle() const override { return getChildByTag(22); }

    // A subclass that sets maxTotalBetPoint itself does so after this call, as Unified does, so
    // that its own value is the one that stays.
    void createGUI() override;
    void updateGUI() override {}
    void deleteGUI() override {}

protected:
    using Handler = void (GameControlBarLayer::*)(engine::Object*);

    engine::Node* getMenuNode(int tag) const;
    // The cast gives null for a child of another type, so a wrong tag looks like a missing label.
    engine::Label* getLabel(int tag) const { return engine::cast<engine::Label>(getChildByTag(tag)); }
    // Unified passes its button pointers without a null check, so layouts that lack a button rely
    // on this accepting null.
    static void setButtonEnabled(engine::MenuItem* button, bool enabled);

    // Weak, because the node tree owns the buttons. They are protected so that Unified can switch
    // them directly.
    WeakPointer<engine::MenuItem> payTableButton;
    WeakPointer<engine::MenuItem> decreaseLinesButton;
    WeakPointer<engine::MenuItem> increaseLinesButton;
    WeakPointer<engine::MenuItem> decreaseBetButton;
    WeakPointer<engine::MenuItem> increaseBetButton;
    WeakPointer<engine::MenuItem> maxLinesButton;
    WeakPointer<engine::MenuItem> maxBetButton;
    WeakPointer<engine::MenuItem> playButton;
    WeakPointer<engine::MenuItem> stopButton;

    // In world space. Unified replaces it with the place of its ticker pointer where the layout
    // has one.
    engine::Point maxTotalBetPoint;

private:
    void bindButtons();
    /// Takes touches in that area, which is in parts of the button's size.
    engine::MenuItem* bind(engine::Node* node, Handler handler, HiddenGiftType gift = 0,
                           const engine::Rect& area = {0, 0, 1, 1});
    void findLabels();
    void recordPoints();
    void placeAutoplayPanel();
    void onAutoplayTouch(engine::Object*);
    void handleAutoplayPanelVisibility();
    void setAutoplayPanelButtonsEnabled(bool enabled);
    void updateAutoPlayStopButtonTitle();

    StrongPointer<engine::Array> controlButtons;  // null before the first build
    // Private, so Unified's setMainControlsEnabled can't reach the autoplay buttons; they are
    // switched through this class's own methods.
    WeakPointer<engine::MenuItem> autoplayPanelButton;
    WeakPointer<engine::MenuItem> autoPlayStopButton;
    WeakPointer<engine::MenuItem> autoPlayButton;
    WeakPointer<engine::MenuItem> autoStopButton;
    WeakPointer<engine::MenuItem> moreRoundsButton;
    WeakPointer<engine::MenuItem> fewerRoundsButton;
    WeakPointer<engine::Label> autoPlayStopTitle;
    WeakPointer<engine::Node> autoplayOffIndicator;
    WeakPointer<engine::Node> autoplayOnIndicator;
    WeakPointer<engine::Node> autoplayPanel;

    engine::Point playButtonTop;
    // A subclass can shift this one only through adjustMaxBetPresentationPoint, whereas
    // maxTotalBetPoint can be assigned.
    engine::Point maxBetPoint;
    engine::Point linesPoint;
    engine::Point winLabelPoint;
    float betFontSize = 0;
    bool ignoresAutoplayLayerVisibility = false;
    bool autoplayPanelOpen = false;
    bool autoplayPanelPlaced = false;
    bool uiActive = false;
};
