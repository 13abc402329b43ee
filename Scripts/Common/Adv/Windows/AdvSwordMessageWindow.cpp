/*
 * Adds a speaker's name to the typing window. The plate shows only while the name isn't empty, so
 * Reset hides it by setting none.
 */
#include "Scripts/Common/Adv/Windows/AdvSwordMessageWindow.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(AdvSwordMessageWindow, m_nameText, m_namePlate)

void AdvSwordMessageWindow::SetNameText(const std::string& inName)
{
    m_namePlate->SetActive(!inName.empty());
    m_nameText->SetText(inName);
}

void AdvSwordMessageWindow::Reset()
{
    AdvMessageWindow::Reset();
    SetNameText({});
}

}
