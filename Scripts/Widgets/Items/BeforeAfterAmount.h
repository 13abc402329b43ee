#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Widgets/Items/BeforeAfterAmountData.h"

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
    std::string FontName() const;
    void Set(int inAmount, const std::string& inUnit, Color inColor); // an empty unit leaves the last one
    void Show(bool inIsShown);
    void SetUnitColor(Color inColor);

private:
    Ref<MorvekText> m_text;
    OptionalRef<Text> m_unitText;
    Ref<GameObject> m_rootGO;
};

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
    void SetAfter(int inAmount, MorvekColorTextEnum inColor, const std::string& inUnit);
    void SetShowAfter(bool inIsShown);
    void SetBeforeUnitColor(MorvekColorTextEnum inColor);
    void SetAfterUnitColor(MorvekColorTextEnum inColor);

private:
    Ref<AmountTextItemView> m_beforeView;
    Ref<AmountTextItemView> m_afterView;
    Ref<BeforeAfterAmountView> m_view;
};

}
