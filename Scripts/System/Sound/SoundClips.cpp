#include "Scripts/System/Sound/SoundClips.h"

#include "Engine/Core/Static.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

namespace {
Static<SoundClips::Source> s_source;
}

void SoundClips::SetSource(Source inSource) { *s_source = std::move(inSource); }

Task<Shared<AudioClip>> SoundClips::Load(std::string inPath, CancellationToken inToken)
{
    if (*s_source)
        co_return (*s_source)(inPath);
    const Ref<AudioClip> clip = co_await AssetBundleManager::Instance()->LoadAsset<AudioClip>(inPath, inToken);
    if (!clip)
        throw std::runtime_error(Format("{} is no sound.", inPath));
    co_return clip.Get();
}

void SoundClips::Unload(const std::string& inPath)
{
    if (!*s_source)
        AssetBundleManager::Instance()->BundleListUnload(std::array {inPath});
}

}
