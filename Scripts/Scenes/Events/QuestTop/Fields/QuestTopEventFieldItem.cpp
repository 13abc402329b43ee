/*
 * Draws one field's data into a row, and sends that field on when the row is pressed. UpdateData
 * keeps the field, fills the parts that the view has and ends with the selection; SetSelect can
 * then be called alone when the choice changes. The detailed row does the same update first, then
 * adds conditions and item icons.
 */
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventFieldItem.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Widgets/StatusCells/FieldItemView.h"

namespace Morvek {

VIEW(QuestTopEventFieldItem, m_button, m_fieldIdText, m_fieldTitleText, m_fieldSubText, m_fieldImage, m_completeImage,
     m_grayoutImage, m_difficultyMeterImageArray, m_selectedGO)
VIEW(QuestTopEventFieldItemDetail, m_conditionTimeText, m_conditionLocationText, m_conditionWeatherText,
     m_conditionHorseText, m_fieldItemView)

void QuestTopEventFieldItem::awake()
{
    // The field is read at the time of the press, so one handler stays right however often
    // UpdateData replaces the data.
    if (m_button)
        answer(m_button, [this] { m_onSelectFieldSubject.Send(Field(m_fieldData)); });
}

void QuestTopEventFieldItem::UpdateData(Field inField)
{
    m_fieldData = std::move(inField);
    if (m_fieldIdText)
        m_fieldIdText->SetText(m_fieldData->FieldNumber);
    SetFieldTitleText(m_fieldData->FieldName);
    if (m_fieldSubText)
        m_fieldSubText->SetText(m_fieldData->FieldSubName);
    if (m_fieldImage)
        m_fieldImage->SetSprite(m_fieldData->FieldSprite);
    if (m_grayoutImage)
        m_grayoutImage->GetGameObject().SetActive(!m_fieldData->IsUnlocked); // with its lock
    setDifficultyMeter(m_fieldData->FieldDifficulty);
    setEnabledCompleteIcon(m_fieldData->IsCleared);
    // Needs the new field in place, since SetSelect reads its flags.
    SetSelect(m_fieldData->IsSelected);
}

void QuestTopEventFieldItem::SetSelect(bool inIsSelected)
{
    // The button goes by the field's own IsSelected and only the marker by the argument, so a
    // caller has to change the flag first. A row without data cannot be pressed.
    if (m_button)
        m_button->SetInteractable(m_fieldData && m_fieldData->IsUnlocked && !m_fieldData->IsSelected);
    if (m_selectedGO)
        m_selectedGO->SetActive(inIsSelected);
}

void QuestTopEventFieldItem::SetFieldTitleText(const std::string& inTitle)
{
    if (m_fieldTitleText)
        m_fieldTitleText->SetText(inTitle);
}

void QuestTopEventFieldItem::setDifficultyMeter(int inDifficulty)
{
    // Lights the marks from the first on: difficulty 2 of five marks lights two, 0 lights none,
    // and a value above the number of marks lights them all.
    for (int step = 0; const Ref<Image>& mark : m_difficultyMeterImageArray)
        mark->SetEnabled(step++ < inDifficulty);
}

void QuestTopEventFieldItem::setEnabledCompleteIcon(bool inIsCleared)
{
    if (m_completeImage)
        m_completeImage->SetEnabled(inIsCleared);
}

void QuestTopEventFieldItemDetail::UpdateData(Field inField)
{
    // Passed on as a copy and not moved, because the lines below still read it.
    QuestTopEventFieldItem::UpdateData(inField);
    m_conditionTimeText->SetText(inField->Condition.Time);
    m_conditionLocationText->SetText(inField->Condition.Location);
    m_conditionWeatherText->SetText(inField->Condition.Weather);
    m_conditionHorseText->SetText(inField->Condition.Horse);
    m_fieldItemView->SetSprite(inField->ItemNormalSpriteList);
}

void QuestTopEventFieldItemDetail::AddOnetimeFieldItem(Ref<Sprite> inIcon, bool inIsObtained)
{
    m_fieldItemView->AddFieldItem(inIcon, inIsObtained);
}

}
