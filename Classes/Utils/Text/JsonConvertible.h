#pragma once

namespace engine {
class Dictionary;
}

/// Reads its whole state from parsed JSON; without one, nothing.
class JsonReadable {
public:
    virtual ~JsonReadable() = default;
    virtual void readFromJson(const engine::Dictionary*) {}
};

/// Writes its state into a dictionary.
class JsonWritable {
public:
    virtual ~JsonWritable() = default;
    virtual void writeToJson(engine::Dictionary*) const {}
};

/// Does both, and so can take over a part of a state.
class JsonConvertible : public JsonReadable, public JsonWritable {
public:
    /// The keys of `patch` replace those of the present state, nested dictionaries as a whole.
    virtual void updateWithJson(const engine::Dictionary* patch);
};
