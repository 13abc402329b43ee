#pragma once

namespace Engine {

// Leads out of the program: to the browser, the store or another app.
class Launcher {
public:
    // Web addresses, and those of the device's store ("market://"). Anything else is refused.
    static bool Open(const std::string& inAddress);
    // Another app if the device has it, else the page that stands for it.
    static bool OpenApp(const std::string& inAddress, std::string_view inPackageId);

    static const std::vector<std::string>& Opened(); // by this program
    // From now on web pages open in the desktop's own browser. Without it, nothing is seen.
    static void UseDesktop();
};

}
