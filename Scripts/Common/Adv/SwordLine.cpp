/*
 * Fills a story line from the master tables and queues its voice among the caller's other
 * requests. The overload that takes a category looks up the row and hands it to the other one,
 * which writes id, name and text at once. The voice only arrives when the caller loads the list.
 */
#include "Scripts/Common/Adv/SwordLine.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

namespace Morvek {

std::string SwordLine::NameOf(int inSwordId)
{
    const SwordMaster* const sword = SwordMasterTable::GetData(inSwordId);
    return sword ? std::string(sword->Name) : std::string();
}

void SwordLine::AddAssetLoad(std::vector<Asset>& ioAssetList, std::string_view inFolder, int inSwordId, int inCategory)
{
    AddAssetLoad(ioAssetList, inFolder, inSwordId, VoiceMasterTable::GetData(inSwordId, inCategory));
}

void SwordLine::AddAssetLoad(std::vector<Asset>& ioAssetList, std::string_view inFolder, int inSwordId,
                             const VoiceMaster* inRow)
{
    SwordId = inSwordId;
    Name = NameOf(inSwordId);
    // Id and name are set by now, so a line without a row still tells who speaks; Message and
    // Voice keep what they held before.
    if (!inRow)
        return;
    Message = StringUtil::ConvertNewlineFromMaster(inRow->Message);
    std::string path = VoicePathUtil::GetVoicePath(inFolder, inSwordId, inRow->VoiceCategory, inRow->Type);
    // Without a path no request is added, and the line stays silent.
    if (!path.empty())
        ioAssetList.emplace_back(std::move(path), Voice);
}

}
