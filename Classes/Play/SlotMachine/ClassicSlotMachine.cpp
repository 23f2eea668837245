#include "Classes/Play/SlotMachine/ClassicSlotMachine.h"

#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::Dictionary;
using engine::String;

namespace {

/// What it lacks stays as it is.
class Section {
public:
    explicit Section(const Dictionary* values) : values(values) {}

    bool isThere() const { return values; }
    const Dictionary::Entry* begin() const { return values ? values->begin() : nullptr; }
    const Dictionary::Entry* end() const { return values ? values->end() : nullptr; }
    Section in(const char* key) const { return Section(values ? values->get<Dictionary>(key) : nullptr); }

    void read(const char* key, int& value) const { value = StringUtils::getInt(find(key), value); }
    void read(const char* key, float& value) const { value = StringUtils::getFloat(find(key), value); }
    void read(const char* key, bool& value) const { value = StringUtils::getBool(find(key), value); }
    void read(const char* key, const char*& value) const { value = StringUtils::getCString(find(key), value); }
    void read(const char* key, std::string& value) const { value = StringUtils::getCString(find(key), value.c_str()); }
    void read(const char* key, engine::Size& value) const {
        if (const auto* text = engine::cast<const String>(find(key)))
            value = StringUtils::stringToSize(text);
    }
    void read(const char* key, engine::Point& value) const {
        if (const auto* text = engine::cast<const String>(find(key)))
            value = StringUtils::stringToPoint(text);
    }
    void read(const char* key, engine::Color3& value) const {
        if (const auto* text = engine::cast<const String>(find(key)))
            value = StringUtils::colorFromRGB(StringUtils::stringToColor(text));
    }
    template <class T>
    void read(const char* key, ByDevice<T>& value) const {
        T both = value.phone;
        read(key, both);
        value = both;
    }
    void read(const char* key, std::vector<int>& values) const {
        for (const auto* number : textsIn(key))
            values.push_back(number->intValue());
    }
    void read(const char* key, std::vector<const char*>& values) const {
        for (const auto* text : textsIn(key))
            values.push_back(text->getCString());
    }
    void read(const char* key, Film& film) const { in(key).read(film); }

    void read(Film& film) const {
        read("FramePathFormat", film.framePathFormat);
        read("FramesCount", film.framesCount);
        read("FramesPerSecond", film.framesPerSecond);
        read("FirstFrame", film.firstFrame);
        read("Repeats", film.repeats);
        read("Pause", film.pause);
        read("Width", film.width);
        read("Size", film.size);
        read("Anchor", film.anchor);
    }

private:
    const engine::Object* find(const char* key) const { return values ? values->objectForKey(key) : nullptr; }
    std::vector<String*> textsIn(const char* key) const {
        const auto* array = engine::cast<const engine::Array>(find(key));
        return array ? array->all<String>() : std::vector<String*>();
    }

    const Dictionary* values;
};

void read(const Section& section, ClassicSlotMachine::SpecialSymbol& symbol) {
    section.read("Win", symbol.win);
    section.read("Seconds", symbol.seconds);
    section.read("Landed", symbol.landed);
    section.read("Reels", symbol.reels);
}

void read(const Section& section, ClassicSlotMachine::Anticipation& anticipation) {
    section.read("StoppingGap", anticipation.stoppingGap);
    section.read("Foreground", anticipation.foreground);
    section.read("ForegroundScale", anticipation.foregroundScale);
    section.read("ForegroundOffset", anticipation.foregroundOffset);
    section.read("Background", anticipation.background);
    section.read("ShowsOnFollowingReels", anticipation.showsOnFollowingReels);
    section.read("NeedsBonusOnEachReel", anticipation.needsBonusOnEachReel);
}

void read(const Section& section, ClassicSlotMachine::Lines& lines) {
    section.read("PictureFormat", lines.pictureFormat);
    section.read("Seconds", lines.seconds);
    section.read("SecondsTogether", lines.secondsTogether);
    section.read("SecondsAlone", lines.secondsAlone);
    section.read("Fade", lines.fade);
    section.read("OnlySeveralShowTogether", lines.onlySeveralShowTogether);
    section.read("SymbolsStandStillTogether", lines.symbolsStandStillTogether);
    section.read("FramesShowTogether", lines.framesShowTogether);
    section.read("HideSymbolsBelow", lines.hideSymbolsBelow);
    section.read("BonusLineShows", lines.bonusLineShows);
    section.read("WinSounds", lines.winSounds);
}

void read(const Section& section, ClassicSlotMachine::CellEffect& effect) {
    section.read("Film", effect.film);
    section.read("Size", effect.size);
    section.read("Anchor", effect.anchor);
    section.read("Offset", effect.offset);
}

void read(const Section& section, ClassicSlotMachine::WinValue& value) {
    auto& stroke = value.font.stroke;
    section.read("FontName", value.font.fontName);
    section.read("FontSize", value.font.fontSize);
    section.read("Color", value.font.fillColor);
    section.read("StrokeColor", stroke.color);
    section.read("StrokeSize", stroke.size);
    stroke.enabled = section.isThere();
    section.read("IsInLastCell", value.isInLastCell);
    section.read("Pulses", value.pulses);
}

void read(const Section& section, ClassicSlotMachine::WinPopups& popups) {
    popups.areOwn = section.isThere();
    section.read("Big", popups.big);
    section.read("Mega", popups.mega);
    section.read("Epic", popups.epic);
    section.read("Fade", popups.fade);
}

}  // namespace

ClassicSlotMachine::ClassicSlotMachine(const QuellarGameConfiguration& configuration)
    : settings(configuration.getDictionary(nullptr, "Game")) {
    const Section game(settings.getObject()), look = game.in("Look");
    for (const auto& entry : game.in("SlotMachine").in("IconAnimationAssociation")) {
        const Section film(engine::cast<const Dictionary>(entry.value));
        bool isIgnored = false;
        film.read("IsIgnored", isIgnored);
        if (!isIgnored)
            film.read(symbols[entry.key]);
        if (entry.key == "Bonus")
            film.read(bonus.win);
        if (entry.key == "Scatter")
            film.read(scatter.win);
    }
    look.in("Margins").read("Below", margins.below);
    look.in("Margins").read("Above", margins.above);
    read(look.in("Bonus"), bonus);
    read(look.in("Scatter"), scatter);
    look.read("FramesShowWithScatter", framesShowWithScatter);
    read(look.in("Anticipation"), anticipation);
    read(look.in("Lines"), lines);
    look.read("FrameFormat", frameFormat);
    read(look.in("Foreground"), foreground);
    read(look.in("Background"), background);
    read(look.in("WinValue"), winValue);
    read(look.in("WinPopups"), winPopups);
    look.read("MusicOfNormalRounds", musicOfNormalRounds);
    look.read("MusicOfFreeRounds", musicOfFreeRounds);
    look.in("Tablet").read("LogoInfo", tablet.logoInfo);
    look.in("Tablet").read("WinField", tablet.winField);
    look.in("Tablet").read("WinFilm", tablet.winFilm);
}
