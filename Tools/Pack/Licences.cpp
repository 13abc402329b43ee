#include "Tools/Pack/Command.h"
#include "Tools/Pack/LooseFiles.h"

void Pack::PackLicences(const Workplace& inPlace)
{
    const CommandResult page = RunCommand({"Tools/licences", "--page"});
    if (page.code != 0)
        throw std::runtime_error("Tools/licences has failed: " + page.output);
    WriteIfChanged(inPlace.output / "licences.html", Engine::AsBytes(page.output));
}
