#include "Engine/Graphics/RenderTarget.h"

#include "Engine/Graphics/Device.h"

namespace Engine {

RenderTarget::RenderTarget(int inWidth, int inHeight) : Texture(inWidth, inHeight) { }
RenderTarget::~RenderTarget() = default;

const FrameBuffer& RenderTarget::GetFrameBuffer() const
{
    if (!m_frameBuffer)
        m_frameBuffer = std::make_unique<FrameBuffer>(Width(), Height());
    return *m_frameBuffer;
}

uint32_t RenderTarget::DeviceName() const { return GetFrameBuffer().TextureName(); }

void RenderTarget::onDestroyed()
{
    m_frameBuffer.reset();
    Texture::onDestroyed();
}

}
