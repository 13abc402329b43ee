#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultData.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultHolder.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

class IQuestMap;
class QuestResultAnimator;
class RankEffectManager;
class ResultPartyStatus;

// The earlier result of a battle: a whole screen over the earlier map. It books the reply and shows rank, experience,
// new forms, found swords and rewards, in the order of its QuestResultAnimator's graph; then it asks how to go on, and
// closes towards the map or goes home.
//     const Ref<QuestResultBase> result = co_await QuestResultHolder::Place(canvas, token);
//     result->BattleApi = ...;
//     result->InitializeResultClass();
//     co_await result->OnCloseObservable().Next(token);
class QuestResultBase : public SingletonMonoBehaviour<QuestResultBase, QuestResultHolder> {
    COMPONENT(QuestResultBase, QuestResultHolder)
public:
    // What follows the stories of new forms, or of a found sword.
    enum class AfterStories { GoOn, Close, GoHome, MeetPowerfulEnemy };
    static constexpr double PAUSE_AFTER_SPARRING = 1;

    // ---- What its opener gives, before it starts. Only the record is needed, and not where a result makes its own.
    std::shared_ptr<const BattleBattleApi> BattleApi;
    JsonValue JsonFirstAtk;       // of the record: its volleys, which the typed one leaves out
    bool AreDropsCounted = false; // its driver has given them to the player
    bool isPractice = false;
    bool isTutorial = false;
    Ref<GameObject> tutorialPrefab;
    std::function<void()> StartDelegateCallback, ContinueDelegateCallback;
    std::function<void()> EndDelegateCallback; // before it goes home, and at the end of sparring

    virtual void InitializeResultClass();
    // It has closed towards the map, behind the fade.
    const Observable<Unit>& OnCloseObservable() const { return m_onCloseSubject; }

    // ---- For its panels and its animator.
    const QuestResultData& ResultData() const { return *m_resultData; }
    const Ref<QuestResultAnimator>& AnimatorClass() const { return m_animatorClass; }
    const Ref<QuestResultBattle>& BattlePanel() const { return m_battleResultClass; }
    const Ref<QuestResultExperience>& ExperiencePanel() const { return m_experienceClass; }
    const Ref<ResultPartyStatus>& PartyStatus() const { return m_resultPartyStatusClass; }
    virtual bool IsLeaderMvp() const { return false; } // whoever did best
    bool isWin() const { return !m_resultData->IsLost(); }
    bool IsDefeated() const; // lost, or the leader or the secretary is badly hurt
    void StartResultRankEffect();
    void UpdatePartyInfo();

    // ---- The steps that its animator's states begin.
    virtual bool GetHasMagatsu() const; // a powerful enemy appears for the first time, after this battle
    virtual void ShowPartyStatus();
    void PlayMvpVoice() const;
    virtual void CheckForState() { addWaitStateButtonClick(); } // the tap after the experience
    virtual void DecideAfterDefeat();
    Task<> rankUpProcess(AfterStories inNext, CancellationToken inToken);
    Task<> playSwordAdv(AfterStories inNext, CancellationToken inToken);
    void onPressActivateMagatsu();
    void ShowMagatsuNotice();
    void ResetBackGroundMap();
    void LeaderDefeated();
    virtual bool IsFinalTile() const { return m_isAtFinalTile; }
    virtual void FinishResult();
    virtual void ContinueBattle();
    virtual void EnterEventResult() { }
    virtual Task<> PlayMessageFox(CancellationToken inToken) { return {}; }

    // ---- The one button over the whole result. It does one thing at a time, once.
    void SetupClickEventOrReset(std::function<void()> inButtonCallback);
    void RemoveClickEvent() { m_buttonSource.Cancel(); }
    void addWaitStateButtonClick(); // a tap was waited for: now the graph may go on
    void DisabledMVPMark();
    bool CanPlayTutorial() const { return tutorialPrefab && isTutorial; }

    // ---- Ways out.
    void AddGoHomeButtonClick();
    void EndPractice();

protected:
    void onDestroy() override;

    // ---- The start-up, in its order.
    virtual Shared<QuestResultData> makeResultData() const; // none: there is nothing to show
    virtual void setResultEventData() { }                   // the rest of it is booked by now
    virtual std::string getRankTextImageAssetPath() const;
    virtual bool hasPartyInfo() const { return !isPractice; }
    virtual Task<> setBattleResult(CancellationToken inToken);
    virtual void setDefensiveResultStartFlg();
    virtual void completeResultRankEffect();

    // ---- The story that plays next, and that it has played.
    virtual int getSwordId() const { return m_droppedSwordId; }
    virtual void resetSwordId(int inSwordId);

    // ---- How it goes on, in QuestResultReturns.cpp.
    virtual Task<> goOn(CancellationToken inToken); // the player has confirmed it
    virtual Task<> returnHomeProcess(CancellationToken inToken);
    virtual Task<> endResult(CancellationToken inToken) { return {}; } // behind the fade, before the map goes on
    Task<> playQuestMapReward(CancellationToken inToken);
    void DestroySelf();
    void destroySelfAction(bool inIsSceneChange);
    void forceSceneChangeProcess();
    void goBackToHomeAction();
    void SetGoBackToHomeFromLeaderDefeatedOrLoss();

    Ref<IQuestMap> m_questMap; // none in sparring and in the developers' opener
    Ref<QuestResultAnimator> m_animatorClass;
    Ref<ResultPartyStatus> m_resultPartyStatusClass;
    Shared<QuestResultData> m_resultData;
    bool m_isAtFinalTile = false;
    int m_droppedSwordId = 0;
    bool m_canFadeOut = true; // when it closes

private:
    Task<> resultClassSetup(CancellationToken inToken);
    Task<> loadBundles(CancellationToken inToken);
    void setResultData(); // books it, and tells the graph what is in it
    void bookRewards();
    void readFinish();
    void setScreenShotSprite(Ref<Sprite> inSprite);
    Task<> callOnClick(std::function<void()> inButtonCallback, CancellationToken inToken);

    // ---- In QuestResultStories.cpp.
    Task<> playRankUp(REvolution inEvolution, CancellationToken inToken);
    void followRankUps(AfterStories inNext);

    // ---- In QuestResultReturns.cpp.
    Task<> onPressContinueButton(CancellationToken inToken);
    Task<bool> confirmToGoOn(CancellationToken inToken);
    Task<> onPressWarningOpen(CancellationToken inToken);
    Task<> onPressPartyRecoverButton(CancellationToken inToken);
    Task<> goHomeAfterDefeat(CancellationToken inToken);
    Task<> closeResult(bool inIsSceneChange, CancellationToken inToken);

    bool m_isForceFinish = false; // home follows the story of the found sword
    bool m_isFirstInjuryAdv = true;
    bool m_isLeaving = false;
    Ref<Sprite> m_rankText;
    Ref<GameObject> m_rankEffectPrefab, m_magatsuNoticePrefab, m_magatsuNotice;
    Ref<RankEffectManager> m_rankEffectManagerClass;
    Ref<AudioClip> m_mvpVoiceClip;
    CancellationSource m_buttonSource;
    Subject<> m_onCloseSubject;
};

}
