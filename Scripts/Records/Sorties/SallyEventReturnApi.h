/*
 * Describes the replies to leaving an event map: SallyEventReturnApi for going home and
 * SallyEventInterruptApi for breaking off. Going home mostly yields a settle_up for the kind of
 * event, while the research kinds bring only a voice. Kinds with the same content share one type
 * through aliases, and the interrupt reply borrows its type from the return reply, so a change to
 * RResearch here reaches eight fields in the two.
 */
#pragma once

#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/ControllerAllout.h"
#include "Scripts/Records/Sorties/ControllerFreesearch.h"
#include "Scripts/Records/Sorties/ControllerHanabi.h"
#include "Scripts/Records/Sorties/ControllerKoikoi.h"
#include "Scripts/Records/Sorties/ControllerResearch.h"

namespace Morvek {

// /sally/eventreturn
struct SallyEventReturnApi {
    struct RAllOut {
        Maybe<ControllerAllout::RSettleUp> settle_up;

        RECORD(RAllOut, settle_up)
    };

    struct RDefensiveBattle {
        struct RSettleUp {
            struct RScore {
                // One line of the score sheet. The ten aliases below are this same type under
                // other names: a field added here appears in all eleven lines, and the compiler
                // won't notice when one line is passed for another.
                struct RKill {
                    int exp = 0; // points of this line
                    int high_score = 0;
                    bool is_high_score = false;

                    RECORD(RKill, exp, high_score, is_high_score)
                };

                using RDamageDealt = RKill;
                using RDamageTaken = RKill;
                using RExecute = RKill;
                using RCritical = RKill;
                using RSerious = RKill;
                using RDouble = RKill;
                using RSupport = RKill;
                using RCompanion = RKill;
                using RRestTurn = RKill;
                using RTotal = RKill;

                Maybe<RKill> kill;
                Maybe<RDamageDealt> damage_dealt;
                Maybe<RDamageTaken> damage_taken;
                Maybe<RExecute> execute;
                Maybe<RCritical> critical;
                Maybe<RSerious> serious;
                // The underscore is needed because double is a keyword. RECORD has to use the same
                // name.
                Maybe<RDouble> double_;
                Maybe<RSupport> support;
                Maybe<RCompanion> companion;
                Maybe<RRestTurn> rest_turn;
                Maybe<RTotal> total;

                RECORD(RScore, kill, damage_dealt, damage_taken, execute, critical, serious, double_, support,
                       companion, rest_turn, total)
            };

            Maybe<BattleBattleApi::RResult::RPlayer> player;
            int gauge = 0;
            // The braces give the rank a defined first value, so it can be read even if nothing
            // was filled in.
            BattleData::Rank rank {};
            Maybe<RScore> score;

            RECORD(RSettleUp, player, gauge, rank, score)
        };

        Maybe<RSettleUp> settle_up;
        std::vector<RInfoForSituation> info;

        RECORD(RDefensiveBattle, settle_up, info)
    };

    struct RFreesearch {
        Maybe<ControllerFreesearch::RSettleUp> settle_up;

        RECORD(RFreesearch, settle_up)
    };

    struct RHanabi {
        Maybe<ControllerHanabi::RSettleUp> settle_up;
        std::vector<RInfoForSituation> info;

        RECORD(RHanabi, settle_up, info)
    };

    struct RKoikoi {
        Maybe<ControllerKoikoi::RSettleUp> settle_up;

        RECORD(RKoikoi, settle_up)
    };

    // The settlement is the type used by the battle reply, so the same code can show it after a
    // battle and after going home.
    struct RSetsubun {
        using RSettleUp = BattleBattleApi::RSetsubun::RSettleUp;

        Maybe<RSettleUp> settle_up;

        RECORD(RSetsubun, settle_up)
    };

    struct RResearch {
        Maybe<ControllerResearch::RCutInVoice> cutin_voice;

        RECORD(RResearch, cutin_voice)
    };

    struct RGimmick {
        Maybe<ControllerTreasure::RSettleUp> settle_up;

        RECORD(RGimmick, settle_up)
    };

    using RKofu = RResearch;
    using RTosa = RResearch;
    using RTempoEdo = RResearch;

    Maybe<RGimmick> gimmick;
    Maybe<RAllOut> allout;
    Maybe<RFreesearch> freesearch;
    Maybe<RSetsubun> setsubun;
    Maybe<RHanabi> hanabi;
    Maybe<RKoikoi> koikoi;
    // This field and raid have the same type, so the part alone doesn't tell which battle it
    // belongs to; keep that knowledge when handing it on.
    Maybe<RDefensiveBattle> kunren;
    Maybe<RDefensiveBattle> raid;
    Maybe<RResearch> research;
    Maybe<RKofu> kofu;
    Maybe<RTosa> tosa;
    Maybe<RTempoEdo> tempoedo;

    RECORD(SallyEventReturnApi, gimmick, allout, freesearch, setsubun, hanabi, koikoi, kunren, raid, research, kofu,
           tosa, tempoedo)
};

// /sally/eventinterrupt
struct SallyEventInterruptApi {
    using RResearch = SallyEventReturnApi::RResearch;
    using RKofu = RResearch;
    using RTosa = RResearch;
    using RTempoEdo = RResearch;

    // All four parts have the same type, and only the field that is filled tells the event. Test
    // each of them, and pass on which one it was together with the voice.
    Maybe<RResearch> research;
    Maybe<RKofu> kofu;
    Maybe<RTosa> tosa;
    Maybe<RTempoEdo> tempoedo;

    RECORD(SallyEventInterruptApi, research, kofu, tosa, tempoedo)
};

}
