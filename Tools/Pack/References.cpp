#include "Tools/Pack/References.h"

#include "Engine/Assets/Media.h"
#include "Engine/Core/Numbers.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Storage/Files.h"
#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/Progress.h"
#include "Tools/Pack/Stamps.h"

#include <sstream>

namespace Pack {

namespace {

// These are pictures, sounds and the like: they name nothing, and are what their recipe made of them.
constexpr std::string_view PLAIN_KINDS[] = {"sprite", "spriteatlas", "sound", "text"};

bool mayNameOthers(const Asset& inAsset) { return !Engine::Contains(PLAIN_KINDS, inAsset.file.kind); }

std::string lastName(std::string_view inPath)
{
    inPath = inPath.substr(inPath.rfind('/') + 1);
    return std::string(inPath.substr(0, inPath.find('.')));
}

// How many folders from the top two files share.
ptrdiff_t nearness(std::string_view inA, std::string_view inB)
{
    const auto differs = std::ranges::mismatch(inA, inB).in1;
    return std::count(inA.begin(), differs, '/');
}

// Paths in which "##" stands for a language, also where they name one sprite of an atlas:
// "##-atlas-Card.spriteatlas[Gold]".
std::vector<std::string> localizedPathsIn(std::string_view inText)
{
    constexpr std::string_view ENDS = " \t\n\"=,[";
    std::vector<std::string> paths;
    for (size_t found = inText.find("##"); found != std::string_view::npos; found = inText.find("##", found + 2)) {
        const size_t start = inText.find_last_of(ENDS, found) + 1;
        const std::string path(inText.substr(start, inText.find_first_of(ENDS, found) - start));
        if (path.contains('/'))
            Engine::AddOnce(paths, path);
    }
    return paths;
}

class Checker {
public:
    Checker(std::vector<Asset>& ioAssets, const Cache& inCache) : m_references(ioAssets), m_cache(inCache) { }

    void Check(Asset& ioAsset)
    {
        const std::string text = ioAsset.file.kind == "font" ? "" : Engine::Files::ReadText(ioAsset.made);
        // Another program may read the same text in another way.
        std::string whole = ioAsset.file.kind == "view" ? m_viewReader : m_program;
        whole += ioAsset.file.path + ioAsset.digest;
        const auto list = m_cache.Get("names", Engine::AsBytes(whole), [&](const auto& file) {
            std::string names;
            make(ioAsset, &names);
            WriteFile(file, names + '\n');
        });
        ioAsset.localized = localizedPathsIn(text);
        // The texts that it names may have changed since: then it is made again, to see whether it still fits them.
        std::istringstream names(Engine::Files::ReadText(list));
        for (std::string name; std::getline(names, name) && !name.empty();) {
            const Asset* const named = m_references.Find(name, ioAsset);
            if (!named)
                throw Mistake(ioAsset.source, LineAt(text, text.find(name)), "there is no asset \"" + name + '"');
            Engine::AddOnce(ioAsset.file.references, named->file.path);
            whole += named->file.path;
            if (mayNameOthers(*named))
                whole += named->digest;
        }
        m_cache.Get("checked", Engine::AsBytes(whole), [&](const auto& file) {
            make(ioAsset, nullptr);
            WriteFile(file, "fits");
        });
    }

private:
    // As the game would. Each asset is made once; the names that it asks for are noted where they are wanted.
    Engine::Object* make(Asset& inAsset, std::string* outNames)
    {
        if (const auto made = Engine::Find(m_made, &inAsset); made && !outNames)
            return made->Get();
        Engine::AssetFile file = inAsset.file;
        file.bytes = Engine::Files::Read(inAsset.made);
        file.path = inAsset.source; // for the messages
        const Engine::AssetReferences references([&](std::string_view name, const std::type_info&) {
            Asset* const named = m_references.Find(name, inAsset);
            if (named && outNames)
                outNames->append(name) += '\n';
            if (Engine::Contains(m_making, named))
                throw std::runtime_error(Engine::Format("\"{}\" would stand within itself", name));
            return named ? make(*named, nullptr) : nullptr;
        });
        try {
            m_making.push_back(&inAsset);
            Engine::Object* const object = Engine::AssetKinds::ReadFile(std::move(file))(references);
            m_making.pop_back();
            m_made[&inAsset] = object;
            return object;
        } catch (const Mistake&) {
            throw;
        } catch (const std::exception& failure) {
            throw mistakeOf(inAsset, failure.what());
        }
    }

    // What reads a text tells the line as "file:12: what is wrong".
    static Mistake mistakeOf(const Asset& inAsset, std::string_view inText)
    {
        const std::string start = inAsset.source.native() + ':';
        if (!inText.starts_with(start))
            return Mistake(inAsset.source, 0, inText);
        inText.remove_prefix(start.size());
        const int line = Engine::TakeNumber<int>(inText).value_or(0);
        if (line > 0)
            inText.remove_prefix(std::min(inText.find(':') + 1, inText.size()));
        return Mistake(inAsset.source, line, Engine::Strings::Trim(inText));
    }

    References m_references;
    const Cache& m_cache;
    const std::string m_program = StampOfProgram();
    const std::string m_viewReader = StampOfViewReader();
    std::unordered_map<const Asset*, Engine::Ref<Engine::Object>> m_made;
    std::vector<const Asset*> m_making; // the last one stands within those before it
};

}

References::References(std::vector<Asset>& inAssets)
{
    for (Asset& asset : inAssets)
        m_byLastName[lastName(asset.file.path)].push_back(&asset);
}

Asset* References::Find(std::string_view inName, const Asset& inFrom) const
{
    const auto candidates = Engine::Find(m_byLastName, lastName(inName));
    if (!candidates)
        return nullptr;
    Asset* nearest = nullptr;
    ptrdiff_t best = -1;
    const Asset* equallyNear = nullptr;
    for (Asset* asset : *candidates) {
        if (!Engine::AssetFile::IsNamed(asset->file.path, inName))
            continue;
        // A figure's template has the name of his picture, and is only meant when its extension is written.
        if (asset->make && asset->file.kind == "view" && !inName.ends_with(".prefab"))
            continue;
        const ptrdiff_t distance = nearness(asset->file.path, inFrom.file.path);
        if (distance > best) {
            best = distance;
            nearest = asset;
            equallyNear = nullptr;
        } else if (distance == best) {
            equallyNear = asset;
        }
    }
    if (equallyNear)
        throw Mistake(inFrom.source, 0,
                      Engine::Format("\"{}\" may be {} or {}: name more of its path", inName, nearest->file.path,
                                     equallyNear->file.path));
    return nearest;
}

void CheckAssets(std::vector<Asset>& ioAssets, const Cache& inCache)
{
    Engine::Media::LeaveOut({.pictures = true}); // all of them would take two gigabytes
    Checker checker(ioAssets, inCache);
    Progress progress("Checking the game", ioAssets.size());
    for (Asset& asset : ioAssets) {
        progress.Step();
        if (asset.isChecked && mayNameOthers(asset))
            checker.Check(asset);
    }
}

}
