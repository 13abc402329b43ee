/*
 * Opens the sort popups one at a time, taps their toggles by object name and compares the names of
 * the toggles that are then on with a string. A test goes through open, press and leave; open
 * stores the popup that the other two work on, so leave must come before the next open. What lasts
 * is checked by opening again with the same controller, by asking the controller, or by reading
 * the popup's Result.
 */
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Common/Sorting/Popups/AbstractSortPopupView.h"
#include "Scripts/Common/Sorting/Popups/EquipSortPopup.h"
#include "Scripts/Common/Sorting/Popups/HorseSortPopup.h"
#include "Scripts/Common/Sorting/Popups/PortraitSortPopup.h"
#include "Scripts/Common/Sorting/Popups/ReceiveBoxSortPopup.h"
#include "Scripts/Common/Sorting/Popups/SwordCardSortPopup.h"
#include "Scripts/Common/Sorting/Popups/SwordSortPopup.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

using Sort = PopupInfoConstants::Sort;

class SortPopupJourney : public PlayerJourney {
protected:
    SortPopupJourney() { begin("veteran"); }

    // The returned Shared keeps the popup object readable after it has closed, when m_popup is
    // already null; the card test reads Result that way.
    template<class Popup>
    Shared<Popup> open(const IPopupInfo<Popup>& inInfo, const auto&... inArguments)
    {
        const auto arguments = Make<typename Popup::Arguments>(inArguments...);
        m_popup = stage.Await(PopupManager::Instance()->Create(inInfo, arguments, CancellationToken()).AsTask());
        m_name = std::filesystem::path(inInfo.RelativePath).filename();
        return static_cast<Popup*>(m_popup.Get());
    }
    // Taps these one after another, and tells which toggles are on then.
    std::string press(std::initializer_list<const char*> inNames)
    {
        // The search stays inside the popup, but Tap goes by name over the stage, so the parent's
        // name is put in front to narrow it.
        for (const char* name : inNames)
            stage.Tap(m_popup->GetGameObject().FindDeep(name)->Parent()->Name() + '/' + name);
        std::string on;
        // Names come in tree order, not in the order of the taps. With an empty list nothing is
        // tapped and the present state is read.
        m_popup->GetGameObject().VisitTree([&](GameObject& object) {
            if (const auto toggle = object.GetComponent<Toggle>(); toggle && toggle->IsOn())
                on += (on.empty() ? "" : " ") + object.Name();
        });
        return on;
    }
    void leave(const char* inButton)
    {
        stage.Pass(0.2);
        see(m_name.native());
        press({inButton});
        // m_popup turns null when the popup is destroyed. Waiting for that and for an open screen
        // keeps the next open from meeting the old popup.
        ASSERT_TRUE(stage.Until([&] { return !m_popup && isOpen(); }));
    }

private:
    Ref<AbstractPopup> m_popup;
    std::filesystem::path m_name; // for its picture
};

TEST_F(SortPopupJourney, OnlyWhatIsConfirmedLasts)
{
    const auto swords = Make<SortSwordController>(0, DisplayOrderEnum::NormalLevel);
    open(Sort::SWORD, swords);
    EXPECT_EQ(press({}), "AllSwords NormalLevel");
    // The two types replace AllSwords. HasHorse gives way to a later tap, and of the orders only
    // the last, GetDate, stays on.
    EXPECT_EQ(press({"Dagger", "Spear", "HasHorse", "Favorite", "HasNoEquipment", "InjuryAmount", "GetDate"}),
              "Dagger Spear Favorite HasNoEquipment GetDate");
    leave("ConfirmButton");

    open(Sort::SWORD, swords);
    // A second tap does not switch AllSwords off. Favorite was on from the confirmed round, so one
    // tap clears it, while HasNoEquipment and GetDate are still there.
    EXPECT_EQ(press({"AllSwords", "AllSwords", "Favorite"}), "AllSwords HasNoEquipment GetDate");
    EXPECT_EQ(press({"ResetButton"}), "AllSwords NormalLevel");
    leave("CloseButton");
    EXPECT_FALSE(swords->HasSpecificOtherSortActivated(OtherSortEnum::Favorite)) << "a reset needs no confirmation";

    swords->SetSwordType(int(SortSwordType::Spear));
    swords->ApplyPreview();
    // The last argument locks the types: the popup shows AllSwords although the controller was set
    // to Spear, and Dagger does nothing, yet the order can still change.
    open(Sort::SWORD, swords, true);
    EXPECT_EQ(press({"Dagger", "GetDate"}), "AllSwords GetDate") << "the types are locked";
    leave("ConfirmButton");
}

TEST_F(SortPopupJourney, CardsGetTheirSettingBackWhenItIsConfirmed)
{
    const SwordCardSortSetting start({3}, {}, SortingOrderEnum::Descending);
    const auto album = open(Sort::SWORD_CARD, start);
    EXPECT_EQ(press({"Sword", "Tsurugi", "NormalSword", "KiwameSword"}), "Tsurugi KiwameSword");
    leave("ConfirmButton");
    EXPECT_EQ(album->Result, SwordCardSortSetting({10}, {OtherSortEnum::KiwameSword}, SortingOrderEnum::Descending));

    const auto exchange = open(Sort::EXCHANGE_SWORD, start);
    EXPECT_EQ(press({"ResetButton"}), "AllSwords");
    leave("CloseButton");
    // Unlike with a sword controller, a reset that is not confirmed leaves no trace here: Result
    // stays empty.
    EXPECT_FALSE(exchange->Result);
}

TEST_F(SortPopupJourney, EveryOtherListHasItsPopup)
{
    open(Sort::COLLECTION_SWORD, Make<SortSwordController>(0, DisplayOrderEnum::NewArrival));
    EXPECT_EQ(press({"KiwameSword"}), "AllSwords KiwameSword NewArrival");
    leave("ConfirmButton");

    open(Sort::PORTRAIT, Make<SortSwordController>(0, DisplayOrderEnum::AlbumId));
    EXPECT_EQ(press({"DutyUnlocked", "YukataUnlocked"}), "AllSwords YukataUnlocked");
    leave("ConfirmButton");

    const auto gifts = Make<SortPresentController>(DisplayOrderEnum::GetDate);
    open(Sort::RECEIVE_BOX, gifts);
    EXPECT_EQ(press({"AllSwords", "Koban", "ByItem"}), "Koban ByItem");
    leave("ConfirmButton");
    SortAndAscDesc request;
    gifts->GetSortParam2(request);
    EXPECT_EQ(request.SortType, 2);

    open(Sort::EQUIP, Make<SortEquipmentController>(0, 2, true, DisplayEquipOrderEnum::Priority));
    EXPECT_FALSE(stage.CanSee("EtcSolder"));
    // Bronze is missing after its tap, so it was on before, along with Silver and Gold.
    EXPECT_EQ(press({"BowSoldier", "Bronze"}), "BowSoldier Silver Gold");
    leave("ConfirmButton");

    open(Sort::HORSE, Make<SortHorseController>(EquipmentData::HorseType::All));
    // The second tap takes BayHorse off again, and with no kind left the popup falls back to All.
    EXPECT_EQ(press({"BayHorse", "BayHorse"}), "All");
    leave("ConfirmButton");
}

}
}
