/*
 * Lets the player choose materials for one base and shows at once what they would bring.
 * OnInitialized must come first, since the other methods use the scene model it stores;
 * SetDetailContent then sets the base that they read. A new filter, order or lock goes through
 * rebuildMaterials, which ends in showPreview, while a press on a row goes to toggle and needs
 * only showPreview. The choice lives in m_selectedList, not in the rows, so it outlasts a new
 * filter or order until the execute button sends it out.
 */
#include "Scripts/Scenes/Artifact/Union/ArtifactUnionSelectUnionMaterialContent.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/Utility/TypedText.h"
#include "Scripts/Common/Enhancement/LevelGauge.h"
#include "Scripts/Common/Enhancement/LevelRewardList.h"
#include "Scripts/Common/Sorting/ScrollviewSortAscDesc.h"
#include "Scripts/Scenes/Artifact/Rows/ArtifactScrollView.h"
#include "Scripts/Scenes/Artifact/Union/ArtifactUnionModel.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Widgets/AsyncImage/AsyncImage.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(ArtifactUnionSelectUnionMaterialContent, m_scrollView, m_rewardList, m_gauge, m_toggle, m_orderButton,
     m_executeButton, m_baseImage, m_baseNameText, m_baseScoreText, m_baseScoreSwordText, m_baseCommentText)

namespace {

bool isLocked(const Shared<ArtifactData>& inArtifact)
{
    return inArtifact->Protect != ArtifactData::LockEnum::Unlocked;
}

}

void ArtifactUnionSelectUnionMaterialContent::OnInitialized(Shared<ArtifactSceneModel> inSceneModel)
{
    m_sceneModel = std::move(inSceneModel);
    m_scrollView->Initialize(m_sceneModel, [this](ArtifactCommonScrollViewItem& row) { showChoice(row); });
    m_rewardList->InitializeScrollview();
    answer(m_scrollView->OnPressedObservable(), &ArtifactUnionSelectUnionMaterialContent::toggle);
    answer(m_scrollView->OnChangedProtectObservable(), [this] {
        std::erase_if(m_selectedList, isLocked); // or it would be used up, perhaps unseen
        rebuildMaterials();
    });
    answer(m_executeButton, [this] { m_onExecuteSubject.Send(m_selectedList); });
    answer(m_toggle->Changed(), [this](bool isOn) {
        SaveUtill::SetBoolean(PlayerPrefsKeyData::ARTIFACT_IS_UNION_MATERIAL_SELECT, isOn);
        rebuildMaterials();
    });
    answer(m_orderButton->AscDescButton(), [this] {
        m_orderButton->UpdateSortOrder();
        rebuildMaterials();
    });
}

void ArtifactUnionSelectUnionMaterialContent::SetDetailContent(Shared<ArtifactData> inBase)
{
    m_base = std::move(inBase);
    m_baseNameText->SetText(m_base->GetArtifactFullName(false, false));
    const auto [bestSword, score] = m_base->GetMaxUsageScoreSwordNameAndValueString();
    m_baseScoreSwordText->SetText(bestSword);
    m_baseScoreText->SetText(score);
    ShowAsTyped(*m_baseCommentText, m_base->Comment);
    m_sceneModel->ShowIcon(*m_baseImage, m_base->ArtifactId, SizeCategory::L);
    // Set without notice, or the handler would save the value just read and rebuild the list
    // before UpdateDetailContent does. With nothing saved yet, locked ones are hidden.
    m_toggle->SetOnWithoutNotify(SaveUtill::GetBoolean(PlayerPrefsKeyData::ARTIFACT_IS_UNION_MATERIAL_SELECT, true));
    UpdateDetailContent();
}

void ArtifactUnionSelectUnionMaterialContent::UpdateDetailContent()
{
    m_rewardList->SetItems(ArtifactUnionModel::CreateRewardList(m_base->ArtifactId, m_base->Level));
    // Cleared before the rebuild, because showPreview counts the chosen ones.
    m_selectedList.clear();
    rebuildMaterials();
}

void ArtifactUnionSelectUnionMaterialContent::rebuildMaterials()
{
    ArtifactList materials = m_sceneModel->Data.PossessionList();
    std::erase_if(materials, [this](const Shared<ArtifactData>& one) {
        // Artifacts that can't be materials are dropped whatever the toggle says; locked ones are
        // dropped only while it is on.
        return !ArtifactUnionModel::IsMaterialFor(*m_base, *one) || (m_toggle->IsOn() && isLocked(one));
    });
    // Sorted by SerialId, lowest first, whatever order the possession list has; descending is then
    // the plain reverse.
    std::ranges::sort(materials, {}, [](const Shared<ArtifactData>& one) { return one->SerialId; });
    if (m_orderButton->CurrentSortOrder == ScrollviewSortAscDesc::SortOrderEnum::Descending)
        std::ranges::reverse(materials);
    m_scrollView->SetItems(std::move(materials));
    showPreview();
}

void ArtifactUnionSelectUnionMaterialContent::toggle(Shared<ArtifactData> inMaterial)
{
    // The erase tells how many it removed: 0 means that the material wasn't chosen yet, so it is
    // added.
    if (std::erase(m_selectedList, inMaterial) == 0)
        m_selectedList.push_back(std::move(inMaterial));
    showPreview();
}

void ArtifactUnionSelectUnionMaterialContent::showChoice(ArtifactCommonScrollViewItem& ioRow) const
{
    const bool isSelected = Contains(m_selectedList, ioRow.Data());
    // Uses the flag from the latest showPreview. There is no more room with SELECT_MAX chosen, or
    // earlier when the chosen ones already reach the highest level.
    const bool hasRoom = m_materialSelectable && std::ssize(m_selectedList) < ArtifactUnionModel::SELECT_MAX;
    ioRow.SetChoice(isSelected, !isSelected, hasRoom && !isLocked(ioRow.Data()));
}

void ArtifactUnionSelectUnionMaterialContent::showPreview()
{
    namespace Terms = LocalizationKeys::SCENE::ARTIFACT;
    const auto [next, missing] = ArtifactUnionModel::SearchNextLevel(*m_base, int(m_selectedList.size()));
    // Has to be set before UpdateScrollview below, since showChoice reads it for the rows.
    m_materialSelectable = missing > 0;
    if (m_materialSelectable) {
        // The gauge shows the level reached, one below the next. For a base of level 1 and the
        // result {3, 2} it shows level 2 as a rise, and the text names level 3 and two missing
        // materials. With nothing chosen it shows level 1 and no rise.
        m_gauge->Show(next - 1, next - 1 > m_base->Level, 0,
                      Format(Terms::UNION_NEXT_LEVEL_REMAIN_FORMAT, next, missing));
    } else {
        m_gauge->Show(next, true, 1, Terms::UNION_NEXT_LEVEL_MAX.Text());
    }
    m_scrollView->UpdateScrollview();
    m_executeButton->SetInteractable(!m_selectedList.empty());
}

}
