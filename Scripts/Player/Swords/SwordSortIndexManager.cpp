/*
 * Notes for each group the position of the toggle that is on, and switches the toggle at that
 * position on again later. The toggles below a group must therefore keep their number and order in
 * between.
 */
#include "Scripts/Player/Swords/SwordSortIndexManager.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Toggle.h"

namespace Morvek {

VIEW_WITH_METHODS(SwordSortIndexManager, (m_parentToggleObject), RestoreIndex)

static std::vector<Toggle*> togglesBelow(const GameObject& inGroup)
{
    return inGroup.GetComponentsInChildren<Toggle>(true);
}

void SwordSortIndexManager::SaveActiveIndex()
{
    m_indexs.clear();
    for (const Ref<GameObject>& group : m_parentToggleObject) {
        const std::vector<Toggle*> toggles = togglesBelow(*group);
        // Only the first toggle that is on counts.
        const auto active = std::ranges::find_if(toggles, &Toggle::IsOn);
        m_indexs.push_back(active == toggles.end() ? NO_INDEX : int(active - toggles.begin()));
    }
}

void SwordSortIndexManager::RestoreIndex()
{
    // Runs over what was saved, so nothing happens before the first save.
    for (size_t group = 0; group < m_indexs.size(); ++group) {
        if (m_indexs[group] != NO_INDEX)
            togglesBelow(*m_parentToggleObject[group]).at(size_t(m_indexs[group]))->SetOn(true);
    }
}

}
