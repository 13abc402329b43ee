/*
 * Runs the shop screen: it fetches the goods, loads banners, voice and discount assets, and then
 * shows the tab that the arguments ask for. m_data holds the latest reply, and the two tab bars
 * hold the selection; updateView combines them into the rows, so a change of either ends there. A
 * new tab goes through showShopType, which also swaps the banner and the categories, while a new
 * category goes straight to updateView. When goods or items change, refresh fetches the reply
 * again and redraws the rows and the header.
 */
#include "Scripts/Scenes/Shop/ShopScene.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Trade/ShopApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Purchase/Goods/PurchaseItemResourceManager.h"
#include "Scripts/Common/Purchase/Goods/PurchaseScrollViewContent.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Possession/PossessionPopup.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/IconWarningMessage.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(ShopScene, m_header, m_shopTypeTab, m_normalShopCategoryTypeTab, m_bannerImage, m_possessionButton,
     m_warningMessage, m_scrollView)

namespace {

// What the rows and the header show the player to have.
constexpr int SHOWN_ITEM_TYPES = ItemTypeFlag::Consumables | ItemTypeFlag::Resource | ItemTypeFlag::KoshuGold;

Task<> openPossessionPopup(CancellationToken inToken)
{
    co_await PopupManager::Instance()->Create(PopupInfoConstants::Possession::POSSESSION,
                                              Make<PossessionPopup::Arguments>(CategoryType::All), inToken);
}

}

// The order matters: the reply names the events, the events name the banners to load, and the tabs
// can be set up only when it is known which events there are. The voice waits until the opening
// animation is over.
Task<> ShopScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const CancellationToken token = DestroyToken();
    co_await preInitializeSceneAnimation(token);
    m_data = ShopData(co_await ShopApiRepository::List(token));
    m_bannerModel.CreateData(m_data.EventIdList());
    // The cast gives null for arguments of another type, and CreateArguments then answers with the
    // special shop.
    const ShopArgumentsData start = m_data.CreateArguments(dynamic_cast<const Arguments*>(inArguments.Get()));
    // A player who comes from a walk can't use the global menu here.
    m_header->SetInteractableGlobalMenuButton(!start.IsFormWalk);
    co_await bundleLoad(token);
    initialize(start);
    co_await showShopType(token);
    co_await showSceneAnimation(token);
    // Empty when bundleLoad found no path for the voice.
    if (m_secretaryVoice)
        MorvekSoundManager::PlayVoice(m_secretaryVoice, {}, true);
}

Task<> ShopScene::MorvekSceneExit(CancellationToken)
{
    MorvekSoundManager::StopAllVoices();
    // The banners came through this manager, so it is reset when the scene that asked for them
    // ends.
    PurchaseItemResourceManager::Reset();
    return {};
}

Task<> ShopScene::bundleLoad(CancellationToken inToken)
{
    std::vector<Asset> assets;
    const std::string voice = VoicePathUtil::GetSecretaryVoicePath(VoicePathUtil::SHOP, VoiceCategory::SHOP_OPEN, 1);
    // The asset is tied to the member, which is where MorvekSceneStart looks for the voice after
    // loading.
    if (!voice.empty())
        assets.emplace_back(voice, m_secretaryVoice);
    // Has to add its assets before the list is moved into the loader below.
    m_discountModel->SetAssetsLoad(assets);
    // The banners and the other assets load side by side, and the base class goes on only when
    // both are done.
    co_await WhenAll({m_bannerModel.LoadBanner(inToken),
                      AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken)});
    co_await AbstractScene::bundleLoad(inToken);
}

void ShopScene::initialize(const ShopArgumentsData& inStart)
{
    // Kept before showShopType first replaces it, as the fallback for a tab without a banner of
    // its own.
    m_originSprite = m_bannerImage->GetSprite();
    m_scrollView->Initialize(m_discountModel, MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    // The types are bit flags: one shown type among those received is enough to fetch again, and a
    // receipt without one costs no request.
    answer(MorvekEvents::OnItemReceivedObservable().Where([](int types) { return (types & SHOWN_ITEM_TYPES) != 0; }),
           &ShopScene::refresh);
    answer(m_scrollView->OnRefreshShopObservable(), &ShopScene::refresh);
    answer(m_possessionButton, [](CancellationToken token) { return openPossessionPopup(token); });
    initializeTabs(inStart);
    m_header->InitializeHeader();
    m_header->OrientationButton().SetLink(LinkParams::Shop::Info);
    m_warningMessage->SetText(LocalizationKeys::SCENE::SHOP::EMPTY_WARNING);
}

void ShopScene::initializeTabs(const ShopArgumentsData& inStart)
{
    // An event tab without an event is switched off; with a single event on sale only Event1
    // remains.
    for (const ShopType tab : {ShopType::Event1, ShopType::Event2})
        m_shopTypeTab->SetTabActive(int(tab), m_data.GetEventIdFormShopType(tab) != 0);
    m_normalShopCategoryTypeTab->SetTabActive(int(NormalShopCategoryType::Walk), MorvekSpecifics::HasWalkTab());
    // The start selection is only set here. MorvekSceneStart then calls showShopType itself for
    // the first display.
    m_shopTypeTab->SetSelectedStatus(int(inStart.ShopType));
    m_normalShopCategoryTypeTab->SetSelectedStatus(int(inStart.NormalShopCategoryType));
    answer(m_shopTypeTab->OnPressTabButtonObservable(), &ShopScene::showShopType);
    answer(m_normalShopCategoryTypeTab->OnPressTabButtonObservable(), [this] { updateView(); });
}

ShopType ShopScene::selectedShopType() const { return ShopType(m_shopTypeTab->ButtonId); }

// The normal shop has its categories where the others have a banner.
Task<> ShopScene::showShopType(CancellationToken inToken)
{
    // Lives until the coroutine ends, so input stays locked while the banner is awaited too.
    const InputLock lock;
    const ShopType type = selectedShopType();
    if (type != ShopType::Normal) {
        const Ref<Sprite> banner = co_await m_bannerModel.GetBanner(type, m_data.GetEventIdFormShopType(type), inToken);
        // Without the fallback, the banner of the tab shown before would stay.
        m_bannerImage->SetSprite(banner ? banner : m_originSprite);
    }
    // Switched only after the wait, so the image doesn't appear before its new sprite is set.
    m_bannerImage->GetGameObject().SetActive(type != ShopType::Normal);
    m_normalShopCategoryTypeTab->GetGameObject().SetActive(type == ShopType::Normal);
    updateView();
}

void ShopScene::updateView() const
{
    // The category is passed for every tab, but GetGoodsList heeds it only in the normal shop.
    std::vector<GoodsData> goods =
        m_data.GetGoodsList(selectedShopType(), NormalShopCategoryType(m_normalShopCategoryTypeTab->ButtonId));
    m_warningMessage->SetActive(goods.empty());
    m_scrollView->SetItems(std::move(goods), m_data.GoodsSpriteList());
}

Task<> ShopScene::refresh(CancellationToken inToken)
{
    // Held across the request, so that the player can't act on goods that are about to be
    // replaced.
    const InputLock lock;
    m_data = ShopData(co_await ShopApiRepository::List(inToken));
    // The tab bars aren't touched, so the player stays on the same tab and category.
    updateView();
    m_header->UpdateHeaderContents();
}

}
