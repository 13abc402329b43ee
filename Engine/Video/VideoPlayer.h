#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"

namespace Engine {

class AudioClip;
class AudioSource;
class MovieReader;
class RawImage;
class Texture;

// Plays a movie into a texture, shows it in an image and lets it sound, if the view names them.
class VideoPlayer final : public Component {
    COMPONENT(VideoPlayer, Component)
public:
    VideoPlayer();

    // The path of a file, or an address on the net. What played before stops.
    const std::string& Address() const { return m_address; }
    void SetAddress(std::string inAddress);

    // Opens the movie beside the running frames: it is prepared then, or Failed follows.
    void Prepare();
    bool IsPrepared() const { return m_reader != nullptr; }
    void Play(); // prepares it first if need be
    void Pause();
    void Stop();
    bool IsPlaying() const { return m_isPlaying; }
    bool IsLooping() const { return m_isLooping; }
    void SetLooping(bool inIsLooping) { m_isLooping = inIsLooping; }

    int64_t FrameNumber() const { return m_frameNumber; } // of the picture that shows; -1 before the first
    double Seconds() const { return m_seconds - m_roundBegin; }
    double Length() const { return m_length; }
    Texture* GetTexture() const { return m_texture.Get(); }

    // There when it is prepared; none when it is silent. The view's audio source plays it along with the pictures.
    AudioClip* GetSound() const { return m_sound.Get(); }

    const Observable<Unit>& Ended() const { return m_ended; } // also whenever it begins anew
    const Observable<std::string>& Failed() const { return m_failed; }

private:
    struct Opened;

    void update() override;
    void onDisable() override { Stop(); }
    void onDestroy() override;
    Task<> open(std::string inAddress, int inAttempt);
    void begin(Opened& inOpened);
    void letSound();
    void dropMovie();

    std::string m_address;
    OptionalRef<RawImage> m_image;
    OptionalRef<AudioSource> m_source;
    bool m_isLooping = false;
    bool m_playsAtOnce = false;

    std::unique_ptr<MovieReader> m_reader;
    Ref<Texture> m_texture;
    Ref<AudioClip> m_sound;
    int m_attempt = 0; // counts what was opened: an older one that comes late is left alone
    bool m_isOpening = false;
    bool m_isPlaying = false;
    int64_t m_frameNumber = -1;
    int m_round = 0;
    double m_roundBegin = 0;
    double m_seconds = 0;
    double m_length = 0;
    Subject<> m_ended;
    Subject<std::string> m_failed;
};

}
