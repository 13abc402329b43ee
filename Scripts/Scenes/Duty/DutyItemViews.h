#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Castle/DutyApi.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

// How many the player has of a crop or a fertiliser. View: PossessedSeasonItem. The icon must be loaded.
class ItemPossessionIcon final : public Component {
    COMPONENT(ItemPossessionIcon, Component)

public:
    void Initialize(int inItemId);
    void SetNumText(int inCount);

private:
    Ref<Image> m_iconImage;
    Ref<Text> m_numText, m_nameText;
};

// What each duty can yield in this season.
class DutyRewardItem final : public Component {
    COMPONENT(DutyRewardItem, Component)

public:
    void Initialize(const OrderedMap<int, std::vector<DutyApi::RSeasonRewardList>>& inRewardsByDuty);

private:
    std::vector<Ref<Image>> m_horseDutyIconArray, m_fieldDutyIconArray, m_boutDutyIconArray;
};

}
