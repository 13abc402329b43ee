/*
 * Steps a pager of parties through its displays and tells the pages which one to show. The current
 * display is kept one step behind at the start, so that the same updateStatuses serves both the
 * first showing and each press of the button. Every step skips what the settings don't offer,
 * sends the result through the shared subject and, away from the expedition screen, saves it for
 * the next visit.
 */
#include "Scripts/Common/SwordPages/ViewpagerSword.h"

#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

VIEW(ViewpagerSword, m_scrollviewSwordSettings, m_statusButton)

namespace {

// nextAfter counts up by one from the first entry to the last, so these four must be consecutive
// values of StatusEnum, in this order.
constexpr std::array CYCLE {StatusEnum::SingleEquipment, StatusEnum::SingleSword, StatusEnum::FullRadarChart,
                            StatusEnum::FullConquestInfo};

// A value before the first entry, or from the last one on, leads back to SingleEquipment. A saved
// number that is out of range therefore ends up there too.
StatusEnum nextAfter(StatusEnum inStatus)
{
    return inStatus >= CYCLE.front() && inStatus < CYCLE.back() ? StatusEnum(int(inStatus) + 1) : CYCLE.front();
}

bool isOnExpeditionScreen()
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    return scenes && scenes->CheckIsCurrentScene(MorvekScene::Conquest);
}

}

void ViewpagerSword::InitializeData()
{
    // Until this has run the pointer is null, and SetSelectedSwordInformation hands on a null
    // store even when equipment may be set.
    m_swordPartyData = &*PlayerData::Current().SwordPartyData;
    answer(m_swordPartyData->UpdateDataObservable(), &ViewpagerSword::updateData);
}

void ViewpagerSword::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    BaseScrollController::SetAssetLoad(ioAssetList);
    m_scrollviewSwordSettings.SetAssetLoad(ioAssetList);
    m_scrollviewSwordSettings.AddIconLoads(ioAssetList, *PlayerData::Current().SwordPartyData);
}

void ViewpagerSword::SetSeperateThumbnailClass(SwordHelper& ioCell) const
{
    ioCell.BuildThumbnail(*m_scrollviewSwordSettings.ThumbnailPrefabComponent);
}

void ViewpagerSword::SetSelectedSwordInformation(SwordHelper& ioCell, const SwordBaseData& inSword,
                                                 bool inCanSetEquipment) const
{
    ioCell.ShowSelectedSword(inSword, inCanSetEquipment ? m_swordPartyData : nullptr);
}

void ViewpagerSword::awake()
{
    BaseScrollController::awake();
    // One before the display that is to come first: PostInitialize steps on to it.
    m_currentStatus = StatusEnum(int(firstStatus()) - 1);
    // A page subscribes in InitializeSwords only if the settings hold a subject by then, so it is
    // handed over as early as awake.
    m_scrollviewSwordSettings.SetStatusData(m_statusUpdateSubject);
    if (m_statusButton)
        answer(m_statusButton, &ViewpagerSword::updateStatuses);
}

StatusEnum ViewpagerSword::firstStatus()
{
    if (isOnExpeditionScreen())
        return StatusEnum::FullConquestInfo;
    // The tutorial points at the equipment.
    if (!Tutorial::IsCompletedTo(Tutorial::Step::Summary))
        return StatusEnum::SingleEquipment;
    return StatusEnum(SaveUtill::GetInt(PlayerPrefsKeyData::PARTY_VIEWPAGER_STATUS, int(StatusEnum::SingleEquipment)));
}

void ViewpagerSword::updateStatuses()
{
    // Without this check the loop below would never end when the settings offer no display at all.
    // With at least one on offer, four steps are enough to reach it from anywhere.
    if (std::ranges::none_of(CYCLE, [this](StatusEnum status) { return isAvailable(status); }))
        return;
    do
        m_currentStatus = nextAfter(m_currentStatus);
    while (!isAvailable(m_currentStatus));
    m_statusUpdateSubject.Send(m_currentStatus);
    // The expedition screen forces its own first display, so what is shown there must not replace
    // the choice remembered for the other screens.
    if (!isOnExpeditionScreen())
        SaveUtill::SetInt(PlayerPrefsKeyData::PARTY_VIEWPAGER_STATUS, int(m_currentStatus));
}

bool ViewpagerSword::isAvailable(StatusEnum inStatus) const
{
    switch (inStatus) {
    case StatusEnum::SingleEquipment:
        return m_scrollviewSwordSettings.IsStatusEquipmentAvailable;
    case StatusEnum::SingleSword:
        return m_scrollviewSwordSettings.IsStatusSwordAvailable;
    case StatusEnum::FullRadarChart:
        return m_scrollviewSwordSettings.IsRadarChartAvailable;
    case StatusEnum::FullConquestInfo:
        return m_scrollviewSwordSettings.IsConquestInfoAvailable;
    default:
        return false;
    }
}

}
