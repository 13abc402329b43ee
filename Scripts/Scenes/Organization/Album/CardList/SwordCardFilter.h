#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Scenes/Organization/Album/Data/AlbumData.h"

namespace Morvek {

// Lets the player choose the types and forms of sword that a list of cards shows, in one of the SwordCardSortPopups.
// The new filter flags; none when nothing was changed.
Task<std::optional<int>> ChooseSwordCardFilter(IPopupInfo<SwordCardSortPopup> inPopup, int inFlags,
                                               AlbumData::Order inOrder, CancellationToken inToken);

}
