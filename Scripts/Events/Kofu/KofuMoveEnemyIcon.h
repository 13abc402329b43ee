#pragma once

#include "Engine/Scenes/Transform.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Tween;
}

namespace Morvek {

class QuestMapResearchNew;

// An enemy on the board, unseen until somebody shows it. Its picture faces the way that it goes.
// Views: MapUI/KofuMoveEnemyIcon1 and 2.
class KofuMoveEnemyIcon final : public Component {
    COMPONENT(KofuMoveEnemyIcon, Component)
public:
    void Initialize(Shared<QuestMapResearchNew> inQuestMap);
    void SetStartPosition(Vec3 inPosition) { GetRectTransform().SetLocalPosition(inPosition); }
    void SetDirectStartPosition(Vec3 inPosition); // and shows it
    void SetDirection(float inTargetX);
    Vec3 Position() const { return GetRectTransform().LocalPosition(); }

    Task<> ExecuteAppearanceEffect(float inDuration, CancellationToken inToken);
    Task<> ExecuteMoveEffect(Vec3 inTarget, float inDuration, CancellationToken inToken); // the map follows it
    Shared<Tween> GetFadeOutTween() const;

private:
    float facing(float inTargetX) const { return inTargetX < Position().x ? 1 : -1; }

    Ref<Image> m_iconImage;
    float m_iconReverseTime = 0.15f;
    Shared<QuestMapResearchNew> m_questMap;
};

}
