/*
 * Ties the path of each popup's view to the class that comes with it, so a caller names one entry
 * and gets the popup back under its own type: LocationMonitor passes WARNING to the popup
 * manager's Create and receives a WalkWarningPopup. The entries are compile-time constants and
 * load nothing themselves; the full path is put together when Path is called.
 */
#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// A bare declaration is enough, since Info uses its T as a mere tag; whoever opens a popup needs
// that popup's own header.
class AchievementChallengeMissionPopup;
class AchievementWalkWeeklyMissionPopup;
class IWalkServicePopup;
class LookBackPopup;
class PinConfirmPopup;
class PinRewardPopup;
class StampGetPopup;
class TitleDetailPopup;
class TitleGetPopup;
class WalkCommonPopup;
class WalkHatchResultPopup;
class WalkItemUsePopup;
class WalkWarningPopup;

std::string WalkPopupPath(std::string_view inRelativePath);

// Every popup of the walk.
struct WalkPopupInfo {
    // Which view a popup of the class T is made from.
    template<class T>
    struct Info {
        const char* RelativePath; // within the scene's own folder
        std::string Path() const { return WalkPopupPath(RelativePath); }
    };

    static constexpr Info<WalkCommonPopup> COMMON {"Common/CommonPopup/WalkCommonPopup"};
    // Secretary, mission and attribution share one interface, so the compiler won't notice when
    // they are mixed up; the path alone tells them apart.
    static constexpr Info<IWalkServicePopup> SECRETARY {"Secretary/WalkSecretaryPopup"};
    static constexpr Info<IWalkServicePopup> MISSION {"Mission/WalkMissionPopup"};
    static constexpr Info<AchievementChallengeMissionPopup> ACHIEVEMENT_WALK_CHALLENGE_MISSION {
        "Mission/AchievementChallengeMissionPopup"};
    static constexpr Info<AchievementWalkWeeklyMissionPopup> ACHIEVEMENT_WALK_WEEKLY_MISSION {
        "Mission/AchievementWalkWeeklyMissionPopup"};
    static constexpr Info<PinConfirmPopup> PIN_CONFIRM {"Pin/PinConfirmPopup"};
    static constexpr Info<WalkItemUsePopup> ITEM_USE {"Common/ItemUsePopup/WalkItemUsePopup"};
    static constexpr Info<WalkWarningPopup> WARNING {"Common/WarningPopup/WalkWarningPopup"};
    static constexpr Info<PinRewardPopup> PIN_REWARD {"Pin/PinRewardPopup"};
    static constexpr Info<TitleGetPopup> TITLE_GET {"Title/TitleGetPopup"};
    static constexpr Info<TitleDetailPopup> TITLE_DETAIL {"Title/TitleDetailPopup"};
    static constexpr Info<StampGetPopup> STAMP_GET {"Title/StampGetPopup"};
    static constexpr Info<LookBackPopup> LOOK_BACK {"Pin/LookBackPopup"};
    static constexpr Info<IWalkServicePopup> ATTRIBUTION {"Attribution/WalkAttributionPopup"};
    static constexpr Info<WalkHatchResultPopup> SPARROW_HATCH_RESULT {"Sparrow/WalkHatchResultPopup"};
};

}
