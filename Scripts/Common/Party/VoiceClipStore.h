#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

// Lines that swords say again and again on one screen: each is loaded once, and all are let go together.
class VoiceClipStore final : public Counted {
public:
    // In the place of the voice that is heard. Done when it begins; an empty path is a silent line.
    Task<> Play(std::string inPath, CancellationToken inToken);
    void UnloadAll();

private:
    std::map<std::string, Ref<AudioClip>> m_clips;
};

}
