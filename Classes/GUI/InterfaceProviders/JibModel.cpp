/*
 * Fills a JibModel from a JSON file and builds engine nodes from its pages. The two readers clear
 * the model and pass the text to their parser. jibLayoutPage then walks the items of one page and
 * adds sprites, labels and, gathered in menus, buttons to the layer. Placing works the same for
 * all three kinds, through place and placeOf. Label texts are translated first and then go through
 * replaceVars, which fills in variables from a StringsCountValueModel.
 */
#include "Classes/GUI/InterfaceProviders/JibModel.h"

#include <cmath>
#include <map>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/DynamicPopupJibParser.h"
#include "Classes/GUI/InterfaceProviders/PayTableInterfaceParser.h"
#include "Classes/GUI/InterfaceProviders/StringsCountValueModel.h"
#include "Classes/GUI/Widgets/SpriteMaskLabel.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Values.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Text/Label.h"

using engine::Dictionary;
using engine::Node;
using engine::Point;
using engine::Sprite;
using engine::String;

void cleanJibModel(JibModel& model) {
    model = {};
}

bool readJibModelFromFile(const std::string& path, JibModel& model) {
    // The model is cleared before the file is read, so after a failed read no pages of an earlier
    // layout remain.
    cleanJibModel(model);
    const auto text = engine::FileUtils::sharedFileUtils()->readFile(path);
    return text && PayTableInterfaceParser::parseJibInterface(*text, model);
}

bool readDynamicpopupJibModelFromFile(const std::string& path, JibModel& model, std::vector<std::string>& pictures) {
    cleanJibModel(model);
    const auto text = engine::FileUtils::sharedFileUtils()->readFile(path);
    return text && DynamicPopupJibParser::parseJibInterface(text->c_str(), model, pictures);
}

// ---- Nodes

Sprite* spriteFromNameOrPath(const std::string& name) {
    // A frame of a loaded sheet wins over a file of the same name.
    if (auto* frame = engine::SpriteFrameCache::shared().getFrame(name))
        return Sprite::createWithFrame(frame);
    return engine::FileUtils::sharedFileUtils()->isFileExist(name) ? Sprite::createWithFile(name) : nullptr;
}

// Top left coordinates are turned around the middle of the page: on a page of 2048 by 1536 the
// item at (100, 200) goes to (100 - 1024, 768 - 200) = (-924, 568). Bottom left ones are taken as
// they are.
static Point placeOf(const JibItem& item, const JibAboutLayout& page) {
    const auto x = static_cast<float>(item.x), y = static_cast<float>(item.y);
    if (page.coordinates == JibCoordinates::BottomLeft)
        return {x, y};
    return {x - static_cast<float>(page.width) / 2, static_cast<float>(page.height) / 2 - y};
}

static void place(Node* node, const JibItem& item, const JibAboutLayout& page) {
    node->setAnchorPoint(static_cast<float>(item.anchorX) / 100, static_cast<float>(item.anchorY) / 100);
    node->setPosition(placeOf(item, page));
    if (item.rotate != 0)
        node->setRotation(static_cast<float>(item.rotate));
    if (item.tag != 0)
        node->setTag(item.tag);
    node->setVisible(item.visible);
}

/// Sizes of 1 leave the picture as it is.
static void fill(Node* node, const JibItem& item) {
    // The content size doesn't include the node's scale, so a picture 200 wide with w = 300 gets
    // 1.5. Each axis is scaled by itself, so giving only one of w and h distorts the picture. An
    // empty node is skipped, as its size is the divisor.
    const engine::Size size = node->getContentSize();
    if (item.w > 1 && size.width > 0)
        node->setScaleX(static_cast<float>(item.w) / size.width);
    if (item.h > 1 && size.height > 0)
        node->setScaleY(static_cast<float>(item.h) / size.height);
}

Sprite* createJibSprite(const JibItem& item, const JibAboutLayout& page) {
    auto* sprite = spriteFromNameOrPath(item.src);
    if (!sprite)
        return nullptr;
    fill(sprite, item);
    place(sprite, item, page);
    return sprite;
}

// Lengths are multiplied by the scale because createJibLabel shrinks the finished label by the
// same amount.
static engine::FontDefinition fontDefinition(const JibItem& item, float scale) {
    using engine::HorizontalAlignment;
    using engine::VerticalAlignment;
    const JibFont& font = item.font;
    const auto scaled = [scale](int length) { return static_cast<float>(length) * scale; };
    engine::FontDefinition definition;
    definition.fontName = font.name.find(".ttf") == std::string::npos ? font.name + ".ttf" : font.name;
    // Whole font sizes only: 14 at scale 1.3 is 18.2 and becomes 18.
    definition.fontSize = std::trunc(scaled(font.size));
    // Items have 1 by 1 unless the layout says otherwise, so smaller values mean that the text
    // gets no box of its own.
    if (item.w >= 2 && item.h >= 2)
        definition.dimensions = {scaled(item.w), scaled(item.h)};
    definition.horizontalAlignment = item.textAlignment == JibTextAlignment::Left     ? HorizontalAlignment::Left
                                     : item.textAlignment == JibTextAlignment::Center ? HorizontalAlignment::Center
                                                                                      : HorizontalAlignment::Right;
    definition.verticalAlignment = item.verticalTextAlignment == JibVerticalTextAlignment::Top ? VerticalAlignment::Top
                                   : item.verticalTextAlignment == JibVerticalTextAlignment::Center
                                       ? VerticalAlignment::Center
                                       : VerticalAlignment::Bottom;
    definition.fillColor = StringUtils::colorFromRGB(static_cast<std::uint32_t>(font.color));
    definition.shadow = {.enabled = font.shadowOffsetX != 0 || font.shadowOffsetY != 0,
                         .offset = {scaled(font.shadowOffsetX), scaled(font.shadowOffsetY)},
                         .opacity = scaled(font.shadowOpacity) / 100,
                         .blur = scaled(font.shadowBlur) / 100};
    // The stroke gets half the border's width: 4 at scale 1.5 gives 3.
    definition.stroke = {.enabled = font.borderWidth > 0,
                         .color = StringUtils::colorFromRGB(static_cast<std::uint32_t>(font.borderColor)),
                         .size = scaled(font.borderWidth) / 2};
    return definition;
}

Node* createJibLabel(const JibItem& item, const JibAboutLayout& page, const StringsCountValueModel* values,
                     float scale) {
    // The item's text serves as a key first and is shown itself when there is no translation.
    // Variables are replaced afterwards, so that a translation can contain them too.
    const auto* translated = locator()->getLocalizer()->getString(item.text.c_str());
    const std::string text =
        replaceVars(StringUtils::isStringEmpty(translated) ? item.text : translated->getText(), values);
    engine::Label* label = nullptr;
    if (item.fontMaskImage.empty()) {
        label = engine::Label::createWithFontDefinition(text.c_str(), fontDefinition(item, scale));
    } else {
        auto* masked = SpriteMaskLabel::createWithFontDefinition(text.c_str(), fontDefinition(item, scale));
        masked->setTextureSprite(spriteFromNameOrPath(item.fontMaskImage));
        label = masked;
    }
    place(label, item, page);
    // At scale 2 the label is drawn twice as large and set to 0.5, which the layer's own scale of
    // 2 brings back to full size. The scale must not be 0; JSONInterfaceProvider stops before
    // that.
    label->setScale(1 / scale);
    return label;
}

static engine::MenuItem* createButton(const JibItem& item, const JibAboutLayout& page) {
    const auto picture = [](const std::string& name) { return name.empty() ? nullptr : spriteFromNameOrPath(name); };
    auto* normal = picture(item.src);
    // A missing normal picture is replaced by an empty sprite, so the button still exists and can
    // have a touch area. The other two states may be null.
    auto* button = engine::SpriteMenuItem::create(normal ? normal : Sprite::create(), picture(item.srcPressed),
                                                  picture(item.srcDisabled));
    button->setPayload(String::create(item.payload));
    // This has to come before the touch area, which is worked out from the scale set here.
    fill(button, item);
    place(button, item, page);
    if (item.touchArea.width <= 1 || item.touchArea.height <= 1)
        return button;  // the file gives no size: no finger would hit a point
    // The file gives the touch area in page units, but the button's scale applies to it as well.
    // Dividing cancels that: a width of 300 on a button scaled by 1.5 is set as 200.
    const float across = button->getScaleX(), down = button->getScaleY();
    button->setTouchArea({static_cast<float>(item.touchArea.x) / across, static_cast<float>(item.touchArea.y) / down,
                          static_cast<float>(item.touchArea.width) / across,
                          static_cast<float>(item.touchArea.height) / down});
    return button;
}

void jibLayoutPage(const JibModel& model, std::size_t index, float scale, Node* layer) {
    jibLayoutPage(model, index, StringsCountValueModel::create(), scale, layer);
}

void jibLayoutPage(const JibModel& model, std::size_t index, const StringsCountValueModel* values, float scale,
                   Node* layer) {
    if (index >= model.pages.size())
        return;
    const JibPage& page = model.pages[index];
    // An item whose picture isn't found is left out, and the rest of the page is still built.
    const auto add = [&](const JibItem& item, int pictureOrder, int textOrder) {
        const bool isText = item.itemType == JibItemType::Text;
        Node* node = isText ? createJibLabel(item, page.layout, values, scale) : createJibSprite(item, page.layout);
        if (node)
            layer->addChild(node, isText ? textOrder : pictureOrder, item.tag);
    };

    // The menus share one drawing order, and the map adds them by rising tag.
    std::map<int, engine::Menu*> menus;
    for (const JibItem& item : page.items) {
        // Raised items wait for the second loop, which puts them above the menus.
        if (item.layer > 0)
            continue;
        if (item.itemType != JibItemType::Button) {
            add(item, 0, 1);
            continue;
        }
        // Buttons without a menu of their own, with tag 0 or -1, share menu 1 with those that ask
        // for it.
        auto& menu = menus[item.menuTag == 0 || item.menuTag == -1 ? 1 : item.menuTag];
        if (!menu)
            menu = engine::Menu::create();
        menu->addChild(createButton(item, page.layout));
    }
    for (const auto& [tag, menu] : menus) {
        // At the origin of the layer, a menu leaves its buttons in the same coordinates as the
        // sprites and labels.
        menu->setPosition(0, 0);
        menu->setAnchorPoint(0.5f, 0.5f);
        // The drawing orders on the layer are 0 for pictures, 1 for texts, 2 for menus, then 3 and
        // 100 for raised pictures and texts. A new kind of node has to fit into this row.
        layer->addChild(menu, 2, tag);
    }
    for (const JibItem& item : page.items)
        if (item.layer > 0 && item.itemType != JibItemType::Button)
            add(item, 3, 100);
}

// ---- Variables in texts

static StringsCountValueModel::Listing readListing(const Dictionary* variable) {
    using Model = StringsCountValueModel;
    const auto* localizer = locator()->getLocalizer();
    const auto text = [&](const char* key) {
        const auto* value = engine::cast<String>(variable->objectForKey(key));
        return value ? value->getText() : std::string();
    };
    const auto flag = [&](const char* key) {
        const auto* value = engine::cast<engine::Boolean>(variable->objectForKey(key));
        return value && value->getValue();
    };
    // Three outcomes: a missing or empty key gives the default, a value known to the localizer
    // gives its translation, and another value is used as written.
    const auto words = [&](const char* key, const std::string& missing) {
        const std::string value = text(key);
        const auto* translated = value.empty() ? nullptr : localizer->getString(value.c_str());
        return value.empty() ? missing : translated ? translated->getText() : value;
    };
    Model::Listing listing;
    listing.name = text("name");
    listing.item = text("item");
    // Descending is the default, also for a word that isn't known; the pair's order below works
    // alike.
    listing.order = text("order") == "asc" ? Model::Order::Ascending : Model::Order::Descending;
    listing.pair =
        text("orderPair") == "reversed" ? Model::OrderInsidePair::ValueFirst : Model::OrderInsidePair::CountFirst;
    listing.separator = words("separator", listing.separator);
    listing.middle = words("middle", listing.middle);
    listing.prefix = words("prefix", "");
    listing.suffix = words("suffix", "");
    listing.ignoreCount = flag("ignoreCount");
    listing.ignoreValue = flag("ignoreValue");
    listing.useExtraData = flag("useExtraDataValue");
    listing.extraDataEvaluation = text("extraDataEvaluation");
    if (const auto* count = engine::cast<engine::CCNumber>(variable->objectForKey("singleCountValue")))
        listing.singleCount = count->getIntValue();
    listing.modifier = text("secondValueStringModifier");
    // Unlike the words above, a format without a translation isn't used as written; the listing
    // keeps its default.
    if (const auto* format = localizer->getString(text("secondValueStringModifierFormat").c_str()))
        listing.modifierFormat = format->getText();
    return listing;
}

// Copies the text from left to right and swaps each variable for its value. Inserted values aren't
// scanned again, so a "${" inside one stays as it is.
std::string replaceVars(const std::string& text, const StringsCountValueModel* values) {
    std::string result;
    std::size_t position = 0;
    for (;;) {
        const std::size_t start = text.find("${", position);
        // The first closing brace ends the variable, so its JSON can't contain nested objects.
        // When there is no start, end becomes npos too, and the one check below covers both cases.
        const std::size_t end = start == std::string::npos ? start : text.find('}', start);
        if (end == std::string::npos)
            return result + text.substr(position);
        result += text.substr(position, start - position);
        // Leaves out the "$" but keeps both braces, so that the rest is a JSON object: in "a${}b"
        // start is 1 and end is 3, which gives the two characters "{}".
        const std::string inside = text.substr(start + 1, end - start);
        if (const auto* variable = CCJSONConverter::sharedConverter()->dictionaryFrom(inside)) {
            std::string value;
            // Without values the variable still disappears and leaves an empty string.
            if (values)
                values->getStringForName(readListing(variable), value);
            result += value;
        } else {
            // What can't be read as JSON stays in the text, braces included.
            result += text.substr(start, end + 1 - start);
        }
        position = end + 1;
    }
}
