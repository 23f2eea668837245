/*
 * Holds the message behind a template's popup and serves derived controllers with its coupons, its
 * turn, the background music and access to the buttons. init has to come first, since the coupons
 * and the turn are read from the message. Leaving and entering are a pair: the exit pauses the
 * timers, notes the music and lets go of the channel, and the next entry resumes both. The atlas
 * tags and the turn's values are worked out on demand by their lazy methods.
 */
#include "Classes/Features/CampaignGames/PopupController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/DynamicPopups/TemplateElements.h"
#include "Classes/Features/DynamicPopups/TemplateNodeHolder.h"
#include "Classes/Model/Player/GameCouponPublish.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

namespace DynamicTemplateControllers::Abstract {

bool PopupController::init(EventMessage* message) {
    eventMessage = message;
    return BaseGUIController::init() && message;
}

void PopupController::bindToControllable(GUIControllable* controllable) {
    BaseGUIController::bindToControllable(controllable);
    const auto* tags = getAtlasDescriptorTags();
    if (!tags)
        return;
    // The proxy is kept in a member, so it lives on after the binding; another binding with tags
    // replaces it.
    atlasRetainProxy = AtlasRetainProxy::create();
    atlasRetainProxy->retainAtlases(tags);
}

void PopupController::onControllableEntered() {
    for (auto* object : getTimedObjects())
        engine::Director::sharedDirector()->getScheduler()->resumeTarget(object);
    // The exchange empties pausedMusic, so a further entry without an exit in between doesn't
    // start the music again. On the first entry it is null and nothing is played.
    if (const StrongPointer<engine::String> music = std::exchange(pausedMusic, nullptr))
        getBackgroundMusicChannel()->play(music);
}

void PopupController::onControllableWillExit() {
    for (auto* object : getTimedObjects())
        engine::Director::sharedDirector()->getScheduler()->pauseTarget(object);
    // Asks the member and not the getter, which would fetch a channel just to drop it. The path
    // has to be read before the reference goes.
    if (backgroundMusicChannel)
        pausedMusic = backgroundMusicChannel->getMusicPath();
    backgroundMusicChannel = nullptr;
}

engine::Array* PopupController::getAtlasDescriptorTags() const {
    return lazyAssignmentFunc(atlasDescriptorTags, this, &PopupController::lazyAtlasDescriptorTags);
}

engine::Array* PopupController::lazyAtlasDescriptorTags() const {
    const auto* configuration = getConfiguration();
    return configuration ? configuration->getArray(nullptr, "AtlasDescriptorTags") : nullptr;
}

const Optional<int>& PopupController::getTurnIndex() const {
    return lazyAssignmentFunc(turnIndex, this, &PopupController::lazyTurnIndex);
}

Optional<int> PopupController::lazyTurnIndex() const {
    const auto* data = eventMessage ? eventMessage->getData() : nullptr;
    // Empty means that there is no data, which differs from a negative index; shouldPlayTurn
    // refuses both.
    return data ? Optional<int>(CampaignUtils::getTurnIndex(data)) : Optional<int>();
}

bool PopupController::shouldPlayTurn() const {
    return lazyAssignmentFunc(playsTurn, this, &PopupController::lazyShouldPlayTurn);
}

bool PopupController::lazyShouldPlayTurn() const {
    const auto& turn = getTurnIndex();
    // Turn 0 plays when the message has been shown once; with a count of 2, or with an index of
    // -1, it doesn't.
    return turn.hasValue() && turn.value() >= 0 && eventMessage && eventMessage->getTimesShown() == 1;
}

engine::Array* PopupController::getCoupons() const {
    const auto* data = eventMessage ? eventMessage->getData() : nullptr;
    return data ? data->getCoupons() : nullptr;
}

const GameCoupon* PopupController::getCoupon(std::size_t index) const {
    const auto* published = getCoupons() ? getCoupons()->at<GameCouponPublish>(index) : nullptr;
    return published ? published->getGameCoupon() : nullptr;
}

long long PopupController::getCouponValue(std::size_t index) const {
    const auto* coupon = getCoupon(index);
    return coupon ? coupon->getTotalRewardValue(true) : 0;
}

BackgroundMusic::Channel* PopupController::getBackgroundMusicChannel() {
    static constexpr int priority = 8;
    if (!backgroundMusicChannel)
        backgroundMusicChannel = locator()->getAudioEngine()->getBackgroundMusicChannel(priority);
    return backgroundMusicChannel;
}

void PopupController::injectClickHandler(engine::Menu* menu, MenuItemClickProxy::ClickHandler* handler) {
    // There is no count to compare with: the loop ends at the first index without an item. With
    // two buttons, 0 and 1 get the handler and 2 returns. A null menu skips the loop.
    for (unsigned index = 0; menu; ++index) {
        auto* item = menu->getChildren()->at<engine::MenuItem>(index);
        if (!item)
            return;
        injectClickHandler(item, handler);
    }
}

void PopupController::injectClickHandler(engine::MenuItem* item, MenuItemClickProxy::ClickHandler* handler) {
    // An item whose user object isn't a click proxy keeps its behaviour, and the handler isn't
    // used.
    if (auto* proxy = item ? engine::cast<MenuItemClickProxy>(item->getUserObject()) : nullptr)
        proxy->injectClickHandler(handler);
}

void PopupController::setButtonDismissAllowed(engine::Object* sender, bool allowed) {
    // The way from the button to its element leads over the item's payload; when a link is
    // missing, nothing changes.
    const auto* item = engine::cast<engine::MenuItem>(sender);
    const auto* holder = item ? engine::cast<TemplateNodeHolder>(item->getPayload()) : nullptr;
    if (auto* element = holder ? engine::cast<ClickableElement>(holder->getElement()) : nullptr)
        element->setDismissAllowed(allowed);
}

bool PopupController::isFirstPress(engine::Object* sender) {
    auto* item = engine::cast<engine::MenuItem>(sender);
    if (!item || !item->isEnabled())
        return false;
    // Switched off before the caller acts, so a second press gets false. Whoever wants to allow
    // another try has to enable the item again.
    item->setEnabled(false);
    return true;
}

}  // namespace DynamicTemplateControllers::Abstract
