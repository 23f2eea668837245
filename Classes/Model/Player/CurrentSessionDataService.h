/*
 * Keeps the flags, counters and ids of one login session in a single struct, which the accessors
 * read and write directly. Clearing replaces the whole struct, so the initial values written
 * beside its fields are what every session starts with. Nothing here signals a change, so whoever
 * needs a value has to ask for it. A separate helper makes MD5 texts and doesn't touch the
 * session.
 */
#pragma once

#include <map>

#include "Classes/Model/Player/PlayerEmailStatus.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/String.h"

/// What is remembered for one login session and nowhere else; each login clears it.
class CurrentSessionDataService {
public:
    // Assigns a fresh struct, so a field added to Session is reset here without further code. The
    // map of ticker counts becomes empty and the email status is let go.
    void clear() { session = {}; }

    bool isShareCheckedOnScatterSummary() const { return session.shareCheckedOnScatterSummary; }
    void setShareCheckedOnScatterSummary(bool value) { session.shareCheckedOnScatterSummary = value; }
    bool isShareCheckedOnBonusSummary() const { return session.shareCheckedOnBonusSummary; }
    void setShareCheckedOnBonusSummary(bool value) { session.shareCheckedOnBonusSummary = value; }
    bool isVIPWelcomeMessageShown() const { return session.vipWelcomeMessageShown; }
    void setVIPWelcomeMessageShown(bool value) { session.vipWelcomeMessageShown = value; }
    bool isVIPPaidExtentionMessageShown() const { return session.vipPaidExtentionMessageShown; }
    void setVIPPaidExtentionMessageShown(bool value) { session.vipPaidExtentionMessageShown = value; }
    bool isVIPFreeExtentionMessageShown() const { return session.vipFreeExtentionMessageShown; }
    void setVIPFreeExtentionMessageShown(bool value) { session.vipFreeExtentionMessageShown = value; }
    bool isVIPEndMessageShown() const { return session.vipEndMessageShown; }
    void setVIPEndMessageShown(bool value) { session.vipEndMessageShown = value; }
    bool isOnVIPPopup() const { return session.onVIPPopup; }
    void setOnVIPPopup(bool value) { session.onVIPPopup = value; }
    bool isOnSpecialBonus() const { return session.onSpecialBonus; }
    void setOnSpecialBonus(bool value) { session.onSpecialBonus = value; }
    bool isPunchProgramWelcome() const { return session.punchProgramWelcome; }
    void setPunchProgramWelcome(bool value) { session.punchProgramWelcome = value; }
    int getLastOpenedDebugPanelPage() const { return session.lastOpenedDebugPanelPage; }
    void setLastOpenedDebugPanelPage(int value) { session.lastOpenedDebugPanelPage = value; }
    std::int64_t getCrossPlatformUserId() const { return session.crossPlatformUserId; }
    void setCrossPlatformUserId(std::int64_t value) { session.crossPlatformUserId = value; }
    int getTimesUserLeftLobby() const { return session.timesUserLeftLobby; }
    void incrementTimesUserLeftLobby() { ++session.timesUserLeftLobby; }
    int getRoundsRequiredToLeaveGame() const { return session.roundsRequiredToLeaveGame; }
    void setRoundsRequiredToLeaveGame(int value) { session.roundsRequiredToLeaveGame = value; }
    // Null until a status has been set, and again after clear().
    PlayerEmailStatus* getPlayerEmailStatus() const { return session.playerEmailStatus; }
    void setPlayerEmailStatus(PlayerEmailStatus* status) { session.playerEmailStatus = status; }

    /// How often the ticker of this name was shown.
    int getTickerDisplayCount(const std::string& name) const;
    // The index operator inserts a missing name with 0 first, so the first call for a name leaves
    // 1 and the second leaves 2.
    void incrementTickerDisplayCount(const std::string& name) { ++session.tickerDisplayCounts[name]; }

private:
    struct Session {
        // Both share flags start as true, unlike the other flags, so sharing counts as checked
        // until a setter says otherwise.
        bool shareCheckedOnScatterSummary = true;
        bool shareCheckedOnBonusSummary = true;
        bool vipWelcomeMessageShown = false;
        bool vipPaidExtentionMessageShown = false;
        bool vipFreeExtentionMessageShown = false;
        bool vipEndMessageShown = false;
        bool onVIPPopup = false;
        bool onSpecialBonus = false;
        bool punchProgramWelcome = false;
        int lastOpenedDebugPanelPage = 0;
        // Stays -1 until an id is set in this session.
        std::int64_t crossPlatformUserId = -1;
        int timesUserLeftLobby = 0;
        // Here too -1 means that nothing has been set; 0 would be a real number of rounds.
        int roundsRequiredToLeaveGame = -1;
        StrongPointer<PlayerEmailStatus> playerEmailStatus;
        std::map<std::string, int> tickerDisplayCounts;
    };

    Session session;
};

/// The MD5 digest of the text in lower-case hexadecimal digits.
engine::String* md5Hash(std::string_view text);
