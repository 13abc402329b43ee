/*
 * Runs the tab in which the player picks swords and dismantles them. The selection lives in
 * m_dismantleData, which this view shares with the list: buttons and rows change it, and its
 * observable leads to showChoice. Confirming goes through a popup to the server request, after
 * which the player's records are brought in line. SetForgeData comes first because it makes the
 * selection, then SetAssetLoad, then Initialize, which subscribes to it.
 */
#include "Scripts/Scenes/Forge/Dismantle/DismantleSwordTabView.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Swords/ForgeApiRepository.h"
#include "Scripts/Common/Recipes/DismantleEffect.h"
#include "Scripts/Common/SwordLists/SelectDetail/SwordSelectDetailPopup.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Forge/Dismantle/ScrollviewDismantleSword.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(DismantleSwordTabView, m_cancelAllButton, m_selectAllButton, m_dismantleButton, m_selectNumText, m_selectMaxText,
     m_lockFilterToggle, m_scrollview)

constexpr int DISMANTLE_SOUND = 25;

void DismantleSwordTabView::SetForgeData(Shared<ForgeData> inForgeData)
{
    m_forgeData = std::move(inForgeData);
    // Each call starts an empty selection. Initialize subscribes to the object that is present
    // then, so a replacement has to be made before it.
    m_dismantleData = Make<ForgeDismantleData>(m_forgeData->ForgeApi.duty);
    m_scrollview->SetData(m_dismantleData);
}

void DismantleSwordTabView::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    m_scrollview->InitializeData();
    m_scrollview->SetAssetLoad(ioAssetList);
    ioAssetList.emplace_back(AssetPathUtil::GetSEPath(DISMANTLE_SOUND, true), m_dismantleSound);
}

void DismantleSwordTabView::Initialize()
{
    m_selectMaxText->SetText(std::to_string(ForgeDismantleData::SELECT_MAX_AMOUNT));
    m_lockFilterToggle->SetOnWithoutNotify(m_dismantleData->CanDismantleSwordShowCheck);
    m_scrollview->InitializeScrollview();

    // These handlers leave the buttons alone, since the selection reports the change and
    // showChoice sets them from there.
    answer(m_cancelAllButton, [this] { m_dismantleData->ResetSelectSwordList(); });
    answer(m_selectAllButton, [this] { m_scrollview->SetAllSelectSword(); });
    answer(m_dismantleButton, &DismantleSwordTabView::confirmAndDismantle);
    answer(m_dismantleData->SelectSwordObservable(), &DismantleSwordTabView::showChoice);
    // Dismantling ends up here too, because RemoveSwords sets a new count.
    answer(m_forgeData->SwordPossessionNum().Changes(), [this] { m_scrollview->Refill(); });
    answer(m_lockFilterToggle->Changed(), [this](bool isOn) {
        // Set before the refill, which reads the flag for every sword through IsListed.
        m_dismantleData->CanDismantleSwordShowCheck = isOn;
        m_scrollview->Refill();
    });
}

void DismantleSwordTabView::UpdateScrollView() const
{
    showChoice();
    m_scrollview->UpdateScrollview();
}

void DismantleSwordTabView::showChoice() const
{
    const size_t count = m_dismantleData->SelectDismantleSwordList().size();
    m_selectNumText->SetText(std::to_string(count));
    // With none chosen only selecting all is possible, with 30 only cancelling and dismantling,
    // and in between all three.
    m_cancelAllButton->SetInteractable(count > 0);
    m_dismantleButton->SetInteractable(count > 0);
    m_selectAllButton->SetInteractable(!m_dismantleData->IsMaxSelect());
}

Task<> DismantleSwordTabView::confirmAndDismantle(CancellationToken inToken)
{
    const auto arguments = Make<SwordSelectDetailPopup::Arguments>(SwordSelectDetailPopupType::Dismantle,
                                                                   m_dismantleData->SelectDismantleSwordList(),
                                                                   ForgeDismantleData::SELECT_MAX_AMOUNT);
    const Ref<SwordSelectDetailPopup> popup =
        co_await PopupManager::Instance()->Create(PopupInfoConstants::Sword::SELECT_DETAIL, arguments, inToken);
    // On a refusal the selection stays as it was.
    if (!co_await popup->AnswerAsync(inToken))
        co_return;
    MorvekSoundManager::PlaySe(m_dismantleSound);
    co_await dismantle(inToken);
}

Task<> DismantleSwordTabView::dismantle(CancellationToken inToken)
{
    // Held until the coroutine ends, so it also covers the updates after the reply.
    const InputLock lock;
    // This has to be a copy: the getter returns a reference to the list that ResetSelectSwordList
    // empties, and RemoveSwords needs the ids after that.
    const std::vector<int> serialIds = m_dismantleData->SelectDismantleSwordList();
    // The effect is built while the swords are still selected, as only chosen rows collapse.
    const SwordDismantleApi reply = co_await DismantleEffect::PlayDuring(
        m_scrollview->StartDismantleEffect(), ForgeApiRepository::ForgeDismantle(serialIds, inToken),
        [this] { m_scrollview->ResetDismantleEffect(); }, inToken);
    // Emptied before the swords go, so that the refill set off by RemoveSwords finds no selection
    // left.
    m_dismantleData->ResetSelectSwordList();
    m_forgeData->RemoveSwords(serialIds);
    // Comes after RemoveSwords, which adds the swords' items by itself, so the counts in the reply
    // have the last word.
    UserItemDataManager::SetItemNums(reply.item);
    PlayerData::Current().UpdateResourceNum(*reply.resource);
}

}
