/*
 * Gathers what is wrong with a game's content from two sides: lines that the engine logs, picked
 * out by a log sink which the constructor installs, and checks that walk a configuration or the
 * game's texts themselves. Both sides end in `add`. `describe` then takes from each fault the word
 * that seems wrong and searches the content and code folders for a line that has it. The folders
 * are relative paths, so the working directory must be the one that holds Content and Classes.
 */
#include "Tests/Host/ContentFaults.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <set>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/BaseConfiguration.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Files/PropertyList.h"
#include "Host/ReportedFaults.h"

namespace fs = std::filesystem;

namespace {

/// Also where there is no loudspeaker; the tests have one.
constexpr std::string_view silentMusic = "(start) isPlaying=false";

bool contains(std::string_view text, std::string_view part) {
    return text.find(part) != std::string_view::npos;
}

/// The last one in quotation marks, or like a file or a tag path.
std::string findWord(const std::string& fault) {
    // Double quotes go first, so in `"a.mp3" doesn't exist` the apostrophe is never looked at. A
    // lone quote has no partner and falls through. One at position 0 can't close anything, and
    // `end - 1` would wrap around there.
    for (const char quote : {'"', '\''})
        if (const auto end = fault.rfind(quote); end != std::string::npos && end > 0)
            if (const auto begin = fault.rfind(quote, end - 1); begin != std::string::npos)
                return fault.substr(begin + 1, end - begin - 1);
    // Without a pair of quotes, the last piece between spaces that has one of `.,/_` wins: "No
    // node 3,1 here" gives "3,1". With no such piece the word stays empty.
    std::string word;
    for (std::size_t begin = 0, end; begin < fault.size(); begin = end + 1) {
        end = std::min(fault.find(' ', begin), fault.size());
        if (const auto one = fault.substr(begin, end - begin); one.find_first_of(".,/_") != std::string::npos)
            word = one;
    }
    return word;
}

/// "file:line", or nothing.
std::string findLine(const fs::path& file, const std::string& word) {
    std::ifstream stream(file);
    int number = 0;
    // The number goes up before the line is read, so the first line is 1. A file that can't be
    // opened gives no lines and so nothing.
    for (std::string line; ++number, std::getline(stream, line);)
        if (contains(line, word))
            return file.string() + ":" + std::to_string(number);
    return "";
}

bool isOfWord(char character) {
    return std::isalnum(static_cast<unsigned char>(character)) || character == '_';
}

/// Those of a text; a format's "%lld" parts them.
void addWords(std::string_view text, std::set<std::string, std::less<>>& words) {
    constexpr std::size_t shortest = 3;
    for (std::size_t begin = 0, end; begin < text.size(); begin = end + 1) {
        end = begin;
        while (end < text.size() && isOfWord(text[end]))
            ++end;
        if (end - begin >= shortest)
            words.emplace(text.substr(begin, end - begin));
        // Jumps to the letter that ends the format. "WIN_%lld_COINS" gives "WIN_" and "_COINS";
        // without the jump the second would be "lld_COINS".
        if (end < text.size() && text[end] == '%')
            end = std::min(text.find_first_of("dfgsu", end), text.size());
    }
}

/// All that the files of a folder name; in code only what stands in quotation marks.
std::set<std::string, std::less<>> wordsIn(const fs::path& folder) {
    std::set<std::string, std::less<>> words;
    for (const auto& file : fs::recursive_directory_iterator(folder)) {
        const std::string kind = file.path().extension();
        const bool isCode = kind == ".cpp" || kind == ".h";
        // The localization files hold the very keys that `checkTexts` looks up. If they were read
        // here, each key would count as named by itself.
        const bool isText = kind == ".ccbi" || (kind == ".plist" && !contains(file.path().string(), "_localization"));
        if (!isCode && !isText)
            continue;
        std::ifstream stream(file.path());
        for (std::string line; std::getline(stream, line);)
            for (std::size_t begin = isCode ? line.find('"') : 0; begin < line.size();) {
                // In code this goes from one opening quote to its closing one, then on to the next
                // opening one; a layout's line is taken whole. The opening quote stays in the
                // piece, but `addWords` skips it.
                const std::size_t end = isCode ? line.find('"', begin + 1) : line.size();
                addWords(std::string_view(line).substr(begin, end - begin), words);
                begin = end < line.size() ? line.find('"', end + 1) : end;
            }
    }
    return words;
}

/// Of all sheets.
const std::set<std::string>& allFrames() {
    // Read once, at the first call, and kept for all later games in the same process.
    static const auto frames = [] {
        std::set<std::string> found;
        for (const auto& file : fs::recursive_directory_iterator("Content")) {
            // A property list counts as a sheet only if a picture of the same name lies beside it.
            if (file.path().extension() != ".plist" || !exists(fs::path(file.path()).replace_extension(".png")))
                continue;
            std::ifstream stream(file.path());
            for (std::string line; std::getline(stream, line);)
                if (const auto begin = line.find("<key>"), end = line.find(".png</key>"); end != std::string::npos)
                    found.insert(line.substr(begin + 5, end + 4 - begin - 5));
        }
        return found;
    }();
    return frames;
}

}  // namespace

ContentFaults::ContentFaults(std::string game) : game(std::move(game)) {
    // The sink from before is kept in the member: the lambda hands each line on to it, and the
    // destructor puts it back. The lambda holds `this`, so the object must stay in its place as
    // long as it listens.
    sink = engine::setLogSink([this](std::string_view line) {
        sink(line);
        if (host::isFault(line) || contains(line, silentMusic))
            add(line);
    });
}

void ContentFaults::add(std::string_view text) {
    if (std::ranges::find(faults, text) == faults.end())
        faults.emplace_back(text);
}

std::string ContentFaults::findFileWith(const std::string& word) const {
    // A word of digits and commas is searched as a whole value, ">3,1<", since a bare "3,1" would
    // also be found within "13,12".
    const bool isTagPath = word.find_first_not_of("0123456789,") == std::string::npos;
    if (word.empty())
        return "";
    // The first hit wins, so the game's own folder comes before what all games share, and code
    // comes last. A folder that doesn't exist gives an empty iterator in place of an exception.
    for (const fs::path& place : {fs::path("Content/Games") / game, fs::path("Content/Server/SlotMachines"),
                                  fs::path("Content"), fs::path("Classes")})
        for (const auto& file :
             exists(place) ? fs::recursive_directory_iterator(place) : fs::recursive_directory_iterator())
            if (const std::string kind = file.path().extension();
                kind == ".ccbi" || kind == ".plist" || kind == ".json" || kind == ".cpp" || kind == ".h")
                if (const std::string line = findLine(file, isTagPath ? ">" + word + "<" : word); !line.empty())
                    return line;
    return "";
}

std::string ContentFaults::describe() const {
    std::string described;
    for (const std::string& fault : faults) {
        const std::string word = findWord(fault);
        std::string file = findFileWith(word);
        constexpr std::size_t shortest =
            5;  // the end of a picture's name, or what stands before it, may be put on by code
        // "reel_big_7.png" is searched whole, then as "reel_big_7", "reel_big_" and so on down to
        // "reel_". Each try reads the folders again, which is slow, so call this only when there
        // is something to report.
        for (std::string part = fs::path(word).stem(); file.empty() && part.size() >= shortest; part.pop_back())
            file = findFileWith(part);
        described += fault + (file.empty() ? "" : " (" + file + ")") + "\n";
    }
    return described;
}

// ---- What the configuration names

void ContentFaults::checkSetting(const std::string& key, engine::Object* value) {
    if (const auto* section = engine::cast<engine::Dictionary>(value))
        return checkSection(section);
    if (const auto* list = engine::cast<engine::Array>(value)) {
        // Each element is checked under the list's own key, so a list of texts or files follows
        // the same rules as a single one.
        for (auto* one : *list)
            checkSetting(key, one);
        return;
    }
    const auto* setting = engine::cast<engine::String>(value);
    // A text with `%` or `{` isn't a finished name, so it can't be looked up as it stands.
    if (!setting || setting->isEmpty() || setting->getText().find_first_of("%{") != std::string::npos)
        return;
    const std::string& text = setting->getText();
    if (contains(key, "LocalizationKey") && !IocContainer::sharedInstance()->getLocalizer()->getString(text.c_str()))
        add("No text has the key \"" + text + "\"");
    // The wrong word goes in double quotes, as `findWord` expects it.
    for (const char* kind : {".wav", ".mp3", ".ogg", ".ccbi", ".plist", ".json"})
        if (text.ends_with(kind) && engine::FileUtils::sharedFileUtils()->fullPathForFilename(text).empty())
            add(key + " \"" + text + "\" doesn't exist");
    // A picture may be a frame of a sheet or a file of its own; only one that is neither is a
    // fault.
    if (text.ends_with(".png") && !allFrames().contains(text) &&
        engine::FileUtils::sharedFileUtils()->fullPathForFilename(text).empty())
        add(key + ": no sheet has \"" + text + "\"");
}

void ContentFaults::checkSection(const engine::Dictionary* section) {
    for (const auto& entry : *section)
        checkSetting(std::string(entry.key), entry.value);
}

/// Code and layouts build keys of several words, and of numbers.
void ContentFaults::checkTexts() {
    using Words = std::set<std::string, std::less<>>;
    // The shared folders are read once for all games; the game's own folder is read on each call.
    static const Words ofAll[] = {wordsIn("Classes"), wordsIn("Content/Layouts"), wordsIn("Content/BonusGames")};
    const fs::path folder = fs::path("Content/Games") / game, file = folder / (game + "_localization.plist");
    const auto* texts = exists(file) ? engine::readPropertyList(file) : nullptr;
    if (!texts)
        return;
    Words words = wordsIn(folder);
    words.insert(game);
    const auto isNamed = [&](std::string_view word) {
        return words.contains(word) ||
               std::ranges::any_of(ofAll, [=](const Words& some) { return some.contains(word); });
    };
    for (const auto& text : *texts) {
        const std::string_view key = text.key;
        // Entry n tells whether the first n characters split into known words and single
        // characters that aren't letters. With "BONUS" and "WIN" known, "BONUS_WIN_3" sets 5, 6,
        // 9, 10 and 11, its full length, and passes. If "WIN" were unknown, nothing after 6 would
        // be set.
        std::vector<bool> isKnownUpTo(key.size() + 1);
        isKnownUpTo[0] = true;
        for (std::size_t begin = 0; begin < key.size(); ++begin)
            for (std::size_t end = begin + 1; isKnownUpTo[begin] && end <= key.size(); ++end)
                if (const auto word = key.substr(begin, end - begin);
                    isNamed(word) || (word.size() == 1 && !std::isalpha(static_cast<unsigned char>(word[0]))))
                    isKnownUpTo[end] = true;
        if (!isKnownUpTo.back())
            add("Nothing asks for the text \"" + std::string(key) + "\"");
    }
}

void ContentFaults::checkConfiguration(const BaseConfiguration* configuration) {
    // Only the first of the configuration's dictionaries is walked.
    checkSection(configuration->getConfigurationDictionaries()->at<engine::Dictionary>(0));
}
