#pragma once

#include "Engine/Graphics/Texture.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/Walk/Tiles/TileLoadArgs.h"

namespace Morvek {

class TileTextureReference;

class ITextureReferenceHandler : public Counted {
public:
    virtual void Release(TileTextureReference& inReference) = 0;
    virtual void UpdateLastAccess(const TileTextureReference& inReference) = 0;
};

// One picture that may still be on its way. All who show that tile hold the same one, and its texture goes with the
// last of them.
class TileTextureReference final : public Counted {
public:
    TileTextureReference(const TileLoadArgs& inTileArgs, Shared<ITextureReferenceHandler> inHandler)
        : TileArgs(inTileArgs), m_referenceHandler(inHandler)
    {
    }

    const TileLoadArgs TileArgs;
    CancellationToken Token() const { return m_tokenSource.Token(); } // of its loading
    bool IsLoading() const { return m_isLoading; }
    bool IsValid() const { return m_isLoading || m_texture; }
    int RefCount() const { return m_refCount; }

    Shared<TileTextureReference> Use();
    void Release();                           // as often as it was used
    void SetComplete(Ref<Texture> inTexture); // none: it can't be had
    void CancelLoad();
    Task<Ref<Texture>> GetLoadedTexture(CancellationToken inToken);

private:
    Ref<Texture> m_texture;
    CancellationSource m_tokenSource;
    bool m_isLoading = true;
    bool m_isReleased = false;
    int m_refCount = 0;
    Shared<ITextureReferenceHandler> m_referenceHandler;
};

}
