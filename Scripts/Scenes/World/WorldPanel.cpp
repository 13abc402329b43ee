/*
 * Shows a server on a page and reports a click with its id. AddTo puts the component on the select
 * button, and Initialize must follow before other calls, as it supplies the world, the icons and
 * the action. Later changes of the world appear only after UpdateWorldValue.
 */
#include "Scripts/Scenes/World/WorldPanel.h"

#include "Engine/Graphics/SpriteAtlas.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Scenes/World/WorldScrollViewItem.h"

namespace Morvek {

VIEW(WorldPanel)

WorldPanel& WorldPanel::AddTo(GameObject& inPanel)
{
    auto& view = *inPanel.GetComponent<WorldScrollViewItemView>();
    auto& panel = view.SelectButton().AddComponent<WorldPanel>();
    panel.m_view = &view;
    return panel;
}

void WorldPanel::Initialize(Shared<WorldItemData> inWorld, SpriteAtlas& inIcons,
                            std::function<void(int)> inButtonAction)
{
    m_world = std::move(inWorld);
    m_icons = &inIcons;
    m_buttonAction = std::move(inButtonAction);
    // A touch enters at once here, so the prefab's second button has no use.
    m_view->HideDecisionButton();
    UpdateWorldValue();
    answer(m_view->SelectButtonObservable(), &WorldPanel::onButtonClick);
}

void WorldPanel::UpdateWorldValue()
{
    m_view->Show(*m_world, *m_icons);
    // Show sets the full look but leaves the name colour alone, so it is set afterwards.
    if (m_world->IsFull())
        m_view->SetNameColor(COLOR_GRAY);
}

void WorldPanel::onButtonClick()
{
    m_view->SetSelected(true);
    m_buttonAction(m_world->WorldId);
}

void WorldPanel::ResetButtonView() { m_view->SetSelected(false); }

void WorldPanel::OnPointerUp(PointerEvent& inEvent)
{
    // Other pointers are ignored, so a second finger can't clear a highlight that the first still
    // holds.
    if (inEvent.IsPrimary())
        m_view->SetSelected(false);
}

void WorldPanel::OnPointerEnter(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        m_view->SetSelected(true);
}

void WorldPanel::OnPointerExit(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        m_view->SetSelected(false);
}

}
