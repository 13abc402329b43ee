#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"

namespace Engine {
class Text;
}

namespace Morvek {

class RadarChartController;

using EquipBySlot = std::map<int, EquipBaseList>; // slots count from 0, and every slot with a sword has its entry
using ArtifactsBySlot = std::map<int, ArtifactList>;

// Eight sums over a party, as a chart. View: UI/Viewpager/RadarChart/RadarChartContent.
class ViewpagerPartyRadarChartView final : public Component {
    COMPONENT(ViewpagerPartyRadarChartView, Component)
public:
    enum StatsNameEnum { Survival, Attack, Leadership, Mobility, Impulse, Scout, Hide, DeathBlow, COUNT };
    static constexpr float LINE_VALUE_MAX = 1000; // more than that is drawn at the rim

    // Survival is the hit points that are left, whatever the swords wear.
    static std::array<int, COUNT> getCalculatedPartyStatusResult(const SwordBaseList& inSwords,
                                                                 const EquipBySlot& inEquipment,
                                                                 const ArtifactsBySlot& inArtifacts);

    void Initialize(); // it begins hidden
    void UpdateData(const SwordBaseList& inSwords, const EquipBySlot& inEquipment, const ArtifactsBySlot& inArtifacts);

private:
    Ref<RadarChartController> m_radarChartController;
    Ref<Text> m_survivalText, m_attackText, m_leadershipText, m_mobilityText, m_impulseText;
    Ref<Text> m_scoutText, m_hideText, m_deathBlowText;
};

}
