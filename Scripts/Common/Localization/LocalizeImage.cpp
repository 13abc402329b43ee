/*
 * Shows the sprite that belongs to a key in the current language. Localize turns the key into a
 * path and does its work only when that path has changed, so it can be called repeatedly at little
 * cost.
 */
#include "Scripts/Common/Localization/LocalizeImage.h"

#include "Scripts/Common/Localization/Localization.h"
#include "Scripts/Common/Localization/LocalizePathUtil.h"
#include "Scripts/Common/Localization/LocalizedSprite.h"

namespace Morvek {

VIEW(LocalizeImage, m_key, m_localizeOnWake, m_shouldSetNativeSize)

void LocalizeImage::awake()
{
    Image::awake();
    // An image that wakes before the localisation is ready stays as it is until Localize is called
    // later.
    if (m_localizeOnWake && Localization::IsInitialized())
        Localize();
}

void LocalizeImage::SetLocalizeKey(std::string inNewLocalizeKey, bool inShouldLocalize)
{
    m_key = std::move(inNewLocalizeKey);
    if (inShouldLocalize)
        Localize();
}

void LocalizeImage::Localize()
{
    const std::string path = LocalizePathUtil::GetLocalizedAssetPath(m_key);
    if (m_currentResourcePath == path)
        return;
    // Stored before the lookup, so a sprite that wasn't found is not looked up again for the same
    // path.
    m_currentResourcePath = path;
    SetSprite(FindLocalizedSprite(path));
    if (path.empty())
        SetOverrideSprite(nullptr);
    if (m_shouldSetNativeSize && GetSprite())
        SetNativeSize();
}

}
