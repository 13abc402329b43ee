/*
 * Sends the walk's requests, stores the replies in the data and tells the observers. A request
 * listens to two tokens, the caller's and the model's own, so that Dispose ends it as well. Data
 * are stored before publish, since the observers are handed a pointer to them and not a copy.
 * Besides this the model starts the location service, plays tutorials from the stored guides and
 * leads to the next scene.
 */
#include "Scripts/Scenes/Walk/WalkSceneModel.h"

#include "Scripts/Api/Repository/Account/GuideApiRepository.h"
#include "Scripts/Api/Repository/Sorties/WalkApiRepository.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Scenes/Walk/Location/ILocationHandler.h"
#include "Scripts/Scenes/Walk/Location/ILocationMonitor.h"
#include "Scripts/Scenes/Walk/Tutorial/IWalkTutorial.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OrientationTransition.h"

namespace Morvek {

// The popup model is the earlier member and is built first, so it takes the parameter:
// m_serviceLocator isn't set at that moment.
WalkSceneModel::WalkSceneModel(Ref<Component> inSceneComponent, Shared<IServiceLocator> inServiceLocator)
    : m_popupModel(Make<WalkScenePopupModel>(inServiceLocator)), m_serviceLocator(inServiceLocator),
      m_sceneComponent(inSceneComponent)
{
}

void WalkSceneModel::Dispose()
{
    // The popup model has a token source of its own, which m_tokenSource doesn't reach.
    m_popupModel->Dispose();
    m_tokenSource.Cancel();
}

// The pointer is the same each time. The number is what tells one update from the one before.
void WalkSceneModel::publish() { m_dataUpdate.Set({&m_walkSceneData, m_dataUpdate.Value().Number + 1}); }

Task<WalkIndexApi> WalkSceneModel::SendIndex(CancellationToken inToken)
{
    // Lives in the coroutine until the request is over, and with it the link to both tokens.
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const WalkIndexApi reply = co_await WalkApiRepository::Index(linked.Token());
    m_walkSceneData.UpdateData(reply);
    publish();
    co_return reply;
}

Task<WalkMissionApi> WalkSceneModel::SendMission(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const WalkMissionApi reply = co_await WalkApiRepository::Mission(linked.Token());
    // Guides alone are not announced; PlayTutorial looks them up when it needs them.
    m_walkSceneData.UpdateTutorialData(reply.guide);
    co_return reply;
}

Task<WalkSecretaryApi> WalkSceneModel::SendSecretary(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // The reply goes to the caller and leaves the stored data as they are.
    co_return co_await WalkApiRepository::Secretary(linked.Token());
}

Task<AbstractWalkPinApi> WalkSceneModel::SendPin(LatLng inLatLng, int inItemId, bool inIsSparrow,
                                                 CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    AbstractWalkPinApi reply;
    if (inIsSparrow)
        reply = co_await WalkApiRepository::PinSparrow(inLatLng.Lat, inLatLng.Lng, inItemId, linked.Token());
    else
        reply = co_await WalkApiRepository::Pin(inLatLng.Lat, inLatLng.Lng, inItemId, linked.Token());
    // On another result the data stay as they were and nobody is told. The caller reads the reason
    // from the reply.
    if (reply.result == PinResult::Success) {
        m_walkSceneData.UpdateData(reply);
        publish();
    }
    co_return reply;
}

Task<WalkHatchApi> WalkSceneModel::SendHatch(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const WalkHatchApi reply = co_await WalkApiRepository::Hatch(linked.Token());
    // Stored without looking at a result, unlike in SendPin and SendRehatchable.
    m_walkSceneData.UpdateSparrowData(reply);
    publish();
    co_return reply;
}

Task<WalkRehatchableAPI> WalkSceneModel::SendRehatchable(int inItemId, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const WalkRehatchableAPI reply = co_await WalkApiRepository::Rehatchable(inItemId, linked.Token());
    // The stored sparrow changes only when the server has agreed.
    if (reply.result == RehatchableResult::Success) {
        m_walkSceneData.UpdateSparrowData(reply);
        publish();
    }
    co_return reply;
}

Task<bool> WalkSceneModel::InitLocationHandler(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // Each round asks the player once. When he confirms, perhaps after a visit to the settings,
    // the service is tried again; when he doesn't, the walk is given up.
    while (true) {
        const LocationStatus status = co_await m_serviceLocator->Get<ILocationHandler>().Initialize(linked.Token());
        if (status == LocationStatus::Running)
            co_return true;
        if (!co_await OpenAuthorizationPopup(status, linked.Token()))
            co_return false;
    }
}

Task<> WalkSceneModel::PlayTutorial(int inGuideNo, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const RGuide* const found = m_walkSceneData.TutorialData().FindData(inGuideNo);
    if (!found)
        co_return;
    // A copy, because the stored guides may be replaced while Play is awaited, and the pointer
    // would then lead nowhere.
    const RGuide guide = *found;
    // One that couldn't play waits for the next time.
    if (!co_await m_serviceLocator->Get<IWalkTutorial>().Play(guide, linked.Token()))
        co_return;
    // Removed before the server is told, so that the guide doesn't play again if that request
    // fails or is cancelled. It is looked up by number, as the pointer may be out of date.
    m_walkSceneData.TutorialData().RemoveData(inGuideNo);
    // For the other types no record is sent.
    if (guide.type == GuideType::PellamiroNeedRecord || guide.type == GuideType::varkosiNeedRecord)
        co_await GuideApiRepository::Record(inGuideNo, linked.Token());
}

void WalkSceneModel::LoadScene(MorvekScene inScene, Shared<SceneArguments> inArguments)
{
    // Runs on the scene's token and not the model's, so Dispose alone doesn't break off the
    // change.
    changeScene(inScene, inArguments, m_sceneComponent->DestroyToken()).Forget();
}

Task<> WalkSceneModel::changeScene(MorvekScene inScene, Shared<SceneArguments> inArguments, CancellationToken inToken)
{
    m_serviceLocator->Get<ILocationMonitor>().Disable(); // for good
    // Holds the input back from the turning of the screen until the next scene has been asked for.
    const InputLock lock;
    co_await OrientationTransition::PlayVH(m_sceneComponent, inToken);
    MorvekSceneManager::Instance()->LoadPortraitSceneAssetbundle(inScene, false, inArguments);
}

bool WalkSceneModel::IsLoginMissionOpen()
{
    // Counts as off until the player has saved a choice.
    return SaveUtill::GetBoolean(PlayerPrefsKeyData::WALK_LOGIN_POPUP_OPEN, false);
}

}
