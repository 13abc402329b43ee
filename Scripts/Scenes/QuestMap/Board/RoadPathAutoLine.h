#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
}

namespace Morvek {

// The roads of a board that aren't painted into its picture: a stretched piece between two squares. The first one is
// the template's own, the others are copies.
class RoadPathAutoLine final : public Component {
    COMPONENT(RoadPathAutoLine, Component)
public:
    static constexpr float SIZE_KEISU = 1.5f; // the width of a piece, in distances between its squares

    enum class PathColorType { Stage2, Stage3 };

    void Initialize(PathColorType inColorType);
    GameObject& DrawLine(const RectTransform& inFrom, const RectTransform& inTo);
    void SetCurvePathActive(int inCount); // shows the first ones

    // Shows that piece, or a copy of it if it is shown already, between the squares.
    static GameObject& PlacePiece(GameObject& ioPiece, GameObject& inParent, const RectTransform& inFrom,
                                  const RectTransform& inTo);

private:
    Ref<GameObject> m_roadPathGO;
    Ref<Image> m_roadImage;
    std::vector<Ref<GameObject>> m_activeCurveRoadList;
    Color m_stage2Color, m_stage3Color;
};

}
