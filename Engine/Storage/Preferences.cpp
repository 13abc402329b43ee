/*
 * Keeps small typed values in memory and mirrors them to one text file. The first access loads the
 * file, getters and setters work on the map, and a change starts a clock. When a second has
 * passed, a frame step calls Save, which takes the whole map as text and writes it on a worker;
 * SaveNow writes on the calling thread instead. Changes to the map are made without a lock, so
 * they belong on one thread; only the writing itself is guarded by a mutex.
 */
#include "Engine/Storage/Preferences.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Numbers.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Strings.h"
#include "Engine/Core/Time.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"

namespace Engine {

namespace {

constexpr double SECONDS_UNTIL_WRITTEN = 1;

using Value = std::variant<int, float, std::string>;

struct Store {
    std::map<std::string, Value, std::less<>> values;
    bool isLoaded = false;
    // The time of the first change that no save has taken yet; empty when nothing is pending.
    std::optional<double> changedAt;
    Task<> lastSave;
};
Static<Store> s_store;

std::filesystem::path filePath() { return PersistentFolder::Path() / "Preferences.txt"; }

// The file holds a line for each value: its kind, key and text, with tabs between.
std::string escape(std::string_view inText)
{
    // Backslashes go first, or those that stand for line ends and tabs would be doubled too. A tab
    // becomes \t, while a backslash followed by a t becomes \\t, and unescape can tell them apart.
    return Strings::Replace(Strings::Replace(Strings::Replace(inText, "\\", "\\\\"), "\n", "\\n"), "\t", "\\t");
}

std::string unescape(std::string_view inText)
{
    std::string text;
    for (size_t i = 0; i < inText.size(); ++i) {
        // A lone backslash at the very end has nothing to escape and stays as it is.
        if (inText[i] != '\\' || i + 1 == inText.size()) {
            text += inText[i];
            continue;
        }
        const char c = inText[++i];
        text += c == 'n' ? '\n' : c == 't' ? '\t' : c;
    }
    return text;
}

std::optional<Value> readValue(std::string_view inKind, std::string_view inText)
{
    if (inKind == "int")
        return ToNumber<int>(inText);
    if (inKind == "float")
        return ToNumber<float>(inText);
    if (inKind == "text")
        return unescape(inText);
    return {};
}

// What was set while the file couldn't be read is newer than its line.
bool readLine(std::string_view inLine)
{
    const size_t first = inLine.find('\t');
    const size_t second = first == std::string_view::npos ? first : inLine.find('\t', first + 1);
    if (second == std::string_view::npos)
        return false;
    // In "text", tab, "name", tab, "Ann" the tabs are at 4 and 9: the key is the 4 characters from
    // 5 on, and the value starts at 10. A kind that isn't known, or a number that can't be read,
    // gives no value, and the line counts as damaged.
    std::optional<Value> value = readValue(inLine.substr(0, first), inLine.substr(second + 1));
    if (value)
        s_store->values.try_emplace(unescape(inLine.substr(first + 1, second - first - 1)), std::move(*value));
    return value.has_value();
}

void load()
{
    const std::string text = Files::Exists(filePath()) ? Files::ReadText(filePath()) : "";
    // Set only after the text has been read: when reading throws, the flag stays false and the
    // next access tries again.
    s_store->isLoaded = true;
    int damaged = 0;
    for (std::string_view rest = text; !rest.empty();) {
        const size_t end = std::min(rest.find('\n'), rest.size());
        damaged += !readLine(rest.substr(0, end));
        // The last line may lack its line end; then end + 1 would be past the text, and the cut
        // stops at its size.
        rest.remove_prefix(std::min(end + 1, rest.size()));
    }
    if (damaged > 0)
        Log::Error(Format("{} lines of {} are damaged and left out", damaged, filePath().native()));
}

Store& store()
{
    try {
        if (!s_store->isLoaded)
            load();
    } catch (const FileError& failure) {
        Log::Error(failure.what()); // the next one who asks tries again
    }
    return *s_store;
}

template<class T>
const T* find(std::string_view inKey)
{
    // The pointer leads into the map, so it holds only until that value is changed or removed. The
    // getters copy from it at once.
    const auto found = Find(store().values, inKey);
    return found ? std::get_if<T>(found) : nullptr;
}

void noteChange()
{
    // Later changes don't move the time, or a value set in each frame would put off the writing
    // forever. Changes at 10.0 and 10.8 are both written from 11.0 on.
    if (!s_store->changedAt)
        s_store->changedAt = Time::Now();
}

void set(std::string_view inKey, Value inValue)
{
    // The same value again causes no writing. The kind counts too: an int 1 in place of a float 1
    // is a change.
    if (const auto found = Find(store().values, inKey); found && *found == inValue)
        return;
    s_store->values.insert_or_assign(std::string(inKey), std::move(inValue));
    noteChange();
}

std::string lineOf(std::string_view inKey, const Value& inValue)
{
    const std::string key = escape(inKey);
    if (const int* number = std::get_if<int>(&inValue))
        return Format("int\t{}\t{}\n", key, *number);
    if (const float* number = std::get_if<float>(&inValue))
        return Format("float\t{}\t{}\n", key, *number);
    return Format("text\t{}\t{}\n", key, escape(std::get<std::string>(inValue)));
}

// What writes them, on any thread. Of two that write side by side the one that knows more has the last word.
std::function<void()> takeChanges()
{
    static int s_count = 0;
    // Cleared before the text is made, so a change that comes while the worker writes starts a new
    // clock and gets a save of its own.
    s_store->changedAt.reset();
    if (!s_store->isLoaded)
        load(); // or what can't be read now would be lost
    std::string text;
    for (const auto& [key, value] : s_store->values)
        text += lineOf(key, value);
    // The function holds copies of path and text and doesn't touch the store, so the map may
    // change while it runs.
    return [path = filePath(), text = std::move(text), number = ++s_count] {
        static std::mutex s_mutex;
        static int s_written = 0;
        const std::scoped_lock lock(s_mutex);
        // If save 2 gets the lock before save 1, s_written is 2 when save 1 comes, and its older
        // text is dropped. A failed write leaves s_written alone, so an older save that still
        // waits may write.
        if (number < s_written)
            return;
        Files::Write(path, text);
        s_written = number;
    };
}

// A disk may take longer than a frame.
Task<> saveBeside()
{
    try {
        co_await RunOnWorker(takeChanges());
    } catch (const FileError& failure) {
        Log::Error(failure.what());
        noteChange(); // for another try
    }
}

void saveInTime()
{
    if (s_store->changedAt && Time::Now() >= *s_store->changedAt + SECONDS_UNTIL_WRITTEN)
        Preferences::Save();
}

[[maybe_unused]] const bool s_savesInTime = FrameLoop::AddSystem(FrameLoop::Step::EarlyUpdate, saveInTime);
[[maybe_unused]] const bool s_savesAtTheEnd = FrameLoop::AddSystem(FrameLoop::Step::End, Preferences::SaveNow);

}

int Preferences::GetInt(std::string_view inKey, int inDefault)
{
    const int* const value = find<int>(inKey);
    return value ? *value : inDefault;
}

float Preferences::GetFloat(std::string_view inKey, float inDefault)
{
    const float* const value = find<float>(inKey);
    return value ? *value : inDefault;
}

std::string Preferences::GetString(std::string_view inKey, std::string_view inDefault)
{
    const std::string* const value = find<std::string>(inKey);
    return value ? *value : std::string(inDefault);
}

void Preferences::SetInt(std::string_view inKey, int inValue) { set(inKey, inValue); }
void Preferences::SetFloat(std::string_view inKey, float inValue) { set(inKey, inValue); }
void Preferences::SetString(std::string_view inKey, std::string_view inValue) { set(inKey, std::string(inValue)); }
bool Preferences::Has(std::string_view inKey) { return store().values.contains(inKey); }

void Preferences::Delete(std::string_view inKey)
{
    const auto found = store().values.find(inKey);
    if (found == store().values.end())
        return;
    s_store->values.erase(found);
    noteChange();
}

void Preferences::DeleteAll()
{
    if (store().values.empty())
        return;
    s_store->values.clear();
    noteChange();
}

void Preferences::Save()
{
    if (s_store->changedAt)
        s_store->lastSave = saveBeside();
}

void Preferences::SaveNow()
{
    // With no change pending, a save may still be on its way. It isn't waited for: the same values
    // are written again under a higher number, and the lock sorts out the two.
    if (!s_store->changedAt && s_store->lastSave.IsDone())
        return;
    try {
        takeChanges()();
    } catch (const FileError& failure) {
        Log::Error(failure.what());
        noteChange(); // for another try
    }
}

}
