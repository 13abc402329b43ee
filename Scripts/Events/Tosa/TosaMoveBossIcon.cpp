/*
 * Moves and animates a piece on the board with tweens and sounds. Initialize has to come first, as
 * it stores the board, the canvas group and the default sprite that the other methods use. For
 * each leg SetIconAngleAndSquareId records the two squares and the turn, and ExecuteMoveEffect
 * then plays them. The Execute methods link the caller's token with the icon's own destroy token,
 * so that either can end them.
 */
#include "Scripts/Events/Tosa/TosaMoveBossIcon.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Events/Research/QuestMapResearchNew.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(TosaMoveBossIcon, m_bossIconImage, m_trapBossIconSprite, m_actionPointNumber, m_actionPointNumberText, m_arrivalSE,
     m_moveSE, m_iconAdjustmentPosY, m_iconReverseTime, m_iconShakeTime, m_iconShakePosX, m_moveBossFinalMoveWaitTime)

void TosaMoveBossIcon::Initialize(Shared<QuestMapResearchNew> inQuestMap, MapManager& inBoard,
                                  Ref<AudioClip> inTrapCatchSE)
{
    m_questMapClass = std::move(inQuestMap);
    m_board = &inBoard;
    m_trapCatchSE = inTrapCatchSE;
    // Kept so that ExecuteTrapEffect can put the usual picture back afterwards.
    m_defaultBossIconSprite = m_bossIconImage->GetSprite();
    m_canvasGroup = GetComponent<CanvasGroup>();
    m_canvasGroup->SetAlpha(0);
    ChangeActionPointActive(false);
}

Vec3 TosaMoveBossIcon::getIconLocalPosition(int inSquareId) const
{
    return above(m_board->GetPointTransform(inSquareId));
}

Vec3 TosaMoveBossIcon::above(const RectTransform& inPoint) const
{
    return inPoint.LocalPosition() + Vec3 {0, m_iconAdjustmentPosY, 0};
}

void TosaMoveBossIcon::SetStartPosition(int inSquareId)
{
    GetTransform().SetLocalPosition(getIconLocalPosition(inSquareId));
}

void TosaMoveBossIcon::ShowIconByInitialize() { m_canvasGroup->SetAlpha(1); }

void TosaMoveBossIcon::SetActionPoint(int inMoves) { m_actionPointNumberText->SetText(std::to_string(inMoves)); }

Task<> TosaMoveBossIcon::ExecuteAppearanceEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // The fade takes half the length of the arrival sound: with a clip of 2 seconds the icon is
    // fully visible after 1. The wait below covers the rest of the sound.
    const Shared<Tween> fade = Tweens::Fade(*m_canvasGroup, 1, m_arrivalSE->Length() / 2);
    const Ref<SimpleAudioComponent> sound = MorvekSoundManager::PlaySe(m_arrivalSE);
    co_await fade->Wait(linked.Token());
    if (sound)
        co_await sound->WaitUntilStopped(linked.Token());
}

void TosaMoveBossIcon::SetIconAngleAndSquareId(int inStartSquareId, int inFinishSquareId)
{
    m_startSquareId = inStartSquareId;
    m_finishSquareId = inFinishSquareId;
    // Both squares get the same lift, and only x counts, so a leg straight up or down gives 0 and
    // turns nothing.
    const float way = getIconLocalPosition(inFinishSquareId).x - getIconLocalPosition(inStartSquareId).x;
    const bool looksRight = m_bossIconImage->GetRectTransform().LocalScale().x < 0;
    // A negative x scale means that the picture looks right. Going from x 100 to x 40, way is -60:
    // at scale -1 the angle becomes 1 and the picture turns, while at scale 1 it already looks
    // left and the angle stays 0.
    m_iconAngle = looksRight ? (way < 0 ? 1 : 0) : (way > 0 ? -1 : 0);
}

std::vector<Vec3> TosaMoveBossIcon::legPoints() const
{
    std::vector<Vec3> points;
    if (const TweenPath* const road = m_board->GetTweenPath(MapManager::GetPathName(m_startSquareId, m_finishSquareId)))
        std::ranges::transform(road->path, std::back_inserter(points),
                               [this](const auto& point) { return above(*point); });
    // With no path, or one of two points or fewer, the finish square is the only goal left.
    if (points.size() <= 2)
        points = {getIconLocalPosition(m_finishSquareId)};
    return points;
}

Task<> TosaMoveBossIcon::ExecuteMoveEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // The angle is used as the x scale itself, so 0 has to be skipped: it would squeeze the
    // picture to no width. The turn ends before the sound and the move begin.
    if (m_iconAngle != 0)
        co_await Tweens::Scale(m_bossIconImage->GetRectTransform(), {m_iconAngle, 1, 1}, m_iconReverseTime)
            ->Wait(linked.Token());
    const Ref<SimpleAudioComponent> sound = MorvekSoundManager::PlaySe(m_moveSE);
    // The map's scroll position follows at each update of the tween. The callback holds its own
    // shared pointer, which keeps the map alive as long as the tween may call it.
    co_await Tweens::Path(GetTransform(), legPoints(), m_moveSE->Length(), false)
        ->OnUpdate([map = m_questMapClass] { map->UpdateScrollPosition(); })
        ->Wait(linked.Token());
    if (sound)
        co_await sound->WaitUntilStopped(linked.Token());
}

Task<> TosaMoveBossIcon::ExecuteWaitingEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await Delay(m_moveBossFinalMoveWaitTime, linked.Token());
}

Task<> TosaMoveBossIcon::ExecuteTrapEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    MorvekSoundManager::PlaySe(m_trapCatchSE);
    m_bossIconImage->SetSprite(m_trapBossIconSprite);
    co_await ExecuteIconShakeEffect(linked.Token());
    // The trap picture stays until the shake and then all sound effects are over, not just the
    // trap's own.
    co_await MorvekSoundManager::WaitUntilStoppedAllSe(linked.Token());
    m_bossIconImage->SetSprite(m_defaultBossIconSprite);
}

Task<> TosaMoveBossIcon::ExecuteIconShakeEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await Tweens::Shake(m_bossIconImage->GetRectTransform(), m_iconShakeTime, {.strength = {m_iconShakePosX, 0}})
        ->Wait(linked.Token());
}

}
