#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Morvek {

class MemberStatus;
class SwordInfo;

// One member of the party in the recovery popup, with the button that gives him alone the chosen item.
class SwordRecoverPopupMember final : public Component {
    COMPONENT(SwordRecoverPopupMember, Component)
public:
    void UpdateMemberStatus(Shared<SwordInfo> inSword, int inIndex); // a blank one hides the row
    const SwordInfo& Sword() const { return *m_swordInfoClass; }

    bool IsSetMember() const;                                  // whoever joined for this sortie only takes no items
    bool CheckCanFatigueRecover(int inItemMaxChargeNum) const; // whoever is burnt out gets no food
    bool CheckCanHpRecover() const;
    void ShowFatigue(int inItemMaxChargeNum = 0); // and what food of that strength would make of it

    // An item has been used, and the store knows: the row comes to show that.
    Task<> PlayFatigueRecovery(CancellationToken inToken);
    Task<> PlayHpRecovery(CancellationToken inToken);

    Ref<Button> UseBtn;

private:
    void readSword();
    int fatigueNow() const;

    Ref<MemberStatus> m_memberStatusClass;
    Ref<Text> m_fatigueText;
    Ref<Image> m_recoverEffectImage;
    float m_recoverEffectFadeTime = 0.15f;

    Shared<SwordInfo> m_swordInfoClass;
    int m_index = 0;
};

}
