/*
 * Ties each graphic of a sword to its pose and to the file names that go with it. The helpers
 * calculate with the order of SwordGraphic: the card is 0, then each pose takes two values, the
 * full body an odd one and the upper body the even one after it. The four name arrays follow
 * SwordPortraitType, so a new pose needs an entry in both enums and in each array.
 */
#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

enum class FeedDir { Prev, Next };

// The card, then each pose from afar and from near.
enum class SwordGraphic {
    Card,
    NormalFullBody,
    NormalUpperBody,
    BattleFullBody,
    BattleUpperBody,
    InjuryFullBody,
    InjuryUpperBody,
    SeriousFullBody,
    SeriousUpperBody,
    DutyFullBody,
    DutyUpperBody,
    YukataFullBody,
    YukataUpperBody,
};
// Has to list the poses in the order of SwordGraphic, as ToSwordPortraitType casts a calculated
// number to it.
enum class SwordPortraitType { Normal, Battle, Injury, Serious, Duty, Yukata };

struct AlbumConstants {
    static constexpr const char* CREST_FILENAME_IMAGE_S_SUFFIX = "Small.png";
    static constexpr const char* CREST_FILENAME_IMAGE_L_SUFFIX = "Large.png";
    static constexpr const char* SWORDGRAPHIC_FILENAME_UI_PREFAB_CARD = "Album/Prefabs/SwordGraphic/SwordGraphicCard";
    static constexpr const char* SWORDGRAPHIC_FILENAME_UI_PREFAB_PORTRAIT_FULLBODY =
        "Album/Prefabs/SwordGraphic/SwordGraphicPortraitFullBody";
    static constexpr const char* SWORDGRAPHIC_FILENAME_UI_PREFAB_PORTRAIT_FULLBODY_WEBGL =
        "Album/Prefabs/SwordGraphic/SwordGraphicPortraitFullBodyWebGL";
    static constexpr const char* SWORDGRAPHIC_FILENAME_UI_PREFAB_PORTRAIT_UPPERBODY =
        "Album/Prefabs/SwordGraphic/SwordGraphicPortraitUpperBody";
    static constexpr const char* SWORDGRAPHIC_FILENAME_UI_PREFAB_PORTRAIT_UPPERBODY_WEBGL =
        "Album/Prefabs/SwordGraphic/SwordGraphicPortraitUpperBodyWebGL";
    // Of every sword: the picture itself is cut for it.
    static constexpr const char* SWORDGRAPHIC_FILENAME_PREFAB_UPPERBODY_WEBGL = "Album/Prefabs/AlbumBustUpWebGL";

    // The last value is 12, which makes 13 graphics. A pose added at the end has to replace
    // YukataUpperBody here and in the range check below.
    static constexpr int SWORDGRAPHIC_COUNT = int(SwordGraphic::YukataUpperBody) + 1;
    // By SwordPortraitType. Both templates of a pose show the same picture, but in a browser.
    static constexpr std::array SWORDGRAPHIC_FILENAME_IMAGE {"Normal", "Battle", "Injury", "Serious", "Work", "Yukata"};
    static constexpr std::array SWORDGRAPHIC_FILENAME_IMAGE_UPPERBODY {"NormalBustUp",  "BattleBustUp", "InjuryBustUp",
                                                                       "SeriousBustUp", "WorkBustUp",   "YukataBustUp"};
    // The leading number is the SwordGraphic value plus one: NormalFullBody is 1 and has 02,
    // YukataUpperBody is 12 and has 13 in the next array.
    static constexpr std::array SWORDGRAPHIC_FILENAME_PREFAB_FULLBODY {"02_Normal",  "04_Battle", "06_Injury",
                                                                       "08_Serious", "10_Work",   "12_Yukata"};
    static constexpr std::array SWORDGRAPHIC_FILENAME_PREFAB_UPPERBODY {"03_NormalBustUp", "05_BattleBustUp",
                                                                        "07_InjuryBustUp", "09_SeriousBustUp",
                                                                        "11_WorkBustUp",   "13_YukataBustUp"};

    // Sword types count from 1, array places from 0. Nothing is checked: type 0 would give -1.
    static int ToIndex(int inSwordType) { return inSwordType - 1; }
    // False for the card as well, so false alone does not mean an upper body.
    static bool IsFullBody(SwordGraphic inGraphic) { return int(inGraphic) % 2 == 1; }
    static SwordPortraitType ToSwordPortraitType(SwordGraphic inGraphic)
    {
        // Without this check the card would pass for Normal, because (0 - 1) / 2 is cut to 0.
        if (inGraphic <= SwordGraphic::Card || inGraphic > SwordGraphic::YukataUpperBody)
            throw std::logic_error("This graphic is no portrait.");
        // Both graphics of a pose meet in one number: InjuryFullBody is 5 and InjuryUpperBody 6,
        // and 4 / 2 and 5 / 2 both give 2, Injury.
        return SwordPortraitType((int(inGraphic) - 1) / 2);
    }
};

}
