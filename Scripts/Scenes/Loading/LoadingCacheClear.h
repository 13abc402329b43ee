#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class GameObject;
}

namespace Morvek {

// Clears what the game has downloaded, when the player asks for it in the title's settings and means it.
class LoadingCacheClear final : public Counted {
public:
    explicit LoadingCacheClear(Ref<GameObject> inMeterPrefab) : m_meterPrefab(inMeterPrefab) { }

    // Everything. The game then goes on at the preparation scene.
    Task<> OnCacheClear(CancellationToken inToken);
    // The maps of the walk.
    static Task<> OnWalkCacheClear(CancellationToken inToken);

    bool IsClearingCache() const { return m_isClearingCache; }

private:
    Task<> cacheClearProcess(CancellationToken inToken);
    Task<> completeCacheClearProcess(CancellationToken inToken);
    static Task<> exitScenebyClearingCacheProccess(CancellationToken inToken);
    static Task<> walkCacheClearProcess(CancellationToken inToken);

    Ref<GameObject> m_meterPrefab;
    bool m_isClearingCache = false;
};

}
