/*
 * Compares the one number that PlayerData keeps, the last step reached, with the steps of the main
 * tutorial. Steps are compared as integers, so the order of the enum is the order of play. Reach
 * writes the number, and replies come to it through ApplyTutorialStepToPlayerData.
 */
#include "Scripts/Player/Tutorial.h"

#include "Engine/Data/JsonValue.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

// Each entry sets either a step or a flag. IsComplete tells them apart by Flag being 0.
const std::map<std::string, Tutorial::TutorialDef, std::less<>> Tutorial::TUTORIAL_DEF_DIC {
    {"TUTORIAL_NAME", {Step::Name}},
    {"TUTORIAL_CASTLE_NAME", {Step::CastleName}},
    {"TUTORIAL_FAVORITE_SWORD", {Step::FavoriteSword}},
    {"TUTORIAL_FORGE_START", {Step::ForgeStart}},
    {"TUTORIAL_FORGE_END", {Step::ForgeEnd}},
    {"TUTORIAL_PARTY", {Step::Party}},
    {"TUTORIAL_BATTLE", {Step::Battle}},
    {"TUTORIAL_REPAIR_START", {Step::RepairStart}},
    {"TUTORIAL_REPAIR_END", {Step::RepairEnd}},
    {"TUTORIAL_REPAIR_FAST", {Step::RepairFast}},
    {"TUTORIAL_EQUIP_FORGE", {Step::EquipForge}},
    {"TUTORIAL_EQUIP", {Step::Equip}},
    {"TUTORIAL_OMAMORI", {Step::Omamori}},
    {"TUTORIAL_SUMMARY", {Step::Summary}},
    {"TUTORIAL_CONQUEST", {.Flag = TUTORIAL_CONQUEST}},
    {"TUTORIAL_WORK", {.Flag = TUTORIAL_WORK}},
    {"TUTORIAL_STAGE_6_SELECT", {.Flag = TUTORIAL_STAGE_6_SELECT}},
    {"TUTORIAL_STAGE_6_RELEASE", {.Flag = TUTORIAL_STAGE_6_RELEASE}},
    {"TUTORIAL_TOTAL_WAR_MENU", {.Flag = TUTORIAL_TOTAL_WAR_MENU}},
    {"TUTORIAL_SWORD_LEAVE", {.Flag = TUTORIAL_SWORD_LEAVE}},
    {"TUTORIAL_EVENT_BOX", {.Flag = TUTORIAL_EVENT_BOX}},
};

bool Tutorial::HasNoProgress() { return PlayerData::Current().tutorial == int(Step::None); }

bool Tutorial::IsCompletedTo(Step inStep) { return PlayerData::Current().tutorial >= int(inStep); }

bool Tutorial::IsComplete(TutorialDef inTutorialDef)
{
    return inTutorialDef.Flag == 0 && IsCompletedTo(inTutorialDef.Step);
}

bool Tutorial::NeedExecute(Step inStep)
{
    // After ForgeEnd, which is 5, only Party, 6, is due. None is never due.
    return inStep != Step::None && PlayerData::Current().tutorial == int(inStep) - 1;
}

void Tutorial::Reach(int inStep)
{
    int& reached = PlayerData::Current().tutorial;
    // A late or repeated reply with a lower step changes nothing.
    reached = std::max(reached, inStep);
}

void Tutorial::ApplyTutorialStepToPlayerData(const JsonValue& inReply)
{
    const uint64_t step = inReply["tutorial"].ULong();
    // Compared before the cast, so a number too large for an int is dropped rather than cut.
    // Summary is 14, so 15 is ignored.
    if (step <= uint64_t(Step::Summary))
        Reach(int(step));
}

}
