#pragma once

#include "Scripts/Api/Repository/Records/Sorties/SallyApi.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Server/Rules/Sorties/Sorties.h"

// For events with several fields, where the leader of each opens the next. A field has one board.
namespace LocalServer {

const EventFieldMaster& FieldRow(const Sortie& inSortie);

// All of them, with the last that is open.
void ShowFields(int inEventId, int inClearedFields, SallyApi::REvent& ioTab);
int CountFields(int inEventId);

// How strong the enemies of a field are. It follows from the stars that the player reads there, so that one star means
// the same in every event.
int DifficultyOf(const EventFieldMaster& inField);

// Refuses a field that isn't open. Its board, its enemies, its fatigue and its finds come from the tables.
void PrepareField(Player& ioPlayer, Sortie& ioSortie, int inClearedFields);

// What the fox says once, when the tab is first shown.
void WelcomeToTab(Player& ioPlayer, int inEventId, std::vector<std::string> inFoxTexts, SallyApi::REvent& ioTab);

}
