#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Common/Engine.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

enum class AudioCategoryType { Bgm, Se, Voice };
inline constexpr const char* AUDIO_CATEGORY_NAMES[] {"Bgm", "Se", "Voice"};

// The part of its category's mixer that a sound flows through.
enum class AudioCategoryBusType { Master, Bus1, Bus2, Bus3, Bus4, Bus5, Bus6, Bus7, Bus8 };
inline constexpr const char* AUDIO_BUS_NAMES[] {"Master", "Bus1", "Bus2", "Bus3", "Bus4",
                                                "Bus5",   "Bus6", "Bus7", "Bus8"};

// Which lines of the sounds' log are written.
enum class SoundManagerLogLevelType { Basic, Detail };
inline constexpr const char* SOUND_LOG_LEVEL_NAMES[] {"Basic", "Detail"};

// What a sound object plays, and where it is heard.
struct AudioComponentData {
    AudioCategoryType category = AudioCategoryType::Bgm;
    AudioCategoryBusType bus = AudioCategoryBusType::Master;
    std::vector<Ref<AudioClip>> clips; // most kinds play the first one
    bool is_loop = false;

    RECORD(AudioComponentData, category, bus, clips, is_loop)
};

}

template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::AudioCategoryType> {
    Morvek::AUDIO_CATEGORY_NAMES};
template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::AudioCategoryBusType> {
    Morvek::AUDIO_BUS_NAMES};
template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::SoundManagerLogLevelType> {
    Morvek::SOUND_LOG_LEVEL_NAMES};
