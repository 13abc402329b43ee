#include "Engine/Graphics/Screen.h"
#include "Engine/Stage.h"

#include <unicode/uloc.h>

// Touching fresh memory is half of what a test costs under the address sanitizer: it keeps what it has, and reuses it
// sooner.
extern "C" const char* __asan_default_options()
{
    return "allocator_release_to_os_interval_ms=-1:quarantine_size_mb=64:max_uar_stack_size_log=17";
}

// What draws web pages and what letters the town's map leave a little behind for the end of the program. Their helpers
// hide who called them.
extern "C" const char* __lsan_default_suppressions()
{
    return "leak:libWPEWebKit\nleak:libglib-2.0\nleak:libwayland-server\nleak:libfontconfig";
}

// The thread sanitizer doesn't see how libraries that are not built for it keep their own threads apart.
extern "C" const char* __tsan_default_suppressions()
{
    return "race:swrast_dri\nrace:libglib-2.0\nrace:libgio-2.0\nrace:libWPEWebKit\nrace:libcairo\nrace:libavutil";
}

// Looks for leaks; there with the address sanitizer alone.
extern "C" [[gnu::weak]] void __lsan_do_leak_check();

int main(int inCount, char** inArguments)
{
    // Wherever they run, the tests' phone speaks English and stands in London.
    setenv("LC_ALL", "C.UTF-8", 1);
    UErrorCode status = U_ZERO_ERROR;
    uloc_setDefault("en", &status); // ICU has read the environment before main
    setenv("TZ", "UTC", 1);
    tzset();
    testing::InitGoogleTest(&inCount, inArguments);
    Engine::Stage::SetOnUnexpectedReport(
        [](const std::string& report) { ADD_FAILURE() << "Reported and not expected: " << report; });
    // $WATCH shows what the tests do, to whoever wants to watch.
    if (std::getenv("WATCH") && !Engine::Screen::OpenWindow("Tests"))
        return EXIT_FAILURE;
    const int result = RUN_ALL_TESTS();
    // Not when the program ends: newer graphics drivers have forgotten by then what they hold.
    if (__lsan_do_leak_check)
        __lsan_do_leak_check();
    return result;
}
