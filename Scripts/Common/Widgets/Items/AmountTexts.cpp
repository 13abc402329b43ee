/*
 * Writes counts into text views, with their units, colours or maximum. BeforeAfterAmount drives
 * two AmountTextItemViews and the arrow between them, and asks ColorManager for each colour by the
 * font of the view that will wear it. AmountCurAndMaxContent and AmountWhitUnitContent show either
 * numbers or a sign that there are none, and each call replaces what the last one showed.
 */
#include "Scripts/Common/Widgets/Items/AmountTexts.h"

#include "Engine/UI/Image.h"
#include "Scripts/Common/Colors/ColorManager.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/Utility/StringExtensions.h"
#include "Scripts/Common/Widgets/MorvekText.h"

namespace Morvek {

VIEW(AmountTextItemView, m_text, m_unitText, m_rootGO)
VIEW(BeforeAfterAmountView, m_arrowImage)
VIEW(BeforeAfterAmount, m_beforeView, m_afterView, m_view)
VIEW(AmountCurAndMaxView, m_curText, m_maxText, m_unitTextArray, m_rootGO)
VIEW(AmountCurAndMaxContentView, m_noneRootGO)
VIEW(AmountCurAndMaxContent, m_view, m_curAndMaxView)
VIEW(AmountWhitUnitContent, m_text)
VIEW(NumberOfPossessionContent, m_possessionNumberText)

namespace {
// The colour depends on the font as well as on the enum value, so the two counts may differ in
// shade for the same value.
Color colorFor(const AmountTextItemView& inView, MorvekColorTextEnum inColor)
{
    return ColorManager::Instance()->GetTextColorByFontName(inView.FontName(), inColor);
}
}

// Without a font the name is empty, and the colour is looked up under that.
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
    SetBeforeAfter(inData.Before, inData.After, inData.IsEnough, inData.IsPlus, inData.Unit);
}

void BeforeAfterAmount::SetBeforeAfter(int inBefore, int inAfter, bool inIsEnough, bool inIsPlus,
                                       const std::string& inUnit)
{
    SetBefore(inBefore, MorvekColorTextEnum::AutoBlack, inUnit);
    // With 10 before, 7 after, enough and not a plus, 10 is AutoBlack while 7 and the arrow turn
    // Negative. When there isn't enough, inAfter and inIsPlus are ignored.
    if (inIsEnough)
        SetAfter(inAfter, inIsPlus ? MorvekColorTextEnum::Positive : MorvekColorTextEnum::Negative, inUnit);
    else
        SetShowAfter(false);
}

void BeforeAfterAmount::SetBefore(int inAmount, MorvekColorTextEnum inColor, const std::string& inUnit)
{
    // The arrow and the second count stay as they are; SetShowAfter(false) hides them.
    m_beforeView->Show(true);
    m_beforeView->Set(inAmount, inUnit, colorFor(*m_beforeView, inColor));
}

void BeforeAfterAmount::SetAfter(int inAmount, MorvekColorTextEnum inColor, const std::string& inUnit)
{
    const Color color = colorFor(*m_afterView, inColor);
    SetShowAfter(true);
    m_afterView->Set(inAmount, inUnit, color);
    // The arrow wears the colour looked up for the second count's font.
    m_view->SetArrow(color);
}

void BeforeAfterAmount::SetShowAfter(bool inIsShown)
{
    // The arrow goes with the second count, so that it doesn't point at nothing.
    m_view->SetArrowActive(inIsShown);
    m_afterView->Show(inIsShown);
}

void BeforeAfterAmount::SetBeforeUnitColor(MorvekColorTextEnum inColor)
{
    m_beforeView->SetUnitColor(colorFor(*m_beforeView, inColor));
}

void BeforeAfterAmount::SetAfterUnitColor(MorvekColorTextEnum inColor)
{
    m_afterView->SetUnitColor(colorFor(*m_afterView, inColor));
}

void AmountCurAndMaxView::Set(int inCur, int inMax)
{
    // std::to_string adds no separators, so 1200 becomes "1200", unlike the counts that go through
    // ToComma.
    SetCur(std::to_string(inCur));
    SetMax(std::to_string(inMax));
}

void AmountCurAndMaxView::SetCur(const std::string& inCur) { m_curText->SetText(inCur); }
void AmountCurAndMaxView::SetMax(const std::string& inMax) { m_maxText->SetText(inMax); }

void AmountCurAndMaxView::SetUnit(const std::string& inUnit)
{
    for (const Ref<Text>& text : m_unitTextArray)
        text->SetText(inUnit);
}

void AmountCurAndMaxContent::SetCurAndMax(int inCur, int inMax)
{
    // Both roots are switched, here and in SetNone, so either call undoes the other.
    m_view->SetNoneActive(false);
    m_curAndMaxView->SetActive(true);
    m_curAndMaxView->Set(inCur, inMax);
}

void AmountCurAndMaxContent::SetNone()
{
    m_view->SetNoneActive(true);
    m_curAndMaxView->SetActive(false);
}

void AmountWhitUnitContent::SetText(int inValue) { m_text->SetText(Format("{}", inValue)); }

void AmountWhitUnitContent::SetNone()
{
    // Stays until the next SetText replaces it.
    m_text->SetText(std::string(LocalizationKeys::COMMON::TEXT::DOUBLE_BYTES_HYPHEN));
}

void NumberOfPossessionContent::Setup(int inPossession, int inMax)
{
    // The localized pattern is given the possession first and the maximum second.
    m_possessionNumberText->SetText(Format(LocalizationKeys::COMMON::TEXT::POSSESSION, inPossession, inMax));
}

}
