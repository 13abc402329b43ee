/*
 * Spreads numbered work over at most four worker tasks, which draw their next index from one
 * counter.
 */
#include "Engine/Core/SideBySide.h"

#include "Engine/Core/FrameLoop.h"

namespace Engine {

Task<> RunSideBySide(size_t inCount, std::function<void(size_t)> inWork)
{
    constexpr size_t MOST_WORKERS = 4;
    // Shared by the workers, as they may still count after this function has returned.
    const auto next = std::make_shared<std::atomic<size_t>>(0);
    std::vector<Task<>> workers;
    for (size_t i = 0; i < std::min(inCount, MOST_WORKERS); ++i) {
        workers.push_back(RunOnWorker([inCount, inWork, next] {
            for (size_t index = (*next)++; index < inCount; index = (*next)++)
                inWork(index);
        }));
    }
    return WhenAll(std::move(workers));
}

}
