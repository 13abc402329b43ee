/*
 * Sets up a logged-in veteran with his party list fetched, and gives tests a blank sheet to put
 * prefabs and view texts on. The usual path is begin, then loadView or a view text, then lay,
 * which clones onto m_sheet. Everything laid out hangs below m_sheet, so clearSheet removes it all
 * at once.
 */
#include "Tests/Journeys/Swords/SwordJourney.h"

#include "Engine/UI/Image.h"
#include "Engine/Views/Views.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Frames/MorvekSafeAreaUpdate.h"

namespace Morvek {

namespace {

// The size is read first and set again after the anchors, because moving the anchors can change
// it. Places count downwards but the y of the rect counts upwards, so {78, 90} becomes the
// anchored position (78, -90).
void place(GameObject& inObject, Vec2 inPlace)
{
    RectTransform& rect = inObject.GetRectTransform();
    const Vec2 size = rect.Size();
    rect.SetAnchors({0, 1}, {0, 1});
    rect.SetPivot({0, 1});
    rect.SetSize(size);
    rect.SetAnchoredPosition({inPlace.x, -inPlace.y});
}

}

void SwordJourney::begin(QuickStart::Options inOptions)
{
    PlayerJourney::begin("veteran", std::move(inOptions));
    ASSERT_TRUE(stage.Until(isOpen));
    stage.Await(PartyApiRepository::PartyList({}));
    clearSheet();
}

Shared<SwordBaseData> SwordJourney::sword(int inSwordId)
{
    // If no sword has that id, found is the end, the index equals the size of the list, and at()
    // throws instead of returning a wrong sword.
    const auto found = std::ranges::find(store().SwordList, inSwordId, [](const auto& one) { return one->SwordId; });
    return store().SwordList.at(size_t(found - store().SwordList.begin()));
}

GameObject& SwordJourney::loadView(std::string_view inPath)
{
    Ref<GameObject> view;
    loadAssets({Asset(CommonAssets::TemplatePath(Format("UI/{}", inPath)), view)});
    return *view;
}

GameObject& SwordJourney::lay(GameObject& inPrefab, std::string inName, Vec2 inPlace, float inScale)
{
    GameObject& copy = Clone(inPrefab, m_sheet.Get());
    copy.SetName(std::move(inName));
    place(copy, inPlace);
    copy.GetTransform().SetLocalScale({inScale, inScale, 1});
    return copy;
}

GameObject& SwordJourney::lay(std::string_view inView, Vec2 inPlace)
{
    // The view that is read serves just as a pattern: lay clones it onto the sheet, and then it is
    // destroyed so that it doesn't stay beside its copy.
    GameObject& view = Views::Read(inView, "Test.view", AssetReferences([](auto, const auto&) { return nullptr; }));
    GameObject& copy = lay(view, view.Name(), inPlace);
    DestroyNow(&view);
    return copy;
}

void SwordJourney::clearSheet()
{
    DestroyNow(m_sheet);
    m_sheet = &GameObject::Create("Sheet", &MorvekSceneManager::Instance()->PreFadeContents());
    m_sheet->GetRectTransform().Fill();
    m_sheet->AddComponent<Image>().SetColor(*Color::Parse("#eaddc0"));
    m_sheet->AddComponent<MorvekSafeAreaUpdate>();
}

void SwordJourney::waitForFaces()
{
    // Looks just at images named CharaFaceImage, so a picture that is left blank on purpose
    // elsewhere can't hold up the wait.
    const auto isMissing = [](const Image* image) {
        return image->GetGameObject().Name() == "CharaFaceImage" && !image->GetSprite();
    };
    ASSERT_TRUE(
        stage.Until([&] { return std::ranges::none_of(m_sheet->GetComponentsInChildren<Image>(), isMissing); }));
}

}
