/*
 * Turns a layout record into the text of a flat JSON object and back. One table pairs the key of a
 * float with its member, and both directions walk it, so that they agree on names. The animation
 * type is handled apart as a number, and on reading the ids and the style come from the caller,
 * even if the text holds them.
 */
#include "Scripts/Debug/Kneel/KneelDebugData.h"

#include "Engine/Core/Strings.h"

namespace Morvek {

namespace {

using Keys = KneelBaseData;

struct Value {
    const char* key;
    float KneelDebugData::* field;
    // Counts on reading alone; writing puts out optional values too.
    bool isOptional = false;
};

// A float added to the record needs a row here, or it is neither written nor read. The order of
// the rows is the order in the text.
constexpr Value VALUES[] {
    {Keys::MAIN_SCALE, &KneelDebugData::MainScale},
    {Keys::MAIN_POS_X, &KneelDebugData::MainPosX},
    {Keys::MAIN_POS_Y, &KneelDebugData::MainPosY},
    {Keys::TOP_SCALE, &KneelDebugData::TopScale},
    {Keys::TOP_MOVE_START_POS_X, &KneelDebugData::TopMoveStartPosX},
    {Keys::TOP_MOVE_START_POS_Y, &KneelDebugData::TopMoveStartPosY},
    {Keys::TOP_MOVE_END_POS_X, &KneelDebugData::TopMoveEndPosX},
    {Keys::TOP_MOVE_END_POS_Y, &KneelDebugData::TopMoveEndPosY},
    {Keys::TOP_MOVE_TIME, &KneelDebugData::TopMoveTime},
    {Keys::BUST_SCALE, &KneelDebugData::BustScale},
    {Keys::BUST_MOVE_START_POS_X, &KneelDebugData::BustMoveStartPosX},
    {Keys::BUST_MOVE_START_POS_Y, &KneelDebugData::BustMoveStartPosY},
    {Keys::BUST_MOVE_END_POS_X, &KneelDebugData::BustMoveEndPosX},
    {Keys::BUST_MOVE_END_POS_Y, &KneelDebugData::BustMoveEndPosY},
    {Keys::BUST_MOVE_TIME, &KneelDebugData::BustMoveTime},
    {Keys::FACE_SCALE, &KneelDebugData::FaceScale, true},
    {Keys::FACE_MOVE_START_POS_X, &KneelDebugData::FaceMoveStartPosX, true},
    {Keys::FACE_MOVE_START_POS_Y, &KneelDebugData::FaceMoveStartPosY, true},
};

// Names the absent key in the exception, which tells a tester what to add to the layout.
const JsonValue& required(const JsonValue& inLayout, const char* inKey)
{
    if (!inLayout.Contains(inKey))
        throw JsonException(Format("A kneeling without \"{}\"", inKey));
    return inLayout[inKey];
}

}

// Nothing is quoted or escaped here but the quotes around the keys, so a text value must arrive
// with its own. The pairs a, 1 and b, 2 give {"a": 1,"b": 2}, and an empty list gives {}.
std::string KneelDebugUtil::MakeJson(const Members& inMembers)
{
    const auto write = [](const auto& member) { return Format("\"{}\": {}", member.first, member.second); };
    return '{' + Strings::Join(inMembers, ",", write) + '}';
}

std::string KneelDebugUtil::KneelDebugDataToJson(const KneelDebugData& inData, bool inForKneelBaseData)
{
    Members members;
    // These two lead the text, so it has 21 members with them and 19 without: the animation type
    // and the 18 floats.
    if (inForKneelBaseData) {
        members.emplace_back(Keys::SWORD_ID_NAME, std::to_string(inData.SwordId));
        members.emplace_back(Keys::EFFECT_STYLE, std::to_string(int(inData.EffectType)));
    }
    members.emplace_back(Keys::ANIMATION_TYPE, std::to_string(int(inData.AnimationType)));
    for (const Value& value : VALUES)
        members.emplace_back(value.key, Format("{}", inData.*value.field)); // with a point in every language
    return MakeJson(members);
}

KneelDebugData KneelDebugUtil::CreateKneelDebugData(std::string_view inJson, int inAnniversaryId, int inSwordId,
                                                    KneelBaseData::EffectStyleEnum inEffectType)
{
    const JsonValue layout = JsonValue::Parse(inJson);
    KneelDebugData data {.AnniversaryId = inAnniversaryId,
                         .SwordId = inSwordId,
                         .EffectType = inEffectType,
                         .AnimationType = Keys::AnimationTypeEnum(required(layout, Keys::ANIMATION_TYPE).Int())};
    for (const Value& value : VALUES)
        data.*value.field = (value.isOptional ? layout[value.key] : required(layout, value.key)).Float();
    return data;
}

}
