#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The five warriors of whom a new player chooses the first one, with what the screen tells about each.
class RegisterSelectSwordData {
public:
    static constexpr std::array FIRST_SWORD_ID_LIST {85, 89, 93, 95, 101};
    static constexpr int FirstDisplaySwordId = FIRST_SWORD_ID_LIST.front();

    struct RegisterSwordDetailData {
        int SwordId;
        std::string Hurigana;
        std::string Name;
        std::string CharacterVoice;
        int Order; // of its panel
    };

    RegisterSelectSwordData();
    const std::vector<RegisterSwordDetailData>& SwordDetailDataList() const { return m_swordDetailDataList; }

private:
    std::vector<RegisterSwordDetailData> m_swordDetailDataList;
};

}
