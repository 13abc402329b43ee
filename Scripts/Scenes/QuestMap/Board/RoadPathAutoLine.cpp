/*
 * Draws roads by centring a piece between two squares, turning it along their connection and
 * stretching its width. It also colours the road by stage and shows a chosen number of ready-made
 * curves.
 */
#include "Scripts/Scenes/QuestMap/Board/RoadPathAutoLine.h"

#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/ObjectUtil.h"

namespace Morvek {

VIEW(RoadPathAutoLine, m_roadPathGO, m_roadImage, m_activeCurveRoadList, m_stage2Color, m_stage3Color)

void RoadPathAutoLine::Initialize(PathColorType inColorType)
{
    m_roadImage->SetColor(inColorType == PathColorType::Stage2 ? m_stage2Color : m_stage3Color);
}

GameObject& RoadPathAutoLine::DrawLine(const RectTransform& inFrom, const RectTransform& inTo)
{
    return PlacePiece(*m_roadPathGO, GetGameObject(), inFrom, inTo);
}

GameObject& RoadPathAutoLine::PlacePiece(GameObject& ioPiece, GameObject& inParent, const RectTransform& inFrom,
                                         const RectTransform& inTo)
{
    // A copy takes over the placement of the piece it is made from, so position, angle and width
    // are all set anew below; only the height is kept.
    GameObject& piece = ioPiece.IsActiveSelf() ? ObjectUtil::InstantiatePrefabToObject(ioPiece, inParent) : ioPiece;
    piece.SetActive(true);
    const Vec2 from = inFrom.AnchoredPosition(), to = inTo.AnchoredPosition(), way = from - to;
    RectTransform& place = piece.GetRectTransform();
    // For squares at (100, 0) and (0, 0) the centre is (50, 0) and the width 100 * 1.5 = 150.
    place.SetAnchoredPosition((from + to) / 2);
    place.SetLocalAngles({0, 0, way.Degrees()});
    place.SetSizeDelta({way.Length() * SIZE_KEISU, place.SizeDelta().y});
    return piece;
}

void RoadPathAutoLine::SetCurvePathActive(int inCount)
{
    // With three curves, a count of 2 shows the first two, 0 hides all and 5 shows all.
    for (int piece = 0; const Ref<GameObject>& curve : m_activeCurveRoadList)
        curve->SetActive(piece++ < inCount);
}

}
