/*
 * Finds the lines a sword speaks, by category and, where a certain one is meant, by type. Lookups
 * that expect a line report a miss, while the two checks only answer whether there is one.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct VoiceMaster {
    int SwordId, VoiceCategory;
    int Type; // which of the lines of this category
    std::string_view Message, FileName;

    RECORD(VoiceMaster, SwordId, VoiceCategory, Type, Message, FileName)
};

class VoiceMasterTable final : public AbstractMasterTable<VoiceMaster> {
public:
    // A category can hold several lines, and this gives the first match. GetDataList returns them
    // together.
    static const Row* GetData(int inSwordId, int inCategoryId)
    {
        return firstOrException({{&Row::SwordId, inSwordId}, {&Row::VoiceCategory, inCategoryId}});
    }
    static const Row* GetData(int inSwordId, int inCategoryId, int inType)
    {
        return firstOrException({{&Row::SwordId, inSwordId}, {&Row::VoiceCategory, inCategoryId}, {&Row::Type, inType}},
                                "x.SwordId == {0} && x.VoiceCategory == {1} && x.Voice_type == {2}");
    }
    static Rows GetDataList(int inSwordId, int inCategoryId)
    {
        return where({{&Row::SwordId, inSwordId}, {&Row::VoiceCategory, inCategoryId}});
    }
    // True if the category has a line of whatever type. CheckDataExist, one letter shorter, asks
    // for a certain type.
    static bool CheckDataExists(int inSwordId, int inCategoryId)
    {
        return first({{&Row::SwordId, inSwordId}, {&Row::VoiceCategory, inCategoryId}});
    }
    static bool CheckDataExist(int inSwordId, int inCategoryId, int inType)
    {
        // The pointer to the row becomes the bool, and null means that nothing matched.
        return first({{&Row::SwordId, inSwordId}, {&Row::VoiceCategory, inCategoryId}, {&Row::Type, inType}});
    }
};

}
