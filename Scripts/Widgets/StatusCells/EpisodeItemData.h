#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// One episode in the list of the sorties or the expeditions. The first is the chosen one at the start.
class EpisodeItemData final : public Counted {
public:
    EpisodeItemData(int inEpisodeId, std::string inTitle, Ref<Sprite> inSprite, Ref<Sprite> inSeasonSprite,
                    bool inIsUnlocked, bool inIsLimited, std::string inDescription)
        : EpisodeId(inEpisodeId), EpisodeTitle(std::move(inTitle)), EpisodeSprite(inSprite),
          SeasonSprite(inSeasonSprite), IsUnlocked(inIsUnlocked), IsLimited(inIsLimited), IsSelected(inEpisodeId == 1),
          Description(std::move(inDescription))
    {
    }

    void SetSelection(bool inIsSelected) { IsSelected = inIsSelected; }
    void UpdateEpisodeUnlockStatus(bool inIsUnlocked) { IsUnlocked = inIsUnlocked; }
    void UpdateSeason(bool inIsAvailable)
    {
        if (!inIsAvailable)
            SeasonSprite = nullptr;
    }

    const int EpisodeId;
    const std::string EpisodeTitle;
    const Ref<Sprite> EpisodeSprite;
    Ref<Sprite> SeasonSprite; // may be none
    bool IsUnlocked;
    const bool IsLimited; // has no number
    bool IsSelected;
    const std::string Description;
};

}
