#pragma once

#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"

namespace DynamicTemplateControllers::TreasureHunt {

/// Something to open: a station of the map, or a chest of a station. Each station has its own look.
class Chest : public engine::Object {
public:
    using ClickDelegate = AbstractVoidDelegate1<engine::Object*>;
    enum class AnimationType { Default, Selection };

    CREATE_WITH_INIT_ARGUMENTS(Chest)
    Chest();
    ~Chest() override;
    /// The delegate gets the chest when it is clicked; without one it can't be.
    virtual bool init(engine::Node* node, QuellarGameConfiguration* newConfiguration, int newStationIndex,
                      ClickDelegate* newDelegate);

    engine::Node* getRootNode() const { return rootNode; }
    QuellarGameConfiguration* getConfiguration() const { return configuration; }
    virtual int getStationIndex() const { return stationIndex; }
    /// The place among its neighbours.
    virtual int getIndex() const { return index; }
    virtual void setIndex(int newIndex) { index = newIndex; }
    // Null in layouts without them.
    virtual engine::Sprite* getShadow() const { return shadow; }
    virtual engine::SpriteMenuItem* getButton() const { return button; }

    void animate(AnimationType type, engine::Object* target, engine::CallSelector callback);
    void setTouchEnabled(bool enabled);
    void setEnabled(bool enabled);
    void setShadowVisible(bool visible);

private:
    void showStationImages();
    void showStationColor();
    void onActionBtnClicked(engine::Object* sender);

    StrongPointer<engine::Node> rootNode;
    StrongPointer<QuellarGameConfiguration> configuration;
    StrongPointer<ClickDelegate> delegate;
    WeakPointer<engine::Sprite> shadow;
    WeakPointer<engine::SpriteMenuItem> button;
    int stationIndex = -1;
    int index = 0;
};

}  // namespace DynamicTemplateControllers::TreasureHunt
