/*
 * Gives a static font its missing characters by adding a dynamic font from encrypted bundles to
 * its fallbacks. The work has two halves: addDynamicFontAssetBundle puts the companion bundles on
 * the list before a download, and SetEncryptedFont opens and attaches them once the font bundles
 * are current in the cache. Between the two, openBundle only checks that the dynamic bundles are
 * whole and leaves them closed. Both halves build the companions' names with dynamicNameOf and
 * extraNameOf, so a change of naming has to be made there.
 */
#include "Engine/Assets/Resources.h"
#include "Engine/Core/Log.h"
#include "Engine/Storage/Files.h"
#include "Engine/Text/Font.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManifestInfo.h"
#include "Scripts/System/AssetBundleManager/LoadedBundleCache/EncryptedLoadedAssetBundle.h"
#include "Scripts/System/AssetBundleManager/LoadedBundleCache/LoadedBundleCache.h"
#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorage.h"

// Fonts: a plain bundle with the usual characters, and two encrypted ones with all others.
namespace Morvek {

namespace {

bool isFontBundle(std::string_view inBundleName)
{
    // Both tests are needed in case the dynamic prefix itself begins with the font prefix: a
    // companion must not be treated as a font that needs companions.
    return inBundleName.starts_with(AssetBundleManager::AB_FONT_PREFIX)
        && !inBundleName.starts_with(AssetBundleManager::AB_DYNAMIC_PREFIX);
}

std::string dynamicNameOf(std::string inBundleName)
{
    constexpr std::string_view PREFIX = AssetBundleManager::AB_FONT_PREFIX;
    constexpr std::string_view DYNAMIC = AssetBundleManager::AB_DYNAMIC_PREFIX;
    // The search goes on behind the inserted text; otherwise a DYNAMIC that contains PREFIX would
    // be found again without end. If PREFIX were "f_" and DYNAMIC "f_d_", "f_a" would become
    // "f_d_a", and the next search would start at 4 and find nothing.
    for (size_t found = 0; (found = inBundleName.find(PREFIX, found)) != std::string::npos; found += DYNAMIC.size())
        inBundleName.replace(found, PREFIX.size(), DYNAMIC);
    return inBundleName;
}

std::string extraNameOf(const std::string& inDynamicName)
{
    return inDynamicName + std::string(AssetBundleManager::AB_DYNAMIC_EXTRA_SUFFIX);
}

// Empty when the bundle has none.
std::string staticFontPathIn(const AssetBundleInfo& inInfo)
{
    for (const std::string& path : inInfo.AssetPathList()) {
        // The first path that passes all three tests wins, so the order of the manifest's list
        // matters when a bundle holds several fonts.
        if (path.contains(".asset") && path.contains(AssetBundleManager::FONT_MATERIAL_PATH) && !path.contains("___"))
            return path;
    }
    return {};
}

// Cuts at the last dot only: "a.b.bundle" gives "a.b". A name without a dot stays whole, since
// rfind then returns npos.
std::string withoutExtension(const std::string& inName) { return inName.substr(0, inName.rfind('.')); }

bool isAttached(Font& inFont)
{
    // For a font named "Main", a fallback counts as its dynamic font when its name contains
    // "_Main-Dynamic". Empty fallbacks are passed over.
    const std::string wanted = Format("_{}-Dynamic", withoutExtension(inFont.Name()));
    return std::ranges::any_of(inFont.Fallbacks(), [&wanted](const Ref<Font>& fallback) {
        return fallback && fallback->Name().contains(wanted);
    });
}

// None when the bundle holds no font.
Ref<Font> openEncryptedFont(AssetBundleInfo& inInfo, AssetBundleStorage& ioStorage, LoadedBundleCache& ioCache)
{
    const std::string& name = inInfo.AssetBundleName();
    const auto bundle = EncryptedLoadedAssetBundle::Create(ioStorage.GetAssetBundleStoragePath(name),
                                                           AssetBundleManager::AssetEncryptKey());
    if (!bundle) {
        ioStorage.DeleteCorruptedFile(inInfo); // the next load fetches it again
        // The lines below use the bundle without another check, so this call must not return. The
        // EmptyReference that attachDynamicFont catches covers this case.
        throwEmpty(typeid(AbstractLoadedAssetBundle), false);
    }
    // The bundle enters the cache before its font is looked for, so it is there even when no font
    // is found.
    ioCache.Add(name, bundle, false);
    const auto& paths = inInfo.AssetPathList();
    // Only the first asset of the bundle is tried as the font.
    const Ref<Font> font = paths.empty() ? nullptr : bundle->LoadAsset<Font>(paths.front());
    if (!font)
        Log::Error(Format("The bundle {} holds no font", name));
    return font;
}

}

void AssetBundleManager::addDynamicFontAssetBundle(BundleInfoSet& ioLoadAssetBundleList) const
{
    // The loop walks a copy, because adding companions to the set while walking its own elements
    // could invalidate the iteration.
    for (const Shared<AssetBundleInfo>& info : BundleInfos(ioLoadAssetBundleList.Elements())) {
        if (!info->AssetBundleName().starts_with(AB_FONT_PREFIX))
            continue;
        const std::string dynamicName = dynamicNameOf(info->AssetBundleName());
        for (const std::string& name : {dynamicName, extraNameOf(dynamicName)}) {
            // A companion that the manifest doesn't list is left out, so a font may have both, one
            // or none.
            if (const Shared<AssetBundleInfo> companion = m_manifest->GetAssetBundleInfo(name))
                ioLoadAssetBundleList.Add(companion);
        }
    }
}

void AssetBundleManager::SetEncryptedFont(CancellationToken inToken)
{
    // With no cache, or nothing current in it, there is no font to extend, and the call does
    // nothing.
    if (!m_loadedBundleCache || m_loadedBundleCache->CurrentLoadedBundleCount() < 1)
        return;
    const auto fontBundles = m_loadedBundleCache->GetLoadedBundlesWhere(
        [](const AbstractLoadedAssetBundle& bundle) { return isFontBundle(bundle.Name); }, BundleState::Current);
    for (const Shared<AbstractLoadedAssetBundle>& bundle : fontBundles)
        attachDynamicFont(*bundle, inToken);
}

void AssetBundleManager::attachDynamicFont(const AbstractLoadedAssetBundle& inFontBundle, CancellationToken inToken)
{
    // The manifest is asked for the name without its extension, and the companions' names are
    // built from that short form too.
    const std::string fontBundleName = withoutExtension(inFontBundle.Name);
    const Shared<AssetBundleInfo> fontInfo = m_manifest->GetAssetBundleInfo(fontBundleName);
    const std::string fontPath = fontInfo ? staticFontPathIn(*fontInfo) : std::string();
    const Ref<Font> font = inFontBundle.LoadAsset<Font>(fontPath);
    if (!font)
        return;

    const std::string dynamicName = dynamicNameOf(fontBundleName), extraName = extraNameOf(dynamicName);
    for (const std::string& name : {extraName, dynamicName})
        m_loadedBundleCache->EnsureCurrentBundle(name); // the previous scene may have it open
    if (m_loadedBundleCache->IsBundleLoaded(dynamicName, BundleState::Current)) {
        // This makes repeated calls cheap: a font that already has its dynamic fallback is left as
        // it is.
        if (isAttached(*font))
            return;
        // The companion is open, but this font doesn't have it. Both bundles are closed because
        // the loop below skips open ones, and would then never get a font to attach.
        m_loadedBundleCache->UnloadBundle(dynamicName, BundleState::Current);
        m_loadedBundleCache->UnloadBundle(extraName, BundleState::Current);
    }
    // What was read before the first download, such as the parts of all popups, keeps the font that is built in.
    std::vector<Ref<Font>> extended {font};
    if (AssetBundle* const builtIn = Resources::Bundle(); builtIn && builtIn->Contains(fontPath))
        extended.emplace_back(builtIn->Load<Font>(fontPath));
    // Empty entries are removed before the new fallback goes in, so that they don't pile up over
    // repeated calls.
    for (const Ref<Font>& each : extended)
        std::erase_if(each->Fallbacks(), [](const Ref<Font>& fallback) { return !fallback; });

    // The extra bundle comes first, so it is already in the cache when the dynamic font is loaded.
    for (const std::string& name : {extraName, dynamicName}) {
        const Shared<AssetBundleInfo> info = m_manifest->GetAssetBundleInfo(name);
        if (!info || m_loadedBundleCache->IsBundleLoaded(name, BundleState::Current))
            continue;
        // May only be called inside a catch block, since it reads the current exception. The
        // exception is thrown from a task that nobody waits for, so the other companion and the
        // other fonts still get their turn.
        const auto report = [&] {
            ExceptionMessage message = ExceptionMessage::CreateFromException(
                std::current_exception(), "AssetBundleManager", {}, ExceptionMessage::Place::Here("SetEncryptedFont"));
            message.Add("assetBundlePath", m_storage->GetAssetBundleStoragePath(name).native());
            message.AddRange(m_storage->GetAssetBundleExceptionInfo(info.Get()))
                .ThrowAsAssetBundleExceptionAsync(inToken)
                .Forget();
        };
        try {
            const Ref<Font> companion = openEncryptedFont(*info, *m_storage, *m_loadedBundleCache);
            // The extra bundle only has to be open; its font is not made a fallback.
            if (!companion || name != dynamicName)
                continue;
            // The loaded font and the one that is built in share the same companion.
            for (const Ref<Font>& each : extended)
                each->Fallbacks().push_back(companion);
        } catch (const FileError&) {
            report();
        } catch (const EmptyReference&) {
            report();
        }
    }
}

}
