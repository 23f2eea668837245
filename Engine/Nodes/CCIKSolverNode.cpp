/*
 * Bends a chain of nodes towards the solver by turning one link at a time. A change of position,
 * rotation, parent or tag path leads to updateChain(), which looks the chain up if there is none,
 * corrects the links and then writes their rotations back to the nodes. The end node has no link,
 * so correct() sets its rotation directly. Positions are reckoned in the space of the parent,
 * which the chain's first node and the solver share.
 */
#include "Engine/Nodes/CCIKSolverNode.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <vector>

#include "Engine/Nodes/CCIKLinkNode.h"

namespace engine {

namespace {

std::vector<int> tagsIn(std::string_view path) {
    static constexpr std::string_view digits = "0123456789";
    std::vector<int> tags;
    for (std::size_t start = path.find_first_of(digits); start != path.npos;) {
        const std::size_t end = std::min(path.find_first_not_of(digits, start), path.size());
        // A number too large for an int leaves the tag at noTag. A minus is only a separator, so
        // "-3,12" gives 3 and 12.
        int tag = Node::noTag;
        std::from_chars(path.data() + start, path.data() + end, tag);
        tags.push_back(tag);
        start = path.find_first_of(digits, end);
    }
    return tags;
}

CCIKLink* makeLink(const Node* from, const Node* to) {
    auto* link = CCIKLink::create(to->getPosition() - from->getAnchorPointInPoints());
    link->setRotation(from->getRotation());
    // Only the joint part is copied, so the link keeps its length and angles; a plain node leaves
    // it without stiffness or limits.
    if (const auto* joint = dynamic_cast<const CCIKJoint*>(from))
        static_cast<CCIKJoint&>(*link) = *joint;
    return link;
}

}  // namespace

CCIKSolverNode* CCIKSolverNode::create() {
    auto* node = new CCIKSolverNode;
    return created(node, node->init());
}

void CCIKSolverNode::setTagPath(String* path) {
    tagPath = path;
    updateChain();
}

void CCIKSolverNode::setPosition(Point position) {
    Node::setPosition(position);
    updateChain();
}

void CCIKSolverNode::setRotationX(float degrees) {
    Node::setRotationX(degrees);
    updateChain();
}

void CCIKSolverNode::setRotationY(float degrees) {
    Node::setRotationY(degrees);
    updateChain();
}

void CCIKSolverNode::setParent(Node* parent) {
    Node::setParent(parent);
    updateChain();
}

void CCIKSolverNode::updateLinkTree() {
    chainNodes = nullptr;
    links = nullptr;
    if (!getParent() || !tagPath)
        return;
    auto* foundNodes = Array::create();
    auto* foundLinks = Array::create();
    Node* last = getParent();
    for (const int tag : tagsIn(tagPath->getText())) {
        Node* next = last->getChildByTag(tag);
        // A missing tag ends the chain here; what was found before it still counts if it has two
        // nodes.
        if (!next)
            break;
        if (foundNodes->isEmpty())
            chainRootPosition = next->getPosition();
        else
            foundLinks->addObject(makeLink(last, next));
        foundNodes->addObject(next);
        last = next;
    }
    if (foundLinks->isEmpty())
        return;
    chainNodes = foundNodes;
    links = foundLinks;
}

void CCIKSolverNode::updateChain() {
    // Turning a node below can call this again when the solver is in its own chain.
    if (solving)
        return;
    if (!links)
        updateLinkTree();
    if (!links || activeLink >= countLinks())
        return;
    solving = true;
    // With three links and no active one a pass runs 2, 1, 0, from the end to the root; active
    // link 1 makes both bounds 1.
    const int last = activeLink < 0 ? countLinks() - 1 : activeLink;
    const int first = std::max(activeLink, 0);
    for (int pass = 0; pass < iterations && !chainReachedDestination(); ++pass)
        for (int index = last; index >= first; --index)
            correct(index);
    for (int index = 0; index < countLinks(); ++index)
        chainNodes->at<Node>(index)->setRotation(linkAt(index)->getRotation());
    solving = false;
}

Point CCIKSolverNode::wayAlong(int first, int last, float& rotation) const {
    Point way;
    for (int index = first; index < last; ++index) {
        const auto* link = linkAt(index);
        // Each link inherits the rotations before it: two links at rest angle 0, each rotated by
        // 30, point to 30 and 60 and leave `rotation` at 60.
        way += link->activeDeltaL(rotation + link->getAngle());
        rotation += link->getRotation();
    }
    return way;
}

void CCIKSolverNode::correct(int index) {
    float rotation = 0;
    const Point toLink = wayAlong(0, index, rotation);
    const Point toEnd = wayAlong(index, countLinks(), rotation);
    auto* direct = CCIKLink::create(toEnd);
    direct->rotateTo(getPosition() - chainRootPosition - toLink);

    auto* link = linkAt(index);
    const float before = link->getRotation();
    // The short way round matters because stiffness scales the turn: from 170 to -170 is -340 by
    // difference, but 20 here.
    link->addRotation(std::remainder(direct->getRotation(), 360.0f));
    rotation += link->getRotation() - before;
    // The end node inherits the chain's rotation, so that is taken off: after 60 along the links
    // it needs -60 to lie at 0.
    endNode()->setRotation(getRotation() - rotation);
}

bool CCIKSolverNode::chainReachedDestination() const {
    static constexpr float tolerance = 0.5f;
    if (!links)
        return true;
    float rotation = 0;
    const Point miss = chainRootPosition + wayAlong(0, countLinks(), rotation) - getPosition();
    rotation += (endNode()->getRotationX() + endNode()->getRotationY()) / 2 - getRotation();
    return std::abs(miss.x) < tolerance && std::abs(miss.y) < tolerance &&
           std::abs(std::remainder(rotation, 360.0f)) < tolerance;
}

}  // namespace engine
