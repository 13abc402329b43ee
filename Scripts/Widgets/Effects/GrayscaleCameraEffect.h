#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Camera;
class Material;
}

namespace Morvek {

// Fades the picture of its object's camera to grey (material: Materials/Gray). It stays so until this is destroyed.
class GrayscaleCameraEffect final : public Component {
    COMPONENT(GrayscaleCameraEffect, Component)
public:
    // Cancelled, the picture stays as grey as it has become.
    Task<> Play(float inDuration, Ref<Material> inMaterial, CancellationToken inToken);

protected:
    void onDestroy() override { removeEffect(); }

private:
    void removeEffect();

    Ref<Camera> m_camera;
    Ref<Material> m_material;
};

}
