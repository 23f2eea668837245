#include "Classes/Features/DynamicPopups/DynamicTemplateUtils.h"

#include "Engine/Base/Unfinished.h"
#include "Engine/Text/Label.h"

namespace DynamicTemplateUtils {

void initTimer(DynamicTemplateLayer*, EventMessage*) {
    UNFINISHED("the timers of templates");
}

void initCampaignTimer(DynamicTemplateLayer*, EventMessage*) {
    UNFINISHED("the timers of templates");
}

void setupCompoundCampaignTimer(engine::Node*, EventMessage*) {
    UNFINISHED("the timers of templates");
}

engine::String* executeSpecialKeyWordsTextReplacement(engine::Label* label, Product*, EventMessage*, Product*) {
    UNFINISHED("key words of templates");
    return engine::String::create(label->getString());
}

void overrideElementProperties(ProcessingContext*, TemplateElement*, engine::Node*, Product*, EventMessage*, Product*) {
    UNFINISHED("what messages change in templates");
}

}  // namespace DynamicTemplateUtils
