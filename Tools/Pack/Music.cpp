#include "Tools/Pack/Music.h"

#include "Engine/Audio/Limiter.h"
#include "Engine/Core/Strings.h"
#include "Engine/Storage/Files.h"
#include "Tools/Pack/Command.h"
#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/Performer.h"
#include "Tools/Pack/Synthesizer.h"

namespace Pack {

using Engine::Bytes;
using std::filesystem::path;

namespace {

constexpr size_t RATE = SOUND_RATE;
constexpr float LOUDNESS = -11; // LUFS, unless a score wishes for less
constexpr float INAUDIBLE = 0.001f;
constexpr size_t FADE = RATE / 50;
constexpr float RING = 0.3f;    // so many seconds a phrase fades after its end
constexpr float DAMPED = 0.05f; // and an effect before the end that its score names

// Without a header: the encoder is told what it gets.
void writePlain(const path& inFile, const Sound& inSound)
{
    Bytes bytes(inSound.size() * 2);
    for (size_t i = 0; i < inSound.size(); ++i) {
        const auto value = int16_t(std::lround(std::clamp(inSound[i], -1.f, 1.f) * 32767));
        std::memcpy(bytes.data() + i * 2, &value, 2);
    }
    WriteFile(inFile, bytes);
}

float peakOf(std::span<const float> inSound)
{
    float peak = INAUDIBLE;
    for (const float value : inSound)
        peak = std::max(peak, std::abs(value));
    return peak;
}

void amplify(Sound& ioSound, float inFactor)
{
    for (float& value : ioSound)
        value *= inFactor;
}

// Weighs a sound as the ear does (ITU-R BS.1770): less bass, more of what is bright. Two filters, one after the other.
class Ear {
public:
    float Hear(float inValue)
    {
        const double bright = 1.53084123005034 * inValue + m_brightness[0];
        m_brightness = {-2.65097999515473 * inValue + 1.66365511325602 * bright + m_brightness[1],
                        1.16907907992159 * inValue - 0.712595428073225 * bright};
        const double heard = bright + m_bass[0];
        m_bass = {-2 * bright + 1.98916967362980 * heard + m_bass[1], bright - 0.989199035787039 * heard};
        return float(heard);
    }

private:
    std::array<double, 2> m_brightness {}, m_bass {};
};

// How loud its loudest part of that length is, in LUFS.
float loudnessOf(const Sound& inSound, size_t inLength)
{
    std::array<Ear, 2> ears;
    std::vector<double> energy {0}; // up to each value
    energy.reserve(inSound.size() + 1);
    for (size_t i = 0; i < inSound.size(); ++i) {
        const double heard = ears[i % 2].Hear(inSound[i]);
        energy.push_back(energy.back() + heard * heard);
    }
    double most = 0;
    for (size_t end = std::min(inLength, inSound.size()); end < energy.size(); ++end)
        most = std::max(most, energy[end] - energy[end - std::min(end, inLength)]);
    return float(-0.691 + 10 * std::log10(2 * most / double(inLength)));
}

// Its end leads into its beginning: music loops, and everything else ends in silence.
void limit(Sound& ioSound)
{
    Engine::Limiter limiter;
    Sound before = ioSound;
    limiter.Pass(before);
    limiter.Pass(ioSound);
    std::ranges::rotate(ioSound, ioSound.begin() + ptrdiff_t(Engine::Limiter::DELAY * 2));
}

// Makes its loudest part of that length so loud, in LUFS. What is short and sharp may remain softer: of its peaks, only
// so much is taken away.
void setLoudness(Sound& ioSound, size_t inLength, float inLoudness)
{
    constexpr float MOST_TAKEN = 3; // 10 dB
    constexpr int TRIES = 3;        // what the limiter takes away makes it softer again
    const Sound whole = ioSound;
    const float most = MOST_TAKEN * Engine::Limiter::HIGHEST / peakOf(whole);
    float factor = 1;
    for (int i = 0; i < TRIES; ++i) {
        factor = std::min(factor * std::pow(10.f, (inLoudness - loudnessOf(ioSound, inLength)) / 20), most);
        ioSound = whole;
        amplify(ioSound, factor);
        limit(ioSound);
    }
}

void closeLoop(Sound& ioSound, double inSeconds, float inLoudness)
{
    const size_t length = size_t(std::lround(inSeconds * RATE)) * 2;
    for (size_t i = length; i < ioSound.size(); ++i)
        ioSound[i % length] += ioSound[i];
    ioSound.resize(length);
    setLoudness(ioSound, ioSound.size(), inLoudness);
}

void cutToLength(Sound& ioSound, float inLoudness)
{
    constexpr size_t MOMENT = RATE * 2 * 2 / 5; // 0.4 seconds
    setLoudness(ioSound, MOMENT, inLoudness);
    while (ioSound.size() > FADE * 4 && peakOf(std::span(ioSound).last(FADE * 2)) <= INAUDIBLE * 4)
        ioSound.resize(ioSound.size() - FADE * 2);
    for (size_t i = 0; i < FADE * 2; ++i)
        ioSound[ioSound.size() - 1 - i] *= float(i) / float(FADE * 2);
}

// Where these words stand last.
int lineOf(std::string_view inWords, const path& inFile)
{
    const std::string text = Engine::Files::ReadText(inFile);
    return LineAt(text, text.rfind(inWords));
}

void makeMidi(const path& inNotes, const path& outMidi)
{
    const CommandResult written = RunCommand({"abc2midi", inNotes, "-o", outMidi});
    const size_t complaint = written.output.find("Error");
    if (complaint == std::string::npos)
        return;
    const std::string text = written.output.substr(complaint, written.output.find('\n', complaint) - complaint);
    const size_t line = text.find("line-char ");
    throw Mistake(inNotes, line == std::string::npos ? 0 : std::atoi(text.c_str() + line + 10), text);
}

// What a score tells besides its notes, in a comment such as "% loudness -6".
std::optional<float> wishOf(const path& inNotes, std::string_view inName)
{
    const std::string text = Engine::Files::ReadText(inNotes);
    for (const std::string_view line : Engine::Strings::Split(text, '\n')) {
        const std::vector<std::string_view> words = Engine::Strings::Words(line);
        if (words.size() != 3 || words[0] != "%" || words[1] != inName)
            continue;
        if (const std::optional<float> number = Engine::Strings::ToFloat(words[2]))
            return number;
        throw Mistake(inNotes, lineOf(line, inNotes), "this is no number");
    }
    return {};
}

void damp(Sound& ioSound, float inSeconds, float inFade)
{
    const size_t start = size_t(inSeconds * RATE) * 2, length = size_t(inFade * RATE) * 2;
    ioSound.resize(start + length);
    for (size_t i = 0; i < length; ++i)
        ioSound[start + i] *= 1 - float(i) / float(length);
}

// A phone's own loudspeaker plays nothing below 300 Hz. What a sound has there would only keep the rest of it soft.
void lightenBass(Sound& ioSound)
{
    constexpr float TAKEN = 0.8f;
    const float pace = 1 - std::exp(-2 * std::numbers::pi_v<float> * 300 / RATE);
    std::array<float, 2> bass {}; // of each side
    for (size_t i = 0; i < ioSound.size(); ++i) {
        bass[i % 2] += (ioSound[i] - bass[i % 2]) * pace;
        ioSound[i] -= bass[i % 2] * TAKEN;
    }
}

// A phrase is told how many seconds it lasts.
void play(const path& inNotes, bool inIsLoop, std::optional<float> inPhrase, const path& outFile)
{
    const path midi = outFile.native() + ".mid", wave = outFile.native() + ".wav";
    makeMidi(inNotes, midi);
    const MidiScore score = ReadMidi(Engine::Files::Read(midi));
    if (score.changesTempo || score.changesMetre)
        throw Mistake(inNotes, lineOf(score.changesTempo ? "Q:" : "M:", inNotes), "a piece keeps its tempo and metre");
    Sound sound = inIsLoop ? PlayMidi(Perform(score), Room::Hall, INFINITY)
                           : PlayMidi(score.events, Room::Studio, inPhrase ? *inPhrase + RING : INFINITY);
    if (peakOf(sound) <= INAUDIBLE)
        throw Mistake(inNotes, lineOf("%%MIDI program", inNotes), "this instrument can't be heard on these notes");
    if (inPhrase)
        damp(sound, *inPhrase, RING);
    else if (const std::optional<float> end = wishOf(inNotes, "end"))
        damp(sound, *end - DAMPED, DAMPED);
    if (!inIsLoop && !inPhrase)
        lightenBass(sound);
    const float loudness = LOUDNESS + wishOf(inNotes, "loudness").value_or(0);
    if (inIsLoop)
        closeLoop(sound, score.seconds, loudness);
    else
        cutToLength(sound, loudness);
    writePlain(wave, sound);
    // Without a number of its own ("-s"), each file gets a random one, and players would load them all again.
    std::vector<std::string> encode {"oggenc", "-Q", "-s", "1", "-r", "-R", "44100", "-C", "2", "-o", outFile, wave};
    if (inPhrase)
        encode.insert(encode.end(), {"-q", "1", "--downmix", "--resample", "22050"});
    else
        encode.insert(encode.end(), {"-q", "4"});
    if (const CommandResult packed = RunCommand(encode); packed.code != 0)
        throw Mistake(inNotes, 0, "could not be packed: " + packed.output);
    std::filesystem::remove(midi);
    std::filesystem::remove(wave);
}

}

void PlayMusic(Asset& ioAsset, const Cache& inCache)
{
    const bool isLoop = ioAsset.file.path.find("/BGM/") != std::string::npos;
    const std::string notes = Engine::Files::ReadText(ioAsset.source);
    ioAsset.made = inCache.Get(isLoop ? "music 5" : "effect 5", Engine::AsBytes(notes),
                               [&](const path& file) { play(ioAsset.source, isLoop, {}, file); });
}

path PlayPhrase(std::string_view inNotes, float inSeconds, const Cache& inCache)
{
    return inCache.Get("phrase 4", Engine::AsBytes(inNotes), [&](const path& file) {
        const path notes = file.native() + ".abc";
        WriteFile(notes, inNotes);
        play(notes, false, inSeconds, file);
        std::filesystem::remove(notes);
    });
}

}
