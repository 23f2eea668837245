#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Dictionary.h"

/// The keys that lead to a value, from the root down.
using KeyPath = std::span<const std::string_view>;

/// The layers of a configuration merged into one view.
///
/// The registry has a value for the whole path of every leaf, and for each path above one a dictionary of its
/// own with everything below: a section reads as one dictionary, and a leaf costs one look-up.
class BaseConfigurationData : public engine::Object {
public:
    static BaseConfigurationData* create() { return engine::autoreleased(new BaseConfigurationData); }

    /// Lays a dictionary over what is there. Below the top level, a dictionary under a plain key replaces the
    /// one it meets; under a key with a leading "~" it is merged into it.
    void readOverrideDic(const engine::Dictionary* layer);

    engine::Object* getObject(KeyPath path) const;
    /// "Popup/Layout/X"; the empty text gives a copy of the whole registry.
    engine::Object* getRegisteredObj(std::string_view path) const;
    void registerObj(engine::Object* value, std::string_view path);
    /// Removes all that is registered under paths with this beginning.
    void unregisterObjects(std::string_view beginning);

    /// The keys joined by "/", without their "~".
    static std::string pathToString(KeyPath path);

private:
    using Keys = std::vector<std::string_view>;

    void readNode(const engine::Dictionary* node, Keys& path);
    void readEntry(engine::Object* value, Keys& path, bool replaces);
    /// Empties the dictionary at the path in the views of all that stands above it.
    void clearDictionary(KeyPath path);
    void addNewElement(engine::Object* value, KeyPath path);
    engine::Dictionary* viewAt(std::string_view path);

    StrongPointer<engine::Dictionary> registry = engine::autoreleased(new engine::Dictionary);
};
