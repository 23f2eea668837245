#pragma once

#include <map>
#include <string>

#include "Classes/Model/Player/ChallengeEntities.h"
#include "Engine/Text/LabelProtocol.h"

class DisplayPolicy;

/// The labels of a challenge's popups say "{Challenge.Reward}" or "{Challenge.Goals[0].Progress}". A number can be
/// followed by a format, as all key words can, or by "Raw" for its plain digits.
///
/// The configuration of the challenge, or of the goal, can say how its numbers are written ("DisplayPolicies") and
/// bring texts of its own ("DynamicTexts").
namespace Challenges::Utils::DynamicTags {

/// By the tag whose number they write. Policies that the games bundle lacks are left out.
std::map<std::string, DisplayPolicy*> collectDisplayPolicies(const engine::Object* clientConfiguration);
void replaceDynamicTexts(engine::LabelProtocol* label, const engine::Object* clientConfiguration,
                         const std::string& prefix);

/// The prefix is what stands before the tag's name, such as "Challenge.". `index` is the goal's place in its challenge.
void replaceTextValue(engine::LabelProtocol* label, const Model::ChallengeGoal* goal, int index,
                      const std::string& prefix);
/// Those of all goals too.
void replaceTextValue(engine::LabelProtocol* label, const Model::ChallengeProfile* challenge,
                      const std::string& prefix);

}  // namespace Challenges::Utils::DynamicTags
