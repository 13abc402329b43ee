/*
 * Runs a popup in which the player picks a recovery item and uses it on one sword or on the whole
 * party. ShowPopup keeps the arguments, fetches the items and turns on the first toggle, which
 * leads through chooseItem to updateConfirmItem, where the use buttons are set. A press goes
 * through executeAllRecover or executeSingleRecover to executeSwordRecover, which sends the
 * request, books the reply and calls the owner back. These steps share m_selectedItem; showItem
 * and the recovery steps read it unchecked, so they need a chosen item. Initialize must come
 * before the first ShowPopup, since it connects the buttons.
 */
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupViewer.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Trade/ItemApiRepository.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Battle/Members/MemberStatus.h"
#include "Scripts/Common/Purchase/PopupUseItem.h"
#include "Scripts/Common/Purchase/PurchaseConfirmPopupManager.h"
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupItem.h"
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupMember.h"
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupParty.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Sortie/SwordInfo.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Records/Trade/ItemApi.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(SwordRecoverPopupViewer, m_partyClass, m_itemConfirmClass, m_itemsGround, m_itemListParentToggleGroup,
     m_itemClassPrefab, m_popupCloseBtn, m_noItemWarningText, m_foodText, m_window)

namespace {

// With no path there is nothing to load, so the caller gets an empty task to await.
Task<> playVoice(int inSwordId, int inCategory)
{
    const std::string path = VoicePathUtil::GetVoicePath(VoicePathUtil::FORMATION, inSwordId, inCategory, 1);
    return path.empty() ? Task<>() : MorvekSoundManager::LoadAndPlayVoice(path, {}, true);
}

// Of the one who speaks for all.
Task<> playMealVoice(int inItemId, int inSwordId)
{
    // Only these two meals have a line for the whole party; any other item falls through to the
    // empty task.
    if (inItemId == ItemData::ID_LUNCH_BOX_)
        return playVoice(inSwordId, VoiceCategory::FORMATION_RECOVERY_BIG_ALL);
    if (inItemId == ItemData::ID_GORGEOUS_LUNCH_BOX)
        return playVoice(inSwordId, VoiceCategory::FORMATION_RECOVERY_MAX_ALL);
    return {};
}

}

Task<> SwordRecoverPopupViewer::Initialize(CancellationToken inToken)
{
    m_itemConfirmClass->Setup({});
    answer(m_itemConfirmClass->OnClickUseItemButtonObservable(), &SwordRecoverPopupViewer::executeAllRecover);
    for (const Ref<SwordRecoverPopupMember>& member : m_partyClass->Members) {
        // The lambda holds its own member, so each button recovers the sword of its own row.
        answer(member->UseBtn, [this, member](CancellationToken token) { return executeSingleRecover(member, token); });
    }
    answer(m_popupCloseBtn, &SwordRecoverPopupViewer::close);
    answer(PurchaseConfirmPopupManager::Instance()->PurchaseObservable(), [this] {
        // A purchase can change the count while the popup is open. A hidden popup can ignore it,
        // because ShowPopup sets the buttons anew.
        if (GetGameObject().IsActive())
            updateConfirmItem();
    });

    std::vector<Asset> assets;
    MemberStatus::SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

Task<> SwordRecoverPopupViewer::initializeItemList(CancellationToken inToken)
{
    // The selection and the list are emptied before the request is awaited, so nothing can reach a
    // destroyed entry during the wait.
    m_selectedItem = nullptr;
    for (const Ref<SwordRecoverPopupItem>& item : std::exchange(m_itemList, {}))
        Destroy(&item->GetGameObject());
    const ItemGetListApi reply = co_await ItemApiRepository::GetList(m_arguments->SpecialItemIdList, inToken);
    m_itemsGround->SetActive(!reply.item.IsEmpty());
    m_itemConfirmClass->GetGameObject().SetActive(!reply.item.IsEmpty());
    m_noItemWarningText->GetGameObject().SetActive(reply.item.IsEmpty());

    std::vector<Asset> icons;
    for (const auto& [id, item] : reply.item)
        CommonItemManager::Instance()->AddCommonItemBundles(icons, item.consumable_id, ItemType::CONSUMABLES,
                                                            SizeCategory::L);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(icons), inToken);
    for (const auto& [id, item] : reply.item) {
        // The count from the reply is stored before the entry is set up.
        UserItemDataManager::SetItemNum(item.consumable_id, item.num);
        const Ref<SwordRecoverPopupItem> choice =
            Clone(*m_itemClassPrefab, &m_itemListParentToggleGroup->GetGameObject())
                .GetComponent<SwordRecoverPopupItem>();
        choice->Initialize(item.consumable_id, item.is_shop);
        choice->SelectToggle->SetGroup(m_itemListParentToggleGroup);
        // Changing the choice also turns the former toggle off; that event is passed over, so one
        // tap leads to one chooseItem.
        answer(choice->SelectToggle->Changed(), [this, choice](bool isOn) {
            if (isOn)
                chooseItem(choice);
        });
        m_itemList.push_back(choice);
    }
}

Task<> SwordRecoverPopupViewer::ShowPopup(Shared<SwordRecoverPopupArguments> inArguments, CancellationToken inToken)
{
    // Must come first: initializeItemList takes the item ids from here.
    m_arguments = inArguments;
    co_await initializeItemList(inToken);
    m_partyClass->UpdatePartyStatus(inArguments->PartyId);
    GetGameObject().SetActive(true);
    // With items, the toggle's change event reaches updateConfirmItem through chooseItem. An empty
    // list has no toggle to do so, and the buttons must be set directly.
    if (m_itemList.empty()) {
        updateConfirmItem();
    } else {
        m_itemListParentToggleGroup->SetAllOff(false);
        m_itemList.front()->SelectToggle->SetOn(true);
    }
    co_await m_window->Show(inToken);
}

void SwordRecoverPopupViewer::chooseItem(const Ref<SwordRecoverPopupItem>& inItem)
{
    m_selectedItem = inItem;
    for (const Ref<SwordRecoverPopupItem>& item : m_itemList)
        item->SelectToggle->SetInteractable(item != inItem); // the chosen one can't be tapped off
    updateConfirmItem();
}

// With as many as are left. No button uses it yet.
void SwordRecoverPopupViewer::showItem()
{
    // Leaves the use buttons off. updateConfirmItem turns the fitting ones on afterwards, while
    // executeSwordRecover calls this alone, so that they stay off until the recovery has been
    // played.
    const UserItemData item = m_selectedItem->Item();
    m_itemConfirmClass->InitializeView(item.ItemId, m_selectedItem->IsShop);
    m_itemConfirmClass->ChangeUseBtnInteractable(false);
    // An item for one sword is used from the members' own buttons, so the common one is hidden.
    if (item.EffectRange() == ItemData::EffectRange::SINGLE)
        m_itemConfirmClass->ChangeUseBtnSetActive(false);
    m_partyClass->ResetMemberListUseBtnActive();
}

void SwordRecoverPopupViewer::updateConfirmItem()
{
    if (!m_selectedItem) {
        m_foodText->GetGameObject().SetActive(false);
        return m_partyClass->ResetMemberListUseBtnActive();
    }
    showItem();
    const UserItemData item = m_selectedItem->Item();
    const bool isFood = item.EffectType() == ItemData::EffectType::FATIGUE;
    const bool isForOne = item.EffectRange() == ItemData::EffectRange::SINGLE;
    // Food for one counts as helpful here, since each member is judged below. Food for all asks
    // the party with its value, an HP item asks whether HP can be recovered, and any other effect
    // gives false.
    const bool helps = isFood
        ? isForOne || m_partyClass->CheckCanFatigueRecover(item.Value())
        : item.EffectType() == ItemData::EffectType::HP && m_partyClass->CheckIsRecoverByHpItems();
    m_foodText->GetGameObject().SetActive(isFood);
    m_partyClass->ShowFatigue(isFood && helps ? item.Value() : 0);
    // For the party both conditions must hold: 2 items left and a party in need enable the button,
    // 0 items left or nobody in need keep it off.
    if (isForOne)
        m_partyClass->CheckMemberListUseBtnActive(item.Num, item.Value());
    else
        m_itemConfirmClass->ChangeUseBtnInteractable(item.Num > 0 && helps);
}

Task<> SwordRecoverPopupViewer::executeAllRecover(CancellationToken inToken)
{
    // Lives until the coroutine ends, so input stays locked through the request, the voice and the
    // animation.
    const InputLock lock;
    const UserItemData item = m_selectedItem->Item();
    co_await executeSwordRecover(m_arguments->PartyId.FromOne(), inToken);
    if (item.EffectType() == ItemData::EffectType::FATIGUE) {
        co_await playMealVoice(item.ItemId, m_partyClass->Members.front()->Sword().SwordId);
        co_await m_partyClass->PlayFatigueRecovery(inToken);
    } else {
        co_await m_partyClass->PlayHpRecovery(inToken);
    }
    // The party has changed, so whether a further item helps is worked out again and the buttons
    // return.
    updateConfirmItem();
}

Task<> SwordRecoverPopupViewer::executeSingleRecover(Ref<SwordRecoverPopupMember> inMember, CancellationToken inToken)
{
    const InputLock lock;
    const int itemId = m_selectedItem->Item().ItemId;
    co_await executeSwordRecover(inMember->Sword().SerialId, inToken);
    if (!ItemData::IsNotPlayVoiceItem(itemId))
        co_await playVoice(inMember->Sword().SwordId, VoiceCategory::FORMATION_RECOVERY);
    co_await inMember->PlayFatigueRecovery(inToken);
    updateConfirmItem();
}

// The target is a party number, counted from one, when all recover, and a sword's serial id when
// one does. The item alone tells the two apart.
Task<> SwordRecoverPopupViewer::executeSwordRecover(int inTargetId, CancellationToken inToken)
{
    const int itemId = m_selectedItem->Item().ItemId;
    // The two requests return different reply types, which is why book is a template; it needs
    // only their sword and equip fields.
    if (CurrentSortie::IsOnMap())
        book(co_await ItemApiRepository::SallyRecover(inTargetId, itemId, inToken));
    else
        book(co_await ItemApiRepository::Recover(inTargetId, itemId, inToken));
    showItem();
    if (m_arguments->RecoverCallback)
        m_arguments->RecoverCallback();
}

void SwordRecoverPopupViewer::book(const auto& inReply) const
{
    // HP brings the swords in the reply back from the defeated. Food leaves that list as it is,
    // though both kinds update the store below.
    if (m_selectedItem->Item().EffectType() == ItemData::EffectType::HP) {
        for (const auto& [serialId, sword] : inReply.sword)
            CurrentSortie::RemoveDefeated(serialId);
    }
    CurrentSortie::Store().UpdateRecovered({}, inReply.sword, inReply.equip);
}

Task<> SwordRecoverPopupViewer::close(CancellationToken inToken)
{
    MorvekSoundManager::StopAllVoices();
    {
        // The inner block frees the input before the close signal goes out, so whoever answers it
        // is not held up by this lock.
        const InputLock lock;
        co_await m_window->Hide(inToken);
    }
    GetGameObject().SetActive(false);
    m_closeSubject.Send();
}

}
