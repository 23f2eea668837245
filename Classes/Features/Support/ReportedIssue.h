#pragma once

#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/String.h"

enum class ReportedIssueType { None, Technical, Graphical, Financial, Other };

/// Something that a player can report, as the configuration describes it.
class ReportedIssue : public engine::Object {
public:
    /// From its dictionary; what is missing stays null.
    static ReportedIssue* create(const engine::Dictionary* description);
    /// "technical" and so on; null for none.
    static const char* getTypeWord(ReportedIssueType type);

    PLAIN_VALUE(ReportedIssueType, Type, ReportedIssueType::None)
    PLAIN_OBJECT(engine::String, Name)
    PLAIN_OBJECT(engine::String, Desctription)
    PLAIN_OBJECT(engine::String, FullDesctription)
    PLAIN_OBJECT(engine::Array, Subsections)  // the pages that it leads to
};
