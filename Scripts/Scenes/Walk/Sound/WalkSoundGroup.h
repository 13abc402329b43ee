/*
 * Describes a group of sounds and remembers whether it is loaded. It loads nothing itself: the
 * player takes the paths, fetches the clips and then sets the mark.
 */
#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Scenes/Walk/Sound/WalkSeType.h"

namespace Morvek {

class AssetLoadController;

using WalkClips = std::map<WalkSeType, Ref<AudioClip>>;

// The sounds that are loaded and let go together.
class WalkSoundGroup {
public:
    struct SoundEntry {
        WalkSeType Type;
        // Not copied, so the text must outlive the group, as string literals do.
        const char* Path;
    };

    WalkSoundGroup(WalkSoundGroupType inType, std::vector<SoundEntry> inEntries)
        : m_type(inType), m_entries(std::move(inEntries))
    {
    }

    WalkSoundGroupType Type() const { return m_type; }
    bool IsLoaded() const { return m_isLoaded; }
    // Changes the mark alone; the clips are the caller's affair.
    void SetLoaded(bool inIsLoaded) { m_isLoaded = inIsLoaded; }
    std::vector<std::string> AssetPaths() const;
    // In the same order as AssetPaths().
    const std::vector<SoundEntry>& Entries() const { return m_entries; }

private:
    WalkSoundGroupType m_type;
    std::vector<SoundEntry> m_entries;
    bool m_isLoaded = false;
};

// All four, in the order of their types.
std::vector<WalkSoundGroup> MakeWalkSoundGroups();

}
