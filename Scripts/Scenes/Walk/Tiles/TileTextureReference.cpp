/*
 * Counts the holders of one tile picture and settles what becomes of a texture that arrives before
 * or after the last of them has let go.
 */
#include "Scripts/Scenes/Walk/Tiles/TileTextureReference.h"

namespace Morvek {

int TileConst::StyleToTimeOfDay(std::string_view inStyleName)
{
    const auto found = std::ranges::find(STYLES, inStyleName);
    return found == std::end(STYLES) ? -1 : int(found - STYLES);
}

Shared<TileTextureReference> TileTextureReference::Use()
{
    m_referenceHandler->UpdateLastAccess(*this);
    ++m_refCount;
    return this;
}

void TileTextureReference::Release()
{
    // With two uses, the first release takes the count from 2 to 1 and stops here; the second
    // reaches 0 and goes on.
    if (m_isReleased || --m_refCount > 0)
        return;
    if (m_isLoading)
        CancelLoad();
    DestroyNow(m_texture);
    m_isReleased = true;
    m_referenceHandler->Release(*this);
}

void TileTextureReference::SetComplete(Ref<Texture> inTexture)
{
    m_isLoading = false;
    if (m_isReleased)
        DestroyNow(inTexture); // nobody waits for it any more
    else
        m_texture = inTexture;
}

void TileTextureReference::CancelLoad()
{
    // The flag falls before the cancel, so a second call does nothing and those waiting in
    // GetLoadedTexture go on with no texture.
    if (std::exchange(m_isLoading, false))
        m_tokenSource.Cancel();
}

Task<Ref<Texture>> TileTextureReference::GetLoadedTexture(CancellationToken inToken)
{
    if (m_isLoading)
        co_await WaitUntil([this] { return !m_isLoading; }, inToken, Phase::EndOfFrame);
    co_return m_texture;
}

}
