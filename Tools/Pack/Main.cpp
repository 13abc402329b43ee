#include "Tools/Pack/Bundles.h"
#include "Tools/Pack/Encryption.h"
#include "Tools/Pack/Figures/Figure.h"
#include "Tools/Pack/LooseFiles.h"
#include "Tools/Pack/PaletteRules.h"
#include "Tools/Pack/References.h"
#include "Tools/Pack/Stories.h"
#include "Tools/Pack/Terms.h"

#include <future>
#include <malloc.h>

// It keeps what it reads until it ends: that is no leak. Touching fresh memory is a third of what it costs under the
// address sanitizer, so it reuses what it has.
extern "C" const char* __asan_default_options()
{
    return "detect_leaks=0:allocator_release_to_os_interval_ms=-1:quarantine_size_mb=16:max_uar_stack_size_log=17";
}

// The thread sanitizer doesn't see how these keep their own threads apart.
extern "C" const char* __tsan_default_suppressions() { return "race:libcairo\nrace:libgomp"; }

// Turns the texts of Content/ into what the game downloads: see Content/README.md.
int main(int inCount, char** inArguments)
{
    const bool isSheet = inCount >= 3 && std::string_view(inArguments[2]).ends_with(".png");
    if (inCount != 3 && !isSheet) {
        std::fprintf(stderr,
                     "Pack CONTENT OUTPUT\nPack CONTENT SHEET.png [CHARACTER | FORM | POSE | Bust | Face]...\n");
        return 2;
    }
    // The game's single heap (Engine/Core/Heap.cpp) would let all threads but one wait.
    mallopt(M_ARENA_MAX, int(std::thread::hardware_concurrency()));
    // To give back the room of each picture and to get it anew takes a tenth of its time.
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
    mallopt(M_TRIM_THRESHOLD, 256 << 20);
    using Clock = std::chrono::steady_clock;
    const Clock::time_point start = Clock::now();
    const Pack::Workplace place {.content = inArguments[1], .output = inArguments[2]};
    // Both outlive a mistake, which is told at once: the movies take long.
    std::optional<Pack::FileLock> lock;
    std::future<void> looseFiles;
    try {
        if (isSheet) {
            Pack::DrawSheet(place.content, place.output,
                            std::vector<std::string>(inArguments + 3, inArguments + inCount));
            return 0;
        }
        // One at a time: the game may be started while its checks run.
        lock.emplace(place.output / "lock", "Another start is packing: waiting for it.");
        const Pack::Terms terms(place);
        terms.CheckViews();
        terms.CheckServer();
        for (const std::string& key : terms.MissingInCode())
            std::printf("Content/Terms: warning: the code uses %s, which has no text yet\n", key.c_str());
        Pack::CheckPalette(place);
        // Beside all else, since nothing needs them.
        looseFiles = std::async(std::launch::async, [&place] {
            Pack::PackMovies(place);
            Pack::PackPictures(place);
            Pack::PackLicences(place);
        });
        std::vector<Pack::Asset> assets = Pack::FindAssets(place);
        Pack::MakeAssets(assets, Pack::Cache::Shared());
        // What was checked holds for this very program, so it is of no use to other working copies.
        Pack::CheckAssets(assets, Pack::Cache(place.output / "checks"));
        const std::vector<Pack::Bundle> bundles =
            Pack::WriteBundles(assets, Pack::BundleRules(place.At("bundles.txt")), place);
        Pack::WriteResources(assets, place);
        Pack::WriteDebugTools(assets, place);
        Pack::WriteManifest(bundles, assets, place);
        Pack::AssetKey(place); // the server hands it out, whether a bundle needs it yet or not
        Pack::PackTables(place, terms);
        Pack::PackStories(assets, place);
        looseFiles.get();
        std::printf("Packed %zu assets into %zu bundles in %.1f s\n", assets.size(), bundles.size(),
                    std::chrono::duration<double>(Clock::now() - start).count());
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
}
