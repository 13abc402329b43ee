#pragma once

namespace Pack {

// Runs a program without a shell and returns all that it printed. Throws when the program is missing. The keyboard is
// the player's: the program reads nothing (ffmpeg would take keys for commands, and leave the terminal without echo).
struct CommandResult {
    int code = 0;
    std::string output;
};
CommandResult RunCommand(const std::vector<std::string>& inArguments);

// Calls the work for each number below the count, on all cores. The first mistake comes out of here, after the others
// have been told. Any other failure, as of a full disk, would be that of all: the work ends with it.
void ForEachInParallel(size_t inCount, const std::function<void(size_t)>& inWork);

}
