#pragma once

#include <sys/types.h>

// The local game server as a program of its own, with a new, empty memory. Make it after the Stage: from then on the
// game's addresses lead there.
class LocalServerProcess {
public:
    LocalServerProcess();
    ~LocalServerProcess();
    LocalServerProcess(const LocalServerProcess&) = delete;

private:
    std::filesystem::path m_folder;
    pid_t m_process = 0;
};
