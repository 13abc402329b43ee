/*
 * Lets the player choose a base artifact and then materials, and unites them through the server.
 * Two panels take turns: showBaseList clears m_base and shows the first, chooseBase sets it and
 * shows the second, and a history action leads back. The material panel sends its materials to
 * onExecuteUnion, which has them confirmed before onUnion makes the request. The reply updates the
 * scene data, and then the effect, the gauge and, after a gain in levels, the result popup follow
 * one another.
 */
#include "Scripts/Scenes/Artifact/Union/ArtifactUnionContent.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Swords/ArtifactApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Enhancement/LevelRewardList.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Sorting/ScrollviewSortAscDesc.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Swords/ArtifactApi.h"
#include "Scripts/Scenes/Artifact/ArtifactSceneData.h"
#include "Scripts/Scenes/Artifact/Rows/ArtifactScrollView.h"
#include "Scripts/Scenes/Artifact/Union/ArtifactUnionModel.h"
#include "Scripts/Scenes/Artifact/Union/ArtifactUnionPopups.h"
#include "Scripts/Scenes/Artifact/Union/ArtifactUnionSelectUnionMaterialContent.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(ArtifactUnionEffectController, m_artifactImage)
VIEW(ArtifactUnionContent, m_basePanel, m_baseScrollView, m_baseToggle, m_baseOrderButton, m_materialPanel,
     m_effectRoot)

namespace Terms = LocalizationKeys::SCENE::ARTIFACT;

void ArtifactUnionEffectController::Initialize(Ref<Sprite> inPicture)
{
    m_artifactImage->SetSprite(inPicture);
    // Must follow SetSprite, since the size is taken from the sprite that is set.
    m_artifactImage->SetNativeSize();
}

// ---- The two panels.

Task<> ArtifactUnionContent::onInitialize(CancellationToken inToken)
{
    m_materialPanel->OnInitialized(m_sceneModel);
    answer(m_materialPanel->OnExecuteObservable(), &ArtifactUnionContent::onExecuteUnion);

    m_baseScrollView->Initialize(m_sceneModel, [](ArtifactCommonScrollViewItem& row) {
        // No row is marked, since a press leaves this list at once. At the highest level the
        // button is hidden; an artifact that is away keeps it but can't be pressed.
        row.SetChoice(false, !row.Data()->IsMaxLevel(), !ArtifactUnionModel::IsAway(*row.Data()));
    });
    answer(m_baseScrollView->OnPressedObservable(), &ArtifactUnionContent::chooseBase);
    answer(m_baseScrollView->OnChangedProtectObservable(), &ArtifactUnionContent::rebuildBaseList);
    // Without a stored value the filter is on, so the list starts with the bases that can be
    // united now.
    m_baseToggle->SetOnWithoutNotify(SaveUtill::GetBoolean(PlayerPrefsKeyData::ARTIFACT_IS_UNION_SELECT, true));
    answer(m_baseToggle->Changed(), [this](bool isOn) {
        SaveUtill::SetBoolean(PlayerPrefsKeyData::ARTIFACT_IS_UNION_SELECT, isOn);
        rebuildBaseList();
    });
    answer(m_baseOrderButton->AscDescButton(), [this] {
        m_baseOrderButton->UpdateSortOrder();
        rebuildBaseList();
    });

    const std::string path =
        AssetPathUtil::GetAssetbundleScenePath("Prefabs/EffectArtifactUnion", AssetPathUtil::TypeEnum::prefab);
    // Loaded once and kept, since playEffect makes a new instance of it for each union.
    m_effectPrefab = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(path, inToken);
}

Task<> ArtifactUnionContent::onActive(std::any, CancellationToken)
{
    m_sceneModel->Header->SetStyle(MorvekHeader::ViewTypeEnum::Simple);
    // Each visit starts with the choice of a base; one chosen on an earlier visit is given up.
    showBaseList();
    return {};
}

Task<> ArtifactUnionContent::onInactive(CancellationToken)
{
    // The action pushed by chooseBase would bring back the base list of a tab that is no longer
    // active, so it goes with the tab.
    MorvekHistoryManager::ClearAction();
    return {};
}

void ArtifactUnionContent::showBaseList()
{
    m_base = nullptr;
    m_sceneModel->Header->SetSimpleText(Terms::UNION_MAIN_TITLE);
    m_materialPanel->SetActive(false);
    m_basePanel->SetActive(true);
    rebuildBaseList();
}

void ArtifactUnionContent::rebuildBaseList()
{
    const ArtifactList& owned = sceneData().PossessionList();
    // A list of its own: the filter erases from it while it reads owned for every artifact, so the
    // two mustn't be the same.
    ArtifactList bases = ArtifactSceneData::Sorted(owned, m_baseOrderButton->CurrentSortOrder);
    if (m_baseToggle->IsOn())
        std::erase_if(bases,
                      [&](const Shared<ArtifactData>& one) { return !ArtifactUnionModel::CanUniteNow(*one, owned); });
    m_baseScrollView->SetItems(std::move(bases));
}

void ArtifactUnionContent::chooseBase(Shared<ArtifactData> inBase)
{
    // The action may be called after this tab is gone, so it holds a Ref and tests it first.
    MorvekHistoryManager::PushAction([self = Ref(this)] {
        if (self)
            self->showBaseList();
    });
    m_base = std::move(inBase);
    m_sceneModel->Header->SetSimpleText(Terms::UNION_SELECT_TITLE);
    m_materialPanel->SetActive(true);
    m_materialPanel->SetDetailContent(m_base);
    m_basePanel->SetActive(false);
}

// ---- Uniting.

Task<> ArtifactUnionContent::onExecuteUnion(ArtifactList inMaterials, CancellationToken inToken)
{
    // Kept to compare after the popup. If the player has gone back meanwhile, m_base is null or
    // another artifact, and even a yes sends nothing.
    const Shared<ArtifactData> base = m_base;
    const Ref<ArtifactUnionConfirmPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Scene::Artifact::UNON_CONFIRM,
        Make<ArtifactUnionConfirmPopup::Arguments>(m_sceneModel, inMaterials), inToken);
    if (co_await popup->AnswerAsync(inToken) && m_base == base)
        co_await onUnion(inMaterials, inToken);
}

Task<> ArtifactUnionContent::onUnion(ArtifactList inMaterials, CancellationToken inToken)
{
    // Held to the end of the coroutine, because m_base is read again after the waits and mustn't
    // change between them.
    const InputLock lock;
    std::vector<int> serialIds;
    for (const Shared<ArtifactData>& material : inMaterials)
        serialIds.push_back(material->SerialId);
    const ArtifactUnionApi reply = co_await ArtifactApiRepository::Union(m_base->SerialId, serialIds, inToken);

    // Must come before UpdateData, which may write the new level into the record that m_base
    // points to. Both levels would then be equal, and the result popup would be left out.
    const LevelGauge::Growth growth = ArtifactUnionModel::GrowthTo(*m_base, *reply.union_artifact);
    sceneData().UpdateData(*reply.union_artifact);
    // The union uses up its materials, so they leave the scene data and also the sword parties,
    // which would otherwise keep serial ids that the player no longer owns.
    for (const int serialId : serialIds) {
        sceneData().RemoveData(serialId);
        PlayerData::Current().SwordPartyData->RemoveArtifactBySerialId(serialId);
    }

    co_await playEffect(growth, inToken);
    co_await m_materialPanel->Gauge().Play(growth, inToken);
    // Without a new level there is no result to list: from 4 to 4 ends here, while from 4 to 6
    // goes on to the popup with both levels.
    if (growth.levelAfter == growth.levelBefore)
        co_return;
    co_await Delay(LevelRewardPopup::RESULT_POPUP_WAITE_TIME, inToken);
    const auto result = Make<LevelRewardPopup::Arguments>(
        ArtifactUnionModel::CreateResultList(m_base->ArtifactId, growth.levelBefore, growth.levelAfter));
    co_await PopupManager::Instance()->Create(PopupInfoConstants::Scene::Artifact::UNION_RESULT, result, inToken);
}

// The panel changes while the effect covers it.
Task<> ArtifactUnionContent::playEffect(LevelGauge::Growth inGrowth, CancellationToken inToken)
{
    const BgmVolumeChangeScope quiet(inToken);
    const std::string path =
        AssetPathUtil::GetAssetbundleScenePath(Format("Union/{}", m_base->ArtifactId), AssetPathUtil::TypeEnum::png);
    // Loaded before the effect is instantiated, so no effect without its picture stands there
    // during the load.
    const Ref<Sprite> picture = co_await AssetBundleManager::Instance()->LoadAsset<Sprite>(path, inToken);
    const Ref<ArtifactUnionEffectController> effect =
        ObjectUtil::InstantiatePrefabToObject<ArtifactUnionEffectController>(*m_effectPrefab, *m_effectRoot);
    // Removes the effect on every way out, also when one of the waits below is cancelled.
    const Finally remove([effect] { MeldingEffect::Remove(effect); });
    effect->Initialize(picture);
    // Gets the number of levels gained: 2 for a growth from 3 to 5, and 0 when the level stays.
    co_await effect->Play(inGrowth.levelAfter - inGrowth.levelBefore, inToken);
    m_materialPanel->UpdateDetailContent();
    // After the update, the gauge is set back to the state before the union, so that onUnion can
    // let it rise from there when the effect is over.
    m_materialPanel->Gauge().ShowBefore(inGrowth);
    co_await effect->PlaySuccess(inToken);
}

}
