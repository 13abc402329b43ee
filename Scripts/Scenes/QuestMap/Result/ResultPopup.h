#pragma once

#include "Scripts/Battle/Driver/ResultPopupArguments.h"
#include "Scripts/Battle/Views/RankBanner.h"
#include "Scripts/Scenes/QuestMap/Result/Setters/AbstractResultSetter.h"

namespace Morvek {

class ContinuePopup;
class IQuestMap;
class ResultHolder;
class VisibleAnimator;

// What follows every battle, on a map or in sparring: it books the reply, shows rank, experience, found swords and
// rewards, and then leaves for the map, home or the quest top, or lets the continue popup ask where to. What differs
// between the kinds of sortie it asks of its AbstractResultSetter. The battle goes on when it has closed.
class ResultPopup final : public AbstractPopupWith<ResultPopupArguments> {
    COMPONENT(ResultPopup, AbstractPopup)
public:
    // For BattleBase::ShowResult.
    static Task<> Show(Shared<ResultPopupArguments> inArguments, JsonValue inRecord, CancellationToken inToken);

protected:
    Task<> onInitialize(Shared<ResultPopupArguments> inArguments, CancellationToken inToken) override;
    Task<> onReady(CancellationToken inToken) override;
    Task<> onClose(bool inIsClosedByCloseButton, CancellationToken inToken) override;
    void onDestroy() override;

private:
    void setupApi();
    Task<> initializeAssets(CancellationToken inToken);

    // ---- What is shown.
    Task<> playResultProcess(CancellationToken inToken);
    Task<> playBattleProcess(CancellationToken inToken);
    Task<> playExperienceProcess(CancellationToken inToken);
    Task<> getSwordProcess(CancellationToken inToken);

    // ---- What comes next, in ResultPopupReturns.cpp.
    Task<> decideWhatFollows(CancellationToken inToken);
    Task<> retreat(CancellationToken inToken);
    Task<> showContinueProcess(CancellationToken inToken);
    Task<> continuePopupProcess(CancellationToken inToken);
    Task<> onPressHomeButtonProcess(CancellationToken inToken);
    Task<> useTegata(std::function<void()> inRestart, CancellationToken inToken);
    Task<> returnProcess(ReturnFinishType inType, CancellationToken inToken);
    Task<> returnToMap(Ref<ContinuePopup> inContinuePopup, bool inCanSkipFade, CancellationToken inToken);
    Task<> returnToHome(CancellationToken inToken);
    Task<> returnToQuestTop(bool inIsParallelPastFinish, CancellationToken inToken);
    Task<> leaveSortie(bool inIsIntoWhite, CancellationToken inToken);
    Task<> closeInDebugScene(CancellationToken inToken);

    Ref<VisibleAnimator> m_topVisibleAnimator, m_battleVisibleAnimator, m_experienceVisibleAnimator;
    Ref<ResultHolder> m_resultHolder;

    bool m_isDebugScene = false; // of the developers: there every return only closes the popup
    bool m_isPracticeScene = false;
    Ref<IQuestMap> m_questMap; // none in sparring
    Shared<AbstractResultSetter> m_result;
    RankBanner m_rankBanner;
    Ref<ContinuePopup> m_continuePopup;
    std::vector<std::string> m_storeUnloadAssetsList; // what only the result has loaded
};

}
