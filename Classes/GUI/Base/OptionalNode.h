#pragma once

/// Whether a screen's layout has the node: its configuration names a tag path then. Asked first where layouts may do
/// without one, since a lazy node that is missing is reported as a fault.
template <class Configuration>
bool isInLayout(const Configuration* configuration, const char* node) {
    return configuration && configuration->getTagPath(nullptr, "TagPaths", node);
}
