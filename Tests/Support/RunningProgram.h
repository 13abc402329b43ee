#pragma once

// A program beside this one, which lives until it is killed: as the system does it, without a moment to save anything.
class RunningProgram {
public:
    // The first word is the program. What it prints is added to the file.
    RunningProgram(const std::vector<std::string>& inWords, const std::filesystem::path& inLog);
    ~RunningProgram();
    RunningProgram(const RunningProgram&) = delete;

private:
    int m_process = 0;
};
