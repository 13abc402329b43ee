/*
 * Fills the album part of the record book and opens anniversary voices. addAlbum makes a page for
 * each sword id in the player's album and adds the state of the anniversaries. openVoice sends the
 * same anniversary records after a purchase, and canOpen decides in both places whether a voice's
 * day has come.
 */
#include "Scripts/MasterData/MasterTable/Castle/LetterMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/AnniversaryVoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Castle/OrganizationApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Swords.h"

// The album's share of the record book: the swords that the player has met, and their voices for occasions.
namespace LocalServer {

namespace {

using Album = ControllerOrganization::Album;

constexpr int VOICE_BELL = 24;
constexpr Seconds NEWNESS = 7 * DAY; // for so long the album counts a sword among the new ones

// Letters are written by a sword's first form: all once it has come back from training, else those read so far.
int lettersOf(Player& ioPlayer, int inSwordId)
{
    const int written = int(Tables::Where<LetterMaster>({{&LetterMaster::SwordId, inSwordId}}).size());
    const SwordMaster* const trained = FindForm(inSwordId, int(SwordSymbolEnum::Kiwame));
    // trained is null for a sword without a trained form, which then can't get all its letters by
    // this way.
    if (written == 0 || (trained && ioPlayer.Get<Collection>().album.Contains(trained->SwordId)))
        return written;
    // The sword's row is reduced to its BaseId and compared with the page's id, so letters are
    // counted on the page of the first form alone. The job has one target for each letter so far.
    for (const Job& job : ioPlayer.Get<Jobs>().running) {
        if (job.kind == JobKind::Training
            && SwordRow(GetSword(ioPlayer, job.swords.at(0)).sword_id).BaseId == inSwordId)
            return int(job.targets.size());
    }
    return 0;
}

Album::RSword pageOf(Player& ioPlayer, int inSwordId)
{
    const Collection& collection = ioPlayer.Get<Collection>();
    // Music is kept under the base id, so the pages of both forms agree about it.
    const int baseId = SwordRow(inSwordId).BaseId;
    // Null if no time of meeting was kept; such a sword isn't new. Newness ends at exactly seven
    // days, as the comparison is strict.
    const Seconds* const metAt = collection.met_at.Find(inSwordId);
    return {.sword_id = inSwordId,
            .image_flg = ImagesOf(ioPlayer, inSwordId),
            .letter = lettersOf(ioPlayer, inSwordId),
            .is_bgm = Contains(collection.music, baseId),
            .is_new = metAt && ioPlayer.Now() < *metAt + NEWNESS,
            .flg_max = ExistingImagesOf(inSwordId)};
}

// A voice for so many years of service waits until they have passed.
bool canOpen(const Player& inPlayer, const AnniversaryVoiceMaster& inVoice)
{
    // The years of service are taken from today's year and the rest compared as a date. Arrival on
    // 10 March of year 5 with ConditionValue01 = 1: on 9 March of year 6, (5, 3, 9) is too early,
    // and on 10 March (5, 3, 10) is enough. Someone who arrived on 29 February waits until 1 March
    // in a common year.
    const Date arrival = DateOf(inPlayer.Get<Profile>().created_at), today = DateOf(inPlayer.Now());
    return std::tuple(today.year - inVoice.ConditionValue01, today.month, today.day)
        >= std::tuple(arrival.year, arrival.month, arrival.day);
}

OrderedMap<int, Album::RAnniversary> anniversariesOf(Player& ioPlayer)
{
    OrderedMap<int, Album::RAnniversary> records;
    // Voices that can't be opened yet are sent as well, marked so, each with the swords for which
    // it is open.
    for (const AnniversaryVoiceMaster& voice : Tables::All<AnniversaryVoiceMaster>())
        records.Set(voice.AnniversaryId,
                    {canOpen(ioPlayer, voice), ioPlayer.Get<OpenedVoices>().swords[voice.AnniversaryId]});
    return records;
}

void addAlbum(Call& ioCall, OrganizationIndexApi& ioReply)
{
    OrganizationIndexApi::RAlbum& album = ioReply.album.emplace();
    for (const auto& [swordId, images] : ioCall.player.Get<Collection>().album)
        album.sword.push_back(pageOf(ioCall.player, swordId));
    album.anniversary = anniversariesOf(ioCall.player);
}

OrganizationOpenVoiceApi openVoice(Call& ioCall)
{
    Player& player = ioCall.player;
    const int id = ioCall.form.Int("anniversary_id"), swordId = ioCall.form.Int("sword_id");
    // The conditions that merely read come first; AddOnce, which changes the list, is the last
    // before the payment.
    Require(HasVoiceFor(id, swordId), "the sword has no such voice");
    Require(player.Get<Collection>().album.Contains(swordId), "the player hasn't met the sword");
    Require(canOpen(player, Tables::Get<AnniversaryVoiceMaster>({{&AnniversaryVoiceMaster::AnniversaryId, id}})),
            "its day hasn't come");
    Require(AddOnce(player.Get<OpenedVoices>().swords[id], swordId), "the voice is open already");
    PayItem(player, VOICE_BELL);
    return {anniversariesOf(player)};
}

const ReplyAddition ALBUM {addAlbum};
const Route ROUTES[] {{"/organization/openvoice", openVoice}};

}

}
