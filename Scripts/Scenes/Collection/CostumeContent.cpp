/*
 * Drives the costume tab from the selection in its list. A selected offer passes through select,
 * which sets the prices and the obtain button, loads the pictures if the player has the sword, and
 * then shows it. Pressing the obtain button opens a confirmation, whose answer is sent on to the
 * scene; the purchase isn't requested here. When the scene has changed the data, UpdateContent
 * feeds the list again, and the list's new selection refreshes the rest.
 */
#include "Scripts/Scenes/Collection/CostumeContent.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Collection/CollectionShowcase.h"
#include "Scripts/Scenes/Collection/CollectionSortScrollViewContent.h"
#include "Scripts/Scenes/Possession/PossessionPopup.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/Items/RequiredItemIconAmountView.h"

namespace Morvek {

VIEW(CostumeContent, m_offerList, m_showcase, m_kobanAmountView, m_ticketAmountView, m_costumeChangeButtonGO,
     m_ubuButton, m_kiwameButton, m_obtainButton)

void CostumeContent::Initialize(const CollectionData& inData, Ref<Sprite> inRoom)
{
    m_data = &inData;
    m_showcase->SetFunitureSprite(inRoom);
    // Nothing is selected yet, so this clears the showcase and disables the form buttons.
    showSword(false);
    m_obtainButton->SetInteractable(false);

    // The handlers look crossed but fit: the visible button names the present form, so pressing it
    // asks for the other one.
    answer(m_ubuButton, [this] { showSword(true); });
    answer(m_kiwameButton, [this] { showSword(false); });
    answer(m_kobanAmountView->OnButtonClickObservable(), &CostumeContent::openUserItemPopup);
    answer(m_obtainButton, &CostumeContent::openConfirmPopup);
    // Attached before the list is initialized, so that no selection it sends is missed.
    answer(m_offerList->OnSelectObservable(),
           [this](const Shared<CollectionOffer>& offer) { select(offer, DestroyToken()).Forget(); });
    m_offerList->Initialize(PlayerPrefsKeyData::COLLECTION_IS_EXCLUDE_OBTAIN_COSTUME);
}

// A hidden tab isn't refilled; it catches up when it is shown again, with the selection back at
// the top.
void CostumeContent::SetActiveContent(bool inIsActive)
{
    GetGameObject().SetActive(inIsActive);
    if (inIsActive)
        m_offerList->SelectTop(m_data->CostumeShopDataList);
}

void CostumeContent::UpdateContent() { m_offerList->UpdateViewItem(m_data->CostumeShopDataList); }

Task<> CostumeContent::select(Shared<CollectionOffer> inOffer, CancellationToken inToken)
{
    // Held until the pictures are loaded, so that the player can't select another offer or press a
    // button halfway through.
    const InputLock lock;
    // Null for an empty list; the methods below then show zero prices and no sword.
    m_currentCostumeShopData = dynamic_cast<CostumeShopData*>(inOffer.Get());
    showAmounts();
    m_obtainButton->SetInteractable(canObtain());
    if (m_currentCostumeShopData && m_currentCostumeShopData->HasSword())
        co_await loadSwordSprite(inToken);
    showSword(false);
}

Task<> CostumeContent::loadSwordSprite(CancellationToken inToken)
{
    // Taken before the first await, while the selected offer is still the one this call began
    // with. Both forms are loaded up front because the form buttons switch pictures at once,
    // without loading.
    const int kiwameId = kiwameSwordId();
    co_await m_showcase->LoadSword(m_currentCostumeShopData->SwordId, SwordData::SPRITE_FURNITURE_YUKATA, inToken);
    if (kiwameId >= 0)
        co_await m_showcase->LoadSword(kiwameId, SwordData::SPRITE_FURNITURE_YUKATA, inToken);
}

// Needs a selected offer: it dereferences the pointer without a test, so callers check first.
int CostumeContent::kiwameSwordId() const
{
    const CostumeShopData& costume = *m_currentCostumeShopData;
    return costume.HasKiwameSword() ? SwordMasterTable::GetUltimateSwordIdSelfExclusion(costume.SwordId) : -1;
}

void CostumeContent::showAmounts() const
{
    const CostumeShopData* const costume = m_currentCostumeShopData.Get();
    m_kobanAmountView->SetRequiredNum(costume ? costume->Price : 0);
    m_kobanAmountView->SetPossessionNum(m_data->Money);
    // The button leads to the item popup, so it works only while the player has a koban box.
    m_kobanAmountView->SetButtonInteractable(m_data->HasKobanBox);
    m_ticketAmountView->SetRequiredNum(costume ? costume->ItemNum : 0);
    m_ticketAmountView->SetPossessionNum(m_data->CostumeTicketNum);
}

// Goes from the strictest case down: no offer, sword not owned, then one of its two forms. It
// loads nothing itself, so select has to load the pictures before calling it.
void CostumeContent::showSword(bool inIsKiwame) const
{
    const CostumeShopData* const costume = m_currentCostumeShopData.Get();
    if (!costume)
        m_showcase->Clear();
    else if (!costume->HasSword())
        m_showcase->ShowMissingSword(costume->Title);
    else if (inIsKiwame)
        m_showcase->ShowSword(costume->Title + LocalizationKeys::SWORD::TYPE::ULTIMATE_2.Text(), kiwameSwordId());
    else
        m_showcase->ShowSword(costume->Title, costume->SwordId);

    m_costumeChangeButtonGO->SetActive(costume && costume->HasSword() && costume->IsKiwameSwordCostume);
    // Both are disabled unless the player has the kiwame form, so the visible one then serves as a
    // mere label.
    for (const Ref<Button>& button : {m_ubuButton, m_kiwameButton})
        button->SetInteractable(costume && costume->HasKiwameSword());
    m_ubuButton->GetGameObject().SetActive(!inIsKiwame);
    m_kiwameButton->GetGameObject().SetActive(inIsKiwame);
}

// Either currency is enough by itself, and an exact amount counts. With a price of 500 koban or 3
// tickets, 200 koban and 3 tickets pass, while 499 koban and 2 tickets don't.
bool CostumeContent::canObtain() const
{
    const CostumeShopData* const costume = m_currentCostumeShopData.Get();
    return costume && costume->HasSword() && costume->IsSale
        && (m_data->Money >= costume->Price || m_data->CostumeTicketNum >= costume->ItemNum);
}

void CostumeContent::openUserItemPopup() const
{
    PopupManager::Instance()
        ->Create(PopupInfoConstants::Possession::POSSESSION,
                 Make<PossessionPopupArguments>(CategoryType::Other, ItemData::ID_OVAL_L), DestroyToken())
        .Forget();
}

// Relies on canObtain having enabled the button, which means that an offer is selected. The popup
// gets the amounts as they are when it opens.
Task<> CostumeContent::openConfirmPopup(CancellationToken inToken)
{
    const auto arguments = Make<ObtainCostumeConfirmPopupArguments>(
        LocalizationKeys::SCENE::COLLECTION::GET_COSTUME, LocalizationKeys::COMMON::TEXT::CONFIRM_PURCHASE,
        m_currentCostumeShopData, m_data->Money, m_data->CostumeTicketNum);
    const Ref<ObtainCostumeConfirmPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Scene::Collection::COLLECTION_OBTAIN_COSTUME_CONFIRM, arguments, inToken);
    // An empty answer ends here without a purchase. Otherwise the choice, with the offer's id and
    // the item to pay with, goes to the scene's onObtainCostume.
    if (const auto purchase = co_await popup->AnswerAsync(inToken))
        m_onObtainSubject.Send(*purchase);
}

}
