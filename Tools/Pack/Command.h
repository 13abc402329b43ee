#pragma once

namespace Pack {

// Runs a program without a shell and returns all that it printed. Throws when the program is missing.
struct CommandResult {
    int code = 0;
    std::string output;
};
CommandResult RunCommand(const std::vector<std::string>& inArguments);

// Calls the work for each number below the count, on all cores. The first failure comes out of here, after the others
// have been told.
void ForEachInParallel(size_t inCount, const std::function<void(size_t)>& inWork);

}
