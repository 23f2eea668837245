#pragma once

#include "Engine/Forward.h"

/// Keeps texts crisp and inside their place; part of NodeUtils. Null labels and nodes are nothing to work on.
class LabelUtils {
public:
    // ---- Crisp texts in scaled layouts: the font takes over the scale, so that the text looks the same and is drawn
    // at the size that it has on the screen.

    /// For the labels below the node, also those further down if `recursive`. With `restoreProportions` they lose the
    /// distortion by their parents.
    static void adjustChildLabelVisualQuality(const engine::Node* node, bool recursive, bool useAncestors,
                                              bool restoreProportions);
    /// For a node that is about to be scaled once more.
    static void adjustChildLabelVisualQuality(const engine::Node* node, float scale, bool recursive, bool useAncestors);
    static void adjustLabelFontSizesToParentScale(const engine::Array* children, float scaleX, float scaleY,
                                                  bool recursive);
    static void adjustLabelFontSizesToParentScaleAndRestoreProportions(const engine::Array* children, float scaleX,
                                                                       float scaleY, bool recursive);

    // ---- Texts that have to fit: the font shrinks in steps of 0.25 until it does, or isn't larger than
    // `minFontSize`. Answers the size; -1, and nothing changes, without a text or a place.

    static float adjustFontSizeToFitWidth(engine::Label* label, float maxWidth, float minFontSize = 0);
    /// Makes the text narrower than it is.
    static float adjustFontSizeToFitWidth(engine::Label* label);
    /// Wraps the text.
    static float adjustFontSizeToFitRect(engine::Label* label, float maxWidth, float maxHeight, float minFontSize = 0);
    static float adjustFontSizeToFitRect(engine::Label* label, const engine::Size& maxSize, float minFontSize = 0);

    // ---- Whole trees

    static constexpr int anyDepth = -2;

    /// Writes the node's text in capitals, and those of `depth` levels below it.
    static void capitalizeLabelsRecursively(engine::Node* node, int depth);
    /// Changes the fonts that are keys of the dictionary.
    static void replaceChildLabelsFonts(engine::Node* node, const engine::Dictionary* fonts);

    // ---- Copies

    /// An empty label for null.
    static engine::Label* cloneLabel(const engine::Label* label);
    /// A copy on a node further up, at the same place on the screen.
    static engine::Label* cloneLabelIntoAncestor(const engine::Label* label, engine::Node* ancestor);
};
