#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Conquest/ConquestFieldItemData.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class FieldItemView;

// The card of one destination: what it takes and brings, or who is there and for how long. View: Conquest/FieldCard.
class ConquestFieldItemView final : public Component {
    COMPONENT(ConquestFieldItemView, Component)

public:
    void UpdateData(Shared<ConquestFieldItemData> inField);
    // One that is selected, or closed, can't be pressed.
    void SetSelectFrame(bool inIsSelected);

    const Observable<Unit>& OnPressObservable() const;
    // The time of the party that is there has run out: its destination's id, once for each UpdateData.
    const Observable<int>& UpdateRemainTimeObservable() const { return m_updateRemainTimeSubject; }

private:
    void update() override;

    Ref<Text> m_fieldIdText, m_fieldTitleText;
    Ref<GameObject> m_completeIconGO, m_selectedGO, m_grayoutGO;
    Ref<GameObject> m_selectGO; // while nobody is there
    Ref<Text> m_selectTimeText, m_selectConditionText;
    Ref<GameObject> m_onConquestGO;
    Ref<Text> m_onConquestPartyIdText, m_onConquestReaminingTimeText;
    Ref<FieldItemView> m_fieldItemView;
    Ref<Button> m_button;
    Ref<GameObject> m_limitedBadgeGO;

    Shared<ConquestFieldItemData> m_fieldData;
    bool m_isOnConquestRemainTimeDone = false;
    Subject<int> m_updateRemainTimeSubject;
};

}
