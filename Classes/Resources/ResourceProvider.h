#pragma once

#include <limits>
#include <span>
#include <vector>

#include "Classes/Model/Games/GameZone.h"
#include "Classes/Resources/Film.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Engine/Forward.h"

class GameUserShort;
class JackpotWinner;
class MediaQueue;
class Sender;
class TournamentPlayer;
class ZuvPlayer;

/// Makes sprites whose pictures are in loaded sheets, on the device or still to be downloaded, and animations of
/// frames. It also knows the names and folders of the games' resource packs.
///
/// Where a picture is missing or on its way, sprites show their placeholder, a frame of a loaded sheet.
class ResourceProvider : public engine::Object {
public:
    /// Gets the call that shows a downloaded picture, to be executed when it suits; null when there is nothing to wait
    /// for.
    using PictureDelegate = AbstractVoidDelegate1<engine::CallAction*>;
    /// Downloads of one kind don't hold up the others.
    enum class Media { Collections, Icons, Avatars };
    enum class Spinner { Hidden, Shown };
    enum class Caching { Off, On };

    /// Where a sprite's picture can come from, in this order.
    struct Picture {
        TextView frameName;
        const engine::String* url = nullptr;
        TextView placeholder;
        bool createEmpty = false;  // where even the placeholder is missing; else null
        Caching caching = Caching::On;
        Spinner spinner = Spinner::Shown;
        Media media = Media::Icons;
        PictureDelegate* delegate = nullptr;
    };

    SIMPLE_CREATE(ResourceProvider)
    virtual bool init() { return true; }
    ~ResourceProvider() override;

    // ---- Resource packs: on the device, and below the server's address of the packs

    /// These are null for names that would lead elsewhere.
    virtual engine::String* getGameZoneResourcesPackFolder(const GameZone* zone) const;
    virtual engine::String* getGameZoneResourcesPackFolder(TextView name) const;
    virtual engine::String* getGameZoneResourcesPackPath(TextView name) const;
    virtual engine::String* getGameZoneResourcesPackDescriptorPath(const GameZone* zone) const;
    virtual bool isGameZoneResourcesPackExist(const GameZone* zone) const;

    /// The list of a pack's versions.
    virtual engine::String* getGameZoneBundleVersionsFileName(TextView packName) const;
    virtual engine::String* getGameZoneResourcesPackName(TextView packName, long long version) const;
    virtual engine::String* getGameZoneResourcesPackVersionName(TextView packName, long long version) const;

    // ---- Sprites

    /// Of a frame; an empty sprite when there is none.
    virtual engine::Sprite* createSprite(TextView frameName);
    virtual engine::Sprite* createSprite(const Picture& picture);
    virtual engine::NineSliceSprite* createScale9Sprite(TextView frameName);

    virtual engine::Sprite* createGameZoneIconSprite(const GameZone* zone, TextView placeholder,
                                                     GameZone_IconType type = GameZone_IconType::Undefined,
                                                     PictureDelegate* delegate = nullptr);
    virtual engine::Sprite* createGameZoneSquareIconSprite(const GameZone* zone, TextView placeholder);
    virtual engine::Sprite* createPunchNewCollectionSprite(TextView frameName, const engine::String* url,
                                                           TextView placeholder, Caching caching, Spinner spinner,
                                                           PictureDelegate* delegate);

    /// Null when the picture isn't on the device.
    virtual engine::Sprite* createSpriteForTopPlayerId(long long playerId);
    virtual engine::Sprite* createAvatarSpriteForSender(const Sender* sender, TextView placeholder,
                                                        Caching caching = Caching::On);
    virtual engine::Sprite* createAvatarSpriteTournamentPlayer(const TournamentPlayer* player, TextView placeholder,
                                                               Spinner spinner);
    virtual engine::Sprite* createAvatarSpriteGameUserShort(const GameUserShort* user, TextView placeholder,
                                                            Caching caching = Caching::On,
                                                            Spinner spinner = Spinner::Shown);
    virtual engine::Sprite* createAvatarSpriteJackpotWinner(const JackpotWinner* winner, TextView placeholder,
                                                            Spinner spinner);
    virtual engine::Sprite* createAvatarSpriteZuvPlayer(const ZuvPlayer* player, TextView placeholder,
                                                        Caching caching = Caching::On,
                                                        Spinner spinner = Spinner::Shown);
    virtual engine::Sprite* createAvatarSpriteMiniGamePlayer(const engine::String* url, TextView placeholder);

    // ---- Films

    static constexpr int noActionTag = std::numeric_limits<int>::min();
    /// Shows and plays the film; one without a count stands still.
    engine::Sprite* createFilm(const Film& film, int actionTag = noActionTag);
    /// Plays the film on any sprite, as often as it says.
    engine::Action* createFilmAction(const Film& film) const;
    /// Plays it once, as a part of a sequence for example.
    engine::Action* createFilmRound(const Film& film) const;

    /// What a film shows. A missing frame repeats the one before.
    engine::Array* getSpriteFrames(TextView format, int first, int count) const;
    /// The same as animation frames, each with its delay.
    engine::Array* getFrames(TextView format, int first, int count, float delayUnits) const;
    engine::Array* getFrames(TextView format, int first, int count, std::span<const float> delayUnits) const;

    // Films by their figures in a row; new code describes a Film.
    static constexpr unsigned repeatForever = static_cast<unsigned>(-2);
    virtual engine::Action* createFrameAnimation(TextView format, int first, int count, int framesPerSecond);
    virtual engine::Sprite* createFrameAnimationSprite(TextView format, int first, int count, int framesPerSecond,
                                                       unsigned repeats, int actionTag = noActionTag);
    /// Each frame stays `delay` × `delay` seconds. `repeats` is 0 for ever; otherwise the final action follows, if
    /// there is one.
    virtual engine::Action* createFrameAnimation2(TextView format, int first, int count, float delay, float pause,
                                                  int repeats, engine::Action* finalAction);
    /// Each frame has a delay of its own, in units.
    virtual engine::Action* createFrameAnimation2(TextView format, int first, int count, float secondsPerUnit,
                                                  const std::vector<float>& delayUnits, float pause, int repeats,
                                                  engine::Action* finalAction);
    virtual engine::Sprite* createFrameAnimationSprite2(TextView format, int first, int count, float delay, float pause,
                                                        int repeats, engine::Action* finalAction);
    /// One frame more than `count`: the last is number `first` + `count`. Missing ones are left out.
    engine::Action* getAnimationAction(TextView format, int first, int count, float secondsPerFrame) const;

    /// From texts of the configuration: the name of a frame, which is shown at `size`, or an animation such as
    /// "frames:46, frameRate:30 @ size:(200*200) @flame/%02d.png", which is centred over a box of that size. One
    /// without a size of its own gets `animationSize`, and `size` when its name has no number.
    engine::Sprite* createSpriteWithOptions(TextView options, const engine::Size& size,
                                            const engine::Size& animationSize, unsigned repeats, int actionTag);

    MediaQueue* getMediaQueue(Media media);
    PLAIN_OBJECT(::DeviceTypeRulePolicy, DeviceTypeRulePolicy)

private:
    const char* getDeviceTypeDependedSuffix() const;
    const char* getResolutionTypeDependedSuffix() const;
    std::string getArchiveName() const;

    engine::Sprite* createPlaceholder(const Picture& picture, bool createEmpty);
    static engine::Node* createSpinner();  // in OverlaySpinnerLayer.cpp
    engine::Sprite* createDownloadingSprite(const Picture& picture, engine::String* localPath);
    engine::Sprite* createAvatar(TextView frameName, const engine::String* url, TextView placeholder, Caching caching,
                                 Spinner spinner);

    std::vector<StrongPointer<MediaQueue>> mediaQueues;  // a queue for each kind of media, once one was asked for
};
