#pragma once

#include "Scripts/Common/SwordCells/ScrollviewSwordSettings.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/ExperienceCalculator.h"
#include "Scripts/Records/Rows/RParameterUp.h"
#include "Scripts/Scenes/QuestMap/Result/SwordPicture.h"

namespace Engine {
class Sprite;
class Text;
}

namespace Morvek {

class MorvekMeter;
class ResultExperienceItem;
class ResultScreenButton;

// What the results of a battle and of a series have in common: the player's experience and that of six swords, which
// counts up beside the best of them, and the forms that they have reached.
class AbstractResultExperience : public Component {
    COMPONENT(AbstractResultExperience, Component)
protected:
    void showPlayer(int inGetExp); // with the level that he has reached
    void showLevelUp(int inMoney);
    void setMvpSword(const SwordPicture& inPicture);
    // Both end with a tap. One before that skips the count.
    Task<> countExperience(std::vector<ExperienceData> inList, CancellationToken inToken);
    Task<> playRankUps(std::vector<REvolution> inEvolutions, CancellationToken inToken);
    virtual void onRankedUp(const REvolution& inEvolution);

    Ref<Text> m_partyNameText, m_expBaseText;
    ScrollviewSwordSettings m_scrollviewSwordSettings;
    Ref<ResultExperienceItem> m_swordPrefab; // the first row
    Ref<ResultScreenButton> m_screenButton;

    std::vector<Ref<ResultExperienceItem>> m_swordItemList;
    std::map<float, Ref<Sprite>> m_bonusRateSpriteDict;

private:
    Task<> countUp(std::vector<ExperienceData> inList, CancellationToken inToken);

    Ref<Text> m_dorvanLevelText, m_dorvanNameText, m_dorvanLevelUpText, m_expPlayerText;
    Ref<MorvekMeter> m_dorvanMeter;
    Ref<GameObject> m_dorvanLevelUpEffectGO, m_mvpPosGO;
    float m_waitCountUpBetweenFinishAndComplete = 1;

    ExperienceCalculator m_counter;
    Ref<GameObject> m_currenMvpSwordGO;
};

}
