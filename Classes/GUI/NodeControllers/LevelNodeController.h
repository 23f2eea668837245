#pragma once

#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/Model/Player/ExtraXpService.h"
#include "Classes/Utils/Time/WeakTimer.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

/// Shows the player's level and, on a bar, how far he is from the next one. While rounds bring more experience than
/// usual, the bar tells that too, in turn with the percentage.
///
/// Whoever made it calls cleanUpController() before the layout goes.
class LevelNodeController : public ActiveElementController,
                            public ActivePlayerUpdateListener,
                            public ExtraXpServiceListener {
public:
    CREATE_WITH_INIT_ARGUMENTS(LevelNodeController)
    using ActiveElementController::init;
    bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
              engine::String* clickSound) override;
    ~LevelNodeController() override;

    /// After a change of the bar's place or size.
    void updateBarRect();
    /// Shows the player as he is, at once.
    void synchronizeLevelProgress();
    void restartParticles();
    /// The texts about more experience begin anew.
    void reloadXpMode();
    void stopAllAnimations();
    void cleanUpController();

    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool immediate) override;
    void onExtraXpModeUpdated() override { updateXpMode(); }

    void setLevel(const ZuvPlayer* player);
    void setXp(float percentage, bool animated);
    /// A full bar lets its sparks fly.
    float getXpProgressInPerc(const ZuvPlayer* player);
    engine::String* percentegeToStr(double percentage);

    void runGlowinAnimation() override;
    /// The bar on the screen, where rewards fly to.
    engine::Rect getXPBarDestinationRect() const;
    virtual engine::Rect lazyXPBarDestinationRect() const;
    /// Null without a place or a file for them.
    engine::ParticleSystem* getXPOverflowParticles();

    engine::String* getXPProgressParticlesName() const { return findParticlesName("XPProgressParticlesName"); }
    engine::String* getXPOverflowParticlesName() const { return findParticlesName("XPOverflowParticlesName"); }

    LAZY_NODE(engine::Node, XPBarClippingNode)
    LAZY_NODE(engine::Node, XpUpdateAnimNode)
    LAZY_NODE(engine::Node, LevelNode)
    LAZY_NODE_IN(LevelNode, engine::Label, LevelLabel)
    LAZY_NODE_IN(LevelNode, engine::Label, LevelShadowLabel)
    LAZY_NODE(engine::Node, XpBarOriginMarker)
    LAZY_NODE_IN(XPBarClippingNode, engine::Sprite, XpProgressBack)
    LAZY_NODE_IN(XPBarClippingNode, engine::Node, XpParticlesNode)
    LAZY_NODE_IN(XPBarClippingNode, engine::Sprite, XpProgressShutter)
    LAZY_NODE_IN(XPBarClippingNode, engine::Node, XPProgressLabelNode)
    LAZY_NODE_IN(XPBarClippingNode, engine::Label, XPProgressLabel)
    LAZY_NODE_IN(XPBarClippingNode, engine::Node, XPDescrLabelNode)
    LAZY_NODE_IN(XPDescrLabelNode, engine::Label, XPDescrLabel)
    LAZY_NODE_IN(XPBarClippingNode, engine::Node, XPProgressTipNode)
    LAZY_NODE(engine::Node, GlowingAnimationCCB)
    LAZY_NODE(engine::Node, XPOverflowAnimationNode)

private:
    struct XpMode {
        bool maxBet = false, doubleXp = false, suggestedBet = false;
        bool isOn() const { return maxBet || doubleXp || suggestedBet; }
        bool operator==(const XpMode&) const = default;
    };
    static XpMode currentXpMode();

    engine::String* findParticlesName(const char* key) const {
        return getConfiguration()->findString("ParticlesNames", key);
    }
    void initXpBarRect();
    void showXpAt(float percentage, float x);
    void moveXpTo(float percentage, float x);
    void showSparkles(float x);

    void updateXpMode();
    void runXpModeAnimation(float);
    void stopXpModeAnimation();
    /// What the bar tells besides the percentage.
    static std::vector<std::string> describeXpMode();
    void runXpModeEntry(engine::Node* node, const std::string& text, int index, int count);
    void changeXpFlippingValue(const std::string& text);

    engine::Rect barRect;  // in the clipping node's space
    float displayedPercentage = 0;
    XpMode shownXpMode;
    bool alive = true;
    WeakTimer xpModeTimer{this, &LevelNodeController::runXpModeAnimation};
    WeakPointer<engine::ParticleSystem> progressParticles;
    WeakPointer<engine::ParticleSystem> overflowParticles;
    LazyWrapper<engine::Rect> xpBarDestinationRect;
};
