#pragma once

#include <array>
#include <optional>
#include <random>
#include <vector>

#include "Engine/Nodes/ColorProtocol.h"
#include "Engine/Nodes/ParticleSettings.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Render/SpriteFrame.h"

namespace engine {

/// Many small pictures that come out of a point: sparks, coins, smoke.
class ParticleSystem : public Node, public BlendProtocol {
public:
    /// Sends white squares until it gets a texture.
    static ParticleSystem* create(const ParticleSettings& settings);
    /// From a property list as ParticleSettings reads it, with `picture` for a picture file beside it, or `frame` for a
    /// frame of a loaded sheet. Null, and a line in the log, when there is no such list.
    static ParticleSystem* createWithFile(const std::string& fileName);
    virtual bool init(const ParticleSettings& newSettings);
    /// Starts anew as the list tells; false when there is none.
    bool readFile(const std::string& fileName);

    /// Changes hold for the particles that come from then on.
    ParticleSettings settings;

    void setDisplayFrame(SpriteFrame* newFrame) { frame = newFrame; }
    void setTexture(Texture* texture) { frame = SpriteFrame::createWithTexture(texture); }

    /// All particles vanish and new ones come.
    void resetSystem();
    /// No new ones come; the others live on.
    void stopSystem() { active = false; }
    /// Whether new ones come.
    bool isActive() const { return active; }
    unsigned getParticleCount() const { return static_cast<unsigned>(particles.size()); }

    /// Whether the system leaves its parent when its last particle is gone and no new ones come.
    void setAutoRemoveOnFinish(bool remove) { removesItself = remove; }

    BlendFunction getBlendFunction() const override { return settings.blending; }
    void setBlendFunction(BlendFunction function) override { settings.blending = function; }

    void update(float elapsed) override;
    void draw() override;

private:
    struct Particle {
        Point start;   // the emitter's place when the particle came, in the space it belongs to
        Point offset;  // from there
        float life;
        std::array<float, 4> color, colorChange;  // changes are those in a second
        float size, sizeChange;
        float spin, spinChange;
        Point velocity;
        float outwardAcceleration, sidewaysAcceleration;
        float angle, turning;
        float radius, radiusChange;
    };

    using Node::init;
    void emit(float elapsed);
    Particle newParticle();
    void move(Particle& particle, float elapsed) const;
    AffineTransform toHome() const;

    void prepareChance();
    /// From -1 to 1.
    float chance();
    float pick(const ParticleSettings::Range& range);
    std::array<float, 4> pick(const ParticleSettings::Colors& colors);

    std::vector<Particle> particles;
    std::vector<Vertex> corners;
    Retained<SpriteFrame> frame;
    /// Its own, which begins by place and settings: no spark changes what else is left to chance, nor other sparks.
    std::optional<std::minstd_rand> random;
    float age = 0;
    float due = 0;  // parts of the next particle
    bool active = true;
    bool removesItself = false;
};

}  // namespace engine
