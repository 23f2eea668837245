#pragma once

#include "Classes/Games/RezividizAruveri/ArrowWheel.h"
#include "Classes/Model/Rounds/Pairs.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"

class Card;

#define ARUVERI_NODE(Name, Container) GAME_NODE(engine::Node, Name, Container, "TagPaths", #Name)
#define ARUVERI_FRAME(getter, key) \
    GAME_SETTING(engine::String*, getter, getString, engine::String::create("%s.png"), "Game", key)

/// Cupid's Wheel: a cupid's wheel of love: three arrows circle it, and six in free rounds. As many scratch cards are
/// played as there are lines. Each of their icons that an arrow shows wins.
class RezividizAruveriSceneLayer : public QuellarGameSceneLayer, public PointerWheelDelegate {
public:
    // ---- The board

    ARUVERI_NODE(WheelContainer, LayerGame)
    ARUVERI_NODE(WheelCCB, WheelContainer)
    ARUVERI_NODE(WheelGlowCCB, WheelContainer)
    ARUVERI_NODE(ArrowsContainer, WheelContainer)
    ARUVERI_NODE(WheelSectorsContainer, WheelCCB)
    ARUVERI_NODE(CupidContainer, LayerGame)
    ARUVERI_NODE(CupidCCB, CupidContainer)
    ARUVERI_NODE(WinFieldAnimCCB, LayerGame)
    ARUVERI_NODE(CardsContainer, LayerGame)
    ARUVERI_NODE(MessagesCCB, ForegroundLayer)
    ARUVERI_NODE(MessageScatterSprite, MessagesCCB)
    ARUVERI_NODE(MessageBonusSprite, MessagesCCB)
    ARUVERI_NODE(FlyingIconsNode, ForegroundLayer)
    GAME_NODE(engine::Label, BetMultiplierLabel, ControlBar, "TagPaths", "BetMultiplierLabel")
    /// What a card, and an icon of a card, look like with an icon's name.
    ARUVERI_FRAME(getEnabledIconsFramePathFormat, "EnabledIconsFramePathFormat")
    ARUVERI_FRAME(getDisabledIconsFramePathFormat, "DisabledIconsFramePathFormat")
    ARUVERI_FRAME(getWheelIconsFramePathFormat, "WheelIconsFramePathFormat")

    GAME_SOUND(getSoundWin, nullptr, "sound for win")
    GAME_SOUND(getSoundArrowsDouble, nullptr, "sound for arrows double")
    GAME_SOUND(getSoundArrowStop, nullptr, "sound for arrow stop")
    GAME_SOUND(getSoundScratch, nullptr, "sound for scratch")
    GAME_SOUND(getSoundWheelStop, nullptr, "sound for wheel stop")
    GAME_SOUND(getSoundCupidHappy, nullptr, "sound for cupid happy")
    GAME_SOUND(getSoundBonusAnimation, nullptr, "sound for bonus animation")
    GAME_SOUND(getSoundScatterAnimation, nullptr, "sound for scatter animation")

    void createGUI() override;
    void updateGUI() override;
    void onEnter() override;
    engine::Node* getSpinSwipeSensitiveNode() const override { return getWheelContainer(); }
    bool isLayerWasSwipedForPlay(Direction) const override { return true; }
    void setAutoplayPanelVisibility(bool visible) override;
    void setPayTableVisible(bool visible) override;
    int getMaxLengthFormulaWinValueForSingleRound() const override { return 15; }

    // ---- A round

    void didStartNewRound() override;
    void stopRoundAnimation() override;
    void giveUpRound() override;
    void updateNumLines() override;
    void pointerWheelStarted() override;
    void pointerWheelStopped() override;
    void pointerStopped(int index) override;
    void allPointersStopped() override;

    // ---- The win

    void updateWin() override;
    float getDidFinishWinningLinesAnimationDelay() const override;
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override { return createMegaWinPopup(size); }
    float getWinPopupFadeDuration(WinSize) const override { return 0; }
    /// The most equal icons of a card, if these are three or four.
    int howMuchInARow() const override;
    bool hasMultipleInARowWin() const override { return howMuchInARow() > 0; }
    void showMultipleInARowWinPopup() override;

    // ---- What cards lead to

    void showScatterAnimation() override;
    void showBonusAnimation() override;
    /// The arrows become twice as many.
    void scatterRoundsWelcomePopupDidClose() override;

private:
    float getParameter(const char* key, float missing = 0.1f) const;
    engine::String* getTimeline(const char* key) const;
    /// A timeline by its key in the configuration. Answers how long it takes.
    float play(engine::Node* node, const char* timelineKey) const;
    void createWheel();
    void updateBetMultiplier();

    // Cards.
    std::vector<engine::Node*> getCards() const;
    const Card* getCard(int card) const;
    engine::Node* findInCard(int card, const char* pathKey) const;
    /// The icon itself, and what lies behind it.
    std::vector<engine::Node*> getIcon(int card, int cell) const;
    engine::Sprite* getStaticSprite(const engine::Node* icon) const;
    void showCard(int card);
    void showIcons(int card, bool enabled) const;
    void enableCard(int card, bool enabled);
    float playFoils(const char* timelineKey) const;

    // The course of a round.
    void coverCards();
    void didCoverCards(float);
    void stopWheelWhenReady();
    void didScratchCards(float);
    void endWhenAllStands();

    // Names: the server's, and those of the pictures.
    engine::String* getDescriptiveIconName(const engine::String* name) const;
    std::optional<int> getSector(const engine::String* name) const;
    Pairs* findIcons(const std::function<bool(const engine::String*)>& matches) const;
    Pairs* findIconsOf(const char* descriptiveName) const;

    // What has won.
    float animateIcons(const Pairs* icons, const char* timelineKey) const;
    float animateWinningIcons(const Pairs* icons) const;
    void markSectors();
    void showNextArrow(float);
    void stopPresentation();
    engine::Node* getArrow(std::size_t index) const;
    engine::Node* getSectorNode(int sector) const;

    float flyToMessage(const Pairs* icons, const char* name, const engine::Node* target, float delay);
    void announce(const char* name, const char* timelineKey, const engine::Node* target, bool isRepeated);
    void showMessage(float);
    void messageShown();
    void spawnArrows(float);
    void arrowsDoubled(float);

    StrongPointer<ArrowWheel> wheel;
    std::vector<std::optional<int>> arrowSectors;    // of the result
    std::vector<StrongPointer<Pairs>> matchedIcons;  // of the cards, for each arrow
    std::size_t shownArrow = 0;
    std::string message;  // the timeline's key
    bool isAtFullSpeed = false;
    bool isWheelMoving = false;
    bool hasResult = false;
    bool isScratching = false;  // or the cards are being covered
    bool answersScatter = false;
};
