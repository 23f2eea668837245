/*
 * Lays out the offers of a popup in one of three ways: a row or column with fixed steps, up to two
 * rows of equal boxes, or one row that grows towards its last offer. Each way replaces the radio
 * buttons, sorts the elements by z order, asks the data source for the number of offers (0 without
 * one) and then calls populateElements once or more per offer. The Place passed along holds the
 * offer's index and its offset, to which the elements' own positions are added. The two box
 * layouts work on shrunken copies, whereas addRadioGroup uses the template's elements themselves.
 */
#include "Classes/Features/DynamicPopups/DynamicTemplateLayer.h"
#include "Classes/Utils/Objects/SortUtils.h"
#include "Engine/Math/Truncated.h"

using engine::Array;
using engine::truncated;

// Texts and pictures of an offer shrink when there are many. The template's own elements stay as they are, for the next
// time.

namespace {

/// What offers shrink by when there are so many.
float sizeFactor(int count) {
    // Up to two offers keep their size, three get about 0.86 and four or more about 0.71. The
    // clamp also maps a count of 0 to the first factor.
    constexpr float factors[] = {1, 1, 127.0f / 148, 105.0f / 148};
    return factors[std::clamp(count, 1, 4) - 1];
}

/// Copies of the elements with their places and scales times the factor; their sizes stay.
Array* shrunk(const Array* elements, float factor) {
    if (!elements)
        return nullptr;
    // Copied before scaling; otherwise each layout of the same template would shrink it further.
    // With three offers an x of 100 becomes 85, the fraction being cut off.
    auto* copies = copiedDeeply(elements);
    for (auto* element : copies->all<TemplateElement>()) {
        element->setScale(element->getScale() * factor);
        element->setPosX(truncated<int>(static_cast<float>(element->getPosX()) * factor));
        element->setPosY(truncated<int>(static_cast<float>(element->getPosY()) * factor));
    }
    return copies;
}

/// Copies of another size, known by a label unless they have one.
Array* scaledCopies(const Array* elements, float scale, const char* label = nullptr) {
    auto* copies = Array::create();
    // Runs until at returns null, which also covers a null list: the result is then an empty array
    // and not null.
    for (unsigned index = 0; const auto* element = elements ? elements->at<TemplateElement>(index) : nullptr; ++index) {
        auto* copy = TemplateElement::createByScaling(element, scale);
        if (label && !copy->getLabel())
            copy->setLabel(engine::String::create(label));
        copies->addObject(copy);
    }
    return copies;
}

template <class Element>
engine::Rect areaOf(const Element* box) {
    return {{static_cast<float>(box->getPosX()), static_cast<float>(box->getPosY())},
            {static_cast<float>(box->getWidth()), static_cast<float>(box->getHeight())}};
}

template <class Element>
engine::Size cellOf(const Element* box, float factor) {
    return {static_cast<float>(box->getElementWidth()) * factor, static_cast<float>(box->getElementHeight()) * factor};
}

}  // namespace

// The first iterator among the top-level elements. The typed at gives null for other elements, so
// the loop goes by the count and does not stop at a null.
IteratorElement* DynamicTemplateLayer::getIterator() const {
    const auto* elements = popupTemplate ? popupTemplate->getElements() : nullptr;
    for (unsigned index = 0; elements && index < elements->count(); ++index)
        if (auto* element = elements->at<IteratorElement>(index))
            return element;
    return nullptr;
}

void DynamicTemplateLayer::switchIteratorToIndex(std::size_t index) {
    // An index out of range is ignored here, because passing it on would switch all the buttons
    // off. Unlike radioClicked, this does not tell the delegate.
    if (getIterator() && getRadioButtons() && index < getRadioButtons()->count())
        switchToSelectedRadioGroupElement(index);
}

void DynamicTemplateLayer::addRadioGroup(IteratorElement* iterator) {
    setRadioButtons(Array::create());
    SortUtils::sort<TemplateElement>(iterator->getElements(), sortElementsByZOrder);
    auto* source = dataSource.getInterface();
    const int count = source ? source->iteratorElementsCount(this, iterator) : 0;
    const bool isColumn = iterator->getIterator() && iterator->getIterator()->getText() == "Vertical";
    Place place{ParentType::Iterator, 0, iterator->getPosX(), iterator->getPosY()};
    for (; place.index < count; ++place.index) {
        populateElements(getContentLayer(), iterator->getElements(), place);
        // A column runs towards smaller y: from 100 with a spacing of 40 the entries are at 100,
        // 60 and 20.
        if (isColumn)
            place.offsetY -= iterator->getSpaceing();
        else
            place.offsetX += iterator->getSpaceing();
    }
}

void DynamicTemplateLayer::addBoxesGroup(BoxElement* box) {
    setRadioButtons(Array::create());
    SortUtils::sort<TemplateElement>(box->getElements(), sortElementsByZOrder);
    auto* source = dataSource.getInterface();
    const int count = source ? source->iteratorElementsCount(this, nullptr) : 0;
    const float factor = sizeFactor(count);
    const auto* elements = shrunk(box->getElements(), factor);
    const auto* coins = shrunk(box->getCoinsImages(), factor);
    const engine::Rect area = areaOf(box);
    const engine::Size cell = cellOf(box, factor);

    constexpr int mostInOneRow = 4, firstOfTwoRows = 3;
    const bool hasTwoRows = count > mostInOneRow;
    const int columns = hasTwoRows ? firstOfTwoRows : std::max(count, 1);
    const auto columnCount = static_cast<float>(columns);
    // The free width is split into columns + 3 shares: one between neighbours and two at either
    // end. A width of 780 with three cells of 200 leaves 180, so the gap is 30 and 60 remain on
    // each side.
    const float gap = 2 * (area.size.width - columnCount * cell.width) / (2 * columnCount + 6);
    const auto startOfRow = [&](int offers) {
        // Centres a row of that many offers on the box's x and gives the middle of its first cell.
        // With cells of 200 and a gap of 30, three offers start at -230 from there and two at
        // -115.
        return area.origin.x - (static_cast<float>(offers) / 2 - 0.5f) * (cell.width + gap);
    };
    engine::Point point{startOfRow(columns), area.origin.y};
    const float rowGap = 2 * (area.size.height - 2 * cell.height) / 6;
    if (hasTwoRows)
        point.y += rowGap + cell.height / 2;

    for (int index = 0; index < count; ++index) {
        // The second row takes all offers after the third and is centred by its own number, so
        // five offers stand as three above two.
        if (hasTwoRows && index == firstOfTwoRows)
            point = {startOfRow(count - firstOfTwoRows), point.y - (rowGap + cell.height)};
        const Place place{ParentType::Iterator, index, truncated<int>(point.x), truncated<int>(point.y)};
        populateElements(getContentLayer(), elements, place);
        // The coin pictures go by the offer's index, one for each; offers beyond the end of the
        // list get none.
        if (auto* picture = coins ? coins->at<TemplateElement>(index) : nullptr)
            populateElement(getContentLayer(), picture, place);
        point.x += cell.width + gap;
    }
    if (box->getScopingOverlayFrame() > 0)
        addScopingOverlayNode(box, area);
}

void DynamicTemplateLayer::addPromotedGroup(PromotionBoxElement* box) {
    constexpr int mostPlaces = 6;
    setRadioButtons(Array::create());
    SortUtils::sort<TemplateElement>(box->getElements(), sortElementsByZOrder);
    auto* source = dataSource.getInterface();
    const int count = source ? source->iteratorElementsCount(this, nullptr) : 0;
    const float factor = sizeFactor(count);
    const auto* elements = shrunk(box->getElements(), factor);
    const auto* promoted = shrunk(box->getPromotedItem(), factor);
    const auto* others = shrunk(box->getNonPromotedItem(), factor);
    const engine::Rect area = areaOf(box);
    const engine::Size cell = cellOf(box, factor);
    const bool showsAids = box->getScopingOverlayFrame() > 0;

    float centreLine = area.origin.y + cell.height / 2;
    if (count > mostPlaces)
        centreLine += 2 * (area.size.height - 2 * cell.height) / 10 + cell.height / 2;

    // The last offer is the largest; each place to its left is a fifth of the range smaller.
    const auto scaleOf = [&](int offer) {
        // Places are counted from the right, so fewer than six offers leave the small places
        // empty. Three offers get 0.6, 0.8 and 1, which between scales of 0.5 and 1 gives 0.8, 0.9
        // and 1.
        const float place = static_cast<float>(offer + mostPlaces - count) / (mostPlaces - 1);
        return box->getMaxScale() - (1 - place) * (box->getMaxScale() - box->getMinScale());
    };
    float total = 0;
    for (int offer = 0; offer < count; ++offer)
        total += cell.width * scaleOf(offer);
    const auto gaps = static_cast<float>(count - 1);
    float x = area.origin.x;
    float gap = box->getSpacingX();
    // A given spacing is kept and the row is centred in the box. Without one the gaps fill the
    // whole width: 1000 with offers of 700 in total and four of them gives 100 each. A single
    // offer has no gap, which avoids dividing by 0.
    if (gap > 0)
        x += (area.size.width - total - gaps * gap) / 2;
    else
        gap = count > 1 ? (area.size.width - total) / gaps : 0;

    for (int offer = 0; offer < count; ++offer) {
        const float scale = scaleOf(offer);
        const engine::Size size{cell.width * scale, cell.height * scale};
        // A smaller offer is lowered by half the height it lacks, so all stand on one base line:
        // at scale 0.8 a cell of 200 is 160 high and moves down by 20.
        const engine::Point point{x + size.width / 2, centreLine - (cell.height - size.height) / 2};
        x += size.width + gap;
        if (showsAids)
            addMarkerPoint(getContentLayer(), {point.x, centreLine});
        // Checked only after x has moved on, so an offer of scale 0 still takes up its gap.
        if (scale == 0)
            continue;
        const Place place{ParentType::Iterator, offer, truncated<int>(point.x), truncated<int>(point.y)};
        const auto add = [&](const Array* list) { populateElements(getContentLayer(), list, place); };
        add(scaledCopies(elements, scale));
        // Both lists are laid out for each offer, with labels to tell them apart; populateElement
        // asks the data source about each element and drops those it declines.
        add(scaledCopies(promoted, scale, "Promoted"));
        add(scaledCopies(others, scale, "NonPromoted"));
        // The contents are matched to places from the right as well: of three offers the last uses
        // list 5 and the first list 3. Offers further left than the sixth share list 0.
        if (const auto* contents = box->getIndexedContents())
            add(scaledCopies(shrunk(contents->at<Array>(std::max(0, offer + mostPlaces - count)), factor), scale));
    }
    if (!showsAids)
        return;
    addScopingOverlayNode(box, area);
    // Marks one unscaled cell at the right end of the box, where the largest offer belongs.
    addScopingOverlayNode(box, {{area.origin.x + area.size.width - cell.width, area.origin.y}, cell});
}
