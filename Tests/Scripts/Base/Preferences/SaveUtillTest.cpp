/*
 * Checks that values put into SaveUtill come back as the reader asks for them, and that a process
 * killed while saving never leaves a half-written state. The second test forks a writer that saves
 * one number under three keys, kills it, and lets the next round read the same folder through a
 * new Stage.
 */
#include "Scripts/Base/Preferences/SaveUtill.h"

#include "Engine/Stage.h"
#include "Engine/Storage/PersistentFolder.h"

#include <sys/wait.h>
#include <unistd.h>

namespace Morvek {
namespace {

TEST(SaveUtill, ReadsWhatWasStored)
{
    Stage stage;
    EXPECT_TRUE(SaveUtill::GetBoolean("flag", true));
    SaveUtill::SetBoolean("flag", false);
    EXPECT_FALSE(SaveUtill::GetBoolean("flag", true));
    SaveUtill::SetInt("flag", 5);
    EXPECT_TRUE(SaveUtill::GetBoolean("flag", false));
    SaveUtill::AddInt("Accounting", 480, 0);
    SaveUtill::AddInt("Accounting", 480, 0);
    // The default 0 counts only for the first call: 0 + 480 + 480 = 960.
    EXPECT_EQ(SaveUtill::GetInt("Accounting", 0), 960);
    SaveUtill::SetString("text", "true");
    // The text "true" does not read as true here, and the default is not used because a text is
    // stored.
    EXPECT_FALSE(SaveUtill::GetBooleanWithString("text", true));
}

TEST(SaveUtill, SurvivesAKillInTheMiddleOfAWrite)
{
    const auto folder = std::filesystem::temp_directory_path() / Format("save-test-{}", int64_t(getpid()));
    const auto write = [](int number) {
        SaveUtill::SetInt("first", number);
        // The long middle part stretches the write, so that a kill is likelier to land inside it.
        SaveUtill::SetString("middle", std::to_string(number) + std::string(100'000, 'x'));
        SaveUtill::SetInt("sum", number);
        SaveUtill::SaveNow();
    };
    int reached = 0;
    for (int round = 0; round < 20; ++round) {
        Stage stage;
        PersistentFolder::Set(folder);
        const int first = SaveUtill::GetInt("first", 0);
        EXPECT_GE(first, reached);
        EXPECT_EQ(SaveUtill::GetInt("sum", 0), first);
        // In the first round nothing is saved yet, so the default "0x" matches 0 + "x".
        EXPECT_TRUE(SaveUtill::GetString("middle", "0x").starts_with(std::to_string(first) + "x"));
        reached = first;

        int wrote[2];
        ASSERT_EQ(pipe(wrote), 0);
        const pid_t player = fork();
        if (player == 0) {
            write(first + 1);
            close(wrote[0]);
            close(wrote[1]); // now it may come
            for (int i = first + 2;; ++i)
                write(i);
        }
        // The parent must close its own writing end first, or the read below would never see the
        // end of the pipe. That end comes once the child has saved first + 1.
        close(wrote[1]);
        char none;
        EXPECT_EQ(read(wrote[0], &none, 1), 0);
        close(wrote[0]);
        // The pause grows from 0 to 19 ms, so the kills fall at different points of a write.
        std::this_thread::sleep_for(std::chrono::milliseconds(round));
        kill(player, SIGKILL);
        // The writer must be gone before the next round opens the folder.
        waitpid(player, nullptr, 0);
    }
    // Round 0 reads 0 and each later round at least one more, so round 19 reads 19 or higher.
    EXPECT_GE(reached, 19);
    std::filesystem::remove_all(folder);
}

}
}
