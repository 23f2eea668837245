/*
 * Writes a tree of engine objects as indented text. serializeObject prints the address, finds the
 * kind by casts and hands arrays, dictionaries and nodes to their own functions, which call it
 * again for each element with the depth raised by one. Nothing remembers which objects were
 * visited, so the tree must have no cycles. printString stands apart and writes plain text.
 */
#include "Classes/DeveloperTools/ObjectDump.h"

#include <cstdio>
#include <cstring>
#include <iostream>

#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Base/Values.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/LabelProtocol.h"

using engine::Array;
using engine::cast;
using engine::Dictionary;
using engine::Node;

static std::string indent(int depth) {
    // Two spaces a level: depth 3 gives six. A negative depth counts as 0, since the cast to an
    // unsigned type would turn it into a huge length.
    return std::string(2 * static_cast<std::size_t>(std::max(depth, 0)), ' ');
}

/// Three digits: lists begin anew after a thousand elements.
static std::string numberOf(int index) {
    // Index 7 gives "007", 999 gives "999" and 1000 gives "000" again.
    return engine::format("%03d", index % 1000);
}

void serializeObject(const engine::Object* object) {
    // Starts at 1 so that the elements of the outermost container are already indented by two
    // spaces.
    serializeObject(1, object, std::cout);
}

void serializeObject(int depth, const engine::Object* object, std::ostream& output) {
    output << " << " << static_cast<const void*>(object) << " >> ";
    if (!object)
        output << "NULL";
    else if (const auto* text = cast<const engine::String>(object))
        output << '"' << text->getText() << '"';
    else if (const auto* number = cast<const engine::CCNumber>(object))
        output << "num: \"" << number->getLongLongValue() << " ( " << number->getDoubleValue() << ") \"";
    else if (const auto* array = cast<const Array>(object))
        serializeArray(depth, array, output);
    else if (const auto* dictionary = cast<const Dictionary>(object))
        serializeDictionary(depth, dictionary, output);
    else if (const auto* node = cast<const Node>(object))
        serializeNode(depth, node, output);
    else
        output << "<engine::Object*> ";
}

void serializeArray(int depth, const Array* array, std::ostream& output) {
    output << " {";
    for (int index = 0; auto* element : *array) {
        output << "\n[" << numberOf(index++) << "]: " << indent(depth);
        // A null element needs no check here, as serializeObject writes "NULL" for it.
        serializeObject(depth + 1, element, output);
    }
    output << '}';
}

void serializeDictionary(int depth, const Dictionary* dictionary, std::ostream& output) {
    output << '{';
    for (const auto& entry : *dictionary) {
        // An entry has either a number or a text as its key, and hasNumber tells which one to
        // read.
        output << "\n\"" << (entry.hasNumber ? std::to_string(entry.number) : entry.key) << "\": " << indent(depth);
        // A null value is a bare null here, without the address and quotes that other values get.
        if (!entry.value) {
            output << "null";
            continue;
        }
        output << '"';
        // A text brings its own quotes inside these, so the output is for reading and is not JSON.
        serializeObject(depth + 1, entry.value, output);
        output << '"';
    }
    output << '}';
}

void serializeNode(int depth, const Node* node, std::ostream& output) {
    // The label test comes first, so a node that is both a label and a sprite is shown as a label.
    output << (cast<const engine::LabelProtocol>(node) ? "Label:"
               : cast<const engine::Sprite>(node)      ? "Sprite:"
                                                       : "Node:");
    // A tag of -1 is taken as no tag and left out.
    if (node->getTag() != -1)
        output << " tag = " << node->getTag();
    // A childless node ends here, without braces.
    if (node->getChildrenCount() == 0)
        return;
    output << " {";
    for (int index = 0; const auto* child : node->getChildren()->all<Node>()) {
        output << "\n<" << numberOf(index++) << ">: " << indent(depth);
        serializeObject(depth + 1, child, output);
    }
    output << '}';
}

void printString(const char* text) {
    constexpr std::size_t mostBytes = 1000;
    for (std::size_t left = std::strlen(text); left > 0;) {
        const std::size_t piece = std::min(left, mostBytes);
        // The precision limits the output to this piece, so the text needs no terminator at the
        // cut. 2500 bytes go out as 1000, 1000 and 500; an empty text writes nothing.
        std::printf("%.*s", static_cast<int>(piece), text);
        text += piece;
        left -= piece;
    }
}
