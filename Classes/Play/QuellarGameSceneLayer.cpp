#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/App/Device/DeviceTypeRulePolicy.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/Screens/GUIManager.h"
#include "Classes/App/Sound/AudioEngine.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/BoosterMultiplier/ExtraWinDisplay.h"
#include "Classes/Features/Challenges/ChallengesInGameNodeController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsVisualPolicy.h"
#include "Classes/Features/Jackpots/JackpotLayer.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/VIPStatus/VIPCounterLayer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/HUD/TopInfoBarLayer.h"
#include "Classes/Lobby/OpeningGames/GameZoneLauncher.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Play/Bars/GameControlBarLayer_Phone.h"
#include "Classes/Play/Bars/GameControlBarLayer_Unified.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"
#include "Classes/Resources/ResourcePackWrapper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/FileUtils.h"

using engine::Array;
using engine::Dictionary;
using engine::Label;
using engine::Layer;
using engine::String;

namespace {

constexpr double secondsToInitialize = 1;

/// The pages of a game's layout.
enum Page { GamePage, ControlBarPage, InfoPage, ForegroundOrAutoplayPage };

enum Order {
    Game = 1,
    Foreground = 3,
    ControlBar = 4,
    Info = 5,
    BetMeter = 900,
    UnifiedControlBar = 1000,
    SocialPoints = 1100
};

bool isTablet() {
    return locator()->getDeviceTypeRulePolicy()->isTablet();
}

}  // namespace

QuellarGameSceneLayer::QuellarGameSceneLayer() = default;
QuellarGameSceneLayer::~QuellarGameSceneLayer() = default;

// ---- The life of the game

bool QuellarGameSceneLayer::init(GameController* controller) {
    gameController = controller;
    gameplay = controller->getGameplay();
    setConfiguration(controller->getGameConfiguration());
    if (!GameMusicSceneLayer::init())
        return false;
    gameplayEngine = GameplayEngineImpl::create(this);
    gameplayEngine->setGameplay(gameplay);
    gameplayEngine->setConfiguration(getConfiguration());
    gameplayEngine->initialize();
    controller->setGameplayEngine(gameplayEngine);
    initBackgroundMusic();
    scheduleOnce(&QuellarGameSceneLayer::notifyGameInitialized, secondsToInitialize);
    getConfiguration()->getRuntimeMarkersDictionary()->setObject(String::create(getGamePrefix()), "game.prefix");
    gameplayEngine->setAllowToReduceAutoPlayRounds(!controlBarUseUnifiedDesign() &&
                                                   !areInfiniteAutoplayRoundsEnabled());

    auto* zone = gameplay->getStrongGameZone();
    resourcePackVersion = zone->getDownloadedResourcePackVersion(true);
    auto* debugging = locator()->getControllers()->getDebugInfoController();
    debugging->registerLocalFlag(
        "BackgroundMusicUsesStates", this, [this] { return backgroundMusicUsesStates(); }, nullptr);
    debugging->setDebugInfo("AssetsVersion", resourcePackVersion, this);
    if (controlBarUseUnifiedDesign() ||
        getConfiguration()->getBool(false, "Game", "Initialize", "fixed number of cards"))
        fixNumOfCards();
    locator()->getGameEngine()->getPlayLotteryService()->initWithGameZone(zone);
    setLastCongratulatoryWinMessage(String::create());
    return true;
}

void QuellarGameSceneLayer::uninitialize() {
    unscheduleAllSelectors();
    GameMusicSceneLayer::uninitialize();
    if (gameController)
        gameController->setGameplayEngine(nullptr);
    if (gameplayEngine)
        gameplayEngine->unsubscribeAllGameplayEvents();
}

// ---- The GUI

Array* QuellarGameSceneLayer::getAtlasDescriptorTags() const {
    auto* tags = GameMusicSceneLayer::getAtlasDescriptorTags();
    if (!tags)
        tags = Array::create();
    tags->addObjectsFromArray(getConfiguration()->getJoinedArray(nullptr, "Game", "AtlasDescriptorTags"));
    if (!isTablet())
        tags->addObject(String::create("game_control_bar_phone"));
    return debug_logTags(tags, __func__, "Classes/Play/QuellarGameSceneLayer");
}

GameControlBarLayer* QuellarGameSceneLayer::createControlBar() const {
    if (controlBarUseUnifiedDesign())
        return GameControlBarLayer_Unified::create("violet");
    return isTablet() ? GameControlBarLayer_Tablet::create() : GameControlBarLayer_Phone::create();
}

engine::Node* QuellarGameSceneLayer::getAutoplayPanelContentNode() const {
    return controlBar ? controlBar->getChildByTag(36) : nullptr;
}

engine::Node* QuellarGameSceneLayer::getAutoplayPanel() const {
    const auto* content = getAutoplayPanelContentNode();
    return content ? content->getChildByTag(1) : nullptr;
}

void QuellarGameSceneLayer::createGUI() {
    GameMusicSceneLayer::createGUI();
    subscribeGameplayEvents();
    locator()->getActivePlayerService()->addListener(this);
    locator()->getPurchaseTransactionManager()->addObsever(this);
    locator()->getExtraXpService()->addListener(this);
    listenToCampaign(true);
    setShouldListenToSwipeGesture(true);

    layerGame = Layer::create();
    socialPointsLayer = Layer::create();
    addChild(socialPointsLayer, SocialPoints);
    interfaceProvider =
        InterfaceProviderFactory::create(getConfiguration()->getString(nullptr, "Game", "InterfaceFileName"),
                                         getConfiguration()->getString(nullptr, "Game", "InterfaceType"));
    controlBar = createControlBar();
    controlBar->setDataSource(this);
    controlBar->setDelegate(this);
    foregroundLayer = Layer::create();
    infoLayer = Layer::create();
    createSocialCashbackBar();
    createTournamentBar();
    createSuggestedBar();
    if (interfaceProvider)
        layOutPages();
    createJackpotLayer();
    createExtraWinDisplay();
    findInfoLabels();
    setInfoLayerVisible(false);
    if (getTopInfoBarLayer())
        getTopInfoBarLayer()->enableLevelUpBlitzTicker();
    assignLocalizedStringsToChildLabels();
    locator()->getControllers()->getDebugInfoController()->registerLocalFlag(
        "ControlBarVisible", this, [this] { return isControlBarVisible(); },
        [this](bool visible) { setControlBarVisible(visible); });
    onDynamicAdFloatingIconStarted(nullptr);
    updateBetControlButtons();
}

void QuellarGameSceneLayer::createSuggestedBar() {
    if (!isSuggestedBarEnabled())
        return;
    suggestedBar = SuggestedBar::create();
    suggestedBar->setGameController(gameController);
    suggestedBar->setDelegate(this);
}

/// Makes a bar that reaches beyond both sides of a narrow screen as wide as the screen.
static void fitToWidth(engine::Node* bar, float width) {
    const float beyond = -bar->getPositionX();
    if (beyond <= 0)
        return;
    bar->setScale(bar->getScale() * width / (width + 2 * beyond));
    bar->setPositionX(0);
}

void QuellarGameSceneLayer::layOutPages() {
    constexpr int jsonLayout = 0, sceneLayout = 1;
    const bool isUnified = controlBarUseUnifiedDesign();
    const bool hasLastPage = interfaceProvider->doesPageExist(ForegroundOrAutoplayPage);
    const int type = interfaceProvider->getType();
    auto* tabletBar = isTablet() ? engine::cast<GameControlBarLayer_Tablet>(controlBar.getObject()) : nullptr;
    const bool hasAutoplayPage = !isUnified && type == jsonLayout && hasLastPage;
    if (tabletBar && hasAutoplayPage) {
        auto* panel = Layer::create();
        interfaceProvider->layoutPage(ForegroundOrAutoplayPage, panel, 1);
        tabletBar->setAutoplayLayer(panel, true);
    }
    interfaceProvider->layoutPage(GamePage, layerGame, 1);
    interfaceProvider->layoutPage(InfoPage, infoLayer, 1);
    if (!isUnified) {
        interfaceProvider->layoutPage(ControlBarPage, controlBar, 1);
        if (type == sceneLayout)
            fitToWidth(controlBar, getContentSize().width);
    }
    if (type == sceneLayout && hasLastPage)
        interfaceProvider->layoutPage(ForegroundOrAutoplayPage, foregroundLayer, 1);
    if (tabletBar && !hasAutoplayPage && getAutoplayPanel()) {
        tabletBar->setAutoplayLayer(getAutoplayPanel(), false);
        tabletBar->setIgnoreAutoplayLayerVisibilityWhileEnablingAutoplayPanelButtons(true);  // it is always seen
    }
    addChild(layerGame, Order::Game);
    if (suggestedBar)
        addChild(suggestedBar, BetMeter);
    addChild(controlBar, isUnified ? UnifiedControlBar : ControlBar);
    addChild(infoLayer, Info);
    addChild(foregroundLayer, Foreground);
}

template <class T>
T* QuellarGameSceneLayer::findInInfoLayer(int tag, const Array* tagPath) const {
    auto* node = engine::cast<T>(infoLayer->getChildByTag(tag));
    return node || !tagPath ? node : engine::cast<T>(NodeUtils::getChildByTagPath(infoLayer, tagPath));
}

void QuellarGameSceneLayer::findInfoLabels() {
    infoLabel = findInInfoLayer<Label>(1, getInfoLabelTagPath());
    multiplierLabel = findInInfoLayer<Label>(2, getMultiplierLabelTagPath());
    freeSpinsLabel = findInInfoLayer<Label>(3, getFreeSpinsLabelTagPath());
    totalWinLabel = findInInfoLayer<Label>(4, getTotalWinLabelTagPath());
    multiplierBackground = findInInfoLayer<engine::Sprite>(5, getMultiplierBackgroundTagPath());
}

void QuellarGameSceneLayer::updateGUI() {
    GameMusicSceneLayer::updateGUI();
    if (getTopInfoBarLayer())
        getTopInfoBarLayer()->showBackButton();
    if (!gameplayEngine->isUIEnabled())
        deactivateUI();
    const String nothing("0");
    controlBar->updateWin(&nothing);
    extraWinDisplay->setFlyingSrcPoint(getCenterPointForExtraXpInfoLabelAnimation());
    extraWinDisplay->setFlyingDstNode(controlBar->getWinAmountLabel());
    if (auto* bar = engine::cast<GameControlBarLayer_Phone>(controlBar.getObject());
        bar && gameplayEngine->isAutoplayEnabled())
        bar->showAutoPlayPanel(true);
    updateFastPlay();
    if (jackpotLayer)
        jackpotLayer->showSuitableTooltip();
    if (getTournamentBar())
        getTournamentBar()->setExtended(controlBarUseUnifiedDesign());
    placeSocialCashbackBar();
}

void QuellarGameSceneLayer::deleteGUI() {
    unsubscribeGameplayEvents();
    locator()->getActivePlayerService()->removeListener(this);
    locator()->getPurchaseTransactionManager()->removeObsever(this);
    locator()->getExtraXpService()->removeListener(this);
    listenToCampaign(false);
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    setTournamentBar(nullptr);
    jackpotLayer = nullptr;
    if (getTopInfoBarLayer())
        getTopInfoBarLayer()->disableLevelUpBlitzTicker();
    GameMusicSceneLayer::deleteGUI();
}

void QuellarGameSceneLayer::setControlBarVisible(bool visible) {
    if (controlBar)
        controlBar->setVisible(visible);
    if (getSocialCashbackBar())
        getSocialCashbackBar()->setVisible(visible && controlBarUseUnifiedDesign());
}

JackpotLayer* QuellarGameSceneLayer::getJackpotLayer() const {
    return jackpotLayer;
}

String* QuellarGameSceneLayer::getUnifiedBarSkinName() const {
    auto* usual = locator()->getGUIConfiguration()->findString("Game", "ControlBar", "UnifiedBarSkinByDefault");
    return getConfiguration()->getString(usual, "Game", "ControlBar", "UnifiedBarSkinName");
}

// ---- On and off the screen

void QuellarGameSceneLayer::onEnter() {
    GameMusicSceneLayer::onEnter();
    gameplayEngine->initMultiplierFeatureIfNeedTo();
    createChallengesIndicator();
}

void QuellarGameSceneLayer::onEnterTransitionDidFinish() {
    GameMusicSceneLayer::onEnterTransitionDidFinish();
    auto* round = gameplay->getCurrentRound();
    if (round && round->getBonusCompleted() && round != roundWithPaidBonus) {
        roundWithPaidBonus = round;  // it pays once, however often the player comes back in this round
        if (!lastBonusHadShareCheckbox)
            showTicker(TickerEvent::bonusCompleted(round->getBonusWinCount()), getBonusShareCouponName(),
                       getBonusPublishCouponAtlasDescriptorTag());
        settleBonusWin();
    }
    gameplayEngine->executeMaxBetEventIfNeedTo();
    showVIPExtentionPopupIfNeedTo();
    updateMaxBetIndicator();
}

void QuellarGameSceneLayer::settleBonusWin() {
    const double win = gameplayEngine->getBonusWinValue();
    locator()->getActivePlayerService()->increasePlayerBalance(win);
    animateBonusWinUpdate();
    dispatchFinishEvent(QuellarGameEventManager::sharedManager()->BONUS_HANDLE_FINISHED,
                        String::createWithFormat("%.0f", win));
}

bool QuellarGameSceneLayer::keyBackClicked() {
    if (locator()->getGUIManager()->getPopupsInQueueNumber() > 0 || !gameplayEngine->isUIEnabled())
        return true;
    if (isPayTableVisible())
        switchPayTableVisibility();
    else
        goBackToLobby();
    return true;
}

void QuellarGameSceneLayer::goBackToLobby() {
    if (std::exchange(leavingGame, true))
        return;
    const StrongPointer<QuellarGameSceneLayer> kept = this;  // another game may take its place at once
    const auto* launcher = locator()->getControllers()->getGameZoneLauncher();
    const bool switches = launcher->getUnlockedGameZone();
    const auto tellTournamentBar = [this](GameTournamentBar_NavigationState state) {
        if (getTournamentBar())
            getTournamentBar()->setNavigationState(state);
    };
    tellTournamentBar(GameTournamentBar_NavigationState::ToLobby);
    auto* messages = locator()->getDynamicPopupsGameplayVisualPolicy();
    messages->disablePendingMessages();
    GameMusicSceneLayer::goBackToLobby();
    if (switches && launcher->getGameController() == getGameController()) {
        leavingGame = false;  // it is the unlocked game itself: the player stays, and can leave later
        tellTournamentBar(GameTournamentBar_NavigationState::InGame);
    }
    messages->enablePendingMessages(DynamicPopupsGameplayVisualPolicy::ProcessType::Normal);
}

// ---- Swipes that spin

float QuellarGameSceneLayer::getSwipeGestureMinimumDeltaX() const {
    return static_cast<float>(locator()->getDeviceTypeRulePolicy()->getDpi()) * (isTablet() ? 0.04f : 0.03f);
}

void QuellarGameSceneLayer::layerWasSwiped(Direction direction, engine::Touch* touch) {
    if (isPayTableVisible() || !gameplayEngine->isUIEnabled() || gameplayEngine->isAutoplayEnabled())
        return;
    const auto* place = getSpinSwipeSensitiveNode();
    if (place && place->isTouchInside(touch) && isLayerWasSwipedForPlay(direction))
        play();
}

// ---- The game

ResourceProvider* QuellarGameSceneLayer::getResourceProvider() const {
    return locator()->getResourceProvider();
}

const char* QuellarGameSceneLayer::getZoneName() const {
    const auto* zone = gameplay ? gameplay->getStrongGameZone() : nullptr;
    return zone && zone->getName() ? zone->getName()->getCString() : "NULL";
}

PlayerZoneData* QuellarGameSceneLayer::getPlayerZoneData() const {
    const auto* spin = gameplayEngine->getActiveCallback();
    if (spin && spin->getPlayerZone())
        return spin->getPlayerZone()->getPlayerZoneData();
    const auto* data = gameplay->getGameplayData();
    const auto* zone = gameplayEngine->hasIncompleteState() && data ? data->getPlayerZone() : nullptr;
    return zone ? zone->getPlayerZoneData() : nullptr;
}

String* QuellarGameSceneLayer::lazyGamePrefix() const {
    return getConfiguration()->getString(nullptr, "Game", "game prefix");
}

const char* QuellarGameSceneLayer::getGamePrefix() const {
    const auto* prefix = lazyAssignmentFunc(gamePrefix, this, &QuellarGameSceneLayer::lazyGamePrefix).getObject();
    return prefix ? prefix->getCString() : "";
}

bool QuellarGameSceneLayer::lazyInfiniteAutoplayRoundsEnabled() const {
    return getConfiguration()->getBool(false, "Game", "InfiniteAutoplayRoundsEnabled");
}

bool QuellarGameSceneLayer::areInfiniteAutoplayRoundsEnabled() const {
    return lazyAssignmentFunc(infiniteAutoplayRoundsEnabled, this,
                              &QuellarGameSceneLayer::lazyInfiniteAutoplayRoundsEnabled);
}

int QuellarGameSceneLayer::gameEnginePolicyGetMegaWinMinMultiplier() {
    return getConfiguration()->getInt(0, "Game", "Policy", "MinMegaWinMultiplier");
}

float QuellarGameSceneLayer::getTimePassedSinceRoundStarted() const {
    return static_cast<float>(engine::Clock::seconds() - roundStartTime);
}

String* QuellarGameSceneLayer::getAudioFileName(const char* key) const {
    return getConfiguration()->getString(nullptr, "Game", "Audio", key);
}

bool QuellarGameSceneLayer::doesFileExist(const char* path) const {
    const auto* folder = getResourceProvider()->getGameZoneResourcesPackFolder(gameplay->getStrongGameZone());
    return folder &&
           engine::FileUtils::sharedFileUtils()->isFileExist(engine::format("%s/%s", folder->getCString(), path));
}

// ---- Names of the pay table

void QuellarGameSceneLayer::buildPayRuleDictionaries() const {
    payRuleToIconName = Dictionary::create();
    iconNameToPayRule = Dictionary::create();
    const auto* data = gameplay->getGameplayData();
    const auto* table = data ? data->getPayTable() : nullptr;
    for (std::size_t index = 0; table && index < table->count(); ++index) {
        const auto* item = table->at<PayTableItem>(index);
        if (!item)
            return;
        const std::string icon(TextView(item->getItem())), rule(TextView(item->getName()));
        engine::log("[PayTableItem id:%d count:%d item:'%s' name:'%s', value:%d, unLockItems:%d]", item->getId(),
                    item->getCount(), icon.c_str(), rule.c_str(), item->getValue(), item->getUnLockItems());
        payRuleToIconName->setObject(item->getItem(), rule);
        iconNameToPayRule->setObject(item->getName(), icon);
    }
}

Dictionary* QuellarGameSceneLayer::getPayRuleToIconNameDictionary() const {
    if (!payRuleToIconName)
        buildPayRuleDictionaries();
    return payRuleToIconName;
}

Dictionary* QuellarGameSceneLayer::getIconNameToPayRuleDictionary() const {
    if (!iconNameToPayRule)
        buildPayRuleDictionaries();
    return iconNameToPayRule;
}

String* QuellarGameSceneLayer::getIconNameByPayRule(const String* payRule) const {
    return payRule ? getPayRuleToIconNameDictionary()->get<String>(payRule->getText()) : nullptr;
}

String* QuellarGameSceneLayer::getPayRuleByIconName(const String* iconName) const {
    return iconName ? getIconNameToPayRuleDictionary()->get<String>(iconName->getText()) : nullptr;
}

int QuellarGameSceneLayer::paytableValueForItem(const String* iconName, int count) const {
    const auto* data = gameplay->getGameplayData();
    if (!iconName || !data || !data->getPayTable())
        return 0;
    for (const auto* item : data->getPayTable()->all<PayTableItem>())
        if (item->getCount() == count && iconName->isEqual(item->getItem()))
            return item->getValue();
    return 0;
}
