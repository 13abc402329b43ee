#include "Engine/Core/Heap.h"

#include "Engine/Core/FrameLoop.h"

#include <fstream>
#include <malloc.h>
#include <unistd.h>

namespace Engine {

namespace {

constexpr size_t LARGE = 400'000'000;
constexpr int64_t WORTH_A_STOP = 50'000'000; // to give back room takes longer than a frame
constexpr std::chrono::seconds BETWEEN_LOOKS {2};

// Workers decode pictures and the main thread lets go of them. With a heap for each thread, as is usual, each would
// keep the room of the most that it ever held: together more than all that the game uses.
[[maybe_unused]] const bool s_isOneHeap = mallopt(M_ARENA_MAX, 1);

// What the program holds and nobody has asked for: free room, and what isn't of the heap.
int64_t unusedBytes()
{
    const struct mallinfo2 facts = mallinfo2();
    return int64_t(Heap::ResidentBytes()) - int64_t(facts.uordblks + facts.hblkhd);
}

// Only a large program does: what it has given back makes its next load slower. And never during a load.
void giveBackFreeRoom()
{
    static auto s_lastLook = std::chrono::steady_clock::now();
    const auto now = std::chrono::steady_clock::now();
    if (now < s_lastLook + BETWEEN_LOOKS || BusyWorkers() > 0)
        return;
    s_lastLook = now;
    if (Heap::ResidentBytes() <= LARGE)
        return;
    static int64_t s_rest = 0; // what could not be given back
    const int64_t unused = unusedBytes();
    if (unused < s_rest + WORTH_A_STOP) {
        s_rest = std::min(s_rest, unused);
        return;
    }
    malloc_trim(0);
    s_rest = unusedBytes();
}

[[maybe_unused]] const bool s_isSystem = FrameLoop::AddSystem(FrameLoop::Step::Input, giveBackFreeRoom);

}

size_t Heap::ResidentBytes()
{
    size_t pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return resident * size_t(getpagesize());
}

}
