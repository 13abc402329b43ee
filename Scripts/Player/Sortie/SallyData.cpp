/*
 * Holds the party and the progress of a running sortie and fills them from replies. SallyPartyData
 * gathers the party's swords from the player's store by serial id and shares those records, so new
 * HP set here shows in the store too. The setters of each kind of sortie go through setProgress
 * first, which empties the waiting scenes, and then add what their reply brings. The party is made
 * apart from that, by CreatePartyForSally, and setProgress leaves it alone.
 */
#include "Scripts/Player/Sortie/SallyData.h"

#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/SallyParallelPastApi.h"

namespace Morvek {

SallyPartyData::SallyPartyData(PartyPlace inParty)
{
    const PlayerData& player = PlayerData::Current();
    const SwordPartyData& store = *player.SwordPartyData;
    // The placeholder is resolved first, as both lookups below need a real party.
    const PartyPlace party = inParty == SELECTED_PARTY ? player.QuestTopParty() : inParty;
    m_party = &store.GetParty(party);
    for (const Shared<SwordBaseData>& sword : store.GetSwordsInPartyByPartyId(party, true)) {
        if (m_swordDic.Find(sword->SerialId))
            throw std::invalid_argument(Format("Sword {} is in the party twice", sword->SerialId));
        m_swordDic.Set(sword->SerialId, sword);
    }
    // Kept apart from the dictionary: RemoveSword doesn't clear it, even when the leader is
    // removed.
    m_leaderSword = store.GetSwordBySerialId(m_party->LeaderSerialId());
}

SallyPartyData::SallyPartyData(const SallyPartyData& inOther) = default;

SallyPartyData::~SallyPartyData() = default;

void SallyPartyData::UpdateHpAfterBattle(int inSerialId, int inHp)
{
    if (const Shared<SwordBaseData>* const sword = m_swordDic.Find(inSerialId))
        (*sword)->UpdateHpAfterBattle(inHp);
}

void SallyPartyData::RemoveSword(int inSerialId) { m_swordDic.Remove(inSerialId); }

void AbstractSallyData::CreatePartyForSally(PartyPlace inParty) { SallyParty = SallyPartyData(inParty); }

void AbstractSallyData::AddDefeatedSwords(const OrderedMap<int, RParty>& inParties)
{
    for (const auto& [partyNo, party] : inParties) {
        for (const auto& [place, slot] : party.slot) {
            // A slot without an id counts as -1 and is skipped, so the dereference below has a
            // value. Ids are added to what the list holds already; a second call with the same
            // parties would list them twice.
            if (slot.deadly_flg && slot.serial_id.value_or(-1) >= 0)
                DefeatedSwordSerialIdList.push_back(*slot.serial_id);
        }
    }
}

void AbstractSallyData::setProgress(int inEpisodeId, int inFieldId, int inLayerNum, std::vector<int> inHistory)
{
    SetEpisodeIdAndFieldId(inEpisodeId, inFieldId);
    LayerNum = inLayerNum;
    History = std::move(inHistory);
    ClearScene();
    ClearSceneAlbum();
}

void NormalSallyData::SetSallyParams(int inEpisodeId, int inFieldId, const SallyStartupApi& inSallyStartupApi)
{
    setProgress(inEpisodeId, inFieldId, inSallyStartupApi.layer_num, inSallyStartupApi.history);
    // Has to follow setProgress, which would otherwise clear these scenes again.
    for (const ControllerSally::RScene& scene : inSallyStartupApi.scene)
        Scene.push_back(scene.scene_id);
    SceneAlbum = inSallyStartupApi.scene_album;
    Info = inSallyStartupApi.info;
}

void NormalSallyData::SetSallyTutorialParams(int inEpisodeId, int inFieldId)
{
    // Starts at layer 1 with no squares visited.
    setProgress(inEpisodeId, inFieldId, 1, {});
    Info.clear();
}

void ParallelPastSallyData::SetSallyParams(int inEpisodeId, int inFieldId,
                                           const SallyParallelPastStartupApi& inStartupApi)
{
    setProgress(inEpisodeId, inFieldId, inStartupApi.layer_num, inStartupApi.history);
    Info = inStartupApi.info;
    PlayMovie = inStartupApi.play_movie;
}

void ParallelPastSallyData::SetSallyParams(int inEpisodeId, int inFieldId,
                                           const SallyParallelPastResumeApi& inResumeApi)
{
    setProgress(inEpisodeId, inFieldId, inResumeApi.layer_num, inResumeApi.history);
    PlayMovie = inResumeApi.play_movie;
}

}
