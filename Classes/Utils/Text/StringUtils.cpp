/*
 * Formats times, reads numbers, points and colours out of configuration texts, and cuts, joins and
 * checks texts. The configuration readers share one scanner that collects runs of digits, and
 * differ in the signs they let through and in what they give when too few runs turn up. The path
 * functions share a search for separators from the end and log a null text before giving null.
 * Most other functions treat a null text as empty. The e-mail check builds on the splitting
 * functions, so their handling of empty pieces matters to it.
 */
#include "Classes/Utils/Text/StringUtils.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstdlib>
#include <limits>

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"
#include "Engine/Math/Truncated.h"

using engine::Array;
using engine::CCNumber;
using engine::Dictionary;
using engine::Object;
using engine::String;
using engine::truncated;

// Needed because building a string_view from a null pointer is undefined.
static std::string_view orEmpty(const char* text) {
    return text ? std::string_view(text) : std::string_view();
}

// ---- Times

String* StringUtils::timeStringFromSeconds(long long seconds) {
    // Hours don't wrap at a day: 90061 seconds give 25:01:01.
    return String::createWithFormat("%.2lld:%.2d:%.2d", seconds / 3600, static_cast<int>(seconds / 60 % 60),
                                    static_cast<int>(seconds % 60));
}

String* StringUtils::timeIncludingDaysStringFromSeconds(long long seconds) {
    // The day field is there even when it is zero: 90061 seconds give 01:01:01:01, and 59 give
    // 00:00:00:59.
    return String::createWithFormat("%.2lld:%.2d:%.2d:%.2d", seconds / 86400, static_cast<int>(seconds / 3600 % 24),
                                    static_cast<int>(seconds / 60 % 60), static_cast<int>(seconds % 60));
}

String* StringUtils::timeIncludingFullDaysStringFromSeconds(long long seconds) {
    // Under a day the day field is left out altogether; from then on it has no leading zero, so
    // 90061 seconds give 1D:01:01:01.
    if (seconds < 86400)
        return timeStringFromSeconds(seconds);
    return String::createWithFormat("%lldD:%.2d:%.2d:%.2d", seconds / 86400, static_cast<int>(seconds / 3600 % 24),
                                    static_cast<int>(seconds / 60 % 60), static_cast<int>(seconds % 60));
}

String* StringUtils::timeDaysStringFromSeconds(long long seconds) {
    // Started days don't count: 172799 seconds are still 1D.
    return String::createWithFormat("%lldD", seconds / 86400);
}

String* StringUtils::formatTimeSeparator(long long seconds, const char* separator, int minFields) {
    const bool showsHours = std::llabs(seconds) >= 3600 || minFields > 2;
    // Minutes follow whenever hours are shown, even if zero, so that 3605 seconds read 1:00:05 and
    // not 1:05.
    const bool showsMinutes = showsHours || seconds / 60 % 60 != 0 || minFields > 1;
    // Only a `minFields` of 0 lets zero seconds vanish; with 1 they are written as 00.
    if (!showsMinutes && seconds == 0 && minFields == 0)
        return String::create();
    std::string text;
    if (showsHours)
        text += engine::format(minFields > 2 ? "%02lld" : "%lld", seconds / 3600).append(orEmpty(separator));
    // A field is padded when another stands before it or `minFields` asks for it. 75 seconds with
    // ":" give 1:15 for 0 fields, 01:15 for 2 and 00:01:15 for 3.
    if (showsMinutes)
        text += engine::format(showsHours || minFields > 1 ? "%02lld" : "%lld", seconds / 60 % 60)
                    .append(orEmpty(separator));
    text += engine::format(showsMinutes || minFields > 0 ? "%02lld" : "%lld", seconds % 60);
    return String::create(std::move(text));
}

// ---- Configuration texts

Array* StringUtils::extractNumberContainingStrings(const String* text, bool allowPoint, bool allowMinus) {
    auto* runs = Array::create();
    std::string run;
    const auto finish = [&] {
        // Drops runs made of signs alone, such as the full stop of a sentence or a lone dash.
        if (run.find_first_of("0123456789") != std::string::npos)
            runs->addObject(String::create(run));
        run.clear();
    };
    for (const char character : text ? text->getText() : std::string()) {
        // A second point, or a minus after the run has begun, ends the run and is itself dropped:
        // "1.2.3" gives 1.2 and 3, and "5-3" gives 5 and 3.
        const bool taken = std::isdigit(static_cast<unsigned char>(character)) ||
                           (character == '.' && allowPoint && run.find('.') == std::string::npos) ||
                           (character == '-' && allowMinus && run.empty());
        if (taken)
            run += character;
        else
            finish();
    }
    // A run that reaches the end of the text has no character after it to finish it.
    finish();
    return runs;
}

engine::Point StringUtils::stringToPoint(const String* text) {
    const auto runs = extractNumberContainingStrings(text, true, true)->all<String>();
    // Takes the first and the last run, so anything between them is ignored. A single number isn't
    // enough for a point and gives the origin.
    return runs.size() < 2 ? engine::Point() : engine::Point{runs.front()->floatValue(), runs.back()->floatValue()};
}

engine::Size StringUtils::stringToSize(const String* text) {
    const auto runs = extractNumberContainingStrings(text, true, false)->all<String>();
    // A single number is both first and last run, so "64" is a square of 64 by 64. Minus signs
    // aren't let through, which keeps sizes from becoming negative.
    return runs.empty() ? engine::Size() : engine::Size{runs.front()->floatValue(), runs.back()->floatValue()};
}

std::pair<int, int> StringUtils::stringToPair(const String* text) {
    const auto runs = extractNumberContainingStrings(text, false, false)->all<String>();
    // One number fills both places, as for sizes; (-1, -1) stands for a text without digits.
    return runs.empty() ? std::pair(-1, -1) : std::pair(runs.front()->intValue(), runs.back()->intValue());
}

Array* StringUtils::stringToTagPath(const String* text) {
    // The elements stay texts; whoever walks the path converts them.
    return extractNumberContainingStrings(text, false, true);
}

engine::BlendFunction StringUtils::stringToBlendFunc(const String* text) {
    const auto runs = extractNumberContainingStrings(text, false, false)->all<String>();
    if (runs.size() < 2)
        return {engine::BlendFunction::One, engine::BlendFunction::Zero};
    // The numbers go into the blend function unchecked against its named factors, source first.
    return {static_cast<unsigned>(runs.front()->intValue()), static_cast<unsigned>(runs.back()->intValue())};
}

std::uint32_t StringUtils::stringToColor(const String* text) {
    constexpr std::string_view digits = "0123456789abcdefABCDEF";
    const std::string& whole = text ? text->getText() : std::string();
    const std::size_t first = whole.find_first_of(digits);
    if (first == std::string::npos)
        return 0;
    // Spans from the first to the last hexadecimal digit, which drops a leading "#" and whatever
    // follows the number.
    const std::string number = whole.substr(first, whole.find_last_of(digits) - first + 1);
    std::uint32_t color = 0;
    // Only the last eight digits count, as many as fit into 32 bits. Other characters in between
    // are read as 0, so "0xFF" becomes 00FF, which is 255.
    for (const char digit : number.substr(number.size() > 8 ? number.size() - 8 : 0)) {
        const char one[] = {std::isxdigit(static_cast<unsigned char>(digit)) ? digit : '0', 0};
        color = color << 4 | static_cast<std::uint32_t>(std::strtoul(one, nullptr, 16));
    }
    return color;
}

engine::Color3 StringUtils::colorFromRGB(std::uint32_t color) {
    // The casts keep the low byte of each shift, so bits above the lowest 24 are ignored: 0xFF8000
    // gives 255, 128, 0.
    return {static_cast<std::uint8_t>(color >> 16), static_cast<std::uint8_t>(color >> 8),
            static_cast<std::uint8_t>(color)};
}

engine::Color4 StringUtils::colorFromRGBA(std::uint32_t color) {
    // Alpha is the lowest byte, and the shift brings the other three to where colorFromRGB()
    // expects them: 0xFF800040 is 255, 128, 0 with alpha 64.
    return {colorFromRGB(color >> 8), static_cast<std::uint8_t>(color)};
}

// ---- Values that may be texts or numbers

int StringUtils::getInt(const Object* object, int missing) {
    // A text is used whatever it says; `missing` is only for objects that are neither text nor
    // number.
    if (const auto* text = engine::cast<const String>(object))
        return text->intValue();
    const auto* number = engine::cast<const CCNumber>(object);
    return number ? number->getIntValue() : missing;
}

bool StringUtils::getBool(const Object* object, bool missing) {
    if (const auto* text = engine::cast<const String>(object))
        return lowercaseString(text)->boolValue();
    const auto* flag = engine::cast<const engine::Boolean>(object);
    return flag ? flag->getValue() : missing;
}

float StringUtils::getFloat(const Object* object, float missing) {
    if (const auto* text = engine::cast<const String>(object))
        return text->floatValue();
    const auto* number = engine::cast<const CCNumber>(object);
    return number ? static_cast<float>(number->getDoubleValue()) : missing;
}

String* StringUtils::getNumericString(Object* object, String* missing) {
    if (auto* text = engine::cast<String>(object))
        return text;
    const auto* number = engine::cast<CCNumber>(object);
    return number ? String::create(std::to_string(number->getLongLongValue())) : missing;
}

const char* StringUtils::getCString(const Object* object, const char* missing) {
    const auto* text = engine::cast<const String>(object);
    return text ? text->getCString() : missing;
}

int StringUtils::getIntFromStringsArray(const Object* object, std::size_t index, int missing) {
    const auto* array = engine::cast<const Array>(object);
    const auto* text = array ? array->at<String>(index) : nullptr;
    return text ? text->intValue() : missing;
}

bool StringUtils::isString(const Object* object) {
    return engine::cast<const String>(object) != nullptr;
}

bool StringUtils::isStringsEquals(const Object* one, const Object* two) {
    // The check on `one` comes first because isEqual() is called on it; a first object that is no
    // text makes the result false.
    return isString(one) && one->isEqual(two);
}

long long StringUtils::toLongLong(const String* text) {
    return text ? text->longLongValue() : 0;
}

Dictionary* StringUtils::convertJsonToDict(const String* text) {
    // Empty texts give null without reaching the converter.
    return isStringEmpty(text) ? nullptr : CCJSONConverter::sharedConverter()->dictionaryFrom(text->getText());
}

// ---- Paths and addresses

/// Tells the log where a path is missing.
static bool isMissing(const String* path, const char* function, int line) {
    // The callers hand in their own function and line, so the log names them and not this helper.
    if (!path)
        engine::log("%s function:%s line:%d", "StringUtils.cpp", function, line);
    return !path;
}

namespace {

/// The place of the separator number `n` + 1 from the end.
std::size_t separatorFromEnd(const std::string& text, char separator, int n) {
    std::size_t place = text.size();
    for (int i = 0; i <= n; ++i) {
        // At place 0 nothing is left to search. Without the test, place - 1 would wrap to npos and
        // rfind() would start again from the end. In "a/b/c" with n = 1 the places are 3, then 1.
        place = place == 0 ? std::string::npos : text.rfind(separator, place - 1);
        // Leaving at the largest int keeps ++i from overflowing.
        if (place == std::string::npos || i == std::numeric_limits<int>::max())
            break;
    }
    return place;
}

}  // namespace

String* StringUtils::getLastPathComponent(const String* text, char separator, int n) {
    if (isMissing(text, __func__, __LINE__))
        return nullptr;
    // With too few separators the whole text is the answer: "a/b/c" gives "c" for n = 0, "b/c" for
    // 1 and "a/b/c" for 2.
    const std::size_t place = separatorFromEnd(text->getText(), separator, n);
    return String::create(place == std::string::npos ? text->getText() : text->getText().substr(place + 1));
}

String* StringUtils::getLastPathComponent(const String* text, int n) {
    if (isMissing(text, __func__, __LINE__))
        return nullptr;
    constexpr std::string_view mark = "://";
    const std::size_t scheme = text->getText().rfind(mark);
    // The slashes of the scheme would otherwise count as separators once n exceeds those in the
    // rest of the address.
    const std::size_t start = scheme == std::string::npos ? 0 : scheme + mark.size();
    return getLastPathComponent(String::create(text->getText().substr(start)), '/', n);
}

String* StringUtils::getFullPathWithoutName(const String* text, int n) {
    if (isMissing(text, __func__, __LINE__))
        return nullptr;
    const std::size_t place = separatorFromEnd(text->getText(), '/', n);
    // The complement of getLastPathComponent() with "/": the separator stays, so "a/b/c" with n =
    // 0 gives "a/b/", and too few separators give an empty text.
    return String::create(place == std::string::npos ? "" : text->getText().substr(0, place + 1));
}

String* StringUtils::createStringWithoutLastPathComponent(const String* text) {
    if (isMissing(text, __func__, __LINE__))
        return nullptr;
    // Here the slash goes too: "a/b/c" gives "a/b". Without a slash rfind() returns npos, and
    // substr() then keeps the whole text.
    return String::create(text->getText().substr(0, text->getText().rfind('/')));
}

String* StringUtils::trimURLSpecialCharacters(const String* text) {
    if (isMissing(text, __func__, __LINE__))
        return nullptr;
    std::string key = text->getText();
    // Removes the characters everywhere, not just at the ends: "a/b?c=1" becomes "abc1".
    std::erase_if(key,
                  [](char character) { return std::string_view("./:=?").find(character) != std::string_view::npos; });
    return String::create(std::move(key));
}

// ---- Cutting and joining

Array* StringUtils::splitString(const String* text, char separator) {
    auto* pieces = Array::create();
    const std::string& whole = text ? text->getText() : std::string();
    // Stopping at the size is what leaves out a final empty piece; "a,,b," gives "a", an empty
    // text and "b".
    for (std::size_t start = 0; start < whole.size();) {
        const std::size_t end = std::min(whole.find(separator, start), whole.size());
        pieces->addObject(String::create(whole.substr(start, end - start)));
        start = end + 1;
    }
    return pieces;
}

Array* StringUtils::splitString(const String* text, const String* separator) {
    auto* pieces = Array::create();
    // An empty separator would be found at every start without moving it on, and the loop would
    // never end.
    if (isStringEmpty(text) || isStringEmpty(separator))
        return pieces;
    const std::string& whole = text->getText();
    for (std::size_t start = 0; start <= whole.size();) {
        const std::size_t end = std::min(whole.find(separator->getText(), start), whole.size());
        pieces->addObject(String::create(whole.substr(start, end - start)));
        // After the last piece the extra 1 carries the start past the size and ends the loop. A
        // separator at the very end leaves the start equal to the size, which gives one more,
        // empty piece.
        start = end + (end == whole.size() ? 1 : separator->length());
    }
    return pieces;
}

String* StringUtils::joinString(const Array* texts, const char* separator) {
    std::string joined;
    std::string_view between;
    for (const auto* text : texts->all<String>()) {
        joined.append(between).append(text->getText());
        // Set only after the first text, so separators stand between texts and never in front.
        between = orEmpty(separator);
    }
    return String::create(std::move(joined));
}

int StringUtils::countLinesNumber(const String* text) {
    // A final line break counts as the start of another line, and a null or empty text is one
    // line.
    return text ? static_cast<int>(std::count(text->getText().begin(), text->getText().end(), '\n')) + 1 : 1;
}

bool StringUtils::contains(const String* text, const String* part) {
    return text && part && text->getText().find(part->getText()) != std::string::npos;
}

void StringUtils::replaceAll(std::string& text, std::string_view from, std::string_view to) {
    // An empty `from` matches everywhere, so the loop would go on for ever.
    if (from.empty())
        return;
    // Going on behind the inserted text keeps it from being searched again; replacing "a" by "aa"
    // would not end otherwise.
    for (std::size_t place = 0; (place = text.find(from, place)) != std::string::npos; place += to.size())
        text.replace(place, from.size(), to);
}

String* StringUtils::stringByReplacingOccurrencesOfString(const String* text, const char* target,
                                                          const char* replacement) {
    std::string replaced = text ? text->getText() : "";
    // A null replacement leaves the text as it is, while an empty one deletes the target.
    if (replacement)
        replaceAll(replaced, orEmpty(target), replacement);
    return String::create(std::move(replaced));
}

void StringUtils::replaceMarkers(String* text, const Dictionary* values) {
    if (!text || !values || text->getText().find('{') == std::string::npos)
        return;
    std::string replaced = text->getText();
    for (const auto& entry : *values)
        if (const auto* value = engine::cast<String>(entry.value))
            replaceAll(replaced, "{" + entry.key + "}", value->getText());
    text->setText(std::move(replaced));
}

String* StringUtils::uppercaseString(const String* text) {
    std::string changed = text ? text->getText() : "";
    std::transform(changed.begin(), changed.end(), changed.begin(), [](char letter) {
        // Changes ASCII letters only, whatever the locale, so the bytes of multi-byte UTF-8
        // characters stay intact.
        return letter >= 'a' && letter <= 'z' ? static_cast<char>(letter - 32) : letter;
    });
    return String::create(std::move(changed));
}

String* StringUtils::lowercaseString(const String* text) {
    std::string changed = text ? text->getText() : "";
    std::transform(changed.begin(), changed.end(), changed.begin(), [](char letter) {
        return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter + 32) : letter;
    });
    return String::create(std::move(changed));
}

// ---- Server dates and e-mail

std::int64_t StringUtils::parseDate(const String* text) {
    constexpr std::size_t start = std::string_view("/Date(").size();
    // The prefix is skipped by its length and not compared. strtod() stops at the closing bracket,
    // and the length test keeps the pointer within the text.
    return text && text->length() > start ? truncated(std::strtod(text->getCString() + start, nullptr)) : 0;
}

bool StringUtils::isEmailChar(char character) {
    // The cast matters because isalnum() is undefined for negative values, which bytes above 127
    // can be.
    return std::isalnum(static_cast<unsigned char>(character)) ||
           (character != 0 && std::string_view(".!#$%&'*+-/=?^_`{|}~").find(character) != std::string_view::npos);
}

bool StringUtils::isEmailAddressValid(const char* text) {
    return isEmailAddressValid(String::create(text));
}

bool StringUtils::isEmailAddressValid(const String* text) {
    // Splits at the first "@". A second one lands in the domain, where isEmailChar() refuses it.
    const std::size_t at = text ? text->getText().find('@') : std::string::npos;
    if (at == std::string::npos)
        return false;
    const auto isValid = [](const std::string& part) {
        return !part.empty() && std::all_of(part.begin(), part.end(), isEmailChar);
    };
    // Needs the splitString() that keeps a final empty piece: the domain "b.c." gives one and
    // fails, where the other overload would let it pass.
    const auto* domain = splitString(String::create(text->getText().substr(at + 1)), String::create("."));
    const auto parts = domain->all<String>();
    return isValid(text->getText().substr(0, at)) && parts.size() >= 2 && parts.size() <= 4 &&
           std::all_of(parts.begin(), parts.end(), [&](const String* part) { return isValid(part->getText()); });
}
