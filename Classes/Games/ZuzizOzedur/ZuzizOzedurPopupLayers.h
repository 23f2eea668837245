#pragma once

#include "Classes/GUI/Popups/BaseGameEventPopupLayer.h"
#include "Classes/Utils/Configuration/GameSetting.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Objects/Properties.h"

class CCBLayer;

/// What the popups of the genie's palace share: a layout from a section of the game's configuration, below "Game" and
/// "Popup". They stay until they have shown everything.
class ZuzizOzedurPopupLayer : public BaseGameEventPopupLayer {
public:
    ZuzizOzedurPopupLayer();
    ~ZuzizOzedurPopupLayer() override;

    /// The game's.
    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)
    virtual const char* getSection() const = 0;
    engine::Node* getContentLayer() const;
    engine::Array* getAtlasDescriptorTags() const override;

protected:
    using BaseGameEventPopupLayer::init;
    bool init(QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate);
    /// Nodes of the layout by their keys, "Box1Layer" and so on. A missing one is the end.
    template <class T>
    std::vector<T*> findNodes(const char* format, int count) const;
    void playSound(const engine::String* name, float delay = 0) const;

private:
    StrongPointer<CCBLayer> ccbLayer;
};

/// The player tries the key of the round. The right one opens the chest, whose coins count up.
class ZuzizOzedurJackpotPopupLayer : public ZuzizOzedurPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ZuzizOzedurJackpotPopupLayer)
    using ZuzizOzedurPopupLayer::init;
    /// The first key is 0.
    bool init(int key, bool wins, double value, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate);

    const char* getSection() const override { return "Jackpot"; }
    PLAIN_VALUE(int, KeyType, 0)
    PLAIN_FLAG(Win, false)
    PLAIN_VALUE(double, WinValue, 0)
#define JACKPOT_SETTING(Type, getter, read, missing, ...) \
    GAME_SETTING(Type, getter, read, missing, "Game", "Popup", "Jackpot", __VA_ARGS__)
    JACKPOT_SETTING(engine::String*, getDummyTimeline, getString, engine::String::create("Default Timeline"),
                    "DummyTimeline")
    JACKPOT_SETTING(engine::String*, getCashbackTimeline, getString, engine::String::create("Default Timeline"),
                    "CashbackTimeline")
    JACKPOT_SETTING(float, getStartCashbackAppearing, getFloat, 0.5f, "StartCashbackAppearing")
    /// In the key's layer.
    JACKPOT_SETTING(engine::Array*, getWinLabelTagPath, getTagPath,
                    engine::Array::create({engine::String::create("2"), engine::String::create("5"),
                                           engine::String::create("1")}),
                    "WinLabelTagPath")
#undef JACKPOT_SETTING
#define JACKPOT_SOUND(Name) \
    GAME_SETTING(engine::String*, getSound##Name, getString, nullptr, "Game", "Features", "Jackpot", "Audio", #Name)
    JACKPOT_SOUND(JackpotKeyShowPopup)
    JACKPOT_SOUND(JackpotWrongKey)
    JACKPOT_SOUND(JackpotCorrectKeySequence)
    JACKPOT_SOUND(JackpotWon)
#undef JACKPOT_SOUND
    engine::String* formatAccumulatedCashbackValue(double value);

    void popupPresentationFinished() override;
    void startAnimation(float = 0);
};

/// What the genie grants.
enum class ZuzizOzedurFeatureSelectionType { TotalBetMultiplier, Bonus, ScatterRounds };

/// The player opens one of three boxes. It has what the server has chosen, and the others have the rest.
class ZuzizOzedurFeatureSelectionPopupLayer : public ZuzizOzedurPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ZuzizOzedurFeatureSelectionPopupLayer)
    using ZuzizOzedurPopupLayer::init;
    bool init(ZuzizOzedurFeatureSelectionType type, QuellarGameConfiguration* game,
              GameEventPopupLayerDelegate* delegate);

    const char* getSection() const override { return "FeatureSelection"; }
    std::vector<engine::Node*> getBoxes() const;
    std::vector<engine::MenuItem*> getButtons() const;
#define BOX_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "Popup", "FeatureSelection", key)
    BOX_SETTING(engine::String*, getBoxAppearingTimeline, getString, nullptr, "BoxAppearingTimeline")
    /// One for each type.
    BOX_SETTING(engine::Array*, getBoxOpeningTimelines, getArray, nullptr, "BoxOpeningTimelines")
    BOX_SETTING(float, getDelayBetweenAppearing, getFloat, 0.3f, "DelayBetweenAppearing")
    /// Until the other boxes open.
    BOX_SETTING(float, getDelayAfterOpening, getFloat, 1.5f, "DelayAfterOpening")
    BOX_SETTING(float, getDismissPopupAfter, getFloat, 3.5f, "DismissPopupAfter")
    BOX_SETTING(float, getGenieFeatureAppearsOnScreenSoundDelay, getFloat, 0.1f,
                "GenieFeatureAppearsOnScreenSoundDelay")
#undef BOX_SETTING
#define GENIE_SOUND(Name) \
    GAME_SETTING(engine::String*, get##Name, getString, nullptr, "Game", "Features", "Genie Feature", "Audio", #Name)
    GENIE_SOUND(GenieFeatureAppearsOnScreen)
    GENIE_SOUND(GenieFeatureBoxIsPicked)
    GENIE_SOUND(GenieFeatureOtherBoxesAreShown)
    GENIE_SOUND(GenieFeatureMultiplierIsRevealed)
    GENIE_SOUND(GenieFeatureBonusIsRevealed)
    GENIE_SOUND(GenieFeatureScatterIsRevealed)
#undef GENIE_SOUND

    void popupPresentationFinished() override;
    void boxSelected(engine::Object* button);

private:
    static void runTimelineLater(engine::Node* box, engine::String* timeline, float delay);

    std::size_t selectionType = 0;
    bool isPicked = false;
};
