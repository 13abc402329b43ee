/*
 * Builds the cells of one party page and keeps them in step with the party's data and the chosen
 * display. InitializeSwords comes first and creates the cells, the chart and the expedition panel;
 * UpdateData then stores the party and redraws every slot. The pager's subject drives showStatus,
 * which switches the display from the stored data without a new UpdateData. Between those calls,
 * update refreshes the fatigue of the swords.
 */
#include "Scripts/Common/SwordPages/ViewpagerSwordPage.h"

#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ScrollviewSpeechBubble.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(ViewpagerSwordPage, m_swordSlotContentGO, m_fullPageContentGO, m_conquestDataContentGO)

namespace {
constexpr int SLOT_COUNT = PartyBaseData::SLOT_COUNT;
}

void ViewpagerSwordPage::InitializeSwords(const ScrollviewSwordSettings& inSettings, SwordPartyData& inStore,
                                          GameObject& inSlotPrefab, bool inIsCenterPage)
{
    // The settings and the tutorial flag are set before the loop because bindButtons reads both.
    m_scrollviewSwordSettings = &inSettings;
    // The hold applies only to the centre page, only where bubbles are in use, and only until both
    // the Party and the Equip steps are done. It is decided once, here, and not looked at again
    // when the tutorial moves on.
    m_isHeldByTutorial = inIsCenterPage && inSettings.SpeechBubblePrefabComponent
        && !(Tutorial::IsCompletedTo(Tutorial::Step::Party) && Tutorial::IsCompletedTo(Tutorial::Step::Equip));
    for (int slot = 0; slot < SLOT_COUNT; ++slot) {
        const Ref cell = ObjectUtil::InstantiatePrefabToObject<SwordHelper>(inSlotPrefab, *m_swordSlotContentGO);
        m_swordHolderList.push_back(cell);
        cell->Build(inSettings, slot == 0);
        if (inIsCenterPage && cell->IconView)
            bindButtons(*cell, slot, inStore);
    }

    if (inSettings.RadarChartPrefabComponent) {
        m_viewpagerPartyRadarChartView =
            &ObjectUtil::InstantiatePrefabToObject(*inSettings.RadarChartPrefabComponent, *m_fullPageContentGO);
        m_viewpagerPartyRadarChartView->Initialize();
    }
    if (inSettings.ConquestInfoPrefabComponent) {
        m_conquestInfo =
            &ObjectUtil::InstantiatePrefabToObject(*inSettings.ConquestInfoPrefabComponent, *m_conquestDataContentGO);
        // Sent from inside this call, so a listener has to subscribe before InitializeSwords runs.
        m_onInitializeConquest.Send(m_conquestInfo);
    }
    // Comes last because showStatus indexes the cell list without a check and needs all six cells
    // to be there.
    if (inSettings.StatusUpdateSubject)
        answer(*inSettings.StatusUpdateSubject, &ViewpagerSwordPage::showStatus);
}

void ViewpagerSwordPage::UpdateData(const SwordBaseList& inSwords, const EquipBySlot& inEquipment,
                                    const ArtifactsBySlot& inArtifacts, int inCurrentPage)
{
    // The page keeps its own lists and maps, since showStatus, update and the buttons read them
    // long after this call.
    m_swordDataList = inSwords;
    m_equipDic = inEquipment;
    m_artifactDic = inArtifacts;
    m_currentPage = inCurrentPage;
    for (int slot = 0; slot < SLOT_COUNT; ++slot)
        updateSwordsDisplay(slot);
    // The chart reads both maps for each slot with a sword, even where the settings don't show
    // equipment, so both need those entries whenever a chart exists.
    if (m_viewpagerPartyRadarChartView)
        m_viewpagerPartyRadarChartView->UpdateData(m_swordDataList, m_equipDic, m_artifactDic);
}

// Before InitializeSwords the cell list is empty, and before UpdateData swordAt finds nothing, so
// an early frame does no work.
void ViewpagerSwordPage::update()
{
    for (size_t slot = 0; !m_isHeldByTutorial && slot < m_swordHolderList.size(); ++slot) {
        if (const Shared<SwordBaseData> sword = swordAt(int(slot)))
            m_swordHolderList[slot]->RefreshFatigue(*sword);
    }
}

void ViewpagerSwordPage::setPartyId(SwordHelper& ioCell, const SwordBaseData* inSword, int, int)
{
    ioCell.ShowPartyLabel(inSword);
}

// The meters are set for all slots on leaving the chart as well as on entering it; otherwise they
// would stay behind in the next display.
void ViewpagerSwordPage::updateRadarChart()
{
    CellParts::Show(m_viewpagerPartyRadarChartView, m_statusEnum == StatusEnum::FullRadarChart);
    for (int slot = 0; slot < SLOT_COUNT; ++slot)
        showMeters(slot);
}

// The cast turns a negative slot into a huge number, so -1 gives none, just as a slot past the end
// of the list does.
Shared<SwordBaseData> ViewpagerSwordPage::swordAt(int inSlot) const
{
    return size_t(inSlot) < m_swordDataList.size() ? m_swordDataList[size_t(inSlot)] : nullptr;
}

void ViewpagerSwordPage::bindButtons(SwordHelper& ioCell, int inSlot, SwordPartyData& inStore)
{
    const ScrollviewSwordSettings& settings = *m_scrollviewSwordSettings;
    // Captures the slot and not the sword, so a press acts on whichever sword stands there at that
    // moment, even after later updates. A page that is gone by then gives none.
    const auto sword = [page = Ref(this), inSlot] { return page ? page->swordAt(inSlot) : nullptr; };
    if (settings.IsIconLockAvailable)
        ioCell.IconView->SetLockButton(settings.LockAction, sword);
    if (settings.SpeechBubblePrefabComponent && !m_isHeldByTutorial) {
        ioCell.IconView->SetSpeechBubble(*settings.SpeechBubblePrefabComponent, nullptr, inStore, sword);
    }
}

void ViewpagerSwordPage::showStatus(StatusEnum inStatus)
{
    // Stored before anything else: showMeters and updateRadarChart read it below, and the next
    // UpdateData redraws the cells with it.
    m_statusEnum = inStatus;
    for (int slot = 0; slot < SLOT_COUNT; ++slot)
        m_swordHolderList[size_t(slot)]->ShowStatus(inStatus, bool(swordAt(slot)));
    if (m_viewpagerPartyRadarChartView)
        updateRadarChart();
    if (m_conquestInfo) {
        m_conquestInfo->SetActive(inStatus == StatusEnum::FullConquestInfo);
        // Runs on every change of display, also when the panel has just been hidden.
        updateConquestInfo();
    }
}

// The meters take the room that the status panels leave beside the chart.
void ViewpagerSwordPage::showMeters(int inSlot)
{
    if (const Ref<ScrollviewIconView> icon = m_swordHolderList[size_t(inSlot)]->IconView) {
        icon->InitializeMeter(swordAt(inSlot) && m_statusEnum == StatusEnum::FullRadarChart);
        icon->UpdateSpeechBubbleButtonForParty();
    }
}

// All of it at once; a face that isn't loaded comes by itself.
void ViewpagerSwordPage::updateSwordsDisplay(int inSlot)
{
    const ScrollviewSwordSettings& settings = *m_scrollviewSwordSettings;
    const SwordInfoSprite& sprites = SwordInfoSprite::Current();
    SwordHelper& cell = *m_swordHolderList.at(size_t(inSlot));
    const Shared<SwordBaseData> sword = swordAt(inSlot);

    // From here to showMeters the steps also run for an empty slot, because the cell may still
    // show the sword that stood there before.
    cell.ShowSecretaryMark(sword.Get());
    cell.ShowStatus(m_statusEnum, bool(sword));
    if (settings.IsIconPartyIdAvailable)
        setPartyId(cell, sword.Get(), inSlot, m_currentPage);
    if (cell.IconView)
        cell.IconView->InitializeStats(bool(sword));
    showMeters(inSlot);
    if (!sword)
        return sprites.ClearUi(cell);

    if (cell.IconView && settings.IsIconLockAvailable)
        cell.IconView->SetCanShowLock(*sword);
    if (settings.IsBattleEquipAvailable)
        sprites.SetBattleEquip(cell, *sword, &m_equipDic.at(inSlot), false);
    // Without the equipment display both pointers are null and the artifact map isn't read. The
    // equipment map is then needed only for the battle equipment above.
    const bool usesEquipment = settings.IsStatusEquipmentAvailable;
    sprites.SetNewSwordInfo(sword->PartyStatus, cell, *sword, usesEquipment ? &m_equipDic.at(inSlot) : nullptr,
                            usesEquipment ? &m_artifactDic.at(inSlot) : nullptr);
}

}
