#pragma once

#include "Scripts/Battle/Driver/ResultPopupArguments.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/AbstractResultExperience.h"

namespace Engine {
class AudioClip;
class CanvasGroup;
}

namespace Morvek {

class MorvekMeter;
class ResultExperienceItem;

// What the battle has given the player and each sword, beside the best of them. Its rows stay for the continue popup,
// and follow the player's store until the result closes. ResultPopup calls it in the order of this header.
class ResultExperience final : public AbstractResultExperience {
    COMPONENT(ResultExperience, AbstractResultExperience)
public:
    static constexpr int LEADER_API_SLOT_ID = 1;

    // ---- After the battle panels, which have filled the store.
    void Initialize(Shared<ResultPopupArguments> inArguments);
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void InitializeSwords(); // a sword that broke leaves the store here
    void HideBattleMeter();

    // ---- The steps, in ResultExperienceSteps.cpp. The second to the fourth end with a tap.
    Task<> StartExperienceProcess(CancellationToken inToken);
    Task<> StartCalculateExperienceProcess(CancellationToken inToken); // a tap before that skips the count
    Task<> ParameterUpProcess(CancellationToken inToken);
    Task<> RankUpProcess(CancellationToken inToken);
    Task<> PlayEndExperienceAnimation(bool inHideDorvanInfo, CancellationToken inToken);
    Task<> PlayStartStatusAnimation(CancellationToken inToken);
    void SetStatusUI(bool inHideDorvanInfo); // the last two at once; they then do nothing

    bool IsLeaderOrSecretarySeriouslyInjured() const { return IsLeaderSeriouslyInjured || IsSecretarySeriouslyInjured; }
    Ref<ResultExperienceItem> GetSwordItemBySerialId(int inSerialId) const;

    bool IsLeaderSeriouslyInjured = false;
    bool IsSecretarySeriouslyInjured = false; // not looked at once the leader is
    bool IsMvpSeriousState = false;

private:
    void setupBasicStats();
    void setupExtraInfo();
    void addMvpLoads(std::vector<Asset>& ioAssetList);
    void addRankUpLoads(std::vector<Asset>& ioAssetList);
    void showGain(ResultExperienceItem& ioRow, const SwordBaseData& inSword);
    void updateSwordData();
    Shared<SwordBaseData> swordAt(size_t inSlot) const;
    bool hasRow(const SwordBaseData& inSword) const;
    bool isMvp(int inSerialId) const;
    int getSwordExpInt(const SwordBaseData& inSword) const;
    const char* currentStatus(bool inIsBeforeStatus) const; // the name of the best sword's picture

    Task<> playRenameEffects(CancellationToken inToken);
    void onRankedUp(const REvolution& inEvolution) override;

    Ref<MorvekMeter> m_battleMeter;
    Ref<CanvasGroup> m_mvpCanvasGroup, m_expCanvasGroup, m_partyNameCanvasGroup, m_titleCanvasGroup,
        m_dorvanCanvasGroup;

    Shared<ResultPopupArguments> m_arguments;
    bool m_canPlayChangeStatusEffect = true;

    Shared<SwordBaseData> m_mvpSword; // may be none
    SwordPicture m_mvpPicture, m_parameterUpMvpPicture, m_rankUpMvpPicture;
    Ref<AudioClip> m_mvpVoiceClip;
};

}
