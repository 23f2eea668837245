/*
 * Reads typed values out of one dictionary of a configuration. A caller fills its variables with
 * defaults first and then calls read for each key; every overload looks the entry up through find
 * and converts it. Sections within sections come from in, and a film is read field by field
 * through the same overloads.
 */
#include "Classes/Play/SlotMachine/LookSection.h"

#include "Classes/Utils/Text/StringUtils.h"

using engine::String;

LookSection LookSection::in(const char* key) const {
    // Without a dictionary this gives an empty section again, so calls can be chained without a
    // test in between.
    return LookSection(values ? values->get<engine::Dictionary>(key) : nullptr);
}

void LookSection::read(const char* key, int& value) const {
    // The present value goes in as the fallback, so the variable has to be set before.
    value = StringUtils::getInt(find(key), value);
}

void LookSection::read(const char* key, float& value) const {
    value = StringUtils::getFloat(find(key), value);
}

void LookSection::read(const char* key, bool& value) const {
    value = StringUtils::getBool(find(key), value);
}

void LookSection::read(const char* key, const char*& value) const {
    value = StringUtils::getCString(find(key), value);
}

void LookSection::read(const char* key, std::string& value) const {
    if (const auto* text = engine::cast<const String>(find(key)))
        value = text->getText();
}

void LookSection::read(const char* key, engine::Size& value) const {
    if (const auto* text = engine::cast<const String>(find(key)))
        value = StringUtils::stringToSize(text);
}

void LookSection::read(const char* key, engine::Point& value) const {
    if (const auto* text = engine::cast<const String>(find(key)))
        value = StringUtils::stringToPoint(text);
}

void LookSection::read(const char* key, engine::Color3& value) const {
    if (const auto* text = engine::cast<const String>(find(key)))
        value = StringUtils::colorFromRGB(StringUtils::stringToColor(text));
}

// Anything but an array counts as an empty list.
static std::vector<String*> textsIn(const engine::Object* value) {
    const auto* array = engine::cast<const engine::Array>(value);
    return array ? array->all<String>() : std::vector<String*>();
}

void LookSection::read(const char* key, std::vector<int>& numbers) const {
    // Adds to what is there and doesn't clear it: {1} with the entries 2 and 3 becomes {1, 2, 3}.
    // Lists therefore have no defaults that a configuration replaces.
    for (const auto* text : textsIn(find(key)))
        numbers.push_back(text->intValue());
}

void LookSection::read(const char* key, std::vector<const char*>& texts) const {
    for (const auto* text : textsIn(find(key)))
        texts.push_back(text->getCString());
}

void LookSection::read(Film& film) const {
    if (const auto* text = engine::cast<const String>(find("FramePathFormat")))
        film.framePathFormat = text->getCString();
    // Each field stands alone: a section with nothing but FramesPerSecond changes the speed and
    // keeps the rest of the film.
    read("FramesCount", film.framesCount);
    read("FramesPerSecond", film.framesPerSecond);
    read("FirstFrame", film.firstFrame);
    read("Repeats", film.repeats);
    read("Pause", film.pause);
    read("Width", film.width);
    read("Size", film.size);
    read("Anchor", film.anchor);
}
