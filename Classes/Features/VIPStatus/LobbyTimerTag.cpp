/*
 * Builds the lobby tag that counts down the VIP time and keeps it fed by the status controller.
 * createGUI lays out the nodes and then subscribes; deleteGUI unsubscribes. The remaining seconds
 * go to a timer wrapper, made on first use, which spreads them over the labels.
 */
#include "Classes/Features/VIPStatus/LobbyTimerTag.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Engine/Controls/Menu.h"

using engine::String;

AppConfiguration* LobbyTimerTag::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Lobby", "VIP", "TimerTag");
}

engine::Array* LobbyTimerTag::getAtlasDescriptorTags() const {
    return engine::Array::create({String::create("vip_timer_tag")});
}

void LobbyTimerTag::createGUI() {
    constexpr int beforeFadedGames = -250;  // those at the lobby's edge take no touches, nor let any through
    auto* provider = InterfaceProviderFactory::create(String::create("vip_timer_tag.ccbi"));
    if (!provider)
        return;
    provider->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Left);
    if (auto* menu = getCloseButton() ? engine::cast<engine::Menu>(getCloseButton()->getParent()) : nullptr)
        menu->setTouchPriority(beforeFadedGames);
    // Comes after the layout, because an update reaches for the labels through the timer wrapper.
    // Without a layout the tag never subscribes.
    locator()->getControllers()->getVIPStatusController()->addListener(this);
}

void LobbyTimerTag::deleteGUI() {
    locator()->getControllers()->getVIPStatusController()->removeListener(this);
}

CompoundTimerWrapper* LobbyTimerTag::lazyTimerWrapper() const {
    constexpr double minute = 60, hour = 3600, day = 86400;
    constexpr engine::Color3 red{255, 0, 0};
    auto* wrapper = CompoundTimerWrapper::create();
    // Each row holds a label, the modulus that cuts off larger units, and the unit to count in.
    // 3725 seconds thus split into 1 hour, 2 minutes and 5 seconds.
    const std::tuple<engine::Label*, double, double> labels[] = {
        {getSecondsLabel(), minute, 1}, {getMinutesLabel(), hour, minute}, {getHoursLabel(), day, hour}};
    for (const auto& [label, modulus, unit] : labels)
        if (label)
            wrapper->addLabel(label, modulus, unit);
    // Both ends are red, so there is no blend between them from -1 to 1800 seconds, the last half
    // hour. Starting at -1 keeps zero inside the range.
    wrapper->setColorRange(-1, hour / 2, red, red);
    return wrapper;
}

void LobbyTimerTag::setSecondsLeft(long long seconds) {
    if (getTimerWrapper())
        getTimerWrapper()->setSecondsLeft(static_cast<double>(seconds));
}

void LobbyTimerTag::setTarget(engine::Object* target, engine::ObjectSelector pressed) {
    if (auto* button = getCloseButton())
        button->setTarget(target, pressed);
}
