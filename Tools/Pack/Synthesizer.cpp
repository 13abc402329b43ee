/*
 * Turns a list of MIDI events into stereo samples with FluidSynth and a sound font of the system.
 * Each thread builds its Instruments at its first call, which reads the font and keeps it. Each
 * piece then gets a new synthesizer that borrows this font, so no note or echo of one piece
 * reaches the next. Events are told between short stretches of sound and must come sorted by time.
 */
#include "Tools/Pack/Synthesizer.h"

#include <fluidsynth.h>

namespace Pack {

namespace {

constexpr const char* SOUND_FONT = "/usr/share/sounds/sf2/TimGM6mb.sf2";

void tell(fluid_synth_t& ioSynth, const MidiEvent& inEvent)
{
    const auto& [time, kind, player, first, second] = inEvent;
    switch (kind) {
    case MidiEvent::Kind::NoteEnd:
        fluid_synth_noteoff(&ioSynth, player, first);
        break;
    case MidiEvent::Kind::Note:
        fluid_synth_noteon(&ioSynth, player, first, second);
        break;
    case MidiEvent::Kind::Control:
        fluid_synth_cc(&ioSynth, player, first, second);
        break;
    case MidiEvent::Kind::Instrument:
        fluid_synth_program_change(&ioSynth, player, first);
        break;
    case MidiEvent::Kind::Pressure:
        fluid_synth_channel_pressure(&ioSynth, player, first);
        break;
    case MidiEvent::Kind::Bend:
        // Two halves of seven bits, the lower one first: 0 and 64 make 8192, the middle, where
        // nothing is bent.
        fluid_synth_pitch_bend(&ioSynth, player, second << 7 | first);
        break;
    }
}

// By its recording, a flute sounds in no room at all, and stands quite still before it begins to tremble.
void enterHall(fluid_synth_t& ioSynth)
{
    // The library keeps these for each channel and adds them to what the instrument has. A delay
    // of one second becomes 2^(-1100/1200), about 0.53.
    for (int player = 0; player < MidiEvent::PLAYERS; ++player) {
        fluid_synth_set_gen(&ioSynth, player, GEN_REVERBSEND, 200);    // of 1000
        fluid_synth_set_gen(&ioSynth, player, GEN_VIBLFODELAY, -1100); // after half the time: -1200 is half
    }
}

// Reading the instruments takes longer than playing a phrase, so each thread keeps its own.
class Instruments {
public:
    Instruments()
    {
        // Held just while a thread builds its instruments; playing needs no lock, as nothing of
        // them is shared between threads.
        static std::mutex s_oneAtATime; // the first synthesizer makes what all share
        const std::scoped_lock lock(s_oneAtATime);
        for (const int level : {FLUID_WARN, FLUID_INFO})
            fluid_set_log_function(level, nullptr, nullptr); // each synthesizer begins without an instrument
        m_settings.reset(new_fluid_settings());
        fluid_settings_setnum(m_settings.get(), "synth.gain", 0.5);
        fluid_settings_setnum(m_settings.get(), "synth.sample-rate", SOUND_RATE);
        // The room in which it plays: the library's own is another in each version.
        for (const auto& [name, value] :
             std::initializer_list<std::pair<const char*, double>> {{"synth.reverb.room-size", 0.2},
                                                                    {"synth.reverb.damp", 0},
                                                                    {"synth.reverb.width", 0.5},
                                                                    {"synth.reverb.level", 0.9},
                                                                    {"synth.chorus.depth", 8},
                                                                    {"synth.chorus.level", 2},
                                                                    {"synth.chorus.speed", 0.3}})
            fluid_settings_setnum(m_settings.get(), name, value);
        constexpr const char* ENGINE = "synth.reverb.engine"; // from 2.6 on, which takes another one by itself
        if (fluid_settings_get_type(m_settings.get(), ENGINE) == FLUID_STR_TYPE)
            fluid_settings_setstr(m_settings.get(), ENGINE, "fdn");
        m_keeper.reset(new_fluid_synth(m_settings.get()));
        // A font that fails to load has no valid id, so the look-up gives null and the test below
        // throws.
        m_font = fluid_synth_get_sfont_by_id(m_keeper.get(), fluid_synth_sfload(m_keeper.get(), SOUND_FONT, 0));
        if (!m_font)
            throw std::runtime_error(std::string(SOUND_FONT) + " can't be read (Tools/setup installs it)");
    }

    Sound Play(std::span<const MidiEvent> inEvents, Room inRoom, float inMostSeconds) const
    {
        constexpr int PERIOD = 64;           // what is due is told at its beginning
        constexpr int ECHO = 2 * SOUND_RATE; // after the last voice
        const Synth synth(new_fluid_synth(m_settings.get()));
        // The new synthesizer was made without a font, so its channels must choose their
        // instruments again once it has this one.
        fluid_synth_add_sfont(synth.get(), m_font);
        fluid_synth_program_reset(synth.get());
        if (inRoom == Room::Hall)
            enterHall(*synth);

        Sound sound;
        auto next = inEvents.begin();
        int silence = 0;
        // The size counts left and right, 88200 a second, but the silence counts moments, so ECHO
        // is two seconds. Without events the result is just that silence, if the limit allows it.
        while (silence < ECHO && float(sound.size()) < inMostSeconds * SOUND_RATE * 2) {
            // Stops at the first event that isn't due. One at 0.01 seconds is due at 882 values
            // and is told at 896, where the eighth period begins.
            for (; next != inEvents.end() && next->time * SOUND_RATE * 2 <= double(sound.size()); ++next)
                tell(*synth, *next);
            sound.resize(sound.size() + PERIOD * 2);
            // Taken anew each time, as resize may move the samples. Left goes to the even places,
            // right to the odd ones.
            float* const place = &*(sound.end() - PERIOD * 2);
            fluid_synth_write_float(synth.get(), PERIOD, place, 0, 2, place, 1, 2);
            // A rest in the middle isn't the end: while events are left, the silence starts again
            // from 0.
            const bool isPlaying = next != inEvents.end() || fluid_synth_get_active_voice_count(synth.get()) > 0;
            silence = isPlaying ? 0 : silence + PERIOD;
        }
        // Deleting a synthesizer deletes the fonts it still has, and this one belongs to m_keeper
        // and is needed for the next piece.
        fluid_synth_remove_sfont(synth.get(), m_font);
        return sound;
    }

private:
    template<auto RELEASE>
    struct Releaser {
        void operator()(auto* inObject) const { RELEASE(inObject); }
    };
    using Settings = std::unique_ptr<fluid_settings_t, Releaser<delete_fluid_settings>>;
    using Synth = std::unique_ptr<fluid_synth_t, Releaser<delete_fluid_synth>>;

    // Declared before the synthesizer, so that it is released after it: a synthesizer needs its
    // settings to its end.
    Settings m_settings;
    Synth m_keeper; // of the font
    fluid_sfont_t* m_font = nullptr;
};

}

Sound PlayMidi(std::span<const MidiEvent> inEvents, Room inRoom, float inMostSeconds)
{
    // If the constructor throws, the thread has no instruments yet and the next call tries again.
    thread_local const Instruments instruments;
    return instruments.Play(inEvents, inRoom, inMostSeconds);
}

}
