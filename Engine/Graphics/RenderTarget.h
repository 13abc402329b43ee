#pragma once

#include "Engine/Graphics/Texture.h"

namespace Engine {

class FrameBuffer;

// A texture that is drawn into.
class RenderTarget final : public Texture {
public:
    RenderTarget(int inWidth, int inHeight);

    uint32_t DeviceName() const override;
    // For this folder.
    const FrameBuffer& GetFrameBuffer() const;

protected:
    ~RenderTarget() override;
    void onDestroyed() override;

private:
    mutable std::unique_ptr<FrameBuffer> m_frameBuffer;
};

}
