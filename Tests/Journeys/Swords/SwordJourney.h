#pragma once

#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

// The veteran at home with his swords fetched, and a sheet of paper over the room to lay cells and pages on.
class SwordJourney : public PlayerJourney {
protected:
    void begin(QuickStart::Options inOptions = {});

    static Shared<SwordBaseData> sword(int inSwordId); // the first of that form
    GameObject& loadView(std::string_view inPath);     // below "Common/UI/"
    // With its upper left corner there, counted from that of the screen.
    GameObject& lay(GameObject& inPrefab, std::string inName, Vec2 inPlace, float inScale = 1);
    GameObject& lay(std::string_view inView, Vec2 inPlace); // a view that names no assets
    void clearSheet();
    void waitForFaces(); // of all thumbnails that can be seen

    Ref<GameObject> m_sheet;
};

}
