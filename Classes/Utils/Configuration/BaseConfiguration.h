#pragma once

#include <optional>

#include "Classes/Utils/Configuration/BaseConfigurationData.h"
#include "Classes/Utils/Objects/Lazy.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/String.h"
#include "Engine/Math/Color.h"
#include "Engine/Math/Geometry.h"

/// Settings from a chain of property lists: each file may name, under "General"/"BaseConfigurationFileName", the
/// file that it refines. The most specific file wins; see BaseConfigurationData for how layers merge.
class BaseConfiguration : public engine::Object {
public:
    /// Stands for the root and is skipped wherever it stands in a path.
    static constexpr std::string_view virtualRoot = "__VIRTUAL_ROOT_NODE_NAME__";

    /// The most specific file first. Files that don't exist are logged and left out.
    virtual bool init(const engine::Array* fileNames);
    bool initWithDictionaries(engine::Array* layers, const engine::Dictionary* runtimeMarkers);

    /// All paths with their values, such as "General/BaseConfigurationFileName".
    engine::Dictionary* getRootDic() const;
    /// The value at the path with its markers replaced, or null.
    engine::Object* extractObject(KeyPath path) const;

    /// All elements that the files have in arrays at the path, the most specific file's first; null without any.
    engine::Array* joinedArray(KeyPath path) const;
    /// The files' dictionaries at the path, the most specific first; null without any.
    engine::Array* joinedDictionaries(KeyPath path) const;

    /// Texts that replace their keys in braces whenever a value is read.
    engine::Dictionary* getRuntimeMarkersDictionary() const {
        return lazyAssignmentFunc(runtimeMarkers, this, &BaseConfiguration::lazyRuntimeMarkersDictionary);
    }
    engine::Array* getConfigurationDictionaries() const { return layers; }

protected:
    /// Replaces what is known of the device in a text of a file, in place. False when the text was malformed.
    virtual bool replaceMarkersInString(engine::String* text) const = 0;
    /// In all texts of a file; `keys` lead to the value there.
    void replaceMarkersWithCorrespondingValues(engine::Object* value, const engine::String* fileName,
                                               std::vector<std::string_view>& keys) const;

    // Typed reads; nothing where the value is missing or of another kind.

    template <class T>
    T* find(KeyPath path) const {
        return engine::cast<T>(extractObject(path));
    }
    std::optional<engine::Point> findPoint(KeyPath path) const;
    std::optional<engine::Size> findSize(KeyPath path) const;
    /// "FF8000", red first.
    std::optional<engine::Color3> findColor(KeyPath path) const;
    /// Eight digits, alpha last.
    std::optional<engine::Color4> findColor4b(KeyPath path) const;
    engine::Array* findTagPath(KeyPath path) const;
    engine::Array* findTagPathsArray(KeyPath path) const;

    static std::vector<std::string_view> keysOf(const engine::Array* path);

private:
    engine::Dictionary* lazyRuntimeMarkersDictionary() const { return engine::Dictionary::create(); }

    LazyWrapper<StrongPointer<engine::Dictionary>> runtimeMarkers;
    StrongPointer<BaseConfigurationData> data;
    StrongPointer<engine::Array> layers;
};
