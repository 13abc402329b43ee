#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioSource;
class RawImage;
class VideoPlayer;
}

namespace Morvek {

// Shows the movies of a script over its scene. Its object is active only while one plays.
class AdvMovie final : public Component {
    COMPONENT(AdvMovie, Component)
public:
    void Initialize();
    // Done at the movie's end, or as soon as it is known that the file can't be played.
    Task<> Play(std::string inFilePath, CancellationToken inToken);

    // For music that doesn't go through the sound manager: as loud as the player wants music.
    static void UseBgmVolume(AudioSource& inSource);

private:
    Ref<VideoPlayer> m_videoPlayer;
    Ref<RawImage> m_rawImage;
    Ref<AudioSource> m_audioSource;
};

}
