#include "Scripts/Common/Widgets/Items/AmountTexts.h"

#include "Engine/UI/Image.h"
#include "Scripts/Common/Colors/ColorManager.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/Utility/StringExtensions.h"
#include "Scripts/Common/Widgets/MorvekText.h"

namespace Morvek {

VIEW(AmountTextItemView, m_text, m_unitText, m_rootGO)
VIEW(BeforeAfterAmount, m_beforeView, m_afterView, m_arrowImage)
VIEW(AmountCurAndMaxContent, m_curText, m_maxText, m_unitTextArray, m_rootGO, m_noneRootGO)
VIEW(AmountWhitUnitContent, m_text)
VIEW(NumberOfPossessionContent, m_possessionNumberText)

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

void BeforeAfterAmount::SetBeforeAfter(const BeforeAfterAmountData& inData)
{
    SetBeforeAfter(inData.Before, inData.After, inData.IsEnough, inData.IsPlus, inData.Unit);
}

void BeforeAfterAmount::SetBeforeAfter(int inBefore, int inAfter, bool inIsEnough, bool inIsPlus,
                                       const std::string& inUnit)
{
    SetBefore(inBefore, MorvekColorTextEnum::AutoBlack, inUnit);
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
    SetShowAfter(true);
    m_afterView->Set(inAmount, inUnit, color);
    m_arrowImage->SetColor(color);
}

void BeforeAfterAmount::SetShowAfter(bool inIsShown)
{
    m_arrowImage->GetGameObject().SetActive(inIsShown);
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

void AmountCurAndMaxContent::SetCurAndMax(int inCur, int inMax)
{
    if (m_noneRootGO)
        m_noneRootGO->SetActive(false);
    m_rootGO->SetActive(true);
    m_curText->SetText(Format("{}", inCur));
    m_maxText->SetText(Format("{}", inMax));
}

void AmountCurAndMaxContent::SetNone()
{
    if (m_noneRootGO)
        m_noneRootGO->SetActive(true);
    m_rootGO->SetActive(false);
}

void AmountCurAndMaxContent::SetUnit(const std::string& inUnit)
{
    for (const Ref<Text>& text : m_unitTextArray)
        text->SetText(inUnit);
}

void AmountWhitUnitContent::SetText(int inValue) { m_text->SetText(Format("{}", inValue)); }

void AmountWhitUnitContent::SetNone()
{
    m_text->SetText(std::string(LocalizationKeys::COMMON::TEXT::DOUBLE_BYTES_HYPHEN));
}

void NumberOfPossessionContent::Setup(int inPossession, int inMax)
{
    m_possessionNumberText->SetText(Format(LocalizationKeys::COMMON::TEXT::POSSESSION, inPossession, inMax));
}

}
