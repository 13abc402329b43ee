/*
 * Finds the page and the app's name for a service and hands both to the platform's own way of
 * opening them. The factory chooses the platform, the base class the service.
 */
#include "Scripts/Common/AppUpdate/AppAccess.h"

#include "Engine/Device/Launcher.h"
#include "Scripts/Base/Device/DeviceData.h"

namespace Morvek {

void AbstractAppAccessController::AppAccess(AppType inType)
{
    // A value outside the three gives two empty strings, and appAccess is still called with them.
    const PathInfo info = inType == AppType::Twitter ? getTwitterPathInfo(TWITTER_ACCOUNT)
        : inType == AppType::Youtube                 ? getYoutubePathInfo(YOUTUBE_USER)
        : inType == AppType::Line                    ? getLinePathInfo(LINE_ACCOUNT)
                                                     : PathInfo();
    appAccess(info.first, info.second);
}

void AndroidAppAccess::appAccess(const std::string& inAddress, const std::string& inAppInfo)
{
    Launcher::OpenApp(inAddress, inAppInfo);
}

Shared<AbstractAppAccessController> AppAccessFactory::Create()
{
    if (DeviceData::IsPlatformIOS())
        return Make<IOSAppAccess>();
    if (DeviceData::IsPlatformAndroid())
        return Make<AndroidAppAccess>();
    // Platforms other than these two end here, so a caller there gets an exception and no
    // controller.
    throw std::logic_error("This platform opens no other apps");
}

}
