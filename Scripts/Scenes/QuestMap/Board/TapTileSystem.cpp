/*
 * Places marks and buttons on the squares that may be chosen and sends the id of the chosen one to
 * the subscribers. Both prefabs must be loaded and TileTapArrayCallback set before
 * SetupTilesToTap. A choice, by button or by ForceTap, first clears the board and then sends the
 * id.
 */
#include "Scripts/Scenes/QuestMap/Board/TapTileSystem.h"

#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"

namespace Morvek {

VIEW(TapTileEffect, m_effectCG, m_effectBottomImage, m_flashEffectGO)
VIEW(TapTileSystem)

void TapTileEffect::SetEffectScale(float inX, float inY) { m_effectCG->GetTransform().SetLocalScale({inX, inY, 1}); }

void TapTileEffect::SetEffectAlpha(float inAlpha)
{
    m_effectCG->SetAlpha(inAlpha);
    m_effectBottomImage->SetAlpha(inAlpha);
}

void TapTileSystem::SetAssetLoadList(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(QuestMapAssets::Prefab(TAP_TILE_EFFECT_PATH), m_tapTileEffectPrefabGO);
    ioAssetList.emplace_back(QuestMapAssets::Prefab(TILE_BUTTON_PATH), m_tileButtonPrefabGO);
}

void TapTileSystem::SetEffect(float inScaleX, float inScaleY, float inAlpha)
{
    // Written into the loaded prefab itself, from which later copies take the values; marks
    // already placed keep theirs.
    TapTileEffect& mark = *m_tapTileEffectPrefabGO->GetComponent<TapTileEffect>();
    mark.SetEffectScale(inScaleX, inScaleY);
    mark.SetEffectAlpha(inAlpha);
}

void TapTileSystem::SetActiveOfTapTileEffect(bool inIsActive)
{
    m_tapTileEffectPrefabGO->GetComponent<TapTileEffect>()->SetActiveOfFlashEffect(inIsActive);
}

void TapTileSystem::SetupTilesToTap()
{
    if (!m_tileEffectGOList.empty() || !m_tileButtonList.empty())
        return;
    IsTapTileActive = true;
    const MapManager& board = *IQuestMap::Instance()->MapCommon().MapManager;
    for (const int squareId : TileTapArrayCallback()) {
        GameObject& point = board.GetPointTransform(squareId).GetGameObject();
        // The button needs a child of the path content named after the id, such as "12". Without
        // one the square still gets its mark, but only ForceTap can choose it.
        if (GameObject* const anchor = board.PathContent().Find(std::to_string(squareId)))
            addButton(*anchor, squareId);
        m_tileEffectGOList.emplace_back(&ObjectUtil::InstantiatePrefabToObject(*m_tapTileEffectPrefabGO, point));
    }
}

void TapTileSystem::addButton(GameObject& inAnchor, int inSquareId)
{
    const Ref<Button> button = ObjectUtil::InstantiatePrefabToObject<Button>(*m_tileButtonPrefabGO, inAnchor);
    // Stays off until ActivateButtons, so that no tap comes before somebody waits for it.
    button->SetInteractable(false);
    answer(button, [this, inSquareId] { ForceTap(inSquareId); });
    m_tileButtonList.push_back(button);
}

void TapTileSystem::ActivateButtons()
{
    for (const Ref<Button>& button : m_tileButtonList)
        button->SetInteractable(TapTileInteractable);
}

bool TapTileSystem::IsAnySquareBehind(const RectTransform& inFront) const
{
    constexpr Vec2 HALF_SQUARE {52, 44};
    const Rect& front = inFront.GetRect();
    // Grown by half a square, so that a mark's centre is enough to test. A front from (-100, -50)
    // to (100, 50) reaches from (-152, -94) to (152, 94), and a centre at x = 140 still counts.
    const Rect reach = Rect::Between(front.Min() - HALF_SQUARE, front.Max() + HALF_SQUARE);
    return std::ranges::any_of(m_tileEffectGOList, [&](const Ref<GameObject>& mark) {
        return mark && reach.Contains(inFront.PointFromWorld(mark->GetTransform().Position()).XY());
    });
}

void TapTileSystem::ResetAllTiles()
{
    // The member list is emptied before the objects go, so SetupTilesToTap can place new ones
    // straight afterwards.
    for (const Ref<Button>& button : std::exchange(m_tileButtonList, {})) {
        button->SetInteractable(false);
        button->GetGameObject().SetActive(false);
        Destroy(&button->GetGameObject());
    }
    for (const Ref<GameObject>& mark : std::exchange(m_tileEffectGOList, {}))
        Destroy(mark);
}

void TapTileSystem::ForceTap(int inSquareId)
{
    // Must come before the id is sent: a subscriber may call SetupTilesToTap, which does nothing
    // while old marks or buttons are listed.
    ResetAllTiles();
    m_onPressTapTileSubject.Send(inSquareId);
}

}
