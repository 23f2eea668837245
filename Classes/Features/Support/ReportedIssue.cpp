/*
 * Builds an issue from its configuration dictionary and gives the word for its type. Both
 * directions use one table, indexed by the type's value.
 */
#include "Classes/Features/Support/ReportedIssue.h"

#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Dictionary.h"

using engine::String;

namespace {

struct Kind {
    const char* configured;
    const char* word;
};
// The order must be that of ReportedIssueType: "Graphical" stands at index 2, which is cast to
// ReportedIssueType::Graphical, and getTypeWord finds "graphical" there again. A new type needs an
// entry at the same place.
constexpr Kind kinds[] = {{"", nullptr},
                          {"Technical", "technical"},
                          {"Graphical", "graphical"},
                          {"Financial", "financial"},
                          {"Other", "other"}};

}  // namespace

ReportedIssue* ReportedIssue::create(const engine::Dictionary* description) {
    auto* issue = engine::autoreleased(new ReportedIssue);
    const std::string type = textOf(description->get<String>("type"));
    // Entry 0 stands for None and is not compared. A type that matches no entry leaves the issue
    // at None.
    for (std::size_t i = 1; i < std::size(kinds); ++i)
        if (type == kinds[i].configured)
            issue->setType(static_cast<ReportedIssueType>(i));
    issue->setName(description->get<String>("title"));
    issue->setDesctription(description->get<String>("descr"));
    issue->setFullDesctription(description->get<String>("fullDescr"));
    issue->setSubsections(description->get<engine::Array>("exits"));
    return issue;
}

const char* ReportedIssue::getTypeWord(ReportedIssueType type) {
    return kinds[static_cast<std::size_t>(type)].word;
}
