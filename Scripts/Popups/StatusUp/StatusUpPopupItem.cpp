/*
 * Shows one sword's level-up as pairs of old and new values. LevelUp::Of takes a snapshot of the
 * sword, gainsOf adds up what the levels bring, and Show works out both figures from the two, with
 * arrows and a short animation where a value has risen. Initialize is the shorter way in, with the
 * palette's colour.
 */
#include "Scripts/Popups/StatusUp/StatusUpPopupItem.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/TextLabelExtensions.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordLevelParameterMasterTable.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Rows/RParameterUp.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(StatusUpPopupItem, m_mainText, m_beforeStatusTextArray, m_afterStatusTextArray, m_arrowGOArray)

namespace {

// Adds the table's rows column by column: two rows with Atk 1 and 2 give 3 in the second place. No
// rows give six zeros.
StatusUpPopupItem::Values gainsOf(const StatusUpPopupItem::LevelUp& inLevelUp)
{
    StatusUpPopupItem::Values gains {};
    for (const SwordLevelParameterMaster* row : SwordLevelParameterMasterTable::GetDataList(
             inLevelUp.beforeLevel, inLevelUp.afterLevel, inLevelUp.swordId, inLevelUp.swordType)) {
        // In the same order as the values in LevelUp::Of, because Show pairs them by index.
        const std::array gained {row->Hp, row->Atk, row->Def, row->Mobile, row->Back, row->Scout};
        std::ranges::transform(gains, gained, gains.begin(), std::plus());
    }
    return gains;
}

// One after the other, once the window has come.
void pop(Text& inValue, size_t inColumn)
{
    Transform& value = inValue.GetTransform();
    // Enlarged at once, so the figure waits at 1.35 until its turn. The first column starts after
    // 0.15 s, the sixth after 0.4 s and ends at 0.6 s.
    value.SetLocalScale(Vec3::ONE * 1.35f);
    Tweens::Scale(value, Vec3::ONE, 0.2f)->SetEase(Ease::OutBack)->SetDelay(0.15f + 0.05f * float(inColumn));
}

}

StatusUpPopupItem::LevelUp StatusUpPopupItem::LevelUp::Of(const SwordBaseData& inSword, int inBeforeLevel,
                                                          int inAfterLevel, bool inIsUpdated)
{
    return {.name = inSword.Name,
            .swordId = inSword.SwordId,
            .swordType = inSword.MasterType,
            .beforeLevel = inBeforeLevel,
            .afterLevel = inAfterLevel,
            .values = {inSword.HpMax, inSword.Atk, inSword.Def, inSword.Mobile, inSword.Back, inSword.Scout},
            .isUpdated = inIsUpdated};
}

void StatusUpPopupItem::Initialize(const SwordBaseData& inSword, const RParameterUp& inParameterUp, bool inIsUpdated)
{
    Show(LevelUp::Of(inSword, inParameterUp.before_level, inParameterUp.after_level, inIsUpdated),
         ColorManager::Instance()->ColorFor(*m_afterStatusTextArray.front(), MorvekColorTextEnum::Positive), {});
}

void StatusUpPopupItem::Show(const LevelUp& inLevelUp, Color inRisenColor, std::optional<Color> inPlainColor)
{
    m_mainText->SetText(
        Format(LocalizationKeys::SWORD::TEXT::POPUP_LEVEL_UP_TEXT, inLevelUp.name, inLevelUp.afterLevel));
    const Values gains = gainsOf(inLevelUp);
    // The array of old values sets the count. The at() calls throw if the other arrays are shorter
    // or if there are more than six columns.
    for (size_t i = 0; i < m_beforeStatusTextArray.size(); ++i) {
        // With a value of 50 and a gain of 3, an updated sword shows 47 and 50, and one not yet
        // updated shows 50 and 53.
        const int before = inLevelUp.values.at(i) - (inLevelUp.isUpdated ? gains[i] : 0);
        const bool hasRisen = gains[i] > 0;
        Text& after = *m_afterStatusTextArray.at(i);
        TextLabelExtensions::SetTextFrom(*m_beforeStatusTextArray[i], before);
        TextLabelExtensions::SetTextFrom(after, before + gains[i]);
        // The plain colour is read only when nothing has risen, and the condition has then made
        // sure that there is one.
        if (hasRisen || inPlainColor)
            after.SetColor(hasRisen ? inRisenColor : *inPlainColor);
        m_arrowGOArray.at(i)->SetActive(hasRisen);
        if (hasRisen)
            pop(after, i);
    }
}

}
