#pragma once

#include "Engine/Graphics/Texture.h"

namespace Engine {

// A texture that is drawn into.
class RenderTarget final : public Texture {
public:
    RenderTarget(int inWidth, int inHeight);

    // For this folder: makes it what is drawn into.
    void Bind() const;

protected:
    void onDestroyed() override;

private:
    mutable uint32_t m_frameBuffer = 0;
    mutable uint32_t m_stencilBuffer = 0;
};

}
