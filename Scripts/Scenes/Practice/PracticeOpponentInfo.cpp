/*
 * Shows the party of one chosen opponent: names, swords with their equipment, and a radar chart.
 * Initialize runs once, after the assets from SetAssetLoad are there, and wires the cells, the
 * chart and the status button to one shared subject. Each SetOpponent then fills
 * m_swordEnemyPartyData from the server, loads the icons that this party needs and only then draws
 * it.
 */
#include "Scripts/Scenes/Practice/PracticeOpponentInfo.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Castle/PracticeApiRepository.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Party/PartyTexts.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordPages/ViewpagerPartyRadarChartView.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Scenes/Practice/PracticeOpponentNames.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

VIEW(PracticeOpponentInfoItem)
VIEW(PracticeOpponentInfo, m_names, m_selectOpponentButton, m_statusButton, m_enemyItemList, m_radarChartContentGO,
     m_scrollviewSwordSettings)

void PracticeOpponentInfoItem::setPartyId() { m_swordHelper->IconView->SetPartyId(PartyTexts::Numeral(SlotIndex())); }

void PracticeOpponentInfoItem::ShowVacancy(bool inIsVacant)
{
    // Set for full and vacant places alike, because a cell is used again for the next opponent.
    m_swordHelper->IconStatusGrayOutGO->SetActive(inIsVacant);
}

void PracticeOpponentInfoItem::ShowAsOpponent(bool inIsSecretary)
{
    ThumContentController& thumbnail = *m_swordHelper->ThumbnailClass;
    // Whatever UpdateData has put on the thumbnail about fatigue, damage or graying is switched
    // off here, so this has to run after it.
    thumbnail.SetFatigueIconActive(false, false, false);
    thumbnail.DamageState()->GetGameObject().SetActive(false);
    thumbnail.GrayOut()->SetActive(false);
    m_swordHelper->IconView->SetSecretary(inIsSecretary);
    m_swordHelper->SetSecretaryBackground(inIsSecretary);
}

const Observable<Unit>& PracticeOpponentInfo::OnPressSelectOpponentObservable() const
{
    return m_selectOpponentButton->Clicked();
}

void PracticeOpponentInfo::Initialize()
{
    m_scrollviewSwordSettings.SetStatusData(m_statusUpdateSubject);
    int slot = 0;
    for (const Ref<PracticeOpponentInfoItem>& cell : m_enemyItemList) {
        cell->UpdateIndex(slot++);
        cell->InitializeSwords(m_scrollviewSwordSettings, m_swordEnemyPartyData);
    }
    // The chart has to exist before updateStatuses runs below, which switches its GameObject on or
    // off.
    m_viewpagerPartyRadarChartView = &ObjectUtil::InstantiatePrefabToObject(
        *m_scrollviewSwordSettings.RadarChartPrefabComponent, *m_radarChartContentGO);
    m_viewpagerPartyRadarChartView->Initialize();
    answer(m_statusButton, &PracticeOpponentInfo::updateStatuses);
    // Sends the first status, so the cells and the chart agree before the button is ever pressed.
    updateStatuses();
}

// Equipment, values and the chart take turns.
void PracticeOpponentInfo::updateStatuses()
{
    // The remainder turns FullRadarChart into 0 and the 1 added makes it 1, so the cycle runs from
    // 1 up to FullRadarChart and doesn't come back to 0.
    m_currentStatus = StatusEnum(int(m_currentStatus) % int(StatusEnum::FullRadarChart) + 1);
    m_viewpagerPartyRadarChartView->GetGameObject().SetActive(m_currentStatus == StatusEnum::FullRadarChart);
    m_statusUpdateSubject.Send(m_currentStatus);
}

Task<> PracticeOpponentInfo::SetOpponent(int inRow, RPracticeSummary inOpponent, CancellationToken inToken)
{
    // inOpponent is taken by value, so the summary outlives these waits even if the list it came
    // from is filled anew.
    const PracticeOfferApi reply = co_await PracticeApiRepository::GetEnemyData(inRow, inToken);
    m_swordEnemyPartyData.UpdateData(reply.enemy_party, reply.enemy_sword, reply.enemy_equip, reply.enemy_artifact, {},
                                     true, true);
    co_await bundleLoad(inToken);
    setupEnemyData(inOpponent);
}

Task<> PracticeOpponentInfo::bundleLoad(CancellationToken inToken)
{
    std::vector<Asset> assets;
    // Reads the icons from the party store, so UpdateData must have run for this opponent.
    m_scrollviewSwordSettings.AddIconLoads(assets, m_swordEnemyPartyData);
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), std::move(inToken));
}

void PracticeOpponentInfo::setupEnemyData(const RPracticeSummary& inOpponent)
{
    m_names->Show(inOpponent);
    const SwordBaseList swords = m_swordEnemyPartyData.GetSwordsInPartyByPartyId(FIRST_PARTY, false);
    EquipBySlot equipment;
    ArtifactsBySlot artifacts;
    for (int slot = 0; slot < std::ssize(m_enemyItemList); ++slot) {
        PracticeOpponentInfoItem& cell = *m_enemyItemList[size_t(slot)];
        // at() throws if the party has fewer places than there are cells; a vacant place is
        // expected as a null entry.
        const Shared<SwordBaseData>& sword = swords.at(size_t(slot));
        cell.ShowVacancy(!sword);
        if (!sword) {
            // Clears what the previous opponent left in this cell.
            cell.UpdateData({}, {}, {});
            continue;
        }
        equipment[slot] = m_swordEnemyPartyData.GetEquipmentBySword(*sword);
        artifacts[slot] = m_swordEnemyPartyData.GetArtifactBySword(*sword);
        cell.UpdateData(sword, equipment[slot], artifacts[slot]);
        cell.ShowAsOpponent(sword->SwordId == inOpponent.secretary);
    }
    m_viewpagerPartyRadarChartView->UpdateData(swords, equipment, artifacts);
}

}
