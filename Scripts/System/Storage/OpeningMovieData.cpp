/*
 * Builds the path of an opening movie from its type and number. In a browser, outside the editor,
 * both the folder and the file name differ: the name is replaced by its MD5.
 */
#include "Scripts/Player/OpeningMovieData.h"

#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/System/Requests/UrlUtil.h"
#include "Scripts/System/Storage/GameDataManager.h"

namespace Morvek {

std::string OpeningMovieData::MovieFilePath() const
{
    const bool isInBrowser = DeviceData::IsPlatformWebGL() && !DeviceData::IsEditor();
    const std::string name = Format(MOVIE_FILE_NAME, Type, No);
    // The hash covers the name without its extension, which is appended readable.
    const std::filesystem::path path = UrlUtil::GetStreamingAssetsFilePath()
        / (isInBrowser ? WEBGL_VIDEO_DIRECTORY_PATH : SP_VIDEO_DIRECTORY_PATH)
        / ((isInBrowser ? GameDataManager::calcMd5(name) : name) + VIDEO_FILE_EXTENSION);
    return LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(path.string());
}

}
