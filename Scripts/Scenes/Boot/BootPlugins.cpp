/*
 * Keeps a program-wide set of object names to be spared; names are added here and not removed.
 */
#include "Scripts/Scenes/Boot/BootPlugins.h"

#include "Engine/Core/Static.h"

namespace Morvek {

namespace {
Static<std::set<std::string, std::less<>>> s_skipNames;
}

void BootPlugins::AddToSkipList(std::string inName) { s_skipNames->insert(std::move(inName)); }
bool BootPlugins::CanSkipObject(std::string_view inName) { return s_skipNames->contains(inName); }

}
