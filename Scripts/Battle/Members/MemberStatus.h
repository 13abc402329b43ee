#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/PlayerState/Sortie/SallyData.h"

namespace Engine {
class Animator;
class Image;
class Text;
}

namespace Morvek {

class BattleEquipSlot;
class SwordInfo;
class ThumContentController;

// One member in the party strips of the earlier maps: face, health, soldiers, horse and marks. View:
// UI/Quest/MemberStatus. The screen loads SwordInfoSprite with its battle equipment, and the icons of soldiers and
// horses of Level1.
class MemberStatus final : public Component {
    COMPONENT(MemberStatus, Component)

public:
    // The first leads, unless it is the secretary, whose mark takes that place. Hidden for a sword without a picture.
    void SetPartyMemberInfoEach(const SwordInfo& inSword, int inIndex);
    void SetBattleSwordInfo(const SwordInfo& inSword, bool inIsLeader); // the same, without horse picture and secretary
    void SetFatigue(int inFatigue);
    void SetMaxIcon(); // at full health
    // Takes it out of the grey, unless it was defeated on this sortie.
    void ResetPartyMemberGrayOut(const SwordInfo* inSword);

    // ---- Recovery: the gauge fills, wholly or to what the sword has now. With soldiers it lets their effects go
    // first.
    void RecoverHpGaugeAnimation(bool inHasEquip);
    void RecoverHpGaugeAnimation(Shared<SwordInfo> inSword, int inIndex, bool inHasEquip);
    bool isHpGaugeMax() const;
    void SkipRecoverAnimation();

    Shared<AbstractSallyData> Sortie; // tells who was defeated; may be none
    bool isEnemy = false;
    int serialID = 0, swordId = 0;
    int mHp = 0, mMaxHp = 0, mFatigueNum = 0;
    Ref<Animator> RecoverEffectAnimator;

private:
    bool isDefeated(int inSerialId) const;
    void showHp(int inInjury);
    void showSoldiers(const SwordInfo& inSword);
    void fillGauge(int inDamageState, float inFill, bool inHasEquip, std::function<void()> inThen);

    Ref<ThumContentController> m_thumbnail;
    Ref<Image> m_hpGauge, m_horseIcon;
    Ref<Text> m_hpText;
    Ref<GameObject> m_secretaryIconGO;
    std::vector<Ref<BattleEquipSlot>> m_soldiers;
};

}
