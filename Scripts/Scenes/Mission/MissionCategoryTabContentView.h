#pragma once

#include "Engine/Data/DateTime.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class MissionTaskScrollView;
class MorvekTab;

// What one tab of the mission board shows. Only that of the events has tabs of its own.
class MissionCategoryTabContentView final : public Component {
    COMPONENT(MissionCategoryTabContentView, Component)
public:
    static constexpr size_t MAX_EVENT_TAB_COUNT = 2;

    MissionTaskScrollView& TaskScrollView() const { return *m_taskScrollView; }
    const Ref<Button>& ReceiveAllButton() const { return m_receiveAllButton; }
    const Ref<MorvekTab>& EventTab() const { return m_eventTab; }

    void ShowReceiveExpiration(std::optional<DateTime> inDate) const; // none hides the line
    // A tab for each of the first names; an empty one shows its number.
    void SetEventTabs(const std::vector<std::string>& inNames, int inSelected) const;

private:
    Ref<MissionTaskScrollView> m_taskScrollView;
    Ref<Button> m_receiveAllButton;
    Ref<Text> m_receiveExpirationText;
    OptionalRef<MorvekTab> m_eventTab;
};

}
