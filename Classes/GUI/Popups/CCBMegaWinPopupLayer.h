/*
 * Declares a win popup whose look, timing and sounds come from the configuration through getters.
 * The getters are read at different moments: init takes life, layout, scale, timeline and sound,
 * createGUI the tag paths of label and button, and the end of the presentation the count's times.
 * A subclass can therefore change the popup by overriding getters, as long as they work during
 * init.
 */
#pragma once

#include "Classes/GUI/Popups/BaseMegaWinPopupLayer.h"
#include "Classes/Utils/Configuration/GameSetting.h"

class CCBLayer;

/// Each stage has a timeline and a sound of its own.
enum class CCBMegaWinEvolutionStage { None = 0, Big = 1, Mega = 2, Epic = 3 };

/// Counts a large win up, in the layout that the game's configuration names.
class CCBMegaWinPopupLayer : public BaseMegaWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(CCBMegaWinPopupLayer)
    using BaseMegaWinPopupLayer::init;
    // The life isn't an argument here, because it comes from getLifeDuration. The configuration
    // has to be usable from the first step.
    virtual bool init(double amount, QuellarGameConfiguration* game, CCBMegaWinEvolutionStage stage,
                      GameEventPopupLayerDelegate* delegate);
    // Defined in the source file, where CCBLayer is a complete type for the pointer that holds it.
    CCBMegaWinPopupLayer();
    ~CCBMegaWinPopupLayer() override;

// Puts the common path before each key; `missing` is the value for an absent key. It is undefined
// again below, so that it doesn't reach the files that include this one.
#define MEGA_WIN_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "Popup", "MegaWin", key)
    MEGA_WIN_SETTING(engine::String*, getCCBFileName, getString, nullptr, "ccbFileName")
    MEGA_WIN_SETTING(float, getScaleForPhone, getFloat, 1, "ScaleForPhone")
    MEGA_WIN_SETTING(float, getScaleForTablet, getFloat, 1, "ScaleForTablet")
    MEGA_WIN_SETTING(float, getIncreaseNumberAnimationDuration, getFloat, 5, "IncreaseNumberAnimationDuration")
    MEGA_WIN_SETTING(float, getIncreaseNumberAnimationDelay, getFloat, 0, "IncreaseNumberAnimationDelay")
    MEGA_WIN_SETTING(bool, shouldPlayCounterSound, getBool, true, "ShouldPlayCounterSound")
    MEGA_WIN_SETTING(bool, shouldAutoadjustWinAmauntLabel, getBool, false, "ShouldAutoadjustWinAmauntLabel")
    MEGA_WIN_SETTING(float, getBMFontMaxWidth, getFloat, 1, "BMFontMaxWidth")
    // By stage.
    MEGA_WIN_SETTING(engine::Array*, getEvolutionTimelineNames, getArray, nullptr, "EvolutionTimelineNames")
    MEGA_WIN_SETTING(engine::Array*, getEvolutionSoundNames, getArray, nullptr, "EvolutionSoundNames")
    MEGA_WIN_SETTING(engine::String*, getDefaultSoundFileName, getString, nullptr, "SoundFileName")
    MEGA_WIN_SETTING(engine::String*, getCounterSoundFileName, getString, engine::String::create("megawinCounter.mp3"),
                     "CounterSoundFileName")
    /// Layouts in the layout, which play along.
    MEGA_WIN_SETTING(engine::Array*, getCoLaunchedCCBsTagPaths, getTagPathsArray, nullptr, "CoLaunchedCCBsTagPaths")
    MEGA_WIN_SETTING(engine::Array*, getCloseButtonTagPath, getTagPath, nullptr, "CloseButtonTagPath")
    MEGA_WIN_SETTING(engine::Array*, getWinAmountLabelTagPath, getTagPath, nullptr, "WinAmountLabelTagPath")
#undef MEGA_WIN_SETTING
    GAME_SETTING_OVERRIDE(float, getLifeDuration, getFloat, 6, "Game", "Popup", "MegaWin", "LifeDuration")

    CCBLayer* getCCBLayer() const;
    CCBMegaWinEvolutionStage getEvolutionStage() const { return evolutionStage; }
    // init sets both names, and a later change counts until the presentation is finished, when
    // they are read. The sound may be null, the timeline name may not.
    PLAIN_OBJECT(engine::String, SoundFileName)
    PLAIN_OBJECT(engine::String, TimelineName)

    virtual engine::Action* getAmountLabelAction();
    // Called by the action on the amount label, at the start of the count.
    virtual void startCounterSound();
    virtual void stopCounterSound();
    // Closes at once: the button neither waits for the minimum time on the screen nor fades the
    // popup out.
    virtual void closeButtonClicked(engine::Object*) { popupDismissed(); }
    // Follows each popupDismissed, which has no guard of its own against a second call, so
    // overrides have to bear being called again.
    virtual void onCloseOrDismiss();

    void createGUI() override;
    void popupPresentationFinished() override;
    void popupDismissed() override;
    void popupClosed() override;

private:
    void fitAmount();

    StrongPointer<CCBLayer> ccbLayer;
    // Weak, as the layout owns the label. Null when the configuration gives no path to it, and
    // then nothing counts.
    WeakPointer<engine::Node> amountLabel;
    // Apart from playingSound, because this one ends with the count and the other with the popup.
    SoundID counterSound;
    SoundID playingSound;
    CCBMegaWinEvolutionStage evolutionStage = CCBMegaWinEvolutionStage::None;
};
