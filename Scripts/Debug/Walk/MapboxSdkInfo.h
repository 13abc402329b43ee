#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Walk/WalkMapbox/Stats/MapboxStats.h"

namespace Engine {
class Button;
}

namespace Morvek {

class MorvekDropdown;
class MorvekText;

// How often the map has asked for its tiles, today or on an earlier day.
class MapboxSdkInfo final : public Component {
    COMPONENT(MapboxSdkInfo, Component)
protected:
    void awake() override;
    void onEnable() override { listDates(); }
    void update() override;

private:
    void listDates();
    void choose(int inIndex); // 0: today

    Ref<MorvekDropdown> m_statsListDropdown;
    Ref<Button> m_resetCurrentStatsButton;
    Ref<Button> m_deleteAllStatsButton;
    Ref<MorvekText> m_statsText;
    std::vector<Date> m_statsDateList; // the newest first
    std::optional<MapboxDailyStats> m_selectingStats;
};

// What the file cache holds isn't measured yet.
class FileCacheInfo final : public Component {
    COMPONENT(FileCacheInfo, Component)
protected:
    void update() override;

private:
    Ref<MorvekText> m_cacheFileCountText;
    Ref<MorvekText> m_cacheFileSizeText;
    Ref<MorvekText> m_semaphoreCountText;
};

}
