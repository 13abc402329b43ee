#include "Engine/Audio/AudioOutput.h"

#include "Engine/Audio/AudioMixer.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Engine/Device/Phone.h"

#include <SDL2/SDL.h>

namespace Engine {

namespace {

constexpr double SECONDS_BETWEEN_LOOKS = 1;
constexpr double SECONDS_BETWEEN_TRIES = 10; // each holds up a frame
constexpr double SECONDS_TO_FADE = 0.1;
constexpr int LOOKS_BEFORE_GIVING_UP = 5;
constexpr uint16_t FRAMES_AT_ONCE = 1024; // fewer run out sooner while the machine is busy

std::atomic<bool> s_hasAsked; // for frames, since the last look

struct Output {
    bool isWanted = false;
    SDL_AudioDeviceID device = 0;
    double nextLook = 0;
    int looksInVain = 0;
    double silentFrom = 0; // in the background
    double owed = 0;       // frames to mix while no device plays
    std::vector<float>* record = nullptr;
    Subject<> deviceChanged;
};
Static<Output> s_output;

void fill(void*, uint8_t* outBytes, int inSize)
{
    s_hasAsked = true;
    AudioMixer::Render({reinterpret_cast<float*>(outBytes), size_t(inSize) / sizeof(float)});
}

bool connect()
{
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
        return false;
    const SDL_AudioSpec wanted {
        .freq = AudioMixer::RATE, .format = AUDIO_F32SYS, .channels = 2, .samples = FRAMES_AT_ONCE, .callback = fill};
    if (SDL_GetNumAudioDevices(0) == 0) // opening the default one would fill the terminal with complaints
        SDL_SetError("none is connected");
    else
        s_output->device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (s_output->device == 0) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    s_output->looksInVain = 0;
    SDL_PauseAudioDevice(s_output->device, 0);
    return true;
}

// A sound server that doesn't answer holds up the frame for ten seconds each time: it is asked less often.
bool openDevice()
{
    const auto begin = std::chrono::steady_clock::now();
    const bool isOpen = connect();
    const double took = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
    s_output->nextLook = Time::Now() + (isOpen ? SECONDS_BETWEEN_LOOKS : std::max(SECONDS_BETWEEN_TRIES, took * 100));
    return isOpen;
}

void closeDevice()
{
    if (const SDL_AudioDeviceID device = std::exchange(s_output->device, 0)) {
        SDL_CloseAudioDevice(device);
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
}

// When the sound server ends, SDL 3 goes on calling its device playing. One of PipeWire asks for nothing any more, one
// of PulseAudio does, but is no longer counted.
bool isDeviceAlive()
{
    const SDL_AudioStatus status = SDL_GetAudioDeviceStatus(s_output->device);
    const bool isThere = s_hasAsked.exchange(false) && SDL_GetNumAudioDevices(0) != 0;
    s_output->looksInVain = isThere || status == SDL_AUDIO_PAUSED ? 0 : s_output->looksInVain + 1;
    return status != SDL_AUDIO_STOPPED && s_output->looksInVain < LOOKS_BEFORE_GIVING_UP;
}

void followDevice()
{
    if (!s_output->isWanted || Time::Now() < s_output->nextLook)
        return;
    s_output->nextLook = Time::Now() + SECONDS_BETWEEN_LOOKS;
    if (s_output->device != 0 && isDeviceAlive())
        return;
    closeDevice();
    if (openDevice())
        s_output->deviceChanged.Send();
}

// In the background it is silent. It fades first: a device that stops in the midst of a wave clicks.
bool isDevicePlaying()
{
    if (s_output->device == 0)
        return false;
    const bool isInBackground = Phone::Current().isInBackground;
    AudioMixer::SetDecibels(AudioMixer::OUTPUT, isInBackground ? AudioMixer::SILENCE : 0);
    if (!isInBackground)
        s_output->silentFrom = Time::Now() + SECONDS_TO_FADE;
    const bool isSilent = Time::Now() >= s_output->silentFrom;
    if (isSilent != (SDL_GetAudioDeviceStatus(s_output->device) == SDL_AUDIO_PAUSED))
        SDL_PauseAudioDevice(s_output->device, isSilent);
    return !isSilent;
}

void turn()
{
    followDevice();
    if (isDevicePlaying())
        return;
    s_output->owed += double(Time::UnscaledDelta()) * AudioMixer::RATE;
    const size_t frames = size_t(s_output->owed);
    s_output->owed -= double(frames);
    if (!s_output->record) {
        AudioMixer::Skip(frames);
        return;
    }
    const size_t begin = s_output->record->size();
    s_output->record->resize(begin + frames * 2);
    AudioMixer::Render(std::span(*s_output->record).subspan(begin));
}

const bool s_turns = FrameLoop::AddSystem(FrameLoop::Step::EarlyUpdate, turn);
const bool s_closesAtTheEnd = FrameLoop::AddSystem(FrameLoop::Step::End, closeDevice);

}

void AudioOutput::Open()
{
    std::atexit(closeDevice); // its thread must not mix on while the program's statics go
    s_output->isWanted = true;
    if (!openDevice())
        Log::Info(Format("There is no sound device yet: {}", SDL_GetError()));
}

bool AudioOutput::HasDevice() { return s_output->device != 0; }
const Observable<Unit>& AudioOutput::DeviceChanged() { return s_output->deviceChanged; }
void AudioOutput::Record(std::vector<float>* outFrames) { s_output->record = outFrames; }

}
