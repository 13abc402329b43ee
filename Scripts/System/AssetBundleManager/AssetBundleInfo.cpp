/*
 * Turns one record of the manifest's text into an AssetBundleInfo, and throws when its name or
 * hash can't be used. InitializeData has to run exactly once before the asset paths are used: a
 * second run would put the root in front of them again.
 */
#include "Scripts/System/AssetBundleManager/AssetBundleInfo.h"

#include "Scripts/System/AssetBundleManager/AssetBundleUtil.h"

namespace Morvek {

namespace {

constexpr std::string_view ASSET_ROOT = "Assets/Morvek/";

Hash128 hashOf(const RAssetBundle& inRecord)
{
    const auto hash = Hash128::Parse(inRecord.C);
    if (!hash)
        throw std::runtime_error(Format("The bundle {} has no proper hash: {}", inRecord.N, inRecord.C));
    return *hash;
}

// The name becomes the name of a file: it must not lead anywhere else.
std::string nameOf(const RAssetBundle& inRecord)
{
    if (inRecord.N.empty() || inRecord.N.contains('/') || inRecord.N.contains('\\') || inRecord.N.contains("..")
        || inRecord.N.contains('\0'))
        throw std::runtime_error(Format("\"{}\" can't be the name of a bundle", inRecord.N));
    return inRecord.N;
}

}

AssetBundleInfo::AssetBundleInfo(RAssetBundle inRecord)
    : m_assetBundleName(nameOf(inRecord)), m_hash(hashOf(inRecord)), m_byte(uint32_t(inRecord.B)),
      m_assetPathList(std::move(inRecord.A)), m_dependencyList(std::move(inRecord.D)), m_isEncryped(inRecord.E),
      m_sharedPath(std::move(inRecord.P))
{
}

void AssetBundleInfo::InitializeData(const PathExpanded& inOnAssetPathExpanded,
                                     std::span<const std::string> inExcludeList)
{
    // With the shared path "UI/", the asset "Icon.png" becomes "Assets/Morvek/UI/Icon.png". The
    // callback gets this whole path.
    const std::string prefix = std::string(ASSET_ROOT) + m_sharedPath;
    for (std::string& path : m_assetPathList) {
        path.insert(0, prefix);
        inOnAssetPathExpanded(path, m_assetBundleName);
    }
    std::erase_if(m_dependencyList,
                  [&](const std::string& name) { return AssetBundleUtil::IsPrefix(name, inExcludeList); });
    // Neither list grows after this, so the spare room is given back.
    m_dependencyList.shrink_to_fit();
    m_assetPathList.shrink_to_fit();
    m_sharedPath.clear();
}

}
