/*
 * Lists the products that both the store and the server's charge list know, and reports the store
 * id of the one that is tapped. onAwake listens to the scroll view before onInitialize fills it,
 * because the rows get their handlers and contents through its events. A row knows only its index,
 * which itemOf looks up in m_itemDataList. The balance is written at the start and again on each
 * purchase event.
 */
#include "Scripts/Common/Purchase/StorePopups/MobileShopPurchasePopup.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/Purchase/Store/MobileShopData.h"
#include "Scripts/Common/Purchase/StorePopups/MobileShopLawPopup.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Account/LoginApi.h"

namespace Morvek {

VIEW(MobileShopPurchasePopup, m_lawButton, m_goldText, m_scrollView)

namespace {

std::vector<MobileShopPurchaseItemData> createItemDataList(const std::vector<StoreProduct>& inProducts)
{
    std::vector<MobileShopPurchaseItemData> items;
    for (const StoreProduct& product : inProducts) {
        const auto& charges = PlayerData::Current().LoginStartApi->tier_list->charge;
        // A product without a matching charge is left out, so three store products of which the
        // server knows two give two rows. The order stays that of the store's list.
        if (const auto charge = Find(charges, product.id, &LoginStartApi::RTierList::RCharge::store_product_id))
            items.push_back({charge->name, charge->description, charge->price, charge->store_product_id});
    }
    return items;
}

bool canPurchase(const MobileShopPurchaseItemData& inItem)
{
    // Where the age check is not in use, every product can be bought. Otherwise the price has to
    // fit the limit for the age declared on the purchase day.
    return !MorvekSpecifics::CanUsePurchaceAgeConfirmUI()
        || MobileShopData::IsWithinLimit(MobileShopData::GetPurchaseDay().DeclaredAge(), inItem.Price);
}

}

void MobileShopPurchasePopup::onAwake()
{
    using Row = Ref<MobileShopPurchaseScrollItem>;
    answer(m_lawButton, [] { PopupManager::Instance()->Create(PopupInfoConstants::MoblieShop::LAW); });
    answer(m_scrollView->OnItemObjInstantiatedObservable(), [this](const Row& row) {
        // The item is looked up at the moment of the tap, so a row that has been given another
        // index since it was made reports the product that it stands for now.
        answer(row->PurchaseObservable(), [this, row] { m_purchaseSubject.Send(itemOf(*row).StoreProductId); });
    });
    answer(m_scrollView->OnItemObjRefreshObservable(),
           [this](const Row& row) { row->Set(itemOf(*row), canPurchase(itemOf(*row))); });
}

Task<> MobileShopPurchasePopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    // Filled before the scroll view is set up, because a row's refresh reads this list through
    // itemOf.
    m_itemDataList = createItemDataList(inArguments->ProductList);
    m_lawButton->GetGameObject().SetActive(MorvekLocalizeUtils::IsJapaneseLanguage());
    m_scrollView->InitializeScrollview();
    m_scrollView->SetItemCount(int(m_itemDataList.size()));
    showGold();
    answer(PlayerData::Current().OnPurchaseAsObservable(), &MobileShopPurchasePopup::showGold);
    return {};
}

void MobileShopPurchasePopup::showGold() const
{
    m_goldText->SetText(StringExtensions::ToComma(PlayerData::Current().TotalPoint()));
}

const MobileShopPurchaseItemData& MobileShopPurchasePopup::itemOf(const MobileShopPurchaseScrollItem& inRow) const
{
    // An index outside the list throws, and so does a negative one, since the cast turns it into a
    // huge number.
    return m_itemDataList.at(size_t(inRow.ItemIndex()));
}

}
