#include "Tools/Pack/Asset.h"

#include "Engine/Crypto/Digest.h"
#include "Engine/Storage/Files.h"
#include "Tools/Pack/Boards/Boards.h"
#include "Tools/Pack/Command.h"
#include "Tools/Pack/Figures/Cast.h"
#include "Tools/Pack/Icons.h"
#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/Progress.h"
#include "Tools/Pack/Recipes.h"
#include "Tools/Pack/Town/Town.h"

namespace Pack {

namespace {

constexpr std::string_view ATLAS_EXTENSION = ".spriteatlas";

// Not assets: notes for people, the rules of packing, and what other steps turn into files of their own.
bool isOtherwiseUsed(const std::string& inPath)
{
    constexpr std::string_view FOLDERS[] = {"Terms/",    "Tables/",  "Parts/",           "Figures/", "Boards/",
                                            "Pictures/", "Stories/", "StreamingAssets/", "Town/"};
    return inPath == "README.md" || inPath == "bundles.txt" || inPath == "icons.txt"
        || std::ranges::any_of(FOLDERS, [&inPath](std::string_view folder) { return inPath.starts_with(folder); });
}

// What lies in the cache is called by its digest; large files of the system are known by their time.
std::string digestOf(const Asset& inAsset, const Cache& inCache)
{
    if (inCache.Holds(inAsset.made))
        return inAsset.made;
    if (inAsset.made == inAsset.source)
        return Engine::Sha256::HexOf(Engine::Files::Read(inAsset.made));
    return Engine::Format("{} {} {}", inAsset.made.native(), std::filesystem::file_size(inAsset.made),
                          std::filesystem::last_write_time(inAsset.made).time_since_epoch().count());
}

// How long it takes to make what takes long, compared with a short sound. In this order, since all would wait in the
// end for what takes longest. The views of figures need pictures, so they come last: whoever made one would wait as
// well.
struct Effort {
    std::string_view kind;
    std::string_view ending; // of its path
    size_t share;
};
constexpr Effort EFFORTS[] {
    {"text", ".bytes", 300}, // movies
    {"font", "", 40},        {"sound", ".wav", 40},   {"sound", "", 1},
    {"sprite", "", 4},       {"spriteatlas", "", 10}, {"", "", 0},
};

const Effort* effortOf(const Asset* inAsset)
{
    return std::ranges::find_if(EFFORTS, [&file = inAsset->file](const Effort& effort) {
        return (effort.kind.empty() || effort.kind == file.kind) && file.path.ends_with(effort.ending);
    });
}

void findAssets(const std::filesystem::path& inFolder, std::vector<Asset>& outAssets)
{
    auto files = std::filesystem::recursive_directory_iterator(inFolder);
    for (auto entry = begin(files); entry != end(files); ++entry) {
        const bool isAtlas = entry->is_directory() && entry->path().extension() == ATLAS_EXTENSION;
        if (entry->path().filename().native().starts_with('.') || (entry->is_directory() && !isAtlas))
            continue;
        if (isAtlas)
            entry.disable_recursion_pending();
        const std::string path = entry->path().lexically_relative(inFolder);
        if (isOtherwiseUsed(path))
            continue;
        Asset asset {.source = entry->path()};
        const Recipe& recipe = RecipeFor(path);
        asset.file.path = std::string(Asset::ROOT) + recipe.AssetPath(path);
        asset.file.kind = recipe.Kind(path);
        const size_t placeholder = asset.file.path.find("/##");
        if (placeholder == std::string::npos) {
            outAssets.push_back(std::move(asset));
            continue;
        }
        for (const std::string_view language : LANGUAGES)
            outAssets.emplace_back(asset).file.path.replace(placeholder + 1, 2, language);
    }
}

// All that the figures show and say. A file at the path of one of these takes its place: a painting, or an actor's
// line.
void addCast(const Workplace& inPlace, std::vector<Asset>& ioAssets)
{
    std::set<std::string_view> files;
    for (const Asset& asset : ioAssets)
        files.insert(asset.file.path);
    const Cast cast(inPlace);
    std::vector<Asset> made;
    AddFigureAssets(cast, made);
    AddVoiceAssets(cast, made);
    std::erase_if(made, [&](const Asset& asset) { return files.contains(asset.file.path); });
    std::ranges::move(made, std::back_inserter(ioAssets));
}

}

std::vector<Asset> FindAssets(const Workplace& inPlace)
{
    std::vector<Asset> assets;
    findAssets(inPlace.content, assets);
    DraftBoards(inPlace);
    DraftTown(inPlace);
    findAssets(DraftedBoards(inPlace), assets);
    findAssets(DraftIcons(inPlace), assets);
    addCast(inPlace, assets);
    std::ranges::sort(assets, {}, [](const Asset& asset) -> auto& { return asset.file.path; });
    for (size_t i = 1; i < assets.size(); ++i) {
        if (assets[i].file.path == assets[i - 1].file.path)
            throw Mistake(assets[i].source, 0,
                          "makes the same asset as " + assets[i - 1].source.native() + ": " + assets[i].file.path);
    }
    return assets;
}

void MakeAssets(std::vector<Asset>& ioAssets, const Cache& inCache)
{
    std::vector<Asset*> longestFirst;
    for (Asset& asset : ioAssets)
        longestFirst.push_back(&asset);
    std::ranges::stable_sort(longestFirst, {}, effortOf);
    size_t whole = 0;
    for (const Asset* asset : longestFirst)
        whole += effortOf(asset)->share;
    Progress progress("Packing the game", whole);
    ForEachInParallel(ioAssets.size(), [&](size_t index) {
        Asset& asset = *longestFirst[index];
        if (asset.make)
            asset.made = asset.make(inCache);
        else
            RecipeFor(asset.source.filename()).Make(asset, inCache);
        asset.digest = digestOf(asset, inCache);
        progress.Step(effortOf(&asset)->share);
    });
}

}
