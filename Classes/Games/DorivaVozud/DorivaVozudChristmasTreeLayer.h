#pragma once

#include <map>

#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Games/Shared/CollectedCashback.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Nodes/NodeUtils.h"

/// The tree whose toys light up over the rounds, with what it will pay. The server says how many of each colour there
/// are, and how many are lit.
class DorivaVozudChristmasTreeLayer : public BaseLayer {
public:
    using Counts = std::map<std::string, int>;  // by colour

    /// The pay table has the colours; the size is that of the game's layout.
    static DorivaVozudChristmasTreeLayer* create(QuellarGameConfiguration* configuration, engine::Array* payTable,
                                                 const engine::Size& size);
    std::vector<std::string> getColors() const;
    int getLitToys() const;
    int getTotalToys() const;

    /// As many toys as were collected are lit.
    void applyCrossRoundAcumulator(const Counts& counts);
    /// Each item lights a toy of its colour, as long as there is one. May be null.
    void applyCrossRoundAnimations(const engine::Array* items);
    void applyCashBackAmountIncreaseAnimation(long long amount);
    /// The toys fly off, and hang unlit after that.
    void applyCashBackAnimation();
    void applyCashBackAmountNullifyingAnimation();

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    void createGUI() override;

private:
    struct Toy {
        std::string color;
        WeakPointer<CCBLayer> picture;
        bool isLit = false;
    };

    void placeToys();
    void setLit(Toy& toy, bool lit, const char* timeline);
    void moveRandomEnabledToy(float);
    void tellWhatIsLeft();
    void showMotivation(const std::string& text);
    void updateToysLitLabel();
    void showAmount(long long amount);
    template <class... Tags>
    engine::Node* find(Tags... path) const {
        return NodeUtils::getChildByTagPath(container->getCCBContentNode(), path...);
    }
    void runTimelineLater(engine::Node* layout, const char* timeline, float delay);

    StrongPointer<QuellarGameConfiguration> configuration;
    StrongPointer<engine::Array> payTable;
    StrongPointer<CCBLayer> container;
    engine::Size layoutSize;
    StrongPointer<CollectedCashback> cashback;
    WeakPointer<engine::Label> amountLabel;
    std::vector<Toy> toys;  // from the first place on
};
