/*
 * Splits an amount widget into a pair of numbers, a placeholder for when there are none, and
 * AmountCurAndMaxContent, which drives both. After either of its calls one part is switched on and
 * the other off.
 */
#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// "3 / 10", with its units.
class AmountCurAndMaxView final : public Component {
    COMPONENT(AmountCurAndMaxView, Component)
public:
    void Set(int inCur, int inMax);
    // Takes ready text, so a caller can format the number itself; Set passes plain digits without
    // separators.
    void SetCur(const std::string& inCur);
    void SetMax(const std::string& inMax);
    // Independent of Set, so the unit stays when the numbers change.
    void SetUnit(const std::string& inUnit);
    void SetActive(bool inIsActive) { m_rootGO->SetActive(inIsActive); }

private:
    Ref<Text> m_curText;
    Ref<Text> m_maxText;
    std::vector<Ref<Text>> m_unitTextArray;
    Ref<GameObject> m_rootGO;
};

class AmountCurAndMaxContentView final : public Component {
    COMPONENT(AmountCurAndMaxContentView, Component)
public:
    void SetNoneActive(bool inIsActive) { m_noneRootGO->SetActive(inIsActive); }

private:
    Ref<GameObject> m_noneRootGO;
};

// Such a pair, or something else when there is none.
class AmountCurAndMaxContent final : public Component {
    COMPONENT(AmountCurAndMaxContent, Component)
public:
    void SetCurAndMax(int inCur, int inMax);
    void SetNone();

private:
    Ref<AmountCurAndMaxContentView> m_view;
    Ref<AmountCurAndMaxView> m_curAndMaxView;
};

}
