/*
 * Plays walks in child processes and compares the checksums of their pictures with the project's
 * list. comparePictures first has a reference drawn, to see whether this machine draws as the list
 * expects, and then takes its share of the walks. Each child appends names and checksums to a
 * `found` file in its folder, which the parent reads back to tell what is new, different or gone.
 * Pictures are also kept in a cache by checksum, so that a changed one can be shown beside its
 * former self.
 */
#include "Host/Pictures/Comparison.h"

#include <SDL.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <functional>
#include <map>
#include <optional>
#include <vector>

#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Render/GLRenderer.h"
#include "Engine/Render/GLView.h"
#include "Engine/Text/FontLibrary.h"
#include "Host/NewPlayer.h"
#include "Host/Pictures/Album.h"
#include "Host/Pictures/Checksums.h"
#include "Host/Pictures/FilmStrip.h"
#include "Host/Pictures/Reference.h"
#include "Host/Pictures/Walks.h"

namespace host {

namespace {

namespace fs = std::filesystem;

constexpr engine::Size screen{1136, 640};
const std::string reference = "reference";

/// The pictures that this machine has seen and found right, by their checksums: they show what a change has changed.
class KnownPictures {
public:
    KnownPictures() {
        const char* caches = std::getenv("XDG_CACHE_HOME");
        const char* home = std::getenv("HOME");
        // XDG_CACHE_HOME is used as it is; ".cache" is added only to the home folder or /tmp.
        folder = caches ? fs::path(caches) : fs::path(home ? home : "/tmp") / ".cache";
        folder /= "casino-pictures";
        std::error_code error;
        fs::create_directories(folder, error);
    }

    /// Answers its file.
    fs::path add(const std::string& checksum, const engine::Picture& picture) const {
        const fs::path file = fileOf(checksum);
        std::error_code error;
        if (fs::exists(file, error)) {
            // The date tells when the picture was last seen, not first written, so forgetOldOnes
            // keeps those still in use.
            fs::last_write_time(file, fs::file_time_type::clock::now(), error);
            return file;
        }
        const fs::path unfinished = file.string() + "." + std::to_string(getpid());  // others may write the same one
        engine::writePng(picture, unfinished);
        // Renaming puts the whole file in place in one step, so another process doesn't read half
        // a picture.
        fs::rename(unfinished, file, error);
        return file;
    }
    // Answers the first picture that can be read among the accepted checksums, or nothing when
    // none of them is in the cache.
    std::optional<engine::Picture> find(const std::set<std::string>& checksums) const {
        for (const auto& checksum : checksums) {
            std::ifstream file(fileOf(checksum), std::ios::binary);
            const std::string bytes{std::istreambuf_iterator<char>(file), {}};
            if (auto picture = engine::decodePicture(bytes))
                return picture;
        }
        return std::nullopt;
    }
    void forgetOldOnes() const {
        const auto aMonthAgo = fs::file_time_type::clock::now() - std::chrono::days(30);
        std::error_code error;
        for (const auto& file : fs::directory_iterator(folder, error))
            if (file.last_write_time(error) < aMonthAgo)
                fs::remove(file, error);
    }

private:
    fs::path fileOf(const std::string& checksum) const { return folder / (checksum + ".png"); }

    fs::path folder;
};

/// Leaves those pictures of a strip that differ, and of these the first ones: often nothing after them is the same.
void keepFirstDifferences(engine::Picture& before, engine::Picture& now) {
    // A strip is a stack of pictures, each `height` rows high. Both strips must have the same
    // width and consist of whole pictures.
    constexpr int most = 12;
    constexpr int height = static_cast<int>(screen.height) / FilmStrip::reduction;
    engine::Picture were = engine::Picture::blank(now.width, 0), are = were;
    // Appends one picture to the strip. Where `from` has already ended, the range to copy is empty
    // and the resize fills the place with zeros, so both strips stay equally high.
    const auto add = [](engine::Picture& strip, const engine::Picture& from, int y) {
        const int end = std::min(from.height, y + height);
        strip.pixels.insert(strip.pixels.end(), from.at(0, std::min(y, end)), from.at(0, end));
        strip.height += height;
        strip.pixels.resize(static_cast<std::size_t>(strip.width) * strip.height * 4);
    };
    for (int y = 0; y < std::max(before.height, now.height) && are.height < most * height; y += height)
        if (y >= std::min(before.height, now.height) ||
            !std::equal(now.at(0, y), now.at(0, y + height), before.at(0, y))) {
            add(were, before, y);
            add(are, now, y);
        }
    before = std::move(were);
    now = std::move(are);
}

/// Writes the picture as it was, as it is, and in white where they differ.
void writeSideBySide(engine::Picture before, engine::Picture now, const fs::path& file) {
    // A film is recognised by its width alone, that of the screen divided by the reduction.
    const bool isFilm = now.width == static_cast<int>(screen.width) / FilmStrip::reduction;
    if (isFilm && before.width == now.width)
        keepFirstDifferences(before, now);
    constexpr int gap = 8;
    const int step = now.width + gap;
    // Three columns with two gaps: for a width of 1136 the step is 1144 and the whole 3424. The
    // height is that of the new picture, so lower rows of a taller old one are left out.
    auto all = engine::Picture::blank(3 * step - gap, now.height);
    const auto row = [&](int place, int y) { return reinterpret_cast<std::uint32_t*>(all.at(place * step, y)); };
    for (int y = 0; y < now.height; ++y) {
        if (y < before.height)
            std::memcpy(row(0, y), before.at(0, y), static_cast<std::size_t>(std::min(before.width, now.width)) * 4);
        std::memcpy(row(1, y), now.at(0, y), static_cast<std::size_t>(now.width) * 4);
        std::uint32_t* difference = row(2, y);
        // Compares whole pixels, alpha included.
        for (int x = 0; x < now.width; ++x)
            difference[x] = row(0, y)[x] == row(1, y)[x] ? 0xff000000 : 0xffffffff;
    }
    engine::writePng(all, file);
}

/// False when it has failed. What it writes to the log is in the file.
bool runAlone(const fs::path& logFile, const std::function<bool()>& act) {
    // Without this, text still in the buffers would be copied into the child and written twice.
    std::fflush(nullptr);
    const pid_t child = fork();
    if (child == 0) {
        if (!std::freopen(logFile.c_str(), "w", stderr))
            std::_Exit(1);
        dup2(fileno(stderr), fileno(stdout));
        const bool done = act();
        std::fflush(nullptr);
        // Leaves without running the destructors and exit handlers that belong to the parent.
        // Buffers aren't flushed by this either, hence the line before.
        std::_Exit(done ? 0 : 1);
    }
    int status = 0;
    // A failed fork, a crash and an exit code other than 0 all give false.
    return child > 0 && waitpid(child, &status, 0) == child && WIFEXITED(status) && WEXITSTATUS(status) == 0;
}

class Comparison {
public:
    explicit Comparison(const fs::path& project)
        : list(readChecksums(project / "Tests/pictures.txt")), results(project / "build/pictures") {}

    bool canCompare(Part part) const {
        // Each part has a folder of its own, such as reference2, so that parts running side by
        // side don't empty each other's.
        const fs::path folder = prepareFolder(reference + std::to_string(part.number));
        runAlone(folder / "log", [&] {
            const auto view = engine::GLView::open("Reference", screen);
            engine::FontLibrary::shared().addFolder("Fonts");
            if (view)
                look(folder, reference + "/shapes", drawReference());
            return view != nullptr;
        });
        // A list without a reference lets the comparison go on. Otherwise `found` must hold
        // exactly the listed entry, so a child that couldn't open its view fails here, and its
        // result needn't be looked at above.
        const auto known = list.find(reference + "/shapes");
        return known == list.end() || readChecksums(folder / "found") == Checksums{*known};
    }

    /// How many differ.
    int compare(const Walk& walk) const {
        const std::string& name = walk.pictures.front();
        const fs::path folder = prepareFolder(name);
        const bool isPlayed = runAlone(folder / "log", [&] { return playAlone(walk, folder); });
        if (!isPlayed)
            std::printf("%s stopped: see %s\n", name.c_str(), folder.c_str());
        // Pictures taken before a stop are still compared and the others count as gone. The stop
        // itself adds one, so a stopped walk never counts as unchanged.
        return tellDifferences(name, readChecksums(folder / "found")) + (isPlayed ? 0 : 1);
    }

    /// Whether the list has ways that nobody goes any more.
    int tellLostWays(const Walks& walks) const {
        std::set<std::string> names{reference};
        for (const auto& walk : walks)
            names.insert(walk.pictures.front());
        int lost = 0;
        for (const auto& [picture, checksums] : list)
            if (const auto name = picture.substr(0, picture.find('/')); names.insert(name).second) {
                prepareFolder(name);
                lost += tellDifferences(name, {});
            }
        return lost;
    }

private:
    /// With an empty list of what is found there.
    fs::path prepareFolder(const std::string& name) const {
        const fs::path folder = results / name;
        // Pictures from an earlier run would look like differences of this one.
        fs::remove_all(folder);
        fs::create_directories(folder);
        std::ofstream(folder / "found");
        return folder;
    }

    bool playAlone(const Walk& walk, const fs::path& folder) const {
        const NewPlayer player;
        // Declared outside the lambda so that the view outlives the program, which play builds and
        // ends before it returns.
        std::unique_ptr<engine::GLView> view;
        const auto openScreen = [&] {
            view = engine::GLView::open("Casino", screen);
            auto* director = engine::Director::sharedDirector();
            director->setFrameSize(screen);
            director->setDeviceDPI(160);
            director->setRenderer(engine::GLRenderer::create());
        };
        const std::string& name = walk.pictures.front();
        return play(walk, folder, {}, openScreen, [&](const std::string& picture, const engine::Picture& seen) {
            // In the walk "daily-bonus", the picture "daily-bonus-win" becomes "daily-bonus/win"
            // and the first one "daily-bonus/daily-bonus". A picture without that prefix keeps its
            // whole name after the slash.
            const bool isLonger = picture.starts_with(name + "-");
            look(folder, name + "/" + (isLonger ? picture.substr(name.size() + 1) : picture), seen);
        });
    }

    void look(const fs::path& folder, const std::string& name, const engine::Picture& seen) const {
        const std::string checksum = checksumOf(seen);
        // The stream is closed at the end of the statement, so the line is in the file even if the
        // child crashes later.
        std::ofstream(folder / "found", std::ios::app) << name << ' ' << checksum << '\n';
        const fs::path kept = knownPictures.add(checksum, seen);  // the next change may be compared with it
        const auto known = list.find(name);
        if (known != list.end() && known->second.contains(checksum))
            return;
        const fs::path file = folder / (fs::path(name).filename().string() + ".png");
        std::error_code error;
        // Without a former picture in the cache, or for a new name, the folder gets just the
        // picture as it is now.
        if (const auto before = known == list.end() ? std::nullopt : knownPictures.find(known->second))
            writeSideBySide(*before, seen, file);
        else
            fs::copy_file(kept, file, fs::copy_options::overwrite_existing, error);
    }

    /// A line for each kind of difference, and how many pictures differ.
    int tellDifferences(const std::string& way, const Checksums& found) const {
        std::map<std::string, std::vector<std::string>> differences;
        // Takes off the way and the slash, so it needs names that begin with both.
        const auto nameOf = [&](const auto& picture) { return picture.first.substr(way.size() + 1); };
        for (const auto& picture : found)
            if (const auto known = list.find(picture.first); known == list.end())
                differences["new"].push_back(nameOf(picture));
            else if (!std::ranges::includes(known->second, picture.second))
                differences["different"].push_back(nameOf(picture));
        // The map is sorted, so the pictures of a way stand in a row. The slash keeps "game" from
        // taking in those of "game-vip".
        for (auto known = list.lower_bound(way + "/"); known != list.end() && known->first.starts_with(way + "/");
             ++known)
            if (!found.contains(known->first))
                differences["gone"].push_back(nameOf(*known));
        std::size_t count = 0;
        for (const auto& [what, pictures] : differences) {
            std::printf("%s, %s:", way.c_str(), what.c_str());
            for (const auto& picture : pictures)
                std::printf(" %s", picture.c_str());
            std::puts("");
            count += pictures.size();
        }
        return static_cast<int>(count);
    }

    const Checksums list;
    const fs::path results;
    const KnownPictures knownPictures;
};

}  // namespace

int comparePictures(Part part, const std::vector<std::string>& names, const fs::path& project) {
    // These settings come before the first fork, so that the children have them when they open
    // their views.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    setenv("LIBGL_ALWAYS_SOFTWARE", "1", 1);
    setenv("LP_NUM_THREADS", "0", 1);  // the other cores have other processes
    const Comparison comparison(fs::canonical(project));
    if (!comparison.canCompare(part)) {
        std::puts(
            "Fonts or graphics driver draw otherwise here than where the checksums are from: nothing is compared.");
        return notComparable;
    }
    Walks walks = comparedWalks();
    std::erase_if(walks, [&](const Walk& walk) {
        const auto isNamed = [&](const std::string& way) { return std::ranges::count(names, way) > 0; };
        return !names.empty() && !isNamed(walk.game) && !isNamed(walk.pictures.front());
    });
    // Only the first part tells them, so they aren't counted several times. With names given, the
    // walks left out would wrongly seem lost.
    int differences = part.number == 1 && names.empty() ? comparison.tellLostWays(walks) : 0;
    // Parts count from 1 and take turns: of 8 walks, part 2 of 3 plays those at 1, 4 and 7. This
    // needs the same order of walks in every process.
    for (std::size_t i = static_cast<std::size_t>(part.number) - 1; i < walks.size();
         i += static_cast<std::size_t>(part.of))
        differences += comparison.compare(walks[i]);
    if (part.number == 1)
        KnownPictures().forgetOldOnes();
    if (differences > 0)
        std::printf("%d pictures differ. Look at them in build/pictures/; if they are right, ./accept-pictures\n",
                    differences);
    return differences > 0 ? 1 : 0;
}

}  // namespace host
