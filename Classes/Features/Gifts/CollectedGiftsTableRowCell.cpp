/*
 * Shows a gift as a table row and later turns the row into a scratch card whose coins fly into the
 * balance. init loads the layout and wires the buttons, setGift fills the row, and clicks go to
 * the delegate together with the gift. showCollectedFreeCoins has the overridable fillScratchCard
 * work out the coins, holds the balance and leaves the rest to two timers. collectedCoins and
 * balanceLock carry the state between these steps.
 */
#include "Classes/Features/Gifts/CollectedGiftsTableRowCell.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Gifts/GiftsPopupParts.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/VisualsModel.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Player/LoyaltyStatusUtils.h"
#include "Classes/Model/Player/RankStatus.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Text/Utf8.h"

using engine::Node;
using engine::Size;
using Row = CollectedGiftsTableRowCell;

namespace {

std::string localized(const char* key) {
    return textOf(locator()->getLocalizer()->getString(key));
}

// FreeSpins has a text without a number, which describeGift puts in front; types not listed,
// Unknown included, count as coins.
const char* textKeyOf(GiftType type) {
    switch (type) {
        case GiftType::Free5Spins:
            return "Accept_Gift_Free5Rounds";
        case GiftType::Free10Spins:
            return "Accept_Gift_Free10Rounds";
        case GiftType::Free15Spins:
            return "Accept_Gift_Free15Rounds";
        case GiftType::Free20Spins:
            return "Accept_Gift_Free20Rounds";
        case GiftType::FreeSpins:
            return "Accept_Gift_FreeRounds";
        default:
            return "Accept_Gift_FreeCoins";
    }
}

// takeCodePoint shortens rest by one character, and the difference in length is what it took: a
// two-byte letter and four single ones give 6 - 4 = 2 bytes.
std::string firstCharacter(std::string_view text) {
    std::string_view rest = text;
    engine::takeCodePoint(rest);
    return std::string(text.substr(0, text.size() - rest.size()));
}

std::string dollars(long long coins) {
    return "$" + textOf(StringUtils::formatAmount(coins, {.maxLength = 6}));
}

const GamesBundle* games() {
    return locator()->getGamesModel()->getGamesBundle();
}

const LoyaltyStatus* loyaltyOfPlayer() {
    return games() ? games()->getLoyaltyStatusForActivePlayer() : nullptr;
}

}  // namespace

Row::CollectedGiftsTableRowCell()
    : CollectedGiftsTableRowCell("gifts_popup_collect_gift_cell.ccbi", "CollectedGiftsCell") {}
// Derived rows bring their own layout file and configuration section, used by createGUI and
// lazyConfiguration.
Row::CollectedGiftsTableRowCell(const char* fileName, const char* section) : fileName(fileName), section(section) {}
Row::~CollectedGiftsTableRowCell() = default;

bool Row::init(const Size& size) {
    if (!TableViewCell::init())
        return false;
    // createGUI scales the layout to this width, so the size must come first.
    setContentSize(size);
    createGUI();
    return true;
}

AppConfiguration* Row::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Popups", "Gifts", section);
}

Node* Row::getRootNode() const {
    return layout ? layout->getCCBContentNode() : nullptr;
}

void Row::write(engine::LabelProtocol* label, const std::string& text) {
    if (label)
        label->setString(text.c_str());
}

void Row::show(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

// ---- The GUI

void Row::createGUI() {
    layout = CCBLayer::create(fileName, nullptr, false);
    addChild(layout);
    // Both axes are scaled by the ratio of the widths: a row of 600 and a layout of 400 give 1.5.
    // A layout of no width is left alone, as it would divide by zero.
    if (auto* content = getRootNode(); content && content->getContentSize().width > 0) {
        content->setScale(getContentSize().width / content->getContentSize().width);
        content->setPosition(0, 0);
    }
    initClickListeners();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

void Row::deleteGUI() {
    // A row taken down between scratching and the flight of the coins would otherwise go on
    // holding the balance.
    balanceLock = nullptr;
    removeAllChildren();
}

void Row::initClickListeners() {
    if (auto* button = getCollectGiftBtn()) {
        button->setTarget(this, &Row::onCollectClicked);
        button->setTouchAreaRelatively(0, -0.5f, 1, 2.5f);
    }
    if (auto* button = getCollectSystemBtn())
        button->setTarget(this, &Row::onCollectClicked);
    if (auto* button = getCollectAndGiftBackBtn())
        button->setTarget(this, &Row::onCollectAndGiftBackClicked);
}

void Row::onCollectClicked(engine::Object*) {
    if (delegate)
        delegate->collectGiftClicked(this, gift);
}

void Row::onCollectAndGiftBackClicked(engine::Object*) {
    if (delegate)
        delegate->collectAndGiftBackClicked(this, gift);
}

void Row::setGift(PendingRequest* request) {
    gift = request;
    updateGUI();
}

// The answer is kept as well, because updateGUI applies it again for the next gift.
void Row::setCanGiftBack(bool can) {
    canGiftBack = can;
    if (auto* button = getCollectAndGiftBackBtn())
        button->setEnabled(can);
}

// This switches the buttons but writes no titles; updateGUI picks those by the same flag, so call
// this before setGift.
void Row::setIsSystem(bool isSystem) {
    system = isSystem;
    updateButtons();
}

void Row::updateGUI() {
    // The layout may still stand where a scratch card left it, so its actions are stopped before
    // it jumps back to the default state.
    if (layout) {
        layout->stopAllActions();
        layout->runTimelineActionsImmediately("Default Timeline");
    }
    setCanGiftBack(canGiftBack);
    showSender();
    write(getGiftInfoLabel(), describeGift());
    if (system) {
        write(getCollectGiftSystemBtnTitle(), localized("Gift_Collect_Bnt"));
    } else {
        write(getCollectBntTitle(), localized("Gift_Collect_Bnt_OnlyCollect"));
        write(getCollectAndGiftBackBntTitle(), localized("Gift_Collect_Bnt_CollectAndGiftBack"));
    }
    updateButtons();
}

void Row::updateButtons() {
    for (Node* node :
         std::initializer_list<Node*>{getDefaultCellMenu(), getCollectBntTitle(), getCollectAndGiftBackBntTitle()})
        show(node, !system);
    show(getDefaultCellSystemMenu(), system);
    show(getCollectGiftSystemBtnTitle(), system);
}

void Row::showSender() {
    const auto* sender = gift ? gift->getSender() : nullptr;
    if (!sender)
        return;
    if (auto* frame = getFriendIconNode())
        GiftsPopupParts::showAvatar(frame,
                                    locator()->getResourceProvider()->createAvatarSpriteForSender(
                                        sender, "common_popup/profile_default_avatar.png"),
                                    avatar);
    const std::string first = textOf(sender->getFirstName()), last = textOf(sender->getLastName());
    // Without both names the label is left as it is; otherwise the last name shrinks to its first
    // character and a dot.
    if (!first.empty() && !last.empty())
        write(getFriendNameLabel(), written(first + " " + firstCharacter(last) + "."));
}

std::string Row::describeGift() const {
    const GiftType type = gift ? gift->getGiftType() : GiftType::Unknown;
    // A missing gift counts as Unknown, so gift is not null where the number is read. Seven free
    // spins put "7 " between the two texts.
    const std::string count =
        type == GiftType::FreeSpins ? std::to_string(gift->getFreeCoinsRewardValue()->intValue()) + " " : "";
    return written(localized("Accept_Gift_Desc") + count + localized(textKeyOf(type)));
}

std::string Row::written(const std::string& text) const {
    if (!lazyAssignmentFunc(uppercaseStrings, this, &Row::lazyShouldUseUppercaseStrings))
        return text;
    return textOf(StringUtils::uppercaseString(engine::String::create(text)));
}

bool Row::lazyShouldUseUppercaseStrings() const {
    return StringUtils::getBool(getConfiguration()->findString("ShouldUseUppercaseStrings"), false);
}

// ---- The scratch card

bool Row::showCollectedFreeCoins() {
    // Both delays start together, so the coins set off 1.5 seconds after the sound.
    constexpr double untilSound = 0.7;
    constexpr double untilCoins = 2.2;
    // A card that cannot be filled returns before the balance is held or anything is scheduled.
    if (!fillScratchCard())
        return false;
    // Held until showCollectedCoinsAnimation has started the coins, so that the shown balance does
    // not move ahead of them.
    balanceLock = locator()->getControllers()->getVisualsModelController()->holdBalance();
    if (layout)
        layout->runTimelineActionsImmediately("Show Scratch");
    scheduleOnce(&Row::playScratchSound, untilSound);
    scheduleOnce(&Row::showCollectedCoinsAnimation, untilCoins);
    return true;
}

bool Row::fillScratchCard() {
    // The older nodes are put back first; showNewCollectedFreeCoins swaps them where the second
    // economy applies.
    show(getStatusLevelNode(), true);
    show(getNewEconomyStatusLevelNode(), false);
    if (EconomyProfileUtils::isEconomyVersionGen2())
        return showNewCollectedFreeCoins();
    const auto* loyalty = loyaltyOfPlayer();
    const long long credits = gift ? gift->getFreeCoinsGiftCredits() : 0;
    if (!loyalty || credits <= 0)
        return false;
    const double multiplier = loyalty->getFreeCoinsMultiplier();
    // The tolerance catches values such as 1.9999, written as 2, while 1.5 keeps its decimal; 500
    // credits times 1.5 make 750.
    const bool isWhole = std::abs(multiplier - std::round(multiplier)) < 0.001;
    collectedCoins = static_cast<long long>(static_cast<double>(credits) * multiplier);
    write(getFreeCoinsLabel(), dollars(credits));
    LoyaltyStatusUtils::uppdateSpriteWithStatus(getLoyaltyStatusIcon(), loyalty, true);
    write(getFreeCoinsMultiplierLabel(), engine::format("%.*f", isWhole ? 0 : 1, multiplier));
    // Comes after the label is written, because its text is measured.
    fitMultiplierBackground();
    write(getFreeCoinsResultLabel(), dollars(collectedCoins));
    return true;
}

void Row::fitMultiplierBackground() {
    constexpr float margins = 2;
    auto* background = getFreeCoinsMultiplierBackground();
    const Size text = getFreeCoinsMultiplierLabel() ? getFreeCoinsMultiplierLabel()->getTextSize() : Size();
    // Without a text height the ratio below would divide by zero.
    if (!background || text.height <= 0)
        return;
    const float height = background->getSizeScaled().height;
    // Text of 30 by 20 on a background 40 high gives 2 + 1.5 * 40 = 62; the height stays.
    background->setSizeScaled(margins + text.width / text.height * height, height);
}

// Without a games bundle or a rank this is 0, which the callers take as nothing to show.
long long Row::getBaseCoins() {
    const auto* rank = games() ? games()->findRankStatusForLevel() : nullptr;
    const auto base = static_cast<double>(ConfigurationUtils::getFreeCreditsSettingsBaseRewardValue());
    return rank ? static_cast<long long>(base * rank->getDepositMultiplier()) : 0;
}

bool Row::showNewCollectedFreeCoins() {
    show(getStatusLevelNode(), false);
    show(getNewEconomyStatusLevelNode(), true);
    const auto* loyalty = loyaltyOfPlayer();
    const long long coins = getBaseCoins();
    if (!loyalty || coins == 0)
        return false;
    const double percentage = loyalty->getFreeBonusesPercentage();
    collectedCoins = static_cast<long long>((percentage + 100) * 0.01 * static_cast<double>(coins));
    write(getFreeCoinsLabel(), dollars(coins));
    LoyaltyStatusUtils::uppdateSpriteWithStatus(getNewEconomyLoyaltyStatusIcon(), loyalty, true);
    // Rounded for display alone: 12.5 shows as 13%, while the coins above are reckoned with 12.5.
    write(getNewEconomyFreeCoinsMultiplierLabel(), std::to_string(std::llround(percentage)) + "%");
    write(getFreeCoinsResultLabel(), dollars(collectedCoins));
    return true;
}

void Row::playScratchSound(float) {
    locator()->getAudioEngine()->playSoundEffectGroup("cards_scratched.wav");
}

void Row::showCollectedCoinsAnimation(float) {
    locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(
        getFreeCoinsMultiplierLabel(), static_cast<double>(collectedCoins), {.delegate = this});
    balanceLock = nullptr;
}

void Row::onCollectedCoinArrived(CollectedCoinsAnimationLayer* layer, int index) {
    // Indexes count from 0, so of ten coins the one numbered 9 is the last, and the delegate hears
    // of that one.
    if (delegate && index + 1 == layer->getTotalCoinsCount())
        delegate->freeCoinsCounted();
}
