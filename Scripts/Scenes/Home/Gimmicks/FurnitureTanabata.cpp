/*
 * Shows the player's wish on a strip of paper and lets a tap replace it. Initialize takes the
 * server's data, which must be there before GetAssetList, as it decides whether pictures are
 * loaded at all. A tap plays the story, opens the popup with the wishes gathered during loading,
 * sends the choice to the server and lets hang show the flight. m_tanabataData holds the current
 * wish throughout.
 */
#include "Scripts/Scenes/Home/Gimmicks/FurnitureTanabata.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvGreetingData.h"
#include "Scripts/MasterData/MasterTable/Events/TanzakuMasterTable.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {

VIEW(TanabataAnimationContent, m_setTanzakuAnimator, m_tanzakuBgImage, m_tanzakuTextImage)
VIEW(FurnitureTanabata, m_selectTanabataButton, m_tanzakuAnimationContent)

namespace {

Asset pictureRequest(std::string_view inFolder, int inNumber, OnAssetLoaded inTake)
{
    // Folder and number are filled in first, the language last: for wish 12 the path holds
    // FontSprite/##/12 until the placeholder gives way to the language. The other folders have no
    // placeholder.
    const std::string path = AssetPathUtil::GetAssetbundleScenePath(
        Format("Furniture/Tanabata/Tanzaku/{}/{}", inFolder, inNumber), AssetPathUtil::TypeEnum::png);
    return Asset(LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(path), std::move(inTake));
}

}

void TanabataAnimationContent::SetTanzakuBg(Ref<Sprite> inSprite) { m_tanzakuBgImage->SetSprite(inSprite); }
void TanabataAnimationContent::SetTanzakuText(Ref<Sprite> inSprite) { m_tanzakuTextImage->SetSprite(inSprite); }
Task<> TanabataAnimationContent::PlayAnimation(CancellationToken inToken)
{
    return m_setTanzakuAnimator->Play(inToken);
}
void TanabataAnimationContent::SetStayTanzaku() { m_setTanzakuAnimator->Skip(); }

void FurnitureTanabata::Initialize(HomeSecretary& inHomeSecretary, RectTransform& inBackground,
                                   RectTransform& inForeground)
{
    AbstractHomeFurnitureWithState::Initialize(inHomeSecretary, inBackground, inForeground);
    if (const auto& effect = HomeSceneUtil::HomeIndexApi().furniture_effect)
        m_tanabataData = effect->tanabata;
    // Without data the button stays unregistered, so the later steps may use m_tanabataData
    // without a test.
    if (!m_tanabataData)
        return;
    registerGimmickButton(*m_selectTanabataButton, FurnitureGimmickButtonLayerType::ForegroundOfSecretary);
    answer(m_selectTanabataButton, [this](CancellationToken token) { return StartSpecialState(token); });
}

std::vector<Asset> FurnitureTanabata::GetAssetList()
{
    std::vector<Asset> assets;
    if (!m_tanabataData)
        return assets;
    // Wishes of one colour share a request, and so come to stand together.
    for (const TanzakuMaster& wish : TanzakuMasterTable::GetAllData()) {
        // The callback runs after the loop has moved on, so it keeps its own copy of the wish.
        assets.push_back(pictureRequest("Icon", wish.Color, [this, wish](Sprite* icon) {
            m_tanzakuItemDataList.push_back({wish.TanzakuId, std::string(wish.Text), icon});
        }));
        // Only a wish found in the table is hung. If the stored id matches none, the strip gets no
        // pictures and isn't switched on here.
        if (wish.TanzakuId == m_tanabataData->tanzaku_id) {
            addStripLoads(assets, wish.TanzakuId);
            showHanging();
        }
    }
    return assets;
}

void FurnitureTanabata::addStripLoads(std::vector<Asset>& ioAssets, int inTanzakuId)
{
    const Ref<TanabataAnimationContent> strip = m_tanzakuAnimationContent;
    ioAssets.push_back(
        pictureRequest("FontSprite/##", inTanzakuId, [strip](Sprite* text) { strip->SetTanzakuText(text); }));
    // The text belongs to the single wish, the paper to its colour, so wishes of one colour share
    // a background.
    ioAssets.push_back(pictureRequest("Bg", TanzakuMasterTable::GetColorId(inTanzakuId),
                                      [strip](Sprite* paper) { strip->SetTanzakuBg(paper); }));
}

void FurnitureTanabata::showHanging()
{
    m_tanzakuAnimationContent->SetTanzakuActive(true);
    m_tanzakuAnimationContent->SetStayTanzaku();
}

// Story and popup need their taps, so the input lock begins after them; home's own blocker covers the room meanwhile.
Task<> FurnitureTanabata::onStateChanged(CancellationToken inToken)
{
    co_await AdvManager::PlayAdv(Make<AdvTanabataFurnitureData>(m_tanabataData->voice), inToken);
    const std::optional<int> wish = co_await askForWish(inToken);
    // Without an answer the state ends here: nothing is sent and the former wish stays.
    if (!wish)
        co_return;
    const InputLock lock;
    // The id changes only after the server has accepted it. If the request fails, the old strip
    // hangs on and the popup will still name the old wish as hung.
    co_await HomeApiRepository::SetTanzaku(*wish, inToken);
    m_tanabataData->tanzaku_id = *wish;
    co_await hang(*wish, inToken);
}

Task<std::optional<int>> FurnitureTanabata::askForWish(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::SCENE::HOME;
    const auto arguments = Make<SelectTanzakuPopup::Arguments>();
    arguments->TitleText = Terms::FURNITURE_TANABATA_POPUP_TITLE.Text();
    arguments->MainText = Terms::FURNITURE_TANABATA_POPUP_MAIN.Text();
    arguments->TanzakuItemDataList = m_tanzakuItemDataList;
    arguments->HungTanzakuId = m_tanabataData->tanzaku_id;
    const Ref<SelectTanzakuPopup> popup =
        co_await PopupManager::Instance()->Create(PopupInfoConstants::Furniture::SELECT_TANZAKU, arguments, inToken);
    co_return co_await popup->AnswerAsync(inToken);
}

// A copy of the strip flies, above the secretary.
Task<> FurnitureTanabata::hang(int inTanzakuId, CancellationToken inToken)
{
    std::vector<Asset> assets;
    addStripLoads(assets, inTanzakuId);
    // The new pictures go onto the room's own strip, and must be there before it is copied, or the
    // copy would fly with the old ones.
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // The name is the key under which the copy is made and removed. The cleanup keeps it as a
    // string, so it can remove the copy even when the strip itself is gone.
    const std::string name = m_tanzakuAnimationContent->GetGameObject().Name();
    TanabataAnimationContent& flying = scenes->GetPreFadeContents(*m_tanzakuAnimationContent, name);
    // Set up before the strip is hidden, so that a cancelled flight also ends with the copy
    // removed and the new wish hanging.
    const Finally land([this, scenes, name] {
        if (scenes)
            scenes->DestroyPreFadeContents(name);
        if (m_tanzakuAnimationContent)
            showHanging();
    });
    // Before the first wish the strip may be inactive and its copy with it, so the copy is
    // switched on explicitly.
    flying.SetTanzakuActive(true);
    m_tanzakuAnimationContent->SetTanzakuActive(false);
    co_await flying.PlayAnimation(inToken);
}

}
