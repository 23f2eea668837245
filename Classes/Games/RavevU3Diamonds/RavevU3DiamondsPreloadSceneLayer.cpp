/*
 * Plays a small three-reel machine in a loop on the loading screen. createGUI builds the machine
 * with this scene as its data source and delegate, and updateGUI sizes it and starts the timers.
 * From then on runSlotMachine and brakeSlotMachine schedule each other, three seconds apart, so a
 * round takes six. The machine asks back for its pictures: random ones in passing, and for the
 * final cells a fixed row of the outcomes table, picked by the spin counter.
 */
#include "Classes/Games/RavevU3Diamonds/RavevU3DiamondsPreloadSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Random.h"
#include "Engine/Nodes/Sprite.h"

using engine::String;
using Base = MotivationPreloadSceneLayer;
using Scene = RavevU3DiamondsPreloadSceneLayer;

Scene::RavevU3DiamondsPreloadSceneLayer() : Base({"ravevu3diamonds_preload_motivation_%d", 6, "1,2", 3}) {}

void Scene::createGUI() {
    Base::createGUI();
    slotMachine = GeneralPurposeSlotMachineLayer::create(3, this, this);
    // With no content node the machine still exists, only without a parent, so the methods below
    // can go on using it.
    if (getCCBLayer()->getCCBContentNode())
        getCCBLayer()->getCCBContentNode()->addChild(slotMachine);
    // Counted anew whenever the GUI is built, so the show begins with the first outcome.
    spins = 0;
}

void Scene::updateGUI() {
    Base::updateGUI();
    slotMachine->setContentSize(405, 205);
    slotMachine->setPosition(365, 259);
    slotMachine->reloadReels(false);
    slotMachine->setVisible(true);
    // The percentage goes below the sentence by its own height plus the offset: with the sentence
    // at 100, a height of 20 and an offset of 5, it lands at 75.
    if (auto* label = getPercentageLabel(); label && getMotivationLabel())
        label->setPositionY(getMotivationLabel()->getPositionY() - label->getContentSize().height -
                            getConfiguration()->getFloat(0, "Preload", "PercentageLabelYOffset"));
    scheduleOnce(&Scene::runStarsAnimation, 0.5f);
    scheduleOnce(&Scene::runSlotMachine, 1.5f);
}

void Scene::deleteGUI() {
    // Timers go first: runSlotMachine and brakeSlotMachine use slotMachine without a check, and it
    // is null after the next line.
    unscheduleAllSelectors();
    slotMachine = nullptr;
    Base::deleteGUI();
}

void Scene::updateMotivationLabelString() {
    runStarsAnimation();
    Base::updateMotivationLabelString();
}

/// In a layout of its own, so that what moves elsewhere on the screen goes on.
void Scene::runTimeline(const char* tagPath, const char* name) {
    const String path(tagPath), timeline(name);
    if (auto* node = getCCBLayer()->getCCBLayerChildByTagPath(StringUtils::stringToTagPath(&path)))
        CCBUtils::runTimeline(node, &timeline, false);
}

void Scene::runStarsAnimation(float) {
    runTimeline("2", "Stars Animation");
}

// ---- The machine

void Scene::runSlotMachine(float) {
    // Counted before the machine runs, so the first spin is number 1 when its final cells are
    // asked for.
    ++spins;
    runTimeline("1,3,1", "Trigger Animation");
    slotMachine->run();
    scheduleOnce(&Scene::brakeSlotMachine, 3);
}

void Scene::brakeSlotMachine(float) {
    slotMachine->brake();
    scheduleOnce(&Scene::runSlotMachine, 3);
}

static void show(engine::Node* cell, const std::string& picture) {
    auto* icon = locator()->getResourceProvider()->createSprite(picture);
    icon->setScale(locator()->getDeviceTypeRulePolicy()->isTablet() ? 0.55f : 0.5f);
    icon->setPosition(cell->getContentSize().width / 2, cell->getContentSize().height / 2);
    cell->addChild(icon);
}

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* cell, int) {
    const auto* names = getConfiguration()->getArray(nullptr, "Preload", "IconNames");
    // Without names the cell stays empty; the check also keeps the remainder from dividing by
    // zero.
    if (names && !names->isEmpty())
        show(cell, names->at<String>(static_cast<std::size_t>(engine::lrand48()) % names->count())->getText());
}

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel, int) {
    slotMachinePrepareInterimContainerNode(machine, cell, reel);
}

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int) {
    static constexpr const char* outcomes[][3] = {{"Icon5", "WildCardX3", "Icon5"},
                                                  {"Icon6", "Icon6", "Icon6"},
                                                  {"Icon7", "Icon7", "WildCardX10"},
                                                  {"Cashback", "Cashback", "Cashback"},
                                                  {"Scatter", "Scatter", "Scatter"}};
    // Spins 1 to 5 take rows 0 to 4, and spin 6 takes row 0 again. The lower bound covers a call
    // before the first spin, when spins - 1 would be a negative index.
    const int spin = std::max(spins - 1, 0) % static_cast<int>(std::size(outcomes));
    show(cell, std::string("ravevu3diamonds/common/icons/DiamondsJackpot") + outcomes[spin][reel] + ".png");
}
