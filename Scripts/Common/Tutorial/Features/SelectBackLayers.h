/*
 * Gives tutorial views named switches whose one-line setters pass their bool straight to
 * SetActive. The setters are independent: showing one panel doesn't hide another, so a step that
 * moves on has to call both. They use their references without a test, so a view that calls a
 * setter must have filled in its field. Two of the classes also give access to an arrow's
 * rectangle.
 */
#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
// Declared only, since this header just holds references to it; code that works with a rectangle
// includes the full type itself.
class RectTransform;
}

// Switches for the clips and buttons of a tutorial's view. Each shows or hides the panel behind one part of a screen.
namespace Morvek {

class Formation_1 final : public Component {
    COMPONENT(Formation_1, Component)
public:
    // The one setter here with two possible panels, so a view that can run in both styles has to
    // fill in both.
    void SetChangeBoxSelectBackLayer(bool inIsShown);
    void MorvekSelectBackLayerObj(bool inIsShown) { m_morvekSelectBackLayerGO->SetActive(inIsShown); }
    void SetChangeFixSelectBackLayer(bool inIsShown) { m_changeFixSelectBackLayerGO->SetActive(inIsShown); }
    void SetEqChangeSelectBackLayer(bool inIsShown) { m_eqChangeSelectBackLayerGO->SetActive(inIsShown); }
    void SetEqBoxSelectBackLayer(bool inIsShown) { m_eqBoxSelectBackLayerGO->SetActive(inIsShown); }
    void SetEqDetailSelectBackLayer(bool inIsShown) { m_eqDetailSelectBackLayerGO->SetActive(inIsShown); }
    void SetEqDecideButtonBackLayer(bool inIsShown) { m_eqDecideButtonBackLayerGO->SetActive(inIsShown); }
    void SetWebGLSwordSelectDecideLayer(bool inIsShown) { m_webglSwordSelectDecideContentGo->SetActive(inIsShown); }
    void SetWebGLPartydSelectEquipLayer(bool inIsShown) { m_webglPartydSelectEquipContentGo->SetActive(inIsShown); }

private:
    OptionalRef<GameObject> m_changeBoxSelectBackLayerGO, m_webglChangeBoxSelectBackLayerGO, m_morvekSelectBackLayerGO,
        m_changeFixSelectBackLayerGO, m_eqChangeSelectBackLayerGO, m_eqBoxSelectBackLayerGO,
        m_eqDetailSelectBackLayerGO, m_eqDecideButtonBackLayerGO, m_webglSwordSelectDecideContentGo,
        m_webglPartydSelectEquipContentGo;
};

class Repair_1 final : public Component {
    COMPONENT(Repair_1, Component)
public:
    // The ordinals follow the order of the fields below: first is m_boxSelectBackLayerGO, third
    // m_startSelectBackLayerGO, seventh m_globalMenuForgeGO. Keep names and order in step when a
    // panel is added.
    void SetActiveFirstLayer(bool inIsShown) { m_boxSelectBackLayerGO->SetActive(inIsShown); }
    void SetActiveSecondLayer(bool inIsShown) { m_morvekSelectBackLayerGO->SetActive(inIsShown); }
    void SetActiveThirdLayer(bool inIsShown) { m_startSelectBackLayerGO->SetActive(inIsShown); }
    void SetActiveFourthLayer(bool inIsShown) { m_helpSelectBackLayerGO->SetActive(inIsShown); }
    void SetActiveFifthLayer(bool inIsShown) { m_useHelpSelectBackLayerGO->SetActive(inIsShown); }
    void SetActiveSixthLayer(bool inIsShown) { m_menuSelectBackLayerGO->SetActive(inIsShown); }
    void SetActiveSeventhLayer(bool inIsShown) { m_globalMenuForgeGO->SetActive(inIsShown); }
    // The reference is optional, so test it before use in a view that may have no arrow.
    const Ref<RectTransform>& ForgeArrowRect() const { return m_forgeArrowRect; }

private:
    OptionalRef<GameObject> m_boxSelectBackLayerGO, m_morvekSelectBackLayerGO, m_startSelectBackLayerGO,
        m_helpSelectBackLayerGO, m_useHelpSelectBackLayerGO, m_menuSelectBackLayerGO, m_globalMenuForgeGO;
    OptionalRef<RectTransform> m_forgeArrowRect;
};

class Produce_1 final : public Component {
    COMPONENT(Produce_1, Component)
public:
    void SetActiveFirstLayer(bool inIsShown) { m_startBackLayerGO->SetActive(inIsShown); }
    // This switches m_menuSelectBackLayerGO, a field name that Repair_1 also has, behind its sixth
    // setter and not its global menu one.
    void SetActiveGlobalMenuLayer(bool inIsShown) { m_menuSelectBackLayerGO->SetActive(inIsShown); }
    void SetActiveMenuFormationLayer(bool inIsShown) { m_formationBackLayerGO->SetActive(inIsShown); }

    // Public, where Repair_1 keeps its arrow behind a getter, so outside code can also replace
    // this one.
    OptionalRef<RectTransform> FormationArrowRect;

private:
    OptionalRef<GameObject> m_startBackLayerGO, m_menuSelectBackLayerGO, m_formationBackLayerGO;
};

// Shows its panel in the place of its own object.
class ActivatingSelectBackLayer final : public Component {
    COMPONENT(ActivatingSelectBackLayer, Component)
public:
    // Takes no bool because it works one way: panel on, own object off.
    void SetActiveStatus();

    Ref<GameObject> SelectBackLayerObj;
    OptionalRef<GameObject> SelectBackLayerWebGLObj;
};

}
