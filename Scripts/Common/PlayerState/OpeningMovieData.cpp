/*
 * Builds the path of an opening movie from its type and number.
 */
#include "Scripts/Common/PlayerState/OpeningMovieData.h"

#include "Scripts/Common/Device/DeviceData.h"
#include "Scripts/Common/Localization/LocalizePathUtil.h"
#include "Scripts/Common/Storage/GameDataManager.h"
#include "Scripts/Common/System/Requests/UrlUtil.h"

namespace Morvek {

std::string OpeningMovieData::MovieFilePath() const
{
    const bool isInBrowser = DeviceData::IsPlatformWebGL() && !DeviceData::IsEditor();
    const std::string name = Format(MOVIE_FILE_NAME, Type, No);
    // In a browser the file goes by the MD5 of its name, taken before the extension is added;
    // elsewhere, the editor included, the name stays plain.
    const std::filesystem::path path = UrlUtil::GetStreamingAssetsFilePath()
        / (isInBrowser ? WEBGL_VIDEO_DIRECTORY_PATH : SP_VIDEO_DIRECTORY_PATH)
        / ((isInBrowser ? GameDataManager::calcMd5(name) : name) + VIDEO_FILE_EXTENSION);
    return LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(path.string());
}

}
