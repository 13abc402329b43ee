/*
 * Adds the campaigns to the home reply and hands out a token for the concert. Both work from the
 * Campaigns record and the player's tallies: addCampaigns shows the stamps earned so far, and
 * generateToken demands them all.
 */
#include "Scripts/Records/Account/UserApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Server/Core/Route.h"
#include "Server/Net/Site.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Tallies.h"

// Campaigns with other companies. They run for the prepared players whose record says so.
namespace LocalServer {

namespace {

constexpr int RESERVE_EVENT_ID = 201, SERIAL_CODE_EVENT_ID = 202;
constexpr RItemAmount LINKAGE_PRESENT {ItemType::CONSUMABLES, 3, 5};
// Doing each of these once earns a stamp of the reservation card.
constexpr Tally STAMPED[] {Tally::Logins, Tally::Sorties, Tally::Forgings, Tally::EquipmentMade,
                           Tally::ExpeditionsSent};

// Changed by a mere visit to home: the present is used up, the day noted and new stamps marked as
// seen.
struct Campaigns {
    bool are_running = false;
    bool has_linkage_present = false;
    int shown_day = 0;            // they open by themselves once a day
    // Places count from 1 in the order of STAMPED, so reordering that list would give saved places
    // another meaning.
    std::vector<int> seen_stamps; // places of the card

    RECORD(Campaigns, are_running, has_linkage_present, shown_day, seen_stamps)
};

HomeIndexApi::REventReserve reservation(Player& ioPlayer, bool inIsShown)
{
    const std::string_view language = CodeOf(ioPlayer.GetLanguage());
    HomeIndexApi::REventReserve card {
        .title = ioPlayer.Text("SERVER-CAMPAIGN-CONCERT"),
        .banner = Format("Pictures/Campaign/ConcertSmall-{}.png", language),
        .event_id = RESERVE_EVENT_ID,
        .login_display = inIsShown,
        .image_url = Format("Pictures/Campaign/Concert-{}.png", language),
        .button_type = 1,
        .button_text = ioPlayer.Text("SERVER-CAMPAIGN-APPLY"),
    };
    std::vector<int>& seen = ioPlayer.Get<Campaigns>().seen_stamps;
    for (int place = 1; const Tally tally : STAMPED) {
        // The second value is whether the stamp was seen before this visit. A new stamp thus goes
        // out once as cleared but not checked, while the card is shown, and as checked from then
        // on.
        const auto stamp = card.progress[place] = {TallyOf(ioPlayer, tally) > 0, Contains(seen, place)};
        // Only a card that opens by itself marks its stamps; on later visits of the day a new
        // stamp stays unseen.
        if (inIsShown && stamp.cleared && !stamp.checked)
            seen.push_back(place);
        ++place;
    }
    return card;
}

void addCampaigns(Call& ioCall, HomeIndexApi& ioReply)
{
    Player& player = ioCall.player;
    Campaigns& campaigns = player.Get<Campaigns>();
    // Taken before the check below, so the present comes even if no campaign runs, and the
    // exchange lets it come only once.
    ioReply.cooperation_cp_flg = std::exchange(campaigns.has_linkage_present, false);
    if (ioReply.cooperation_cp_flg)
        Grant(player, LINKAGE_PRESENT);
    if (!campaigns.are_running)
        return;
    const int today = DayOf(player.Now());
    // True on the first visit of a day, when the stored day still differs; the second visit finds
    // them equal.
    const bool isShown = std::exchange(campaigns.shown_day, today) != today;
    ioReply.event_reserve.push_back(reservation(player, isShown));
    const std::string_view language = CodeOf(player.GetLanguage());
    ioReply.event_serialcode.push_back(
        {SERIAL_CODE_EVENT_ID, Format("Pictures/Campaign/TeahouseSmall-{}.png", language),
         Format("Pictures/Campaign/Teahouse-{}.png", language), isShown,
         Format("{}/campaign/teahouse?lang_id={}", Site::WEB_ADDRESS, int(player.GetLanguage()))});
}

ReserveGenerateTokenApi generateToken(Call& ioCall)
{
    Player& player = ioCall.player;
    Require(player.Get<Campaigns>().are_running && ioCall.form.Int("event_id") == RESERVE_EVENT_ID, "no such campaign");
    // The same test as on the card, so a token needs every stamp, seen or not.
    for (const Tally tally : STAMPED)
        Require(TallyOf(player, tally) > 0, "a stamp is missing");
    // Made afresh at each call and not noted in the player's record here.
    return {RandomText(16)};
}

const ReplyAddition AT_HOME {addCampaigns};
const Route ROUTES[] {
    {"/reserve/generate_token", generateToken},
};

}

}
