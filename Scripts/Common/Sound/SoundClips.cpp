/*
 * Finds audio clips by path, through a replaceable source function if one is set, else among the
 * assets under "Assets/".
 */
#include "Scripts/Common/Sound/SoundClips.h"

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Core/Static.h"

namespace Morvek {

namespace {
Static<SoundClips::Source> s_source;
}

void SoundClips::SetSource(Source inSource) { *s_source = std::move(inSource); }

Task<Shared<AudioClip>> SoundClips::Load(std::string inPath, CancellationToken inToken)
{
    const Shared<AudioClip> clip = *s_source ? (*s_source)(inPath) : Assets::Find<AudioClip>("Assets/" + inPath);
    // A source that returns null gets no second try among the assets.
    if (!clip)
        throw std::runtime_error(Format("There is no sound {}.", inPath));
    co_return clip;
}

void SoundClips::Unload(const std::string& inPath) { }

}
