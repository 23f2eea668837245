/*
 * Adapts the popups for free rounds to respins. The welcome popup overrides the hooks through
 * which its base class reports opening and closing and asks for the number of rounds, while the
 * summary only names another section and policy.
 */
#pragma once

#include "Classes/Play/Popups/FreeSpinsSummaryPopupLayer.h"
#include "Classes/Play/Popups/ScatterRoundsWelcomePopupLayer.h"

class RespinRoundsWelcomePopupLayerDelegate {
public:
    virtual ~RespinRoundsWelcomePopupLayerDelegate() = default;
    // Optional to override, unlike the closing below, which a delegate must handle.
    virtual void respinRoundsWelcomePopupDidOpen() {}
    virtual void respinRoundsWelcomePopupDidClose() = 0;
};

class RespinRoundsWelcomePopupLayerDataSource {
public:
    virtual ~RespinRoundsWelcomePopupLayerDataSource() = default;
    // Asked when the popup needs the number, not when it is created.
    virtual int getRespinRoundsWelcomePopupRoundsCount() = 0;
};

/// Announces respins, as the other popup does free rounds.
class RespinRoundsWelcomePopupLayer : public ScatterRoundsWelcomePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(RespinRoundsWelcomePopupLayer)
    virtual bool init(QuellarGameConfiguration* game, RespinRoundsWelcomePopupLayerDelegate* delegate,
                      RespinRoundsWelcomePopupLayerDataSource* dataSource);

protected:
    void tellOpen() override;
    void tellClosed() override;
    std::optional<int> getRoundsCount() const override;

private:
    // Set by init; a data source that is absent is allowed for, and the count is then left open.
    WaitingListener<RespinRoundsWelcomePopupLayerDelegate> respinDelegate;
    WeakInterface<RespinRoundsWelcomePopupLayerDataSource> respinDataSource;
};

/// Tells what they have won.
class RespinRoundsSummaryPopupLayer : public ScatterSummaryPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(RespinRoundsSummaryPopupLayer)

protected:
    // Together with the policy below, this is all that sets the summary apart from its base class.
    const char* getOwnSection() const override { return "RespinRoundsSummary"; }
    const char* getPolicyOfTotal() const override { return "GameFeatureWin"; }
};
