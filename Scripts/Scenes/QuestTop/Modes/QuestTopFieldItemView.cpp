/*
 * Draws one map's row from a shared data object and reports when the row is pressed. UpdateData
 * keeps the object, fills the texts and pictures from it and leaves the difficulty meter, the
 * blinking icon and the selection frame to helpers. The list view holds the same object, so after
 * it changes the selection flag it only has to call SetSelectFrame, with no full redraw.
 */
#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldItemView.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Format.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Widgets/StatusCells/FieldItemView.h"

namespace Morvek {

VIEW(QuestTopFieldItemView, m_fieldIdText, m_fieldTitleText, m_completeIconText, m_fieldImage, m_powerfulIconImage,
     m_fieldSubText, m_fieldCautionText, m_difficultyMeterImageArray, m_difficultyMeterGO, m_difficultyUnknownText,
     m_conditionLocationText, m_conditionTimeText, m_conditionWeatherText, m_conditionHorseText, m_fieldItemView,
     m_selectedGO, m_button, m_grayoutImage)

namespace {

constexpr float BLINK_ALPHA = 0.1f;
constexpr float BLINK_SECONDS = 1;

std::string titleOf(const QuestTopFieldItemData& inField)
{
    if (inField.FieldSubName.empty())
        return inField.FieldName;
    // With an empty sub name the parentheses are left out altogether, hence the early return
    // above.
    return inField.FieldName + Format(LocalizationKeys::SCENE::QUESTTOP::FIELD_PARENTHESES, inField.FieldSubName);
}

}

// Defaulted here because the header only forward-declares the widget and tween types its members
// refer to; here they are complete.
QuestTopFieldItemView::QuestTopFieldItemView() = default;
QuestTopFieldItemView::~QuestTopFieldItemView() = default;

void QuestTopFieldItemView::awake()
{
    // Reads the field at the moment of the press, so a row that was given another map sends the
    // new one. Passing a copy of the pointer keeps the map alive even if a listener replaces
    // m_fieldData.
    answer(m_button, [this] { m_onPressSelectEpisodeSubject.Send(Shared(m_fieldData)); });
}

void QuestTopFieldItemView::UpdateData(Shared<QuestTopFieldItemData> inField)
{
    m_fieldData = std::move(inField);
    const QuestTopFieldItemData& field = *m_fieldData;

    m_fieldIdText->SetText(field.FieldNumber);
    m_fieldTitleText->SetText(titleOf(field));
    m_fieldSubText->SetText(field.FieldSubName);
    m_fieldCautionText->SetText(field.FieldCaution);
    m_fieldImage->SetSprite(field.FieldSprite);
    m_conditionTimeText->SetText(field.Condition.Time);
    m_conditionLocationText->SetText(field.Condition.Location);
    m_conditionWeatherText->SetText(field.Condition.Weather);
    m_conditionHorseText->SetText(field.Condition.Horse);
    showDifficulty(field.FieldDifficulty);
    m_fieldItemView->SetSprite(field.ItemNormalSpriteList, {}, field.ItemSeasonSpriteList);

    m_completeIconText->SetEnabled(field.IsCleared);
    m_grayoutImage->SetEnabled(!field.IsUnlocked);
    showPowerfulIcon(field.IsPowerful);
    SetSelectFrame(field.IsSelected);
}

void QuestTopFieldItemView::SetSelectFrame(bool inIsShown)
{
    m_selectedGO->SetActive(inIsShown);
    // The argument decides only the frame; the button follows the data's own flags, so IsSelected
    // has to be set before this call. A row without data can't be pressed.
    m_button->SetInteractable(m_fieldData && m_fieldData->IsUnlocked && !m_fieldData->IsSelected);
}

void QuestTopFieldItemView::showDifficulty(int inDifficulty)
{
    m_difficultyMeterGO->SetActive(inDifficulty >= 1);
    m_difficultyUnknownText->GetGameObject().SetActive(inDifficulty < 1);
    // The step is compared before it is raised: difficulty 3 lights the images at 0, 1 and 2 and
    // turns off the rest. Below 1 the whole meter is hidden and the unknown text shows instead.
    for (int step = 0; const Ref<Image>& image : m_difficultyMeterImageArray)
        image->SetEnabled(step++ < inDifficulty);
}

void QuestTopFieldItemView::showPowerfulIcon(bool inIsShown)
{
    m_powerfulIconImage->GetGameObject().SetActive(inIsShown);
    if (!inIsShown)
        return stopBlinking();
    // UpdateData runs again each time the row is refilled; a second endless tween on the same
    // alpha would compete with the first.
    if (m_blink)
        return;
    // A blink that was stopped midway may have left the icon faint, so each new one starts from
    // full alpha. It then swings between 1 and 0.1, a second each way, until it is killed.
    m_powerfulIconImage->SetAlpha(1);
    m_blink = Tweens::Fade(*m_powerfulIconImage, BLINK_ALPHA, BLINK_SECONDS)->SetLoops(-1, LoopType::Yoyo);
}

void QuestTopFieldItemView::stopBlinking()
{
    // Emptying the member along with the kill lets the next showPowerfulIcon(true) start a new
    // blink. Without a blink this does nothing.
    if (const Shared<Tween> blink = std::exchange(m_blink, {}))
        blink->Kill();
}

}
