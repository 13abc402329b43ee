/*
 * Splits the opening of a page into a common part and a part for each platform. AppAccess picks
 * the address, a getter of the subclass pairs it with that platform's name for the app, and
 * appAccess of the same subclass receives the pair. Callers get their controller from the factory
 * and see only the base class.
 */
#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Opens the game's own pages on other services, in their apps where the device has them.
class AbstractAppAccessController : public Counted {
public:
    // Each value needs an address below, a getter in both subclasses and a branch in AppAccess.
    enum class AppType { Twitter, Youtube, Line };

    static constexpr const char* TWITTER_ACCOUNT = "https://www.morvek.test/twitter/morvek_castle";
    static constexpr const char* YOUTUBE_USER = "https://www.morvek.test/youtube/morvek_castle";
    // The %40 is an @ in percent-encoding.
    static constexpr const char* LINE_ACCOUNT = "https://www.morvek.test/line/R/ti/p/%40morvek";

    void AppAccess(AppType inType);
    // Calls the protected hook, which does nothing unless a platform overrides it.
    void Dispose() { dispose(); }

protected:
    using PathInfo = std::pair<std::string, std::string>; // the page, and what the platform calls the app

    virtual PathInfo getTwitterPathInfo(std::string inAddress) const = 0;
    virtual PathInfo getYoutubePathInfo(std::string inAddress) const = 0;
    virtual PathInfo getLinePathInfo(std::string inAddress) const = 0;
    virtual void appAccess(const std::string& inAddress, const std::string& inAppInfo) = 0;
    virtual void dispose() { } // for a platform that holds something of the device's
};

// Pairs each page with an app id, and leaves the opening to Launcher::OpenApp.
class AndroidAppAccess final : public AbstractAppAccessController {
public:
    static constexpr const char* TWITTER_APPID = "test.social.twitter";
    static constexpr const char* YOUTUBE_APPID = "test.social.youtube";
    static constexpr const char* LINE_APPID = "test.social.line";

protected:
    PathInfo getTwitterPathInfo(std::string inAddress) const override { return {inAddress, TWITTER_APPID}; }
    PathInfo getYoutubePathInfo(std::string inAddress) const override { return {inAddress, YOUTUBE_APPID}; }
    PathInfo getLinePathInfo(std::string inAddress) const override { return {inAddress, LINE_APPID}; }
    void appAccess(const std::string& inAddress, const std::string& inAppInfo) override;
};

// There the buttons lead nowhere.
class IOSAppAccess final : public AbstractAppAccessController {
public:
    // These are addresses and not ids as on Android: one with the scheme twitter:, and for the
    // other two the pages themselves.
    static constexpr const char* TWITTER_APPID = "twitter://user?screen_name=morvek_castle";
    static constexpr const char* YOUTUBE_APPID = YOUTUBE_USER;
    static constexpr const char* LINE_APPID = LINE_ACCOUNT;

protected:
    PathInfo getTwitterPathInfo(std::string inAddress) const override { return {inAddress, TWITTER_APPID}; }
    PathInfo getYoutubePathInfo(std::string inAddress) const override { return {inAddress, YOUTUBE_APPID}; }
    PathInfo getLinePathInfo(std::string inAddress) const override { return {inAddress, LINE_APPID}; }
    // Drops the pair and returns normally, so a caller needs no special case for this platform.
    void appAccess(const std::string&, const std::string&) override { }
};

class AppAccessFactory {
public:
    static Shared<AbstractAppAccessController> Create(); // throws where there are no such apps
};

}
