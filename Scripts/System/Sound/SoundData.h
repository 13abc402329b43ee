#pragma once

namespace Morvek {

// Numbers of music and effects: SWR_BGM_17 is the music "swr_bgm_017".
struct SoundData {
    static constexpr int SWR_BGM_1 = 1;
    static constexpr int SWR_BGM_2 = 2;
    static constexpr int SWR_BGM_3 = 3;
    static constexpr int SWR_BGM_4 = 4;
    static constexpr int SWR_BGM_5 = 5;
    static constexpr int SWR_BGM_8 = 8;
    static constexpr int SWR_BGM_9 = 9;
    static constexpr int SWR_BGM_10 = 10;
    static constexpr int SWR_BGM_17 = 17;
    static constexpr int SWR_BGM_100 = 100;
    static constexpr int SWR_BGM_200 = 200;
    static constexpr int SWR_BGM_201 = 201;
    static constexpr int SWR_BGM_202 = 202;
    static constexpr int SWR_BGM_203 = 203;
    static constexpr int SWR_BGM_600 = 600;
    static constexpr int SWR_BGM_603 = 603;
    static constexpr int SWR_BGM_900 = 900;

    static constexpr int SWR_SE_1 = 1;
    static constexpr int SWR_SE_2 = 2;
    static constexpr int SWR_SE_3 = 3;
    static constexpr int SWR_SE_4 = 4;
    static constexpr int SWR_SE_5 = 5;
    static constexpr int SWR_SE_6 = 6;
    static constexpr int SWR_SE_7 = 7;
    static constexpr int SWR_SE_8 = 8;
    static constexpr int SWR_SE_9 = 9;
    static constexpr int SWR_SE_10 = 10;
    static constexpr int SWR_SE_11 = 11;
    static constexpr int SWR_SE_12 = 12;
    static constexpr int SWR_SE_13 = 13;
    static constexpr int SWR_SE_14 = 14;
    static constexpr int SWR_SE_15 = 15;
    static constexpr int SWR_SE_16 = 16;
    static constexpr int SWR_SE_17 = 17;
    static constexpr int SWR_SE_18 = 18;
    static constexpr int SWR_SE_19 = 19;
    static constexpr int SWR_SE_20 = 20;
    static constexpr int SWR_SE_21 = 21;
    static constexpr int SWR_SE_22 = 22;
    static constexpr int SWR_SE_25 = 25;
};

}
