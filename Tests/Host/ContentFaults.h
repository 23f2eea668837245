#pragma once

#include <string>
#include <vector>

#include "Engine/Base/Log.h"

class BaseConfiguration;
namespace engine {
class Dictionary;
class Object;
}  // namespace engine

/// Hears from the log what a game's content lacks or misspells, and passes all lines on.
class ContentFaults {
public:
    explicit ContentFaults(std::string game);
    ~ContentFaults() { engine::setLogSink(sink); }

    /// `text` has what is wrong last in quotation marks, or as its only word that looks like a file.
    void add(std::string_view text);
    /// Hears of texts, pictures, sounds and layouts that a game's own file names and that aren't there, also of those
    /// that this visit wouldn't have come to.
    void checkConfiguration(const BaseConfiguration* configuration);

    /// Hears of texts in the game's own file that have a key which nothing can ask for.
    void checkTexts();

    bool isEmpty() const { return faults.empty(); }
    /// A line each, with the file that has the wrong word.
    std::string describe() const;

private:
    void checkSection(const engine::Dictionary* section);
    void checkSetting(const std::string& key, engine::Object* value);
    std::string findFileWith(const std::string& word) const;

    const std::string game;
    std::vector<std::string> faults;
    engine::LogSink sink;
};
