#pragma once

#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"
#include "Classes/GUI/NodeControllers/CheckboxWrapper.h"
#include "Classes/GUI/Scenes/GameBonusSceneDelegate.h"
#include "Classes/HUD/TopInformationBarSceneLayer.h"
#include "Classes/Model/Rounds/Gameplay.h"
#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Classes/Utils/Configuration/GameSetting.h"
#include "Classes/Utils/Nodes/FrameAnimationInfo.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

class GameController;
class SettleBonusResult;

/// The base of all bonus games.
///
/// The server has decided the whole game with the spin that won it: steps with options, of which some are marked. The
/// scene only shows that, whatever the player touches, and settles each pick. At the end the win goes into the round.
///
/// A game builds its pages in createGUI(), with addPage(), and ends with exitGame(). Its settings stand in the section
/// "Bonus" of its configuration: GAME_SETTING reads values, BONUS_SOUND sounds, BONUS_TEXT texts, BONUS_NODE finds
/// nodes.
class BaseGameBonusSceneLayer : public TopInformationBarSceneLayer {
public:
    BaseGameBonusSceneLayer();
    ~BaseGameBonusSceneLayer() override;
    using TopInformationBarSceneLayer::init;
    /// False for a game without a bonus configuration.
    virtual bool init(GameController* newController);

    // ---- What is played

    GameController* getController() const;
    void setController(GameController* newController);
    GameBonusSceneDelegate* getDelegate() const { return delegate.getInterface(); }
    void setDelegate(GameBonusSceneDelegate* newDelegate) { delegate = newDelegate; }
    /// The bonus configuration; never null after init().
    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)
    PLAIN_OBJECT(::Gameplay, Gameplay)
    PLAIN_OBJECT(engine::Array, SelectionBonus)  // the steps, in the server's order
    PLAIN_OBJECT(ZuvPlayer, Player)              // of the last answer, until the game ends
    PLAIN_VALUE(int, BonusMultiplier, 0)         // of the round; 0 for none
    PLAIN_VALUE(int, ScatterMultiplier, 0)
    PLAIN_VALUE(double, WinValue, 0)  // so far, before bet and multipliers

    // ---- Picks

    /// Tells the server, and doesn't wait for its answer. False when there is none to come.
    bool settleBonus(long lotteryId, int stepIndex);
    virtual void onSettleBonusResponseReceived(SettleBonusResult* result) { handleSettleBonusResponse(result); }
    virtual void handleSettleBonusResponse(SettleBonusResult* result);
    virtual void savePlayer(SettleBonusResult* result);
    /// The balance stays as it is shown.
    virtual void updateAndProcessActivePlayer();
    /// Then there are no picks.
    virtual bool isOfflineAndNotSemiOfflineMode() const;

    // ---- The win

    virtual double calculateWinSum() const { return calculateMultipliedWinValue(getWinValue()); }
    /// Per line.
    double getBetValue() const;
    /// With the bet and the round's multipliers.
    double calculateMultipliedWinValue(double value) const;

    // Texts of a summary page.
    virtual engine::String* constructWinValue() { return formatWin(calculateWinSum()); }
    virtual engine::String* constructWinCalculateValue() { return engine::String::create(); }
    virtual engine::String* constructWinCalculateDescriptionValue();
    virtual engine::String* constructTotalWinValue() { return formatWin(getWinValue()); }
    virtual engine::String* constructBetValue();
    virtual engine::String* constructWinResultValue() { return formatWin(calculateWinSum()); }
    /// Large numbers as games show them.
    engine::String* formatWin(double value);

    // ---- The end

    /// Back to the game with the win.
    void exitGame();
    virtual void onGameCompleted() {}

    GAME_SETTING(engine::Array*, getShareCheckboxTagPath, getTagPath,
                 engine::Array::create({engine::Integer::create(29102), engine::Integer::create(29103)}), "Bonus",
                 "ShareCheckboxTagPath")
    GAME_SETTING(bool, shareCheckboxIsPreChecked, getBool, false, "Bonus", "ShareCheckboxPreChecked")
    /// How much of the check box takes touches.
    GAME_SETTING(float, getShareCheckboxSensitivity, getFloat, 1, "Bonus", "ShareCheckboxSensitivity")
    /// Finds the check box in a summary page, where it has one.
    void locateShareCheckbox(const engine::Node* page);
    void onShareCheckboxLocated(engine::Node* node, bool preChecked);
    virtual void onShareCheckboxStateChanged(CheckboxWrapper*) {}

    // ---- Options. Whether one is marked, the server says, or the game where it has shown it

    static GameLottery* searchSelectedLottery(const engine::Array* options);
    static engine::Array* searchSelectedLotteries(const engine::Array* options);
    static GameLottery* searchNextUnselectedLottery(const engine::Array* options);
    static GameLottery* searchAndDeleteNextUnselectedLottery(engine::Array* options);
    static engine::Array* searchUnselectedLotteries(const engine::Array* options);
    static GameLottery* searchSelectedByServerGameLottery(const BonusStep* step);
    static void swapLotteries(engine::Array* options, GameLottery* one, GameLottery* other);

    // ---- Steps. One that was played, perhaps before a restart, has a selected option

    int getStepsCount() const { return getSelectionBonus() ? static_cast<int>(getSelectionBonus()->count()) : 0; }
    /// Null beyond the last one.
    BonusStep* getStep(int index) const;
    /// -1 for none of them.
    int getStepIndex(const BonusStep* step) const;
    /// -1 for none of its options.
    static int getOptionIndex(const BonusStep* step, const GameLottery* option);
    static bool wasPlayed(const BonusStep* step);
    /// Null when all were played.
    BonusStep* searchNextUnplayedStep() const;
    /// In games with one pick for each step: whether this one leads to the next step. Anything else ends the game.
    virtual bool leadsOn(const GameLottery* option) const { return option && option->isMultiplier(); }
    /// The same games: whether an earlier visit has made the last pick, or one that has ended the game.
    bool wasLastPickMade() const;

    // ---- Pages

    virtual AbstractInterfaceProvider* getInterfaceProvider() const { return interfaceProvider; }
    virtual void setInterfaceProvider(AbstractInterfaceProvider* provider) { interfaceProvider = provider; }
    /// Null for a game without a layout.
    virtual AbstractInterfaceProvider* createInterfaceProvider();
    void layoutPage(int page, engine::Node* target, float scale = 1);
    /// Shows a page of the layout in a layer of its own.
    BaseLayer* addPage(int page, int zOrder);

    /// Degrees from one place to the other, for a picture that looks up.
    static float calculateFaceRotationAngle(engine::Point from, engine::Point to);
    static float calculateFaceRotationAngle(const engine::Node* from, const engine::Node* to);
    static void showLayerScaleAppearAnimation(engine::Node* layer, float delay);

    // ---- Sounds

    void playSoundEffect(const engine::String* name, float delay = 0, bool loop = false) const;
    void playSoundEffect(const char* name, float delay = 0, bool loop = false) const;
    void playNonRepeatabeSoundEffect(const engine::String* name) const { playSoundEffect(name); }
    void stopSoundEffect(const engine::String* name) const;

    // ---- Animations of frames; a name has a placeholder for the frame's number

    engine::Sprite* addFramesAnimation(engine::Layer* layer, engine::Point position, engine::String* name,
                                       int framesCount, float updateInterval, float delay, bool repeatForever,
                                       int zOrder, bool reverse = false, float scale = 1, int startIndex = 0,
                                       bool flipHorizontally = false);
    engine::Sprite* addFramesAnimation(FrameAnimationInfo* info);
    engine::Sprite* getAnimationSprite(const engine::String* name, int index);

    // ---- What the screen's bases ask

    engine::Array* getAtlasDescriptorTags() const override;
    int getBackgroundMusicChannelPriority() const override { return 5; }
    void createGUI() override;
    void deleteGUI() override;
    void onEnter() override;
    void onExit() override;

protected:
    /// Keys of texts that tell which multipliers the round has.
    struct MultiplierTexts {
        const char *both, *scatter, *bonus, *none;
    };
    engine::String* describeMultipliers(const MultiplierTexts& keys) const;
    // The same with a game's name in front of the keys, which follow one of these patterns.
    engine::String* describeMultipliers(const char* game, const MultiplierTexts& endings) const;
    static constexpr MultiplierTexts congratsFormula{"_Bonus_CongratsFormula_ScatterBonus",
                                                     "_Bonus_CongratsFormula_Scatter", "_Bonus_CongratsFormula_Bonus",
                                                     "_Bonus_CongratsFormula_Normal"};
    static constexpr MultiplierTexts congratsCalculation{
        "_bonus_congrats_calcDesc_scatterBonusMult", "_bonus_congrats_calcDesc_scatterMult",
        "_bonus_congrats_calcDesc_bonusMult", "_bonus_congrats_calcDesc_regular"};
    /// The same with the configuration's texts, from "FormulaNormalLocalizationKey" on; here 1 multiplies nothing.
    engine::String* describeMultipliersAsConfigured() const;
    /// The game goes on with them once the bonus is over.
    void giveFreeRounds(int count) const;
    /// An earlier visit has played it to its end, and left before the summary.
    bool isBonusSettled() const { return getGameplay() && getGameplay()->getIsBonusSetteled(); }
    /// Tells the player when there are no picks, and answers whether that is so.
    bool refusesPicks();
    static void logSelectedLottery(const GameLottery* option);

    /// Null or another kind of node is nothing to press.
    template <class Self>
    static void bindButton(engine::Node* button, std::type_identity_t<Self>* target,
                           void (Self::*action)(engine::Object*)) {
        if (auto* item = engine::cast<engine::MenuItem>(button))
            item->setTarget(target, action);
    }
    // Null is nothing to change.
    static void showPage(engine::Node* page);
    static void hidePage(engine::Node* page);
    static void setText(engine::Node* label, const engine::String* text);
    /// Counts a label up from a number by an amount, in whole numbers.
    static void countUp(engine::Node* label, double from, double by, float duration, float delay = 0) {
        if (label)
            label->runDelayedAction(IncreaseNumberBy::create(by, duration, from), delay);
    }
    /// The same with an operation of the game that makes the texts.
    template <class Self>
    static void countUp(engine::Node* label, double from, double by, float duration, Self* game,
                        engine::String* (Self::*format)(double), float delay = 0) {
        if (label)
            label->runDelayedAction(IncreaseNumberBy::create(by, duration, from, game, format), delay);
    }

    /// For BONUS_NODE.
    template <class T, class... Keys>
    T* findNode(const engine::Node* container, const char* containerName, const Keys&... keys) const {
        const char* const path[] = {keys...};
        return NodeUtils::getLayoutNode<T>(path[sizeof...(Keys) - 1],
                                           getConfiguration()->getTagPath(nullptr, "Bonus", keys...), container,
                                           containerName);
    }
    /// For BONUS_TEXT.
    engine::String* findText(const char* key, const char* missing) const;

private:
    void shareCheckboxChanged(engine::Object* wrapper);

    StrongPointer<CheckboxWrapper> shareCheckbox;
    StrongPointer<AbstractInterfaceProvider> interfaceProvider;
    WeakPointer<GameController> controller;
    WeakInterface<GameBonusSceneDelegate> delegate;
    std::int64_t settlingRequest = 0;  // the last one that the server has answered
    bool hasEnded = false;
};

/// A page of the game, in a layer that it adds. Games may answer another one.
#define BONUS_PAGE(Name)                           \
    virtual engine::Layer* get##Name() const {     \
        return stored##Name;                       \
    }                                              \
    virtual void set##Name(engine::Layer* layer) { \
        stored##Name = layer;                      \
    }                                              \
                                                   \
private:                                           \
    StrongPointer<engine::Layer> stored##Name;     \
                                                   \
public:

/// A GAME_NODE by its keys in the section "Bonus".
#define BONUS_NODE GAME_NODE

/// The name of a sound file at "Bonus"/"Audio", or null.
#define BONUS_SOUND(getter, key) GAME_SETTING(engine::String*, getter, getString, nullptr, "Bonus", "Audio", key)

/// A text in the player's language: `BONUS_TEXT(FormulaNormal, "")` declares getLocalizedString_FormulaNormal(). Its
/// key stands at "Bonus"/"LocalizationKeys"/"FormulaNormalLocalizationKey".
#define BONUS_TEXT(Name, missing)                                                                           \
    virtual engine::String* getLocalizedString_##Name() const {                                             \
        return localized##Name.isRead() ? localized##Name.get()                                             \
                                        : localized##Name.keep(findText(#Name "LocalizationKey", missing)); \
    }                                                                                                       \
                                                                                                            \
private:                                                                                                    \
    GameSetting<engine::String*> localized##Name;                                                           \
                                                                                                            \
public:
