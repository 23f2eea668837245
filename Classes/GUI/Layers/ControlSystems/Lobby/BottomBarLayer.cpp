/*
 * Equips the lobby's bottom bar with a controller for each configured node and shares these
 * controllers with the HUD. Daily bonus, punch and challenges also go into a common switch. A
 * campaign's resource pack may arrive later and replace the challenges controller, which then has
 * to be exchanged in the switch, in this layer and in the HUD alike.
 */
#include "Classes/GUI/Layers/ControlSystems/Lobby/BottomBarLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignComponentsLoader.h"
#include "Classes/Features/Challenges/ChallengeExpirationPopupController.h"
#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/GUI/GUIManager.h"
#include "Classes/GUI/NodeControllers/ChallengesNodeController.h"
#include "Classes/GUI/NodeControllers/DailyBonusNodeController.h"
#include "Classes/GUI/NodeControllers/GiftsNodeController.h"
#include "Classes/GUI/NodeControllers/LobbySwitchController.h"
#include "Classes/GUI/NodeControllers/LoyaltyNodeController.h"
#include "Classes/GUI/NodeControllers/PunchNodeController.h"
#include "Classes/GUI/NodeControllers/SpecialBonusNodeController.h"
#include "Classes/GUI/SceneLayers/Abstract/HUDHandlerSceneLayer.h"
#include "Classes/Services/Resources/ResourcePackWrapper.h"
#include "Classes/Utils/QuellarGameConfiguration.h"

using engine::String;

static constexpr const char* clickSound = "button_click.wav";

BottomBarLayer::BottomBarLayer() = default;
BottomBarLayer::~BottomBarLayer() = default;

bool BottomBarLayer::init() {
    return GUIConfigurableLayer::init(engine::Array::create({String::create("Lobby"), String::create("BottomBar")}));
}

void BottomBarLayer::initNodeControllers() {
    static constexpr HiddenGiftType friendsGift = 2048;
    auto* sound = String::create(clickSound);
    // The controller's class is deduced from the pointer passed in. When the node or its section
    // is missing the pointer stays as it was, so an element can be left out by configuration
    // alone. Further arguments go to the end of create().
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
    make(challenges, getChallengesNode(), "ChallengesNode_Subconfig", Challenges::Utils::getNewChallengeMessage());
    // The switch collects the controllers made above, so it comes after them. It also comes before
    // the challenges, because onResourcePackLoaded() uses it.
    initLeftRightSwitch();
    initChallenges();
}

void BottomBarLayer::initChallenges() {
    // Leaving here also means that no pack is requested, so onResourcePackLoaded() can count on a
    // challenges controller.
    if (!challenges)
        return engine::log("ChallengesNodeController is not initialized");
    auto* reminder = locator()->getControllers()->getChallengeExpirationPopupController();
    reminder->setBaseNode(getLeftRightSwitchNode());
    reminder->setMessage(Challenges::Utils::getNewChallengeMessage());
    locator()->getCampaignComponentsLoader()->loadComponent(CampaignComponentType::LobbyIndicator,
                                                            DELEGATE(this, onResourcePackLoaded));
}

void BottomBarLayer::onResourcePackLoaded(ResourcePackWrapper* pack) {
    auto* configuration = pack ? pack->getConfiguration() : nullptr;
    auto* look = ChallengesNodeController::exchangeLook(challenges->getRootNode(), configuration);
    // The replacement takes over the callback and message of the old controller, so only the look
    // changes. Without a new look the present controller stays in use.
    auto* replacement = look ? ChallengesNodeController::create(look, AppConfiguration::create(configuration),
                                                                challenges->getCallback(), String::create(clickSound),
                                                                challenges->getMessage())
                             : nullptr;
    if (!replacement)
        return;
    challengesPack = pack;  // its pictures stay while they are shown
    // The switch needs the old controller to find what it exchanges, so this happens before the
    // member is overwritten.
    leftRightSwitch->exchangeController(challenges, replacement);
    challenges = replacement;
    // The HUD may still hold the old controller from fillHUDController(). A top scene of another
    // kind has no HUD to update and is passed over.
    auto* screen = dynamic_cast<HUDHandlerSceneLayer*>(locator()->getGUIManager()->getTopSceneLayer());
    if (auto* hud = screen ? screen->getHUDController() : nullptr)
        hud->setChallengesNodeController(replacement);
}

void BottomBarLayer::initLeftRightSwitch() {
    // Without an active program the punch node is hidden, as it is not handed to the switch.
    const bool hasProgram = IocContainer::sharedInstance()->getControllers()->getPunchProgramController()->isActive();
    auto* elements = engine::Array::create({dailyBonus});
    if (hasProgram)
        elements->addObject(punch);
    else if (punch)
        punch->setVisible(false);
    // Challenges may lack a node or section; the switch then gets by with the others.
    if (challenges)
        elements->addObject(challenges);
    leftRightSwitch = LobbySwitchController::create(getLeftRightSwitchNode(), elements);
    leftRightSwitch->setDefaultController(dailyBonus);
    leftRightSwitch->setEnabled(true);
}

void BottomBarLayer::fillHUDController(HUDController* hud) {
    if (!hud)
        return;
    // Controllers that were never made are passed on as null. The challenges one may be replaced
    // later, see onResourcePackLoaded().
    hud->setDailyBonusNodeController(dailyBonus);
    hud->setSpecialBonusNodeController(specialBonus);
    hud->setPunchNodeController(punch);
    hud->setGiftsNodeController(gifts);
    hud->setFriendsNodeController(friends);
    hud->setChallengesNodeController(challenges);
    hud->setLoyaltyNodeController(loyalty);
}
