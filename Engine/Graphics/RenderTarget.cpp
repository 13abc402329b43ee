/*
 * Reads render target assets and gives each a frame buffer that is made only when it is first
 * asked for. Release drops the buffer and the next TextureName or GetFrameBuffer makes a new one,
 * so neither result may be kept across a Release.
 */
#include "Engine/Graphics/RenderTarget.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Graphics/GraphicsDevice.h"
#include "Engine/Views/Placement.h"
#include "Engine/Views/ViewText.h"

namespace Engine {

namespace {

AssetKinds::Make readRenderTarget(AssetFile inFile)
{
    const std::vector<ViewLine> lines = ReadViewLines(AsText(inFile.bytes), inFile.path);
    // A file with no line, several lines or a line that is no size ends as 0 by 0, which the test
    // below refuses.
    const Vec2 size = lines.size() == 1 ? ToVec2(lines[0].type).value_or(Vec2()) : Vec2();
    if (size.x < 1 || size.y < 1)
        throw ContentError(inFile.path, 1, "A render target is its size in pixels: 512x256");
    return [size](const AssetReferences&) -> Object* { return new RenderTarget(int(size.x), int(size.y)); };
}

[[maybe_unused]] const bool s_readsRenderTargets = AssetKinds::Register("rendertarget", readRenderTarget);

}

RenderTarget::RenderTarget(int inWidth, int inHeight) : Texture(inWidth, inHeight) { }
RenderTarget::~RenderTarget() = default;

const FrameBuffer& RenderTarget::GetFrameBuffer() const
{
    if (!m_frameBuffer)
        m_frameBuffer = std::make_unique<FrameBuffer>(Width(), Height());
    return *m_frameBuffer;
}

uint32_t RenderTarget::TextureName() const { return GetFrameBuffer().TextureName(); }

void RenderTarget::Release() { m_frameBuffer.reset(); }

void RenderTarget::onDestroyed()
{
    Release();
    Texture::onDestroyed();
}

}
