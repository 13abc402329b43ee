/*
 * Shows one tile of a map and swaps its picture when the map moves or zooms. AsyncLoadTile works
 * out which tile is wanted and starts loadTile, which lets go of the old reference, waits for a
 * load still under way, takes the new texture and fades it in. The loading flag keeps two loads of
 * the same tile object from overlapping.
 */
#include "Scripts/Scenes/Walk/Tiles/WalkTile.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/RawImage.h"
#include "Scripts/Scenes/Walk/Tiles/TileTextureManager.h"

namespace Morvek {

VIEW(WalkTile)

namespace {

constexpr float FADE_SECONDS = 1;

}

void WalkTile::Initialize(TileTextureManager& inTextureManager, int inX, int inY)
{
    m_textureManager = &inTextureManager;
    m_drawPos = {inX, inY};
    m_textureLoading = false;
    m_rawImage = GetComponent<RawImage>();
}

void WalkTile::AsyncLoadTile(int inCenterTileIndexX, int inCenterTileIndexY, int inZoomLevel, CancellationToken inToken)
{
    if (m_textureLoading)
        inToken.ThrowIfCancelled();
    // An offset of (-1, 1) around the centre (100, 50) asks for tile (99, 51).
    const TileLoadArgs args {inCenterTileIndexX + m_drawPos.X, inCenterTileIndexY + m_drawPos.Y, inZoomLevel,
                             TileConst::TimeOfDay::Evening};
    if (IsTextureLoaded(args))
        return; // it stays as it is
    m_rawImage->SetTexture(nullptr);
    loadTile(args, inToken).Forget();
}

bool WalkTile::IsTextureLoaded(const TileLoadArgs& inLoadArgs) const
{
    // A reference that finished without a texture isn't valid, so the same tile is asked for
    // again.
    return m_textureReference && m_textureReference->IsValid() && m_textureReference->TileArgs == inLoadArgs;
}

void WalkTile::ReleaseTexture()
{
    // The member is emptied first, so a second call, such as the one on destruction, can't release
    // the same use twice.
    if (const Shared<TileTextureReference> held = std::exchange(m_textureReference, nullptr))
        held->Release();
}

Task<> WalkTile::loadTile(TileLoadArgs inArgs, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // This comes before the wait: if this was the last holder, the release cancels the load and so
    // ends the wait below early.
    ReleaseTexture();
    if (m_textureLoading) {
        co_await WaitUntil([this] { return !m_textureLoading; }, linked.Token());
        m_rawImage->SetTexture(nullptr); // another may have waited, too, and come first
        ReleaseTexture();
    }
    if (const Ref<Texture> texture = co_await takeTexture(inArgs, linked.Token()))
        co_await show(texture, linked.Token());
}

Task<Ref<Texture>> WalkTile::takeTexture(TileLoadArgs inArgs, CancellationToken inToken)
{
    m_textureLoading = true;
    // Clears the flag on a cancellation or an exception too; otherwise the next load would wait in
    // vain.
    const Finally done([this] { m_textureLoading = false; });
    const Shared<TileTextureReference> reference = m_textureManager->Load(inArgs);
    // Stored before the wait, so that ReleaseTexture can let go of it while it is still loading.
    m_textureReference = reference;
    co_return co_await reference->GetLoadedTexture(inToken);
}

Task<> WalkTile::show(Ref<Texture> inTexture, CancellationToken inToken)
{
    m_rawImage->SetTexture(inTexture);
    m_rawImage->SetAlpha(0);
    co_await Tweens::Fade(*m_rawImage, 1, FADE_SECONDS)->Wait(inToken, TweenCancel::Complete);
}

}
