#pragma once

#include "Classes/GUI/Base/BaseLayer.h"

class CheckboxWrapper;
class RunningTextWrapper;
class TabsContentController;

namespace host {

/// A screen for pictures of the program: what the game's screens are made of, each piece once and with something of the
/// player who is logged in.
class WidgetShow : public BaseLayer {
public:
    SIMPLE_CREATE(WidgetShow)
    bool init() override;
    ~WidgetShow() override;

private:
    /// By its tag in the layout.
    template <class T = engine::Node>
    T* find(int tag) const {
        return engine::cast<T>(content->getChildByTag(tag));
    }
    void showSums();
    void showExperience();
    void showTimes();
    void showName();
    void showSwitches();
    void showProducts();
    void showGames();
    void showAdvice();

    WeakPointer<engine::Node> content;
    StrongPointer<CheckboxWrapper> sounds;
    StrongPointer<TabsContentController> advice;
    StrongPointer<RunningTextWrapper> news;
};

}  // namespace host
