/*
 * Fills the confirmation popup from its model and closes it with an answer when the player agrees.
 * The data is made first, so an unknown serial id throws before any text has changed.
 */
#include "Scripts/Common/SwordLists/SelectDetail/SwordSelectDetailPopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/SwordLists/SelectDetail/SwordSelectDetailScrollView.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Widgets/IconWarningMessage.h"
#include "Scripts/Widgets/Items/AmountCurAndMaxContent.h"

namespace Morvek {

VIEW(SwordSelectDetailPopup, m_titleText, m_descriptionText, m_warning, m_okButton, m_scrollView, m_amount)

void SwordSelectDetailPopup::onAwake()
{
    answer(m_okButton, [this] {
        // The event depends on closeWith succeeding, so a press that it turns down sends nothing.
        if (closeWith({}))
            m_onDecideSubject.Send();
    });
}

Task<> SwordSelectDetailPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken inToken)
{
    SwordSelectDetailPopupData data =
        SwordSelectDetailPopupModel::CreateData(inArguments->Type, inArguments->SerialIdList, inArguments->Max);
    // Must precede the move of SwordList below, from which SelectCount takes its number: three
    // swords with a Max of 10 give 3 and 10.
    m_amount->SetCurAndMax(data.SelectCount(), data.Max);
    m_titleText->SetText(data.Title);
    m_descriptionText->SetText(data.Description);
    m_warning->SetText(data.Warning);
    m_warning->SetActive(!data.Warning.empty());
    co_await m_scrollView->Initialize(std::move(data.SwordList), inToken);
    m_scrollView->SetupScrollView();
}

}
