/*
 * Has the fox speak the warning that belongs to a status, and adds his assets to the map's loading
 * list.
 */
#include "Scripts/Scenes/QuestMap/QuestMapMagatsu.h"

#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"

namespace Morvek {

VIEW(QuestMapMagatsu)

void QuestMapMagatsu::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    MessageFoxManager::Instance()->PreLoadAssets(ioAssetList);
}

Task<> QuestMapMagatsu::PlayPowerfulTutorial(int inStatus, CancellationToken inToken)
{
    if (inStatus < 1 || inStatus > 3)
        return {};
    // Status 2, for example, plays the text "questmap_3_2".
    return MessageFoxManager::Instance()->PlayMessageFox(
        MessageFoxData::FromTutorialTexts(Format("questmap_3_{}", inStatus)), inToken);
}

}
