/*
 * Turns the journey parts of a reply, typed or JSON, into small records of who leaves, who wrote
 * and who is away, where only the return time has to be parsed.
 */
#include "Scripts/Player/Swords/KiwameData.h"

#include "Scripts/Base/Utility/JsonUtil.h"

namespace Morvek {

LeaveData::LeaveData(const HomeStartUpApi::REvolution::RLeave& inLeave) : LeaveData(inLeave.sword_id, inLeave.serial_id)
{
}

LeaveData::LeaveData(const JsonValue& inLeave)
    : LeaveData(JsonUtil::toInt(inLeave["sword_id"]), JsonUtil::toInt(inLeave["serial_id"]))
{
}

LetterData::LetterData(const HomeStartUpApi::REvolution::RLetter& inLetter)
    : SerialId(inLetter.serial_id), SwordId(inLetter.sword_id), LetterId(inLetter.letter_id)
{
}

LetterData::LetterData(const JsonValue& inLetter)
    : SerialId(JsonUtil::toInt(inLetter["serial_id"])), SwordId(JsonUtil::toInt(inLetter["sword_id"])),
      LetterId(JsonUtil::toInt(inLetter["letter_id"]))
{
}

ReturnData::ReturnData(const ControllerHome::REvolution::RBack& inBack)
{
    updateData(inBack.serial_id, inBack.finished_at);
}

void ReturnData::updateData(int inSwordSerialId, std::string_view inFinishedAt)
{
    // The time is read first, so if the text is bad and this throws, SerialId and the old time
    // stay as they were.
    m_finishedAt = ReadDateTime(inFinishedAt);
    SerialId = inSwordSerialId;
}

}
