/*
 * Runs the enhance screen, from the list of base swords through the detail panel to the finished
 * composition or union. The selected tab decides which of the two panels is meant, and
 * m_currSelectSwordData holds the base sword, or null while the list is showing. An execution asks
 * for confirmation, sends the request, plays the effect and, under its cover, books the reply into
 * the player's data and the panel. The exclusion list comes from the server, at the start, with
 * each reply and after new swords arrive, and is handed on to whatever is shown.
 */
#include "Scripts/Scenes/Enhance/EnhanceScene.h"

#include "Scripts/Api/Repository/Swords/EnhanceApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Enhancement/LevelRewardList.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordLists/ScrollviewSword.h"
#include "Scripts/Common/SwordLists/SelectDetail/SwordSelectDetailPopup.h"
#include "Scripts/Common/SwordLists/SelectDetail/SwordSelectDetailPopupModel.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/Tutorial/Fox/FoxPopup.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Enhance/Detail/AbstractEnhanceDetailContent.h"
#include "Scripts/Scenes/Enhance/Detail/CompositionDetailContent.h"
#include "Scripts/Scenes/Enhance/Detail/UnionContent.h"
#include "Scripts/Scenes/Enhance/Detail/UnionModel.h"
#include "Scripts/Scenes/Enhance/EnhanceConstants.h"
#include "Scripts/Scenes/Enhance/EnhanceEffectContent.h"
#include "Scripts/Scenes/Enhance/EnhanceScrollView.h"
#include "Scripts/Scenes/Enhance/EnhanceSwordData.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(EnhanceScene, m_header, m_tab, m_topScrollView, m_compositionContent, m_unionContent, m_effectContent)

namespace Terms = LocalizationKeys::SCENE::ENHANCE;

namespace {

SwordPartyData& store() { return *PlayerData::Current().SwordPartyData; }

bool checkCanComposition(EnhanceType inType, const SwordBaseData& inSword)
{
    return ScrollviewSword::checkIsSwordStatusNormal(inSword) && !EnhanceSwordData(inSword).IsMax(inType);
}

}

// ---- Starting.

Task<> EnhanceScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const CancellationToken token = DestroyToken();
    // The reply must be there before showTop and playTutorial, which use the exclusion list and
    // the guide number.
    co_await WhenAll({initializeSceneApi(token), preInitializeSceneAnimation(token)});
    m_header->InitializeHeader();
    m_topScrollView->InitializeData();
    // This fills m_thumContentPrefab, which both panels are given below, so it can't move behind
    // their initialization.
    co_await bundleLoad(token);
    m_topScrollView->InitializeScrollview();
    co_await m_unionContent->Initialize(EnhanceType::Union, m_thumContentPrefab, token);
    co_await m_compositionContent->Initialize(EnhanceType::Composition, m_thumContentPrefab, token);
    connect();

    const auto* const arguments = dynamic_cast<Arguments*>(inArguments.Get());
    // Set silently because showTop is called right after; a notification would go through
    // onTabPressed and do the same work twice. Without arguments the scene opens on composition.
    m_tab->SetSelectedStatusWithoutNotify(int(arguments ? arguments->Type : EnhanceType::Composition));
    showTop();
    const Shared<SwordBaseData> sword = store().GetSwordBySerialId(arguments ? arguments->SwordSerialId : 0);
    // A sword passed in by the caller skips the list, but only if it could be enhanced there.
    // Otherwise the list from showTop stays. This way in adds no back action.
    if (sword && checkCanComposition(type(), *sword))
        showDetail(sword, false);

    co_await showSceneAnimation(token);
    co_await playTutorial(token);
}

Task<> EnhanceScene::initializeSceneApi(CancellationToken inToken)
{
    const CompositionIndexApi reply = co_await EnhanceApiRepository::Index(inToken);
    // Both parts of the reply may be absent: no composition means that nothing is excluded, and
    // guide number 0 means that there is no tutorial to show.
    m_exclusionList = reply.composition ? reply.composition->duty : std::vector<int>();
    m_guideNo = reply.guide ? reply.guide->guide_no : 0;
}

Task<> EnhanceScene::bundleLoad(CancellationToken inToken)
{
    std::vector<Asset> assets {CommonAssets::Template(CommonAssets::THUMBNAIL, m_thumContentPrefab)};
    m_topScrollView->SetAssetLoad(assets);
    m_effectContent->SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    // The base class loads its own assets alongside; the start of the scene doesn't wait for them.
    AbstractScene::bundleLoad(inToken).Forget();
}

void EnhanceScene::connect()
{
    answer(m_tab->OnPressTabButtonObservable(), &EnhanceScene::onTabPressed);
    answer(m_topScrollView->OnSelectObservable(), [this](Shared<SwordBaseData> sword) { showDetail(sword, true); });
    answer(m_compositionContent->OnExecuteObservable(), &EnhanceScene::execute);
    answer(m_unionContent->OnExecuteObservable(), &EnhanceScene::execute);
    answer(MorvekEvents::OnItemReceivedObservable(),
           [this](int flags) { onItemReceived(flags, DestroyToken()).Forget(); }); // none may be dropped
}

Task<> EnhanceScene::playTutorial(CancellationToken inToken)
{
    if (m_guideNo != 0)
        co_await FoxPopup::Explain(PopupInfoConstants::Tutorial::ENHANCE, m_guideNo, inToken);
}

// ---- The panels.

EnhanceType EnhanceScene::type() const { return EnhanceType(m_tab->ButtonId); }

// Follows the tab at the moment of the call, so the tab must already be set when a panel is
// filled.
AbstractEnhanceDetailContent& EnhanceScene::detail() const
{
    if (type() == EnhanceType::Union)
        return *m_unionContent;
    return *m_compositionContent;
}

void EnhanceScene::onTabPressed()
{
    // The back action of an opened sword leads to the list, which is about to be shown anyway, so
    // it must not outlive the change of tab.
    MorvekHistoryManager::ClearAction();
    showTop();
}

void EnhanceScene::showTop()
{
    // Clearing the selection also tells onItemReceived to refresh the list, and makes an execute
    // that is waiting for its answer give up.
    m_currSelectSwordData = nullptr;
    m_unionContent->Hide();
    m_compositionContent->Hide();
    m_topScrollView->SetActive(true);
    m_topScrollView->UpdateScrollView(type(), m_exclusionList);
    m_header->SetSimpleText(Format(Terms::HEADER_TOP_TITLE_FORMAT, EnhanceConstants::TypeName(type())));
    m_header->OrientationButton().SetLink(type() == EnhanceType::Union ? LinkParams::Enhance::Fusion
                                                                       : LinkParams::Enhance::Composition);
}

void EnhanceScene::showDetail(Shared<SwordBaseData> inSword, bool inHasBackAction)
{
    m_currSelectSwordData = inSword;
    m_header->SetSimpleText(Format(Terms::HEADER_DETAIL_TITLE_FORMAT, EnhanceConstants::TypeName(type())));
    m_topScrollView->SetActive(false);
    detail().SetDetailContent(inSword, m_exclusionList);
    // The panel may be shown again while it is open, as onItemReceived does. The check keeps a
    // second back action from piling up on the first.
    if (!inHasBackAction || MorvekHistoryManager::HasAction())
        return;
    // The action may run late, so it holds a reference that it can test instead of relying on the
    // scene still being there.
    MorvekHistoryManager::PushAction([self = Ref(this)] {
        if (self)
            self->showTop();
    });
}

Task<> EnhanceScene::onItemReceived(int inItemTypeFlags, CancellationToken inToken)
{
    // The flags can name several kinds of item at once; without the sword bit, the lists here are
    // unaffected.
    if ((inItemTypeFlags & ItemTypeFlag::Sword) == 0)
        co_return;
    co_await initializeSceneApi(inToken);
    // Read after the wait, because the player may have opened or left a sword in the meantime.
    if (m_currSelectSwordData)
        showDetail(m_currSelectSwordData, true);
    else
        m_topScrollView->UpdateScrollView(type(), m_exclusionList);
}

// ---- Enhancing.

Task<> EnhanceScene::execute(std::vector<int> inMaterials, CancellationToken inToken)
{
    const bool isUnion = type() == EnhanceType::Union;
    const auto arguments = Make<SwordSelectDetailPopup::Arguments>(isUnion ? SwordSelectDetailPopupType::Union
                                                                           : SwordSelectDetailPopupType::Composition,
                                                                   inMaterials, EnhanceConstants::SELECT_MAX);
    // Kept for comparison. While the popup is open the selection can change, and the materials
    // were chosen for this sword, so nothing is sent if another or none is selected afterwards.
    const Shared<SwordBaseData> base = m_currSelectSwordData;
    const Ref<SwordSelectDetailPopup> popup =
        co_await PopupManager::Instance()->Create(PopupInfoConstants::Sword::SELECT_DETAIL, arguments, inToken);
    if (!co_await popup->AnswerAsync(inToken) || m_currSelectSwordData != base)
        co_return;
    // Taken only after the answer, since the popup itself needs input. It lasts until the end of
    // this function, and so covers the request, the effect and the result.
    const InputLock lock;
    co_await (isUnion ? unite(inMaterials, inToken) : compose(inMaterials, inToken));
}

Task<> EnhanceScene::compose(std::vector<int> inMaterials, CancellationToken inToken)
{
    const CompositionComposeApi reply =
        co_await EnhanceApiRepository::Compose(m_currSelectSwordData->SerialId, inMaterials, inToken);
    // The reply is copied into the callback, which runs later, once the materials have gathered.
    co_await playEffect(int(inMaterials.size()), [this, reply] { applyReply(*reply.composition); }, inToken);
}

Task<> EnhanceScene::unite(std::vector<int> inMaterials, CancellationToken inToken)
{
    // Must be taken before the reply is booked, as applyReply replaces the selected sword and the
    // old level and experience would be lost.
    const UnionModel before(*m_currSelectSwordData);
    const CompositionUnionApi reply =
        co_await EnhanceApiRepository::Union(m_currSelectSwordData->SerialId, inMaterials, inToken);
    // Worked out at each call from the sword selected at that time, so it gives the right growth
    // only after applyReply.
    const auto growth = [this, before] { return before.GrowthTo(UnionModel(*m_currSelectSwordData)); };
    const auto apply = [this, reply, growth] {
        applyReply(*reply.composition);
        // applyReply has just filled the panel with the new level. Setting the gauge back here,
        // still under the effect, lets it climb from the old level once the effect is gone.
        m_unionContent->SetBeforeFalroLevel(growth());
    };
    co_await playEffect(int(inMaterials.size()), apply, inToken);
    // playEffect has removed the effect by now, so the gauge is in view when it runs up.
    co_await m_unionContent->PlayFalroLevelUp(growth(), inToken);
    if (reply.reward.IsEmpty())
        co_return;
    co_await Delay(LevelRewardPopup::RESULT_POPUP_WAITE_TIME, inToken);
    co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Scene::Enhance::UNION_RESULT_POPUP,
        Make<LevelRewardPopup::Arguments>(UnionModel::CreateResultList(reply.reward)), inToken);
}

void EnhanceScene::applyReply(const ControllerComposition::RComposition& inComposition)
{
    store().UpdateData(inComposition.party, inComposition.sword, inComposition.equip, inComposition.artifact, {}, true);
    m_exclusionList = inComposition.duty;
    // Looked up again by serial id after the update, so that the panel below shows the sword as
    // the store now has it.
    m_currSelectSwordData = store().GetSwordBySerialId(m_currSelectSwordData->SerialId);
    detail().SetDetailContent(m_currSelectSwordData, m_exclusionList);
}

Task<> EnhanceScene::playEffect(int inMaterialCount, std::function<void()> inOnCovered, CancellationToken inToken)
{
    const BgmVolumeChangeScope quiet(inToken);
    // Declared before the inner block, so it runs after the success part, and also when a step
    // fails or is cancelled. It holds the effect component rather than the scene, and tests that
    // it still exists.
    const Finally removeEffect([stage = m_effectContent] {
        if (stage)
            stage->Remove();
    });
    {
        // The server has used the materials up, whatever becomes of the effect.
        const Finally book([&] {
            // This runs as the inner block ends, after the gathering but before the success part,
            // or when loading or playing fails. After a cancellation it is skipped, because the
            // callback works on the scene and its panels.
            if (!inToken.IsCancelled())
                inOnCovered();
        });
        co_await m_effectContent->LoadAndPlay(type(), m_currSelectSwordData->SwordId, inMaterialCount, inToken);
    }
    // Kept outside the block above, so that the new values are in the panel before the effect
    // clears.
    co_await m_effectContent->PlaySuccess(inToken);
}

}
