#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Who speaks: up to 10 the fox, above the black fox.
enum class GuideType {
    PellamiroNeedRecord = 1,
    DescriptivePart = 2,
    PellamiroNoNeedRecord = 3,
    PellamiroNoUpdateRecord = 4,
    varkosiNeedRecord = 11,
    varkosiNoNeedRecord = 13,
    VarkosiNoUpdateRecord = 14,
};

// The screen that a guide belongs to, 0 to 31; those without a name here are compared by no code.
enum class GuideCategory {
    None = 0,
    QuestTopAonohara = 7,
    ExchangeWalk = 29,
    ExchangeLimitTime = 30,
    BattleResult = 31,
};

struct RGuide {
    int guide_no = 0;
    GuideType type {};
    GuideCategory category {};
    std::vector<std::string> file_name;

    RECORD(RGuide, guide_no, type, category, file_name)
};

struct RInfoForGuide {
    int type = 0;
    int situation = 0;
    std::vector<std::string> file_name;
    int guide_flg = 0; // sent back when the messages were seen

    RECORD(RInfoForGuide, type, situation, file_name, guide_flg)
};

struct RInfoForSituation {
    int type = 0;
    int situation = 0;
    std::vector<std::string> file_name;

    RECORD(RInfoForSituation, type, situation, file_name)
};

}
