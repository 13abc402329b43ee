#pragma once

#include "Engine/Graphics/Texture.h"

namespace Engine {

class FrameBuffer;

// A texture that is drawn into. As an asset, for a camera and a raw image to name, it is a file "Pond.rendertarget"
// that tells its size: "512x256".
class RenderTarget final : public Texture {
public:
    RenderTarget(int inWidth, int inHeight);

    uint32_t TextureName() const override;
    // For this folder.
    const FrameBuffer& GetFrameBuffer() const;
    // Gives back its memory on the device, until it is drawn into again.
    void Release();

protected:
    ~RenderTarget() override;
    void onDestroyed() override;

private:
    mutable std::unique_ptr<FrameBuffer> m_frameBuffer;
};

}
