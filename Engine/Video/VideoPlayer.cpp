/*
 * Opens a movie on a worker, then passes its pictures to a texture from update, with m_seconds as
 * the clock that decides which one is due. Prepare starts open, which ends in begin or in Failed,
 * and the presence of m_reader is what counts as prepared. Stop raises m_attempt, so an opening
 * still under way is dropped when it comes back.
 */
#include "Engine/Video/VideoPlayer.h"

#include "Engine/Audio/AudioSource.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Time.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/UI/RawImage.h"
#include "Engine/Video/MovieReader.h"

namespace Engine {

VIEW(VideoPlayer, m_address, m_image, m_source, m_isLooping, m_playsAtOnce)

namespace {

// A frame this long means that the phone has slept, and the movie's sound with it. In any other the sound has gone on.
constexpr float SLEEP = 5;

}

struct VideoPlayer::Opened {
    std::unique_ptr<MovieFile> file;
    AudioSamples sound;
};

VideoPlayer::VideoPlayer() = default;

void VideoPlayer::SetAddress(std::string inAddress)
{
    Stop();
    m_address = std::move(inAddress);
}

void VideoPlayer::Prepare()
{
    if (m_reader || std::exchange(m_isOpening, true))
        return;
    open(m_address, ++m_attempt).Forget();
}

Task<> VideoPlayer::open(std::string inAddress, int inAttempt)
{
    auto opened = std::make_shared<Opened>();
    std::string mistake;
    try {
        co_await RunOnWorker([opened, inAddress] {
            opened->file = std::make_unique<MovieFile>(inAddress);
            // The sound has to be read here, before MovieReader starts to take frames from the
            // same file.
            opened->sound.values = opened->file->ReadSound(opened->sound.rate);
        });
    } catch (const std::exception& failure) {
        mistake = failure.what();
    }
    if (IsDestroyed() || inAttempt != m_attempt)
        co_return;
    m_isOpening = false;
    if (mistake.empty()) {
        begin(*opened);
    } else {
        m_isPlaying = false;
        m_failed.Send(mistake);
    }
}

void VideoPlayer::begin(Opened& inOpened)
{
    // The old texture and sound are kept until now, so the last picture outlives Stop.
    dropMovie();
    m_texture = new Texture(std::max(inOpened.file->Width(), 1), std::max(inOpened.file->Height(), 1));
    m_texture->SetName("Movie");
    if (m_image)
        m_image->SetTexture(m_texture);
    m_length = inOpened.file->Seconds();
    if (!inOpened.sound.values.empty())
        m_sound = new AudioClip("Movie", std::move(inOpened.sound));
    if (m_source)
        m_source->SetClip(m_sound);
    m_reader = std::make_unique<MovieReader>(std::move(inOpened.file));
}

void VideoPlayer::Play()
{
    m_isPlaying = true;
    Prepare();
    // Before the first picture there is nothing to resume: update starts the sound along with it.
    if (m_source && m_frameNumber >= 0)
        m_source->Unpause();
}

void VideoPlayer::Pause()
{
    m_isPlaying = false;
    if (m_source)
        m_source->Pause();
}

void VideoPlayer::letSound()
{
    if (m_source && m_sound)
        m_source->Play();
}

void VideoPlayer::Stop()
{
    ++m_attempt;
    m_reader = nullptr;
    m_isOpening = m_isPlaying = false;
    if (m_source)
        m_source->Stop();
    m_frameNumber = -1;
    m_round = 0;
    m_seconds = m_roundBegin = 0;
}

void VideoPlayer::update()
{
    if (std::exchange(m_playsAtOnce, false))
        Play();
    if (!m_isPlaying || !m_reader)
        return;
    // With nobody to watch, time doesn't hurry on: the movie keeps up with it.
    std::optional<MovieReader::Frame> frame = m_reader->Take(m_seconds, m_isLooping, !Screen::HasWindow());
    // Added after Take, so the first update asks for the frame at 0. A delta of 7 seconds counts
    // as none, one of 0.5 in full.
    m_seconds += Time::UnscaledDelta() < SLEEP ? Time::UnscaledDelta() : 0;
    if (frame) {
        if (std::exchange(m_frameNumber, frame->number) < 0)
            letSound();
        m_texture->Update(std::move(frame->picture));
        if (std::exchange(m_round, frame->round) != frame->round) {
            // Seconds() counts from here, while m_seconds runs on through the rounds as the
            // reader's times do.
            m_roundBegin = frame->seconds;
            letSound();
            m_ended.Send();
        }
    } else if (m_reader->HasEnded(m_seconds)) {
        // Stops before it tells anyone, so a listener who calls Play again isn't undone.
        Stop();
        m_ended.Send();
    }
}

void VideoPlayer::dropMovie()
{
    DestroyNow(m_texture);
    DestroyNow(m_sound);
}

void VideoPlayer::onDestroy() { dropMovie(); }

}
