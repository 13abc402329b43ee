#pragma once

#include "Scripts/Battle/Result/ResultPopupArguments.h"
#include "Scripts/Common/Experience/ExperienceCalculator.h"
#include "Scripts/Common/SwordCells/ScrollviewSwordSettings.h"
#include "Scripts/Common/SwordRecords/SwordBaseData.h"

namespace Engine {
class AudioClip;
class CanvasGroup;
class Sprite;
class Text;
}

namespace Morvek {

class MorvekMeter;
class ResultExperienceItem;
class ResultScreenButton;
struct PartyGetSallyPartyInfoApi;

// What the battle has given the player and each sword, beside the best of them. Its rows stay for the continue popup,
// and follow the player's store until the result closes. ResultPopup calls it in the order of this header.
class ResultExperience final : public Component {
    COMPONENT(ResultExperience, Component)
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
    struct Picture {
        Ref<GameObject> prefab; // none: it wasn't needed
        Ref<Sprite> sprite;
    };

    void setupBasicStats();
    void setupExtraInfo();
    void addBonusLoads(std::vector<Asset>& ioAssetList);
    void addMvpLoads(std::vector<Asset>& ioAssetList);
    void addRankUpLoads(std::vector<Asset>& ioAssetList);
    void showGain(ResultExperienceItem& ioRow, const SwordBaseData& inSword);
    void updateSwordData();
    Shared<SwordBaseData> swordAt(size_t inSlot) const;
    bool hasRow(const SwordBaseData& inSword) const;
    bool isMvp(int inSerialId) const;
    int getSwordExpInt(const SwordBaseData& inSword) const;
    const char* currentStatus(bool inIsBeforeStatus) const; // the name of the best sword's picture
    void setMvpSword(const Picture& inPicture);

    Task<> playRenameEffects(CancellationToken inToken);
    Task<> countUp(std::vector<ExperienceData> inList, CancellationToken inToken);
    void onRankedUp(const REvolution& inEvolution);
    void storeRankedUpSwords(const PartyGetSallyPartyInfoApi& inReply) const;

    Ref<Text> m_dorvanLevelText, m_dorvanNameText, m_dorvanLevelUpText;
    Ref<MorvekMeter> m_dorvanMeter, m_battleMeter;
    Ref<GameObject> m_dorvanLevelUpEffectGO;
    Ref<Text> m_partyNameText, m_expPlayerText, m_expBaseText;
    ScrollviewSwordSettings m_scrollviewSwordSettings;
    Ref<ResultExperienceItem> m_swordPrefab; // the first row
    Ref<GameObject> m_mvpPosGO;
    Ref<ResultScreenButton> m_screenButton;
    Ref<CanvasGroup> m_mvpCanvasGroup, m_expCanvasGroup, m_partyNameCanvasGroup, m_titleCanvasGroup,
        m_dorvanCanvasGroup;
    float m_waitCountUpBetweenFinishAndComplete = 1;

    Shared<ResultPopupArguments> m_arguments;
    std::vector<Ref<ResultExperienceItem>> m_swordItemList;
    std::map<float, Ref<Sprite>> m_bonusRateSpriteDict;
    ExperienceCalculator m_counter;
    bool m_canPlayChangeStatusEffect = true;

    Shared<SwordBaseData> m_mvpSword; // may be none
    Picture m_mvpPicture, m_parameterUpMvpPicture, m_rankUpMvpPicture;
    Ref<AudioClip> m_mvpVoiceClip;
    Ref<GameObject> m_currenMvpSwordGO;
};

}
