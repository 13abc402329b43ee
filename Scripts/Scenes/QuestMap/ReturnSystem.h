#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class Asset;
class ContinuePopup;
class ForwardMenu;
struct ContinuePopupArguments;
struct SallyEventResumeApi;
struct SallyParallelPastResumeApi;

// The way back into a sortie that was interrupted: asks the server where it stood, and offers to go on from there.
class ReturnSystem final : public Component {
    COMPONENT(ReturnSystem, Component)
public:
    bool IsReturn = false;                 // from the request on, for the rest of the sortie
    bool IsReturnEncountAvailable = false; // it stood before a battle that has not been fought yet

    Task<SallyEventResumeApi> ReturnToEventProcess(CancellationToken inToken);
    Task<SallyParallelPastResumeApi> ReturnToParallelPastProcess(CancellationToken inToken);
    void ClearBattleReturn() { IsReturnEncountAvailable = false; }

    // Done when the popup is open. It has closed when "continue" is sent, and is still there for the other three.
    Task<> ContinuePopupProcess(Shared<ContinuePopupArguments> inArguments, CancellationToken inToken);
    const Observable<Unit>& OnPressContinueButtonObservable() const { return m_onPressContinueButtonSubject; }
    const Observable<Unit>& OnPressSpecialContinueObservable() const { return m_onPressSpecialContinueSubject; }
    const Observable<Unit>& OnPressHomeButtonObservable() const { return m_onPressHomeButtonSubject; }
    const Observable<Unit>& OnPressRestartButtonObservable() const { return m_onPressRestartButtonSubject; }

    // ---- The menu of the earlier map, in the continue popup's place.
    bool CanLoadForwardMenu = false; // after a resume it opens first
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    ForwardMenu& GetNewForwardMenu(); // hidden, and ready to be shown
    void DestroyReturnSystem(Ref<ForwardMenu> inMenu);

private:
    Task<> goOn(Ref<ContinuePopup> inPopup, CancellationToken inToken);

    Subject<> m_onPressContinueButtonSubject;
    Subject<> m_onPressSpecialContinueSubject;
    Subject<> m_onPressHomeButtonSubject;
    Subject<> m_onPressRestartButtonSubject;
    Ref<GameObject> m_forwardMenuPrefab;
};

}
