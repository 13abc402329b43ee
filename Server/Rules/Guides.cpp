/*
 * Keeps which guides and event explanations a player has seen, and gives a screen only those still
 * due. Both are kept in the player's Guides record, where has_seen_all answers yes to every
 * question without anything being listed.
 */
#include "Server/Rules/Guides.h"

namespace LocalServer {

namespace {

struct EventInfo {
    int event_id = 0;
    int situation = 0;
    int guide_flg = 0;

    // Compares all three fields: the same situation with another flag is another explanation.
    bool operator==(const EventInfo&) const = default;
    RECORD(EventInfo, event_id, situation, guide_flg)
};

struct Guides {
    std::vector<int> seen;
    std::vector<EventInfo> event_infos;
    bool has_seen_all = false; // for prepared players whom the fox should leave alone

    RECORD(Guides, seen, event_infos, has_seen_all)
};

}

Maybe<RGuide> OfferGuide(Player& ioPlayer, RGuide inGuide)
{
    if (HasSeenGuide(ioPlayer, inGuide.guide_no))
        return {};
    // The two types left out here stay due on each call until RecordGuide is called for them. A
    // guide of another type is recorded as it is handed out, so a second call gives none.
    if (inGuide.type != GuideType::PellamiroNeedRecord && inGuide.type != GuideType::varkosiNeedRecord)
        RecordGuide(ioPlayer, inGuide.guide_no);
    return inGuide;
}

Maybe<RGuide> OfferGuide(Player& ioPlayer, int inGuideNo, std::vector<std::string> inTexts)
{
    return OfferGuide(ioPlayer,
                      {.guide_no = inGuideNo, .type = GuideType::PellamiroNeedRecord, .file_name = std::move(inTexts)});
}

bool HasSeenGuide(const Player& inPlayer, int inGuideNo)
{
    const Guides& guides = inPlayer.Get<Guides>();
    return guides.has_seen_all || Contains(guides.seen, inGuideNo);
}

void RecordGuide(Player& ioPlayer, int inGuideNo) { AddOnce(ioPlayer.Get<Guides>().seen, inGuideNo); }

bool HasSeenEventInfo(const Player& inPlayer, int inEventId, const RInfoForGuide& inInfo)
{
    const Guides& guides = inPlayer.Get<Guides>();
    return guides.has_seen_all
        || Contains(guides.event_infos, EventInfo {inEventId, inInfo.situation, inInfo.guide_flg});
}

void RecordEventInfo(Player& ioPlayer, int inEventId, int inSituation, int inGuideFlg)
{
    AddOnce(ioPlayer.Get<Guides>().event_infos, {inEventId, inSituation, inGuideFlg});
}

void ForgetEventInfo(Player& ioPlayer, int inEventId, int inSituation)
{
    // Drops the situation with all its flags, so each of its explanations becomes due again for
    // this event. It has no effect on what has_seen_all hides.
    std::erase_if(ioPlayer.Get<Guides>().event_infos,
                  [=](const EventInfo& info) { return info.event_id == inEventId && info.situation == inSituation; });
}

}
