#pragma once

namespace Engine {

// Leads out of the program: to the browser, the store or another app.
class Launcher {
public:
    // Web addresses, and those of the device's store ("market://", which an iPhone's build turns into its own store's
    // address). Anything else is refused.
    static bool Open(const std::string& inAddress);
    // Another app if the device has it, else the page that stands for it.
    static bool OpenApp(const std::string& inAddress, std::string_view inPackageId);

    // In the device's program for files.
    static void OpenFolder(const std::filesystem::path& inFolder);
    // Where the owner allows the program to use cameras, for example. A desktop has no such page: only the call is
    // noted.
    static void OpenDeviceSettings();

    static const std::vector<std::string>& Opened(); // by this program
    static constexpr std::string_view DEVICE_SETTINGS = "device-settings:";
    // From now on web pages and folders open in the desktop's own programs. Without it, nothing is seen.
    static void UseDesktop();
    static bool IsDesktopUsed();
};

}
