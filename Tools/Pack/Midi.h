#pragma once

#include "Engine/Core/Bytes.h"

namespace Pack {

// Something that a player is told in the course of a piece.
struct MidiEvent {
    enum class Kind : uint8_t {
        NoteEnd = 0x8,
        Note = 0x9,
        Control = 0xb,
        Instrument = 0xc,
        Pressure = 0xd,
        Bend = 0xe
    };
    static constexpr int PLAYERS = 16;

    double time = 0; // in seconds
    Kind kind = Kind::Note;
    int player = 0;
    int first = 0;  // a note's pitch, a control's number, an instrument
    int second = 0; // a note's strength, a control's value
};

struct MidiScore {
    std::vector<MidiEvent> events; // one after the other
    double seconds = 0;            // up to the end of its last whole beat
    double secondsPerBar = 0;
    bool changesTempo = false, changesMetre = false; // then these seconds are wrong
};

MidiScore ReadMidi(const Engine::Bytes& inFile);

}
