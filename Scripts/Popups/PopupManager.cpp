/*
 * Opens popups from a row or straight from a prefab, keeps the open ones in one list per layer,
 * and moves a single dark panel below the topmost modal one. A new popup is instantiated, hidden,
 * put on its list, initialized and then shown; when it reports that it has closed, it leaves the
 * list. The panel is worked out anew from the lists both times, so a list has to be changed before
 * the panel is revalidated. CloseAll lets the popups close themselves, while Reset destroys them
 * outright.
 */
#include "Scripts/Popups/PopupManager.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Assets/Resources.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Graphic.h"
#include "Scripts/Base/Animation/IShowHideAnimation.h"
#include "Scripts/Base/Animation/ShadeChange.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/FrontFadeBase.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

#include <random>

namespace Morvek {

VIEW(PopupManager, m_backPanelPrefab)

namespace {

constexpr float DIMMING_TIME = 0.15f, LIGHTING_TIME = 0.2f;

// "0f8fad5b-d9cb-469f-a165-70867728950e"
std::string makeGuid()
{
    static std::mt19937_64 s_random {std::random_device {}()};
    // The shape of a random version 4 UUID: the 4 is fixed, and y becomes 8, 9, a or b.
    std::string guid = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
    for (char& letter : guid) {
        if (letter == 'x')
            letter = "0123456789abcdef"[s_random() % 16];
        else if (letter == 'y')
            letter = "89ab"[s_random() % 4];
    }
    return guid;
}

}

void PopupManager::awake()
{
    if (!m_backPanelPrefab)
        m_backPanelPrefab = Resources::Load<GameObject>(AssetData::Common::BACKGROUND_FADE_PATH);
}

Task<Ref<AbstractPopup>> PopupManager::createFromInfo(AbstractPopupInfo inInfo, Matches inMatches,
                                                      Shared<AbstractPopupArguments> inArguments,
                                                      CancellationToken inToken, Layer inLayer)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const std::string path = inInfo.AssetPath();
    // An unknown path adds an empty entry here, which the test below treats as not loaded.
    Ref<GameObject> prefab = m_cachedPrefabDic[path];
    if (!prefab) {
        const InputLock lock;
        prefab = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(path, linked.Token());
        if (!prefab)
            throw std::runtime_error(Format("There is no popup \"{}\"", path));
        if (inInfo.IsEnabledPrefabCaching)
            m_cachedPrefabDic[path] = prefab;
    }
    co_return co_await createFromPrefab(prefab, inMatches, inArguments, linked.Token(),
                                        {.layer = inLayer,
                                         .isModal = inInfo.IsModal,
                                         .mustBeCloseByClickingBehind = inInfo.MustBeCloseByClickingBehind});
}

GameObject& PopupManager::instantiate(GameObject& inPrefab, const std::string& inName, Layer inLayer)
{
    MorvekSceneManager& sceneManager = *MorvekSceneManager::Instance();
    if (inLayer == Layer::PreFade)
        return sceneManager.GetPreFadeContents(inPrefab, inName);
    if (inLayer != Layer::FrontFade)
        throw std::out_of_range(Format("There is no layer {} for popups", int(inLayer)));
    inPrefab.GetOrAddComponent<FrontFadeBase>(); // the layer takes nothing without it
    return *sceneManager.GetFrontFadeContents(inPrefab, false, inName);
}

Task<Ref<AbstractPopup>> PopupManager::createFromPrefab(Ref<GameObject> inPrefab, Matches inMatches,
                                                        Shared<AbstractPopupArguments> inArguments,
                                                        CancellationToken inToken, PopupOptions inOptions)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const InputLock lock;
    // Two copies of one template get different names this way.
    const std::string name = Format("{}-{}", inOptions.name.empty() ? inPrefab->Name() : inOptions.name, makeGuid());
    GameObject& instance = instantiate(*inPrefab, name, inOptions.layer);
    const std::vector<AbstractPopup*> candidates = instance.GetComponentsInChildren<AbstractPopup>(true);
    const auto found = FindIf(candidates, [&](AbstractPopup* popup) { return inMatches(*popup); });
    if (!found)
        throw std::logic_error(Format("\"{}\" holds no popup of the wanted type", inPrefab->Name()));
    // It enters the list before open, since revalidateBackPanel in there finds the topmost popup
    // through the lists.
    const Ref<AbstractPopup> popup = *found;
    (inOptions.layer == Layer::FrontFade ? m_openedPopupHashSetAtFrontFade : m_openedPopupHashSetAtPreFade)
        .push_back(popup);
    instance.SetName(name);
    // Hidden until open has prepared it. The catch below also reads from this whether the popup
    // ever came into sight.
    instance.SetActive(false);
    answer(popup->OnClosedObservable(), [this, popup] { onPopupClosed(popup); });

    // A failure after activation, say in Ready, leaves the popup open. One still hidden is closed
    // with its own token, because the caller's may be the one just cancelled.
    try {
        co_await open(popup, inArguments, inOptions, linked.Token());
    } catch (...) {
        // Out of sight it would stay for ever, with the panel over the screen.
        if (popup && !popup->GetGameObject().IsActive())
            popup->Close(popup->DestroyToken()).Forget();
        throw;
    }
    // After a cancelled initialization open returns without an exception, so the popup handed back
    // here may be closed already.
    co_return popup;
}

Task<> PopupManager::open(Ref<AbstractPopup> inPopup, Shared<AbstractPopupArguments> inArguments,
                          PopupOptions inOptions, CancellationToken inToken)
{
    if (!inPopup->TakeArguments(inArguments))
        throw std::invalid_argument(Format("\"{}\" takes other arguments", inPopup->GetGameObject().Name()));
    const Task<> initialization =
        inPopup->Initialize(inOptions.layer, inOptions.isModal, inOptions.mustBeCloseByClickingBehind, inToken);
    // Comes before the wait, so that the panel can cover the screen while a long initialization is
    // still running.
    revalidateBackPanel();
    if (co_await EndsCancelled(initialization)) {
        if (!inPopup)
            throw Cancelled(); // a new scene has swept it away
        co_await inPopup->Close(inToken);
        co_return;
    }
    {
        // Held through the show animation and released before Ready.
        const InputLock lock;
        co_await inPopup->PostInitialize(inToken);
        inPopup->GetGameObject().SetActive(true);
        if (IShowHideAnimation* const animation = inPopup->ShowHideAnimation())
            co_await animation->Show(inToken);
    }
    co_await inPopup->Ready(inToken);
}

void PopupManager::onPopupClosed(Ref<AbstractPopup> inPopup)
{
    // A popup is in one list only. It has to leave that before the panel is placed, or the panel
    // could go below the closed one again.
    if (std::erase(m_openedPopupHashSetAtFrontFade, inPopup) == 0)
        std::erase(m_openedPopupHashSetAtPreFade, inPopup);
    revalidateBackPanel();
}

// A copy, because closing a popup changes the lists while CloseAll goes through them. Popups
// already destroyed are left out.
PopupManager::Popups PopupManager::openedPopups() const
{
    Popups popups = m_openedPopupHashSetAtFrontFade;
    popups.insert(popups.end(), m_openedPopupHashSetAtPreFade.begin(), m_openedPopupHashSetAtPreFade.end());
    std::erase_if(popups, [](const Ref<AbstractPopup>& popup) { return !popup; });
    return popups;
}

bool PopupManager::ExistsOpenedPopup() const { return !openedPopups().empty(); }

// The front layer wins whatever the indices: a modal popup at 0 there comes before one at 5 in the
// other. Within a layer the highest sibling index wins, not the order of opening.
AbstractPopup* PopupManager::findTopmostModalPopup() const
{
    for (const Popups* layer : {&m_openedPopupHashSetAtFrontFade, &m_openedPopupHashSetAtPreFade}) {
        AbstractPopup* topmost = nullptr;
        for (const Ref<AbstractPopup>& popup : *layer) {
            const auto indexOf = [](const AbstractPopup& one) { return one.GetGameObject().SiblingIndex(); };
            if (popup && popup->IsModal() && (!topmost || indexOf(*popup) > indexOf(*topmost)))
                topmost = popup.Get();
        }
        if (topmost)
            return topmost;
    }
    return nullptr;
}

void PopupManager::revalidateBackPanel()
{
    AbstractPopup* const popup = findTopmostModalPopup();
    // The close button of the last popup is unhooked first; otherwise a tap on the panel could
    // still close that one.
    m_backPanelDisposable.End();
    if (!popup) {
        letBackPanelGo();
        return;
    }
    if (!m_backPanel) {
        m_backPanel = &ObjectUtil::InstantiatePrefab(*m_backPanelPrefab);
        m_backPanel->GetOrAddComponent<CanvasGroup>().SetAlpha(0);
    }
    Graphic& look = *m_backPanel->GetComponent<Graphic>();
    // A panel that is fading out no longer catches touches, so this tells whether it has to be
    // darkened again.
    const bool wasGoing = !look.IsCatchingTouches();
    look.SetCatchingTouches(true);
    if (popup->MustBeCloseByClickingBehind()) {
        Ref<MorvekButton> button = m_backPanel->GetComponent<MorvekButton>();
        if (!button) {
            button = &m_backPanel->AddComponent<MorvekButton>();
            button->UpdateButtonAnimationFlag(false);
            button->SetTransition(Transition::None);
            button->SetNavigable(false);
        }
        m_backPanelDisposable = popup->AppendCloseButton(*button);
    } else if (const auto button = m_backPanel->GetComponent<MorvekButton>()) {
        // The panel is reused, so a button from an earlier popup must not remain.
        DestroyNow(button);
    }
    // The placing has to stand first: behind wasGoing it would be skipped for a panel that is
    // fading out. dimTo then ends that fade, and with it the pending destruction.
    if (placeBackPanelBelow(*popup) || wasGoing)
        dimTo(1, DIMMING_TIME);
}

// Slowly at first: another popup may follow this one.
void PopupManager::letBackPanelGo()
{
    if (!m_backPanel)
        return;
    Graphic& look = *m_backPanel->GetComponent<Graphic>();
    if (!look.IsCatchingTouches())
        return; // it is going already
    look.SetCatchingTouches(false);
    dimTo(0, LIGHTING_TIME)->SetEase(Ease::InQuad)->OnComplete([self = Ref(this)] {
        if (self)
            ObjectUtil::DestroySafe(self->m_backPanel);
    });
}

// From as dark as it is: one popup often follows another.
Shared<Tween> PopupManager::dimTo(float inAlpha, float inSeconds)
{
    CanvasGroup& panel = *m_backPanel->GetComponent<CanvasGroup>();
    Tweens::Kill(panel);
    // From 0.4 to 1 with 0.15 given, this takes 0.15 * 0.6 = 0.09 seconds.
    return Tweens::Fade(panel, inAlpha, inSeconds * std::abs(inAlpha - panel.Alpha()));
}

// The popup between the panel's old place and its new one darkens or lights up softly: a copy at the old place goes
// while the panel comes.
void PopupManager::leaveShadeBehind()
{
    const Ref<GameObject> shade = &ObjectUtil::InstantiatePrefabToObject(*m_backPanel, *m_backPanel->Parent());
    shade->SetSiblingIndex(m_backPanel->SiblingIndex());
    Graphic& look = *shade->GetComponent<Graphic>();
    look.SetCatchingTouches(false);
    ShadeChange::LetGo(*shade->GetComponent<CanvasGroup>(), look.Alpha(), DIMMING_TIME)->OnComplete([shade] {
        Destroy(shade);
    });
    // From 0 the panel takes the full DIMMING_TIME to darken, just as long as the shade takes to
    // go.
    m_backPanel->GetComponent<CanvasGroup>()->SetAlpha(0);
}

bool PopupManager::placeBackPanelBelow(AbstractPopup& inPopup)
{
    const GameObject& popup = inPopup.GetGameObject();
    if (m_backPanel->Parent() == popup.Parent() && m_backPanel->SiblingIndex() == popup.SiblingIndex() - 1)
        return false;
    if (m_backPanel->Parent())
        leaveShadeBehind();
    m_backPanel->SetParent(popup.Parent());
    const int popupIndex = popup.SiblingIndex();
    // Taking the panel out shifts whatever lies above it. Panel 1, popup 4: the popup slips to 3,
    // and the panel put in at 3 pushes it back to 4. Panel 6, popup 4: the panel goes to 4 and the
    // popup moves to 5.
    m_backPanel->SetSiblingIndex(m_backPanel->SiblingIndex() < popupIndex ? popupIndex - 1 : popupIndex);
    if (RectTransform* const rect = m_backPanel->GetTransform().AsRect())
        rect->Fill();
    return true;
}

Task<> PopupManager::CloseAll(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    std::vector<Task<>> closes;
    for (const Ref<AbstractPopup>& popup : openedPopups())
        closes.push_back(popup->Close(linked.Token()));
    // All closes have been started before this wait, so they can run side by side.
    co_await WhenAll(std::move(closes));
}

Task<> PopupManager::UnloadAssetBeforeNewScene(CancellationToken inToken)
{
    // Happens at the call itself, not when the task is awaited, as this method is no coroutine.
    m_cachedPrefabDic.clear();
    return CloseAll(std::move(inToken));
}

// Nothing is awaited and no popup is asked to close, so the lists are cleared by hand. The folders
// that AssetPath has kept stay as they are.
void PopupManager::Reset()
{
    for (const Ref<AbstractPopup>& popup : openedPopups())
        Destroy(&popup->GetGameObject());
    ObjectUtil::DestroySafe(m_backPanel);
    m_backPanelDisposable.End();
    m_openedPopupHashSetAtFrontFade.clear();
    m_openedPopupHashSetAtPreFade.clear();
    m_cachedPrefabDic.clear();
}

}
