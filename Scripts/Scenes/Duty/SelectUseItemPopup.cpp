/*
 * Lets the player tick which of two field items go into the next shift, and answers with both
 * ticks at once. The popup fills its two rows from the choice it was opened with. From then on the
 * ticks live in the rows' toggles and are read back when the decide button is pressed.
 */
#include "Scripts/Scenes/Duty/SelectUseItemPopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Items/ItemIconHorizontal.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(SelectUseItemContent, m_itemIconHorizontal, m_selectToggle)
VIEW(SelectUseItemPopup, m_decideButton, m_gotoShopButton, m_compostContent, m_fertilizerContent)

std::vector<int> DutyItemChoice::ItemIds() const
{
    // With both flags false the list is empty; with both true, compost comes first.
    std::vector<int> ids;
    if (UseCompost)
        ids.push_back(ItemData::ID_COMPOST);
    if (UseFertilizer)
        ids.push_back(ItemData::ID_SPECIAL_FERTILIZER);
    return ids;
}

void SelectUseItemContent::Initialize(int inItemId, bool inIsOn)
{
    const UserItemData item = UserItemDataManager::GetItem(inItemId);
    m_itemIconHorizontal->SetBeforeAfter(ItemIconHorizontalData(item, 1, false, std::string()), false);
    m_itemIconHorizontal->SetShowAfter(inIsOn);
    // Set silently, since the icon was brought into line just above; the handler below serves
    // later ticks.
    m_selectToggle->SetOnWithoutNotify(inIsOn);
    // The box is locked at a stock of 0.
    m_selectToggle->SetEnable(item.Num > 0);
    answer(m_selectToggle->Changed(), [this](bool isOn) { m_itemIconHorizontal->SetShowAfter(isOn); });
}

bool SelectUseItemContent::IsOn() const { return m_selectToggle->IsOn(); }

Task<> SelectUseItemPopup::onInitialize(Shared<SelectUseItemPopupArguments> inArguments, CancellationToken)
{
    m_compostContent->Initialize(ItemData::ID_COMPOST, inArguments->Choice.UseCompost);
    m_fertilizerContent->Initialize(ItemData::ID_SPECIAL_FERTILIZER, inArguments->Choice.UseFertilizer);
    // One of the two items in stock is enough to decide.
    m_decideButton->SetInteractable(UserItemDataManager::CheckHasItem(ItemData::ID_COMPOST)
                                    || UserItemDataManager::CheckHasItem(ItemData::ID_SPECIAL_FERTILIZER));
    answer(m_decideButton, [this] { closeWith({m_compostContent->IsOn(), m_fertilizerContent->IsOn()}); });
    // This way out calls no closeWith, so it hands back no ticks.
    answer(m_gotoShopButton, [] { MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Shop, {}, true); });
    return {};
}

}
