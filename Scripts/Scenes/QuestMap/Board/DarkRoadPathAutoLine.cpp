/*
 * Draws the roads of a dark board and feeds the material that leaves a lit circle around the
 * piece. Initialize gives the material the form of the screen, then ties two streams to it: the
 * positions of the piece and the value m_currentLanternArea. After that the light changes only
 * through that value, which changeArea tweens for both the fade and the pulse.
 * DarkRoadLightHorsePositionUpdate offers a stream of positions, one before each drawing of its
 * camera.
 */
#include "Scripts/Scenes/QuestMap/Board/DarkRoadPathAutoLine.h"

#include "Engine/Graphics/Material.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/Image.h"
#include "Scripts/Scenes/QuestMap/Board/RoadPathAutoLine.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/ShaderUtil.h"

namespace Morvek {

VIEW(DarkRoadPathAutoLine, m_roadPathGO, m_roadImage, m_stage3Color)
VIEW(DarkRoadLightHorsePositionUpdate)

namespace {

constexpr float LANTERN_FADE_SPEED = 1;
// One pulse goes 0.05 down in 0.3 seconds and comes back in as many, so it takes 0.6 seconds in
// all.
constexpr float LANTERN_BLINK_SPEED = 0.3f, LANTERN_BLINK_SPACE = 0.05f;
constexpr float LANTERNBLUR = 0.08f;
constexpr float USUAL_ASPECT = 1.775f;

}

void DarkRoadPathAutoLine::Initialize(Material& inLightMaterial, const Observable<Vec3>& inHorsePositions,
                                      const Camera& inCamera, const Canvas* inCanvas, float inLanternArea)
{
    m_roadImage->SetColor(m_stage3Color);
    const Vec2 screen = ShaderUtil::CalcScreenReferenceResolution(inCanvas);
    const float aspect = screen.x / screen.y;
    inLightMaterial.Set("_Aspect", aspect);
    // Both factors are 1 at the usual aspect. A narrower screen of 1.42 gives 0.8, so a blur of
    // 0.064 and a control of 0.8; a wider one of 2.13 gives a blur of 0.096, while the control
    // stays at 1.
    inLightMaterial.Set("_Blur", aspect / USUAL_ASPECT * LANTERNBLUR);
    inLightMaterial.Set("_AspectControl", std::min(aspect / USUAL_ASPECT, 1.f));

    // The handlers run long after this method has returned, so they hold Refs by value instead of
    // references to its parameters.
    const Ref<Material> material = &inLightMaterial;
    answer(inHorsePositions, [material, aspect, camera = Ref(&inCamera)](Vec3 position) {
        const Vec2 place = ShaderUtil::CalcScreenPositionRatioToTransformPivot(*camera, position);
        // Scaling x by the aspect puts it in the same unit as y. At an aspect of 2, a ratio of 0.5
        // becomes 1.
        material->Set("_HorsePos", Vec4(place.x * aspect, place.y, 0, 0));
    });
    m_currentLanternArea.Set(inLanternArea);
    m_currentLanternArea.Subscribe(*this, [material](float area) { material->Set("_MaskArea", area); });
}

Image& DarkRoadPathAutoLine::DrawLine(const RectTransform& inFrom, const RectTransform& inTo)
{
    return *RoadPathAutoLine::PlacePiece(m_roadImage->GetGameObject(), GetGameObject(), inFrom, inTo)
                .GetComponent<Image>();
}

Shared<Tween> DarkRoadPathAutoLine::changeArea(float inArea, float inSeconds)
{
    // The tween writes to the observable value and not to the material, so each step reaches the
    // shader through the subscription made in Initialize.
    return Tweens::To<float>([this] { return m_currentLanternArea.Value(); },
                             [this](float area) { m_currentLanternArea.Set(area); }, inArea, inSeconds)
        ->SetTarget(this);
}

Task<> DarkRoadPathAutoLine::ChangeLanternArea(float inArea, CancellationToken inToken)
{
    MorvekSceneManager::Instance()->SetWallMaskActive(true);
    return changeArea(inArea, LANTERN_FADE_SPEED)->Wait(std::move(inToken));
}

void DarkRoadPathAutoLine::StatusDownEffect()
{
    // A second start during a pulse must do nothing, or m_stopAreaPoint would take a value from
    // the middle of the pulse and the light would not return to its old size.
    if (m_statusDownEffectTweener)
        return;
    m_stopAreaPoint = m_currentLanternArea.Value();
    m_statusDownEffectTweener = changeArea(m_stopAreaPoint - LANTERN_BLINK_SPACE, LANTERN_BLINK_SPEED);
    m_statusDownEffectTweener->SetLoops(-1, LoopType::Yoyo);
}

void DarkRoadPathAutoLine::StatusDownEffectStop()
{
    if (!m_statusDownEffectTweener)
        return;
    // Killed before the area is put back, so that no further step can overwrite it. Emptying the
    // pointer lets the next StatusDownEffect start.
    std::exchange(m_statusDownEffectTweener, nullptr)->Kill();
    m_currentLanternArea.Set(m_stopAreaPoint);
}

void DarkRoadLightHorsePositionUpdate::awake()
{
    answer(GetComponent<Camera>()->BeforeDrawing(), [this] {
        // Until Initialize has named the piece there is nothing to send, though the camera may
        // already be drawing.
        if (m_horseTrans)
            m_horsePositionObserver.Send(m_horseTrans->Position());
    });
}

}
