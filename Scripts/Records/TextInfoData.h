/*
 * Numbers the moments at which the fox speaks, in one enum for maps and battles and in another for
 * screens. Most names just count on from the one before, so a name put in the middle would shift
 * all that follow.
 */
#pragma once

namespace Morvek {

// When the fox speaks, as the server's records number it.
struct TextInfoData {
    // On a map and in a battle.
    enum class FoxSituation {
        // Counting from 1 without a gap makes the last name 29.
        Sally = 1,
        AfterForward,
        BattleResultTelopAfter,
        BattleResult,
        BattleLoseResult,
        TagEnemyAppear,
        FirstSetTrap,
        TagEnemyBattleWin,
        SquareEventNonBattle,
        ResearchEventCleared,
        OsakaAfterBattle,
        BattleEndedReturnMap,
        BattleEndedReturnMapAdvAfter,
        ReturnPoint,
        KumamotoYaguraEnemy1,
        KumamotoYaguraEnemy2,
        EventReturn,
        KofuShellfire,
        KofuOpenQuestMapPath,
        KofuStageExplanation,
        KofuStageDefeatCannon,
        KoikoiRareCardKoikoiAfter,
        KoikoiCompleteHandResult,
        BattleResultReturnHome,
        DefensiveBattleResult,
        DefensiveBattleSupport,
        DefensiveBattleCompanion,
        DefensiveBattleLargeEnemyAppearance,
        DefensiveBattleResultBlackOut,
    };

    // On a screen.
    enum class FoxGuideSituation {
        EventTop = 1,
        TreasureBoxTop = 2,
        // 3 and 4 are left out, and counting goes on from 5: HomeLogin is 6 and RaidShowTips 12.
        // DefensiveBattleSupport is 9 here but 26 in FoxSituation.
        EventNotClear = 5,
        HomeLogin,
        AlloutWaterBattle,
        AlloutSpecialStage,
        DefensiveBattleSupport,
        RaidMainScene,
        RaidReturnHome,
        RaidShowTips,
    };
};

}
