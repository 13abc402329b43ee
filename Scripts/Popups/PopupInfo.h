#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Where a popup's template lies, and how it behaves.
struct AbstractPopupInfo {
    // The folder that a path counts from. Some depend on the scene or the event that is running.
    enum class Folder {
        Popup,
        Common,
        TutorialPopup,
        BattleEffects,
        Scene,
        PortraitScene,
        EventCommon,
        EventCommonByScene,
        MajorEventCommon,
        MajorEvent,
    };

    const char* Group;
    Folder PathFolder;
    const char* RelativePath;
    bool IsModal = true;
    bool MustBeCloseByClickingBehind = true;
    bool IsEnabledPrefabCaching = true;

    // The folder is fixed for the whole run when the first popup of the group is opened: popups of a scene must first
    // be opened from within it.
    std::string AssetPath() const;
};

// The same, with the class of the popup that the template holds.
template<class TPopup>
struct IPopupInfo : AbstractPopupInfo { };

}
