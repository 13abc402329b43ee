/*
 * Leaves the boot scene with three creation times against one fixed server time, and checks that
 * only the later one raises the error popup.
 */
#include "Scripts/Scenes/Boot/BootScene.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Common/Platform/AbstractPlatform.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

TEST(BootScene, OnlyAPlayerFromTheFutureIsAMistake)
{
    setenv("TZ", "Pacific/Auckland", 1); // where it is later than on the server
    tzset();
    GameStage stage;
    stage.Await(Localization::ChangeLanguage("English"));
    auto& boot = GameObject::Create("Boot").AddComponent<BootScene>();
    PlayerData::Current().ServerTime = *ParseDateTime("2026-03-07 12:00:00");
    // The map goes through its keys in sorted order, so the time an hour past noon comes last and
    // its popup can't still be showing for the two that must pass.
    for (const auto& [created, isMistake] :
         std::map<std::string, bool> {{"", false}, {"2026-03-07 11:00:00", false}, {"2026-03-07 13:00:00", true}}) {
        PlayerData::Current().createdPlayer = created;
        stage.Await(boot.MorvekSceneExit({}));
        EXPECT_EQ(stage.Manager().ErrorPopup().IsActive(), isMistake) << created;
    }
    setenv("TZ", "UTC", 1);
    tzset();
}

}
}
