#pragma once

/// A running sound effect, or none.
class SoundID {
public:
    static constexpr unsigned invalid = 0xFEEDBAB;
    /// Stands for a sound that begins later; stopping it stops nothing.
    static constexpr unsigned delayed = 0xFEEDBAA;

    SoundID() = default;
    SoundID(unsigned id);

    unsigned getID() const { return id; }
    bool isValid() const { return id != invalid; }
    bool isInvalid() const { return !isValid(); }
    void invalidate() { id = invalid; }
    void stop() const;

    friend bool operator==(const SoundID&, const SoundID&) = default;
    friend bool operator<(const SoundID& one, const SoundID& other) { return one.id < other.id; }

private:
    unsigned id = invalid;
};
