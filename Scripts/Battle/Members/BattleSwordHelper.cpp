/*
 * Animates one member in the line-up: numbers and slashes when he is hit, moves along his line,
 * steps forward, skill effects, and the icons on his cell. Two rects carry him, one for his
 * content and one for the damage effects, and the moves have to bring both to the same x or the
 * numbers would appear beside him. PlayDamage and its two-sword variant build the numbers first,
 * then the slash, and refresh the view last. Many animations go through the battle's speed stream,
 * so the battle must exist when they start.
 */
#include "Scripts/Battle/Members/BattleSwordHelper.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Members/DamageShake.h"
#include "Scripts/Battle/Members/MemberFilling.h"
#include "Scripts/Battle/Views/StartDamageEffect.h"
#include "Scripts/Battle/Views/TsurugiSkillViews.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"

namespace Morvek {

VIEW(BattleSwordHelper, SwordCG, VoiceClipPlayer, DamageShake, BattleDamage, PlayerContentGO, m_horseIconImage,
     m_amuletIconImage, m_amuletKiwameIconImage, m_artifactIconImageArray)

namespace {

constexpr float STEP_SECONDS = 0.1f, STEP_HOLD_SECONDS = 1.1f, SKILL_STEP_SECONDS = 0.3f;
constexpr float ENTRY_SECONDS = 1.0f / 3;
constexpr float FRAMES_PER_SECOND = 60;
constexpr float GUARD_LEAP = 50;
constexpr int MOST_SLASHES = 3;
constexpr float SOLDIER_NUMBER_SCALE = 0.6f; // their count stays in sight

// Fetched anew at each use, so no view holds on to a stream of an earlier battle.
SpeedStream speed() { return BattleBase::Instance()->Speed(); }
// Positive x leads to the right, which is forward for the player's side; the enemy's distances are
// mirrored.
float sideSign(bool inIsEnemy) { return inIsEnemy ? -1 : 1; }
float stepOf(const SwordStatusData& inMember) { return sideSign(inMember.IsEnemy) * BattleData::ATTACK_MOVE_DISTANCE; }

// A null sprite hides the icon, so clearing and setting are the same call.
void showIcon(Image& ioIcon, const Ref<Sprite>& inSprite)
{
    ioIcon.SetSprite(inSprite);
    ioIcon.GetGameObject().SetActive(bool(inSprite));
}

// What a hit takes of somebody's whole health.
float shareOf(int inDamage, const SwordStatusData& inMember)
{
    // A maximum of 0 counts as 1, which keeps the division defined.
    return float(inDamage) / float(std::max(inMember.HpMax, 1));
}
// Relies on the order of the status values: DEFEATED and whatever ranks above it count as felled.
bool isFelled(const SwordStatusData& inMember) { return inMember.DefenderData.Status >= BattleData::DEFEATED; }

float numberScaleOf(int inDamage, const SwordStatusData& inMember)
{
    // A hit of 20 on 50 health gives 0.7 + 1.6 * 0.4 = 1.34. A hit of 1 would give 0.732 and is
    // raised to 0.75, or to 1.2 if he is felled; from about 56 percent on, the upper limit of 1.6
    // holds.
    const float scale = std::clamp(0.7f + 1.6f * shareOf(inDamage, inMember), isFelled(inMember) ? 1.2f : 0.75f, 1.6f);
    return inMember.DefenderData.DefenseDataList.size() > 1 ? std::min(scale, 1.f) : scale; // they stand side by side
}

// How hard the attack was for him: from 0 for a scratch to 3 for what fells him.
int weightOf(const SwordStatusData& inMember)
{
    constexpr float SCRATCH = 0.1f, HEAVY = 1.f / 3;
    if (isFelled(inMember))
        return 3;
    // Adds up all hits on the sword himself; what his soldiers lost is left out.
    int damage = 0;
    for (const DefenseData& hit : inMember.DefenderData.DefenseDataList)
        damage += hit.Sword;
    const float share = shareOf(damage, inMember);
    // With 50 health, 4 damage is a share of 0.08 and gives 0, 10 gives 1, and 20 gives 2.
    return share < SCRATCH ? 0 : share < HEAVY ? 1 : 2;
}

// None for an ordinary slash.
const char* slashFlagOf(const DefenderData& inOutcome, bool inHitsSoldiers)
{
    // The first match wins, so a two-sword attack hides any other flag that the outcome carries.
    if (inOutcome.Has(BattleData::TwoSwordsAttack))
        return inHitsSoldiers ? "TwoSwordTousouDamageFlag" : "TwoSwordSwordDamageFlag";
    if (inOutcome.Has(BattleData::KiwameLargeSword))
        return "KiwameLargeSwordDamageFlag";
    if (inOutcome.Has(BattleData::KiwameSpear))
        return "KiwameSpearFlag";
    if (inOutcome.Has(BattleData::KiwameHalberd))
        return "KiwameHalberdFlag";
    return inOutcome.Has(BattleData::KiwameLongSword) ? "KiwameLongSwordFlag" : nullptr;
}

}

// Puts up the numbers of one attack, each above the last.
class BattleSwordHelper::NumberStack {
public:
    // Keeps references to the view, record and prefab, so it may live only as long as the call
    // that made it.
    NumberStack(const BattleSwordHelper& inView, const SwordStatusData& inMember, GameObject& inPrefab,
                bool inIsCritical)
        : m_view(inView), m_member(inMember), m_prefab(inPrefab), m_isCritical(inIsCritical)
    {
    }

    void AddSword(int inDamage, size_t inAnchor)
    {
        const BattleDamageContent::Anchors& anchors = m_view.BattleDamage->PlayerDamageGoArray;
        // A hit without damage, or beyond the last anchor, shows nothing and does not raise the
        // height for the next one.
        if (inDamage < 1 || inAnchor >= anchors.size())
            return;
        show(inDamage, numberScaleOf(inDamage, m_member), *anchors[inAnchor], m_swordY);
        // Ordinary hits stand at -38, -23 and -8; critical ones are spaced wider, at -38, -13 and
        // 12.
        m_swordY += m_isCritical ? 25 : 15;
    }

    void AddSoldiers(int inSlot, int inDamage, size_t inAnchor)
    {
        // A number appears only if a soldier is equipped in this slot and the view still shows
        // some of his count.
        const bool isEquipped = m_member.SoldierList.at(size_t(inSlot))->SerialId != SwordBaseData::EMPTY_INT;
        if (inDamage < 1 || !isEquipped || !m_view.BattleEquipView->IsEquipDamageNotEmpty(inSlot))
            return;
        const BattleDamageContent::Anchors& anchors = m_view.BattleDamage->SoldierDamageGoArray(inSlot);
        // Anchors are reused in turn: with two of them, the third hit is back at the first.
        show(inDamage, SOLDIER_NUMBER_SCALE, *anchors.at(inAnchor % anchors.size()), m_soldierY);
        m_soldierY += m_isCritical ? 30 : 20;
        HasSoldierNumber = true;
    }

    bool HasNumber = false, HasSoldierNumber = false;

private:
    void show(int inDamage, float inScale, GameObject& ioAnchor, float inY)
    {
        GameObject& number = Clone(m_prefab, &ioAnchor);
        number.GetTransform().SetLocalScale({inScale, inScale, 1});
        number.GetComponent<DamageNumContent>()->damageNumText->SetText(std::to_string(inDamage));
        speed().Drive(number.GetComponent<Animator>());
        // The anchor is what moves, not the number, so a number from an earlier attack that still
        // hangs there moves with it.
        RectTransformExtensions::SetAnchorPosY(ioAnchor.GetRectTransform(), inY);
        HasNumber = true;
    }

    const BattleSwordHelper& m_view;
    const SwordStatusData& m_member;
    GameObject& m_prefab;
    const bool m_isCritical;
    float m_swordY = -38, m_soldierY = -7.6f;
};

void BattleSwordHelper::PlayDamage(const SwordStatusData& inMember, GameObject& inDamageNumPrefab,
                                   Ref<GameObject> inSlashPrefab)
{
    // One stack serves all hits of the attack, so that the heights carry on from hit to hit.
    NumberStack numbers(*this, inMember, inDamageNumPrefab, inMember.DefenderData.Has(BattleData::Critical));
    const std::vector<DefenseData>& hits = inMember.DefenderData.DefenseDataList;
    int slashCount = 0;
    for (size_t hit = 0; hit < hits.size(); ++hit) {
        numbers.AddSword(hits[hit].Sword, hit);
        for (int slot = 0; slot < BattleData::EQUIP_MAX_NUM; ++slot)
            numbers.AddSoldiers(slot, hits[hit].Soldiers()[size_t(slot)], hit);
        // HasNumber is not reset between hits: once a number has been shown, each later hit is
        // counted as well.
        slashCount += numbers.HasNumber;
    }
    if (inSlashPrefab)
        playSlash(*inSlashPrefab, inMember, numbers.HasSoldierNumber, slashCount);
    // Comes last, so that AddSoldiers above still asks the view about the state it showed before
    // this attack.
    MemberFilling::UpdateBattleSwordStatus(*this, inMember);
}

// Called once for each of the two blows. Each call starts a new stack at the lowest height, and
// the second blow differs by its anchor.
void BattleSwordHelper::PlayDamageTwoSwordAttack(const SwordStatusData& inMember, GameObject& inDamageNumPrefab,
                                                 Ref<GameObject> inSlashPrefab, bool inIsFirst)
{
    NumberStack numbers(*this, inMember, inDamageNumPrefab, false);
    const size_t index = inIsFirst ? 0 : 1;
    // The list needs an entry for this blow, otherwise at throws.
    const DefenseData& hit = inMember.DefenderData.DefenseDataList.at(index);
    numbers.AddSword(hit.Sword, index);
    // Here soldiers' numbers are spread by slot, not by hit as in PlayDamage.
    for (int slot = 0; slot < BattleData::EQUIP_MAX_NUM; ++slot)
        numbers.AddSoldiers(slot, hit.Soldiers()[size_t(slot)], size_t(slot));
    // One slash stands for both blows. The count of 0 leaves SlashTimesNum unset, whichever flag
    // applies.
    if (inIsFirst && inSlashPrefab)
        playSlash(*inSlashPrefab, inMember, numbers.HasSoldierNumber, 0);
    MemberFilling::UpdateBattleSwordStatus(*this, inMember);
}

void BattleSwordHelper::playSlash(GameObject& inSlashPrefab, const SwordStatusData& inMember, bool inHitsSoldiers,
                                  int inSlashCount)
{
    GameObject& view = Clone(inSlashPrefab, &BattleDamage->GetGameObject());
    view.SetSiblingIndex(0); // below the numbers
    const Ref<Animator> slash = view.GetComponentInChildren<Animator>(true);
    speed().Drive(slash);
    slash->SetInteger("AtkType", inMember.DefenderData.StruckBy);
    slash->SetInteger("Weight", weightOf(inMember));
    // A special flag takes precedence over the number of slashes; above three slashes neither is
    // set and the graph keeps its default.
    if (const char* const flag = slashFlagOf(inMember.DefenderData, inHitsSoldiers))
        slash->SetBool(flag, true);
    else if (inSlashCount >= 1 && inSlashCount <= MOST_SLASHES)
        slash->SetInteger("SlashTimesNum", inSlashCount);
}

float BattleSwordHelper::GetMovePos(bool inIsEnemy, int inBackwardPos, bool inIsEnsenInitialize)
{
    // The death position leads backwards, away from the other side, by a distance of its own. With
    // inIsEnsenInitialize it is scaled like any other position instead.
    if (inBackwardPos == BattleData::THUMBNAIL_POS_DEATH && !inIsEnsenInitialize)
        return sideSign(inIsEnemy) * -BattleData::THUMBNAIL_DEATH_MOVE_DISTANCE;
    // Positions are tenths of THUMBNAIL_MOVE_DISTANCE: 5 is half of it forward, and for an enemy
    // the same to the left.
    return sideSign(inIsEnemy) * BattleData::THUMBNAIL_MOVE_DISTANCE * float(inBackwardPos) / 10;
}

void BattleSwordHelper::PlayCharaMove(bool inIsEnemy, int inBackwardPos, float inTime)
{
    // The mark goes before he starts to fall back, so it does not travel with him.
    if (inBackwardPos == BattleData::THUMBNAIL_POS_DEATH)
        DestroyStunEffect();
    speed().Drive(MoveLineX(GetMovePos(inIsEnemy, inBackwardPos), inTime));
}

void BattleSwordHelper::PlayCharaMoveEnsen(bool inIsEnemy, int inFrames, std::function<void()> inCallback)
{
    // Durations come in frames at 60 a second: 30 frames are half a second, before the battle's
    // speed is applied.
    const float seconds = float(inFrames) / FRAMES_PER_SECOND;
    speed()
        .MakeSequence(*this)
        ->Append(Tweens::Fade(*SwordCG, 1, seconds))
        ->Join(MoveLineX(GetMovePos(inIsEnemy, BattleData::THUMBNAIL_POS_DEATH, true), seconds))
        ->OnComplete(std::move(inCallback));
}

void BattleSwordHelper::PlayCharaMoveEnsenToHakujinsen(bool inIsEnemy)
{
    // Goes to one position and from there to the resting one, a third of a second each. Unlike the
    // other two entries it does not touch SwordCG, so he must be visible already.
    speed()
        .MakeSequence(*this)
        ->Append(MoveLineX(GetMovePos(inIsEnemy, BattleData::THUMBNAIL_POS_OVER), ENTRY_SECONDS))
        ->Append(MoveLineX(GetMovePos(inIsEnemy, BattleData::THUMBNAIL_POS_DEFAULT), ENTRY_SECONDS));
}

void BattleSwordHelper::PlayCharaMoveHakujinsen(bool inIsEnemy)
{
    speed()
        .MakeSequence(*this)
        ->Append(Tweens::Fade(*SwordCG, 1, ENTRY_SECONDS))
        ->Join(MoveLineX(GetMovePos(inIsEnemy, BattleData::THUMBNAIL_POS_DEFAULT), ENTRY_SECONDS));
}

// Sets both rects at once; a move that changed only one would part him from his numbers.
void BattleSwordHelper::SetLineX(float inX)
{
    RectTransformExtensions::SetAnchorPosX(contentRect(), inX);
    RectTransformExtensions::SetAnchorPosX(damageRect(), inX);
}

Shared<Tween> BattleSwordHelper::MoveLineX(float inX, float inSeconds)
{
    // The tween runs on after this call, so its functions hold a reference to the view instead of
    // the bare this.
    const Ref<BattleSwordHelper> view = this;
    return Tweens::To<float>([view] { return view->contentRect().AnchoredPosition().x; },
                             [view](float x) { view->SetLineX(x); }, inX, inSeconds)
        ->SetTarget(view);
}

void BattleSwordHelper::PlayForward(const SwordStatusData& inMember)
{
    // Moves the whole view, unlike the other steps, which move only its content; the two kinds of
    // offset add up.
    RectTransform& rect = GetRectTransform();
    Tweens::Kill(rect, true); // a step that is still held would otherwise become its place of rest
    const Vec2 rest = rect.AnchoredPosition();
    speed()
        .MakeSequence(rect)
        ->Append(Tweens::MoveAnchoredX(rect, rest.x + stepOf(inMember), STEP_SECONDS))
        ->AppendInterval(STEP_HOLD_SECONDS)
        ->AppendCallback([&rect, rest] { rect.SetAnchoredPosition(rest); });
}

// This step and PlayBack are relative and cancel each other out, so each step forward needs its
// step back.
void BattleSwordHelper::PlayForwardDontGoBack(const SwordStatusData& inMember) { step(stepOf(inMember), STEP_SECONDS); }
void BattleSwordHelper::PlayBack(const SwordStatusData& inMember) { step(-stepOf(inMember), STEP_SECONDS); }

// The view that steps is ioView, not the one it is called on.
void BattleSwordHelper::PlayTsurugiSkillThumbnailForward(BattleSwordHelper& ioView, const SwordStatusData& inMember)
{
    ioView.step(stepOf(inMember), SKILL_STEP_SECONDS);
}

void BattleSwordHelper::step(float inWay, float inSeconds)
{
    // The damage rect follows only when the step is complete; until then new numbers still appear
    // at the old x.
    Tweens::MoveAnchoredX(contentRect(), inWay, inSeconds)->SetRelative()->OnComplete([this] {
        RectTransformExtensions::SetAnchorPosX(damageRect(), contentRect().AnchoredPosition().x);
    });
}

void BattleSwordHelper::PlayEnsenSwordKiwame(const SwordStatusData& inMember, float inTimeDelay, float inTimeOutAP,
                                             float inTimeDelayShake, float inTimeShake, float inTimeDelayInAP,
                                             float inTimeInAP)
{
    // Moves the thumbnail's parent, so the leap does not disturb the x that the line moves keep in
    // the content rect.
    RectTransform& rect = ThumbnailClass->GetGameObject().Parent()->GetRectTransform();
    // The way back is the same distance with the sign turned, so he ends where he began: 50 out
    // and 50 back, to the left first for an enemy.
    const float leap = sideSign(inMember.IsEnemy) * GUARD_LEAP;
    speed()
        .MakeSequence(*this)
        ->AppendInterval(inTimeDelay)
        ->Append(Tweens::MoveAnchoredX(rect, leap, inTimeOutAP)->SetRelative())
        ->AppendInterval(inTimeDelayShake)
        ->Append(Tweens::Shake(rect, inTimeShake,
                               {.strength = {10, 10}, .vibrato = 20, .randomness = 180, .fadesOut = false}))
        ->AppendInterval(inTimeDelayInAP)
        ->Append(Tweens::MoveAnchoredX(rect, -leap, inTimeInAP)->SetRelative());
}

void BattleSwordHelper::TsurugiSkillEffectStart(Ref<GameObject> inSkillEffectPrefab,
                                                Ref<GameObject> inThumbnailEffectPrefab,
                                                std::function<void()> inCallback)
{
    // If either prefab is missing, nothing is shown and the callback is not called, so nobody may
    // depend on it for going on.
    if (!inSkillEffectPrefab || !inThumbnailEffectPrefab)
        return;
    TsurugiSkillEffect& holder =
        *Clone(*inSkillEffectPrefab, &BattleDamage->GetGameObject()).GetComponent<TsurugiSkillEffect>();
    const GameObject& effect = holder.CreateEffect(*inThumbnailEffectPrefab, speed());
    speed().Drive(effect.GetComponent<Animator>());
    // In place before SkillStart sets the animation going, since it is the animation that gets to
    // the callback.
    effect.GetComponent<TsurugiSkillEffectThumbnail>()->StartDamageEffect->CallbackAction = std::move(inCallback);
    holder.EffectAnimator->SetBool("SkillStart", true);
}

void BattleSwordHelper::TsurugiRecoverySkill(Shared<SwordStatusData> inMember, Ref<GameObject> inSkillEffectPrefab,
                                             Ref<GameObject> inThumbnailEffectPrefab)
{
    // The record is held by the callback until it runs, but the view only by a bare this, so the
    // view must still be there then. His health is refreshed at that moment and not at the start.
    TsurugiSkillEffectStart(inSkillEffectPrefab, inThumbnailEffectPrefab,
                            [this, inMember] { MemberFilling::UpdateBattleSwordStatus(*this, *inMember); });
}

void BattleSwordHelper::SetStunEffect(Animator& inMark)
{
    // The first mark stays; another one passed in meanwhile is not taken over and remains the
    // caller's.
    if (!m_stunEffectAnim)
        m_stunEffectAnim = &inMark;
}

void BattleSwordHelper::DestroyStunEffect()
{
    // The field is emptied first, so a repeated call finds nothing to do and SetStunEffect can
    // take a new mark.
    const Ref<Animator> mark = std::exchange(m_stunEffectAnim, nullptr);
    if (!mark)
        return;
    mark->SetEnabled(false);
    Destroy(&mark->GetGameObject());
}

void BattleSwordHelper::SetGrayscaleMaterial(bool inIsGray)
{
    // Colour comes back by giving the images a null material.
    const Ref<Material> material = inIsGray ? SwordInfoSprite::Current().GrayscaleMaterial : nullptr;
    for (Image* const image : {&*m_horseIconImage, &*m_amuletIconImage, &*m_amuletKiwameIconImage,
                               &IconView->SwordHpMeter->MeterMainImage()})
        image->SetMaterial(material);
    ThumbnailClass->SetGrayscaleMaterial(inIsGray);
}

void BattleSwordHelper::SetHorseIcon(Ref<Sprite> inSprite) { showIcon(*m_horseIconImage, inSprite); }
void BattleSwordHelper::HideHorseIcon() { CellParts::Show(m_horseIconImage, false); }
void BattleSwordHelper::SetArtifactIcon(int inSlot, Ref<Sprite> inSprite)
{
    // Slots count from 1 here, while the soldiers' slots above count from 0. A slot of 0 becomes a
    // huge index, and at throws.
    showIcon(*m_artifactIconImageArray.at(size_t(inSlot - 1)), inSprite);
}

void BattleSwordHelper::ShowAmuletIcon(int inAmuletId)
{
    // Other ids show nothing. An icon that is already up stays, so a change of amulet needs
    // HideAmuletIcon first.
    if (inAmuletId == ItemData::ID_AMULET_01)
        CellParts::Show(m_amuletIconImage, true);
    else if (inAmuletId == ItemData::ID_AMULET_02)
        CellParts::Show(m_amuletKiwameIconImage, true);
}

void BattleSwordHelper::HideAmuletIcon()
{
    // Both are hidden, since nothing here remembers which one was shown.
    CellParts::Show(m_amuletIconImage, false);
    CellParts::Show(m_amuletKiwameIconImage, false);
}

}
