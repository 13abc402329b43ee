#pragma once

#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Server/Rules/Sorties/Sorties.h"

// For events with several fields, where the leader of each opens the next. A field has one board.
namespace LocalServer {

const EventFieldMaster& FieldRow(const Sortie& inSortie);

// All of them, with the last that is open.
void ShowFields(int inEventId, int inClearedFields, SallyApi::REvent& ioTab);
int CountFields(int inEventId);

// For events whose top leads to a single field: to the one behind the last leader who was beaten, and back by one for
// whoever has come home without beating his. So nobody is held up before a field that is too hard for him.
struct FieldsInTurn {
    Seconds ends_at = 0;
    int cleared = 0;
    int next_field = 0; // 0 in a castle that is older than this note: the first after those

    void SetOut(int inFieldId) { next_field = std::max(inFieldId - 1, 1); }
    void Clear(int inFieldId);

    RECORD(FieldsInTurn, ends_at, cleared, next_field)
};
void ShowFields(int inEventId, const FieldsInTurn& inFields, SallyApi::REvent& ioTab);

// How strong the enemies of a field are. It follows from the stars that the player reads there, so that one star means
// the same in every event.
int DifficultyOf(const EventFieldMaster& inField);

// Refuses a field that isn't open. Its board, its enemies, its fatigue and its finds come from the tables.
void PrepareField(Player& ioPlayer, Sortie& ioSortie, int inClearedFields);

// What the fox says once, when the tab is first shown.
void WelcomeToTab(const Player& inPlayer, int inEventId, std::vector<std::string> inFoxTexts, SallyApi::REvent& ioTab);

}
