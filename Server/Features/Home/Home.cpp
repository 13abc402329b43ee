/*
 * Answers the requests of the home screen: the start, the news, and the large reply that fills
 * home itself. index asks the rules for each part and adds what is put together here, namely the
 * banners, the times of the notices and the situation panel. situation turns the running jobs into
 * records for expeditions, forge, repairs and duty. The same tutorial step, Summary, opens the
 * trade and the calendar's banners and is needed for the guide, so these change together.
 */
#include "Scripts/Player/Slots/SlotStatusType.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Server/Core/Route.h"
#include "Server/Net/Site.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/News.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Seasons.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Swords.h"

// Home, and the news.
namespace LocalServer {

namespace {

// The fox shows the shortcut menu and the situation panel to a player who has settled in.
constexpr int HOME_GUIDE_LEVEL = 5;

// What the two tabs at home hold for a prepared player.
struct HomeBanners {
    // A list that is set but empty isn't the same as none: it removes the usual banners and leaves
    // just the calendar's.
    Maybe<std::vector<int>> chosen; // in place of those that everybody has, beside the calendar's
    bool has_announcement = false;
    bool is_forced = false; // the tab opens by itself

    RECORD(HomeBanners, chosen, has_announcement, is_forced)
};

// What ends soon comes first. The counters that the calendar opens have a banner while there is something to be had.
std::vector<int> bannerIds(const Player& inPlayer)
{
    // EVENTS is a base to which the event's id is added, so event 12 has banner 1012. The others
    // are complete ids.
    constexpr int CELLARS = 2, LIMITED_EXCHANGE = 6, TRADE = 8, EXCHANGE = 9, EVENTS = 1000;
    std::vector<int> ids {1, 4, 3, 5}; // rows of MiniBannerMaster
    if (const auto& chosen = inPlayer.Get<HomeBanners>().chosen)
        ids = *chosen;
    // Before this step the list ends here, without the counters or an event.
    if (!HasReached(inPlayer, TutorialStep::Summary))
        return ids;
    // Each insertion goes to the very front, so the checks run in reverse order of display. With
    // all of them open, event 12 and the usual banners, the result is 1012, 2, 6, 1, 4, 3, 5, 8,
    // 9.
    if (OpenLimitedExchange(inPlayer))
        ids.insert(ids.begin(), LIMITED_EXCHANGE);
    if (CellarsEvent(inPlayer).event_id != 0)
        ids.insert(ids.begin(), CELLARS);
    if (const int eventId = EventWithTab(inPlayer).event_id; eventId != 0)
        ids.insert(ids.begin(), EVENTS + eventId);
    if (IsAnythingTraded(inPlayer))
        ids.push_back(TRADE);
    ids.push_back(EXCHANGE);
    return ids;
}

// The pages are written for each language, so the time depends on the language the player uses.
std::string timeOfPage(const Player& inPlayer, const char* inPage)
{
    return TimeText(Site::PageWrittenAt(inPlayer.GetLanguage(), inPage));
}

// What was written after the player has read it is marked as new.
ControllerHome::RNoticeUpdatedAt noticeTimes(const Player& inPlayer)
{
    return {.news = LastNewsAt(),
            .info = timeOfPage(inPlayer, "notice/index"),
            .event = timeOfPage(inPlayer, "notice/event"),
            .other = timeOfPage(inPlayer, "notice/other")};
}

HomeNewsApi news(Call& ioCall) { return {NewsRecords(ioCall.player), noticeTimes(ioCall.player)}; }

// What home shows of a slot of the forge or of the repairs.
template<class Slot>
Slot slotRecord(Player& ioPlayer, JobKind inKind, int inSlot)
{
    // A running job is looked for first, so its slot counts as in use whatever SlotCount says.
    if (const Job* const job = FindJob(ioPlayer, inKind, inSlot))
        return {.status = int(SlotStatusType::InUsing), .finished_at = TimeText(job->finished_at)};
    // Slots are numbered from 1. With a SlotCount of 2, slots 1 and 2 are empty when idle and slot
    // 3 is unreleased.
    return {.status = int(inSlot <= SlotCount(ioPlayer, inKind) ? SlotStatusType::Empty : SlotStatusType::Unreleased)};
}

// Serial id 0 stands for no sword and gives sword id 0; it must not reach GetSword, which looks
// for a real one.
int swordIdOf(Player& ioPlayer, int inSerialId) { return inSerialId ? GetSword(ioPlayer, inSerialId).sword_id : 0; }

HomeIndexApi::RSituation situation(Player& ioPlayer)
{
    using RSituation = HomeIndexApi::RSituation;
    RSituation all;
    // Each party gets an entry, a blank one if it isn't on an expedition. The first target of the
    // job is the place shown.
    for (int party = 1; party <= Army::PARTIES; ++party) {
        const Job* const job = FindJob(ioPlayer, JobKind::Expedition, party);
        all.conquest[party] =
            job ? RSituation::RConquest {job->targets.at(0), TimeText(job->finished_at)} : RSituation::RConquest {};
    }
    // Runs to the most slots there can be, not to those the player has, so that locked slots are
    // sent as well.
    for (int slot = 1; slot <= Profile::MOST_SLOTS; ++slot) {
        all.forge[slot] = slotRecord<RSituation::RForge>(ioPlayer, JobKind::Forge, slot);
        all.repair[slot] = slotRecord<RSituation::RRepair>(ioPlayer, JobKind::Repair, slot);
    }
    // This has to come after the loop above, which assigns whole records and would wipe out the
    // swords entered here.
    for (const Job& job : JobsOf(ioPlayer, JobKind::Repair)) {
        RSituation::RRepair& record = all.repair[job.slot];
        record.sword_serial_id = PatientOf(job);
        record.sword_id = swordIdOf(ioPlayer, record.sword_serial_id);
    }
    if (const Job* const duty = FindJob(ioPlayer, JobKind::Duty)) {
        // The duty needs six entries in swords, with 0 for an empty place, since at throws on a
        // shorter list.
        const auto at = [&](size_t place) { return swordIdOf(ioPlayer, duty->swords.at(place)); };
        all.duty = RSituation::RDuty {at(0), at(1), at(2), at(3), at(4), at(5), TimeText(duty->finished_at)};
    }
    return all;
}

HomeStartUpApi startUp(Call& ioCall) { return {.currency = CurrencyRecord(ioCall.player)}; }

HomeIndexApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    HomeIndexApi reply;
    reply.party = PartyRecords(player);
    reply.duty = DutyRecord(player);
    reply.resource = ResourceRecord(player);
    reply.is_auto_fatigue_recover = true; // the game counts fatigue on, as FatigueOf does
    reply.notice_updated_at = noticeTimes(player);
    reply.orientation_updated_at.emplace().event = timeOfPage(player, "orientation/event");
    reply.badge_count.emplace().receive_box = CountGifts(player);
    reply.trade.emplace().is_open = HasReached(player, TutorialStep::Summary);
    reply.artifact.emplace().is_open = player.Get<Progress>().is_parallel_past_open;
    reply.situation = situation(player);
    WriteSecretarysHealth(SecretaryOf(player), reply);

    const HomeBanners& banners = player.Get<HomeBanners>();
    // One flag serves two things: it opens the tab here and is passed on with the announcement
    // below.
    reply.mini_banner.emplace().force_display = banners.is_forced;
    for (const int id : bannerIds(player))
        reply.mini_banner->banner.push_back({id});
    if (banners.has_announcement)
        reply.service_announce = HomeIndexApi::RServiceAnnounce {
            Format("Pictures/MiniBanner/Announcement-{}.png", CodeOf(player.GetLanguage())), banners.is_forced};
    // Both conditions must hold, else the guide stays unset here. addParallelPastCall in Story.cpp
    // can write to the same field.
    if (HasReached(player, TutorialStep::Summary) && player.Get<Profile>().level >= HOME_GUIDE_LEVEL)
        reply.guide = OfferGuide(player, GuideNo::SECOND_UPDATE);
    return reply;
}

const Route ROUTES[] {
    {"/home/startup", startUp},
    {"/home/index", index},
    {"/home/news", news},
};

}

}
