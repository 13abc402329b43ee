#include "Tools/Pack/Command.h"
#include "Tools/Pack/LooseFiles.h"

void Pack::PackLicences(const Workplace& inPlace)
{
    const CommandResult page = RunCommand({"Tools/licences", "--page"});
    if (page.code == 0)
        WriteIfChanged(inPlace.output / "licences.html", Engine::AsBytes(page.output));
    else // some machines keep no notes of their packages, and can play nevertheless
        std::printf("Tools/licences: warning: the game can't show all licences in full\n%s", page.output.c_str());
}
