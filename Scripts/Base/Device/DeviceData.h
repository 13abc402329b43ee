#pragma once

#include "Engine/UI/Ground.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What the program is and what it runs on, as the server and the screens need to know it.
class DeviceData {
public:
    static constexpr const char* DEVICE_API = "device"; // the field that carries the device code
    static constexpr const char* DEVICE_ANDROID = "2";
    static constexpr const char* DEVICE_IOS = "3";
    static constexpr const char* DEVICE_EDITOR = "3";
    static constexpr const char* DEVICE_WEBGL = "1";
    static constexpr const char* DEVICE_BLUESTACKS = "1";
    static constexpr const char* DEVICE_AMAZON = "4";
    static constexpr const char* GAME_TYPE_API = "game_type"; // the field that carries the game type
    static constexpr const char* GAME_WEBGL = "2";
    static constexpr const char* GAME_EMULATOR = "3";
    static constexpr const char* GAME_EMPTY = "0";

    static bool IsPlatformMobile();
    static bool IsPlatformAndroid(); // from whichever store
    static bool IsPlatformGooglePlay();
    static bool IsPlatformIOS();
    static bool IsPlatformWebGL();
    static bool IsPlatformAmazon();
    static bool IsEditor();

    static std::string GetCurrentDevice();
    static std::string GetGameType();
    static std::string GetDeviceName();
    static std::string GetDeviceInfo(); // the model
    static std::string GetOperationSystem();
    static std::string GetClientVersion();
    static std::string GetClientBundleVersion() { return {}; }

    static constexpr Vec2 GetDeviceScreenSettings() { return {1136, 640}; } // the design size of every screen
    static constexpr Vec2 GetBackgroundImageSize() { return Engine::GROUND_SIZE; }

    // Lets the screen follow the phone to both landscape sides.
    static void SetDeviceOrientation();
    static void SetMultiTouchEnable(bool inIsEnabled);

    static bool IsAppStore(); // whether the store's own app has installed this one
    static bool IsFireOS();
};

}
