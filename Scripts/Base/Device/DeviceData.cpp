/*
 * Answers what the program runs on, partly by comparing the current platform and partly by reading
 * the phone's own data. Nothing is cached here, so each answer is taken anew. The platform tests
 * build on each other: Amazon is a platform value of its own, which counts as Android and as
 * mobile but not as Google Play.
 */
#include "Scripts/Base/Device/DeviceData.h"

#include "Engine/Device/Phone.h"
#include "Engine/Device/Platform.h"
#include "Engine/Device/ScreenOrientation.h"
#include "Scripts/Base/Device/AndroidBundleVersionManager.h"

namespace Morvek {

bool DeviceData::IsPlatformMobile() { return IsPlatformAndroid() || IsPlatformIOS(); }
bool DeviceData::IsPlatformAndroid() { return IsPlatformGooglePlay() || IsPlatformAmazon(); }
bool DeviceData::IsPlatformGooglePlay() { return CurrentPlatform() == Platform::Android; }
bool DeviceData::IsPlatformIOS() { return CurrentPlatform() == Platform::Ios; }
bool DeviceData::IsPlatformWebGL() { return CurrentPlatform() == Platform::Browser; }
bool DeviceData::IsPlatformAmazon() { return CurrentPlatform() == Platform::Amazon; }
bool DeviceData::IsEditor() { return CurrentPlatform() == Platform::Editor; }

std::string DeviceData::GetCurrentDevice()
{
    switch (CurrentPlatform()) {
    case Platform::Android:
        return DEVICE_ANDROID;
    case Platform::Amazon:
        return DEVICE_AMAZON;
    case Platform::Ios:
        return DEVICE_IOS;
    case Platform::Browser:
        return DEVICE_WEBGL;
    // The editor has the same code as iOS, "3", so the code alone does not tell them apart.
    case Platform::Editor:
        return DEVICE_EDITOR;
    }
    // Getting here is undefined behaviour: a new Platform value needs its case in this switch and
    // in the one of GetDeviceName.
    std::unreachable();
}

std::string DeviceData::GetGameType() { return IsPlatformWebGL() ? GAME_WEBGL : GAME_EMPTY; }

std::string DeviceData::GetDeviceName()
{
    switch (CurrentPlatform()) {
    case Platform::Android:
    // Both stores share one name here, while GetCurrentDevice keeps them apart as "2" and "4".
    case Platform::Amazon:
        return "Android";
    case Platform::Ios:
        return "iOS";
    case Platform::Browser:
        return "WebGL";
    case Platform::Editor:
        return "Editor";
    }
    std::unreachable();
}

std::string DeviceData::GetDeviceInfo() { return Phone::Current().model; }
std::string DeviceData::GetOperationSystem() { return Phone::Current().operatingSystem; }
std::string DeviceData::GetClientVersion() { return AndroidBundleVersionManager::GetVersionName(); }

void DeviceData::SetDeviceOrientation() { ScreenOrientation::Follow({Side::LandscapeLeft, Side::LandscapeRight}); }
void DeviceData::SetMultiTouchEnable(bool inIsEnabled) { Phone::Current().mayMultiTouch = inIsEnabled; }

// This is the package name of Google Play's app; the current platform plays no part in the test.
bool DeviceData::IsAppStore() { return Phone::Current().installerPackage == "com.android.vending"; }
bool DeviceData::IsFireOS() { return Phone::Current().isFireOS; }

}
