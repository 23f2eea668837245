/*
 * Fills the popup that tells of the end of the VIP time, shows it as soon as its GUI exists, and
 * reports the showing and the closing to analytics.
 */
#include "Classes/Features/VIPStatus/NPEExpirationEnds.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Analytics/VizidTracker.h"

bool NPEExpirationEnds::init(NPEExpirationEndsDelegate* newDelegate) {
    delegate = newDelegate;
    return NPEStatusPopupLayer::init();
}

void NPEExpirationEnds::createGUI() {
    NPEStatusPopupLayer::createGUI();
    connect(getCollectBtn(), &NPEExpirationEnds::expirationEndsClicked);
    showAll();
    locator()->getVizidTracker()->trackVipEventName("vip_ended_show");
}

void NPEExpirationEnds::initGUI() {
    writeButtonText(getExploreNowLabel(), "VipEnds_ExploreNow", getCollectBtn());
    writeText(getVipTitleLabel(), "VipEnds_Title");
    writeText(getFindOutLabel(), "VipEnds_FindOut");
    writeText(getBecomeVipLabel(), "VipEnds_BecomeVip");
}

// The delegate hears of the click before the base class starts to close, so it can act while the
// popup still exists.
void NPEExpirationEnds::closeAction() {
    locator()->getVizidTracker()->trackVipEventName("vip_ended_click");
    delegate.answer(&NPEExpirationEndsDelegate::onVIPExpirationEndsClicked);
    NPEStatusPopupLayer::closeAction();
}
