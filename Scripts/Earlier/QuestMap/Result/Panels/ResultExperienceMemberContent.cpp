/*
 * Fills one row of the experience list from a member's battle record. Initialize adds up the gain
 * and passes it to show, which opens the row at the level held before the battle. UpdateExp then
 * moves the row on: show calls it once for the start, and later calls bring the new progress.
 */
#include "Scripts/Earlier/QuestMap/Result/Panels/ResultExperienceMemberContent.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/LevelProgress.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Colors/TextColorData.h"

namespace Morvek {

VIEW(ResultExperienceMemberContent, m_swordHelper, m_mvpGO, m_mvpParticlesGO, PartyDefeatedGO, m_nameText, m_levelText,
     m_nextLevelNeedExpText, m_skillNameText, m_plusText, m_getExpText, m_levelUpEffect, m_expBonusImage)

void ResultExperienceMemberContent::show(int inSwordId, int inGain, int64_t inExp, bool inIsSkillBonus)
{
    const SwordMaster* const master = SwordMasterTable::GetData(inSwordId);
    // The record's experience already holds the gain, so it is taken off again: with inExp 1200
    // and inGain 300 the row opens at the progress for 900.
    const LevelProgress before = LevelProgress::Of(inSwordId, inExp - inGain);
    m_nameText->SetText(master ? master->Name : "");
    m_levelText->SetText(std::to_string(before.level));
    UpdateExp(before, false);
    m_skillNameText->SetText(inIsSkillBonus ? LocalizationKeys::BATTLE::RESULT::SKILL_BONUS_EXP_NAME.Text() : "");
    m_getExpText->SetText(std::to_string(inGain));
    // The plus sign shares the number's colour; a gain of 0 leaves both white.
    for (const Ref<Text>& text : {m_getExpText, m_plusText})
        text->SetColor(inGain > 0 ? TextColorData::PLUS_LIGHT_BLUE : TextColorData::NORMAL_WHITE);
}

void ResultExperienceMemberContent::showMarks(bool inIsMvp, const Ref<Sprite>& inBonus)
{
    m_mvpGO->SetActive(inIsMvp);
    CellParts::Paint(m_expBonusImage, inBonus);
}

void ResultExperienceMemberContent::UpdateExp(const LevelProgress& inProgress, bool inIsLevelUp)
{
    m_nextLevelNeedExpText->SetText(std::to_string(inProgress.needed));
    // Without a level-up only the remaining need changes, so show can call this without setting
    // off the effect.
    if (!inIsLevelUp)
        return;
    m_levelUpEffect->SetActive(true);
    m_levelText->SetText(std::to_string(inProgress.level));
}

}
