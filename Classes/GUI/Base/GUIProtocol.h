#pragma once

/// When a layer builds its GUI.
enum class GUIManagementType {
    FromInit = 1,        // and keeps it until its last release
    WhileOnStage = 2,    // on every enter; every exit deletes it
    FromFirstEnter = 3,  // and keeps it
};

/// The GUI of a layer: its owner decides when it exists.
class GUIProtocol {
public:
    virtual ~GUIProtocol() = default;

    /// Builds the nodes.
    virtual void createGUI() = 0;
    /// Makes them show what is so now, and fit the layer's size.
    virtual void updateGUI() = 0;
    virtual void deleteGUI() = 0;
    /// Runs once after each createGUI().
    virtual void initGUI() {}
};
