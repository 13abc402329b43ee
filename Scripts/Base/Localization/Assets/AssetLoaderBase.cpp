/*
 * Runs one load: the base class keeps the result and the done flag, and a subclass supplies the
 * way to the asset.
 */
#include "Scripts/Base/Localization/Assets/AssetLoaderBase.h"

#include "Engine/Assets/Resources.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"

namespace Morvek {

AssetLoadParameters AssetLoadParameters::DefaultAssetBundle(std::string inResourcePath)
{
    return {AssetLoadType::AssetBundle, Localization::CurrentLanguageName(), std::move(inResourcePath)};
}

Task<Ref<Object>> AssetLoaderBase::Load()
{
    m_loadedObject = co_await loadAsset();
    // Also set when there was no such asset. A load that throws leaves it false.
    m_isDone = true;
    co_return m_loadedObject;
}

Task<Ref<Object>> AssetLoaderResourceFolder::loadAsset()
{
    co_return Resources::Load<Object>(LocalizePathUtil::ToResourceFolderPath(Parameters().resource_path));
}

}
