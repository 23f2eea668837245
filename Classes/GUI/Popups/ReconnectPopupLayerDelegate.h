/*
 * Tells whoever opened the reconnect popup that it has closed.
 */
#pragma once

class ReconnectPopupLayerDelegate {
public:
    virtual ~ReconnectPopupLayerDelegate() = default;
    virtual void reconnectPopupLayerDidClose() = 0;
};
