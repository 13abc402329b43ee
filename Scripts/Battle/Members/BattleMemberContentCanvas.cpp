/*
 * Seats the members of both sides and slides the line-up off the screen. Two numbers are kept
 * apart throughout: the place, which picks a seat in CharacterUIPosArray, and the party index,
 * under which the view is kept in SwordHelperList. For the player they are equal; for enemies they
 * drift apart as soon as one takes more than one place. All new views go through
 * initializeBattleMemberContent, which registers them and gives them their thumbnail and equipment
 * parts. The exits move anchors or places, not the views themselves.
 */
#include "Scripts/Battle/Members/BattleMemberContentCanvas.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"

namespace Morvek {

VIEW(BattleMemberContentCanvas, EnemyContent, CharacterUIPosArray, m_playerContent)

namespace {

constexpr float END_SECONDS = 0.3f;
constexpr float RAID_OUT_X = 1040; // all of a member is beyond the widest screen

// Both anchors travel for the same time with the same easing, so the panel slides as one piece.
// Their y values are read when the tween is made and kept.
Shared<Tween> moveAnchorsX(RectTransform& ioRect, float inMin, float inMax, float inSeconds,
                           Ease inEase = Ease::OutQuad)
{
    return Tweens::MakeSequence()
        ->Append(Tweens::MoveAnchorMin(ioRect, {inMin, ioRect.AnchorMin().y}, inSeconds)->SetEase(inEase))
        ->Join(Tweens::MoveAnchorMax(ioRect, {inMax, ioRect.AnchorMax().y}, inSeconds)->SetEase(inEase));
}

}

void BattleMemberContentCanvas::awake()
{
    // The player gets the left half and the enemy the right; EndAnimation pushes each half out
    // over its own edge.
    m_playerContent->SetAnchors({0, 0}, {0.5f, 1});
    EnemyContent->SetAnchors({0.5f, 0}, {1, 1});
}

void BattleMemberContentCanvas::InitializePlayerBattleMemberContent(const Templates& inTemplates)
{
    for (int key = 0; key < BattleData::PARTY_MAX_CHARACTER_NUM; ++key)
        initializeBattleMemberContent(key, Clone(*inTemplates.player, &*CharacterUIPosArray.at(size_t(key))),
                                      inTemplates);
}

void BattleMemberContentCanvas::InitializeEnemyBattleMemberContent(const Templates& inTemplates,
                                                                   const SwordStatusList& inEnemies)
{
    int place = 0;
    for (int order = 1; order <= BattleData::PARTY_MAX_CHARACTER_NUM; ++order) {
        // Enemies are looked up by party order, so the order of the list does not matter.
        const auto enemy = Find(inEnemies, order, [](const auto& one) { return one->PartyOrder; });
        if (enemy)
            placeEnemy(inTemplates, place, order, (*enemy)->Size);
        // With order 1 of size 2, order 2 missing and order 3 of size 1, the places are 0 and 3:
        // the first fills 0 and 1, and the gap takes 2.
        place += enemy ? (*enemy)->Size : 1;
    }
}

void BattleMemberContentCanvas::SetRepleshmentEnemyBattleMemberContent(const Templates& inTemplates,
                                                                       const EnemyPartyDic& inRemainEnemyDic,
                                                                       const EnemyPartyDic& inReplenishmentEnemyDic,
                                                                       bool inIsFirstTurn)
{
    // Only pointers are gathered; they point into the two dictionaries, which outlive this call.
    std::vector<const RMember*> enemies;
    std::set<int> placedIds;
    for (const auto& [order, enemy] : inRemainEnemyDic) {
        enemies.push_back(&enemy);
        placedIds.insert(enemy.serial_id);
    }
    for (const auto& [order, enemy] : inReplenishmentEnemyDic) {
        // Somebody who is still standing may be listed again among the reinforcements; his serial
        // id keeps him from being seated twice.
        if (TurnDataEnemyReplenishment::IsMember(enemy) && !placedIds.contains(enemy.serial_id))
            enemies.push_back(&enemy);
    }
    // Stable, so at an equal party order those who remain come before the newcomers.
    std::ranges::stable_sort(enemies, {}, &RMember::party_order);

    int place = 0;
    for (const RMember* const enemy : enemies) {
        // Those who remain keep their views and are only counted. If order 2 of size 3 remains and
        // order 4 of size 1 joins, the newcomer gets place 3.
        if (!placedIds.contains(enemy->serial_id)) {
            // A view's own way in would fight the slide that brings a reinforcement.
            const auto entry = placeEnemy(inTemplates, place, enemy->party_order, enemy->size).GetComponent<Animator>();
            if (entry && inIsFirstTurn)
                entry->SetEnabled(false);
            else
                Destroy(entry);
        }
        place += enemy->size;
    }
}

// The place decides where the view hangs and the party order under which index it is found, so
// later lookups by party index work whatever the sizes are.
BattleSwordHelper& BattleMemberContentCanvas::placeEnemy(const Templates& inTemplates, int inPlace, int inPartyOrder,
                                                         int inSize)
{
    GameObject& place = *CharacterUIPosArray.at(size_t(SwordStatusData::ENEMY_FIRST_INDEX + inPlace));
    // The size must have a template of its own: at throws for one that is not in the map.
    BattleSwordHelper& view =
        initializeBattleMemberContent(SwordStatusData::PartyIndexOf(inPartyOrder, true),
                                      Clone(*inTemplates.enemyBySize.at(inSize), &place), inTemplates);
    view.BattleEquipView->SetupBattleEnemyGrid();
    return view;
}

BattleSwordHelper& BattleMemberContentCanvas::initializeBattleMemberContent(int inKey, GameObject& inView,
                                                                            const Templates& inTemplates)
{
    // Registered before anything else is set up. A view already kept under this key is replaced in
    // the list but not destroyed here.
    BattleSwordHelper& view = *(SwordHelperList.at(size_t(inKey)) = inView.GetComponent<BattleSwordHelper>());
    view.SetThumbnailComponent(*inTemplates.thumbnail->GetComponent<ThumContentController>(),
                               &SwordInfoSprite::Current());
    view.ThumbnailClass->GetRectTransform().Fill();
    view.SetEquipBattleIconComponent(*inTemplates.equipIcon->GetComponent<ScrollviewBattleEquipView>());
    view.SetupBasicIconStatusPrefab(*inView.GetComponent<ScrollviewIconView>());
    return view;
}

Task<> BattleMemberContentCanvas::EndAnimation(float inSpeedValue, CancellationToken inToken)
{
    // A higher speed shortens the slide: at 2 it takes 0.15 seconds.
    const float seconds = END_SECONDS / inSpeedValue;
    const Shared<Sequence> leaving = Tweens::MakeSequence();
    // The player's half goes from 0 to 0.5 over to -0.5 to 0, and the enemy's from 0.5 to 1 over
    // to 1 to 1.5, so both end just outside.
    leaving->Append(moveAnchorsX(*m_playerContent, -0.5f, 0, seconds))
        ->Join(moveAnchorsX(*EnemyContent, 1, 1.5f, seconds));
    // Keys without a member hold an empty reference and are passed over.
    for (const Ref<BattleSwordHelper>& view : SwordHelperList) {
        if (view)
            leaving->Join(Tweens::Fade(*view->SwordCG, 0, seconds));
    }
    return leaving->SetTarget(this)->Wait(std::move(inToken));
}

// A short step of 0.3 seconds, a pause of 0.5 and a run of 0.7 make 1.5 seconds in all, whatever
// the battle's speed.
Task<> BattleMemberContentCanvas::PlayMoveOut(CancellationToken inToken)
{
    return Tweens::MakeSequence()
        ->Append(Tweens::MoveAnchoredX(*m_playerContent, 120, 0.3f))
        ->AppendInterval(0.5f)
        ->Append(moveAnchorsX(*m_playerContent, 1, 2, 0.7f, Ease::InSine))
        ->SetTarget(this)
        ->Wait(std::move(inToken));
}

Task<> BattleMemberContentCanvas::AdvRaidPlayerMoveOut(int inSlotIndex, bool inIsPlayer, float inDuration,
                                                       std::function<void()> inCompleteCallback,
                                                       CancellationToken inToken)
{
    // Slots count from 0 but party orders from 1, hence the 1 added. The place itself is moved,
    // and the view in it goes along.
    const GameObject& place =
        *CharacterUIPosArray.at(size_t(SwordStatusData::PartyIndexOf(inSlotIndex + 1, !inIsPlayer)));
    return Tweens::MoveAnchoredX(place.GetRectTransform(), inIsPlayer ? -RAID_OUT_X : RAID_OUT_X, inDuration)
        ->SetEase(Ease::InQuad)
        ->OnComplete(std::move(inCompleteCallback))
        ->Wait(std::move(inToken));
}

}
