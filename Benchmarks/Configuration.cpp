// Loading a chain of three configuration files, and reading a value by a list of keys against looking it up in nested
// dictionaries.

#include <cstdio>
#include <filesystem>

#include "Benchmarks/Frames.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Files/PropertyList.h"

using namespace engine;

namespace {

// Writes the three files into a temporary folder, the second and third each naming the one before
// as its base, and times the loading of the last one. One value is then read many times through
// the loaded configuration, and as often through plain dictionaries of the base file. Each timing
// runs in rounds that have their own pool, and the median round counts.
constexpr int screens = 60;  // with 24 values each: more than all popups of a game
constexpr int rounds = 31;
constexpr int reads = 100000;

/// Every `step`-th screen with all its values; under "~" keys where they refine those of the base.
Dictionary* file(int step, const char* base) {
    // Only a file with a base marks its sections: "~TagPaths" in the device and game files, plain
    // "TagPaths" in the base file.
    const char* const mark = base ? "~" : "";
    auto* root = Dictionary::create();
    auto* general = Dictionary::create();
    general->setObject(base ? String::create(base) : nullptr, "BaseConfigurationFileName");
    root->setObject(general, "General");
    // Step 1 gives all 60 screens, step 2 gives 30 and step 6 gives 10. Screen30 is in all three
    // files, so the value that main reads is refined twice.
    for (int screen = 0; screen < screens; screen += step) {
        auto* section = Dictionary::create();
        for (const char* part : {"TagPaths", "Timelines", "SpriteNames"}) {
            auto* values = Dictionary::create();
            // The step comes first in the text, so a value tells which file it is from: "6,5" is
            // ValueNumber5 of the game file.
            for (int i = 0; i < 8; ++i)
                values->setObject(String::createWithFormat("%d,%d", step, i), "ValueNumber" + std::to_string(i));
            section->setObject(values, mark + std::string(part));
        }
        root->setObject(section, "Screen" + std::to_string(screen));
    }
    return root;
}

template <class Action>
double milliseconds(Action action) {
    std::vector<double> times;
    for (int round = 0; round < rounds; ++round) {
        // Made before the clock starts and drained after it is read, so freeing a round's objects
        // is not counted.
        AutoreleasePool pool;
        const double start = cpuSeconds();
        action();
        times.push_back((cpuSeconds() - start) * 1000);
    }
    return median(times);
}

}  // namespace

int main() {
    AutoreleasePool pool;
    const auto folder = std::filesystem::temp_directory_path() / "ConfigurationBenchmark";
    std::filesystem::create_directories(folder);
    const auto path = [&](const char* name) { return (folder / name).string(); };
    writePropertyList(file(1, nullptr), path("base.plist"));
    writePropertyList(file(2, path("base.plist").c_str()), path("device.plist"));
    writePropertyList(file(6, path("device.plist").c_str()), path("game.plist"));
    const std::string name = path("game.plist");

    const double loading = milliseconds([&] { AppConfiguration::create(name.c_str()); });
    auto* configuration = AppConfiguration::create(name.c_str());
    const auto* root = readPropertyList(path("base.plist"));
    // Printed at the end, so that the compiler cannot drop the reads as unused.
    long long sum = 0;
    const double reading = milliseconds([&] {
        for (int i = 0; i < reads; ++i)
            sum += configuration->getInt("Screen30", "TagPaths", "ValueNumber5");
    });
    const double lookingUp = milliseconds([&] {
        for (int i = 0; i < reads; ++i)
            sum -=
                root->get<Dictionary>("Screen30")->get<Dictionary>("TagPaths")->get<String>("ValueNumber5")->intValue();
    });
    std::filesystem::remove_all(folder);
    // A round's milliseconds times 1e6, over 100,000 reads, are nanoseconds a read: 5 ms would be
    // 50 ns.
    std::printf("a chain of three files: %.2f ms; a value %.0f ns, look-ups alone %.0f ns, ratio %.2f (%lld)\n",
                loading, reading * 1e6 / reads, lookingUp * 1e6 / reads, reading / lookingUp, sum);
}
