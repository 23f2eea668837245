#pragma once

#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/NodeControllers/ActiveElement.h"

/// One bit for each place where gifts hide; 0 for none.
using HiddenGiftType = unsigned;

/// Drives one clickable element of a loaded layout, such as the daily bonus on the lobby's bar.
///
/// It doesn't hold the element's node. Which nodes below it matter stands in the element's own section of the
/// configuration, under "TagPaths"; subclasses declare theirs with LAZY_NODE and show their data in updateState().
class ActiveElementController : public ActiveElement {
public:
    CREATE_WITH_INIT_ARGUMENTS(ActiveElementController)
    using ActiveElement::init;
    virtual bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
                      engine::String* clickSound);
    /// The first press may find a hidden gift. False without an active button.
    virtual bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
                      engine::String* clickSound, HiddenGiftType giftType);

    virtual engine::Node* getRootNode() const { return rootNode; }
    virtual void setRootNode(engine::Node* node) { rootNode = node; }
    virtual AppConfiguration* getConfiguration() const { return configuration; }
    virtual void setConfiguration(AppConfiguration* section) { configuration = section; }

    virtual bool isVisible() const;
    virtual void setVisible(bool visible);
    virtual void runGlowinAnimation();
    /// "Glow Timeline" unless the section names another.
    engine::String* getGlowingAnimationTimelineName() const;
    virtual engine::String* lazyGlowingAnimationTimelineName() const;

    LAZY_NODE(engine::MenuItem, ActiveBtn)
    LAZY_NODE(engine::Node, GlowingAnimationMarker)

protected:
    /// Particles that rise from the lower edge of a node and show only inside it. Null when there is no such file.
    static engine::ParticleSystem* addParticles(engine::Node* place, const engine::String* fileName);

private:
    WeakPointer<engine::Node> rootNode;
    StrongPointer<AppConfiguration> configuration;
    LazyWrapper<StrongPointer<engine::String>> glowingAnimationTimelineName;
};
