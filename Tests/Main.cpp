#include "Engine/Graphics/Screen.h"
#include "Engine/Stage.h"

// What draws web pages leaves a little behind for the end of the program.
extern "C" const char* __lsan_default_suppressions() { return "leak:libWPEWebKit"; }

int main(int inCount, char** inArguments)
{
    testing::InitGoogleTest(&inCount, inArguments);
    Engine::Stage::SetOnUnexpectedReport(
        [](const std::string& report) { ADD_FAILURE() << "Reported and not expected: " << report; });
    // $WINDOW shows what the tests do, to whoever wants to watch.
    if (std::getenv("WINDOW") && !Engine::Screen::OpenWindow("Tests"))
        return EXIT_FAILURE;
    return RUN_ALL_TESTS();
}
