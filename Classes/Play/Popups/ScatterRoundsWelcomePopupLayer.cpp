/*
 * Fills a popup laid out by configuration with the number of free rounds and reports its opening
 * and closing. createGUI writes the count into a label, onEnter announces the popup and plays its
 * sound, and actionClose starts the dismissal. The count and both reports go through virtual
 * methods, so a subclass can change their source and receiver without touching this flow.
 */
#include "Classes/Play/Popups/ScatterRoundsWelcomePopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Text/LabelProtocol.h"

bool ScatterRoundsWelcomePopupLayer::init(QuellarGameConfiguration* game,
                                          ScatterRoundsWelcomePopupLayerDelegate* newDelegate,
                                          ScatterRoundsWelcomePopupLayerDataSource* newDataSource) {
    static constexpr const char* section = "ScatterWelcome";
    delegate = newDelegate;
    dataSource = newDataSource;
    // A null game fails here, before its scale is read.
    return game && init(game, section, game->getFloat(1, "Game", "Popup", section, "ScaleForTablet"));
}

void ScatterRoundsWelcomePopupLayer::createGUI() {
    GameLayoutPopupLayer::createGUI();
    const auto rounds = getRoundsCount();
    const auto* key = getSettings()->getString(nullptr, "FreeRoundsCountLabelLocalizationKey");
    auto* label = findLabel("FreeRoundsCountLabelTagPath", getSettings()->getBool(false, "IsRoundsCountBMFont"));
    // Without a count or a label, the layout's own text stays as it is.
    if (!rounds || !label)
        return;
    const auto text = key ? locator()->getLocalizer()->format(key->getCString(), *rounds) : std::string();
    // A missing key or an empty formatted text falls back to the bare number, so 10 rounds show as
    // "10".
    label->setString(text.empty() ? std::to_string(*rounds) : text);
}

void ScatterRoundsWelcomePopupLayer::onEnter() {
    GameLayoutPopupLayer::onEnter();
    // Coming back on stage enters the node again; without this check the delegate would hear of a
    // second opening and the sound would repeat.
    if (isBackOnStage())
        return;
    tellOpen();
    playSound(getSettings()->getString(nullptr, "SoundEffectName"),
              getSettings()->getFloat(0, "SoundEffectPlayingDelay"));
}

void ScatterRoundsWelcomePopupLayer::actionClose(engine::Object*) {
    // A second tap during the dismissal would otherwise play the sound and dismiss again.
    if (isBeingDismissed())
        return;
    playSound(getSettings()->getString(nullptr, "CloseSound"));
    dismissSelf();
}

void ScatterRoundsWelcomePopupLayer::tellOpen() {
    if (auto* opener = delegate.getInterface())
        opener->scatterRoundsWelcomePopupDidOpen();
}

void ScatterRoundsWelcomePopupLayer::tellClosed() {
    delegate.answer(&ScatterRoundsWelcomePopupLayerDelegate::scatterRoundsWelcomePopupDidClose);
}

std::optional<int> ScatterRoundsWelcomePopupLayer::getRoundsCount() const {
    return dataSource ? std::optional(dataSource->getScatterRoundsWelcomePopupRoundsCount()) : std::nullopt;
}
