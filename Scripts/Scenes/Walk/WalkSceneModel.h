/*
 * Declares the model between the scene, the server and the popups. The scene, and the services by
 * way of IWalkModel, send requests here and read the results from Data or wait for
 * DataUpdateObservable. The scene also uses it to reach all services of one kind, which is how
 * they are disposed, the model among them. It has to be disposed before it is dropped, or its
 * requests go on until their callers' tokens end them.
 */
#pragma once

#include "Scripts/Base/IDisposable.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"
#include "Scripts/Scenes/Walk/IWalkModel.h"
#include "Scripts/Scenes/Walk/WalkSceneData.h"
#include "Scripts/Scenes/Walk/WalkScenePopupModel.h"

namespace Morvek {

// Holds the walk of the day. Disposing it cancels whatever it still does.
class WalkSceneModel final : public Counted, public IWalkModel, public IDisposable {
public:
    WalkSceneModel(Ref<Component> inSceneComponent, Shared<IServiceLocator> inServiceLocator);
    void Dispose() override;

    IWalkData& Data() override { return m_walkSceneData; }
    // Carries a pointer to the data inside this model, so an observer mustn't keep it longer than
    // the model.
    const ObservableValue<WalkDataUpdate>& DataUpdateObservable() const override { return m_dataUpdate; }

    // The scene sends this before it builds the map, and again after a change of day.
    Task<WalkIndexApi> SendIndex(CancellationToken inToken) override;
    Task<WalkMissionApi> SendMission(CancellationToken inToken) override;
    Task<WalkSecretaryApi> SendSecretary(CancellationToken inToken) override;
    Task<AbstractWalkPinApi> SendPin(LatLng inLatLng, int inItemId, bool inIsSparrow,
                                     CancellationToken inToken) override;
    Task<WalkHatchApi> SendHatch(CancellationToken inToken) override;
    Task<WalkRehatchableAPI> SendRehatchable(int inItemId, CancellationToken inToken) override;

    Task<bool> OpenAuthorizationPopup(LocationStatus inStatus, CancellationToken inToken) override
    {
        // Passed on without a token of the model's own, as the popup model links one itself.
        return m_popupModel->OpenAuthorizationPopup(inStatus, inToken);
    }
    void LoadScene(MorvekScene inScene, Shared<SceneArguments> inArguments = {}) override;
    Task<> PlayTutorial(int inGuideNo, CancellationToken inToken) override;

    // Starts the location service, as often as the player wants to try. False: he has given up.
    Task<bool> InitLocationHandler(CancellationToken inToken);
    static bool IsLoginMissionOpen(); // whether the missions show themselves once a day
    // For the scene, which decides when each popup is due.
    WalkScenePopupModel& Popups() const { return *m_popupModel; }

    // Tells every service that is a T.
    template<class T>
    void SendServiceLocator(const std::function<void(T&)>& inAction) const
    {
        // One after another, in the order in which the locator returns them.
        for (T* service : m_serviceLocator->Gets<T>())
            inAction(*service);
    }
    template<class T>
    Task<> SendServiceLocatorAsync(const std::function<Task<>(T&)>& inFunction) const
    {
        // All tasks are started before the first is awaited, so the services work side by side and
        // mustn't count on each other's order. With no such service the list is empty.
        std::vector<Task<>> tasks;
        for (T* service : m_serviceLocator->Gets<T>())
            tasks.push_back(inFunction(*service));
        // No coroutine itself: inFunction has been called for every service before this returns,
        // so the reference isn't kept.
        return WhenAll(std::move(tasks));
    }

private:
    void publish();
    Task<> changeScene(MorvekScene inScene, Shared<SceneArguments> inArguments, CancellationToken inToken);

    // Changed by the Send methods and PlayTutorial; the flag for the day is set from the scene.
    WalkSceneData m_walkSceneData;
    Shared<WalkScenePopupModel> m_popupModel;
    Shared<IServiceLocator> m_serviceLocator;
    // Cancelled once, in Dispose. Requests sent after that start with a cancelled token.
    CancellationSource m_tokenSource;
    // Gives the scene change its token and the turning of the screen its owner.
    Ref<Component> m_sceneComponent;
    ObservableValue<WalkDataUpdate> m_dataUpdate;
};

}
