#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Type.h"
#include "Engine/Text/FontMaterial.h"
#include "Scripts/Events/Raid/QuestTopRaid/Lines/TweenSetting.h"

namespace Engine {
class CanvasGroup;
}

namespace Morvek {

// How the raid's lines, squads and header come and go, and the colours of a line. An asset: the ".raidsettings" file
// beside the screen's views.
class RaidQuestTopUISettings final : public Object {
public:
    struct ColorSettings {
        Color circleColor, gradationColor, bossFrameColor;
        Ref<FontMaterial> textMaterial; // of the line's name

        RECORD(ColorSettings, circleColor, gradationColor, bossFrameColor, textMaterial)
    };
    struct DefenseLineButtonTweenSettings {
        TweenSetting fadeIn, fadeOut, moveUpDown, bossGlowFade;
        float fadeInDelay = 0; // seconds for each place

        RECORD(DefenseLineButtonTweenSettings, fadeIn, fadeOut, moveUpDown, bossGlowFade, fadeInDelay)
    };
    struct HeaderTweenSettings {
        TweenSetting fadeIn, fadeOut;

        RECORD(HeaderTweenSettings, fadeIn, fadeOut)
    };
    struct EnemySquadButtonTweenSettings {
        TweenSetting fadeIn, fadeOut;
        float fadeInDelay = 0;

        RECORD(EnemySquadButtonTweenSettings, fadeIn, fadeOut, fadeInDelay)
    };
    struct Lists {
        std::vector<ColorSettings> defenseLineColorSettings; // of each status but None
        DefenseLineButtonTweenSettings defenseLineButtonSettings;
        HeaderTweenSettings headerSettings;
        EnemySquadButtonTweenSettings enemySquadButtonSettings;

        RECORD(Lists, defenseLineColorSettings, defenseLineButtonSettings, headerSettings, enemySquadButtonSettings)
    };

    explicit RaidQuestTopUISettings(Lists inLists) : settings(std::move(inLists)) { }
    const Lists settings;

    static Shared<Tween> CreateFadeTween(CanvasGroup& inCanvasGroup, const TweenSetting& inSettings, float inEndValue);
};

}
