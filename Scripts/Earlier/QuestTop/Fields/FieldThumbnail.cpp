/*
 * Draws one map of the era from its table row, its picture and the player's records. The list of
 * open maps decides whether the thumbnail can be tapped and whether it is marked as cleared, while
 * the marks for a season's item and a strong enemy depend on the other arguments. UpdateThumbnail
 * sets all of these anew, so one thumbnail can serve one era after another.
 */
#include "Scripts/Earlier/QuestTop/Fields/FieldThumbnail.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(FieldThumbnail, m_thumbnailImage, m_mainName, m_subName, m_cautionText, m_fixIconGO, m_powerfulIconBgImage,
     m_seasonIconImage, m_selectToggle, m_disableImageGO)

namespace {

constexpr float PULSE_ALPHA = 0.1f, PULSE_SECONDS = 1;

// Empty words hide the whole object, so that anything attached to the text goes with it.
void showText(const Ref<Text>& inText, std::string_view inWords)
{
    inText->GetGameObject().SetActive(!inWords.empty());
    inText->SetText(inWords);
}

}

void FieldThumbnail::awake()
{
    // Started once and repeated without end, there and back. UpdateThumbnail only shows or hides
    // the image and leaves the tween alone.
    Tweens::Fade(*m_powerfulIconBgImage, PULSE_ALPHA, PULSE_SECONDS)->SetLoops(-1, LoopType::Yoyo);
}

Toggle& FieldThumbnail::GetToggle() const { return *m_selectToggle; }

void FieldThumbnail::UpdateThumbnail(int inEpisodeId, int inFieldId, Ref<Sprite> inPicture,
                                     const std::vector<SallyApi::REpisode>& inOpenFields,
                                     const SallyApi::RSeasonRewardList* inSeasonReward, bool inIsPowerful)
{
    m_thumbnailImage->SetSprite(inPicture);
    const FieldMaster* const row = FieldMasterTable::GetData(inEpisodeId, inFieldId);
    m_mainName->SetText(row ? row->Name : "");
    showText(m_subName, row ? row->SubName : "");
    showText(m_cautionText, row ? row->Caution : "");

    CellParts::Show(m_seasonIconImage, inSeasonReward != nullptr);
    if (inSeasonReward)
        m_seasonIconImage->SetSprite(CommonItemManager::Instance()->GetItemSprite(
            inSeasonReward->item_id, inSeasonReward->item_type, SizeCategory::M));

    // Null means that the map is closed. It stays visible under the disabling image but takes no
    // taps.
    const auto open = Find(inOpenFields, inFieldId, &SallyApi::REpisode::field_id);
    const bool isOpen = open != nullptr;
    m_selectToggle->SetInteractable(isOpen);
    m_disableImageGO->SetActive(!isOpen);
    // isOpen has to be tested first, as there is no record to read for a closed map.
    m_fixIconGO->SetActive(isOpen && open->is_clear);
    CellParts::Show(m_powerfulIconBgImage, inIsPowerful);
}

}
