/*
 * Draws a row as locked or unlocked by swapping its two grounds, and writes its texts separately,
 * so either can change without the other.
 */
#include "Scripts/Scenes/Organization/Album/SwordDesc/SwordDescRows.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(SwordDescRow, m_lockedBaseGO, m_unlockedBaseGO, m_titleText, m_noteText, m_selectButton, m_unlockButton)
VIEW(SogonScrollViewItem)
VIEW(SogonScrollView)

void SwordDescRow::SetUnlocked(bool inIsUnlocked) const
{
    m_lockedBaseGO->SetActive(!inIsUnlocked);
    m_unlockedBaseGO->SetActive(inIsUnlocked);
}

void SwordDescRow::SetTexts(const std::string& inTitle, const std::string& inNote) const
{
    m_titleText->SetText(inTitle);
    // A row built without a note field ignores inNote.
    if (m_noteText)
        m_noteText->SetText(inNote);
}

}
