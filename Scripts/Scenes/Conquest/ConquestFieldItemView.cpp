/*
 * Shows one destination on a card and follows the time of the party that is there. UpdateData
 * stores the record and fills the card; it must come before SetSelectFrame, which reads the record
 * unchecked. From then on update rewrites the remaining time and announces its end through
 * m_updateRemainTimeSubject.
 */
#include "Scripts/Scenes/Conquest/ConquestFieldItemView.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Widgets/StatusCells/FieldItemView.h"

namespace Morvek {

VIEW(ConquestFieldItemView, m_fieldIdText, m_fieldTitleText, m_completeIconGO, m_selectedGO, m_grayoutGO, m_selectGO,
     m_selectTimeText, m_selectConditionText, m_onConquestGO, m_onConquestPartyIdText, m_onConquestReaminingTimeText,
     m_fieldItemView, m_button, m_limitedBadgeGO)

const Observable<Unit>& ConquestFieldItemView::OnPressObservable() const { return m_button->Clicked(); }

void ConquestFieldItemView::UpdateData(Shared<ConquestFieldItemData> inField)
{
    m_fieldData = std::move(inField);
    const ConquestFieldItemData& field = *m_fieldData;
    m_fieldIdText->SetText(field.FieldNumber);
    m_fieldTitleText->SetText(field.FieldName);
    m_selectTimeText->SetText(field.FieldWorkTime);
    m_selectConditionText->SetText(field.FieldCondition);
    m_completeIconGO->SetActive(field.IsCleared);
    m_grayoutGO->SetActive(!field.IsUnlocked);
    m_fieldItemView->SetSprite(field.ItemNormalSpriteList, field.ItemHugeSpriteList, field.ItemSeasonSpriteList);

    // One of the two groups is shown at a time, depending on whether a party is there.
    m_selectGO->SetActive(!field.OnConquestParty);
    m_onConquestGO->SetActive(bool(field.OnConquestParty));
    if (field.OnConquestParty) {
        m_onConquestPartyIdText->SetText(Format(LocalizationKeys::SWORD::TEXT::PARTY_FORMAT_NAME,
                                                LocalizeStringUtil::MakeNumeralText(field.OnConquestParty->PartyId)));
    }
    // Allows a new announcement: if the party is still complete after this call, update reports it
    // once more.
    m_isOnConquestRemainTimeDone = false;
}

void ConquestFieldItemView::SetSelectFrame(bool inIsSelected)
{
    m_button->SetInteractable(m_fieldData->IsUnlocked && !inIsSelected);
    m_selectedGO->SetActive(inIsSelected);
    // The badge of a limited destination gives way while the card is selected.
    m_limitedBadgeGO->SetActive(m_fieldData->IsLimited && !inIsSelected);
}

void ConquestFieldItemView::update()
{
    // There is nothing to count before the first UpdateData or while the destination is free.
    if (!m_fieldData || !m_fieldData->OnConquestParty)
        return;
    const PartyBaseData& party = *m_fieldData->OnConquestParty;
    m_onConquestReaminingTimeText->SetText(party.GetConquestRemainingTimeText());
    // The completion test must come first: the exchange sets the flag whenever it runs, so in the
    // other order the first update would use it up and the end would never be sent.
    if (party.IsConquestStatusComplete() && !std::exchange(m_isOnConquestRemainTimeDone, true))
        m_updateRemainTimeSubject.Send(m_fieldData->FieldId);
}

}
