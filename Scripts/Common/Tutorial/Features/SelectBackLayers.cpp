/*
 * Registers four tutorial components with their fields and methods, and holds the two switches
 * that do more than pass a bool to one panel. One picks the web panel or the ordinary one by the
 * current style; the other swaps its own object for a panel.
 */
#include "Scripts/Common/Tutorial/Features/SelectBackLayers.h"

#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"

namespace Morvek {

// The fields stand in the inner brackets and the methods follow. A new switch needs its entry here
// as well as in the class.
VIEW_WITH_METHODS(Formation_1,
                  (m_changeBoxSelectBackLayerGO, m_webglChangeBoxSelectBackLayerGO, m_morvekSelectBackLayerGO,
                   m_changeFixSelectBackLayerGO, m_eqChangeSelectBackLayerGO, m_eqBoxSelectBackLayerGO,
                   m_eqDetailSelectBackLayerGO, m_eqDecideButtonBackLayerGO, m_webglSwordSelectDecideContentGo,
                   m_webglPartydSelectEquipContentGo),
                  SetChangeBoxSelectBackLayer, MorvekSelectBackLayerObj, SetChangeFixSelectBackLayer,
                  SetEqChangeSelectBackLayer, SetEqBoxSelectBackLayer, SetEqDetailSelectBackLayer,
                  SetEqDecideButtonBackLayer, SetWebGLSwordSelectDecideLayer, SetWebGLPartydSelectEquipLayer)
VIEW_WITH_METHODS(Repair_1,
                  (m_boxSelectBackLayerGO, m_morvekSelectBackLayerGO, m_startSelectBackLayerGO, m_helpSelectBackLayerGO,
                   m_useHelpSelectBackLayerGO, m_menuSelectBackLayerGO, m_globalMenuForgeGO, m_forgeArrowRect),
                  SetActiveFirstLayer, SetActiveSecondLayer, SetActiveThirdLayer, SetActiveFourthLayer,
                  SetActiveFifthLayer, SetActiveSixthLayer, SetActiveSeventhLayer)
VIEW_WITH_METHODS(Produce_1, (m_startBackLayerGO, m_menuSelectBackLayerGO, m_formationBackLayerGO, FormationArrowRect),
                  SetActiveFirstLayer, SetActiveGlobalMenuLayer, SetActiveMenuFormationLayer)
VIEW_WITH_METHODS(ActivatingSelectBackLayer, (SelectBackLayerObj, SelectBackLayerWebGLObj), SetActiveStatus)

void Formation_1::SetChangeBoxSelectBackLayer(bool inIsShown)
{
    // The style is asked at each call, so a show and its matching hide reach the same panel only
    // while the style stays the same.
    const bool isWebStyle = MorvekSpecifics::IsFormationDetailsWebGLStyle();
    (isWebStyle ? m_webglChangeBoxSelectBackLayerGO : m_changeBoxSelectBackLayerGO)->SetActive(inIsShown);
}

void ActivatingSelectBackLayer::SetActiveStatus()
{
    SelectBackLayerObj->SetActive(true);
    // Nothing here brings this object back; whoever wants it again must activate it.
    GetGameObject().SetActive(false);
}

}
