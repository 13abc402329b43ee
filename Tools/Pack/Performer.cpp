#include "Tools/Pack/Performer.h"

#include <random>

namespace Pack {

namespace {

// In seconds.
constexpr double BREATH = 0.3;
constexpr double LONG_NOTE = 0.9; // can spare a breath at its end
constexpr double LATEST = 0.016;  // not heard as late, but no two begin at once

// One of those who play a piece.
struct Musician {
    int instrument = 0;
    double noteBegan = 0, noteEnded = 0;
    double breathed = 0;

    bool HasFlute() const { return instrument >= 72 && instrument < 80; }
    bool HasDrum() const { return instrument >= 112; }
};

class Performer {
public:
    explicit Performer(double inSecondsPerBar) : m_bar(inSecondsPerBar) { }

    void Play(MidiEvent& ioEvent)
    {
        Musician& musician = m_musicians.at(size_t(ioEvent.player));
        switch (ioEvent.kind) {
        case MidiEvent::Kind::Instrument:
            musician.instrument = ioEvent.first;
            break;
        case MidiEvent::Kind::Note:
            if (musician.HasFlute())
                blow(ioEvent, musician);
            comeIn(ioEvent, musician);
            break;
        case MidiEvent::Kind::NoteEnd:
            if (musician.HasFlute())
                breathe(ioEvent, musician);
            break;
        default:
            break;
        }
    }

private:
    // What is higher is louder, on whichever beat: a flute can't do otherwise.
    void blow(MidiEvent& ioNote, Musician& ioFlutist)
    {
        ioNote.second = 60 + ioNote.first / 2;
        if (ioNote.time - ioFlutist.noteEnded > BREATH)
            ioFlutist.breathed = ioNote.time;
        ioFlutist.noteBegan = ioNote.time;
    }

    // Where a phrase ends or, if none does, where his air runs out.
    void breathe(MidiEvent& ioNoteEnd, Musician& ioFlutist) const
    {
        const double patience = isEndOfPhrase(ioNoteEnd.time) ? 4 : 7;
        const bool isLong = ioNoteEnd.time - ioFlutist.noteBegan > LONG_NOTE;
        ioFlutist.noteEnded = ioNoteEnd.time;
        if (isLong && ioNoteEnd.time - ioFlutist.breathed > patience) {
            ioFlutist.breathed = ioNoteEnd.time;
            ioNoteEnd.time -= BREATH;
        }
    }

    // Who is late plays softer. Were he louder, strokes would pile up, and the limiter make the whole piece softer.
    void comeIn(MidiEvent& ioNote, const Musician& inMusician)
    {
        const double lateness = double(m_chance()) / double(m_chance.max());
        double strength = ioNote.second + 5 - 10 * lateness;
        if (!inMusician.HasDrum()) {
            strength += swellAt(ioNote.time);
            ioNote.time += LATEST * lateness;
        }
        ioNote.second = std::clamp(int(std::lround(strength)), 1, 127);
    }

    // Four bars swell and fade.
    double swellAt(double inTime) const
    {
        return 10 * std::sin(std::numbers::pi * std::fmod(inTime / (4 * m_bar), 1)) - 6;
    }
    // Two bars are one.
    bool isEndOfPhrase(double inTime) const { return std::abs(std::remainder(inTime, 2 * m_bar)) < 0.02; }

    double m_bar;
    std::array<Musician, MidiEvent::PLAYERS> m_musicians;
    std::minstd_rand m_chance; // the same each time: a piece is packed as it was packed before
};

}

std::vector<MidiEvent> Perform(MidiScore inScore)
{
    Performer performer(inScore.secondsPerBar);
    for (MidiEvent& event : inScore.events)
        performer.Play(event);
    std::ranges::stable_sort(inScore.events, {}, &MidiEvent::time);
    return std::move(inScore.events);
}

}
