#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/SwordSprites/SwordMarks.h"

namespace Engine {
class ClipRect;
class GameObject;
class Image;
class JsonValue;
}

namespace Morvek {

class FightingSwordData;
class OneShotAnimator;
class SwordBaseData;
class SwordInfoSprite;

// A sword's face under the marks of its state. View: UI/Scrollview/SwordThumbnail/SwordThumbnailContent; the screen
// loads its marks with SwordInfoSprite::SetSwordThumbnailAssetLoad.
//
// Everything shows at once but a face that isn't in the pool: the thumbnail loads that by itself while it can be seen,
// and shows only the one that it was asked for last.
class ThumContentController final : public Component {
    COMPONENT(ThumContentController, Component)
public:
    ThumContentController();
    ~ThumContentController() override;

    // Where its marks come from. Without one, the game's; the first stays.
    void SetSwordInfo(Shared<SwordInfoSprite> inSwordInfo);

    // ---- The whole of it. With the damage setting a sword that is hurt looks it; "break" is the serious face.
    void SetNewSwordInfo(int inPartyStatus, const SwordBaseData& inSword, bool inIsDamageSetting = true,
                         bool inIsShown = true, bool inIsBreak = false, bool inIsBattle = false);
    void SetResultSwordInfo(const SwordBaseData& inSword, bool inIsDamageSetting, bool inIsBreak);
    void SetFighter(int inPartyStatus, const FightingSwordData& inSword); // as the battle begins
    void SetEnemyInfo(const SwordBaseData& inEnemy);
    void UpdateSwordInfoByRankUp(int inSerialId, bool inIsSerious, bool inIsBattle);

    // ---- The same from a member of a party as the server writes it. In a quest only an injury is marked.
    struct MemberLook {
        bool isDamageSetting = true;
        bool isShown = true;
        bool isInQuest = false;
        bool isBreak = false;
        bool isBattle = false;
    };
    void SetSwordInfo(int inPartyStatus, const JsonValue& inMember, MemberLook inLook);
    // Done when the face is there. Of the sword's statuses it marks only repair and training.
    Task<> SetSword(int inPartyStatus, JsonValue inMember, MemberLook inLook, CancellationToken inToken);
    void SetEnemyInfo(const JsonValue& inEnemy);

    // ---- One thing each.
    void SetDisp(bool inIsShown);
    void SetRankUp(int inSymbol);
    bool SetDamageState(int inPartyStatus, const SwordBaseData& inSword); // true for a medium injury or worse
    void InitSetSwordImage(int inSwordId, bool inIsDamaged, bool inIsSerious, bool inIsBattle);
    void SetFatigue(const SwordData::Fatigue& inFatigue);
    void SetFatigueIconActive(bool inIsTired, bool inIsHigh, bool inIsGreat);
    void SetIconImages(const SwordBaseData& inSword);
    void SetSubIcons(int inSwordType, int inRarity); // nothing without a rarity
    void UpdateStillImages();

    // ---- In battle.
    void SetBattleDamageState(int inInjury);
    void SetBattleDeath(bool inIsDead);
    void SetBattleLeader(bool inIsLeader);
    void SetGrayscaleMaterial(bool inIsGray);
    void UpdateCharaBackMaskEnable(bool inIsEnabled); // unclipped, a large enemy reaches out of its frame
    void UpdateCharaBackImage(Ref<Sprite> inSprite);
    Task<> PlayRecoverAnimation(CancellationToken inToken);

    const Ref<Image>& DamageState() const { return m_damageStateImage; }
    const Ref<GameObject>& GrayOut() const { return m_grayOutGO; }
    const Ref<Image>& FatigueAnimImage() const { return m_fatigueAnimImage; } // the supply popups fade it in and out

protected:
    void onEnable() override { showFace(); }
    void lateUpdate() override;

private:
    struct Face {
        int swordId = 0;
        bool isDamaged = false, isSerious = false, isBattle = false;
    };

    const SwordInfoSprite& sprites();
    void showState(bool inHasState, SwordMarks::State inState);
    void showFace();
    Task<> loadFace(int inSwordId);

    void setMemberState(int inPartyStatus, const JsonValue& inMember, const MemberLook& inLook,
                        SwordData::SwordStatusEnum inMarkedStatus);
    void setMemberMarks(int inPartyStatus, const JsonValue& inMember);
    void setMemberKind(const JsonValue& inMember);

    Ref<Image> m_charaFaceImage, m_charaBackImage;
    Ref<Image> m_damageStateImage;
    Ref<Image> m_swordTypeBackImage, m_swordTypeNameImage;
    Ref<Image> m_rankUpImage, m_symbolImage, m_battleLeaderIconImage;
    Ref<Image> m_fatigueImage, m_fatigueIconImage, m_fatigueAnimImage;
    Ref<GameObject> m_sakuraAnimGO, m_sakuraGreatAnimGO;
    std::vector<Ref<Image>> m_petalOneImageArray, m_petalTwoImageArray;
    Ref<GameObject> m_grayOutGO;
    Ref<ClipRect> m_bgMask;
    Ref<OneShotAnimator> m_recoverEffectAnimator;

    Shared<SwordInfoSprite> m_swordInfo;
    Face m_face;
    std::set<int> m_loadingIds;
};

}
