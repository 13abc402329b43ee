/*
 * Reads a MIDI file into one list of events, sorted by time in seconds. Read goes through the
 * tracks one after another, and readTrack sends each entry to readEvent or to readRemark, all of
 * them moving the same m_place forward. Times stay in ticks until the last track is read, because
 * only then is the tempo settled.
 */
#include "Tools/Pack/Midi.h"

namespace Pack {

namespace {

class MidiReader {
public:
    explicit MidiReader(const Engine::Bytes& inFile) : m_bytes(inFile) { }

    MidiScore Read()
    {
        // Skips the header's mark, length and format, up to the number of tracks.
        m_place = 10;
        const size_t tracks = number(2);
        const size_t ticksPerBeat = number(2);
        for (size_t track = 0; track < tracks; ++track)
            readTrack();

        const double secondsPerBeat = double(m_microsecondsPerBeat) / 1e6;
        // With 480 ticks and 500000 microseconds a beat, tick 960 becomes 960 * 0.5 / 480 = 1
        // second.
        for (MidiEvent& event : m_events)
            event.time *= secondsPerBeat / double(ticksPerBeat);
        // Stable, so that events of the same moment keep their order in the file.
        std::ranges::stable_sort(m_events, {}, &MidiEvent::time);
        // A division of whole numbers, which drops a beat that was begun: 1000 ticks of 480 each
        // count as 2 beats.
        return {std::move(m_events), double(m_lastTick / ticksPerBeat) * secondsPerBeat, m_beatsPerBar * secondsPerBeat,
                m_changesTempo, m_changesMetre};
    }

private:
    uint8_t next() { return m_bytes.at(m_place++); }
    size_t number(int inBytes)
    {
        size_t number = 0;
        for (int i = 0; i < inBytes; ++i)
            number = number << 8 | next();
        return number;
    }
    size_t shortNumber() // seven bits a byte
    {
        size_t number = 0;
        uint8_t byte;
        do {
            byte = next();
            // The bytes 0x83 0x60 give 3 * 128 + 96 = 480.
            number = number << 7 | (byte & 0x7f);
        } while (byte & 0x80);
        return number;
    }

    void readTrack()
    {
        m_place += 4;
        const size_t length = number(4), end = m_place + length;
        size_t tick = 0;
        uint8_t status = 0;
        while (m_place < end) {
            tick += shortNumber();
            // A byte below 0x80 is already data: the status before it still holds and isn't
            // repeated.
            if (m_bytes.at(m_place) & 0x80)
                status = next();
            if (status < 0xf0)
                readEvent(status, tick);
            else
                readRemark(status, tick);
        }
        m_lastTick = std::max(m_lastTick, tick);
    }
    void readEvent(uint8_t inStatus, size_t inTick)
    {
        using enum MidiEvent::Kind;
        const auto kind = MidiEvent::Kind(inStatus >> 4);
        const int first = next();
        // These two carry a single byte. Reading another would swallow the start of the next
        // entry's time.
        const int second = kind == Instrument || kind == Pressure ? 0 : next();
        m_events.push_back({double(inTick), kind, inStatus & 0xf, first, second});
    }
    void readRemark(uint8_t inStatus, size_t inTick)
    {
        constexpr uint8_t TEMPO = 0x51, METRE = 0x58;
        const uint8_t kind = inStatus == 0xff ? next() : 0;
        const size_t length = shortNumber(), end = m_place + length;
        if (kind == TEMPO) {
            const size_t before = std::exchange(m_microsecondsPerBeat, number(3));
            m_changesTempo |= inTick > 0 && before != m_microsecondsPerBeat;
        } else if (kind == METRE) { // 6/8 stands there as 6 and 3, since 2 to the third is 8
            const int count = next();
            // In quarters: 6/8 gives 4 * 6 / 8 = 3 beats.
            const double before = std::exchange(m_beatsPerBar, 4.0 * count / (1 << next()));
            m_changesMetre |= inTick > 0 && before != m_beatsPerBar;
        }
        // Skips whatever wasn't read, be it the rest of a metre or a remark of another kind.
        m_place = end;
    }

    const Engine::Bytes& m_bytes;
    size_t m_place = 0;
    size_t m_microsecondsPerBeat = 0; // each file tells both before its first note
    double m_beatsPerBar = 0;
    bool m_changesTempo = false, m_changesMetre = false;
    size_t m_lastTick = 0;
    std::vector<MidiEvent> m_events; // their times are ticks until the tempo is known
};

}

MidiScore ReadMidi(const Engine::Bytes& inFile) { return MidiReader(inFile).Read(); }

}
