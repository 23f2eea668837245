#pragma once

#include "Classes/Model/Social/GameUserShort.h"
#include "Classes/Utils/Text/JsonFields.h"

/// The friends who got a gift request today.
class GetTodaySentRequestReceiversParser : public ArrayTextParser<GetTodaySentRequestReceiversParser> {
public:
    using ArrayTextParser::parse;
    static engine::Array* parse(const engine::Array* receivers);
};

/// The friends who play.
class GetFriendInGameParser : public ArrayTextParser<GetFriendInGameParser> {
public:
    using ArrayTextParser::parse;
    static engine::Array* parse(const engine::Array* friends) { return listOf(friends, parseFriend); }
    static GameUserShort* parseFriend(const engine::Dictionary* json);
};

/// The answer to a gift request, which tells nothing.
class CreateRequestParser : public TextParser<CreateRequestParser, engine::Object> {
public:
    using TextParser::parse;
    static engine::Object* parse(const engine::Dictionary*) { return nullptr; }
};
