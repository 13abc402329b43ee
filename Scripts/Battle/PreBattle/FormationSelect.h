#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/Sortie/BattleData.h"

namespace Engine {
class Image;
class Sprite;
class Text;
class Toggle;
}

namespace Morvek {

// One formation in the list of PreBattle.
class FormationSelect final : public Component {
    COMPONENT(FormationSelect, Component)

public:
    using Names = std::vector<std::string>;

    // Without a frame.
    void Initialize(BattleData::FormationIdEnum inId, Ref<Sprite> inPicture, const std::string& inName,
                    const Names& inRaised, const Names& inLowered);
    // How it stands against the enemy's. None hides the frame.
    void ShowFrame(Ref<Sprite> inFrame, const std::string& inLabel);

    Ref<Toggle> SelectToggle;
    BattleData::FormationIdEnum FormationId {};

private:
    Ref<Image> m_backgroundImage, m_frameImage;
    Ref<Text> m_formationName, m_advantageText;
    std::vector<Ref<Text>> m_increaseTextArray, m_decreaseTextArray;
};

}
