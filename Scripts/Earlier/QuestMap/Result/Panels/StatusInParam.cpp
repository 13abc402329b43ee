/*
 * Writes a member's wounds, or the word for having left the line, and lets an animator bring the
 * text in. Each Show method writes first and sets its trigger last, so the clip begins with the
 * right words in place.
 */
#include "Scripts/Earlier/QuestMap/Result/Panels/StatusInParam.h"

#include "Engine/Animation/Animator.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Widgets/Colors/TextColorData.h"

namespace Morvek {

VIEW(StatusInParam, Oun, Crash)

namespace {

namespace Terms = LocalizationKeys::BATTLE::RESULT;

// The graph's clips raise the alpha.
void write(Text& ioText, const std::string& inText, Color inColor)
{
    ioText.SetText(inText);
    // The text starts invisible; with its full alpha it would stand there before its entrance.
    inColor.a = 0;
    ioText.SetColor(inColor);
}

void writeWounds(Text& ioText, int inStatus)
{
    constexpr auto color = &TextColorData::FromBytes;
    switch (inStatus) {
    case BattleData::MINOR_INJURY:
        return write(ioText, Terms::BATTLE_STATUS_MINOR_INJURY, color(239, 197, 4));
    case BattleData::MEDIUM_INJURY:
        return write(ioText, Terms::BATTLE_STATUS_MEDIUM_INJURY, color(254, 126, 3));
    // DEFEATED has no wording of its own here and reads as a serious injury.
    case BattleData::SERIOUS_INJURY:
    case BattleData::DEFEATED:
        return write(ioText, Terms::BATTLE_STATUS_SERIOUS_INJURY, color(255, 0, 0));
    case BattleData::DEATH:
        return write(ioText, Terms::BATTLE_STATUS_DEATH, color(169, 169, 169));
    // Any other state empties the text. ShowWounds still sets its trigger, but nothing is seen.
    default:
        return write(ioText, "", Color::WHITE);
    }
}

}

void StatusInParam::ShowWounds(int inStatus)
{
    writeWounds(*Oun, inStatus);
    play("OunIn");
}

void StatusInParam::ShowPushedOut()
{
    write(*Oun, Terms::BATTLE_STATUS_COLLAPSE, TextColorData::NORMAL_GRAY);
    play("OunIn");
}

void StatusInParam::ShowPushedOut(int inStatus)
{
    // Here Oun takes the word and Crash the wounds, so both must be written before the one trigger
    // brings them in.
    write(*Oun, Terms::BATTLE_STATUS_COLLAPSE, TextColorData::NORMAL_GRAY);
    writeWounds(*Crash, inStatus);
    play("CrashIn");
}

void StatusInParam::play(const char* inTrigger) const { GetComponent<Animator>()->SetTrigger(inTrigger); }

}
