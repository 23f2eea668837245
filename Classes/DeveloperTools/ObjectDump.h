#pragma once

#include <iosfwd>

namespace engine {
class Array;
class Dictionary;
class Node;
class Object;
}  // namespace engine

// A tree of engine objects as indented text: parsed answers of the server, or the nodes of a screen. The object may be
// null; the depth is that of what it holds.

/// To the standard output.
void serializeObject(const engine::Object* object);
void serializeObject(int depth, const engine::Object* object, std::ostream& output);
void serializeDictionary(int depth, const engine::Dictionary* dictionary, std::ostream& output);
void serializeArray(int depth, const engine::Array* array, std::ostream& output);
void serializeNode(int depth, const engine::Node* node, std::ostream& output);

/// Writes a long text to the standard output in pieces, which the log of some phones needs.
void printString(const char* text);
