/*
 * Declares small components that show amounts. The views hold references to texts, images and root
 * objects, while BeforeAfterAmount and AmountCurAndMaxContent hold views and decide what is shown.
 * Calls go from these down to the views, which keep no numbers of their own: what was set last
 * lives in the texts.
 */
#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Widgets/Items/BeforeAfterAmountData.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class MorvekText;

// A count with its unit.
class AmountTextItemView final : public Component {
    COMPONENT(AmountTextItemView, Component)
public:
    // Serves to look up colours, which depend on the font; empty without one.
    std::string FontName() const;
    void Set(int inAmount, const std::string& inUnit, Color inColor); // an empty unit leaves the last one
    void Show(bool inIsShown);
    void SetUnitColor(Color inColor);

private:
    Ref<MorvekText> m_text;
    // May be absent; Set and SetUnitColor then leave it out.
    OptionalRef<Text> m_unitText;
    Ref<GameObject> m_rootGO;
};

// The arrow alone. BeforeAfterAmount colours it like the second count and hides the two together.
class BeforeAfterAmountView final : public Component {
    COMPONENT(BeforeAfterAmountView, Component)
public:
    void SetArrow(Color inColor);
    void SetArrowActive(bool inIsActive);

private:
    Ref<Image> m_arrowImage;
};

// A count, an arrow and the count after a change. When there isn't enough, the first count stands alone.
class BeforeAfterAmount final : public Component {
    COMPONENT(BeforeAfterAmount, Component)
public:
    void SetBeforeAfter(const BeforeAfterAmountData& inData);
    void SetBeforeAfter(int inBefore, int inAfter, bool inIsEnough, bool inIsPlus, const std::string& inUnit);
    void SetBefore(int inAmount, MorvekColorTextEnum inColor, const std::string& inUnit);
    // Also shows the arrow and gives it the same colour.
    void SetAfter(int inAmount, MorvekColorTextEnum inColor, const std::string& inUnit);
    void SetShowAfter(bool inIsShown);
    // Setting an amount doesn't touch the colour of its unit, so this one holds until it is set
    // again.
    void SetBeforeUnitColor(MorvekColorTextEnum inColor);
    void SetAfterUnitColor(MorvekColorTextEnum inColor);

private:
    Ref<AmountTextItemView> m_beforeView;
    Ref<AmountTextItemView> m_afterView;
    Ref<BeforeAfterAmountView> m_view;
};

// "3 / 10", with its units.
class AmountCurAndMaxView final : public Component {
    COMPONENT(AmountCurAndMaxView, Component)
public:
    void Set(int inCur, int inMax);
    void SetCur(const std::string& inCur);
    void SetMax(const std::string& inMax);
    void SetUnit(const std::string& inUnit);
    void SetActive(bool inIsActive) { m_rootGO->SetActive(inIsActive); }

private:
    Ref<Text> m_curText;
    Ref<Text> m_maxText;
    // All of them get the same unit; the list may be empty.
    std::vector<Ref<Text>> m_unitTextArray;
    Ref<GameObject> m_rootGO;
};

// What stands in place of the pair when there is none.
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

// One number without separators, or a sign that there is none.
class AmountWhitUnitContent final : public Component {
    COMPONENT(AmountWhitUnitContent, Component)
public:
    void SetText(int inValue);
    void SetNone(); // a dash

private:
    Ref<Text> m_text;
};

// The number owned and its maximum, put into one localized pattern.
class NumberOfPossessionContent final : public Component {
    COMPONENT(NumberOfPossessionContent, Component)
public:
    void Setup(int inPossession, int inMax);

private:
    Ref<Text> m_possessionNumberText;
};

}
