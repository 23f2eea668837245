#pragma once

#include <map>

#include "Classes/Features/Campaigns/CampaignCounterLayers.h"

class GameEvent;

namespace CampaignCounterIcon {

/// The counter's layers, and what becomes of clicks on them: the icon opens its panel, the panels open the campaign's
/// popup.
class ContentController : public BaseGUIController_GameConfigured, public LayerController::Delegate {
public:
    /// The layers' sections are "Icon", "Info" and "InfoAuto".
    enum class LayerType { None = -1, Icon, Info, InfoAuto };

    CREATE_WITH_INIT_ARGUMENTS(ContentController)
    using BaseGUIController_GameConfigured::init;
    /// The pack's.
    virtual bool init(QuellarGameConfiguration* configuration);
    void uninitialize() override;

    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onLayerControllerClick(LayerController::Abstract* layer) override;

    LAZY_NODE(engine::Node, IconNode)
    LAZY_NODE(engine::Node, InfoNode)
    LAZY_NODE(engine::Node, InfoAutoNode)

    engine::Node* getLayerNode(LayerType type) const;
    /// Made on the first call. The layer holds it.
    LayerController::Abstract* getLayerController(LayerType type);
    static LayerType getLayerControllerType(const LayerController::Abstract* controller);

private:
    /// Makes the node fill its parent.
    static void alignInParent(engine::Node* node);
    void subscribeGameplayEvents();
    void unsubscribeGameplayEvents();
    void onCampaignTriggerLocked(const GameEvent*) { triggersLocked = true; }
    void onCampaignTriggerUnlocked(const GameEvent*) { triggersLocked = false; }

    template <class Controller>
    Controller* existing(LayerType type) const;
    void onIconClicked();
    void onPanelClicked() const;
    void restartInfoAuto(float);

    StrongPointer<QuellarGameConfiguration> rootConfiguration;
    std::map<LayerType, WeakPointer<LayerController::Abstract>> layerControllers;
    std::vector<StrongPointer<engine::Node>> newLayers;  // until they are aligned
    bool triggersLocked = false;                         // the game has its buttons off
    ScheduleMethodWrapper infoAutoRestart{this, &ContentController::restartInfoAuto};
};

}  // namespace CampaignCounterIcon
