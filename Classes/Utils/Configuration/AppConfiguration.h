#pragma once

#include <concepts>

#include "Classes/Utils/Configuration/BaseConfiguration.h"

/// One key of a path.
template <class T>
concept ConfigurationKey = std::convertible_to<T, std::string_view>;

/// The configuration of the application, or a section of it: `getFloat("Lobby", "Atlas", "LoadingDuration")`.
///
/// A value that is missing is a failed assertion and reads as 0, false or null. Points, sizes and tag paths take
/// the value to give instead.
class AppConfiguration : public BaseConfiguration {
public:
    using BaseConfiguration::init;

    static AppConfiguration* create(const char* fileName);
    /// The same object when it is one already.
    static AppConfiguration* create(BaseConfiguration* other);
    /// A section; it takes over the markers of `parent`.
    static AppConfiguration* create(const AppConfiguration* parent, engine::Array* layers);

    template <ConfigurationKey... Keys>
    bool getBool(const Keys&... keys) const {
        const auto* text =
            required<engine::String>({keys...}, "virtual bool AppConfiguration::getBool(const char *, ...)");
        return text && text->boolValue();
    }
    template <ConfigurationKey... Keys>
    int getInt(const Keys&... keys) const {
        const auto* text =
            required<engine::String>({keys...}, "virtual int AppConfiguration::getInt(const char *, ...)");
        return text ? text->intValue() : 0;
    }
    template <ConfigurationKey... Keys>
    long long getLongLong(const Keys&... keys) const {
        const auto* text =
            required<engine::String>({keys...}, "virtual long long AppConfiguration::getLongLong(const char *, ...)");
        return text ? text->longLongValue() : 0;
    }
    template <ConfigurationKey... Keys>
    float getFloat(const Keys&... keys) const {
        const auto* text =
            required<engine::String>({keys...}, "virtual float AppConfiguration::getFloat(const char *, ...)");
        return text ? text->floatValue() : 0;
    }
    template <ConfigurationKey... Keys>
    engine::String* getString(const Keys&... keys) const {
        return required<engine::String>({keys...}, "virtual String *AppConfiguration::getString(const char *, ...)");
    }
    template <ConfigurationKey... Keys>
    const char* getCString(const Keys&... keys) const {
        const auto* text =
            required<engine::String>({keys...}, "virtual const char *AppConfiguration::getCString(const char *, ...)");
        return text ? text->getCString() : nullptr;
    }
    template <ConfigurationKey... Keys>
    engine::Array* getArray(const Keys&... keys) const {
        return required<engine::Array>({keys...}, "virtual Array *AppConfiguration::getArray(const char *, ...)");
    }
    template <ConfigurationKey... Keys>
    engine::Dictionary* getDictionary(const Keys&... keys) const {
        return required<engine::Dictionary>({keys...},
                                            "virtual Dictionary *AppConfiguration::getDictionary(const char *, ...)");
    }
    template <ConfigurationKey... Keys>
    engine::Object* getObject(const Keys&... keys) const {
        return required<engine::Object>({keys...}, "virtual Object *AppConfiguration::getObject(const char *, ...)");
    }

    // The value, or null where there may be none.

    template <ConfigurationKey... Keys>
    engine::Dictionary* findDictionary(const Keys&... keys) const {
        return find<engine::Dictionary>(std::initializer_list<std::string_view>{keys...});
    }
    template <ConfigurationKey... Keys>
    engine::String* findString(const Keys&... keys) const {
        return find<engine::String>(std::initializer_list<std::string_view>{keys...});
    }
    template <ConfigurationKey... Keys>
    engine::Array* findArray(const Keys&... keys) const {
        return find<engine::Array>(std::initializer_list<std::string_view>{keys...});
    }

    /// Black when missing.
    template <ConfigurationKey... Keys>
    engine::Color3 getColor(const Keys&... keys) const {
        return findColor(std::initializer_list<std::string_view>{keys...}).value_or(engine::colors::black);
    }
    template <ConfigurationKey... Keys>
    engine::Color4 getColor4b(const Keys&... keys) const {
        return findColor4b(std::initializer_list<std::string_view>{keys...}).value_or(engine::Color4(0, 0, 0, 0));
    }
    template <ConfigurationKey... Keys>
    engine::Point getPoint(engine::Point missing, const Keys&... keys) const {
        return findPoint(std::initializer_list<std::string_view>{keys...}).value_or(missing);
    }
    template <ConfigurationKey... Keys>
    engine::Size getSize(engine::Size missing, const Keys&... keys) const {
        return findSize(std::initializer_list<std::string_view>{keys...}).value_or(missing);
    }
    template <ConfigurationKey... Keys>
    engine::Array* getTagPath(engine::Array* missing, const Keys&... keys) const {
        auto* path = findTagPath(std::initializer_list<std::string_view>{keys...});
        return path ? path : missing;
    }
    template <ConfigurationKey... Keys>
    engine::Array* getTagPathsArray(engine::Array* missing, const Keys&... keys) const {
        auto* paths = findTagPathsArray(std::initializer_list<std::string_view>{keys...});
        return paths ? paths : missing;
    }

    /// A configuration of the section alone; empty when there is none.
    template <ConfigurationKey... Keys>
    AppConfiguration* getSubConfiguration(const Keys&... keys) const {
        return subConfiguration(std::initializer_list<std::string_view>{keys...});
    }
    /// The same with the keys as texts; null when there is none.
    AppConfiguration* getSubConfiguration(const engine::Array* path) const;

protected:
    bool replaceMarkersInString(engine::String* text) const override;

private:
    template <class T>
    T* required(std::initializer_list<std::string_view> path, const char* getter) const {
        T* value = find<T>(path);
        if (!value)
            reportMissing(path, getter);
        return value;
    }
    static void reportMissing(KeyPath path, const char* getter);
    AppConfiguration* subConfiguration(KeyPath path) const;
};
