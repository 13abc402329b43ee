/*
 * Builds the question that precedes a sortie and turns the player's ticks into one item id.
 * onInitialize loads the icons, makes a row for each item, sets the texts, and calls updateView
 * last, so that derived popups find the rows in place. Ticks run through the virtual
 * onItemSelectChanged into m_selectItemList, which onDecision reads when the button is pressed.
 */
#include "Scripts/Scenes/QuestTop/Popups/AbstractStartQuestConfirmPopup.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Scenes/QuestTop/Popups/StartQuestItemUseToggle.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetContainerExtension.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadControllerExtension.h"

namespace Morvek {

VIEW(AbstractStartQuestConfirmPopup, m_titleText, m_decisionButton, m_messageText, m_shopButton, m_itemToggleGroup,
     m_itemParentGO, m_itemPrefabGO)

void AbstractStartQuestConfirmPopup::onAwake()
{
    answer(m_decisionButton, &AbstractStartQuestConfirmPopup::onDecision);
}

void AbstractStartQuestConfirmPopup::onDestroy() { m_assetController->Dispose(); }

Task<> AbstractStartQuestConfirmPopup::onInitialize(Shared<AbstractArguments> inArguments, CancellationToken inToken)
{
    // The rows take their icons from the asset controller, so loading has to end before the first
    // row is made.
    co_await loadAssets(inToken);
    for (const int itemId : inArguments->ItemList)
        createItemToggle(itemId);
    m_messageText->SetText(inArguments->Message);
    m_shopButton->SetActive(inArguments->IsShopButtonActive);
    updateView();
}

Task<> AbstractStartQuestConfirmPopup::loadAssets(CancellationToken inToken)
{
    m_assetController->Initialize();
    for (const int itemId : m_arguments->ItemList)
        AssetLoadControllerExtension::RegisterItemIconSprite(*m_assetController, itemId, ItemType::CONSUMABLES,
                                                             SizeCategory::L);
    return m_assetController->Load(std::move(inToken));
}

void AbstractStartQuestConfirmPopup::createItemToggle(int inItemId)
{
    auto& row = *ObjectUtil::InstantiatePrefabToObject<StartQuestItemUseToggle>(*m_itemPrefabGO, *m_itemParentGO);
    // Type and size have to match those registered in loadAssets, or a different icon is asked for
    // than was loaded.
    Sprite* const icon = AssetContainerExtension::GetItemIconSprite(*m_assetController, inItemId, ItemType::CONSUMABLES,
                                                                    SizeCategory::L);
    row.Initialize(m_itemToggleGroup.Get());
    row.SetItem(inItemId, icon, canUseItems());
    // The id is captured by value because the row answers long after this call has returned. The
    // handler is virtual, so a derived popup can step in.
    answer(row.UseToggleOnValueChangedObservable(),
           [this, inItemId](bool isOn) { onItemSelectChanged(inItemId, isOn); });
}

void AbstractStartQuestConfirmPopup::onItemSelectChanged(int inItemId, bool inIsOn)
{
    // Erasing first keeps an id from standing in the list twice. Ticking 5 and then 7 gives {5, 7}
    // and the answer 5; unticking 5 leaves 7, and ticking 5 again gives {7, 5}, so the answer
    // stays 7.
    std::erase(m_selectItemList, inItemId);
    if (inIsOn)
        m_selectItemList.push_back(inItemId);
}

void AbstractStartQuestConfirmPopup::onDecision()
{
    // The id is read once, so the popup's answer and the one sent to observers agree. It is 0
    // without a tick, and nothing is sent when closeWith returns false.
    if (const int itemId = selectedItemId(); closeWith(itemId))
        m_onDecisionSubject.Send(itemId);
}

}
