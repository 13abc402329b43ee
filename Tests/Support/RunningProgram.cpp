/*
 * Starts a child process with its output going to a log file, and kills it when the object is
 * destroyed.
 */
#include "Tests/Support/RunningProgram.h"

#include <csignal>
#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

RunningProgram::RunningProgram(const std::vector<std::string>& inWords, const std::filesystem::path& inLog)
{
    std::vector<char*> words;
    for (const std::string& word : inWords)
        words.push_back(const_cast<char*>(word.c_str()));
    words.push_back(nullptr);
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_addopen(&actions, STDIN_FILENO, "/dev/null", O_RDONLY, 0);
    posix_spawn_file_actions_addopen(&actions, STDOUT_FILENO, inLog.c_str(), O_WRONLY | O_CREAT | O_APPEND, 0644);
    // Comes after the log is opened, since the actions run in order and standard error copies what
    // standard output is by then.
    posix_spawn_file_actions_adddup2(&actions, STDOUT_FILENO, STDERR_FILENO);
    const int failure = posix_spawnp(&m_process, words[0], &actions, nullptr, words.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    if (failure != 0)
        throw std::runtime_error(inWords[0] + " can't be started");
}

RunningProgram::~RunningProgram()
{
    kill(m_process, SIGKILL);
    // Waits until the killed child is gone; without this it would stay behind as a zombie.
    waitpid(m_process, nullptr, 0);
}
