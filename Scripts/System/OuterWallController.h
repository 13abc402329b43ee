#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The frame around the game area, on screens that are wider or higher than the game.
class OuterWallController final : public Component {
    COMPONENT(OuterWallController, Component)
public:
    // Remembers whether the wall was there, for RevertActive.
    void SetActive(bool inIsActive);
    void RevertActive();

    void SetActiveDesignedWall(bool inIsActive) { m_designedOuterWallGO->SetActive(inIsActive); }
    // Recollection scenes from some numbers on are framed by the designed wall.
    void SetNeedDesignedWallBySceneId(int inSceneId);
    void ResetNeedDesignedWallBySceneId() { NeedDesignedWallBySceneId = false; }
    bool NeedDesignedWallBySceneId = false;

protected:
    void awake() override { SetActiveDesignedWall(false); }

private:
    Ref<GameObject> m_designedOuterWallGO;
    std::optional<bool> m_isActivePrevious;
};

}
