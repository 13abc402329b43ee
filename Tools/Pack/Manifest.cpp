/*
 * Tells the game what each bundle holds and needs, in two files: a list of bundles as deflated
 * JSON, and the MD5 of that JSON. WriteManifest first collects the files that exist once per
 * language, then follows the references between assets to learn which bundles need which others. A
 * missing language file, or a bundle that stays loaded but needs one that doesn't, ends it with a
 * Mistake before either file is written.
 */
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Data/Json.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManifestData.h"
#include "Tools/Pack/Bundles.h"
#include "Tools/Pack/Mistake.h"

namespace Pack {

namespace {

constexpr std::string_view LOCALIZED_BASE = "Assets/"; // the asset_base_path of the game's LocalizeSettings
constexpr std::string_view PLACEHOLDER = "##";

using Names = std::set<std::string>;

// The folders that all assets of a bundle share.
std::string sharedPath(const Bundle& inBundle)
{
    // A bundle needs at least one asset here, since front() of an empty list is undefined.
    std::string_view shared = inBundle.assets.front()->PathBelowRoot();
    for (const Asset* asset : inBundle.assets) {
        const std::string_view path = asset->PathBelowRoot();
        shared = shared.substr(0, size_t(std::ranges::mismatch(shared, path).in1 - shared.begin()));
    }
    // Cut back to the last slash, so that half a name never counts as a folder: "UI/Shop/a" and
    // "UI/Ship/b" share "UI/Sh", which becomes "UI/". Without a slash, rfind gives npos, npos + 1
    // is 0, and the result is empty.
    return std::string(shared.substr(0, shared.rfind('/') + 1));
}

// For each bundle, those that hold what its assets name.
std::map<std::string, Names> findDirectDependencies(const std::vector<Bundle>& inBundles)
{
    // If two bundles hold the same asset, emplace keeps the first, and references lead there.
    std::map<std::string_view, std::string> bundleOf;
    for (const Bundle& bundle : inBundles) {
        for (const Asset* asset : bundle.assets)
            bundleOf.emplace(asset->file.path, bundle.rule.name);
    }
    std::map<std::string, Names> direct;
    for (const Bundle& bundle : inBundles) {
        for (const Asset* asset : bundle.assets) {
            for (const std::string& reference : asset->file.references) {
                // What isn't in any bundle is built into the program.
                if (const auto found = Engine::Find(bundleOf, reference))
                    direct[bundle.rule.name].insert(*found);
            }
        }
    }
    return direct;
}

// Whatever a bundle needs, directly or through others: the game follows one step only.
std::map<std::string, Names> findDependencies(const std::vector<Bundle>& inBundles)
{
    std::map<std::string, Names> direct = findDirectDependencies(inBundles);
    std::map<std::string, Names> all;
    for (const Bundle& bundle : inBundles) {
        // Made even for a bundle that needs nothing, because checkAlwaysLoaded and WriteManifest
        // look it up with at(), which throws if there is no entry.
        Names& needed = all[bundle.rule.name];
        std::vector<std::string> open {bundle.rule.name};
        while (!open.empty()) {
            const std::string name = std::move(open.back());
            open.pop_back();
            for (const std::string& next : direct[name]) {
                // Only what is new gets followed, so circles come to an end. If A needs B, and B
                // needs A and C, then A gets B and C: itself it skips.
                if (next != bundle.rule.name && needed.insert(next).second)
                    open.push_back(next);
            }
        }
    }
    return all;
}

// What stays loaded would lose whatever goes with a scene.
void checkAlwaysLoaded(const std::vector<Bundle>& inBundles, const std::map<std::string, Names>& inDependencies)
{
    std::set<std::string_view> staying;
    for (const Bundle& bundle : inBundles) {
        if (bundle.rule.isAlwaysLoaded)
            staying.insert(bundle.rule.name);
    }
    for (const std::string_view name : staying) {
        // These already include what is needed through others, so one pass finds everything.
        for (const std::string& needed : inDependencies.at(std::string(name))) {
            if (!staying.contains(needed))
                throw Mistake("bundles.txt", 0,
                              Engine::Format("{} stays loaded, but needs {}, which doesn't", name, needed));
        }
    }
}

std::string_view belowBase(std::string_view inPath)
{
    return inPath.substr(inPath.starts_with(LOCALIZED_BASE) ? LOCALIZED_BASE.size() : 0);
}

// Gives each resource with a placeholder a number, and notes for each asset the numbers of those
// it names.
Morvek::LocalizedAssetDatabase findLocalized(const std::vector<Asset>& inAssets)
{
    std::unordered_set<std::string_view> paths;
    for (const Asset& asset : inAssets)
        paths.insert(asset.file.path);
    Morvek::LocalizedAssetDatabase database;
    std::map<std::string, int> ids;
    for (const Asset& asset : inAssets) {
        for (const std::string& named : asset.localized) {
            const std::string resource(belowBase(named));
            for (const std::string_view language : LANGUAGES) {
                // The base was taken off, if it was there, and is put back here:
                // "Assets/Text/##/a.png" and "Text/##/a.png" are the same resource and lead to the
                // same files.
                const std::string path =
                    std::string(LOCALIZED_BASE) + Engine::Strings::Replace(resource, PLACEHOLDER, language);
                if (!paths.contains(path))
                    throw Mistake(asset.source, 0, "there is no " + path);
            }
            // Numbers begin at 1, in the order of first mention. A resource that is already known
            // keeps its number, since emplace then changes nothing.
            const int id = ids.emplace(resource, int(ids.size()) + 1).first->second;
            database.Resources[id] = resource;
            database.Assets[std::string(belowBase(asset.file.path))].push_back(id);
        }
    }
    return database;
}

}

void WriteManifest(const std::vector<Bundle>& inBundles, const std::vector<Asset>& inAssets, const Workplace& inPlace)
{
    Morvek::AssetBundleManifestData manifest;
    manifest.Localized = findLocalized(inAssets);
    const std::map<std::string, Names> dependencies = findDependencies(inBundles);
    checkAlwaysLoaded(inBundles, dependencies);
    for (const Bundle& bundle : inBundles) {
        Morvek::RAssetBundle record {.N = bundle.rule.name,
                                     .C = bundle.hash,
                                     .B = int64_t(bundle.size),
                                     .E = bundle.rule.isEncrypted,
                                     .P = sharedPath(bundle)};
        // Names are stored without the shared folders. P begins every path of this bundle, so its
        // length can be cut off blindly.
        for (const Asset* asset : bundle.assets)
            record.A.emplace_back(asset->PathBelowRoot().substr(record.P.size()));
        std::ranges::copy(dependencies.at(record.N), std::back_inserter(record.D));
        (bundle.rule.isAlwaysLoaded ? manifest.AlwaysLoad : manifest.AssetBundles).push_back(std::move(record));
    }
    const std::string text = Engine::Json::Write(manifest);
    WriteIfChanged(inPlace.Bundles() / "MainManifest.bin", Engine::Zlib::Deflate(Engine::AsBytes(text)));
    // The hash is that of the JSON before it was deflated, so hashing MainManifest.bin itself
    // gives another value.
    WriteIfChanged(inPlace.Bundles() / "MainManifest_Hash", Engine::AsBytes(Engine::Md5::HexOf(Engine::AsBytes(text))));
}

}
