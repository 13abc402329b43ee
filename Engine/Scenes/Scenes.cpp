/*
 * Keeps the list of root objects and swaps scenes in two steps. Load only stores a request;
 * CarryOutLoads later copies the new content, destroys the old roots that aren't kept, and turns
 * the copy's children into living roots. The content is made before anything is destroyed, so a
 * failure goes to the waiting task and leaves the current scene as it was.
 */
#include "Engine/Scenes/Scenes.h"

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Core/Static.h"
#include "Engine/Scenes/ComponentRunner.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

namespace {

struct Request {
    std::string name;
    TaskSource<> done;
};

struct State {
    Scenes::Source source = Assets::FindScene;
    std::string name;
    std::vector<GameObject*> roots;
    std::optional<Request> request;
    Subject<std::string> loaded;
};
Static<State> s_scenes;

void destroyRoots(bool inWithKept)
{
    std::vector<Ref<GameObject>> leaving;
    for (GameObject* root : Scenes::Roots()) {
        if (inWithKept || !root->IsKeptAcrossScenes())
            leaving.emplace_back(root);
    }
    // One that goes may take others with it.
    for (const Ref<GameObject>& root : leaving) {
        if (root)
            root->SetActive(false);
    }
    ComponentRunner::CancelWaits(leaving);
    for (const Ref<GameObject>& root : leaving)
        DestroyNow(root);
    DestroyCollected();
}

}

void Scenes::SetSource(Source inSource) { s_scenes->source = std::move(inSource); }
const std::string& Scenes::CurrentName() { return s_scenes->name; }
const Observable<std::string>& Scenes::Loaded() { return s_scenes->loaded; }
void Scenes::addRoot(GameObject& inObject) { s_scenes->roots.push_back(&inObject); }
void Scenes::removeRoot(GameObject& inObject) { std::erase(s_scenes->roots, &inObject); }

std::vector<GameObject*> Scenes::Roots()
{
    // A list of its own, so a loop over it goes on undisturbed while roots are added or removed.
    std::vector<GameObject*> roots;
    std::ranges::remove_copy_if(s_scenes->roots, std::back_inserter(roots), &GameObject::IsKeptAcrossScenes);
    std::ranges::copy_if(s_scenes->roots, std::back_inserter(roots), &GameObject::IsKeptAcrossScenes);
    return roots;
}

Task<> Scenes::Load(std::string inName)
{
    const TaskSource<> done;
    // `replaced` lives until the return, so the older request is let go only when the new one is
    // in its place.
    const auto replaced = std::exchange(s_scenes->request, Request {std::move(inName), done});
    return done.Get();
}

void Scenes::CarryOutLoads()
{
    // Taken out before the work begins: a Load called by the source or by a listener of Loaded is
    // stored for the next call and not lost.
    const auto request = std::exchange(s_scenes->request, {});
    if (!request)
        return;
    GameObject* copy = nullptr;
    try {
        const Ref<GameObject> content = s_scenes->source(request->name);
        // An empty result ends like a throw from the source: through the catch below, into the
        // task.
        if (!content)
            throw std::runtime_error(Format("There is no scene \"{}\"", request->name));
        // Copied as a whole, since the roots may refer to each other.
        copy = &GameObject::copyTree(*content);
    } catch (...) {
        request->done.Fail(std::current_exception());
        return;
    }
    destroyRoots(false);
    s_scenes->name = request->name;
    const std::vector<GameObject*> roots = copy->Children();
    for (GameObject* root : roots) {
        root->detachFromParent();
        root->m_transform->OnParentChanged();
        root->setLiving(true);
    }
    // It has no children left by now, so the new roots don't go with it.
    DestroyNow(copy);
    GameObject::refreshActivity(roots);
    // Listeners of Loaded hear of the scene before whoever awaits the task.
    s_scenes->loaded.Send(request->name);
    request->done.Set();
}

void Scenes::DestroyAll() { destroyRoots(true); }

}
