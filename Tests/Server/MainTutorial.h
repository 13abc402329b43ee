/*
 * Lists, as plain data, the requests that lead a new player through the tutorial, so that tests
 * can send them one after another. Each entry carries the path, the fields, the progress expected
 * afterwards and the keys its reply must hold. The order is binding, because later entries name
 * things that earlier ones have brought.
 */
#pragma once

#include "Server/Net/Request.h"

namespace LocalServer {

struct TutorialRequest {
    // Doesn't rise with each request: setting forward and coming home leave it at 6 and 7.
    int progress; // afterwards
    std::string path;
    Request::Values fields;
    // Left empty where no key of the reply is asked for, as after the two names.
    std::vector<const char*> needed; // what the game reads of the reply
};

// What the game sends for a new player, from the first name to the summary.
inline std::vector<TutorialRequest> MainTutorial(int inFirstSwordId)
{
    // Swords and soldiers share one count, so these hold for a fresh player alone. A step that
    // brought something new before the forging would shift the last one.
    const std::string leader = "1", soldiers = "2", forged = "3"; // serial ids count in the order of their coming
    // clang-format off
    return {
        {1, "/tutorial/editname", {{"user_name", "Haru"}}},
        {2, "/tutorial/editcastlename", {{"castle_name", "Hanamori"}}},
        {3, "/tutorial/sword", {{"sword_id", std::to_string(inFirstSwordId)}}, {"secretary", "secretary_serial_id"}},
        {4, "/tutorial/forge", {{"slot_no", "1"}, {"charcoal", "50"}, {"steel", "50"}, {"coolant", "50"}, {"file", "50"}},
         {"slot_no", "finished_at", "resource"}},
        {5, "/tutorial/forgefinish", {{"slot_no", "1"}},
         {"sword_id", "serial_id", "is_new_sword", "assist_item_id", "assist_item_num"}},
        {6, "/tutorial/party", {{"party_no", "1"}, {"order", "2"}, {"serial_id", forged}}, {"party"}},
        {6, "/tutorial/forward", {}, {"scout"}},
        {7, "/tutorial/battle", {{"formation_id", "1"}}, {"result"}},
        {7, "/sally/homereturn"},
        {8, "/tutorial/repair", {{"slot_no", "1"}, {"serial_id", leader}}, {"repair", "resource", "repair_status"}},
        {9, "/tutorial/repairfinish", {{"slot_no", "1"}}, {"slot_no"}},
        {10, "/tutorial/repairfast", {{"slot_no", "1"}, {"serial_id", forged}, {"use_assist", "1"}},
         {"repair", "resource", "repair_status"}},
        {11, "/tutorial/update", {{"tutorial", "11"}}},
        {12, "/tutorial/equip", {{"serial_id", soldiers}, {"sword_serial_id", forged}, {"slot_no", "1"}},
         {"serial_id", "sword_serial_id", "equip", "sword"}},
        {13, "/tutorial/omamori", {{"consumable_id", "1"}, {"sword_serial_id", forged}},
         {"sword_serial_id", "consumable", "sword"}},
        {14, "/tutorial/update", {{"tutorial", "14"}}},
    };
    // clang-format on
}

}
