/*
 * Shows what the player owns by category and opens koban boxes from the list. onAwake connects the
 * tabs, the rows and the shop button, and onInitialize fetches the items, builds m_data and sets
 * the starting tab. showList copies one category into m_shownItems, and the rows find their items
 * there by index. Using a box updates m_data and goes through showList again, and onClose reports
 * the koban if needed.
 */
#include "Scripts/Scenes/Possession/PossessionPopup.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Account/UserApiRepository.h"
#include "Scripts/Api/Repository/Trade/ItemApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Account/UserApi.h"
#include "Scripts/Records/Trade/ItemApi.h"
#include "Scripts/Scenes/Possession/PossessionPopupScrollViewItem.h"
#include "Scripts/Scenes/Possession/PossessionUseItemResultPopup.h"
#include "Scripts/System/Arguments/ShopSceneArguments.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncSpriteLoadController.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(PossessionPopup, m_categoryTab, m_scrollView, m_emptyWarning, m_kobanText, m_shopButton)

namespace Terms = LocalizationKeys::POPUP::POSSESSION;

// Both are defined here because the header only declares AsyncSpriteLoadController, and the
// unique_ptr needs the complete type to delete it.
PossessionPopup::PossessionPopup() = default;
PossessionPopup::~PossessionPopup() = default;

void PossessionPopup::onAwake()
{
    using Row = Ref<PossessionPopupScrollViewItem>;
    // Has to exist before a row is refreshed, since that handler dereferences it.
    m_icons = std::make_unique<AsyncSpriteLoadController>();
    answer(m_categoryTab->OnPressTabButtonObservable(), [this](int tab) { showList(CategoryType(tab)); });
    answer(m_shopButton, &PossessionPopup::onGoShop);
    answer(m_scrollView->OnItemObjRefreshObservable(),
           [this](const Row& row) { row->Show(m_shownItems.at(size_t(row->ItemIndex())), *m_icons); });
    answer(m_scrollView->OnItemObjInstantiatedObservable(), [this](const Row& row) {
        // Connected once for each row object. The index is read at the click, not here, so a row
        // that has come to show another item uses that one.
        answer(row->OnClickUseItemObservable(), [this, row](CancellationToken token) {
            return onUseItem(m_shownItems.at(size_t(row->ItemIndex())), token);
        });
    });
}

Task<> PossessionPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken inToken)
{
    // onReady and the lines below read m_arguments without a check, so a popup opened without
    // arguments gets its own.
    if (!inArguments)
        m_arguments = Make<Arguments>(CategoryType::All);
    const UserItemApi reply = co_await UserApiRepository::Item(inToken);
    // Must be filled before a tab is chosen, since showList takes its rows from here.
    m_data = PossessionPopupData(reply.bill, reply.item, reply.equipment);
    m_emptyWarning->SetText(Terms::EMPTY_WARNING);
    m_scrollView->InitializeScrollview();
    m_categoryTab->SetTabActive(int(CategoryType::Walk), MorvekSpecifics::HasWalkTab());
    m_categoryTab->SetSelectedStatus(int(m_arguments->CategoryType));
    showKoban();
}

Task<> PossessionPopup::onReady(CancellationToken)
{
    const int aim = m_arguments->TargetItemId;
    // A target among the boxes stands for whichever box the player has: the list goes to the one
    // with the largest id. Without a box that is 0, and the list stays where it is.
    const int itemId = Contains(PossessionPopupData::RECEIVE_ID_LIST, aim) ? m_data.PossessionKobanBoxId() : aim;
    if (itemId == 0)
        return {};
    const auto row = std::ranges::find(m_shownItems, itemId, &PossessionItemData::ItemId);
    // The third row is slot 2. An item that isn't in the shown category leads to the first slot.
    m_scrollView->GoToSlot(row == m_shownItems.end() ? 0 : int(row - m_shownItems.begin()));
    return {};
}

Task<> PossessionPopup::onClose(bool, CancellationToken)
{
    // A single notice covers all boxes opened here. When the shop scene is being loaded, it shows
    // the new amount by itself, so none is sent.
    if (m_hasUsedKobanBox && !m_isLeavingForShop)
        MorvekEvents::NotifyItemReceived(ItemTypeFlag::Money);
    return {};
}

void PossessionPopup::onDestroy() { m_icons->Dispose(); }

void PossessionPopup::showList(CategoryType inCategory)
{
    // Replaced before the count is set, because refreshed rows look up their items here with at(),
    // which throws on an index past the end.
    m_shownItems = m_data.GetCategory(inCategory);
    m_scrollView->SetItemCount(int(m_shownItems.size()));
    m_scrollView->GoToStart();
    m_emptyWarning->GetGameObject().SetActive(m_shownItems.empty());
}

void PossessionPopup::showKoban() const
{
    m_kobanText->SetText(StringExtensions::ToComma(PlayerData::Current().money));
}

// The server opens all boxes of that kind.
Task<> PossessionPopup::onUseItem(PossessionItemData inItem, CancellationToken inToken)
{
    // Held across each co_await below until the coroutine ends, also when a request throws.
    const InputLock lock;
    const ItemApi reply = co_await ItemApiRepository::Use(inItem.ItemId, inToken);
    // Set after the reply, so a request that throws doesn't count as an opened box.
    m_hasUsedKobanBox = true;
    m_data.UpdateUsedItemData(reply.bill, reply.item);
    showKoban();
    showList(CategoryType(m_categoryTab->ButtonId));

    // inItem still has the count from before the use, which is the number of boxes opened: 3 boxes
    // of 500 koban give 1500. The refreshed rows would no longer tell.
    const int koban = inItem.ItemPossession.Possession * UserItemDataManager::GetItem(inItem.ItemId).Value();
    const std::string description = StringExtensions::ToFormat(Terms::DESCRIPTION_KOBAN_FORMAT, koban);
    co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Possession::USE_ITEM_RESULT,
        Make<PossessionUseItemResultPopup::Arguments>(inItem.ItemId, inItem.ItemType, description), inToken);
}

Task<> PossessionPopup::onGoShop(CancellationToken inToken)
{
    const InputLock lock;
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // In the shop itself no new scene comes that would show the koban anew.
    m_isLeavingForShop = !scenes->CheckIsCurrentScene(MorvekScene::Shop);
    // The flag is set before Close leads to onClose, which reads it. Within the shop it is false,
    // so koban from boxes are still reported there.
    if (m_isLeavingForShop)
        scenes->LoadSceneAssetbundle(MorvekScene::Shop, Make<ShopSceneArguments>(), true);
    else
        co_await Close(inToken);
}

}
