/*
 * Declares the row that shows one map and turns a press of its button into an event carrying that
 * map. The owner fills it through UpdateData and then moves the selection with SetSelectFrame.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldItemData.h"

namespace Engine {
class Button;
class Image;
class Text;
class Tween;
}

namespace Morvek {

class FieldItemView;

// The row of a map. View: FieldRow.
class QuestTopFieldItemView final : public Component {
    COMPONENT(QuestTopFieldItemView, Component)
public:
    QuestTopFieldItemView();
    ~QuestTopFieldItemView() override;

    // Keeps the pointer but reads most values only once, so later changes to the object need
    // another call to be seen.
    void UpdateData(Shared<QuestTopFieldItemData> inField);
    // It can be pressed while its map is unlocked and not the selected one.
    void SetSelectFrame(bool inIsShown);

    const Observable<Shared<QuestTopFieldItemData>>& OnPressSelectEpisodeObservable() const
    {
        return m_onPressSelectEpisodeSubject;
    }

private:
    void awake() override;
    void showDifficulty(int inDifficulty);
    void showPowerfulIcon(bool inIsShown);
    void stopBlinking();

    Ref<Text> m_fieldIdText;
    Ref<Text> m_fieldTitleText;
    Ref<Image> m_completeIconText;
    Ref<Image> m_fieldImage;
    Ref<Image> m_powerfulIconImage;
    Ref<Text> m_fieldSubText;
    Ref<Text> m_fieldCautionText;
    std::vector<Ref<Image>> m_difficultyMeterImageArray;
    Ref<GameObject> m_difficultyMeterGO;
    Ref<Text> m_difficultyUnknownText;
    Ref<Text> m_conditionLocationText;
    Ref<Text> m_conditionTimeText;
    Ref<Text> m_conditionWeatherText;
    Ref<Text> m_conditionHorseText;
    Ref<FieldItemView> m_fieldItemView;
    Ref<GameObject> m_selectedGO;
    Ref<Button> m_button;
    Ref<Image> m_grayoutImage;

    // Null until the first UpdateData. Shared with the list that owns the maps, which changes
    // IsSelected on this same object.
    Shared<QuestTopFieldItemData> m_fieldData;
    Shared<Tween> m_blink; // while the strong enemy's icon is shown
    // Sends on a press only; the row doesn't mark itself as selected but waits for its owner to do
    // so.
    Subject<Shared<QuestTopFieldItemData>> m_onPressSelectEpisodeSubject;
};

}
