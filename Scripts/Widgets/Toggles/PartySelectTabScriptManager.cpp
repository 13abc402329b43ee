/*
 * Moves a strip of parties to the place listed for a tab, either when that tab is switched on or
 * when code jumps to it.
 */
#include "Scripts/Widgets/Toggles/PartySelectTabScriptManager.h"

#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Toggle.h"

namespace Morvek {

VIEW(PartySelectTabScriptManager, CanJumpFlg, m_partyScrollContensRect, m_partySelectTabs, m_tabAnchoredPositionsX)

void PartySelectTabScriptManager::awake()
{
    for (int tab = 0; tab < int(m_partySelectTabs.size()); ++tab)
        answer(m_partySelectTabs[size_t(tab)]->Changed(), [this, tab] { TabCheck(tab); });
}

void PartySelectTabScriptManager::onEnable()
{
    if (CanJumpFlg)
        return;
    for (const Ref<Toggle>& tab : m_partySelectTabs)
        tab->SetInteractable(false);
}

void PartySelectTabScriptManager::TabCheck(int inTab)
{
    // A tab also reports that it was switched off, and that must not move the strip.
    if (m_partySelectTabs.at(size_t(inTab))->IsOn())
        showParty(inTab);
}

void PartySelectTabScriptManager::TabJump(int inTab)
{
    if (CanJumpFlg)
        showParty(inTab);
}

void PartySelectTabScriptManager::showParty(int inTab)
{
    // Every tab needs its entry in this list: at throws when there is none.
    m_partyScrollContensRect->SetAnchoredPosition({float(m_tabAnchoredPositionsX.at(size_t(inTab))), 0});
}

}
