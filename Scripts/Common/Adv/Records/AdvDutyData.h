#pragma once

#include "Scripts/Common/Adv/Records/AdvBaseData.h"
#include "Scripts/Records/Castle/DutyApi.h"

namespace Morvek {

// Two swords talk as their duty begins, which ends in the dark, or report on it and bring what they have found.
struct AdvDutyData final : AdvBaseData {
    using RTalk = ControllerDutyTalk::RTalk;

    AdvDutyData(int inType, const RTalk& inTalk, Action inOnCompleteAction = {}, Action inOnPreAction = {})
        : AdvBaseData(std::move(inOnCompleteAction), std::move(inOnPreAction)), Type(inType),
          LeftSword(*inTalk.swords->left), RightSword(*inTalk.swords->right), SerifList(inTalk.serifs)
    {
    }
    explicit AdvDutyData(const DutyStartApi& inApi, Action inOnCompleteAction = {}, Action inOnPreAction = {})
        : AdvDutyData(inApi.type, *inApi.talk, std::move(inOnCompleteAction), std::move(inOnPreAction))
    {
        IsStart = true;
    }
    explicit AdvDutyData(const Morvek::DutyCompleteApi& inApi, Action inOnCompleteAction = {},
                         Action inOnPreAction = {})
        : AdvDutyData(inApi.type, *inApi.talk, std::move(inOnCompleteAction), std::move(inOnPreAction))
    {
        DutyCompleteApi = inApi;
    }
    const ComponentType& SceneType() const override;

    bool IsSpecial() const { return !SerifList.empty(); }

    const int Type; // 1 horses, 2 the field, 3 drills
    const RTalk::RSword::RLeftOrRight LeftSword, RightSword;
    const std::vector<RTalk::RSerif> SerifList; // none: each says its usual line
    bool IsStart = false;
    Morvek::DutyCompleteApi DutyCompleteApi; // of a report
};

}
