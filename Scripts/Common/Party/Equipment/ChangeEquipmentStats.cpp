/*
 * Adds up what a sword and the things it wears give to each of the ten values, and paints one row
 * for each. Everything is kept in arrays indexed by StatsNameEnum, so the initializers, the rows
 * and the sums all depend on that order. CalculateStatus writes the present totals and hides the
 * preview. CalculatePreviewStatus adds a difference to the same totals and fills only the
 * preview's side, so the present totals must have been shown before.
 */
#include "Scripts/Common/Party/Equipment/ChangeEquipmentStats.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordTypeMasterTable.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(ChangeEquipmentStatsRow, m_titleColor, m_titleBackgroundImage, m_titleText, m_statsText, m_numberBackgroundImage,
     m_arrowImage, m_changeBackgroundImage, m_changeText, m_plusText)
VIEW(ChangeEquipmentStats, m_allStatsArray)

namespace {

using Stats = ChangeEquipmentStats;
using TextColor = MorvekColorTextEnum;

void colorText(Text& ioText, TextColor inColor)
{
    ioText.SetColor(ColorManager::Instance()->ColorFor(ioText, inColor));
}

TextColor colorOf(int inDifference)
{
    if (inDifference == 0)
        return TextColor::AutoBlack;
    return inDifference < 0 ? TextColor::Negative : TextColor::Positive;
}

// A negative number brings its own sign, while a positive one gets it from the localized format.
// So -3 is written as it is, 3 goes through STATS_PLUS, and 0 gives the text for no change.
std::string textOf(int inDifference)
{
    if (inDifference == 0)
        return LocalizationKeys::SWORD::COMMON::STATS_EMPTY;
    return inDifference < 0 ? std::to_string(inDifference)
                            : Format(LocalizationKeys::COMMON::TEXT::STATS_PLUS, inDifference);
}

std::string totalText(size_t inRow, int inTotal)
{
    if (inRow != Stats::Range)
        return std::to_string(inTotal);
    // The total of this row is no amount but the id of a sword type. What is worn must therefore
    // add 0 here, or the sum would name another type.
    const SwordTypeMaster* const type = SwordTypeMasterTable::GetData(inTotal);
    return std::string(type ? type->AtkRangeText : "");
}

// It tells whether enhancing can still raise the value.
Ref<Sprite> numberBackground(size_t inRow, const SwordBaseData& inSword)
{
    if (inRow == Stats::Soldier || inRow == Stats::Range)
        return nullptr;
    // The last two entries aren't listed and so are 0. For DeathBlow this always gives the
    // MaxSprite, and Range has already returned above.
    const std::array<int, Stats::COUNT> room {0,
                                              inSword.HpUp,
                                              inSword.AtkUp,
                                              inSword.DefUp,
                                              inSword.MobileUp,
                                              inSword.BackUp,
                                              inSword.ScoutUp,
                                              inSword.HideUp};
    const StatusSwordSettings& sprites = *SwordInfoSprite::Current().SwordStatus;
    return room[inRow] < 1 ? sprites.MaxSprite : sprites.NormalSprite;
}

// The sword's HpMax already counts the artifact that it wears.
Stats::Values totalsOf(const SwordBaseData& inSword, const Stats::Values& inWorn)
{
    Stats::Values totals = Stats::Values::Of(inSword) + inWorn;
    // This replaces the sum instead of adding to it. With an HpMax of 50 that includes 5 from the
    // artifact, the sum would show 55. A preview still works, as its difference is added later: an
    // artifact with 8 in place of the 5 gives 50 + 3 = 53.
    totals[Stats::Survival] = inSword.HpMax;
    return totals;
}

}

// ---- One row.

void ChangeEquipmentStatsRow::ShowCurrent(const std::string& inTotal, int inBonus, Ref<Sprite> inNumberBackground)
{
    showDifference(inBonus, false);
    m_statsText->SetText(inTotal);
    if (inNumberBackground)
        m_numberBackgroundImage->SetSprite(inNumberBackground);
}

void ChangeEquipmentStatsRow::ShowPreview(const std::string& inTotalAfter, int inDifference,
                                          Ref<Sprite> inNumberBackground)
{
    showDifference(inDifference, true);
    const ColorManager& colors = *ColorManager::Instance();
    // showDifference has just switched the arrow on, so without a difference it is hidden by its
    // colour.
    m_arrowImage->SetColor(inDifference == 0 ? colors.GetStatusColor(MorvekColorStatusEnum::Invisible)
                                             : colors.GetOtherColor(inDifference < 0 ? MorvekColorOtherEnum::Negative
                                                                                     : MorvekColorOtherEnum::Positive));
    m_changeText->SetText(inTotalAfter);
    colorText(*m_changeText, colorOf(inDifference));
    if (inNumberBackground)
        m_changeBackgroundImage->SetSprite(inNumberBackground);
}

void ChangeEquipmentStatsRow::showDifference(int inDifference, bool inIsPreview)
{
    CellParts::Show(m_arrowImage, inIsPreview);
    CellParts::Show(m_changeBackgroundImage, inIsPreview);
    m_plusText->SetText(textOf(inDifference));
    colorText(*m_plusText, colorOf(inDifference));

    const bool isMoved = inDifference != 0;
    // The row's own title colour appears only when something is added or taken away; the text
    // turns white to go with it.
    m_titleBackgroundImage->SetColor(
        ColorManager::Instance()->GetStatusColor(isMoved ? m_titleColor : MorvekColorStatusEnum::NoChange));
    colorText(*m_titleText, isMoved ? TextColor::AutoWhite : TextColor::AutoBlack);
}

// ---- The values.

Stats::Values Stats::Values::Of(const EquipBaseData* inEquip)
{
    Values values {};
    if (inEquip) {
        values[Soldier] = inEquip->Soldier;
        // The array has to follow the enum from Attack on and may have at most 8 entries, since 10
        // values less the first two remain. Survival is left at 0, so soldiers and horses add
        // nothing to it.
        std::ranges::copy(inEquip->MasterParameterArray, values.begin() + Attack);
    }
    return values;
}

Stats::Values Stats::Values::Of(const ArtifactData* inArtifact)
{
    if (!inArtifact)
        return {};
    const IArtifactParameters& adds = *inArtifact;
    // Loyalties belong to the DeathBlow row. The zeros at both ends mean that an artifact brings
    // no soldiers and leaves the range alone.
    return {{0, adds.Hp, adds.Atk, adds.Def, adds.Mobile, adds.Back, adds.Scout, adds.Hide, adds.Loyalties, 0}};
}

Stats::Values Stats::Values::Of(const SwordBaseData& inSword)
{
    // The sword has no soldiers of its own, so that total comes entirely from what it wears.
    // MasterType stands in the place of Range for totalText to look up.
    return {{0, inSword.HpMax, inSword.Atk, inSword.Def, inSword.Mobile, inSword.Back, inSword.Scout, inSword.Hide,
             inSword.Loyalties, inSword.MasterType}};
}

Stats::Values Stats::Values::Of(const EquipBaseList& inEquipList, const ArtifactList& inArtifactList)
{
    // Starting from zeros makes empty lists add nothing, and an empty pointer in a list counts as
    // zeros too.
    Values sum {};
    for (const Shared<EquipBaseData>& equip : inEquipList)
        sum = sum + Of(equip.Get());
    for (const Shared<ArtifactData>& artifact : inArtifactList)
        sum = sum + Of(artifact.Get());
    return sum;
}

Stats::Values Stats::Values::operator+(const Values& inOther) const
{
    // It starts without values, which is fine because transform writes every entry.
    Values sum;
    std::ranges::transform(*this, inOther, sum.begin(), std::plus());
    return sum;
}

Stats::Values Stats::Values::operator-(const Values& inOther) const
{
    Values difference;
    std::ranges::transform(*this, inOther, difference.begin(), std::minus());
    return difference;
}

// ---- All rows.

void ChangeEquipmentStats::CalculateStatus(const SwordBaseData& inSword, const Values& inWorn)
{
    const Values totals = totalsOf(inSword, inWorn);
    // at() throws if the view has fewer rows than COUNT, where plain indexing would read past the
    // end.
    for (size_t row = 0; row < COUNT; ++row)
        m_allStatsArray.at(row)->ShowCurrent(totalText(row, totals[row]), inWorn[row], numberBackground(row, inSword));
}

void ChangeEquipmentStats::CalculatePreviewStatus(const SwordBaseData& inSword, const Values& inWorn,
                                                  const Values& inDifference)
{
    const Values totals = totalsOf(inSword, inWorn) + inDifference;
    for (size_t row = 0; row < COUNT; ++row)
        m_allStatsArray.at(row)->ShowPreview(totalText(row, totals[row]), inDifference[row],
                                             numberBackground(row, inSword));
}

}
