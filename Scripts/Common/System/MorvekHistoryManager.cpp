/*
 * Keeps the path of scenes that led to the current one and decides what going back does. One
 * static history holds an entry per scene, with its arguments and its back actions, the current
 * scene last. A scene has to be pushed before its arguments are updated or actions are added, or
 * current() throws. Back tries the newest action first, then quitting, then the scene before; it
 * tells subscribers of the last two and loads nothing itself.
 */
#include "Scripts/Common/System/MorvekHistoryManager.h"

#include "Engine/Core/Static.h"

namespace Morvek {

namespace {

using enum MorvekScene;
constexpr std::array HISTORY_CLEAR_SCENE_LIST {Boot,   Maintenance, Preparation, Loading, Linkage, World,   Register,
                                               Splash, BanError,    TokenError,  Home,    Walk,    Portrait};
// Walk and Portrait clear the history but are not in this list, so going back from them sends a
// step instead of quitting.
constexpr std::array QUIT_SCENE_LIST {Boot,     Maintenance, Preparation, Loading,    Linkage, World,
                                      Register, Splash,      BanError,    TokenError, Home};

template<size_t N>
bool contains(const std::array<MorvekScene, N>& inList, MorvekScene inScene)
{
    return std::ranges::find(inList, inScene) != inList.end();
}

struct ActionData {
    int id;
    std::function<void()> action;
};

struct Entry {
    MorvekHistoryManager::Step step;
    std::vector<ActionData> actions = {};
    // Counts up and is not lowered when actions go, so an id is not used twice within one entry.
    int lastActionId = 0;
};

struct History {
    std::deque<Entry> entries; // the current scene last
    Subject<> quit;
    Subject<MorvekHistoryManager::Step> back;
};
Static<History> s_history;

Entry& current()
{
    if (s_history->entries.empty())
        throw std::logic_error("The history holds no scene yet");
    return s_history->entries.back();
}

}

void MorvekHistoryManager::PushScene(MorvekScene inScene, Shared<SceneArguments> inArguments)
{
    auto& entries = s_history->entries;
    if (contains(HISTORY_CLEAR_SCENE_LIST, inScene))
        entries.clear();
    // Loading the current scene again replaces its entry, so going back doesn't lead to the same
    // scene.
    if (!entries.empty() && entries.back().step.scene == inScene)
        entries.pop_back();
    ClearAction();
    while (entries.size() >= MAX_HISTORY_SIZE)
        entries.pop_front();
    entries.push_back({{inScene, std::move(inArguments)}});
}

void MorvekHistoryManager::ClearScene() { s_history->entries.clear(); }
size_t MorvekHistoryManager::Count() { return s_history->entries.size(); }

void MorvekHistoryManager::UpdateArguments(Shared<SceneArguments> inArguments)
{
    current().step.arguments = std::move(inArguments);
}

int MorvekHistoryManager::PushAction(std::function<void()> inAction)
{
    Entry& entry = current();
    entry.actions.push_back({++entry.lastActionId, std::move(inAction)});
    return entry.lastActionId;
}

// Also drops the actions pushed after this one: of the ids 1, 2 and 3, clearing 2 leaves only 1.
// An unknown id removes nothing.
void MorvekHistoryManager::ClearAction(int inActionId)
{
    auto& actions = current().actions;
    actions.erase(std::ranges::find(actions, inActionId, &ActionData::id), actions.end());
}

void MorvekHistoryManager::ClearAction()
{
    if (!s_history->entries.empty())
        s_history->entries.back().actions.clear();
}

bool MorvekHistoryManager::HasAction()
{
    return !s_history->entries.empty() && !s_history->entries.back().actions.empty();
}

void MorvekHistoryManager::Back(MorvekScene inCurrentScene)
{
    auto& entries = s_history->entries;
    if (HasAction()) {
        // Taken off the list before it runs, since the action may itself push or clear actions or
        // change the scene.
        const std::function<void()> action = std::move(entries.back().actions.back().action);
        entries.back().actions.pop_back();
        if (action)
            action();
        return;
    }
    if (contains(QUIT_SCENE_LIST, inCurrentScene)) {
        s_history->quit.Send();
        return;
    }
    Step target;
    // From A, B, C the target is B and only A is left; B's own push then makes it A, B. A lone
    // entry stays, and subscribers get a default Step.
    if (entries.size() > 1) {
        entries.pop_back();
        target = entries.back().step;
        entries.pop_back(); // it comes again when its scene loads
    }
    s_history->back.Send(target);
}

const Observable<Unit>& MorvekHistoryManager::QuitObservable() { return s_history->quit; }
const Observable<MorvekHistoryManager::Step>& MorvekHistoryManager::BackObservable() { return s_history->back; }

}
