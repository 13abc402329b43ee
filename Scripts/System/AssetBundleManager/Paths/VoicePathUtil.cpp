/*
 * Builds the path of a sword's voice file from master data. A lookup by sword, category and type
 * yields a file name, which GetVoicePathFromFileName joins with the root, the sword's folder and
 * the occasion. The methods of SwordData and BattleData at the end hold no logic of their own and
 * hand over to GetVoicePath.
 */
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

namespace {

// A sword's upgraded form speaks with the files of the sword itself.
int folderIdOf(int inSwordId)
{
    // An id without master data comes back unchanged, so callers needn't check it first.
    const SwordMaster* const sword = SwordMasterTable::GetData(inSwordId);
    return sword && sword->IsToku() ? sword->BaseId : inSwordId;
}

}

// Takes the id as that of the folder and doesn't map an upgraded sword to its base; the callers
// here have done that with folderIdOf.
std::string VoicePathUtil::GetVoicePathFromFileName(std::string_view inFolder, int inSwordId,
                                                    std::string_view inFileName)
{
    return Format("{}{}/{}/{}{}", SWORD_VOICE_PATH, AssetPathUtil::toPadLeft(inSwordId), inFolder, inFileName,
                  AssetPathUtil::MP3_EXTENTION);
}

std::string VoicePathUtil::GetVoicePath(std::string_view inFolder, int inSwordId, int inVoiceCategory, int inVoiceType)
{
    const int folderId = folderIdOf(inSwordId);
    const VoiceMaster* const voice = VoiceMasterTable::GetData(inSwordId, inVoiceCategory, inVoiceType);
    return voice ? GetVoicePathFromFileName(inFolder, folderId, voice->FileName) : std::string();
}

std::vector<std::string> VoicePathUtil::GetVoicePathList(std::string_view inFolder, int inSwordId, int inVoiceCategory)
{
    const int swordId = folderIdOf(inSwordId);
    std::vector<std::string> paths;
    for (const VoiceMaster* voice : VoiceMasterTable::GetDataList(swordId, inVoiceCategory))
        paths.push_back(GetVoicePathFromFileName(inFolder, swordId, voice->FileName));
    return paths;
}

std::string VoicePathUtil::GetSecretaryVoicePath(std::string_view inFolder, int inVoiceCategory, int inVoiceType)
{
    // The secretary is read at the time of the call, so a path that is kept doesn't follow a later
    // change.
    return GetVoicePath(inFolder, PlayerData::Current().secretary, inVoiceCategory, inVoiceType);
}

std::string SwordData::GetVoicePath(std::string_view inFolder, int inSwordId, int inCategory, int inType)
{
    return VoicePathUtil::GetVoicePath(inFolder, inSwordId, inCategory, inType);
}

std::string BattleData::GetSwordVoicePath(std::string_view inFolder, int inSwordId, int inVoiceCategory)
{
    // The type is fixed at 1, so a battle gets the same line for a category each time.
    return VoicePathUtil::GetVoicePath(inFolder, inSwordId, inVoiceCategory, 1);
}

}
