/*
 * Turns a player's progress in an event into the fields that his tab shows, and a chosen field
 * into a sortie that is ready to be opened. Both read the same field table: CountFields limits
 * what is shown, while PrepareField takes the row of the sortie's own ids, which must be set
 * before.
 */
#include "Server/Rules/Sorties/EventFields.h"

#include "Server/Core/Tables.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Parties.h"

namespace LocalServer {

const EventFieldMaster& FieldRow(const Sortie& inSortie)
{
    return Tables::Get<EventFieldMaster>(
        {{&EventFieldMaster::EventId, inSortie.episode_id}, {&EventFieldMaster::EventFieldId, inSortie.field_id}});
}

int CountFields(int inEventId)
{
    return int(Tables::Where<EventFieldMaster>({{&EventFieldMaster::EventId, inEventId}}).size());
}

void ShowFields(int inEventId, int inClearedFields, SallyApi::REvent& ioTab)
{
    const int last = CountFields(inEventId);
    // With 5 fields and 2 cleared the present one is 3; with all 5 cleared it stays 5 instead of
    // 6.
    ioTab.now_field = std::min(inClearedFields + 1, last);
    for (int field = 1; field <= last; ++field)
        ioTab.field.Set(field, {field, field <= inClearedFields, 1});
}

void FieldsInTurn::Clear(int inFieldId)
{
    // Beating field 2 again after field 4 leaves cleared at 4, but leads to field 3 next.
    cleared = std::max(cleared, inFieldId);
    next_field = inFieldId + 1;
}

void ShowFields(int inEventId, const FieldsInTurn& inFields, SallyApi::REvent& ioTab)
{
    ShowFields(inEventId, inFields.cleared, ioTab);
    if (inFields.next_field != 0)
        ioTab.now_field = std::min(inFields.next_field, CountFields(inEventId));
}

// One star is for the first two swords of a castle, and two are for its first days: some events begin with them.
int DifficultyOf(const EventFieldMaster& inField)
{
    // Difficulty 3 reads index 2, which is 12. Anything outside 1 to 5 throws.
    return std::array {1, 3, 12, 19, 26}.at(size_t(inField.Difficulty - 1));
}

void PrepareField(Player& ioPlayer, Sortie& ioSortie, int inClearedFields)
{
    Require(ioSortie.field_id <= inClearedFields + 1, "that field isn't open");
    const EventFieldMaster& field = FieldRow(ioSortie);
    ioSortie.board = Format("event {} {} 1", ioSortie.episode_id, ioSortie.field_id);
    ioSortie.difficulty = DifficultyOf(field);
    ioSortie.fatigue = field.Fatigue;
    // The finds depend on the difficulty, so that is set first.
    ioSortie.finds = FindsOf(field.Item, ioSortie.difficulty);
    RequireReady(ioPlayer, ioSortie.party_no);
}

void WelcomeToTab(const Player& inPlayer, int inEventId, std::vector<std::string> inFoxTexts, SallyApi::REvent& ioTab)
{
    RInfoForGuide welcome {.situation = 1, .file_name = std::move(inFoxTexts), .guide_flg = 1};
    if (!HasSeenEventInfo(inPlayer, inEventId, welcome))
        ioTab.info.push_back(std::move(welcome));
}

}
