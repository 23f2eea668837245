/*
 * Keeps settings as texts in a dictionary that mirrors UserDefault.plist in the writable folder.
 * Getters and setters alike reach it through loaded(), which reads the file on first use. A change
 * writes the whole dictionary back before the call returns, and the typed getters parse the stored
 * text anew each time.
 */
#include "Engine/Files/UserDefault.h"

#include <filesystem>

#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Files/PropertyList.h"

namespace engine {

UserDefault* UserDefault::sharedUserDefault() {
    static UserDefault instance;
    return &instance;
}

Dictionary& UserDefault::loaded() {
    const std::string wanted = FileUtils::sharedFileUtils()->getWritablePath() + "UserDefault.plist";
    // `file` starts out empty, so the first call loads. If the writable path changes later, the
    // old values are dropped and the new folder's file is read.
    if (wanted != file) {
        file = wanted;
        values = std::filesystem::exists(file) ? readPropertyList(file) : nullptr;
        // With no file or an unreadable one an empty dictionary steps in, so callers get a valid
        // reference.
        if (!values)
            values = Retained<Dictionary>::adopt(new Dictionary);
    }
    return *values;
}

bool UserDefault::getBoolForKey(const std::string& key, bool defaultValue) {
    const auto* text = loaded().get<String>(key);
    return text ? text->boolValue() : defaultValue;
}

long long UserDefault::getIntegerForKey(const std::string& key, long long defaultValue) {
    const auto* text = loaded().get<String>(key);
    return text ? text->longLongValue() : defaultValue;
}

double UserDefault::getDoubleForKey(const std::string& key, double defaultValue) {
    const auto* text = loaded().get<String>(key);
    return text ? text->doubleValue() : defaultValue;
}

std::string UserDefault::getStringForKey(const std::string& key, const std::string& defaultValue) {
    const auto* text = loaded().get<String>(key);
    return text ? text->getText() : defaultValue;
}

void UserDefault::set(const std::string& key, std::string value) {
    const auto* known = loaded().get<String>(key);
    // Setting the same text again costs no write.
    if (known && known->getText() == value)
        return;
    loaded().setObject(String::create(std::move(value)), key);
    writePropertyList(&loaded(), file);
}

void UserDefault::removeValueForKey(const std::string& key) {
    if (!loaded().objectForKey(key))
        return;
    loaded().removeObjectForKey(key);
    writePropertyList(&loaded(), file);
}

}  // namespace engine
