#include "Tools/Pack/Synthesizer.h"

#include <fluidsynth.h>

namespace Pack {

namespace {

constexpr const char* SOUND_FONT = "/usr/share/sounds/sf2/TimGM6mb.sf2";

// Reading the instruments takes longer than playing a phrase, so each thread keeps its own.
class Instruments {
public:
    Instruments()
    {
        static std::mutex s_oneAtATime; // the first synthesizer makes what all share
        const std::scoped_lock lock(s_oneAtATime);
        for (const int level : {FLUID_WARN, FLUID_INFO})
            fluid_set_log_function(level, nullptr, nullptr); // each synthesizer begins without an instrument
        fluid_settings_setnum(m_settings.get(), "synth.gain", 0.5);
        fluid_settings_setnum(m_settings.get(), "synth.sample-rate", SOUND_RATE);
        fluid_settings_setstr(m_settings.get(), "player.timing-source", "sample");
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
        m_keeper.reset(new_fluid_synth(m_settings.get()));
        m_font = fluid_synth_get_sfont_by_id(m_keeper.get(), fluid_synth_sfload(m_keeper.get(), SOUND_FONT, 0));
        if (!m_font)
            throw std::runtime_error(std::string(SOUND_FONT) + " can't be read (Tools/setup installs it)");
    }

    Sound Play(Engine::BytesView inMidi, float inMostSeconds) const
    {
        constexpr int PERIOD = 64;
        const Synth synth(new_fluid_synth(m_settings.get()));
        fluid_synth_add_sfont(synth.get(), m_font);
        fluid_synth_program_reset(synth.get());
        Sound sound;
        {
            const Player player(new_fluid_player(synth.get()));
            fluid_player_add_mem(player.get(), inMidi.data(), inMidi.size());
            fluid_player_play(player.get());
            while (fluid_player_get_status(player.get()) == FLUID_PLAYER_PLAYING
                   && float(sound.size()) < inMostSeconds * SOUND_RATE * 2) {
                sound.resize(sound.size() + PERIOD * 2);
                float* const place = &*(sound.end() - PERIOD * 2);
                fluid_synth_write_float(synth.get(), PERIOD, place, 0, 2, place, 1, 2);
            }
        }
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
    using Player = std::unique_ptr<fluid_player_t, Releaser<delete_fluid_player>>;

    Settings m_settings {new_fluid_settings()};
    Synth m_keeper; // of the font
    fluid_sfont_t* m_font = nullptr;
};

}

Sound PlayMidi(Engine::BytesView inMidi, float inMostSeconds)
{
    thread_local const Instruments instruments;
    return instruments.Play(inMidi, inMostSeconds);
}

}
