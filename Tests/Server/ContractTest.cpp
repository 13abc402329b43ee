/*
 * Compares the server with two texts kept beside its sources. Server/Requests.txt holds the fields
 * that games send for each path, and Server/Contract.txt holds the output of the program's
 * --contract option. checkField watches the requests of all tests in this program while they run,
 * and the two tests compare the texts with the sources and with the built program. All of them
 * read the texts through partsOf, which sorts indented lines below their heads.
 */
#include "Engine/Core/Strings.h"
#include "Engine/Storage/Files.h"
#include "Server/Core/Form.h"
#include "Tests/Support/ProjectFolder.h"
#include "Tools/Pack/Command.h"

namespace LocalServer {
namespace {

using Lines = std::vector<std::string>;

// The lines below each head: those of a record below its name.
std::map<std::string, Lines> partsOf(std::string_view inContract)
{
    std::map<std::string, Lines> parts;
    std::string head;
    for (const std::string_view line : Strings::Split(inContract, '\n')) {
        // An indented line belongs to the last head seen. A head gets its entry even if nothing
        // follows it, so a path without fields is still known.
        if (line.starts_with(' '))
            parts[head].emplace_back(line);
        else if (!line.empty())
            parts[head = line];
    }
    return parts;
}

// Gives the lines of the first list that the second lacks, each behind the sign. Called both ways
// round it makes a small diff, but lines that have only changed their order don't show in it.
std::string without(const Lines& inLines, const Lines& inOthers, std::string_view inSign)
{
    std::string text;
    for (const std::string& line : inLines) {
        if (!Contains(inOthers, line))
            text += Format("{}{}\n", inSign, line);
    }
    return text;
}

// Whatever any test does, journeys too: a path asks only for what installed games send.
void checkField(std::string_view inPath, std::string_view inName, std::string_view inKind)
{
    static std::mutex s_mutex;
    // The table is shared and grows below, so the lock is held for the whole check.
    const std::scoped_lock lock(s_mutex);
    static std::map<std::string, Lines> s_known = partsOf(Files::ReadText(ProjectFolder() / "Server/Requests.txt"));
    // An unknown path gets an empty entry here, so its fields are reported like any other new
    // ones.
    Lines& fields = s_known[std::string(inPath)];
    const std::string line = Format("    {}: {}", inName, inKind);
    if (inPath.empty() || inPath.starts_with("/test/") || Contains(fields, line))
        return;
    fields.push_back(line); // told once
    ADD_FAILURE() << "Installed games don't send this. If it is meant, these lines belong into Server/Requests.txt:\n"
                  << inPath << '\n'
                  << line;
}
// The comma lets the hook be set while globals are initialised, before main starts any test; the
// value true only gives the constant something to hold.
[[maybe_unused]] const bool IS_WATCHING = (Form::SetOnAsked(checkField), true);

// The other way round, whatever tests have run: a path that is gone, or a field that no source names any more.
TEST(Contract, GamesAreAskedForNothingThatNobodyReads)
{
    const std::string contract = Files::ReadText(ProjectFolder() / "Server/Contract.txt");
    std::string sources;
    for (const auto& file : std::filesystem::recursive_directory_iterator(ProjectFolder() / "Server")) {
        if (file.path().extension() == ".cpp")
            sources += Files::ReadText(file.path());
    }
    for (const auto& [path, fields] : partsOf(Files::ReadText(ProjectFolder() / "Server/Requests.txt"))) {
        if (path.starts_with('/'))
            EXPECT_TRUE(contract.contains(Format(" {}: ", path)))
                << "Server/Requests.txt names a path that is gone: " << path;
        for (const std::string_view field : fields) {
            // A line such as "    sword_id: kind" gives sword_id, which is then looked for in
            // quotes in the sources.
            const std::string_view name = Strings::Trim(field.substr(0, field.find(':')));
            EXPECT_TRUE(sources.contains(Format("\"{}\"", name)))
                << "Server/Requests.txt names a field that nobody reads: " << path << ' ' << name;
        }
    }
}

// The program itself is asked, since tests have paths and records of their own.
TEST(Contract, NothingThatGamesAndCastlesRelyOnChangesUnseen)
{
    const std::filesystem::path file = ProjectFolder() / "Server/Contract.txt";
    const std::string known = Files::ReadText(file);
    const std::string present = Pack::RunCommand({BuildFolder() / "LocalServer", "--contract"}).output;
    if (present == known)
        return;
    std::map<std::string, Lines> before = partsOf(known), now = partsOf(present);
    std::string changes;
    for (auto& [head, lines] : now) {
        // For a new head, before[head] makes an empty entry, so all its lines appear with a plus.
        // The loop below isn't misled by that, since such a head is in now as well.
        if (before[head] != lines)
            changes += head + "\n" + without(before[head], lines, "-") + without(lines, before[head], "+");
    }
    for (const auto& [head, lines] : before) {
        if (!now.contains(head))
            changes += head + " is gone\n";
    }
    ADD_FAILURE() << "Games that are installed and castles that are kept know other names:\n\n"
                  << changes << "\nIf that is meant, tell what the server has to speak from now on:\n"
                  << (BuildFolder() / "LocalServer").native() << " --contract >" << file.native();
}

}
}
