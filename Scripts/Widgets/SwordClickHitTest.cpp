/*
 * Unpacks a bit mask once at the start and looks up pixels in it; MaskOf turns shares of the
 * picture's size into such pixels.
 */
#include "Scripts/Widgets/SwordClickHitTest.h"

#include "Engine/Crypto/Base64.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(SwordClickHitTest, m_hitTestCode, m_blockMaxCountX)

void SwordClickHitTest::start() { m_hitTestBitArray = Engine::Base64::Decode(m_hitTestCode); }

bool SwordClickHitTest::HitTest(int inX, int inY) const
{
    // Division rounds towards zero: -5 would land in block 0.
    if (inX < 0 || inY < 0)
        return false;
    // With 20 blocks in a row, pixel (35, 12) is bit 3 + 20 = 23: byte 2, bit 7.
    const size_t bit = size_t(inX / BLOCK_SIZE + m_blockMaxCountX * (inY / BLOCK_SIZE));
    return bit / 8 < m_hitTestBitArray.size() && (m_hitTestBitArray[bit / 8] >> bit % 8 & 1);
}

std::function<bool(Vec2)> SwordClickHitTest::MaskOf(const Image& inFigure)
{
    const Ref<SwordClickHitTest> test = inFigure.GetComponent<SwordClickHitTest>();
    return [test, pixels = inFigure.GetSprite()->Pixels().Size()](Vec2 part) {
        return test && test->HitTest(int(std::floor(part.x * pixels.x)), int(std::floor(part.y * pixels.y)));
    };
}

}
