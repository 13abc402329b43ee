/*
 * Takes up an interrupted sortie: asks the server for its state, opens the continue popup, and
 * passes the player's choice on. The two resume methods set the flags that tell the map about the
 * return. Each of the popup's buttons ends in a subject of this component, so what a choice leads
 * to is decided by the listeners. The forward menu is loaded, built and removed here too.
 */
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"

#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Battle/Members/MemberStatus.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyParallelPastApi.h"
#include "Scripts/Scenes/QuestMap/ForwardMenu.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopup.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(ReturnSystem)

Task<SallyEventResumeApi> ReturnSystem::ReturnToEventProcess(CancellationToken inToken)
{
    // Set before the request, so it already holds while the reply is awaited, and stays set if the
    // request fails.
    IsReturn = true;
    SallyEventResumeApi reply = co_await SallyApiRepository::SallyEventResume(inToken);
    IsReturnEncountAvailable = reply.is_encount;
    co_return reply;
}

Task<SallyParallelPastResumeApi> ReturnSystem::ReturnToParallelPastProcess(CancellationToken inToken)
{
    // The request also ends with this component, whose fields are written after the reply.
    const CancellationSource linked {inToken, DestroyToken()};
    IsReturn = true;
    SallyParallelPastResumeApi reply = co_await SallyApiRepository::SallyParallelPastResume(linked.Token());
    IsReturnEncountAvailable = reply.is_encount;
    co_return reply;
}

Task<> ReturnSystem::ContinuePopupProcess(Shared<ContinuePopupArguments> inArguments, CancellationToken inToken)
{
    const Ref<ContinuePopup> popup =
        co_await PopupManager::Instance()->Create(PopupInfoConstants::Result::CONTINUE, inArguments, inToken);
    answer(popup->OnPressContinueButtonObservable(),
           [this, popup](CancellationToken token) { return goOn(popup, token); });
    answer(popup->OnPressSpecialContinueObservable(), [this] { m_onPressSpecialContinueSubject.Send(); });
    answer(popup->OnPressHomeButtonObservable(), [this, popup] {
        // Nobody awaits the hold: it lasts as long as the popup does, while the signal below goes
        // out at once.
        popup->HoldButtons(Forever(popup->DestroyToken())).Forget(); // it ends at home, or with the error popup
        m_onPressHomeButtonSubject.Send();
    });
    answer(popup->OnPressRestartButtonObservable(), [this] { m_onPressRestartButtonSubject.Send(); });
}

Task<> ReturnSystem::goOn(Ref<ContinuePopup> inPopup, CancellationToken inToken)
{
    {
        // The lock covers only the closing. The inner block ends before the signal is sent, so the
        // listeners don't run under it.
        const InputLock lock;
        co_await inPopup->CloseContinuePopup(inToken);
    }
    m_onPressContinueButtonSubject.Send();
}

void ReturnSystem::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(QuestMapAssets::Prefab("MapParts/ForwardMenu"), m_forwardMenuPrefab);
    MemberStatus::SetAssetLoad(ioAssetList);
}

// SetAssetLoad's requests must have finished by now, as the prefab is dereferenced here.
ForwardMenu& ReturnSystem::GetNewForwardMenu()
{
    auto& menu = IQuestMap::Instance()->MapCommon().InstantiatePrefabToCanvas<ForwardMenu>(*m_forwardMenuPrefab);
    menu.Initialize();
    return menu;
}

void ReturnSystem::DestroyReturnSystem(Ref<ForwardMenu> inMenu)
{
    // Cleared even without a menu, so the call also suits a return that never built one.
    CanLoadForwardMenu = false;
    if (!inMenu)
        return;
    // Has to come before the destruction, while the menu still exists.
    inMenu->ReturnUI();
    Destroy(&inMenu->GetGameObject());
}

}
