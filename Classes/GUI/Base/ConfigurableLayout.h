#pragma once

#include <functional>

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Engine/Forward.h"

class BaseConfiguration;
class QuellarGameConfiguration;

/// What configurable layers and popups share: a section of the configuration, or a game's own configuration, that
/// names their layout, and the root node that the layout lies in.
class ConfigurableLayout : public GUIConfigurable {
public:
    ConfigurableLayout();
    ~ConfigurableLayout() override;

    engine::Array* getSectionPath() const;
    QuellarGameConfiguration* getGameConfiguration() const { return gameConfiguration; }
    /// Empty for a section that doesn't exist.
    AppConfiguration* lazyConfiguration() const override;
    engine::Node* getRootNode() const { return rootNode; }

    /// ".ccbi" or ".json"; null when there is none.
    virtual engine::String* getInterfaceFileName() const;
    /// The timeline that fits the layout to the screen, "Name@{1.33,1.78}"; null when there is none.
    virtual engine::String* getAdjustmentTimelineDescription() const;

    /// A new array with the sheets that the section asks for.
    engine::Array* copyAtlasDescriptorTags() const;

    /// Calls `run` with each node that the dictionary under `key` names by its tag path, and the text beside it.
    void applySubNodeAnimations(const char* key,
                                const std::function<void(engine::Node*, const engine::String*)>& run) const;
    /// Plays what "AnimatedSubNodes" names.
    void runSubNodeTimelines() const;

protected:
    /// Either of them.
    void setSource(engine::Array* sectionPath, QuellarGameConfiguration* gameConfiguration);
    /// The root node becomes a child of `layer`.
    void createRootNode(engine::Node* layer);

    /// Whether a layout without an adjustment timeline is fitted to the screen's height too.
    enum class Fitting { WithTimeline, Always };
    /// Fills the root node with the layout, in the layout's own size, and fits it to the screen. The layer will lie at
    /// the same part of the screen as its `anchor`.
    void layOut(engine::Node* layer, engine::Point anchor, Fitting fitting);

private:
    StrongPointer<engine::Array> sectionPath;
    StrongPointer<QuellarGameConfiguration> gameConfiguration;
    WeakPointer<engine::Node> rootNode;
};
