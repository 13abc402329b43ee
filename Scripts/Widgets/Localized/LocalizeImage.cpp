/*
 * Turns a key into the current language's path, looks up the sprite and shows it. Localize
 * remembers the last path, so calling it again does nothing until the key or the language changes
 * the path. A native size that can't be set yet is left for start().
 */
#include "Scripts/Widgets/Localized/LocalizeImage.h"

#include "Engine/UI/Canvas.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Widgets/Localized/LocalizedSprite.h"

namespace Morvek {

VIEW(LocalizeImage, m_key, m_localizeOnWake, m_shouldSetNativeSize)

void LocalizeImage::awake()
{
    Image::awake();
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
    // No path is stored at first, so the first call goes through even when the path is empty.
    if (m_currentResourcePath == path)
        return;
    m_currentResourcePath = path;
    SetSprite(FindLocalizedSprite(path));
    if (path.empty())
        SetOverrideSprite(nullptr);
    // Apart from a canvas it doesn't know yet what its anchors hang at.
    m_needToSetNativeSizeInStart = m_shouldSetNativeSize && !Canvas::Of(GetGameObject());
    if (m_shouldSetNativeSize && !m_needToSetNativeSizeInStart)
        SetNativeSize();
}

void LocalizeImage::start()
{
    Image::start();
    if (std::exchange(m_needToSetNativeSizeInStart, false))
        SetNativeSize();
}

}
