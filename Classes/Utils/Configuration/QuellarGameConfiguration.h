/*
 * Offers typed getters with defaults over the base configuration, each in two forms: with the keys
 * as one list or as separate arguments. The templates only pack their arguments into a list and
 * call the list form, so the look-ups themselves are compiled once, in the source. The keys are
 * views into the caller's characters and must stay valid during the call. Objects come from the
 * create() functions or from getSubConfiguration(), which hands the zone name on to the section.
 */
#pragma once

#include "Classes/Utils/Configuration/AppConfiguration.h"

/// The configuration of one game. Each getter takes first what to give when the value is missing or of another
/// kind: `getFloat(0.5f, "Reels", "StartDelay")`.
class QuellarGameConfiguration : public BaseConfiguration {
public:
    using BaseConfiguration::init;

    /// The name of the lobby's empty places.
    static constexpr const char* noGame = "comingsoon";

    /// The most specific file first.
    static QuellarGameConfiguration* create(engine::String* zoneName, const engine::Array* fileNames);
    /// The same object when it is one already.
    static QuellarGameConfiguration* create(BaseConfiguration* other);
    /// A section.
    static QuellarGameConfiguration* create(const QuellarGameConfiguration* parent, engine::Array* layers);

    // This overload would hide the base's init() functions, which is why the using-declaration
    // above brings them back; its body goes on to the one that takes only file names.
    bool init(engine::String* zoneName, const engine::Array* fileNames);

    /// The same keys as a list, `getFloat(0.5f, {"Reels", "StartDelay"})`: headers that many sources see use these.
    using Keys = std::initializer_list<std::string_view>;
    bool getBool(bool missing, Keys keys) const;
    int getInt(int missing, Keys keys) const;
    long long getLongLong(int missing, Keys keys) const;
    float getFloat(float missing, Keys keys) const;
    // For this and the other getters of pointers, `missing` may be null, and it is returned
    // itself, not as a copy.
    engine::String* getString(engine::String* missing, Keys keys) const;
    const char* getCString(const char* missing, Keys keys) const;
    engine::Array* getArray(engine::Array* missing, Keys keys) const;
    engine::Dictionary* getDictionary(engine::Dictionary* missing, Keys keys) const;
    engine::Object* getObject(engine::Object* missing, Keys keys) const;
    engine::Point getPoint(engine::Point missing, Keys keys) const;
    // A size of zero in the configuration is a found value and doesn't give way to `missing`.
    engine::Size getSize(engine::Size missing, Keys keys) const;
    engine::Color3 getColor(engine::Color3 missing, Keys keys) const;
    engine::Color4 getColor4b(engine::Color4 missing, Keys keys) const;
    engine::Array* getTagPath(engine::Array* missing, Keys keys) const;
    engine::Array* getTagPathsArray(engine::Array* missing, Keys keys) const;
    /// The elements of all files together. `missing` only says whether nothing gives an empty array or null.
    engine::Array* getJoinedArray(const engine::Array* missing, Keys keys) const;
    engine::BlendFunction getBlendFunc(engine::BlendFunction missing, Keys keys) const;

    // This pattern repeats for each getter below: a change to how a value is read belongs in the
    // list form, and both forms then follow.
    template <ConfigurationKey... Key>
    bool getBool(bool missing, const Key&... keys) const {
        // The braces pick the list form, since a parameter pack can't be deduced from a braced
        // list; so the template doesn't call itself.
        return getBool(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    int getInt(int missing, const Key&... keys) const {
        return getInt(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    long long getLongLong(int missing, const Key&... keys) const {
        return getLongLong(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    float getFloat(float missing, const Key&... keys) const {
        // getFloat(0.5f, "Reels", "StartDelay") arrives as getFloat(0.5f, {"Reels",
        // "StartDelay"}), a path of two keys from the root down.
        return getFloat(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    engine::String* getString(engine::String* missing, const Key&... keys) const {
        return getString(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    const char* getCString(const char* missing, const Key&... keys) const {
        return getCString(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    engine::Array* getArray(engine::Array* missing, const Key&... keys) const {
        return getArray(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    engine::Dictionary* getDictionary(engine::Dictionary* missing, const Key&... keys) const {
        return getDictionary(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    engine::Object* getObject(engine::Object* missing, const Key&... keys) const {
        return getObject(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    engine::Point getPoint(engine::Point missing, const Key&... keys) const {
        return getPoint(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    engine::Size getSize(engine::Size missing, const Key&... keys) const {
        return getSize(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    engine::Color3 getColor(engine::Color3 missing, const Key&... keys) const {
        return getColor(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    engine::Color4 getColor4b(engine::Color4 missing, const Key&... keys) const {
        return getColor4b(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    engine::Array* getTagPath(engine::Array* missing, const Key&... keys) const {
        return getTagPath(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    engine::Array* getTagPathsArray(engine::Array* missing, const Key&... keys) const {
        return getTagPathsArray(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    engine::Array* getJoinedArray(const engine::Array* missing, const Key&... keys) const {
        // Pass null to learn that nothing was found, or any array to get an empty one that can be
        // looped over at once.
        return getJoinedArray(missing, {keys...});
    }
    template <ConfigurationKey... Key>
    engine::BlendFunction getBlendFunc(engine::BlendFunction missing, const Key&... keys) const {
        return getBlendFunc(missing, {keys...});
    }

    /// A configuration of the section alone; empty when there is none.
    template <ConfigurationKey... Key>
    QuellarGameConfiguration* getSubConfiguration(const Key&... keys) const {
        // Keys is spelled out because the parameter is a span, which only looks at keys stored
        // elsewhere. The temporary list lives until the call has returned.
        return subConfiguration(Keys{keys...});
    }
    /// The same with the keys as texts; null when there is none.
    QuellarGameConfiguration* getSubConfiguration(const engine::Array* path) const;

    engine::String* getGameZoneName() const { return gameZoneName; }
    // Works for markers replaced from now on. Texts already replaced keep the old name, and so do
    // section configurations made earlier, which hold a pointer of their own.
    void setGameZoneName(engine::String* name) { gameZoneName = name; }

protected:
    // Adds what the base doesn't get from here otherwise: the zone name, read afresh at each call.
    bool replaceMarkersInString(engine::String* text) const override;

private:
    std::optional<engine::BlendFunction> findBlendFunction(KeyPath path) const;
    // Takes the keys as a span, so the public template stays a thin wrapper and the work isn't
    // compiled again for each number of keys.
    QuellarGameConfiguration* subConfiguration(KeyPath path) const;

    StrongPointer<engine::String> gameZoneName;
};
