#pragma once

#include "Classes/Utils/Configuration/AppConfiguration.h"

/// The configuration of one game. Each getter takes first what to give when the value is missing or of another
/// kind: `getFloat(0.5f, "Reels", "StartDelay")`.
class QuellarGameConfiguration : public BaseConfiguration {
public:
    using BaseConfiguration::init;

    /// The most specific file first.
    static QuellarGameConfiguration* create(engine::String* zoneName, const engine::Array* fileNames);
    /// The same object when it is one already.
    static QuellarGameConfiguration* create(BaseConfiguration* other);
    /// A section.
    static QuellarGameConfiguration* create(const QuellarGameConfiguration* parent, engine::Array* layers);

    bool init(engine::String* zoneName, const engine::Array* fileNames);

    template <ConfigurationKey... Keys>
    bool getBool(bool missing, const Keys&... keys) const {
        const auto* text = textAt({keys...});
        return text ? text->boolValue() : missing;
    }
    template <ConfigurationKey... Keys>
    int getInt(int missing, const Keys&... keys) const {
        const auto* text = textAt({keys...});
        return text ? text->intValue() : missing;
    }
    template <ConfigurationKey... Keys>
    long long getLongLong(int missing, const Keys&... keys) const {
        const auto* text = textAt({keys...});
        return text ? text->longLongValue() : missing;
    }
    template <ConfigurationKey... Keys>
    float getFloat(float missing, const Keys&... keys) const {
        const auto* text = textAt({keys...});
        return text ? text->floatValue() : missing;
    }
    template <ConfigurationKey... Keys>
    engine::String* getString(engine::String* missing, const Keys&... keys) const {
        return either(textAt({keys...}), missing);
    }
    template <ConfigurationKey... Keys>
    const char* getCString(const char* missing, const Keys&... keys) const {
        const auto* text = textAt({keys...});
        return text ? text->getCString() : missing;
    }
    template <ConfigurationKey... Keys>
    engine::Array* getArray(engine::Array* missing, const Keys&... keys) const {
        return either(find<engine::Array>(std::initializer_list<std::string_view>{keys...}), missing);
    }
    template <ConfigurationKey... Keys>
    engine::Dictionary* getDictionary(engine::Dictionary* missing, const Keys&... keys) const {
        return either(find<engine::Dictionary>(std::initializer_list<std::string_view>{keys...}), missing);
    }
    template <ConfigurationKey... Keys>
    engine::Object* getObject(engine::Object* missing, const Keys&... keys) const {
        return either(extractObject(std::initializer_list<std::string_view>{keys...}), missing);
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
    engine::Color3 getColor(engine::Color3 missing, const Keys&... keys) const {
        return findColor(std::initializer_list<std::string_view>{keys...}).value_or(missing);
    }
    template <ConfigurationKey... Keys>
    engine::Color4 getColor4b(engine::Color4 missing, const Keys&... keys) const {
        return findColor4b(std::initializer_list<std::string_view>{keys...}).value_or(missing);
    }
    template <ConfigurationKey... Keys>
    engine::Array* getTagPath(engine::Array* missing, const Keys&... keys) const {
        return either(findTagPath(std::initializer_list<std::string_view>{keys...}), missing);
    }
    template <ConfigurationKey... Keys>
    engine::Array* getTagPathsArray(engine::Array* missing, const Keys&... keys) const {
        return either(findTagPathsArray(std::initializer_list<std::string_view>{keys...}), missing);
    }
    /// The elements of all files together. `missing` only says whether nothing gives an empty array or null.
    template <ConfigurationKey... Keys>
    engine::Array* getJoinedArray(const engine::Array* missing, const Keys&... keys) const {
        auto* joined = joinedArray(std::initializer_list<std::string_view>{keys...});
        return joined || !missing ? joined : engine::Array::create();
    }
    template <ConfigurationKey... Keys>
    engine::BlendFunction getBlendFunc(engine::BlendFunction missing, const Keys&... keys) const {
        return findBlendFunction(std::initializer_list<std::string_view>{keys...}).value_or(missing);
    }

    /// A configuration of the section alone; empty when there is none.
    template <ConfigurationKey... Keys>
    QuellarGameConfiguration* getSubConfiguration(const Keys&... keys) const {
        return subConfiguration(std::initializer_list<std::string_view>{keys...});
    }
    /// The same with the keys as texts; null when there is none.
    QuellarGameConfiguration* getSubConfiguration(const engine::Array* path) const;

    engine::String* getGameZoneName() const { return gameZoneName; }
    void setGameZoneName(engine::String* name) { gameZoneName = name; }

protected:
    bool replaceMarkersInString(engine::String* text) const override;

private:
    template <class T>
    static T* either(T* value, T* missing) {
        return value ? value : missing;
    }
    engine::String* textAt(std::initializer_list<std::string_view> path) const { return find<engine::String>(path); }
    std::optional<engine::BlendFunction> findBlendFunction(KeyPath path) const;
    QuellarGameConfiguration* subConfiguration(KeyPath path) const;

    StrongPointer<engine::String> gameZoneName;
};
