/*
 * Declares the builder of voice file paths and the occasion names it works with. A caller passes
 * one of these names as the folder, with a sword id and either a file name or a category. The
 * result reads root, sword, occasion, file. All members are static, so there is no state and no
 * order of calls to keep.
 */
#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The paths of what swords say: a folder for each sword, and in it one for each occasion.
class VoicePathUtil {
public:
    // Ends in a slash because the sword's folder is appended directly. The occasion names have
    // none, as the builder puts slashes around them.
    static constexpr std::string_view SWORD_VOICE_PATH = "Morvek/Sounds/Voices/";
    static constexpr std::string_view BATTLE = "Battle";
    // Ends in a dash, unlike the other names. The builder sets a slash right after the folder, so
    // whatever is to follow the dash must be appended before the call.
    static constexpr std::string_view SCENE = "Scene-";
    static constexpr std::string_view DUTY = "Duty";
    static constexpr std::string_view FORGE = "Forge";
    static constexpr std::string_view RANK = "Rank";
    static constexpr std::string_view ANNIVERSARY = "Anniversary";
    static constexpr std::string_view ALBUM = "Album";
    static constexpr std::string_view COMPOSITION = "Composition";
    // The value is a folder name and goes into the path letter for letter, so its spelling can't
    // change without the folder.
    static constexpr std::string_view EXPENDITION = "Expendition";
    static constexpr std::string_view EXPENDITIONRESULT = "ExpenditionResult";
    static constexpr std::string_view FORMATION = "Formation";
    static constexpr std::string_view HANABI = "Hanabi";
    static constexpr std::string_view HOME = "Home";
    static constexpr std::string_view LOADING = "Loading";
    static constexpr std::string_view MISSION = "Mission";
    static constexpr std::string_view PRACTICE = "Practice";
    static constexpr std::string_view PRODUCE = "Produce";
    static constexpr std::string_view QUESTMAP = "QuestMap";
    static constexpr std::string_view QUESTTOP = "QuestTop";
    static constexpr std::string_view RECORD
    = "Record";
    static constexpr std::string_view REPAIR = "Repair";
    static constexpr std::string_view SHOP = "Shop";
    static constexpr std::string_view RANK_MASTER = "RankMaster";
    static constexpr std::string_view SETSUBUN = "Setsubun";
    static constexpr std::string_view TANABATA = "Tanabata";
    static constexpr std::string_view FALRO_LEVEL = "FalroLevel";
    static constexpr std::string_view RENTAISEN = "Rentaisen";
    static constexpr std::string_view OMIKUJI = "Omikuji";
    // The constant is spelled differently from its value; the value is what goes into the path.
    static constexpr std::string_view RECOLLECTRION = "Recollection";
    static constexpr std::string_view KOBAN = "Koban";

    static std::string GetVoicePathFromFileName(std::string_view inFolder, int inSwordId, std::string_view inFileName);
    // Empty when the sword has no such line, which is reported.
    static std::string GetVoicePath(std::string_view inFolder, int inSwordId, int inVoiceCategory, int inVoiceType);
    // Empty when the master table lists no voice for the category.
    static std::vector<std::string> GetVoicePathList(std::string_view inFolder, int inSwordId, int inVoiceCategory);
    static std::string GetSecretaryVoicePath(std::string_view inFolder, int inVoiceCategory, int inVoiceType);
};

}
