#pragma once

/// Addresses and keys of this build. The build can replace each one (-DSETTING_APP_KEY='"…"'); the local game
/// server reads the same values.
namespace BuildSettings {

#ifndef SETTING_SERVER_HOST
#define SETTING_SERVER_HOST "127.0.0.1:8765"
#endif
#ifndef SETTING_SERVER_SCHEME
#define SETTING_SERVER_SCHEME "http:"
#endif
#ifndef SETTING_APP_KEY
#define SETTING_APP_KEY "ZUV001"
#endif
#ifndef SETTING_AD_KEY
#define SETTING_AD_KEY "zuvad001"
#endif
#ifndef SETTING_SUPPORT_EMAIL
#define SETTING_SUPPORT_EMAIL "support@casino.example"
#endif
#ifndef SETTING_GUEST_USER_ID
#define SETTING_GUEST_USER_ID "60982"
#endif
#ifndef SETTING_ENVELOPE_SECRET
#define SETTING_ENVELOPE_SECRET "zorave_dudiro_vezivadur_4k7m2x9q"
#endif
#ifndef SETTING_ENVELOPE_VECTOR
#define SETTING_ENVELOPE_VECTOR "3A7F1C88D05E42B96E1D70C4A9F2385B"
#endif

inline constexpr const char* webServerScheme = SETTING_SERVER_SCHEME;
inline constexpr const char* webServerURL = "//" SETTING_SERVER_HOST "/Mv.Platform.Web/";
inline constexpr const char* webAssetsURL = "//" SETTING_SERVER_HOST "/assets/web/";
inline constexpr const char* mobileAssetsURL = "//" SETTING_SERVER_HOST "/assets/mobile/";
inline constexpr const char* socialAppURL = "//" SETTING_SERVER_HOST "/social/";
inline constexpr const char* appUniqueKey = SETTING_APP_KEY;
inline constexpr const char* adMediationKey = SETTING_AD_KEY;
inline constexpr const char* supportEmail = SETTING_SUPPORT_EMAIL;
/// The account that plays without one of its own.
inline constexpr const char* guestUserId = SETTING_GUEST_USER_ID;

/// The key of the envelope's cipher: the codes of 32 characters.
inline constexpr const char* envelopeSecret = SETTING_ENVELOPE_SECRET;
/// The vector for what is stored between two starts, in hexadecimal digits. The next version reads it with the same.
inline constexpr const char* envelopeVector = SETTING_ENVELOPE_VECTOR;

}  // namespace BuildSettings
