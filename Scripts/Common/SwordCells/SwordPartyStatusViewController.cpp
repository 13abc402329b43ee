/*
 * Adds up the party's values with what its equipment and artifacts contribute, writes the sums and
 * hands their fill levels to moveGauges. That sets the gauges at once while the object is inactive
 * and otherwise runs them there by tweens. The tweens have this component as their target, so that
 * a new call or a reset can stop them all. Texts and gauges in the view must follow the order of
 * StatusType.
 */
#include "Scripts/Common/SwordCells/SwordPartyStatusViewController.h"

#include "Engine/Animation/Tween.h"
#include "Scripts/Common/SwordSprites/EquipmentResultStats.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordTypeMasterTable.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(SwordPartyStatusViewController, m_totalStatusArray, m_totalStatusGauge)

namespace {

constexpr float MOVE_SECONDS = 0.5f;
// These two sums are far smaller than the others.
constexpr float RANGE_GAUGE_FACTOR = 15;
// A range sum of 12 fills 12 / 500 * 15 = 0.36 of its gauge, a soldier sum of 100 fills 100 / 500
// * 1.8 = 0.36.
constexpr float SOLDIER_GAUGE_FACTOR = 1.8f;

}

void SwordPartyStatusViewController::SetPartyStatus(const SwordBaseList& inSwords, const EquipBaseList& inEquipList,
                                                    const ArtifactList& inArtifactList)
{
    std::array<int, COUNT> sums {};
    for (const Shared<SwordBaseData>& sword : inSwords) {
        if (!sword)
            continue;
        const ArtifactList worn = EquipmentResultStats::ArtifactsOf(*sword, inArtifactList);
        EquipmentResultStats bonus(*sword);
        bonus.CalculateEquipmentResult(&inEquipList, &worn);
        const SwordTypeMaster* const type = SwordTypeMasterTable::GetData(sword->MasterType);
        // Not every sum is base plus bonus: hit points take no bonus, the range comes from the
        // sword's type alone and is 0 without a master, and soldiers come from the bonus alone.
        sums[eHp] += sword->Hp;
        sums[eAtk] += sword->Atk + bonus.Atk;
        sums[eMobile] += sword->Mobile + bonus.Mobile;
        sums[eBack] += sword->Back + bonus.Back;
        sums[eRange] += type ? type->AtkRange : 0;
        sums[eHisatu] += sword->Loyalties + bonus.Loyalties;
        sums[eTeisatu] += sword->Scout + bonus.Scout;
        sums[eInpei] += sword->Hide + bonus.Hide;
        sums[eHei] += bonus.Soldier;
    }
    std::array<float, COUNT> fills;
    for (size_t i = 0; i < COUNT; ++i) {
        CellParts::Write(m_totalStatusArray.at(i), sums[i]);
        fills[i] = float(sums[i]) / GAUGE_VALUE_MAX_;
    }
    fills[eRange] *= RANGE_GAUGE_FACTOR;
    fills[eHei] *= SOLDIER_GAUGE_FACTOR;
    moveGauges(fills);
}

void SwordPartyStatusViewController::ResetPartyStatus()
{
    Tweens::Kill(*this);
    for (const Ref<Image>& gauge : m_totalStatusGauge)
        gauge->SetFill(0);
}

void SwordPartyStatusViewController::moveGauges(const std::array<float, COUNT>& inFills)
{
    // Tweens still running from the last call would go on writing to the same gauges as the new
    // ones.
    Tweens::Kill(*this);
    for (size_t i = 0; i < m_totalStatusGauge.size(); ++i) {
        const Ref<Image> gauge = m_totalStatusGauge[i];
        const float fill = inFills.at(i);
        if (!GetGameObject().IsActive()) {
            gauge->SetFill(fill);
            continue;
        }
        Tweens::To<float>([gauge] { return gauge->Fill(); }, [gauge](float part) { gauge->SetFill(part); }, fill,
                          MOVE_SECONDS)
            ->SetTarget(this);
    }
}

}
