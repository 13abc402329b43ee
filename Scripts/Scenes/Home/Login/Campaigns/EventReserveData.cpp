/*
 * Turns a campaign's JSON object into plain fields in one pass, and tells from the stamps read
 * there whether the card is full.
 */
#include "Scripts/Scenes/Home/Login/Campaigns/EventReserveData.h"

namespace Morvek {

EventReserveData::EventReserveData(const JsonValue& inData)
    : MiniBannerPath(getJsonStringResult(inData, "banner")), EventId(getJsonIntResult(inData, "event_id")),
      Title(getJsonStringResult(inData, "title")), IsForceDisplay(getJsonBoolResult(inData, "force_display")),
      IsLoginDisplay(getJsonBoolResult(inData, "login_display")),
      IsLastDisplay(getJsonBoolResult(inData, "last_display")), ImagePath(getJsonStringResult(inData, "image")),
      ButtonType(getJsonIntResult(inData, "button_type")), ButtonText(getJsonStringResult(inData, "button_text"))
{
    // The map is keyed by number, not by text: "3" and "03" are one stamp, of which the later
    // entry stays.
    for (const auto& [key, stamp] : inData["progress"].Entries())
        Progress[std::stoi(key)] = {getJsonBoolResult(stamp, "cleared"), getJsonBoolResult(stamp, "checked")};
}

bool EventReserveData::IsAllCleared() const
{
    for (const auto& [place, stamp] : Progress) {
        if (!stamp.IsCleared)
            return false;
    }
    return true;
}

}
