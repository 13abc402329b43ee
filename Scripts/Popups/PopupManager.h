#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Popups/PopupInfo.h"

namespace Engine {
class Tween;
}

namespace Morvek {

// A popup that is being opened. Awaiting it gives the popup, open, visible and ready.
template<class TPopup>
class [[nodiscard]] PopupCreation {
public:
    explicit PopupCreation(Task<Ref<AbstractPopup>> inTask) : m_task(std::move(inTask)) { }

    void Forget() const { }
    const Task<Ref<AbstractPopup>>& AsTask() const { return m_task; }
    // Done when it has closed again.
    Task<> UntilClosed(CancellationToken inToken) const
    {
        return AbstractPopup::OpenUntilClosed(m_task, std::move(inToken));
    }

    struct Awaiter {
        Task<Ref<AbstractPopup>>::Awaiter inner;
        bool await_ready() const { return inner.await_ready(); }
        void await_suspend(std::coroutine_handle<> inWaiting) { inner.await_suspend(inWaiting); }
        Ref<TPopup> await_resume() { return static_cast<TPopup*>(inner.await_resume().Get()); }
    };
    Awaiter operator co_await() const { return {m_task.operator co_await()}; }

private:
    Task<Ref<AbstractPopup>> m_task;
};

struct PopupOptions {
    PopupCreateLocationType layer = PopupCreateLocationType::PreFade;
    bool isModal = true;
    bool mustBeCloseByClickingBehind = true;
    std::string name; // instead of the template's own
};

// Opens every popup, keeps those that are open, and the one dimming panel beneath the uppermost modal one.
//     const Ref<SettingsPopup> popup =
//         co_await PopupManager::Instance()->Create(PopupInfoConstants::System::SETTINGS, token);
// or, for whoever only waits for its end:
//     co_await PopupManager::Instance()->Create(PopupInfoConstants::System::SETTINGS, token).UntilClosed(token);
class PopupManager final : public SingletonMonoBehaviour<PopupManager> {
    COMPONENT(PopupManager, Component)
public:
    using Layer = PopupCreateLocationType;

    // Starts it and lets it go on by itself.
    template<class TPopup>
    void Create(const IPopupInfo<TPopup>& inInfo, Layer inLayer = Layer::PreFade)
    {
        createFromInfo(inInfo, matches<TPopup>, {}, DestroyToken(), inLayer).Forget();
    }
    template<class TPopup>
    void Create(const IPopupInfo<TPopup>& inInfo, Shared<AbstractPopupArguments> inArguments,
                Layer inLayer = Layer::PreFade)
    {
        createFromInfo(inInfo, matches<TPopup>, std::move(inArguments), DestroyToken(), inLayer).Forget();
    }

    template<class TPopup>
    PopupCreation<TPopup> Create(const IPopupInfo<TPopup>& inInfo, CancellationToken inToken,
                                 Layer inLayer = Layer::PreFade)
    {
        return PopupCreation<TPopup>(createFromInfo(inInfo, matches<TPopup>, {}, std::move(inToken), inLayer));
    }
    template<class TPopup>
    PopupCreation<TPopup> Create(const IPopupInfo<TPopup>& inInfo, Shared<AbstractPopupArguments> inArguments,
                                 CancellationToken inToken, Layer inLayer = Layer::PreFade)
    {
        return PopupCreation<TPopup>(
            createFromInfo(inInfo, matches<TPopup>, std::move(inArguments), std::move(inToken), inLayer));
    }

    // From a template that is loaded already.
    template<class TPopup>
    PopupCreation<TPopup> Create(GameObject& inPrefab, CancellationToken inToken, PopupOptions inOptions = {})
    {
        return Create<TPopup>(inPrefab, {}, std::move(inToken), std::move(inOptions));
    }
    template<class TPopup>
    PopupCreation<TPopup> Create(GameObject& inPrefab, Shared<AbstractPopupArguments> inArguments,
                                 CancellationToken inToken, PopupOptions inOptions = {})
    {
        return PopupCreation<TPopup>(createFromPrefab(&inPrefab, matches<TPopup>, std::move(inArguments),
                                                      std::move(inToken), std::move(inOptions)));
    }

    // Done when every popup that is open now has closed.
    Task<> CloseAll(CancellationToken inToken);
    // For the scene manager: before a scene from a bundle, popups close; before one of the program, they just go.
    Task<> UnloadAssetBeforeNewScene(CancellationToken inToken);
    void Reset();

    bool ExistsOpenedPopup() const;

protected:
    void awake() override;

private:
    using Matches = bool (*)(const AbstractPopup&);
    template<class TPopup>
    static bool matches(const AbstractPopup& inPopup)
    {
        return dynamic_cast<const TPopup*>(&inPopup) != nullptr;
    }

    Task<Ref<AbstractPopup>> createFromInfo(AbstractPopupInfo inInfo, Matches inMatches,
                                            Shared<AbstractPopupArguments> inArguments, CancellationToken inToken,
                                            Layer inLayer);
    Task<Ref<AbstractPopup>> createFromPrefab(Ref<GameObject> inPrefab, Matches inMatches,
                                              Shared<AbstractPopupArguments> inArguments, CancellationToken inToken,
                                              PopupOptions inOptions);
    Task<> open(Ref<AbstractPopup> inPopup, Shared<AbstractPopupArguments> inArguments, PopupOptions inOptions,
                CancellationToken inToken);
    GameObject& instantiate(GameObject& inPrefab, const std::string& inName, Layer inLayer);
    void onPopupClosed(Ref<AbstractPopup> inPopup);

    void revalidateBackPanel();
    void letBackPanelGo();
    Shared<Tween> dimTo(float inAlpha, float inSeconds);
    void leaveShadeBehind();
    AbstractPopup* findTopmostModalPopup() const;
    bool placeBackPanelBelow(AbstractPopup& inPopup); // false when it is there already

    using Popups = std::vector<Ref<AbstractPopup>>;
    Popups openedPopups() const; // those in front first

    OptionalRef<GameObject> m_backPanelPrefab; // the program's own, unless the view gives another
    Ref<GameObject> m_backPanel;
    Subscription m_backPanelDisposable;
    std::map<std::string, Ref<GameObject>> m_cachedPrefabDic;
    Popups m_openedPopupHashSetAtPreFade;
    Popups m_openedPopupHashSetAtFrontFade;
};

}
