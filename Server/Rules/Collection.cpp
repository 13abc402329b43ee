/*
 * Records what a player has had and works out from it what the replies show. The album is kept by
 * form, while costumes and music go by base id, so most questions first turn a form into its base
 * id through SwordRow. AddToAlbum and UnlockImages write the bits that ImagesOf and CostumeRecords
 * later read. The secretary's record is put together anew from the army and the collection on each
 * call.
 */
#include "Server/Rules/Collection.h"

#include "Scripts/MasterData/MasterTable/Castle/SwordBgmMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/AnniversaryVoiceSwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/CostumeItemMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ExchangeMasterTable.h"
#include "Scripts/Records/Castle/OrganizationApi.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Swords.h"

namespace LocalServer {

namespace {

// In whatever form: he keeps his work clothes.
bool hasServed(const Collection& inCollection, int inBaseId)
{
    // One page with the Private bit is enough, whichever form of that base id it belongs to.
    return std::ranges::any_of(inCollection.album, [=](const auto& page) {
        return (page.second & AlbumImageFlag::Private) && SwordRow(page.first).BaseId == inBaseId;
    });
}

}

bool HasVoiceFor(int inAnniversaryId, int inSwordId)
{
    using Speaker = AnniversaryVoiceSwordMaster;
    return Tables::Find<Speaker>({{&Speaker::AnniversaryId, inAnniversaryId}, {&Speaker::SwordId, inSwordId}});
}

// A sword without a voice for the occasion leaves no trace, not even an empty list, and one heard
// again is not listed twice.
void HearVoice(Player& ioPlayer, int inAnniversaryId, int inSwordId)
{
    if (HasVoiceFor(inAnniversaryId, inSwordId))
        AddOnce(ioPlayer.Get<OpenedVoices>().swords[inAnniversaryId], inSwordId);
}

bool CanUseInstruments(const Player& inPlayer)
{
    return inPlayer.GetLanguage() == Language::Japanese
        && std::ranges::any_of(Tables::All<ExchangeMaster>(), [&](const ExchangeMaster& piece) {
               // A single piece still missing makes the answer true. The ItemId of an exchange is
               // compared with base ids, as that is what the music list holds.
               return !Contains(inPlayer.Get<Collection>().music, piece.ItemId);
           });
}

void AddToAlbum(Player& ioPlayer, int inSwordId)
{
    // This has to come before UnlockImages, which creates the page: after it the form would look
    // long known and its date would never be set.
    if (!ioPlayer.Get<Collection>().album.Contains(inSwordId))
        ioPlayer.Get<Collection>().met_at.Set(inSwordId, ioPlayer.Now());
    UnlockImages(ioPlayer, inSwordId, AlbumImageFlag::Sheathe);
}

// The set lets forms with the same base id count once: an album with two forms of one sword and
// one of another gives 2.
int CountWarriorsMet(const Player& inPlayer)
{
    std::set<int> baseIds;
    for (const auto& [swordId, images] : inPlayer.Get<Collection>().album)
        baseIds.insert(SwordRow(swordId).BaseId);
    return int(baseIds.size());
}

void UnlockImages(Player& ioPlayer, int inSwordId, int inImageFlags)
{
    // Bits are only added, so a picture once opened stays open.
    ioPlayer.Get<Collection>().album[inSwordId] |= inImageFlags;
}

int ExistingImagesOf(int inSwordId)
{
    const bool hasYukata = Tables::Find<CostumeItemMaster>({{&CostumeItemMaster::SwordId, SwordRow(inSwordId).BaseId}});
    return AlbumImageFlag::Sheathe | AlbumImageFlag::Draw | AlbumImageFlag::Break | AlbumImageFlag::Earnest
        | AlbumImageFlag::Private | (hasYukata ? AlbumImageFlag::Yukata : 0);
}

// Most pictures belong to one form, but the clothes belong to all forms of a sword. If one form
// has Sheathe and Private and another only Sheathe, the second shows both too.
int ImagesOf(const Player& inPlayer, int inSwordId)
{
    const Collection& collection = inPlayer.Get<Collection>();
    const int baseId = SwordRow(inSwordId).BaseId;
    const int clothes = (hasServed(collection, baseId) ? AlbumImageFlag::Private : 0)
        | (Contains(collection.costumes, baseId) ? AlbumImageFlag::Yukata : 0);
    // The mask drops a bit for which this sword has no picture.
    return (collection.album.GetOr(inSwordId) | clothes) & ExistingImagesOf(inSwordId);
}

OrderedMap<int, ControllerFurniture::RFurniture> FurnitureRecords(const Player& inPlayer)
{
    const Collection& collection = inPlayer.Get<Collection>();
    OrderedMap<int, ControllerFurniture::RFurniture> records;
    for (const int room : collection.rooms)
        records.Set(room, {.furniture_id = room, .is_set = room == collection.room});
    return records;
}

Secretary SecretaryOf(Player& ioPlayer)
{
    const Sword* const sword = ioPlayer.Get<Army>().swords.Find(ioPlayer.Get<Profile>().secretary);
    // Covers both a player who has yet to choose and a serial id that is no longer in the army.
    if (!sword)
        return {};
    const int baseId = SwordRow(sword->sword_id).BaseId;
    const auto* const music = Tables::Find<SwordBgmMaster>({{&SwordBgmMaster::SwordId, baseId}});
    // The music is named only if the sword has a row for it and the player owns the piece;
    // otherwise bgm_id is 0.
    return {.sword_id = sword->sword_id,
            .serial_id = sword->serial_id,
            .hp = sword->hp,
            .hp_max = MostHealth(ioPlayer, *sword),
            .bgm_id = music && Contains(ioPlayer.Get<Collection>().music, baseId) ? baseId : 0, // names the file
            .special_voices = sword->special_voices};
}

OrderedMap<int, RCostume> CostumeRecords(Player& ioPlayer)
{
    const Collection& collection = ioPlayer.Get<Collection>();
    const int swordId = SecretaryOf(ioPlayer).sword_id;
    // Without a secretary the base id stays 0 and no row is asked for.
    const int baseId = swordId == 0 ? 0 : SwordRow(swordId).BaseId;
    OrderedMap<int, RCostume> records;
    // All three outfits are listed in any case; the second value tells whether the outfit is
    // available.
    for (const RCostume& costume : std::initializer_list<RCostume> {
             {SwordData::CLOTHES_TYPE_NORMAL, true, SwordData::PREFAB_COMMON_NORMAL},
             {SwordData::CLOTHES_TYPE_WORK, hasServed(collection, baseId), SwordData::PREFAB_COMMON_WORK},
             {SwordData::CLOTHES_TYPE_YUKATA, Contains(collection.costumes, baseId), SwordData::PREFAB_COMMON_YUKATA}})
        records.Set(costume.type, costume);
    return records;
}

}
