/*
 * Switches the forge between slots, recipe and dismantling, and keeps the strip above in step.
 * Each change of tab passes through activeTabView, which shows one view, hides the other two and
 * sets the bar, the link and the mileage display. The sword count and the points follow observable
 * values in the shared ForgeData, while the maximum is read again on request.
 */
#include "Scripts/Scenes/Forge/ForgeBoard.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Forge/Dismantle/DismantleSwordTabView.h"
#include "Scripts/Scenes/Forge/Recipe/ConsumeResourcesTabView.h"
#include "Scripts/Scenes/Forge/Recipe/ForgeMileage.h"
#include "Scripts/Scenes/Forge/Slots/ForgeStateTabView.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(ForgeBoard, m_morvekHeader, m_morvekTab, m_forgeTab, m_forgeStateTabView, m_consumeResourcesTabView,
     m_dismantleSwordTabView, m_swordNumText, m_maxSwordText, m_headerMileagePoint)

constexpr int FORGE_BUTTON = 0, DISMANTLE_BUTTON = 1;

void ForgeBoard::SetForgeData(Shared<ForgeData> inForgeData)
{
    // Two of the views get the data here because they need it for queuing assets; the slots get it
    // in Initialize.
    m_forgeData = std::move(inForgeData);
    m_consumeResourcesTabView->SetForgeData(m_forgeData);
    m_dismantleSwordTabView->SetForgeData(m_forgeData);
}

void ForgeBoard::SetAssetList(std::vector<Asset>& ioAssetList) const
{
    m_consumeResourcesTabView->SetAssetLoad(ioAssetList);
    m_dismantleSwordTabView->SetAssetLoad(ioAssetList);
}

void ForgeBoard::Initialize()
{
    m_forgeStateTabView->Initialize(m_forgeData);
    m_consumeResourcesTabView->Initialize([this] { activeForgeStateTab(); });
    m_dismantleSwordTabView->Initialize();
    initializeHeader();

    m_morvekTab->SetSelectedStatusWithoutNotify(FORGE_BUTTON);
    // All views have to be initialized by now, since showing one tab also refreshes the other two.
    activeForgeStateTab();
    answer(m_morvekTab->OnPressTabButtonObservable(),
           [this](int button) { button == FORGE_BUTTON ? activeForgeStateTab() : activeDismantleSwordTab(); });
    // The bar says nothing of the button that is selected, and from a recipe that one leads back to the slots.
    answer(m_forgeTab, [this] {
        if (m_selfTabType == TabType::ConsumeResources)
            activeForgeStateTab();
    });
    answer(m_forgeStateTabView->ShowConsumeResourceObservable(), &ForgeBoard::setConsumableTab);
}

void ForgeBoard::initializeHeader()
{
    showMaxSword();
    m_forgeData->SwordPossessionNum().Subscribe(
        *this, [this](int count) { m_swordNumText->SetText(StringExtensions::ToComma(count)); });
    // Outside an event there is no subscription, and activeTabView keeps the display hidden.
    if (m_forgeData->IsMileageEvent())
        m_forgeData->MileagePoint.Subscribe(*this,
                                            [this](int point) { m_headerMileagePoint->Set(*m_forgeData, point); });
}

void ForgeBoard::showMaxSword() const
{
    m_maxSwordText->SetText(StringExtensions::ToComma(PlayerData::Current().MaxSword));
}

// Slots also finish while another tab is shown.
void ForgeBoard::update() { m_forgeStateTabView->UpdateSlots(); }

ForgeBoard::Place ForgeBoard::CurrentPlace() const
{
    const Shared<ForgeFrameData>& slot = m_forgeData->SelectedForgeFrameData;
    // Plain values, so the result can outlive this board. Without a selected slot the index is 0.
    return {m_selfTabType, m_isInMultiple, slot ? slot->SlotIndex : 0};
}

void ForgeBoard::ReturnTo(Place inPlace)
{
    // The slots need no branch, as Initialize already shows them. A recipe is opened through the
    // slot view, because a slot has to be selected for it.
    if (inPlace.InitTab == TabType::DismantleSword)
        activeDismantleSwordTab();
    else if (inPlace.InitTab == TabType::ConsumeResources)
        m_forgeStateTabView->SelectSlot(inPlace.SelectSlotIndex, inPlace.IsMultiple);
}

void ForgeBoard::UpdateContent() const
{
    showMaxSword();
    m_forgeStateTabView->UpdateContent();
    m_consumeResourcesTabView->UpdateContent();
}

void ForgeBoard::activeForgeStateTab()
{
    activeTabView(TabType::ForgeState);
    m_forgeStateTabView->UpdateContent();
    // The slots are where going back leads, so no step back may remain from a recipe.
    MorvekHistoryManager::ClearAction();
}

void ForgeBoard::setConsumableTab(bool inIsMultiple)
{
    // Kept for CurrentPlace, which reports it together with the tab.
    m_isInMultiple = inIsMultiple;
    activeTabView(TabType::ConsumeResources);
    // Has to follow activeTabView, which resets the recipe's view and would undo what is set up
    // here.
    m_consumeResourcesTabView->SetConsumableResourcesUI(inIsMultiple);
    // Going back from a recipe leads to the slots, just as the forge button does.
    MorvekHistoryManager::PushAction([self = Ref(this)] { self->activeForgeStateTab(); });
}

void ForgeBoard::activeDismantleSwordTab() { activeTabView(TabType::DismantleSword); }

void ForgeBoard::activeTabView(TabType inTab)
{
    m_selfTabType = inTab;
    const bool isDismantling = inTab == TabType::DismantleSword;
    m_forgeStateTabView->GetGameObject().SetActive(inTab == TabType::ForgeState);
    m_consumeResourcesTabView->GetGameObject().SetActive(inTab == TabType::ConsumeResources);
    m_dismantleSwordTabView->GetGameObject().SetActive(isDismantling);
    // Three tabs share two buttons: a recipe counts as forging. Setting the bar without notice
    // keeps it from calling back into this method.
    m_morvekTab->SetSelectedStatusWithoutNotify(isDismantling ? DISMANTLE_BUTTON : FORGE_BUTTON);

    using Links = LinkParams::Forge;
    const bool isMileageEvent = m_forgeData->IsMileageEvent();
    m_headerMileagePoint->GetGameObject().SetActive(isMileageEvent && !isDismantling);
    // Dismantling takes precedence: during an event its tab still links to its own page, and the
    // other two to the event's.
    m_morvekHeader->OrientationButton().SetLink(isDismantling        ? Links::Dismatling
                                                    : isMileageEvent ? Links::MileageEvent
                                                                     : Links::Info);
    // Both run on every change, whichever tab is shown, so the recipe's view is reset on leaving
    // as well as on entering.
    m_dismantleSwordTabView->UpdateScrollView();
    m_consumeResourcesTabView->ResetUI();
}

}
