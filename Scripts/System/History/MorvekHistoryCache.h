#pragma once

#include "Scripts/System/History/MorvekHistoryData.h"

namespace Morvek {

// The scenes that were loaded one after the other. What needs a newest scene throws while there is none.
class MorvekHistoryCache {
public:
    size_t Count() const { return m_sceneList.size(); }
    bool CanBack() const { return Count() > 1; }

    // A scene that is loaded again takes the place of its entry. The oldest go when there are too many.
    void PushScene(MorvekScene inScene, Shared<SceneArguments> inArguments);
    MorvekHistoryData PopScene();
    // Removes the newest scene and the one before it, which is returned.
    MorvekHistoryData PopPrevScene();
    // The newest, or none.
    const MorvekHistoryData* PeekScene() const { return m_sceneList.empty() ? nullptr : &m_sceneList.front(); }
    void ClearScene() { m_sceneList.clear(); }

    // All of the newest scene.
    void UpdateArguments(Shared<SceneArguments> inArguments) { newest().Arguments = std::move(inArguments); }
    bool HasAction() const { return PeekScene() && PeekScene()->HasAction(); }
    int PushAction(std::function<void()> inAction) { return newest().PushAction(std::move(inAction)); }
    ActionData PopAction() { return newest().PopAction(); }
    void ClearAction(int inActionId) { newest().ClearAction(inActionId); }
    // These need no scene.
    void ClearAction();
    void RemoveAction(int inActionId);

private:
    MorvekHistoryData& newest();

    std::deque<MorvekHistoryData> m_sceneList; // the newest first
};

}
