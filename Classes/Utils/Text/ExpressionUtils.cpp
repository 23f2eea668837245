/*
 * Rewrites a text by resolving bracketed conditions, the inner ones first, until no opening
 * bracket is left. performExpressions cuts out one bracket at a time and gives its content to an
 * Evaluator, which splits it into tokens and reads them once from left to right: comparisons
 * first, then the choice. Malformed input sets a flag in the Evaluator, which must be asked for
 * after evaluate and ends up in the return value.
 */
#include "Classes/Utils/Text/ExpressionUtils.h"

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"

namespace {

bool isTerminalSymbol(char character) {
    return character != '\0' && std::string_view("!&:=?|").find(character) != std::string_view::npos;
}

bool isTerminal(std::string_view token) {
    return !token.empty() && isTerminalSymbol(token.front());
}

/// The longest runs of terminal characters, and of others.
std::vector<std::string_view> tokenize(std::string_view expression) {
    // "a==b?x:y" gives a, ==, b, ?, x, : and y, while "?:" stays one token. An empty expression
    // gives none.
    std::vector<std::string_view> tokens;
    std::size_t start = 0;
    for (std::size_t end = 1; end <= expression.size(); ++end)
        if (end == expression.size() || isTerminalSymbol(expression[end]) != isTerminalSymbol(expression[start])) {
            tokens.push_back(expression.substr(start, end - start));
            start = end;
        }
    return tokens;
}

class Evaluator {
public:
    explicit Evaluator(std::string_view expression) : tokens(tokenize(expression)) {}

    std::string_view evaluate() {
        bool condition = compare();
        // Past the last token, peek and next give an empty view, which is no connector, so an
        // expression without a choice fails.
        while (!failed && !isChoice(peek())) {
            const std::string_view connector = next();
            if (connector != "&&" && connector != "||")
                failed = true;
            else if ((connector == "&&") == condition)
                condition = compare();
            else
                skipToChoice();  // the rest can't change the condition
        }
        if (failed) {
            engine::log("Expression operation failed.");
            return {};
        }
        std::string_view forTrue, forFalse;
        if (next() == "?") {
            forTrue = next();
            forFalse = next() == ":" ? next() : "";
        } else {
            forFalse = next();
        }
        return condition ? forTrue : forFalse;
    }
    bool hasFailed() const { return failed; }

private:
    static bool isChoice(std::string_view token) { return token == "?" || token == "?:"; }
    std::string_view peek() const { return place < tokens.size() ? tokens[place] : ""; }
    std::string_view next() { return place < tokens.size() ? tokens[place++] : ""; }

    bool compare() {
        const std::string_view left = next(), operation = next(), right = next();
        failed = isTerminal(left) || isTerminal(right) || (operation != "==" && operation != "!=");
        // For a!=b both sides are false and so agree, which makes the comparison true.
        return (left == right) == (operation == "==");
    }

    void skipToChoice() {
        while (place < tokens.size() && !isChoice(tokens[place]))
            ++place;
        failed = place == tokens.size();
    }

    // Views into the constructor's text, which must outlive the Evaluator and whatever evaluate
    // returns.
    std::vector<std::string_view> tokens;
    std::size_t place = 0;
    bool failed = false;
};

}  // namespace

bool ExpressionUtils::performExpressions(engine::String* text) {
    bool isSound = true;
    std::string result = text->getText();
    std::size_t first;
    while ((first = result.find('[')) != std::string::npos) {
        const std::size_t close = result.find(']', first);
        if (close == std::string::npos) {
            result.erase(first);
            isSound = false;
            break;
        }
        // "[[a==a?x:y]==x?1:2]" first becomes "[x==x?1:2]" and then "1". The content holds no
        // bracket of its own, so each pass removes one pair and the loop ends.
        const std::size_t open = result.rfind('[', close);  // the innermost bracket
        const std::string content = result.substr(open + 1, close - open - 1);
        Evaluator evaluator(content);
        // Empty brackets vanish without counting as malformed, because evaluate isn't called for
        // them.
        result.replace(open, close - open + 1, content.empty() ? "" : evaluator.evaluate());
        isSound &= !evaluator.hasFailed();
    }
    text->setText(std::move(result));
    return isSound;
}
