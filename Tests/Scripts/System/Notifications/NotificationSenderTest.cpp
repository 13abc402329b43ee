/*
 * Checks that the sender schedules notices and keeps a list of their ids in a file, from which
 * they can be cancelled later. It also covers sending a batch over several seconds and the names
 * under which pictures are stored.
 */
#include "Scripts/System/Notifications/NotificationSender.h"

#include "Engine/Device/Notifications.h"
#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"

using namespace Morvek;

TEST(NotificationSender, RemembersWhatALaterRunMayTakeBack)
{
    Stage stage;
    NotificationSender::Send(31, 60, "Forged");
    // Sending the same id again must not list it twice.
    NotificationSender::Send(31, 90, "Forged");
    NotificationSender::Send(11, 60, "Repaired");
    EXPECT_EQ(NotificationSender::GetAllNotifyIds(), (std::vector {31, 11}));
    NotificationSender::Cancel(31);
    EXPECT_EQ(NotificationSender::GetAllNotifyIds(), (std::vector {11}));

    // The list is written by hand with an empty entry between two commas. CancelAll has to get
    // past that entry and still clear both schedule and list.
    Files::Write(PersistentFolder::Path() / "LocalPushNotification/NotifyIds", "11,,31,");
    NotificationSender::CancelAll();
    EXPECT_TRUE(Notifications::Scheduled().empty());
    EXPECT_TRUE(NotificationSender::GetAllNotifyIds().empty());
}

TEST(NotificationSender, SendsManyWithPausesAndEndsWhenItIsDisposed)
{
    Stage stage;
    const Task<> sending = NotificationSender::Send({{1, 60, "a"}, {2, 60, "b"}, {3, 60, "c"}}, {}, {});
    // After 4.5 seconds the three notices are scheduled but their ids are not listed yet; that has
    // happened by 6.5 seconds, when the task is done.
    stage.Pass(4.5);
    EXPECT_EQ(Notifications::Scheduled().size(), 3);
    EXPECT_TRUE(NotificationSender::GetAllNotifyIds().empty());
    stage.Pass(2);
    EXPECT_TRUE(sending.IsDone());
    EXPECT_EQ(NotificationSender::GetAllNotifyIds().size(), 3);

    const Task<> disposed = NotificationSender::Send({{4, 60, "d"}, {5, 60, "e"}}, {}, {});
    NotificationSender::Dispose();
    stage.Pass(5);
    // Disposing ends a batch under way as failed, not as done, and its second notice is never
    // scheduled.
    EXPECT_TRUE(disposed.HasFailed());
    EXPECT_FALSE(Notifications::Scheduled().contains(5));
}

TEST(NotificationSender, KeysOfPicturesAreNoPaths)
{
    Stage stage;
    // A key becomes part of a file path, so dots, slashes, blanks, hyphens and the empty key are
    // refused before a file is touched.
    for (const char* key : {"../escaped", "a b", "a-b", ""})
        EXPECT_THROW(NotificationSender::SaveImage(key, BytesView()), std::invalid_argument) << key;
    EXPECT_THROW(NotificationSender::DeleteImage("../NotifyIds"), std::invalid_argument);
    NotificationSender::SaveImage("banner_01", AsBytes("png"));
    EXPECT_EQ(Files::ReadText(NotificationSender::GetAbsoluteImageFilePath("banner_01")), "png");
}
