#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Engine {
class Image;
class Sprite;
class Text;
}

namespace Morvek {

// One value of a ChangeEquipmentStats. View: Party/Equipment/StatsRow.
class ChangeEquipmentStatsRow final : public Component {
    COMPONENT(ChangeEquipmentStatsRow, Component)
public:
    // The background is none for a value that can't be raised at all.
    void ShowCurrent(const std::string& inTotal, int inBonus, Ref<Sprite> inNumberBackground);
    void ShowPreview(const std::string& inTotalAfter, int inDifference, Ref<Sprite> inNumberBackground);

private:
    void showDifference(int inDifference, bool inIsPreview);

    MorvekColorStatusEnum m_titleColor = MorvekColorStatusEnum::NoChange;
    Ref<Image> m_titleBackgroundImage, m_numberBackgroundImage, m_arrowImage, m_changeBackgroundImage;
    Ref<Text> m_titleText, m_statsText, m_changeText, m_plusText;
};

// The ten values of a sword with all that it wears, and what they would be with something else.
class ChangeEquipmentStats final : public Component {
    COMPONENT(ChangeEquipmentStats, Component)
public:
    enum StatsNameEnum {
        Soldier,
        Survival,
        Attack,
        Leadership,
        Mobility,
        Impulse,
        Scout,
        Hide,
        DeathBlow,
        Range,
        COUNT
    };

    // What something adds to each value. What is none adds nothing.
    struct Values : std::array<int, COUNT> {
        static Values Of(const EquipBaseData* inEquip);
        static Values Of(const ArtifactData* inArtifact);
        static Values Of(const SwordBaseData& inSword);
        static Values Of(const EquipBaseList& inEquipList, const ArtifactList& inArtifactList);

        Values operator+(const Values& inOther) const;
        Values operator-(const Values& inOther) const;
    };

    void CalculateStatus(const SwordBaseData& inSword, const Values& inWorn);
    // The difference is what comes less what goes. The present totals stay as they are.
    void CalculatePreviewStatus(const SwordBaseData& inSword, const Values& inWorn, const Values& inDifference);

private:
    std::vector<Ref<ChangeEquipmentStatsRow>> m_allStatsArray; // in the order of StatsNameEnum
};

}
