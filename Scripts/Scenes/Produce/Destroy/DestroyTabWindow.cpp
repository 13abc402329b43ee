/*
 * Lets the player choose pieces from a list, shows what they would yield, and dismantles them
 * after a confirmation. The list and this window share one ProduceEquipData, which holds the
 * selection. The list reports each change of it, and showChoice redraws the amounts and buttons
 * from the data. After the server's reply the pieces leave the data, and the list goes back to its
 * start.
 */
#include "Scripts/Scenes/Produce/Destroy/DestroyTabWindow.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Swords/ProduceApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Recipes/DismantleEffect.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Produce/Destroy/ScrollviewProduceChangeEquip.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(DestroyTabWindow, m_scrollviewProduceChangeEquip, m_destroyButton, m_deselectAllButton, m_changeButton,
     m_resourceTexts)

void DestroyTabWindow::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    SwordInfoSprite::Current().SetStatusEquip(ioAssetList);
}

void DestroyTabWindow::Initialize(Shared<ProduceEquipData> inData)
{
    m_produceEquipData = std::move(inData);
    ScrollviewProduceChangeEquip& list = *m_scrollviewProduceChangeEquip;
    // Listening starts before the list is filled, so a change reported during its setup already
    // reaches the labels. The data must be set before InitializeScrollview, since sorting resets
    // the selection in it.
    answer(list.SelectStateUpdateObservable(), &DestroyTabWindow::showChoice);
    list.SetData(m_produceEquipData);
    list.InitializeScrollview();

    answer(m_produceEquipData->EquipUpdateObservable(), [&list] { list.ScrollUpdate(); });
    answer(m_deselectAllButton, [&list] { list.SetReset(); });
    answer(m_changeButton, [&list] { list.ChangeResourceWindow(); });
    answer(m_destroyButton, &DestroyTabWindow::confirmAndDestroy);
}

void DestroyTabWindow::ChangeTab() const { m_scrollviewProduceChangeEquip->ScrollUpdate(); }

void DestroyTabWindow::showChoice() const
{
    // The amounts come in the order of the labels, and a 0 is shown as a hyphen. There must be a
    // label for each amount, or at() throws.
    for (size_t type = 0; const int amount : m_produceEquipData->GetSelectResourceInfo())
        m_resourceTexts.at(type++)->SetText(
            amount != 0 ? std::to_string(amount) : std::string(LocalizationKeys::COMMON::TEXT::DOUBLE_BYTES_HYPHEN));
    m_destroyButton->SetInteractable(m_produceEquipData->HasSelect());
    m_deselectAllButton->SetInteractable(m_produceEquipData->HasSelect());
}

Task<> DestroyTabWindow::confirmAndDestroy(CancellationToken inToken)
{
    using namespace LocalizationKeys::SCENE::PRODUCE;
    if (!co_await CommonPopupManager::Instance()->Ask(
            CommonPopupData(TAB_DISMANTLE, DISMANTLE_CONFIRM, CommonPopupType::YesNo), inToken))
        co_return;

    // Taken after the question, whose buttons need input, and held until the list has been put
    // back.
    const InputLock lock;
    ScrollviewProduceChangeEquip& list = *m_scrollviewProduceChangeEquip;
    // The rows' effect accompanies the request, and the serial ids are read from the selection
    // here, before it is emptied below. If the request throws, the lines after it don't run and
    // the pieces stay in the data.
    co_await DismantleEffect::PlayDuring(
        list.GetDismantleSequence(),
        ProduceApiRepository::Destroy(m_produceEquipData->GetSelectSerialIdList(), inToken),
        [list = Ref(&list)] { list->ResetEffect(); }, inToken);
    m_produceEquipData->RemoveSelected();
    // The rows have changed, so the list returns to its first slot and the rows leave the resource
    // display.
    list.GoToSlot(0);
    list.SetResourceWindow(false);
}

}
