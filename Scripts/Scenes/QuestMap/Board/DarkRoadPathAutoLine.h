#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Camera;
class Canvas;
class Image;
class Material;
}

namespace Morvek {

// The roads of a dark board, and the circle of a lantern's light around the piece that walks them.
class DarkRoadPathAutoLine final : public Component {
    COMPONENT(DarkRoadPathAutoLine, Component)
public:
    // The material covers the board with darkness. Without a canvas, that of the scene manager gives the screen's form.
    void Initialize(Material& inLightMaterial, const Observable<Vec3>& inHorsePositions, const Camera& inCamera,
                    const Canvas* inCanvas, float inLanternArea);
    Image& DrawLine(const RectTransform& inFrom, const RectTransform& inTo);

    // Takes a second, behind the input wall of MorvekSceneManager, which the caller takes away.
    Task<> ChangeLanternArea(float inArea, CancellationToken inToken);
    void StatusDownEffect(); // pulses until it is stopped
    void StatusDownEffectStop();

private:
    Shared<Tween> changeArea(float inArea, float inSeconds);

    Ref<GameObject> m_roadPathGO;
    Ref<Image> m_roadImage;
    Color m_stage3Color;

    ObservableValue<float> m_currentLanternArea;
    Shared<Tween> m_statusDownEffectTweener;
    float m_stopAreaPoint = 0; // the area before it pulsed
};

// Tells where the piece stands before each picture. It stands on the camera.
class DarkRoadLightHorsePositionUpdate final : public Component {
    COMPONENT(DarkRoadLightHorsePositionUpdate, Component)
public:
    void Initialize(Transform& inHorse) { m_horseTrans = &inHorse; }
    const Observable<Vec3>& HorsePositions() const { return m_horsePositionObserver; }

private:
    void awake() override;

    Ref<Transform> m_horseTrans;
    Subject<Vec3> m_horsePositionObserver;
};

}
