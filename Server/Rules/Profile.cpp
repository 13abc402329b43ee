/*
 * Answers from the saved Profile and Progress how far a player has come. The tutorial step can
 * rise but not fall, and cleared maps are added once. Which maps are open isn't saved: it follows
 * from the cleared ones and the order of FieldMaster's rows.
 */
#include "Server/Rules/Profile.h"

#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Sorties/Eras.h"

namespace LocalServer {

bool HasReached(const Player& inPlayer, TutorialStep inStep) { return inPlayer.Get<Profile>().tutorial >= int(inStep); }

int Reach(Player& ioPlayer, TutorialStep inStep)
{
    int& step = ioPlayer.Get<Profile>().tutorial;
    return step = std::max(step, int(inStep));
}

// Wherever such a text is shown, it could be taken for the tags of a styled one, or break its line.
bool IsForbiddenText(std::string_view inText)
{
    // Printable text is what Printable leaves unchanged.
    return inText.find_first_of("<>") != std::string_view::npos || Printable(inText) != inText;
}

bool IsMapCleared(const Player& inPlayer, int inEpisodeId, int inFieldId)
{
    return Contains(inPlayer.Get<Progress>().cleared_maps, MapKey(inEpisodeId, inFieldId));
}

bool IsMapOpen(const Player& inPlayer, int inEpisodeId, int inFieldId)
{
    // True at first, so the first row is open. After that it tells whether the row just passed is
    // cleared; earlier rows don't count. A map without a row is not open.
    bool isWayClear = true;
    for (const FieldMaster& map : Tables::All<FieldMaster>()) {
        if (map.EpisodeId == inEpisodeId && map.FieldId == inFieldId)
            return isWayClear;
        isWayClear = IsMapCleared(inPlayer, map.EpisodeId, map.FieldId);
    }
    return false;
}

bool IsBeginner(const Player& inPlayer) { return !IsMapOpen(inPlayer, 2, 1); }

bool ClearMap(Player& ioPlayer, int inEpisodeId, int inFieldId)
{
    return AddOnce(ioPlayer.Get<Progress>().cleared_maps, MapKey(inEpisodeId, inFieldId));
}

}
