#include "Scripts/Scenes/QuestMap/ReturnSystem.h"

#include "Scripts/Api/Repository/Records/SallyEventResumeApi.h"
#include "Scripts/Api/Repository/Records/SallyParallelPastApi.h"
#include "Scripts/Api/Repository/SallyApiRepository.h"
#include "Scripts/Battle/Result/ContinuePopupArguments.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"

namespace Morvek {

VIEW(ReturnSystem)

Task<SallyEventResumeApi> ReturnSystem::ReturnToEventProcess(CancellationToken inToken)
{
    IsReturn = true;
    SallyEventResumeApi reply = co_await SallyApiRepository::SallyEventResume(inToken);
    IsReturnEncountAvailable = reply.is_encount;
    co_return reply;
}

Task<SallyParallelPastResumeApi> ReturnSystem::ReturnToParallelPastProcess(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    IsReturn = true;
    SallyParallelPastResumeApi reply = co_await SallyApiRepository::SallyParallelPastResume(linked.Token());
    IsReturnEncountAvailable = reply.is_encount;
    co_return reply;
}

// A stand-in until there is a continue popup: a plain question.
Task<> ReturnSystem::ContinuePopupProcess(Shared<ContinuePopupArguments>, CancellationToken inToken)
{
    const auto dialog = co_await CommonPopupManager::Instance()->Create("", "", CommonPopupType::YesNo, inToken);
    answer(dialog->OnConfirmedObservable(), [this] { m_onPressContinueButtonSubject.Send(); });
    answer(dialog->OnCanceledObservable(), [this] { m_onPressHomeButtonSubject.Send(); });
}

}
