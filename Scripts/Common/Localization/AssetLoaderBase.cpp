/*
 * Prepares the parameters for loading an asset from a bundle, and loads assets built into the
 * program once their path is turned into a resource folder path.
 */
#include "Scripts/Common/Localization/AssetLoaderBase.h"

#include "Engine/Assets/Resources.h"
#include "Scripts/Common/Localization/Localization.h"
#include "Scripts/Common/Localization/LocalizePathUtil.h"

namespace Morvek {

AssetLoadParameters AssetLoadParameters::DefaultAssetBundle(std::string inResourcePath)
{
    // The language is read now; a later switch doesn't change parameters made before it.
    return {AssetLoadType::AssetBundle, Localization::CurrentLanguageName(), std::move(inResourcePath)};
}

Task<Ref<Object>> AssetLoaderResourceFolder::Load(std::string inResourcePath)
{
    co_return Resources::Load<Object>(LocalizePathUtil::ToResourceFolderPath(inResourcePath));
}

}
