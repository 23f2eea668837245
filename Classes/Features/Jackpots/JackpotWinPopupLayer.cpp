/*
 * Runs the celebration of a won jackpot as a chain of steps, each started by the end of a
 * timeline, a timer or the stop of the reels. After init has stored the jackpot and the
 * configuration, createGUI builds everything hidden, and popupPresentationFinished sets the chain
 * going: coins, reels, end animation, counted prize, buttons. The player may collect at any
 * moment, so the collected flag is shared by the steps, and late ones return without doing
 * anything. The first dismissal pays and reports the win, and a later one closes the popup.
 */
#include "Classes/Features/Jackpots/JackpotWinPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Sprite.h"

using engine::Array;
using engine::CallFunction;
using engine::MenuItem;
using engine::Node;
using engine::Size;
using engine::String;
using Popup = JackpotWinPopupLayer;

// The child of the main layout that gives the design height, stays hidden until the prize is
// counted, and begins the path to the check mark.
static constexpr int designFrameTag = 500;

static AudioEngine* audio() {
    return locator()->getAudioEngine();
}

bool Popup::init(Jackpot* jackpot, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate) {
    // The layout's file name is checked here because createGUI loads it without a further test.
    if (!jackpot || !game || !game->getString(nullptr, "Game", "Popup", "Jackpot", "ccbFileName"))
        return false;
    winningJackpot = jackpot;
    configuration = game;
    return BaseGameEventPopupLayer::init(getNumber(0, "LifeDuration"), delegate);
}

// Reads the configuration, so init must have succeeded before. Without configured tags the array
// is empty, not null.
Array* Popup::getAtlasDescriptorTags() const {
    auto* tags = Array::create();
    if (const auto* own = configuration->getArray(nullptr, "Game", "Popup", "Jackpot", "AtlasDescriptorTags"))
        tags->addObjectsFromArray(own);
    return tags;
}

// ---- The GUI

template <class T>
T* Popup::findNode(const char* key) const {
    // Null when the configuration has no path for the key or no fitting node is found, so a game's
    // layout may leave nodes out. The main layout must have been added before.
    const auto* path = configuration->getTagPath(nullptr, "Game", "Popup", "Jackpot", key);
    return path ? engine::cast<T>(NodeUtils::getChildByTagPath(mainLayout->getCCBContentNode(), path)) : nullptr;
}

MenuItem* Popup::prepareButton(const char* key, void (Popup::*pressed)(engine::Object*)) {
    constexpr int menuPriority = -2500;
    auto* button = findNode<MenuItem>(key);
    // A button that the layout lacks stays null, and the code that hides, shows or disables the
    // buttons passes over it.
    if (!button)
        return nullptr;
    button->setTarget(this, pressed);
    if (auto* menu = engine::cast<engine::Menu>(button->getParent()))
        menu->setTouchPriority(menuPriority);
    return button;
}

// Layouts begin hidden, and play shows each one when its turn comes.
CCBLayer* Popup::addLayout(const char* fileName) {
    auto* layout = CCBLayer::create(fileName, nullptr, false);
    layout->setVisible(false);
    addChild(layout);
    return layout;
}

void Popup::createGUI() {
    const auto hide = [](Node* node) {
        if (node)
            node->setVisible(false);
    };
    BaseGameEventPopupLayer::createGUI();
    audio()->stopAllSoundEffectGroups(nullptr);
    const Size size = engine::Director::sharedDirector()->getWinSize();
    setContentSize(size);
    addChild(engine::ColorLayer::create({0, 0, 0, 160}, size));

    fallingCoins = addLayout("jackpot_FallingCoins.ccbi");
    slots = addLayout("jackpot_Slots.ccbi");
    slotsEnd = addLayout("jackpot_Slots1.ccbi");
    mainLayout = addLayout(configuration->getCString("", "Game", "Popup", "Jackpot", "ccbFileName"));
    mainLayout->setScale(
        getNumber(1, locator()->getDeviceTypeRulePolicy()->isTablet() ? "ScaleForTablet" : "ScaleForPhone"));
    reelAnimation = addLayout("jackpot_ReelAnimation.ccbi");
    auto* frame = mainLayout->getCCBLayerChildByTag(designFrameTag);
    hide(frame);

    constexpr float designHeight = 640;
    // Sizes given in design units are multiplied by this. A screen 768 high without a usable frame
    // gives 768 / 640 = 1.2, and the reels' window of 332 by 160 becomes 398.4 by 192. The test
    // for a positive height also prevents a division by zero.
    fitScale =
        size.height / (frame && frame->getContentSize().height > 0 ? frame->getContentSize().height : designHeight);
    auto* machine = GeneralPurposeSlotMachineLayer::create(3, this, this);
    machine->setContentSize(332 * fitScale, 160 * fitScale);
    machine->setPosition((size.width - machine->getContentSize().width) / 2,
                         (size.height - machine->getContentSize().height) / 2);
    machine->setVisible(false);
    addChild(machine);
    slotMachine = machine;
    // The first shadow is opaque at its top and clear at its bottom, the second the other way
    // round. Their order matters, as showSlotShadow places the first one above the reels and the
    // second below.
    for (const std::uint8_t top : {255, 0}) {
        const auto bottom = static_cast<std::uint8_t>(255 - top);
        auto* shadow = engine::GradientLayer::create({0, 0, 0, top}, {0, 0, 0, bottom});
        shadow->setVisible(false);
        addChild(shadow);
        shadows.emplace_back(shadow);
    }

    closeButton = prepareButton("CloseButtonTagPath", &Popup::closeButtonClicked);
    collectButton = prepareButton("CollectButtonTagPath", &Popup::collectButtonClicked);
    collectCheckBox = prepareButton("CollectCheckBoxTagPath", &Popup::collectCheckBoxClicked);
    collectCheckBoxLine = findNode<Node>("CollectCheckBoxLineTagPath");
    headerLabel = findNode<engine::Label>("HeaderLabelTagPath");
    amountLabel = findNode<engine::Label>("WinAmountLabelTagPath");
    for (Node* node : std::initializer_list<Node*>{closeButton, collectButton, collectCheckBoxLine, headerLabel})
        hide(node);
    if (amountLabel)
        amountLabel->setString("0");
    if (headerLabel && winningJackpot->getName())
        headerLabel->setString(winningJackpot->getName()->getText());
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

// ---- The reels

void Popup::showSlotShadow(Size size, float gap, float offset) {
    // Half the gap moves the first shadow up, and the changed sign moves the second down. With a
    // gap of 140 and a scale of 1 their centres lie 70 above and 70 below the middle. The offset
    // then shifts both alike and is not scaled.
    float way = gap / 2;
    for (const auto& shadow : shadows) {
        shadow->setContentSize(size.width * fitScale, size.height * fitScale);
        shadow->setPosition((getContentSize().width - size.width * fitScale) / 2,
                            (getContentSize().height - (size.height - 2 * way) * fitScale) / 2 + offset);
        shadow->setVisible(true);
        way = -way;
    }
}

void Popup::hideSlotShadow() {
    for (const auto& shadow : shadows)
        shadow->setVisible(false);
}

void Popup::putIcon(Node* cell, const std::string& name) const {
    auto* icon = locator()->getResourceProvider()->createSprite(("SlotMachineIcon/" + name + ".png").c_str());
    // The icons are drawn for a height of 768, where they appear at 0.85 of their size; at 384 it
    // is 0.425.
    icon->setScale(getContentSize().height * 0.85f / 768);
    icon->setPosition(cell->getContentSize().width / 2, cell->getContentSize().height / 2);
    // A cell can come with an icon from before, which would otherwise show behind the new one.
    cell->removeAllChildren();
    cell->addChild(icon);
}

void Popup::slotMachinePrepareInitialContainerNode(SlotMachineLayer* machine, Node* node, int reel, int) {
    slotMachinePrepareInterimContainerNode(machine, node, reel);
}

void Popup::slotMachinePrepareInterimContainerNode(SlotMachineLayer*, Node* node, int) {
    // A random digit from 1 to 9.
    putIcon(node, "digit_" + std::to_string(engine::lrand48() % 9 + 1));
}

void Popup::slotMachinePrepareFinalContainerNode(SlotMachineLayer*, Node* node, int reel, int) {
    // One word for each of the three reels made in createGUI; the reel's index picks it, so the
    // number of reels and of words must change together.
    static constexpr const char* words[] = {"JACK", "POT", "HIT"};
    putIcon(node, words[reel]);
}

// ---- The show

void Popup::play(CCBLayer* layout, void (Popup::*next)()) {
    static const StrongPointer<String> timeline = String::create("Default Timeline");
    layout->setVisible(true);
    // Without a running timeline no callback would ever come, and the show would stop here. The
    // next step is then started by an action instead.
    const bool isRunning =
        CCBUtils::runTimelineWithCallback(layout->getCCBContentNode(), timeline, next ? this : nullptr, next) > 0;
    if (!isRunning && next)
        runAction(CallFunction::create(this, next));
}

// Each burst has its own layout that removes itself after 1.5 seconds, so bursts that follow
// closely do not disturb each other.
void Popup::burst() {
    constexpr float seconds = 1.5f;
    auto* coins = addLayout("jackpot_ParticleCoins.ccbi");
    play(coins, nullptr);
    coins->runAction(engine::Sequence::create({engine::DelayTime::create(seconds), engine::RemoveSelf::create()}));
}

void Popup::popupPresentationFinished() {
    BaseGameEventPopupLayer::popupPresentationFinished();
    audio()->playSoundEffectGroup("SatrMusic.wav");
    getBackgroundMusicChannel()->play(
        configuration->getCString("BGMusic5.mp3", "Game", "Popup", "Jackpot", "SoundFileName"));
    // These two accompany the coins until showSlots stops all sounds.
    audio()->playSoundEffectGroup("FallingCoins.wav", 1, 1, true, 0.5f);
    audio()->playSoundEffectGroup("SirenFastLoop.wav", 1, 1, true, 0.5f);
    play(mainLayout, nullptr);
    play(fallingCoins, &Popup::showSlots);
}

void Popup::showSlots() {
    // The timeline's callback can still arrive after the player has collected with the back key,
    // and the reels must not appear then.
    if (collected)
        return;
    audio()->stopAllSoundEffectGroups(nullptr);
    burst();
    audio()->playSoundEffectGroup("JackpotHit.wav");
    audio()->playSoundEffectGroup("SlotRotate.wav", 1, 1, false, 0.5f);
    slotMachine->reloadReels(false);
    slotMachine->setVisible(true);
    showSlotShadow({320, 20}, 140, 0);
    play(slots, &Popup::spinReels);
}

void Popup::spinReels() {
    constexpr float secondsToSpin = 1.8f;
    slotMachine->run();
    // Lets the reels turn for 1.8 seconds before braking. The call repeats at that interval, so
    // slotMachineStopped has to take it off the schedule.
    schedule(&Popup::brakeSlotMachine, secondsToSpin);
}

void Popup::slotMachineStopped(SlotMachineLayer*) {
    unschedule(&Popup::brakeSlotMachine);
    // Half a second to read the words before the reels vanish.
    scheduleOnce(&Popup::showSlotEndAnimation, 0.5f);
}

void Popup::showSlotEndAnimation(float) {
    if (collected)
        return;
    hideSlotShadow();
    slotMachine->setVisible(false);
    slots->setVisible(false);
    burst();
    audio()->playSoundEffectGroup("JackpotHit.wav");
    audio()->playSoundEffectGroup("JackpotHitVO.wav");
    play(slotsEnd, &Popup::countPrize);
}

void Popup::countPrize() {
    if (collected)
        return;
    burst();
    audio()->playSoundEffectGroup("FallingCoins.wav", 1, 1, true);
    slotsEnd->setVisible(false);
    if (auto* frame = mainLayout->getCCBLayerChildByTag(designFrameTag))
        frame->setVisible(true);
    if (headerLabel)
        headerLabel->setVisible(true);
    // Now the shadows frame the amount: wider, closer together and a little lower. At a scale of 1
    // their centres lie 48 above and 62 below the middle, which is half the gap of 110 shifted
    // down by 7.
    showSlotShadow({590, 20}, 110, -7);
    play(reelAnimation, nullptr);
    if (amountLabel)
        amountLabel->runAction(
            engine::Sequence::create({engine::DelayTime::create(getNumber(0, "IncreaseNumberAnimationDelay")),
                                      CallFunction::create(this, &Popup::startCounterSound),
                                      IncreaseNumberBy::create(static_cast<double>(winningJackpot->getPayout()),
                                                               getNumber(5, "IncreaseNumberAnimationDuration"), 0, this,
                                                               &Popup::convertToAmountString),
                                      CallFunction::create(this, &Popup::stopCounterSound)}));
    // The coins play a second time, and the end of their timeline brings the buttons. The counter
    // is not waited for, so its configured delay and duration should fit within that time.
    play(fallingCoins, &Popup::showButtons);
}

void Popup::showButtons() {
    if (collected)
        return;
    audio()->stopSoundEffect("FallingCoins.wav");
    audio()->playSoundEffectGroup("EndJackpotWin.wav");
    audio()->playSoundEffectGroup("AmazingVO.wav");
    getBackgroundMusicChannel()->stop();
    audio()->playSoundEffectGroup("EndMusic.wav");
    burst();
    reelAnimation->setVisible(false);
    for (Node* node : std::initializer_list<Node*>{closeButton, collectButton, collectCheckBoxLine})
        if (node)
            node->setVisible(true);
}

// Formats by the named display policy, so the look of the amount is set there and not here.
String* Popup::convertToAmountString(double value) {
    const String policy("GameShortCounterFeature");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}

void Popup::startCounterSound() {
    // The sound's id is kept so that stopCounterSound can end this one and leave the others
    // playing.
    if (configuration->getBool(true, "Game", "Popup", "Jackpot", "ShouldPlayCounterSound"))
        counterSound = audio()->playSoundEffectGroup(
            configuration->getCString("JackpotWinRotate.wav", "Game", "Popup", "Jackpot", "CounterSoundFileName"), 1, 1,
            true);
}

void Popup::stopCounterSound() {
    audio()->stopSoundEffect(counterSound);
}

// ---- Its end

void Popup::collectButtonClicked(engine::Object*) {
    // Must come before popupDismissed, which sets the flag: this way the win is shared once at
    // most, and only while the box is checked.
    if (shareChecked && shareDelegate && !collected)
        shareDelegate->shareGameJackpotWin();
    popupDismissed();
}

void Popup::collectCheckBoxClicked(engine::Object*) {
    // The tags lead from the content node down to the mark, one level each. If a level is missing,
    // the choice still changes but no mark is shown or hidden.
    constexpr int checkMark[] = {designFrameTag, 300, 8};
    shareChecked = !shareChecked;
    Node* mark = mainLayout->getCCBContentNode();
    for (const int tag : checkMark)
        mark = mark ? mark->getChildByTag(tag) : nullptr;
    if (mark)
        mark->setVisible(shareChecked);
}

void Popup::popupDismissed() {
    // Sets the flag and tells its old value in one step, so the payment below runs once. A further
    // call, such as a second press of the back key, goes straight to the base class.
    if (std::exchange(collected, true))
        return BaseGameEventPopupLayer::popupDismissed();
    // The reels may still be turning when the player collects, and braking them would carry the
    // show on.
    unschedule(&Popup::brakeSlotMachine);
    audio()->stopAllSoundEffectGroups(nullptr);
    getBackgroundMusicChannel()->stop();
    for (MenuItem* button : std::initializer_list<MenuItem*>{closeButton, collectButton, collectCheckBox})
        if (button)
            button->setEnabled(false);
    locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(collectButton,
                                                                            winningJackpot->getWinValue());
    audio()->playSoundEffectGroup("MoneyFlare.wav");
    trackWin();
    // The popup stays for the configured time so that the coins can reach the balance.
    dismissPopupAfter(locator()->getGUIConfiguration()->getFloat("Popups", "CollectingCoinsDuration"));
}

void Popup::popupClosed() {
    // After collecting, the sounds of the show have already been stopped, and stopping again would
    // cut off the one that goes with the coins.
    if (!collected)  // all popups were taken away
        audio()->stopAllSoundEffectGroups(nullptr);
    BaseGameEventPopupLayer::popupClosed();
}

// Describes the win by the spin that is active in the game's engine, so it has to be called while
// that spin is still there. Without an engine or a spin nothing is reported.
void Popup::trackWin() const {
    const auto* engine = locator()->getControllers()->getGameZoneLauncher()->findGameplayEngine();
    const auto* spin = engine ? engine->getActiveCallback() : nullptr;
    if (!spin)
        return;
    // The zone recorded with the spin goes before the engine's own, and with neither the id is
    // sent as 0.
    const auto* zone = spin->getPlayerZone() ? spin->getPlayerZone() : engine->getPlayerZone();
    auto* fields = engine::Dictionary::create();
    const auto add = [&](const char* name, const std::string& value) {
        fields->setObject(String::create(value), name);
    };
    add("GameId", std::to_string(zone ? zone->getZoneId() : 0));
    add("Lines", std::to_string(spin->getBetLines()));
    // Trailing zeros are dropped: a bet of 2.50 is sent as 2.5.
    add("Bet", engine::format("%g", spin->getBet()));
    add("WinValue", std::to_string(static_cast<long long>(winningJackpot->getWinValue())));
    add("GameBetMultiplier", std::to_string(spin->getGameBetMultiplier()));
    add("Type", "Jackpot");
    // Name, cycle and spin id may be missing, and then their fields are left out rather than sent
    // empty.
    if (winningJackpot->getName())
        fields->setObject(winningJackpot->getName(), "Name");
    if (winningJackpot->getCycleId())
        fields->setObject(winningJackpot->getCycleId(), "WinId");
    if (spin->getGuid())
        fields->setObject(spin->getGuid(), "spin_id");
    locator()->getVizidTracker()->trackEvent("special_win", fields);
}
