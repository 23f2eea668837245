/*
 * Simulates particles and draws them as one batch of quads. Each update moves the living ones,
 * drops the expired, emits new ones and, if asked to, takes the finished system off its parent. A
 * particle remembers where the emitter was at its birth, in the space chosen by `belonging`, and
 * its offset from there; draw() brings that place back into the node's present space. Random draws
 * come from a generator of the system's own, which is seeded when the first particle is made.
 */
#include "Engine/Nodes/ParticleSystem.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/PropertyList.h"
#include "Engine/Render/PictureFiles.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Render/TextureCache.h"

namespace engine {

static constexpr float radiansPerDegree = std::numbers::pi_v<float> / 180;

ParticleSystem* ParticleSystem::create(const ParticleSettings& settings) {
    auto* system = new ParticleSystem;
    return created(system, system->init(settings));
}

ParticleSystem* ParticleSystem::createWithFile(const std::string& fileName) {
    auto* system = create({});
    return system->readFile(fileName) ? system : nullptr;
}

// When the list can't be read, nothing has been touched yet: settings, picture and living
// particles stay. When it has both "picture" and "frame", the frame wins because it is set last;
// with neither, the present one is kept.
bool ParticleSystem::readFile(const std::string& fileName) {
    const Dictionary* values = readPropertyList(fileName);
    if (!values)
        return false;
    settings = ParticleSettings::read(*values, fileName);
    if (const auto* picture = values->get<String>("picture"))
        setTexture(TextureCache::shared().addFile(besideFile(fileName, picture->getText())));
    if (const auto* name = values->get<String>("frame"))
        setDisplayFrame(SpriteFrameCache::shared().getFrame(name->getText()));
    resetSystem();
    return true;
}

bool ParticleSystem::init(const ParticleSettings& newSettings) {
    settings = newSettings;
    scheduleUpdate();
    return true;
}

// The generator is left alone, so a restarted system goes on in its random sequence and doesn't
// repeat the first run. Settings stay too.
void ParticleSystem::resetSystem() {
    particles.clear();
    age = 0;
    due = 0;
    active = true;
}

// ---- Chance

void ParticleSystem::prepareChance() {
    // Seeds depend only on the rounded world position and two settings, so a system in the same
    // place with the same values draws the same sequence again. The node should have its place by
    // now, which is why newParticle() calls this and init() doesn't.
    const Point place = getNodeToWorldTransform().apply(Point());
    std::seed_seq seeds{static_cast<int>(std::lround(place.x)), static_cast<int>(std::lround(place.y)),
                        static_cast<int>(settings.mostParticles), static_cast<int>(std::lround(settings.speed.value))};
    random.emplace(seeds);
}

float ParticleSystem::chance() {
    // The generator gives 1 to 2147483646. Divided by half of that maximum this runs from about 0
    // to 2, and less 1 from -1 to 1. `random` must have been filled by prepareChance() before.
    constexpr auto middle = static_cast<float>(std::minstd_rand::max() / 2);
    return static_cast<float>((*random)()) / middle - 1;
}

float ParticleSystem::pick(const ParticleSettings::Range& range) {
    // A value of 2 with a variance of 0.5 gives 1.5 to 2.5. One number is drawn even when the
    // variance is 0, so changing a variance doesn't shift the later draws.
    return range.value + range.variance * chance();
}

std::array<float, 4> ParticleSystem::pick(const ParticleSettings::Colors& colors) {
    // Each part has its own draw, so hue varies as well as brightness. 250 with a variance of 20
    // would reach 270 and is cut to 255.
    const auto part = [this](std::uint8_t value, std::uint8_t variance) {
        return std::clamp(value + variance * chance(), 0.0f, 255.0f);
    };
    const auto& [value, variance] = colors;
    return {part(value.red, variance.red), part(value.green, variance.green), part(value.blue, variance.blue),
            part(value.alpha, variance.alpha)};
}

// ---- Particles come, move and go

/// From the node's own space to the one that its particles belong to.
AffineTransform ParticleSystem::toHome() const {
    // Free particles are kept in world space and relative ones in the parent's, so moving the
    // emitter doesn't carry them along. Grouped ones already live in the node's own space.
    switch (settings.belonging) {
        case ParticleSettings::Belonging::Free:
            return getNodeToWorldTransform();
        case ParticleSettings::Belonging::Relative:
            return getNodeToParentTransform();
        default:
            return {};
    }
}

// New particles come after the others have moved and the dead are gone, so they begin with their
// full life and find the freed room. Removal from the parent stands last because it may end this
// node's life; nothing may use members after it.
void ParticleSystem::update(float elapsed) {
    for (Particle& particle : particles)
        move(particle, elapsed);
    std::erase_if(particles, [](const Particle& particle) { return particle.life <= 0; });
    if (active)
        emit(elapsed);
    if (!active && particles.empty() && removesItself)
        removeFromParent();
}

void ParticleSystem::emit(float elapsed) {
    const float most = static_cast<float>(settings.mostParticles);
    // Without a rate, as many come as are expected to die: at most 100 with a life of 2 seconds
    // makes 50 a second. The lower bound keeps a life of 0 from dividing by zero.
    const float rate = settings.emissionRate > 0 ? settings.emissionRate : most / std::max(settings.life.value, 0.001f);
    // Fractions carry over between frames: at 50 a second and 1/60 second a frame, `due` is 0.83
    // and nothing comes, then 1.67, so one comes and 0.67 stays. The cap keeps a long frame or a
    // full system from piling up an endless backlog.
    due = std::min(due + rate * elapsed, most);
    for (; due >= 1 && particles.size() < settings.mostParticles; --due)
        particles.push_back(newParticle());
    age += elapsed;
    // Tested after emitting, so even a duration of 0 gets one round. A negative duration never
    // ends.
    if (settings.duration >= 0 && age >= settings.duration)
        active = false;
}

ParticleSystem::Particle ParticleSystem::newParticle() {
    if (!random)
        prepareChance();
    Particle particle{};
    particle.start = toHome().apply(Point());
    particle.offset = {settings.spread.x * chance(), settings.spread.y * chance()};
    // Kept above 0 because the next line divides by it.
    particle.life = std::max(pick(settings.life), 0.001f);
    // Turns a whole change into one per second: from size 10 to 30 in 2 seconds is 20 * 0.5 = 10 a
    // second.
    const float rate = 1 / particle.life;

    particle.color = pick(settings.startColor);
    const auto endColor = pick(settings.endColor);
    for (std::size_t i = 0; i < endColor.size(); ++i)
        particle.colorChange[i] = (endColor[i] - particle.color[i]) * rate;
    particle.size = std::max(pick(settings.startSize), 0.0f);
    // The setting itself is tested, not the drawn value. Below 0 the change stays at the 0 that
    // `Particle{}` gave it, so the size holds; the end radius works alike.
    if (settings.endSize.value >= 0)
        particle.sizeChange = (std::max(pick(settings.endSize), 0.0f) - particle.size) * rate;
    particle.spin = pick(settings.startSpin);
    particle.spinChange = (pick(settings.endSpin) - particle.spin) * rate;

    particle.angle = pick(settings.angle) * radiansPerDegree;
    const Point direction{std::cos(particle.angle), std::sin(particle.angle)};
    particle.velocity = direction * pick(settings.speed);
    particle.outwardAcceleration = pick(settings.outwardAcceleration);
    particle.sidewaysAcceleration = pick(settings.sidewaysAcceleration);
    particle.turning = pick(settings.turning) * radiansPerDegree;
    particle.radius = pick(settings.startRadius);
    if (settings.endRadius.value >= 0)
        particle.radiusChange = (pick(settings.endRadius) - particle.radius) * rate;
    // A circling particle starts on its circle, which replaces the offset drawn from `spread`.
    if (settings.motion == ParticleSettings::Motion::Circling)
        particle.offset = direction * particle.radius;
    return particle;
}

void ParticleSystem::move(Particle& particle, float elapsed) const {
    particle.life -= elapsed;
    if (settings.motion == ParticleSettings::Motion::Circling) {
        particle.angle += particle.turning * elapsed;
        particle.radius += particle.radiusChange * elapsed;
        // Computed anew from angle and radius, so velocity and accelerations have no part in this
        // motion.
        particle.offset = Point{std::cos(particle.angle), std::sin(particle.angle)} * particle.radius;
    } else {
        // Outward is away from the particle's own start, not from where the emitter is now.
        // Sideways is that turned 90 degrees counterclockwise: (1, 0) gives (0, 1).
        const Point outward = particle.offset.normalized();
        const Point sideways{-outward.y, outward.x};
        particle.velocity +=
            (settings.gravity + outward * particle.outwardAcceleration + sideways * particle.sidewaysAcceleration) *
            elapsed;
        // Uses the velocity just changed: from rest, a pull of -100 over 0.1 seconds gives -10 and
        // moves the particle by -1 in the same step.
        particle.offset += particle.velocity * elapsed;
    }
    for (std::size_t i = 0; i < particle.color.size(); ++i)
        particle.color[i] += particle.colorChange[i] * elapsed;
    // A negative size would turn the quad around, so shrinking stops at 0.
    particle.size = std::max(particle.size + particle.sizeChange * elapsed, 0.0f);
    particle.spin += particle.spinChange * elapsed;
}

// ---- Drawing

void ParticleSystem::draw() {
    if (particles.empty())
        return;
    const Texture* texture = frame ? frame->getTexture() : nullptr;
    const Size shape = frame ? frame->getRect().size : Size{1, 1};
    const auto coordinates = frame ? frame->getTextureCoordinates() : std::array<Point, 4>();
    // Taken from the node's transform as it is now, while `start` was stored with the one at
    // birth. The difference is what leaves free particles behind when the emitter moves.
    const AffineTransform fromHome = toHome().inverted();
    // Four vertices for each particle: lower left, lower right, upper left, upper right, in step
    // with the four texture coordinates. The vector is a member so that its storage can be used
    // again in the next frame.
    corners.resize(particles.size() * 4);
    Vertex* next = corners.data();
    for (const Particle& particle : particles) {
        const Point middle = fromHome.apply(particle.start) + particle.offset;
        // Spin counts clockwise, sine and cosine counterclockwise, hence the sign.
        const float turn = -particle.spin * radiansPerDegree;
        const Point right = Point{std::cos(turn), std::sin(turn)} * (particle.size / 2);
        // `size` is the width, and the height follows the frame's shape: size 20 with a frame of
        // 40 by 20 gives half-lengths of 10 and 5. A frame without width counts as square.
        const Point up = Point{-right.y, right.x} * (shape.width > 0 ? shape.height / shape.width : 1);
        const auto& [red, green, blue, alpha] = particle.color;
        // Clamped first, because casting a float outside a byte's range has no defined result.
        const auto part = [](float value) { return static_cast<std::uint8_t>(std::clamp(value, 0.0f, 255.0f)); };
        const Color4 color{part(red), part(green), part(blue), part(alpha)};
        *next++ = {middle - right - up, coordinates[0], color};
        *next++ = {middle + right - up, coordinates[1], color};
        *next++ = {middle - right + up, coordinates[2], color};
        *next++ = {middle + right + up, coordinates[3], color};
    }
    Director::sharedDirector()->getRenderer()->drawQuads(texture, settings.blending, corners);
}

}  // namespace engine
