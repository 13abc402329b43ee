#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Sprite;
class Text;
}

namespace Morvek {

class SwordHelper;
struct LevelProgress;

// What one member of a party has gained, and how far he is from his next level. View: Earlier/ExperienceRow.
class ResultExperienceMemberContent final : public Component {
    COMPONENT(ResultExperienceMemberContent, Component)
public:
    // Of his record as the battle has left it: the row begins where he stood before. The bonus picture may be none.
    template<class Slot>
    void Initialize(const Slot& inSlot, bool inIsMvp, Ref<Sprite> inBonus)
    {
        SerialId = inSlot.serial_id;
        show(inSlot.sword_id, GainOf(inSlot), inSlot.exp, inSlot.is_skill_bonus_exp);
        showMarks(inIsMvp, inBonus);
    }
    template<class Slot>
    static int GainOf(const Slot& inSlot)
    {
        return inSlot.get_exp + std::max(inSlot.get_bonus_exp, 0);
    }

    void UpdateExp(const LevelProgress& inProgress, bool inIsLevelUp);

    int SerialId = 0;
    Ref<SwordHelper> m_swordHelper;
    Ref<GameObject> m_mvpGO, m_mvpParticlesGO;
    Ref<GameObject> PartyDefeatedGO;

private:
    void show(int inSwordId, int inGain, int64_t inExp, bool inIsSkillBonus);
    void showMarks(bool inIsMvp, const Ref<Sprite>& inBonus);

    Ref<Text> m_nameText, m_levelText, m_nextLevelNeedExpText, m_skillNameText, m_plusText, m_getExpText;
    Ref<GameObject> m_levelUpEffect;
    Ref<Image> m_expBonusImage;
};

}
