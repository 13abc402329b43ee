/*
 * Turns a voice category and type into a request for the current secretary's clip, checking the
 * master data and then the asset bundles for it.
 */
#include "Scripts/Common/Room/SecretaryVoice.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

namespace Morvek {

void SecretaryVoice::AddLoad(std::vector<Asset>& ioAssets, std::string_view inFolder, int inCategory,
                             OnLoaded inOnLoaded, int inType)
{
    const int swordId = PlayerData::Current().secretary;
    const std::string path = SwordData::CheckVoiceExistInMaster(swordId, inCategory, inType)
        ? VoicePathUtil::GetVoicePath(inFolder, swordId, inCategory, inType)
        : "";
    // An empty path means that the master data lacks the voice, and spares the bundle lookup.
    // After either miss inOnLoaded is never called.
    if (path.empty() || !AssetBundleManager::Instance()->AssetPathExists(path)) {
        Log::Warning(Format("Sword {} has no voice {}-{} in {}", swordId, inCategory, inType, inFolder));
        return;
    }
    ioAssets.emplace_back(path, [take = std::move(inOnLoaded)](AudioClip* asset) { take(asset); });
}

}
