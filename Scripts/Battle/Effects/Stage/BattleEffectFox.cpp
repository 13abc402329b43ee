/*
 * Loads the fox's assets ahead, then plays the texts that file_name names; the message's own task
 * is returned, so the effect ends with it, whatever the battle's speed.
 */
#include "Scripts/Battle/Effects/Stage/BattleEffectFox.h"

#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"

namespace Morvek {

void BattleEffectFox::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    MessageFoxManager::Instance()->PreLoadAssets(ioAssetList);
}

Task<> BattleEffectFox::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    return MessageFoxManager::Instance()->PlayKeepingInputLocks(MessageFoxData::FromEventTexts(m_info.file_name),
                                                                std::move(inToken));
}

}
