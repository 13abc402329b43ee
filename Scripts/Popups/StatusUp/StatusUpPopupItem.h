#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

class SwordBaseData;
struct RParameterUp;

// A sword's new level, and its six values before and after. The gains come from the table of level parameters.
class StatusUpPopupItem final : public Component {
    COMPONENT(StatusUpPopupItem, Component)
public:
    using Values = std::array<int, 6>; // greatest HP, attack, defence, mobility, impulse, scouting

    struct LevelUp {
        static LevelUp Of(const SwordBaseData& inSword, int inBeforeLevel, int inAfterLevel, bool inIsUpdated);

        std::string name;
        int swordId = 0, swordType = 0;
        int beforeLevel = 0, afterLevel = 0;
        Values values {};
        bool isUpdated = false; // the values have the gains in them already
    };

    // What has risen takes the palette's colour for gains.
    void Initialize(const SwordBaseData& inSword, const RParameterUp& inParameterUp, bool inIsUpdated);
    // Without a plain colour, what has not risen keeps the one it has.
    void Show(const LevelUp& inLevelUp, Color inRisenColor, std::optional<Color> inPlainColor);

private:
    Ref<Text> m_mainText;
    std::vector<Ref<Text>> m_beforeStatusTextArray;
    std::vector<Ref<Text>> m_afterStatusTextArray;
    std::vector<Ref<GameObject>> m_arrowGOArray;
};

}
