#pragma once

#include "Engine/Base/Array.h"
#include "Engine/Base/String.h"
#include "Engine/Nodes/CCIKLink.h"
#include "Engine/Nodes/Node.h"

namespace engine {

/// The hand that leads an arm: wherever it is moved or turned, a chain of nodes, each the child of the one before,
/// bends so that its last node lies there in the same direction.
///
/// The chain begins at a sibling. It is looked up once, when there are a parent and a tag path.
class CCIKSolverNode : public Node {
public:
    static CCIKSolverNode* create();

    /// The tags of the chain's nodes, from the sibling on, with anything but digits between them.
    String* getTagPath() const { return tagPath; }
    void setTagPath(String* path);
    /// How often the chain is corrected at most for one move.
    int getIterations() const { return iterations; }
    void setIterations(int count) { iterations = count; }
    /// The only link that bends; negative for all.
    int getActiveLink() const { return activeLink; }
    void setActiveLink(int index) { activeLink = index; }

    using Node::setPosition;
    void setPosition(Point position) override;
    void setRotationX(float degrees) override;
    void setRotationY(float degrees) override;
    void setParent(Node* parent) override;

    /// Looks the chain up anew.
    void updateLinkTree();
    void updateChain();
    /// Also when there is no chain.
    bool chainReachedDestination() const;

private:
    CCIKLink* linkAt(int index) const { return links->at<CCIKLink>(index); }
    int countLinks() const { return static_cast<int>(links->count()); }
    Node* endNode() const { return chainNodes->at<Node>(countLinks()); }
    /// The way along the links from `first` to before `last`; adds their rotations to the one before them.
    Point wayAlong(int first, int last, float& rotation) const;
    /// Turns the link until the chain's end is in line with the solver, as far as it goes.
    void correct(int index);

    Retained<String> tagPath;
    Retained<Array> chainNodes;
    Retained<Array> links;  // one for each node but the last
    Point chainRootPosition;
    int iterations = 3;
    int activeLink = -1;
    bool solving = false;  // a layout can make a solver a part of its own chain
};

}  // namespace engine
