/*
 * Builds the top bar's controllers from its nodes and configuration, and hands most of them to the
 * HUD. Every controller is optional: one whose node or section is missing stays null, and the
 * later methods either test for that or pass the null on. The HUD must therefore be filled after
 * the controllers are made.
 */
#include "Classes/GUI/Layers/ControlSystems/TopInfoBar/TopInfoBarLayer.h"

#include "Classes/GUI/NodeControllers/BalanceNodeController.h"
#include "Classes/GUI/NodeControllers/BuyCoinsNodeController.h"
#include "Classes/GUI/NodeControllers/FacebookNodeController.h"
#include "Classes/GUI/NodeControllers/LevelNodeController.h"
#include "Classes/GUI/NodeControllers/LevelUpBlitzNodeController.h"
#include "Classes/GUI/NodeControllers/LoyaltyNodeController.h"
#include "Classes/GUI/NodeControllers/NetworkStateNodeController.h"

using engine::String;

TopInfoBarLayer::TopInfoBarLayer() = default;

// The level controller gets an explicit cleanup while it is still held; the others are just
// released with their pointers.
TopInfoBarLayer::~TopInfoBarLayer() {
    if (level)
        level->cleanUpController();
}

bool TopInfoBarLayer::init() {
    // The path of the bar's section in the configuration, the same one that LevelInfoLayer reads.
    return GUIConfigurableLayer::init(engine::Array::create({String::create("Lobby"), String::create("TopBar")}));
}

void TopInfoBarLayer::initNodeControllers() {
    static constexpr HiddenGiftType menuGift = 0x4000000;
    auto* sound = String::create("button_click.wav");
    // Makes a controller only if both its node and its section under Subconfigs exist, and
    // otherwise leaves the pointer as it was. The trailing arguments go on to create, which lets
    // the menu alone pass a gift type.
    const auto make = [&]<class Controller>(StrongPointer<Controller>& controller, engine::Node* node, const char* name,
                                            String* clickSound, auto... gift) {
        auto* section = getConfiguration()->getSubConfiguration("Subconfigs", name);
        if (node && section)
            controller = Controller::create(node, section, nullptr, clickSound, gift...);
    };
    make(balance, getBalanceBarNode(), "BalanceBarNode_Subconfig", sound);
    make(level, getLevelBarNode(), "LevelBarNode_Subconfig", sound);
    // This one and the network state get no click sound.
    make(levelUpBlitz, getLevelUpBlitzNode(), "LevelUpBlitzNode_Subconfig", nullptr);
    make(status, getStatusNode(), "StatusNode_Subconfig", sound);
    make(networkState, getNetworkStateNode(), "NetworkStateNode_Subconfig", nullptr);
    make(facebook, getFacebookNode(), "FacebookNode_Subconfig", sound);
    make(buyCoins, getBuyCoinsBarCCB(), "BuyCoinsBarNode_Subconfig", sound);
    make(menu, getMenuNode(), "MenuNode_Subconfig", sound, menuGift);
}

void TopInfoBarLayer::enableLevelUpBlitzTicker() {
    // The controller is missing if the layout or the configuration leaves it out, and the call
    // then does nothing.
    if (levelUpBlitz)
        levelUpBlitz->enableListeningForActivePlayerUpdate();
}

void TopInfoBarLayer::disableLevelUpBlitzTicker() {
    if (levelUpBlitz)
        levelUpBlitz->disableListeningForActivePlayerUpdate();
}

void TopInfoBarLayer::fillHUDController(HUDController* hud) {
    if (!hud)
        return;
    // Null controllers are passed on too, and replace what the HUD held. The network state stays
    // with this layer.
    hud->setMenuNodeController(menu);
    hud->setBuyCoinsNodeController(buyCoins);
    hud->setBalanceNodeController(balance);
    hud->setLevelNodeController(level);
    hud->setLevelUpBlitzNodeController(levelUpBlitz);
    // The status node's controller serves as the HUD's loyalty element.
    hud->setLoyaltyNodeController(status);
    hud->setFacebookNodeController(facebook);
}
