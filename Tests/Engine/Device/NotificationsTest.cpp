/*
 * Checks which commands are run to show a notice on a Linux desktop, without touching the real
 * session. Two scripts stand in for systemctl and systemd-run and append their arguments to a
 * file, which is compared at the end.
 */
#include "Engine/Device/Notifications.h"
#include "Engine/Stage.h"
#include "Tests/Support/ProjectFolder.h"

#include <fstream>

using namespace Engine;

// The session is played by scripts that write down how they are called.
TEST(Notifications, AreLeftToTheSessionOfTheDesktop)
{
    const auto folder = BuildFolder() / Format("notices{}", getpid()); // programs may not run in every other one
    std::filesystem::create_directory(folder);
    for (const char* const name : {"systemctl", "systemd-run"}) {
        std::ofstream(folder / name) << "#!/bin/sh\necho ${0##*/} \"$@\" >>\"${0%/*}/calls\"\n";
        std::filesystem::permissions(folder / name, std::filesystem::perms::owner_all);
    }
    // Copied, because setenv may overwrite what getenv points to.
    const std::string path = std::getenv("PATH");
    setenv("PATH", (folder.string() + ":" + path).c_str(), 1);
    {
        using namespace std::string_literals;
        const Stage stage;
        Time::SetWall(Time::WallTime(std::chrono::seconds(1'800'000'000)));
        Notifications::UseDesktop("game", "The Game");
        // The s suffix keeps the text beyond \0, yet the notice ends there. $HOME must arrive
        // unexpanded, and 90 seconds after 1800000000 make the timer's 1800000090.
        Notifications::Schedule(23, {"It's done; $HOME\0 and more"s, std::chrono::seconds(90)});
        Notifications::Cancel(23);
    } // waits until the shell has done it all
    setenv("PATH", path.c_str(), 1);
    std::stringstream calls;
    calls << std::ifstream(folder / "calls").rdbuf();
    EXPECT_EQ(calls.str(),
              "systemctl --user stop game-notice-23.timer\n"
              "systemd-run --user --collect --unit=game-notice-23 --on-calendar=@1800000090 "
              "--timer-property=AccuracySec=1s notify-send --app-name=The Game --hint=boolean:suppress-sound:true -- "
              "The Game It's done; $HOME\n"
              "systemctl --user stop game-notice-23.timer\n");
    std::filesystem::remove_all(folder);
}
