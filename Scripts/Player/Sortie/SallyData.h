#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Core/OrderedMap.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Records/Rows/RGuide.h"

namespace Morvek {

class PartyBaseData;
class SwordBaseData;
struct RParty;
struct SallyParallelPastResumeApi;
struct SallyParallelPastStartupApi;
struct SallyStartupApi;

// The party that is on its way. Its records are the player's own, not copies.
class SallyPartyData {
public:
    static constexpr PartyPlace SELECTED_PARTY {-1}; // the one that the last sortie request has named

    // Throws for a party that isn't there, and for a sword that is in it twice.
    explicit SallyPartyData(PartyPlace inParty);
    SallyPartyData(const SallyPartyData& inOther);
    ~SallyPartyData();

    const OrderedMap<int, Shared<SwordBaseData>>& PartySwordDic() const { return m_swordDic; } // by serial id
    const Shared<SwordBaseData>& LeaderSword() const { return m_leaderSword; }

    // Nothing happens for a sword that isn't in it.
    void UpdateHpAfterBattle(int inSerialId, int inHp);
    void RemoveSword(int inSerialId);

private:
    Shared<PartyBaseData> m_party;
    OrderedMap<int, Shared<SwordBaseData>> m_swordDic;
    Shared<SwordBaseData> m_leaderSword;
};

// A sortie in progress. The quest top makes it, the map fills it from the server's first reply, and battles and results
// amend it. It is never stored. Each kind of sortie derives its own.
class AbstractSallyData : public Counted {
public:
    int EpisodeId = 0;
    int FieldId = 0;
    int LayerNum = 0;
    std::vector<int> History;    // the squares that were visited
    std::vector<int> Scene;      // stories that wait to be played,
    std::vector<int> SceneAlbum; // and to be announced
    std::vector<RInfoForSituation> Info;
    std::vector<int> DefeatedSwordSerialIdList;
    Maybe<SallyPartyData> SallyParty;

    void SetEpisodeIdAndFieldId(int inEpisodeId, int inFieldId) { EpisodeId = inEpisodeId, FieldId = inFieldId; }
    void ClearScene() { Scene.clear(); }
    void ClearSceneAlbum() { SceneAlbum.clear(); }
    void CreatePartyForSally(PartyPlace inParty = SallyPartyData::SELECTED_PARTY);
    void AddDefeatedSwords(const OrderedMap<int, RParty>& inParties); // of a resumed sortie
    void RemovePartyMember(int inSerialId) { SallyParty->RemoveSword(inSerialId); }

protected:
    AbstractSallyData() = default;

    // Without any scene.
    void setProgress(int inEpisodeId, int inFieldId, int inLayerNum, std::vector<int> inHistory);
};

class NormalSallyData final : public AbstractSallyData {
public:
    void SetSallyParams(int inEpisodeId, int inFieldId, const SallyStartupApi& inSallyStartupApi);
    void SetSallyTutorialParams(int inEpisodeId, int inFieldId); // that sortie has no start-up request
};

class ParallelPastSallyData final : public AbstractSallyData {
public:
    bool PlayMovie = false; // the era's opening

    void SetSallyParams(int inEpisodeId, int inFieldId, const SallyParallelPastStartupApi& inStartupApi);
    void SetSallyParams(int inEpisodeId, int inFieldId, const SallyParallelPastResumeApi& inResumeApi); // Info stays
};

}
