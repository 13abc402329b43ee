#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class Image;
class Text;
}

namespace Morvek {

// A banner that slides in with the points that were won, and counts up to two bonuses into them, at the battle's speed.
// View: Events/Common/QuestMap/PointGetTelop.
class PointGetTelop final : public Component {
    COMPONENT(PointGetTelop, Component)
public:
    struct Arguments {
        Ref<Sprite> PointIconSprite;
        std::string PointName, PointUnit, BonusName1, BonusName2;
        bool IsLeftStanding = false; // for whoever fades the screen next, and takes it away in the dark
    };

    void Initialize(Arguments inArguments);
    // Done when it is hidden again, unless it is left standing.
    Task<> PlayPoints(std::string inMessage, int inBasePoint, int inBonus1, int inBonus2, CancellationToken inToken);

private:
    Task<> playBonus(int inPoints, int inBasePoint, std::string inName, CancellationToken inToken);
    void reset();

    float m_telopFadeinTime = 0.3f, m_afterTelopWaitTime = 0.2f, m_contentsWaitTime = 0.9f;
    float m_whiteMaskFadeinTime = 0.1f, m_whiteMaskWaitTime = 0.05f, m_whiteMaskFadeoutTime = 0.25f;
    float m_bonusFadeinTime = 0.2f, m_bonusPointWaitTime = 0.4f, m_bonusPointTime = 0.4f, m_bonusWaitTime = 1.1f;
    float m_bonusFadePosY = 16;
    Ref<CanvasGroup> m_telopCG, m_contentsCG, m_bonusCG;
    Ref<Image> m_whiteMaskImage, m_pointIconImage;
    Ref<Text> m_pointGetText, m_pointNameText, m_pointAmountText, m_basePointText, m_bonusPointText, m_bonusNameText;

    Arguments m_arguments;
};

}
