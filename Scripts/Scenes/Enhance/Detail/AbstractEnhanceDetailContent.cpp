/*
 * Runs the panel on which materials for one base sword are picked. The scroll view owns the choice
 * and signals each change; showChoice then redraws the count, the buttons and the subclass's
 * projection from it. Executing sends out the serial ids and alters nothing here. Initialize has
 * to finish before SetDetailContent, because it prepares the thumbnail and the list that the
 * latter fills.
 */
#include "Scripts/Scenes/Enhance/Detail/AbstractEnhanceDetailContent.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Scenes/Enhance/Detail/AbstractEnhanceSwordScrollView.h"
#include "Scripts/Scenes/Enhance/EnhanceConstants.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Widgets/IconWarningMessage.h"

namespace Morvek {

VIEW(AbstractEnhanceDetailContent, m_iconView, m_swordHelper, m_scrollView, m_warningMessage, m_selectCountText,
     m_cancelAllButton, m_selectAllButton, m_executeButton)

Task<> AbstractEnhanceDetailContent::Initialize(EnhanceType inType, Ref<ThumContentController> inThumbnailPrefab,
                                                CancellationToken inToken)
{
    m_warningMessage->SetText(
        Format(LocalizationKeys::SCENE::ENHANCE::WARNING_DETAIL_EMPTY, EnhanceConstants::TypeName(inType)));
    m_swordHelper->SetupBasicIconStatusPrefab(*m_iconView);
    m_iconView->InitializeThumbnail(*m_swordHelper, *inThumbnailPrefab);

    // The order matters: the list first names the assets it needs, these are awaited, and then its
    // cells are built.
    m_scrollView->InitializeData();
    std::vector<Asset> assets;
    m_scrollView->SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    m_scrollView->InitializeScrollview();

    answer(m_scrollView->OnChangedObservable(), &AbstractEnhanceDetailContent::showChoice);
    answer(m_selectAllButton, [this] { m_scrollView->OnSelectAll(); });
    answer(m_cancelAllButton, [this] { m_scrollView->OnCancelAll(); });
    answer(m_executeButton, &AbstractEnhanceDetailContent::onExecute);
    onInitialize();
    Hide();
}

void AbstractEnhanceDetailContent::SetDetailContent(Shared<SwordBaseData> inSword, std::vector<int> inExclusionList)
{
    // Stored before the list is reset, because the reset signals a change that runs showChoice;
    // with the old sword still here, the projection would be made for the wrong base.
    m_selectSwordData = inSword;
    GetGameObject().SetActive(true);
    m_swordHelper->ThumbnailClass->SetNewSwordInfo(inSword->PartyStatus, *inSword);
    setInfo();
    m_scrollView->ResetScrollView(inSword, std::move(inExclusionList));
}

void AbstractEnhanceDetailContent::Hide()
{
    m_scrollView->ClearMaterial();
    GetGameObject().SetActive(false);
}

void AbstractEnhanceDetailContent::update()
{
    // Empty until the first SetDetailContent.
    if (m_selectSwordData)
        m_swordHelper->RefreshFatigue(*m_selectSwordData);
}

void AbstractEnhanceDetailContent::showChoice()
{
    namespace Terms = LocalizationKeys::COMMON::TEXT;
    // With nothing chosen but an unlocked sword listed, the text reads 0 against SELECT_MAX; with
    // nothing chosen and nothing to choose, it is a hyphen.
    const int count = int(m_scrollView->MaterialList().size());
    const bool hasAnySelect = m_scrollView->HasAnySelect();
    m_selectCountText->SetText(hasAnySelect || count > 0
                                   ? Format(Terms::POSSESSION, count, EnhanceConstants::SELECT_MAX)
                                   : Terms::DOUBLE_BYTES_HYPHEN.Text());
    // Stays enabled at the limit, where pressing it replaces the choice by one made from the top
    // of the list.
    m_selectAllButton->SetInteractable(hasAnySelect);
    m_cancelAllButton->SetInteractable(count > 0);
    m_executeButton->SetInteractable(count > 0);
    m_warningMessage->SetActive(m_scrollView->IsEmpty());
    if (m_selectSwordData)
        showProjection(m_scrollView->MaterialList());
}

void AbstractEnhanceDetailContent::onExecute()
{
    // Execute is disabled while the count is 0, so a press sends at least one id.
    std::vector<int> serialIds;
    for (const Shared<SwordBaseData>& material : m_scrollView->MaterialList())
        serialIds.push_back(material->SerialId);
    m_onExecuteSubject.Send(serialIds);
}

}
