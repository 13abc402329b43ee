/*
 * Chooses the background of the reward screen: a picture of its own if the survey ended on the
 * dark road, otherwise the base's.
 */
#include "Scripts/Events/Kumamoto/QuestMapRewardKumamoto.h"

#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(QuestMapRewardKumamoto)

void QuestMapRewardKumamoto::setAssetBGImageLoad(std::vector<Asset>& ioAssetList)
{
    // The cast throws for other reward data, so playFinalReward has to pass a
    // QuestMapRewardKumamotoData.
    if (dynamic_cast<QuestMapRewardKumamotoData&>(*m_rewardData).IsDarkRoadEnd)
        setBackgroundLoad(ioAssetList,
                          AssetPathUtil::GetAssetbundleAdvPath(Format("Bg/TextureSprite/{0}", KUMAMOTO_DARKROAD_BG),
                                                               AssetPathUtil::TypeEnum::png));
    else
        QuestMapRewardResearch::setAssetBGImageLoad(ioAssetList);
}

}
