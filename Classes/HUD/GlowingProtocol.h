#pragma once

/// What takes part in the light that sweeps over a screen now and then.
class GlowingProtocol {
public:
    virtual ~GlowingProtocol() = default;
    /// After `delay` seconds.
    virtual void startGlowingAnimation(float delay) = 0;
    virtual void stopGlowingAnimation() = 0;
};
