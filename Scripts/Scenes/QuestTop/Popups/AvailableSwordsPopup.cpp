/*
 * Shows which swords a map can yield, grouped by stage and, within a stage, by sword type.
 * onInitialize asks the server, lets the model prepare the answer, and then fills the heading and
 * builds the list. Each level copies a prefab for the level below and calls Set on it: the popup
 * makes stage sections, a section makes type groups, and a group makes sword rows. A change of the
 * toggle tears down all sections and builds them again from the model, without asking the server a
 * second time.
 */
#include "Scripts/Scenes/QuestTop/Popups/AvailableSwordsPopup.h"

#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/MasterData/MasterTable/Maps/EpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/Player/Swords/SwordType.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(AvailableSwordInfoView, m_swordIconFaceImage, m_swordIconBgImage, m_swordNameText, m_scarcityMarkGO)
VIEW(AvailableSwordTypeInfo, m_swordTypeText, m_swordInfoPrefab, m_swordInfoList)
VIEW(AvailableSwordStageInfo, m_stageNameText, m_stageNameBgImage, m_swordTypeInfoPrefab)
VIEW(AvailableSwordsPopup, m_heading, m_onlyNotOwnedToggle, m_stageInfoPrefab, m_stageInfoList,
     m_stageInfoListScrollRect, m_noNotOwnedGO)

namespace {

namespace StageTerms = LocalizationKeys::POPUP::AVAILABLE_SWORDS;

// By StageType.
constexpr std::pair<TermKey, MorvekColorOtherEnum> STAGE_LOOKS[] {
    {StageTerms::TEXT_STAGE_NORMAL, MorvekColorOtherEnum::StageInfoNormal},
    {StageTerms::TEXT_STAGE_BOSS, MorvekColorOtherEnum::StageInfoBoss},
    {StageTerms::TEXT_STAGE_POWERFUL, MorvekColorOtherEnum::StageInfoPowerful},
};

// Returns the new component by reference, so that the caller can fill it in the same expression.
template<class T>
T& addCopy(GameObject& inPrefab, GameObject& inParent)
{
    return *ObjectUtil::InstantiatePrefabToObject<T>(inPrefab, inParent, false);
}

void showIcon(Image& outImage, Ref<Sprite> inSprite)
{
    outImage.SetSprite(inSprite);
    // An image without a sprite is switched off instead of being left on with nothing to show, and
    // it comes back on when a later sprite is set.
    outImage.SetEnabled(bool(inSprite));
}

}

void AvailableSwordInfoView::Set(const AvailableSwordData& inSword)
{
    m_swordNameText->SetText(inSword.SwordName);
    showIcon(*m_swordIconFaceImage, inSword.SwordIconFaceSprite);
    showIcon(*m_swordIconBgImage, inSword.SwordIconBgSprite);
    m_scarcityMarkGO->SetActive(inSword.IsScarcity);
}

void AvailableSwordTypeInfo::Set(const SwordTypeData& inGroup)
{
    m_swordTypeText->SetText(SwordType::ChangeTypeIdToTypeName(inGroup.SwordType));
    // Rows are added and none are removed, so this is meant for a fresh copy; a second call would
    // list the swords twice.
    for (const AvailableSwordData& sword : inGroup.SwordDataList)
        addCopy<AvailableSwordInfoView>(*m_swordInfoPrefab, *m_swordInfoList).Set(sword);
}

void AvailableSwordStageInfo::Set(AvailableSwordsPopupModel::StageType inStage,
                                  const std::vector<SwordTypeData>& inGroups)
{
    // The stage's number is the index, so a new StageType needs its entry at the same place in
    // STAGE_LOOKS, or this reads the wrong entry or runs past the end.
    const auto& [name, color] = STAGE_LOOKS[size_t(inStage)];
    m_stageNameText->SetText(name);
    m_stageNameBgImage->SetColor(ColorManager::Instance()->GetOtherColor(color));
    for (const SwordTypeData& group : inGroups)
        addCopy<AvailableSwordTypeInfo>(*m_swordTypeInfoPrefab, GetGameObject()).Set(group);
}

void AvailableSwordsPopup::onAwake()
{
    answer(m_onlyNotOwnedToggle->Changed(), &AvailableSwordsPopup::buildStageInfoList);
}

Task<> AvailableSwordsPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken inToken)
{
    const int episodeId = inArguments->EpisodeId, fieldId = inArguments->FieldId;
    // The inner wait fetches the server's answer and the outer one lets the model take it in. Both
    // have to end before buildStageInfoList, which reads its groups from the model.
    co_await m_model->Setup(co_await SallyApiRepository::DropSword(episodeId, fieldId, inToken), inToken);

    const EpisodeMaster* const era = EpisodeMasterTable::GetData(episodeId);
    const FieldMaster* const map = FieldMasterTable::GetData(episodeId, fieldId);
    m_heading->SetEpisode(episodeId, MorvekSpecifics::TextCutOutMemoryOf(era ? era->Name : ""));
    m_heading->SetField(fieldId, map ? map->FullName() : "");
    // Set without notice, so that the toggle matches the unfiltered list below and its handler
    // doesn't build that list as well.
    m_onlyNotOwnedToggle->SetOnWithoutNotify(false);
    buildStageInfoList(false);
}

void AvailableSwordsPopup::buildStageInfoList(bool inIsOnlyNotOwned)
{
    // Destroying a section changes the parent's children, so the loop runs over a copy of them.
    // The sections have to be gone at once, because the check for emptiness below counts what is
    // left.
    for (GameObject* const section : std::vector(m_stageInfoList->Children()))
        DestroyNow(section);
    for (const auto stage : AvailableSwordsPopupModel::STAGE_TYPE_ARRAY) {
        // A stage without groups gets no section, and so no bare title. If the first stage has two
        // groups and the others none, one section is built.
        if (const auto groups = m_model->GetSwordTypeDataList(stage, inIsOnlyNotOwned); !groups.empty())
            addCopy<AvailableSwordStageInfo>(*m_stageInfoPrefab, *m_stageInfoList).Set(stage, groups);
    }
    // No section at all means that nothing passed the filter, or that the map has no swords to
    // show even without it.
    m_noNotOwnedGO->SetActive(m_stageInfoList->Children().empty());
    // The old scroll position belonged to sections that no longer exist, so it is set anew after
    // each build.
    m_stageInfoListScrollRect->SetVerticalPosition(1);
}

}
