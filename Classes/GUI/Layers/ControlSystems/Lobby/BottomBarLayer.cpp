#include "Classes/GUI/Layers/ControlSystems/Lobby/BottomBarLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/GUI/NodeControllers/DailyBonusNodeController.h"
#include "Classes/GUI/NodeControllers/GiftsNodeController.h"
#include "Classes/GUI/NodeControllers/LobbySwitchController.h"
#include "Classes/GUI/NodeControllers/LoyaltyNodeController.h"
#include "Classes/GUI/NodeControllers/PunchNodeController.h"
#include "Classes/GUI/NodeControllers/SpecialBonusNodeController.h"

using engine::String;

BottomBarLayer::BottomBarLayer() = default;
BottomBarLayer::~BottomBarLayer() = default;

bool BottomBarLayer::init() {
    return GUIConfigurableLayer::init(engine::Array::create({String::create("Lobby"), String::create("BottomBar")}));
}

void BottomBarLayer::initNodeControllers() {
    static constexpr HiddenGiftType friendsGift = 2048;
    auto* sound = String::create("button_click.wav");
    const auto make = [&]<class Controller>(StrongPointer<Controller>& controller, engine::Node* node, const char* name,
                                            auto... gift) {
        auto* section = getConfiguration()->getSubConfiguration("TagPaths", name);
        if (node && section)
            controller = Controller::create(node, section, nullptr, sound, gift...);
    };
    make(friends, getFriendsNode(), "FriendsNode_Subconfig", friendsGift);
    make(dailyBonus, getDailyBonusNode(), "DailyBonusNode_Subconfig");
    make(punch, getPunchNode(), "PunchNode_Subconfig");
    make(specialBonus, getSpecialBonusNode(), "SpecialBonusNode_Subconfig");
    make(gifts, getGiftsNode(), "GiftsNode_Subconfig");
    make(loyalty, getLoyaltyNode(), "LoyaltyNode_Subconfig");
    initLeftRightSwitch();
}

void BottomBarLayer::initLeftRightSwitch() {
    const bool hasProgram = IocContainer::sharedInstance()->getControllers()->getPunchProgramController()->isActive();
    auto* elements = engine::Array::create({dailyBonus});
    if (hasProgram)
        elements->addObject(punch);
    else if (punch)
        punch->setVisible(false);
    leftRightSwitch = LobbySwitchController::create(getLeftRightSwitchNode(), elements);
    leftRightSwitch->setDefaultController(dailyBonus);
    leftRightSwitch->setEnabled(true);
}

void BottomBarLayer::fillHUDController(HUDController* hud) {
    if (!hud)
        return;
    hud->setDailyBonusNodeController(dailyBonus);
    hud->setSpecialBonusNodeController(specialBonus);
    hud->setPunchNodeController(punch);
    hud->setGiftsNodeController(gifts);
    hud->setFriendsNodeController(friends);
    hud->setLoyaltyNodeController(loyalty);
}
