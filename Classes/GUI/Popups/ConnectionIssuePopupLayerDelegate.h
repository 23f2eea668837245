#pragma once

class ConnectionIssuePopupLayerDelegate {
public:
    virtual ~ConnectionIssuePopupLayerDelegate() = default;
    /// The player gave up.
    virtual void onCancel() = 0;
    /// The player wants the step that failed once more.
    virtual void onRetry() = 0;
};
