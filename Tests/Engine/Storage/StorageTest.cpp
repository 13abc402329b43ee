/*
 * Checks that what is stored survives: a file written over another is either the old one or the
 * new one, whole, even on a full disk or when the writing process is killed, and preferences come
 * back in a later game or from a damaged file. For the later game, two Stages run one after the
 * other on the same OwnFolder.
 */
#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Engine/Storage/Preferences.h"

#include <csignal>
#include <sys/wait.h>

namespace Engine {
namespace {

// A folder that outlives a game, so that the next one finds it.
struct OwnFolder {
    OwnFolder() { std::filesystem::remove_all(path); }
    ~OwnFolder() { std::filesystem::remove_all(path); }
    // Named after the process, so that test runs side by side don't clear each other's folder.
    std::filesystem::path path = std::filesystem::temp_directory_path() / Format("storage-test-{}", int64_t(getpid()));
};

TEST(Files, ReplacesAWholeFileOrNothing)
{
    Stage stage;
    const auto path = PersistentFolder::Path() / "a/b/file";
    Files::Write(path, "old");
    Files::Write(path, "new");
    EXPECT_EQ(Files::ReadText(path), "new");
    EXPECT_EQ(Files::List(path.parent_path()), std::vector {path});

    // The temporary file can't be written: the old one stays.
    std::filesystem::create_directory(path.native() + ".tmp");
    EXPECT_THROW(Files::Write(path, "newer"), FileError);
    EXPECT_EQ(Files::ReadText(path), "new");

    // So does a full disk, and what was begun gives its room back.
    std::filesystem::create_symlink("/dev/full", path.native() + ".tmp");
    try {
        Files::Write(path, "newest");
        FAIL();
    } catch (const FileError& failure) {
        EXPECT_TRUE(failure.IsStorageFull());
    }
    EXPECT_EQ(Files::ReadText(path), "new");
    EXPECT_EQ(Files::List(path.parent_path()), std::vector {path});
    Files::Delete(path);
    // Deleting a file that is gone is no error, while reading it is one.
    Files::Delete(path);
    try {
        Files::Read(path);
        FAIL();
    } catch (const FileError& failure) {
        EXPECT_TRUE(failure.IsMissing());
    }
}

TEST(Files, AKillLeavesTheOldFileOrTheNewOne)
{
    Stage stage;
    const auto path = PersistentFolder::Path() / "file";
    // Different in length and letter, so a part or a mixture would match neither.
    const std::string contents[] = {std::string(300'000, 'a'), std::string(200'000, 'b')};
    Files::Write(path, contents[0]);
    for (int i = 0; i < 20; ++i) {
        const pid_t writer = fork();
        if (writer == 0) {
            // The loop has no end, so the child writes until it is killed; turn 1 writes the b's,
            // as the file already holds the a's.
            for (size_t turn = 1;; ++turn)
                Files::Write(path, contents[turn % 2]);
        }
        // From 0 to 28.5 milliseconds, so that the kills fall on different moments of a write.
        std::this_thread::sleep_for(std::chrono::microseconds(1500 * i));
        kill(writer, SIGKILL);
        waitpid(writer, nullptr, 0);
        const std::string found = Files::ReadText(path);
        ASSERT_TRUE(found == contents[0] || found == contents[1]) << found.size() << " bytes";
    }
}

TEST(Preferences, OutliveTheGame)
{
    const OwnFolder folder;
    {
        Stage stage;
        PersistentFolder::Set(folder.path);
        Preferences::SetInt("Battle:BattleSpeed", -3);
        Preferences::SetFloat("MUSIC", 0.33f);
        // Tabs and line breaks part the fields and lines of the file, so they have to survive
        // inside names and values.
        Preferences::SetString("tab\t and\nline\\", "a\tb\\n\nc");
        Preferences::SetInt("gone", 1);
        Preferences::Delete("gone");
    }
    Stage stage;
    PersistentFolder::Set(folder.path);
    EXPECT_EQ(Preferences::GetInt("Battle:BattleSpeed"), -3);
    EXPECT_EQ(Preferences::GetFloat("MUSIC"), 0.33f);
    EXPECT_EQ(Preferences::GetString("tab\t and\nline\\"), "a\tb\\n\nc");
    EXPECT_FALSE(Preferences::Has("gone"));
    // Stored as a float, so asking for text gives the default.
    EXPECT_EQ(Preferences::GetString("MUSIC", "other kind"), "other kind");
}

TEST(Preferences, KeepWhatIsReadableInADamagedFile)
{
    Stage stage;
    Files::Write(PersistentFolder::Path() / "Preferences.txt", "int\tgood\t5\nint\tbad\t5x\n<html>\nte");
    EXPECT_EQ(Preferences::GetInt("good"), 5);
    EXPECT_FALSE(Preferences::Has("bad"));
    stage.Frame();
    // Three lines are unreadable, yet they make one report.
    EXPECT_EQ(stage.TakeReports().size(), 1u);
}

}
}
