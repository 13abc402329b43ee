/*
 * Fills nine text columns with the stats of one sword, from a player's record plus the sums of its
 * equipment or from plain master data, and colours their titles. Both SetData overloads replace
 * the texts, but the one for a player's sword also repaints number backgrounds, which otherwise
 * stay as they were, even after a clear. Title colours don't depend on the data: a highlight call
 * sets the titles of all nine columns anew, so the last call wins.
 */
#include "Scripts/Common/SwordCells/ScrollviewStatusSwordView.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Common/SwordSprites/EquipmentResultStats.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordTypeMasterTable.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(SwordStatsColumn, TitleColor, TitleBackgroundImage, NumberBackgroundImage, TitleText, StatsText)
VIEW(ScrollviewStatusSwordView, m_survival, m_attack, m_leadership, m_mobility, m_impulse, m_scout, m_hide, m_deathBlow,
     m_range)

using namespace CellParts;

// Background and text colour change together, so a title never keeps half of its earlier state.
void SwordStatsColumn::SetHighlight(bool inIsInItsColor)
{
    TitleBackgroundImage->SetColor(
        ColorManager::Instance()->GetStatusColor(inIsInItsColor ? TitleColor : MorvekColorStatusEnum::NoChange));
    TitleText->SetTextColorByEnum(inIsInItsColor ? MorvekColorTextEnum::AutoWhite : MorvekColorTextEnum::AutoBlack);
}

void ScrollviewStatusSwordView::Initialize()
{
    for (const Column& column : columns())
        column->SetHighlight(true);
}

void ScrollviewStatusSwordView::SetData(const SwordBaseData& inSword, const EquipmentResultStats& inResult)
{
    const StatusSwordSettings& backgrounds = *SwordInfoSprite::Current().SwordStatus;
    // roomToRaise tells how far the value can still grow. With Atk 40, 5 more from equipment and
    // AtkUp 0, the column reads 45 on MaxSprite; with AtkUp 3 it reads 45 on NormalSprite.
    const auto show = [&](const Column& column, int value, int roomToRaise) {
        Write(column->StatsText, value);
        Paint(column->NumberBackgroundImage, roomToRaise >= 1 ? backgrounds.NormalSprite : backgrounds.MaxSprite);
    };
    // Unlike the values below, this one is written without a share from the equipment.
    show(m_survival, inSword.HpMax, inSword.HpUp);
    show(m_attack, inSword.Atk + inResult.Atk, inSword.AtkUp);
    show(m_leadership, inSword.Def + inResult.Def, inSword.DefUp);
    show(m_mobility, inSword.Mobile + inResult.Mobile, inSword.MobileUp);
    show(m_impulse, inSword.Back + inResult.Back, inSword.BackUp);
    show(m_scout, inSword.Scout + inResult.Scout, inSword.ScoutUp);
    show(m_hide, inSword.Hide + inResult.Hide, inSword.HideUp);
    // No raise is passed for this value, so its background is MaxSprite for every sword.
    show(m_deathBlow, inSword.Loyalties + inResult.Loyalties, 0);
    setRange(inSword.MasterType);
}

void ScrollviewStatusSwordView::SetData(const SwordMaster& inMaster)
{
    Write(m_survival->StatsText, inMaster.Hp);
    Write(m_attack->StatsText, inMaster.Atk);
    Write(m_leadership->StatsText, inMaster.Def);
    Write(m_mobility->StatsText, inMaster.Mobile);
    Write(m_impulse->StatsText, inMaster.Back);
    Write(m_scout->StatsText, inMaster.Scout);
    Write(m_hide->StatsText, inMaster.Hide);
    Write(m_deathBlow->StatsText, inMaster.Loyalties);
    setRange(inMaster.Type);
}

void ScrollviewStatusSwordView::ClearSwordUi()
{
    for (const Column& column : columns())
        Write(column->StatsText, "");
}

void ScrollviewStatusSwordView::SetCompositionStatusColor()
{
    highlight({m_attack, m_leadership, m_mobility, m_impulse});
}
// An empty list matches no column, so all nine titles turn neutral.
void ScrollviewStatusSwordView::SetUnionStatusColor() { highlight({}); }

void ScrollviewStatusSwordView::SetDutyParameterHighlight(DutyConstants::DutyType inDutyType)
{
    using enum DutyConstants::DutyType;
    switch (inDutyType) {
    case Horse:
        return highlight({m_mobility, m_scout});
    case Field:
        return highlight({m_leadership, m_impulse});
    case Bout:
        return highlight({m_survival, m_attack});
    default:
        return highlight({});
    }
}

void ScrollviewStatusSwordView::SetNormalTextColor()
{
    for (const Column& column : columns()) {
        // The range text keeps the colour it has.
        if (column != m_range)
            column->StatsText->SetTextColorByEnum(MorvekColorTextEnum::AutoBlack);
    }
}

std::array<ScrollviewStatusSwordView::Column, 9> ScrollviewStatusSwordView::columns() const
{
    // Highlighting, clearing and text colours all loop over this array, so a column left out here
    // would keep its old text and colours.
    return {m_survival, m_attack, m_leadership, m_mobility, m_impulse, m_scout, m_hide, m_deathBlow, m_range};
}

void ScrollviewStatusSwordView::highlight(std::initializer_list<Column> inColumns)
{
    for (const Column& column : columns())
        column->SetHighlight(Contains(inColumns, column));
}

void ScrollviewStatusSwordView::setRange(int inSwordType)
{
    const SwordTypeMaster* const type = SwordTypeMasterTable::GetData(inSwordType);
    // A type without a master row leaves the range empty instead of keeping the text of the sword
    // shown before.
    Write(m_range->StatsText, type ? std::string(type->AtkRangeText) : "");
}

}
