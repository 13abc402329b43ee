#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// Letters that a sword writes home from its training.
struct LetterMaster {
    int Id, SwordId, LetterId;
    std::string_view Text;

    RECORD(LetterMaster, Id, SwordId, LetterId, Text)
};

class LetterMasterTable final : public AbstractMasterTable<LetterMaster> {
public:
    static const Row* GetData(int inSwordId, int inLetterId)
    {
        return firstOrException({{&Row::SwordId, inSwordId}, {&Row::LetterId, inLetterId}});
    }
    static std::string GetLetterText(int inSwordId, int inLetterId); // as it is shown
};

}
