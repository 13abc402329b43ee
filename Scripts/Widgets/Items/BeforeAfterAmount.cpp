/*
 * Shows a count, an arrow and the resulting count, coloured by whether the change is a gain or a
 * cost. BeforeAfterAmount looks up each colour by the font of the count text, then hands number,
 * unit and colour to its item views. The arrow and the after count are shown and hidden together
 * through SetShowAfter.
 */
#include "Scripts/Widgets/Items/BeforeAfterAmount.h"

#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(AmountTextItemView, m_text, m_unitText, m_rootGO)
VIEW(BeforeAfterAmountView, m_arrowImage)
VIEW(BeforeAfterAmount, m_beforeView, m_afterView, m_view)

namespace {
Color colorFor(const AmountTextItemView& inView, MorvekColorTextEnum inColor)
{
    return ColorManager::Instance()->GetTextColorByFontName(inView.FontName(), inColor);
}
}

std::string AmountTextItemView::FontName() const { return m_text->GetFont() ? m_text->GetFont()->Name() : ""; }

void AmountTextItemView::Set(int inAmount, const std::string& inUnit, Color inColor)
{
    m_text->SetText(StringExtensions::ToComma(inAmount));
    m_text->SetColor(inColor);
    if (m_unitText && !inUnit.empty())
        m_unitText->SetText(inUnit);
}

void AmountTextItemView::Show(bool inIsShown) { m_rootGO->SetActive(inIsShown); }

void AmountTextItemView::SetUnitColor(Color inColor)
{
    if (m_unitText)
        m_unitText->SetColor(inColor);
}

void BeforeAfterAmountView::SetArrow(Color inColor) { m_arrowImage->SetColor(inColor); }
void BeforeAfterAmountView::SetArrowActive(bool inIsActive) { m_arrowImage->GetGameObject().SetActive(inIsActive); }

void BeforeAfterAmount::SetBeforeAfter(const BeforeAfterAmountData& inData)
{
    // Cost and Color are left out: the after colour is worked out again from IsPlus.
    SetBeforeAfter(inData.Before, inData.After, inData.IsEnough, inData.IsPlus, inData.Unit);
}

void BeforeAfterAmount::SetBeforeAfter(int inBefore, int inAfter, bool inIsEnough, bool inIsPlus,
                                       const std::string& inUnit)
{
    SetBefore(inBefore, MorvekColorTextEnum::AutoBlack, inUnit);
    // Going from 5 to 8 with inIsPlus paints the 8 and the arrow in Positive; 5 to 2 without it
    // uses Negative. If there isn't enough, SetAfter is not called and the after side keeps its
    // old text while hidden.
    if (inIsEnough)
        SetAfter(inAfter, inIsPlus ? MorvekColorTextEnum::Positive : MorvekColorTextEnum::Negative, inUnit);
    else
        SetShowAfter(false);
}

void BeforeAfterAmount::SetBefore(int inAmount, MorvekColorTextEnum inColor, const std::string& inUnit)
{
    m_beforeView->Show(true);
    m_beforeView->Set(inAmount, inUnit, colorFor(*m_beforeView, inColor));
}

void BeforeAfterAmount::SetAfter(int inAmount, MorvekColorTextEnum inColor, const std::string& inUnit)
{
    const Color color = colorFor(*m_afterView, inColor);
    // Shown again here, since an earlier change without enough may have hidden it.
    SetShowAfter(true);
    m_afterView->Set(inAmount, inUnit, color);
    m_view->SetArrow(color);
}

void BeforeAfterAmount::SetShowAfter(bool inIsShown)
{
    m_view->SetArrowActive(inIsShown);
    m_afterView->Show(inIsShown);
}

void BeforeAfterAmount::SetBeforeUnitColor(MorvekColorTextEnum inColor)
{
    // The unit's colour comes from the font of the count, not of the unit text.
    m_beforeView->SetUnitColor(colorFor(*m_beforeView, inColor));
}

void BeforeAfterAmount::SetAfterUnitColor(MorvekColorTextEnum inColor)
{
    m_afterView->SetUnitColor(colorFor(*m_afterView, inColor));
}

}
