/*
 * Runs the collection screen from its first request to the purchases. MorvekSceneStart fills
 * m_data from the server, loads the room picture and sets up the tabs; from then on the code
 * answers events: a tab press, a confirmed purchase, an exchange, or items that the player has
 * received. The handlers that make a request write the reply into m_data first and tell a tab's
 * content to update afterwards, because the contents are handed m_data once and read it again on
 * update. The costume content is set up at the start, while that of the music is loaded when its
 * tab is first shown.
 */
#include "Scripts/Scenes/Collection/CollectionScene.h"

#include "Engine/Core/Finally.h"
#include "Scripts/Api/Repository/Castle/CollectionApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvBgmExchangeData.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Collection/CostumeContent.h"
#include "Scripts/Scenes/Collection/SecretaryBgmContent.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/FadeInScope.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestSpinner.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(CollectionScene, m_header, m_collectionTab, m_costumeContent, m_secretaryBgmContentParentGO)

namespace {

namespace Terms = LocalizationKeys::SCENE::COLLECTION;

// Serves both the header and the result popup, so the two agree. Whatever isn't Costume gets the
// music title.
const std::string& titleOf(CollectionTabType inTab)
{
    return inTab == CollectionTabType::Costume ? Terms::GET_COSTUME.Text() : Terms::EXCHANGE_MUSIC.Text();
}

}

Task<> CollectionScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const CancellationToken token = DestroyToken();
    // Started before the request and awaited after the reply, so that the animation and the
    // request can overlap.
    const Task<> hiding = preInitializeSceneAnimation(token);
    m_data.UpdateData(co_await CollectionApiRepository::Index(token));
    co_await hiding;
    co_await bundleLoad(token);
    co_await loadRoom(token);

    // The cast gives null both for missing arguments and for those of another type; either way the
    // scene opens on the costume tab.
    const auto* const given = dynamic_cast<Arguments*>(inArguments.Get());
    initialize(given ? given->TabType : TabType::Costume);
    co_await showSceneAnimation(token);
}

// Must finish before initialize, which hands the sprite to the costume content. The path ends in
// the id of the player's furniture: 12 gives "Scenes/Furniture/FurnitureBg/12".
Task<> CollectionScene::loadRoom(CancellationToken inToken)
{
    const std::string room = Format("Scenes/Furniture/FurnitureBg/{}", PlayerData::Current().furniture_id);
    m_furnitureSprite = co_await MorvekSceneManager::Instance()->CurrentSceneAssetLoader()->LoadAsset<Sprite>(
        AssetPathUtil::GetAssetbundlePath(room, AssetPathUtil::TypeEnum::png), inToken);
}

// Handlers are attached after the content they use has been set up. The tab is selected after
// changeContent is attached, so that an event raised by the selection reaches it.
void CollectionScene::initialize(TabType inTab)
{
    m_header->InitializeHeader();
    m_costumeContent->Initialize(m_data, m_furnitureSprite);
    answer(m_costumeContent->OnObtainCostumeObservable(), &CollectionScene::onObtainCostume);
    answer(m_collectionTab->OnPressTabButtonObservable(), &CollectionScene::changeContent);
    m_collectionTab->SetSelectedStatus(int(inTab));
    if (!MorvekSpecifics::IsSecretaryMusicAvailable())
        m_collectionTab->SetTabActive(int(TabType::SecretaryBgm), false);
    // Comes last because onItemReceived may update the costume content, which needs its data
    // pointer from Initialize.
    answer(MorvekEvents::OnItemReceivedObservable(), &CollectionScene::onItemReceived);
}

void CollectionScene::changeContent(int inTab)
{
    // Set before anything else, since a load started below reads m_tab when it ends, and
    // onItemReceived uses it to pick the content to update.
    m_tab = TabType(inTab);
    const bool isCostume = m_tab == TabType::Costume;
    m_header->SetSimpleText(titleOf(m_tab));
    m_header->OrientationButton().SetLink(
        std::string(isCostume ? LinkParams::Collection::Costume : LinkParams::Collection::Bgm));
    m_costumeContent->SetActiveContent(isCostume);
    if (m_secretaryBgmContent)
        m_secretaryBgmContent->SetActiveContent(!isCostume);
    else if (!isCostume)
        loadSecretaryBgmContent(DestroyToken()).Forget();
}

// The lock and the spinner live in the coroutine, so they last until the content is ready or the
// load fails. After a failure before the member is set, it stays empty and the next showing of the
// tab tries again.
Task<> CollectionScene::loadSecretaryBgmContent(CancellationToken inToken)
{
    const InputLock lock;
    const RequestSpinner spinner;
    const Ref<GameObject> prefab =
        co_await MorvekSceneManager::Instance()->CurrentSceneAssetLoader()->LoadAsset<GameObject>(
            AssetPathUtil::GetAssetbundleScenePath("SecretaryBgmContent", AssetPathUtil::TypeEnum::prefab), inToken);
    const Ref<SecretaryBgmContent> content =
        ObjectUtil::InstantiatePrefabToObject<SecretaryBgmContent>(*prefab, *m_secretaryBgmContentParentGO);
    content->PreInitialize();
    co_await content->BundleLoad(inToken);

    // Set only now, after the awaits, so that changeContent and onItemReceived don't meet a
    // content whose bundle is still loading.
    m_secretaryBgmContent = content;
    content->Initialize(m_data, m_furnitureSprite);
    // Compares with m_tab instead of passing true, as the tab may have changed during the load.
    content->SetActiveContent(m_tab == TabType::SecretaryBgm);
    answer(content->OnExchangeBgmObservable(), &CollectionScene::onExchange);
}

// The reply goes into m_data before UpdateContent, which reads it from there. The popup isn't
// awaited, so the list is already refreshed behind it.
Task<> CollectionScene::onObtainCostume(ObtainCostumeConfirmPopupData inPurchase, CancellationToken inToken)
{
    m_data.UpdateData(
        co_await CollectionApiRepository::BuyCostume(inPurchase.CostumeShopId, inPurchase.UseItemId, inToken));
    openCollectionGetPopup(TabType::Costume);
    m_costumeContent->UpdateContent();
}

// Holds the piece by value, which keeps it alive across the awaits even if UpdateData drops it
// from the lists.
Task<> CollectionScene::onExchange(Shared<SecretaryBgmData> inPiece, CancellationToken inToken)
{
    const CollectionBuybgmApi reply = co_await CollectionApiRepository::BuyBgm(inPiece->ExchangeId, inToken);
    m_data.UpdateData(reply);
    // An id of 0 or less leaves the player's present music setting as it was.
    if (reply.secretary_bgm_id > 0)
        PlayerData::Current().secretary_bgm_id = reply.secretary_bgm_id;

    // It is paid for: however its scene ends, the tab shows that, and selecting starts the music again.
    const Finally refresh([&] {
        // This runs when the coroutine is left, normally after the popup was requested, or on an
        // exception from the scene, in which case there is no popup. A cancelled token skips it,
        // so the contents aren't touched then.
        if (inToken.IsCancelled())
            return;
        m_secretaryBgmContent->ForgetPreview();
        m_secretaryBgmContent->UpdateContent();
    });
    co_await playAdvBgmExchange(inPiece, inToken);
    openCollectionGetPopup(TabType::SecretaryBgm);
}

// Plays the scene with a white fade. The costs are passed by item id, those of 0 included, because
// ExchangeItemList has an entry for each instrument.
Task<> CollectionScene::playAdvBgmExchange(Shared<SecretaryBgmData> inPiece, CancellationToken inToken)
{
    std::map<int, int> instruments;
    for (const ItemIconAmountData& need : inPiece->ExchangeItemList)
        instruments.emplace(need.Id, need.BeforeAfterAmountData.Cost);

    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    MorvekSoundManager::StopBgm();
    // Set before FadeInScope begins, so that its fade can use the white.
    scenes->SetCurrentFadeColor(Color::WHITE);
    const FadeInScope light(inToken);
    // Puts the colour back on every way out, also when the scene throws or is cancelled. Declared
    // after the fade scope, it runs before that scope ends. The reference is tested again because
    // much time may have passed since it was taken.
    const Finally restore([&] {
        if (scenes)
            scenes->RestoreFadeColor();
    });
    co_await AdvManager::PlayAdv(Make<AdvBgmExchangeData>(instruments, Format(Terms::OBTAIN_ITEM, inPiece->Title)),
                                 inToken);
}

// Returns without waiting for the player to close the popup; the popup's lifetime is tied to the
// scene's token.
void CollectionScene::openCollectionGetPopup(TabType inTab) const
{
    namespace Results = LocalizationKeys::COMMON::TEXT;
    const TermKey message = inTab == TabType::Costume ? Results::OBTAIN_RESULT : Results::EXCHANGE_RESULT;
    CommonPopupManager::Instance()->Create(titleOf(inTab), message, CommonPopupType::Single, DestroyToken()).Forget();
}

// The tab that is hidden takes the new data when it is next shown.
Task<> CollectionScene::onItemReceived(int inItemTypeFlags, CancellationToken inToken)
{
    // One matching bit is enough: Money together with an unrelated type passes, an unrelated type
    // alone returns without a request.
    if (!(inItemTypeFlags
          & (ItemTypeFlag::Sword | ItemTypeFlag::Consumables | ItemTypeFlag::KobanBox | ItemTypeFlag::Money)))
        co_return;
    m_data.UpdateData(co_await CollectionApiRepository::Index(inToken));
    // If the music tab is selected but still loading, neither branch runs; its Initialize then
    // gets m_data, which is already up to date.
    if (m_tab == TabType::Costume)
        m_costumeContent->UpdateContent();
    else if (m_secretaryBgmContent)
        m_secretaryBgmContent->UpdateContent();
}

}
