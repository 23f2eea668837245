#include "Classes/Features/Loyalty/StatusLevelPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Loyalty/LoyaltyPopupParts.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::BlendFunction;
using engine::Label;
using engine::Node;
using engine::String;
using LoyaltyPopupParts::withSeparators;
using Popup = StatusLevelPopupLayer;

// Tags of the layout.
static constexpr int buttons = 10, titles = 20, currentStatus = 30, progressGroup = 40, nextStatus = 50, strip = 60;

engine::Array* Popup::getAtlasDescriptorTags() const {
    return engine::Array::create(
        {String::create("status_level_popup"), String::create("status_icons"), String::create("common_popup")});
}

template <class Found, class... Tags>
Found* Popup::find(Tags... tags) const {
    return engine::cast<Found>(NodeUtils::getChildByTagPath(getContentLayer(), tags..., -1));
}

void Popup::write(const std::string& text, int group, int tag) const {
    if (auto* label = find<Label>(group, tag))
        label->setString(text.c_str());
}

void Popup::onEnter() {
    FixedStatusPopupLayer::onEnter();
    updateUI();
}

void Popup::updateUI() {
    if (!getContentLayer())
        return;
    if (auto* close = dynamic_cast<engine::MenuItem*>(find<Node>(buttons, 1)))
        close->setTarget(this, &Popup::closeClicked);
    if (auto* benefits = dynamic_cast<engine::MenuItem*>(find<Node>(buttons, 2)))
        benefits->setTarget(this, &Popup::benefitsButtonClicked);
    const auto progress = LoyaltyPopupParts::getProgress();
    writeTitles();
    showStatus(progress.current, currentStatus, "StatusLevel_CurrentStatusTitle");
    showStatus(progress.target, nextStatus, "StatusLevel_NextStatusTitle");
    showProgress();
    showAllStatuses();
}

void Popup::writeTitles() const {
    const auto* localizer = locator()->getLocalizer();
    write(localizer->format("StatusLevel_Title"), titles, 1);
    write(localizer->format("StatusLevel_Benefit"), titles, 2);
    write(localizer->format("StatusLevel_Footer"), titles, 3);
    if (auto* title = find<Label>(titles, 1))
        title->setBlendFunction({BlendFunction::Zero, BlendFunction::OneMinusSourceAlpha});  // engraved
}

void Popup::showImage(const LoyaltyStatus& status, engine::Sprite* sprite) const {
    const std::string key = engine::format("status_level_image_%d", status.getStatusId());
    auto* frame = engine::SpriteFrameCache::shared().getFrame(locator()->getLocalizer()->format(key.c_str()));
    if (sprite && frame)
        sprite->setDisplayFrame(frame);
}

void Popup::showStatus(const LoyaltyStatus* status, int group, const char* titleKey) const {
    const auto* localizer = locator()->getLocalizer();
    write(localizer->format(titleKey), group, 1);
    write(localizer->format("StatusLevel_MultiplierText"), group, 5);
    if (!status)
        return;
    write(status->getLocalizedName()->getText(), group, 2);
    showImage(*status, find<engine::Sprite>(group, 3));
    write(localizer->format("StatusLevel_MultiplierFormat", status->getDepositMultiplier()), group, 4);
}

void Popup::showProgress() const {
    const auto progress = LoyaltyPopupParts::getProgress();
    write(locator()->getLocalizer()->format("StatusLevel_ProgressFormat", withSeparators(progress.points),
                                            withSeparators(progress.required)),
          progressGroup, 1);
    const auto* holder = find<Node>(progressGroup, 2);
    auto* bar = find<Node>(progressGroup, 2, 1);
    if (holder && bar)
        bar->setContentSize(holder->getContentSize().width * progress.percentage / 100,
                            holder->getContentSize().height);
}

void Popup::showAllStatuses() const {
    constexpr int places = 7, distance = 10;
    const auto* current = LoyaltyPopupParts::getProgress().current;
    const auto statuses = LoyaltyPopupParts::getStatusesAbove(nullptr);
    for (int i = 0; i < std::min(places, static_cast<int>(statuses.size())); ++i) {
        const int place = (i + 1) * distance;
        showImage(*statuses[i], find<engine::Sprite>(strip, place, 1));
        if (auto* name = find<Label>(strip, place, 2))
            name->setString(statuses[i]->getLocalizedName()->getCString());
        if (auto* shade = find<Node>(strip, place, 0))
            shade->setVisible(statuses[i] != current);
    }
}

void Popup::popupClosed() {
    FixedStatusPopupLayer::popupClosed();
    if (delegate)
        delegate->statusLevelPopupLayerDidClose();
}
