/*
 * Checks replies against the master tables, the pictures on disk and the player's own sortie.
 * expectSound walks the whole JSON tree and picks its checks by the name of each value, so an id
 * is tested wherever it stands. ExpectKept works out from the inventory before, the rewards in the
 * reply and the payment in the request what the player must hold now. Both report with EXPECT, so
 * one failure doesn't hide the next.
 */
#include "Tests/Server/Week/SoundReplies.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Scripts/MasterData/EventSettings.h"
#include "Scripts/MasterData/MasterTable/Events/EventFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Stories.h"

namespace LocalServer {

namespace {

// ---- Ids.

template<auto Column, class Row>
bool hasRow(Player&, int inId)
{
    return Tables::Find<Row>({{Column, inId}}) != nullptr;
}
// hasRow takes a Player that it doesn't use, so that these fit into IDS beside the checks that
// read his sortie.
constexpr auto IS_SWORD = hasRow<&SwordMaster::SwordId, SwordMaster>;
constexpr auto IS_EQUIPMENT = hasRow<&EquipMaster::EquipId, EquipMaster>;
constexpr auto IS_ITEM = hasRow<&ConsumableMaster::ConsumableId, ConsumableMaster>;

bool hasScript(Player& ioPlayer, int inSceneId) { return ScriptOf(ioPlayer, inSceneId).Count() > 0; }

// A battlefield comes with the hosts that meet there.
bool isBackground(Player&, int inImageId)
{
    const auto grounds = Folders::Get().server / "../Content/Assetbundle/Battle/Backgrounds";
    // The id is padded to six digits: 7 asks for 000007.svg and 000007-Hosts.svg, and both must
    // exist.
    return exists(grounds / Format("{:06}.svg", inImageId)) && exists(grounds / Format("{:06}-Hosts.svg", inImageId));
}

// Of a survey, which shows its name and has a picture for it.
bool isStage(Player& ioPlayer, int inStage)
{
    const Sortie& sortie = ioPlayer.Get<Sortie>();
    // A sortie under way goes by its own event, whatever the calendar says by now.
    const int eventId = sortie.kind == SortieKind::Event ? sortie.episode_id : CurrentEvent(ioPlayer).event_id;
    if (eventId == 0)
        return true; // it has ended with the sortie
    const auto stages = SettingsOf<EventSettings::SettingsColumnForResearchBase>(eventId).progress_status;
    // An event whose settings list no stages accepts any.
    return stages.IsEmpty() || stages.Contains(inStage);
}

bool isSquare(Player& ioPlayer, int inSquareId)
{
    const Sortie& sortie = ioPlayer.Get<Sortie>();
    // Squares count from 1, so the id may equal their number: of 12 squares, 12 passes and 13
    // fails. Without a board there is nothing to compare with.
    return sortie.board.empty() || size_t(inSquareId) <= GetBoard(sortie.board).squares.size();
}

// Looked up by the key in the reply. A name that isn't listed here goes unchecked, so a new kind
// of id needs its line.
const std::map<std::string_view, bool (*)(Player&, int)> IDS {
    {"sword_id", IS_SWORD},
    {"get_sword_id", IS_SWORD},
    {"restrict_sword", IS_SWORD},
    {"effective_sword_id", IS_SWORD},
    {"equip_id", IS_EQUIPMENT},
    {"equip_id1", IS_EQUIPMENT},
    {"equip_id2", IS_EQUIPMENT},
    {"equip_id3", IS_EQUIPMENT},
    {"horse_id", IS_EQUIPMENT},
    {"consumable_id", IS_ITEM},
    {"scene_id", hasScript},
    {"image_id", isBackground},
    {"next", isSquare},
    {"progress_status", isStage},
    {"respawn_progress_status", isStage},
};

bool hasText(const std::string& inFileName)
{
    return Tables::Find<EventFoxTextMaster>({{&EventFoxTextMaster::FileName, inFileName}})
        || Tables::Find<FieldFoxTextMaster>({{&FieldFoxTextMaster::FileName, inFileName}});
}

// ---- Counts, with their ends.

constexpr std::pair<const char*, const char*> COUNTS[] {
    {"hp", "hp_max"},
    {"soldier1", "max_soldier1"},
    {"soldier2", "max_soldier2"},
    {"soldier3", "max_soldier3"},
    {"life", "life_max"},
    {"soldier", "soldier_max"},
    {"defeat_count", "max_defeat_count"},
    {"step", "step_max"},
    {"select_min", "select_max"},
};

// The elements of a list are checked under the name of the list: "next": [3, 4] tests 3 and 4 as
// squares. The entries of an object go by their own names.
void expectSound(const std::string& inName, const JsonValue& inValue, Player& ioPlayer)
{
    if (inValue.IsObject() || inValue.IsList()) {
        for (const JsonValue& element : inValue.IsList() ? inValue.Elements() : std::vector<JsonValue>())
            expectSound(inName, element, ioPlayer);
        if (!inValue.IsObject())
            return;
        for (const auto& [name, value] : inValue.Entries())
            expectSound(name, value, ioPlayer);
        for (const auto& [count, most] : COUNTS) {
            // Only a pair that stands in the same object is compared, and a count may reach its
            // end.
            if (inValue.Contains(count) && inValue.Contains(most))
                EXPECT_LE(inValue[count].Int(), inValue[most].Int()) << count << " in " << inName;
        }
        return;
    }
    // An id of 0 stands for none, as in an empty slot, and has no row to find.
    if (const auto check = Find(IDS, inName); check && inValue.Int() != 0)
        EXPECT_TRUE((*check)(ioPlayer, inValue.Int())) << inName << " " << inValue.Int();
    if (inName == "file_name")
        EXPECT_TRUE(hasText(inValue.Text())) << inValue.Text();
}

// Of consumables, by id.
void addRewards(const std::string& inName, const JsonValue& inValue, std::map<int, int>& ioWon)
{
    // A list passes its name on, so a reward may be one object or several. Two rewards of item 5,
    // with 2 and 3 pieces, add up to 5. Rewards nested deeper are found too.
    if (inValue.IsObject()) {
        if (inName == "reward" && inValue["item_type"].Int() == ItemType::CONSUMABLES)
            ioWon[inValue["item_id"].Int()] += inValue["item_num"].Int();
        for (const auto& [name, value] : inValue.Entries())
            addRewards(name, value, ioWon);
    } else if (inValue.IsList()) {
        for (const JsonValue& element : inValue.Elements())
            addRewards(inName, element, ioWon);
    }
}

}

void ExpectKept(const Inventory& inBefore, const Request::Values& inFields, const JsonValue& inReply, Player inPlayer)
{
    std::map<int, int> expected;
    addRewards("", inReply, expected);
    for (const auto& [itemId, count] : inBefore.items)
        expected[itemId] += count;
    for (const char* const name : {"item_id", "consumable_id", "use_item_id"}) {
        if (const auto field = Find(inFields, name)) {
            // Each id in the list costs one piece, so "3,3" takes two of item 3. What isn't a
            // number counts as item 0, which is left out below.
            for (const std::string_view id : Strings::Split(*field, ','))
                --expected[ParseInt(id).value_or(0)];
        }
    }
    for (const auto& [itemId, count] : expected) {
        // What goes over the limit may be lost: with a limit of 99, 98 held and 3 won make 101,
        // but 99 is enough. Holding more than expected is no failure.
        if (itemId != 0)
            EXPECT_GE(CountItem(inPlayer, itemId), std::min(count, ItemRow(itemId).LimitNum)) << "of item " << itemId;
    }
    if (!inFields.contains("num")) // of passes, which are bought
        EXPECT_GE(inPlayer.Get<Inventory>().money, inBefore.money);
}

void ExpectSound(const JsonValue& inReply, Player inPlayer) { expectSound("reply", inReply, inPlayer); }

}
