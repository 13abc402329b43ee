#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Scenes/Walk/Utils/LatLng.h"

namespace Engine {
class Button;
}

namespace Morvek {

class MorvekDropdown;
class MorvekText;

// A panel over the walk's map: places to jump to, readings, and the zooms in use. It comes up by itself when the map
// logs an error.
class DebugUI final : public SingletonMonoBehaviour<DebugUI> {
    COMPONENT(DebugUI, Component)
public:
    struct TabContent {
        Ref<Toggle> m_tab;
        Ref<GameObject> m_contentGO;

        RECORD(TabContent, m_tab, m_contentGO)
    };

    const Observable<Unit>& ChangeTimezoneObservable() const;
    const Observable<Unit>& ViewAllPinsObservable() const;
    bool UseDummyLocation() const { return m_dummyLocationToggle->IsOn(); }
    void SetDistanceText(const std::string& inText);
    void SetDirectionText(const std::string& inText);
    void SetZoomLevelText(const std::string& inText);

    LatLng DropdownLocationLatLng() const { return m_dropdownLocationLatLng; }
    void SetDropdownLocationLatLng(LatLng inPlace);
    const Observable<LatLng>& DropDownLocationChangedObservable() const { return m_locationChangedSubject; }

    void ShowHide();
    // A check box for each zoom. That of the start is on and stays so.
    void InitZoomLevelRange(int inLower, int inUpper, std::span<const int> inUsed, float inStart);
    std::vector<int> GetZoomLevelsArray() const; // those that are on

protected:
    void awake() override;
    void onDestroy() override;

private:
    void initTabs();
    void initLocations();
    void showFunction(size_t inIndex);
    void chooseLocation(int inIndex);

    Ref<GameObject> m_debugPartsGO;
    std::vector<TabContent> m_tabList;
    Ref<Button> m_functionChangeButton;
    std::vector<Ref<GameObject>> m_functionTargetGO; // one is seen at a time
    Ref<Button> m_changeTimezoneButton;
    Ref<Button> m_viewAllPinsButton;
    Ref<Toggle> m_dummyLocationToggle;
    Ref<MorvekText> m_distanceInputField;
    Ref<MorvekText> m_directionInputField;
    Ref<MorvekText> m_zoomLevelField;
    Ref<MorvekDropdown> m_locationDropdown;
    Ref<GameObject> m_alertIconGO;
    std::vector<Ref<Toggle>> m_zoomLevelToggles; // each with a text

    size_t m_functionIndex = 0;
    LatLng m_dropdownLocationLatLng;
    Subject<LatLng> m_locationChangedSubject;
    std::optional<int> m_logListener;
};

}
