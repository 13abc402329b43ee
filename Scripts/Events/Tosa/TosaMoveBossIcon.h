#pragma once

#include "Engine/Scenes/Transform.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioClip;
class CanvasGroup;
class Image;
class Sprite;
class Text;
}

namespace Morvek {

class MapManager;
class QuestMapResearchNew;

// The boss's piece on the board, unseen until he comes out. It shows each leg of his way, and how far he still goes;
// the length of the sounds is his pace. View: MapUI/TosaMoveBossIcon.
class TosaMoveBossIcon final : public Component {
    COMPONENT(TosaMoveBossIcon, Component)
public:
    void Initialize(Shared<QuestMapResearchNew> inQuestMap, MapManager& inBoard, Ref<AudioClip> inTrapCatchSE);
    void SetStartPosition(int inSquareId);
    void ShowIconByInitialize();

    // ---- One after another. They end with the icon.
    Task<> ExecuteAppearanceEffect(CancellationToken inToken);
    void SetIconAngleAndSquareId(int inStartSquareId, int inFinishSquareId); // the next leg
    Task<> ExecuteMoveEffect(CancellationToken inToken);
    Task<> ExecuteWaitingEffect(CancellationToken inToken); // at the end of his way
    Task<> ExecuteTrapEffect(CancellationToken inToken);
    Task<> ExecuteIconShakeEffect(CancellationToken inToken); // he can't move

    void ChangeActionPointActive(bool inIsActive) { m_actionPointNumber->SetActive(inIsActive); }
    void SetActionPoint(int inMoves);

private:
    Vec3 getIconLocalPosition(int inSquareId) const;
    Vec3 above(const RectTransform& inPoint) const;
    std::vector<Vec3> legPoints() const;

    // ---- From the view.
    Ref<Image> m_bossIconImage;
    Ref<Sprite> m_trapBossIconSprite;
    Ref<GameObject> m_actionPointNumber;
    Ref<Text> m_actionPointNumberText;
    Ref<AudioClip> m_arrivalSE, m_moveSE;
    float m_iconAdjustmentPosY = 0; // above the square's point
    float m_iconReverseTime = 0.15f, m_iconShakeTime = 0.6f, m_iconShakePosX = 14;
    float m_moveBossFinalMoveWaitTime = 0.4f;

    Shared<QuestMapResearchNew> m_questMapClass;
    Ref<MapManager> m_board;
    Ref<CanvasGroup> m_canvasGroup;
    Ref<Sprite> m_defaultBossIconSprite;
    Ref<AudioClip> m_trapCatchSE;
    float m_iconAngle = 0; // how the picture turns for the next leg: 1 to the left, -1 to the right, 0 not at all
    int m_startSquareId = 0, m_finishSquareId = 0;
};

}
