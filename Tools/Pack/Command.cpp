/*
 * Starts other programs and collects what they print, and spreads numbered pieces of work over
 * threads. RunCommand returns when the program has closed its output and ended. ForEachInParallel
 * returns when all its threads are done, and throws in the caller's thread what failed in any of
 * them.
 */
#include "Tools/Pack/Command.h"

#include "Tools/Pack/Mistake.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace Pack {

CommandResult RunCommand(const std::vector<std::string>& inArguments)
{
    int pipeEnds[2];
    // O_CLOEXEC keeps both ends out of programs that other threads start meanwhile; a stray copy
    // of the writing end would keep the reading below from ending. The copies that dup2 makes for
    // this program stay open.
    if (pipe2(pipeEnds, O_CLOEXEC) != 0)
        throw std::runtime_error("No pipe could be made");
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_addopen(&actions, STDIN_FILENO, "/dev/null", O_RDONLY, 0);
    posix_spawn_file_actions_adddup2(&actions, pipeEnds[1], STDOUT_FILENO);
    posix_spawn_file_actions_adddup2(&actions, pipeEnds[1], STDERR_FILENO);

    std::vector<char*> arguments;
    for (const std::string& argument : inArguments)
        arguments.push_back(const_cast<char*>(argument.c_str()));
    arguments.push_back(nullptr);
    pid_t process = 0;
    const int failure = posix_spawnp(&process, arguments[0], &actions, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    // As long as this side holds the writing end, read would never report the end.
    close(pipeEnds[1]);
    if (failure != 0) {
        close(pipeEnds[0]);
        throw std::runtime_error(inArguments[0] + " can't be started (Tools/setup installs it)");
    }

    CommandResult result;
    char buffer[4096];
    // Read to the end before waiting: a program that has filled the pipe stops until somebody
    // empties it, and would never finish.
    for (ssize_t count; (count = read(pipeEnds[0], buffer, sizeof buffer)) > 0;)
        result.output.append(buffer, size_t(count));
    close(pipeEnds[0]);
    int status = 0;
    waitpid(process, &status, 0);
    // A program that was ended by a signal has no code of its own and gets -1.
    result.code = WIFEXITED(status) ? WEXITSTATUS(status) : -1;
    return result;
}

void ForEachInParallel(size_t inCount, const std::function<void(size_t)>& inWork)
{
    std::atomic<size_t> next = 0;
    std::mutex mutex;
    std::exception_ptr firstFailure;
    bool isGivenUp = false;
    auto work = [&] {
        // The shared counter gives each number to one thread only.
        for (size_t i = next++; i < inCount; i = next++) {
            try {
                inWork(i);
            } catch (const Mistake& mistake) {
                const std::scoped_lock lock(mutex);
                // A Mistake doesn't stop the others, so one run can show several: the first is
                // kept for the caller, later ones are printed at once.
                if (firstFailure)
                    std::fprintf(stderr, "%s\n", mistake.what());
                else
                    firstFailure = std::current_exception();
            } catch (const std::exception&) {
                const std::scoped_lock lock(mutex);
                // Any other failure hands out no more numbers; work already begun is finished. The
                // first of this kind goes to the caller, even before a Mistake.
                next = inCount;
                if (!std::exchange(isGivenUp, true))
                    firstFailure = std::current_exception();
            }
        }
    };
    std::vector<std::jthread> threads;
    // Counts from 1 because the caller works too: 3 pieces on 8 cores start 2 threads. If the
    // number of cores is unknown (0), the caller does everything.
    for (size_t i = 1; i < std::min<size_t>(inCount, std::thread::hardware_concurrency()); ++i)
        threads.emplace_back(work);
    work();
    // Joins the threads, after which firstFailure can be read without the lock.
    threads.clear();
    if (firstFailure)
        std::rethrow_exception(firstFailure);
}

}
