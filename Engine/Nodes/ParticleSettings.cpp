/*
 * Turns a property list of texts into particle settings. A table pairs each key with a function
 * made from one template for one field, and the field's type picks the overload that parses the
 * text. Reading starts from default settings, so a key that is absent leaves its field as it was
 * declared. A bad entry costs a line in the log and reading goes on with the next one.
 */
#include "Engine/Nodes/ParticleSettings.h"

#include <algorithm>

#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Layouts/LayoutProperty.h"

namespace engine {

namespace {

constexpr int mostEver = 10000;

/// The next word as a property of its own.
LayoutProperty next(std::string_view& rest) {
    // Callers count on `rest` moving past the word taken, so that repeated calls walk through the
    // text from left to right.
    return {"", takeWord(rest)};
}

void readSetting(const LayoutProperty& text, float& value) {
    value = text.number();
}

void readSetting(const LayoutProperty& text, Point& value) {
    value = text.point();
}

void readSetting(const LayoutProperty& text, unsigned& value) {
    // Clamped while still signed: -5 becomes 0, where a plain cast would make it a huge count.
    // 20000 becomes 10000.
    value = static_cast<unsigned>(std::clamp(text.integer(), 0, mostEver));
}

void readSetting(const LayoutProperty& text, BlendFunction& value) {
    value = text.blendFunction();
}

void readSetting(const LayoutProperty& text, ParticleSettings::Range& value) {
    std::string_view rest = text.getValue();
    value.value = next(rest).number();
    // The variance may be left out: "3 0.5" gives 3 and 0.5, and "3" alone gives 3 and 0.
    value.variance = rest.empty() ? 0 : next(rest).number();
}

void readSetting(const LayoutProperty& text, ParticleSettings::Colors& value) {
    std::string_view rest = text.getValue();
    // The second colour may be left out, and the variance then keeps its default. Emptiness is
    // tested before each colour, not before each part.
    for (Color4* color : {&value.value, &value.variance})
        if (!rest.empty())
            for (std::uint8_t* part : {&color->red, &color->green, &color->blue, &color->alpha})
                *part = next(rest).byte();
}

void readSetting(const LayoutProperty& text, ParticleSettings::Motion& value) {
    // The result is cast straight to the enum, so the names here must stand in the order of its
    // enumerators. The same goes for Belonging below.
    value = static_cast<ParticleSettings::Motion>(text.choice({"thrown", "circling"}));
}

void readSetting(const LayoutProperty& text, ParticleSettings::Belonging& value) {
    value = static_cast<ParticleSettings::Belonging>(text.choice({"free", "relative", "grouped"}));
}

// The member pointer is a template argument, so every instance has the same plain signature and
// fits the table below.
template <auto field>
void read(ParticleSettings& settings, const LayoutProperty& text) {
    readSetting(text, settings.*field);
}

using Settings = ParticleSettings;
// Searched from the front by key, so the order of rows doesn't matter. A new field needs a row
// here, and an overload of readSetting if its type is new.
constexpr struct {
    std::string_view name;
    void (*read)(ParticleSettings& settings, const LayoutProperty& text);
} fields[] = {
    {"mostParticles", read<&Settings::mostParticles>},
    {"duration", read<&Settings::duration>},
    {"emissionRate", read<&Settings::emissionRate>},
    {"life", read<&Settings::life>},
    {"spread", read<&Settings::spread>},
    {"angle", read<&Settings::angle>},
    {"belonging", read<&Settings::belonging>},
    {"blending", read<&Settings::blending>},
    {"startColor", read<&Settings::startColor>},
    {"endColor", read<&Settings::endColor>},
    {"startSize", read<&Settings::startSize>},
    {"endSize", read<&Settings::endSize>},
    {"startSpin", read<&Settings::startSpin>},
    {"endSpin", read<&Settings::endSpin>},
    {"motion", read<&Settings::motion>},
    {"gravity", read<&Settings::gravity>},
    {"speed", read<&Settings::speed>},
    {"outwardAcceleration", read<&Settings::outwardAcceleration>},
    {"sidewaysAcceleration", read<&Settings::sidewaysAcceleration>},
    {"startRadius", read<&Settings::startRadius>},
    {"endRadius", read<&Settings::endRadius>},
    {"turning", read<&Settings::turning>},
};

}  // namespace

ParticleSettings ParticleSettings::read(const Dictionary& values, const std::string& fileName) {
    ParticleSettings settings;
    for (const auto& entry : values) {
        const auto* text = cast<String>(entry.value);
        const auto* field = std::find_if(std::begin(fields), std::end(fields),
                                         [&entry](const auto& known) { return known.name == entry.key; });
        // ParticleSystem::readFile takes these two from the same list, so they must not be logged
        // as unknown.
        if (entry.key == "picture" || entry.key == "frame")
            continue;
        // A known key whose value isn't a String gets the same line as an unknown key.
        if (!text || field == std::end(fields)) {
            log("%s: particles have no \"%s\"", fileName.c_str(), entry.key.c_str());
            continue;
        }
        // Caught for each entry, so one bad text doesn't stop the rest. Whatever a parser stored
        // before it threw stays in the settings.
        try {
            field->read(settings, {entry.key, text->getText()});
        } catch (const LayoutError& error) {
            log("%s: \"%s\" %s", fileName.c_str(), entry.key.c_str(), error.message.c_str());
        }
    }
    return settings;
}

}  // namespace engine
