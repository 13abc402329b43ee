#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
}

namespace Morvek {

// Tells which pixels of a sword's picture are the sword, so that a touch beside him reaches what lies behind. Each
// figure's template carries one; the packer makes its mask from the picture.
class SwordClickHitTest final : public Component {
    COMPONENT(SwordClickHitTest, Component)
public:
    static constexpr int BLOCK_SIZE = 10; // pixels along the edge of what one bit stands for

    bool HasHitTestCode() const { return !m_hitTestCode.empty(); }
    // For a pixel counted from the picture's lower left corner. Nothing is hit before the component has started.
    bool HitTest(int inX, int inY) const;

    // The same as a mask for the figure's HitFilter.
    static std::function<bool(Vec2 inPart)> MaskOf(const Image& inFigure);

protected:
    void start() override;

private:
    std::string m_hitTestCode; // Base64 of the blocks' bits, row by row from the bottom, the lowest bit of a byte first
    int m_blockMaxCountX = 0;  // blocks in a row
    Engine::Bytes m_hitTestBitArray;
};

}
