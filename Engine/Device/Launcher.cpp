#include "Engine/Device/Launcher.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Static.h"
#include "Engine/Net/HostMap.h"

#include <fcntl.h>
#include <spawn.h>
#include <unistd.h>

namespace Engine {

namespace {

struct Outside {
    std::vector<std::string> opened;
    bool isDesktopUsed = false;
};
Static<Outside> s_outside;

bool isWebAddress(std::string_view inAddress)
{
    return inAddress.starts_with("https://") || inAddress.starts_with("http://");
}

// The address is one argument: no shell ever reads it.
void openOnDesktop(std::string inAddress)
{
    std::string program = "xdg-open";
    char* const arguments[] {program.data(), inAddress.data(), nullptr};
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    // The terminal that the game was started from is not the browser's to read, and isn't told the address: what
    // follows its "?" may be a secret, and xdg-open repeats it all where there is no browser.
    posix_spawn_file_actions_addopen(&actions, STDIN_FILENO, "/dev/null", O_RDONLY, 0);
    posix_spawn_file_actions_addopen(&actions, STDOUT_FILENO, "/dev/null", O_WRONLY, 0);
    posix_spawn_file_actions_adddup2(&actions, STDOUT_FILENO, STDERR_FILENO);
    // In a session of its own the browser stays when that terminal closes, or Ctrl+C there ends the game.
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSID);
    pid_t process = 0;
    const int failure = posix_spawnp(&process, program.c_str(), &actions, &attributes, arguments, environ);
    posix_spawnattr_destroy(&attributes);
    posix_spawn_file_actions_destroy(&actions);
    if (failure != 0)
        Log::Warning(Format("No program could open {}", inAddress.substr(0, inAddress.find('?'))));
}

}

bool Launcher::Open(const std::string& inAddress)
{
    const bool isAllowed = isWebAddress(inAddress) || inAddress.starts_with("market://");
    if (!isAllowed || std::ranges::any_of(inAddress, [](char c) { return uint8_t(c) <= ' '; })) {
        Log::Warning("An address was refused that is none of the web");
        return false;
    }
    s_outside->opened.push_back(inAddress);
    if (s_outside->isDesktopUsed && isWebAddress(inAddress))
        openOnDesktop(HostMap::ForBrowser(inAddress));
    return true;
}

bool Launcher::OpenApp(const std::string& inAddress, std::string_view) { return Open(inAddress); }

void Launcher::OpenFolder(const std::filesystem::path& inFolder)
{
    s_outside->opened.push_back(inFolder);
    if (s_outside->isDesktopUsed)
        openOnDesktop(std::filesystem::absolute(inFolder));
}

void Launcher::OpenDeviceSettings() { s_outside->opened.emplace_back(DEVICE_SETTINGS); }
const std::vector<std::string>& Launcher::Opened() { return s_outside->opened; }
void Launcher::UseDesktop() { s_outside->isDesktopUsed = true; }
bool Launcher::IsDesktopUsed() { return s_outside->isDesktopUsed; }

}
