#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

class ItemIconAmount;
class MorvekButton;

// The question whether a sword may leave, with what its journey takes.
class LeaveSelectMenuManager final : public Component {
    COMPONENT(LeaveSelectMenuManager, Component)
public:
    static constexpr int ITEM_COST = 1; // of each travel item

    void SetTopText(const std::string& inSwordName);
    // Loads their icons first.
    Task<> SetItemIcons(CancellationToken inToken);
    // True for yes.
    Task<bool> WaitForAnswer(CancellationToken inToken);

private:
    Ref<Text> m_topText;
    Ref<MorvekButton> m_yesButton;
    Ref<MorvekButton> m_noButton;
    Ref<ItemIconAmount> m_itemIconAmount18;
    Ref<ItemIconAmount> m_itemIconAmount19;
    Ref<ItemIconAmount> m_itemIconAmount20;
};

}
