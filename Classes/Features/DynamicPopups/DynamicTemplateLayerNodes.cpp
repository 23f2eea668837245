/*
 * Builds the nodes for single template elements: pictures, badges, texts, checkboxes, radio
 * buttons and frame animations. A populate method adds its node to the given parent, the layer's
 * menu or the content layer and returns it; populateElement, which runs them through
 * createElementNode, sets position, scale, z order and anchor afterwards. Clickable nodes get
 * their handler through setClickHandler, which prefers the delegate's own action and otherwise
 * falls back to a method of this layer. Radio buttons share one array, in which a button's place
 * stands for the index of its entry. createAnimation reads the frame data that
 * populateFrameAnimation gathers.
 */
#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateLayer.h"
#include "Classes/Features/DynamicPopups/TemplateNodeHolder.h"
#include "Classes/GUI/Widgets/SpriteMaskLabel.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/FitLabelHeightWrapper.h"
#include "Classes/Utils/Nodes/MenuItemClickProxy.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TemplateLocale.h"
#include "Engine/Actions/Animate.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Text/BitmapFontLabel.h"

using engine::Node;
using engine::Sprite;
using engine::SpriteMenuItem;
using engine::String;
using engine::ToggleMenuItem;

// ---- Pictures

/// Null when there is no such file.
static Sprite* createSpriteOfFile(const String* path) {
    auto* sprite = path ? Sprite::createWithFile(path->getText()) : nullptr;
    // A sprite that comes back without a texture counts as a missing file, so callers have just
    // one case to check.
    return sprite && sprite->getTexture() ? sprite : nullptr;
}

// An atlas-based template names its pictures for the resource provider; for the others the files
// manager turns the name into the path of a separate file. A null name gives null, so optional
// pictures can be passed in unchecked.
Sprite* DynamicTemplateLayer::createTemplateElementSprite(const String* name) const {
    if (!name)
        return nullptr;
    if (popupTemplate && popupTemplate->getAtlasBased())
        return locator()->getResourceProvider()->createSprite(name->getCString());
    return createSpriteOfFile(locator()->getFilesManager()->getDynamicPopupImagePath(name));
}

Node* DynamicTemplateLayer::populateImage(Node* parent, ImageElement* image, const Place& place) {
    // A hidden image is built only if its initial visibility will be applied.
    // applyBaseParamsToElement leaves visibility alone otherwise, so the image would show up in
    // spite of being hidden.
    if (!image->getImagePath() || (!image->getVisible() && !image->getApplyInitialVisibility()))
        return nullptr;
    return populateClickableElementWithPath(parent, image, image->getImagePath(), place);
}

Node* DynamicTemplateLayer::populateClickableElementWithPath(Node* parent, ClickableElement* element,
                                                             const String* path, const Place& place) {
    // Inside an iterator one path serves all entries: the marker in it is replaced by the index,
    // counted from 0, so the third entry asks for picture 2. Under other parent types the path is
    // taken as it stands.
    if (place.parentType == ParentType::Iterator)
        path = StringUtils::stringByReplacingOccurrencesOfString(path, ImageElement::iterationMarker,
                                                                 std::to_string(place.index).c_str());
    auto* sprite = createTemplateElementSprite(path);
    if (!sprite)
        return nullptr;
    // Without an action a bare sprite under the parent is enough. With one, the sprite is wrapped
    // in a menu item, which goes into the layer's menu whichever parent was given.
    if (!element->getAction()) {
        parent->addChild(sprite);
        return sprite;
    }
    sprite->setZOrder(element->getZindex());
    auto* item = SpriteMenuItem::create(sprite);
    getMenu()->addChild(item);
    setClickHandler(item, element, &DynamicTemplateLayer::handleAction);
    // The holder carries the index of this entry because addRadioGroup uses the same element for
    // all entries, and applyBaseParamsToElement overwrites the element's own group index each
    // time. handleAction reads both back from here.
    item->setPayload(TemplateNodeHolder::create(element, place.index));
    item->setTag(place.index);
    auto* source = dataSource.getInterface();
    if (source && source->shouldAdjustTouchAreaForElement(this, element, item, place.parentType, 0))
        adjustTouchArea(item);
    return item;
}

void DynamicTemplateLayer::adjustTouchArea(engine::MenuItem* item) {
    // The area starts half the item's size before its corner and is twice as large, so it stays
    // centred: an item of 100 by 60 reacts on 200 by 120, from -50, -30.
    item->setTouchAreaRelatively(-0.5f, -0.5f, 2, 2);
}

// Needs an active player with a named loyalty status; without the model, the bundle or the status
// there is no badge. The node goes into the content layer, not into the parent of the element.
Node* DynamicTemplateLayer::populateBadge(const BadgeElement* badge) {
    auto* model = locator()->getGamesModel();
    const auto* bundle = model ? model->getGamesBundle() : nullptr;
    const auto* status = bundle ? bundle->getLoyaltyStatusForActivePlayer() : nullptr;
    if (!status || !status->getName())
        return nullptr;
    const std::string& name = status->getName()->getText();
    // The badge's name is a format that takes the name of the status. With no such name a fixed
    // file is used, so a status called Gold leads to dynamic_popup_badge_Gold.png, read directly
    // and not by way of the template's pictures.
    auto* sprite =
        badge->getName()
            ? createTemplateElementSprite(String::create(engine::formatText(badge->getName()->getText(), name)))
            : createSpriteOfFile(String::create("dynamic_popup_badge_" + name + ".png"));
    if (sprite)
        getContentLayer()->addChild(sprite);
    return sprite;
}

// ---- Texts

static engine::Color3 colorOf(const String* text) {
    return StringUtils::colorFromRGB(StringUtils::stringToColor(text));
}

// Sets only what the template asks for; the rest stays as the label was created.
static void applyLook(engine::Label* label, const TextElement* text) {
    if (text->getStrokeColor())
        label->enableStroke(colorOf(text->getStrokeColor()), static_cast<float>(text->getStrokeWidth()));
    const engine::Size shadow{static_cast<float>(text->getShadowOffsetX()),
                              static_cast<float>(text->getShadowOffsetY())};
    // An offset of 0 in both directions means no shadow; one of them is enough to turn it on.
    if (shadow.width != 0 || shadow.height != 0)
        label->enableShadow(shadow, 1, 0);
    // A negative alignment means that none was given and keeps the centring from populateText.
    // Numbers above 2 count as 2 before the cast, so 7 has the same effect as 2.
    if (text->getTextAlignment() >= 0)
        label->setHorizontalAlignment(static_cast<engine::HorizontalAlignment>(std::min(text->getTextAlignment(), 2)));
    if (text->getCrossLineEnabled())
        label->enableCrossLine(
            text->getCrossLineColor() ? colorOf(text->getCrossLineColor()) : engine::Color3(255, 0, 0), 5);
}

void DynamicTemplateLayer::fitLabel(engine::Label* label, double width, double height) {
    using Adjust = FitLabelWidthWrapper::Adjust;
    // A height limit comes first and takes the width along; the width alone counts only when there
    // is no height. With neither above 0 the label keeps its size.
    if (height > 0)
        FitLabelHeightWrapper::create(label, static_cast<float>(width), static_cast<float>(height), Adjust::Now);
    else if (width > 0)
        FitLabelWidthWrapper::create(label, static_cast<float>(width), Adjust::Now);
}

Node* DynamicTemplateLayer::populateText(Node* parent, const TextElement* text) {
    const auto* locale = locator()->getLocalizer()->getTemplateLocale(text->getLocales());
    if (!locale)
        return nullptr;
    const char* value = locale->getValue() ? locale->getValue()->getCString() : "";
    const std::string font = text->getFont() ? text->getFont()->getText() : "";
    // Bitmap labels leave here, so colour, stroke, shadow, box and fitting from the template have
    // no effect on them.
    if (!text->getIsTTF()) {
        auto* label = engine::BitmapFontLabel::create(value, font);
        parent->addChild(label);
        return label;
    }
    using engine::HorizontalAlignment, engine::VerticalAlignment;
    // The box needs both sides. With only a width or only a height the label gets the default size
    // instead of half a box.
    const bool hasBox = text->getWidth() != 0 && text->getHeight() != 0;
    const engine::Size box = hasBox ? engine::Size{static_cast<float>(text->getWidth()),  //
                                                   static_cast<float>(text->getHeight())}
                                    : engine::Size();
    const auto size = static_cast<float>(text->getSize());
    engine::Label* label = nullptr;
    // A masked text takes its look from the picture, so the template's text colour is set only on
    // the plain label.
    if (text->getMaskImage()) {
        auto* masked =
            SpriteMaskLabel::create(value, font, size, box, HorizontalAlignment::Center, VerticalAlignment::Center);
        masked->setTextureSprite(createTemplateElementSprite(text->getMaskImage()));
        label = masked;
    } else {
        label = engine::Label::create(value, font, size, box, HorizontalAlignment::Center, VerticalAlignment::Center);
        label->setFillColor(colorOf(text->getColor()));
    }
    applyLook(label, text);
    // Done after applyLook, since the fitting is asked for at once and should find the label in
    // its final look.
    fitLabel(label, text->getAdjustToFitWidth(), text->getAdjustToFitHeight());
    parent->addChild(label);
    return label;
}

// ---- Buttons

void DynamicTemplateLayer::setClickHandler(engine::MenuItem* item, TemplateElement* element,
                                           engine::ObjectSelector ownHandler) {
    // The delegate's handler is used only when it also names a target; if either is missing, the
    // layer handles the click itself with ownHandler. The target is not even asked for when there
    // is no handler.
    auto* listener = delegate.getInterface();
    const engine::ObjectSelector handler = listener ? listener->getActionHandler(this, element) : nullptr;
    engine::Object* target = handler ? listener->getActionsTarget(this) : nullptr;
    if (target)
        chainClickHandler(item, target, handler);
    else
        chainClickHandler(item, this, ownHandler);
}

/// Through a proxy, so that the template's controller can put its own in front.
void DynamicTemplateLayer::chainClickHandler(engine::MenuItem* item, engine::Object* target,
                                             engine::ObjectSelector handler) {
    auto* proxy = engine::cast<MenuItemClickProxy>(item->getUserObject());
    // A proxy is created only while the item's user object is still free. An object of another
    // kind stays where it is, and the handler is then set on the item directly.
    if (!proxy && !item->getUserObject())
        proxy = MenuItemClickProxy::create(item);
    if (proxy)
        proxy->injectClickHandler(target, handler, 0);
    else
        item->setTarget(target, handler);  // a layout's own timelines are in the proxy's place
}

// Passes a click on with the element and index that populateClickableElementWithPath stored in the
// payload. A sender that is no node, or one without such a holder, is ignored, as is a click with
// no delegate.
void DynamicTemplateLayer::handleAction(engine::Object* sender) {
    auto* node = engine::cast<Node>(sender);
    const auto* holder = node ? engine::cast<TemplateNodeHolder>(node->getPayload()) : nullptr;
    if (auto* listener = delegate.getInterface(); listener && holder)
        listener->handleClickAction(this, node, holder->getElement(), holder->getGroupIndex());
}

Node* DynamicTemplateLayer::populateCheckbox(CheckboxElement* checkbox) {
    const auto* on = checkbox->getSelectedImagePath();
    const auto* off = checkbox->getUnselectedImagePath();
    if (!on || !off)
        return nullptr;
    // The first state is the checked one, and the toggle starts with it. Each state carries the
    // other's picture as its second image, and each use gets a sprite of its own because a node
    // can have only one parent.
    auto* toggle = ToggleMenuItem::create({
        SpriteMenuItem::create(createTemplateElementSprite(on), createTemplateElementSprite(off)),
        SpriteMenuItem::create(createTemplateElementSprite(off), createTemplateElementSprite(on)),
    });
    setClickHandler(toggle, checkbox, &DynamicTemplateLayer::handleCheckBoxAction);
    getMenu()->addChild(toggle);
    toggle->setSelectedIndex(0);
    return toggle;
}

// ---- Radio buttons: the first state is the one that is on

static constexpr int radioButtonTag = 5000;

Node* DynamicTemplateLayer::populateSelector(const Place& place) {
    const auto picture = [](const char* name) { return Sprite::createWithFile(name); };
    static constexpr const char* on = "dynamic_popup_radio_button_on.png";
    static constexpr const char* off = "dynamic_popup_radio_button_off.png";
    auto* toggle = ToggleMenuItem::create(
        {SpriteMenuItem::create(picture(on), picture(off)), SpriteMenuItem::create(picture(off), picture(on))}, this,
        &DynamicTemplateLayer::radioClicked);
    getMenu()->addChild(toggle);
    addRadioButton(toggle, place.index);
    return toggle;
}

// Buttons start switched off, and the array is created on demand for a button outside any group.
// They must be added in the order of their indices, one for each entry, because
// switchToSelectedRadioGroupElement goes by the place in the array.
void DynamicTemplateLayer::addRadioButton(ToggleMenuItem* button, int index) {
    // The tag carries the index for radioClicked, which takes the remainder: entry 3 gets 5003,
    // and 5003 % 5000 is 3 again. This holds for indices below 5000.
    button->setTag(radioButtonTag + index);
    button->setSelectedIndex(1);
    if (!getRadioButtons())
        setRadioButtons(engine::Array::create());
    getRadioButtons()->addObject(button);
}

void DynamicTemplateLayer::radioClicked(engine::Object* sender) {
    const auto* button = engine::cast<Node>(sender);
    // A negative tag would leave a negative remainder, which turns into a huge unsigned index,
    // matches no button and switches them all off.
    if (!button || button->getTag() < 0)
        return;
    const int index = button->getTag() % radioButtonTag;
    switchToSelectedRadioGroupElement(index);
    if (auto* listener = delegate.getInterface())
        listener->iteratorSelectionDidChange(this, index);
}

// Sets the state of every button rather than just the old and the new one, so whatever state the
// clicked toggle is in, exactly the one at this index ends up on. An index beyond the array turns
// all of them off.
void DynamicTemplateLayer::switchToSelectedRadioGroupElement(std::size_t index) {
    for (std::size_t place = 0; getRadioButtons() && place < getRadioButtons()->count(); ++place)
        if (auto* button = getRadioButtons()->at<ToggleMenuItem>(place))
            button->setSelectedIndex(place == index ? 0 : 1);
}

// ---- Animations

Node* DynamicTemplateLayer::populateFrameAnimation(Node* parent, AnimationElement* animation, const Place& place) {
    const auto* format = animation->getAnimationNameFormat();
    if (!format)
        return nullptr;
    // The first frame is shown through the same path as an ordinary image, so an animation with an
    // action becomes clickable too.
    auto* first = String::create(engine::formatText(format->getText(), animation->getStartIndex()));
    Node* node = populateClickableElementWithPath(parent, animation, first, place);
    const auto* item = engine::cast<SpriteMenuItem>(node);
    // For a clickable animation the sprite sits inside the menu item as its normal image;
    // otherwise the node is the sprite itself. Without a sprite there is nothing to animate.
    auto* sprite = engine::cast<Sprite>(item ? item->getNormalImage() : node);
    if (!sprite)
        return node;
    auto* info = FrameAnimationInfo::create();
    info->startSprite = sprite;
    info->layer = getContentLayer();
    info->position = {static_cast<float>(animation->getPosX()), static_cast<float>(animation->getPosY())};
    info->name = animation->getAnimationNameFormat();
    info->framesCount = animation->getFramesCount();
    info->updateInterval = animation->getUpdateInterval();
    info->delay = animation->getDelay();
    info->reapeatForever = animation->getReapeatForever();
    // One above the element, so that the frames are drawn over the start sprite.
    info->zOrder = animation->getZindex() + 1;
    info->reverse = animation->getReverse();
    info->removeOnCompletion = animation->getRemoveOnCompletion();
    info->startIndex = animation->getStartIndex();
    // createAnimation gets the element back from the payload to find out whether the frames follow
    // the time left.
    info->payload = animation;
    AnimationHelper::addFramesAnimation(info, this);
    return node;
}

Sprite* DynamicTemplateLayer::createStartSprite(FrameAnimationInfo* info) {
    return info->name ? createTemplateElementSprite(
                            String::create(engine::formatText(info->name->getText(), info->startIndex)))
                      : nullptr;
}

engine::Animation* DynamicTemplateLayer::createAnimation(FrameAnimationInfo* info) {
    constexpr int mostFrames = 10000;  // the count is the server's word
    int first = info->startIndex;
    // A negative count becomes 0, and the cap bounds the number of names, sprites and array
    // entries made below.
    int count = std::clamp(info->framesCount, 0, mostFrames);
    float interval = info->updateInterval;
    const auto* element = engine::cast<AnimationElement>(info->payload.getObject());
    auto* source = dataSource.getInterface();
    const long long duration = element && element->getRelatedToSecondsLeft() && source ? source->getDuration(this) : 0;
    if (duration > 0 && count > 0) {
        // The frames span all of the time; those whose time has passed are left out.
        interval = static_cast<float>(duration) / static_cast<float>(count);
        // Clamped on both sides, so a time left above the duration counts as nothing passed, and
        // one below 0 as all of it.
        const auto passed = static_cast<double>(std::clamp(duration - source->getTimeLeft(this), 0LL, duration));
        // At least one frame always remains. With a duration of 100, 10 frames and 35 left, the
        // interval is 10 and 65 have passed, so 6 frames are skipped and the last 4 are played.
        const int skipped = std::min(engine::truncated<int>(passed / interval), count - 1);
        first += skipped;
        count -= skipped;
    }
    const bool isInSheet = popupTemplate && popupTemplate->getAtlasBased();
    auto* frames = engine::Array::create();
    engine::SpriteFrame* frame = nullptr;
    for (int index = 0; info->name && index < count; ++index) {
        // Added up in 64 bits, so a large start index cannot overflow here.
        auto* name = String::create(engine::formatText(info->name->getText(), 1LL * first + index));
        // Outside an atlas a sprite is created for each frame just to take its display frame; in
        // an atlas the frame comes from the shared cache by name.
        const auto* sprite = isInSheet ? nullptr : createTemplateElementSprite(name);
        auto* found = isInSheet ? engine::SpriteFrameCache::shared().getFrame(name->getText())
                                : (sprite ? sprite->getDisplayFrame() : nullptr);
        if (found)
            frame = found;  // a missing one keeps the one before
        frames->addObject(frame);
    }
    return engine::Animation::create(frames, interval);
}
