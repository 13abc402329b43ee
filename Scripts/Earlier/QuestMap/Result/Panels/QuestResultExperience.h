#pragma once

#include "Scripts/Player/Swords/ExperienceCalculator.h"
#include "Scripts/Records/Rows/RParameterUp.h"
#include "Scripts/Scenes/QuestMap/Result/SwordPicture.h"

namespace Engine {
class AudioClip;
class Image;
class Text;
}

namespace Morvek {

class QuestResultBase;
class ResultExperienceMemberContent;

// The second panel of the earlier result: what the battle has given the player and each sword, beside the best of them.
// It also answers who was badly hurt.
class QuestResultExperience final : public Component {
    COMPONENT(QuestResultExperience, Component)
public:
    void SetMainEmpiricalTitleText(const std::string& inTitle);
    // Once, before anything is loaded: the player, and the answers below.
    void InitializeExperienceResult(QuestResultBase& inResult);
    void SetAssetLoad(std::vector<Asset>& ioAssetList, Ref<AudioClip>& outMvpVoice);
    void ShowMvpSword();
    void InitializeExperiencePost(); // the members. A sword that broke leaves the store here

    // ---- The members' experience. Whichever ends it, the callback is called once.
    void StartExperienceCounter(std::function<void()> inOnComplete);
    void SkipExperienceCounter(const std::function<void()>& inOnComplete);

    void SetLevelUpText();
    void ShowLevelUp();
    void SetLevelUpParticlesActive(bool inIsActive);
    void SetMvpParticlesActive(bool inIsActive);

    // ---- Whoever has reached a new form.
    void CheckSwordInjuredAfterRankUp();
    Task<> LoadNewForm(REvolution inEvolution, CancellationToken inToken);
    void ShowNewForm(const REvolution& inEvolution);

    int MVPSerialId = 0, MVPSwordId = 0; // 0: nobody
    int MVPStatus = 0;                   // as the reply tells it; 6 for one who was struck down to his last strength
    bool IsSwordInjured = false;         // anybody, badly
    bool IsLeaderOrSerialSeriouslyInjured = false; // the secretary counts as well
    bool IsSerialOnlySeriouslyInjured = false;

private:
    void setupExtraInfo();
    void setSeriouslyInjured(bool inIsLeader, int inSerialId);
    bool wasStruckDown(int inSerialId) const;
    std::string_view mvpPose() const;
    Task<> countUp(std::function<void()> inOnComplete, CancellationToken inToken);

    Ref<Text> m_playerNameLabel, m_playerLevelLabel, m_partyNameLabel, m_playerExp, m_mainEmpiricalTitleText,
        m_playerBaseExp;
    Ref<Image> m_playerExpGauge;
    Ref<GameObject> m_playerLevelUpGo, m_levelUpParticlesGO;
    Ref<Text> m_playerLevelUpMoneyLabel;
    std::vector<Ref<ResultExperienceMemberContent>> m_playerPartyData;
    Ref<GameObject> MVPSwordTransform;
    float m_waitCountUpBetweenFinishAndComplete = 1;

    Ref<QuestResultBase> m_resultClass;
    Ref<ResultExperienceMemberContent> m_mvpRow;
    std::map<float, Ref<Sprite>> m_bonusRateSpriteDict;
    SwordPicture m_mvpPicture, m_newFormPicture;
    Ref<GameObject> m_mvpSwordGO;
    bool m_isLeaderSeriouslyInjured = false;
    ExperienceCalculator m_counter;
    CancellationSource m_counting;
};

}
