#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventFieldItemData.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Morvek {

class FieldItemView;

// The row of an event's field. A view may leave out any of its parts.
class QuestTopEventFieldItem : public Component {
    COMPONENT(QuestTopEventFieldItem, Component)
public:
    using Field = Shared<QuestTopEventFieldItemData>;

    virtual void UpdateData(Field inField);
    // It can be pressed while its field is unlocked and not the selected one.
    virtual void SetSelect(bool inIsSelected);
    void SetFieldTitleText(const std::string& inTitle);
    const Field& Data() const { return m_fieldData; } // none before UpdateData

    const Observable<Field>& OnSelectFieldObservable() const { return m_onSelectFieldSubject; }

protected:
    void awake() override;
    void setDifficultyMeter(int inDifficulty);
    void setEnabledCompleteIcon(bool inIsCleared);

    OptionalRef<Button> m_button;

private:
    OptionalRef<Text> m_fieldIdText, m_fieldTitleText, m_fieldSubText;
    OptionalRef<Image> m_fieldImage, m_completeImage, m_grayoutImage;
    std::vector<Ref<Image>> m_difficultyMeterImageArray;
    OptionalRef<GameObject> m_selectedGO;

    Field m_fieldData;
    Subject<Field> m_onSelectFieldSubject;
};

// The same with its conditions, and what is found there.
class QuestTopEventFieldItemDetail : public QuestTopEventFieldItem {
    COMPONENT(QuestTopEventFieldItemDetail, QuestTopEventFieldItem)
public:
    void UpdateData(Field inField) override;
    void AddOnetimeFieldItem(Ref<Sprite> inIcon, bool inIsObtained); // in the first free place

private:
    Ref<Text> m_conditionTimeText, m_conditionLocationText, m_conditionWeatherText, m_conditionHorseText;
    Ref<FieldItemView> m_fieldItemView;
};

}
