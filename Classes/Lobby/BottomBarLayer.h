/*
 * Declares the lobby bar as a layer that keeps a layout in contentLayer and leaves its elements to
 * controllers, held one to a member. The nodes are reached lazily from contentLayer downwards, so
 * the layout has to be there before the controllers, progress bars and flashes that need its
 * nodes. The light works on the entries in glows, and covered holds back both the light and
 * touches. News of the social cashback and of its mini-game download arrives through the listener
 * methods.
 */
#pragma once

#include <vector>

#include "Classes/GUI/Base/BaseHUDLayer.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/HUD/GlowingProtocol.h"
#include "Classes/Model/Social/SocialCashbackController.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Text/Label.h"

// Naming these is enough for pointers and parameters; code that calls into them needs their own
// headers.
class CommonPopupReminderController;
class LobbySwitchController;
class QuellarGameConfiguration;
class ResourcePackWrapper;

/// The strip below the lobby's games: bonuses, gifts, friends, cards and the social cashback. From time to time a light
/// runs along it, and each button flashes as it passes.
class BottomBarLayer : public BaseHUDLayer,
                       public GlowingProtocol,
                       public engine::AnimationManagerDelegate,
                       public SocialCashbackControllerListener {
public:
    SIMPLE_CREATE(BottomBarLayer)
    BottomBarLayer();
    // Has no body here, because leftRightSwitch, reminder and challengesPack point to classes that
    // are only named above, and releasing them can need the whole type. Keep the definition where
    // those headers are included.
    ~BottomBarLayer() override;
    bool init() override;

    AppConfiguration* lazyConfiguration() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onExit() override;
    // A covered bar has to stay dead to touches even when they are switched on here, so this call
    // and setCovered must agree.
    void setTouchEnabled(bool enabled) override;
    void fillHUDController(HUDController* hud) override;

    /// While it is covered nothing on it can be pressed, and no light runs.
    bool isCovered() const { return covered; }
    // The flag has no other public way in, since touches and the light have to change along with
    // it.
    void setCovered(bool cover);
    void runAnimation(const char* timeline);
    /// 0 without a layout.
    float getBarHeight() const;

    // ---- The light

    void startGlowingAnimation(float delay) override;
    void stopGlowingAnimation() override;
    // The name is only a view of the caller's text; copy it if it has to outlast the call.
    void completedAnimationSequence(engine::AnimationManager* manager, std::string_view name) override;
    /// Which elements flash; set before the GUI is built, else the bar's own.
    PLAIN_OBJECT(engine::Array, NodesWhichShouldGlow)
    /// Does nothing for a node without a flash.
    void insertGlowAnimationNode(engine::Node* node);
    void removeGlowAnimationNode(const engine::Node* node);
    // The old node is const because it only serves to find its entry, while the replacement is
    // searched for a flash of its own.
    void replaceGlowAnimationNode(const engine::Node* old, engine::Node* replacement);

    // ---- News

    void lobbySocialCashbackUpdated(SocialCashback* cashback) override;
    void socialCashbackMiniGameDownloadUpdated(float percent) override;
    void socialCashbackMiniGameDownloadFinished() override;
    /// The challenge brings a button of its own.
    void updateUIChallenges(QuellarGameConfiguration* gameConfiguration);

    /// Holds the layout.
    engine::Node* getContentLayer() const { return contentLayer; }
    // In this list the parent comes first and the node itself last. Parents are themselves looked
    // up this way: MiniGameProgressSprite goes through MiniGameProgressLayer, MiniGameCCB and
    // MainNode up to ContentLayer. When an element moves in the layout, its parent has to change
    // here too.
    LAZY_NODE_IN(ContentLayer, engine::Node, MainNode)
    LAZY_NODE_IN(MainNode, engine::Node, BackgroundCCB)
    LAZY_NODE_IN(MainNode, engine::Node, CollectBlinkCCB)
    LAZY_NODE_IN(MainNode, engine::Node, RecentGamesNode)
    LAZY_NODE_IN(MainNode, engine::Node, LeftLeftSwitchNode)
    LAZY_NODE_IN(MainNode, engine::Node, LeftRightSwitchNode)
    LAZY_NODE_IN(MainNode, engine::Node, DailyBonusNode)
    LAZY_NODE_IN(MainNode, engine::Node, PunchNode)
    LAZY_NODE_IN(MainNode, engine::Node, GiftsNode)
    LAZY_NODE_IN(MainNode, engine::Node, ChallengesNode)
    LAZY_NODE_IN(MainNode, engine::Node, LoyaltyNode)
    LAZY_NODE_IN(MainNode, engine::Node, SocialsNode)
    LAZY_NODE_IN(MainNode, engine::Node, FriendsNode)
    LAZY_NODE_IN(MainNode, engine::Node, SpecialBonusNode)
    LAZY_NODE_IN(MainNode, engine::Node, InAppReminder)
    LAZY_NODE_IN(MainNode, engine::Node, MiniGameCCB)
    LAZY_NODE_IN(MainNode, engine::Node, SocialCashbackCCB)
    LAZY_NODE_IN(FriendsNode, engine::Node, FriendsAnimation)
    LAZY_NODE_IN(BackgroundCCB, engine::Node, GlowingAnimationTriggerNode)
    LAZY_NODE_IN(MiniGameCCB, engine::Node, MiniGameAnimatedLayer)
    LAZY_NODE_IN(MiniGameCCB, engine::Node, MiniGameProgressLayer)
    LAZY_NODE_IN(MiniGameAnimatedLayer, engine::MenuItem, MiniGameButton)
    LAZY_NODE_IN(MiniGameProgressLayer, engine::Sprite, MiniGameProgressSprite)
    LAZY_NODE_IN(SocialCashbackCCB, engine::Label, AccumulatedPrizeLabel)
    LAZY_NODE_IN(SocialCashbackCCB, engine::Sprite, ReceivedPointsBarSprite)
    LAZY_NODE_IN(SocialCashbackCCB, engine::MenuItem, ResetSocialCashbackButton)
    LAZY_NODE_IN(SocialCashbackCCB, engine::Node, SocialCashbackArrowCCB)

    // Bars in place of the layout's sprites; null without them.

    engine::ProgressTimer* getPointsBar() const {
        return lazyAssignmentFunc(pointsBar, this, &BottomBarLayer::lazyPointsBar);
    }
    // Virtual, so a subclass can build a different bar while getPointsBar goes on keeping the
    // result.
    virtual engine::ProgressTimer* lazyPointsBar() const { return createProgressBar(getReceivedPointsBarSprite()); }
    engine::ProgressTimer* getMiniGameProgressBar() const {
        return lazyAssignmentFunc(miniGameProgressBar, this, &BottomBarLayer::lazyMiniGameProgressBar);
    }
    virtual engine::ProgressTimer* lazyMiniGameProgressBar() const {
        return createProgressBar(getMiniGameProgressSprite());
    }

private:
    /// An element's flash, and where the light has to be for it.
    struct Glow {
        // Both pointers are weak, so an entry does not keep its element alive; either can turn
        // null while the light is still running and has to be checked before use.
        WeakPointer<engine::Node> node;
        WeakPointer<engine::Node> flash;
        float threshold;
        // False in a new entry, so an element added in the middle of a run counts as one that has
        // not flashed yet.
        bool glowed = false;
    };

    // The type of the controller follows from the member passed in: giving it friends makes
    // Controller an ActiveElementController. The member is taken by reference so that it can be
    // filled, and Further carries what some controllers need beyond node and section. The
    // template's definition has to be visible wherever it is called.
    template <class Controller, class... Further>
    void make(StrongPointer<Controller>& controller, engine::Node* node, const char* section, Further... further);
    void initNodeControllers();
    void initPunchCard();
    void initChallenges();
    void initSwitches();
    void onResourcePackLoaded(ResourcePackWrapper* pack);

    void initGlowingAnimation();
    engine::Array* createGlowingNodes() const;
    engine::Node* getSpecialBonusGlowingNode() const;
    engine::Node* getTurboBadgeGlowingNode() const;
    // Finding none is a normal result, on which insertGlowAnimationNode leaves the node out.
    engine::Node* findFlash(engine::Node* node) const;
    bool mayGlow(const engine::Node* node) const;
    void onGlowingAnimation_Started(float);
    void onGlowingAnimation_Ended();

    void startLeftLeftRotation();
    void swipeLeftLeftNode(float);
    void updateLeftLeftVisibles();

    // The lazy methods pass on whatever sprite they find, even null, so null in has to give null
    // out. Being static, it can use nothing of the layer.
    static engine::ProgressTimer* createProgressBar(engine::Sprite* sprite);
    void showMiniGameProgress(bool isLoading, float percent);
    void socialCashbackButtonClicked(engine::Object*);
    void miniGameCashbackButtonClicked(engine::Object*);

    StrongPointer<engine::Node> contentLayer;
    StrongPointer<SpecialBonusNodeController> specialBonus;
    StrongPointer<DailyBonusNodeController> dailyBonus;
    StrongPointer<PunchNodeController> punch;
    StrongPointer<GiftsNodeController> gifts;
    StrongPointer<ActiveElementController> friends;
    StrongPointer<ActiveElementController> recentGames;
    StrongPointer<ChallengesNodeController> challenges;
    StrongPointer<ResourcePackWrapper> challengesPack;
    StrongPointer<LoyaltyNodeController> loyalty;
    StrongPointer<LobbySwitchController> leftRightSwitch;
    StrongPointer<CommonPopupReminderController> reminder;
    // Held weakly, so the bar lives only as long as something else, such as its parent node, owns
    // it.
    LazyWrapper<WeakPointer<engine::ProgressTimer>> pointsBar;
    LazyWrapper<WeakPointer<engine::ProgressTimer>> miniGameProgressBar;
    std::vector<Glow> glows;
    bool covered = false;
};
