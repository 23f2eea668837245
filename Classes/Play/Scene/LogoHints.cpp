/*
 * Alternates a logo with a list of hints by cross-fading, one step per call of takeTurn, which
 * counts turns down and flips what is shown once none are left. showCurrent puts the same state
 * onto nodes at once, without a fade, and changes nothing in it.
 */
#include "Classes/Play/Scene/LogoHints.h"

#include <utility>

#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

static void fade(engine::Node* node, bool comes, float duration) {
    if (node)
        node->runAction(
            comes ? engine::Sequence::create({engine::SetVisible::create(true), engine::FadeIn::create(duration)})
                  : engine::Sequence::create({engine::FadeOut::create(duration), engine::SetVisible::create(false)}));
}

void LogoHints::takeTurn(engine::Node* logo, const std::vector<engine::Node*>& hints, const LogoHintsData& data) {
    if (hints.empty())
        return;
    if (!std::exchange(hasBegun, true))
        roundsLeft = data.roundsBeforeFirstHint;
    if (roundsLeft > 0) {
        --roundsLeft;
        return;
    }
    hintShown = !hintShown;
    fade(logo, !hintShown, data.crossfadeDuration);
    fade(hints[currentHint], hintShown, data.crossfadeDuration);
    if (hintShown) {
        // The turn that shows the hint counts as its first: with roundsHintStays 3, two calls
        // count down and the third brings the logo back.
        roundsLeft = data.roundsHintStays - 1;
        return;
    }
    currentHint = (currentHint + 1) % hints.size();
    roundsLeft = (currentHint == 0 ? data.roundsBetweenCycles : data.roundsBetweenHints) - 1;
}

void LogoHints::showCurrent(engine::Node* logo, const std::vector<engine::Node*>& hints) const {
    for (std::size_t hint = 0; hint < hints.size(); ++hint)
        hints[hint]->setVisible(hintShown && hint == currentHint);
    if (logo && !hints.empty())
        logo->setVisible(!hintShown);
}
