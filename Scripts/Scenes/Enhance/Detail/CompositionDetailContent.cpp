/*
 * Shows what a composition would do to the base sword, and decides which swords are offered and
 * added as its materials. Both halves rest on the gains that EnhanceSwordData works out: the list
 * tests them against the base sword's values, and the panel passes the gains of the chosen swords
 * to one status line per value.
 */
#include "Scripts/Scenes/Enhance/Detail/CompositionDetailContent.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(CompositionDetailStatusView, m_maxGO, m_remainGO, m_curText, m_maxText, m_remainText)
VIEW(CompositionDetailSwordScrollView)
VIEW(CompositionDetailContent, m_attackView, m_leaderView, m_mobilityView, m_impulseView)

void CompositionDetailStatusView::Show(const CompositionStatusData& inStatus, int inGain)
{
    const CompositionStatusData projected = inStatus.Plus(inGain);
    m_maxGO->SetActive(projected.IsMax);
    // This marker goes by the value before the gain, unlike the one above: a choice that reaches
    // the cap lights the maximum but keeps the remainder in view.
    m_remainGO->SetActive(!inStatus.IsMax);
    m_curText->SetText(std::to_string(projected.Now));
    m_curText->SetTextColorByEnum(projected.Now > inStatus.Now ? MorvekColorTextEnum::Positive
                                                               : MorvekColorTextEnum::AutoBlack);
    CellParts::Write(m_maxText, projected.Max);
    CellParts::Write(m_remainText, projected.Remain);
}

const char* CompositionDetailSwordScrollView::toggleKey() const
{
    return PlayerPrefsKeyData::COMPOSITION_IS_COMPOSITION_LOCK;
}

bool CompositionDetailSwordScrollView::onFilter(const SwordBaseData& inMaterial) const
{
    // The chosen materials are left out on purpose, so the list keeps its swords while the choice
    // grows; canAdd is the test that counts them.
    return EnhanceSwordData(*m_curCompositionSword).CheckStatusCanPlus(EnhanceSwordData::GainsOf(inMaterial));
}

bool CompositionDetailSwordScrollView::canAdd(const SwordBaseData& inMaterial) const
{
    return EnhanceSwordData(*m_curCompositionSword)
        .CheckStatusCanPlus(EnhanceSwordData::GainsOf(inMaterial), EnhanceSwordData::GainsOf(m_materialList));
}

void CompositionDetailContent::setInfo() { m_iconView->SetCompositionData(*m_selectSwordData); }

void CompositionDetailContent::showProjection(const SwordBaseList& inMaterials)
{
    const EnhanceSwordData base(*m_selectSwordData);
    const EnhanceSwordData::Gains gains = EnhanceSwordData::GainsOf(inMaterials);
    const std::array views {m_attackView, m_leaderView, m_mobilityView, m_impulseView};
    // Views, stats and gains are matched by position alone, so the order of the array above must
    // stay that of EnhanceSwordData.
    for (size_t i = 0; i < views.size(); ++i)
        views[i]->Show(base.Stats[i], gains[i]);
}

}
