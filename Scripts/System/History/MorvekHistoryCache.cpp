/*
 * Keeps the scenes in a deque with the newest at the front, so pushing and popping work there and
 * trimming works at the back.
 */
#include "Scripts/System/History/MorvekHistoryCache.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/System/History/MorvekHistoryConstants.h"

namespace Morvek {

void MorvekHistoryCache::PushScene(MorvekScene inScene, Shared<SceneArguments> inArguments)
{
    if (Contains(MorvekHistoryConstants::HISTORY_CLEAR_SCENE_LIST, inScene))
        ClearScene();
    if (PeekScene() && PeekScene()->Scene == inScene)
        PopScene();
    // The scene being left loses its back actions here, before the new one covers it.
    ClearAction();
    while (Count() >= MorvekHistoryConstants::MAX_HISTORY_SIZE)
        m_sceneList.pop_back();
    m_sceneList.emplace_front(inScene, std::move(inArguments));
}

MorvekHistoryData MorvekHistoryCache::PopScene()
{
    MorvekHistoryData scene = std::move(newest());
    m_sceneList.pop_front();
    return scene;
}

MorvekHistoryData MorvekHistoryCache::PopPrevScene()
{
    // Needs two entries: with one, this call removes it and the next throws, so callers ask
    // CanBack first.
    PopScene();
    return PopScene();
}

void MorvekHistoryCache::ClearAction()
{
    if (PeekScene())
        newest().ClearAction();
}

void MorvekHistoryCache::RemoveAction(int inActionId)
{
    if (PeekScene())
        newest().RemoveAction(inActionId);
}

MorvekHistoryData& MorvekHistoryCache::newest()
{
    if (m_sceneList.empty())
        throw std::logic_error("The history holds no scene yet");
    return m_sceneList.front();
}

}
