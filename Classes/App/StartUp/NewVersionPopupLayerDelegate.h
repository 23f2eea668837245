/*
 * Lets an owner learn that the new version popup has closed.
 */
#pragma once

class NewVersionPopupLayerDelegate {
public:
    virtual ~NewVersionPopupLayerDelegate() = default;
    virtual void newVersionPopupLayerDidClose() = 0;
};
