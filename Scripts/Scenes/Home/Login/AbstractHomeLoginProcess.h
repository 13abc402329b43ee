#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

// One of the things that happen on arriving at home, before the screen opens. HomeLoginProcessList tells their order.
//
// The input wall is locked when a step begins, and is locked again after it: one that wants a tap calls
// ForceUnlockWallMask first. A step that fails is reported and the next one runs, so scopes must hold its overlays and
// undo its own fade. One that ends the visit awaits HomeLinks::Leave.
class AbstractHomeLoginProcess : public Counted {
public:
    using Action = std::function<Task<>(CancellationToken)>;

    // Before the assets are asked for; those of all steps are then loaded with the room.
    virtual Task<> Initialize(CancellationToken inToken) { return {}; }
    virtual std::vector<Asset> GetAssetList() { return {}; }

    // The action before, the step's own work, the action after. A failure of one skips the rest.
    Task<> Execute(CancellationToken inToken);
    void SetPreTask(Action inFunc) { m_beforeFunc = std::move(inFunc); }
    void SetPostTask(Action inFunc) { m_afterFunc = std::move(inFunc); }

protected:
    virtual Task<> execute(CancellationToken inToken) = 0;
    static Task<> waitFadeInCompleted(CancellationToken inToken);

private:
    Action m_beforeFunc;
    Action m_afterFunc;
};

}
