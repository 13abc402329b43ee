/*
 * Builds the asset paths of swords and enemies from their ids, and answers two questions from the
 * master tables: how full the experience bar is and whether a voice line exists. Apart from the
 * shared portrait atlases, a path is a root folder, the padded id and a fixed rest. swordPath
 * keeps to the swords' root, while characterPath picks the root by the id. Nothing is loaded here,
 * so a path is no proof that its asset exists.
 */
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Scripts/Player/Swords/SwordData.h"

namespace Morvek {

namespace {

constexpr int SWORDS_IN_PORTRAIT_ATLAS = 25;

std::string swordPath(int inId, std::string_view inRest)
{
    return Format("{}{}{}", SwordData::SWORD_PATH, SwordData::GetStringId(inId), inRest);
}

// ENEMY_START_ID itself already counts as an enemy. Paths made by swordPath stay below the swords'
// root even for such an id.
std::string characterPath(int inId, std::string_view inRest)
{
    const bool isEnemy = inId >= SwordData::ENEMY_START_ID;
    return Format("{}{}{}", isEnemy ? SwordData::ENEMY_PATH : SwordData::SWORD_PATH, SwordData::GetStringId(inId),
                  inRest);
}

}

// Pads with zeros, so 37 becomes 000037. A longer id keeps all its digits.
std::string SwordData::GetStringId(int inId) { return Format("{:06}", inId); }

std::string SwordData::GetSwordFolderPath(int inId) { return swordPath(inId, ""); }
std::string SwordData::GetAlbumSpPrefabPath(int inId, std::string_view inName)
{
    return swordPath(inId, Format("/Album/SP/{}.prefab", inName));
}
std::string SwordData::GetAlbumWebGLSpritePath(int inId, std::string_view inName)
{
    return swordPath(inId, Format("/Album/WebGL/{}.png", inName));
}
std::string SwordData::GetAlbumWebGLPrefabPath(int inId, std::string_view inName)
{
    return swordPath(inId, Format("/Album/WebGL/{}.prefab", inName));
}
std::string SwordData::GetTwoSwordPrefabPath(int inId, std::string_view inName)
{
    return swordPath(inId, Format("/Battle/TwoSword/{}.prefab", inName));
}
std::string SwordData::GetOneOnOneSpritePath(int inId) { return characterPath(inId, "/Battle/OneOnOne/Cutin.png"); }
std::string SwordData::GetCardPath(int inId, std::string_view inCardType)
{
    return swordPath(inId, Format("/Card/{}.png", inCardType));
}
// The ## stands for the language and has to be replaced before the path can be loaded.
std::string SwordData::GetCardNamePath(int inId)
{
    return LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(swordPath(inId, "/Card/##/Name.png"));
}
std::string SwordData::GetPrefabPath(int inId, std::string_view inName)
{
    return characterPath(inId, Format("/Common/{}.prefab", inName));
}
std::string SwordData::GetSpritePath(int inId, std::string_view inName)
{
    return characterPath(inId, Format("/Common/{}.png", inName));
}
std::string SwordData::GetCrestPath(int inId) { return swordPath(inId, "/Crest/"); }
std::string SwordData::GetFurnitureSpritePath(int inId, std::string_view inName)
{
    return swordPath(inId, Format("/Furniture/{}.png", inName));
}
// The two kinds differ in more than their folder: an enemy has a single picture, a sword an atlas.
std::string SwordData::GetIconAtlasPath(int inId)
{
    return characterPath(inId, inId >= ENEMY_START_ID ? "/Icon/Battle.png" : "/Icon/atlas-icon.spriteatlas");
}
std::string SwordData::GetPortraitPath(int inId)
{
    // Integer division finds the block of 25. Id 25 gives 24 / 25 * 25 = 0, so the atlas
    // 000001_000025; id 26 gives 25, so 000026_000050. Without the - 1, id 25 would land in the
    // second.
    const int before = (inId - 1) / SWORDS_IN_PORTRAIT_ATLAS * SWORDS_IN_PORTRAIT_ATLAS;
    return Format("{}atlas-portrait-{}_{}.spriteatlas", PORTRAIT_PATH, GetStringId(before + 1),
                  GetStringId(before + SWORDS_IN_PORTRAIT_ATLAS));
}
std::string SwordData::GetSDSpritePath(int inId) { return swordPath(inId, "/Walk/SP/SD.png"); }
std::string SwordData::GetPinSpritePath(int inId) { return swordPath(inId, "/Walk/SP/Pin.png"); }
std::string SwordData::GetMedalSpritePath(int inBaseId, int inRank)
{
    return swordPath(inBaseId, Format("/Walk/SP/Medals/{}.png", inRank));
}
std::string SwordData::GetMedalFolderPath(int inId) { return swordPath(inId, "/Walk/SP/Medals"); }
// Null if the asset is null or no sprite.
Sprite* SwordData::GetSpriteFromAsset(Object* inAsset) { return dynamic_cast<Sprite*>(inAsset); }

float SwordData::GetExpLength(int inSwordId, int inLevel, int64_t inExp)
{
    const SwordMaster* const sword = SwordMasterTable::GetData(inSwordId);
    // An unknown sword or one at its highest level shows a full bar, as there is no next level to
    // measure against.
    if (!sword || inLevel >= sword->MaxLevel)
        return 1;
    const int64_t begin = SwordLevelMasterTable::GetExp(inLevel, sword->GrowType);
    const int64_t end = SwordLevelMasterTable::GetExp(inLevel + 1, sword->GrowType);
    // With levels beginning at 100 and 300, 150 gives 50 / 200 = 0.25. Equal bounds would divide
    // by zero. The result isn't clamped, so inExp has to belong to inLevel.
    return end == begin ? 1 : float(inExp - begin) / float(end - begin);
}

bool SwordData::CheckVoiceExistInMaster(int inSwordId, int inCategory, int inType)
{
    // The check comes first because the row is dereferenced after it. A row without a file name
    // counts as no voice.
    return VoiceMasterTable::CheckDataExist(inSwordId, inCategory, inType)
        && !VoiceMasterTable::GetData(inSwordId, inCategory, inType)->FileName.empty();
}

}
