/*
 * Writes a current and a maximum number into separate texts and switches between that pair and a
 * placeholder. SetCurAndMax and SetNone each set both roots, so either can follow the other in any
 * order.
 */
#include "Scripts/Widgets/Items/AmountCurAndMaxContent.h"

#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(AmountCurAndMaxView, m_curText, m_maxText, m_unitTextArray, m_rootGO)
VIEW(AmountCurAndMaxContentView, m_noneRootGO)
VIEW(AmountCurAndMaxContent, m_view, m_curAndMaxView)

void AmountCurAndMaxView::Set(int inCur, int inMax)
{
    SetCur(std::to_string(inCur));
    SetMax(std::to_string(inMax));
}

void AmountCurAndMaxView::SetCur(const std::string& inCur) { m_curText->SetText(inCur); }
void AmountCurAndMaxView::SetMax(const std::string& inMax) { m_maxText->SetText(inMax); }

void AmountCurAndMaxView::SetUnit(const std::string& inUnit)
{
    // Each text gets the same unit; with an empty array nothing happens.
    for (const Ref<Text>& text : m_unitTextArray)
        text->SetText(inUnit);
}

void AmountCurAndMaxContent::SetCurAndMax(int inCur, int inMax)
{
    m_view->SetNoneActive(false);
    m_curAndMaxView->SetActive(true);
    m_curAndMaxView->Set(inCur, inMax);
}

void AmountCurAndMaxContent::SetNone()
{
    m_view->SetNoneActive(true);
    m_curAndMaxView->SetActive(false);
}

}
