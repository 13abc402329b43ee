#pragma once

#include "Scripts/Battle/Members/MemberParts.h"
#include "Scripts/Battle/Records/SwordStatusData.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"

namespace Engine {
class Animator;
class CanvasGroup;
class Image;
class Sprite;
class Tween;
}

namespace Morvek {

class DamageShake;

// One member on the screen: its face, health and soldiers, and the moves that effects ask of it. It decides nothing.
// Views: UI/Thumbnail/PlayerMemberContent and EnemyMemberContentSize1 to 3. Times are those at speed 1.
class BattleSwordHelper final : public SwordHelper {
    COMPONENT(BattleSwordHelper, SwordHelper)

public:
    // ---- Being hit: numbers, a slash if one is given, and the member as the turn leaves it.
    void PlayDamage(const SwordStatusData& inMember, GameObject& inDamageNumPrefab, Ref<GameObject> inSlashPrefab);
    void PlayDamageTwoSwordAttack(const SwordStatusData& inMember, GameObject& inDamageNumPrefab,
                                  Ref<GameObject> inSlashPrefab, bool inIsFirst);

    // ---- Along its row. Position 0 is the line of close combat, -10 is out.
    static float GetMovePos(bool inIsEnemy, int inBackwardPos, bool inIsEnsenInitialize = false);
    void PlayCharaMove(bool inIsEnemy, int inBackwardPos, float inTime);
    void PlayCharaMoveEnsen(bool inIsEnemy, int inFrames,
                            std::function<void()> inCallback = {}); // appears, at shooting distance
    void PlayCharaMoveEnsenToHakujinsen(bool inIsEnemy);
    void PlayCharaMoveHakujinsen(bool inIsEnemy); // appears, at close quarters
    // The member and its damage layer together.
    void SetLineX(float inX);
    Shared<Tween> MoveLineX(float inX, float inSeconds);

    // ---- A step towards the other side. Only the first comes back by itself, and only that follows the battle's
    // speed.
    void PlayForward(const SwordStatusData& inMember);
    void PlayForwardDontGoBack(const SwordStatusData& inMember);
    void PlayBack(const SwordStatusData& inMember);
    static void PlayTsurugiSkillThumbnailForward(BattleSwordHelper& ioView, const SwordStatusData& inMember);
    // A guard leaps out, takes the missiles and returns.
    void PlayEnsenSwordKiwame(const SwordStatusData& inMember, float inTimeDelay, float inTimeOutAP,
                              float inTimeDelayShake, float inTimeShake, float inTimeDelayInAP, float inTimeInAP);

    // ---- A skill works on it. Nothing happens unless both templates are there.
    void TsurugiSkillEffectStart(Ref<GameObject> inSkillEffectPrefab, Ref<GameObject> inThumbnailEffectPrefab,
                                 std::function<void()> inCallback);
    void TsurugiRecoverySkill(Shared<SwordStatusData> inMember, Ref<GameObject> inSkillEffectPrefab,
                              Ref<GameObject> inThumbnailEffectPrefab);

    // ---- Its marks.
    void SetStunEffect(Animator& inMark); // the first one stays
    bool CheckStunEffect() const { return bool(m_stunEffectAnim); }
    void DestroyStunEffect();
    void SetGrayscaleMaterial(bool inIsGray);
    void SetHorseIcon(Ref<Sprite> inSprite);
    void HideHorseIcon();
    void ShowAmuletIcon(int inAmuletId); // nothing for any other id
    void HideAmuletIcon();
    void SetArtifactIcon(int inSlot, Ref<Sprite> inSprite); // from 1

    Ref<CanvasGroup> SwordCG; // unseen until it first moves into a line
    Ref<PlayerPCanvas> VoiceClipPlayer;
    Ref<Morvek::DamageShake> DamageShake;
    Ref<BattleDamageContent> BattleDamage;
    Ref<GameObject> PlayerContentGO; // all that is seen of it
    bool hasPlayedMinorInjuredVoice = false;

private:
    class NumberStack;

    void playSlash(GameObject& inSlashPrefab, const SwordStatusData& inMember, bool inHitsSoldiers, int inSlashCount);
    void step(float inWay, float inSeconds);
    RectTransform& contentRect() const { return PlayerContentGO->GetRectTransform(); }
    RectTransform& damageRect() const { return BattleDamage->GetRectTransform(); }

    Ref<Animator> m_stunEffectAnim;
    Ref<Image> m_horseIconImage, m_amuletIconImage, m_amuletKiwameIconImage;
    std::vector<Ref<Image>> m_artifactIconImageArray;
};

}
