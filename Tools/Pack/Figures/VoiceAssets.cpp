/*
 * Turns the lines of voices.txt into sound assets. The lines are read once and kept by their first
 * two words; a phrase is then composed as ABC text from a role's key, mode, instrument and theme,
 * and bound into a function that plays it once a cache is given. Paths come from the rows of the
 * voice table first, then from the spare and named lines for each normal sword, and a path that is
 * taken already is passed over. The rows must go before the swords, because they also collect
 * which categories each sword has a line for.
 */
#include "Engine/Core/Numbers.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Storage/Files.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Tools/Pack/Figures/Cast.h"
#include "Tools/Pack/ForEachRow.h"
#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/Music.h"

// A sword speaks in music: the phrases of Figures/voices.txt, on his own instrument and with his own theme.
namespace Pack {

using namespace Morvek;

namespace {

using Words = std::vector<std::string>;

// A melody without header or closing bar. Its length is summed up along with the notes, since
// compose() derives the tempo from it.
struct Tune {
    std::string notes; // in ABC
    float eighths = 0;
};

// Programs of General MIDI counted from 0, as the program lines in compose() take them.
constexpr int KOTO = 107, DRUM = 116;

// Throws a std::runtime_error, not std::out_of_range: ForEachRow() would take the latter for a
// mistake of the row it is visiting.
template<class T = int>
T numberOf(std::string_view inWord)
{
    if (const std::optional<T> number = ToNumber<T>(inWord))
        return *number;
    throw std::runtime_error(Format("\"{}\" is no number", inWord));
}

// A pitch as MIDI counts them, in ABC.
std::string noteOf(int inPitch)
{
    // Each name carries its own sign, even the naturals, so that a sharp earlier in the bar can't
    // colour a later note.
    constexpr std::string_view NOTES[] = {"=c", "^c", "=d", "^d", "=e", "=f", "^f", "=g", "^g", "=a", "^a", "=b"};
    // Octave 0 is the one that ABC writes in small letters, from pitch 72. So 72 is =c and 84 is
    // =c', while 60 has octave -1 and becomes =C, and 48 becomes =C with one comma. The pitch must
    // not be negative.
    const int octave = inPitch / 12 - 6;
    std::string note(NOTES[inPitch % 12]);
    if (octave >= 0)
        return note + std::string(size_t(octave), '\'');
    note.back() = char(std::toupper(note.back()));
    return note + std::string(size_t(-octave - 1), ',');
}

// As one speaks: what is higher or longer is said with more weight.
std::string stressOf(int inStep, std::string_view inLength)
{
    const bool isLong = inLength != "1" && inLength != "/";
    // A short note on the key itself gets 84; step 4 with length 2 gets 84 + 12 + 8 = 104. The
    // three equal numbers below make the place in the bar irrelevant to the loudness.
    const int strength = std::clamp(84 + 3 * inStep + (isLong ? 8 : 0), 70, 115);
    return Format("[I:MIDI beat {0} {0} {0} 1]", strength);
}

class Voices {
public:
    explicit Voices(const Workplace& inPlace) : m_file(inPlace.At("Figures/voices.txt"))
    {
        // The words are views into this text, so what is kept of them is copied into strings.
        const std::string text = Files::ReadText(m_file);
        for (const std::string_view line : Strings::Split(text, '\n')) {
            const std::vector<std::string_view> words = Strings::Words(line);
            // A later line with the same first two words replaces the earlier one.
            if (words.size() >= 2 && !words[0].starts_with('#'))
                m_lines[std::string(words[0])][std::string(words[1])].assign(words.begin() + 2, words.end());
        }
    }

    // The lines that begin with that word, by their second one.
    const std::map<std::string, Words>& All(const std::string& inKind) const { return m_lines.at(inKind); }

    // Throws std::out_of_range when there is no such phrase.
    std::function<std::filesystem::path(const Cache&)> Clip(const Role& inRole, const std::string& inPhrase) const
    {
        // This stands outside the try block, so a phrase that doesn't exist leaves as
        // std::out_of_range and ForEachRow() can blame the table's row. What goes wrong further
        // down is blamed on voices.txt instead.
        const Words& phrase = line("phrase", inPhrase);
        try {
            const float seconds = numberOf<float>(phrase.at(0));
            // The phrase is composed right here, so a wrong word shows before anything is played.
            // The function keeps its own copies of the text and the seconds, and needs neither the
            // role nor this object later.
            return std::bind_front(PlayPhrase, compose(inRole, phrase, seconds), seconds);
        } catch (const Mistake&) {
            throw;
        } catch (const std::exception& failure) {
            throw Mistake(m_file, 0, Format("{} can't play {}: {}", inRole.character, inPhrase, failure.what()));
        }
    }

private:
    const Words& line(const std::string& inKind, const std::string& inName) const
    {
        const auto found = Engine::Find(All(inKind), inName);
        if (!found)
            throw std::out_of_range(Format("voices.txt has no line \"{} {}\"", inKind, inName));
        return *found;
    }

    // Up to three voices, which start together. The tempo is chosen so that the first fills the
    // given seconds: 8 eighths in 2 seconds make 240 eighths a minute. The drum's own length has
    // no part in that, while the koto has the same words and thus the same length.
    std::string compose(const Role& inRole, const Words& inPhrase, float inSeconds) const
    {
        const auto part = [](int number, int instrument, int loudness, const Tune& tune) {
            return Format("V:{}\n%%MIDI program {}\n%%MIDI control 7 {}\n{}|\n", number, instrument, loudness,
                          tune.notes);
        };
        const int key = numberOf(inRole.Value("key"));
        // What follows the word "drum" is the second voice. Clip() has read the first word as a
        // number, so the search can't stop there and there is a word to step over.
        const auto drums = std::ranges::find(inPhrase, "drum");
        const Words words(std::next(inPhrase.begin()), drums);
        const Tune tune = tuneOf(inRole, words, key);
        std::string notes = Format("X:1\nM:none\nL:1/8\nQ:1/8={:.0f}\nK:C\n", tune.eighths * 60 / inSeconds)
            + part(1, numberOf(inRole.Value("instrument")), 110, tune);
        // The drum keeps to his mode but not to his key: its step 0 is pitch 48 for everybody.
        if (drums != inPhrase.end())
            notes += part(2, DRUM, 84, tuneOf(inRole, Words(drums + 1, inPhrase.end()), 48));
        // An awakened sword is heard twice: a koto plays with him, an octave away.
        if (inRole.form == "Awakened")
            notes += part(3, KOTO, 70, tuneOf(inRole, words, key + (key < 60 ? 12 : -12)));
        return notes;
    }

    // Steps count along the mode, whose line lists the semitones above the key. With the mode 0 2
    // 4 7 9 and key 60, step 6 is degree 16, which gives 60 - 24 + 36 + 2 = 74; step -1 is degree
    // 9 and gives 60 - 24 + 12 + 9 = 57.
    Tune tuneOf(const Role& inRole, const Words& inWords, int inKey) const
    {
        const Words& mode = line("mode", inRole.Value("mode"));
        const int count = int(mode.size());
        Tune tune;
        const auto add = [&](std::string_view note, int shift) {
            const std::vector<std::string_view> parts = Strings::Split(note, ':');
            const std::string_view length = parts.size() > 1 ? parts.back() : "1";
            if (parts.front() == "z") {
                tune.notes += 'z';
            } else {
                const int step = numberOf(parts.front()) + shift;
                // Division and remainder of a negative number would round towards zero, so the
                // steps are counted from further down.
                const int degree = step + 2 * count; // from two octaves below the key
                tune.notes += stressOf(step, length);
                tune.notes += noteOf(inKey - 24 + degree / count * 12 + numberOf(mode.at(size_t(degree % count))));
            }
            tune.notes += Format("{} ", length);
            // A lone slash halves a note in ABC and is no number, so it is told apart first. Rests
            // count too.
            tune.eighths += length == "/" ? 0.5f : float(numberOf(length));
        };
        for (const std::string& word : inWords) {
            if (!word.starts_with("theme") && !word.starts_with("back")) {
                add(word, 0);
                continue;
            }
            std::vector<std::string_view> theme = Strings::Split(inRole.Value("theme"), ',');
            if (word.starts_with("back"))
                std::ranges::reverse(theme);
            // "theme+2" plays the theme two steps of the mode higher, "back-3" plays it backwards
            // and three steps lower. Rests in it stay as they are.
            const size_t sign = word.find_first_of("+-");
            for (const std::string_view note : theme)
                add(note, sign == std::string::npos ? 0 : std::atoi(word.c_str() + sign));
        }
        return tune;
    }

    std::filesystem::path m_file;
    std::map<std::string, std::map<std::string, Words>> m_lines;
};

// A sword's tempered form speaks with the files of the sword itself.
const Role& speakerOf(const Cast& inCast, int inId)
{
    const Role& role = inCast.Find(inId);
    return role.form == "Tempered" ? inCast.Find(role.baseId) : role;
}

}

void AddVoiceAssets(const Cast& inCast, std::vector<Asset>& ioAssets)
{
    const Voices voices(inCast.place);
    // Whoever names a path first decides its phrase, so the table's rows prevail over spare and
    // named lines. It also lets a sword and his tempered form lead to the same files.
    std::set<std::string> paths;
    const auto add = [&](const Role& speaker, std::string_view folder, std::string_view name,
                         const std::string& phrase) {
        const std::string path = VoicePathUtil::GetVoicePathFromFileName(folder, speaker.id, name);
        if (paths.insert(path).second)
            ioAssets.push_back(AssetAt(path, "sound", speaker, voices.Clip(speaker, phrase)));
    };

    // One category may lie in several folders, and a row's file is then added to each of them.
    std::multimap<int, std::string> folders; // of each category
    for (const auto& [folder, categories] : voices.All("folder")) {
        for (const std::string& category : categories)
            folders.emplace(numberOf(category), folder);
    }
    std::set<std::pair<int, int>> firstLines; // the swords and categories that have one
    ForEachRow<VoiceMasterTable>(inCast.place, [&](const VoiceMaster& row) {
        if (row.FileName.empty())
            return; // a line that is only shown
        const auto [begin, end] = folders.equal_range(row.VoiceCategory);
        if (begin == end)
            throw std::out_of_range("no folder of voices.txt holds this category");
        for (const auto& [category, folder] : std::ranges::subrange(begin, end))
            add(speakerOf(inCast, row.SwordId), folder, row.FileName, std::string(row.FileName));
        // This keeps the row's own sword and not his speaker, so a tempered form needs rows of his
        // own although he has no files of his own.
        if (row.Type == 1)
            firstLines.emplace(row.SwordId, row.VoiceCategory);
    });

    for (const auto& [id, role] : inCast.roles) {
        if (!SwordData::GetIsNormalSword(id)) // enemies are silent, and so is a sword that only a story has
            continue;
        std::string missing;
        // Goes from one category to the next and skips the further folders of the same one: with
        // 1, 1 and 3 it looks at 1 and 3.
        for (auto at = folders.begin(); at != folders.end(); at = folders.upper_bound(at->first)) {
            if (!firstLines.contains({id, at->first}))
                missing += Format(" {}", at->first);
        }
        if (!missing.empty())
            throw Mistake(
                inCast.place.At("Tables/VoiceMaster.table"), 0,
                Format("{} ({}) has no line of category{}. Write those in which he speaks of himself, such as 13, "
                       "and add him to the other rows of somebody who speaks like him",
                       role.character, id, missing));
        const Role& speaker = speakerOf(inCast, id);
        for (const auto& [folder, phrases] : voices.All("spare")) {
            for (const std::string& phrase : phrases)
                add(speaker, folder, phrase, phrase);
        }
        const std::string number = SwordData::GetStringId(speaker.id);
        for (const auto& [pattern, words] : voices.All("named")) {
            // A pattern with "ID" yields a name for each speaker. One that has a number written
            // out instead is added just for the speaker whose number it contains.
            if (const std::string name = Strings::Replace(pattern, "ID", number); name.contains(number))
                add(speaker, words.at(0), name, words.at(1));
        }
    }
}

}
