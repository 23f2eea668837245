/*
 * Splits the popup into a public flow and three protected hooks, tellOpen, tellClosed and
 * getRoundsCount, which decide who is told and where the number comes from. A subclass with its
 * own delegate has to override all three, since the private members are filled only by the
 * three-argument init of this class.
 */
#pragma once

#include "Classes/GUI/Popups/GameLayoutPopupLayer.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Classes/Utils/Objects/WaitingListener.h"

/// Announces free rounds. It stays until the player closes it.
class ScatterRoundsWelcomePopupLayer : public GameLayoutPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ScatterRoundsWelcomePopupLayer)
    virtual bool init(QuellarGameConfiguration* game, ScatterRoundsWelcomePopupLayerDelegate* delegate,
                      ScatterRoundsWelcomePopupLayerDataSource* dataSource);

    void createGUI() override;
    void onEnter() override;
    void actionClose(engine::Object* sender) override;
    void popupClosed() override { tellClosed(); }

protected:
    using GameLayoutPopupLayer::init;
    virtual void tellOpen();
    virtual void tellClosed();
    /// Nothing when it isn't known.
    virtual std::optional<int> getRoundsCount() const;

private:
    WaitingListener<ScatterRoundsWelcomePopupLayerDelegate> delegate;
    WeakInterface<ScatterRoundsWelcomePopupLayerDataSource> dataSource;
};
