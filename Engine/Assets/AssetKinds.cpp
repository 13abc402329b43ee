/*
 * Maps the name of a kind to the function that reads it, and answers questions about an asset's
 * settings and names. Asset classes fill the map through Register, and ReadFile picks from it or
 * throws for a kind that isn't there.
 */
#include "Engine/Assets/AssetKinds.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"

namespace Engine {

namespace {

std::map<std::string, AssetKinds::Read, std::less<>>& kinds()
{
    // Made on first use, because registrations run during static initialisation, in no fixed order
    // between source files. It is never deleted, so it also outlasts other statics.
    static auto* s_kinds = new std::map<std::string, AssetKinds::Read, std::less<>>;
    return *s_kinds;
}

}

std::string_view AssetFile::Setting(std::string_view inName) const
{
    for (const std::string_view one : Strings::Words(settings)) {
        // With "pivot=0.5,0", the name "pivot" gives "0.5,0"; "piv" gives nothing, as no '='
        // follows it.
        if (one.starts_with(inName) && one.substr(inName.size()).starts_with('='))
            return one.substr(inName.size() + 1);
    }
    return {};
}

bool AssetFile::IsNamed(std::string_view inPath, std::string_view inName)
{
    if (inPath == inName)
        return true;
    const std::string_view bare = inPath.substr(0, inPath.rfind('.'));
    // "UI/Frame/Paper.png" is meant by "Frame/Paper" and by "Paper", but not by "aper": a name
    // must begin at a folder's edge.
    return bare.ends_with(inName) && (bare.size() == inName.size() || bare[bare.size() - inName.size() - 1] == '/');
}

// False when the kind is taken; the first reader stays.
bool AssetKinds::Register(std::string inKind, Read inRead) { return kinds().emplace(std::move(inKind), inRead).second; }

AssetKinds::Make AssetKinds::ReadFile(AssetFile inFile)
{
    const auto read = Find(kinds(), inFile.kind);
    if (!read)
        throw std::runtime_error(Format("{}: nobody knows assets of the kind \"{}\"", inFile.path, inFile.kind));
    return (*read)(std::move(inFile));
}

}
