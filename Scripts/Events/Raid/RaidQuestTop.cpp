/*
 * Shows the raid as a live 3D picture inside a flat page. SetAssetLoad names the prefabs and has
 * to come first, because Initialize builds the battlefront from them. A camera of the battlefront
 * draws into a render target, and the page's image shows that target. The camera is switched on
 * and off together with the page, and the 3D root and the target are given up when the page is
 * destroyed.
 */
#include "Scripts/Events/Raid/RaidQuestTop.h"

#include "Engine/Graphics/RenderTarget.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/RawImage.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Earlier/EventTop/DefensiveBattleTegataContent.h"
#include "Scripts/Events/Raid/QuestTopRaid/Battlefront/RaidBattlefront.h"
#include "Scripts/Events/Raid/QuestTopRaid/Battlefront/RaidTimeOfDayCommon.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(RaidQuestTop, m_eventItemList, m_tegataContent, m_areaContentImage, m_renderTexture, m_openCommonPurchaseButton,
     m_detailText, m_tipsButton)

void RaidQuestTop::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    const auto settings = EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForRaid>();
    m_tegataContent->SetSupportItemId(settings.support_item_id);
    m_tegataContent->SetAssetLoad(ioAssetList, {});
    // This one has no member to receive it, unlike the two prefabs that follow.
    ioAssetList.emplace_back(RaidTimeOfDayCommon::GetServerPlanesPath());
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleEventCommonPathByScene("QuestTop3DRoot", AssetPathUtil::TypeEnum::prefab),
        m_3dRootPrefab);
    // The prefab depends on the time in the server's answer, so the battlefront's hour is settled
    // at loading.
    ioAssetList.emplace_back(RaidTimeOfDayCommon::Get3DPrefabPath(inEvent.raid->time), m_battlefrontPrefab);
}

void RaidQuestTop::Initialize(const Host& inHost)
{
    m_tegataContent->Initialize(inHost.Event.cost.value_or());
    // The text comes from the row of field 1, whichever lines the answer holds; without that row
    // the text stays as it is.
    if (const EventFieldMaster* const row = EventFieldMasterTable::GetData(1))
        m_detailText->SetText(row->Description);

    showBattlefront(inHost.Event.raid->field);

    showItems([this] { m_eventItemList->Initialize(EventItemContent::ItemsOfEvent()); }, m_openCommonPurchaseButton);
    m_tipsButton->SetLink(std::string(LinkParams::Events::Raid));
}

void RaidQuestTop::showBattlefront(const OrderedMap<int, ControllerRaid::RField>& inLines)
{
    // Image and camera share one target: what the camera draws appears here with no copying.
    m_areaContentImage->SetTexture(m_renderTexture);
    m_3dRoot = &ObjectUtil::InstantiatePrefab(*m_3dRootPrefab);
    m_3dCamera = m_3dRoot->GetComponentInChildren<Camera>();
    m_3dCamera->SetTarget(m_renderTexture);
    // The page may be inactive while it is set up. The camera then starts switched off, and
    // onEnable switches it on later.
    m_3dCamera->SetEnabled(GetGameObject().IsActive());
    RaidBattlefront::Make(*m_battlefrontPrefab, *m_3dRoot, inLines);
}

// While the eras are shown, nobody sees its picture.
void RaidQuestTop::onEnable()
{
    // The page can be enabled before Initialize has made the camera, hence the test.
    if (m_3dCamera)
        m_3dCamera->SetEnabled(true);
}

void RaidQuestTop::onDisable()
{
    if (m_3dCamera)
        m_3dCamera->SetEnabled(false);
}

void RaidQuestTop::onDestroy()
{
    // The root was made by this page, so the page also removes it, and the camera goes with it.
    Destroy(m_3dRoot);
    if (m_renderTexture)
        m_renderTexture->Release();
}

}
