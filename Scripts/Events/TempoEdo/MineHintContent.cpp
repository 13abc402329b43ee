/*
 * Puts marks on the squares of the map that hint at mines, one picture for each number of steps.
 * The pictures and the prefab are loaded first, then PutOnBoard moves this object from its panel
 * to the board, and only then can SetHints place anything. TakeBack undoes the move and clears the
 * marks.
 */
#include "Scripts/Events/TempoEdo/MineHintContent.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Scenes/QuestMap/Board/MapScrollPathManager.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(MineHintContent)

namespace {

constexpr float FADE_SECONDS = 0.5f, HOLD_SECONDS = 1;

}

// The first parent is remembered here, since PutOnBoard takes the object away from it and TakeBack
// needs the way back.
void MineHintContent::awake() { m_panel = GetGameObject().Parent(); }

void MineHintContent::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // Pictures are numbered from 1 with two digits, so 3 steps load "03" from the folder of the
    // current language. A hint is expected to stay within this range.
    for (int steps = 1; steps <= HINT_DISPLAY_DISTANCE; ++steps) {
        const std::string path =
            AssetPathUtil::GetAssetbundleEventMajorPath(Format("Hint/##/{:02}", steps), AssetPathUtil::TypeEnum::png);
        ioAssetList.emplace_back(
            LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(path),
            [this, steps](Object* picture) { m_mineHintSpriteDic[steps] = m_keptSprites.Keep(picture); });
    }
    ioAssetList.emplace_back(AssetPathUtil::EventView("Hint/MineHint"), m_mineHintPrefabGO);
}

void MineHintContent::PutOnBoard(MapScrollPathManager& inBoard)
{
    m_board = &inBoard;
    inBoard.SetChildToGameObject(GetGameObject());
    GetGameObject().SetActive(true);
}

void MineHintContent::TakeBack()
{
    DestroyHint();
    m_board = nullptr;
    GetGameObject().SetParent(m_panel.Get());
    GetGameObject().SetActive(false);
}

void MineHintContent::SetHints(const std::vector<TempoEdoData::MineHintInfo>& inHints)
{
    // Each call replaces the former hints as a whole; an empty list just clears the board.
    DestroyHint();
    for (const TempoEdoData::MineHintInfo& hint : inHints) {
        // Needs the board: m_board is null after TakeBack.
        const RectTransform& square = m_board->GetPointTransform(hint.SquareId);
        GameObject& holder = GameObject::Create(square.GetGameObject().Name(), &GetGameObject());
        // The local position is copied as it is, so it fits only while this object lies in the
        // same space as the squares.
        holder.GetTransform().SetLocalPosition(square.LocalPosition());
        for (const int steps : hint.Hint) {
            GameObject& mark = ObjectUtil::InstantiatePrefabToObject(*m_mineHintPrefabGO, holder);
            mark.GetComponent<Image>()->SetSprite(m_mineHintSpriteDic[steps]);
            m_mineHintGOList.emplace_back(&mark);
        }
        // The marks of a square lie on one another. A single one simply stays visible, but with
        // two or more they have to take turns to be readable.
        if (hint.Hint.size() > 1)
            showInTurn(holder);
    }
}

// One mark after another, without end.
void MineHintContent::showInTurn(GameObject& inHolder)
{
    const Shared<Sequence> turns = Tweens::MakeSequence();
    for (GameObject* const mark : inHolder.Children()) {
        CanvasGroup& group = *mark->GetComponent<CanvasGroup>();
        // All marks start invisible, and each then takes 0.5 s to appear, 1 s to stand and 0.5 s
        // to vanish. Three marks make a round of 6 s.
        group.SetAlpha(0);
        turns->Append(Tweens::Fade(group, 1, FADE_SECONDS));
        turns->AppendInterval(HOLD_SECONDS);
        turns->Append(Tweens::Fade(group, 0, FADE_SECONDS));
    }
    turns->SetTarget(&inHolder)->SetLoops(-1);
}

void MineHintContent::DestroyHint()
{
    // The marks are children of the holders and go with them, so the list has to be emptied as
    // well or SetHintActive would reach for destroyed objects.
    for (GameObject* const holder : GetGameObject().Children())
        Destroy(holder);
    m_mineHintGOList.clear();
}

void MineHintContent::SetHintActive(bool inIsActive)
{
    // Reaches only the marks that exist now. Those that a later SetHints makes do not take over
    // this state.
    for (const Ref<GameObject>& mark : m_mineHintGOList)
        mark->SetActive(inIsActive);
}

}
