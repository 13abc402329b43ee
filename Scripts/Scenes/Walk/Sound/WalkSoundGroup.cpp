/*
 * Lists which sounds belong to which group and turns a group's entries into asset paths.
 */
#include "Scripts/Scenes/Walk/Sound/WalkSoundGroup.h"

#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

// Path i belongs to entry i, and WalkSoundPlayer pairs clips with sound types by that position.
// The entry "walk_select" is passed on as "Sounds/SE/Walk/walk_select" for the final path.
std::vector<std::string> WalkSoundGroup::AssetPaths() const
{
    std::vector<std::string> paths;
    for (const SoundEntry& entry : m_entries)
        paths.push_back(AssetPathUtil::GetSEWavPath(Format("Sounds/SE/Walk/{}", entry.Path)));
    return paths;
}

std::vector<WalkSoundGroup> MakeWalkSoundGroups()
{
    using enum WalkSeType;
    // The order must follow WalkSoundGroupType, because the player uses the type as an index:
    // TopSparrow is 3 and finds the fourth group. Each WalkSeType stands in exactly one group, so
    // unloading a group takes no sound from another.
    return {{WalkSoundGroupType::Common,
             {{Select, "walk_select"},
              {Decision, "walk_decision"},
              {CancelOrClose, "walk_cancel_or_close"},
              {RewardPopupJingle, "walk_reward_popup_jingle"}}},
            {WalkSoundGroupType::PinAction,
             {{PinLightCircle, "walk_pin_light_circle"},
              {PinLightLine, "walk_pin_light_line"},
              {PinLightGather, "walk_pin_light_gather"},
              {PinSproutAppear, "walk_pin_sprout_appear"},
              {PinSproutComeLoose, "walk_pin_sprout_come_loose"},
              {PinSproutBecomeLight, "walk_pin_sprout_become_light"}}},
            {WalkSoundGroupType::SparrowPinAction,
             {{PinSparrowFlyStart, "walk_pin_sparrow_fly_start"}, {PinSparrowFlying, "walk_pin_sparrow_flying"}}},
            {WalkSoundGroupType::TopSparrow,
             {{EggSparrowEggReturn, "walk_pin_sparrow_egg_return"},
              {EggPressing, "walk_egg_pressing"},
              {EggRehatchable, "walk_egg_rehatchable"},
              {EggSparrowJumpLanding, "walk_egg_sparrow_jump_landing"}}}};
}

}
