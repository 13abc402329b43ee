/*
 * Registers a reader for assets of the kind "raidsettings" and makes canvas-group fades, each
 * taking its length in seconds and its ease from one TweenSetting.
 */
#include "Scripts/Events/Raid/QuestTopRaid/Lines/RaidQuestTopUISettings.h"

#include "Engine/UI/CanvasGroup.h"
#include "Engine/Views/DataFile.h"

namespace Morvek {

namespace {
[[maybe_unused]] const bool s_isRegistered =
    AssetKinds::Register("raidsettings", ReadDataAsset<RaidQuestTopUISettings>);
}

Shared<Tween> RaidQuestTopUISettings::CreateFadeTween(CanvasGroup& inCanvasGroup, const TweenSetting& inSettings,
                                                      float inEndValue)
{
    const Shared<Tween> fade = Tweens::Fade(inCanvasGroup, inEndValue, inSettings.Value);
    fade->SetEase(inSettings.Ease);
    return fade;
}

}
