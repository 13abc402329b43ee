/*
 * Holds the one history of the game and answers a back request in one of three ways: a screen's
 * action runs, the quit stream fires, or the back stream names the scene to go to. Loading that
 * scene is left to the stream's listeners, and its PushScene completes the history again.
 */
#include "Scripts/System/History/MorvekHistoryManager.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/System/History/MorvekHistoryCache.h"
#include "Scripts/System/History/MorvekHistoryConstants.h"

namespace Morvek {

// The history is static and outlives a restart, so the hook has to empty it.
static const ResetHook s_reset {ResetHook::Moment::Restart, MorvekHistoryManager::Reset};

namespace {

Static<MorvekHistoryCache> m_history;
Static<Subject<>> m_quitSubject;
Static<Subject<MorvekHistoryManager::Step>> m_backSubject;

}

void MorvekHistoryManager::PushScene(MorvekScene inScene, Shared<SceneArguments> inArguments)
{
    m_history->PushScene(inScene, std::move(inArguments));
}

void MorvekHistoryManager::ClearScene() { m_history->ClearScene(); }
size_t MorvekHistoryManager::Count() { return m_history->Count(); }

void MorvekHistoryManager::UpdateArguments(Shared<SceneArguments> inArguments)
{
    m_history->UpdateArguments(std::move(inArguments));
}

int MorvekHistoryManager::PushAction(std::function<void()> inAction)
{
    return m_history->PushAction(std::move(inAction));
}
void MorvekHistoryManager::ClearAction(int inActionId) { m_history->ClearAction(inActionId); }
void MorvekHistoryManager::ClearAction() { m_history->ClearAction(); }
void MorvekHistoryManager::RemoveAction(int inActionId) { m_history->RemoveAction(inActionId); }
bool MorvekHistoryManager::HasAction() { return m_history->HasAction(); }

void MorvekHistoryManager::Back(MorvekScene inCurrentScene)
{
    // Actions come first, even in a quit scene.
    if (HasAction()) {
        // Taken off before it runs, so it may push or clear actions itself. An empty one still
        // uses up this step back.
        if (const ActionData newest = m_history->PopAction(); newest.Action)
            newest.Action();
    } else if (Contains(MorvekHistoryConstants::QUIT_SCENE_LIST, inCurrentScene)) {
        m_quitSubject->Send();
    } else if (m_history->CanBack()) {
        // From Home, A, B this removes B and A, leaves Home and sends A.
        const MorvekHistoryData target = m_history->PopPrevScene(); // it comes again when its scene loads
        m_backSubject->Send({target.Scene, target.Arguments});
    } else {
        m_backSubject->Send({MorvekScene::Home, {}});
    }
}

const Observable<Unit>& MorvekHistoryManager::QuitObservable() { return *m_quitSubject; }
const Observable<MorvekHistoryManager::Step>& MorvekHistoryManager::BackObservable() { return *m_backSubject; }

}
