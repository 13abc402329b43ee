/*
 * Shows one enemy as a picture that starts transparent, is revealed at once or by a fade, and then
 * glides from square to square. Initialize has to come first, because the glide calls the stored
 * map at each tween update. Facing is worked out from the current position, so the position must
 * be set before the direction.
 */
#include "Scripts/Events/Kofu/KofuMoveEnemyIcon.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/Image.h"
#include "Scripts/Events/Research/QuestMapResearchNew.h"

namespace Morvek {

VIEW(KofuMoveEnemyIcon, m_iconImage, m_iconReverseTime)

void KofuMoveEnemyIcon::Initialize(Shared<QuestMapResearchNew> inQuestMap)
{
    m_questMap = std::move(inQuestMap);
    m_iconImage->SetAlpha(0);
}

void KofuMoveEnemyIcon::SetDirectStartPosition(Vec3 inPosition)
{
    SetStartPosition(inPosition);
    m_iconImage->SetAlpha(1);
}

void KofuMoveEnemyIcon::SetDirection(float inTargetX)
{
    m_iconImage->GetRectTransform().SetLocalScale({facing(inTargetX), 1, 1});
}

Task<> KofuMoveEnemyIcon::ExecuteAppearanceEffect(float inDuration, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await Tweens::Fade(*m_iconImage, 1, inDuration)->Wait(linked.Token(), TweenCancel::Complete);
}

Task<> KofuMoveEnemyIcon::ExecuteMoveEffect(Vec3 inTarget, float inDuration, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    RectTransform& picture = m_iconImage->GetRectTransform();
    // The picture turns before it glides, and the turn is left out when it already faces the right
    // way. From x 100 a target at 40 gives scale 1, while 160, or 100 itself, gives -1.
    if (const float side = facing(inTarget.x); picture.LocalScale().x != side)
        co_await Tweens::Scale(picture, {side, 1, 1}, m_iconReverseTime)->Wait(linked.Token(), TweenCancel::Complete);
    co_await Tweens::Move(GetRectTransform(), inTarget, inDuration)
        ->OnUpdate([this] { m_questMap->UpdateScrollPosition(); })
        ->Wait(linked.Token(), TweenCancel::Complete);
}

Shared<Tween> KofuMoveEnemyIcon::GetFadeOutTween() const { return Tweens::Fade(*m_iconImage, 0, 0.3f); }

}
