#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// What differs by language or platform beyond texts and pictures. Each call asks anew.
class MorvekSpecifics {
public:
    static bool IsFormationDetailsWebGLStyle();
    static bool IsFormationDetailsSpStyle();
    static bool CanUsePurchaceAgeConfirmUI();
    static bool IsMissionOrShopStampTwoRows();
    static bool HasWalkTab(); // among the categories of goods and of belongings
    static bool IsDutySeasonItemHorizontalSpacing();
    static float DutyFertilizeIconSpacing();
    static bool IsPortraitNameSettings();
    static float TextExtraScrollRoom(); // added to the height of long texts that scroll
    // English names of episodes are cut down to their last word.
    static std::string TextCutOutMemoryOf(std::string_view inEpisodeName);
    static bool IsSecretaryMusicAvailable();
    static bool IsBattleSubtitleAvailable();
    static bool IsLoadingOpSubtitleAvailable();
    static bool IsPortraitClockJapaneseStyle();
    static bool IsFormationPresetJapaneseStyle();
    static bool IsAlbumRecollectionJapaneseStyle();
    static bool CanBlockMessage();
    static bool IsRegisterMorvekJapaneseStyle();
    static bool IsQuestmapResourceIconJapaneseStyle();
    static bool IsAlbumRecollectionTitleJapaneseStyle();
    static bool IsPrivacyPolicyUnAvailable();
};

}
