#include "Scripts/Events/Kofu/QuestTopEventKofu.h"

#include "Scripts/Common/System/AssetBundleManager/Asset.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Events/QuestTop/EventNextReward.h"
#include "Scripts/Events/QuestTop/EventPointItem.h"

namespace Morvek {

VIEW(QuestTopEventKofu, m_nextRewardBubble)
VIEW(QuestTopEventKofuField)

std::string QuestTopEventKofu::orientationLink() const { return std::string(LinkParams::Events::Kofu); }

void QuestTopEventKofu::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    AbstractQuestTopResearch::SetAssetLoad(ioAssetList, inEvent);
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleMajorEventCommonPath("TextureSprite/PointItem", AssetPathUtil::TypeEnum::png),
        m_pointItemSprite);
}

void QuestTopEventKofu::Initialize(const SallyApi::REvent& inEvent)
{
    const EventSettings::PointParam counter = GetResearchSettings().point;
    const int* const points = inEvent.point.Find(counter.id);
    m_pointItem->SetPoints(counter.name, points ? *points : 0, m_pointItemSprite);
    m_pointItem->SetUnitText(counter.unit);
    m_nextRewardBubble->SetFromEventPoints(points ? *points : 0, counter.id, counter.unit, true, {});
    AbstractQuestTopResearch::Initialize(inEvent);
}

}
