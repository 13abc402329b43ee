#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Finally.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Material;
}

namespace Morvek {

// On the body of a list's row whose sword or soldiers are being taken apart.
class DismantleEffect final : public Component {
    COMPONENT(DismantleEffect, Component)
public:
    static constexpr float SECONDS = 1;

    // Done when both the rows' effects and the request are. The rows are restored however that ends, unless their
    // screen has gone.
    template<class Reply>
    static Task<Reply> PlayDuring(Shared<Tween> inEffects, Task<Reply> inRequest, std::function<void()> inRestoreRows,
                                  CancellationToken inToken)
    {
        const Finally restore([&] {
            inEffects->Kill();
            if (!inToken.IsCancelled())
                inRestoreRows();
        });
        Reply reply = co_await std::move(inRequest);
        co_await inEffects->Wait(inToken);
        co_return reply;
    }

    void SetGrayMaterial();
    Shared<Tween> Collapse(); // grey, and down to a line
    void Reset();             // for the next entry that the row will show

private:
    Ref<Material> m_grayScaleMaterial;
    std::vector<std::pair<Ref<Image>, Ref<Material>>> m_formerMaterials;
};

}
