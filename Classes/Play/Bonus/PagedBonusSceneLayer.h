#pragma once

#include <functional>

#include <algorithm>

#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"

/// The base of bonus games with a page that welcomes the player, one for the picks, and one that sums up the win.
///
/// A game shows what happens in the hooks. Where its layout has other pages than these four, it adds them itself.
class PagedBonusSceneLayer : public BaseGameBonusSceneLayer {
public:
    /// The labels' tags in the layouts.
    struct LabelTags {
        int win, summaryWin, summaryCalculation, summaryDescription;
    };
    explicit PagedBonusSceneLayer(const LabelTags& tags) : tags(tags) {}

    // ---- The pages; a game may do without some

    BONUS_PAGE(BackgroundLayer)
    BONUS_PAGE(WelcomeLayer)
    BONUS_PAGE(GameLayer)
    BONUS_PAGE(GameplayOverlayLayer)
    BONUS_PAGE(AnimationLayer)
    BONUS_PAGE(CongratulationsLayer)

    // As the configurations of some games call it.
    engine::Layer* getGameplayLayer() const { return getGameLayer(); }
    void setGameplayLayer(engine::Layer* layer) { setGameLayer(layer); }

    /// The layout's pages are the background, the welcome, the game and the summary.
    virtual void inflatePagesToLayers();
    virtual void initClickListeners() {}
    /// The pages are ready, and none is shown yet.
    virtual void onPrepareUIComplete() {}

    virtual void showWelcomePage();
    virtual void onWelcomeScreenShown() {}
    virtual void hideWelcomePage() = 0;
    virtual void showGameplayPage() { showPage(getGameLayer()); }
    /// Writes the win into it.
    virtual void showCongratulationsPage();
    virtual void onCongratulationScreenShown() {}
    virtual void hideCongratulationsPage() { hidePage(getCongratulationsLayer()); }
    // On that page; null for none.
    virtual engine::Label* getCongratulationsWinLabel() const { return findSummaryLabel(tags.summaryWin); }
    virtual engine::Label* getCongratulationsWinCalculationLabel() const {
        return findSummaryLabel(tags.summaryCalculation);
    }
    virtual engine::Label* getCongratulationsWinCalculationDescriptionLabel() const {
        return findSummaryLabel(tags.summaryDescription);
    }

    // ---- The pick

    PLAIN_OBJECT(::BonusStep, BonusStep)  // in play
    PLAIN_OBJECT(GameLottery, SelectedLottery)
    /// The one to go on with.
    virtual void initCurrentBonusStep();
    virtual void sendSettleBonus();

    /// The win so far, on the animation layer; null for none.
    virtual engine::Label* getWinLabel() const { return findLabel(getAnimationLayer(), tags.win); }

    // ---- After a restart

    /// Whether the player is past the welcome page.
    virtual bool shouldRecoverState() const;
    virtual void onStateRecovered() {}

protected:
    // For games whose pages lie in one layout, at the tag paths of the section "TagPaths"/"Pages".
    BaseLayer* addWholeLayout();
    /// An empty one when it is missing.
    engine::Layer* findPage(const engine::Node* layout, const char* name) const;
    /// All six, by the usual names.
    void takePages(const std::function<engine::Layer*(const char* name)>& find);

    /// The label below a page; null for another kind of node.
    static engine::Label* findLabel(const engine::Node* page, int tag);
    /// The shared welcome and summary pages have all on a board, which moves.
    static void moveBoard(const engine::Node* page, const char* timeline);
    /// Unless the node has gone by then.
    void runTimelineDelayed(engine::Node* node, engine::String* name, float delay);
    /// Answers whether there is a next step.
    bool activateNextStep();
    /// Counts the win up by what the pick has brought.
    void countWinUp(double from, float delay);
    /// Counts the whole win up on the summary, as most games do.
    void countSummaryUp(float seconds);

    /// How a reward flies.
    struct Flight {
        float duration = 0;
        float speed = 0;  // in points; 0 for that duration
        float scale = 1;  // at the end
        bool fades = false;
    };
    /// A copy of the label flies to the counter that its reward changes. `arrived` is called in any case. Answers the
    /// seconds until then.
    float flyToCounter(engine::Label* reward, const engine::Node* counter, const Flight& flight,
                       engine::CallSelector arrived);

    /// What the other items of the step would have brought, in the server's order.
    std::vector<GameLottery*> getOptionsLeft() const;
    /// Shows that with those items, as far as there are both: `show` gets an item and its option, and answers how many
    /// seconds it takes. Answers the longest.
    template <class Item, class Show>
    float showOptionsLeft(const std::vector<Item*>& others, Show show) const {
        const auto options = getOptionsLeft();
        float longest = 0;
        for (std::size_t place = 0; place < std::min(others.size(), options.size()); ++place)
            longest = std::max(longest, show(others[place], options[place]));
        return longest;
    }

    double getSelectedValue() const { return getSelectedLottery() ? getSelectedLottery()->getRewardValue() : 0; }
    bool hasSelectedMultiplier() const { return getSelectedLottery() && getSelectedLottery()->isMultiplier(); }

private:
    engine::Label* findSummaryLabel(int tag) const;

    LabelTags tags;
};
