#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldItemData.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class FieldDescriptionContentView;

struct FieldConditionData {
    std::string Place;
    ConditionTexts Condition; // with commas between
    std::string SwordType, EquipType;
};

// One place on a field, and what it is like. A tap selects it, the next one lets go. View: UI/Event/FieldCondition.
class FieldCondition final : public Component {
    COMPONENT(FieldCondition, Component)
public:
    void SetCondition(FieldConditionData inData);
    void SetSelect(bool inIsSelected);

    const Observable<FieldConditionData>& OnSelectObservable() const { return m_onSelectSubject; }
    const Observable<Unit>& OnUnselectObservable() const { return m_onUnselectSubject; }

private:
    void awake() override;

    Ref<Text> m_placeText, m_locationText, m_timeText, m_weatherText, m_horseText;
    Ref<GameObject> m_selectedGO;
    Ref<Button> m_button;

    FieldConditionData m_data;
    Subject<FieldConditionData> m_onSelectSubject;
    Subject<> m_onUnselectSubject;
};

// The places of one field and layer, each in the slot of its Order, and a description while one is selected.
// View: UI/Event/FieldConditions.
class FieldConditionContent final : public Component {
    COMPONENT(FieldConditionContent, Component)
public:
    void Initialize(int inType, int inSubType); // of the event, as FieldConditionMaster has them
    void UpdateFieldCondition(int inFieldId, int inLayerId);

private:
    void awake() override;
    void select(const FieldCondition* inSlot, const FieldConditionData& inData);
    void unselect() { select(nullptr, {}); }

    std::vector<Ref<FieldCondition>> m_fieldConditionArray;
    Ref<FieldDescriptionContentView> m_descriptionView;

    std::map<std::array<int, 3>, FieldConditionData> m_fieldConditionDic; // by field, layer and order
};

}
