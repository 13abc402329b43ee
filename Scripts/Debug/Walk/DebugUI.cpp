/*
 * Runs a panel of tabs, function pages, a list of places and check boxes for zooms. awake() hides
 * the panel and wires its parts; presses and chosen places go out as observables, while readings
 * come in through the setters. A place passes through SetDropdownLocationLatLng() whether it was
 * picked from the list or set by a caller. The zooms are kept nowhere but in the boxes:
 * InitZoomLevelRange() writes them as labels, and GetZoomLevelsArray() reads them back.
 */
#include "Scripts/Debug/Walk/DebugUI.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Logger/JovLogger.h"
#include "Scripts/Widgets/Dropdown/MorvekDropdown.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(DebugUI, m_debugPartsGO, m_tabList, m_functionChangeButton, m_functionTargetGO, m_changeTimezoneButton,
     m_viewAllPinsButton, m_dummyLocationToggle, m_distanceInputField, m_directionInputField, m_zoomLevelField,
     m_locationDropdown, m_alertIconGO, m_zoomLevelToggles)

namespace {

struct Locations {
    const char* LocationName;
    // The type is qualified because the member has the same name.
    Morvek::LatLng LatLng;
};
// The index in this array serves as the id in the dropdown, so the dashes, which stand for no
// choice, have to stay first.
constexpr Locations LOCATION_ARRAY[] {
    {"-----", {}},
    {"東京タワー", {35.65859791466938, 139.74549727156574}},
    {"スカイツリー", {35.71005821610006, 139.8106998756477}},
    {"新宿駅", {35.68960569264551, 139.7005356637169}},
    {"名古屋駅", {35.17092440901352, 136.88142532141885}},
    {"沖縄県庁", {26.212402116466855, 127.68073969076612}},
    {"稚内駅", {45.41743747408981, 141.67706246871424}},
    {"北京", {39.939474223936024, 116.39007014928474}},
    {"ソウル", {37.64133860497849, 126.97223404395055}},
    {"ブエノスアイレス", {-34.60254247124077, -58.39558046324396}},
    {"自由の女神", {40.68930632579273, -74.04452185904353}},
    {"エッフェル塔", {48.858419495787864, 2.294544006509279}},
    {"ニュージーランド", {-41.2973566826454, 174.77712861230572}},
    {"スヴァールバル", {78.61502501054295, 15.841595291334473}},
};

MorvekText& labelOf(const Toggle& inToggle)
{
    // The result is used unchecked, so each box needs such a text.
    return *inToggle.GetGameObject().GetComponentInChildren<MorvekText>(true);
}

}

const Observable<Unit>& DebugUI::ChangeTimezoneObservable() const { return m_changeTimezoneButton->Clicked(); }
const Observable<Unit>& DebugUI::ViewAllPinsObservable() const { return m_viewAllPinsButton->Clicked(); }
void DebugUI::SetDistanceText(const std::string& inText) { m_distanceInputField->SetText(inText); }
void DebugUI::SetDirectionText(const std::string& inText) { m_directionInputField->SetText(inText); }
void DebugUI::SetZoomLevelText(const std::string& inText) { m_zoomLevelField->SetText(inText); }

void DebugUI::awake()
{
    m_alertIconGO->SetActive(false);
    m_logListener = Log::AddListener([this](const LogLine& line) {
        // Only errors that carry the map's tag in brackets bring up the panel. The icon then stays
        // on, as ShowHide() switches just the panel.
        if (line.level != LogLevel::Error || !line.text.contains(Format("[{}]", LogTag::WALK_MAP)))
            return;
        m_debugPartsGO->SetActive(true);
        m_alertIconGO->SetActive(true);
    });
    m_debugPartsGO->SetActive(false);
    initTabs();
    initLocations();
    showFunction(m_functionIndex);
    // Goes round: with three pages, 0, 1, 2 and then 0 again. The list needs at least one page, or
    // the remainder would be by zero.
    answer(m_functionChangeButton, [this] { showFunction((m_functionIndex + 1) % m_functionTargetGO.size()); });
}

void DebugUI::onDestroy()
{
    // The listener holds this, so it mustn't outlive the panel. It is empty if awake() never ran.
    if (m_logListener)
        Log::RemoveListener(*m_logListener);
}

void DebugUI::initTabs()
{
    for (const TabContent& tab : m_tabList) {
        tab.m_contentGO->SetActive(false);
        answer(tab.m_tab->Changed(), [page = tab.m_contentGO](bool isOn) { page->SetActive(isOn); });
    }
    // Comes after the subscriptions, as a page is opened only by its tab's change. An empty list
    // throws here.
    m_tabList.at(0).m_tab->SetOn(true);
}

void DebugUI::initLocations()
{
    DropdownData places;
    // The size before the insertion is the id: 0 for the dashes, 1 for the first real place.
    for (const Locations& location : LOCATION_ARRAY)
        places.CategoryDataList.push_back({location.LocationName, int(places.CategoryDataList.size())});
    m_locationDropdown->Initialize({places});
    answer(m_locationDropdown->SelectedCategoryObservable(),
           [this](const MorvekDropdown::Selection& selection) { chooseLocation(selection.CategoryId); });
}

void DebugUI::chooseLocation(int inIndex)
{
    if (inIndex > 0)
        SetDropdownLocationLatLng(std::span(LOCATION_ARRAY)[size_t(inIndex)].LatLng);
}

void DebugUI::SetDropdownLocationLatLng(LatLng inPlace)
{
    if (m_dropdownLocationLatLng == inPlace)
        return;
    // Stored before it is sent, so that a subscriber who asks for the place already gets the new
    // one, and setting the same place again from there ends at the check above.
    m_dropdownLocationLatLng = inPlace;
    m_locationChangedSubject.Send(inPlace);
}

void DebugUI::showFunction(size_t inIndex)
{
    m_functionIndex = inIndex;
    for (size_t i = 0; i < m_functionTargetGO.size(); ++i)
        m_functionTargetGO[i]->SetActive(i == inIndex);
}

void DebugUI::ShowHide() { m_debugPartsGO->SetActive(!m_debugPartsGO->IsActiveSelf()); }

void DebugUI::InitZoomLevelRange(int inLower, int inUpper, std::span<const int> inUsed, float inStart)
{
    // With a lower end of 5, zoom 7 has box 2. A zoom below the range turns into a huge unsigned
    // number and so gets no box, like one beyond the last.
    const auto boxOf = [&](int level) {
        const size_t place = size_t(level - inLower);
        return place < m_zoomLevelToggles.size() ? m_zoomLevelToggles[place] : Ref<Toggle>();
    };
    for (const Ref<Toggle>& box : m_zoomLevelToggles)
        box->GetGameObject().SetActive(false);
    // Ends early when the boxes run out: 3 to 20 with ten boxes shows 3 to 12.
    for (int level = inLower; level <= inUpper && boxOf(level); ++level) {
        labelOf(*boxOf(level)).SetText(std::to_string(level));
        boxOf(level)->GetGameObject().SetActive(true);
        boxOf(level)->SetOn(false);
    }
    // A start of 15.7 belongs to the box for 15.
    if (const Ref<Toggle> start = boxOf(int(std::floor(inStart)))) {
        start->SetOn(true);
        start->SetInteractable(false);
    }
    // Has to follow the loop over the range, which switches its boxes off. Zooms without a box are
    // passed over.
    for (const int level : inUsed) {
        if (const Ref<Toggle> used = boxOf(level))
            used->SetOn(true);
    }
}

std::vector<int> DebugUI::GetZoomLevelsArray() const
{
    std::vector<int> levels;
    for (const Ref<Toggle>& box : m_zoomLevelToggles) {
        // Hidden boxes don't count, since they lie outside the range and may still bear an old
        // label. A shown label that is no number makes value() throw.
        if (box->GetGameObject().IsActiveSelf() && box->IsOn())
            levels.push_back(int(Strings::ToInteger(labelOf(*box).GetText()).value()));
    }
    return levels;
}

}
