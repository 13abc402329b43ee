/*
 * Links the panel's buttons to their screens and keeps its contents up to date. Initialize numbers
 * the conquest, repair and forge rows once, after which those rows look up their own records. The
 * duty rows hold no number: update hands them their sword names each frame, along with the duty
 * status and the marks on the repair and forge links.
 */
#include "Scripts/Scenes/Home/Interface/HomeSituationPanel.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Player/Slots/DutySituationManager.h"
#include "Scripts/Player/Slots/ForgeSituationManager.h"
#include "Scripts/Player/Slots/RepairSituationManager.h"
#include "Scripts/Scenes/Home/HomeLinks.h"
#include "Scripts/Scenes/Home/Interface/HomeSituationRows.h"
#include "Scripts/Widgets/Buttons/MorvekTabButton.h"

namespace Morvek {

VIEW(HomeSituationPanel, m_visibleAnimator, m_closeButton, m_conquestLinkButton, m_conquestSituationArray,
     m_repairLinkButton, m_homeRepairSituationArray, m_dutyLinkButton, m_dutyStatusText, m_homeDutySituationArray,
     m_forgeLinkButton, m_forgeSituationArray)

namespace {

template<class Row>
void numberRows(const std::vector<Ref<Row>>& inRows)
{
    // Counting starts at 1, since a row takes 0 to mean that it has no number yet and skips its
    // update.
    int number = 0;
    for (const Ref<Row>& row : inRows)
        row->Initialize(++number);
}

}

void HomeSituationPanel::awake()
{
    // The scene is captured by value because the handler runs after awake has returned.
    const auto link = [this](Ref<MorvekTabButton> button, MorvekScene scene) {
        answer(button, [scene] { HomeLinks::GoTo(scene); });
    };
    answer(m_conquestLinkButton, [](CancellationToken token) { return HomeLinks::GoToConquest(token); });
    link(m_repairLinkButton, MorvekScene::Repair);
    link(m_dutyLinkButton, MorvekScene::Duty);
    link(m_forgeLinkButton, MorvekScene::Forge);
}

void HomeSituationPanel::Initialize()
{
    numberRows(m_conquestSituationArray);
    numberRows(m_homeRepairSituationArray);
    numberRows(m_forgeSituationArray);
}

void HomeSituationPanel::update()
{
    m_repairLinkButton->SetNewArrivalMarkVisible(RepairSituationManager::GetFinishedCount() > 0);
    m_forgeLinkButton->SetNewArrivalMarkVisible(ForgeSituationManager::GetFinishedCount() > 0);

    m_dutyStatusText->SetText(HomeDutySituation::StatusText());
    const DutySituationManager::SwordNames& names = DutySituationManager::SwordArray();
    // Two neighbouring names belong to one duty: row 0 takes names 0 and 1, row 2 takes 4 and 5.
    // The list must hold two names for each row.
    for (size_t duty = 0; duty < m_homeDutySituationArray.size(); ++duty)
        m_homeDutySituationArray[duty]->Initialize(names.at(2 * duty), names.at(2 * duty + 1));
}

Task<> HomeSituationPanel::Show(CancellationToken inToken) { return m_visibleAnimator->Show(inToken); }
Task<> HomeSituationPanel::Hide(CancellationToken inToken) { return m_visibleAnimator->Hide(inToken); }
const Observable<Unit>& HomeSituationPanel::OnCloseButtonClickObservable() const { return m_closeButton->Clicked(); }

}
