/*
 * Turns the JSON text of a pay table layout into a JibModel: size, coordinate origin, atlases,
 * menu buttons and pages of items. Every lookup goes through Members, which answers with a default
 * when the key, the object around it or the expected type is missing, so the read functions need
 * few checks of their own. The size and origin are read before the pages, since a page inherits
 * them from the model. Lists are appended to the model and not cleared first, so a model that is
 * parsed into twice holds the entries of both texts.
 */
#include "Classes/GUI/InterfaceProviders/PayTableInterfaceParser.h"

#include "Classes/GUI/InterfaceProviders/JibModel.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"

using engine::Array;
using engine::Dictionary;
using engine::String;

namespace {

/// The members of an object of the file, which may be missing itself.
class Members {
public:
    // Takes null as an object without members. The pointer is plain and keeps nothing alive, so
    // the dictionary has to outlive the wrapper.
    explicit Members(const Dictionary* object) : object(object) {}

    std::string text(const char* key) const {
        const auto* value = find<String>(key);
        return value ? value->getText() : std::string();
    }
    // An empty text counts as missing, so `"w": ""` gives the default while `"w": "0"` gives 0.
    int number(const char* key, int missing) const {
        const auto* value = find<String>(key);
        return value && !value->isEmpty() ? value->intValue() : missing;
    }
    bool flag(const char* key, bool missing) const {
        const auto* value = find<String>(key);
        return value && !value->isEmpty() ? value->boolValue() : missing;
    }
    /// Six hexadecimal digits, counted from the end; what is no digit counts as 0.
    int color(const char* key, int missing) const {
        const std::string digits = text(key);
        if (digits.empty())
            return missing;
        // Reading from the end lets a leading # or alpha digits drop out: "#FF8000" fills bits 0
        // to 23 with 0, 0, 0, 8, F, F and gives 0xFF8000, and "80FF0000" gives 0xFF0000. A short
        // text fills the low digits only, so "F00" gives 0x000F00.
        unsigned color = 0;
        for (std::size_t i = 0; i < digits.size() && i < 6; ++i) {
            const char digit = digits[digits.size() - 1 - i];
            const unsigned value = digit >= '0' && digit <= '9'   ? digit - '0'
                                   : digit >= 'a' && digit <= 'f' ? digit - 'a' + 10
                                   : digit >= 'A' && digit <= 'F' ? digit - 'A' + 10
                                                                  : 0;
            color |= value << (4 * i);
        }
        return static_cast<int>(color);
    }
    // An absent member becomes an empty wrapper instead of an error, so reads can be chained and
    // end in their defaults.
    Members member(const char* key) const { return Members(find<Dictionary>(key)); }
    bool exists() const { return object != nullptr; }
    /// Calls `read` with each element, an empty object for what is none.
    template <class Read>
    void each(const char* key, Read read) const {
        // Elements that are no dictionaries still reach the callback, with exists() false; each
        // caller decides whether to skip them.
        if (const auto* list = find<Array>(key))
            for (auto* element : *list)
                read(Members(engine::cast<Dictionary>(element)));
    }

private:
    template <class T>
    T* find(const char* key) const {
        // The null test makes a missing object behave like an object without the key.
        return object ? engine::cast<T>(object->objectForKey(key)) : nullptr;
    }

    const Dictionary* object;
};

// The font keys lie flat in the item or button itself, not in an object of their own.
JibFont readFont(const Members& from) {
    return {.name = from.text("font"),
            .size = from.number("fontSize", 14),
            .color = from.color("fontColor", 0xFFFFFF),
            .borderColor = from.color("fontBorderColor", 0),
            .borderWidth = from.number("fontBorderWidth", 0),
            .shadowOffsetX = from.number("fontShadowOffsetX", 0),
            .shadowOffsetY = from.number("fontShadowOffsetY", 0),
            .shadowOpacity = from.number("fontShadowOpacity", 0),
            .shadowBlur = from.number("fontShadowBlur", 0)};
}

// Without keys of its own the area covers the whole element: a width of 120 and a height of 40
// give 0, 0, 120, 40.
JibTouchArea readTouchArea(const Members& from, int width, int height) {
    return {from.number("touchAreaX", 0), from.number("touchAreaY", 0), from.number("touchAreaWidth", width),
            from.number("touchAreaHeight", height)};
}

JibButton readButton(const Members& from) {
    // A key with the _ANDROID suffix wins over the plain one, which serves as its default: "4"
    // beside a plain "10" gives 4, and an empty one falls back to 10.
    JibButton button{.w = from.number("w", 1),
                     .h = from.number("h", 1),
                     .imageNormal = from.text("imageNormal"),
                     .imagePressed = from.text("imagePressed"),
                     .imageDisabled = from.text("imageDisabled"),
                     .text = from.text("text"),
                     .font = readFont(from),
                     .textOffsetX = from.number("textOffsetX_ANDROID", from.number("textOffsetX", 0)),
                     .textOffsetY = from.number("textOffsetY_ANDROID", from.number("textOffsetY", 0))};
    // Set after the initializer because its defaults are the width and height just read.
    button.touchArea = readTouchArea(from, button.w, button.h);
    return button;
}

JibItem readItem(const Members& from) {
    const std::string type = from.text("itemType");
    // A missing type and "div" mean text, "btn" means a button, and every other word, even an
    // unknown one, becomes an image.
    JibItem item{.x = from.number("x_ANDROID", from.number("x", 0)),
                 .y = from.number("y_ANDROID", from.number("y", 0)),
                 .w = from.number("w", 1),
                 .h = from.number("h", 1),
                 .tag = from.number("tag", 0),
                 .itemType = type.empty() || type == "div" ? JibItemType::Text
                             : type == "btn"               ? JibItemType::Button
                                                           : JibItemType::Image,
                 .layer = from.number("layer", 0),
                 .rotate = from.number("rotate", 0),
                 .visible = from.flag("visible", true),
                 .font = readFont(from)};
    const bool isText = item.itemType == JibItemType::Text;
    // The anchor defaults depend on the type, so it must be known by now: 0 and 100 for text, 50
    // and 50 for images and buttons.
    item.anchorX = from.number("anchorX", isText ? 0 : 50);
    item.anchorY = from.number("anchorY", isText ? 100 : 50);
    if (isText) {
        item.text = from.text("text");
        item.fontMaskImage = from.text("fontMaskImage");
        const std::string across = from.text("textAlignment"), down = from.text("textAlignmentVertical");
        // Any other word, or none, leaves the alignment that JibItem starts with; the same goes
        // for the vertical one.
        if (across == "center" || across == "right")
            item.textAlignment = across == "center" ? JibTextAlignment::Center : JibTextAlignment::Right;
        if (down == "center" || down == "bottom")
            item.verticalTextAlignment =
                down == "center" ? JibVerticalTextAlignment::Center : JibVerticalTextAlignment::Bottom;
        return item;
    }
    // Images and buttons share this key; the pressed and disabled pictures and the touch area
    // belong to buttons alone.
    item.src = from.text("src");
    if (item.itemType == JibItemType::Button) {
        item.srcPressed = from.text("srcPressed");
        item.srcDisabled = from.text("srcDisabled");
        item.menuTag = from.number("menuTag", 0);
        item.payload = from.text("payload");
        item.touchArea = readTouchArea(from, item.w, item.h);
    }
    return item;
}

// What the page leaves out comes from the model. The word "topleft" switches the page to that
// origin; anything else keeps the origin of the model.
JibPage readPage(const Members& from, const JibModel& model) {
    const Members about = from.member("aboutLayout");
    JibPage page{{about.number("width", model.width), about.number("height", model.height),
                  about.text("coordinateSystem") == "topleft" ? JibCoordinates::TopLeft : model.coordinates},
                 {}};
    // Elements that are no objects are dropped here, since reading them would add a text item made
    // of defaults.
    from.each("items", [&](const Members& item) {
        if (item.exists())
            page.items.push_back(readItem(item));
    });
    return page;
}

}  // namespace

bool PayTableInterfaceParser::parseJibInterface(std::string_view text, JibModel& model) {
    const Members root(CCJSONConverter::sharedConverter()->dictionaryFrom(text));
    const Members layout = root.member("paytable");
    // Leaves before the first write, which keeps the model untouched for a text without a layout.
    if (!layout.exists())
        return false;

    const Members about = layout.member("aboutLayout");
    // Without this object the model keeps the size and origin it came with, and the pages inherit
    // those. With it, a missing width or height becomes 960 or 640.
    if (about.exists()) {
        model.width = about.number("width", 960);
        model.height = about.number("height", 640);
        model.coordinates =
            about.text("coordinateSystem") == "topleft" ? JibCoordinates::TopLeft : JibCoordinates::BottomLeft;
    }
    // An atlas needs its image; the configuration may be empty.
    layout.each("base", [&](const Members& resource) {
        if (!resource.text("atlasImage").empty())
            model.resources.push_back({resource.text("atlasConfig"), resource.text("atlasImage")});
    });
    // A layout without a menu still sets these fields, to 0, 0 and 9, and adds no buttons.
    const Members menu = layout.member("menu");
    model.menuX = menu.number("x", 0);
    model.menuY = menu.number("y", 0);
    model.buttonsPadding = menu.number("buttonsPadding", 9);
    menu.each("buttons", [&](const Members& button) {
        if (button.exists())
            model.buttons.push_back(readButton(button));
    });
    // Unlike buttons and items, an element that is no object still adds a page, empty and with the
    // model's size, so the pages keep the positions they have in the list.
    layout.each("pages", [&](const Members& page) { model.pages.push_back(readPage(page, model)); });
    // By now all the rest has been read, so false here tells only that the size was missing.
    return about.exists();
}
