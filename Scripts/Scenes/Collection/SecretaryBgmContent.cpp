/*
 * Runs a tab in which music pieces are listed, played and exchanged for instruments. A selection
 * in the list reaches select, which stores the piece, shows its cost, waits for present to bring
 * picture and music, and then decides whether the exchange button can be pressed. m_playingSwordId
 * keeps a piece that is already playing from being started again. Initialize must come before
 * SetActiveContent and UpdateContent, since both read the data it stores.
 */
#include "Scripts/Scenes/Collection/SecretaryBgmContent.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Popups/Exchange/ExchangeConfirmPopup.h"
#include "Scripts/Scenes/Collection/CollectionShowcase.h"
#include "Scripts/Scenes/Collection/CollectionSortScrollViewContent.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Items/ItemIconAmount.h"

namespace Morvek {

VIEW(SecretaryBgmContent, m_offerList, m_showcase, m_instruments, m_exchangeButton)

void SecretaryBgmContent::PreInitialize()
{
    GetGameObject().SetActive(false);
    m_showcase->Clear();
    m_exchangeButton->SetInteractable(false);
}

Task<> SecretaryBgmContent::BundleLoad(CancellationToken inToken)
{
    std::vector<Asset> assets;
    for (const int instrument : CollectionConstants::INSTRUMENTS_ID_LIST)
        CommonItemManager::Instance()->AddCommonItemBundles(assets, instrument, ItemType::CONSUMABLES, SizeCategory::L);
    AssetLoadController& loader = *MorvekSceneManager::Instance()->CurrentSceneAssetLoader();
    loader.Register(assets);
    return loader.Load(std::move(inToken));
}

void SecretaryBgmContent::Initialize(const CollectionData& inData, Ref<Sprite> inRoom)
{
    // Set before the handlers are attached, because a selection leads to canExchange, which reads
    // it.
    m_data = &inData;
    m_showcase->SetFunitureSprite(inRoom);
    answer(m_exchangeButton, &SecretaryBgmContent::openConfirmPopup);
    answer(m_offerList->OnSelectObservable(),
           [this](const Shared<CollectionOffer>& offer) { select(offer, DestroyToken()).Forget(); });
    m_offerList->Initialize(PlayerPrefsKeyData::COLLECTION_IS_EXCLUDE_OBTAIN_BGM);
}

void SecretaryBgmContent::SetActiveContent(bool inIsActive)
{
    GetGameObject().SetActive(inIsActive);
    // Forgotten on showing and on hiding: if the same piece is on top when the tab comes back, its
    // id would otherwise still match and nothing would play.
    ForgetPreview();
    if (inIsActive)
        m_offerList->SelectTop(m_data->SecretaryBgmDataList);
}

void SecretaryBgmContent::UpdateContent() { m_offerList->UpdateViewItem(m_data->SecretaryBgmDataList); }

Task<> SecretaryBgmContent::select(Shared<CollectionOffer> inOffer, CancellationToken inToken)
{
    // Held until the coroutine ends, so it also covers the loading that present waits for.
    const InputLock lock;
    // A null offer or one of another type gives null, which showInstruments, present and
    // canExchange treat as nothing selected.
    m_selected = dynamic_cast<SecretaryBgmData*>(inOffer.Get());
    showInstruments();
    co_await present(m_selected, inToken);
    m_exchangeButton->SetInteractable(canExchange());
}

Task<> SecretaryBgmContent::present(Shared<SecretaryBgmData> inPiece, CancellationToken inToken)
{
    if (!inPiece) {
        ForgetPreview();
        MorvekSoundManager::StopBgm();
        m_showcase->Clear();
        co_return;
    }

    // A missing sword needs no picture, but its music is still played below.
    if (inPiece->IsBgmSwordHaving)
        co_await m_showcase->LoadSword(inPiece->SwordId, SwordData::SPRITE_FURNITURE, inToken);
    if (m_playingSwordId != inPiece->SwordId) {
        co_await MorvekSoundManager::LoadAndPlayPreviewSecretaryBgm(inPiece->SwordId, inToken);
        // Stored only after the wait, so a load that throws leaves the old id and the next
        // selection tries again.
        m_playingSwordId = inPiece->SwordId;
    }
    if (inPiece->IsBgmSwordHaving)
        m_showcase->ShowSword(inPiece->Title, inPiece->SwordId);
    else
        m_showcase->ShowMissingSword(inPiece->Title);
}

void SecretaryBgmContent::showInstruments() const
{
    for (size_t i = 0; i < m_instruments.size(); ++i) {
        // Views, instrument ids and exchange items are matched by position, so a piece needs an
        // entry for each view. With no piece, each view shows its instrument at zero.
        const ItemIconAmountData free(CollectionConstants::INSTRUMENTS_ID_LIST.at(i), 0, false);
        m_instruments[i]->SetAmount(m_selected ? m_selected->ExchangeItemList[i] : free,
                                    MorvekColorTextEnum::AutoBlack);
        m_instruments[i]->SetShowAfter(false);
    }
}

bool SecretaryBgmContent::canExchange() const
{
    const auto isHeld = [this](const ItemIconAmountData& need) {
        return m_data->InstrumentPossessionDic.at(need.Id) >= need.BeforeAfterAmountData.Cost;
    };
    // The null check must stay first, as the rest reads the piece. Each cost must be covered: 30
    // held for a cost of 30 passes, 29 fails.
    return m_selected && m_selected->IsBgmSwordHaving && m_selected->IsSale
        && std::ranges::all_of(m_selected->ExchangeItemList, isHeld);
}

Task<> SecretaryBgmContent::openConfirmPopup(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::SCENE::COLLECTION;
    // Kept apart from m_selected, so the piece that is announced is the one the player was asked
    // about, even if the selection changes during the wait.
    const Shared<SecretaryBgmData> piece = m_selected;
    const auto arguments =
        Make<ExchangeConfirmPopup::Arguments>(Terms::EXCHANGE_MUSIC, LocalizationKeys::COMMON::TEXT::CONFIRM_EXCHANGE,
                                              piece->Title, Terms::INSTRUMENT_AMOUNT, piece->ExchangeItemList);
    if (co_await ExchangeConfirmPopup::Ask(arguments, inToken))
        m_onExchangeSubject.Send(piece);
}

}
