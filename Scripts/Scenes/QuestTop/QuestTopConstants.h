#pragma once

namespace Morvek {

struct QuestTopConstants {
    static constexpr int ENTER_FIRST_EPISODE_ID = 1;
    static constexpr const char* PARALLEL_PAST_QUEST_TOP = "ParallelPastQuestTop"; // the key of that mode's music

    // In seconds: the pauses of the change of mode and of the special story, and the fade around a story.
    static constexpr float PARALLELPAST_TUTORIAL_CHANGE_WAIT_TIME = 0.3f;
    static constexpr float PARALLEL_PAST_TUTORIAL_WAIT_TIME = 1.5f;
    static constexpr float PARALLEL_PAST_ADV_WAIT_TIME = 0.5f;
};

}
