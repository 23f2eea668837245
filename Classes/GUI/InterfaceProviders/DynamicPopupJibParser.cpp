/*
 * Turns the JSON template of a popup into a single page of a JibModel and collects its picture
 * names for the caller. The background comes first, then the elements in file order. readItem sets
 * position and anchor, then lets readText or readPicture fill in the rest, depending on whether
 * the element has a "Text" part. Missing fields get defaults; only a missing "Elements" list or
 * unreadable JSON makes the parser return false.
 */
#include "Classes/GUI/InterfaceProviders/DynamicPopupJibParser.h"

#include <algorithm>

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Values.h"

using engine::Dictionary;
using engine::String;

namespace {

// These become the tags of the nodes. An action other than "Buy" or "Close" gets 0, which JibItem
// treats as no tag.
enum Tag { otherTag = 0, closeTag = 10, buyTag = 20, textTag = 30 };

std::string textOf(const Dictionary* json, const char* key) {
    const auto* text = json->get<String>(key);
    return text ? text->getText() : std::string();
}

void readText(const Dictionary* json, JibItem& item) {
    item.itemType = JibItemType::Text;
    item.tag = textTag;
    const auto* locales = json->get<engine::Array>("Locales");
    // Only the first locale is read; without a list the text stays empty.
    if (const auto* first = locales ? locales->at<Dictionary>(0) : nullptr)
        item.text = textOf(first, "Value");
    item.font.name = textOf(json, "Font");
    item.font.size = DynamicPopupJibParser::parseIntFromInt(json, "Size", 14);
    // "#80FF8000" loses its "#" and then, by the mask, its two leading digits, which leaves
    // FF8000. Without a colour the font keeps the white of JibFont.
    if (const std::string color = textOf(json, "COLOR"); !color.empty())
        item.font.color = static_cast<int>(
            DynamicPopupJibParser::stringToHex2(color.front() == '#' ? color.substr(1) : color) & 0xFFFFFF);
}

void readPicture(const Dictionary* json, JibItem& item, std::vector<std::string>& pictures) {
    item.itemType = JibItemType::Image;
    item.src = textOf(json, "ImagePath");
    if (!item.src.empty())
        pictures.push_back(item.src);
    const auto* action = json->get<String>("Action");
    if (!action)
        return;
    // The mere presence of an action makes the picture a button, whatever the action says.
    item.itemType = JibItemType::Button;
    item.tag = action->getText() == "Buy" ? buyTag : action->getText() == "Close" ? closeTag : otherTag;
}

JibItem readItem(const Dictionary* json, std::vector<std::string>& pictures) {
    JibItem item;
    item.x = DynamicPopupJibParser::parseIntFromInt(json, "PosX", 0);
    item.y = DynamicPopupJibParser::parseIntFromInt(json, "PosY", 0);
    // Anchors are percentages, so 0 and 100 make the position that of the item's top left corner.
    item.anchorX = 0;
    item.anchorY = 100;
    if (const auto* text = json->get<Dictionary>("Text"))
        readText(text, item);
    else
        readPicture(json, item, pictures);
    return item;
}

}  // namespace

bool DynamicPopupJibParser::parseJibInterface(const char* text, JibModel& model, std::vector<std::string>& pictures) {
    const auto* json = text ? CCJSONConverter::sharedConverter()->dictionaryFrom(text) : nullptr;
    if (!json)
        return false;
    // With a page of 1 by 1, placeOf shifts items by just half a unit: (100, 40) becomes (99.5,
    // -39.5).
    model.width = model.height = 1;
    model.coordinates = JibCoordinates::TopLeft;
    JibPage page{.layout = {1, 1, JibCoordinates::TopLeft}, .items = {}};
    if (const auto* background = json->get<String>("Background")) {
        // Added before the elements so that it lies beneath them. It keeps the defaults of
        // JibItem, an image at 0, 0 anchored at its middle.
        page.items.emplace_back().src = background->getText();
        pictures.push_back(background->getText());
    }
    const auto* elements = json->get<engine::Array>("Elements");
    if (elements)
        for (const auto* element : elements->all<Dictionary>())
            page.items.push_back(readItem(element, pictures));
    model.pages.push_back(std::move(page));
    // The page has been added even when this is false, with nothing but the background, if there
    // is one.
    return elements != nullptr;
}

std::uint32_t DynamicPopupJibParser::stringToHex2(const std::string& text) {
    std::uint32_t number = 0;
    // Eight digits of four bits fill the 32 bits, so only the last eight count. In "1A" the A
    // gives 10 and the 1 gives 1 << 4 = 16, together 26.
    for (std::size_t place = 0; place < std::min<std::size_t>(text.size(), 8); ++place) {
        const char digit = text[text.size() - 1 - place];
        const std::uint32_t value = digit >= '0' && digit <= '9'   ? digit - '0'
                                    : digit >= 'A' && digit <= 'F' ? digit - 'A' + 10
                                    : digit >= 'a' && digit <= 'f' ? digit - 'a' + 10
                                                                   : 0;
        number |= value << (4 * place);
    }
    return number;
}

int DynamicPopupJibParser::parseIntFromInt(const Dictionary* dictionary, const char* key, int missing) {
    const auto* number = dictionary->get<engine::CCNumber>(key);
    return number ? number->getIntValue() : missing;
}

int DynamicPopupJibParser::parseIntFromObject2(const Dictionary* dictionary, const char* key, int missing) {
    const auto* text = dictionary->get<String>(key);
    return text && !text->isEmpty() ? text->intValue() : missing;
}

JibItemType DynamicPopupJibParser::parseItemTypeFromString2(const String* text) {
    if (text && text->getText() == "div")
        return JibItemType::Text;
    return text && text->getText() == "btn" ? JibItemType::Button : JibItemType::Image;
}
