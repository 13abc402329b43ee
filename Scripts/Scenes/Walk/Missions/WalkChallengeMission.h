#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Sorties/WalkApi.h"

namespace Engine {
class Image;
}

namespace Morvek {

class MorvekText;

// One challenge on the mission board, and how far the player has come.
class WalkChallengeMission final : public Component {
    COMPONENT(WalkChallengeMission, Component)
public:
    void SetData(const WalkMissionApi::RChallenge& inChallenge);
    void SetLineActive(bool inIsActive); // which parts it from the one above

private:
    Ref<MorvekText> m_descriptionText;
    Ref<Image> m_icon;
    std::vector<Ref<Sprite>> m_iconSpriteList; // by the table's Type, from 1
    Ref<Image> m_progressBarImage;
    Ref<MorvekText> m_progressText;
    Ref<MorvekText> m_progressMaxText;
    Ref<GameObject> m_progressBarGO;
    Ref<GameObject> m_completeProgressBarGO;
    Ref<GameObject> m_line;
};

}
