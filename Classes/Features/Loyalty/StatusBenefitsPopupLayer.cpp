#include "Classes/Features/Loyalty/StatusBenefitsPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::Array;
using engine::Label;
using engine::Node;
using engine::String;

namespace {

// Tags of the layout.
constexpr int menuTag = 10;
constexpr int tableTag = 100;
constexpr int markerTag = 10;
constexpr int titlesTag = 20;
constexpr int firstRowTag = 30;
constexpr int rowsDistance = 10;
constexpr int rowsCount = 7;
constexpr int firstColumnTag = 2;

/// "x1.5" or "x2".
std::string timesText(double multiplier) {
    return engine::format("x%g", multiplier);
}

}  // namespace

Array* StatusBenefitsPopupLayer::getAtlasDescriptorTags() const {
    return Array::create(
        {String::create("status_benefits_popup"), String::create("common_popup"), String::create("status_icons")});
}

template <class Found, class... Tags>
Found* StatusBenefitsPopupLayer::find(Tags... tags) const {
    return engine::cast<Found>(NodeUtils::getChildByTagPath(getContentLayer(), tags..., -1));
}

void StatusBenefitsPopupLayer::createGUI() {
    FixedLayoutPopupLayer::createGUI();
    connect(dynamic_cast<engine::MenuItem*>(find<Node>(menuTag, 1)), &StatusBenefitsPopupLayer::closeClicked);
    connect(dynamic_cast<engine::MenuItem*>(find<Node>(menuTag, 3)), &StatusBenefitsPopupLayer::closeClicked);
    connect(dynamic_cast<engine::MenuItem*>(find<Node>(menuTag, 2)), &StatusBenefitsPopupLayer::buyClicked);
    writeTitles();
    writeStatuses();
}

void StatusBenefitsPopupLayer::writeTitles() {
    int column = firstColumnTag;
    for (const char* key : {"StatusBenefit_Status", "StatusBenefit_CoinPackage", "StatusBenefit_FreeCoins",
                            "StatusBenefit_FreeSpinsBet", "StatusBenefit_DailyBonus"})
        setText(find<Label>(tableTag, titlesTag, column++), locator()->getLocalizer()->format(key));
}

void StatusBenefitsPopupLayer::writeStatuses() {
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    if (!bundle->getLoyaltyStatuses())
        return;
    const auto statuses = bundle->getLoyaltyStatuses()->all<LoyaltyStatus>();
    for (int i = 0; i < std::min(rowsCount, static_cast<int>(statuses.size())); ++i) {
        const auto* status = statuses[i];
        const int row = firstRowTag + i * rowsDistance;
        const std::string cells[] = {
            StringUtils::stringByReplacingOccurrencesOfString(status->getLocalizedName(), " ", "\n")->getText(),
            timesText(status->getDepositMultiplier()), timesText(status->getFreeCoinsMultiplier()),
            timesText(status->getFreeSpinsBetMultiplier()), timesText(status->getDailyBonusMultiplier())};
        int column = firstColumnTag;
        for (const std::string& cell : cells)
            setText(find<Label>(tableTag, row, column++), cell);

        auto* marker = find<Node>(tableTag, markerTag);
        const auto* rowNode = find<Node>(tableTag, row);
        if (marker && rowNode && status == bundle->getLoyaltyStatusForActivePlayer()) {
            marker->setPosition(rowNode->getPosition());
            marker->setVisible(true);
        }
    }
}

void StatusBenefitsPopupLayer::closeClicked(engine::Object*) {
    playClick();
    dismissSelf();
}

void StatusBenefitsPopupLayer::buyClicked(engine::Object*) {
    playClick();
    locator()->getGATracker()->trackBuyCoinsClick();
    const auto* message = locator()->getControllers()->getDynamicPopupsController()->showSaleMessageForPaymentPage();
    locator()->getGATracker()->trackBuyCoinsOpenForBuyButton(message);
}
