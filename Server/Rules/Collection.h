#pragma once

#include "Scripts/Records/Castle/FurnitureApi.h"
#include "Scripts/Records/Rows/RCostume.h"
#include "Server/Core/Player.h"

namespace LocalServer {

// What a player keeps for good, once it was had.
struct Collection {
    OrderedMap<int, int> album;      // every form of a sword that the player ever had, with its bits of AlbumImageFlag
    OrderedMap<int, Seconds> met_at; // since when the album has each form
    std::vector<int> artifacts;      // kinds
    std::vector<int> rooms {1};      // furniture ids
    int room = 1;                    // the one that is placed
    std::vector<int> music;          // base ids of the swords whose pieces the player has
    std::vector<int> costumes;       // base ids of the swords whose summer kimono the player has

    RECORD(Collection, album, met_at, artifacts, rooms, room, music, costumes)
};

// The album's voices for occasions. Each opens when it is heard at home, or for a bell.
struct OpenedVoices {
    OrderedMap<int, std::vector<int>> swords; // by anniversary id

    RECORD(OpenedVoices, swords)
};
// Of AnniversaryVoiceMaster.
enum AnniversaryId { CASTLE_ANNIVERSARY = 2, WELCOME_BACK, HOME_FROM_TRAINING };

bool HasVoiceFor(int inAnniversaryId, int inSwordId);
void HearVoice(Player& ioPlayer, int inAnniversaryId, int inSwordId);

// They buy music, which is in the Japanese game only. When none is left, other prizes take their place.
bool CanUseInstruments(const Player& inPlayer);

void AddToAlbum(Player& ioPlayer, int inSwordId);
int CountWarriorsMet(const Player& inPlayer); // whatever forms each of them has had
// Opens pictures in the album: the sword was seen fighting, hurt, or at its duty.
void UnlockImages(Player& ioPlayer, int inSwordId, int inImageFlags);
// The pictures of a form that the player may see, and all that there are: bits of AlbumImageFlag.
int ImagesOf(const Player& inPlayer, int inSwordId);
int ExistingImagesOf(int inSwordId);

OrderedMap<int, ControllerFurniture::RFurniture> FurnitureRecords(const Player& inPlayer);

// What the replies that name the secretary tell of it. All is 0 before there is one.
struct Secretary {
    int sword_id = 0, serial_id = 0, hp = 0, hp_max = 0, bgm_id = 0;
    uint64_t special_voices = 0;
};
Secretary SecretaryOf(Player& ioPlayer);
// Its three outfits, by clothes type: for battle, for duties once it has served, and the summer kimono once bought.
OrderedMap<int, RCostume> CostumeRecords(Player& ioPlayer);

void WriteSecretarysHealth(const Secretary& inSecretary, auto& outReply)
{
    outReply.secretary_hp = inSecretary.hp;
    outReply.secretary_hp_max = inSecretary.hp_max;
}

// Into any reply that has these six.
void WriteSecretary(Player& ioPlayer, auto& outReply)
{
    const Secretary secretary = SecretaryOf(ioPlayer);
    outReply.secretary = secretary.sword_id;
    outReply.secretary_serial_id = secretary.serial_id;
    WriteSecretarysHealth(secretary, outReply);
    outReply.secretary_bgm_id = secretary.bgm_id;
    outReply.secretary_special_voice_status = secretary.special_voices;
}

}
