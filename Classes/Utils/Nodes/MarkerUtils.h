#pragma once

namespace engine {
class Dictionary;
class Object;
class String;
}  // namespace engine

/// Whose text it is, which decides the markers that stand for something in it.
enum class MarkerUtilsMode { Game, Application, BaseFileName };

/// Names in braces that stand for what is known only on the device.
class MarkerUtils {
public:
    /// Replaces "{device.type}" and the like in the text itself, then evaluates what stands in brackets.
    /// False when an expression there was malformed.
    static bool replaceMarkersInString(engine::String* text, MarkerUtilsMode mode, const engine::String* gameZoneName);

    /// The value with the runtime markers, and in texts also the "{localization->key}" markers, replaced.
    /// `unchanged` is cleared when that made a new object.
    static engine::Object* objectByReplacingMarkers(engine::Object* value, const engine::Dictionary* runtimeMarkers,
                                                    bool& unchanged);
};
