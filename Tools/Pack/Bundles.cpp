/*
 * Sorts the assets into bundles by the rules and writes them, and writes two more files apart from
 * those: what is built in, and the debug tools. Before a file is written, the signature of its
 * contents is compared with the note of the last run, and nothing is done if they agree. The lists
 * hold pointers into the caller's vector of assets, which must therefore outlive the returned
 * bundles and stay unchanged in size.
 */
#include "Tools/Pack/Bundles.h"

#include "Engine/Assets/BundleFile.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Storage/Files.h"
#include "Scripts/System/AssetBundleManager/AssetBundleConst.h"
#include "Tools/Pack/Command.h"
#include "Tools/Pack/Encryption.h"
#include "Tools/Pack/Mistake.h"

#include <sstream>

namespace Pack {

namespace {

constexpr std::string_view RESOURCES_FOLDER = "Resources/";

bool isBuiltIn(const Asset& inAsset)
{
    const std::string_view path = inAsset.PathBelowRoot();
    // Only scenes that lie directly in the folder: "Scenes/A.scene" has one slash and counts,
    // "Scenes/B/A.scene" doesn't.
    return path.starts_with(RESOURCES_FOLDER) || (path.starts_with("Scenes/") && std::ranges::count(path, '/') == 1);
}

bool isOfDebugTools(const Asset& inAsset) { return inAsset.PathBelowRoot().starts_with("Debug/"); }

// The chosen assets, and all that they name, directly or through others.
std::vector<const Asset*> withAllNamed(const std::vector<Asset>& inAssets, bool (*inIsChosen)(const Asset&))
{
    std::unordered_map<std::string_view, const Asset*> byPath;
    std::vector<const Asset*> assets;
    for (const Asset& asset : inAssets) {
        byPath.emplace(asset.file.path, &asset);
        if (inIsChosen(asset))
            assets.push_back(&asset);
    }
    std::unordered_set<const Asset*> known(assets.begin(), assets.end());
    // The list grows while it is walked, hence an index: push_back may move the elements. `known`
    // lets each asset in once, so circles end: if A names B, and B names A and C, the list is A,
    // B, C.
    for (size_t i = 0; i < assets.size(); ++i) {
        for (const std::string& reference : assets[i]->file.references) {
            // Every reference must be the path of an asset in the list; at() throws for any other.
            if (const Asset* const named = byPath.at(reference); known.insert(named).second)
                assets.push_back(named);
        }
    }
    return assets;
}

// Everything that the bundle's bytes follow from.
std::string signatureOf(const std::string& inFileName, const std::vector<const Asset*>& inAssets)
{
    // The digest stands for an asset's bytes, so they needn't be read here. The order of the
    // assets counts, and a new FORMAT makes every signature differ.
    std::string all = std::string(Engine::BundleFile::FORMAT) + ' ' + inFileName;
    for (const Asset* asset : inAssets) {
        all +=
            Engine::Format("\n{}\t{}\t{}\t{}", asset->file.path, asset->file.kind, asset->file.settings, asset->digest);
        for (const std::string& reference : asset->file.references)
            all += '\t' + reference;
    }
    return Engine::Sha256::HexOf(Engine::AsBytes(all));
}

Engine::Bytes bytesOf(const std::string& inFileName, const std::vector<const Asset*>& inAssets)
{
    std::vector<Engine::AssetFile> files;
    for (const Asset* asset : inAssets) {
        files.push_back(asset->file);
        // The bytes are read only now, after the signature has shown that the file must be
        // written.
        files.back().bytes = Engine::Files::Read(asset->made);
    }
    return Engine::BundleFile::Write(inFileName, files);
}

// A bundle that is in no manifest.
void writeApart(const std::string& inFileName, const std::vector<const Asset*>& inAssets, const Workplace& inPlace)
{
    const std::string signature = signatureOf(inFileName, inAssets);
    const std::filesystem::path file = inPlace.output / inFileName, note = inPlace.output / "notes" / inFileName;
    if (IsWhole(file) && Engine::Files::Exists(note) && Engine::Files::ReadText(note) == signature)
        return;
    // The file goes before its note. If the packer stops between the two, the old note doesn't
    // match and the next run writes both again.
    WriteFile(file, bytesOf(inFileName, inAssets));
    WriteFile(note, signature);
}

// Each bundle's signature, hash and size are kept beside the bundles, so that nothing is read that has not changed.
void writeBundle(Bundle& ioBundle, const Workplace& inPlace)
{
    const std::string fileName = ioBundle.rule.name + std::string(Morvek::AssetBundleConst::EXTENSION);
    const std::filesystem::path file = inPlace.Bundles() / fileName;
    const std::filesystem::path note = inPlace.output / "notes" / fileName;
    const std::string key = ioBundle.rule.isEncrypted ? AssetKey(inPlace) : "";
    // The key goes into the signature, so that a new key has the encrypted bundles written again
    // even if no asset has changed.
    const std::string signature = signatureOf(fileName + key, ioBundle.assets);
    // The file must be there too: WriteBundles deletes old bundles but leaves their notes.
    if (Engine::Files::Exists(note) && Engine::Files::Exists(file)) {
        std::string lastSignature;
        std::istringstream(Engine::Files::ReadText(note)) >> lastSignature >> ioBundle.hash >> ioBundle.size;
        // The size shows a file cut short without reading it. If anything differs, the hash and
        // size just read from the note are replaced below.
        if (lastSignature == signature && ioBundle.size == std::filesystem::file_size(file))
            return;
    }
    Engine::Bytes bytes = bytesOf(fileName, ioBundle.assets);
    if (ioBundle.rule.isEncrypted)
        Encrypt(bytes, key, fileName);
    // Taken after the encryption, so both describe the file as it is downloaded.
    ioBundle.hash = Engine::Md5::HexOf(bytes);
    ioBundle.size = bytes.size();
    WriteFile(file, bytes);
    WriteFile(note, Engine::Format("{} {} {}", signature, ioBundle.hash, ioBundle.size));
}

}

std::vector<Bundle> WriteBundles(const std::vector<Asset>& inAssets, const BundleRules& inRules,
                                 const Workplace& inPlace)
{
    std::map<std::string, Bundle> byName;
    for (const Asset& asset : inAssets) {
        // Scenes directly in Scenes/ aren't left out here, although WriteResources takes them as
        // well; they need a fitting line in bundles.txt too.
        if (asset.PathBelowRoot().starts_with(RESOURCES_FOLDER) || isOfDebugTools(asset))
            continue;
        const std::optional<BundleRules::Bundle> rule = inRules.Find(asset.PathBelowRoot());
        if (!rule)
            throw Mistake(asset.source, 0, "no line of bundles.txt tells which bundle this belongs to");
        // A bundle without assets is new and takes its flags from this rule. Several lines can
        // lead to one name, and the later ones must then bring the same flags.
        Bundle& bundle = byName[rule->name];
        if (!bundle.assets.empty()
            && (bundle.rule.isEncrypted != rule->isEncrypted || bundle.rule.isAlwaysLoaded != rule->isAlwaysLoaded))
            throw Mistake(inPlace.At("bundles.txt"), 0, "the lines for " + rule->name + " don't agree");
        bundle.rule = *rule;
        bundle.assets.push_back(&asset);
    }
    std::vector<Bundle> bundles;
    // Only the values are moved out: the names stay in byName, where the clearing below looks them
    // up. The map also keeps the bundles in order of their names.
    for (auto& [name, bundle] : byName)
        bundles.push_back(std::move(bundle));
    std::filesystem::create_directories(inPlace.Bundles());
    // Each call changes only its own bundle, and the names differ, so the threads need no lock
    // among themselves.
    ForEachInParallel(bundles.size(), [&](size_t index) { writeBundle(bundles[index], inPlace); });

    for (const std::filesystem::path& file : Engine::Files::List(inPlace.Bundles())) {
        if (file.extension() == Morvek::AssetBundleConst::EXTENSION && !byName.contains(file.stem()))
            Engine::Files::Delete(file);
    }
    return bundles;
}

void WriteResources(const std::vector<Asset>& inAssets, const Workplace& inPlace)
{
    writeApart("Resources", withAllNamed(inAssets, isBuiltIn), inPlace);
}

void WriteDebugTools(const std::vector<Asset>& inAssets, const Workplace& inPlace)
{
    const std::vector<const Asset*> builtIn = withAllNamed(inAssets, isBuiltIn);
    std::vector<const Asset*> assets = withAllNamed(inAssets, isOfDebugTools);
    // Both lists point into the same inAssets, so comparing pointers is enough. What is built in
    // goes out only after the references have been followed.
    std::erase_if(assets, [&builtIn](const Asset* asset) { return Engine::Contains(builtIn, asset); });
    writeApart("Debug", assets, inPlace);
}

}
