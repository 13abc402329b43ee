/*
 * Runs the supply popup: it obtains items and party data, loads the assets, builds the sword rows,
 * sorts the items into tabs and then redraws on events. The chosen tab decides which SupplyTabData
 * goes to the scroll view, the scroll view reports the selected item, and the sword rows are
 * updated for that item. m_currentTabType and m_fatigueButtonType are the state that the list, the
 * layout and the buttons are derived from. The steps of onInitialize build on one another, so
 * their order matters.
 */
#include "Scripts/Common/Supply/SupplyPopup.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Swords/SupplyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Party/PartyWarningPopup.h"
#include "Scripts/Common/Supply/ScrollviewSupply.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/Items/ConsumableTypeData.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Swords/SupplyApi.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(SupplyPopup, m_swordTemplate, m_morvekTab, m_fatigueMorvekTab, m_listTitleText, m_fatiguePartyButton,
     m_konpeitouSkipButton, m_scrollview, m_shopButtonObject, m_orientationButton, m_sizeLeftContentRT,
     m_sizeRightContentRT, m_sizeArrowContentRT, m_sizeMainDifference, m_sizeArrowDifference, m_sizeBuyButtonDifference)

namespace Terms = LocalizationKeys::POPUP::SUPPLY;

namespace {

constexpr std::string_view SUPPLY_BATTLE_EQUIP = "UI/Scrollview/BattleEquip/SupplyBattleEquipContent";

void setWidth(RectTransform& ioRect, float inWidth) { ioRect.SetSize({inWidth, ioRect.Size().y}); }

}

Task<> SupplyPopup::onInitialize(Shared<SupplyPopupArguments> inArguments, CancellationToken inToken)
{
    // A store given by the opener takes precedence over that of the current sortie, and later
    // updates go to whichever was chosen here.
    m_swordPartyData = inArguments->SwordPartyData ? inArguments->SwordPartyData : &CurrentSortie::Store();
    m_currentTabType = inArguments->TabType;
    m_shopButtonObject->SetActive(!CurrentSortie::IsOnMap());
    m_konpeitouSkipButton->GetGameObject().SetActive(false);
    m_orientationButton->SetLink(LinkParams::Party::UsefulItems);

    // Items handed in by the opener spare the request. Without them the reply also updates the
    // swords, so this has to come before loadAssets, which reads the sword list.
    const Records items = inArguments->SupplyItemDic ? *inArguments->SupplyItemDic : co_await requestItems(inToken);
    co_await loadAssets(items, inToken);
    // The rows are built from templates that loadAssets has loaded, so this can't move above it.
    setupSwords();
    m_scrollview->InitializeScrollview();
    // The widths are measured once, before setLayout first changes them. Measured later, they
    // could already include the wide layout's differences.
    m_leftWidth = m_sizeLeftContentRT->Size().x;
    m_rightWidth = m_sizeRightContentRT->Size().x;
    m_arrowWidth = m_sizeArrowContentRT->Size().x;
    m_buyButtonWidth = m_scrollview->GetBuyButtonStartSize();
    setupResponse(items);
    setupStartStatus();
    // The handlers must be in place before the first showTab, because the scroll view passes on
    // its initial selection as an event. Without them m_currentItemSelected would not be set.
    listen();
    showTab();
}

Task<> SupplyPopup::onClose(bool, CancellationToken)
{
    storeRaisedSword();
    if (m_isSwordUpdateAvailable)
        m_onSupplyCloseWithChangeSubject.Send();
    stopSound();
    return {};
}

Task<SupplyPopup::Records> SupplyPopup::requestItems(CancellationToken inToken)
{
    // The first argument is a sword's serial id or a party's id, and the flag after it tells
    // which.
    const SupplyApi reply = co_await SupplyApiRepository::Supply(
        isSingle() ? m_arguments->CurrentSwordSerialId : m_arguments->CurrentPartyId.FromZero(), isSingle(), inToken);
    // The popup does not listen to the store yet, so the opening request does not count as a
    // change when it closes.
    m_swordPartyData->UpdateData(reply.party, reply.sword, reply.equip);
    co_return reply.item;
}

// Gathers everything into one list and loads it with a single call. The template members are
// filled through entries of that list, so they can't be used until the returned task is done.
Task<> SupplyPopup::loadAssets(Records inItems, CancellationToken inToken)
{
    std::vector<Asset> assets;
    for (const auto& [id, item] : inItems)
        CommonItemManager::Instance()->AddCommonItemBundles(assets, item.consumable_id, ItemType::CONSUMABLES,
                                                            SizeCategory::L);
    SwordInfoSprite& sprites = SwordInfoSprite::Current();
    assets.push_back(CommonAssets::Template(CommonAssets::ICON_AREA, m_saveIconTemplateComponent));
    sprites.SetSwordIconAreaAssetLoad(assets);
    sprites.SetSwordThumbnailAssetLoad(assets);
    assets.push_back(CommonAssets::Template(CommonAssets::THUMBNAIL, m_saveThumbnailTemplateComponent));

    // Only swords that belong to the chosen party, or the one chosen sword, get their icons
    // loaded.
    std::vector<int> faces;
    for (const Shared<SwordBaseData>& sword : m_swordPartyData->SwordList) {
        if (isSingle() ? sword->SerialId == m_arguments->CurrentSwordSerialId
                       : sword->Party() == m_arguments->CurrentPartyId)
            faces.push_back(sword->SwordId);
    }
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(assets, faces, false);
    // Without the Recovery tab this template is not loaded, and setupSwords passes it on as a
    // pointer, unlike the other two.
    if (offers(Tab::Recovery)) {
        sprites.SetStatusEquip(assets);
        EquipIconManager::Instance()->SetAssetLoad(assets, EquipIconSize::Level1);
        assets.push_back(CommonAssets::Template(SUPPLY_BATTLE_EQUIP, m_battleEquipTemplateComponent));
    }
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

void SupplyPopup::setupSwords()
{
    GameObject& first = m_swordTemplate->GetGameObject();
    // The template itself serves as the first row. A party adds clones until there is a row for
    // each slot, while a single sword needs no more.
    m_supplySwordItemList = {m_swordTemplate};
    while (!isSingle() && m_supplySwordItemList.size() < PartyBaseData::SLOT_COUNT)
        m_supplySwordItemList.push_back(Clone(first, first.Parent()).GetComponent<SupplySwordItem>());

    const Shared<SwordBaseData> single =
        isSingle() ? m_swordPartyData->GetSwordBySerialId(m_arguments->CurrentSwordSerialId) : nullptr;
    // A single sword's row starts at the slot it holds in its party, so one in slot 3 is
    // initialized with 3. Party rows count up from 0.
    for (int slot = single ? single->PartySlot : 0; const Ref<SupplySwordItem>& row : m_supplySwordItemList)
        row->Initialize(slot++, *m_saveIconTemplateComponent, *m_saveThumbnailTemplateComponent,
                        m_battleEquipTemplateComponent.Get());
}

void SupplyPopup::setupResponse(const Records& inItems)
{
    m_fatiguePartyData.Title = m_fatigueSingleData.Title = Terms::FATIGUE_TAB_BUTTON.Text();
    m_konpeitouData.Title = LocalizationKeys::COMMON::ITEM::KONPEITO.Text();
    m_recoveryData.Title = Terms::RECOVER_TAB_BUTTON.Text();

    for (const auto& [id, record] : inItems) {
        const auto item = Make<SupplyItem>(
            record,
            CommonItemManager::Instance()->GetItemSprite(record.consumable_id, ItemType::CONSUMABLES, SizeCategory::L));
        switch (record.consumable_type) {
        case ConsumableTypeData::RECOVERY_FATIGUE:
            // An item for all goes to the party list and one for a single sword to the other. An
            // item with a different range is put in neither.
            if (item->ItemData.EffectRange() == ItemData::EffectRange::ALL)
                m_fatiguePartyData.AddItem(item);
            else if (item->ItemData.EffectRange() == ItemData::EffectRange::SINGLE)
                m_fatigueSingleData.AddItem(item);
            break;
        case ConsumableTypeData::RECOVERY_BURNOUT:
            // Burnout items share the list with single fatigue items, and AddItem mixes the two by
            // their order.
            m_fatigueSingleData.AddItem(item);
            break;
        case ConsumableTypeData::EXPERIENCE_BOOST:
            m_konpeitouData.AddItem(item);
            break;
        case ConsumableTypeData::EVENT_HALFWAY:
            m_recoveryData.AddItem(item);
            break;
        }
    }
}

void SupplyPopup::setupStartStatus()
{
    for (const Tab tab : {Tab::Fatigue, Tab::Konpeitou, Tab::Recovery})
        m_morvekTab->SetTabActive(int(tab), offers(tab));
    m_morvekTab->SetSelectedStatusWithoutNotify(int(m_currentTabType));
    // The button index is one below the enum's value, so 1 is subtracted here and added back in
    // listen().
    m_fatigueMorvekTab->SetSelectedStatusWithoutNotify(int(m_fatigueButtonType) - 1);
}

bool SupplyPopup::offers(Tab inTab) const
{
    using enum SupplyPopupArguments::StartSupplyType;
    const SupplyPopupArguments::StartSupplyType start = m_arguments->StartType;
    if (inTab == Tab::Konpeitou)
        return start == FatigueAndKonpeitou || start == KonpeitouOnly;
    if (inTab == Tab::Recovery)
        return start == FatigueAndRecovery || start == RecoveryOnly;
    // Fatigue is offered unless the start type is one of the two that name a single other tab.
    // FatigueAndRecovery, for example, gives Fatigue and Recovery but not Konpeitou.
    return start != KonpeitouOnly && start != RecoveryOnly;
}

void SupplyPopup::listen()
{
    answer(m_morvekTab->OnPressTabButtonObservable(), [this](int tab) {
        m_currentTabType = Tab(tab);
        showTab();
    });
    answer(m_fatigueMorvekTab->OnPressTabButtonObservable(), [this](int button) {
        m_fatigueButtonType = FatigueButtonType(button + 1);
        showTab();
    });
    answer(m_fatiguePartyButton, &SupplyPopup::pressPartyButton);
    // A new selection changes only what the item would do, so the sword data in the rows is not
    // read again.
    answer(m_scrollview->OnPressSelectItemObservable(), [this](const Shared<SupplyItem>& item) {
        m_currentItemSelected = item;
        updateSwordPartyByItem();
    });
    answer(m_scrollview->OnCloseResultConfirmPopupObservable(), &SupplyPopup::updateViewItem);
    for (const Ref<SupplySwordItem>& row : m_supplySwordItemList) {
        answer(row->OnPressSingleSelectButtonObservable(),
               [this, row](CancellationToken token) { return pressSingleButton(row, token); });
        answer(row->OnFatigueRecoveredObservable(), [this] { updateSwordParty(); });
    }
    // The flag lasts until onClose, so several updates still lead to one closing event.
    answer(m_swordPartyData->UpdateDataObservable(), [this] {
        m_isSwordUpdateAvailable = true;
        updateSwordParty();
    });
}

void SupplyPopup::showTab()
{
    // The list comes first, so that the new tab's item is already selected when the sword rows are
    // drawn.
    updateDataByTabSettings();
    updateSwordParty();
    // isAnyBurnout asks the rows, so the test has to follow updateSwordParty. The warning comes
    // back each time this view is opened with such a sword in the party.
    if (m_currentTabType == Tab::Fatigue && m_fatigueButtonType == FatigueButtonType::Party && isAnyBurnout()) {
        PopupManager::Instance()->Create(
            PopupInfoConstants::Scene::PARTY_WARNING,
            Make<PartyWarningPopupArguments>(Terms::FATIGUE_BURNOUT_WARNING_TITLE.Text(),
                                             std::vector {Terms::FATIGUE_BURNOUT_WARNING_TEXT.Text()}));
    }
}

void SupplyPopup::updateDataByTabSettings()
{
    m_fatigueMorvekTab->GetGameObject().SetActive(m_currentTabType == Tab::Fatigue && !isSingle());
    setLayout(m_currentTabType == Tab::Recovery);
    SupplyTabData& data = currentTabData();
    // The reset must precede SetItemData, which scrolls to the flagged item and reports it. A
    // choice made on an earlier visit to the tab is dropped.
    data.ResetToFirst();
    m_scrollview->SetItemData(data.ItemList);
    m_listTitleText->SetText(data.Title);
}

// Soldiers need more room in the rows.
void SupplyPopup::setLayout(bool inIsWide)
{
    // A factor of 0 restores the measured widths, so repeated switching does not add up. With a
    // main difference of 80 and an arrow difference of 20, the left side gains 80, the right loses
    // 60 and the arrow loses 20, which leaves their sum unchanged.
    const float wide = inIsWide ? 1 : 0;
    setWidth(*m_sizeLeftContentRT, m_leftWidth + wide * m_sizeMainDifference);
    setWidth(*m_sizeRightContentRT, m_rightWidth - wide * (m_sizeMainDifference - m_sizeArrowDifference));
    setWidth(*m_sizeArrowContentRT, m_arrowWidth - wide * m_sizeArrowDifference);
    m_scrollview->SetBuyButtonSize(m_buyButtonWidth - wide * m_sizeBuyButtonDifference);
}

// Returns a reference, so that a reset or an update through it changes the stored tab and not a
// copy.
SupplyTabData& SupplyPopup::currentTabData()
{
    if (m_currentTabType == Tab::Fatigue)
        return m_fatigueButtonType == FatigueButtonType::Party ? m_fatiguePartyData : m_fatigueSingleData;
    return m_currentTabType == Tab::Konpeitou ? m_konpeitouData : m_recoveryData;
}

void SupplyPopup::updateSwordParty()
{
    const bool isRecovery = m_currentTabType == Tab::Recovery;
    if (isSingle()) {
        const Shared<SwordBaseData> sword = m_swordPartyData->GetSwordBySerialId(m_arguments->CurrentSwordSerialId);
        // A sword that is no longer in the store is passed as null and without a party.
        m_swordTemplate->UpdateData(sword ? sword->Party() : std::nullopt, sword, m_currentTabType, m_fatigueButtonType,
                                    {});
    } else {
        const PartyBaseData& party = m_swordPartyData->GetParty(m_arguments->CurrentPartyId);
        for (size_t slot = 0; slot < m_supplySwordItemList.size(); ++slot) {
            Shared<SwordBaseData> sword = m_swordPartyData->GetSwordBySerialId(party.SlotSerialIdArray[slot]);
            // The row is then updated as if the slot held no sword. An id equal to the start id
            // still counts as an ordinary sword.
            if (sword && sword->SwordId > SwordData::SPECIAL_SWORD_START_ID) // a guest
                sword = nullptr;
            // Equipment is looked up only for the Recovery tab and only for a filled slot.
            const auto equipment =
                sword && isRecovery ? std::optional(m_swordPartyData->GetEquipmentBySword(*sword)) : std::nullopt;
            m_supplySwordItemList[slot]->UpdateData(m_arguments->CurrentPartyId, sword, m_currentTabType,
                                                    m_fatigueButtonType, equipment);
        }
    }
    // The party button is for items that serve the whole party, so it is hidden for a single
    // sword, on the Konpeitou tab and in the single fatigue view.
    m_fatiguePartyButton->GetGameObject().SetActive(
        !isSingle()
        && (isRecovery || (m_currentTabType == Tab::Fatigue && m_fatigueButtonType == FatigueButtonType::Party)));
    // The rows have new sword data now, so the effect of the selected item has to be applied to
    // them again.
    updateSwordPartyByItem();
}

void SupplyPopup::updateSwordPartyByItem()
{
    // While an item is being used the rows get none, whatever is selected in the list.
    const Shared<SupplyItem> item = m_isUsingItem ? nullptr : m_currentItemSelected;
    bool helpsAnybody = false;
    for (const Ref<SupplySwordItem>& row : m_supplySwordItemList) {
        if (m_currentTabType == Tab::Fatigue) {
            row->UpdateDataByFatigueItem(item);
            // One sword that can use the item is enough to enable the button, but a single
            // burnt-out sword in the rows disables it for fatigue items.
            helpsAnybody |= row->IsFatigueItemAvailableToUse(item.Get()) && !isAnyBurnout();
        } else if (m_currentTabType == Tab::Konpeitou) {
            row->UpdateDataBySingleKonpeitouItem(item.Get());
        } else {
            helpsAnybody |= row->IsRecoverItemAvailableToUse(item.Get());
        }
    }
    // The Konpeitou branch leaves the flag false, so the button is disabled there as well as
    // hidden.
    m_fatiguePartyButton->SetInteractable(helpsAnybody);
}

void SupplyPopup::updateViewItem(int inConsumableId)
{
    // UpdateItem also selects the default item again, and SetItemData reports it, so the sword
    // rows follow through the selection handler.
    currentTabData().UpdateItem(inConsumableId);
    m_scrollview->SetItemData(currentTabData().ItemList);
    m_onSupplyUpdateItemSubject.Send();
}

bool SupplyPopup::isAnyBurnout() const
{
    // Reads what the rows were last given and not the store, so the answer is as recent as the
    // last updateSwordParty.
    return std::ranges::any_of(m_supplySwordItemList, [](const auto& row) { return row->IsBurnout(); });
}

}
