/*
 * Adds up the stats of a party's swords, artifacts and equipment and shows the eight totals both
 * as numbers and as the corners of a radar chart. UpdateData leaves the arithmetic to the static
 * sum, then writes each total to its text and its vertex. One index ties it together: the sums,
 * the list of texts and the chart's vertices all follow the order of StatsNameEnum.
 */
#include "Scripts/Common/SwordPages/ViewpagerPartyRadarChartView.h"

#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Charts/RadarChartController.h"

namespace Morvek {

VIEW(ViewpagerPartyRadarChartView, m_radarChartController, m_survivalText, m_attackText, m_leadershipText,
     m_mobilityText, m_impulseText, m_scoutText, m_hideText, m_deathBlowText)

std::array<int, ViewpagerPartyRadarChartView::COUNT> ViewpagerPartyRadarChartView::getCalculatedPartyStatusResult(
    const SwordBaseList& inSwords, const EquipBySlot& inEquipment, const ArtifactsBySlot& inArtifacts)
{
    std::array<int, COUNT> sums {};
    const auto addStats = [&sums](const auto& one) {
        sums[Attack] += one.Atk;
        sums[Leadership] += one.Def;
        sums[Mobility] += one.Mobile;
        sums[Impulse] += one.Back;
        sums[Scout] += one.Scout;
        sums[Hide] += one.Hide;
        sums[DeathBlow] += one.Loyalties;
    };
    for (int slot = 0; slot < int(inSwords.size()); ++slot) {
        const Shared<SwordBaseData>& sword = inSwords[size_t(slot)];
        // An empty slot is skipped before the maps are read, so it needs no entry there. For a
        // slot with a sword, at() throws when the entry is missing.
        if (!sword)
            continue;
        sums[Survival] += sword->Hp;
        addStats(*sword);
        for (const Shared<ArtifactData>& artifact : inArtifacts.at(slot))
            addStats(*artifact);
        for (const Shared<EquipBaseData>& equip : inEquipment.at(slot)) {
            for (size_t i = 0; i < equip->MasterParameterArray.size(); ++i) // in the chart's order, from Attack on
                sums[Attack + i] += equip->MasterParameterArray[i];
        }
    }
    return sums;
}

void ViewpagerPartyRadarChartView::Initialize() { GetGameObject().SetActive(false); }

void ViewpagerPartyRadarChartView::UpdateData(const SwordBaseList& inSwords, const EquipBySlot& inEquipment,
                                              const ArtifactsBySlot& inArtifacts)
{
    const std::array<int, COUNT> sums = getCalculatedPartyStatusResult(inSwords, inEquipment, inArtifacts);
    const std::array texts {m_survivalText, m_attackText, m_leadershipText, m_mobilityText,
                            m_impulseText,  m_scoutText,  m_hideText,       m_deathBlowText};
    for (size_t i = 0; i < COUNT; ++i) {
        CellParts::Write(texts[i], sums[i]);
        // Only the vertex is clamped: a sum of 1240 is written as 1240 but drawn at 1000.
        m_radarChartController->SetVertexValueImmediate(int(i), std::clamp(float(sums[i]), 0.f, LINE_VALUE_MAX));
    }
}

}
