#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/Slots/DutyConstants.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Engine {
class Image;
}

namespace Morvek {

class EquipmentResultStats;
class MorvekText;
class SwordBaseData;
struct SwordMaster;

// One value of a ScrollviewStatusSwordView, under its title.
class SwordStatsColumn final : public Component {
    COMPONENT(SwordStatsColumn, Component)
public:
    void SetHighlight(bool inIsInItsColor);

    MorvekColorStatusEnum TitleColor = MorvekColorStatusEnum::NoChange;
    Ref<Image> TitleBackgroundImage, NumberBackgroundImage;
    Ref<MorvekText> TitleText, StatsText;
};

// The nine values of a sword. View: UI/Scrollview/StatusSword/StatusSwordContent.
class ScrollviewStatusSwordView final : public Component {
    COMPONENT(ScrollviewStatusSwordView, Component)
public:
    void Initialize(); // every title in its colour

    // With what it wears. A value that can't be raised any more has another background.
    void SetData(const SwordBaseData& inSword, const EquipmentResultStats& inResult);
    void SetData(const SwordMaster& inMaster); // as it is forged
    void ClearSwordUi();

    // Only the values that matter to a screen keep their colours.
    void SetCompositionStatusColor();
    void SetUnionStatusColor();
    void SetDutyParameterHighlight(DutyConstants::DutyType inDutyType);
    void SetNormalTextColor();

private:
    using Column = Ref<SwordStatsColumn>;
    std::array<Column, 9> columns() const;
    void highlight(std::initializer_list<Column> inColumns);
    void setRange(int inSwordType);

    Column m_survival, m_attack, m_leadership, m_mobility, m_impulse, m_scout, m_hide, m_deathBlow, m_range;
};

}
